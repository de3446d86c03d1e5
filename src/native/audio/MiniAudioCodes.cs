/*
 * Defines the result numbers as constants of a partial class: errors are negative and grouped by
 * hundreds according to the kind of operation, while play states are positive.
 */
namespace Glimmerix.Native;

/// <summary>The numbers that the functions return. Below 0 is an error.</summary>
public partial class MiniAudio
{
    public const int MINA_OK = 0;
    /// <summary>
    /// Lies outside the five-digit groups, but a test for below 0 still catches it.
    /// </summary>
    public const int MINA_INVALID_ID = -1;

    /// <summary>
    /// Constants are compiled into the assemblies that use them, so a changed number reaches those
    /// only when they are rebuilt.
    /// </summary>
    public const int MINA_ERR_INIT_ALREADY = -10001;
    public const int MINA_ERR_INIT_INVALID_DEVICE_ID = -10002;
    public const int MINA_ERR_INIT_EMPTY = -10004;

    public const int MINA_ERR_LOAD_BUFFER_FULL = -10101;
    public const int MINA_ERR_LOAD_INVALID_BUFFER = -10102;
    public const int MINA_ERR_LOAD_ALREADY_RELEASED = -10103;
    public const int MINA_ERR_LOAD_AL_NOT_INIT = -10104;

    public const int MINA_ERR_PLAY_FULL = -10201;
    public const int MINA_ERR_PLAY_INVALID_BUFFER = -10202;
    public const int MINA_ERR_PLAY_INVALID_PLAY = -10203;
    public const int MINA_ERR_PLAY_NOT_PLAYING = -10205;
    public const int MINA_ERR_PLAY_ALREADY_STOPPED = -10206;
    public const int MINA_ERR_PLAY_BAD_CONTEXT = -10208;

    /// <summary>
    /// The numbers within a group have gaps, so a code can't be derived by counting from its
    /// neighbour.
    /// </summary>
    public const int MINA_ERR_STREAMING_NOT_FOUND_BUFFER = -10304;
    public const int MINA_ERR_STREAMING_INVALID_COUNT = -10306;
    public const int MINA_ERR_STREAMING_TOO_MANY_COUNT = -10307;
    public const int MINA_ERR_STREAMING_NOT_STREAMING = -10308;
    public const int MINA_ERR_STREAMING_ALREADY_PLAY = -10309;
    public const int MINA_ERR_STREAMING_NOT_PLAYING = -10310;
    public const int MINA_ERR_STREAMING_LOAD_FAILED = -10311;

    public const int MINA_ERR_IO_NOT_FOUND = -10606;
    public const int MINA_ERR_IO_BAD_LOCATION = -10608;
    public const int MINA_ERR_IO_INTERNAL_ERROR = -10609;
    public const int MINA_ERR_IO_NOT_SUPPORT = -10610;

    public const int MINA_ERR_OV_FAIL = -10701;

    /// <summary>
    /// PlayState.Playing is 1 but this is 101, so a PlayState must be mapped to these numbers, not
    /// cast.
    /// </summary>
    public const int MINA_STATE_PLAYING = 101;
    public const int MINA_STATE_PAUSED = 102;
    public const int MINA_STATE_STOPPED = 103;
    public const int MINA_STATE_STREAMING_BUFFER_EMPTY = 104;
    public const int MINA_STATE_STREAMING_PREPARE = 105;
}
