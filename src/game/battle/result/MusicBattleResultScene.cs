using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using EVENT = Glimmerix.Battle.MusicBattleResultView.EVENT;
using NOTE_TYPE = Glimmerix.Session.ResultControl.NOTE_TYPE;
using ViewState = Glimmerix.Battle.MusicBattleResultInfoView.ViewState;

namespace Glimmerix.Battle;

/// <summary>
/// Shows the result of a battle: the scores count up, then come the outcome and the rewards. After that the player goes to the lobby or
/// into the next battle.
/// </summary>
public sealed partial class MusicBattleResultScene : Scene
{
    public enum STATE
    {
        CheckRanking, Wait, WaitDone, AnimDelay, TopAnim, NoteAnim, TotalSkillAnim, TopHighlightAnim, SumScoreAnim, EndAnim,
        Judgment, ResultReward, Complete, Leave, RankingReversal, End,
    }

    static readonly NOTE_TYPE[] judgements = [NOTE_TYPE.SuperPerfect, NOTE_TYPE.Perfect, NOTE_TYPE.Good, NOTE_TYPE.Miss];

    static readonly NoticeTexts
        earned = new(RESULT_GAME_REWARDS_POP_ICON, RESULT_GAME_REWARDS_POP_TITLE, REWARD_OBTAINED_MESSAGE, RESULT_GAME_REWARDS_POP_BTN1),
        noResult = new(NET_DOWNLOAD_FAILED_POP_ICON, MUSIC_BATTLE_TEXT, MUSIC_BATTLE_RESULT_MISSING, MUSIC_BATTLE_RESULT_SCENE_LOBBY_TEXT);

    MusicBattleResultView sceneView = null!;

