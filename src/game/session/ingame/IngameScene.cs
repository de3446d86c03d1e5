using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Play;
using Glimmerix.Storage;
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.IngameView.EVENT;
using SCENE = Glimmerix.App.SceneControl.SCENE_TYPE;

namespace Glimmerix.Session;

/// <summary>The scene of a play: prepares the device, lets the play view run the song, and opens the next scene.</summary>
public sealed partial class IngameScene : Scene
{
    public enum STATE
    {
        Ingame, StageClear, ForceClear, ChallengeClear, Lobby, SelectMusic, Retry, Restart, Error, GameOver,
        DeprecatedInterface_AutoSyncClear, DeprecatedInterface_TutorialClear,
    }

    IngameView mainView = null!;
    bool isUnlockMission, isChallengeMission, isShortageHeadphone, isFailedChallenge, oldUpdateClientDispose;

    /// <summary>The directions to which the screen could turn before the play. Null while turning isn't locked.</summary>
    ScreenOrientation[]? oldAutorotate;

    protected override void OnOpen()
    {
        mainView = (IngameView)MainViewComponent!;
        mainView.SetLoadingDatas(IngameLoadingScene.Datas);
        mainView.SetDifficult((IngameView.DIFFICULT_MODE)GameControl.SelectedDifficult);
        TakeDevice();
        FindMissions();
        ChooseGameOverButtons();
        BindEvents();

        GameControl.RehearsalProgress = 1;
        if (GameControl.RehearsalModeState)
        {
            mainView.RehearsalMode.SetActive(true);
            mainView.Renderer.RehearsalBase.SetActive(GameControl.SelectedRehearsalHUD == RehearsalHUD.HUD_ON);
        }

        SetStateIngame();
    }

    protected override void OnClose()
    {
        SwitchMultiTouch(false);
        LockAutoRotate(false);
        VideoControl.Instance?.ShowDisplay();
        Client.NetworkHandler.updateDisposeEnabled = oldUpdateClientDispose;

        // This is also needed when the scene is closed from outside, for example by a restart.
        AllowPopupsAndButtons();
        MiniAudioCS.Restore();
        MiniAudioCS.Reset();
        SceneControl.IsUpdateGC = true;
    }

    protected override void OnBack() => mainView.OnBack();
    protected override void OnAppSuspend() => mainView.AppSuspend();
    protected override void OnAppResume() => mainView.AppResume();

    /// <summary>Ignores the space bar: a player who still hits this lane's key after a game over must not pay for another try.</summary>
    public override void PressMain(Key key)
    {
        if (key != Key.Space)
            KitPopups.PressMain();
    }

    /// <summary>Stops everything that could disturb a play by its work, its sound or its touches.</summary>
    void TakeDevice()
    {
        SleepTimeoutWrapper.SetNeverSleep();
        VideoControl.Instance?.Close();

        // Otherwise the video's last picture would be drawn in every frame, although it can't be seen.
        VideoControl.Instance?.HideDisplay();
        WWWFile.StopTasks();
        BgmPlayer.StopAll();
        ScreenReducer.ResetResolution(-1);
        SwitchMultiTouch(true);
        (UICamera.EnableProcessTouch, UICamera.EnableProcessOthers) = (false, false);
        LockAutoRotate(true);
        oldUpdateClientDispose = Client.NetworkHandler.updateDisposeEnabled;
        Client.NetworkHandler.updateDisposeEnabled = false;
        if (LoginControl.IsLogined)
            Popup.IsActive = false;
    }

    void FindMissions()
    {
        if (!IngameView.EnableMission || GameControl.IsMusicBattle || !LoginControl.IsLogined || GameControl.SelectedMusic is not { } song)
            return;

        isUnlockMission = GameControl.UnlockMission.IsMision(song, GameControl.SelectedDifficult);
        isChallengeMission = !isUnlockMission && GameControl.ChallengeMission.IsMision(song.Code, GameControl.SelectedDifficult);
    }

    void ChooseGameOverButtons()
    {
        bool hasRetry = !GameControl.IsGlimmerixLeague && GameControl.SelectedHiddenGame == null;
        mainView.GameOverButtons[0].SetActive(hasRetry);
        mainView.GameOverButtons[1].SetActive(!hasRetry);
        if (GameControl.IsGlimmerixLeague)
            mainView.GameOverSelectMusicBox.color = ViewControl.GLIMMERIX_LEAGUE_COLOR;
    }

