/*
 * Runs the song selection scene for the star league, where the week's data decides the song and
 * the player only starts it or swaps it. LoadData fetches the week, SetStateUpdateData fills the
 * view, and SetStateWait loads the covers before the list appears. The handlers read the shared
 * Week, which may be used only after LoadData has succeeded. Since a day can end while the scene
 * is open, changing and starting first check whether the week's data has expired, and LoadNewDay
 * then runs the loading again. Popups push the view aside, and ShowAgain brings it back.
 */
using System.Globalization;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Music;

/// <summary>
/// The star league's week. Each day has one song. The player can play today's song a few times for headphones, and after that for a fee.
/// </summary>
public sealed class SelectMusicStarScene : SelectMusicScene
{
    /// <summary>If the day has fewer minutes left than this, its song can't be changed.</summary>
    const int LastMinutes = 31;

    /// <summary>
    /// Serves both the popup for changing a song and the notice that it is too late. The notice
    /// replaces the message and the button text and keeps the rest.
    /// </summary>
    static readonly NoticeTexts change =
        new(STARLEAGUE_ICON, STARLEAGUE_CHANGE_MUSIC_TITLE, STARLEAGUE_CHANGE_MUSIC_MSG, STARLEAGUE_CHANGE_MUSIC_OK);
    static readonly NoticeTexts fee = new(STARLEAGUE_ICON, STARLEAGUE_TITLE, STARLEAGUE_PLAY_FEE_MSG, STARLEAGUE_PLAY_FEE_OK);

    /// <summary>
    /// The null check lives in LoadData, which sends the player to the lobby if no data came. Code
    /// that runs before that must not use this.
    /// </summary>
    static GlimmerixLeagueControl.MusicData Week => GlimmerixLeagueControl.Music!;
    static int FreeCount => CommonControl.GetValue(CommonCodes.STARLEAGUE_PLAY_FREE_COUNT, 0);

    protected override HelpControl.STATE HelpState => HelpControl.STATE.StarMusic;

    /// <summary>Does nothing, since there is no song to choose.</summary>
    public override void Refresh() { }

    /// <summary>
    /// Scrolls the list without choosing anything. A step of 1 moves it by one row and its gap, a
    /// step of -1 moves it back by the same distance.
    /// </summary>
    protected override void OnStep(int step) => sceneView.slotView.scroller.ScrollPosition += step * sceneView.slotView.space;

    protected override void BindEvents()
    {
        base.BindEvents();
        sceneView.On(SelectMusicView.EVENT.RewardInfo, OnRewardInfo);
        sceneView.slotView.On(SelectMusicSlotView.EVENT.Change, (int index) => OnChangeMusic(index));
    }

    /// <summary>
    /// Replaces the base version, so touches aren't broadcast here. Once the end time is reached,
    /// the label keeps its last text, and the span handed over is never negative.
    /// </summary>
    protected override void UpdateScreen()
    {
        if (TimeControl.CurrentTime < LeagueControl.EndTime)
            sceneView.leagueView!.UpdateRemainingTime(LeagueControl.EndTime - TimeControl.CurrentTime);
    }

    /// <summary>
    /// Loads the week's songs. If that fails, the player returns to the lobby. That also happens if the week has ended: the lobby closes
    /// it, while this scene would look for the new day again and again.
    /// </summary>
    protected override void LoadData()
    {
        // On a new day this runs in a scene that is already open, where yesterday's song may still
        // be playing.
        preview.StopPreview();
        LoadingIndicator.Active();
        GlimmerixLeagueControl.GetMusic(code =>
        {
            if (!IsOpened)
                return;

            if (code.IsOk && GlimmerixLeagueControl.Music?.TodayMusicData != null && !LeagueControl.IsReward(TimeControl.CurrentTime))
                SetStateUpdateData();
            else
                SetStateOpenScene(SceneControl.SCENE_TYPE.Lobby);
        });
    }

    /// <summary>
    /// The list is built before the frame is awaited, because SetStateWait reads the scroller's
    /// cells and these depend on the layout.
    /// </summary>
    void SetStateUpdateData()
    {
        UpdateLeagueInfo();
        ReloadList();
        UpdateStartButton();
        AfterNextFrame(SetStateWait);
    }

