namespace Glimmerix.Events;

/// <summary>Counts how long the player has played, for rewards.</summary>
[Unbuilt]
public static class PlaytimeAttendanceControl
{
    public static int CumulTimePref => 0;
    public static int CumulativeSec => 0;

    /// <summary>The day that the seconds belong to.</summary>
    public static DateTime TodayPref { get; set; }

    public static void Open() { }
    public static void Close() { }

    /// <summary>Keeps the seconds on the device and counts anew.</summary>
    public static void SetupPlayTimePrefabs(int sec) { }

    /// <summary>Takes over what was played on another device.</summary>
    public static void Playtime_Refill(int playTimeTakeable, int playTimeStatus) { }
    public sealed record Data(short Code);
    public static bool IsOpened => false;
    public static bool IsEnablePlaytimeIcon { get; set; }
    public static Data? TodayPlaytimeData => null;
    public static bool[] IsPlaytimeRewardInfo { get; set; } = [];
    public static bool IsCumulTimeStart { get; set; }
    public static bool IsAllReceive { get; set; }
    public static bool HasRewardWaiting => false;
}
