/*
 * Shows what the play has brought as a chain of popups: new record, monthly achievement, leader
 * card, rewards. Each step enters its state, opens its popup if there is something to show, and
 * hands on the next step to be called afterwards; with nothing to show it calls that step itself.
 * The chain ends in SetStateComplete, after which OpenExits unlocks the exits and carries out one
 * that was chosen earlier. A star league play joins at SetStateResultReward and a rehearsal at
 * SetStateComplete, so both skip the records.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Session;

/// <summary>The popups for everything that the play has brought, one after the other.</summary>
public sealed partial class ResultScene
{
    static readonly NoticeTexts
        newRecord = new(RESULT_NEW_RECORD_POP_ICON, RESULT_NEW_RECORD_POP_TITLE_MY, 0, RESULT_NEW_RECORD_POP_BTN1),
        newLeader = new(
            RESULT_RANKING_LEADER_CARD_POP_ICON, RESULT_RANKING_LEADER_CARD_POP_TITLE, RESULT_RANKING_LEADER_CARD_POP_MESSAGE,
            RESULT_RANKING_LEADER_CARD_POP_BTN1),
        earned = new(RESULT_GAME_REWARDS_POP_ICON, RESULT_GAME_REWARDS_POP_TITLE, REWARD_OBTAINED_MESSAGE, RESULT_GAME_REWARDS_POP_BTN1),
        dayIsOver = new(STARLEAGUE_ICON, STARLEAGUE_TITLE, STARLEAGUE_OVER_DAY_MSG, STARLEAGUE_OVER_DAY_OK);

    /// <summary>Opens a popup when its pictures are loaded, and calls <paramref name="next"/> when it has closed.</summary>
    void OpenWithPictures<T>(Popup.Params p, IEnumerable<WWWFile.DownloadPath?> pictures, Action next) where T : Popup =>
        AssetControl.PreloadBusy(pictures, () =>
        {
            // The scene can close while the pictures load. Then the popup isn't opened, next isn't
            // called, and the chain stops here.
            if (IsOpened)
                ViewControl.OpenPopup<T>(p, (_, _) => next());
        });

    void SetStateNewRecord()
    {
        Enter(STATE.NewRecord);
        if (!results.IsNewRecord)
        {
            SetStateMonthlyAchievement();
            return;
        }

        SoundFx.Play(AssetControl.SOUND_NEWRECORD);
        bool isWorldRecord = IsWorldRecord();
        // newRecord is static and shared by all results, so the world title goes into a copy.
        NewRecordPopup.Params p = (isWorldRecord ? newRecord with { Title = RESULT_NEW_RECORD_POP_TITLE_WORLD } : newRecord).Into(
            new NewRecordPopup.Params
            {
                profilePath = ViewControl.ToProfilePath(UserControl.ProfileCode), nickname = UserControl.Nickname,
                specialUserCode = UserControl.MySpecialUserType, trophyIndex = (int)LeagueControl.LeagueClass,
                className = LeagueControl.ClassName,
                albumPath = song.AlbumImagePath, musicName = song.MusicName, score = results.TotalScore.ToCommaSeparatedStringI(),
                isWorldRecord = isWorldRecord,
            });
        OpenWithPictures<NewRecordPopup>(p, [p.profilePath, p.albumPath], SetStateMonthlyAchievement);
    }

    /// <summary>
    /// The score must beat worldRanker, so a tie is no record, while a missing worldRanker is no
    /// obstacle. The song's record must also belong to the current season, and a season of -1 rules
    /// it out. Before QualifyingEnd the total must reach the song's qualifying score. After it that
    /// limit is gone, and at exactly that moment neither side holds and the result is false.
    /// </summary>
    bool IsWorldRecord()
    {
        int season = RecordControl.GetCurrentWorldRecordCode();
        DateTime now = TimeControl.CurrentTime;
        DateTime change = WorldRecordControl.QualifyingEnd;
        return !(worldRanker?.Score >= results.TotalScore) && season != -1 && GameControl.GetRecord(song.Code)?.seasonCode == season
            && (now > change || now < change && results.TotalScore >= song.WorldrecordQualifyingScore);
    }

    void SetStateMonthlyAchievement()
    {
        if (!Enter(STATE.MonthlyAchievement))
            return;

        if (results.IsMonthlyAchievement)
            ViewControl.OpenMonthlyAchievementPopup(SetStateRankingLeaderCard);
        else
            SetStateRankingLeaderCard();
    }

    void SetStateRankingLeaderCard()
    {
        if (!Enter(STATE.RankingLeaderCard))
            return;

        // If mine.CardItem is null, no card is shown yet and the score doesn't matter. Otherwise
        // the total must be above TopRecord's score: 500 against 500 brings no popup, and neither
        // does a missing TopRecord, because a comparison with null is false.
        if (LeagueControl.MyRanking is not { } mine || results.LeaderCard is not { } leader
            || !(mine.CardItem == null || mine.TopRecord?.Score < results.TotalScore) || !CardItemCheck(mine.CardItem, leader))
        {
            SetStateResultReward();
            return;
        }

        List<WWWFile.DownloadPath> pictures = [];
        mine.ExtractPath(pictures);
        leader.ExtractSmallImagePath(pictures);
        OpenWithPictures<LeagueLeaderCardPopup>(newLeader.Into(new LeagueLeaderCardPopup.Params
        {
            profilePath = ViewControl.ToProfilePath(mine.ProfileCode), nickname = UserControl.Nickname,
            specialUserCode = UserControl.MySpecialUserType, score = results.TotalScore,
            prevCardParams = ViewControl.GetSmallCardViewData(mine.CardItem, artistData: null, isStencil: true),
            nextCardParams = ViewControl.GetSmallCardViewData(leader, artistData: null, isStencil: true),
        }), pictures, SetStateResultReward);
    }

    /// <summary>Whether the league will show another card from now on. A new level of the same card doesn't count.</summary>
    static bool CardItemCheck(InventoryControl.CardItem? shown, InventoryControl.CardItem next) =>
        shown == null || (shown.CardID, shown.Grade) != (next.CardID, next.Grade);

    async void SetStateResultReward()
    {
        if (!Enter(STATE.ResultReward))
            return;

        // goods serves as a pattern: each grant below uses a copy with its own type, and the copy
        // for Rhythm goes to Open, not to AddParams.
        ProvideControl.Param cards = ProvideControl.Param.NewCards, goods = ProvideControl.Param.Saying(earned);
        ProvideControl.AddParams(cards);
        if (results.IsChallengeMode)
            ProvideControl.AddParams(goods with { type = ProvideControl.TYPE.Ticket });
        if (results.StarCount > 0 && GameControl.UnlockMission.IsMision(song, GameControl.SelectedDifficult))
        {
            ProvideControl.AddParams(goods with { type = ProvideControl.TYPE.Unlock });

            // The song is unlocked now, so playing it again is no mission any more.
            GameControl.UnlockMission.Update();
        }

        if (GameControl.IsGlimmerixLeague)
            ProvideControl.AddParams(goods with { type = ProvideControl.TYPE.Special });

        // The reward can be doubled by an advert only if it isn't doubled already.
        bool isDoubled = ProvideControl.FindProvide(GrantTags.BurningTime) != null
            || ProvideControl.FindProvide(GrantTags.Comeback) != null;

        // The star league's reply has no reward for a first clear, so a stored one would be from an earlier play.
        if (UserControl.HasFirstClearReward && !GameControl.IsGlimmerixLeague)
            await UserControl.CardRefreshControl!.ProcessCardRefresh(cards);
        // The wait above can outlast the scene, so nothing opens if it has closed meanwhile.
        if (!IsOpened)
            return;

        ProvideControl.Open(goods with { type = ProvideControl.TYPE.Rhythm, showAd = !isDoubled }, hasWatchedAd =>
        {
            // An advert result that fails also leads to SetStateComplete, so the player isn't kept
            // here with locked exits.
            if (hasWatchedAd)
                ADAssist.GetAdRewardResult(SetStateComplete, failed: SetStateComplete);
            else
                SetStateComplete();
        }, GrantTags.ClearReward);
    }

    void SetStateComplete()
    {
        if (!Enter(STATE.Complete))
            return;

        // A missing Music counts as not expired. If the notice is shown, the exits open only after
        // it has closed.
        if (GameControl.IsGlimmerixLeague && GlimmerixLeagueControl.Music?.IsExpired() == true)
            ViewControl.OpenNoticePopup(dayIsOver.ToParams(), _ => OpenExits());
        else
            OpenExits();
    }

    void OpenExits()
    {
        sceneView.HideSkipBtn();
        sceneView.HideTouchLock();
        sceneView.EnableExits(true);
        SleepTimeoutWrapper.SetSystemSetting();
        // The state is Complete by now, so SetStateLeave acts on the scene and doesn't store it
        // again.
        if (dueExit is { } scene)
            SetStateLeave(scene);
    }
}
