using System.Security.Cryptography;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>The web page that is shown over the game: its address, its frame, and the messages that come from it.</summary>
public sealed class WebviewRoot : Component
{
    public WebviewView wvView = null!;

    /// <summary>The picture that shows the page.</summary>
    public RawImage canvas = null!;

    WebViewObject? wvObject;
    string? keepUri, outsideUri;
    Action? onHide;

    /// <summary>Web pages are only written in Korean and English.</summary>
    internal static string PageLanguage => LocaleControl.LanguageBuiltInType == Language.koKR ? "ko" : "en";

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

        try
        {
            (keepUri, outsideUri) = (isEncoded ? LoadURI(uri) : uri, LoadURI(uri, isOutside: true));
        }
        catch (CryptographicException problem)
        {
            DebugX.LogWarning($"The page cannot be told who plays: {problem.Message}");
            return;
        }

        // If the game has no browser, the player's own one opens the page.
        if (!IsWebAddress(uri) || !WebViewObject.IsAvailable)
        {
            ViewControl.OpenInBrowser(outsideUri);
            hidden?.Invoke();
            Popup.GiveKeysBack();
            return;
        }

        onHide = hidden;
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
        ViewControl.OpenInBrowser(outsideUri);
        Hide();
    }

    /// <summary>Makes the address of a page. Other parts of the query aren't changed, so that escaped characters stay escaped.</summary>
    /// <param name="isOutside">
    /// For the player's own browser. It keeps the address, so a token in it is enciphered and good for this page only. It may speak another
    /// language than the game, so the pages of a server on this computer are told the game's.
    /// </param>
    string LoadURI(string uri, bool isOutside = false)
    {
        IEnumerable<string> kept = Pairs(uri).Where(static pair => !WebviewView.StyleKeys.Contains(pair.Key)).Select(pair => pair switch
        {
            ("req", "data", _) => "req=" + Seal(wvCustom.GetLoginData()),
            ("access_token", { } token, _) when isOutside => "access_token=" + Seal([Uri.UnescapeDataString(token)]),
            _ => pair.Piece,
        });
        if (isOutside && IsWebAddress(uri) && new Uri(uri).IsLoopback)
            kept = kept.Append($"lang={PageLanguage}");
        string query = string.Join('&', kept);
        string[] parts = uri.Split('#', 2);
        return UriQuery.ExtractHeadText(parts[0]) + (query.Length > 0 ? "?" + query : "")
            + (parts.Length > 1 ? "#" + parts[1] : "");
    }

    static string Seal(string[] texts) => WebviewManager.GetProtocol()!.StringArrayToThat(texts, WebviewProtocol.Standard);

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
        Action? hidden = onHide;
        wvObject = null;
        onHide = null;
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