    /// <summary>
    /// Only rows that have a cell in the scroller are loaded beforehand. Each cell's DataIndex
    /// leads to its day, and a day without song data gives a null path. The list is animated and
    /// shown once the covers are done.
    /// </summary>
    protected override void SetStateWait()
    {
        SetState(STATE.Wait);
        IEnumerable<WWWFile.DownloadPath?> covers =
            sceneView.slotView.scroller.Cells.Select(static row => Week.MusicDataArray[row.DataIndex]?.AlbumImagePath);
        AssetControl.PreloadBusy(covers, WhileOpen(() =>
        {
            AnimateList();
            SetStateWaitDone();
        }));
    }

    /// <summary>
    /// Missing rank data and a negative rank both give a dash. A Rank of 4 with a Rate of 2.5 gives
    /// "5 (2.5%)", with the part in brackets in its own size. Without rank data the total score is
    /// 0.
    /// </summary>
    void UpdateLeagueInfo()
    {
        GlimmerixLeagueControl.RankData? mine = GlimmerixLeagueControl.Rank;
        sceneView.leagueView!.ranking.Text = mine is not { Rank: >= 0 } ? "-"
            : string.Create(CultureInfo.InvariantCulture, $"{(mine.Rank + 1).ToSeparatedString()}<size=19> ({mine.Rate:F1}%)</size>");
        sceneView.leagueView.totalScore.Text = ((long)(mine?.TotalScore ?? 0)).ToCommaSeparatedStringL();
    }

    /// <summary>
    /// A null fee means that free plays are left. With a FreeCount of 3 and a PlayCount of 1 the
    /// button says "2/3" and shows the cost in headphones. With a fee it shows the price beside the
    /// currency's icon and no headphones.
    /// </summary>
    void UpdateStartButton()
    {
        int? fee = GameControl.StarLeagueFee;
        sceneView.playCostIcon.Object.Active = fee != null;
        sceneView.playCostIcon.Sprite = Pieces.GoodSprite(GameControl.IsStarLeagueFeeInPoints ? "c-point" : "c-diamond", 28);
        sceneView.playCostText.Text = fee is { } price ? $"     {price}" : $"{FreeCount - Week.PlayCount}/{FreeCount}";
        sceneView.ShowHeadphones(fee is null ? GameControl.StarLeagueHeadphones : 0);
    }

    /// <summary>Builds the list. The chosen song is always today's.</summary>
    protected override void ReloadList()
    {
        // Today counts from 1 and the arrays from 0. On day 3 the large cell, and the row the list
        // jumps to, is index 2.
        int today = Week.Today - 1;
        sceneView.slotView.SetSlot(Week.MusicDataArray.Length, GetSlotViewData, SelectMusicSlotView.EVENT.Change, largeCell: today);
        sceneView.slotView.JumpToDataIndex(today, isTween: false);
        preview.PlayPreview(Week.TodayMusicData);
        sceneView.songView.Refresh(Week.TodayMusicData, "");
        ShowDeck(Week.TodayMusicData);
    }

    /// <summary>
    /// The first number is the distance from today. On day 3, index 2 gives 0, index 1 gives -1 for
    /// yesterday and index 3 gives 1 for tomorrow.
    /// </summary>
    static SelectMusicSlotCellView.Param GetSlotViewData(int index) =>
        new(itemStarParams: new SelectMusicStarItemView.Params(index - Week.Today + 1, GetDayViewData(index)));

    /// <summary>
    /// The info array and the data array are read with the same index, so they have to list the
    /// days in the same order.
    /// </summary>
    static AlbumStarItemView.Params GetDayViewData(int index)
    {
        GlimmerixLeagueMusic.MusicInfo entry = Week.MusicInfoArray[index];
        AlbumStarItemView.Params p =
            ViewControl.GetAlbumStarItemViewData(index, Week.MusicDataArray[index], entry.score, entry.changeCount, shared: null);
        p.index = index;
        return p;
    }

    protected override void SetDifficult(Difficult difficult)
    {
        GameControl.SelectedDifficult = difficult;
        sceneView.RefreshDifficult(difficult, isMission: false);
    }

    void OnRewardInfo()
    {
        PlaySelect();
        sceneView.GiveWay();
        StarLeagueRewardAssist.Open(_ => ShowAgain());
    }

    /// <summary>
    /// A popup can close after the view is gone, and then nothing is shown.
    /// </summary>
    void ShowAgain() => sceneView.Live()?.Show();