    internal static void OpenLobby()
    {
        LoadingIndicator.Active();
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.Lobby);
    }

    protected override void OnOpen()
    {
        sceneView = (MusicBattleResultView)SceneViewComponent!;
        BgmPlayer.PlaySingle(AssetControl.BGM_RESULT, loop: true, 0.7f, isStreaming: true);
        sceneView.OnPress(EVENT.Lobby, () => Leave(OpenLobby));
        sceneView.OnPress(EVENT.MusicBattle, () => Leave(OpenMusicBattle));
        sceneView.OnPress(EVENT.HitScore, () => sceneView.SetViewState(ViewState.HitScore));
        sceneView.OnPress(EVENT.SkillScore, () => sceneView.SetViewState(ViewState.SkillScroe));
        sceneView.On(EVENT.SkipA, () => Skip(ref isAnimationSkipSectionA, sceneView.btnSkipSectionA));
        sceneView.On(EVENT.SkipB, () => Skip(ref isAnimationSkipSectionB, sceneView.btnSkipSectionB));
        LoadingIndicator.Complete();
        Fade.Close();

        sceneView.Hide();
        sceneView.SetTouchLock(true);
        sceneView.btnSkipSectionB.Active = false;
        sceneView.leftInfoView.SetTopScore(0);
        sceneView.rightInfoView.SetTopScore(0);
        sceneView.SetViewState(ViewState.HitScore);

        // With this, the lobby will show the season's result when the season is over.
        if (MusicBattleControl.CurrentRewardSeasonCode == MusicBattleControl.NoSeason)
            MusicBattleControl.SetCurrentRewardSeasonCode(MusicBattleControl.CurrentSeasonCode);
        PVPMatchServer.ClearValue();
        SetStateWait();
    }

    protected override void OnClose()
    {
        foreach (EVENT key in Enum.GetValues<EVENT>())
            sceneView.RemoveEvent(key);
        PVPGameServer.ClearValue();

        // The result is gone now, so the next scene's way back leads past it.
        SceneControl.ForceSetPrevScene(SceneControl.SCENE_TYPE.Lobby);
    }

    protected override void OnBack()
    {
        if (State < (int)STATE.Complete)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        Leave(OpenLobby);
    }

    void SetStateWait()
    {
        Enter(STATE.Wait);
        LoadingIndicator.Active();
        AssetControl.PreloadTexture([GameControl.SelectedPVPMusic?.AlbumImagePath, FaceOf(isMe: true), FaceOf(isMe: false)], () =>
            AddStateTask(() =>
            {
                if (sceneView.IsDoneHierarchy)
                    SetStateWaitDone();
            }));
    }

    void SetStateWaitDone()
    {
        Enter(STATE.WaitDone);
        LoadingIndicator.Complete();
        if (!MusicBattleControl.IsExistGameInfo)
        {
            Popup.OnResultCallback leave = static (_, _) => CatchUp(OpenLobby);
            if (PVPGameServer.IsUnkept)
                ViewControl.OpenClientStorageErrorPopup((int)PVPResponseCode.MYSQL_ERROR, leave, AppPaths.Persistent);
            else
                ViewControl.OpenPopup("System/Popup_Notice_1Btn", noResult.ToParams(), leave);
            return;
        }

        sceneView.Show();
        sceneView.RefreshMusic(GameControl.SelectedPVPMusic, Say(MUSIC_BATTLE_TEXT));
        if (PVPGameServer.OnErrorDisconnect)
            Toast.Tell(DUEL_LOST_TITLE);
        sceneView.leftInfoView.Refresh(GetSideParams(isMe: true));
        sceneView.rightInfoView.Refresh(GetSideParams(isMe: false));
        if (MusicBattleControl.TotalScoreResultState == MusicBattleResultState.Draw && !PVPGameServer.OnErrorDisconnect)
            TrackingControl.TrackEvent("musicbattle_result", Own.score == 0 ? "drawScoreUnder" : "drawScoreMoreThan", 1);
        SetStateAnimDelay();
    }

    static WWWFile.DownloadPath? FaceOf(bool isMe) =>
        (isMe ? UserControl.ProfileCode : MusicBattleControl.EnemyInfo?.profileImage) is { } code ? ViewControl.ToProfilePath(code) : null;

    static MusicBattleResultInfoView.Params GetSideParams(bool isMe) => new()
    {
        profile = FaceOf(isMe), nickname = (isMe ? UserControl.Nickname : MusicBattleControl.EnemyInfo!.nickName) ?? "",
        hitText = Say(MUSIC_BATTLE_RESULT_SCENE_HIT_TEXT), skillText = Say(MUSIC_BATTLE_RESULT_SKILL_TEXT),
        scoreText = Say(MUSIC_BATTLE_RESULT_SCENE_SCORE_TEXT), totalText = Say(MUSIC_BATTLE_RESULT_TOTAL_TEXT),
        totalSkillScoreText = Say(MUSIC_BATTLE_RESULT_SKILL_SCORE_TEXT),
        skillScores = [.. judgements.Select(type => MusicBattleControl.GetJudgmentSkillScore(type, isMe))],
        notes = judgements.Sum(type => MusicBattleControl.GetJudgmentCount(type, isMe)),
        scoreResultState = isMe
            ? MusicBattleControl.ScoreResultState
            : (MusicBattleResultState)(MusicBattleResultState.Lose - MusicBattleControl.ScoreResultState),
    };

    void SetStateJudgment()
    {
        Enter(STATE.Judgment);
        MusicBattleJudgmentAssist.Open(SetStateResultReward);
    }

    void SetStateResultReward()
    {
        if (!Enter(STATE.ResultReward))
            return;

        if (MusicBattleControl.ResultRewards is not { } rewards)
        {
            SetStateComplete();
            return;
        }

        CardBookControl.RegistWithProvideList(rewards, _ =>
        {
            ProvideControl.Clear();
            ProvideControl.AddRewards(rewards, GrantTags.MusicBattle);
            ProvideControl.AddParams(ProvideControl.Param.NewCards);
            ProvideControl.Open(
                ProvideControl.Param.Saying(earned) with { type = ProvideControl.TYPE.Rhythm },
                _ => SetStateComplete(), GrantTags.MusicBattle);
        }, "", ignoreGradeup: false);
    }

    void SetStateComplete()
    {
        if (Enter(STATE.Complete))
            sceneView.SetTouchLock(false);
    }

    /// <summary>Leaves the scene. If the player has overtaken somebody in the season's ranking, that is shown first.</summary>
    void Leave(Action exit)
    {
        // The touch lock doesn't stop the keyboard.
        if (State < (int)STATE.Complete)
            return;

        if (State > (int)STATE.Complete)
        {
            exit();
            return;
        }

        Enter(STATE.RankingReversal);
        MusicBattleReversalAssist.Open(() =>
        {
            if (!Enter(STATE.End))
                return;

            if (PVPGameServer.OnErrorDisconnect)
                CatchUp(exit);
            else
                exit();
        });
    }

    /// <summary>Updates the player's data first: the server may have counted a battle whose result never arrived.</summary>
    static void CatchUp(Action exit)
    {
        Action caughtUp = LoadingIndicator.Until(exit);
        UserControl.UpdatePlayerInfo(_ => InventoryControl.UpdateCards(caughtUp));
    }

    static void OpenMusicBattle()
    {
        if (MusicBattleControl.IsOpenMusicBattle)
            MusicBattleAssist.Open(callback: null, closeCallback: null, isAutoOpenLobby: true);
        else
            ViewControl.OpenMusicBattleEndSeasonPopup(OpenLobby);
    }
}
