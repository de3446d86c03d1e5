using Glimmerix.App;

namespace Glimmerix.Play;

/// <summary>From the fade-in over the frames of the song to the fade-out.</summary>
public sealed partial class IngameView
{
    const float FadeInSec = 1, FadeInDepth = -10001, FadeOutSec = 0.5f, FadeOutDepth = -100, PayoutSec = 3;

    /// <summary>How quickly the stage moves while no song gives it a beat.</summary>
    const double IdleBeatsPerSec = 2;

    long lastTime;
    int delayTime;
    float secPrev;
    Wait.Data? payout;

    public STATE State { get; private set; }
    public bool IsUsingThemeBonus { get; private set; }

    /// <summary>Above 0, the play ends with <see cref="EVENT.ForceClear"/>.</summary>
    public int ForceClear { get; set; }

    public void EachFrame()
    {
        TakeReopenedAudio();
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
            // Whoever leads the play may have started it meanwhile.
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

    /// <summary>No two plays begin after the same time, so that nobody can replay recorded touches.</summary>
    public void OnDelayTime()
    {
        // The server's clock runs on this count, which is also there while the server's time is being asked for anew.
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

    /// <summary>Starts the clock. The notes before that second are settled unseen.</summary>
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

    /// <summary>The stage lives without notes too, and whoever waits for the song can try the lanes.</summary>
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
        if (HasStoodStill)
        {
            Interrupt();
            ResumeOnReturn();
        }

        bool isPlaying = clock.IsPlaying;
        if (isPlaying && clock.Update() < 1)
        {
            Stop();
            if (clock.IsEnd && !IsCustomMode)
                OnEnd();
            if (State == STATE.Ending)
                return;
        }

        (float sec, float tickReal, float beat01) = (clock.Sec, (float)clock.TickReal, clock.Beat01);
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

        // A frame may leap from before it over the chart's end.
        if (IsBattle)
            TellLastNote();
    }

    static void ReleaseIfLifted(LongNoteInfo? run)
    {
        if (run is { Touch.IsOver: true })
            (run.IsReleased, run.IsReleasedEvenOnce, run.Current) = (true, true, run.Current?.LongNext);
    }

    public void Stop()
    {
        if (Sequencer is null)
            return;

        State = STATE.Stopped;
        StopAudio();
        Sequencer.Stop();
    }

    /// <summary>A fever that lasts to the end pays its pot before the play is left.</summary>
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

    /// <summary>A battle that is still undecided closes the play when its result has come.</summary>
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
