/*
 * Reads charts with ChartReader and holds them against what hands can do, what is sung and what
 * the song table says. MovesOf turns a chart's flat events into moves, each a lone tap or a run of
 * linked points, in the order of their starts. The rules on gaps and overlaps compare a move only
 * with those before it in that list, so they rest on that order. The table and calibration tests
 * use the events themselves and leave the song's start out of the count.
 */
using Glimmerix.Native;
using Glimmerix.Sounds;
using Chart = Glimmerix.Native.Chart;

namespace Glimmerix.Tests;

/// <summary>Every chart that is served or packaged can be played by keys, by two fingers and, on four lanes, by one mouse.</summary>
public class SampleChartTests
{
    const int Middle = 6, SongChannel = 31;
    // Which finger plays each of thirteen lanes on the keyboard.
    const string Fingers = "abbcccdeeffgg";
    const string Served = "src/server/content/songs", Calibration = "assets/sync/sync.seq", Tutorial = "assets/tutorial/tutorial.seq";

    /// <summary>
    /// The forward slashes let a path equal Tutorial on any system, and the sorting is needed
    /// because the file system promises no order.
    /// </summary>
    public static TheoryData<string> Charts =>
    [
        .. new[] { Served, "assets" }.Select(TestProcess.InRepository)
            .SelectMany(folder => Directory.GetFiles(folder, "*.seq", SearchOption.AllDirectories))
            .Select(path => Path.GetRelativePath(TestProcess.InRepository(""), path).Replace('\\', '/')).Order(),
    ];

    [Theory, MemberData(nameof(Charts))]
    public void AChartAsksForNothingThatHandsCannotDo(string path)
    {
        Chart chart = Read(path);
        // The distance between neighbouring lanes: 113 may use all of 0 to 12, 107 the seven even
        // ones, other types 0, 4, 8 and 12. Channels 4 and 12 are thus two lanes apart at step 4.
        int step = chart.Info.type switch { 113 => 1, 107 => 2, _ => 4 };
        List<SEQEvent[]> moves = MovesOf(chart);
        SEQEvent start = Assert.Single(chart.Events, one => one.channelId > 12 || one.channelId % step != 0);
        Assert.True(start is { channelId: SongChannel, objectId: 1, sec: >= 1 });
        Assert.True(moves[0][0].sec > 3);
        Assert.InRange(chart.Info.secLength - chart.Events[^1].sec, 2 - 1e-4, path == Tutorial ? 12 : 2.1);
        double[] tempos = [.. Enumerable.Range(0, chart.Tempos.Count).Select(id => chart.Tempos[id].beatPerMinute)];
        Assert.True(tempos.Max() <= 2 * tempos.Min());

        foreach (SEQEvent[] run in moves.Where(move => move.Length > 1))
        {
            Rule(run[^1].sec - run[0].sec >= 0.5, "a run is too short", run);
            Rule(run.CountBy(point => point.tick).All(slide => slide.Value <= 3), "a slide is too wide", run);
            foreach ((SEQEvent from, SEQEvent to) in run.Zip(run[1..]))
            {
                int lanes = Math.Abs(to.channelId - from.channelId) / step;
                Rule(to.tick == from.tick ? lanes == 1 && to.property == from.property + 1 : lanes <= 1 && to.sec - from.sec >= 0.25,
                    "a bad step", run);
                // Coming back to a lane takes 0.4 seconds from the arrival on the next one: in a
                // run over lanes 4, 6, 4 the time between the last two points counts.
                Rule(lanes == 0 || !run.Any(later =>
                    later.eventId > to.eventId && later.channelId == from.channelId && later.sec - to.sec < 0.4),
                    "a run returns too soon", run);
            }
        }

        foreach ((int index, SEQEvent[] move) in moves.Index())
        {
            // The lengths add up to 2 only for two taps, which need 0.2 seconds between them; once
            // either move is a run, 0.4 are needed.
            foreach (SEQEvent[] earlier in moves.Take(index).Where(earlier => earlier.Any(a => move.Any(b => a.channelId == b.channelId))))
                Rule(move[0].sec - earlier[^1].sec >= (move.Length + earlier.Length > 2 ? 0.4 : 0.2), "a lane is used again too soon",
                    move);

            foreach (SEQEvent from in moves.Take(index).Select(earlier => earlier[^1]))
            {
                float gap = move[0].sec - from.sec;
                int lanes = Math.Abs(move[0].channelId - from.channelId) / step;
                // One pointer must travel from wherever an earlier move ended: 0.35 seconds for up
                // to one lane, 0.38 for two, 0.57 for three.
                Rule(step != 4 || gap >= Math.Max(0.35f, 0.19f * lanes), "too far for a mouse", move);
                // Lanes 3 and 5 share the finger c, so they need 0.2 seconds between them. At a
                // gap of zero or less the moves overlap, which the check of held moves below
                // judges.
                Rule(step != 1 || lanes == 0 || gap is <= 0 or >= 0.2f || Fingers[from.channelId] != Fingers[move[0].channelId],
                    "a finger hops", move);
            }

            // A move that ends on this one's first tick still counts as held, so two taps on one
            // tick are two things at once. Four lanes allow no company, the others one move for
            // the second hand.
            SEQEvent[][] held = [.. moves.Take(index).Where(earlier => earlier[^1].tick >= move[0].tick)];
            Rule(held.Length <= (step == 4 ? 0 : 1), "too much at once", move);
            Rule(held.All(other => IsLeftOf(other, move) || IsLeftOf(move, other)), "two things for one hand", move);
        }

        // Compares all points of both moves, whatever their ticks. Only one side may use the
        // middle: lanes 4 and 6 pass, 6 and 6 fail, and so do 5 and 6, being too close.
        static bool IsLeftOf(SEQEvent[] left, SEQEvent[] right) =>
            left.All(a => right.All(b => a.channelId <= Middle && b.channelId >= Middle && b.channelId - a.channelId >= 2));

        static void Rule(bool holds, string fault, SEQEvent[] move) => Assert.True(holds, $"{fault} at tick {move[0].tick}");
    }

