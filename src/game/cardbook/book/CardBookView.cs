/*
 * Lays out the card book screen and switches it between two tabs and between the player's own book
 * and another person's. Register adds Build as the template of the scene, and Build creates the
 * objects and wires each button to an event that the scene handles. SetOwner comes first after
 * that, as it chooses the visible buttons and the starting tab. SetBest, SetNewMarks and
 * SetTabView then change single parts. The open tab is not stored apart: it is read from whether
 * MainView is active.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Rewards;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>The view of the book. One tab has its best group at the start, the other one lists all groups.</summary>
public sealed class CardBookView : SceneView
{
    public enum EVENT { AllCard, Inventory, Help, Store, LiveBook, Tab, SelectGroup, BestCardBook }

    public enum TABTYPE { MAIN, GROUP_VIEW }

    internal const float PageWidth = 704, PageHeight = 484;
    /// <summary>
    /// Page, cover and the gap of 16 between them: 704 + 368 + 16 = 1088. The wide page covers
    /// exactly the space that the hidden cover leaves free.
    /// </summary>
    internal const float WidePage = PageWidth + CoverWidth + 16;
    const float CoverWidth = 368, CoverHeight = 536, Top = 80;

    readonly Label header = Text.Header(color: Palette.Paper, align: TextAlign.Left).AsName();
    readonly Profile othersProfile = Faces.Profile(44);
    readonly RawImage bestImage = SceneObject.WithRect("BestImage").Add(new RawImage { Touchable = false });
    readonly Emblem bestEmblem = Faces.Emblem(64, 64);
    readonly Label bestGroupName = Text.Header(color: Palette.Paper);
    readonly CardBookStatusView bestStatus = CardBookStatusView.Make(116);
    readonly Image mainMark = Marks.Dot(), groupMark = Marks.New();

    Chips.Chip mainTab = null!, groupTab = null!;
    SceneObject contents = null!, best = null!, page = null!, noBest = null!, btnLiveBook = null!, btnHelp = null!;

    /// <summary>The buttons that only the player's own book has.</summary>
    SceneObject[] actions = [];

    public CardBookMainView MainView { get; } = CardBookMainView.Build();
    public CardBookGroupView GroupView { get; } = CardBookGroupView.Build();
    public bool IsMainTab => MainView.Object.Active;

    /// <summary>
    /// The transform has to be visible before the opening clip plays on it.
    /// </summary>
    public override void Show()
    {
        contents.Transform.ShowTransform();
        contents.Get<ClipPlayer>()!.Play(Moves.ScreenOpens.Name);
    }

    public override void Hide() => contents.Transform.HideTransform();

    /// <summary>Returns whether this is another tab than before.</summary>
    public bool SetTabView(TABTYPE type)
    {
        // IsMainTab reads the active state of MainView, which the next line changes. Computed any
        // later, isOther would always be false.
        bool isMain = type == TABTYPE.MAIN, isOther = isMain != IsMainTab;
        MainView.Object.Active = isMain;
        best.Active = isMain;
        GroupView.Object.Active = !isMain;
        // The page hangs on the right edge, so the added width grows to the left, over the place
        // of the cover.
        page.Sized(isMain ? PageWidth : WidePage, PageHeight);
        mainTab.Show(isMain);
        groupTab.Show(!isMain);
        return isOther;
    }

    /// <param name="other">Null for the player's own book.</param>
    public void SetOwner(Person? other)
    {
        bool isMe = other == null;
        header.Text = other == null ? Say(LOBBY_CARDBOOK_BUTTON_TEXT) : LocaleText.Fill(CARD_BOOK_TEXT_OTHER_USER, other.Name);
        // Another person's header starts further right to leave room for the face: 92 + 44 for the
        // face + 12 of space = 148.
        header.Sized(isMe ? 260 : 720, 44).At(0, 1, isMe ? 92 : 148, -18);
        othersProfile.Object.Active = !isMe;
        Array.ForEach(actions, action => action.Active = isMe);
        // These two are not in actions, because being the player's own book is not enough for
        // them. Each has a further condition.
        btnLiveBook.Active = isMe && LiveThemeControl.IsLiveThemeOpen;
        btnHelp.Active = isMe && HelpControl.IsEnableHelp;
        // Another person's book has no main tab button and stays on the list of groups.
        SetTabView(isMe ? TABTYPE.MAIN : TABTYPE.GROUP_VIEW);
        if (other == null)
            return;

        othersProfile.UpdateFace(ViewControl.ToProfilePath(other.ProfileCode));
        // The main tab button is hidden here, so the groups tab moves to the left edge, where the
        // wide page begins.
        groupTab.Button.At(0, 1, Edge, -Top);
    }

    public void SetNewMarks(bool onMain, bool onGroups) => (mainMark.Object.Active, groupMark.Object.Active) = (onMain, onGroups);

    /// <summary>
    /// Null means that no best group is chosen. The name then gives way to a text, the card back
    /// shows in place of the picture, and the status is drawn without a grade.
    /// </summary>
    public void SetBest(CardBookControl.GroupItem? best)
    {
        bestGroupName.Text = best?.Group.Name ?? Say(CARD_BOOK_TEXT_GROUP_EMPTY);
        (noBest.Active, bestEmblem.Object.Active) = (best == null, best != null);
        bestImage.ShowFitted(best?.Group.BestCardbookImage, new Vector2(480, 320));
        bestEmblem.UpdateEmblem(best?.GroupEmblemImagePath);
        bestStatus.Refresh(best == null ? null : CardBookStatusView.Param.Of(best));
    }

    /// <summary>
    /// The runtime calls this when the module is loaded, before other code in it is used, so the
    /// template is there without anyone calling Register.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.CardBook], Build);

    static SceneObject Build()
    {
        var scene = new SceneObject("CardBookScene");
        var sheet = SceneObject.WithRect("Canvas", scene.Transform);
        // The view exists before the buttons, because their callbacks capture it.
        var view = new CardBookView { scenery = sheet.Add<Canvas>() };
        const float pageStart = Edge + CoverWidth + 16;

        view.mainTab = Tab("TabMain", "i-gift", CARDBOOK_MAIN_TAB_TEXT, TABTYPE.MAIN, view.mainMark, pageStart);
        // A tab is 168 wide, so a step of 176 leaves a gap of 8 between the two.
        view.groupTab = Tab("TabGroups", "i-group", CARDBOOK_GROUP_TAB_TEXT, TABTYPE.GROUP_VIEW, view.groupMark, pageStart + 176);
        SceneObject selectGroup = Chips.Make("BtnSelectGroup", "Magnify", Say(CARDBOOK_GROUP_SELECT_BTN_TEXT), 200,
            () => view.DoEvent(EVENT.SelectGroup, null)).Button.At(1, 1, -Edge, -Top);
        SceneObject inventory = Side("BtnInventory", CARD_BOOK_BTN_INVENTORY, "i-cards", 144, EVENT.Inventory);
        SceneObject store = Side("BtnStore", LOBBY_STORE_BUTTON_TEXT, "i-store", 144, EVENT.Store);
        view.btnLiveBook = Side("BtnLiveBook", LIVEBOOK_BUTTON_TEXT, "i-play", 184, EVENT.LiveBook);
        view.btnHelp = Buttons.Round("Help", 40).Named("BtnHelp").Raising(view, EVENT.Help);
        // The groups tab and the button for all cards are left out, because they also serve
        // another person's book.
        view.actions = [view.mainTab.Button, selectGroup, inventory, store];
        // With all five buttons the row needs 168 + 184 + 144 + 144 + 40 and four gaps of 8, which
        // is 712 of the 740. A wider button or a sixth one needs more room.
        SceneObject buttons = Row("Buttons", 8, Side("BtnAllCard", CARD_BOOK_BTN_ALL_CARD, "ViewGridOutline", 168, EVENT.AllCard),
            view.btnLiveBook, inventory, store, view.btnHelp).Sized(740, 44).At(1, 1, -Edge, -18);
        buttons.Get<Row>()!.Align = new(1, 0.5f);

        // The fields best and page are assigned inside this expression. SetTabView uses both, so
        // it can't be called before this point.
        view.contents = Box("Contents",
            Buttons.Back().Raising(view, SYSTEM_EVENT.Back).At(0, 1, Edge, -22), view.othersProfile.At(0, 1, 92, -18), view.header, buttons,
            (view.best = view.Cover()).At(0, 1, Edge, -Top), view.mainTab.Button, view.groupTab.Button, selectGroup,
            (view.page = PaperPanel("Page")).Sized(PageWidth, PageHeight).At(1, 0, -Edge, Edge).With(view.MainView, view.GroupView))
            .Sized(Canvas.DesignSize.X, Canvas.DesignSize.Y);
        view.contents.Add<CanvasGroup>();
        view.contents.Add<ClipPlayer>().Add(Moves.ScreenOpens);
        // The dusk picture lies outside the contents, so Hide leaves it visible. It comes first in
        // order to be drawn behind them.
        sheet.With(Picture("Dusk", null, Palette.Night.WithAlpha(0.35f)).Filling(), view.contents);
        return scene.Add(view);

        SceneObject Side(string name, int text, string icon, float width, EVENT what) =>
            TextButton(name, ButtonLook.Secondary.OnNight, text, width, 40, icon).Raising(view, what);

        // The mark is fixed to the upper right corner of the button and moves with it when
        // SetOwner shifts a tab.
        Chips.Chip Tab(string name, string icon, int text, TABTYPE type, Image mark, float x)
        {
            Chips.Chip tab = Chips.Make(name, icon, Say(text), 168, () => view.DoEvent(EVENT.Tab, type));
            tab.Button.Object.With(mark.MiddleAt(1, 1, -8, -4)).At(0, 1, x, -Top);
            return tab;
        }
    }

    /// <summary>The picture of the best group, with its grade at the edge.</summary>
    SceneObject Cover()
    {
        const float pictureHeight = 320;
        // Lies under the picture in the same window. SetBest switches it on when there is no best
        // group.
        noBest = Box("NoBest", Spotlight.Light(320), Picture("Back", CardArt.Back(113, 159))).Filling();
        SceneObject window = Box("Window", noBest, bestImage).Sized(CoverWidth, pictureHeight).At(0.5f, 1);
        // Two masks work together: this one cuts the picture to the window, and the one on the
        // ground cuts the window to the shape of the ticket.
        window.Add<RectMask>();
        Image ground = Shape("Ground", Shapes.Ticket(Bite.Large), Palette.Surface).Filling();
        ground.Object.With(window).Add<ShapeMask>();
        // The disc stands beside the ground and not in it, so the masks don't cut it. Its centre
        // is 320 + 24 = 344 below the top, on the lower edge of the picture, and the status of 116
        // leaves a rim of 8 in the disc of 132.
        return Box("BtnBest", Shape("Shadow", Shapes.Ticket(Bite.Large), Palette.Shadow).Filling(0, -6, 0, 6), ground,
                bestEmblem.At(0, 1, 20, -20),
                Picture("Disc", Shapes.Disc, Palette.Paper).Sized(132, 132).MiddleAt(0.5f, 1, 0, -pictureHeight - 24).Object
                    .With(bestStatus),
                Text.Small(Say(CARD_BOOK_TEXT_STATUS_HEADER), Palette.Marigold, TextAlign.Center).Sized(320, 24).At(0.5f, 0, 0, 86),
                bestGroupName.Sized(328, 64).At(0.5f, 0, 0, 22))
            .Sized(CoverWidth, CoverHeight).Pressable(bestImage).Raising(this, EVENT.BestCardBook);
    }
}
