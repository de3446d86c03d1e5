/*
 * Leads the player from the wish to practise to a yes or no, which the callback gets. Open shows
 * the caution first, unless it is hidden for today or has no texts, and its OK leads on to the
 * settings. Each choice in the settings goes into GameControl the moment it is made, so cancelling
 * that popup reports false but doesn't undo the choices.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Session;

/// <summary>Opens the popups before a practice: a caution and the settings.</summary>
public static class RehearsalAssist
{
    static readonly NoticeTexts settings =
        new(REHEARSAL_SETTING_POPUP_ICON, REHEARSAL_SETTING_POPUP_TITLE, 0, REHEARSAL_SETTING_POPUP_START, REHEARSAL_SETTING_POPUP_CANCEL);

    /// <param name="callback">Gets whether the player wants to start.</param>
    public static void Open(Action<bool> callback)
    {
        // A missing row of texts isn't an error: the caution is left out, and the settings open at
        // once.
        if (SelectMusicControl.RehearsalCautionSameTodayCheck()
            || LocalePopupControl.Find(PopupCodes.REHEARSAL_CAUTION_POPUP) is not { } row)
        {
            OpenSettings(callback);
            return;
        }

        // The order of the two messages matters. RehearsalCautionPopup takes the second one as the
        // text beside the switch for the day.
        Popup.Params p = row.Texts.Into(new Popup.Params { messageList = [row.GetMessage(0), row.GetMessage(1)] });
        ViewControl.OpenPopup<RehearsalCautionPopup>(p, (_, result) =>
        {
            if (result.isOk)
                OpenSettings(callback);
            else
                callback(false);
        });
    }

    static void OpenSettings(Action<bool> callback) => ViewControl.OpenPopup<RehearsalConfigPopup>(settings.Into(
        new RehearsalConfigPopup.Params
        {
            onEventDeck = static (_, index) => GameControl.SelectedRehearsalDeck = (RehearsalDeck)index,
            onEventRelease = static (_, index) => GameControl.SelectedRehearsalRelease = (RehearsalRelease)index,
            onEventBirthday = static (_, index) => GameControl.SelectedRehearsalBirthday = (RehearsalBirthday)index,
            onEventSoundEffect = static (_, index) => SwitchEffects((RehearsalSoundEffect)index),
            onEventHUD = static (_, index) => GameControl.SelectedRehearsalHUD = (RehearsalHUD)index,
        }), (_, result) => callback(result.isOk));

    // The popup shows the game's own setting for effects, so that one has to change, too.
    static void SwitchEffects(RehearsalSoundEffect choice)
    {
        GameControl.SelectedRehearsalSE = choice;
        LoginControl.IsPlayEffectSound = choice == RehearsalSoundEffect.SE_ON;
        LoginControl.SetEffectSound();
    }
}
