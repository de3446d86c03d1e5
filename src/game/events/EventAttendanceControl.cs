namespace Glimmerix.Events;

/// <summary>The daily gifts of events.</summary>
[Unbuilt]
public static class EventAttendanceControl
{
    public static short GiftBoxCode { get; set; } = 1504;

    public static void Open() { }
}
