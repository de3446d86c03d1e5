/*
 * Checks how touches become judgements. A test lays out a chart, moves to a time relative to a
 * note with At, sends touches with Finger, and compares the letters that the notes have received,
 * in order. A note is written as time, lane and, for points of a run, a number whose first digit
 * tells the run and whose second gives the order. Times are in seconds, so a point at 4 comes one
 * second after a point at 3.
 */
using Glimmerix.Engine;
using Glimmerix.Play;
using static Glimmerix.Engine.InputKind;

namespace Glimmerix.Tests;

/// <summary>Fingers on the track.</summary>
public sealed class JudgementTests : TrackStage
{
    [Fact]
    public void ATapIsJudgedByItsTimeAndItsDistanceFromTheLanesCentre()
    {
        (double Late, float Right, char Judgement)[] taps =
        [
            (0, 0, 'S'), (-0.14, 31, 'S'), (0.14, -31, 'S'), (0, 33, 'P'), (0.14, -120, 'P'), (-0.16, 0, 'G'), (0.16, 0, 'G'),
            (-0.29, 0, 'G'), (0.29, 40, 'G'), (-0.31, 0, 'M'), (0.31, 0, 'M'), (0, 135, 'M'),
        ];
        Start(Chart(4, taps.Select(static (_, i) => $"{3 + i} 4")));
        foreach ((Note note, (double late, float right, _)) in Notes.Zip(taps))
        {
            At(note, late, () => Finger(TouchDown, 4, right));
            Finger(TouchUp, 4, right);
        }

        ToTheEnd();
        Assert.Equal(string.Concat(taps.Select(static tap => tap.Judgement)), Judgements);
        Assert.Equal([3, 4, 2, 3], View.JudgementCount);
        Assert.Equal((0u, 9u), (View.ComboCount, View.ComboCountMax));
    }

    [Fact]
    public void AFingerAimsAtTheNoteItLandsOnAndALaneTakesOneNoteAPress()
    {
        Start(Chart(13, "3 0", "4 6", "4.1 6", "5 6"));

        // Lanes widen towards the line: far up, the outermost lane's note stands where its neighbour's lane is at the line.
        At(Notes[0], -0.2);
        Assert.Equal(1, Track.ChannelAt(Notes[0].PosCali2d.X, View.Mode));
        // Lane 6 is the middle of the thirteen, so the offset from it is the note's own position.
        // The finger is over lane 1 there and still must hit the note of lane 0, 0.2 seconds early
        // and so only good.
        Finger(TouchDown, 6, Notes[0].PosCali2d.X, Notes[0].PosCali2d.Y);
        Pass();
        Finger(TouchUp, 0);

        // A finger that stays down after a tap hits no further note.
        At(Notes[1], 0.05, () => Finger(TouchDown, 6));
        ToTheEnd();
        Assert.Equal("GSMM", Judgements);
    }

    /// <summary>
    /// The points lie one second apart. Letting go after 0.5 loses the two that follow, while
    /// letting go at 1.75, a quarter of a second before the last, still counts as holding to the
    /// end.
    /// </summary>
    [Theory]
    [InlineData(0.0, null, "SSS", 3)]
    [InlineData(0.2, null, "GGG", 3)]
    [InlineData(0.0, 0.5, "SMM", 0)]
    [InlineData(0.0, 1.75, "SSS", 3)]
    [InlineData(null, null, "MMM", 0)]
    public void ARunCarriesItsStartsJudgementForAsLongAsItIsHeld(double? late, double? heldFor, string judgements, int combo)
    {
        Start(Chart(4, "3 4 11", "4 4 12", "5 4 12"));
        // Without a start in time the finger comes down 0.4 seconds late, too late for the first
        // point, and holding on from there saves none of the others.
        At(Notes[0], late ?? 0.4, () => Finger(TouchDown, 4));
        if (heldFor is { } seconds)
            At(Notes[0], seconds, () => Finger(TouchUp, 4));

        ToTheEnd();
        Assert.Equal((judgements, (uint)combo), (Judgements, View.ComboCount));
        // The points of one run cost life only once: two or three misses both leave 90.
        Assert.Equal(judgements.Contains('M') ? 90 : 100, IngameView.CurrentLifeGauge);
    }

