namespace Glimmerix.Lobby;

/// <summary>The rewards for a player's own records.</summary>
[Unbuilt]
public static class MyRecordControl
{
    public static void Open() { }
    public static void Close() { }
}
