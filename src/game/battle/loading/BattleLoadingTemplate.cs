/*
 * Builds the scene shown while a battle loads, and registers it under the scene's name when the
 * module loads. Build places the song and a backdrop, and calls Player once for each side, so both
 * panels share one layout and differ in name, colour and the direction their cards come from. All
 * labels, bars and animations are stored in MusicBattleLoadingView and its two user views, which
 * hold them for filling in later. Nothing here sets a player's data.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Ui;
using static Glimmerix.Battle.MusicBattleLoadingUserInfoView;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>Builds the loading screen of a battle: the song on top, and below it the two players with their decks.</summary>
static class BattleLoadingTemplate
{
    /// <summary>
    /// A panel is Head + Body = 424 high. Inner leaves a margin of 24 on each side of the body, 452
    /// in all.
    /// </summary>
    const float Width = 500, Head = 124, Body = 300, Inner = Width - 48, CardsHeight = 176;

    /// <summary>
    /// Serves both as the key of the template and as the name of the root object, so the two cannot
    /// drift apart.
    /// </summary>
    static string Name => SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.MusicBattleLoading];

    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + Name, Build);

    static SceneObject Build()
    {
        (Image cover, RawImage album) = Albums.Cover(104);
        // The panels are centred at x = 274 and x = 862, which mirrors them about 568, the centre
        // of the glow and the versus sign. Moving one panel means moving the other by the same
        // amount.
        var view = new MusicBattleLoadingView
        {
            albumImage = album,
            musicBattleTitle = Text.Small(color: Palette.Marigold).Named("Title").Sized(400, 24).InFrame(700, 42),
            musicName = Text.Header(color: Palette.Paper, align: TextAlign.Left).Named("MusicName").Sized(400, 40).InFrame(700, 74),
            artistName = Text.Row(color: Palette.PaperQuiet).Named("ArtistName").Sized(400, 26).InFrame(700, 108),
            myInfo = Player("Me", Palette.Blue, side: -1).InFrame(24 + Width / 2, 364),
            enemyInfo = Player("Enemy", Palette.Error, side: 1).InFrame(1112 - Width / 2, 364),
        };
        // A long song name shrinks down to size 18 on one line. Wrapped, it would run into the
        // artist's name, which is only 34 below.
        view.musicName.Style = view.musicName.Style with { MaxLines = 1, Wrap = false, MinSize = 18 };
        SceneObject sheet = Box("Canvas",
            Scenery.DuskSky(), Picture("Glow", Shapes.Glow).Sized(560, 560).InFrame(568, 214), Scenery.Crowd(),
            cover.InFrame(428, 76), view.musicBattleTitle, view.musicName, view.artistName,
            view.myInfo, view.enemyInfo, MatchingStage.Versus(120).InFrame(568, 214));
        view.canvases = [sheet.Add<Canvas>()];
        return new SceneObject(Name).With(sheet).Add(view);
    }

    /// <param name="side">-1 for the player on the left, 1 on the right. The cards slide in from there.</param>
    static MusicBattleLoadingUserInfoView Player(string name, Color color, int side)
    {
        // Texts start right of the face and have 500 - 144 - 24 = 332. The rank takes 132 of it,
        // and the rate follows after a gap of 8.
        const float TextLeft = 144, TextWidth = Width - TextLeft - 24;
        var panel = new MusicBattleLoadingUserInfoView
        {
            profile = Faces.Profile(96, Palette.Paper).MiddleAt(0, 0.5f, 80),
            nickname = Faces.NickName(TextWidth, 40, static () => Text.Header(color: Palette.Paper, align: TextAlign.Left))
                .At(0, 1, TextLeft, -22),
            rank = Text.Button(color: Palette.Paper, align: TextAlign.Left).Named("Rank").Sized(132, 32).At(0, 0, TextLeft, 26),
            rankPercentage = Text.Small(color: Palette.Paper).Named("Rate").Sized(160, 32).At(0, 0, TextLeft + 140, 26),
            cardTitleText = Text.Row(color: Palette.InkQuiet).Named("Deck").Sized(96, 40).At(0, 1, 24, -16),
            progressSlider = Bars.Progress(Inner - 68, 14, Palette.Marigold, gleams: true).At(0, 0, 24, 23),
            progressValue = Text.Number().Named("Progress").Sized(60, 24).At(1, 0, -24, 18),
            cardListTop = Cards(), cardListBottom = Cards(), cardRoom = new Vector2(Inner, CardsHeight),
        };
        // The assignment inside the call keeps the lower row's object, in addition to its cards,
        // in cardListBottomObj. Both rows sit in one column, which is centred in the card area.
        panel.cardRows = Column("Rows", CardGap, CardRow(panel.cardListTop), panel.cardListBottomObj = CardRow(panel.cardListBottom))
            .Sized(Inner, CardsHeight);
        panel.cardRows.Get<Column>()!.Align = new Vector2(0.5f);
        SceneObject cards = Box("Cards", panel.cardRows).Sized(Inner, CardsHeight);
        // The cards start invisible and the clip does not play at once, so they appear only when
        // cardSlideInAnim is played.
        cards.Add<CanvasGroup>().Alpha = 0;
        // The cards start 80 to the outer side, at -80 for the left player and 80 for the right,
        // and reach their place after 0.5 seconds. They are fully opaque after half that time.
        panel.cardSlideInAnim = cards.Plays(
            new Clip("SlideIn", 0.5f).FadeAll("", (0, 0), (0.25f, 1))
                .Move("", (0, new Vector2(80 * side, 0), Easing.Overshoot), (0.5f, Vector2.Zero)),
            atOnce: false);

        SceneObject head = Shape("Head", Shapes.Ticket(Bite.Large), color).Sized(Width, Head).At(0.5f, 1).Object
            .With(panel.profile, panel.nickname, panel.rank, panel.rankPercentage);
        // The table of cards starts 64 below the body's top, under the pills, and is 184 high. It
        // ends at 248, which leaves 52 of the body's 300 for the progress bar.
        SceneObject body = Shape("Body", Shapes.Ticket(Bite.Large), Palette.Paper).Sized(Width, Body).At(0.5f, 0).Object.With(
            panel.cardTitleText,
            Count("Win", 2, Palette.Good, out panel.winText, out panel.winCount),
            Count("Draw", 1, Palette.Ink, out panel.drawText, out panel.drawCount),
            Count("Lose", 0, Palette.Error, out panel.loseText, out panel.loseCount),
            Shape("Table", Shapes.Ticket(Bite.Medium), Palette.Surface).Sized(Inner + 16, CardsHeight + 8).At(0.5f, 1, 0, -64).Object
                .With(cards),
            panel.progressSlider, panel.progressValue);
        // The shadow is inset from the top by the head and 8 more, and reaches 8 below the panel,
        // so it appears as the body moved down by 8.
        return Box(name, Shape("Shadow", Shapes.Ticket(Bite.Large), Palette.Shadow).Filling(0, -8, 0, Head + 8), head, body)
            .Sized(Width, Head + Body).Add(panel);

        // Makes new views at each call, as the two rows must not share cards.
        static CardSmallView[] Cards() => [.. Enumerable.Range(0, CardsInARow).Select(static _ => CardPieces.Small())];

        // Each card sits in a slot of fixed size, so the row spaces slots and the card inside can
        // be moved or scaled without shifting its neighbours.
        static SceneObject CardRow(CardSmallView[] cards) =>
            Row("Row", CardGap, [.. cards.Select(static card => Box("Slot", card).Sized(CardPieces.SmallSize.X, CardPieces.SmallSize.Y))])
                .Sized(CardsInARow * (CardPieces.SmallSize.X + CardGap), CardPieces.SmallSize.Y);
    }

    /// <summary>
    /// Pills are placed from the right, so fromTheEnd counts backwards: 0 puts the losses at -16, 1
    /// the draws at -136 and 2 the wins at -256. The step of 120 is the width of 112 plus a gap of
    /// 8.
    /// </summary>
    static SceneObject Count(string name, int fromTheEnd, Color color, out Label text, out Label count) =>
        Shape(name, Shapes.Pill, Palette.PaperInset).Sized(112, 32).At(1, 1, -16 - 120 * fromTheEnd, -20).Object.With(
            text = Text.Small(color: Palette.InkQuiet).Sized(52, 28).At(0, 0.5f, 12),
            count = Text.Number(color: color).Sized(38, 28).At(1, 0.5f, -10));
}
