/*
 * Builds the lobby's tree of objects in code and fills the fields of LobbyView and
 * LobbyMyLobbyView, through which the scene then works. Register stores Build under the scene's
 * name. Build makes the views first and hands them to one method per region, each of which creates
 * its pieces, ties presses to events and says when marks and buttons show. Object names matter,
 * because the clips find their targets by path.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Events;
using Glimmerix.LiveThemes;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Rewards;
using Glimmerix.Stores;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using Area = Glimmerix.Lobby.LobbyMyLobbyView.EVENT;
using Hub = Glimmerix.Lobby.LobbyView.EVENT;

namespace Glimmerix.Lobby;

/// <summary>
/// The lobby. The player's background fills the screen. On the right are a strip of tickets and the news. Round buttons with their names
/// are on the left, and others along the lower edge, where the league's plate is, too.
/// </summary>
static class LobbyTemplate
{
    /// <summary>
    /// The strip reaches from 796 to 796 + 316 = 1112, counted from the frame's left edge. Its
    /// tickets are one of 100 and four of 48 in height.
    /// </summary>
    const float StripLeft = 796, StripWidth = 316, StripTop = 84, PlayHeight = 100, MenuHeight = 48;
    /// <summary>
    /// SideHeight is the height of all buttons from NamedButton, not only those at the side. Foot
    /// is the height at which the middles of the lower row lie; twice that, 72, is the view's
    /// footHeight.
    /// </summary>
    const float SideTop = 84, SideWidth = 88, SideHeight = 66, Foot = 36, NewsHeight = 96;
    /// <summary>
    /// The plate reaches from 464 to 776. FootButton counts on both numbers to place the buttons on
    /// its two sides.
    /// </summary>
    const float LeagueStart = 464, LeagueWidth = 312;
    const int MostMembers = 7;

    /// <summary>
    /// The half-clear dark ground behind the buttons' names.
    /// </summary>
    static readonly Color ground = Palette.Night.WithAlpha(0.62f);

    /// <summary>The ring around a button while an event is running. A wider one would touch the name below.</summary>
    static readonly Sprite ring =
        VectorArt.Paint("""<circle cx="22" cy="22" r="20.5" fill="none" stroke="#FFC53D" stroke-width="3"/>""", 44, 44);

    /// <summary>Everything slides in from its nearest edge.</summary>
    static readonly Clip opens = new Clip("Open", 0.38f)
        .FadeAll("", (0, 0, Easing.Out), (0.32f, 1))
        .Move("Frame/Buttons/Strip", (0, new Vector2(160, 0), Easing.Out), (0.32f, Vector2.Zero))
        .Move("Frame/Buttons/Side", (0.03f, new Vector2(-96, 0), Easing.Out), (0.35f, Vector2.Zero))
        .Move("Frame/Buttons/Foot", (0.06f, new Vector2(0, -64), Easing.Out), (0.38f, Vector2.Zero));

    /// <summary>
    /// Blends the second slide in over the first within 0.8 seconds. Slide1 does not fade, so
    /// nothing shines through from behind.
    /// </summary>
    static readonly Clip slides = new Clip("Slide", 0.8f).Fade("Slide2", (0, 0, Easing.InOut), (0.8f, 1));

    /// <summary>
    /// Covers the screen fully from 0.3 to 0.4 seconds and is clear again at 0.7, while the glow
    /// grows from 0.4 to 1.4 times its size.
    /// </summary>
    static readonly Clip curtain = new Clip("Curtain", 0.7f)
        .FadeAll("", (0, 0, Easing.Out), (0.3f, 1), (0.4f, 1, Easing.In), (0.7f, 0))
        .Scale("Glow", (0, 0.4f, Easing.Out), (0.7f, 1.4f));

    /// <summary>
    /// The runtime calls this by itself when the module is loaded, so no other code has to. The key
    /// is folder plus scene name, and the scene must be looked up by the same.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Lobby], Build);

    static SceneObject Build()
    {
        var scene = new SceneObject("LobbyScene");
        var sheet = SceneObject.WithRect("Canvas", scene.Transform);
        // A canvas of its own with order -1 keeps the scenery behind all buttons. It also keeps it
        // out of the opening clip, which moves the layout only.
        var stage = SceneObject.WithRect("Scenery", scene.Transform);
        // Made before its parts, because the methods below write their pieces into its fields.
        var view = new LobbyView
        {
            canvases = [sheet.Add<Canvas>()], scenery = stage.Add(new Canvas { Order = -1 }), footHeight = 2 * Foot,
            MyLobbyView = new LobbyMyLobbyView(),
        };
        stage.With(Backgrounds(view.MyLobbyView));

        // The names Frame, Buttons, Strip, Foot and Side are the paths in the opening clip.
        // Renaming a box here without changing the clip would leave that part unmoved.
        view.buttonObjs = Pieces.Box("Buttons", Strip(view), HubFoot(view), Side(view)).Filling();
        SceneObject frame = Pieces.Box("Frame", view.buttonObjs, PersonalArea(view.MyLobbyView));
        (frame.Rect!.AnchorMin, frame.Rect.AnchorMax) = (new Vector2(0.5f, 0), new Vector2(0.5f, 1));
        // Anchored to the middle in width and to both edges in height, the frame keeps the
        // design's width and takes the screen's height. On a wider screen the extra space is left
        // at its sides, and the offsets inside stay true.
        frame.Rect.SizeDelta = new Vector2(Canvas.DesignSize.X, 0);
        SceneObject layout = Pieces.Box("Layout", frame, Curtain(view)).Filling();
        // The clip's FadeAll fades the whole layout through this group.
        layout.Add<CanvasGroup>();
        view.openAnim = layout.Add<ClipPlayer>().Add(opens);
        sheet.With(layout);
        return scene.Add(view).Object;
    }

    static SceneObject Backgrounds(LobbyMyLobbyView area)
    {
        area.myBgImage = Picture("Image");
        area.myBgSlide1 = Picture("Slide1");
        area.myBgSlide2 = Picture("Slide2");
        area.myBgSlider = Pieces.Box("Slider", area.myBgSlide1, area.myBgSlide2).Filling().Add<ClipPlayer>().Add(slides);
        // The slider comes after the single image and so lies over it.
        area.myBG = Pieces.Box("Background", area.myBgImage, area.myBgSlider).Filling();
        area.myBG.Add<CanvasGroup>();
        // The background is outside the layout, so it needs its own group and its own opening
        // move.
        area.myBG.Plays(Moves.ScreenOpens);
        // A FramePart below 1 makes the shape larger than the design, so that the frame shows only
        // a part of the picture.
        area.myBG.Add(new CoverScreen { Shape = Canvas.DesignSize / ChangeBgItem.FramePart, NeverSmaller = true });
        return area.myBG;

        // Not touchable, so that a background that fills the screen takes no presses.
        static RawImage Picture(string name) => SceneObject.WithRect(name).Filling().Add(new RawImage { Touchable = false });
    }

    static SceneObject Strip(LobbyView view)
    {
        // Has no ask, so this ticket never bears a mark.
        SceneObject cards = Menu(view, LobbyView.BUTTON_TYPE.Inventory, Hub.Inventory, "i-cards", Palette.Coral);
        SceneObject missions = Menu(view, LobbyView.BUTTON_TYPE.Mission, Hub.Mission, "i-mission", Palette.Marigold,
            static () => Claimable.Missions ? Sign.Claim : Sign.None);
        // Can bear two marks at once: the dot for free card packs and, beside it, the one for new
        // goods.
        SceneObject store =
            Menu(view, LobbyView.BUTTON_TYPE.Store, Hub.Store, "i-store", Palette.Sky,
                static () => Claimable.CardPacks ? Sign.Claim : Sign.None, StoreMenuControl.HasNewMark);
        // The card books' sign goes first. Only when it is None does the live themes' sign count.
        SceneObject books = Menu(view, LobbyView.BUTTON_TYPE.Collection, Hub.MyCollection, "i-group", Palette.Mint,
            static () => CardBookControl.Sign is var sign and not Sign.None ? sign : LiveThemeControl.Sign);

        // 100 + 4 * 48 = 292. A further ticket in the column needs a further MenuHeight here.
        const float Height = PlayHeight + 4 * MenuHeight;
        // The shadow is taken out of the column's line, so it lies behind the tickets and uses up
        // no place of its own.
        SceneObject tickets = Pieces.Column("Tickets", 0,
            Pieces.Picture("Shadow", null, Palette.Shadow).Filling(10, -8, 10, 12).Unlined(),
            Play(view), cards, missions, store, books).Sized(StripWidth, Height);
        view.MyLobbyView.missionNavi = MissionNavigator.Make(StripWidth, 48);
        // The navigator starts hidden; the question below decides whether it shows.
        SceneObject column = Pieces.Column("Column", 10, tickets, Hidden(view.MyLobbyView.missionNavi.Object), News(view));
        // While the personal area is closed, the answer is the default, and SetMissionNavi gets
        // false. The mission's status is part of the answer, next to its number.
        column.Add(new Question<(long Mission, MISSION_RESULT_TPYE Status)>(
            static () => MyLobbyAssist.IsOpen ? MissionNavigator.Pointed : default,
            mission => view.MyLobbyView.SetMissionNavi(mission != default, MissionNavigator.Describe())));
        // Heights count upwards from the anchor, so a piece hung from the top has a negative
        // offset. The column is 640 - 84 = 556 high.
        return Pieces.Box("Strip", column.Sized(StripWidth, 640 - StripTop).At(0, 1, StripLeft, -StripTop)).Filling();
    }

    static SceneObject Play(LobbyView view)
    {
        TicketButton play = Buttons.Make(ButtonLook.Primary.OnNight with { Lip = Color.Clear }, width: StripWidth, height: PlayHeight);
        // Stays without text here; ShowCaptions sets it when the scene opens.
        view.readyText = Text.Header(align: TextAlign.Left).Named("Ready").Sized(196, 52).At(0, 1, 24, -14);
        // A long translation may shrink from 42 down to 26 before it no longer fits.
        view.readyText.Style = view.readyText.Style with { Size = 42, Weight = 900, MinSize = 26 };
        // Lies in the same place as the ready text and starts hidden. Only one of them is meant to
        // be seen, and SetReadyBtn hands the view the pack that decides it.
        view.readyAutograph = SceneObject.WithRect("Autograph").Sized(196, 56).At(0, 1, 24, -12).Add(new RawImage { Touchable = false });
        // The disc's middle is 54 from the right edge and its radius 32, so it begins at 316 - 86
        // = 230. The text ends at 24 + 196 = 220, which leaves 10 between them.
        SceneObject disc = Pieces.Shape("Disc", Shapes.Pill, Palette.Ink).Sized(64, 64).MiddleAt(1, 0.5f, -54).Object
            .With(Pieces.Icon("i-play", Palette.Marigold, 42));
        play.Face.Object.With(view.readyText, Hidden(view.readyAutograph.Object), disc,
            Text.Small(Say(LOBBY_READY_LINE)).Sized(196, 34).At(0, 0, 26, 4));
        return play.Named("BtnReady").Raising(view, Hub.Ready);
    }

    /// <param name="ask">Returns the sign at the ticket's end.</param>
    /// <param name="hasNew">Asked for a second mark, before that sign.</param>
    static SceneObject Menu(
        LobbyView view, LobbyView.BUTTON_TYPE type, Hub raised, string icon, Color color, Func<Sign>? ask = null, Func<bool>? hasNew = null)
    {
        Image paper = Pieces.Shape("Paper", Shapes.Ticket(Bite.Medium), Palette.Paper).Filling(0, -0.5f);
        // A tiled line on the ticket's upper edge, 316 - 40 = 276 long, that looks like the fold
        // to the ticket above.
        Image fold = Pieces.Picture("Fold", Shapes.Fold, Palette.Ink.WithAlpha(0.35f)).Sized(StripWidth - 40, 3).MiddleAt(0.5f, 1);
        fold.Kind = ImageKind.Tiled;
        // The left margin of 76 clears the disc, which ends at 44 + 20 = 64. The right one of 104
        // leaves room for both marks, whose middles are 28 and 52 from the edge.
        Label caption = Text.Button(align: TextAlign.Left).Filling(76, 2, 104, 2);
        // The caption is filled later by ShowCaptions, by its type. A new type without an arm
        // there would get the collection's name.
        view.ButtonLabels.Add(new(type, caption));
        paper.Object.With(Pieces.Shape("Disc", Shapes.Pill, color).Sized(40, 40).MiddleAt(0, 0.5f, 44).Object.With(Pieces.Icon(icon)),
            caption, fold);
        if (ask != null)
            paper.Object.Marked(Marks.Dot().MiddleAt(1, 0.5f, -28), ask);
        // Turns the plain yes or no into a sign, because Marked asks for one.
        if (hasNew != null)
            paper.Object.Marked(Marks.New().Named("Unseen").MiddleAt(1, 0.5f, -52), () => hasNew() ? Sign.New : Sign.None);

        SceneObject row = Pieces.Box("Btn" + type, paper).Sized(StripWidth, MenuHeight);
        // The touch area is on the row and not on the paper, so the place to press stays put while
        // the paper slides.
        row.Add<TouchArea>();
        return row.Add(new SlidingTicket { TargetGraphic = paper, Paper = paper.Object.Rect! }).Raising(view, raised);
    }

    static SceneObject News(LobbyView view)
    {
        SceneObject window =
            Pieces.Shape("Window", Shapes.Ticket(Bite.Medium), Palette.Surface).Sized(StripWidth, NewsHeight).At(0.5f, 1).Object;
        // Cuts the pages to the ticket's shape. The dots are beside the window in the tree, not in
        // it, so they are not cut.
        window.Add<ShapeMask>();
        // The window must take touches itself, so that the list can be dragged.
        window.Get<Image>()!.Touchable = true;
        PageDots dots = PageDots.Make(StripWidth, onNight: true).At(0.5f, 0);
        SceneObject news = Pieces.Box("News", Hidden(window), dots).Sized(StripWidth, NewsHeight);
        // The two pages are hidden patterns for the list's cells. Each Get with ! relies on its
        // page method having added that very component.
        view.NewsView = news.Add(new LobbyNewsView
        {
            scroller = window.Add(new RecyclingList { Horizontal = true, Vertical = false, Snaps = true }),
            cellViewPrefab = Hidden(Templates.Make(PlainPage, news.Transform)).Get<LobbyNewsCellView>()!,
            eventCellViewPrefab = Hidden(Templates.Make(EventPage, news.Transform)).Get<LobbyNewsEventCellView>()!,
            pageIndicator = dots,
        });
        return news;

        static SceneObject PlainPage()
        {
            // Image and button come from Page, and the cell view keeps both, so that the list can
            // fill them.
            SceneObject page = Page(out RawImage image, out Button button);
            return page.Add(new LobbyNewsCellView { image = image, button = button }).Object;
        }

        static SceneObject EventPage()
        {
            // The words end 36 from the right edge, which leaves room for the arrow at 12.
            Label go = Text.Small(Say(LOBBY_NEWS_GO), Color.White, TextAlign.Right).Sized(120, 24).At(1, 0, -36, 6);
            Image arrow = Pieces.Icon("ChevronRight", Color.White).At(1, 0, -12, 6);
            return Page(out RawImage image, out Button button).With(go, arrow)
                .Add(new LobbyNewsEventCellView { image = image, button = button, button_Go_label = go, button_Go_Img = arrow }).Object;
        }

        // Makes what both kinds of page share. The button takes the image as its target, so the
        // image is the part that reacts to a press.
        static SceneObject Page(out RawImage image, out Button button)
        {
            image = SceneObject.WithRect("Image").Filling().Add<RawImage>();
            SceneObject page = Pieces.Box("Page", image).Sized(StripWidth, NewsHeight);
            button = page.Add(new Button { TargetGraphic = image });
            return page;
        }
    }

    static SceneObject Side(LobbyView view)
    {
        // The captions of these two never change, so they are not kept.
        SceneObject post = SideButton("BtnPost", "i-mail", Say(LOBBY_MESSAGE_BUTTON_TEXT), out _).Raising(view, Hub.Message);
        SceneObject events = SideButton("BtnEvent", "i-flame", Say(LOBBY_EVENT_BUTTON_TEXT), out _).Raising(view, Hub.MissionEvent);
        post.Marked(SideDot(), static () => MessageControl.Sign);
        // The ring's middle is 22 below the top, as is that of the 44 high face, so the two are
        // concentric. Its outer edge is at 20.5 + 1.5 = 22, just the face's radius.
        SceneObject on = Pieces.Picture("On", ring).MiddleAt(0.5f, 1, 0, -22).Object;
        // The button itself asks, because it stays active while the ring comes and goes.
        events.With(on).ShowsWhile(on, EventManagementControl.IsEvent);
        return Pieces.Box("Side", SideColumn(SideTop, post, events)).Filling();
    }

    /// <summary>
    /// Makes places 0, 1, 5, 6 and 7 of the lower row. Places 2 to 4 are made in PersonalArea and
    /// go with it when it is hidden. The effect button's caption is kept in the view, and its dot
    /// stands in for the marks of the hidden area.
    /// </summary>
    static SceneObject HubFoot(LobbyView view) => Pieces.Box("Foot",
        FootButton("BtnHelp", "Help", LOBBY_HELP_BUTTON_TEXT, 0).Raising(view, Hub.Help),
        FootButton("BtnEffect", "Creation", LOBBY_SHOW_LESS, 1, out view.effectText).Raising(view, Hub.MyLobbyEffect)
            .Marked(Marks.Dot().MiddleAt(0.5f, 1, 14, -14), HidesGift),
        FootButton("BtnWeeklyRewardInfo", "i-rank", LEAGUE_REWARDINFO_TITLE, 5).Raising(view, Hub.WeeklyRewardInfo),
        FootButton("BtnStarLeagueInfo", "star", LOBBY_BUTTON_GLIMMERIXT_EVENT, 6).Raising(view, Hub.StarLeagueInfo),
        FootButton("BtnStarRewardInfo", "TrophyAward", LOBBY_STAR_REWARDS, 7).Raising(view, Hub.StarRewardInfo)).Filling();

    /// <summary>Whether the personal area is hidden, and one of its buttons would have a dot.</summary>
    static bool HidesGift() => !MyLobbyAssist.IsOpen && (Claimable.StarPass || Claimable.Sheets || Claimable.PlayTime);

    static SceneObject PersonalArea(LobbyMyLobbyView area)
    {
        SceneObject battle = SideButton("BtnBattle", "SwordCross", Say(LOBBY_BATTLE_BUTTON_TEXT), out _).Raising(area, Area.MusicBattle);
        SceneObject canPlay = Marks.Chip(Say(MUSIC_BATTLE_AVALIABLE_TEXT), Palette.Good).At(0, 1, 62, 4);
        // No open season gives null, which fails the pattern, so the chip is hidden then, too.
        battle.With(canPlay).ShowsWhile(canPlay, static () => MusicBattleSeasonControl.FindOpen() is { IsAvaliablePlay: true });
        // The caption starts empty and is kept in the area, since its text is not fixed; the same
        // goes for the membership button.
        SceneObject pass = SideButton("BtnStarPass", "TicketOutline", "", out area.starPassButtonText).Raising(area, Area.StarPass)
            .Marked(SideDot(), static () => Claimable.StarPass);
        SceneObject banners =
            SideButton("BtnEventBanner", "i-poster", Say(LOBBY_BANNERS_BUTTON_TEXT), out _).Raising(area, Area.EventBanner);
        SceneObject sheets =
            SideButton("BtnEventAttendance", "i-gift", Say(LOBBY_SHEET_BUTTON_TEXT), out _).Raising(area, Area.EventAttendance)
            .Marked(SideDot(), static () => Claimable.Sheets);
        SceneObject playTime =
            SideButton("BtnPlaytime", "i-clock", Say(LOBBY_PLAYTIME_BUTTON_TEXT), out _).Raising(area, Area.PlaytimeAttendance)
            .Marked(SideDot(), static () => Claimable.PlayTime);
        SceneObject membership =
            SideButton("BtnMembership", "CrownOutline", "", out area.membershipButtonText).Raising(area, Area.Membership);

        // Begins at 84 + 2 * 66 = 216, right below the message and event buttons, which are
        // outside this area and stay when it is hidden.
        SceneObject column = SideColumn(SideTop + 2 * SideHeight, battle, pass, banners, sheets, playTime);
        // The column asks on behalf of its buttons, because it stays active while they are hidden.
        column.ShowsWhile(battle, static () => MusicBattleControl.IsOpenMusicBattle);
        column.ShowsWhile(pass, static () => StarPassControl.IsStarPassOpen);
        column.ShowsWhile(banners, static () => NewsControl.LobbyEventIcon);
        column.ShowsWhile(sheets, EventAttendanceControl.IsNewAndComebackAttendance);
        column.ShowsWhile(playTime, static () => LobbyMyLobbyView.HasPlaytimeRewards);
        // Asked by the column as well, although this button is not in it but in a place of its
        // own.
        column.ShowsWhile(membership, static () => UserControl.HasMembership);

        return Pieces.Box("MyLobby",
            LiveThemeCards(area), column, membership.At(0, 1, 10 + SideWidth, -SideTop),
            FootButton("BtnLobbySettings", "i-gear", MYLOBBY_EDIT_TITLE, 2).Raising(area, Area.Edit),
            FootButton("BtnBackgrounds", "ImageOutline", MYLOBBY_STORE, 3).Raising(area, Area.Store),
            FootButton("BtnLiveTheme", "MovieOpenStarOutline", LOBBY_LIVETHEMEBOOK_BUTTON_TEXT, 4).Raising(area, Area.LiveTheme),
            League(area)).Filling().Add(area).Object;
    }

    static SceneObject League(LobbyMyLobbyView area)
    {
        const float Width = LeagueWidth, Height = 56;
        area.leagueRankText = Text.Number(size: 20, color: Palette.Paper, align: TextAlign.Center).Named("Rank").Filling();
        // Both lines of text leave 72 on the left for the disc, which ends at 60, and 44 on the
        // right for the arrow.
        area.leagueBubbleText = Text.Caption().Named("Place").Filling(72, 5, 44, 31);
        Image paper = Pieces.Shape("Paper", Shapes.Ticket(Bite.Medium), Palette.Paper).Filling();
        paper.Touchable = true;
        SceneObject plate = Pieces.Box("BtnLeague", paper,
            Pieces.Shape("Disc", Shapes.Pill, Palette.Blue).Sized(40, 40).MiddleAt(0, 0.5f, 40).Object.With(area.leagueRankText),
            Text.Button(Say(LOBBY_BUTTON_LEAGUE_EVENT), align: TextAlign.Left).Filling(72, 23, 44, 3), area.leagueBubbleText,
            Pieces.Icon("ChevronRight").MiddleAt(1, 0.5f, -28)).Sized(Width, Height).MiddleAt(0, 0, LeagueStart + Width / 2, Foot);
        return plate.Add(new Button { TargetGraphic = paper }).Raising(area, Area.League);
    }

    static SceneObject LiveThemeCards(LobbyMyLobbyView area)
    {
        var places = new SceneObject[MostMembers];
        for (int i = 0; i < places.Length; i++)
        {
            // A copy for the button's callback. It would otherwise share the loop's i, and every
            // card would report 7.
            int member = i;
            places[i] = SceneObject.WithRect($"{i}").Sized(60, 84);
            places[i].Add<TouchArea>();
            places[i].Add(new Button { Transition = ControlTransition.None, Clicked = () => area.DoEvent(Area.LiveThemeCard, member) });
        }

        // Seven cards of 60 with six gaps of 8 need 468 of the 560. The row reaches from 184 to
        // 744, clear of the strip at 796, and its top is at 126 - 42 = 84, level with the strip's.
        SceneObject row = Pieces.Row("Cards", 8, places).Sized(560, 84).MiddleAt(0, 1, 464, -126);
        // The row starts hidden; its places are only anchors and buttons, and the small cards come
        // from the factory given here.
        LobbyCardAreaView cards = Hidden(row).Add(new LobbyCardAreaView
        {
            parentBase = places, cardSmallBase = static () => LiveThemeCardSmallView.Make(),
        });
        area.MyLobbyInfoView = Pieces.Box("Info", row).Filling().Add(new LobbyMyLobbyInfoView { cardArea = cards });
        return area.MyLobbyInfoView.Object;
    }

    static SceneObject Curtain(LobbyView view)
    {
        Image night = Pieces.Picture("Night", null, Palette.Surface).Filling();
        // Takes all presses while the curtain plays, so that nothing behind it can be pressed by
        // mistake.
        night.Touchable = true;
        SceneObject effect = Hidden(Pieces.Box("Curtain", night, Pieces.Picture("Glow", Shapes.Glow).Sized(1100, 1100)).Filling());
        effect.Add<CanvasGroup>();
        // The group above is what the clip fades. The object starts hidden, so whoever plays the
        // clip must see to it that it is active.
        view.MyLobbyAnim = effect.Add<ClipPlayer>().Add(curtain);
        return effect;
    }

    /// <summary>
    /// The height follows from the number of buttons: two give 132, five give 330.
    /// </summary>
    static SceneObject SideColumn(float top, params ReadOnlySpan<SceneObject> buttons) =>
        Pieces.Column("Column", 0, buttons).Sized(SideWidth, buttons.Length * SideHeight).At(0, 1, 10, -top);

    static Button SideButton(string name, string icon, string text, out Label caption)
    {
        Image disc = Pieces.Shape("Face", Shapes.Pill, Palette.Paper).Sized(44, 44).At(0.5f, 1);
        disc.Object.With(Pieces.Icon(icon));
        return NamedButton(name, disc, text, SideWidth, out caption);
    }

    /// <summary>
    /// For buttons whose caption nobody changes later.
    /// </summary>
    static Button FootButton(string name, string icon, int text, int place) => FootButton(name, icon, text, place, out _);

    /// <summary>Makes a less striking button: only an icon with its name. Those after the league's plate are paler.</summary>
    /// <param name="place">From 0. The league's plate is between 4 and 5.</param>
    static Button FootButton(string name, string icon, int text, int place, out Label caption)
    {
        // The first place after the league's plate; it also decides the width and the paler
        // colour.
        const int BeforeLeague = 5;
        const float Start = 16, EndWidth = 110;
        bool isBefore = place < BeforeLeague;
        float width = isBefore ? SideWidth : EndWidth;
        // Place 2 starts at 16 + 2 * 88 = 192, and place 4 ends at 456, just before the plate at
        // 464. Place 5 starts at 464 + 312 + 8 = 784, and place 7 at 784 + 2 * 110 = 1004.
        float start = isBefore ? Start + place * width : LeagueStart + LeagueWidth + 8 + (place - BeforeLeague) * width;
        Image face = Pieces.Icon(icon, isBefore ? Palette.Paper : Palette.PaperQuiet, 28).Named("Face").MiddleAt(0.5f, 1, 0, -26);
        // MiddleAt wants the button's middle, so half the width is added: for place 2 that is 192
        // + 44 = 236.
        Button button = NamedButton(name, face, Say(text), width, out caption).MiddleAt(0, 0, start + width / 2, Foot);
        // The name takes the icon's colour, so both are equally pale after the plate.
        caption.Color = face.Color;
        return button;
    }

    /// <summary>Makes a button whose name is on a dark pill, so that it can be read on any background.</summary>
    static Button NamedButton(string name, Image face, string text, float width, out Label caption)
    {
        caption = Text.Caption(text, Palette.Paper, TextAlign.Center).AsName().Filling(4, 0, 4);
        // Four narrower than the button, so that the pills of neighbours don't touch. It reaches
        // from 42 to 60 below the top of the 66 high button.
        SceneObject plate = Pieces.Shape("Plate", Shapes.Pill, ground).Sized(width - 4, 18).At(0.5f, 1, 0, -42).Object.With(caption);
        SceneObject button = Pieces.Box(name, plate, face).Sized(width, SideHeight);
        // Makes the whole button pressable, with the gaps around the face and the name.
        button.Add<TouchArea>();
        return button.Add(new Button { TargetGraphic = face });
    }

    /// <summary>
    /// Sits on the upper right edge of the round face: 17 right of its middle and 5 below its top.
    /// </summary>
    static Image SideDot() => Marks.Dot().MiddleAt(0.5f, 1, 17, -5);

    /// <summary>
    /// Returns the piece itself, so that it can be hidden in the middle of an expression.
    /// </summary>
    static SceneObject Hidden(SceneObject piece)
    {
        piece.Active = false;
        return piece;
    }
}
