namespace Glimmerix.Lobby;

/// <summary>What the player has achieved, month by month.</summary>
[Unbuilt]
public static class RecordControl
{
    public static bool IsAchievement(short musicCode) => false;
    public static void Close() { }
}
