using Glimmerix.Native;
using static Glimmerix.Native.seq;

namespace Glimmerix.Play;

/// <summary>A clock over one chart. Everything in a play follows its seconds.</summary>
public sealed partial class SeqSequencer
{
    public int SeqId { get; private set; } = -1;
    public bool IsOpened => SeqId >= 0;

    /// <summary>The chart that the clock was opened over, kept after closing.</summary>
    public SeqContext? Context { get; private set; }

    /// <summary>The ids of the events that the last <see cref="ViewEvent"/> found, in rising order.</summary>
    public FastValueArray<int> ViewEventList { get; } = new();

    public void Open(SeqContext context, int tick, int viewEventCapacity)
    {
        Close();
        SeqId = seq_sequencer_open(context.ContextId, tick, viewEventCapacity);
        if (!IsOpened)
            throw new InvalidOperationException($"seq.seq_sequencer_open({context.ContextId}, {tick}, {viewEventCapacity}) = {SeqId}");

        Context = context;
        ViewEventList.Reserve(viewEventCapacity);
    }

    public void Close()
    {
        if (IsOpened)
            seq_sequencer_close(SeqId);
        SeqId = -1;
        ViewEventList.Clear();
    }

    public int State => seq_sequencer_state(SeqId);
    public bool IsPlaying => State == SEQ_STATE_PLAYING;
    public bool IsEnd => Tick >= TickLength;

    public bool Play() => seq_is_ok(seq_sequencer_play(SeqId));
    public bool Pause() => seq_is_ok(seq_sequencer_pause(SeqId));

    public bool Stop()
    {
        ViewEventList.Clear();
        return seq_is_ok(seq_sequencer_stop(SeqId));
    }

    /// <summary>Moves the clock, once a frame. Returns at least 1 while it runs, and less when it has stopped.</summary>
    public int Update() => seq_sequencer_update(SeqId);

    public int Tick
    {
        get => seq_sequencer_get_cur_tick(SeqId);
        set => seq_sequencer_seek(SeqId, value);
    }

    public double TickReal
    {
        get => seq_sequencer_get_cur_tick_real(SeqId);
        set => Tick = (int)value;
    }

    /// <summary>Sets the clock back to the last <see cref="Update"/>, since it has run on meanwhile.</summary>
    public void SeekBack() => TickReal = TickReal;

    /// <summary>The position in seconds. Setting a time before the chart begins has no effect.</summary>
    public float Sec
    {
        get => seq_sequencer_get_cur_sec(SeqId);
        set
        {
            if (Context?.SecToTick(value) is >= 0 and int tick)
                Tick = tick;
        }
    }

    /// <summary>The seconds at this very moment. All other values are those of the last <see cref="Update"/>.</summary>
    public float SecNow => seq_sequencer_get_now_sec(SeqId);

    public float Measure => seq_sequencer_get_cur_measure(SeqId);

    /// <summary>The part of the present beat that has passed.</summary>
    public float Beat01 => seq_sequencer_get_cur_beat_timing_01(SeqId);

    public int TempoId => seq_sequencer_get_cur_tempo_id(SeqId);
    public SEQTempo? GetTempo() => seq_sequencer_get_cur_tempo(SeqId);
    public SEQTempo? GetTempoContext(int id) => Context?.GetTempo(id);

    /// <summary>Fills <see cref="ViewEventList"/> with the events of some ticks. Returns false if there are none.</summary>
    /// <param name="isSkip">Whether to leave out events that began earlier and last into these ticks.</param>
    /// <param name="beforeStartEventId">Events before this one are left out, since the caller no longer needs them.</param>
    public bool ViewEvent(int tickStart, int duration, bool isSkip, int beforeStartEventId)
    {
        ViewEventList.Clear();
        if (!seq_sequencer_view_event(SeqId, tickStart, duration, isSkip, beforeStartEventId))
            return false;

        int count = seq_sequencer_view_event_count(SeqId);
        for (int i = 0; i < count; i++)
            ViewEventList.Add(seq_sequencer_view_event_id(SeqId, i));
        return true;
    }

    int TickLength => (Context?.Info ?? throw new InvalidOperationException("The clock's chart is not open")).tickLength;
}
