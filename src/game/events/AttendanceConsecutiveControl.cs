namespace Glimmerix.Events;

/// <summary>Gifts for days in a row.</summary>
[Unbuilt]
public static class AttendanceConsecutiveControl
{
    public static void Open() { }
    public static void Close() { }
}
