/*
 * Tests the frame profilers and the call counter against a clock that the tests move by hand. The
 * constructor points the static seq.Time at the field now, in milliseconds, and Dispose puts the
 * earlier clock back for other tests. The local Frame functions play one frame: Ready, a move of
 * now, Check, then Next.
 */
using Glimmerix.Native;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class DiagnosticsTests : IDisposable
{
    readonly Func<double> clockBefore = seq.Time;
    ulong now = 1000;

    public DiagnosticsTests()
    {
        // The half millisecond keeps a conversion back to whole milliseconds from landing just
        // under the intended number.
        seq.Time = () => (now + 0.5) / 1000;
        MiniProfiler.ResetEnvironment();
    }

    public void Dispose() => seq.Time = clockBefore;

    [Fact]
    public void KeepsTheFramesThatTookLongEnough()
    {
        var profiler = new MiniProfiler();
        profiler.Open("load", 10, leastLatencyMs: 8);
        void Frame(int no, params ulong[] checks)
        {
            profiler.Ready(no);
            ulong start = now;
            foreach (ulong check in checks)
            {
                now = start + check;
                profiler.Check();
            }

            profiler.Next();
        }

        Frame(0);
        Frame(7, 3, 5);
        Frame(5, 7);
        Frame(5, 8);
        // Both checks of the first kept frame count from Ready, so 3 + 5 gives L:8 and just
        // reaches the limit; 7 is dropped. T:12 is the 5 and 7 that passed since Open.
        Assert.Equal("TAG:load, COUNT:2\r\nIDX:0, N:7, T:0, L:8, C:2\r\nIDX:1, N:9, T:12, L:8, C:1\r\n", profiler.ToString());
        profiler.Close();
        Frame(0, 100);
        Assert.Equal("TAG:null, COUNT:0\r\n", profiler.ToString());
    }

    [Fact]
    public void AGroupLinesUpItsProfilers()
    {
        var group = new MiniProfilerGroup();
        group.Open("play", ["draw", "idle", "judge"], [4, 4, 4]);
        void Frame(params (int Index, ulong Latency)[] work)
        {
            foreach ((int index, ulong latency) in work)
            {
                group.Ready(index);
                now += latency;
                group.Check(index);
            }

            group.Next();
        }

        Frame((0, 9), (2, 5));
        Frame();
        group.Pause = true;
        Frame((0, 50));
        group.Pause = false;
        Frame((2, 9));

        MiniProfiler.Data[]?[] timeline = group.BuildTimeline()!;
        Assert.Null(timeline[1]);
        string[] lines = group.ToCsv(timeline, isEraseEmptyColumns: true).Split("\r\n");
        Assert.EndsWith("\",NO.0,\"draw\",1,NO.2,\"judge\",2", lines[0]);
        // Judge starts at T 9, after draw's 9. The pause leaves no row, yet its 50 still counts: 9
        // + 5 + 50 = 64.
        Assert.Equal(["0,0,9,1,9,5,1", "1,,,,,,", "2,,,,64,9,1", ""], lines[1..]);

        Assert.Equal("""
            LATENCY_REPORT
            RANK:0, TAG:draw, LATENCY:9, {P:0, I:0, N:0, T:0, L:9, C:1}
            RANK:1, TAG:judge, LATENCY:9, {P:2, I:1, N:2, T:64, L:9, C:1}

            """.ReplaceLineEndings("\r\n"), group.ToLatencyReportText(group.BuildLatencyReport(5)));
    }

    [Fact]
    public void CountsCalls()
    {
        // True comes on the third call and starts the count again.
        var third = new CountTiming(3);
        Assert.Equal([false, false, true, false, false, true], Enumerable.Range(0, 6).Select(_ => third.UpdateTiming()));
        Assert.True(new CountTiming(-1).UpdateTiming());
    }
}
