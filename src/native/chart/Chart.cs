/*
 * Holds a chart's finished records and answers null for an id that doesn't exist. The constructor
 * keeps the given arrays of objects and events without copying them, so the caller must not change
 * them afterwards. It builds channels and measures first, because Info counts them.
 */
namespace Glimmerix.Native;

/// <summary>One opened chart. Nothing in it changes.</summary>
sealed partial class Chart
{
    readonly SEQChannel?[] channels;
    readonly SEQObject[] objects;
    readonly SEQMeasure[] measures;

    public Chart(string path, int type, int tickLength, TempoMap tempos, SEQObject[] objects, SEQEvent[] events, List<SEQEvent>[] channels)
    {
        Tempos = tempos;
        Events = events;
        this.objects = objects;
        // An empty channel becomes null instead of being left out, so that a channel's place stays
        // its id.
        this.channels = [.. channels.Select((list, id) => list.Count == 0 ? null : new SEQChannel(id, list))];
        measures = MeasuresOf(tempos, events);
        Info = new SEQInfo
        {
            path = path,
            type = type,
            tickLength = tickLength,
            secLength = tempos.SecLength,
            tempoCount = tempos.Count,
            objectCount = objects.Length,
            channelCount = this.channels.Count(channel => channel != null),
            eventCount = events.Length,
            measureCount = measures.Length,
        };
    }

    public SEQInfo Info { get; }
    public TempoMap Tempos { get; }

    /// <summary>In rising order of tick; an event's place is its id.</summary>
    public SEQEvent[] Events { get; }

    public SEQEvent? Event(int eventId) => At(Events, eventId);
    /// <summary>
    /// Objects have numbers of their own, which may have gaps, so they are searched for and not
    /// indexed.
    /// </summary>
    public SEQObject? Object(int objectId) => Array.Find(objects, one => one.objectId == objectId);
    public SEQTempo? Tempo(int tempoId) => tempoId >= 0 && tempoId < Tempos.Count ? Tempos[tempoId] : null;

    /// <summary>
    /// As a uint, -1 becomes 4294967295, so one comparison covers both ends.
    /// </summary>
    static T? At<T>(T[] records, int id) where T : class? => (uint)id < (uint)records.Length ? records[id] : null;

    static SEQMeasure[] MeasuresOf(TempoMap tempos, SEQEvent[] events)
    {
        var measures = new SEQMeasure[tempos.MeasureCount];
        int id = 0;
        // This only moves forward, which works because the events are sorted by tick. A measure
        // without events gets a count of 0.
        int next = 0;
        for (int i = 0; i < tempos.Count; i++)
        {
            SEQTempo tempo = tempos[i];
            for (int tick = tempo.tick; tick < tempo.tickEnd; tick += tempo.tickPerMeasure)
            {
                int first = next;
                // A tempo's last measure may be cut short: with 384 ticks a measure and an end at
                // 1000, the third runs from 768 to 1000, not to 1152.
                int end = Math.Min(tick + tempo.tickPerMeasure, tempo.tickEnd);
                while (next < events.Length && events[next].tick < end)
                    next++;
                measures[id] = new SEQMeasure(id, i, tick, first, next - first);
                id++;
            }
        }

        return measures;
    }
}