    void BindEvents()
    {
        On(Clear, SetStateStageClear);
        On(ForceClear, SetStateForceClear);
        On(Gameover, OnGameOver);
        On(IngameView.EVENT.SelectMusic, () => SetStateSelectMusic(openNoticePopup: false, LeaveTime));
        On(Retry, SetStateRetry);
        On(IngameView.EVENT.Lobby, GivingUp(SetStateLobby));
        On(Restart, GivingUp(SetStateRestart));
        On(Error, GivingUp(SetStateRestartError));
        On(DeprecatedInterface_SendLeague, static () => IngameView.IsTutorialNext = true);
        On(DeprecatedInterface_ClearAutoSync, () => End(STATE.DeprecatedInterface_AutoSyncClear, SCENE.Lobby));
        On(DeprecatedInterface_ClearTutorial, () => End(STATE.DeprecatedInterface_TutorialClear, SCENE.Title));

        // Only the first outcome counts: pressing again during the fade would pay for another try.
        void On(IngameView.EVENT outcome, Action then) => mainView.AddEvent((int)outcome, (_, _) =>
        {
            if (State == (int)STATE.Ingame)
                then();
        });

        Action GivingUp(Action then) => () =>
        {
            CheckChallengeResult(isGameOver: false);
            then();
        };

        void End(STATE state, SCENE next)
        {
            SetState(state);
            NextScene(next);
        }
    }

    public void SetStateIngame()
    {
        SetState(STATE.Ingame);
        mainView.Load(isChallengeMission);
    }

    public void SetStateStageClear() =>
        Cleared(STATE.StageClear, isChallengeMission, GameControl.IsMusicBattle ? SCENE.MusicBattleResult : SCENE.Result);

    public void SetStateForceClear() => Cleared(STATE.ForceClear, isChallengeMission, SCENE.Result);

    void Cleared(STATE state, bool isChallenge, SCENE next)
    {
        SetState(state);
        if (mainView.IsTestMode)
            NextScene(next);
        else
            WriteResultData(isCleared: true, isChallenge, () => NextScene(next));
    }

    void OnGameOver()
    {
        LockAutoRotate(false);
        Popup.IsActive = true;
        CheckChallengeResult(isGameOver: true);
        mainView.ShowGameOverPopup();
        if (GameControl.SelectedMusic is { } song)
            GameControl.StageFailed(song.Code, GameControl.SelectedDifficult);
        FailDataToServer(0);
    }

    /// <summary>Counts a failed play, once: a player who leaves after the game over has been counted already.</summary>
    public void CheckChallengeResult(bool isGameOver)
    {
        if (mainView.IsGameOver != isGameOver)
            return;

        CheckChallengeFail();
        if (!isGameOver)
            FailDataToServer(1);
    }

    public void CheckChallengeFail()
    {
        if (!isChallengeMission)
            return;

        GameControl.ChallengeMission.CheckMissionNotServer();
        GameControl.ChallengeMission.CheckMissionStateClear();
        isFailedChallenge = GameControl.ChallengeMission.TryCount < 1;
    }

    /// <summary>Keeps the screen from turning during a play, when the player moves the phone.</summary>
    public void LockAutoRotate(bool on)
    {
        if (on && oldAutorotate == null)
        {
            oldAutorotate = Device.AutoRotations;
            Device.AutoRotations = Device.Orientation is ScreenOrientation.LandscapeLeft
                or ScreenOrientation.LandscapeRight ? [Device.Orientation] : [];
        }
        else if (!on && oldAutorotate != null)
        {
            Device.AutoRotations = oldAutorotate;
            oldAutorotate = null;
        }
    }

    static void SwitchMultiTouch(bool on)
    {
        Input.Multitouch = on;
        Startup.Instance.Live()?.MainUICamera?.allowMultiTouch = on;
    }

    static void AllowPopupsAndButtons() => Popup.IsActive = UICamera.EnableProcessTouch = UICamera.EnableProcessOthers = true;
}
