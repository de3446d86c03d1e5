/*
 * Builds the rows in code: SongOrFolder makes a cell for the song list, and LeagueDay one for the
 * star league. Both put their views into a Contents box and connect them to a
 * SelectMusicSlotCellView, which later fills them and shows the right one. Song, Folder and
 * ComingDay build the tickets and hand each changing part to its view. Song and folder tickets
 * share one layout, with x measured from the ticket's left edge and the stub beyond Fold. Clips
 * find what they move by its object name, so a renamed object needs its clip changed too.
 */
using System.Numerics;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The rows of the song list. Each is a ticket with a stub at its end for what the player has achieved.</summary>
static class SongRowTemplates
{
    /// <summary>
    /// The stub reaches from 472 to 596, so it is 124 wide and its middle is 534. SlideOut is used
    /// twice: a ticket moves right by 20, and its pointer stands 20 left of it, which puts the
    /// pointer at the row's own edge.
    /// </summary>
    public const float Width = 596, Height = Albums.TileHeight, SlideOut = 20;

    /// <summary>Where the stub begins, and its middle.</summary>
    const float Fold = 472, Stub = (Fold + Width) / 2;

    /// <summary>
    /// The player of this clip sits on the row, above the object named Ticket. The clip starts at
    /// zero because that is where Song places the ticket.
    /// </summary>
    static readonly Clip select =
        new Clip("Select", 0.16f).Move("Ticket", (0, Vector2.Zero, Easing.Out), (0.16f, new Vector2(SlideOut, 0)));

    /// <summary>
    /// The empty name means the object that has the player. The first and the last scale are both
    /// 0.7, so the loop has no jump.
    /// </summary>
    static readonly Clip shine =
        new Clip("Shine", 1.8f, ClipWrap.Loop).Scale("", (0, 0.7f, Easing.InOut), (0.9f, 1.15f, Easing.InOut), (1.8f, 0.7f));

    /// <summary>
    /// One cell has both views, because the list reuses its cells for songs and folders alike.
    /// </summary>
    public static SceneObject SongOrFolder()
    {
        SelectMusicFoldingView folder = Folder();
        SelectMusicItemView song = Song();
        Image light = Pieces.Shape("Light", Shapes.Ticket(Bite.Medium), Color.White).Sized(Width, Height).At(0, 0.5f);
        // Sorting moves and fades only Contents. The cell around it has the touch area and the
        // button, and keeps the place that the list gave it.
        SceneObject contents = Pieces.Box("Contents", folder, song, light).Filling(), cell = Pieces.Box("Row", contents);
        cell.Add<TouchArea>();
        Button button = cell.Add(new Button { TargetGraphic = light, Tints = Chips.Lights });
        return cell.Add(
            new SelectMusicSlotCellView { button = button, contents = contents.Add<CanvasGroup>(), folding = folder, item = song }).Object;
    }

    /// <summary>
    /// The three kinds of day lie in the same place, and SelectMusicStarItemView shows one of them.
    /// Here the cell's button is not the whole row but the change button, which belongs to today's
    /// tile and is hidden with it.
    /// </summary>
    public static SceneObject LeagueDay()
    {
        AlbumStarItemView today = Albums.StarTile(Width, room: 56), past = Albums.StarTile(Width);
        Button change = Buttons.Round("Autorenew").Named("BtnChange").MiddleAt(1, 0.5f, -164);
        // Today always stands where a chosen song slides to, 20 to the right, so it needs no clip.
        today.Object.Sized(Width, Height + 16).At(0, 0.5f, SlideOut).With(
            Pieces.Shape("Ring", Shapes.TicketRing(Bite.Medium), Palette.Paper).Filling(), Pointer().At(0, 0.5f, -SlideOut), change);
        AlbumLockView coming = ComingDay();
        SceneObject day = Pieces.Box("SelectMusicStarItem", today, past.At(0, 0.5f), coming).Filling();
        SceneObject contents = Pieces.Box("Contents", day).Filling();
        return Pieces.Box("Row", contents).Add(new SelectMusicSlotCellView
        {
            button = change, contents = contents.Add<CanvasGroup>(),
            itemStar = day.Add(new SelectMusicStarItemView { albumToday = today, album = past, lockView = coming }),
        }).Object;
    }

