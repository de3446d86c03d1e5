using Glimmerix.App;
using static Glimmerix.App.SceneControl;
using Values = System.Collections.Generic.Dictionary<string, string>;

namespace Glimmerix.Platforms;

/// <summary>
/// Does what an address says: "gx://" and a command opens a screen of the game, "http" a web page. Addresses come from outside; one
/// that makes no sense opens nothing and is answered with Cancel.
/// </summary>
public static partial class UriExecuteControl
{
    public enum URI_RESULT { Ok, Cancel }

    /// <summary>A notice that there is no network opens, or was closed.</summary>
    public enum URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE { OPEN, CLOSE }

    const float PageDelay = 0.5f;

    /// <summary>One command while it runs.</summary>
    sealed record Link(Values Values, Action<URI_RESULT>? Callback, Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? NetworkError)
    {
        public string? this[string key] => Values.GetValueOrDefault(key);

        public void Ok() => Callback?.Invoke(URI_RESULT.Ok);
        public void Cancel() => Callback?.Invoke(URI_RESULT.Cancel);
        public void Answer(bool isOk) => Callback?.Invoke(isOk ? URI_RESULT.Ok : URI_RESULT.Cancel);
    }

    /// <summary>What each command runs, and the scene that it opens, if any.</summary>
    static readonly Dictionary<string, (Action<Link> Run, SCENE_TYPE? Scene)> commands = new()
    {
        ["popup1"] = (OpenPopup, null),
        ["fullpopup1"] = (OpenFullPopup, null),
        ["store"] = (OpenStorePopup, null),
        ["selectmusic"] = (OpenSelectMusicScene, SCENE_TYPE.SelectMusic),
        ["leaguetip"] = (OpenSelectMusicScene, SCENE_TYPE.SelectMusic),
        ["glimmerix"] = (OpenSelectMusicStarScene, SCENE_TYPE.SelectMusicStar),
        ["inventory"] = (OpenInventoryScene, SCENE_TYPE.Inventory),
        ["cardbook"] = (OpenCardBookScene, SCENE_TYPE.CardBook),
        ["livethemebook"] = (OpenLiveThemeScene, SCENE_TYPE.LiveThemeBook),
        ["mylobby"] = (OpenMylobbyScene, SCENE_TYPE.Lobby),
        ["lobbybgstore"] = (OpenLobbyBgStore, SCENE_TYPE.Lobby),
        ["postbox"] = (OpenPostBoxPopup, null),
        ["messagelist"] = (RefreshMessages, null),
        ["event"] = (static link => OpenEvent(link, Rewards.MissionPopup.TAP.Event), null),
        ["specialevent"] = (static link => OpenEvent(link, Rewards.MissionPopup.TAP.SpecialEvent), null),
        ["attendance"] = (OpenEventAttendancePopup, null),
        ["starpass"] = (OpenStarPassPopup, null),
        ["reward"] = (OpenReward, null),
        ["offerwall"] = (OpenOfferwall, null),
        ["popupbanner"] = (OpenEventBannerPopup, null),
        ["userinfo"] = (UpdateUserData, null),
        ["relogin"] = (Relogin, null),
        ["signup"] = (OpenSignupPopup, null),
        ["musicbattle"] = (OpenMusicBattlePopup, null),
    };

    /// <param name="external">A web page opens in the player's browser, not in the game.</param>
    /// <param name="resultAction">Once at most: some commands give no answer.</param>
    public static void OpenUri(
        string uri, bool external, Action<URI_RESULT>? resultAction = null,
        Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError = null)
    {
        string text = uri.RemoveInPlaceCharArray();
        Uri.TryCreate(text, UriKind.Absolute, out Uri? address);
        if (address?.Scheme is "http" or "https")
        {
            OpenUrlSafe(uri.Trim().Replace(" ", "%20"), external, PageDelay, resultAction, networkError);
        }
        else if (address?.Scheme == "gx"
            && commands.TryGetValue(address.Host.ToLowerInvariant(), out (Action<Link> Run, SCENE_TYPE? Scene) command)
            && Read(text) is { } values)
        {
            command.Run(new Link(values, resultAction, networkError));
        }
        else
        {
            DebugX.LogWarning($"UNKNOWN URI:{uri}");
            resultAction?.Invoke(URI_RESULT.Cancel);
        }
    }

    /// <summary>For a caller whose screen steps out of sight while the notice that there is no network is open.</summary>
    /// <param name="back">Runs in place of showing the popup again.</param>
    public static Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE> MakeWay(View? screen, Action? back = null) => notice =>
    {
        if (screen is Popup { IsOpened: false } || !screen.IsAlive())
            return;

        if (notice == URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.OPEN)
            screen.Hide();
        else
            (back ?? screen.Show)();
    };

    /// <summary>Null when a key comes twice.</summary>
    static Values? Read(string uri)
    {
        try
        {
            return UriQuery.ExtractKeyValues(uri);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    /// <summary>For web pages, which don't know what is open: popups close before the store, and before another scene.</summary>
    public static void OpenUri_AllPopupClose(string uri, bool external)
    {
        if (Uri.TryCreate(uri, UriKind.Absolute, out Uri? address) && address.Scheme == "gx"
            && address.Host.ToLowerInvariant() is var host
            && (host == "store" || (commands.GetValueOrDefault(host).Scene is { } scene && scene != SceneId)))
            ClosePopups();
        OpenUri(uri, external);
    }

    /// <summary>Answers at once, and opens the page after the delay.</summary>
    public static void OpenUrlSafe(
        string url, bool external, float delay = 0, Action<URI_RESULT>? resultAction = null,
        Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError = null)
    {
        var link = new Link([], resultAction, networkError);
        if (!IsOnline(link))
            return;

        OpenPage(url, external, delay, static page => WebviewManager.Show(page, null));
        link.Ok();
    }

    /// <summary>For an address that must reach the page as it is.</summary>
    public static void OpenUrlSafeWithoutEncoded(string url, bool external, float delay, Action? hideCallback) =>
        OpenPage(url, external, delay, page => WebviewManager.ShowWithoutURIEncoded(page, hideCallback));

    static void OpenPage(string url, bool external, float delay, Action<string> showInGame)
    {
        LoadingIndicator.Active();
        if (Wait.Active(delay, true, _ => Open()) == null)
            Open();

        void Open()
        {
            LoadingIndicator.Complete();
            if (external)
                ViewControl.OpenInBrowser(url.RemoveInPlaceCharArray());
            else
                showInGame(url.RemoveInPlaceCharArray());
        }
    }

    /// <summary>Without a network it says so, and cancels the command.</summary>
    static bool IsOnline(Link link)
    {
        if (NetworkStatusCheck.CheckStatus())
            return true;

        link.NetworkError?.Invoke(URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.OPEN);
        ViewControl.OpenNetworkNotConnectedPopup_OneBtn_OK((_, _) =>
        {
            link.NetworkError?.Invoke(URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.CLOSE);
            link.Cancel();
        });
        return false;
    }

    static void ClosePopups() => PopupRoot.Instance.Live()?.ClosePopupForce();
}
