namespace Glimmerix.Sounds;

readonly record struct Point(int Tick, double Second, int Channel);

/// <summary>What one finger does: a tap of one point, or a run through several.</summary>
sealed class Move(params Point[] points)
{
    public const int Middle = 6;

    // In seconds. Each is a little more than a player needs, so that no rounding goes below that.
    const double SameLane = 0.21, BesideRun = 0.41, AtOnce = 0.15;

    // A mouse clicks again after this many seconds, and needs so many more for each lane that it crosses.
    const double Click = 0.36, NextLane = 0.08;

    /// <summary>Which finger plays a channel on the keys of thirteen lanes. With fewer lanes, each has a finger of its own.</summary>
    static readonly int[] fingers = [0, 1, 1, 2, 2, 2, 3, 4, 4, 5, 5, 6, 6];

    public IReadOnlyList<Point> Points => points;
    public Point First => points[0];
    public Point Last => points[^1];
    public bool IsRun => points.Length > 1;

    /// <summary>Which hand plays it: -1 for the left, 1 for the right, and 0 in the middle, which is either's.</summary>
    public int Side => Math.Sign(First.Channel + Last.Channel - 2 * Middle);

    public bool IsOnRight => Side >= 0;

    int Left { get; } = points.Min(point => point.Channel);
    int Right { get; } = points.Max(point => point.Channel);

    public static bool SharesFinger(int channel, int other) => fingers[channel] == fingers[other];

    public Move Mirrored() => new([.. points.Select(point => point with { Channel = 2 * Middle - point.Channel })]);

    /// <summary>The seconds between two moves; 0 or less where they overlap.</summary>
    public double GapTo(Move other) => Math.Max(First.Second - other.Last.Second, other.First.Second - Last.Second);

    /// <summary>Whether it can be played beside the others, with one mouse or with two hands.</summary>
    public bool Fits(IEnumerable<Move> others, int hands)
    {
        Move[] near = [.. others.Where(other => GapTo(other) < 1)];
        if (hands == 1 && !FitsMouse(near))
            return false;
        if (near.Any(other => other.Left <= Right && other.Right >= Left && GapTo(other) < (IsRun || other.IsRun ? BesideRun : SameLane)))
            return false;
        if (near.Any(other => GapTo(other) is > 0 and < SameLane && Between(other) is var (from, to) && SharesFinger(from, to)))
            return false;

        // Of three moves at once, two would have to share a hand.
        Move[] together = [.. near.Where(other => GapTo(other) < AtOnce)];
        return together.All(other => hands == 2 && (IsLeftOf(other) || other.IsLeftOf(this)))
            && !together.Any(one => together.Any(other => other != one && other.GapTo(one) < AtOnce));
    }

    /// <summary>The mouse gets there in time. It may hurry to the next lane, but not twice in a row.</summary>
    bool FitsMouse(Move[] others)
    {
        Move[] late = [.. others.Where(IsLateFor)];
        return late.Length == 0 || (late.Length == 1 && GapTo(late[0]) >= Click && LanesTo(late[0]) == 1
            && !others.Any(other => other != late[0] && other.IsLateFor(late[0])));
    }

    bool IsLateFor(Move other) => GapTo(other) < Click + NextLane * LanesTo(other);

    /// <summary>How many of four lanes a mouse crosses from one to the other.</summary>
    int LanesTo(Move other) => Between(other) is var (from, to) ? Math.Abs(to - from) / 4 : 0;

    /// <summary>The channels where the earlier of two moves ends and the later begins.</summary>
    (int From, int To) Between(Move other) =>
        First.Second > other.Last.Second ? (other.Last.Channel, First.Channel) : (Last.Channel, other.First.Channel);

    bool IsLeftOf(Move other) => Right <= Middle && other.Left >= Middle && other.Left - Right >= 2;
}