    /// <summary>
    /// All parts are on the ticket, so that the slide moves them together while the row stays.
    /// </summary>
    static SelectMusicItemView Song()
    {
        Image ground = Pieces.Shape("Ground", Shapes.Ticket(Bite.Medium), Palette.SurfaceRaised).Filling();
        // The marks go into the ticket before the ground. The shadow has the same shape, and would
        // cover the ground if it came later.
        SceneObject marks = Pieces.Box(
            "Selected", Pieces.Shape("Shadow", Shapes.Ticket(Bite.Medium), Palette.Shadow).Filling(0, -6, 0, 6),
            Pointer().At(0, 0.5f, -SlideOut));
        SceneObject ticket = Pieces.Box("Ticket", marks.Filling(), ground).Sized(Width, Height).At(0, 0.5f);
        (Image cover, RawImage picture, FlowTitle name, Label group) = Albums.Heading(ticket, end: 328);
        SceneObject priorLock = Pieces.Shape("PriorLock", Shapes.Rounded, Palette.Blind).Sized(60, 60).At(0, 0.5f, 16).Object
            .With(Pieces.Icon("i-lock", Palette.Paper).MiddleAt(0.5f, 0.5f));

        Image glow = Pieces.Picture("Glow", Shapes.Glow).Sized(72, 72).MiddleAt(0.5f, 0.5f);
        // It starts by itself, as the view never plays it but only switches the glow on or off.
        glow.Object.Add<ClipPlayer>().Add(shine).PlaysAutomatically = true;
        // Anniversary, detail and heart are each 44 wide, with their middles at 352, 396 and 440.
        // So they fill 330 to 462 without overlapping, between the end of the heading at 328 and
        // the fold at 472.
        Button anniversary = Small("Anniversary", 352, glow, Pieces.Good("c-gift", 30).MiddleAt(0.5f, 0.5f));
        Image info = Pieces.Icon("InformationOutline", size: 26).MiddleAt(0.5f, 0.5f);
        Image gallery = Pieces.Icon("ImageMultipleOutline", size: 26);
        SceneObject complete = Pieces.Shape("Complete", Shapes.Pill, Palette.Good).Sized(16, 16).At(1, 0, -2, 4).Object
            .With(Pieces.Icon("i-check", Color.White, 12).MiddleAt(0.5f, 0.5f));
        // Both icons are in the middle of the button. The view shows the gallery if the song has
        // contents, and otherwise the info sign.
        Button detail = Small("Info", 396, info, gallery.MiddleAt(0.5f, 0.5f), complete);
        FavoriteHeart heart = FavoriteHeart.Make().MiddleAt(0, 0.5f, 440);

        Image fold = FoldLine();
        (SceneObject stars, Image[] earned) = Albums.Stars(Palette.PaperEmpty);
        (SceneObject played, Image playIcon, Label plays) = Plays();
        // Lock, mission, challenge and stars overlap on the stub. This works because
        // SelectMusicItemView.Refresh lets the first three exclude each other, and asks the album
        // to hide the stars for each of them.
        Image lockMark = Pieces.Icon("i-lock", size: 30).Named("Lock").MiddleAt(0, 0.5f, Stub);
        SceneObject mission = Sign("Mission", LocaleCodes.SELECT_MUSIC_UNLOCK_MISSION, Palette.Good).MiddleAt(0, 0.5f, Stub, 14);
        Label goal = Text.Caption(Say(LocaleCodes.SELECT_MUSIC_UNLOCK_GOAL), align: TextAlign.Center).Named("Goal");
        // The goal hangs below the sign as its child, so it appears and disappears with the
        // mission.
        mission.With(goal.Sized(112, 32).At(0.5f, 0, 0, -32));

        Label target = Text.Number(align: TextAlign.Center).Named("Target").Sized(112, 22).MiddleAt(0, 0.5f, Stub, -4);
        // The dots for i = 0, 1 and 2 are at 516, 534 and 552, so three of them are centred on the
        // stub. Another TRYCOUNT_MAX would need another offset.
        Image[] tries =
        [
            .. Enumerable.Range(0, GameControl.ChallengeMission.TRYCOUNT_MAX)
                .Select(static i => Pieces.Icon("i-flame", size: 16).Named("Try").MiddleAt(0, 0.5f, Stub + 18 * (i - 1), -25)),
        ];
        Image flag = Pieces.Icon("FlagRemoveOutline", size: 26).MiddleAt(0.5f, 0.5f);
        Button giveUp = Small("GiveUp", 352, flag);
        // This box is stretched over the whole ticket below, so its parts also measure x from the
        // ticket's left edge.
        SceneObject challenge = Pieces.Box(
            "Challenge",
            [Sign("Sign", LocaleCodes.SELECT_MUSIC_CHALLENGE, Palette.Badge).MiddleAt(0, 0.5f, Stub, 20), target, giveUp, .. tries]);

        ticket.With(
            priorLock, anniversary, detail, heart, fold, stars.MiddleAt(0, 0.5f, Stub, 13),
            played.MiddleAt(0, 0.5f, Stub, -16), lockMark, mission,
            challenge.Filling());
        SceneObject row = Pieces.Box("SelectMusicItem", ticket).Filling();
        // The view paints inked, quiet and sockets when the ground changes, so a part missing
        // there keeps its colour on paper and on night. The sockets are the images of the star
        // base without the earned stars. Inactive ones are included, as they may be shown later.
        return row.Add(new SelectMusicItemView
        {
            anim = row.Add<ClipPlayer>().Add(select), ground = ground, selectedMarks = marks,
            album = ticket.Add(
                new AlbumItemView { fill = cover, album = picture, musicName = name, groupName = group, starBase = stars, stars = earned }),
            played = played, playedCountText = plays, lockBase = lockMark, newlockBase = priorLock, missionBase = mission,
            challengeBase = challenge, challengeScoreText = target, challengeCount = tries, challengeX = giveUp,
            anniversary = anniversary, anniversaryAnim = glow, detail = detail, detailBtnNormal = info, detailBtnMusicContent = gallery,
            collectComplete = complete, heart = heart,
            inked = [target, gallery], quiet = [info, heart.empty, fold, playIcon, plays, lockMark, goal, flag],
            sockets = [.. stars.GetAllInTree<Image>(includeInactive: true).Except(earned)],
        });
    }

