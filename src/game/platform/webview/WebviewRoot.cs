using System.Security.Cryptography;
using Glimmerix.App;

namespace Glimmerix.Platforms;

/// <summary>The web page that is shown over the game: its address, its frame, and the messages that come from it.</summary>
public sealed class WebviewRoot : Component
{
    public WebviewView wvView = null!;

    /// <summary>Where the page is drawn.</summary>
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

    /// <summary>The frame takes its style from the query, and "req=data" becomes the player's login data.</summary>
    public void Show(string? uri, Action? onHide) => Show(uri, onHide, isEncoded: true);

    /// <summary>The same with the address as it is.</summary>
    public void ShowWithoutURIEncoded(string? uri, Action? onHide) => Show(uri, onHide, isEncoded: false);

    void Show(string? uri, Action? hidden, bool isEncoded)
    {
        if (string.IsNullOrEmpty(uri))
            return;

        // Without a browser of its own, the game opens the page in the player's. Login data must not end up in that one's history.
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

    /// <summary>All other pairs go on as they came, so that what was escaped in them stays so.</summary>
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

        // Closed before the callback runs, which may open the next page.
        wvObject!.Close();
        Pointer.Main.Rest();
        (Action? hidden, wvObject, onHide) = (onHide, null, null);
        hidden?.Invoke();

        // A code that was read there is typed at once.
        if (!IsShow)
            Popup.GiveKeysBack();
    }

    /// <summary>How the loading goes, or an address with envelopes in its query.</summary>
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
