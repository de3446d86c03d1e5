namespace Glimmerix.Events;

/// <summary>Rewards for every day on which the player comes.</summary>
public static class AttendanceAssist
{
    [Unbuilt]
    public static void Open(bool forceUpdate, Action<bool>? callback) => callback?.Invoke(false);

    [Unbuilt]
    public static void Close() { }
}
