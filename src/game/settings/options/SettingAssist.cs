/*
 * Opens the settings popup, supplies the handlers for its buttons and tells the opener when the
 * settings end. One instance lives in a static field from Open until Complete, which clears it
 * together with the callback. Handlers that bring up another popup hide the settings first and
 * show them again from that popup's callback. Those that leave for another scene call Complete
 * themselves before they close the popup. A change of graphics quality takes effect on closing,
 * when the current scene is opened again.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>Runs the settings. They are hidden while one of their buttons shows another popup.</summary>
public sealed partial class SettingAssist
{
    /// <summary>
    /// isOk is true when the settings ended in the timing check or a change of language; otherwise
    /// it is the isOk of the popup's own result.
    /// </summary>
    public delegate void CompleteCallback(bool isOk);

    /// <summary>
    /// The volume at which music resumes when it is switched back on, and after the Bluetooth
    /// adjustment has muted it to 0.
    /// </summary>
    const float MusicVolume = 0.7f;

    static readonly NoticeTexts
        texts = new(SETTING_POPUP_ICON, MYLOBBY_EDIT, 0, COMMON_OK),
        languageTexts = new(LANGUAGE_POP_ICON, LANGUAGE_POP_TITLE, LANGUAGE_POP_MSG, LANGUAGE_POP_BTN1),
        cleared = new(CLEARDATA_ICON, CLEARDATA_TITLE, CLEARDATA_COMPLETE_MSG, CLEARDATA_COMPLETE_OK),
        noMailProgram = new(INFO_POP_ICON, SETTING_POPUP_SUPPORT_TEXT, SUPPORT_EMAIL_COPIED, COMMON_OK);

    static SettingAssist? instance;

    CompleteCallback? completeCallback;
    int openGraphicOptionValue;

    public static void Open(CompleteCallback? callback = null)
    {
        // If an instance is still held, it is reused and the new callback replaces the one it had.
        instance ??= new SettingAssist();
        instance.completeCallback = callback;
        instance.OpenSettingPopup();
    }

    void Complete(bool isOk)
    {
        // The fields are cleared before the call, so a callback that opens the settings again
        // keeps its new instance. A second Complete finds no callback and reports nothing.
        CompleteCallback? callback = completeCallback;
        (completeCallback, instance) = (null, null);
        callback?.Invoke(isOk);
    }

    void OpenSettingPopup()
    {
        // Kept for OnClosed to compare. A player who goes from 1 to 2 and back to 1 causes no
        // reload.
        openGraphicOptionValue = Setting.Quality;
        ViewControl.OpenPopup<SettingPopup>(texts.Into(new SettingPopup.Params
        {
            recycle = false,

            onEventLogin = OnEventSignup, onEventLogout = OnEventLogout, onEventLeave = OnEventLeave,
            onEventQuorvaAccountMyGame = OnEventQuorvaAccountMyGame, onEventQuorvaAccountInfo = OnEventQuorvaAccountInfo,
            onEventQuorvaAccountJoin = OnEventQuorvaAccountJoin, onEventQuorvaAccountSignout = OnEventQuorvaAccountSignout,
            onEventGoogleSignout = OnEventGoogleSignout, onEventFacebookSignout = OnEventFacebookSignout,
            onEventAppleSignout = OnEventAppleSignout,
            onEventChangeEmail = OnEventChangeEmail, onEventChangePassword = OnEventChangePassword,

            onEventLanguage = OnEventLanguage, onEventClearData = OnEventClearData, onEventTouchSync = OnEventTouchSync,
            onEventSupport = OnEventSupport, onEventTermAndCondition = OnEventTermAndCondition,

            settingAccountFunc = OnSettingAccountFunc,
        }), (_, result) => OnClosed(result));
    }

    void OnClosed(Popup.Result result)
    {
        // The opener hears of the end and the preferences are saved on every closing, before the
        // early returns below.
        Complete(result.isOk);
        Preferences.Save();
        if (Setting.Quality == openGraphicOptionValue)
            return;

        // If neither button closed the popup, the game is opening another scene anyway.
        if (!result.isOk && !result.isX)
            return;

        LoadingIndicator.Active();
        SceneControl.OpenScene(SceneControl.SceneId);
    }

    static void Click() => SoundFx.Play(AssetControl.SOUND_SELECT);

    /// <summary>
    /// Whoever calls this must show the popup again, or close it, once the other popup is done.
    /// </summary>
    static void StepAside(Popup popup)
    {
        Click();
        popup.Hide();
    }

    void OnEventTouchSync(SettingPopup popup)
    {
        Click();
        Fade.Out(Color.Black, 0.5f, () =>
        {
            // Runs when the half-second fade ends. The play mode is set before the loading scene
            // opens, and Complete(true) comes before Close, so the opener gets true whatever
            // result the closing brings.
            GameControl.PlayMode = GameControl.PLAYMODE_TYPE.AutoSync;
            Complete(true);
            popup.Close();
            SceneControl.OpenScene(SceneControl.SCENE_TYPE.IngameLoading);
        });
    }

    void OnEventLanguage(SettingPopup popup)
    {
        StepAside(popup);
        ViewControl.OpenPopup<LanguagePopup>(languageTexts.Into(new LanguagePopup.Params
        {
            language = LocaleControl.LanguageCode,
            updateCallback = static (choice, language) =>
            {
                // Rewrites the language popup in the language just picked.
                // LocaleControl.LanguageCode stays as it is until the change has been confirmed
                // and accepted.
                Click();
                choice.Refresh(language, LocaleControl.GetStringWantlang(LANGUAGE_POP_MSG, language));
                choice.TitleString = LocaleControl.GetStringWantlang(LANGUAGE_POP_TITLE, language);
                choice.BtnOkString = LocaleControl.GetStringWantlang(LANGUAGE_POP_BTN1, language);
            },
        }), (_, result) =>
        {
            // OK without a change of language counts as a cancel, so no request is sent.
            if (result is LanguagePopup.Result { isOk: true, isChanged: true } chosen)
                RequestChangeLanguage(popup, chosen.language);
            else
                popup.Show();
        });
    }

    void RequestChangeLanguage(SettingPopup settingPopup, short language)
    {
        LoadingIndicator.Active();
        // The settings stay hidden during the request. On failure they come back in the old
        // language; on success the new code is stored before the scene is opened again.
        UserControl.ChangeLanguage(language, code =>
        {
            if (!code.IsOk)
            {
                LoadingIndicator.Complete();
                settingPopup.Show();
                return;
            }

            LocaleControl.LanguageCode = language;
            FirebaseControl.SendFCMToken(isForced: true);
            // Moves the time back by one day. The check is needed because AddDays throws if the
            // result falls before DateTime.MinValue.
            if (NewsControl.LastTime > DateTime.MinValue.AddDays(1))
                NewsControl.LastTime = NewsControl.LastTime.AddDays(-1);
            SceneControl.OpenScene(SceneControl.SceneId, Done);
        });

        void Done()
        {
            Complete(true);
            settingPopup.Close();
        }
    }

    static void OnEventClearData(SettingPopup popup)
    {
        StepAside(popup);
        ClearDataAssist.Open(isCleared =>
        {
            if (isCleared)
                ViewControl.OpenNoticePopup(cleared.ToParams(), _ => popup.Show());
            else
                popup.Show();
        });
    }

    static async void OnEventSupport(SettingPopup popup)
    {
        Click();
        string address = ServiceSettings.SupportAddress, subject = Say(SUPPORT_EMAIL_TITLE);
        string body = LocaleText.Fill(SUPPORT_EMAIL_BODY,
            Device.OperatingSystem, Device.Model, Device.Language, VersionControl.VersionString,
            UserControl.Nickname, UserControl.ObjectID, LogFile.Path);
        // Subject and body are escaped because a raw "&" or "#" in them would end the field early.
        bool isTaken = await MailProgram.Open($"mailto:{address}?subject={subject.EscapeURL()}&body={body.EscapeURL()}");
        // The player may have moved on during the wait, so the fallback runs only if the settings
        // are still in front.
        if (isTaken || !popup.IsInFront)
            return;

        // The clipboard gets the unescaped text, to be pasted by hand: address, subject, an empty
        // line, then the body.
        Typing.Clipboard = $"{address}\n{subject}\n\n{body}";
        popup.Hide();
        ViewControl.OpenNoticePopup(noMailProgram.WithDetail(address), _ => popup.Show());
    }

    static void OnEventTermAndCondition(SettingPopup popup)
    {
        Click();
        UriExecuteControl.OpenUrlSafe(
            ProjectInfo.ETCInfo.GetTermsUrl(), external: false, 0.5f, resultAction: null, UriExecuteControl.MakeWay(popup));
    }
}
