/*
 * Builds the song panel of the music selection and hands its live parts to a SelectMusicView.
 * WithRecords and WithLeague are the two ways in: each makes its own block for the space beside
 * the cover and passes it to Ticket, which adds what both share with the help of Deck, Level and
 * Start. These methods fill fields of the view as they go, so the view can rely on them only after
 * one of the two has returned. Song texts, pictures and most visibility come later, from the
 * Refresh methods of the small views, while presses go back to the view.
 */
using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using EVENT = Glimmerix.Music.SelectMusicView.EVENT;

namespace Glimmerix.Music;

/// <summary>The ticket of the chosen song. From top to bottom: cover and records, title, deck, difficulty, start button.</summary>
static class SongPanelTemplate
{
    /// <summary>
    /// Inner comes to 444 - 2 * 24 = 396, which the level row fills exactly: three buttons of 126
    /// and two gaps of 9. Many offsets below are plain numbers, so a change here doesn't move
    /// everything along with it.
    /// </summary>
    const float Width = 444, Height = 548, Margin = 24, Inner = Width - 2 * Margin;

    /// <summary>The records are beside the cover.</summary>
    const float CoverSize = 148, SideWidth = 184;

    /// <summary>
    /// Gives the order of the level buttons and of the dots on each. Keep it in the order of the
    /// enum's values, because SelectMusicDifficultView compares a dot's index with the value of its
    /// level.
    /// </summary>
    static readonly (Difficult Level, int Name, int Lanes)[] levels =
    [
        (Difficult.EASY, SELECT_MUSIC_SELECT_EASY_TEXT, 4), (Difficult.NORMAL, SELECT_MUSIC_SELECT_NORMAL_TEXT, 7),
        (Difficult.HARD, SELECT_MUSIC_SELECT_HARD_TEXT, 13),
    ];

    public static SceneObject WithRecords(SelectMusicView view)
    {
        // Each plate is 148 / 2 - 3 = 71 high, so one at the top and one at the bottom of the
        // block leave a gap of 6.
        view.worldRecordView = Record("WorldRecord", SELECT_MUSIC_WORLD_RECORD, Palette.Marigold).At(0, 1);
        view.myRecordView = Record("MyRecord", SELECT_MUSIC_MY_RECORD, Palette.Blue).At(0, 0);
        SceneObject records = Pieces.Box("BtnRecord", view.worldRecordView, view.myRecordView);
        records.Add<TouchArea>();
        // One button serves both plates, but only the ground of the player's own record is its
        // target graphic.
        records.Add(new Button { TargetGraphic = view.myRecordView.Get<Image>(), Clicked = () => view.DoEvent(EVENT.Record, null) });
        return Ticket(view, records, view.scoreView = QualifyingScore());
    }

    public static SceneObject WithLeague(SelectMusicView view)
    {
        // Three lines of 48 and two gaps of 2 make 148, the height of the cover.
        SceneObject standings = Pieces.Column("League", 2);
        view.leagueView = standings.Add(new SelectMusicLeagueView
        {
            ranking = Standing("Rank", SELECT_MUSIC_STAR_RANK), totalScore = Standing("Total", SELECT_MUSIC_STAR_TOTAL),
            remainingTime = Standing("TimeLeft", SELECT_MUSIC_STAR_TIME_LEFT),
        });
        // Ticket must run before the headphones are attached, because Start, which it calls, is
        // what sets btnStart.
        SceneObject ticket = Ticket(view, standings);
        view.headphoneCount = Text.Number(size: 14, align: TextAlign.Left).Filling(20);
        view.headphones = Pieces.Box("Headphones", Pieces.Good("c-phones", 18).At(0, 0.5f), view.headphoneCount).Sized(44, 20);
        view.btnStart.Object.FindObject("Base/Price")!.With(view.headphones.At(0, 0.5f, 34, -14));
        return ticket;

        // Adds a line to the standings and returns only its value label. The lines therefore stand
        // in the order in which the initializer above calls this: rank, total, time left.
        Label Standing(string name, int caption)
        {
            Label value = Text.Number(size: 22, align: TextAlign.Left).Named("Value").Filling(8, 2, 0, 18);
            standings.With(Pieces.Box(name, Text.Caption(Say(caption)).Filling(8, 30), value).Sized(SideWidth, 48));
            return value;
        }
    }

