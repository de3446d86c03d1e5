using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Session;
using Glimmerix.Ui.Kit;
using static Glimmerix.App.VoiceControl;

namespace Glimmerix.Play;

/// <summary>Pause, game over, and the game in the background. The widget kit only takes touches while one of its popups is open.</summary>
public sealed partial class IngameView
{
    public UIButton PauseButton = null!;

    /// <summary>The object that holds the three popups. It is visible while one of them is.</summary>
    public UICache PopupPanel = null!;

    public IngamePaused PopupPaused = null!;
    public UICache PauseContinue = null!, PopupGameOver = null!;

    /// <summary>The buttons for ordinary plays, and those for the star league and hidden songs.</summary>
    public UICache[] GameOverButtons = [];

    /// <summary>The ground of the second group's button.</summary>
    public UISprite GameOverSelectMusicBox = null!;

    Wait.Data? pauseContinueHandle;
    int pauseContinueAudioHandle = NoPlay, pauseContinueAudioHandleUniqueKey = NoPlay;

    /// <summary>Whether a play without a pause popup has only stopped because the game isn't in front.</summary>
    bool resumesOnReturn;

    /// <summary>A frame that comes later than this many milliseconds wasn't slow: the program stood still, or the machine slept.</summary>
    const int LongestFrame = 1000;

    /// <summary>When the last frame came, by a clock that also runs while the machine sleeps.</summary>
    long frameTime;

    bool HasStoodStill => !IsBattle && TimeControl.NativeMonotonicTimeMs - frameTime > LongestFrame;

    public bool IsSuspended { get; private set; }
    public bool IsGameOver { get; private set; }

    /// <summary>What the back key does during a calibration.</summary>
    public Action? SyncModeOnBackDel { get; set; }

    bool IsPausePopupShown => PopupPaused.GetActiveType() != IngamePaused.ACTIVE.DEACTIVATES;

    void PreparePopups()
    {
        PopupPaused.Rebuild();
        PopupPaused.SetActive(IngamePaused.ACTIVE.DEACTIVATES);
        PopupPanel.SetActive(false);
    }

    public void OnGameOver()
    {
        if (IsGameOver)
            return;

        IsGameOver = true;
        UICamera.EnableProcessTouch = true;
        PauseButton.isEnabled = false;
        Pause();
        Raise(EVENT.Gameover);
    }

    public void ShowGameOverPopup()
    {
        PlayVoiceOrSfx(isChallengeMission ? VoiceType.Challenge_Game_Over : VoiceType.Game_Over, INGAME_SFX.GAMEOVER);
        PopupPanel.SetActive(true);
        PopupGameOver.SetActive(true);
        PopupPaused.SetActive(IngamePaused.ACTIVE.DEACTIVATES);
        CancelCountdown();
    }

    public void OnPauseButton()
    {
        if (IsGameOver)
            return;

        PlaySfx(INGAME_SFX.PAUSE);
        OpenPausePopup();
    }

    public void OpenPausePopup()
    {
        // First of all, so that no note passes while the popup is being prepared.
        Pause();
        UICamera.EnableProcessTouch = true;
        CancelCountdown();
        PopupPanel.SetActive(true);
        ShowPauseMenu();
    }

    void ShowPauseMenu()
    {
        if (GameControl.IsGlimmerixLeague)
        {
            PopupPaused.SetActive(IngamePaused.ACTIVE.ACTIVATES, GameControl.LEAGUE_TYPE.Glimmerix, 0);
            return;
        }

        if (UserControl.IsOpened)
            UserControl.UpdateHeadphone(forced: true);
        PopupPaused.SetActive(IngamePaused.ACTIVE.ACTIVATES, GameControl.LEAGUE_TYPE.Weekly, Headphones);
    }

    static int Headphones => UserControl.IsOpened ? UserControl.Headphone : 0;

    public void OnClickResume()
    {
        CancelCountdown();
        PauseButton.PressColor(false);
        UICamera.EnableProcessTouch = false;
        pauseContinueAudioHandle = PlaySfx(INGAME_SFX.RESUMEBEEP);
        if (pauseContinueAudioHandle != NoPlay)
            pauseContinueAudioHandleUniqueKey = MiniAudioCS.GetUniqueKey(pauseContinueAudioHandle);
        PopupPaused.SetActive(IngamePaused.ACTIVE.DEACTIVATES);
        PauseContinue.SetActive(true);
        pauseContinueHandle = Wait.Active(ResumeCountdown.Seconds, isUsingLock: true, _ =>
        {
            pauseContinueAudioHandle = NoPlay;
            CancelCountdown();
            PopupPanel.SetActive(false);
            Resume();
        });
    }

