namespace Glimmerix.Platforms;

/// <summary>Web pages inside the game.</summary>
public static class WebviewManager
{
    [Unbuilt]
    public static void Show(string uri, Action? onHide) => onHide?.Invoke();
}
