/*
 * Checks the clock that follows a chart while it is played: its time, its place in measures and
 * beats, its views of events and its end. The constructor puts a time of its own into seq.Time,
 * opens one chart and one clock on it, and Dispose puts the old time back. Time passes only when a
 * test changes now, mostly through After, which also updates the clock. The chart has 960 ticks at
 * 96 a second and 960 at 48, so it lasts 10 + 20 seconds.
 */
using System.Diagnostics;
using System.Globalization;
using Glimmerix.Native;
using static Glimmerix.Native.seq;

namespace Glimmerix.Tests;

public sealed class PlayClockTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so this still holds the real time
    /// source, which Dispose restores and the Linux test reads.
    /// </summary>
    readonly Func<double> timeBefore = seq.Time;
    readonly int chart;
    readonly int clock;
    double now = 1000;

    public PlayClockTests()
    {
        seq.Time = () => now;
        seq_open(2, 2);
        // Event 0 is the song's start at tick 0, and note n stands at tick 12 * n, the last one,
        // 100, at 1200.
        chart = seq_context_open_from_memory(ChartText.Of(1920, "tempo 0 120 4\ntempo 960 60 3", ChartText.Notes(100, 12)));
        clock = seq_sequencer_open(chart, 0, 4);
    }

    public void Dispose()
    {
        seq_close();
        seq.Time = timeBefore;
    }

    /// <summary>
    /// Gives what the update answers: 1 while the clock runs, 0 when it is paused or has reached
    /// the end.
    /// </summary>
    int After(double seconds)
    {
        now += seconds;
        return seq_sequencer_update(clock);
    }

    [Fact]
    public void OnLinuxItCountsWhatTheMachineSlept()
    {
        const string Slept = "GLIMMERIX_TEST_SLEPT", ThisTest = $"*.{nameof(OnLinuxItCountsWhatTheMachineSlept)}";
        if (!OperatingSystem.IsLinux())
            return;

        // The kernel's uptime includes sleep. In the second run it is shifted by an hour, so a
        // time source that leaves sleep out would be 3600 seconds off.
        Assert.Equal(double.Parse(File.ReadAllText("/proc/uptime").Split(' ')[0], CultureInfo.InvariantCulture), timeBefore(), 1.0);
        // The variable marks the second run, which ends here, or it would start a third.
        if (Environment.GetEnvironmentVariable(Slept) != null)
            return;

        // Few machines that run tests ever sleep, so a second run is made to believe that this one has slept for an hour.
        string[] slept = ["--user", "--time", "--boottime", "3600"];
        // Tries the shifted clock with a command that does nothing, so that a system that forbids
        // it skips the test instead of failing it.
        Assert.SkipUnless(Ends(new ProcessStartInfo("unshare", [.. slept, "true"])), "This system doesn't let its clock be shifted");
        Assert.True(Ends(new ProcessStartInfo("unshare", [.. slept, Environment.ProcessPath!, "-method", ThisTest])
        { Environment = { [Slept] = "1" } }));

        static bool Ends(ProcessStartInfo start)
        {
            (start.RedirectStandardOutput, start.RedirectStandardError) = (true, true);
            using Process process = Process.Start(start)!;
            // Read to the end before waiting, because a child whose output pipe is full would
            // never exit.
            process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            return process.ExitCode == 0;
        }
    }

    [Fact]
    public void ItStaysTrueThroughFramesStallsPausesAndSeeks()
    {
        seq_sequencer_play(clock);
        for (int frame = 0; frame < 60; frame++)
            After(1 / 60.0);
        Assert.Equal(96, seq_sequencer_get_cur_tick_real(clock), 1e-5);

        // One update after a long stall takes in all of it: 3 seconds are 288 ticks.
        Assert.Equal(1, After(2));
        Assert.Equal((3f, 288), (seq_sequencer_get_cur_sec(clock), seq_sequencer_get_cur_tick(clock)));

        now += 0.5;
        // No update came after the last half second, so the pause has to count it itself. The 60
        // seconds that follow don't count.
        Assert.Equal(SEQ_OK, seq_sequencer_pause(clock));
        Assert.Equal(SEQ_STATE_PAUSED, seq_sequencer_state(clock));
        Assert.Equal(0, After(60));
        Assert.Equal(3.5f, seq_sequencer_get_cur_sec(clock));

        seq_sequencer_play(clock);
        After(0.25);
        Assert.Equal(3.75f, seq_sequencer_get_cur_sec(clock));

        seq_sequencer_seek(clock, 960);
        Assert.Equal(10f, seq_sequencer_get_cur_sec(clock));
        // Past tick 960 a second has 48 ticks, so 1.5 seconds add 72.
        After(1.5);
        Assert.Equal((11.5f, 1032), (seq_sequencer_get_cur_sec(clock), seq_sequencer_get_cur_tick(clock)));
    }

    [Fact]
    public void ItStopsAtTheChartsEndAndStaysThere()
    {
        seq_sequencer_play(clock);
        // One second more than the chart has; tick and seconds stay at its end.
        Assert.Equal(0, After(31));
        Assert.Equal(
            (SEQ_STATE_STOP, 1920, 30f),
            (seq_sequencer_state(clock), seq_sequencer_get_cur_tick(clock), seq_sequencer_get_cur_sec(clock)));
        Assert.Equal(SEQ_ERROR_SEQUENCER_STOP_ALREADY, seq_sequencer_stop(clock));
        Assert.Equal(1920, seq_sequencer_get_cur_tick(clock));
    }

    [Theory]
    [InlineData(0, 0f, 0f, 0f, 0)]
    [InlineData(300, 1.5625f, 0.5625f, 0.25f, 0)]
    [InlineData(960, 5f, 0f, 0f, 1)]
    [InlineData(1140, 6.25f, 0.25f, 0.75f, 1)]
    public void ItKnowsItsPlaceInMeasuresAndBeats(int tick, float measure, float measure01, float beat01, int tempoId)
    {
        // Tick 1140 lies 180 after the tempo change. With 144 ticks to a measure that is 1.25
        // measures on top of the first 5, and 3.75 beats, of which 0.75 is the part within the
        // beat.
        seq_sequencer_seek(clock, tick);

        Assert.Equal((measure, measure01, beat01, tempoId),
            (seq_sequencer_get_cur_measure(clock), seq_sequencer_get_cur_measure_timing_01(clock),
             seq_sequencer_get_cur_beat_timing_01(clock), seq_sequencer_get_cur_tempo_id(clock)));
    }

    [Theory]
    [InlineData(0, 36, 0, new[] { 0, 1, 2, 3 })]
    [InlineData(0, 36, 2, new[] { 2, 3 })]
    [InlineData(24, 12, 0, new[] { 2, 3 })]
    [InlineData(0, 36, 4, new int[0])]
    [InlineData(1201, 700, 0, new int[0])]
    public void AViewHoldsTheEventsOfItsTicksFromTheGivenOneOn(int tickStart, int duration, int before, int[] expected)
    {
        // Both ends of the span belong to the view: 24 and 12 more ticks hold the events at 24 and
        // 36. The last argument leaves out events with lower ids.
        Assert.Equal(expected.Length > 0, seq_sequencer_view_event(clock, tickStart, duration, isSkip: false, before));
        IEnumerable<int> places = Enumerable.Range(0, seq_sequencer_view_event_count(clock));
        Assert.Equal(expected, places.Select(i => seq_sequencer_view_event_id(clock, i)));
        Assert.Equal(expected.Length > 0 ? expected[0] : null, seq_sequencer_view_event_get(clock, 0)?.eventId);
    }

    // The span reaches from tick 12 to tick 72.
    [Theory]
    [InlineData(1, 0f)]
    [InlineData(2, 1f)]
    [InlineData(4, 0.5f)]
    [InlineData(7, 0f)]
    [InlineData(101, SEQ_ERROR_SEQUENCER_BAD_SUB_ID)]
    public void AnEventsTimingSaysHowNearItIs(int eventId, float expected)
    {
        // The value is 1 at tick 24 and falls to 0 at 12 and at 72. Event 4 at tick 48 is halfway
        // down, (72 - 48) / 48 = 0.5. The seconds are the same span at 96 ticks each.
        Assert.Equal(expected, seq_sequencer_event_timing_by_tick(clock, eventId, 24, 48, 12));
        Assert.Equal(expected, seq_sequencer_event_timing_by_sec(clock, eventId, 0.25f, 0.5f, 0.125f));
    }

    [Fact]
    public void AllClocksOfAChartCloseAtOnce()
    {
        int otherChart = seq_context_open_from_memory(ChartText.Of(96, "tempo 0 120 4")), otherClock = seq_sequencer_open(otherChart, 0, 4);

        seq_sequencer_close_all_by_context(chart);
        Assert.Equal((false, true), (seq_sequencer_is_opened(clock), seq_sequencer_is_opened(otherClock)));

        seq_sequencer_close_all();
        seq_context_close_all();
        Assert.Equal((false, false), (seq_sequencer_is_opened(otherClock), seq_context_is_opened(chart)));
    }

    [Fact]
    public void AFramesQueriesAllocateNothing()
    {
        seq_sequencer_play(clock);
        // The widest view and one frame go first, so that what is set up only once isn't counted.
        seq_sequencer_view_event(clock, 0, 1920, isSkip: false, 0);
        RunFrame();
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (int i = 0; i < 100; i++)
                RunFrame();
        }));
    }

    void RunFrame()
    {
        After(0.01);
        seq_sequencer_view_event(clock, 0, seq_sequencer_get_cur_tick(clock) + 336, isSkip: false, 0);
        for (int i = 0; i < seq_sequencer_view_event_count(clock); i++)
            seq_context_get_event(chart, seq_sequencer_view_event_id(clock, i));
        _ = seq_sequencer_get_cur_tempo(clock);
        _ = seq_sequencer_get_cur_beat_timing_01(clock);
    }

    [Fact]
    public void PlacesAreLimitedAndAClockOutlivesItsChart()
    {
        byte[] text = ChartText.Of(96, "tempo 0 120 4");
        // The constructor's chart holds the first of the two places.
        Assert.Equal(1, seq_context_open_from_memory(text));
        Assert.Equal(SEQ_ERROR_CONTEXT_FULL, seq_context_open_from_memory(text));

        seq_context_close(chart);
        Assert.Null(seq_context_get_info(chart));
        seq_sequencer_play(clock);
        // The clock still runs after its chart's id has become invalid.
        Assert.Equal(1, After(1));
        Assert.Equal(SEQ_ERROR_SEQUENCER_BAD_ID, seq_sequencer_play(1));
    }
}
