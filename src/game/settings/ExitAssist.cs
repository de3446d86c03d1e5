/*
 * Asks the player whether to quit, with a banner if one exists for the language. Start looks up
 * the banner: without it a plain notice with two buttons opens, otherwise ExitPopup opens after
 * the picture is loaded. Both popups end in QuitIfOk, and a tap on the banner goes through
 * OnLoaded's event to OnClickImage.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>Asks whether to leave the game. If there is a picture for the player's language, the popup shows it as a link.</summary>
public sealed class ExitAssist
{
    static readonly NoticeTexts question = new(EXIT_POP_ICON, EXIT_POP_TITLE, EXIT_POP_MSG, EXIT_POP_BTN1, EXIT_POP_BTN2);

    static ExitAssist? instance;

    ExitPopup? exitPopup;

    public static void Open() => (instance ??= new ExitAssist()).Start();

    /// <summary>
    /// Read anew at each tap. Empty text means that there is no link, and the tap does nothing.
    /// </summary>
    static string Link => ConfigControl.GetSafe("", GameConfig.GLIMMERIX_TWITTER);

    void Start()
    {
        bool isKorean = LocaleControl.LanguageCode == (short)Language.koKR;
        int banner = isKorean ? ExtraResourceCodes.EXIT_BANNER_IMAGE_KR : ExtraResourceCodes.EXIT_BANNER_IMAGE_US;
        ExitPopup.Params p = question.Into(new ExitPopup.Params { imagePath = ExtraResourceControl.Find((short)banner)?.DownloadPath });
        if (p.imagePath == null)
        {
            ViewControl.OpenPopup("System/Popup_Notice_2Btn", p, QuitIfOk);
            return;
        }

        // The popup is kept because OnClickImage passes it on when it opens the link.
        AssetControl.PreloadBusy(
            [p.imagePath], () => exitPopup = ViewControl.OpenPopup<ExitPopup>(p, QuitIfOk, OnLoaded));
    }

    static void QuitIfOk(Popup? popup, Popup.Result result)
    {
        if (result.isOk)
            SystemControl.Quit();
    }

    void OnLoaded(Popup popup)
    {
        popup.On(ExitPopup.EVENT.Image, OnClickImage);
        // The signal reports a cancel as soon as the popup is no longer open, so the voice is tied
        // to it.
        VoiceControl.TryPlay(VoiceControl.VoiceType.Game_Exit, new CancellableSignal(() => !popup.IsOpened));
    }

    public void OnClickImage()
    {
        string link = Link;
        if (link.Length == 0)
            return;

        Action open = LoadingIndicator.Until(
            () => UriExecuteControl.OpenUrlSafe(link, external: true, 0, resultAction: null, UriExecuteControl.MakeWay(exitPopup)));
        Wait.Active(0.5f, isUsingLock: true, _ => open());
    }
}
