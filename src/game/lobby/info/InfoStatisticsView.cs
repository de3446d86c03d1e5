/*
 * Builds a column of tiles with fixed places and fills them from a Params object. Make creates the
 * view first, because the tile methods store the labels and pictures they create in its fields,
 * and adds it to the finished object at the end. Refresh then writes the headings, figures and
 * pictures, and can be called again with other data. The month's tiles are tied to their numbers
 * by order alone.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Music;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>The second part of a player's info card: the best of the card book and of the week, and four counts of the month.</summary>
public sealed class InfoStatisticsView : View
{
    public const float Width = 388;
    const float Gap = 8, Margin = 12;

    /// <summary>
    /// The order is the order of the tiles, and must match the array of counts in Refresh. Zip
    /// stops at the shorter list, so a title without a count would leave its label unwritten, with
    /// no error.
    /// </summary>
    static readonly int[] monthTitles =
    [
        NEW_INFO_POP_MONTHLY_ALL_S_PERPECT_MUSIC, NEW_INFO_POP_MONTHLY_PLAY_COUNT, NEW_INFO_POP_MONTHLY_MY_RECORD_COUNT,
        NEW_INFO_POP_MONTHLY_ATTENDANCE_COUNT,
    ];

    public enum EVENT { CardBook }

    /// <summary>A song with a number: a score, or how often it was played.</summary>
    public sealed record SongFigure(string Figure, MusicControl.Data? Song = null);

    /// <summary>
    /// The defaults are what is shown for a value that the caller leaves out, such as "-" for the
    /// high score.
    /// </summary>
    public sealed class Params
    {
        public string cardbookGroupName = "", bestCardArtistName = "", bestCardThemeName = "";
        public CardBookStatusView.Param? cardbookParam;
        public CardSmallView.Params? bestCardViewParams;
        public SongFigure highScore = new("-"), mostPlay = new("0");
        public string monthAllSPerpectCount = "0", monthPlayCount = "0", monthMyRecordCount = "0", monthAttendCount = "0";
    }

    /// <summary>
    /// The parts of a song tile that Show changes.
    /// </summary>
    sealed record SongRow(Image Ground, Image NoSong, RawImage Album, Label Name, Label Group, Label Figure);

    readonly float width;
    /// <summary>
    /// Each label with the code of its text. The tile methods fill the list, and Refresh looks the
    /// texts up, so a new heading needs only an entry here.
    /// </summary>
    readonly List<(Label Label, int Text)> titles = [];
    readonly List<Label> monthCounts = [];
    CardBookStatusView cardbookStatus = null!;
    FlowTitle cardbookGroupName = null!, bestCardArtistName = null!, bestCardThemeName = null!;
    CardSmallView bestCardView = null!;
    SongRow highScore = null!, mostPlay = null!;

    /// <summary>Leads to the card book. Hidden in the picture that is shared.</summary>
    public Button BtnCardbook { get; private set; } = null!;

    InfoStatisticsView(float width) => this.width = width;

    /// <summary>
    /// The width of a tile when two share a row: for the usual 388, (388 - 8) / 2 = 190.
    /// </summary>
    float Half => (width - Gap) / 2;

    public static InfoStatisticsView Make(float width = Width)
    {
        var view = new InfoStatisticsView(width);
        // The offsets add up the rows above and the gaps: the upper tiles are 116 high, so the
        // first song is at 116 + 8 = 124, and the second at 124 + 76 + 8 = 208. A change to a
        // tile's height must be carried on here.
        SceneObject stub = Pieces.Box("InfoStatistics", view.Book().At(0, 1), view.BestCard().At(1, 1),
            view.Song(NEW_INFO_POP_WEEKLY_HIGHSCORE_MUSIC, out view.highScore).At(0.5f, 1, 0, -124),
            view.Song(NEW_INFO_POP_WEEKLY_MOST_PLAY_MUSIC, out view.mostPlay).At(0.5f, 1, 0, -208));
        // Two columns and two rows from the bottom up: titles 0 and 1 are in the upper row, at 52
        // + 8 = 60, and titles 2 and 3 are below them at 0.
        for (int i = 0; i < monthTitles.Length; i++)
            stub.With(view.Count(monthTitles[i]).At(i % 2, 0, 0, i < 2 ? 60 : 0));

        return stub.Sized(width, InfoBasicView.Height).Add(view);
    }

    SceneObject Book()
    {
        cardbookStatus = CardBookStatusView.Make(72).At(0, 0, Margin, 10);
        // The name starts at 92, right of the status picture, and is Half - 100 wide, which leaves
        // 8 free at the tile's right edge.
        cardbookGroupName = Widgets.Title(Half - 100, 44, Text.Small()).At(0, 1, 92, -32);
        BtnCardbook = Buttons.Secondary(width: 92, height: 36).Named("BtnCardbook").At(0, 0, 90, 8);
        // The button's own label joins the list, so Refresh writes it with the headings. The path
        // must match the tree that Buttons.Secondary builds.
        titles.Add((BtnCardbook.Object.FindComponent<Label>("Base/Text")!.Filling(4, 0, 4, 0), INFO_POP_BTN_CARD_BOOK));
        return Tile("Book", Half, 116, NEW_INFO_POP_BEST_CARDBOOK)
            .With(cardbookStatus, cardbookGroupName, BtnCardbook.Raising(this, EVENT.CardBook));
    }

    SceneObject BestCard()
    {
        bestCardView = CardPieces.Small(0.58f).MiddleAt(0, 0, 42, 46);
        bestCardArtistName = Widgets.Title(Half - 88, 24, Text.Small()).At(0, 1, 80, -38);
        bestCardThemeName = Widgets.Title(Half - 88, 20, Text.Caption()).At(0, 1, 80, -62);
        return Tile("BestCard", Half, 116, NEW_INFO_POP_WEEKLY_GLIMMERIX).With(bestCardView, bestCardArtistName, bestCardThemeName);
    }

    SceneObject Song(int title, out SongRow row)
    {
        (Image ground, RawImage album) = Albums.Cover(56);
        Image noSong = Pieces.Icon("MusicNote", Palette.Paper, 28).MiddleAt(0.5f, 0.5f);
        ground.Object.With(noSong);
        // The cover ends at 12 + 56 = 68, so the names start at 80, as does the heading. The inset
        // of 116 on the right leaves room for the figure.
        Label name = Text.Small().AsName().Filling(80, 26, 116, 28), group = Text.Caption().AsName().Filling(80, 8, 116, 50);
        row = new SongRow(ground, noSong, album, name, group, Text.Number(size: 20).Filling(width - 120, 8, 16, 24));
        return Tile("Song", width, 76, title, titleLeft: 80).With(ground.At(0, 0.5f, Margin), row.Name, row.Group, row.Figure);
    }

    SceneObject Count(int title)
    {
        // The caption stops 60 before the right edge, just where the number begins. In a tile of
        // 190, they meet at 130.
        Label caption = Text.Caption().Filling(Margin, 4, 60, 4);
        titles.Add((caption, title));
        monthCounts.Add(Text.Number(size: 20).Filling(Half - 60, 4, Margin, 4));
        return Tickets.Tile("Count", Half, 52, caption, monthCounts[^1]);
    }

    /// <summary>
    /// Makes a tile with a heading and enters the heading in titles. The label is narrowed by
    /// titleLeft, so it ends at the margin wherever it starts.
    /// </summary>
    SceneObject Tile(string name, float wide, float height, int title, float titleLeft = Margin + 4)
    {
        Label heading = Text.Caption(color: Palette.Info).Sized(wide - titleLeft - Margin, 20).At(0, 1, titleLeft, -8);
        titles.Add((heading, title));
        return Tickets.Tile(name, wide, height, heading);
    }

    /// <summary>
    /// Fills the whole view. Null is logged and leaves all as it was, so a view that was never
    /// filled stays without headings.
    /// </summary>
    public void Refresh(Params? p)
    {
        if (p is null)
        {
            DebugX.LogWarning("INFO_STATISTICS_VIEW:PARAMS IS NULL");
            return;
        }

        foreach ((Label label, int text) in titles)
            label.Text = Say(text);

        cardbookGroupName.SetText(p.cardbookGroupName);
        // FlowAnimationOn is read after the name is set, because it depends on that name. Only a
        // name that flows is replaced by its converted form.
        if (cardbookGroupName.FlowAnimationOn)
            cardbookGroupName.SetText(p.cardbookGroupName.OneLineNameConvert(2));
        cardbookStatus.Refresh(p.cardbookParam);
        bestCardArtistName.SetText(p.bestCardArtistName);
        bestCardThemeName.SetText(p.bestCardThemeName);
        bestCardView.Refresh(p.bestCardViewParams);
        Show(highScore, p.highScore);
        Show(mostPlay, p.mostPlay);
        // In the order of monthTitles.
        string[] counts = [p.monthAllSPerpectCount, p.monthPlayCount, p.monthMyRecordCount, p.monthAttendCount];
        foreach ((Label label, string count) in monthCounts.Zip(counts))
            label.Text = count;
    }

    /// <summary>
    /// Fills a song tile. Without a song, the note icon and the empty colour take the cover's place
    /// and the names are blank, but the figure is still shown.
    /// </summary>
    static void Show(SongRow row, SongFigure shown)
    {
        row.NoSong.Object.Active = shown.Song is null;
        row.Ground.Color = shown.Song is null ? Palette.PaperEmpty : Palette.BlueLip;
        row.Name.Text = shown.Song?.MusicName ?? "";
        row.Group.Text = shown.Song?.DisplayGroupName ?? "";
        row.Figure.Text = shown.Figure;
        // An earlier load is cancelled first, or a late cover of the previous song could appear
        // beside the new name.
        WWWManaged.Cancel(row.Album);
        // Hides the old cover at once. With autoEnabled, the new one is switched on by the loader;
        // without a song, it stays hidden.
        row.Album.Enabled = false;
        if (shown.Song != null)
            URLsControl.SetCdnTexture(row.Album, shown.Song.AlbumImagePath, autoEnabled: true);
    }
}
