namespace Glimmerix.Native;

/// <summary>
/// A long note runs from its start through points on the lanes, until the next start of the same kind. One of each kind can run at a time.
/// Points at the same tick as a start belong to it, even if they are written before it.
/// </summary>
static class LongNotes
{
    const int MostPointsAtOnce = 16;

    static readonly int[] startProperties = [ChartRules.FirstRunStart, ChartRules.SecondRunStart];

    /// <summary>
    /// The first long note without an end, point without a long note, or slide of too many points; null when all is well.
    /// </summary>
    public static (int EventId, string Reason)? FindFault(SEQEvent[] events, int type)
    {
        int[] lanes = [.. events.Where(one => one.property != 0 && ChartRules.IsLane(type, one.channelId)).Select(one => one.eventId)];
        int[] starts = [-1, -1];
        bool[] hasEnd = [true, true];

        for (int from = 0, to; from < lanes.Length; from = to)
        {
            to = from + 1;
            while (to < lanes.Length && events[lanes[to]].tick == events[lanes[from]].tick)
                to++;

            foreach (int id in lanes.AsSpan(from..to))
            {
                int kind = Array.IndexOf(startProperties, events[id].property);
                if (kind < 0)
                    continue;
                if (!hasEnd[kind])
                    return NoEnd(starts[kind]);
                starts[kind] = id;
                hasEnd[kind] = false;
            }

            int[] points = [0, 0];
            foreach (int id in lanes.AsSpan(from..to))
            {
                int property = events[id].property;
                if (startProperties.Contains(property))
                    continue;

                bool fitsFirst = starts[0] >= 0 && ChartRules.Takes(startProperties[0], property);
                bool fitsSecond = starts[1] >= 0 && ChartRules.Takes(startProperties[1], property);
                if (!fitsFirst && !fitsSecond)
                    return (id, $"this point of a long note (property {property}) has no start before it");
                int kind = fitsFirst && !(fitsSecond && starts[1] < starts[0]) ? 0 : 1;
                hasEnd[kind] = true;
                if (++points[kind] > MostPointsAtOnce)
                    return (id, $"a long note has more than {MostPointsAtOnce} points at this tick");
            }
        }

        return !hasEnd[0] ? NoEnd(starts[0]) : !hasEnd[1] ? NoEnd(starts[1]) : null;
    }

    static (int, string) NoEnd(int start) => (start, "this long note has no end: no further point follows its start");
}
