/*
 * Answers false for every music code and keeps startAt as a plain static value; the other methods
 * change no state.
 */
namespace Glimmerix.Lobby;

/// <summary>What the player has achieved, month by month.</summary>
[Unbuilt]
public static class RecordControl
{
    public static bool IsAchievement(short musicCode) => false;
    public static void Close() { }

    public static long startAt { get; set; }

    public static void Open() { }
    public static void SetMyRecordReceiveTime(int yearMonth) { }
    public static void SetMyRecordReceiveTimeClient() { }
    public static void CheckMonthlyAchievementMusic() { }
}
