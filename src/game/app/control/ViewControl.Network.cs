/*
 * Turns trouble with the network, the server, downloads, storage or the account into popups, and
 * passes the player's answer back. Texts builds the parameters from text numbers, and Detailed
 * also takes a line of detail, such as an error code or HTTP status. Calls with E2 pass one button
 * text more than those with E1, for a second choice. OpenWhenIdle ends the loading indicator
 * before it opens a popup. What follows, such as a retry, is left to the callback, except where a
 * method itself quits the game, opens a page or switches the back key.
 */
using Glimmerix.Accounts;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>What the player is told when network, server, downloads or the account get in the way.</summary>
public static partial class ViewControl
{
    public static Popup? OpenNetworkNotConnectedPopup(Popup.OnResultCallback? callback) =>
        OpenPopup(E2, Texts(122001001, 122002001, 122003001, 122004001, 122004002), callback);

    /// <summary>
    /// The two variants with one button differ in their texts: this one has a title, message and
    /// button of its own, while the one for a retry shares its first four numbers with the popup
    /// that has two buttons.
    /// </summary>
    public static Popup? OpenNetworkNotConnectedPopup_OneBtn_OK(Popup.OnResultCallback? callback) =>
        OpenPopup(E1, Texts(122001001, 122001002, 122001003, 122104001), callback);

    public static Popup? OpenNetworkNotConnectedPopup_OneBtn_Retry(Popup.OnResultCallback? callback) =>
        OpenPopup(E1, Texts(122001001, 122002001, 122003001, 122004001), callback);

    /// <summary>There is only the way back.</summary>
    public static Popup? OpenNetworkNotConnectedIrreduciblePopup(Popup.OnResultCallback? callback) =>
        OpenPopup(E1, Texts(122001001, 122002001, 122003001, 122004002), callback);

    public static Popup? OpenDownloadByDataWarningPopup(Popup.OnResultCallback? callback) =>
        OpenPopup(E2, Texts(121601001, 121602001, 121603001, 121604001, 121604002), callback);

    /// <summary>
    /// Differs from the plain warning in the second and third texts and in the last button. The
    /// result goes back unchanged, so the caller must act on that button itself.
    /// </summary>
    public static Popup? OpenDownloadByDataWarningPopup_WithSetupWifi(Popup.OnResultCallback? callback) =>
        OpenPopup(E2, Texts(121601001, 114004103, 121603002, 121604001, 121604003), callback);

    public static Popup? OpenDownloadFailedPopup(Popup.OnResultCallback? callback) =>
        OpenPopup(E1, Texts(121701001, 121702001, 121703001, 121704001), callback);

    /// <summary>
    /// Offers two buttons. The irreducible variant below takes 121303002 instead of 121303001 as
    /// its message and drops the second button, 121304004.
    /// </summary>
    public static Popup? OpenNetworkFailedPopup(int code, Popup.OnResultCallback? callback, string? comment = null) =>
        OpenWhenIdle(E2, Detailed(121801001, 121802001, 121303001, Detail(code, comment), 121304001, 121304004), callback);

    public static Popup? OpenNetworkIrreducibleFailedPopup(int code, Popup.OnResultCallback? callback, string? comment = null) =>
        OpenWhenIdle(E1, Detailed(121801001, 121802001, 121303002, Detail(code, comment), 121304001), callback);

    /// <summary>
    /// The status is put in as text: "503" gives "(HTTP STATUS:503)", and null leaves nothing after
    /// the colon.
    /// </summary>
    public static Popup? OpenHttpErrorPopup(string? status, Popup.OnResultCallback? callback) =>
        OpenWhenIdle(E2, Detailed(121801001, 121802001, 121303001, $"(HTTP STATUS:{status})", 121304001, 121304004), callback);

    public static Popup? OpenHttpIrreducibleErrorPopup(string? status, Popup.OnResultCallback? callback) =>
        OpenPopup(E1, Detailed(121801001, 121802001, 121303002, $"(HTTP STATUS:{status})", 121304001), callback);

