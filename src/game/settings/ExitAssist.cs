using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>Asks whether to leave the game: with a picture that leads to a page, where there is one for the player's language.</summary>
public sealed class ExitAssist
{
    public delegate void CompleteCallback(bool isOk);

    static ExitAssist? Instance;

    ExitPopup? exitPopup;

    /// <param name="callback">Never called: after OK there is nobody left to call.</param>
    public static void Open(CompleteCallback callback) => (Instance ??= new ExitAssist()).Start();

    static string Link => ConfigControl.GetSafe("", GameConfig.GLIMMERIX_TWITTER);

    void Start()
    {
        var p = new ExitPopup.Params
        {
            icon = LocaleControl.GetString(LocaleCodes.EXIT_POP_ICON),
            title = LocaleControl.GetString(LocaleCodes.EXIT_POP_TITLE),
            message = LocaleControl.GetString(LocaleCodes.EXIT_POP_MSG),
            btnOkText = LocaleControl.GetString(LocaleCodes.EXIT_POP_BTN1),
            btnCancelText = LocaleControl.GetString(LocaleCodes.EXIT_POP_BTN2),
        };
        bool isKorean = LocaleControl.LanguageCode == (short)Language.koKR;
        p.imagePath = ExtraResourceControl.Find((short)(isKorean ? ExtraResourceCodes.EXIT_BANNER_IMAGE_KR : ExtraResourceCodes.EXIT_BANNER_IMAGE_US))?.DownloadPath;
        if (p.imagePath == null)
        {
            ViewControl.OpenPopup("System/Popup_Notice_2Btn", p, QuitIfOk);
            return;
        }

        LoadingIndicator.Active();
        AssetControl.PreloadTexture([p.imagePath], () =>
        {
            LoadingIndicator.Complete();
            exitPopup = ViewControl.OpenPopup("Custom/Popup_Exit", p, QuitIfOk, OnLoaded) as ExitPopup;
        });
    }

    static void QuitIfOk(Popup? popup, Popup.Result result)
    {
        if (result.isOk)
            SystemControl.Quit();
    }

    void OnLoaded(Popup popup)
    {
        popup.RemoveEvent(ExitPopup.EVENT.Image);
        popup.BindEvent(ExitPopup.EVENT.Image, (_, _) => OnClickImage());
        if (VoiceControl.IsVoiceUse(VoiceControl.VoiceType.Game_Exit))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.Game_Exit, null, false);
    }

    public void OnClickImage()
    {
        string link = Link;
        if (link.Length == 0)
            return;

        LoadingIndicator.Active();
        Wait.Active(0.5f, true, _ =>
        {
            LoadingIndicator.Complete();
            UriExecuteControl.OpenUrlSafe(link, true, 0, null, MakeWay);
        });
    }

    // The notice that there is no network takes the popup's place for a while.
    void MakeWay(UriExecuteControl.URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE notice)
    {
        if (notice == UriExecuteControl.URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.OPEN)
            exitPopup.Live()?.Hide();
        else
            exitPopup.Live()?.Show();
    }
}
