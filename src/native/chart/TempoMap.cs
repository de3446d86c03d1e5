/*
 * Converts between ticks and seconds in a chart whose tempo changes. The constructor walks the
 * changes once, sums up seconds and measures, and fills arrays that share one index, the tempo id.
 * A conversion then finds the part that holds the position by binary search and goes on linearly
 * from that part's start. It needs at least one change.
 */
namespace Glimmerix.Native;

/// <summary>Turns ticks into seconds and back through every change of tempo. The last one goes on beyond the chart's end.</summary>
sealed class TempoMap
{
    readonly SEQTempo[] tempos;
    readonly int[] firstTicks;
    /// <summary>
    /// Kept in double because SEQTempo.sec is a float, whose rounding would otherwise enter the
    /// conversions.
    /// </summary>
    readonly double[] firstSecs;

    /// <param name="changes">In rising order of tick; the first at tick 0.</param>
    public TempoMap(IReadOnlyList<TempoChange> changes, int tickLength)
    {
        tempos = new SEQTempo[changes.Count];
        firstTicks = new int[changes.Count];
        firstSecs = new double[changes.Count];
        int measure = 0;
        double sec = 0;

        for (int i = 0; i < tempos.Length; i++)
        {
            TempoChange change = changes[i];
            int tickEnd = i + 1 < changes.Count ? changes[i + 1].Tick : tickLength;
            double secEnd = sec + (tickEnd - change.Tick) * SecPerTick(change.BeatPerMinute);
            tempos[i] = new SEQTempo
            {
                tempoId = i,
                tick = change.Tick,
                tickEnd = tickEnd,
                sec = (float)sec,
                secEnd = (float)secEnd,
                beatPerMinute = change.BeatPerMinute,
                beatPerMeasure = change.BeatPerMeasure,
                measureStart = measure,
            };
            firstTicks[i] = change.Tick;
            firstSecs[i] = sec;
            // measureCount rounds up, so a part's unfinished last measure counts whole: 200 ticks
            // at 4 beats (192 ticks) per measure make 2.
            measure += tempos[i].measureCount;
            sec = secEnd;
        }

        SecLength = sec;
        MeasureCount = measure;
    }

    public double SecLength { get; }
    public int MeasureCount { get; }
    public int Count => tempos.Length;
    public SEQTempo this[int tempoId] => tempos[tempoId];

    public double TickToSec(double tick)
    {
        int i = Last(firstTicks, (int)tick);
        return firstSecs[i] + (tick - firstTicks[i]) * SecPerTick(tempos[i].beatPerMinute);
    }

    public double SecToTick(double sec)
    {
        int i = TempoIdAtSec(sec);
        return firstTicks[i] + (sec - firstSecs[i]) / SecPerTick(tempos[i].beatPerMinute);
    }

    public int TempoIdAtSec(double sec) => Last(firstSecs, sec);

    static int Last<T>(T[] starts, T position)
    {
        // A miss gives the complement of the next larger start's index: with starts 0, 96 and 192,
        // position 100 gives ~2, hence part 1. Max puts a position before the first start into
        // part 0.
        int found = Array.BinarySearch(starts, position);
        return Math.Max(0, found >= 0 ? found : ~found - 1);
    }

    static double SecPerTick(double beatPerMinute) => 60 / (beatPerMinute * seq.SEQ_DEFAULT_TICK_PER_BEAT);
}

readonly record struct TempoChange(int Tick, double BeatPerMinute, int BeatPerMeasure);
