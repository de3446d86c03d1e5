namespace Glimmerix.Stores;

/// <summary>The lobby backgrounds for sale.</summary>
[Unbuilt]
public static class LobbyBgStoreDataControl
{
    public static void Open() { }
}
