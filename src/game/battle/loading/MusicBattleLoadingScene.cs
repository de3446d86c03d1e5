/*
 * Runs the wait before a battle as a chain of states, where a polled task in one state starts the
 * next. Init waits for both players' data, Loading starts the steps and slides the cards in,
 * WaitStart waits for the start time, and GoToIngame fades out and opens the song. A heartbeat
 * task beside them tells the server how far loading has come. Relayed progress moves the sliders,
 * while a disconnecting reject or a failed load ends in GiveUp, which leads back to the lobby.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Platforms;
using Glimmerix.Play;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using Relays = Glimmerix.Util.BroadcastTunnel<string, System.Collections.Generic.Dictionary<string, object?>>;

namespace Glimmerix.Battle;

/// <summary>Comes between a match and its song: shows both players, loads the play, and waits for the server's start time.</summary>
public sealed partial class MusicBattleLoadingScene : PlayLoadingScene
{
    public enum STATE { Init, Loading, WaitStart, GoToIngame }

    /// <summary>How long the cards wait for their pictures before they slide in without them.</summary>
    const float PatienceSec = 3;

    const float FadeOutSec = 0.7f;

    static readonly NoticeTexts stopped =
        new(0, MUSIC_BATTLE_LOADING_ERROR_TITLE, MUSIC_BATTLE_LOADING_ERROR_DESC, MUSIC_BATTLE_LOADING_ERROR_OK_BTN);

    MusicBattleLoadingView sceneView = null!;
    /// <summary>
    /// Stays null until SetStateInit has found a chosen song. Until then GetUserInfo may be called
    /// with null, which doesn't touch it.
    /// </summary>
    MusicControl.Data song = null!;
    Routine? heartbeatTask;
    /// <summary>
    /// At most one of these becomes true: GiveUp does nothing after a handover, and a handover
    /// needs hasFailed to be false.
    /// </summary>
    bool hasFailed, isHandedOver;

    protected override void OnOpen()
    {
        sceneView = (MusicBattleLoadingView)SceneViewComponent!;
        SleepTimeoutWrapper.SetNeverSleep();
        WWWFile.RemoveUnusedRamCacheAll();
        GC.Collect();
        BgmPlayer.StopAll();
        // Listening starts before the first state, so that a reject that arrives from here on
        // reaches GiveUp. The view is set earlier because the handlers use it.
        Listen(true);
        SetStateInit();
    }

    protected override void OnClose()
    {
        base.OnClose();
        CoroutineTaskManager.RemoveTask(heartbeatTask);
        Listen(false);
        // After a handover the connection and the play mode belong to the song's scene. On every
        // other way out they are ended here.
        if (isHandedOver)
            return;

        PVPGameServer.Disconnect();
        GameControl.ResetPlayMode();
    }

    void Listen(bool listens)
    {
        Relays.Listen(listens, BroadcastKey.GameServerLoading, OnLoading);
        Relays.Listen(listens, BroadcastKey.GameServerReject, OnError);
    }

    void SetStateInit()
    {
        SetState(STATE.Init);

        // The play mode is set before anything loads: the loading steps already follow its rules.
        GameControl.ResetPlayMode();
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.MusicBattle;
        IngameView.SetSwitches(isCustomMode: false);
        IngameView.IsLogin = LoginControl.IsLogined;
        sceneView.myInfo.Refresh(GetUserInfo(null));
        sceneView.enemyInfo.Refresh(GetUserInfo(null));
        SetSliders(0);
        GameControl.OpenResults();
        Fade.Close();
        LoadingIndicator.Complete();

        // The connection may have failed while the scenes changed and nothing listened.
        if (GameControl.SelectedPVPMusic is not { } chosen || PVPGameServer.OnErrorDisconnect)
        {
            OnLoadingFailed();
            return;
        }

        IngameView.currentSelectedMusicData = song = chosen;
        sceneView.SetTopCenter(song.AlbumImagePath, song.MusicName, song.DisplayGroupName, Say(MUSIC_BATTLE_LOADING_NAME));
        SoundFx.Play(AssetControl.SOUND_LOADINGCHEER);
        // The state is read at each beat, so one task serves the whole scene. It changes from
        // waiting to loading beats by itself, and goes on with these in WaitStart.
        heartbeatTask = CoroutineTaskManager.AddTask(Heartbeats.Every(Heartbeats.GameServerSec, () =>
        {
            if (State == (int)STATE.Init)
                PVPGameServer.HeartBeat_Waiting();
            else
                PVPGameServer.HeartBeat_Loading(Progress);
        }));
        AddStateTask(() =>
        {
            // Both players must be there in the same poll. Until then the dashes stay and nothing
            // is loaded.
            if ((PVPGameServer.MyInfo, PVPGameServer.EnemyInfo) is not ({ } mine, { } enemy))
                return;

            sceneView.myInfo.Refresh(GetUserInfo(mine));
            sceneView.enemyInfo.Refresh(GetUserInfo(enemy));
            SetStateLoading();
        });
    }

    void SetStateLoading()
    {
        SetState(STATE.Loading);
        double since = Clock.Time;
        bool isSliding = false;
        AddStateTask(() =>
        {
            // Leads to WaitStart when the slide has ended, even if the steps are still running.
            // The flag keeps the poll from taking an animation that hasn't started for one that
            // has ended.
            if (isSliding && !sceneView.IsPlayingAnimation_CardListSlideIn())
            {
                SetStateWaitStart();
            }
            else if (!isSliding && (sceneView.CheckAllCardVisible() || Clock.Time - since > PatienceSec))
            {
                isSliding = true;
                sceneView.PlayAnimation_CardListSlideIn();
            }
        });
        Loading(Steps());
    }

    void SetStateWaitStart()
    {
        SetState(STATE.WaitStart);
        AddStateTask(() =>
        {
            // The start time may already be there when this state begins; the first poll then
            // moves on.
            if (PVPGameServer.StartTime != null)
                SetStateGoToIngame();
        });
    }

    /// <summary>The server sends the start time only when both players have reported that they have loaded.</summary>
    void SetStateGoToIngame()
    {
        SetState(STATE.GoToIngame);
        CoroutineTaskManager.RemoveTask(heartbeatTask);
        // Fills both bars, whatever progress was relayed last.
        SetSliders(1);
        Fade.Out(Color.Black, FadeOutSec, () =>
        {
            // Decided only after the fade, because the scene can close or the connection can fail
            // during those 0.7 seconds. From then on OnClose leaves the connection open.
            isHandedOver = IsOpened && !hasFailed;
            if (isHandedOver)
                SetStateOpenScene(SceneControl.SCENE_TYPE.Ingame);
        });
    }

    void SetSliders(float value)
    {
        sceneView.myInfo.SetProgressSlider(value);
        sceneView.enemyInfo.SetProgressSlider(value);
    }

    /// <summary>Moves a slider. Even the player's own one shows the progress that has reached the server.</summary>
    void OnLoading(Dictionary<string, object?> relay)
    {
        var message = new BattleMessage("loading", relay);
        (message.Read<long>("owner") == UserControl.ObjectID ? sceneView.myInfo : sceneView.enemyInfo)
            .SetProgressSlider(message.Read<float>("progress"));
    }

    /// <summary>
    /// Rejects that don't disconnect are ignored. A custom message that is missing or isn't a
    /// string becomes null, and the notice then keeps its standard text.
    /// </summary>
    void OnError(Dictionary<string, object?> reject)
    {
        if (BattleMessage.Disconnects(reject))
            GiveUp(reject.GetValueOrDefault("customMessage") as string);
    }

    /// <summary>
    /// Nothing follows from the end of loading itself: the heartbeat reports the progress, and the
    /// server's start time moves the scene on.
    /// </summary>
    protected override void OnLoaded() { }

    protected override void OnLoadingFailed(Exception? why = null) => GiveUp(reason: null);

    /// <param name="reason">The server's explanation, if it has given one that can be shown.</param>
    void GiveUp(string? reason)
    {
        // The first failure wins, so a reject that follows a failed load doesn't open a second
        // notice.
        if (hasFailed || isHandedOver)
            return;

        hasFailed = true;
        // The polling, the loading and the heartbeat stop before the connection is closed, so that
        // none of them can move the scene on behind the notice.
        ClearStateTask();
        StopLoading();
        CoroutineTaskManager.RemoveTask(heartbeatTask);
        PVPGameServer.Disconnect();
        Fade.Close();

        var notice = stopped.ToParams();
        if (!string.IsNullOrEmpty(reason))
            notice.message = reason;
        ViewControl.OpenNoticePopup(notice, _ =>
        {
            Datas.Clear();
            SetStateOpenScene(SceneControl.SCENE_TYPE.Lobby);
        });
    }
}