    /// <summary>There is new content: the game starts anew.</summary>
    public static Popup? OpenAssetDataUpdatedPopup(Popup.OnResultCallback? callback)
    {
        // The indicator, the top view and the lobby button go before the popup opens, so that the
        // player is left with the popup alone.
        LoadingIndicator.Complete();
        HideTopViewAndLobbyButton();
        return OpenPopup(E1, Texts(121501001, 121502001, 121503001, 121504001), callback);
    }

    /// <summary>There is a new version of the game: the store's page opens, and this one ends.</summary>
    public static Popup? OpenClientUpdatedPopup() =>
        OpenWhenIdle(E1, Texts(123101001, 123102001, 123103001, 123104001), static (_, _) =>
        {
            // A missing or empty address only skips the browser.
            if (LocaleControl.GetString_BuiltIn(202) is { Length: > 0 } page)
                WebBrowser.Open(page);
            // Runs whatever the result was, so closing the popup in any way ends the game.
            SystemControl.Quit();
        });

    public static Popup? OpenDuplicateLoginPopup(Popup.OnResultCallback? callback) =>
        OpenWhenIdle(E1, Texts(120601001, 120602001, 120603001, 120604001), callback);

    public static Popup? OpenServerMainternancePopup(Popup.OnResultCallback? callback) =>
        OpenPopup(E1, Texts(122101001, 122102001, 122103001, 122104001), callback);

    public static Popup? OpenClientStorageErrorPopup(int code, Popup.OnResultCallback? callback, string? comment = null) =>
        OpenPopup(E1, Detailed(121901001, 121902001, 121903001, Detail(code, comment), 121904001), callback);

    /// <summary>
    /// Takes a plain Action: the caller learns that the popup was closed, but not how.
    /// </summary>
    public static Popup? OpenGetDataFailedPopup(int code, Action? callback, string? comment = null) =>
        OpenPopup(E1, Detailed(126101001, 126102001, 126103001, Detail(code, comment), 126104001), Plain(callback));

    public static Popup? OpenLoginSessionExpiredPopup(int code, Action? callback, string? comment = null) =>
        OpenPopup(E1, Detailed(126121001, 126122001, 126123001, Detail(code, comment), 126124001), Plain(callback));

    /// <summary>The account is barred, for some time or for good. The reply says until when.</summary>
    public static Popup? OpenLoginRestriction(Client.NetworkHandler handle, Popup.OnResultCallback? callback)
    {
        // Only this code selects the text 40104021. Any other code gets 40104022, and the reply's
        // text is offered to both.
        const int BarredForSomeTime = -3011;
        Log.Info("ViewControl - OpenLoginRestriction");
        // A reply without a result becomes an empty string, which Split still turns into one part,
        // so taking part 0 below can't fail.
        string until = handle.response?.result?.ToString() ?? "";
        // The third number is the message. It is 0 here because the message is filled in below:
        // "12:30:45.678" is cut at the first point and goes in as "12:30:45".
        Popup.Params p = Texts(120601001, 40104023, 0, 40104024);

        // Nobody reads parts of seconds.
        p.message = LocaleText.Fill(handle.code == BarredForSomeTime ? 40104021 : 40104022, until.Split('.')[0]);
        return OpenWhenIdle(E1, p, callback);
    }

    public static Popup? OpenAdFailedToLoadPopup(string errorReason, Popup.OnResultCallback? callback)
    {
        Popup.Params p = MakeSimplePopupParam(18);
        // The general message comes first and the reason second, since this popup reads a list.
        p.messageList = [p.message, errorReason];
        return OpenPopup(E1, p, callback);
    }

    public static void OpenSelectCardFullPopup(Action? callback) =>
        OpenPopup(E1, Texts(100601001, 100602001, 21704023, 100604001), Plain(callback));

    /// <summary>
    /// The result is ignored: each answer quits the game.
    /// </summary>
    public static void OpenTryLoginTooMuchTime()
    {
        LoadingIndicator.Complete();
        OpenLocalePopup(1001, static _ => SystemControl.Quit());
    }

