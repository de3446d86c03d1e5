/*
 * Holds the chart sequencer's result codes, clock states and tick resolution; errors are negative
 * so that they can share a return value with ids, which start at 0.
 */
namespace Glimmerix.Native;

public static partial class seq
{
    public const int SEQ_OK = 0;
    public const int SEQ_INVALID = -1;

    public const int SEQ_ERROR_OPEN_NOT_OPENED = -101;
    public const int SEQ_ERROR_OPEN_ALREADY = -102;

    public const int SEQ_ERROR_CONTEXT_BAD_ID = -202;
    public const int SEQ_ERROR_CONTEXT_FULL = -205;

    /// <summary>
    /// -202 and -205 also occur among the context codes, so a code has a meaning only together with
    /// the call that returned it.
    /// </summary>
    public const int SEQ_ERROR_SEQUENCER_BAD_ID = -202;
    public const int SEQ_ERROR_SEQUENCER_FULL = -203;
    public const int SEQ_ERROR_SEQUENCER_NOT_PLAYING = -205;
    public const int SEQ_ERROR_SEQUENCER_PLAY_ALREADY = -206;
    public const int SEQ_ERROR_SEQUENCER_STOP_ALREADY = -207;
    public const int SEQ_ERROR_SEQUENCER_PAUSE_ALREADY = -208;

    public const int SEQ_ERROR_STREAM_UNKNOWN_URI = -305;
    public const int SEQ_ERROR_STREAM_CANNOT_OPEN = -308;
    public const int SEQ_ERROR_STREAM_SIZE_OVER = -313;

    public const int SEQ_ERROR_DATA_BAD_FILE = -401;

    public const int SEQ_STATE_STOP = 0;
    public const int SEQ_STATE_PLAYING = 1;
    public const int SEQ_STATE_PAUSED = 2;

    /// <summary>
    /// At 120 beats per minute a tick lasts 60 / (120 * 48) seconds, about 10.4 ms.
    /// </summary>
    public const int SEQ_DEFAULT_TICK_PER_BEAT = 48;
}
