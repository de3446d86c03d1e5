namespace Glimmerix.Native;

/// <summary>Calls of the chart sequencer that nothing here needs yet.</summary>
public static partial class seq
{
    /// <summary>Opens the chart that lies within a larger file. Charts in memory have a call of their own.</summary>
    /// <param name="streamSize">Its length in bytes; 0 reaches to the file's end.</param>
    public static int seq_context_open_advanced(int streamType, int streamOptionFlag, int streamStart, int streamSize, string path)
    {
        if ((streamType, streamOptionFlag) != (SEQ_STREAM_TYPE_FILE, SEQ_STREAM_OPTION_NONE))
            return Report(SEQ_ERROR_BACKEND_INVALID_TYPE);

        try
        {
            using FileStream file = File.OpenRead(path);
            long rest = file.Length - streamStart, size = streamSize == 0 ? rest : streamSize;
            if (streamStart < 0 || rest < 0)
                return Report(SEQ_ERROR_STREAM_BAD_START);
            if (size < 0 || size > rest)
                return Report(SEQ_ERROR_STREAM_BAD_SIZE);

            // One byte too many is enough for a refusal.
            byte[] text = new byte[Math.Min(size, MaxFileBytes + 1)];
            file.Position = streamStart;
            file.ReadExactly(text);
            return Open(path, text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return Refuse(SEQ_ERROR_STREAM_CANNOT_OPEN, $"The chart cannot be read: {e.Message}");
        }
    }

    public static int seq_context_close_all() => DropAll(charts);
    public static int seq_sequencer_close_all() => DropAll(clocks);

    /// <summary>Closes the clocks that run over one chart.</summary>
    public static int seq_sequencer_close_all_by_context(int contextId) =>
        Find(charts, contextId) is { } chart ? DropAll(clocks, clock => clock.Chart == chart) : Report(SEQ_ERROR_CONTEXT_BAD_ID);

    /// <summary>One of the events that the last view has found.</summary>
    public static SEQEvent? seq_sequencer_view_event_get(int seqId, int index) =>
        Find(clocks, seqId) is { } clock && (uint)index < (uint)clock.ViewEvents.Count ? clock.Chart.Event(clock.ViewEvents[index]) : null;

    /// <summary>How near an event is to a tick: 1 on it, and 0 from the ends of a span around it on.</summary>
    /// <param name="durationUp">How far the span reaches after the tick.</param>
    /// <param name="durationDown">How far it reaches before it.</param>
    public static float seq_sequencer_event_timing_by_tick(int seqId, int eventId, int tickStart, int durationUp, int durationDown) =>
        Find(clocks, seqId)?.Chart.Event(eventId) is { } found
            ? Nearness(found.tick - tickStart, durationUp, durationDown)
            : Report(SEQ_ERROR_SEQUENCER_BAD_SUB_ID);

    /// <inheritdoc cref="seq_sequencer_event_timing_by_tick"/>
    public static float seq_sequencer_event_timing_by_sec(int seqId, int eventId, float secStart, float secUp, float secDown) =>
        Find(clocks, seqId)?.Chart.Event(eventId) is { } found
            ? Nearness(found.sec - secStart, secUp, secDown)
            : Report(SEQ_ERROR_SEQUENCER_BAD_SUB_ID);

    static float Nearness(float way, float up, float down) =>
        way == 0 ? 1 : Math.Max(0, 1 - Math.Abs(way) / (way > 0 ? up : down));

    static int DropAll<T>(T?[] places, Predicate<T>? which = null) where T : class
    {
        for (int id = 0; id < places.Length; id++)
            if (places[id] is { } one && which?.Invoke(one) != false)
                places[id] = null;
        return SEQ_OK;
    }

    public static bool seq_is_error(int id) => id < 0;
    public static bool seq_is_warning(int id) => id > 99999;
    public static int seq_error() => lastError;
    public static void seq_error_clear() => lastError = SEQ_OK;

    public static int seq_context_open_from_memory(ReadOnlyMemory<byte> text) => Open("a chart in memory", text);
    public static bool seq_context_is_opened(int contextId) => Find(charts, contextId) != null;
    public static SEQChannel? seq_context_get_channel(int contextId, int channelId) => Find(charts, contextId)?.Channel(channelId);
    public static SEQMeasure? seq_context_get_measure(int contextId, int measureId) => Find(charts, contextId)?.Measure(measureId);
    public static bool seq_sequencer_is_opened(int seqId) => Find(clocks, seqId) != null;
    public static int seq_sequencer_get_cur_ms(int seqId) => (int)(Find(clocks, seqId)?.Sec * 1000 ?? NoClock);

    public static double seq_sequencer_get_cur_normalized_time(int seqId) =>
        Find(clocks, seqId) is { } clock ? clock.Tick / clock.Chart.Info.tickLength : NoClock;

    public static float seq_sequencer_get_cur_measure_in_tempo(int seqId) => (float)(Find(clocks, seqId)?.MeasureInTempo ?? NoClock);
    public static float seq_sequencer_get_cur_measure_timing_01(int seqId) => (float)(Find(clocks, seqId)?.MeasureInTempo % 1 ?? NoClock);

    public static float seq_sequencer_get_cur_beat(int seqId) => Beats(Find(clocks, seqId)?.Tick);
    public static float seq_sequencer_get_cur_beat_in_measure(int seqId) => Beats(Find(clocks, seqId)?.TickInMeasure);
    public static float seq_sequencer_get_cur_beat_in_tempo(int seqId) => Beats(Find(clocks, seqId)?.TickInTempo);

    public static int seq_sequencer_get_cur_tick_in_beat(int seqId) => (int)(Find(clocks, seqId)?.TickInBeat ?? NoClock);
    public static int seq_sequencer_get_cur_tick_in_measure(int seqId) => (int)(Find(clocks, seqId)?.TickInMeasure ?? NoClock);
    public static int seq_sequencer_get_cur_tick_in_tempo(int seqId) => (int)(Find(clocks, seqId)?.TickInTempo ?? NoClock);
}