    /// <summary>
    /// Measured from the top, the cover ends at 172, the title takes 178 to 218, the emblem row 218
    /// to 242, the deck 254 to 350 and the levels 362 to 434. The start button is placed from the
    /// bottom instead and begins at 548 - 26 - 72 = 450. A part that grows in height needs the
    /// offsets below it changed too.
    /// </summary>
    static SceneObject Ticket(SelectMusicView view, SceneObject standings, params ReadOnlySpan<SceneObject> more)
    {
        (SceneObject sleeve, RawImage cover) = Albums.Sleeve(CoverSize);
        FlowTitle title = Widgets.Title(Inner, 40, Text.Header(align: TextAlign.Left)).At(0, 1, Margin, -178);
        // Stays disabled until there is a picture to show; SelectMusicSongView loads it with
        // autoEnabled.
        RawImage emblem = SceneObject.WithRect("Emblem").Sized(24, 24).At(0, 1, Margin, -218)
            .Add(new RawImage { Touchable = false, Enabled = false });
        // Ends at 56 + 140 = 196, just before the qualifying score, which shares this row and
        // begins at 444 - 24 - 220 = 200.
        Label group = Text.Small(color: Palette.InkQuiet).Named("Group").AsName().Sized(140, 24).At(0, 1, Margin + 32, -218);
        Label hint = Text.Body().Filling(20, 4, 20, 4);
        SceneObject sign = Pieces.Shape("Hint", Shapes.Ticket(Bite.Medium), ButtonLook.Primary.DisabledFace).Sized(Inner, 72)
            .At(0.5f, 0, 0, 26).Object.With(hint);
        view.infoView = Deck(view).At(0.5f, 1, 0, -254);
        view.levelButtons = Array.ConvertAll(levels, level => Level(view, level.Level, level.Name, level.Lanes));
        view.bluetooth = Pieces.Shape("Bluetooth", Shapes.Pill, Palette.Blue).Sized(28, 28).At(0, 1, Margin - 8, -16).Object
            .With(Pieces.Icon("BluetoothAudio", Palette.Paper, 18));

        // The sign has the same size and place as the start buttons and must come after them to
        // lie on top.
        SceneObject paper = Pieces.Shape("Paper", Shapes.Ticket(Bite.Large), Palette.Paper).Filling().Object.With(
        [
            sleeve.At(0, 1, Margin, -Margin), view.bluetooth,
            standings.Sized(SideWidth, CoverSize).At(1, 1, -Margin, -Margin), title, emblem, group,
            .. more, view.infoView, Pieces.Row("Levels", 9, [.. view.levelButtons]).Sized(Inner, 72).At(0.5f, 1, 0, -362), .. Start(view),
            sign,
        ]);
        view.songView = paper.Add(new SelectMusicSongView
        {
            album = cover, title = title, emblem = emblem, groupName = group, sign = sign, hint = hint,
        });
        // Opposite insets of -8 and 8 shift the shadow vertically and keep its size.
        Image shadow = Pieces.Shape("Shadow", Shapes.Ticket(Bite.Large), Palette.Shadow).Filling(0, -8, 0, 8);
        return Pieces.Box("Song", Pieces.Box("Ticket", shadow, paper).Sized(Width, Height).At(1, 1, -24, -76)).Filling();
    }

    /// <summary>
    /// The caption stays outside the record object, so it remains readable while the spinner
    /// replaces the rest.
    /// </summary>
    static SelectMusicRecordView Record(string name, int caption, Color ring)
    {
        Profile face = Faces.Profile(40, ring).At(0, 0, 10, 8);
        // The 66 is the 58 to the left of the name, where the face is, plus a margin of 8 on the
        // right.
        NickName holder = Faces.NickName(SideWidth - 66, 18, static () => Text.Caption(color: Palette.Ink)).At(0, 0, 58, 29);
        // Score and NoRecord share one place, as Refresh shows just one of them. The plate of 71
        // leaves the score 23 in height and the replacing text 33.
        Label score = Text.Number(align: TextAlign.Left).Named("Score").Filling(58, 7, 8, 41);
        Label none = Text.Small(color: Palette.InkQuiet).Named("NoRecord").Filling(58, 2, 8, 36);
        SceneObject record = Pieces.Box("Record", face, holder, score, none).Filling();
        SceneObject spinner = Pieces.Icon("Loading", Palette.SandLip, 28).Named("Loading").MiddleAt(0.5f, 0, 0, 28);
        spinner.Active = false;
        Image ground = Pieces.Shape(name, Shapes.Ticket(Bite.Small), Palette.PaperInset).Sized(SideWidth, CoverSize / 2 - 3);
        return ground.Object.With(Text.Caption(Say(caption)).Filling(12, 49, 8, 4), record, spinner).Add(new SelectMusicRecordView
        {
            profile = face, nickname = holder, score = score, noRecord = none, record = record, loading = spinner,
        });
    }

