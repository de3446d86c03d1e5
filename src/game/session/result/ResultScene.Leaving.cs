/*
 * Takes the player out of the result, through steps that each enter a STATE and call the next one.
 * OnLobby, OnSelectMusic and OnRetry pass the wanted scene to SetStateLeave, which either keeps it
 * in dueExit until the rewards are done or begins leaving. Usually the ranking is fetched, then
 * come the popup for an overtaken player, the gift and the check for a hidden song, and
 * SetStateNextScene opens the scene in target. A star league play goes from the ranking straight
 * to SetStateNextScene, and a hidden song is loaded in place of target.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using SCENE = Glimmerix.App.SceneControl.SCENE_TYPE;

namespace Glimmerix.Session;

/// <summary>Leaves the result. Before that come the changes in the league, and sometimes a hidden song follows.</summary>
public sealed partial class ResultScene
{
    static readonly NoticeTexts
        overtaking = new(RESULT_RANKING_REVERSAL_POP_ICON, RESULT_RANKING_REVERSAL_POP_TITLE, 0, RESULT_RANKING_REVERSAL_POP_BTN1),
        gift = new(LEAGUE_GIVE_HEADPHONE_POP_ICON, LEAGUE_GIVE_HEADPHONE_POP_TITLE, LEAGUE_GIVE_HEADPHONE_POP_MSG,
            LEAGUE_GIVE_HEADPHONE_POP_BTN1);

    SCENE target;

    /// <summary>The player's place in the league before this play. Null if there was none.</summary>
    int? prevRanking;

    /// <summary>Whether the top bar shows that a headphone is used. It doesn't if an advert has paid.</summary>
    bool isConsumeAnimation = true;

    public void OnLobby()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetStateLeave(SCENE.Lobby);
    }

    public void OnSelectMusic()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetStateLeave(PlayRoads.SongList);
    }

    public void OnRetry()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // An accepted advert sets this to false, so each retry starts with true again.
        isConsumeAnimation = true;

        // The headphones for overtaking others are added only while leaving, but they can already pay for this.
        if (UserControl.Headphone < 1 && whelmCount < 1 && !ADControl.IsEnabled(ADType.GamePlay))
        {
            PlayRoads.OpenListForRetry(this, PlayRoads.RetryFromList);
            return;
        }

        // The && binds first, so an ordinary song starts again at once, and so does a failed
        // challenge with tries left, such as TryCount 2. A cleared challenge, or a failed one with
        // TryCount 0, first asks the player below.
        if (!isChallengeMission || !isChallengeMissionCleared && GameControl.ChallengeMission.TryCount > 0)
        {
            SetStateLeave(SCENE.IngameLoading);
            return;
        }

        ViewControl.OpenLocalePopup(
            isChallengeMissionCleared ? PopupCodes.RETRY_CHALLENGE_SUCCEEDED : PopupCodes.RETRY_CHALLENGE_FAILED,
            playsAgain => SetStateLeave(playsAgain ? SCENE.IngameLoading : SCENE.SelectMusic));
    }

    void SetStateLeave(SCENE scene)
    {
        // After a skip the back key and the top bar work, but the player may leave only after getting the rewards.
        if (State < (int)STATE.Complete)
        {
            // Only the last wish is kept. OpenExits passes it to SetStateLeave again once the
            // state is Complete.
            dueExit = scene;
            return;
        }

        target = scene;
        // Leaving has already begun, for instance when the player declined the advert for a retry.
        // Only target changes then, and the ranking and the popups aren't gone through again.
        if (State > (int)STATE.Complete)
        {
            SetStateNextScene();
            return;
        }

        if (!Enter(STATE.Leave))
            return;

        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.Game;
        Enter(STATE.LeagueWeeklyRank);
        LoadingIndicator.Active();

        // If the ranking can't be fetched, the player can still leave.
        if (GameControl.IsGlimmerixLeague)
        {
            GlimmerixLeagueControl.GetRank(_ => SetStateNextScene());
            return;
        }

        // SetStateLeagueRankingReversal compares this with MyRanking after the reply, so it has to
        // be read before the request.
        prevRanking = LeagueControl.MyRanking?.Rank;
        LeagueControl.GetRank(_ => SetStateLeagueRankingReversal());
    }

    static RankingItem.Params Row(Ranking? entry, RankingItem.PLACE place, RankingItem.TYPE type) =>
        ViewControl.GetRankingItemViewData(
            entry, place, LeagueControl.LeagueClass, type, shared: null, is1stEffect: false, sizeRefresh: false);

    static List<WWWFile.DownloadPath> PicturesOf(IEnumerable<Ranking?> entries)
    {
        List<WWWFile.DownloadPath> pictures = [];
        foreach (Ranking? entry in entries)
            entry?.ExtractPath(pictures);
        return pictures;
    }

    void SetStateLeagueRankingReversal()
    {
        if (!Enter(STATE.LeagueRankingReversal))
            return;

        // A smaller rank is better: after a move from 7 to 5, the check 5 < 7 holds and the popup
        // shows the entry at rank 6 as overtaken. With prevRanking null the comparison is false,
        // so a first ranking brings no popup.
        if (LeagueControl.MyRanking is not { } mine || !(mine.Rank < prevRanking) || !TutorialControl.IsCompleted
            || LeagueControl.Find(mine.Rank + 1) is not { } overtaken)
        {
            SetStateLeagueRankingReward();
            return;
        }

        OpenWithPictures<LeagueRankingReversalPopup>(overtaking.Into(new LeagueRankingReversalPopup.Params
        {
            highItemParams = Row(mine, RankingItem.PLACE.CHANGE_RANK, RankingItem.TYPE.Promote),
            lowItemParams = Row(overtaken, RankingItem.PLACE.CHANGE_RANK, RankingItem.TYPE.Degrade),
        }), PicturesOf([mine, overtaken]), SetStateLeagueRankingReward);
    }

    void SetStateLeagueRankingReward()
    {
        if (!Enter(STATE.LeagueRankingReward))
            return;

        if (whelmCount < 1)
        {
            SetStateCheckHidden();
            return;
        }

        int? myPlace = LeagueControl.MyRanking?.Rank;
        OpenWithPictures<GiveHeadphonePopup>(gift.Into(new GiveHeadphonePopup.Params
        {
            headphone = whelmCount,
            scrollHeader = Say(WEEKLY_LEAGUE_RANKING_TEXT),
            itemParams =
                [.. LeagueControl.RankingList.Select((entry, place) => Row(entry, RankingItem.PLACE.RANKING_RESULT, TypeAt(place)))],
        }), PicturesOf(LeagueControl.RankingList), () =>
        {
            // The gift is taken only when the popup has closed, because TakeGift sets whelmCount
            // to 0 and the popup's rows are marked by it.
            TakeGift();
            SetStateCheckHidden();
        });

        // The row's index in RankingList is compared with Rank directly. With myPlace 4 and
        // whelmCount 2, row 4 is My and rows 5 and 6 are Degrade. Without a ranking myPlace is
        // null, the comparisons are false and the rows get None.
        RankingItem.TYPE TypeAt(int place) => place == myPlace ? RankingItem.TYPE.My
            : place > myPlace && place <= myPlace + whelmCount ? RankingItem.TYPE.Degrade
            : RankingItem.TYPE.None;
    }

    void TakeGift()
    {
        // Only as many as fit are granted: a gift of 3 with room for 2 gives 2, and at the maximum
        // nothing is added. Both counters go to 0 in either case, so the rest isn't offered later.
        int grant = Math.Min(whelmCount, UserControl.MaxHeadphone - UserControl.Headphone);
        UserControl.GivenHeadphones = whelmCount = 0;
        if (grant < 1)
            return;

        UserControl.FreeHeadphone += grant;
        TrackingControl.TrackEvent(TrackingControl.Economy, "earnHP", "normal", null, "quantity", grant, "FREE_leagueOvertake", grant);
    }

    void SetStateCheckHidden()
    {
        if (!Enter(STATE.CheckHidden))
            return;

        ViewControl.IsEscapeResult = true;
        GameControl.SelectedHiddenGame = rehearsalMode ? null : HiddenGameControl.GetHiddenGame();
        if (GameControl.SelectedHiddenGame == null)
        {
            SetStateNextScene();
            return;
        }

        // This replaces the Game mode set in SetStateLeave, and target is ignored on this way.
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.HiddenGame;
        LoadingIndicator.Complete();
        sceneView.ShowTouchLock();
        PlayRoads.FadeToLoading(2);
    }

    void SetStateNextScene()
    {
        if (!Enter(STATE.NextScene))
            return;

        if (target == SCENE.IngameLoading)
        {
            CheckADFreeGamePlay();
            return;
        }

        AssetControl.DeleteMusicFile(AssetPathControl.PATH_FOLDER_SOUND);
        LoadingIndicator.Active();
        SetStateOpenScene(target);
    }

    /// <summary>Offers an advert to a player without a headphone. After declining it, the player can choose another exit.</summary>
    void CheckADFreeGamePlay()
    {
        LoadingIndicator.Complete();
        if (UserControl.Headphone > 0 || GameControl.IsGlimmerixLeague || GameControl.SelectedHiddenGame != null)
        {
            SetStateGoToIngame();
        }
        else if (ADControl.IsEnabled(ADType.GamePlay))
        {
            PlayRoads.OfferAdvert(() =>
            {
                isConsumeAnimation = false;
                SetStateGoToIngame();
            });
        }
    }

    void SetStateGoToIngame()
    {
        sceneView.ShowTouchLock();
        VoiceControl.VoiceType line = isChallengeMission ? VoiceControl.VoiceType.Challenge_Retry : VoiceControl.VoiceType.Game_Retry;
        if (!VoiceControl.IsVoiceUse(line))
            SoundFx.Play(AssetControl.SOUND_START);

        if (isConsumeAnimation && TopViewControl.Instance is { } bar)
        {
            // Go is handed on as a callback here, while without a bar or after an advert it runs
            // at once.
            bar.GetPlayItemCount(out int count);
            bar.PlayConsumeTicket(count, 1, Go);
        }
        else
        {
            Go();
        }

        // If a line is spoken, the fade gets 2.5 in place of 0.5, which leaves time to hear it.
        void Go() => PlayRoads.FadeToLoading(VoiceControl.TryPlay(line) ? 2.5f : 0.5f);
    }
}
