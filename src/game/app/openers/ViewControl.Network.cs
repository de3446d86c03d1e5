using Glimmerix.Accounts;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Notices about problems with the network, the server, downloads or the account.</summary>
public static partial class ViewControl
{
    public static void OpenServerCannotStartPopup(Exception reason)
    {
        NoticeTexts notice = HasWrongDate ? Notices.ServerLacksDate
            : reason is StorageFullException ? Notices.ServerLacksSpace
            : reason is PlayersDamagedException ? Notices.PlayersDamaged : Notices.ServerCannotStart;

        // The back key is disabled during the logos.
        SceneControl.IsEnableBackButton = true;
        OpenWhenIdle(E1, notice.WithDetail(reason.Message), static (_, _) => SystemControl.Quit());
    }

    /// <summary>Whether the date is older than the game, as on a machine whose clock has lost its battery.</summary>
    static bool HasWrongDate => DeviceClock.UtcNow.Year < 2024;

    /// <summary>If the server runs on this computer, an internet connection doesn't matter.</summary>
    static NoticeTexts Unreachable => ServiceSettings.IsOnThisComputer ? Notices.ServerSilent : Notices.Offline;

    public static Popup? OpenNetworkNotConnectedPopup(Popup.OnResultCallback? callback) =>
        OpenPopup(E2, Unreachable.WithCancel(LocaleCodes.NET_NOT_CONNECT_POP_BTN2).ToParams(), callback);

    public static Popup? OpenNetworkNotConnectedPopup_OneBtn_OK(Popup.OnResultCallback? callback) =>
        OpenPopup(E1, Notices.PageOffline.ToParams(), callback);

    public static Popup? OpenNetworkNotConnectedPopup_OneBtn_Retry(Popup.OnResultCallback? callback) =>
        OpenPopup(E1, Unreachable.ToParams(), callback);

    public static Popup? OpenDownloadByDataWarningPopup(Popup.OnResultCallback? callback) =>
        OpenPopup(E2, Notices.MobileDataWarning.ToParams(), callback);

    public static Popup? OpenDownloadByDataWarningPopup_WithSetupWifi(Popup.OnResultCallback? callback) =>
        OpenPopup(E2, Notices.StreamingDataWarning.ToParams(), callback);

    public static Popup? OpenDownloadFailedPopup(Popup.OnResultCallback? callback) =>
        OpenPopup(E1, (ServiceSettings.IsOnThisComputer
            ? Notices.DownloadFailed.Saying(LocaleCodes.SERVER_SILENT_MSG)
            : Notices.DownloadFailed).ToParams(), callback);

    public static Popup? OpenNetworkFailedPopup(int code, Popup.OnResultCallback? callback, string? comment = null) =>
        AskToRetry(Notices.ConnectionRetry.WithDetail(Detail(code, comment)), callback);

    public static Popup? OpenNetworkIrreducibleFailedPopup(int code, Popup.OnResultCallback? callback, string? comment = null) =>
        OpenWhenIdle(E1, Notices.ConnectionFailed.Saying(LocaleCodes.NET_FAILED_POP_MSG2).WithDetail(Detail(code, comment)), callback);

    public static Popup? OpenHttpErrorPopup(string? status, Popup.OnResultCallback? callback) =>
        AskToRetry(Notices.ConnectionRetry.WithDetail($"(HTTP STATUS:{status})"), callback);

    public static Popup? OpenHttpIrreducibleErrorPopup(string? status, Popup.OnResultCallback? callback) =>
        OpenPopup(E1, Notices.ConnectionFailed.Saying(LocaleCodes.NET_FAILED_POP_MSG2).WithDetail($"(HTTP STATUS:{status})"), callback);

    /// <summary>The sign-in has expired, so the game restarts.</summary>
    public static Popup? OpenSessionExpiredPopup(Popup.OnResultCallback? callback) =>
        OpenWhenIdle(N1, MakeSimplePopupParam(PopupCodes.QUORVA_ACCOUNT_API_ERROR_TOKEN_EXPIRED), callback);

    /// <summary>There is new content: the game starts anew.</summary>
    public static Popup? OpenAssetDataUpdatedPopup(Popup.OnResultCallback? callback)
    {
        HideTopViewAndLobbyButton();
        return OpenWhenIdle(E1, Notices.ContentUpdated.ToParams(), callback);
    }

    /// <summary>There is a new version of the game: the store's page opens, and this one ends.</summary>
    public static Popup? OpenClientUpdatedPopup() =>
        OpenWhenIdle(E1, Notices.NewVersion.ToParams(), static (_, _) =>
        {
            if (LocaleControl.GetString_BuiltIn(LocaleCodes.MARKET_URL_GOOGLEPLAY) is { Length: > 0 } page)
                OpenInBrowser(page, SystemControl.Quit);
            else
                SystemControl.Quit();
        });

    /// <summary>Opens a page in the player's browser. Without a browser, the player gets the address.</summary>
    public static async void OpenInBrowser(string? address, Action? done = null)
    {
        if (await WebBrowser.Open(address) || !WebviewRoot.IsWebAddress(address))
        {
            done?.Invoke();
            return;
        }

        // The query may contain a token, so the notice doesn't show it.
        Typing.Clipboard = address!;
        OpenNoticePopup(Notices.NoBrowser.WithDetail(address!.Split('?')[0]), _ => done?.Invoke());
    }

