namespace Glimmerix.Stores;

/// <summary>Offers that come up by themselves.</summary>
[Unbuilt]
public static class PopupListStoreControl
{
    public static void Open() { }
    public static void Close() { }
}