    /// <summary>While a note is sung that nobody asked for, nothing else is asked for.</summary>
    [Fact]
    public void WhoeverPlaysByEarIsNeverEarly()
    {
        const string Notes = "tools/sounds/songs/stage";
        foreach (string folder in Directory.GetDirectories(TestProcess.InRepository(Served)))
        {
            string name = Path.GetFileName(folder);
            var song = Song.Read(TestProcess.InRepository($"{Notes}/{name}.song"), TestProcess.InRepository($"{Notes}/band.parts"));
            (int Start, int End)[] sung =
            [
                .. from place in song.Places
                   from note in place.Section.Melody
                   where note.Pitch != null
                   select (song.TickOf(place.Beat + note.Beat), song.TickOf(place.Beat + note.Beat + note.Beats)),
            ];
            foreach (string chart in Directory.GetFiles(folder, "*.seq"))
            {
                int[] presses = [.. MovesOf(Read(chart)).Select(move => move[0].tick)];
                // A press is early if it falls strictly inside a sung note whose own start has no
                // press. For a note from tick 96 to 192, a press at 144 is early unless there is
                // one at 96 too; a press at 192 is not.
                int[] early = [.. presses.Where(press => Array.Exists(sung,
                    note => note.Start < press && press < note.End && !presses.Contains(note.Start)))];
                Assert.True(early.Length == 0, $"{name}/{Path.GetFileName(chart)}: early at the ticks {string.Join(' ', early)}");
            }
        }
    }

