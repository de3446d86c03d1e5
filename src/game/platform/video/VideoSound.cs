using Glimmerix.App;
using Glimmerix.Native;

namespace Glimmerix.Platforms;

/// <summary>The sound track of a video, played by the audio engine like any other sound.</summary>
sealed class VideoSound : IDisposable
{
    readonly Task<MiniAudioCS?> loading;
    int playId = -1, playKey;

    public VideoSound(string video) => loading = Workers.Run(() => Load(video));

    /// <summary>Whether loading has ended, even if there is no sound.</summary>
    public bool IsSettled => loading.IsCompleted;

    /// <summary>The position in seconds while the sound plays, otherwise null.</summary>
    public double? Position => IsPlaying ? MiniAudio.mina_get_sec_time(playId) : null;

    bool IsHeld => playId >= 0 && MiniAudio.mina_is_valid(playId, playKey) == MiniAudio.MINA_OK;
    bool IsPlaying => IsHeld && MiniAudio.mina_get_state(playId) == MiniAudio.MINA_STATE_PLAYING;

    /// <summary>Plays the sound from this position, unless it plays already or is over by then.</summary>
    public void Play(double seconds, bool loops)
    {
        if (IsPlaying || !loading.IsCompletedSuccessfully || loading.Result is not { SetTimeTotal: > 0 } sound)
            return;

        // After its end, a sound is still held. It must not start again, even if a slow frame asks for a position before its end.
        if (!loops && (IsHeld || seconds >= sound.SetTimeTotal - 1.0 / VideoReader.PicturesPerSecond))
            return;

        Stop();
        playId = sound.Play(1, 0, (float)(seconds % sound.SetTimeTotal), loops);
        playKey = MiniAudio.mina_get_unique_key(playId);
    }

    public void Stop()
    {
        if (IsHeld)
            MiniAudio.mina_stop(playId);
        playId = -1;
    }

    public void Dispose()
    {
        Stop();
        if (loading.IsCompletedSuccessfully)
            loading.Result?.Close();
        else
            loading.ContinueWith(static late => MainThread.Post(() => late.Result?.Close()), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    static MiniAudioCS? Load(string video)
    {
        string copy = $"{AppPaths.Cache}/{Guid.NewGuid():N}.ogg";
        try
        {
            var sound = new MiniAudioCS();
            return Ffmpeg.ExtractSound(video, copy) && sound.Open(copy, streaming: false) ? sound : null;
        }
        finally
        {
            AtomicFile.Delete(copy);
        }
    }
}