    public static Popup? OpenDuplicateLoginPopup(Popup.OnResultCallback? callback) =>
        OpenWhenIdle(E1, Notices.SignedInElsewhere.ToParams(), callback);

    public static Popup? OpenServerMainternancePopup(Popup.OnResultCallback? callback) =>
        OpenWhenIdle(E1, Notices.Maintenance.ToParams(), callback);

    public static Popup? OpenClientStorageErrorPopup(int code, Popup.OnResultCallback? callback, string? comment = null) =>
        OpenWhenIdle(E1, Notices.StorageFailed.WithDetail(Detail(code, comment)), callback);

    /// <summary>The server has no room to save what a call has changed.</summary>
    public static Popup? OpenServerStorageErrorPopup(int code, Popup.OnResultCallback? callback) =>
        AskToRetry(Notices.StorageRetry.WithDetail(Detail(code, AppPaths.Persistent)), callback);

    /// <summary>The account is barred, for some time or for good. The reply says until when.</summary>
    public static Popup? OpenLoginRestriction(Client.NetworkHandler handle, Popup.OnResultCallback? callback)
    {
        const int BarredForSomeTime = -3011;
        Log.Info("ViewControl - OpenLoginRestriction");
        string until = handle.response?.result?.ToString() ?? "";
        var p = Notices.SignInBarred.ToParams();

        // Without the fractions of a second.
        p.message = LocaleText.Fill(handle.code == BarredForSomeTime ? LocaleCodes.LOGIN_RESTRICTION : LocaleCodes.LOGIN_BLOCK,
            until.Split('.')[0]);
        return OpenWhenIdle(E1, p, callback);
    }

    public static Popup? OpenAdFailedToLoadPopup(string errorReason, Popup.OnResultCallback? callback)
    {
        Popup.Params p = MakeSimplePopupParam(PopupCodes.AD_ERROR_MSG);
        if (errorReason.Length > 0)
            p.messageList = [p.message, errorReason];
        return OpenPopup(E1, p, callback);
    }

    public static Popup? OpenSelectCardFullPopup(Action? callback) =>
        OpenPopup(E1, Notices.InventoryFull.ToParams(), Plain(callback));

    public static void OpenTryLoginTooMuchTime()
    {
        LoadingIndicator.Complete();
        OpenLocalePopup(PopupCodes.SEQUENTIAL_LOGIN_NOT_WAIT_POPUP, static _ => SystemControl.Quit());
    }

    /// <summary>The back key is only enabled while this popup is open.</summary>
    public static Popup? OpenNeedPolicyCheckAgreePopup(Action? callback)
    {
        SceneControl.IsEnableBackButton = true;
        return OpenPopup(N1, Notices.TermsNeeded.ToParams(), (_, _) =>
        {
            Guarded.Call(callback);
            SceneControl.IsEnableBackButton = false;
        });
    }

    /// <summary>Lets the tester of a test build choose a server. The callback is only called after OK.</summary>
    public static Popup? OpenSeverPopup(Action<int, string, string, bool[]>? callback) =>
        OpenPopup<ServerPopup>(new ServerPopup.Params { message = "", btnOkText = "OK" }, (picker, result) =>
        {
            if (result.isOk && picker != null)
                callback?.Invoke((int)picker.selectServer, picker.serverUrl, picker.rankingUrl, picker.checkInfo);
        });

    /// <summary>Leads to the page on which accounts are made.</summary>
    public static Popup? OpenWebSignUpPopup(Action? callback)
    {
        string page = ProjectInfo.ETCInfo.GetRegisterUrl();
        var p = Notices.OpenPage.ToParams();
        p.message = LocaleText.Fill(LocaleCodes.QUORVA_ACCOUNT_WEB_SIGN_UP_MSG, page);
        return OpenNoticePopup(p, isOk =>
        {
            if (isOk)
                UriExecuteControl.OpenUrlSafe(page, external: true, 0.5f);
            callback?.Invoke();
        });
    }

    public static void OpenExitPopup() => ExitAssist.Open();
    public static void OpenHelpPopup(short popupHelpDataCode, Action? callback) => PopupHelpAssist.Open(popupHelpDataCode, callback);

    /// <summary>Asks for the date of birth, unless the player has already answered the present version of the question.</summary>
    public static void OpenDateOfBirthPopup(Action callback, Action? cancelCallback)
    {
        if (VersionControl.IsDateOfBirth)
            callback();
        else
            DateOfBirthAssist.Open(isOk => (isOk ? callback : cancelCallback)?.Invoke());
    }

    /// <summary>
    /// For most callers Cancel restarts the game, which loses what the call was about, such as a song's result. So only its own button says
    /// that, and the back key means OK.
    /// </summary>
    static Popup? AskToRetry(Popup.Params p, Popup.OnResultCallback? callback)
    {
        (p.useBtnX, p.backBtnIsOk) = (false, true);
        return OpenWhenIdle(E2, p, callback);
    }

    /// <summary>The popup lies above the busy overlay, since the server calls that wait for its answer may still show that.</summary>
    static Popup? OpenWhenIdle(string name, Popup.Params p, Popup.OnResultCallback? callback)
    {
        p.foremost = true;
        LoadingIndicator.Complete();
        return OpenPopup(name, p, callback);
    }
}
