/*
 * Leads from a chosen song to its play through the states of STATE. OnOpen picks the song and sets
 * the play's static switches; then the ranking is fetched, except for the tutorial, and the screen
 * waits for its pictures. After that the server is asked to start the stage, except for packed
 * songs, and Loading runs the steps of Steps. OnLoaded fades over to the play, and OnLoadingFailed
 * leads back. Server answers can arrive after the scene has closed, so their callbacks check
 * IsOpened before they go on.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;
using static Glimmerix.Session.GameControl;

namespace Glimmerix.Play;

/// <summary>
/// The scene between choosing a song and playing it. It shows the song and its records, starts the stage on the server, and loads the play.
/// </summary>
public sealed partial class IngameLoadingScene : PlayLoadingScene
{
    /// <summary>
    /// In the order in which they are passed. The tutorial starts at Waiting.
    /// </summary>
    public enum STATE { GetMusicRank, Waiting, LoadingAndNetwork, GoToIngame }

    public const short AutoSyncMusicCode = 7001;

    /// <summary>The screen waits this many seconds at most for its pictures.</summary>
    const float PatienceSec = 5;

    /// <summary>
    /// Forever only has to outlast any wait, since the callback in SetStateWaiting decides when to
    /// go on.
    /// </summary>
    const float FadeOutSec = 0.7f, Forever = 100_000_000;

    IngameLoadingView sceneView = null!;
    MusicControl.Data song = null!;
    MusicRankingControl.Data? rankData;

    static bool IsAutoSync => PlayMode == PLAYMODE_TYPE.AutoSync;
    static bool IsTutorial => PlayMode == PLAYMODE_TYPE.Tutorial;

    /// <summary>Calibration and tutorial are packed with the game, and the server isn't told of them.</summary>
    static bool IsPackaged => IsAutoSync || IsTutorial;

    protected override void OnOpen()
    {
        sceneView = (IngameLoadingView)SceneViewComponent!;
        SleepTimeoutWrapper.SetNeverSleep();
        WWWFile.RemoveUnusedRamCacheAll();
        GC.Collect();
        BgmPlayer.StopAll();
        if (IsPackaged)
        {
            // Keeps the first code that was replaced. If this scene opens again before that is
            // reset, the code saved here isn't overwritten by that of the calibration or tutorial.
            ReplacedMusicCode ??= SelectedTutorialMusicCode;
            SelectedTutorialMusicCode = IsAutoSync ? AutoSyncMusicCode : ProjectInfo.InGameTutorialInfo.MUSIC_CODE;
        }

        // Packed songs need no check for installed files. A failure here happens before song is
        // set, so OnLoadingFailed must not use it.
        if ((IsPackaged ? SelectedTutorialMusic : SelectedMusic) is not { } chosen
            || (!IsPackaged && !chosen.IsInstalled(SelectedDifficult)))
        {
            DebugX.LogError("Resource Not Installed");
            OnLoadingFailed();
            return;
        }

        // Has to come before SetSwitches, which reads song, and before the atlases are built,
        // which read the static field.
        IngameView.currentSelectedMusicData = song = chosen;
        SetSwitches();
        if (IsTutorial)
            SetStateWaiting();
        else
            SetStateMusicRanking();
    }

    void SetSwitches()
    {
        IngameView.SetSwitches(isCustomMode: IsPackaged);
        IngameView.IsLogin = LoginControl.IsLogined;
        IngameView.IsSyncMode = IsAutoSync;
        IngameView.EnableCardChange = !IsAutoSync;
        // Until the player has completed the tutorial, an ordinary song counts as a tutorial play,
        // too. Calibration never does.
        IngameView.IsTutorialPlay = IsPackaged ? IsTutorial : !TutorialControl.IsCompleted;
        IngameView.IsInvincible = IsPackaged || !TutorialControl.IsCompleted;
        // Collecting needs a normal game outside the league, a song that isn't a challenge at this
        // difficulty, and a running event.
        IngameView.EnableCollectEvent = PlayMode == PLAYMODE_TYPE.Game && !IsGlimmerixLeague
            && !ChallengeMission.IsMision(song.Code, SelectedDifficult) && CollectEventControl.IsItemCollectTime;
    }

    void SetStateMusicRanking()
    {
        SetState(STATE.GetMusicRank);
        MusicRankingControl.LoadRankData(song.Code, RecordControl.GetCurrentWorldRecordCode(), MusicRank.Type.Summary, data =>
        {
            // The data may be null; then no world record is shown.
            rankData = data;
            if (IsOpened)
                SetStateWaiting();
        });
    }

    void SetStateWaiting()
    {
        SetState(STATE.Waiting);
        FillScreen();
        OpenResults();

        // The time is taken once, and the callback compares against it on each call. If the
        // pictures take 2 seconds, the screen goes on after 2; if they never come, it goes on just
        // after 5.
        double waitTimer = Clock.Time;
        Wait.Data? waiting = Wait.ActiveWithProgress(Forever, isUsingLock: true, _ =>
        {
            // Packed songs don't wait for pictures.
            if (!IsPackaged && !sceneView.IsDoneHierarchy && Clock.Time - waitTimer <= PatienceSec)
                return;

            Uncover();
            SoundFx.Play(AssetControl.SOUND_LOADINGCHEER);
            SetStateLoadingAndNetwork();
        });
        // Ends the wait along with the state. Otherwise its callback could start the loading a
        // second time, and its lock would remain.
        AddStateCloseEvent(() => Wait.Stop(waiting));
    }

    /// <summary>
    /// Also needed on failure, so that the popup isn't left behind the fade or the loading
    /// indicator.
    /// </summary>
    static void Uncover()
    {
        Fade.Close();
        LoadingIndicator.Complete();
    }

    void FillScreen()
    {
        if (IsPackaged)
        {
            // SetSwitches has already set this flag, which tells the tutorial from the calibration
            // here.
            sceneView.ShowSyncLayout(IngameView.IsTutorialPlay);
        }
        else if (PlayMode == PLAYMODE_TYPE.HiddenGame)
        {
            sceneView.ShowHiddenLayout(SelectedHiddenGame?.LoadingImagePath);
        }
        else if (IsGlimmerixLeague)
        {
            sceneView.ShowQuorvaLayout();
            sceneView.quorvaMusicTop.Refresh(song, SelectedDifficult);
        }
        else
        {
            sceneView.ShowNormalLayout();
            sceneView.normalMusicTop.Refresh(song, SelectedDifficult);
            sceneView.UpdateWorldRecord(FindWorldRanker());
            sceneView.UpdateMyRecord(GetRecord(song.Code));
            sceneView.UpdateMission(GetGoalsValue(song, SelectedDifficult));
        }
    }

    /// <summary>
    /// Gives null without ranking data, without a best ranker, or if that ranker doesn't qualify.
    /// The player's own record takes part in the comparison.
    /// </summary>
    Ranking? FindWorldRanker() =>
        rankData?.CalcWorldRanker(UserControl.Me, GetRecord(song.Code)) is { } best && rankData.Qualifies(best) ? best : null;

    void SetStateLoadingAndNetwork()
    {
        SetState(STATE.LoadingAndNetwork);
        sceneView.StartProgress();
        // Loading advances Progress, and this task passes it to the bar for as long as the state
        // lasts.
        AddStateTask(() => sceneView.UpdateProgress(Progress));
        if (IsPackaged)
        {
            Loading(Steps());
            return;
        }

        StageStart(LoadingIndicator.Until(code =>
        {
            if (IsOpened)
                OnStageStart((ResponseCode)code);
        }));
    }

    void OnStageStart(ResponseCode code)
    {
        // Nothing is loaded until the server has accepted the stage. Any other code resets the
        // play mode, and then shows a popup, returns to the song list with an offer of headphones,
        // or goes to the general error handling.
        if (code == ResponseCode.OK)
        {
            Loading(Steps());
            return;
        }

        ResetPlayMode();
        if (code == ResponseCode.NOT_EQUAL_STARLEAGUE_DAY)
        {
            ViewControl.OpenLocalePopup(PopupCodes.NOTICE_STARLEAGUE_START_ERROR, static _ => SystemControl.Reset());
        }
        else if (code == ResponseCode.NOT_ENOUGH_HEADPHONE)
        {
            Datas.Clear();
            GoBack(PlayRoads.SongList, PlayRoads.OfferHeadphones);
        }
        else
        {
            ApiExceptControl.Except(Client.NetworkHandler.lastErrorCode, null);
        }
    }

    protected override void OnLoaded()
    {
        SetState(STATE.GoToIngame);
        sceneView.UpdateProgress(1);
        // The play's scene opens only when the fade has finished, so the change happens behind
        // black.
        Fade.Out(Color.Black, FadeOutSec, () => SetStateOpenScene(SCENE_TYPE.Ingame));
    }

    /// <summary>Tells the player, and returns to where they came from. If the tutorial has failed, it is offered again.</summary>
    protected override void OnLoadingFailed(Exception? why = null)
    {
        // Chosen before ResetPlayMode, because IsTutorial and IsAutoSync read the play mode. The
        // tutorial returns to the title, calibration to the lobby, and a song to its list.
        SCENE_TYPE back = IsTutorial ? SCENE_TYPE.Title : IsAutoSync ? SCENE_TYPE.Lobby : PlayRoads.SongList;
        if (IsTutorial)
            TutorialControl.InGameTutorialDone = false;
        Uncover();
        ResetPlayMode();
        // Missing pictures get the popup for a lost connection, and everything else the one for a
        // failed download. Both only go back once the player has answered.
        if (why is PictureMissingException)
            ViewControl.OpenNetworkNotConnectedPopup_OneBtn_Retry((_, _) => GoBack(back));
        else
            ViewControl.OpenDownloadFailedPopup((_, _) => GoBack(back));
    }

    void GoBack(SCENE_TYPE scene, OnOpenComplete? then = null)
    {
        VideoControl.Instance?.Open(scene);
        SetStateOpenScene(scene, then);
    }
}
