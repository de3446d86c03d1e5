namespace Glimmerix.Events;

/// <summary>Gifts for players who return.</summary>
[Unbuilt]
public static class ComebackAttendanceControl
{
    public static void Open() { }
    public static void Close() { }
}
