using Glimmerix.Engine;

namespace Glimmerix.Native;

/// <summary>
/// The chart sequencer. It opens charts, finds events in them, and runs clocks over them. Charts and clocks are named by numbers, and a
/// result below 0 is an error code. All calls have to come from the main thread.
/// </summary>
public static partial class seq
{
    const int MaxFileBytes = 4 << 20;

    static Chart?[] charts = [];
    static PlayClock?[] clocks = [];
    static int lastError;

    /// <summary>The clock of all plays, in seconds. Tests replace it by the time of their frames.</summary>
    public static Func<double> Time { get; set; } = static () => Clock.Sleepless;

    public static ulong seq_platform_time_ms() => (ulong)(Time() * 1000);

    public static bool seq_is_ok(int id) => id >= 0;

    public static int seq_open(int contextCapacity, int seqCapacity)
    {
        if (seq_is_opened())
            return Report(SEQ_ERROR_OPEN_ALREADY);

        charts = new Chart?[contextCapacity];
        clocks = new PlayClock?[seqCapacity];
        return SEQ_OK;
    }

    /// <summary>Closes every chart and clock too.</summary>
    public static void seq_close()
    {
        charts = [];
        clocks = [];
    }

    public static bool seq_is_opened() => charts.Length > 0;

    public static int seq_context_open_from_uri(string uri) =>
        FileUrl.Is(uri)
            ? seq_context_open_from_file(FileUrl.ToPath(uri))
            : Refuse(SEQ_ERROR_STREAM_UNKNOWN_URI, $"Not the address of a local file: {uri}");

