/*
 * Names the numbers that the sequencer's calls report, compare and reckon with: error codes,
 * stream types and options, layout versions, default tempo and time factors. The calls rely on
 * their signs and values: seq_is_error tests for a number below zero, so a new error code has to
 * be negative.
 */
namespace Glimmerix.Native;

/// <summary>The numbers of the chart sequencer that nothing here needs yet.</summary>
public static partial class seq
{
    public const string PlugName = "seq";
    public const int SEQ_VERSION = 100;
    /// <summary>
    /// The lowest warning: seq_is_warning tests for more than 99999, so 100000 already counts as
    /// one.
    /// </summary>
    public const int SEQ_WARNING = 100000;
    public const int SEQ_FAILED = -1;

    public const int SEQ_ERROR_CONTEXT_NOT_OPENED = -201;
    public const int SEQ_ERROR_CONTEXT_BAD_SUB_ID = -203;
    public const int SEQ_ERROR_CONTEXT_BAD_STREAM = -204;
    public const int SEQ_ERROR_CONTEXT_TEMPO_NOT_FOUND = -206;
    public const int SEQ_ERROR_CONTEXT_INTERNAL_ERROR = -299;

    /// <summary>
    /// Equals SEQ_ERROR_CONTEXT_NOT_OPENED, so -201 has to be read together with the call that gave
    /// it.
    /// </summary>
    public const int SEQ_ERROR_SEQUENCER_NOT_OPENED = -201;
    public const int SEQ_ERROR_SEQUENCER_BAD_MAPPER = -209;
    /// <summary>
    /// The event timing calls report this both for an unknown clock and for an unknown event, so it
    /// does not tell which is missing.
    /// </summary>
    public const int SEQ_ERROR_SEQUENCER_BAD_SUB_ID = -210;
    public const int SEQ_ERROR_SEQUENCER_NOT_SUPPORT_VIEW_EVENT = -211;

    public const int SEQ_ERROR_STREAM_NOT_OPENED = -301;
    public const int SEQ_ERROR_STREAM_BAD_ID = -302;
    public const int SEQ_ERROR_STREAM_FULL = -303;
    public const int SEQ_ERROR_STREAM_NOT_FOUND = -304;
    public const int SEQ_ERROR_STREAM_BAD_PATH = -306;
    public const int SEQ_ERROR_STREAM_BAD_FORMAT = -307;
    public const int SEQ_ERROR_STREAM_READ_FAILED = -309;
    public const int SEQ_ERROR_STREAM_WRITE_FAILED = -310;
    public const int SEQ_ERROR_STREAM_SEEK_FAILED = -311;
    public const int SEQ_ERROR_STREAM_TELL_FAILED = -312;
    public const int SEQ_ERROR_STREAM_SPEC_OVER = -314;
    /// <summary>
    /// Reported for a start that is negative or beyond the file's end. In a file of 100 bytes,
    /// start 101 fails here; start 40 leaves 60 bytes, so a size of 61 gives
    /// SEQ_ERROR_STREAM_BAD_SIZE.
    /// </summary>
    public const int SEQ_ERROR_STREAM_BAD_START = -315;
    public const int SEQ_ERROR_STREAM_BAD_SIZE = -316;
    public const int SEQ_ERROR_STREAM_BAD_SEEK = -317;
    public const int SEQ_ERROR_STREAM_BAD_PTR = -318;

    /// <summary>
    /// seq_context_open_advanced reports this for any pair but a file without options, before it
    /// touches the path.
    /// </summary>
    public const int SEQ_ERROR_BACKEND_INVALID_TYPE = -701;
    public const int SEQ_ERROR_BACKEND_FUNC_IS_0 = -702;

    public const int SEQ_ERROR_ARRAY_BAD_ARRAY = -801;
    public const int SEQ_ERROR_ARRAY_BAD_ELEMSIZE = -802;
    public const int SEQ_ERROR_ARRAY_BAD_CAPACITY = -803;
    public const int SEQ_ERROR_ARRAY_INDEX_NEGATIVE = -804;
    /// <summary>
    /// Shares -804 with SEQ_ERROR_ARRAY_INDEX_NEGATIVE: the code tells of a bad index, not on which
    /// side.
    /// </summary>
    public const int SEQ_ERROR_ARRAY_INDEX_OVER = -804;
    public const int SEQ_ERROR_ARRAY_COUNT_OVER = -805;

    public const int SEQ_STREAM_TYPE_NONE = -1;
    public const int SEQ_STREAM_TYPE_FILE = 0;
    public const int SEQ_STREAM_TYPE_MEM = 1;
    public const int SEQ_STREAM_TYPE_AASSET = 2;
    public const int SEQ_STREAM_TYPE_RESERVED_03 = 3;
    public const int SEQ_STREAM_TYPE_MAXNUM = 8;

    public const int SEQ_STREAM_OPTION_NONE = 0;
    /// <summary>
    /// The options from here on are single bits, so they can be joined: 1 | 2 gives 3.
    /// </summary>
    public const int SEQ_STREAM_OPTION_SAVE = 1;
    public const int SEQ_STREAM_OPTION_WRITE_FREESIZE = 2;
    public const int SEQ_STREAM_OPTION_EXTERNAL = 4096;

    public const int SEQ_STREAM_ORIGIN_SET = 0;
    public const int SEQ_STREAM_ORIGIN_CUR = 1;
    public const int SEQ_STREAM_ORIGIN_END = 2;

    public const int SEQ_STREAM_SIZE_MAX = int.MaxValue;
    public const uint SEQ_STREAM_SEPC_MAX = uint.MaxValue;
    public const int SEQ_STREAM_PATH_MAXLEN = 256;

