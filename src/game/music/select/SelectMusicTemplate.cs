/*
 * Builds the views for the normal and the star league song selection and registers them as
 * templates. Register gives each scene type a function that returns its parts, and Add wraps these
 * in the common frame: canvas, dimmed background, back button and touch lock. The builders also
 * store the pieces they make in the view's fields, which the scene's code uses later. Buttons
 * don't act on their own but call DoEvent on the view, and the scene binds its handlers to those
 * events.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Settings;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using EVENT = Glimmerix.Music.SelectMusicView.EVENT;

namespace Glimmerix.Music;

/// <summary>The scene's template: the list between two rows of buttons at the start, the chosen song at the end.</summary>
static class SelectMusicTemplate
{
    /// <summary>
    /// Distances from the upper left corner of the contents. At(0, 1, ...) anchors a piece there,
    /// and y grows upwards, which is why the vertical values are passed as negative numbers.
    /// </summary>
    const float Left = 24, Top = 76, ListTop = 128, RowGap = 8, FootTop = 592;

    /// <summary>Five rows, and the gaps around them.</summary>
    const float ListHeight = 5 * (SongRowTemplates.Height + RowGap) + RowGap;

    /// <summary>
    /// Each key holds a time, a value and an easing. Within 0.32 seconds everything fades in, while
    /// the part named "Song" slides 80 units to the left into its place. Renaming that part would
    /// break the link with this clip.
    /// </summary>
    static readonly Clip opens = new Clip("Open", 0.32f)
        .FadeAll("", (0, 0, Easing.Out), (0.32f, 1))
        .Move("Song", (0, new Vector2(80, 0), Easing.Out), (0.32f, Vector2.Zero));

    /// <summary>
    /// The clip has to carry the name SortBar.OpenClip, because it goes to the player that the sort
    /// bar gets as animPanel.
    /// </summary>
    static readonly Clip unfolds = new Clip(SortBar.OpenClip, 0.16f).FadeAll("", (0, 0, Easing.Out), (0.16f, 1));
    /// <summary>
    /// The heart grows to 1.35 times its size in 0.12 seconds and is back to normal at 0.3. The
    /// scene plays this when the favourites have arrived.
    /// </summary>
    static readonly Clip beats = new Clip("Beat", 0.3f).Scale("Icon", (0, 1, Easing.Out), (0.12f, 1.35f, Easing.InOut), (0.3f, 1));

    /// <summary>
    /// The runtime calls this by itself when the module is initialised, so no other code has to. It
    /// only stores functions, and no view is built until a template is made.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Add(SceneControl.SCENE_TYPE.SelectMusic, static view =>
            [SongList(view, SongRowTemplates.SongOrFolder), SongPanelTemplate.WithRecords(view), Foot(view), Sorting(view)]);
        // The star league has no bottom row, so its list reaches down to where that row would end.
        // It starts at 128 and the row at 592, which gives 464 plus the height of a chip.
        Add(SceneControl.SCENE_TYPE.SelectMusicStar, static view =>
            [SongList(view, SongRowTemplates.LeagueDay, FootTop + Chips.Height - ListTop),
                SongPanelTemplate.WithLeague(view), LeagueHead(view)]);
    }

    static void Add(SceneControl.SCENE_TYPE type, Func<SelectMusicView, SceneObject[]> parts)
    {
        // The scene type serves as an index into SceneName, and the same name makes up the
        // template's key.
        string name = SceneControl.SceneName[(int)type];
        Templates.Add(Scenes.Folder + name, () =>
        {
            var scene = new SceneObject(name);
            var sheet = SceneObject.WithRect("Canvas", scene.Transform);
            // The view has to exist before its parts, since the builders write to its fields and
            // their click handlers capture it.
            var view = new SelectMusicView { scenery = sheet.Add<Canvas>() };

            // The background is dimmed, so that the texts are easy to read.
            Image dusk = Pieces.Picture("Dusk", null, Palette.Night.WithAlpha(0.4f)).Filling();
            view.contents = Pieces.Box("Contents", [Back(view), .. parts(view)]).Sized(Canvas.DesignSize.X, Canvas.DesignSize.Y);
            // The opening clip fades the contents as a whole, and the group gives it one opacity
            // to work on.
            view.contents.Add<CanvasGroup>();
            view.anim = view.contents.Add<ClipPlayer>().Add(opens);
            view.touchLock = SceneObject.WithRect("TouchLock").Filling();
            view.touchLock.Add<TouchArea>();
            // The order sets what lies on top: the dimming at the back, then the contents, then
            // the touch lock, which catches touches before they reach the buttons.
            sheet.With(dusk, view.contents, view.touchLock);
            return scene.Add(view).Object;
        });
    }

    static Button Back(SelectMusicView view)
    {
        Button back = Buttons.Back().At(0, 1, Left, -Top);
        back.Clicked = () => view.DoEvent(SYSTEM_EVENT.Back, null);
        return back;
    }

    static SceneObject SongList(SelectMusicView view, Func<SceneObject> row, float height = ListHeight)
    {
        SceneObject window = SceneObject.WithRect("Scroller").Filling();
        // Rows fade out over the 8 units at the upper and lower edges. The list's padding has the
        // same size, so the first and the last row are clear of that edge when scrolled to the
        // end.
        window.Add<RectMask>().Softness = new Vector2(0, RowGap);
        window.Add<TouchArea>();
        window.Add<ScrollRectListener>();
        window.Add(new SongKeys { view = view });
        // SlideOut is added to the width because the window cuts off whatever leaves it, and a row
        // that slides out needs the room.
        SceneObject list = Pieces.Box("List", window).Sized(SongRowTemplates.Width + SongRowTemplates.SlideOut, height)
            .At(0, 1, Left, -ListTop);
        // This cell is the pattern for the list's rows and not a row itself, so it is switched
        // off.
        SelectMusicSlotCellView cell = Templates.Make(row, list.Transform).Get<SelectMusicSlotCellView>()!;
        cell.Object.Active = false;
        // The distance from one row to the next. The mouse wheel moves by it, and so does OnStep
        // in the star league, so both move by whole rows.
        float space = SongRowTemplates.Height + RowGap;
        return view.slotView = list.Add(new SelectMusicSlotView
        {
            cellViewPrefab = cell, space = space,
            scroller = window.Add(
                new RecyclingList
                {
                    JumpOffset = 0.5f,
                    JumpCellOffset = 0.5f,
                    WheelStep = space,
                    Padding = new Margins(0, RowGap, 0, RowGap),
                }),
        });
    }

    static SceneObject Sorting(SelectMusicView view)
    {
        Chips.Chip favorite =
            Chips.Make("BtnFavorite", "i-heart", Say(SELECT_MUSIC_FAVORITES), 136, () => view.DoEvent(EVENT.FavoriteToggle, null));
        Chips.Chip groups =
            Chips.Make("BtnSelectGroup", "i-group", Say(SELECT_MUSIC_SELECT_GROUP_TEXT), 116, () => view.DoEvent(EVENT.SelectGroup, null));
        // The sort bar is created at the end of this method, so the handler must look it up on
        // each click and not keep it now.
        Chips.Chip order = Chips.Make("BtnSort", "i-sort", "", 264, () => view.sortBar!.SetOpenFavoriteArrow(!view.sortBar.IsPanelOpen));
        Label title = Text.Caption(color: Palette.PaperQuiet).Named("Title").Sized(68, 32).At(0, 0.5f, 40);
        order.Label.Filling(108, 0, 14).Align = TextAlign.Right;

        (string Icon, int Text)[] entries =
            [("i-sort", FAVORITE_CONDITION_SORT), ("i-filter", FAVORITE_CONDITION_FILTER),
                (SortCodes.Icon(SortCodes.WorldFavorite), MUSIC_FILTER_RANKING_SONG),
                (SortCodes.Icon(SortCodes.WorldOftenPlay), MUSIC_FILTER_POPULAR_THISWEEK)];
        // The position in the table is cast to SortBar.Entry, so the table has to keep the order
        // of that enum. A swapped row would show one text and send the event of another.
        CanvasGroup[] rows = [.. entries.Select((entry, index) => Entry((SortBar.Entry)index, entry.Icon, entry.Text))];
        // Four rows of 52 with three gaps of 4 make 220, which is 4 * 56 - 4. The menu has the
        // width of the sort button and the same left edge, 48 units further down.
        SceneObject menu = Pieces.Box(
            "Menu", Pieces.Shape("Shadow", Shapes.Ticket(Bite.Medium), Palette.Night).Filling(-6, -6, -6, -6),
            Pieces.Column("Entries", 4, [.. rows]).Filling()).Sized(264, 4 * 56 - 4).At(0, 1, Left + 332, -Top - 48);

        // The backdrop comes before the menu and so lies behind it. A press beside the menu hits
        // the backdrop and closes the panel.
        SceneObject panel = Pieces.Box("Panel", Backdrop.Make(() => view.sortBar!.SetOpenFavoriteArrow(false)), menu).Filling();
        panel.Add<CanvasGroup>();
        panel.Active = false;

        // The chips are 136, 116 and 264 wide, so the first ends at 196 and the second, which
        // starts at 204, ends at 320. A new width means moving the chips after it. The panel comes
        // last, to cover the buttons when open.
        SceneObject bar = Pieces.Box(
            "Sorting", favorite.Button.At(0, 1, Left + 60, -Top), groups.Button.At(0, 1, Left + 204, -Top),
            order.Button.At(0, 1, Left + 332, -Top).Object.With(title), panel).Filling();
        // Every row from WorldFavorite to the end counts as a world entry, so entries of another
        // kind have to stand before it.
        return view.sortBar = bar.Add(new SortBar
        {
            favorite = favorite,
            animHeart = favorite.Button.Object.Add<ClipPlayer>().Add(beats), btnSelectGroup = groups.Button,
            sortTitle = title, sortName = order.Label,
            animPanel = panel.Add<ClipPlayer>().Add(unfolds), worldEntries = rows[(int)SortBar.Entry.WorldFavorite..],
        });

        // The button sits on the same object as the ground, which has to be touchable so that the
        // whole row takes the press and not just its text.
        CanvasGroup Entry(SortBar.Entry entry, string icon, int text)
        {
            Image ground = Pieces.Shape($"{entry}", Shapes.Ticket(Bite.Medium), Palette.Paper).Sized(264, 52);
            ground.Touchable = true;
            ground.Object.With(Pieces.Icon(icon).MiddleAt(0, 0.5f, 32), Text.Row(Say(text)).Filling(56, 2, 16, 2))
                .Add(new Button { Clicked = () => view.DoEvent(EVENT.SortSelect, entry) });
            return ground.Object.Add<CanvasGroup>();
        }
    }

    /// <summary>The bottom row. Buttons that only appear sometimes are at its start, the others at its end.</summary>
    static SceneObject Foot(SelectMusicView view)
    {
        Chips.Chip challenge =
            Chips.Make("BtnChallenge", "i-flame", Say(SELECT_MUSIC_CHALLENGE), 128, () => view.DoEvent(EVENT.Challenge, null));
        challenge.Ground.Color = Palette.Badge;
        view.btnChallenge = challenge.Button;
        view.eventButton = CollectEventButton.Make(168, () => view.DoEvent(EVENT.CollectEvent, null));
        // The width holds both buttons: 128, a gap of 8 and 168. Aligning to the start lets the
        // event button move up when the challenge button is hidden.
        SceneObject waiting = Pieces.Row("Waiting", 8, challenge.Button, view.eventButton).Sized(304, Chips.Height).At(0, 0.5f);
        waiting.Get<Row>()!.Align = new Vector2(0, 0.5f);

        Chips.Chip league = Chips.Make("BtnWeeklyLeague", "i-rank", "", 76, () => view.DoEvent(EVENT.WeeklyLeague, null));
        league.Icon.Color = Palette.Marigold;
        view.leagueRankIconNumber = league.Label;
        view.toggleRehearsal =
            Chips.Make("BtnRehearsal", "Metronome", Say(SELECT_MUSIC_PRACTICE), 112, () => view.DoEvent(EVENT.Rehearsal, null));
        Button help = Round(view, "BtnHelp", "Help", EVENT.MusicSceneHelp);
        // Decided once, when the view is made. A later change of the setting shows in the next
        // view that is built.
        help.Object.Active = HelpControl.IsEnableHelp;
        // Aligned to the end, so that without the help button the others close up on the right and
        // the free space falls in the middle of the foot.
        SceneObject always = Pieces.Row(
            "Always", 8, view.toggleRehearsal.Button, league.Button, help, Round(view, "BtnFirst", "ChevronDoubleUp", EVENT.First));
        always.Sized(284, Chips.Height).At(1, 0.5f).Get<Row>()!.Align = new Vector2(1, 0.5f);
        return Pieces.Box("Foot", waiting, always).Sized(SongRowTemplates.Width, Chips.Height).At(0, 1, Left, -FootTop);
    }

    /// <summary>
    /// The reward button is 132 wide and starts 132 before the right edge of the rows, so that the
    /// two edges meet. The title starts 68 units in, which leaves room for the back button.
    /// </summary>
    static SceneObject LeagueHead(SelectMusicView view) => Pieces.Box(
        "Head", Text.Header(Say(STARLEAGUE_TITLE), Palette.Paper, TextAlign.Left).Sized(320, Chips.Height).At(0, 1, Left + 68, -Top),
        Chips.Make("BtnRewardInfo", "i-gift", Say(SELECT_MUSIC_REWARDS), 132, () => view.DoEvent(EVENT.RewardInfo, null)).Button
            .At(0, 1, Left + SongRowTemplates.Width - 132, -Top)).Filling();

    /// <summary>
    /// Uses the height of a chip as its size, so that round buttons line up with the chips in the
    /// same row.
    /// </summary>
    static Button Round(SelectMusicView view, string name, string icon, EVENT what)
    {
        Button button = Buttons.Round(icon, Chips.Height, Chips.Ground, Palette.Paper, iconSize: 20).Named(name);
        button.Clicked += () => view.DoEvent(what, null);
        return button;
    }
}
