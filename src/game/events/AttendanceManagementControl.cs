namespace Glimmerix.Events;

/// <summary>The sheets of daily gifts, and when they are on.</summary>
[Unbuilt]
public static class AttendanceManagementControl
{
    public static void Open() { }
}
