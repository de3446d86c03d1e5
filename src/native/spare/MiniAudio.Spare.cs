/*
 * Adds calls to the audio interface that query or change one play, or act on many at once. Those
 * for one play look it up by id and give an error code or an empty result if there is none.
 * Setters then skip the assignment and leave the result to Answer. Counts and limits come from the
 * engine and are 0 without one.
 */
using System.Text;

namespace Glimmerix.Native;

public partial class MiniAudio
{
    public static int mina_device_selected_play_limit_mono() => mina_get_play_max();

    /// <summary>Sounds have no errors of their own once they are loaded: only a device can fail.</summary>
    public static int mina_get_al_error() => MINA_OK;

    /// <summary>
    /// The pattern doesn't match a null output, so having no output at all gives MINA_OK; only one
    /// that exists but isn't open is an error.
    /// </summary>
    public static int mina_device_get_alc_error() => output is { IsOpen: false } ? MINA_ERR_INIT_FAILED_ALC_OPEN_DEVICE : MINA_OK;
    public static void mina_update_lock(bool isLocked) => isUpdateLocked = isLocked;
    public static void mina_set_framerate(float frameRate) => updateSeconds = frameRate;

    public static int mina_get_play_type(int playId) => Find(playId) switch
    {
        null => MINA_ERR_PLAY_INVALID_PLAY,
        { IsStream: true } => MINA_TYPE_STREAMING,
        _ => MINA_TYPE_PLAY,
    };

    public static int mina_pcm_playid_to_bufferid(int playId) => Find(playId)?.BufferId ?? MINA_ERR_PLAY_INVALID_PLAY;

    public static int mina_panning(int playId, float panning)
    {
        Play? play = Find(playId);
        play?.Level.Panning = panning;
        return Answer(play);
    }

    /// <param name="position">0 is the sound's start, 1 its end.</param>
    public static int mina_set_normalized_time(int playId, float position)
    {
        Play? play = FindStarted(playId);
        // The right side is evaluated only if a play was found. 0.25 in a sound of 8 seconds gives
        // position 2.
        play?.Position = position * play.Sound.Seconds;
        return Answer(play);
    }

    public static float mina_get_panning(int playId) => Find(playId)?.Level.Panning ?? MINA_ERR_PLAY_NOT_PLAYING;
    public static float mina_get_sec_time_total(int playId) => (float?)Find(playId)?.Sound.Seconds ?? MINA_ERR_PLAY_NOT_PLAYING;

    public static float mina_get_normalized_time(int playId) =>
        Find(playId) is { } play ? (float)(play.Position / play.Sound.Seconds) : MINA_ERR_PLAY_INVALID_PLAY;

    /// <summary>0 when the play loops.</summary>
    public static int mina_is_loop(int playId) => Find(playId) switch
    {
        null => MINA_ERR_PLAY_NOT_PLAYING,
        { Loops: true } => MINA_OK,
        _ => 1,
    };

    public static int mina_set_tag(int playId, string tag)
    {
        Play? play = Find(playId);
        play?.Tag = tag;
        return Answer(play);
    }

    public static string? mina_get_tag(int playId) => Find(playId)?.Tag;
    /// <summary>
    /// Counts UTF-8 bytes without a final zero; an unknown id gives 0, just like a play without a
    /// tag.
    /// </summary>
    public static int mina_get_tag_size(int playId) => Encoding.UTF8.GetByteCount(Find(playId)?.Tag ?? "");

    public static int mina_get_play_count() => engine?.PlayCount ?? 0;
    public static int mina_get_play_max() => engine?.PlayMax ?? 0;
    /// <summary>
    /// Paused plays take up room too: with a limit of 32 and 5 plays not ended, 27 are left.
    /// </summary>
    public static int mina_query_idle_count() => mina_get_play_max() - mina_get_play_count();

    public static int mina_stop_pcm_all()
    {
        engine?.Stop(play => !play.IsStream);
        return MINA_OK;
    }

    public static int mina_pause_all(bool pause)
    {
        // Goes through the ids below the limit and drops each result, so an error code for one id
        // doesn't keep the rest from their turn.
        for (int playId = 0; playId < mina_get_play_max(); playId++)
            _ = pause ? mina_pause(playId) : mina_resume(playId);
        return MINA_OK;
    }
}
