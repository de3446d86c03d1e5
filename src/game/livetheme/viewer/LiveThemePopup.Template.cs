/*
 * Builds the whole object tree of the live theme viewer in code and registers that builder as the
 * popup's template. Assemble places the pieces held in the fields, creates those that depend on
 * them, and attaches the popup itself to the root at the end. The popup's other methods then only
 * fill, show, hide or move these pieces: OnBuild sets the names and cards, OnRefresh starts the
 * veil and moves the mark of the chosen card, IsPortrait switches the card area and the mode
 * buttons. Buttons and cards do nothing themselves but raise an EVENT on the popup.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Lobby;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.LiveThemes;

public sealed partial class LiveThemePopup
{
    const float Edge = 32, SideWidth = 330;

    /// <summary>Darkens the screen while the background changes.</summary>
    static readonly Clip backgroundChanges = new Clip("Change", 1.1f)
        .Fade("", (0, 0.3f, Easing.InOut), (CardDelay - 0.05f, 1), (CardDelay + 0.05f, 1, Easing.InOut), (1.1f, 0.3f));

    /// <summary>
    /// Starts disabled, so nothing is drawn before ShowCard asks for the member's picture with
    /// autoEnabled.
    /// </summary>
    readonly RawImage background = SceneObject.WithRect("Background").Add(new RawImage { Touchable = false, Enabled = false });
    readonly RawImage stage = SceneObject.WithRect("Stage").Add(new RawImage { Touchable = false, Enabled = false });
    readonly Emblem emblem = Faces.Emblem(56, 56);
    readonly Label groupName = Text.Small(color: Palette.PaperQuiet).AsName();
    readonly Label liveThemeName = Text.Button(color: Palette.Marigold, align: TextAlign.Left).AsName();
    readonly Label artistName = Text.Header(color: Palette.Paper, align: TextAlign.Left).AsName();
    readonly SceneObject leader = LiveThemeItemView.LeaderMark(28);
    readonly LiveThemeCardGrid themeCards = LiveThemeCardGrid.Make(SideWidth - 20, 272, mostScale: 0.9f);
    readonly Button soundButton = Playing("BtnSound", "VolumeHigh"), videoButton = Playing("BtnVideo", "MovieOpenPlay");

    /// <summary>
    /// Assemble sets all of these before the popup is attached. IsPortrait and OnRefresh use them
    /// without a null check, so an instance made without Assemble would throw there.
    /// </summary>
    SceneObject cardArea = null!, portraitThemeUI = null!, liveThemeCardSelectEffect = null!;
    SceneObject portraitButton = null!, landscapeButton = null!;
    ClipPlayer backgroundAnim = null!;

    /// <summary>
    /// The runtime calls this before other code of the module runs, so the template is known before
    /// a popup can ask for it. The factory makes a new instance with its own pieces on each call.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<LiveThemePopup>("Custom/Popup_LiveTheme", static () => new LiveThemePopup().Assemble());

    SceneObject Assemble()
    {
        artistName.Style = artistName.Style with { Size = 46, Weight = 900, MinSize = 34 };
        themeCards.Touched = member => DoEvent(EVENT.Card, member);
        // OnRefresh moves this under the chosen card and to the back, where the additional 16 and
        // 18 units show as a rim around it. It waits in the card area until then.
        liveThemeCardSelectEffect = Shape("Chosen", Shapes.Ticket(Bite.Medium), Palette.FocusOnNight)
            .Sized(CardPieces.SmallSize.X + 16, CardPieces.SmallSize.Y + 18);
        cardArea = InvenPieces.NightPanel("CardArea").Sized(SideWidth, 328).At(0, 0, Edge, Edge).With(
            Text.Small(Say(LocaleCodes.LIVE_THEME_OTHER_MEMEBER_TEXT), Palette.PaperQuiet, TextAlign.Center)
                .Sized(SideWidth - 48, 24).At(0.5f, 1, 0, -14),
            themeCards.At(0.5f, 0, 0, 14), liveThemeCardSelectEffect);

        // Both mode buttons sit in the row, but the IsPortrait setter keeps just one of them
        // active.
        portraitButton = Tool("BtnPortrait", "ArrowExpand", EVENT.PortraitMode);
        landscapeButton = Tool("BtnLandscape", "ArrowCollapse", EVENT.LandscapeMode);
        // With one mode button active, the widths are 64 + 64 + 48 + 48 and three gaps of 12, so
        // 260 of the 300 units are used.
        SceneObject buttons = Row("Buttons", 12,
            soundButton.Raising(this, EVENT.Sound), videoButton.Raising(this, EVENT.Video),
            Tool("BtnReset", "Restore", EVENT.RotateReset), portraitButton, landscapeButton)
            .Sized(300, 64).At(1, 0, -Edge, Edge);
        // Aligned to the right, so that the remaining buttons stay at the edge when SetButton
        // hides sound or video.
        buttons.Get<Row>()!.Align = new(1, 0.5f);

        SceneObject close = Buttons.Close().At(1, 1, -Edge, -24);
        // Later children are drawn over earlier ones, so the stage with the card comes first. The
        // emblem is 56 wide: the leader's mark at 36 overlaps its corner and ends at 64, and the
        // names start at 72, clear of both.
        SceneObject contents = Box("Contents",
            stage.Sized(LiveThemeCanvas.StageSize, LiveThemeCanvas.StageSize),
            emblem.At(0, 1, Edge, -Edge), leader.At(0, 1, Edge + 36, -Edge + 10),
            groupName.Sized(SideWidth - 72, 22).At(0, 1, Edge + 72, -Edge - 2),
            liveThemeName.Sized(SideWidth - 72, 30).At(0, 1, Edge + 72, -Edge - 24),
            artistName.Sized(SideWidth - 20, 68).At(0, 1, Edge, -Edge - 68),
            Icon("GestureSwipeHorizontal", Palette.PaperQuiet, 36).At(0, 1, Edge, -Edge - 148),
            cardArea, buttons, close).Sized(Canvas.DesignSize.X, Canvas.DesignSize.Y);

        // Reaches 2000 units past each side to cover the window beyond the design size, and takes
        // touches so that they don't reach what lies below.
        Image blind = Picture("Blind", null, Palette.Night).Filling(-2000, -2000, -2000, -2000);
        blind.Touchable = true;
        // Doesn't play until OnRefresh forces it. The veil is opaque from 0.45 to 0.55 seconds,
        // and ShowCard changes the picture at 0.5, so the change is hidden. Changing CardDelay
        // moves both together.
        backgroundAnim = Picture("Veil", null, Palette.Night).Filling().Object.Plays(backgroundChanges, atOnce: false);
        portraitThemeUI = Picture("Portrait", null, Palette.Night.WithAlpha(0.55f)).Filling();
        // The order is the drawing order: the veil and the portrait shade darken the background
        // but not the contents, so the turning card stays visible.
        SceneObject root = Box("Popup_LiveTheme", blind, background, backgroundAnim, portraitThemeUI, contents).Filling();
        (contentsBase, btnX) = (new UICache(contents), new ButtonCache(close));
        return root.Add(this);

        SceneObject Tool(string name, string icon, EVENT what) =>
            Buttons.Round(icon, 48, rim: Palette.Blue).Named(name).Raising(this, what);
    }

    /// <summary>
    /// Static because field initialisers call it, before the instance can be used.
    /// </summary>
    static Button Playing(string name, string icon)
    {
        Button button = Buttons.Round(icon, 64, Color.White, rim: Palette.BlueLip, iconSize: 32).Named(name);
        ButtonLook look = ButtonLook.Primary.OnNight;
        button.Tints = new ControlTints(look.Face, look.Hover, look.Pressed, look.Ring, look.DisabledText);
        return button;
    }
}