    /// <summary>
    /// The score is inside the normal object and vanishes with it. The clear badge is a sibling
    /// that lies over the caption and ends 68 from the right, so the 66 wide score stays uncovered.
    /// </summary>
    static SelectMusicScoreView QualifyingScore()
    {
        Label score = Text.Number(size: 14).Named("Score").Sized(66, 24).At(1, 0.5f);
        SceneObject normal =
            Pieces.Box("Normal", Text.Caption(Say(MY_RECORD_SCORE_TITLE), align: TextAlign.Right).Filling(0, 0, 68), score).Filling();
        SceneObject clear = Pieces.Shape("Clear", Shapes.Pill, Palette.Good).Sized(104, 22).At(1, 0.5f, -68).Object.With(
            Pieces.Icon("i-check", Color.White, 14).At(0, 0.5f, 8),
            Text.Caption(Say(RECORD_CLEARED_TEXT), Color.White, TextAlign.Center).Filling(20));
        return Pieces.Box("QualifyingScore", normal, clear).Sized(220, 24).At(1, 1, -Margin, -218)
            .Add(new SelectMusicScoreView { score = score, normal = normal, clear = clear });
    }

    /// <summary>
    /// The whole ground is the button that opens the inventory. SelectMusicInfoView turns it off,
    /// and hides cards and bonuses, when it gets no deck.
    /// </summary>
    static SelectMusicInfoView Deck(SelectMusicView view)
    {
        const float Scale = 0.58f, BonusWidth = 92;
        Image ground = Pieces.Shape("BtnDeck", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(Inner, 96);
        ground.Touchable = true;
        // A point without size from which the cards are laid out. Up to five keep the interval of
        // 58, as 232 / 4 = 58; six move closer, to 232 / 5 = 46.4. The last one is thus placed at
        // most 42 + 232 = 274 from the left, before the bonuses at 300.
        SceneObject cards = Pieces.Box("Cards").Sized(0, 0).At(0, 0.5f, 42);
        Image light = Pieces.Picture("Light", Shapes.Glow).Sized(96, 56).MiddleAt(0.5f, 1, 0, -28);
        Label grade = Text.Number(align: TextAlign.Center).Named("Grade").Sized(BonusWidth, 22).At(0.5f, 1, 0, -26);
        Label theme = Text.Caption(color: Palette.Ink, align: TextAlign.Center).Named("Theme").Sized(BonusWidth, 30).At(0.5f, 0, 0, 2);
        SceneObject bonuses = Pieces.Box(
            "Bonuses", light, Pieces.Icon("i-cards", Palette.InkQuiet, 18).At(0.5f, 1, 0, -8), grade,
            Pieces.Icon("m-bloom", Palette.InkQuiet, 16).At(0.5f, 0, 0, 28), theme).Sized(BonusWidth, 96).At(1, 0.5f, -4);
        // Cards are made on demand: Refresh calls makeCard only while it has fewer than the deck
        // needs, and hides spare ones for later use.
        return ground.Object.With(cards, bonuses).Add(new SelectMusicInfoView
        {
            button = ground.Object.Add(new Button
            {
                Tints = ControlTints.Default with { Disabled = Color.White }, Clicked = () => view.DoEvent(EVENT.Info, null),
            }),
            cardListBase = cards,
            makeCard = () => Templates.Make(static () => CardPieces.Small(Scale).Object, cards.Transform).Get<CardView>()!,
            cardInterval = 58, cardArea = 232, barBase = bonuses, grade = grade, gradeLight = light, theme = theme,
        });
    }

    /// <summary>
    /// Makes the button with all its states in place; Refresh then shows lip, gleam and ring only
    /// for the chosen level. The flame is separate, so it can also mark a level that isn't chosen.
    /// </summary>
    static SelectMusicDifficultView Level(SelectMusicView view, Difficult level, int name, int lanes)
    {
        Color color = Marks.DifficultyColor((int)level);
        Image lip = Pieces.Shape("Lip", Shapes.Ticket(Bite.Medium), Color.Lerp(color, Palette.Night, 0.35f)).Filling(0, -4, 0, 4);
        Image face = Pieces.Shape("Face", Shapes.Ticket(Bite.Medium), color).Filling();
        Image gleam = Pieces.Picture("Gleam", Shapes.Gleam, Color.White.WithAlpha(0.6f)).Sized(35, 3).At(0, 1, 16, -5);
        Label text = Text.Button(Say(name)).Sized(112, 26).At(0.5f, 1, 0, -9);
        Label remark = Text.Caption(App.LocaleText.Fill(SELECT_MUSIC_LANES, lanes), align: TextAlign.Center).Sized(112, 16)
            .At(0.5f, 1, 0, -34);
        // The level with value 1 has the middle dot, and each step in value moves a dot by 16:
        // values 0 and 2 give -16 and 16.
        Image[] dots =
            [.. levels.Select(one => Pieces.Shape("Dot", Shapes.Pill, color).Sized(8, 8).At(0.5f, 0, 16 * ((int)one.Level - 1), 9))];
        Image ring = Pieces.Shape("Challenge", Shapes.TicketRing(Bite.Medium), Palette.Marigold).Filling();
        SceneObject flame = Pieces.Shape("ChallengeIcon", Shapes.Pill, Palette.Badge).Sized(24, 24).At(1, 1, 4, 8).Object
            .With(Pieces.Icon("i-flame", Color.White, 16));
        SceneObject button = Pieces.Box($"Btn{level}", [lip, face, gleam, text, remark, .. dots, ring, flame]).Sized(126, 72);
        button.Add<TouchArea>();
        return button.Add(new SelectMusicDifficultView
        {
            color = color, face = face, lip = lip, select = gleam, text = text, lanes = remark, dots = dots,
            level = level, onChallenge = ring,
            challengeIcon = flame, TargetGraphic = face, Clicked = () => view.OnClickLevelButton(level),
        });
    }

    /// <summary>The start button, and the one that replaces it for a practice.</summary>
    static SceneObject[] Start(SelectMusicView view)
    {
        // Both buttons take the same place, so only one should be active at a time; the one for
        // practice starts hidden.
        view.btnStart = Make("BtnStart", ButtonLook.Primary);
        view.btnRehearsalStart = Make("BtnRehearsalStart", ButtonLook.Secondary, "Metronome");
        view.btnRehearsalStart.Object.Active = false;
        SceneObject start = view.btnStart.Object;
        // These paths depend on the object names inside Buttons.Make. The view gets the text and
        // price of the normal button only.
        view.startText = start.FindComponent<Label>("Base/Text")!;
        view.playCostText = start.FindComponent<Label>("Base/Price/Text")!;
        view.playCostIcon = start.FindComponent<Image>("Base/Price/Icon")!;
        view.startAutograph = SceneObject.WithRect("Autograph").Sized(192, 64).Add(new RawImage { Touchable = false, Enabled = false });
        view.startText.Object.With(view.startAutograph);
        return [view.btnStart, view.btnRehearsalStart];

        Button Make(string name, ButtonLook look, string? icon = null)
        {
            TicketButton button = Buttons.Make(look, Say(SELECT_MUSIC_BTN_START), Inner, 72, icon, "c-phones").Named(name)
                .At(0.5f, 0, 0, 26);
            Label text = button.Object.FindComponent<Label>("Base/Text")!, price = button.Object.FindComponent<Label>("Base/Price/Text")!;
            text.FontSize = 26;
            price.FontSize = 20;
            price.Align = TextAlign.Left;
            price.Text = "1";
            price.Object.Transform.Parent!.Object.With(Marks.Fold(49, look.Text).At(0, 0.5f, -16));
            // Both buttons send the same event without data, so the receiver can't tell from it
            // which one was pressed.
            button.Clicked += () => view.DoEvent(EVENT.Start, null);
            return button;
        }
    }
}
