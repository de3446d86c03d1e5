/*
 * Lays out a song ticket on the left and, on the right, two sides that share one place: a grid of
 * twelve months and the reward list. The template in Register creates the parts and stores them in
 * the popup's fields; OnBuild then fills them from Shown and starts with the months of the last
 * year. ShowRewards swaps the sides, and ShowYear paints the months from RecordControl.myRecords,
 * which must already hold that year. Buttons only raise an EVENT; whoever opens the popup decides
 * what it does, page turns included.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>Shows the song and its qualifying score, and beside them the twelve months or the rewards.</summary>
public sealed class MyRecordInfoPopup : Popup<MyRecordInfoPopup.Params>
{
    /// <summary>
    /// The ticket is anchored left and the pages right, so the space between them is what the
    /// frame's inner width leaves beyond 300 + 644. Gap only separates the month tiles.
    /// </summary>
    const float Height = 384, SongWidth = 300, Gap = 12, PageWidth = 644;

    public enum EVENT { Left, Right, WordRecord, MyRecord, Reward, Guide }

    public new sealed class Params : Popup.Params
    {
        public required MusicControl.Data song;
        /// <summary>
        /// Needs at least one entry, with the current year last: OnBuild opens the last entry, and
        /// ShowYear treats it as this year.
        /// </summary>
        public required List<string> years;
    }

    /// <summary>
    /// Ground is the image of the tile itself, which ShowYear recolours to mark the current month.
    /// </summary>
    sealed record Month(Label Name, Label Score, Image Ground);

    /// <summary>
    /// Filled by Months in calendar order, so index 0 is January and index + 1 is the month's
    /// number.
    /// </summary>
    readonly List<Month> months = [];
    RawImage ingameImage = null!;
    MyRecordAlbumItemView album = null!;
    Label scoreTitle = null!, scoreValue = null!, monthlyAchievementTitle = null!, achievementValue = null!, year = null!;
    SceneObject myRecordInfoObj = null!, leftButton = null!, rightButton = null!, helpButton = null!;
    MyRecordRewardList myRecordRewardInfoNew = null!;
    ButtonCache worldRecordButton = null!, rewardButton = null!, monthlyScoreButton = null!;

    /// <summary>
    /// An index into Shown.years, set only by ShowYear; the opener adds to it to find the
    /// neighbouring page.
    /// </summary>
    public int PageIndex { get; private set; }

    /// <summary>
    /// Runs when the module is initialised, so the template is known before any code can open this
    /// popup.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<MyRecordInfoPopup>("Custom/Popup_MyRecord", PopupWidth.Large, static (frame, popup) =>
    {
        frame.MessageBase.Active = false;
        popup.myRecordRewardInfoNew = MyRecordRewardList.Make(PageWidth, Height).At(1, 1);
        popup.helpButton = frame.AddHelp().Raising(popup, EVENT.Guide);
        popup.rewardButton = Way("BtnReward", ButtonLook.Secondary, EVENT.Reward);
        popup.monthlyScoreButton = Way("BtnMonths", ButtonLook.Secondary, EVENT.MyRecord);
        popup.worldRecordButton = Way("BtnWorldRecord", ButtonLook.Primary, EVENT.WordRecord);
        // The months and the rewards are placed at the same corner and would cover each other, so
        // ShowRewards must keep just one of them active.
        SceneObject pages = Pieces.Box("Pages", popup.Song().At(0, 1), popup.Months().At(1, 1), popup.myRecordRewardInfoNew);
        frame.Insert(pages.Sized(frame.InnerWidth, 0).High(Height));

        ButtonCache Way(string name, ButtonLook look, EVENT raised) =>
            new(frame.AddButton(name, look).Sized(260, 64).Raising(popup, raised));
    });

    SceneObject Song()
    {
        SceneObject ticket = Pieces.Shape("Song", Shapes.Ticket(Bite.Large), Palette.Surface).Sized(SongWidth, Height).Object;
        // The picture is a square of 384 on a ticket 300 wide; the mask cuts off what sticks out
        // beyond the ticket's shape.
        ticket.Add<ShapeMask>();
        ingameImage = SceneObject.WithRect("Image").Sized(Height, Height).Add(new RawImage { Touchable = false });
        album = MyRecordAlbumItemView.Make(SongWidth - 40, cover: 132).At(0.5f, 1, 0, -20);
        return ticket.With(ingameImage, Pieces.Picture("Shade", null, Palette.Night.WithAlpha(0.7f)).Filling(), album,
            Marks.FoldAcross(SongWidth - 40, Palette.Paper.WithAlpha(0.4f)).MiddleAt(0.5f, 0, 0, 128),
            Figure(68, Palette.Marigold, out scoreTitle, out scoreValue),
            Figure(12, Palette.Paper, out monthlyAchievementTitle, out achievementValue));

        // Of the height of 50, the title keeps the upper 20 (an inset of 30 from below) and the
        // value the lower 30 (an inset of 20 from above).
        static SceneObject Figure(float y, Color color, out Label title, out Label value) => Pieces.Box("Figure",
            title = Text.Caption(color: Palette.PaperQuiet, align: TextAlign.Center).Filling(0, 30),
            value = Text.Button(color: color).Filling(0, 0, 0, 20)).Sized(SongWidth - 40, 50).At(0.5f, 0, 0, y);
    }

    SceneObject Months()
    {
        const float Top = 56;
        // Four columns and three rows fill the area under the heading exactly: (644 - 36) / 4 =
        // 152 wide and (384 - 56 - 24) / 3, about 101, high.
        var size = new Vector2((PageWidth - 3 * Gap) / 4, (Height - Top - 2 * Gap) / 3);
        SceneObject grid = SceneObject.WithRect("Months").Filling(0, 0, 0, Top);
        grid.Add(new Grid { Columns = 4, CellSize = size, Spacing = new Vector2(Gap) });
        for (int i = 0; i < 12; i++)
        {
            Label name = Text.Small(color: Palette.InkQuiet).Filling(16, size.Y - 40, 16, 12);
            Label score = Text.Row(align: TextAlign.Center).Filling(8, 12, 8, 40);
            SceneObject tile = Tickets.Tile($"{i}", size.X, size.Y, name, score);
            months.Add(new Month(name, score, tile.Get<Image>()!));
            grid.With(tile);
        }

        year = Text.Header().Sized(160, 44).At(0.5f, 1);
        leftButton = Buttons.Round("ChevronLeft", face: Palette.Sand).Named("BtnLeft").At(0.5f, 1, -112).Raising(this, EVENT.Left);
        rightButton = Buttons.Round("ChevronRight", face: Palette.Sand).Named("BtnRight").At(0.5f, 1, 112).Raising(this, EVENT.Right);
        return myRecordInfoObj = Pieces.Box("Records", leftButton, year, rightButton, grid).Sized(PageWidth, Height);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        URLsControl.SetCdnTexture(ingameImage, Shown.song.ImagePath);
        album.Refresh(ViewControl.GetAlbumItemViewData(Shown.song, shared: null), isHideStars: false);
        scoreTitle.Text = Say(MY_RECORD_SCORE_TITLE);
        scoreValue.Text = InfoCards.ToCount(Shown.song.MyrecordQualifyingScore);
        monthlyAchievementTitle.Text = Say(RECORD_MONTHLY_ACHIEVEMENT_TEXT);
        achievementValue.Text = MyRecordRewardAssist.AchievementValue;
        worldRecordButton.Text = Say(WORLD_RECORD_TEXT);
        rewardButton.Text = Say(RECORD_REWARD_TEXT);
        // This button leads back from the rewards to the months, so it bears the popup's own
        // title.
        monthlyScoreButton.Text = Shown.title ?? "";
        helpButton.Active = HelpControl.IsEnableHelp;
        ShowRewards(false);
        // The last year is the one whose records were fetched before the popup opened, so it can
        // be shown without another request.
        ShowYear(Shown.years.Count - 1);
    }

    public void ShowRewards(bool areShown)
    {
        // One flag drives four objects: the visible side, and the button that leads to the other
        // side. The reward list is filled again each time it appears, so its highlight follows the
        // current count.
        myRecordRewardInfoNew.Object.Active = monthlyScoreButton.gameObject!.Active = areShown;
        myRecordInfoObj.Active = rewardButton.gameObject!.Active = !areShown;
        if (areShown)
            myRecordRewardInfoNew.Show(marksReached: true);
    }

    /// <summary>Shows the records that were loaded last. They belong to this year of the list.</summary>
    public void ShowYear(int page)
    {
        // Stores the page and compares it in one step. With three years, page 2 is this year and
        // has no right arrow, and page 0 has no left arrow.
        bool isThisYear = (PageIndex = page) == Shown.years.Count - 1;
        year.Text = Shown.years[page];
        leftButton.Active = page > 0;
        rightButton.Active = !isThisYear;
        // Month names come in Korean for Korean and in English for every other language.
        DateTimeFormatInfo names =
            CultureInfo.GetCultureInfo(LocaleControl.LanguageBuiltInType == Language.koKR ? "ko-KR" : "en-US").DateTimeFormat;
        // Relies on myRecords having twelve entries in month order. It is empty until a load
        // succeeds, and after that a month without a record is present with a score of 0, which
        // shows the text for no score.
        foreach ((int index, Month month) in months.Index())
        {
            int score = RecordControl.myRecords[index].score;
            month.Name.Text = names.GetAbbreviatedMonthName(index + 1);
            (month.Score.Text, month.Score.Color) = score > 0
                ? (InfoCards.ToCount(score), Palette.Ink)
                : (Say(RECORD_MIN_SCORE_TEXT), Palette.InkQuiet);
            month.Ground.Color = isThisYear && index + 1 == TimeControl.CurrentTime.Month ? Palette.Marigold : Palette.PaperInset;
        }
    }

    protected override void Destroying()
    {
        base.Destroying();
        ingameImage.Texture = null;
    }
}
