namespace Glimmerix.Events;

/// <summary>Shows the running events.</summary>
[Unbuilt]
public static class EventManagementAssist
{
    public static void Open(Action? callback, bool isLink) => callback?.Invoke();
}
