/*
 * Connects the settings of a practice with the callbacks of the caller. OnBuild ties each event of
 * the views to one callback, and OnRefresh fills the views from GameControl and BgmPlayer. Both
 * ways a value travels as an index: the enum's number picks the toggle to switch on, and the
 * toggle's name is parsed back into that number. The enums must therefore number their values in
 * the order of the captions, 0 and 1.
 */
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Session;

/// <summary>The settings for the next practice. The popup shows the stored ones; the caller stores what the player chooses.</summary>
public sealed class RehearsalConfigPopup : Popup<RehearsalConfigPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>Each of these gets the index of the chosen value.</summary>
        public Action<RehearsalConfigPopup, int>? onEventDeck, onEventRelease, onEventBirthday, onEventSoundEffect, onEventHUD;
    }

    public RehearsalDeckView DeckView = new();
    public RehearsalBonusView BonusView = new();
    public RehearsalSoundEffectView SEView = new();
    public RehearsalConditionView HUDView = new();

    static string On => Say(REHEARSAL_SETTING_POPUP_ON);
    static string Off => Say(REHEARSAL_SETTING_POPUP_OFF);

    protected override void OnBuild()
    {
        base.OnBuild();
        Bind(DeckView, RehearsalDeckView.EVENT.Deck, Shown.onEventDeck);
        Bind(BonusView, RehearsalBonusView.EVENT.Release, Shown.onEventRelease);
        Bind(BonusView, RehearsalBonusView.EVENT.Birthday, Shown.onEventBirthday);
        Bind(SEView, RehearsalSoundEffectView.EVENT.SoundEffect, Shown.onEventSoundEffect);
        Bind(HUDView, RehearsalConditionView.EVENT.HUD, Shown.onEventHUD);
    }

    /// <summary>
    /// Filling the views switches toggles on, but RehearsalView.Fill mutes the events meanwhile, so
    /// a refresh doesn't run the callbacks bound in OnBuild.
    /// </summary>
    protected override void OnRefresh()
    {
        base.OnRefresh();
        DeckView.Refresh(OnRehearsalDeck());
        BonusView.Refresh(OnRehearsalBonus());
        SEView.Refresh(OnRehearsalSE());
        HUDView.Refresh(OnRehearsalHUD());
    }

    public static RehearsalDeckView.Params OnRehearsalDeck() => new(
        Say(REHEARSAL_SETTING_POPUP_DECK_NAME), Say(REHEARSAL_SETTING_POPUP_MY_DECK),
        Say(REHEARSAL_SETTING_POPUP_SPECIAL_DECK), Say(REHEARSAL_SETTING_POPUP_DECK_DEC),
        (int)GameControl.SelectedRehearsalDeck);

    public static RehearsalBonusView.Params OnRehearsalBonus() => new(
        Say(REHEARSAL_SETTING_POPUP_RELEASE_NAME), On, Off, Say(REHEARSAL_SETTING_POPUP_BIRTHDAY_NAME), On, Off,
        Say(REHEARSAL_SETTING_POPUP_BIRTHDAY_SUBTITLE), (int)GameControl.SelectedRehearsalRelease,
        (int)GameControl.SelectedRehearsalBirthday);

    /// <summary>
    /// The index comes from the game's own sound setting, not from SelectedRehearsalSE.
    /// </summary>
    public static RehearsalSoundEffectView.Params OnRehearsalSE() => new(
        Say(REHEARSAL_SETTING_POPUP_SOUND_NAME), On, Off,
        (int)(BgmPlayer.IsEffectSound ? RehearsalSoundEffect.SE_ON : RehearsalSoundEffect.SE_OFF));

    public static RehearsalConditionView.Params OnRehearsalHUD() =>
        new(Say(REHEARSAL_SETTING_POPUP_HUD_NAME), On, Off, (int)GameControl.SelectedRehearsalHUD);

    /// <summary>
    /// RehearsalTemplates names the toggles 0 and 1, so choosing the second one passes 1 to the
    /// callback. Without a callback nothing happens, but a name that isn't a number throws.
    /// </summary>
    void Bind<T>(View view, T key, Action<RehearsalConfigPopup, int>? callback) where T : struct =>
        view.On(key, (SceneObject toggle) => callback?.Invoke(this, int.Parse(toggle.Name, CultureInfo.InvariantCulture)));
}
