/*
 * Wraps the engine calls that take a play id and turns their raw codes into answers. Commands
 * other than Stop become a bool in Check, numbers pass through CheckNumber, and floats through
 * CheckValue, which hands negative ones on to CheckNumber. GetState sorts its codes itself.
 */
namespace Glimmerix.App;

/// <summary>Controls one play by its id. Failures are logged, unless the sound just isn't playing.</summary>
public sealed partial class MiniAudioCS
{
    public static bool Pause(int playId) => Check(mina_pause(playId), "mina_pause", playId);
    public static bool Resume(int playId) => Check(mina_resume(playId), "mina_resume", playId);
    /// <summary>
    /// Logs nothing. A negative code also gives true, so a play that has already ended counts as
    /// stopped.
    /// </summary>
    public static bool Stop(int playId) => mina_stop(playId) <= 0;
    public static bool SetVolume(int playId, float vol) => Check(mina_volume(playId, vol), "mina_volume", playId);
    public static bool SetSecTime(int playId, float secOffset) => Check(mina_set_sec_time(playId, secOffset), "mina_set_sec_time", playId);
    public static bool SetLoop(int playId, bool loop) => Check(mina_set_loop(playId, loop), "mina_set_loop", playId);

    public static float GetVolume(int playId) => CheckValue(mina_get_volume(playId), "mina_get_volume", playId);
    public static float GetSecTime(int playId) => ZeroWithoutPlay(mina_get_sec_time(playId), "mina_get_sec_time", playId);

    /// <summary>A state above 100, or a code below 0. A stream that waits for its data counts as playing.</summary>
    public static int GetState(int playId)
    {
        int ret = mina_get_state(playId);
        if (ret == MINA_STATE_STREAMING_BUFFER_EMPTY)
            return MINA_STATE_PLAYING;
        // These codes go back unchanged because RewindStreaming compares the state with
        // MINA_ERR_STREAMING_NOT_PLAYING to recognise a stream that needs no rewinding.
        if (IsSuccess(ret) || IsNothingToActOn(ret) || ret == MINA_ERR_PLAY_INVALID_PLAY)
            return ret;

        LogFailure("mina_get_state", playId, ret);
        return -1;
    }

    public static int GetUniqueKey(int playId) => CheckNumber(mina_get_unique_key(playId), "mina_get_unique_key", playId);

    static bool IsNothingToActOn(int ret) =>
        ret is MINA_ERR_PLAY_NOT_PLAYING or MINA_ERR_STREAMING_NOT_PLAYING or MINA_ERR_PLAY_ALREADY_STOPPED;

    static bool Check(int ret, string entry, int playId) => CheckNumber(ret, entry, playId) == MINA_OK;

    static int CheckNumber(int ret, string entry, int playId)
    {
        if (IsError(ret) && !IsNothingToActOn(ret))
            LogFailure(entry, playId, ret);
        return ret;
    }

    static float CheckValue(float value, string entry, int playId)
    {
        // A float getter reports an error as a negative value, so the cast recovers the code for
        // the log. The caller still receives the negative value.
        if (value < 0)
            CheckNumber((int)value, entry, playId);
        return value;
    }

    /// <summary>
    /// The test comes first, so a play that isn't running reads as second 0. Other errors stay
    /// negative.
    /// </summary>
    static float ZeroWithoutPlay(float value, string entry, int playId) =>
        (int)value == MINA_ERR_PLAY_NOT_PLAYING ? 0 : CheckValue(value, entry, playId);

    static void LogFailure(string entry, int playId, int ret) => Log(Error, $"MINA_ERROR({entry})_PLAYID:{playId}, RET:{ret}");
}
