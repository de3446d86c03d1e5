using Glimmerix.App;
using static Glimmerix.Native.MiniAudio;

namespace Glimmerix.Play;

/// <summary>The song follows the play's clock, never the other way round.</summary>
public sealed partial class IngameView
{
    const int NoPlay = -1;
    const float Middle = 0.5f, EffectVolume = 0.7f;

    /// <summary>If the song is this many seconds off for several frames in a row, it is moved to the right place.</summary>
    const float DriftSec = 0.05f;

    const int DriftFrames = 21;

    /// <summary>More sounds than a song's fevers can start.</summary>
    const int MostSounds = 256;

    MiniAudioCS? audio;
    string? audioUri;
    FastArray<MiniAudioCS?>? preloadedIngameSfxs;
    bool isAudioPlayStart;
    float audioStartSec;
    int audioSyncCheckFrame;

    /// <summary>Opens the song again on a worker, since decoding it takes longer than a frame.</summary>
    Task<(MiniAudioCS? Song, FastArray<MiniAudioCS?> Effects)>? reopening;

    public int AudioHandle { get; private set; } = NoPlay;
    public bool IsPaused { get; private set; }

    /// <summary>The position at which the song should be.</summary>
    public float AudioSyncSec => (Sequencer?.Sec ?? 0) - audioStartSec;

    int AudioState => AudioHandle == NoPlay ? NoPlay : MiniAudioCS.GetState(AudioHandle);

    bool IsAudioPlaying => AudioState is MINA_STATE_PLAYING or MINA_STATE_STREAMING_PREPARE;

    /// <summary>Returns the play id, or -1.</summary>
    public int PlaySfx(INGAME_SFX sfx) =>
        BgmPlayer.IsEffectSound && preloadedIngameSfxs?[(int)sfx] is { } effect
            ? effect.Play(EffectVolume, Middle, 0, looping: false) : NoPlay;

    /// <summary>Plays the artist's line if there is one, otherwise the effect.</summary>
    void PlayVoiceOrSfx(VoiceControl.VoiceType voice, INGAME_SFX sfx)
    {
        if (!VoiceControl.TryPlay(voice))
            PlaySfx(sfx);
    }

    /// <summary>Pauses the play. A battle can't be paused.</summary>
    public void Pause()
    {
        if (Sequencer is null || IsBattle)
            return;

        // Back to the position that the player has last seen.
        if (HasStoodStill)
            Sequencer.SeekBack();
        Sequencer.Pause();
        PauseAudio();
        IsPaused = true;
    }

    /// <summary>Continues what had begun. If the song had not started yet, clock and sound don't start either.</summary>
    public void Resume()
    {
        if (Sequencer is null)
            return;

        IsPaused = false;

        // A garbage collection that is due runs now, while the clock stands still, and not between two notes.
        GC.Collect(0);
        if (State != STATE.Running)
            return;

        Sequencer.Play();
        FollowClock();
    }

    void StartAudio(Note start)
    {
        (audioStartSec, isAudioPlayStart) = (start.SecOrigin, true);
        FollowClock();
    }

    /// <summary>Starts the song at the clock's position, if the clock runs and the song has begun.</summary>
    void FollowClock()
    {
        if (!isAudioPlayStart || audio is null || Sequencer is not { IsPlaying: true } clock)
            return;

        // The frame may be some milliseconds old. Using its time would make the song late until the end.
        float sec = clock.SecNow - audioStartSec;
        if (sec >= audio.SetTimeTotal || IsAudioPlaying)
            return;

        if (AudioState == MINA_STATE_STOPPED)
            MiniAudioCS.Restore();

        if (AudioState != MINA_STATE_PAUSED || !MiniAudioCS.SetSecTime(AudioHandle, sec) || !MiniAudioCS.Resume(AudioHandle))
        {
            if (AudioHandle != NoPlay)
                MiniAudioCS.Stop(AudioHandle);
            AudioHandle = audio.Play(1, Middle, sec, looping: false);
        }

        // On a busy machine this may have taken some hundredths of a second, by which the song would be late until the end.
        if (IsAudioPlaying)
            MiniAudioCS.SetSecTime(AudioHandle, clock.SecNow - audioStartSec);
    }

    void PauseAudio()
    {
        if (IsAudioPlaying && MiniAudioCS.Pause(AudioHandle))
            MiniAudioCS.SetSecTime(AudioHandle, AudioSyncSec);
    }

    void StopAudio()
    {
        if (AudioHandle != NoPlay)
            MiniAudioCS.Stop(AudioHandle);
        (AudioHandle, isAudioPlayStart) = (NoPlay, false);
    }

    public void UpdateAudioSync()
    {
        float wanted = AudioSyncSec, lag = IsAudioPlaying ? wanted - MiniAudioCS.GetSecTime(AudioHandle) : 0;
        audioSyncCheckFrame = Math.Abs(lag) < DriftSec ? 0 : audioSyncCheckFrame + 1;
        if (audioSyncCheckFrame < DriftFrames)
            return;

        // If the song has fallen behind, this jump will be late, too. So it goes a little further.
        audioSyncCheckFrame = 0;
        MiniAudioCS.SetSecTime(AudioHandle, wanted + Math.Max(0, lag / 2));
    }

    void CloseAudio()
    {
        reopening?.ContinueWith(static opened => MainThread.Post(() => Close(opened.Result.Song, opened.Result.Effects)),
            TaskContinuationOptions.OnlyOnRanToCompletion);
        Close(audio, preloadedIngameSfxs);
        KeepAudio(song: null, effects: null);

        static void Close(MiniAudioCS? song, FastArray<MiniAudioCS?>? effects)
        {
            song?.Close();
            foreach (MiniAudioCS? effect in effects ?? [])
                effect?.Close();
        }
    }

    void ReopenAudio()
    {
        CloseAudio();
        string? uri = audioUri;
        reopening = Workers.Run(() => (uri is null ? null : MiniAudioCS.OpenOneshot(uri, streaming: false), PlaySounds.OpenEffects()));
    }

    void TakeReopenedAudio()
    {
        if (reopening is not { IsCompleted: true } opened)
            return;

        if (opened.Exception is { } failure)
        {
            reopening = null;
            DebugX.LogError(failure);
            return;
        }

        KeepAudio(opened.Result.Song, opened.Result.Effects);
        FollowClock();
    }

    void KeepAudio(MiniAudioCS? song, FastArray<MiniAudioCS?>? effects)
    {
        audio = song;
        preloadedIngameSfxs = effects;
        AudioHandle = NoPlay;
        reopening = null;
        VoiceControl.ReleasePrepared();
        if (effects != null)
        {
            mina_reserve(MostSounds);
            if (EnableRaveAndGauge && !IsBattle)
                VoiceControl.Prepare(VoiceControl.VoiceType.InGame_Rave_Entry, VoiceControl.VoiceType.InGame_Rave_Miss);
        }

        if (loadingDatas != null)
            (loadingDatas.LoadedAudio, loadingDatas.LoadedIngameSfxs) = (song, effects);
    }
}
