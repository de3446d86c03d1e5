/*
 * Builds the settings popup and fills it with current values. Register adds a template whose
 * builder creates the account view, the option tiles and the buttons. OnBuild then binds the
 * account's events to the handlers in Params, and OnRefresh updates the account, the stored timing
 * and the options. The popup decides nothing itself about account or language: a press goes to the
 * opener's handler, which receives the popup so that it can hide, show or close it.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using Pressed = System.Action<Glimmerix.Settings.SettingPopup>;

namespace Glimmerix.Settings;

/// <summary>The account and four sections of options, one below the other. It reports the pressed buttons to its opener.</summary>
public sealed class SettingPopup : Popup<SettingPopup.Params>
{
    /// <summary>
    /// A handler may be left null; its button then does nothing.
    /// </summary>
    public new sealed class Params : Popup.Params
    {
        public Pressed? onEventLogin, onEventLogout, onEventLeave, onEventChangeEmail, onEventChangePassword;
        public Pressed? onEventQuorvaAccountMyGame, onEventQuorvaAccountInfo, onEventQuorvaAccountJoin, onEventQuorvaAccountSignout;
        public Pressed? onEventGoogleSignout, onEventFacebookSignout, onEventAppleSignout;
        public Pressed? onEventLanguage, onEventClearData, onEventTouchSync, onEventSupport, onEventTermAndCondition;

        /// <summary>
        /// A function rather than a value, because OnRefresh calls it each time to get the
        /// account's present state.
        /// </summary>
        public required Func<InfoAccountView.Params> settingAccountFunc;
    }

    /// <summary>
    /// Height of the visible window; the sections inside may be taller and are scrolled.
    /// </summary>
    const float Height = 476;

    public InfoAccountView settingAccount = null!;
    /// <summary>
    /// Starts empty and is extended by the builder, section by section. OnRefresh reaches the
    /// option tiles only through this array.
    /// </summary>
    public SettingOptionView[] options = [];
    public Button btnHelp = null!;

    /// <summary>By how much the timing check has moved the judgement.</summary>
    Label storedTiming = null!;

    /// <summary>
    /// The runtime calls a module initializer before other code in the module runs, so the template
    /// is there by the first opening. Such a method must be static, without parameters and return
    /// nothing.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<SettingPopup>("Custom/Popup_Setting", PopupWidth.Large, static (frame, popup) =>
    {
        popup.settingAccount = InfoAccountView.Make(SettingTiles.Width);
        popup.btnHelp = frame.AddHelp();
        popup.btnHelp.Clicked = popup.OnClickGuide;

        // The remark passed here is only a first text, which OnRefresh replaces, but it has to be
        // there: SettingTiles.Tile creates the "Remark" label only when it gets a remark, and the
        // lookup below relies on that label.
        SceneObject timing = SettingTiles.Tile("TouchSync", INFO_POP_TEXT_TOUCH_SYNC_HEADER,
            Button("BtnTouchSync", INFO_POP_BTN_TOUCH_SYNC, "Metronome", static p => p.onEventTouchSync), TIMING_STORED_NONE);
        popup.storedTiming = timing.Transform.Find("Remark")!.Get<Label>()!;
        SceneObject sections = Pieces.Column("Sections", 16,
            SettingTiles.Section("Account", "AccountOutline", Palette.Coral, NEW_INFO_POP_ACCOUNT_SETTING, popup.settingAccount.Object),
            Options("General", "i-gear", Palette.Marigold, SETTING_POPUP_BASIC_SETTING_TEXT, Setting.General,
                Tile("Language", INFO_POP_TEXT_LANGUAGE_HEADER, INFO_POP_BTN_LANGUAGE, "Translate", static p => p.onEventLanguage),
                Tile("ClearData", CLEARDATA_TITLE, SETTING_POPUP_CLEAR_DATA_BTN_TEXT, "Broom", static p => p.onEventClearData)),
            Options("Sound", "VolumeHigh", Palette.Mint, SETTING_POPUP_SOUND_SETTING_TEXT, Setting.Sound),
            Options("Display", "Monitor", Palette.Sky, SETTING_POPUP_VISUAL_SETTING_TEXT, Setting.Display, timing),
            SettingTiles.Section("Support", "i-heart", Palette.Coral, SETTING_POPUP_SUPPORT_TEXT, Ways()));
        // The column takes its height from its sections, so hiding a tile can shorten what is
        // scrolled.
        sections.Get<Column>()!.Sizes = Axes.Y;
        sections.Add<FitContent>().Axes = Axes.Y;
        sections.Rect!.Place(new Vector2(0.5f, 1), default, new Vector2(SettingTiles.Width, Height));
        Scrolling.Upright("Settings", frame.InnerWidth, Height, sections, out SceneObject window).WheelStep = 80;
        frame.Body.Get<Column>()!.Padding = new Margins(28, 20, 28, 20);
        frame.Insert(window.High(Height)).Buttons.Active = false;

        // Makes one section from a list of options, with extra button tiles placed after the
        // narrow ones. Five narrow tiles, for example, fill three rows of the grid.
        SceneObject Options(
            string name, string icon, Color color, int title, IReadOnlyList<SettingOption> options,
            params ReadOnlySpan<SceneObject> buttons)
        {
            SettingOptionView[] views = [.. options.Select(option => SettingOptionView.Make(option, popup))];
            // Appends rather than assigns, because this runs once for each section that has
            // options.
            popup.options = [.. popup.options, .. views];
            // Splits the tiles by width and keeps their order: narrow ones go into the grid, wide
            // ones below it on their own. A lookup returns an empty sequence for a missing key, so
            // a section without wide options needs no special case.
            ILookup<bool, SceneObject> tiles = views.ToLookup(static view => view.option.IsWide, static view => view.Object);
            return SettingTiles.Section(name, icon, color, title, [SettingTiles.Grid([.. tiles[false], .. buttons]), .. tiles[true]]);
        }

        SceneObject Tile(string name, int header, int text, string icon, Func<Params, Pressed?> handler) =>
            SettingTiles.Tile(name, header, Button($"Btn{name}", text, icon, handler));

        SceneObject Ways() => Tickets.Tile("Ways", SettingTiles.Width, SettingTiles.Height, Pieces.Row("Buttons", 16,
            Button("BtnSupport", SETTING_POPUP_SUPPORT_BTN_TEXT, "i-mail", static p => p.onEventSupport, 280),
            Button("BtnTerms", SETTING_POPUP_TERMS_BTN_TEXT, "FileDocumentOutline", static p => p.onEventTermAndCondition, 280)).Filling())
            .High(SettingTiles.Height);

        // Takes a function that picks the handler, not the handler itself, so that it is read from
        // the Params shown at the moment of the press.
        SceneObject Button(string name, int text, string icon, Func<Params, Pressed?> handler, float width = 180) =>
            SettingTiles.Button(name, text, () => handler(popup.Shown)?.Invoke(popup), width, icon);
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        btnHelp.Object.Active = HelpControl.IsEnableHelp;

        // Unlike the buttons made in the builder, these handlers are read from Shown here, at
        // build time, and not again at the press.
        Bind(InfoAccountView.EVENT.Login, Shown.onEventLogin);
        Bind(InfoAccountView.EVENT.Logout, Shown.onEventLogout);
        Bind(InfoAccountView.EVENT.Leave, Shown.onEventLeave);
        Bind(InfoAccountView.EVENT.QuorvaAccountMyGame, Shown.onEventQuorvaAccountMyGame);
        Bind(InfoAccountView.EVENT.QuorvaAccountUpdateInfo, Shown.onEventQuorvaAccountInfo);
        Bind(InfoAccountView.EVENT.QuorvaAccountJoin, Shown.onEventQuorvaAccountJoin);
        Bind(InfoAccountView.EVENT.QuorvaAccountSignout, Shown.onEventQuorvaAccountSignout);
        Bind(InfoAccountView.EVENT.RegularGoogleSignout, Shown.onEventGoogleSignout);
        Bind(InfoAccountView.EVENT.RegularFacebookSignout, Shown.onEventFacebookSignout);
        Bind(InfoAccountView.EVENT.RegularAppleSignout, Shown.onEventAppleSignout);
        Bind(InfoAccountView.EVENT.ChangeEmail, Shown.onEventChangeEmail);
        Bind(InfoAccountView.EVENT.ChangePassword, Shown.onEventChangePassword);
    }

    /// <summary>
    /// Each event is bound even when its handler is null; the null check happens when the event
    /// arrives.
    /// </summary>
    void Bind(InfoAccountView.EVENT key, Pressed? handler) => settingAccount.On(key, () => handler?.Invoke(this));

    protected override void OnRefresh()
    {
        // Without Params there is no account function to call.
        if (paramBuffer == null)
            return;

        settingAccount.Refresh(Shown.settingAccountFunc());
        // The sign only chooses the text: zero for none, negative for early, positive for late.
        // The number is therefore shown without a sign.
        int direction = Setting.Calibration switch { 0 => TIMING_STORED_NONE, < 0 => TIMING_STORED_EARLY, _ => TIMING_STORED_LATE };

        // The timing check doesn't round either.
        float seconds = MathF.Truncate(Math.Abs(Setting.Calibration) * 100) / 100;
        // A calibration of -0.128 gives 12.8, cut to 12, and shows "0.12" in the early text. The
        // invariant culture keeps the decimal point the same on every device.
        storedTiming.Text = LocaleText.Fill(direction, seconds.ToString("0.00", CultureInfo.InvariantCulture));
        Array.ForEach(options, static option => option.Refresh());
    }

    // The guide has no OK: however it ends, the settings come back.
    void OnClickGuide()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Hide();
        GuideAssist.Open(GuideType.GeneralSetting, _ => Show());
    }
}
