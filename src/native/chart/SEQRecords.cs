namespace Glimmerix.Native;

/// <summary>A chart's header.</summary>
public sealed record SEQInfo
{
    public int layout => seq.SEQ_VERSION;
    public string path { get; init; } = "";

    /// <summary>The number of lanes, as a code: 113 means thirteen, 107 seven and 104 four.</summary>
    public int type { get; init; }

    public int tickLength { get; init; }
    public double secLength { get; init; }
    public int tickPerBeat => seq.SEQ_DEFAULT_TICK_PER_BEAT;
    public double beatPerTick => 1.0 / tickPerBeat;
    public int beatCount => (tickLength + tickPerBeat - 1) / tickPerBeat;
    public int tempoCount { get; init; }
    public int objectCount { get; init; }
    public int channelCount { get; init; }
    public int eventCount { get; init; }
    public int measureCount { get; init; }
}

/// <summary>A part of the chart with one tempo. A note exactly at its end still belongs to it, though the next part begins there.</summary>
public sealed record SEQTempo
{
    public int tempoId { get; init; }
    public int tick { get; init; }
    public int tickEnd { get; init; }
    public float sec { get; init; }
    public float secEnd { get; init; }
    public double beatPerMinute { get; init; }
    public int beatPerMeasure { get; init; }
    public int measureStart { get; init; }
    public int measureCount => (tickEnd - tick + tickPerMeasure - 1) / tickPerMeasure;

    public int tickPerMeasure => beatPerMeasure * seq.SEQ_DEFAULT_TICK_PER_BEAT;
    public double measurePerTick => 1.0 / tickPerMeasure;
    public double measurePerBeat => 1.0 / beatPerMeasure;
    public double beatPerSec => beatPerMinute / 60;
    public double secPerBeat => 60 / beatPerMinute;
    public double tickPerSec => beatPerSec * seq.SEQ_DEFAULT_TICK_PER_BEAT;
    public double secPerTick => 1 / tickPerSec;
    public double measurePerSec => beatPerSec / beatPerMeasure;
    public double secPerMeasure => secPerBeat * beatPerMeasure;
}

/// <summary>A note, or another event of the chart.</summary>
public sealed record SEQEvent
{
    public int eventId { get; init; }
    public int tick { get; init; }
    public int duration { get; init; }
    public int tickEnd => tick + duration;
    public float sec { get; init; }
    public float secEnd { get; init; }
    public int channelId { get; init; }
    public int indexInChannel { get; init; }
    public int objectId { get; init; }
    public int property { get; init; }
}

public sealed record SEQChannel(int channelId, IReadOnlyList<SEQEvent> events)
{
    public int eventCount => events.Count;
}

/// <summary>What events refer to. The data of object 1 is the name of the song's audio file.</summary>
public sealed record SEQObject(int objectId, string data);

public sealed record SEQMeasure(int measureId, int tempoId, int tick, int eventStartId, int eventCount);
