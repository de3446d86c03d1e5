using System.Security.Cryptography;
using Glimmerix.App;

namespace Glimmerix.Platforms;

/// <summary>The web page that is shown over the game: its address, its frame, and the messages that come from it.</summary>
public sealed class WebviewRoot : Component
{
    public WebviewView wvView = null!;

    /// <summary>The picture that shows the page.</summary>
    public RawImage canvas = null!;

    WebViewObject? wvObject;
    string? keepUri, askedUri;
    Action? onHide;

    public static WebviewRoot? Instance { get => field.Live(); private set; }

    public IWebviewCustom wvCustom { get; } = new WebviewGlimmerix();
    public bool IsShow => wvObject.IsAlive();
    public bool CanGoBack => wvView.CanGoBack;

    protected override void WakeUp()
    {
        Instance = this;
        WebviewManager.SetRoot(this);
        wvView.backBtn.Clicked += Back;
        wvView.closeBtn.Clicked += Hide;
    }

    /// <summary>Shows a page. The query can set the frame's style, and "req=data" is replaced by the player's login data.</summary>
    public void Show(string? uri, Action? onHide) => Show(uri, onHide, isEncoded: true);

    /// <summary>Shows a page without changing its address.</summary>
    public void ShowWithoutURIEncoded(string? uri, Action? onHide) => Show(uri, onHide, isEncoded: false);

    void Show(string? uri, Action? hidden, bool isEncoded)
    {
        if (string.IsNullOrEmpty(uri))
            return;

        // If the game has no browser, the player's own one opens the page. Its history must not contain the login data.
        if (!IsWebAddress(uri) || !WebViewObject.IsAvailable)
        {
            ViewControl.OpenInBrowser(uri);
            hidden?.Invoke();
            return;
        }

        try
        {
            keepUri = isEncoded ? LoadURI(uri) : uri;
        }
        catch (CryptographicException problem)
        {
            DebugX.LogWarning($"The page cannot be told who plays: {problem.Message}");
            return;
        }

        (askedUri, onHide) = (uri, hidden);
        wvView.SetViewByQuery(Pairs(uri).Where(static pair => pair.Value != null).DistinctBy(static pair => pair.Key)
            .ToDictionary(static pair => pair.Key, static pair => Uri.UnescapeDataString(pair.Value!)));
        ShowRetry();
    }

    internal static bool IsWebAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? page) && page.Scheme is "http" or "https";

    /// <summary>Loads the last address again.</summary>
    public void ShowRetry()
    {
        if (keepUri == null)
            return;

        wvView.SetActiveRoot(true);
        if (!IsShow)
        {
            wvView.Init();
            wvObject = canvas.Object.Add<WebViewObject>();
            wvObject.Init([.. WebviewManager.GetProtocol()!.nameList], CallFromJS, OpenOutside);
        }

        wvObject!.LoadURL(keepUri);
    }

    void OpenOutside()
    {
        ViewControl.OpenInBrowser(askedUri);
        Hide();
    }

    /// <summary>Makes the address of a page. Other parts of the query aren't changed, so that escaped characters stay escaped.</summary>
    string LoadURI(string uri)
    {
        string[] kept =
        [
            .. Pairs(uri).Where(static pair => !WebviewView.StyleKeys.Contains(pair.Key)).Select(pair => pair is ("req", "data", _)
                ? "req=" + WebviewManager.GetProtocol()!.StringArrayToThat(wvCustom.GetLoginData(), WebviewProtocol.Standard)
                : pair.Piece),
        ];
        string[] parts = uri.Split('#', 2);
        return UriQuery.ExtractHeadText(parts[0]) + (kept.Length > 0 ? "?" + string.Join('&', kept) : "")
            + (parts.Length > 1 ? "#" + parts[1] : "");
    }

    static IEnumerable<(string Key, string? Value, string Piece)> Pairs(string uri) =>
        from piece in (UriQuery.ExtractQueryText(uri.Split('#')[0]) ?? "").Split('&', StringSplitOptions.RemoveEmptyEntries)
        let halves = piece.Split('=', 2)
        select (halves[0].Trim('"'), halves.ElementAtOrDefault(1)?.Trim('"'), piece);

    public void Back() => wvObject.Live()?.EtcAction("back");

    public void Hide()
    {
        wvView.SetActiveRoot(false);
        if (!IsShow)
            return;

        // Closed first, since the callback may open the next page.
        wvObject!.Close();
        Pointer.Main.Rest();
        (Action? hidden, wvObject, onHide) = (onHide, null, null);
        hidden?.Invoke();

        // The player may have read a code on the page, and can type it now without selecting the field again.
        if (!IsShow)
            Popup.GiveKeysBack();
    }

    /// <summary>Handles a message from the page: a state of its loading, or an address with packed texts in its query.</summary>
    public void CallFromJS(string message)
    {
        if (wvView.CheckStateMessage(message))
            return;

        WebviewProtocol protocol = WebviewManager.GetProtocol()!;
        foreach (string name in protocol.nameList)
            if (Pairs(message).FirstOrDefault(pair => pair.Key == name).Value is { } envelope
                && protocol.ThatToStringArray(envelope, name) is { } uris)
                wvCustom.ProcessUriData(this, uris);
    }
}
