namespace Glimmerix.Events;

/// <summary>Counts how long the player has played, for rewards.</summary>
[Unbuilt]
public static class PlaytimeAttendanceControl
{
    public static int CumulTimePref => 0;
    public static int CumulativeSec => 0;

    public static void Open() { }
    public static void Close() { }

    /// <summary>Keeps the seconds on the device and counts anew.</summary>
    public static void SetupPlayTimePrefabs(int sec) { }
}
