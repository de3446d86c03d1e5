using static Glimmerix.Native.seq;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>Opening a long chart and one frame's questions to it, each against the time it may take.</summary>
public static class ChartBenchmark
{
    const double OpenMilliseconds = 5, FrameMilliseconds = 0.02;

    public static List<Measured> Run()
    {
        seq_open(2, 2);
        byte[] text = ChartText.Of(480_100, "tempo 0 180 4", ChartText.Notes(10_000, 48));
        double open = Timing.Median(200, () => seq_context_close(seq_context_open_from_memory(text)));

        int chart = seq_context_open_from_memory(text);
        int clock = seq_sequencer_open(chart, 240_000, 256);
        double frame = Timing.Median(5_000, () => RunFrame(chart, clock));
        seq_close();

        return
        [
            Measured.OfLimit("chart of 10,000 events opens", open, OpenMilliseconds),
            Measured.OfLimit("chart queries of a frame", frame, FrameMilliseconds),
        ];
    }

    /// <summary>As the play screen asks: everything from the first unfinished note to the top of the track.</summary>
    static void RunFrame(int chart, int clock)
    {
        seq_sequencer_update(clock);
        int tick = seq_sequencer_get_cur_tick(clock);
        seq_sequencer_view_event(clock, 0, tick + 336 * 8, isSkip: false, tick / 48);
        for (int i = seq_sequencer_view_event_count(clock) - 1; i >= 0; i--)
            seq_context_get_event(chart, seq_sequencer_view_event_id(clock, i));
        seq_sequencer_get_cur_sec(clock);
        seq_sequencer_get_cur_tempo(clock);
        seq_sequencer_get_cur_beat_timing_01(clock);
        seq_sequencer_get_cur_measure_timing_01(clock);
    }
}
