namespace Glimmerix.Lobby;

/// <summary>Shows what others see of the player.</summary>
public static class InfoAssist
{
    [Unbuilt]
    public static void Open(Action? callback) => callback?.Invoke();
}
