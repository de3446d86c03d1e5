namespace Glimmerix.Events;

/// <summary>Gives a player who was long away the gift of the day.</summary>
[Unbuilt]
public static class ComebackAttendanceAssist
{
    public static void Open(Action? callback) => callback?.Invoke();
    public static void Close() { }
}
