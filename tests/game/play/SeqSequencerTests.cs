/*
 * Checks how a chart is opened, sought and played by the sequencer, without a screen or sound. The
 * constructor puts a settable clock in place of the shared one, opens the library and then one
 * chart of ten seconds; Dispose closes the library and puts the clock back. Tests move time by
 * setting the clock and calling Update.
 */
using Glimmerix.Engine;
using Glimmerix.Native;
using Glimmerix.Play;

namespace Glimmerix.Tests;

public sealed class SeqSequencerTests : IDisposable
{
    // 960 ticks at 96 a second, with a note each beat.
    static readonly byte[] text = System.Text.Encoding.UTF8.GetBytes(
        "chart 1\ntype 104\nlength 960\ntempo 0 120 4\nobject 1 song.a.bytes\n0 0 31 1 0\n"
        + string.Join('\n', Enumerable.Range(1, 19).Select(beat => $"{beat * 48} 0 {beat % 4 * 4} 0 0")));

    /// <summary>
    /// Field initialisers run before the constructor's body, so this still gets the clock that the
    /// constructor then replaces.
    /// </summary>
    readonly Func<double> timeBefore = seq.Time;
    readonly SeqContext context = new();
    readonly SeqSequencer sequencer = new();
    double now;

    public SeqSequencerTests()
    {
        Log.ToConsole = false;
        seq.Time = () => now;
        seq.seq_open(2, 2);
        context.OpenFromMemory(text);
        sequencer.Open(context, 0, 4);
    }

    public void Dispose()
    {
        seq.seq_close();
        seq.Time = timeBefore;
        Log.ToConsole = true;
    }

    [Fact]
    public void OpeningAgainClosesTheOldOneAndAFailureNamesTheCall()
    {
        context.OpenFromMemory(text);
        Assert.Equal(0, context.ContextId);

        Exception failure = Assert.Throws<InvalidOperationException>(() => context.OpenFromUri("file:///nowhere/é.seq"));
        Assert.Equal("seq.seq_context_open_from_uri(23, file:///nowhere/é.seq) = -308", failure.Message);
        // The failed call's code stays as the context's id, which is why the next message shows
        // -308 as its first argument.
        Assert.Equal((-308, false), (context.ContextId, context.IsOpened));
        Assert.Null(context.Info);

        failure = Assert.Throws<InvalidOperationException>(() => sequencer.Open(context, 0, 256));
        Assert.Equal("seq.seq_sequencer_open(-308, 0, 256) = -202", failure.Message);
        Assert.True(sequencer.IsStopped);
        sequencer.Close();
    }

    /// <summary>
    /// The time is held within 0 and 1 and the tick is cut, not rounded: 0.505 * 960 = 484.8 gives
    /// 484.
    /// </summary>
    [Theory]
    [InlineData(1.5, 960)]
    [InlineData(0.505, 484)]
    [InlineData(-0.2, 0)]
    public void ANormalizedTimeSeeksWithinTheChart(double time, int tick)
    {
        sequencer.NormalizedTime = time;
        Assert.Equal(tick, sequencer.Tick);
    }

    [Fact]
    public void SecondsSeekToTheirTickAndATimeBeforeTheChartIsIgnored()
    {
        sequencer.Sec = 2;
        Assert.Equal((192, 2f, 2000, 1f), (sequencer.Tick, sequencer.Sec, sequencer.Ms, sequencer.Measure));
        // Unlike a normalized time below 0, which goes to the start, negative milliseconds leave
        // the place as it was.
        sequencer.Ms = -5;
        Assert.Equal(192, sequencer.Tick);
    }

    [Fact]
    public void APlayEndsStoppedAtTheChartsEnd()
    {
        Assert.True(sequencer.Play());
        now = 1;
        Assert.True(sequencer.Update() >= 1);
        // At 1 s the tick is 96, so the view reaches to 196. Events 2, 3 and 4 are at 96, 144 and
        // 192; event 1, at 48, has passed.
        Assert.True(sequencer.ViewEvent(0, sequencer.Tick + 100, isSkip: false, 2));
        Assert.Equal([2, 3, 4], sequencer.ViewEventList);

        Assert.True(sequencer.Pause());
        Assert.True(sequencer.IsPaused);
        sequencer.Play();
        now = 20;
        Assert.True(sequencer.Update() < 1);
        Assert.True(sequencer.IsStopped && sequencer.IsEnd);
        sequencer.Stop();
        Assert.True(sequencer.IsEnd);
        Assert.Empty(sequencer.ViewEventList);
    }

    [Fact]
    public void AChannelAnswersOnlyForItsOwnEvents()
    {
        Assert.Equal(48, context.GetEventFromChannel(4, 0)!.tick);
        Assert.Null(context.GetEventFromChannel(4, indexInChannel: -1));
        // Channel 4 has beats 1, 5, 9, 13 and 17, so its count, 5, is the first index past the
        // end.
        Assert.Null(context.GetEventFromChannel(4, context.GetChannel(4)!.eventCount));
        Assert.Null(context.GetEventFromChannel(5, 0));
    }
}