    /// <summary>
    /// A folder never slides out, so the view sits on the ticket itself, with no row around it.
    /// </summary>
    static SelectMusicFoldingView Folder()
    {
        Image ground = Pieces.Shape("SelectMusicFolding", Shapes.Ticket(Bite.Medium), Palette.BlueLip).Sized(Width, Height).At(0, 0.5f);
        // It has no texture yet, so it starts disabled. SelectMusicFoldingView.Refresh loads the
        // emblem with autoEnabled.
        RawImage emblem = SceneObject.WithRect("Emblem").Sized(60, 60).At(0, 0.5f, 16)
            .Add(new RawImage { Touchable = false, Enabled = false });
        // The lock has the size and place of the emblem. The view shows either this or groupOnly,
        // which contains the emblem.
        SceneObject lockMark = Pieces.Shape("Lock", Shapes.Pill, Palette.Night).Sized(60, 60).At(0, 0.5f, 16).Object
            .With(Pieces.Icon("i-lock", Palette.PaperQuiet, 30).MiddleAt(0.5f, 0.5f));
        Label name = Text.Button(color: Palette.Paper, align: TextAlign.Left).Named("Name").AsName().Sized(270, 28).At(0, 0.5f, 92, 11);
        Label songs = Text.Small(color: Palette.PaperQuiet).Named("Songs").AsName().Sized(130, 20).At(0, 0.5f, 92, -14);
        (SceneObject played, _, Label plays) = Plays();
        Image arrow = Pieces.Icon("ChevronRight", Palette.Paper, 28).MiddleAt(0, 0.5f, 396);
        FavoriteHeart heart = FavoriteHeart.Make().MiddleAt(0, 0.5f, 440);

        // Star 0 is only there until Refresh sets the star of the shown difficulty. The foil below
        // keeps its picture.
        Image star = Pieces.Picture("Star", Albums.Star(0)).At(0, 0.5f, Fold + 20, 13);
        Image foil = Pieces.Picture("Flawless", Albums.Star(GameControl.AllSuperPerfectDifficult)).Sized(18, 18)
            .At(0, 0.5f, Fold + 23, -16);
        // Both numbers begin at 522 and are 68 wide, so they end at 590, just inside the ticket.
        Label stars = Text.Number(color: Palette.Paper, align: TextAlign.Left).Named("Stars").Sized(68, 24).At(0, 0.5f, Fold + 50, 13);
        Label flawless = Text.Number(size: 14, color: Palette.PaperQuiet, align: TextAlign.Left).Sized(68, 20).At(0, 0.5f, Fold + 50, -16);
        SceneObject groupOnly = Pieces.Box("Group", emblem, played.At(0, 0.5f, 220, -14), heart).Filling();
        ground.Object.With(lockMark, name, songs, groupOnly, arrow, FoldLine(), star, stars, foil, flawless);
        return ground.Object.Add(new SelectMusicFoldingView
        {
            ground = ground, emblem = emblem, lockMark = lockMark, groupOnly = groupOnly, groupName = name,
            playList = songs, playCount = plays,
            arrow = arrow, heart = heart, star = star, starCount = stars, allSuperPerfectCount = flawless,
        });
    }