    /// <summary>
    /// The gap from 0.3 to 0.5 lies between two points, so none is missed, but the rest drop from S
    /// to G.
    /// </summary>
    [Fact]
    public void ARunThatIsTakenUpAgainIsOnlyGood()
    {
        Start(Chart(4, "3 4 11", "4 4 12", "5 4 12"));
        At(Notes[0], 0, () => Finger(TouchDown, 4));
        At(Notes[0], 0.3, () => Finger(TouchUp, 4));
        At(Notes[0], 0.5, () => Finger(TouchDown, 4));
        ToTheEnd();
        Assert.Equal("SGG", Judgements);
    }

    [Fact]
    public void TwoFingersSlideAlongTwoRuns()
    {
        Start(Chart(7, "3 0 11", "3 12 21", "3.5 2 12", "3.5 10 22", "4 4 12", "4 8 22"));
        At(Notes[0], 0, () => Both(TouchDown, 0));
        // In forty steps over one second each finger moves four lanes inwards. At step 20 it is
        // two lanes in, where the middle points lie.
        for (int step = 1; step <= 40; step++)
            At(Notes[0], step / 40.0, () => Both(TouchMove, step / 10f * Track.ChannelWidth));

        ToTheEnd();
        Assert.Equal("SSSSSS", Judgements);

        static void Both(InputKind kind, float inwards)
        {
            Finger(kind, 0, inwards);
            Finger(kind, 12, -inwards, finger: 1);
        }
    }

    /// <summary>
    /// Moving off the track counts as letting go, though the finger is lifted only later.
    /// </summary>
    [Fact]
    public void AFingerThatLeavesTheTrackHoldsNothing()
    {
        Start(Chart(4, "3 4 11", "5 4 12"));
        At(Notes[0], 0, () => Finger(TouchDown, 4));
        At(Notes[0], 0.2, () => Finger(TouchMove, 4, y: 200));
        At(Notes[0], 0.4, () => Finger(TouchUp, 4, y: 200));
        ToTheEnd();
        Assert.Equal("SM", Judgements);
    }

    /// <summary>
    /// The last number joins points by its first digit, so 21, 22 and 29 form a run beside 11 and
    /// 12. Within one tick the second digit sets the order, whatever the order in the chart: 14, 13
    /// and 12 at tick 4 read as "3/2/1". A 1 there begins a new run.
    /// </summary>
    [Theory]
    [InlineData("0>1>2 3>4", "3 0 11", "4 2 12", "5 4 12", "6 0 11", "7 0 12")]
    [InlineData("0>3 1>2>4", "3 0 11", "3 12 21", "4 10 22", "4 2 12", "5 8 29")]
    [InlineData("0>3/2/1", "3 0 11", "4 6 14", "4 4 13", "4 2 12")]
    [InlineData("1/0/2>3", "3 2 12", "3 0 11", "3 4 13", "4 4 12")]
    [InlineData("0>1 3/2>4", "3 0 11", "4 0 12", "5 6 12", "5 4 11", "6 6 12")]
    public void PointsAreLinkedByTheirKindAndThoseOfOneTickByTheirProperty(string runs, params string[] notes)
    {
        Prepare(Chart(7, notes));
        Assert.Equal(runs, string.Join(' ', Notes.Where(static note => note.IsLongStart).Select(Spell)));

        // Follows a run to its end, naming each point by its place in the chart, with "/" for a
        // slide within one tick and ">" for a step in time.
        string Spell(Note point) => Array.IndexOf(Notes, point)
            + (point.LongNext is not { } next ? "" : (point.IsLongSlide && next.Tick == point.Tick ? "/" : ">") + Spell(next));
    }
}
