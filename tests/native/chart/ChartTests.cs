/*
 * Checks how the text of a chart is read: what a good one yields, how a faulty one is refused, and
 * how its ticks and seconds convert. Each test opens a chart from memory, a file or a URI and gets
 * an id of 0 or more, or an error code. The constructor opens seq with two places for charts and
 * collects the log's messages, which the tests of refusals count or read; Dispose undoes both.
 * ChartText writes most of the charts, with the song's start already in them.
 */
using System.Text;
using Glimmerix.Engine;
using Glimmerix.Native;
using static Glimmerix.Native.seq;

namespace Glimmerix.Tests;

public sealed class ChartTests : IDisposable
{
    readonly List<string> log = [];

    public ChartTests()
    {
        seq_open(2, 2);
        Log.ToConsole = false;
        Log.Written += Remember;
    }

    public void Dispose()
    {
        // Log is static, so without this it would go on calling the instance of a test that is
        // over.
        Log.Written -= Remember;
        Log.ToConsole = true;
        seq_close();
    }

    void Remember(LogLevel level, string message, string? stack) => log.Add(message);

    [Fact]
    public void TheExampleOfTheFormatsDescriptionOpensAsDescribed()
    {
        // Takes what stands between the first two fences of the description, so a change to that
        // example has to be followed here.
        string example = File.ReadAllText(TestProcess.InRepository("src/native/chart/chart-format.md")).Split("```")[1];
        int id = seq_context_open_from_memory(Encoding.UTF8.GetBytes(example));

        SEQInfo info = seq_context_get_info(id)!;
        Assert.Equal(
            (104, 2304, 2, 1, 4, 4),
            (info.type, info.tickLength, info.tempoCount, info.objectCount, info.channelCount, info.eventCount));
        // The first 768 ticks are 16 beats in 8 seconds, at 120 a minute. The other 1536 are 32
        // beats at 150.5, about 12.76 seconds.
        Assert.Equal(8 + 1536 / 48 * 60 / 150.5, info.secLength, 6);
        Assert.Equal("7001.a.bytes", seq_context_get_object(id, 1)!.data);

        SEQEvent last = seq_context_get_event(id, 3)!;
        Assert.Equal(
            (3, 288, 288, 3f, 8, 0, 12),
            (last.eventId, last.tick, last.tickEnd, last.sec, last.channelId, last.indexInChannel, last.property));
        Assert.Same(last, seq_context_get_channel(id, 8)!.events[0]);

        // 768 ticks in measures of 4 beats, then 1536 in measures of 3.
        Assert.Equal(4 + 11, info.measureCount);
        // A measure of 4 beats has 4 * 48 = 192 ticks, so measure 1 begins at 192, and measure 4,
        // the first of the second tempo, at 768.
        Assert.Equal(new SEQMeasure(1, 0, 192, 1, 3), seq_context_get_measure(id, 1));
        Assert.Equal(new SEQMeasure(4, 1, 768, 4, 0), seq_context_get_measure(id, 4));

        // An id that is too high, unused or negative gives null and doesn't throw.
        Assert.Null(seq_context_get_event(id, 4));
        Assert.Null(seq_context_get_channel(id, 1));
        Assert.Null(seq_context_get_tempo(id, tempoId: -1));
    }

    [Theory]
    [InlineData(5, 0, 0)]
    [InlineData(5, 999, SEQ_ERROR_STREAM_BAD_SIZE)]
    [InlineData(999, 0, SEQ_ERROR_STREAM_BAD_START)]
    [InlineData(0, 0, SEQ_ERROR_DATA_BAD_FILE)]
    public void AChartOpensFromAPartOfAFile(int start, int size, int expected)
    {
        string path = Path.Combine(TestProcess.Folder, $"part-{start}-{size}.bin");
        // Five bytes stand in front of the chart. Read from 5 on it opens, with size 0 meaning all
        // the rest; read from 0 it begins with the wrong line.
        File.WriteAllBytes(path, [.. "OggS\n"u8, .. ChartText.Of(96, "tempo 0 120 4")]);

        Assert.Equal(expected, seq_context_open_advanced(SEQ_STREAM_TYPE_FILE, SEQ_STREAM_OPTION_NONE, start, size, path));
    }

