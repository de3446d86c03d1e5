/*
 * Wraps further functions of the native sound library. Calls for one sound take its play ID, and
 * most hand the native result to a checking helper together with the function's name. Calls for
 * the whole engine mostly return the native result as it is. Init has to store its settings before
 * it starts the engine.
 */
namespace Glimmerix.App;

/// <summary>What the sound library can do, and no screen needs yet.</summary>
public sealed partial class MiniAudioCS
{
    public static bool IsActivate => mina_is_activated();

    /// <summary>Ends the engine with all sounds. <see cref="InitMina"/> starts it again.</summary>
    public static void TerminateMina()
    {
        // The list is emptied before the engine ends, so that it keeps no sounds of an engine that
        // is gone.
        autoDestroyList.Clear();
        mina_terminate();
    }

    public static int StopPCMAll() => mina_stop_pcm_all();

    public static void UpdateLock(bool lock_) => mina_update_lock(lock_);

    public static void SetFrameRate(float frameRate) => mina_set_framerate(frameRate);

    /// <summary>
    /// The function's name is passed as plain text, so it must be changed along with the call.
    /// </summary>
    public static bool SetPanning(int playId, float left_right) => Check(mina_panning(playId, left_right), "mina_panning", playId);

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

    /// <summary>
    /// A negative native result becomes 0: -1 gives 0, while 32 stays 32.
    /// </summary>
    public static int GetPlayLimit() => Math.Max(mina_device_selected_play_limit_mono(), 0);

    /// <summary>
    /// Compares the code directly instead of using Check, so a failure shows only in the result.
    /// </summary>
    public static bool SetTextTag(int playId, string tag) => mina_set_tag(playId, tag) == MINA_OK;

    public static string? GetTextTag(int playId) => mina_get_tag(playId);

    public static void AppendErrLogCustom(string msg) => ErrLogBuffer.Add(new ErrLogData { msg = msg });

    public const int MINA_STREAMING_MAX_NUM = 32;

    public static void Init(int bufferMax, int playMax, float frameRate)
    {
        // InitMina takes no arguments, so the settings must be handed over before it is called.
        Keep(deviceIdx: -1, bufferMax, playMax, frameRate);
        int ret = InitMina();
        // A failure is only logged, with the codes of both sound layers. Init neither throws nor
        // returns it.
        if (ret != MINA_OK)
            Log(Error, $"MINA_ERROR(mina_init):{ret}, ALC_ERROR:{mina_device_get_alc_error()}, AL_ERROR:{mina_get_al_error()}");
    }

    public static int PauseAll(bool pause) => mina_pause_all(pause);
}