    public static int seq_context_open_from_file(string path)
    {
        try
        {
            return Open(path, ReadFile(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return Refuse(SEQ_ERROR_STREAM_CANNOT_OPEN, $"The chart cannot be read: {e.Message}");
        }
    }

    public static int seq_context_close(int contextId) => Drop(charts, contextId);

    public static SEQInfo? seq_context_get_info(int contextId) => Find(charts, contextId)?.Info;
    public static SEQTempo? seq_context_get_tempo(int contextId, int tempoId) => Find(charts, contextId)?.Tempo(tempoId);
    public static SEQObject? seq_context_get_object(int contextId, int objectId) => Find(charts, contextId)?.Object(objectId);
    public static SEQEvent? seq_context_get_event(int contextId, int eventId) => Find(charts, contextId)?.Event(eventId);

    /// <summary>Converts ticks to seconds. Beyond the chart's end, its last tempo goes on.</summary>
    public static float seq_calc_convert_tick_to_sec(int contextId, int tick) =>
        (float?)Find(charts, contextId)?.Tempos.TickToSec(tick) ?? Report(SEQ_ERROR_CONTEXT_BAD_ID);

    /// <summary>The nearest tick; below 0 for a time before the chart begins.</summary>
    public static int seq_calc_convert_sec_to_tick(int contextId, float sec)
    {
        Chart? chart = Find(charts, contextId);
        if (chart == null)
            return Report(SEQ_ERROR_CONTEXT_BAD_ID);

        return sec >= 0 ? (int)Math.Min(Math.Round(chart.Tempos.SecToTick(sec)), int.MaxValue) : SEQ_INVALID;
    }

    /// <param name="viewEventCapacity">For how many events in view there is room from the start. It grows if there are more.</param>
    public static int seq_sequencer_open(int contextId, int tick, int viewEventCapacity)
    {
        if (Find(charts, contextId) is not { } chart)
            return Report(SEQ_ERROR_CONTEXT_BAD_ID);

        var clock = new PlayClock(chart, viewEventCapacity);
        clock.Seek(tick);
        return Keep(clocks, clock, SEQ_ERROR_SEQUENCER_FULL);
    }

    public static int seq_sequencer_close(int seqId) => Drop(clocks, seqId);

    public static int seq_sequencer_seek(int seqId, int tick) => Find(clocks, seqId)?.Seek(tick) ?? NoClock;
    public static int seq_sequencer_play(int seqId) => Find(clocks, seqId)?.Play() ?? NoClock;
    public static int seq_sequencer_stop(int seqId) => Find(clocks, seqId)?.Stop() ?? NoClock;
    public static int seq_sequencer_pause(int seqId) => Find(clocks, seqId)?.Pause() ?? NoClock;
    public static int seq_sequencer_state(int seqId) => Find(clocks, seqId)?.State ?? NoClock;
    public static int seq_sequencer_update(int seqId) => Find(clocks, seqId)?.Update() ?? NoClock;

    /// <summary>Whether events lie in the ticks from <paramref name="tickStart"/> on; the next two calls then name them.</summary>
    /// <param name="isSkip">Whether to leave out events that began earlier and last into these ticks.</param>
    /// <param name="beforeStartEventId">Events before this one are left out, since the caller no longer needs them.</param>
    public static bool seq_sequencer_view_event(int seqId, int tickStart, int duration, bool isSkip, int beforeStartEventId) =>
        Find(clocks, seqId)?.View(tickStart, duration, isSkip, beforeStartEventId) ?? false;

    public static int seq_sequencer_view_event_count(int seqId) => Find(clocks, seqId)?.ViewEvents.Count ?? NoClock;
    public static int seq_sequencer_view_event_id(int seqId, int index) => Find(clocks, seqId)?.ViewEvents[index] ?? NoClock;

    public static int seq_sequencer_get_cur_tick(int seqId) => (int)(Find(clocks, seqId)?.Tick ?? NoClock);
    public static double seq_sequencer_get_cur_tick_real(int seqId) => Find(clocks, seqId)?.Tick ?? NoClock;
    public static float seq_sequencer_get_cur_sec(int seqId) => (float)(Find(clocks, seqId)?.Sec ?? NoClock);
    public static float seq_sequencer_get_now_sec(int seqId) => (float)(Find(clocks, seqId)?.SecNow ?? NoClock);

    public static float seq_sequencer_get_cur_measure(int seqId) => (float)(Find(clocks, seqId)?.Measure ?? NoClock);

    public static float seq_sequencer_get_cur_beat_timing_01(int seqId) => Beats(Find(clocks, seqId)?.TickInBeat);

    public static int seq_sequencer_get_cur_tempo_id(int seqId) => Find(clocks, seqId)?.Tempo.tempoId ?? NoClock;
    public static SEQTempo? seq_sequencer_get_cur_tempo(int seqId) => Find(clocks, seqId)?.Tempo;

    static int NoClock => Report(SEQ_ERROR_SEQUENCER_BAD_ID);

    static float Beats(double? ticks) => (float)(ticks / SEQ_DEFAULT_TICK_PER_BEAT ?? NoClock);

    static int Open(string path, ReadOnlyMemory<byte> text)
    {
        if (text.Length > MaxFileBytes)
            return Refuse(SEQ_ERROR_STREAM_SIZE_OVER, $"{path} is larger than a chart can be ({MaxFileBytes >> 20} MiB)");

        try
        {
            return Keep(charts, ChartReader.Read(path, text), SEQ_ERROR_CONTEXT_FULL);
        }
        catch (InvalidDataException e)
        {
            return Refuse(SEQ_ERROR_DATA_BAD_FILE, e.Message);
        }
    }

    /// <summary>Reads a file, but not much more than the largest chart may have, whatever length the file system reports.</summary>
    static ReadOnlyMemory<byte> ReadFile(string path)
    {
        using FileStream file = File.OpenRead(path);
        byte[] bytes = new byte[64 << 10];
        int count = 0;
        for (int read; (read = file.Read(bytes, count, bytes.Length - count)) > 0;)
        {
            count += read;
            if (count > MaxFileBytes)
                break;
            if (count == bytes.Length)
                Array.Resize(ref bytes, bytes.Length * 2);
        }

        return bytes.AsMemory(0, count);
    }

    static int Keep<T>(T?[] places, T one, int fullError) where T : class
    {
        if (!seq_is_opened())
            return Report(SEQ_ERROR_OPEN_NOT_OPENED);

        int id = Array.IndexOf(places, null);
        if (id < 0)
            return Report(fullError);

        places[id] = one;
        return id;
    }

    static int Drop<T>(T?[] places, int id) where T : class
    {
        if (Find(places, id) == null)
            return Report(SEQ_ERROR_CONTEXT_BAD_ID);

        places[id] = null;
        return SEQ_OK;
    }

    static T? Find<T>(T?[] places, int id) where T : class => (uint)id < (uint)places.Length ? places[id] : null;

    static int Refuse(int error, string reason)
    {
        Log.Error(reason);
        return Report(error);
    }

    static int Report(int error) => lastError = error;
}
