/*
 * Makes the objects of the result screen in code and stores each one that changes later in a field
 * of ResultView or its music, score and card views. Register files Build under the scene's
 * template name, and Build calls Stage, Receipt, Exits and Turning, which in turn call the methods
 * for their parts. The view is created first, because every part writes into it, and joins the
 * scene last, when its fields are filled. Children are listed from back to front. InFrame takes
 * positions in a frame of 1136 by 640 with y growing downwards, while the offsets of At grow
 * upwards from an anchor.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using EVENT = Glimmerix.Session.ResultView.EVENT;

namespace Glimmerix.Session;

/// <summary>Builds the result screen: on the left the best member's card with stars and score, on the right the receipt.</summary>
static class ResultTemplate
{
    const float Top = 80, Foot = 544, ExitY = 586;
    const float StageX = 300, DiscY = 326, DiscRadius = 184, ScoreHeight = 96;
    /// <summary>
    /// Inner is the width between the margins: 500 - 2 * 24 = 452.
    /// </summary>
    const float ReceiptLeft = 612, ReceiptWidth = 500, Margin = 24, Inner = ReceiptWidth - 2 * Margin;
    /// <summary>
    /// Head, panel and foot take 456 of the receipt's height of 544 - 80 = 464, which leaves 8
    /// above the fold.
    /// </summary>
    const float HeadHeight = 88, PanelHeight = 304, FootHeight = 64, RowHeight = 54;

    /// <summary>
    /// The order gives the row numbers that ResultView.ShowCount uses for its counts and bars, so
    /// it must match the order of the note types. A further entry would add a row, for which the
    /// panel has no room.
    /// </summary>
    public static readonly (int Name, Color Color)[] Judgements =
    [
        (RESULT_TEXT_SUPER_PERFECT, Color.Parse("FF6F73")), (RESULT_TEXT_PERFECT, Palette.Marigold), (RESULT_TEXT_GOOD, Palette.Mint),
        (RESULT_TEXT_MISS, Palette.InkQuiet),
    ];

    /// <summary>
    /// The runtime calls this by itself when the module is loaded, so the template is known before
    /// a scene asks for it. The key must be the name under which the scene is looked up.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Result], Build);

    static SceneObject Build()
    {
        var scene = new SceneObject("ResultScene");
        var sheet = SceneObject.WithRect("Canvas", scene.Transform);
        var view = new ResultView { scenery = sheet.Add<Canvas>(), musicView = new(), scoreView = new() };

        // Covers the whole layout with an area that takes the touches. Whatever is listed before
        // it in the layout is blocked while it is active.
        view.touchLock = SceneObject.WithRect("TouchLock").Filling();
        view.touchLock.Add<TouchArea>();
        view.btnSkip =
            Button(view, "BtnSkip", ButtonLook.Secondary.OnNight, RESULT_BTN_SKIP, EVENT.Skip, 124, 44, "SkipNext").InFrame(86, 586);
        view.projectLogo = Pieces.Picture("Logo", ResultArt.Logo).InFrame(104, Top + 20);
        // This area and the next draw nothing. They mark what ResultView.OnScreen turns into
        // pixels, and this one spans the whole frame.
        view.captureArea = SceneObject.WithRect("Capture").Sized(1136, 640).InFrame(568, 320).Rect!;
        // The height is 544 - 80 + 16 = 480 and the middle lies at 312 + 2 = 314, so the area
        // reaches from 74 to 554 and leaves out the exits.
        view.captureAreaWithoutTopBottom =
            SceneObject.WithRect("CaptureTrimmed").Sized(1136, Foot - Top + 16).InFrame(568, (Top + Foot) / 2 + 2).Rect!;

        // The player can turn the receipt at any time, so the buttons for it lie above the touch lock.
        SceneObject layout = Pieces.Box("Layout",
            Stage(view), Receipt(view), Exits(view), view.projectLogo, view.touchLock, Turning(view), view.btnSkip).Filling();
        // The player sits on the layout, so its clips can move all the parts together. The sky and
        // the capture areas are outside of it.
        view.openAnim = layout.Add<ClipPlayer>().Add(ResultArt.Opens);
        layout.Add(view.musicView);
        layout.Add(view.scoreView);
        sheet.With(Scenery.DuskSky(), layout, view.captureArea.Object, view.captureAreaWithoutTopBottom.Object);
        view.AddView("music", view.musicView.album);
        return scene.Add(view).Object;
    }

    static SceneObject Stage(ResultView view)
    {
        ResultMusicView music = view.musicView;
        Image rays = Pieces.Picture("Rays", ResultArt.Rays).InFrame(StageX, DiscY);
        music.allSuperPerfectFx = Pieces.Box("Flawless", Widgets.Sparks(520, 400)).Sized(520, 400).InFrame(StageX, DiscY - 40);

        // The card's middle is 28 below that of the disc, which leaves room for the stars above.
        view.bestMember = CardPieces.Large(0.94f).Named("Best").InFrame(StageX, DiscY + 28);
        view.bestMember.Transform.LocalAngle = 3;
        music.rehearsalMode = Sign("Practice", Palette.Blue, REHEARSAL_RESULT_MARK).InFrame(StageX, Top + 56);

        // From back to front: the light and the disc lie behind the crowd, the card stands before
        // it, and the stars, the practice sign and the score come on top.
        return Pieces.Box("Stage",
            rays, Pieces.Picture("Light", Shapes.Glow, Color.White.WithAlpha(0.8f)).Sized(760, 760).InFrame(StageX, DiscY),
            Scenery.SplitDisc(DiscRadius, Color.Parse("FF6F69"), Color.Parse("FFD36B")).InFrame(StageX, DiscY),
            Scenery.Crowd(), view.bestMember, music.allSuperPerfectFx, Stars(view), music.rehearsalMode, Score(view.scoreView)).Filling();
    }

    static SceneObject Stars(ResultView view)
    {
        ResultMusicView music = view.musicView;
        (music.sockets, music.starSprites) = (Pieces.Box("Sockets").Filling(), ResultArt.Stars);
        // Both boxes must exist before the next line, since Add puts a socket into one and a star
        // into the other.
        SceneObject earned = Pieces.Box("Earned").Filling();
        // Left, middle and right. The middle star is larger and stands higher, at 132 instead of
        // 184, and the outer two lean in opposite directions.
        music.stars = [Add(1, -152, 184, 84, 14), Add(2, 0, 132, 108, 0), Add(3, 152, 184, 84, -14)];

        // Passes events from the clips to ResultView.OnEventAnimation, which raises StarSound for
        // the scene. It shares its object with the clip player.
        earned.Add(new ResultAnimationEvent { listener = view });
        music.starAniBase = earned.Add<ClipPlayer>();
        foreach (Clip clip in ResultArt.StarsLand)
            music.starAniBase.Add(clip);
        return Pieces.Box("Stars", music.sockets, earned).Filling();

        Image Add(int number, float x, float y, float size, float angle)
        {
            Image socket = Pieces.Picture("Socket", ResultArt.Socket), star = Pieces.Picture($"Star{number}", ResultArt.Stars[0]);
            // Socket and star get the same size, place and angle, so an earned star covers its
            // socket exactly.
            foreach (Image part in (ReadOnlySpan<Image>)[socket, star])
                part.Sized(size, size).InFrame(StageX + x, y).Transform.LocalAngle = angle;

            // They go into separate boxes, so the clips on the earned stars leave the sockets
            // alone.
            music.sockets.With(socket);
            earned.With(star);
            return star;
        }
    }

    static SceneObject Score(ResultScoreView score)
    {
        score.totalScoreHeader = Text.Caption(color: Palette.PaperQuiet, align: TextAlign.Center).Sized(240, 18).At(0.5f, 1, 0, -6);
        // The number and the dots fill the same space below the header. SetTotalScoreActive shows
        // one of them at a time.
        score.totalScoreText = Figure("Total", 64, Palette.Paper, TextAlign.Center).Filling(16, 2, 16, 20);
        score.totalScoreDots = Pieces.Row("Dots", 16, Dot(), Dot(), Dot()).Filling(16, 2, 16, 20);
        SceneObject ticket = Shadowed("Score", Palette.Surface, 480, ScoreHeight).With(
            Pieces.Picture("Gleam", Shapes.Gleam, Color.White.WithAlpha(0.5f)).At(0, 1, 24, -9), score.totalScoreHeader,
            score.totalScoreDots, score.totalScoreText);

        // The order must be that of StageType, as SetSuccess picks the text by its position.
        score.challengeMissionBGObj = [Sign("Cleared", Palette.Badge, RESULT_STAMP_CLEARED),
            Sign("Failed", Palette.InkQuiet, RESULT_STAMP_FAILED)];
        // The middle is at 544 - 96 - 30 = 418, which is 30 above the upper edge of the score
        // ticket.
        SceneObject stamp = Pieces.Box("Stamp", score.challengeMissionBGObj).InFrame(124, Foot - ScoreHeight - 30);
        stamp.Transform.LocalAngle = 8;
        stamp.Add<CanvasGroup>();
        // The player is on the box around both texts, so hiding or playing it affects the stamp as
        // a whole.
        score.stageBase = stamp.Add<ClipPlayer>().Add(ResultArt.Stamps);

        // In a chip of 236 the title ends at 236 - 104 = 132, just where the points begin, and
        // these end at 192 to leave room for the icon.
        Label title = Text.Small(color: Palette.Paper).Filling(16, 0, 104),
            points = Text.Number(color: Palette.Marigold).Filling(132, 0, 44);
        // The record keeps the chip along with its labels, so the view can hide the whole bonus or
        // fill in its texts.
        score.weeklyBonus = new(Chip("LeagueBonus", title, points, Pieces.Good("c-point", 24).MiddleAt(1, 0.5f, -24)), title, points);
        score.bonusScoreText = Text.Small(color: Palette.Paper, align: TextAlign.Center).Filling(12, 0, 12);
        score.anniversaryBonus = Chip("AnniversaryBonus", score.bonusScoreText);

        // The ticket ends exactly at Foot. Below it, two chips of 236 and a gap of 8 fill the row
        // of 480.
        return Pieces.Box("Scores", ticket.InFrame(StageX, Foot - ScoreHeight / 2), stamp,
            Pieces.Row("Bonuses", 8, score.weeklyBonus.Object, score.anniversaryBonus).Sized(480, 36).InFrame(StageX, ExitY)).Filling();

        static Image Dot() => Pieces.Shape("Dot", Shapes.Pill, Palette.Blue).Sized(14, 14);

        static SceneObject Chip(string name, params ReadOnlySpan<SceneObject> parts) =>
            Pieces.Shape(name, Shapes.Pill, Palette.SurfaceRaised).Sized(236, 36).Object.With(parts);
    }

    static SceneObject Receipt(ResultView view)
    {
        // The tile is 452 + 24 = 476 wide, so it runs 12 into the margin on both sides.
        view.musicView.album = Albums.Tile(Inner + 24).At(0.5f, 1, 0, -10);
        // The three marks, for levels 0 to 2, share one place at the right edge, so showing more
        // than one would stack them.
        view.musicView.difficultyMarks = [.. Enumerable.Range(0, 3).Select(static level => Marks.Difficulty(level).At(1, 0.5f, -12))];
        view.musicView.album.Object.With(view.musicView.difficultyMarks);

        (view.noteBase, view.cardScoreView) = (Notes(view), Cards());
        // Holds the judgements and the cards in the same place, where ResultView.ShowPanel shows
        // one of them. It starts 100 below the receipt's upper edge and is 292 high.
        SceneObject panel =
            Pieces.Box("Panel", view.noteBase, view.cardScoreView).Sized(Inner, PanelHeight - 12).At(0.5f, 1, 0, -HeadHeight - 12);
        panel.Add<CanvasGroup>();
        // The turning clip plays on the panel alone, so the album above and the last line below
        // stay still.
        view.contentsBase = panel.Add<ClipPlayer>().Add(ResultArt.Turns);

        // Lies 64 above the lower edge, where the foot with its purpose line and turning button
        // begins.
        Image fold = Marks.FoldAcross(Inner, Palette.Ink).At(0.5f, 0, 0, FootHeight);
        SceneObject receipt =
            Shadowed("Paper", Palette.Paper, ReceiptWidth, Foot - Top).With(view.musicView.album, panel, fold, Purpose(view.scoreView));
        return Pieces.Box("Receipt", receipt.InFrame(ReceiptLeft + ReceiptWidth / 2, (Top + Foot) / 2)).Filling();
    }

    static SceneObject Notes(ResultView view)
    {
        // Counts and bars are made with one entry for each judgement, in the same order, so a
        // single row number finds both.
        view.noteCounts = [.. Judgements.Select(static _ => Count(Palette.Ink))];
        // The bar begins 8 after the name's 156 and ends at 164 + 206 = 370, which leaves 82 of
        // the 452 for the number.
        view.noteBars = [.. Judgements.Select(static judgement => Bars.Progress(206, 14, judgement.Color).At(0, 0.5f, 164))];
        view.maxCombo = Count(Palette.Ink);

        // Four judgements and the max combo make 5 * 54 = 270, and with 8 above them 278 of the
        // panel's 292.
        SceneObject rows = Pieces.Column("Notes", 0).Filling(0, 0, 0, 8);
        for (int i = 0; i < Judgements.Length; i++)
            rows.With(Line(Text.Small(Say(Judgements[i].Name)), view.noteBars[i], view.noteCounts[i]));
        return rows.With(Line(Text.Small(Say(RESULT_TEXT_MAX_COMBO), Palette.InkQuiet), view.maxCombo));

        static SceneObject Line(Label name, params ReadOnlySpan<SceneObject> parts) =>
            Pieces.Box("Line", name.Sized(156, 40).At(0, 0.5f)).Sized(Inner, RowHeight).With(parts);

        static NoteCount Count(Color color)
        {
            NumberBox digits = Widgets.Number(4, 20, color).At(1, 0.5f);
            return digits.Object.Add(new NoteCount { number = digits });
        }
    }

    static ResultCardScoreView Cards()
    {
        SceneObject window = SceneObject.WithRect("List").Filling().AsWindow();
        // This row is the pattern for the list. It is turned off, so that it doesn't show up as an
        // empty row itself.
        ResultCardScoreItem row = Templates.Make(CardRow, window.Transform).Get<ResultCardScoreItem>()!;
        row.Object.Active = false;
        Emblem emblem = Faces.Emblem(128, 128);
        return Pieces.Box("Cards", emblem, window).Filling()
            .Add(new ResultCardScoreView { list = window.Add<RecyclingList>(), template = row, emblem = emblem });
    }

    static SceneObject CardRow()
    {
        // From the left, the name ends at 54 + 108 = 162, the crown follows, and the bar runs from
        // 194 to 346. The score takes the last 96 of 452, so it starts at 356.
        var row = new ResultCardScoreItem
        {
            card = CardPieces.Small(0.36f).MiddleAt(0, 0.5f, 22),
            objLeaderIcon = Pieces.Icon("Crown", Palette.MarigoldLip, 22).MiddleAt(0, 0.5f, 176),
            textArtistName = Text.Row().AsName().Sized(108, 24).At(0, 0.5f, 54, 9),
            textThemeName = Text.Caption().AsName().Sized(108, 18).At(0, 0.5f, 54, -12),
            imageGaugeBar = Bars.Progress(152, 14, Palette.Sky).At(0, 0.5f, 194),
            textScore = Figure("Score", 17, Palette.Ink, TextAlign.Right).Sized(96, 28).At(1, 0.5f),
        };
        // The height comes from the card list's own constant, so a row can't differ from what the
        // list reckons with.
        return Pieces.Box("Row", row.card, row.objLeaderIcon, row.textArtistName, row.textThemeName, row.imageGaugeBar, row.textScore)
            .Sized(Inner, ResultCardScoreView.itemHeight).Add(row).Object;
    }

    /// <summary>The receipt's last line. It shows the mission, the collected items, or how far a practice has come.</summary>
    static SceneObject Purpose(ResultScoreView score)
    {
        // The width of 296 keeps the last 156 free for the turning button, which takes 140 and a
        // gap of 16. Values start at 112.
        const float Width = Inner - 156, Value = 112;
        score.noMissionText = Text.Small(color: Palette.InkQuiet).Named("NoMission").Filling();
        // The inset on the right is 296 - 112 + 8 = 192, so the header ends at 104, 8 before the
        // value.
        score.missionHeader = Text.Small(color: Palette.InkQuiet).Named("Mission").Filling(0, 0, Width - Value + 8);
        score.missionText = Text.Button(color: Palette.Good, align: TextAlign.Left).Named("Unlocked").Filling(Value);
        score.missionScoreText = Text.Number(size: 20, align: TextAlign.Left).Named("Target").Filling(Value);

        // Starts disabled, so no blank picture shows. SetCollectCount loads the texture with
        // autoEnabled.
        score.collectIcon = SceneObject.WithRect("Icon").Sized(36, 36).At(0, 0.5f).Add(new RawImage { Touchable = false, Enabled = false });
        score.collectCount = Text.Number(size: 20, align: TextAlign.Left).Filling(44);
        score.collectEvent = Pieces.Box("Collected", score.collectIcon, score.collectCount).Filling();

        // Ends 80 before the right edge, at 216, where the value begins. Both stay 20 above the
        // bottom to clear the bar.
        score.rehearsalProgressText = Text.Small(color: Palette.InkQuiet).Filling(0, 20, 80);
        score.rehearsalProgressValueText = Text.Number().Filling(Width - 80, 20);
        score.rehearsalProgressBar = Bars.Progress(Width).At(0, 0, 0, 4);
        score.rehearsalMode =
            Pieces.Box("Practised", score.rehearsalProgressText, score.rehearsalProgressValueText, score.rehearsalProgressBar).Filling();

        // All variants overlap in this box, so ResultScoreView.Init must hide them before one is
        // chosen. The box is centred in the foot, (64 - 44) / 2 = 10 above the edge.
        return Pieces.Box("Purpose", score.noMissionText, score.missionHeader, score.missionText, score.missionScoreText,
            score.collectEvent, score.rehearsalMode)
            .Sized(Width, 44).At(0, 0, Margin, (FootHeight - 44) / 2);
    }

    static SceneObject Turning(ResultView view)
    {
        // X is 612 + 500 - 24 - 70 = 1018, so the button ends at the receipt's inner margin. Both
        // buttons use this place, and ResultView.ShowPanel turns on exactly one of them.
        const float Width = 140, X = ReceiptLeft + ReceiptWidth - Margin - Width / 2, Y = Foot - FootHeight / 2 - 2;
        view.btnCard = Button(view, "BtnCard", ButtonLook.Quiet, RESULT_BTN_CARDS, EVENT.Card, Width, 40, "i-cards").InFrame(X, Y);
        view.btnNote = Button(view, "BtnNote", ButtonLook.Quiet, RESULT_BTN_NOTES, EVENT.Note, Width, 40, "MusicNote").InFrame(X, Y);
        return Pieces.Box("Turning", view.btnCard, view.btnNote).Filling();
    }

    static SceneObject Exits(ResultView view)
    {
        // The three buttons fill the row of 500 with gaps of 12: 0 to 164, 176 to 304 and 316 to
        // 500. Without the retry button its place stays empty, since the positions are fixed.
        view.btnRetry = Button(view, "BtnRetry", ButtonLook.Secondary.OnNight, RESULT_BTN_RETRY, EVENT.Retry, 164, 56).At(0, 0.5f);
        view.btnLobby = Button(view, "BtnLobby", ButtonLook.Secondary.OnNight, RESULT_BTN_LOBBY, EVENT.Lobby, 128, 56).At(0, 0.5f, 176);
        view.btnSelectMusic =
            Button(view, "BtnSelectMusic", ButtonLook.Primary.OnNight, RESULT_BTN_SELECTMUSIC, EVENT.SelectMusic, 184, 56).At(1, 0.5f);
        // Finds the button's own label by its path. The path must follow the names that
        // Buttons.Make gives, because a miss would go unnoticed here and fail once ShowAutograph
        // uses the label.
        view.selectMusicText = view.btnSelectMusic.Object.FindComponent<Label>("Base/Text")!;
        // Lies over the label. ShowAutograph shows either the picture or the text, and shrinks the
        // picture to fit the button.
        view.selectMusicAutograph =
            SceneObject.WithRect("Autograph").MiddleAt(0.5f, 0.5f).Add(new RawImage { Touchable = false, Enabled = false });
        view.btnSelectMusic.Object.With(view.selectMusicAutograph);

        SceneObject row = Pieces.Box("Row", view.btnRetry, view.btnLobby, view.btnSelectMusic).Sized(ReceiptWidth, 56);
        return Pieces.Box("Exits", row.InFrame(ReceiptLeft + ReceiptWidth / 2, ExitY)).Filling();
    }

    static TicketButton Button(ResultView view, string name, ButtonLook look, int text, EVENT key, float width, float height,
        string? icon = null)
    {
        TicketButton button = Buttons.Make(look, Say(text), width, height, icon).Named(name);
        // The click goes through the view's events, not straight to a handler, so buttons can be
        // built before ResultScene.BindEvents adds the handlers.
        button.Clicked += () => view.DoEvent(key, button.Object);
        return button;
    }

    /// <summary>
    /// Figures above size 40 get the heavier weight: the total at 64 has 900, a card's score at 17
    /// has 800.
    /// </summary>
    static NumberLabel Figure(string name, float size, Color color, TextAlign align) => SceneObject.WithRect(name).Add(new NumberLabel
    {
        Style = new TextStyle { Font = FontRole.Latin, Size = size, Weight = size > 40 ? 900 : 800, Color = color, Align = align },
    });

    /// <summary>
    /// Centred by default. The practice sign is moved afterwards with InFrame, while the stamp's
    /// two texts stay in the middle of their box.
    /// </summary>
    static SceneObject Sign(string name, Color color, int text) =>
        Shadowed(name, color, 190, 48, Bite.Small).With(Text.Button(Say(text), Color.White).Filling(12, 2, 12, 2))
            .MiddleAt(0.5f, 0.5f);

    /// <summary>
    /// The shadow is as large as the face but lies 8 lower, and is listed first to stay behind it.
    /// Both fill the box, so the given size holds for the face, and the shadow sticks out below.
    /// </summary>
    static SceneObject Shadowed(string name, Color color, float width, float height, Bite bite = Bite.Large) => Pieces.Box(name,
        Pieces.Shape("Shadow", Shapes.Ticket(bite), Palette.Shadow).Filling(0, -8, 0, 8),
        Pieces.Shape("Face", Shapes.Ticket(bite), color).Filling()).Sized(width, height);
}
