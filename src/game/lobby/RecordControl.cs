namespace Glimmerix.Lobby;

/// <summary>What the player has achieved, month by month.</summary>
[Unbuilt]
public static class RecordControl
{
    public static void Close() { }
}