    void OnChangeMusic(int index)
    {
        if (Week.IsExpired())
        {
            LoadNewDay();
            return;
        }

        TimeSpan left = LeagueControl.EndTime - TimeControl.CurrentTime;
        // Hours leaves out whole days, so this measures the rest of the day, not of the league.
        // With 2 days and 20 minutes left it gives 20, and the change is refused. Seconds are
        // dropped too: 30:59 counts as 30 and is refused, while 31:00 is allowed.
        if (left > TimeSpan.Zero && left.Hours * 60 + left.Minutes < LastMinutes)
        {
            sceneView.GiveWay();
            ViewControl.OpenNoticePopup(
                change.Saying(STARLEAGUE_CANNOT_CHANGE_MSG).WithOk(STARLEAGUE_CANNOT_CHANGE_OK).ToParams(), _ => ShowAgain());
            return;
        }

        PlaySelect();
        if (Week.MusicDataArray[index] is not { } song)
            return;

        sceneView.GiveWay();
        ChangeMusicPopup.Params p = change.Into(new ChangeMusicPopup.Params { itemParams = GetDayViewData(index), preview = preview });
        // The popup's result isn't used. Today's song is compared with the one from before, and
        // only a difference leads to a redraw. Expiry is tested first, because a new day brings
        // another song without any change by the player.
        ViewControl.OpenPopup<ChangeMusicPopup>(p, (_, _) =>
        {
            ShowAgain();
            if (IsOpened && Week.IsExpired())
                LoadNewDay();
            else if (IsOpened && Week.TodayMusicData != song)
                ShowChange();
        });
    }

    /// <summary>Shows the new song. The old one's score no longer counts for the player's total.</summary>
    void ShowChange()
    {
        ReloadList();
        GlimmerixLeagueControl.GetRank(LoadingIndicator.Until(_ =>
        {
            if (IsOpened)
                UpdateLeagueInfo();
        }));
    }

    /// <summary>
    /// The order matters: expired data must not decide the price, and a fee takes the place of
    /// headphones. Headphones are compared only for a free play, and if there are too few, the
    /// player is offered some.
    /// </summary>
    protected override void OnStart()
    {
        if (Week.IsExpired())
            LoadNewDay();
        else if (GameControl.StarLeagueFee is { } price)
            AskForFee(price);
        else if (UserControl.Headphone >= GameControl.StarLeagueHeadphones)
            SetStateInstallCheck();
        else
            PlayRoads.OfferHeadphones();
    }

    /// <summary>Loads the new day if it begins while the scene is open.</summary>
    void LoadNewDay()
    {
        Toast.Tell(STARLEAGUE_NEW_DAY);
        // The ranking is fetched before the week's songs, so that UpdateLeagueInfo shows new
        // numbers. If the request fails, the scene stays as it is, and the next press of start or
        // change tries again.
        GlimmerixLeagueControl.GetRank(LoadingIndicator.Until(code =>
        {
            if (code.IsOk && IsOpened)
                SetStateLoadingData();
        }));
    }

    void AskForFee(int price)
    {
        // Read once, so that the balance, the shortage popup and the store all refer to the same
        // currency.
        bool inPoints = GameControl.IsStarLeagueFeeInPoints;
        sceneView.GiveWay();
        if ((inPoints ? UserControl.RhythmPoint : UserControl.Diamond) < price)
        {
            _ = inPoints ? ViewControl.OpenRhythmPointShortagePopup(ToStore) : ViewControl.OpenDiamondShortagePopup(ToStore);
            return;
        }

        StarLeagueFeePlayPopup.Params p = fee.Into(new StarLeagueFeePlayPopup.Params
        {
            PaymentCat = CommonControl.GetValue(CommonCodes.STARLEAGUE_PLAY_FEE_TYPE, 0), price = price,
        });
        ViewControl.OpenPopup<StarLeagueFeePlayPopup>(p, (_, result) =>
        {
            ShowAgain();
            if (!result.isOk || !IsOpened)
                return;

            // The day can end while the popup is open, so expiry is tested again before the play
            // goes on.
            if (Week.IsExpired())
                LoadNewDay();
            else
                SetStateInstallCheck();
        });

        void ToStore()
        {
            ShowAgain();
            StoreAssist.Open(inPoints ? StorePopup.TYPE.RhythmPoint : StorePopup.TYPE.Diamond);
        }
    }

    /// <summary>Starts the play. In the star league, adverts can't replace headphones.</summary>
    protected override void OnInstalled(MusicControl.Data song) => LoadRankData(
        song,
        !GameControl.IsGlimmerixLeague ? (TutorialControl.IsCompleted ? 1 : 0)
            : GameControl.StarLeagueFee is null ? GameControl.StarLeagueHeadphones
            : 0,
        hasVoice: false);
}
