/*
 * Presents one season's page at a time and reports presses, without loading anything itself. The
 * template in Register builds the parts, OnBuild sets what stays the same, and OnRefresh reads
 * page and window anew from Params and switches the parts on or off. A press raises an event; its
 * handler changes the page or window and then calls Refresh, OnLeft or OnRight. The popup keeps
 * only the index, which has to match the page that Params.page returns.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>The song and the player's result on one side; a season's ranking, or its rewards, on the other.</summary>
public sealed class NewWorldRecordPopup : Popup<NewWorldRecordPopup.Params>
{
    /// <summary>
    /// PageHeight comes to 412, which leaves the top 56 for the arrows and the period. The song's
    /// ticket is 400 high, so 68 remain below it for the button that switches the window.
    /// </summary>
    const float Height = 468, SongWidth = 300, SongHeight = 400, PageWidth = 644, PageHeight = Height - 56;

    /// <summary>Left and Right are raised with the page's index, and OpenCardList with the row's.</summary>
    public enum EVENT { Left, Right, AllClose, Guide, RewardView, WorldRecordView, OpenCardList = 7 }

    public enum ActiveWindow { WorldRecrd, Reward }

    public new sealed class Params : Popup.Params
    {
        public required AlbumItemView.Params musicParam;
        public WWWFile.DownloadPath? imagePath;
        public required List<short> worldRecordSeasonCodes;
        public bool isHelpActive;
        public required Func<WorldRecordPage> page;
        public required Func<ActiveWindow> activeWindow;
        public required Action<long, Popup> showUserInfo;
    }

    public FilledList ranking =
        FilledList.Make("Ranking", PageWidth, PageHeight, static () => WorldRecordItemCellView.Build(PageWidth - FilledList.BarRoom));
    public WorldRecordMyItemView myItem = WorldRecordMyItemView.Make(SongWidth - 40);
    public WorldRecordRewardView achievementReward = WorldRecordRewardView.Make(PageWidth, PageHeight);
    public PrevWorldRecordRewardView placeRewards = PrevWorldRecordRewardView.Make(PageWidth, PageHeight);
    public SceneObject notavailableObj = null!;

    readonly MyRecordAlbumItemView album = MyRecordAlbumItemView.Make(SongWidth - 40, cover: 148);
    /// <summary>
    /// These are set while the template is built, in Register, Song and Season, and mustn't be read
    /// before that.
    /// </summary>
    RawImage background = null!;
    Label period = null!, notAvailableText = null!;
    SceneObject leftButton = null!, rightButton = null!, helpButton = null!;
    ButtonCache recordListButton = null!, rewardButton = null!;
    int pageIndex;

    /// <summary>The page that is in the list.</summary>
    WorldRecordPage? listed;

    int LastIndex => Shown.worldRecordSeasonCodes.Count - 1;

    /// <summary>
    /// A module initializer runs before other code of the module is used, so the template is
    /// registered before the popup can be opened.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<NewWorldRecordPopup>("Custom/Popup_MyRecord_WorldRecord", PopupWidth.Large, static (frame, popup) =>
        {
            popup.helpButton = frame.AddHelp().Raising(popup, EVENT.Guide);
            frame.AddBesideClose("BtnAllClose", "CloseBoxMultipleOutline").Raising(popup, EVENT.AllClose);
            popup.rewardButton = Way("BtnReward", "i-gift", EVENT.RewardView);
            popup.recordListButton = Way("BtnRecordList", "i-rank", EVENT.WorldRecordView);
            frame.AddPage(Height, popup.Song().At(0, 1), popup.rewardButton.gameObject!, popup.recordListButton.gameObject!,
                popup.Season().At(1, 1));

            // Both buttons get the same place at the bottom left, which works because OnRefresh
            // shows at most one of them.
            ButtonCache Way(string name, string icon, EVENT raised) =>
                new(Buttons.Make(ButtonLook.Secondary, width: SongWidth, icon: icon).Named(name).At(0, 0).Raising(popup, raised));
        });

    /// <summary>
    /// The new season's page has to be in place before this call, since turning refreshes from
    /// Params.page at once.
    /// </summary>
    public void OnLeft() => Turn(pageIndex - 1);

    public void OnRight() => Turn(pageIndex + 1);

    public override void OnBack()
    {
        SoundFx.Play(CancelSound);
        base.OnBack();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        URLsControl.SetCdnTexture(background, Shown.imagePath);
        album.Refresh(Shown.musicParam, isHideStars: false);
        recordListButton.Text = Say(LocaleCodes.WORLDRECORD_RECORD_BUTTON);
        rewardButton.Text = Say(LocaleCodes.WORLDRECORD_REWARD_BUTTON);
        notAvailableText.Text = Say(LocaleCodes.WORLD_RECORD_NOT_PERIOD_TEXT);
        helpButton.Active = Shown.isHelpActive;
        // The last entry is the one whose page NewWorldRecordAssist loads before it opens the
        // popup.
        pageIndex = LastIndex;
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        WorldRecordPage page = Shown.page();
        // Without a season both are false, so the list, the rewards and both switch buttons are
        // hidden and the notice takes their place.
        bool isRanking = page.IsPeriod && Shown.activeWindow() == ActiveWindow.WorldRecrd, isReward = page.IsPeriod && !isRanking;
        period.Text = page.Period;
        // With three seasons there is only the left arrow at index 2, both at 1 and only the right
        // one at 0. A single entry has neither.
        leftButton.Active = pageIndex > 0;
        rightButton.Active = pageIndex < LastIndex;
        (notavailableObj.Active, recordListButton.gameObject!.Active) = (!page.IsPeriod, isReward);
        ranking.Object.Active = rewardButton.gameObject!.Active = isRanking;
        myItem.Refresh(page.MyRecordItem);
        achievementReward.Object.Active = isReward && page.AchievementReward != null;
        // The flag was just set from the null check, which is what makes the ! below hold.
        if (achievementReward.Object.Active)
            achievementReward.Refresh(page.AchievementReward!);
        placeRewards.Object.Active = isReward && page.PlaceRewards != null;
        if (placeRewards.Object.Active)
            placeRewards.Refresh(page.PlaceRewards!);
        if (isRanking)
            ShowRanking(page);
    }

    /// <summary>
    /// With listed gone, the next ranking is filled from the start, and a closed popup doesn't hold
    /// on to its last page.
    /// </summary>
    protected override void OnClose() => (Events, listed) = (null, null);

    void Turn(int to)
    {
        // Math.Clamp throws if LastIndex is -1, so the season list needs at least one entry.
        // NewWorldRecordAssist adds NoSeason to an empty one.
        pageIndex = Math.Clamp(to, 0, LastIndex);
        Refresh();
    }

    /// <summary>Fills the list. A new page scrolls to the player's row.</summary>
    void ShowRanking(WorldRecordPage page)
    {
        // The same page comes again when a row was unfolded or the rewards were shown in between.
        // Reloading is enough then, and the list doesn't jump back to the player's row.
        if (listed == page)
        {
            ranking.Scroller.Reload();
            return;
        }

        listed = page;
        int count = page.IsOneData ? 1 : WorldRecordPage.Places;
        ranking.Show<WorldRecordItemCellView>(count,
            (cell, row) =>
                cell.RefreshCellView(page.Rows[row], row, id => Shown.showUserInfo(id, this), () => DoEvent(EVENT.OpenCardList, row)),
            row => WorldRecordItemCellView.ExtraHeight(page.Rows[row], row));
        // FindIndex throws if Rows has fewer than count entries. If none of them is the player's
        // it gives -1, and the list isn't moved.
        if (page.Rows.FindIndex(0, count, static row => row.isSelect) is >= 0 and var own)
            ranking.Scroller.JumpTo(own, glides: true);
    }

    SceneObject Song()
    {
        SceneObject ticket = Shape("Song", Shapes.Ticket(Bite.Large), Palette.Surface).Sized(SongWidth, SongHeight).Object;
        ticket.Add<ShapeMask>();
        // The picture is a square of 400 on a ticket 300 wide, and the mask cuts off what juts
        // out. It goes in first, so that the shade and the texts lie over it.
        background = SceneObject.WithRect("Image").Sized(SongHeight, SongHeight).Add(new RawImage { Touchable = false });
        return ticket.With(background, Picture("Shade", null, Palette.Night.WithAlpha(0.7f)).Filling(), album.At(0.5f, 1, 0, -20),
            Marks.FoldAcross(SongWidth - 40, Palette.Paper.WithAlpha(0.4f)).MiddleAt(0.5f, 0, 0, 128), myItem.At(0.5f, 0, 0, 16));
    }

    SceneObject Season()
    {
        period = Text.Button().Named("Period").Sized(400, 44).At(0.5f, 1);
        leftButton = Arrow("Left", -232, EVENT.Left);
        rightButton = Arrow("Right", 232, EVENT.Right);
        notAvailableText = Text.Button(color: Palette.Paper).Sized(PageWidth - 80, 40).At(0.5f, 0, 0, 72);
        notavailableObj = Spotlight.Stage(PageWidth, PageHeight, LeaguePieces.Light(280).MiddleAt(0.5f, 0.6f),
            Picture("Laurel", LeagueArt.Laurel(0, hasNumber: false, scale: 3)).MiddleAt(0.5f, 0.6f).Object
                .With(Icon("star", Palette.Paper, 72)), notAvailableText).At(0, 0);
        return Box("Season", leftButton, period, rightButton, ranking.At(0, 0), achievementReward.At(0, 0), placeRewards.At(0, 0),
            notavailableObj)
            .Sized(PageWidth, Height);

        SceneObject Arrow(string side, float x, EVENT raised)
        {
            Button arrow = Buttons.Round("Chevron" + side, face: Palette.Sand).Named("Btn" + side).At(0.5f, 1, x);
            // pageIndex is read at the press and not when the arrow is built, so the event carries
            // the index of the page shown at that moment.
            arrow.Clicked = () => DoEvent(raised, pageIndex);
            return arrow.Object;
        }
    }
}
