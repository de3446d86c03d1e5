/*
 * Builds the detail half for one card and fills it from a record. Make puts the stage with the
 * large card at the left, and the texts, sound and video marks and two toggles in a column at the
 * right. Refresh sets them all and hands its callback on to the large card, which reports on the
 * video. The three buttons raise EVENT values, whereas the toggles are public properties, for the
 * owner to handle itself.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.LiveThemes.LiveThemeItemView;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.LiveThemes;

/// <summary>The half page of one card. It shows the card, its sound and video, and what the player uses it for.</summary>
public sealed class LiveThemeSelectView : View
{
    public enum EVENT { Background, PreviewMyCard, LiveMode }

    public sealed class Params
    {
        public required LiveThemeCardLargeView.Params cardParam;
        /// <summary>
        /// Besides telling of ownership, isHave sets the toggles' state and opacity, shows the
        /// live-mode button and decides the stage's height.
        /// </summary>
        public required bool isHave, isLiveThemeEquip, isBackgroundEquip, isLeader;
        public required LiveThemeItemState soundItemState, moiveItemState;
        public required string artistName, info, extraInfo;
    }

    /// <summary>
    /// The column begins at 20 + 276 + 16 = 312 and is 500 - 312 - 20 = 168 wide.
    /// </summary>
    const float StageWidth = 276, Side = Margin + StageWidth + 16, SideWidth = Width - Side - Margin;
    /// <summary>
    /// The toggles are placed by their middle, at 312 + 84 = 396, while the texts are placed by
    /// their left edge.
    /// </summary>
    const float SideMiddle = Side + SideWidth / 2, StageHeight = 396;

    readonly LiveThemeCardLargeView card = LiveThemeCardLargeView.Make(1.06f);
    readonly LiveThemeItemStateView soundItem = LiveThemeItemStateView.Make("Sound", "c-voice");
    readonly LiveThemeItemStateView movieItem = LiveThemeItemStateView.Make("Movie", "c-photo");
    readonly Label artistName = Text.Header(align: TextAlign.Left).AsName(), mainInfo = Text.Row().AsName(), extraInfo = Text.Caption();
    readonly SceneObject leader = LeaderMark(36);

    SceneObject stage = null!, liveModeButton = null!;

    public ButtonToggle LiveThemeToggle { get; } = Switch("ToggleEquip");
    public ButtonToggle BackgroundToggle { get; } = Switch("ToggleBackground");

    public static LiveThemeSelectView Make()
    {
        var view = new LiveThemeSelectView();
        SceneObject items = Row("Items", 8, view.soundItem, view.movieItem).Sized(SideWidth, 52).At(0, 1, Side, -132);
        items.Get<Row>()!.Align = new(0, 0.5f);
        view.liveModeButton = TextButton("BtnLiveMode", ButtonLook.Primary, LIVE_THEME_LIVE_MODE_TEXT, StageWidth, 56, "Rotate3dVariant")
            .Raising(view, EVENT.LiveMode).At(0, 0, Margin, Margin + 4);
        return PaperPanel("Detail").Sized(Width, Height).With(
            view.stage = Spotlight.Stage(StageWidth, StageHeight, Spotlight.Light(220), view.card).At(0, 1, Margin, -Margin),
            view.leader.At(0, 1, Margin + 4, -Margin - 12),
            view.artistName.Sized(SideWidth, 40).At(0, 1, Side, -24), view.mainInfo.Sized(SideWidth, 26).At(0, 1, Side, -64),
            view.extraInfo.Sized(SideWidth, 34).At(0, 1, Side, -90), items,
            Marks.FoldAcross(SideWidth, Palette.Ink).At(0, 1, Side, -202),
            Caption(LIVE_THEME_EQUIP_TEXT).At(0, 1, Side, -220), view.LiveThemeToggle.MiddleAt(0, 1, SideMiddle, -278),
            Caption(LIVE_THEME_BACKGROUND_TEXT).At(0, 1, Side, -326), view.BackgroundToggle.MiddleAt(0, 1, SideMiddle, -394),
            Buttons.Round("EyeOutline", 40, Palette.Sand).Named("BtnBackground").Raising(view, EVENT.Background).At(1, 1, -Margin, -322),
            view.liveModeButton,
            TextButton("BtnMyCard", ButtonLook.Secondary, LIVE_THEME_MYCARD_BUTTON_TEXT, SideWidth, 56)
                .Raising(view, EVENT.PreviewMyCard).At(1, 0, -Margin, Margin + 4)).Add(view);

        // A caption is 168 - 46 = 122 wide, which keeps the lower one clear of the round button of
        // 40 at the right end of its row.
        static Label Caption(int text) => Text.Row(Say(text)).Sized(SideWidth - 46, 32);
    }

    /// <param name="callback">Called when the card's video is visible, or can't be played.</param>
    public void Refresh(Params p, Action? callback)
    {
        Set(LiveThemeToggle, p.isLiveThemeEquip);
        Set(BackgroundToggle, p.isBackgroundEquip);
        RefreshLeader(p.isLeader);
        soundItem.Refresh(p.soundItemState);
        // Without FFmpeg the video mark disappears, even for a card that has a video, since NONE
        // turns off the mark's whole object.
        movieItem.Refresh(Ffmpeg.IsInstalled ? p.moiveItemState : LiveThemeItemState.NONE);
        artistName.Text = p.artistName;
        mainInfo.Text = p.info;
        extraInfo.Text = p.extraInfo;
        liveModeButton.Active = p.isHave;
        // With the live-mode button, the stage is 396 high and ends 96 above the panel's bottom,
        // 16 clear of the button's top at 24 + 56 = 80. Without it, the stage takes 512 - 40 =
        // 472.
        stage.Sized(StageWidth, p.isHave ? StageHeight : Height - 2 * Margin);
        // Comes last because the callback can run inside this call, when the named video file
        // doesn't exist. The rest of the view is then already up to date.
        card.Refresh(p.cardParam, callback);

        void Set(ButtonToggle toggle, bool isOn)
        {
            toggle.Setup(isOn, onText: null, offText: null);
            toggle.SetButton(p.isHave);
            // Relies on the CanvasGroup that Switch adds to both toggles.
            toggle.Get<CanvasGroup>()!.Alpha = p.isHave ? 1 : 0.4f;
        }
    }

    /// <summary>
    /// Changes the crown alone. A full Refresh would also open the card's video again.
    /// </summary>
    public void RefreshLeader(bool isLeader) => leader.Active = isLeader;

    static ButtonToggle Switch(string name)
    {
        ButtonToggle toggle = Widgets.Slide(Say(LIVE_THEME_TOGGLE_ON_TEXT), Say(LIVE_THEME_TOGGLE_OFF_TEXT), SideWidth).Named(name);
        toggle.Object.Add<CanvasGroup>();
        // The toggle completes the loading indicator through this hook, so a handler that also did
        // so would complete it twice.
        toggle.onConfirmedArrival = LoadingIndicator.Complete;
        return toggle;
    }
}
