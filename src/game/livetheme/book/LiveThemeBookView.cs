/*
 * Builds the book's screen and switches it between two themes and one theme beside a card. Build,
 * registered as a template when the module is initialized, makes the whole tree with the detail
 * view inactive. OpenLiveThemeDetailView prepares the detail view out of sight, and its ready
 * callback has to call SetPageAnchor, which reveals it. Presses are raised as events, which the
 * scene binds.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Settings;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.LiveThemes;

/// <summary>The view of the book: two themes side by side, or one theme beside one of its cards.</summary>
public sealed class LiveThemeBookView : SceneView
{
    public enum EVENT { Exit, Group, Store, CardBook, Help, Previous, Next }

    /// <summary>Whether both themes of a page are shown, or only one.</summary>
    public enum PAGE_TYPE { Normal, Left, Right }

    const float Top = 80;

    Chips.Chip selectGroupButton = null!;
    SceneObject contents = null!;

    public LiveThemeView ThemeView { get; private set; } = null!;
    public LiveThemeSelectView ThemeSelectView { get; } = LiveThemeSelectView.Make();

    public override void Show()
    {
        contents.Transform.ShowTransform();
        // Needs the player and the clip that Build adds to the contents.
        contents.Get<ClipPlayer>()!.Play(Moves.ScreenOpens.Name);
    }

    public override void Hide() => contents.Transform.HideTransform();

    /// <param name="name">Null for all groups.</param>
    public void SetGroup(string? name)
    {
        selectGroupButton.Label.Text = name ?? Say(LIVE_THEME_ALL_TEXT);
        selectGroupButton.Show(name != null);
    }

    public void SetPageAnchor(PAGE_TYPE type)
    {
        // The group button is active only in Normal, so it tells which mode was shown. Normal to
        // Left differs and calls Leave; Left to Right does not. It has to be read before it is set
        // below.
        if (selectGroupButton.Button.Object.Active != (type == PAGE_TYPE.Normal))
            Afterimage.Leave();

        ThemeView.SetPageAnchor(type);
        selectGroupButton.Button.Object.Active = type == PAGE_TYPE.Normal;
        ThemeSelectView.Object.Active = type != PAGE_TYPE.Normal;
        // Undoes the hiding in OpenLiveThemeDetailView.
        ThemeSelectView.Transform.ShowTransform();
    }

    /// <param name="isReload">Whether it stays hidden until the card's video plays.</param>
    /// <param name="ready">Called when it can be shown.</param>
    public void OpenLiveThemeDetailView(LiveThemeSelectView.Params p, bool isReload, Action ready)
    {
        // Hidden first and only then activated, so that the old card is not seen while a new video
        // loads.
        ThemeSelectView.Transform.HideTransform();
        ThemeSelectView.Object.Active = true;
        // Ready goes one of two ways: it is called here if nothing has to load, or else handed to
        // Refresh, which gets null in the first case.
        if (!isReload)
            ready();
        ThemeSelectView.Refresh(p, isReload ? ready : null);
    }

    [ModuleInitializer]
    internal static void Register() =>
        Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.LiveThemeBook], Build);

    static SceneObject Build()
    {
        var scene = new SceneObject("LiveThemeBookScene");
        var sheet = SceneObject.WithRect("Canvas", scene.Transform);
        var view = new LiveThemeBookView { scenery = sheet.Add<Canvas>() };
        view.ThemeView = LiveThemeView.Make(view).At(0.5f, 1, 0, -Top);
        // Stands half a theme's width right of the centre and starts inactive, in line with the
        // Normal page type.
        view.ThemeSelectView.At(0.5f, 1, LiveThemeItemView.Width / 2, -Top).Object.Active = false;
        view.selectGroupButton =
            Chips.Make("BtnSelectGroup", "i-group", Say(LIVE_THEME_ALL_TEXT), 200, () => view.DoEvent(EVENT.Group, null));

        SceneObject help = Buttons.Round("Help", 40).Named("BtnHelp").Raising(view, EVENT.Help);
        // Without help the button is still part of the row, but inactive.
        help.Active = HelpControl.IsEnableHelp;
        SceneObject buttons = Row("Buttons", 8, view.selectGroupButton.Button,
            Side("BtnCardBook", LIVE_THEME_BOOK_SCENE_CARD_BOOK_TEXT, "i-cards", 168, EVENT.CardBook),
            Side("BtnStore", LOBBY_STORE_BUTTON_TEXT, "i-store", 144, EVENT.Store), help,
            Buttons.Round("i-close", 40).Named("BtnExit").Raising(view, EVENT.Exit)).Sized(700, 44).At(1, 1, -Edge, -18);
        buttons.Get<Row>()!.Align = new(1, 0.5f);

        view.contents = Box("Contents", Buttons.Back().Raising(view, SYSTEM_EVENT.Back).At(0, 1, Edge, -22),
            Text.Header(Say(LOBBY_LIVETHEMEBOOK_BUTTON_TEXT), Palette.Paper, TextAlign.Left).Sized(360, 44).At(0, 1, 92, -18),
            buttons, view.ThemeView, view.ThemeSelectView).Sized(Canvas.DesignSize.X, Canvas.DesignSize.Y);
        view.contents.Add<CanvasGroup>();
        view.contents.Add<ClipPlayer>().Add(Moves.ScreenOpens);
        sheet.With(Picture("Dusk", null, Palette.Night.WithAlpha(0.35f)).Filling(), view.contents);
        return scene.Add(view);

        // Makes a labelled button of the row; it is a local function because Raising needs the
        // view that is being built.
        SceneObject Side(string name, int text, string icon, float width, EVENT what) =>
            TextButton(name, ButtonLook.Secondary.OnNight, text, width, 40, icon).Raising(view, what);
    }
}