    [Fact]
    public void TheSongTableTellsTheTruthAboutItsCharts()
    {
        string[][] lines = [.. File.ReadLines(TestProcess.InRepository("src/server/content/tables/MusicData.tsv"))
            .Where(line => line[0] != '#')
            .Select(line => line.Split('\t'))];
        foreach (string[] row in lines[1..].Where(row => row[0] != "7001"))
        {
            string Cell(string column) => row.ElementAtOrDefault(Array.IndexOf(lines[0], column)) ?? "";
            foreach ((string file, string count, int type, int usual) in new[]
            {
                ("seqEasy", "easyPatternCount", 104, 100), ("seqNormal", "normalPatternCount", 107, 200),
                ("seqHard", "hardPatternCount", 113, 350), ("seqMusicBattle", "musicBattlePatternCount", 107, 240),
            })
            {
                Chart chart = Read($"src/server/content/{Cell(file)[1..]}");
                // Each point of a run counts as a note; the one taken off is the song's start.
                int notes = chart.Events.Length - 1;
                Assert.Equal(
                    (Cell(file), type, Cell(count), Cell("isMultiTempo") == "true"),
                    (Cell(file), chart.Info.type, $"{notes}", chart.Tempos.Count > 1));
                Assert.True(chart.Info.secLength is >= 60 and <= 100,
                    $"{Cell(file)} lasts {chart.Info.secLength:0} seconds instead of 60 to 100.");
                Assert.True(notes >= usual * 0.7 && notes <= usual * 1.35,
                    $"{Cell(file)} has {notes} notes instead of {usual * 0.7:0} to {usual * 1.35:0}. The song's density changes that.");
            }
        }
    }

    [Fact]
    public void TheCalibrationIsEightTapsASecondApartInTheMiddle()
    {
        Chart chart = Read(Calibration);
        Assert.Equal((107, 240), (chart.Info.type, chart.Tempos[0].beatPerMinute));
        Assert.Equal(
            Enumerable.Range(4, 8).Select(second => ((float)second, Middle, 0)),
            chart.Events[1..].Select(note => (note.sec, note.channelId, note.property)));
    }

    [Fact]
    public void TheTutorialAsksForEachMoveAfterItWasExplained()
    {
        Chart chart = Read(Tutorial);
        // A run that ends on its first lane is a hold, even if it moved in between. Measures have
        // 192 ticks and count from 1, so tick 1344 lies in measure 8.
        ILookup<string, int> lessons = MovesOf(chart).ToLookup(
            move => move.Length == 1 ? "tap" : move[0].channelId == move[^1].channelId ? "hold" : "slide", move => move[0].tick / 192 + 1);
        Assert.Equal([8, 9, 10, 11], lessons["tap"].Distinct());
        Assert.Equal([16, 17, 18, 19], lessons["hold"]);
        Assert.Equal([24, 25, 26, 27], lessons["slide"]);
        Assert.Equal(32, chart.Info.measureCount);
    }

    /// <summary>The taps and runs in the order of their starts, linked as the game links them.</summary>
    static List<SEQEvent[]> MovesOf(Chart chart)
    {
        List<List<SEQEvent>> moves = [];
        foreach (SEQEvent note in chart.Events.Where(one => one.channelId != SongChannel))
        {
            // Properties below 20 join the latest run headed by 11, those above the latest headed
            // by 21, so two runs of different kinds may interleave: 11, 21, 12, 22 becomes 11, 12
            // and 21, 22.
            List<SEQEvent>? run = moves.FindLast(move => move[0].property == (note.property < 20 ? 11 : 21));
            Assert.NotEqual(20, note.property);
            Assert.False(note.property is 11 or 21 && run?[^1].tick == note.tick,
                $"a run starts on the end of its like at tick {note.tick}");
            if (note.property is 0 or 11 or 21)
                moves.Add([note]);
            else
                run!.Add(note);
        }

        return moves.ConvertAll(move => move.ToArray());
    }

    static Chart Read(string path) => ChartReader.Read(path, File.ReadAllBytes(TestProcess.InRepository(path)));
}
