using Glimmerix.App;

namespace Glimmerix.Play;

/// <summary>Runs the play, from the fade-in through all frames of the song to the fade-out.</summary>
public sealed partial class IngameView
{
    const float FadeInSec = 1, FadeInDepth = -10001, FadeOutSec = 0.5f, FadeOutDepth = -100, PayoutSec = 3;

    /// <summary>How many beats a second the stage moves while there is no song.</summary>
    const double IdleBeatsPerSec = 2;

    long lastTime;
    int delayTime;
    float secPrev;
    Wait.Data? payout;

    /// <summary>Whether the program has stood still since the stage was loaded.</summary>
    bool hasSlept;

    public STATE State { get; private set; }
    public bool IsUsingThemeBonus { get; private set; }

    /// <summary>Above 0, the play ends with <see cref="EVENT.ForceClear"/>.</summary>
    public int ForceClear { get; set; }

    public void EachFrame()
    {
        TakeReopenedAudio();
        if (HasStoodStill)
        {
            hasSlept = State != STATE.Waiting;
            Interrupt();
            ResumeOnReturn();
        }

        frameTime = TimeControl.NativeMonotonicTimeMs;
        switch (State)
        {
            case STATE.Waiting when IsLoaded:
                GameReady();
                break;
            case STATE.Intro when !ThemeBonus.IsOpened && Protocol?.OnShowSyncScreenEnd() != false:
                OnDelayTime();
                break;
            case STATE.DelayTime when TimeControl.NativeMonotonicTimeMs - lastTime > delayTime:
                GameFireRun();
                // Before, there was nothing to interrupt.
                if (hasSlept)
                    Interrupt();
                return;
            case STATE.Running:
                UpdateGame();
                return;
        }

        if (IsLoaded)
            RenderEmptyTrack();
    }

    public void GameReady()
    {
        State = STATE.Idle;
        if (Fade.IsActive)
            Fade.In(Color.Black, FadeInSec, Begin, FadeInDepth);
        else
            Begin();

        void Begin()
        {
            // The object that guides a calibration or the tutorial may have started the play meanwhile.
            if (State != STATE.Idle)
                return;

            State = STATE.ReadyToStart;
            if (!IsCustomMode)
                GameStart();
        }
    }

    public void GameStart()
    {
        if (!IsUsingThemeBonus)
        {
            OnDelayTime();
            return;
        }

        State = STATE.Intro;
        ThemeBonus.Play();
    }

    /// <summary>Waits for a random time before the play, so that recorded touches can't be replayed.</summary>
    public void OnDelayTime()
    {
        // This clock also runs while the game asks for the server's time again.
        (State, lastTime) = (STATE.DelayTime, TimeControl.NativeMonotonicTimeMs);
        delayTime = IsBattle ? 1 : Random.Shared.Next(1, Math.Max(1, DelayMillisecondsMax));
    }

    public void GameFireRun()
    {
        Play(testPlayTime);
        State = STATE.Running;
        if (IsPausePopupShown || PauseContinue.IsActive)
            Pause();
        else if (IsSuspended || !AppEvents.HasFocus)
            Interrupt();
        UpdateGame();
    }

    /// <summary>Starts the clock at a second. Earlier notes are judged without being shown.</summary>
    public void Play(float sec)
    {
        if (Sequencer is null)
            return;

        secPrev = 0;
        if (sec > 0)
        {
            Sequencer.Sec = sec;
            secPrev = Sequencer.Sec;
            UpdateViewNotes(Sequencer.Tick, (float)Sequencer.TickReal, secPrev, 0, Sequencer.Beat01, isSeek: true);
        }

        keys.Restart();
        Sequencer.Play();

        // The song may have begun before that second.
        FollowClock();
    }

    /// <summary>Draws the track without notes. The player can already try the lanes while they wait for the song.</summary>
    void RenderEmptyTrack()
    {
        float beat = (float)(Clock.Time * IdleBeatsPerSec);
        Renderer.BeginRender();
        UpdateInput(State is STATE.ReadyToStart or STATE.Intro or STATE.DelayTime && !PopupPanel.IsActive, secPrev);
        Renderer.RenderLongCoolbomb(false, IngameTouch.NoChannel, IngameTouch.NoChannel);
        Renderer.RenderSide(beat % 1);
        Renderer.RenderBeat(beat, 0);
        Renderer.EndRender(TouchTrackInfo);
    }

    void UpdateGame()
    {
        if (Sequencer is not { } clock)
        {
            RenderEmptyTrack();
            return;
        }

        if (IsBattle)
            UpdateSpecialEffect();

        bool isPlaying = clock.IsPlaying;
        if (isPlaying && clock.Update() < 1)
        {
            Stop();
            if (clock.IsEnd && !IsCustomMode)
                OnEnd();
            if (State == STATE.Ending)
                return;
        }

        float sec = clock.Sec;
        float tickReal = (float)clock.TickReal;
        float beat01 = clock.Beat01;
        Renderer.BeginRender();
        UpdateInput(isPlaying, sec);
        ReleaseIfLifted(longL);
        ReleaseIfLifted(longR);
        UpdateViewNotes(clock.Tick, tickReal, sec, Math.Max(0, sec - secPrev), beat01, isSeek: false);
        Renderer.RenderSide(beat01);
        RenderBeat(tickReal);
        UpdateCard(isPlaying, clock.Measure);
        Renderer.EndRender(TouchTrackInfo);
        UpdateAudioSync();
        secPrev = sec;

        // A single long frame can contain both the last note and the end of the chart.
        if (IsBattle)
            TellLastNote();
    }

    static void ReleaseIfLifted(LongNoteInfo? run)
    {
        if (run is { Touch.IsOver: true })
        {
            run.IsReleased = true;
            run.IsReleasedEvenOnce = true;
            run.Current = run.Current?.LongNext;
        }
    }

    public void Stop()
    {
        if (Sequencer is null)
            return;

        State = STATE.Stopped;
        StopAudio();
        Sequencer.Stop();
    }

    /// <summary>Ends the play. If a fever is still active, its bonus is added to the score.</summary>
    public void OnEnd()
    {
        if (Score.CurrentRaveBonus < 1 || CurrentFeverState < FEVER.Fever)
        {
            Finish();
            return;
        }

        State = STATE.EndingRaveFinal;
        PayPot();
        Renderer.HideTopRaveBonus(force: false);
        Renderer.HideCollectEvent();
        payout = Wait.Active(PayoutSec, isUsingLock: true, _ => Finish());
    }

    /// <summary>Closes the play. In a battle, that waits for the result.</summary>
    void Finish()
    {
        Protocol?.IsNotePlayEnd = true;
        if (Protocol?.IsFinish != false)
            OnClose();
    }

    public void OnClose()
    {
        State = STATE.Ending;
        Fade.Out(Color.Black, FadeOutSec, () =>
        {
            bool isForced = ForceClear > 0;
            ForceClear = 0;
            Raise(isForced ? EVENT.ForceClear : EVENT.Clear);
        }, FadeOutDepth);
    }
}
