/*
 * Opens shared popups straight from the lobby, by the game's own openers or by a template's path
 * with parameters made here. The local Add turns an opener into a road, and Texts builds the
 * parameters that consist of nothing but localized strings. Callbacks are null, as the roads end
 * with the popup open and no button is pressed on the way.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

/// <summary>The popups that every part of the game uses, as their openers fill them.</summary>
static class PopupPictures
{
    /// <summary>
    /// Thirty lines, to show what the popup does with a message that is far too tall for a short
    /// notice. It stays English in all languages.
    /// </summary>
    static readonly string longMessage = string.Join('\n', Enumerable.Range(1, 30).Select(static day => $"Day {day}: 50 diamonds, a song of your choice and a card."));

    /// <summary>
    /// The openers must remain lambdas: their strings are looked up when the road is walked, in the
    /// language of that run. Looked up here, they would be read once, before a game has started.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Add("notice", static () => ViewControl.OpenHeadphoneShortagePopup(null));
        Add("notice-two", static () => ViewControl.OpenDownloadByDataWarningPopup(null));
        Add("notice-tall", static () => ViewControl.OpenNoticePopup(new Popup.Params { title = "Attendance", message = longMessage, btnOkText = "OK" }, null));
        // Title and message are left out, to show the popup with only its button.
        Add("notice-bare", static () => ViewControl.OpenNoticePopup(new Popup.Params { btnOkText = "OK" }, null));
        Add("notice-portrait", static () => ViewControl.OpenNoticePopup_Portrait(Texts(60402001, 60403003, 60404001), null));
        Add("notice-blind", static () => ViewControl.OpenPopup("System/Popup_Notice_Blind_1Btn", Notices.StoreBuyFailed.ToParams(), null));
        Add("exception", static () => ViewControl.OpenPopup("System/Popup_Exception_1Btn", Notices.StoreBuyFailed.ToParams(), null));
        Add("offline", static () => ViewControl.OpenNetworkNotConnectedPopup(null));
        Add("error-detail", static () => ViewControl.OpenNetworkFailedPopup(-1012, null, "createAccount"));
        // The fourth number gives this popup a cancel text, which the three numbers of
        // notice-portrait leave null.
        Add("download-failed", static () => ViewControl.OpenPopup("System/Popup_Gauge_Failed", Texts(120902001, 120903001, 120904001, 120904002), null));
        Add("debug", static () => ViewControl.OpenPopup("System/Popup_Debug_3Text", new Popup.Params
        {
            title = "DEBUG ERROR", messageList = ["Could not read the table of songs", "FormatException: the string was not in a correct format", "at MusicControl.Open()"],
            btnOkText = "EXIT",
        }, null));
        Add("input", static () => ViewControl.OpenPopup("System/Popup_Input_2Btn", new InputPopup.Params
        {
            title = LocaleControl.GetString(41202001), message = LocaleControl.GetString(41203001), verify = LocaleControl.GetString(113303001),
            btnOkText = LocaleControl.GetString(41204001), btnCancelText = LocaleControl.GetString(41204002),
            defaultInputValues = [new(13, null, "Lumivane")],
        }, null));
        // The end lies 26 hours, 3 minutes and 4 seconds ahead, which is 1 day and 2:03:04, so the
        // remaining time runs past a full day. It is counted from the current time when the road
        // is walked, not from registration.
        Add("remain-time", static () => ViewControl.OpenPopup("System/Popup_RemainTime_Notice_1Btn", new RemainTimePopup.Param
        {
            title = LocaleControl.GetString(60402001), messageList = ["5 headphones", "Once a day"], btnOkText = LocaleControl.GetString(60404001),
            timeFormat = LocaleControl.GetString(181600006), remainTimeTitle = LocaleControl.GetString(181600008),
            EndTime = TimeControl.CurrentTime + new TimeSpan(26, 3, 4),
        }, null));
        // The picture is made in code and shown at its own size of 640 by 360.
        Add("full-image", static () => ViewControl.OpenPopup("System/Popup_Full_Image", new Popup.Params
        {
            btnOkIsImage = true, imageTexture = MakePicture(), imageTextureNativeSize = true,
        }, null));
        Add("server", static () => ViewControl.OpenSeverPopup(null));
        Add("three-answers", static () => ViewControl.OpenPopup("Custom/Popup_1Text_3Btn", new ThreeButtonConfirmPopup.Params
        {
            message = LocaleControl.GetString(200130003), btnOkText = LocaleControl.GetString(200130006), btnCancelText = LocaleControl.GetString(200130004),
            CenterButtonText = LocaleControl.GetString(200130005),
        }, null));
        Add("exit", static () => ViewControl.OpenPopup("Custom/Popup_Exit", new ExitPopup.Params
        {
            title = LocaleControl.GetString(120302001), message = LocaleControl.GetString(120303001), btnOkText = LocaleControl.GetString(120304001),
            btnCancelText = LocaleControl.GetString(120304002), imagePath = PictureStage.Emblem(1),
        }, null));
    }

    /// <summary>
    /// Takes the numbers of localized strings. A cancel of 0, the default, means no cancel text and
    /// gives null instead of looking up string 0.
    /// </summary>
    static Popup.Params Texts(int title, int message, int ok, int cancel = 0) => new()
    {
        title = LocaleControl.GetString(title), message = LocaleControl.GetString(message), btnOkText = LocaleControl.GetString(ok),
        btnCancelText = cancel == 0 ? null : LocaleControl.GetString(cancel),
    };

    static Texture MakePicture()
    {
        var picture = new Texture(640, 360);
        picture.Pixels.Fill(new Color32(0xFF, 0x9A, 0x78));
        // Follows the fill, since the pixels are changed first and then applied to the texture.
        picture.Apply();
        return picture;
    }

    /// <summary>
    /// Puts the prefix before the name, so "notice" becomes "popup-notice". The opener needs no
    /// game object, because it reaches the running game through static calls.
    /// </summary>
    static void Add(string name, Action open) => Pictures.Add("popup-" + name, _ => open());
}