    const string Header = "chart 1\ntype 104\nlength 960\ntempo 0 120 4\nobject 1 song\n";

    [Theory]
    [InlineData("", 0, "begins with the line")]
    [InlineData("OggS\0\x02", 1, "begins with the line")]
    [InlineData("chart 1\nlength 960\ntempo 0 120 4\n0 0 31 1 0", 4, "no line \"type\"")]
    [InlineData("chart 1\ntype 105", 2, "not 105")]
    [InlineData("chart 1\ntempo 48 120 4", 2, "first tempo stands at tick 0")]
    [InlineData("chart 1\ntempo 0 120 4\ntempo 0 130 4", 3, "later tick")]
    [InlineData("chart 1\ntempo 0 NaN 4", 2, "beats a minute")]
    [InlineData("chart 1\ntempo 0 1e300 4", 2, "beats a minute")]
    [InlineData("chart 1\nspeed 3", 2, "\"speed\" is no line")]
    [InlineData(Header, 5, "never starts")]
    [InlineData(Header + "0 0 31 0 0", 6, "never starts")]
    [InlineData(Header + "0 0 31 1 0\n\n48 0 31 1 0", 8, "second time")]
    [InlineData(Header + "0 0 4 1 0", 6, "on channel 31, not 4")]
    [InlineData(Header + "96 0 0 0 0\n95 0 0 0 0", 7, "95 comes after 96")]
    [InlineData(Header + "0 0 32 0 0", 6, "the channel")]
    [InlineData(Header + "-1 0 0 0 0", 6, "the tick")]
    [InlineData(Header + "99999999999 0 0 0 0", 6, "the tick")]
    [InlineData(Header + "0 0 0 0", 6, "the property is missing")]
    [InlineData(Header + "0 0 0 0 0 0", 6, "goes on")]
    [InlineData(Header + "0 0 0 2 0", 6, "no object 2")]
    [InlineData(Header + "960 0 0 0 0", 6, "length of 960 ends before")]
    [InlineData(Header + "900 61 0 0 0", 6, "length of 960 ends before")]
    [InlineData(Header + "0 0 31 1 0\n48 0 0 0 11\n96 0 0 0 11\n144 0 0 0 12", 7, "no end")]
    [InlineData(Header + "0 0 31 1 0\n48 0 0 0 11\n96 0 0 0 22", 8, "no start")]
    [InlineData(Header + "0 0 31 1 0\n48 0 0 0 21\n96 0 2 0 22", 7, "no end")]
    public void AFaultyChartIsRefusedWithItsNameLineAndReason(string text, int line, string reason)
    {
        // Line numbers count from 1 and include empty lines. A long note without an end is
        // reported at the line where it starts, not where the reader notices.
        string path = Path.GetTempFileName();
        File.WriteAllText(path, text);

        Assert.Equal(SEQ_ERROR_DATA_BAD_FILE, seq_context_open_from_uri("file://" + path));
        File.Delete(path);

        string message = Assert.Single(log);
        Assert.StartsWith($"{path}, line {line}: ", message);
        Assert.Contains(reason, message);
    }

    /// <summary>
    /// The start of the slide isn't counted: one line with 11 and sixteen with 12 still open.
    /// </summary>
    [Theory]
    [InlineData(16, 0)]
    [InlineData(17, SEQ_ERROR_DATA_BAD_FILE)]
    public void ASlideHasAtMostSixteenPoints(int points, int answer) => Assert.Equal(answer, seq_context_open_from_memory(
        ChartText.Of(960, "tempo 0 120 4", ["48 0 0 0 11", .. Enumerable.Range(0, points).Select(point => $"96 0 {point % 13} 0 12")])));

