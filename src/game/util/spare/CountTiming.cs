/*
 * Counts calls of UpdateTiming; with count 3 and start 1, the second and fifth calls answer true.
 */
namespace Glimmerix.Util;

/// <summary>Answers true on every n-th call.</summary>
public sealed class CountTiming(int count, int start = 0)
{
    public int Count { get; } = count;
    public int Current { get; private set; } = start;
    public bool IsTiming { get; private set; }

    public bool UpdateTiming() => IsTiming = ++Current % Count == 0;

    public void Reset() => Current = 0;
}
