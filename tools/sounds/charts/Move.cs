namespace Glimmerix.Sounds;

readonly record struct Point(int Tick, double Second, int Channel);

/// <summary>What one finger does: a tap of one point, or a run through several.</summary>
sealed class Move(params Point[] points)
{
    public const int Middle = 6;

    // In seconds. Each is a little more than a player needs, so that no rounding goes below that.
    const double SameLane = 0.21, BesideRun = 0.41, AtOnce = 0.15;

    public IReadOnlyList<Point> Points => points;
    public Point First => points[0];
    public Point Last => points[^1];
    public bool IsRun => points.Length > 1;

    int Left { get; } = points.Min(point => point.Channel);
    int Right { get; } = points.Max(point => point.Channel);

    public Move Mirrored() => new([.. points.Select(point => point with { Channel = 2 * Middle - point.Channel })]);

    /// <summary>The seconds between two moves; 0 or less where they overlap.</summary>
    public double GapTo(Move other) => Math.Max(First.Second - other.Last.Second, other.First.Second - Last.Second);

    /// <summary>Whether it can be played beside the others, with one hand or with two.</summary>
    public bool Fits(IEnumerable<Move> others, int hands)
    {
        Move[] near = [.. others.Where(other => GapTo(other) < BesideRun)];
        if (near.Any(other => other.Left <= Right && other.Right >= Left && GapTo(other) < (IsRun || other.IsRun ? BesideRun : SameLane)))
            return false;

        // Of three moves at once, two would have to share a hand.
        Move[] together = [.. near.Where(other => GapTo(other) < AtOnce)];
        return together.All(other => hands == 2 && (IsLeftOf(other) || other.IsLeftOf(this)))
            && !together.Any(one => together.Any(other => other != one && other.GapTo(one) < AtOnce));
    }

    bool IsLeftOf(Move other) => Right <= Middle && other.Left >= Middle && other.Left - Right >= 2;
}
