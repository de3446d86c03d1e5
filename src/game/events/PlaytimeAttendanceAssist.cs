namespace Glimmerix.Events;

/// <summary>Shows the rewards for today's time in the game.</summary>
[Unbuilt]
public static class PlaytimeAttendanceAssist
{
    public static void Open(Action? callback) => callback?.Invoke();
}