    [Fact]
    public void LongNotesOfBothKindsRunSideBySideAndTakeThePointsAtTheirStart()
    {
        // The second 11, at tick 192, has no later 12. The chart opens only because the 12 at the
        // same tick, one line before it, counts as its point.
        byte[] text = ChartText.Of(960, "tempo 0 120 4",
            "48 0 0 0 11", "48 0 6 0 21", "96 0 1 0 12", "96 0 2 0 13", "144 0 7 0 22", "192 0 3 0 12", "192 0 4 0 11", "240 0 5 0 20");

        Assert.Equal(0, seq_context_open_from_memory(text));
    }

    [Theory]
    [InlineData("/dev/zero", SEQ_ERROR_STREAM_SIZE_OVER)]
    [InlineData("/nowhere/at all.seq", SEQ_ERROR_STREAM_CANNOT_OPEN)]
    [InlineData("/", SEQ_ERROR_STREAM_CANNOT_OPEN)]
    [InlineData("", SEQ_ERROR_STREAM_CANNOT_OPEN)]
    public void WhatIsNoFileOrNeverEndsIsRefusedToo(string path, int error)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "These are another system's paths.");

        // /dev/zero never ends, so reading has to give up at a limit; 32 MiB is the most that a
        // refusal may allocate. The counter sees this thread only.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Equal(error, seq_context_open_from_file(path));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 32 << 20);
        Assert.Single(log);
    }

    [Fact]
    public void DamagedChartsNeverBreakTheReader()
    {
        byte[] sound = ChartText.Of(4800, "tempo 0 120 4\ntempo 480 90 3", [.. ChartText.Notes(20, 48), "1000 0 0 0 11", "1100 9 1 0 12"]);
        // A fixed seed, so that the number in a failure's message leads to the same damage again.
        var random = new Random(5);
        for (int i = 0; i < 3000; i++)
        {
            // A fresh copy each time, or the damage would add up until no chart came near to
            // opening.
            byte[] damaged = [.. sound];
            for (int hits = random.Next(1, 6); hits > 0; hits--)
                damaged[random.Next(damaged.Length)] = (byte)random.Next(256);

            int id = seq_context_open_from_memory(damaged.AsMemory(0, random.Next(damaged.Length / 2, damaged.Length + 1)));
            Assert.True(id is 0 or SEQ_ERROR_DATA_BAD_FILE, $"damage {i} gave {id}");
            // There are only two places, so a chart that did open has to make room for the next
            // round.
            seq_context_close(id);
        }
    }

    [Fact]
    public void SecondsAndTicksConvertBothWaysThrough200TempoChanges()
    {
        const int Apart = 288, Changes = 200;
        // The tempos jump about between 60.25 and 300.25, and no two are equal: the second is
        // 97.25, the eighth 78.25.
        double[] tempos = [.. Enumerable.Range(0, Changes).Select(i => 60 + i * 37 % 241 + 0.25)];
        string lines = string.Join(
            '\n', tempos.Select((tempo, i) => FormattableString.Invariant($"tempo {i * Apart} {tempo} {i % 4 + 2}")));
        int id = seq_context_open_from_memory(ChartText.Of(Apart * Changes, lines));
        Assert.InRange(seq_context_get_info(id)!.secLength, 400, 800);

        double sec = 0;
        for (int tick = 0; tick < Apart * Changes; tick++)
        {
            float converted = seq_calc_convert_tick_to_sec(id, tick);
            Assert.Equal(sec, converted, 1e-4);
            // The float may lie a hair before the tick's true start and must still give this tick,
            // not the one before.
            Assert.Equal(tick, seq_calc_convert_sec_to_tick(id, converted));
            sec += 60 / tempos[tick / Apart] / 48;
        }

        // Notes are shifted a little beyond the last tick, where the last tempo goes on.
        Assert.Equal(Apart * Changes + 48, seq_calc_convert_sec_to_tick(id, (float)(sec + 60 / tempos[^1])));
        // At the first tempo this is about -0.48 ticks, so the conversion has to round down;
        // cutting off the fraction would give 0.
        Assert.True(seq_calc_convert_sec_to_tick(id, -0.01f) < 0);
    }
}