    /// <summary>The back key works while it is open, and no longer.</summary>
    public static Popup? OpenNeedPolicyCheckAgreePopup(Action? callback)
    {
        // The key is enabled before the popup opens. At the close, the callback runs first and the
        // key is disabled after it, so the callback still finds it enabled. It ends up disabled
        // whatever its state was before.
        SceneControl.IsEnableBackButton = true;
        return OpenPopup(N1, Texts(120803006, 120803007, 120803008, 120803009), (_, _) =>
        {
            Guarded.Call(callback);
            SceneControl.IsEnableBackButton = false;
        });
    }

    public static Popup? OpenDebugPopup(string text1, string text2, string text3, Popup.OnResultCallback? callback)
    {
        // The three texts also go to the log, so they can be read after the popup is gone.
        Log.Warning($"DEBUG_ERROR:\ntext1:\n{text1}\ntext2:\n{text2}\ntext3:\n{text3}");
        return OpenWhenIdle(
            "System/Popup_Debug_3Text",
            new Popup.Params { icon = "icon_fail", title = "DEBUG ERROR", messageList = [text1, text2, text3], btnOkText = "EXIT" },
            callback);
    }

    /// <summary>
    /// Shows the given string as it is, with fixed English labels, and looks nothing up in the text
    /// tables.
    /// </summary>
    public static Popup? OpenWarningCheckPopup(string str, Action? callback) =>
        OpenPopup(N1, new Popup.Params { title = "ERROR VALUE", message = str, btnOkText = "close" }, Plain(callback));

    /// <summary>Lets the tester of a test build choose a server. Without OK nobody is answered.</summary>
    public static Popup? OpenSeverPopup(Action<int, string, string, bool[]>? callback) =>
        OpenPopup("System/Popup_Server", new ServerPopup.Params { message = "", btnOkText = "OK" }, (popup, result) =>
        {
            // The choice is read from the popup object itself, not from the result, hence the test
            // of its type.
            if (result.isOk && popup is ServerPopup picker)
                callback?.Invoke((int)picker.selectServer, picker.serverUrl, picker.rankingUrl, picker.checkInfo);
        });

    /// <summary>Leads to the page on which accounts are made.</summary>
    public static Popup? OpenWebSignUpPopup(Action? callback)
    {
        string page = ProjectInfo.ETCInfo.GetRegisterUrl();
        // The zeros leave places without a text number; the message is set on the next line, with
        // the page's address in it.
        Popup.Params p = Texts(0, 0, 0, 200110011, 200110012);
        p.message = LocaleText.Fill(200110010, page);
        return OpenNoticePopup(p, isOk =>
        {
            // Only OK opens the page, but the callback runs after either answer.
            if (isOk)
                UriExecuteControl.OpenUrlSafe(page, true, 0.5f);
            callback?.Invoke();
        });
    }

    public static void OpenExitPopup() => ExitAssist.Open(static _ => { });
    public static void OpenHelpPopup(short popupHelpDataCode, Action? callback) => PopupHelpAssist.Open(popupHelpDataCode, callback);

    /// <summary>Asks for the date of birth, once in a run.</summary>
    public static void OpenDateOfBirthPopup(Action callback, Action? cancelCallback)
    {
        // The flag is set when a date is stored, or when CheckDateOfBirth finds the stored value
        // equal to the given one. The callback then runs at once, without a popup. If the player
        // refuses, a null cancelCallback means that nobody is told.
        if (VersionControl.IsDateOfBirth)
            callback();
        else
            DateOfBirthAssist.Open(isOk => (isOk ? callback : cancelCallback)?.Invoke());
    }

    /// <summary>
    /// The indicator is ended before the popup opens, for errors that can arrive while the game is
    /// still waiting for a reply.
    /// </summary>
    static Popup? OpenWhenIdle(string name, Popup.Params p, Popup.OnResultCallback? callback)
    {
        LoadingIndicator.Complete();
        return OpenPopup(name, p, callback);
    }
}