    void CancelCountdown()
    {
        Wait.Stop(pauseContinueHandle);

        // If the beep has ended, its id may belong to another sound by now.
        if (pauseContinueAudioHandle != NoPlay
            && MiniAudioCS.mina_is_valid(pauseContinueAudioHandle, pauseContinueAudioHandleUniqueKey) >= 0)
            MiniAudioCS.Stop(pauseContinueAudioHandle);
        pauseContinueHandle = null;
        pauseContinueAudioHandle = NoPlay;
        pauseContinueAudioHandleUniqueKey = NoPlay;
        PauseContinue.SetActive(false);
    }

    public void OnBack()
    {
        if (State is STATE.EndingRaveFinal or STATE.Ending || IsBattle)
            return;

        if (IsSyncMode)
            SyncModeOnBackDel?.Invoke();
        else if (!PopupPanel.IsActive)
            OnPauseButton();
        else if (PopupPaused.GetActiveType() == IngamePaused.ACTIVE.LOBBYPOPUP)
            ShowPauseMenu();
        else if (IsPausePopupShown)
            OnClickResume();
        else if (PopupGameOver.IsActive)
            OnClickSelectMusic();
    }

    public void OnClickSelectMusic() => Leave(EVENT.SelectMusic);

    public void OnClickLobby() => Leave(EVENT.Lobby);

    public void OnClickGameRestartError() => Leave(EVENT.Error);

    public void OnClickLobbyCheck() => Ask(IngamePaused.ACTIVE.LOBBYPOPUP);

    public void OnClickRetry() => Repeat(EVENT.Retry);

    public void OnClickGameRestart()
    {
        if (GameControl.IsGlimmerixLeague || Headphones >= 1)
            Repeat(EVENT.Restart);
        else
            Ask(IngamePaused.ACTIVE.ERRORPOPUP);
    }

    void Ask(IngamePaused.ACTIVE question)
    {
        PlaySfx(INGAME_SFX.CANCEL);
        PopupPaused.SetActive(question);
    }

    void Leave(EVENT way)
    {
        PlaySfx(INGAME_SFX.CANCEL);
        Raise(way);
    }

    /// <summary>Starts the play again. The scene plays the artist's line if there is one.</summary>
    void Repeat(EVENT way)
    {
        if (!IsVoiceUse(isChallengeMission ? VoiceType.Challenge_Retry : VoiceType.Game_Retry))
            PlaySfx(INGAME_SFX.CANCEL);
        Raise(way);
    }

    /// <summary>Frees the song and the effects, since they need much memory and the player may never return.</summary>
    public void AppSuspend()
    {
        IsSuspended = true;
        Interrupt();
        CloseAudio();
    }

    public void AppResume()
    {
        IsSuspended = false;
        if (Sequencer != null)
            ReopenAudio();
        ResumeOnReturn();
    }

    /// <summary>Interrupts the play when another window gets the keyboard, since the keys would then play no notes.</summary>
    void OnFocus(bool hasFocus)
    {
        if (hasFocus)
            ResumeOnReturn();
        else
            Interrupt();
    }

    void Interrupt()
    {
        if (State != STATE.Running || IsGameOver || IsBattle)
            return;

        if (IsCustomMode && !PopupPanel.IsActive)
        {
            resumesOnReturn |= !IsPaused;
            Pause();
        }
        else if (!IsPausePopupShown)
        {
            OpenPausePopup();
        }
    }

    void ResumeOnReturn()
    {
        if (!resumesOnReturn || IsSuspended || !AppEvents.HasFocus)
            return;

        resumesOnReturn = false;
        Resume();
    }

    public void OnBeginSuspendAudio()
    {
        if (!IsPaused)
            AppSuspend();
    }

    /// <summary>Opens the song again after this kind of interruption, of which nothing else reports the end.</summary>
    public void OnEndSuspendAudio()
    {
        if (IsSuspended)
            AppResume();
        else if (IsPaused)
            PauseAudio();
    }
}
