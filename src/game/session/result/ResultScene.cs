/*
 * Runs the end of a play as a chain of states, in which each SetState method enters its state,
 * does its work and calls the next one, either at once or from a callback. OnOpen copies the
 * results and the chosen song out of GameControl, fills and locks the view and starts the chain at
 * Wait. The server's answer arrives in OnStageCompleted, which refills ProvideControl, and
 * SetStateCheckChallenge reads that before the star animation begins. Buttons and broadcasts reach
 * the scene through the handlers of BindEvents, which OnClose takes off again.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;

namespace Glimmerix.Session;

/// <summary>
/// Tells how a play went. It completes the play on the server, shows stars, counts and scores, opens the popups of records and rewards one
/// after the other, and then waits for the player to leave.
/// </summary>
public sealed partial class ResultScene : Scene
{
    /// <summary>
    /// The first six states are entered in the order in which they stand here.
    /// </summary>
    public enum STATE
    {
        Wait, WaitDone, CheckPriorMusic, CompleteStage, CheckChallenge, MusicGetRank,
        StarAnim, NoteCountAnim, ScoreAnimWait, NoteToScoreAnim, ScoreAnim, StageAnim,
        NewRecord, MonthlyAchievement, RankingLeaderCard, ResultReward, Complete,
        Leave, LeagueWeeklyRank, LeagueRankingReversal, LeagueRankingReward, CheckHidden, NextScene,
    }

    /// <summary>
    /// The grants of these tags are added after the clear reward, in this order.
    /// </summary>
    static readonly string[] bonusTags = [GrantTags.BurningTime, GrantTags.Comeback, GrantTags.League, GrantTags.Anniversary];

    ResultView sceneView = null!;
    GameControl.Results results = null!;

    /// <summary>The song that was played. It is kept here, since the selection changes when a hidden song follows.</summary>
    MusicControl.Data song = null!;
    MusicRankingControl.MusicRanking? worldRanker;

    /// <summary>How many players were overtaken in the league. The player gets a headphone for each.</summary>
    int whelmCount;
    int challengeTargetScore;
    bool isChallengeMission, rehearsalMode, isAnimationSkip;

    /// <summary>Always true without a challenge: then a play that was finished is cleared.</summary>
    bool isChallengeMissionCleared;

    /// <summary>The scene that the player chose before the rewards were finished.</summary>
    SceneControl.SCENE_TYPE? dueExit;

    protected override void OnOpen()
    {
        // Nothing is checked for null here, so the results and the selected music must be set
        // before the scene opens.
        sceneView = (ResultView)SceneViewComponent!;
        results = GameControl.ResultsInstance!;
        song = GameControl.SelectedMusic!;
        Capabilities[CapabilityTopView] = "";
        BgmPlayer.PlaySingle(AssetControl.BGM_RESULT, loop: true, 0.7f, isStreaming: true);
        rehearsalMode = GameControl.RehearsalModeState;
        BindEvents();

        Difficult difficult = GameControl.SelectedDifficult;
        // An unlock mission goes first: if the song and difficulty belong to one, the challenge is
        // ignored, and its target score can't make the play count as failed.
        isChallengeMission = !GameControl.UnlockMission.IsMision(song, difficult)
            && GameControl.ChallengeMission.IsMision(song.Code, difficult);
        challengeTargetScore = GameControl.ChallengeMission.TargetScore;

        FillView();
        sceneView.SetExits(hasRetry: !GameControl.IsGlimmerixLeague && GameControl.SelectedHiddenGame == null);
        sceneView.ShowFirstState();
        // The lock must be on before the chain starts, because OnBack looks at it to decide
        // whether the player may leave.
        sceneView.ShowTouchLock();
        SetStateWait();
    }

    protected override void OnClose()
    {
        SceneControl.IsUpdateGC = true;
        // Going through all values of the enum covers new view events by itself. A new broadcast,
        // however, needs its own Remove, with the same method that was added.
        foreach (ResultView.EVENT key in Enum.GetValues<ResultView.EVENT>())
            sceneView.RemoveEvent(key);
        BroadcastTunnel<string, object[]>.Remove(BroadcastKey.AutographResultRefresh, OnRefreshAutograph);
        BroadcastTunnel<string, object[]>.Remove(BroadcastKey.TopViewShare, OnTopViewShare);
        // ShowTouchLock has locked the top view as well, so a scene that closes while locked has
        // to release it.
        TopViewControl.Instance?.TouchLockEnable(false);
    }

    protected override void OnUpdate() => SleepTimeoutWrapper.UpdateSystemSetting();

    protected override void OnBack()
    {
        // Back does the same as the button for choosing a song, but not while the lock is on.
        if (!sceneView.IsTouchLockActive)
            OnSelectMusic();
    }

    void BindEvents()
    {
        sceneView.On(ResultView.EVENT.Card, () => SwitchPanel(sceneView.ShowCardList));
        sceneView.On(ResultView.EVENT.Note, () => SwitchPanel(sceneView.ShowNoteCount));
        sceneView.On(ResultView.EVENT.Lobby, OnLobby);
        sceneView.On(ResultView.EVENT.SelectMusic, OnSelectMusic);
        sceneView.On(ResultView.EVENT.Retry, OnRetry);
        sceneView.On(ResultView.EVENT.Skip, OnSkip);
        sceneView.On(ResultView.EVENT.StarSound, (string? name) => OnStarSound(name));
        BroadcastTunnel<string, object[]>.Add(BroadcastKey.AutographResultRefresh, OnRefreshAutograph);
        BroadcastTunnel<string, object[]>.Add(BroadcastKey.TopViewShare, OnTopViewShare);

        static void SwitchPanel(Action show)
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            show();
        }
    }

    public void OnSkip()
    {
        // A skip during loading is dropped whole. The button stays, so the player can press it
        // again.
        if (LoadingIndicator.IsActive)
            return;

        isAnimationSkip = true;
        sceneView.HideSkipBtn();
        sceneView.HideTouchLock();
    }

    /// <summary>
    /// Serves the broadcast as well as the direct call after the preload, neither of which needs
    /// the argument.
    /// </summary>
    void OnRefreshAutograph(object[]? _) => sceneView.Live()?.SetSelectMusicBtn(ArtistPackDataControl.AutographPack);

    void SetStateWait()
    {
        Enter(STATE.Wait);
        LoadingIndicator.Active();
        // The autograph is loaded before the screen opens. Without a pack the list holds a null.
        // The task then moves on only once the view's hierarchy is done.
        AssetControl.PreloadTexture([ArtistPackDataControl.AutographPack?.AutographOn(AutographButton.SelectMusic)], () =>
        {
            OnRefreshAutograph(null);
            AddStateTask(() =>
            {
                if (sceneView.IsDoneHierarchy)
                    SetStateWaitDone();
            });
        });
    }

    void SetStateWaitDone()
    {
        Enter(STATE.WaitDone);
        LoadingIndicator.Complete();
        Fade.Close();
        sceneView.openAnim.Play();
        // The next state doesn't wait for the opening animation, so the requests run while it
        // plays.
        SetStateCheckPriorMusic();
    }

    /// <summary>Fetches the missions of the songs that this play may unlock, before the server counts the play.</summary>
    void SetStateCheckPriorMusic()
    {
        Enter(STATE.CheckPriorMusic);
        // Songs that are already cleared are left out. The callback ignores its argument, so the
        // play is completed whatever the answer holds.
        MusicContentsMissionControl.GetContentMissionList_MusicCheck(
            MusicControl.FindPriorMusicTarget(song.Code).FindAll(static code => !GameControl.IsCleared(MusicControl.GetData(code))),
            LoadingIndicator.Until(_ => SetStateCompleteStage()));
    }

    void SetStateCompleteStage()
    {
        // If Enter refuses the state, the play must not be sent.
        if (!Enter(STATE.CompleteStage))
            return;

        LoadingIndicator.Active();
        if (GameControl.IsGlimmerixLeague)
            GameControl.GlimmerixLeagueComplete(OnStageCompleted);
        else
            GameControl.StageComplete(OnStageCompleted);
    }

    void OnStageCompleted(int result, List<ProvideControl.Data>? granted, int count)
    {
        LoadingIndicator.Complete();
        // A failed answer ends the chain here: the rewards stay as they were and CheckChallenge
        // isn't entered.
        if (!result.IsOk)
        {
            ApiExceptControl.Except(Client.NetworkHandler.lastErrorCode, null);
            return;
        }

        // Emptied first, so that rewards from before don't mix with these. The clear reward goes
        // in ahead of the loop, whose second call refers to it.
        ProvideControl.Clear();
        ProvideControl.AddRewards(granted, GrantTags.ClearReward);
        foreach (string tag in bonusTags)
        {
            ProvideControl.AddRewards(granted, tag);
            ProvideControl.AddResultRhythmPoint(tag, GrantTags.ClearReward);
        }

        UserControl.GivenHeadphones = whelmCount = count;
        TrackingBusinessControl.SendProvideList(granted, null, GameControl.IsGlimmerixLeague ? "glimmerixLeague" : "play");
        SetStateCheckChallenge();
    }

    void SetStateCheckChallenge()
    {
        if (!Enter(STATE.CheckChallenge))
            return;

        // Without a league grant the quantity is null, which hides the weekly bonus.
        sceneView.scoreView.SetBonusScoreTxt(
            Say(LocaleCodes.INGAME_RESULT_BONUS_POINT_WEEKLY_TEXT),
            ProvideControl.FindProvide(GrantTags.League)?.Data.Quantity);
        // Reaching the target is enough: with a target of 5000, a score of 5000 clears and 4999
        // fails. A play without a challenge counts as cleared, but neither branch below runs for
        // it.
        isChallengeMissionCleared = !isChallengeMission || results.TotalScore >= challengeTargetScore;
        if (!isChallengeMissionCleared)
            GameControl.ChallengeMission.CheckMissionStateClear();
        else if (isChallengeMission)
            GameControl.ChallengeMission.Clear();

        // This state sends no request. It looks the song up in the ranking map that is already
        // there, and worldRanker stays null if the map or the song's entry is missing.
        Enter(STATE.MusicGetRank);
        worldRanker = MusicRankingControl.Map?.GetValueOrDefault(song.Code)?.WorldRanker;
        SetStateStarAnim();
    }
}
