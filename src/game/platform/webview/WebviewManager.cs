namespace Glimmerix.Platforms;

/// <summary>Shows web pages inside the game. Before there is a <see cref="WebviewRoot"/>, nothing happens.</summary>
public static partial class WebviewManager
{
    static WebviewRoot? root;
    static WebviewProtocol? protocol;

    public static void SetRoot(WebviewRoot newRoot)
    {
        if (GetRoot() == null)
            protocol = WebviewProtocol.Create(null);
        root = newRoot;
    }

    public static WebviewRoot? GetRoot() => root.Live();
    public static WebviewProtocol? GetProtocol() => protocol;

    public static void Show(string uri, Action? onHide) => GetRoot()?.Show(uri, onHide);
    public static void ShowWithoutURIEncoded(string uri, Action? onHide) => GetRoot()?.ShowWithoutURIEncoded(uri, onHide);
}
