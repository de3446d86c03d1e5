namespace Glimmerix.App;

/// <summary>What the sound library can do, and no screen needs yet.</summary>
public sealed partial class MiniAudioCS
{
    public static int StopPCMAll() => mina_stop_pcm_all();

    public static void UpdateLock(bool lock_) => mina_update_lock(lock_);

    public static void SetFrameRate(float frameRate) => mina_set_framerate(frameRate);

    public static bool SetPanning(int playId, float left_right) => Check(mina_panning(playId, left_right), "mina_panning", playId);

    public static bool SetLoop(int playId, bool loop) => Check(mina_set_loop(playId, loop), "mina_set_loop", playId);

    public static bool IsLoop(int playId) => Check(mina_is_loop(playId), "mina_is_loop", playId);

    /// <param name="nt">0 is the sound's start, 1 its end.</param>
    public static bool SetNormalizedTime(int playId, float nt) =>
        Check(mina_set_normalized_time(playId, nt), "mina_set_normalized_time", playId);

    public static float GetPanning(int playId) => CheckValue(mina_get_panning(playId), "mina_get_panning", playId);

    public static float GetNormalizedTime(int playId) => CheckValue(mina_get_normalized_time(playId), "mina_get_normalized_time", playId);

    public static float GetSecTimeTotal(int playId) => ZeroWithoutPlay(mina_get_sec_time_total(playId), "mina_get_sec_time_total", playId);

    public static int GetPlayType(int playId) => CheckNumber(mina_get_play_type(playId), "mina_get_play_type", playId);

    public static int GetPlayIdToBufferId(int playId) =>
        CheckNumber(mina_pcm_playid_to_bufferid(playId), "mina_pcm_playid_to_bufferid", playId);

    public static int GetPlayCount() => mina_get_play_count();

    public static int GetPlayMax() => mina_get_play_max();

    public static int QueryIdleCount() => mina_query_idle_count();

    public static int GetPlayLimit() => Math.Max(mina_device_selected_play_limit_mono(), 0);

    public static bool SetTextTag(int playId, string tag) => mina_set_tag(playId, tag) == MINA_OK;

    public static string? GetTextTag(int playId) => mina_get_tag(playId);

    /// <summary>Whether failures are collected in <see cref="ErrLogBuffer"/>.</summary>
    public static bool UseErrLogDataList { get; set; }

    public static void AppendErrLogCustom(string msg) => ErrLogBuffer.Add(new ErrLogData { msg = msg });

    /// <summary>Whether failed plays stay out of the log.</summary>
    public bool IsPlayNoExcept { get; set; }

    /// <summary>Brings a stream back to its start.</summary>
    /// <param name="reused">Whether the stream that is open will do. Otherwise the file is opened again.</param>
    public REWIND_STREAMING_RESULT RewindStreaming(bool reused)
    {
        if (!IsCurrent || PlayType != PLAYTYPE.PCMStreaming)
            return REWIND_STREAMING_RESULT.Failed;

        try
        {
            if (reused && Handle != -1 && IsStreamValid)
            {
                int state = GetState(Handle);
                if (state == MINA_ERR_STREAMING_NOT_PLAYING)
                    return REWIND_STREAMING_RESULT.Succeed_Initial;

                bool isPaused = state == MINA_STATE_PAUSED
                    || (state >= 0 && state != MINA_STATE_STOPPED && Pause(Handle) && GetState(Handle) == MINA_STATE_PAUSED);
                if (isPaused && SetSecTime(Handle, 0))
                    return REWIND_STREAMING_RESULT.Succeed_Seek;
            }

            return Open(Uri!, true) ? REWIND_STREAMING_RESULT.Succeed_Open : REWIND_STREAMING_RESULT.Failed;
        }
        catch (Exception e)
        {
            Log(Warning, e.ToString());
            return REWIND_STREAMING_RESULT.Failed;
        }
    }
}
