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
}
