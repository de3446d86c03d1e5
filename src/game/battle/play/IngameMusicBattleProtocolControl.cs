using System.Collections;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Play;
using static Glimmerix.Play.Note;

namespace Glimmerix.Battle;

/// <summary>
/// Links a play to the battle's server: counts down to the common start, reports twice a second, shows the opponent's score, and decides
/// when the play may close. Its timers end with the scene.
/// </summary>
public sealed partial class IngameMusicBattleProtocolControl : Component
{
    const float UsualFinishDelay = 2, FinishSec = 1;

    public IngameMusicBattleItemCycle itemCycle = null!;
    public IngameMusicBattleShield shield = null!;
    public IngameView ingameView = null!;
    public IngameMusicBattleUseEffectView useEffectView = null!;
    public IngameMusicBattleStatusView playerStatusView = null!, enemyStatusView = null!;
    public IngameMusicBattleSyncView syncView = null!;

    /// <summary>The notes that were judged since the last heartbeat.</summary>
    readonly List<PVPNoteInfo> noteInfos = new(32);

    Routine? coHeartBeat;
    bool isFinishDataRecieved, isFinishTimmingOver;
    int enemyScore;

    public static IngameMusicBattleProtocolControl? Instance { get; private set; }

    /// <summary>Whether all notes of the song are through.</summary>
    public bool IsNotePlayEnd { get; set; }

    /// <summary>Whether the play may close. Each of the three conditions may be the last to come true, and then closes it.</summary>
    public bool IsFinish => IsNotePlayEnd && isFinishDataRecieved && isFinishTimmingOver;

    protected override void WakeUp() => Instance = this;

    protected override void Destroying()
    {
        Listen(false);
        if (Instance == this)
            Instance = null;
    }

    public void Init()
    {
        SendHeartbeat(DoHeartbeatWait);
        Listen(true);
        itemCycle.Init(ingameView);
        shield.Init();
        playerStatusView.ShowPlayer(PVPGameServer.MyInfo);
        enemyStatusView.ShowPlayer(PVPGameServer.EnemyInfo);
        IsNotePlayEnd = false;
        isFinishDataRecieved = false;
        isFinishTimmingOver = false;
        enemyScore = 0;
        useEffectView.OnShieldButtonAreaEffect(enable: false);

        // The connection may have failed, or the result come, while the scenes changed and nothing listened.
        if (PVPGameServer.OnErrorDisconnect)
            OnFailure();
        else if (PVPGameServer.MyResult != null)
            EndData();
    }

    void Listen(bool listens)
    {
        BroadcastTunnel<string, (int, int)>.Listen(listens, BroadcastKey.GameServerUse, OnEnemyUseItem);
        BroadcastTunnel<string, (bool, int)>.Listen(listens, BroadcastKey.GameServerPlay, OnPlayData);
        BroadcastTunnel<string, bool>.Listen(listens, BroadcastKey.GameServerResult, OnResult);
        BroadcastTunnel<string, Dictionary<string, object?>>.Listen(listens, BroadcastKey.GameServerReject, OnReject);
    }

    public void OnSyncStart(float sec) => syncView.SetSync(sec);

    /// <summary>Shows the countdown, and returns whether it is over.</summary>
    public bool OnShowSyncScreenEnd() => syncView.ShowSyncScreen();

    public void SetNoteInfo(
        int no, int cardIndex, int score, float posX, float posY, float distance, JUDGEMENT status, int touchID, long time)
    {
        if (!isFinishDataRecieved)
            noteInfos.Add(new PVPNoteInfo(no, cardIndex, score, posX, posY, distance, (int)status, touchID, time));
    }

    /// <summary>Shows who leads. In a tie it is the player.</summary>
    public void RefreshWinnerBG()
    {
        enemyStatusView.SetGone(PVPGameServer.LeaveEnemy == true);
        bool leads = ingameView.Score.CurrentScore >= enemyScore;
        playerStatusView.SetWinBGSet(leads);
        enemyStatusView.SetWinBGSet(!leads);
    }

    /// <summary>Called when the last note has reached the line.</summary>
    public void OnGameEnd()
    {
        SendHeartbeat(DoHeartbeatResult);
        Later(MusicBattleCommonControl.GetFloat(MusicBattleCommonCodes.NOTE_FINISH_DELAY, UsualFinishDelay), () =>
        {
            MusicBattleControl.PlaySoundFx(MusicBattleControl.SOUND_TYPE.GameOver);
            TrackingControl.TrackEvent("musicbattle_finish", PVPGameServer.LeaveEnemy == true ? "1playerFinished" : "2playersFinished", 1);
            useEffectView.OnFinish();
            Later(FinishSec, () =>
            {
                isFinishTimmingOver = true;
                CloseIfFinished();
            });
        });
    }

    void SendHeartbeat(Action act)
    {
        coHeartBeat?.Stop();
        coHeartBeat = isFinishDataRecieved ? null : StartRoutine(Heartbeats.Every(Heartbeats.GameServerSec, act));
    }

    void DoHeartbeatWait()
    {
        PVPGameServer.HeartBeat_Waiting();
        if (syncView.IsSyncEnd)
            SendHeartbeat(DoHeartbeatPlay);
    }

    void DoHeartbeatPlay()
    {
        PVPGameServer.HeartBeat_Play(noteInfos, ingameView.Score.CurrentScore);
        noteInfos.Clear();
    }

    void DoHeartbeatResult()
    {
        PVPGameServer.HeartBeat_Result(
            Count(JUDGEMENT.Miss), Count(JUDGEMENT.Good), Count(JUDGEMENT.Perfect), Count(JUDGEMENT.SuperPerfect),
            ingameView.Score.CurrentScore);

        int Count(JUDGEMENT judgement) => ingameView.JudgementCount[(int)judgement];
    }

    void OnPlayData((bool Missed, int Score) play)
    {
        if (play.Missed)
            enemyStatusView.OnMiss();
        enemyStatusView.SetScore(enemyScore = Math.Max(0, play.Score));
        RefreshWinnerBG();
    }

    void OnResult(bool isWin) => EndData();

    void OnReject(Dictionary<string, object?> reject)
    {
        if (BattleMessage.Disconnects(reject))
            OnFailure();
        else if (IsNotePlayEnd && PVPGameServer.IsUnkept)
            EndData();
    }

    /// <summary>Tells the player that the connection is lost. The song goes on.</summary>
    void OnFailure()
    {
        itemCycle.View.PlayAnimation_NetworkFail();
        EndData();
    }

    /// <summary>Stops reporting to the server and listening to it.</summary>
    void EndData()
    {
        isFinishDataRecieved = true;
        coHeartBeat?.Stop();
        Listen(false);
        PVPGameServer.Disconnect();
        useEffectView.OnShieldButtonAreaEffect(enable: false);
        CloseIfFinished();
    }

    void CloseIfFinished()
    {
        if (IsFinish)
            ingameView.OnClose();
    }

    void Later(float seconds, Action then)
    {
        StartRoutine(Waiting());

        IEnumerator Waiting()
        {
            yield return After.Seconds(seconds);
            then();
        }
    }
}
