using static Glimmerix.Native.seq;

namespace Glimmerix.Play;

public sealed partial class SeqSequencer
{
    /// <summary>Wraps a clock that is open already; null for an error code.</summary>
    public static SeqSequencer? Link(int seqId) => seqId < 0 ? null : new SeqSequencer { SeqId = seqId };

    public bool IsPaused => State == SEQ_STATE_PAUSED;
    public bool IsStopped => State is not (SEQ_STATE_PLAYING or SEQ_STATE_PAUSED);

    public int Ms
    {
        get => seq_sequencer_get_cur_ms(SeqId);
        set => Sec = value * 0.001f;
    }

    /// <summary>0 at the chart's beginning, 1 at its end.</summary>
    public double NormalizedTime
    {
        get => seq_sequencer_get_cur_normalized_time(SeqId);
        set => Tick = (int)(Math.Clamp(value, 0, 1) * TickLength);
    }

    public float Beat => seq_sequencer_get_cur_beat(SeqId);
    public int TickInBeat => seq_sequencer_get_cur_tick_in_beat(SeqId);
    public float BeatInMeasure => seq_sequencer_get_cur_beat_in_measure(SeqId);
    public int TickInMeasure => seq_sequencer_get_cur_tick_in_measure(SeqId);
    public float MeasureInTempo => seq_sequencer_get_cur_measure_in_tempo(SeqId);
    public float BeatInTempo => seq_sequencer_get_cur_beat_in_tempo(SeqId);
    public int TickInTempo => seq_sequencer_get_cur_tick_in_tempo(SeqId);

    /// <summary>How much of the current measure has passed.</summary>
    public float Measure01 => seq_sequencer_get_cur_measure_timing_01(SeqId);
}