    public const int SEQ_DATA_LAYOUT_VER_01_00_SEQUENCIAL = 100;
    public const int SEQ_DATA_LAYOUT_VER_01_01_SEQUENCIAL = 101;
    /// <summary>
    /// Repeats the newest number of its kind. A new layout version has to move it by hand, and
    /// SEQ_DATA_LAYOUT_RANGE_END too if it lies above 201.
    /// </summary>
    public const int SEQ_DATA_LAYOUT_VER_LAST_SEQUENCIAL = 101;
    public const int SEQ_DATA_LAYOUT_VER_02_00_EDITABLE = 200;
    public const int SEQ_DATA_LAYOUT_VER_02_01_EDITABLE = 201;
    public const int SEQ_DATA_LAYOUT_VER_LAST_EDITABLE = 201;
    public const int SEQ_DATA_LAYOUT_RANGE_START = 100;
    public const int SEQ_DATA_LAYOUT_RANGE_END = 201;

    public const double SEQ_DEFAULT_TICK_PER_BEAT_REAL = SEQ_DEFAULT_TICK_PER_BEAT;
    public const float SEQ_DEFAULT_TICK_PER_BEAT_REAL_F = SEQ_DEFAULT_TICK_PER_BEAT;
    /// <summary>
    /// Over 4 beats this comes to 48 ticks a beat. At 120 beats a minute a beat lasts 0.5 seconds
    /// and a measure 2, so these defaults belong together.
    /// </summary>
    public const int SEQ_DEFAULT_TICK_PER_MEASURE = 192;
    public const double SEQ_DEFAULT_TICK_PER_MEASURE_REAL = SEQ_DEFAULT_TICK_PER_MEASURE;
    public const float SEQ_DEFAULT_TICK_PER_MEASURE_REAL_F = SEQ_DEFAULT_TICK_PER_MEASURE;
    public const int SEQ_DEFAULT_BEAT_PER_MINUTE = 120;
    public const double SEQ_DEFAULT_BEAT_PER_MINUTE_REAL = SEQ_DEFAULT_BEAT_PER_MINUTE;
    public const float SEQ_DEFAULT_BEAT_PER_MINUTE_REAL_F = SEQ_DEFAULT_BEAT_PER_MINUTE;
    public const int SEQ_DEFAULT_BEAT_PER_MEASURE = 4;
    public const double SEQ_DEFAULT_BEAT_PER_MEASURE_REAL = SEQ_DEFAULT_BEAT_PER_MEASURE;
    public const float SEQ_DEFAULT_BEAT_PER_MEASURE_REAL_F = SEQ_DEFAULT_BEAT_PER_MEASURE;

    /// <summary>
    /// Positive, unlike the error codes: seq_is_error(384) is false.
    /// </summary>
    public const int SEQ_ERROR_TICK_LENGTH = 384;
    public const int SEQ_ARRAY_MINIMUM_CAPACITY = 8;

    public const int SEQ_TIME_SEC_PER_MINUTE = 60;
    public const double SEQ_TIME_SEC_PER_MINUTE_REAL = SEQ_TIME_SEC_PER_MINUTE;
    public const float SEQ_TIME_SEC_PER_MINUTE_REAL_F = SEQ_TIME_SEC_PER_MINUTE;
    public const int SEQ_TIME_MS_PER_MINUTE = 60000;
    public const double SEQ_TIME_MS_PER_MINUTE_REAL = SEQ_TIME_MS_PER_MINUTE;
    public const float SEQ_TIME_MS_PER_MINUTE_REAL_F = SEQ_TIME_MS_PER_MINUTE;
    public const int SEQ_TIME_MS_PER_SEC = 1000;
    public const double SEQ_TIME_MS_PER_SEC_REAL = SEQ_TIME_MS_PER_SEC;
    public const float SEQ_TIME_MS_PER_SEC_REAL_F = SEQ_TIME_MS_PER_SEC;
    /// <summary>
    /// Turns seconds into whole ten-thousandths: 1.5 becomes 15000. An int holds about 214748
    /// seconds this way; SEQ_TIME_INT_TO_SEC_REAL leads back.
    /// </summary>
    public const int SEQ_TIME_SEC_TO_INT = 10000;
    public const double SEQ_TIME_SEC_TO_INT_REAL = SEQ_TIME_SEC_TO_INT;
    public const float SEQ_TIME_SEC_TO_INT_REAL_F = SEQ_TIME_SEC_TO_INT;

    /// <summary>
    /// The 1.0 makes this a real division; 1 / 60 in whole numbers would be 0. The float form needs
    /// a cast, as C# does not narrow a double by itself.
    /// </summary>
    public const double SEQ_TIME_MINUTE_PER_SEC_REAL = 1.0 / 60;
    public const float SEQ_TIME_MINUTE_PER_SEC_REAL_F = (float)SEQ_TIME_MINUTE_PER_SEC_REAL;
    public const double SEQ_TIME_MINUTE_PER_MS_REAL = 1.0 / 60000;
    public const float SEQ_TIME_MINUTE_PER_MS_REAL_F = (float)SEQ_TIME_MINUTE_PER_MS_REAL;
    public const double SEQ_TIME_SEC_PER_MS_REAL = 0.001;
    public const float SEQ_TIME_SEC_PER_MS_REAL_F = (float)SEQ_TIME_SEC_PER_MS_REAL;
    public const double SEQ_TIME_INT_TO_SEC_REAL = 0.0001;
    public const float SEQ_TIME_INT_TO_SEC_REAL_F = (float)SEQ_TIME_INT_TO_SEC_REAL;
}
