namespace Glimmerix.Events;

/// <summary>The calendar of daily gifts.</summary>
[Unbuilt]
public static class AttendanceControl
{
    public static short GiftBoxCode { get; set; } = 215;

    public static void Open() { }
    public static void Close() { }
}
