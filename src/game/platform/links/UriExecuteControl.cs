using Glimmerix.App;
using static Glimmerix.App.SceneControl;
using Values = System.Collections.Generic.Dictionary<string, string>;

namespace Glimmerix.Platforms;

/// <summary>
/// Opens addresses. "gx://" with a command opens a screen of the game, and "http" a web page. Since addresses come from outside, they may
/// be invalid: then nothing opens, and the result is Cancel.
/// </summary>
public static partial class UriExecuteControl
{
    public enum URI_RESULT { Ok, Cancel }

    /// <summary>Tells the caller that the notice about a missing network opens, or that it was closed.</summary>
    public enum URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE { OPEN, CLOSE }

    const float PageDelay = 0.5f;

    /// <summary>A command that is being executed.</summary>
    sealed record Link(Values Values, Action<URI_RESULT>? Callback, Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? NetworkError)
    {
        public string? this[string key] => Values.GetValueOrDefault(key);

        public void Ok() => Callback?.Invoke(URI_RESULT.Ok);
        public void Cancel() => Callback?.Invoke(URI_RESULT.Cancel);
        public void Answer(bool isOk) => Callback?.Invoke(isOk ? URI_RESULT.Ok : URI_RESULT.Cancel);
    }

    /// <summary>The method for each command, and the scene that it opens, if there is one.</summary>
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

    /// <param name="external">Whether a web page opens in the player's browser instead of the game.</param>
    /// <param name="resultAction">Called once at most, since some commands have no result.</param>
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

    /// <summary>Makes a callback that hides a screen while the notice about a missing network is open.</summary>
    /// <param name="back">Called when the notice has closed, instead of showing the screen again.</param>
    public static Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE> MakeWay(View? screen, Action? back = null) => notice =>
    {
        if (screen is Popup { IsOpened: false } || !screen.IsAlive())
            return;

        if (notice == URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.OPEN)
            screen.Hide();
        else
            (back ?? screen.Show)();
    };

    /// <summary>Returns null if the address has the same key twice.</summary>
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

    /// <summary>Opens a web page after a delay. The result is returned immediately.</summary>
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

    /// <summary>Opens a web page whose address must not be changed.</summary>
    public static void OpenUrlSafeWithoutEncoded(string url, bool external, float delay, Action? hideCallback) =>
        OpenPage(url, external, delay, page => WebviewManager.ShowWithoutURIEncoded(page, hideCallback));

    static void OpenPage(string url, bool external, float delay, Action<string> showInGame)
    {
        LoadingIndicator.Active();
        if (Wait.Active(delay, isUsingLock: true, _ => Open()) == null)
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

    /// <summary>Returns whether there is a network. If not, shows a notice and cancels the command.</summary>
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
