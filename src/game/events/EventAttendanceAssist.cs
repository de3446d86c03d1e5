namespace Glimmerix.Events;

/// <summary>Shows the sheets of newcomers, returning players and events.</summary>
[Unbuilt]
public static class EventAttendanceAssist
{
    public static void Open(short code, bool isLink, Action? callback) => callback?.Invoke();
}