    static AlbumLockView ComingDay()
    {
        Image circle = Pieces.Shape("Circle", Shapes.Pill, Color.White).Sized(52, 52).At(0, 0.5f, 20);
        circle.Object.With(Pieces.Icon("i-lock").MiddleAt(0.5f, 0.5f));
        // The light and the tag have the same middle, 72 from the right edge. The light is added
        // first, so that it shines from behind the tag.
        Image light = Pieces.Picture("Light", Shapes.Glow).Sized(180, 96).MiddleAt(1, 0.5f, -72);
        Label day = Text.Number(size: 20, color: Palette.PaperQuiet, align: TextAlign.Left).Named("Day").Sized(68, 28).At(0, 0.5f, 92);
        Label weekday = Text.Small(color: Palette.PaperQuiet).Named("Weekday").Sized(160, 28).At(0, 0.5f, 172);
        BonusTag tag = BonusTag.Make().MiddleAt(1, 0.5f, -72);
        Image ground = Pieces.Shape("Coming", Shapes.Ticket(Bite.Medium), Palette.Surface).Sized(Width, Height).At(0, 0.5f);
        return ground.Object.With(circle, day, weekday, light, tag).Add(new AlbumLockView
        {
            circleImage = circle, dayText = day, weekday = weekday, tag = tag,
            lightAnimation =
                light.Object.Add<ClipPlayer>().Add(Light(AlbumLockView.LightOfDay6, 0.6f)).Add(Light(AlbumLockView.LightOfDay7, 1)),
        });

        // The light begins and ends at half its strength, so the loop has no jump: with 0.6 it
        // goes from 0.3 to 0.6 and back in 2 seconds.
        static Clip Light(string name, float most) =>
            new Clip(name, 2, ClipWrap.Loop).Fade("", (0, most / 2, Easing.InOut), (1, most, Easing.InOut), (2, most / 2));
    }

    /// <summary>
    /// The corners are (0, 0), (12, 12) and (0, 24), so the tip points right, towards the ticket.
    /// </summary>
    static Image Pointer() => Pieces.Picture("Pointer", VectorArt.Paint("""<path d="M0 0l12 12L0 24z" fill="#FFC53D"/>""", 12, 24));

    static Image FoldLine() => Marks.Fold(50, Palette.PaperQuiet).MiddleAt(0, 0.5f, Fold);

    static (SceneObject Row, Image Icon, Label Count) Plays()
    {
        Image icon = Pieces.Icon("i-play", Palette.PaperQuiet, 14);
        Label count = Text.Number(size: 14, color: Palette.PaperQuiet).Named("Count").Sized(40, 20);
        // The width follows the digits, so a long count is not held to the 40 set above.
        count.Object.Add<FitContent>().Axes = Axes.X;
        return (Pieces.Row("Plays", 4, icon, count).Sized(80, 20), icon, count);
    }

    /// <summary>
    /// With a width of 92, a sign leaves 16 free on each side of the stub.
    /// </summary>
    static SceneObject Sign(string name, int text, Color color) => Pieces.Shape(name, Shapes.Pill, color).Sized(92, 22).Object
        .With(Text.Caption(Say(text), Color.White, TextAlign.Center).Filling());

    /// <summary>A button that is only its icon.</summary>
    static Button Small(string name, float x, params ReadOnlySpan<SceneObject> marks)
    {
        Image hover = Pieces.Shape("Hover", Shapes.Pill, Palette.PaperQuiet).Filling(2, 2, 2, 2);
        SceneObject button = Pieces.Box(name, [hover, .. marks]).Sized(44, 44).MiddleAt(0, 0.5f, x);
        button.Add<TouchArea>();
        // The button tints only the hover shape, so the views can paint the icon without the
        // button changing it.
        return button.Add(new Button { TargetGraphic = hover, Tints = Chips.Lights with { Highlighted = Color.White.WithAlpha(0.3f) } });
    }
}
