namespace Glimmerix.Platforms;

/// <summary>Web pages inside the game.</summary>
public static class WebviewManager
{
    // Until there are any, the player's browser has them: who isn't let in must be able to read why.
    [Unbuilt]
    public static void Show(string uri, Action? onHide)
    {
        WebBrowser.Open(uri);
        onHide?.Invoke();
    }
}
