namespace Glimmerix.Events;

/// <summary>Rewards for coming every day.</summary>
[Unbuilt]
public static class AttendanceSystemControl
{
    public static void Open() { }
    public static void Close() { }
}
