namespace Glimmerix.Events;

/// <summary>Shows the banners of all events and news.</summary>
[Unbuilt]
public static class EventBannersAssist
{
    public static void Open(Action? callback) => callback?.Invoke();
}
