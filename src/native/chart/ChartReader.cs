/*
 * Reads a chart in one pass from top to bottom. Read fetches lines through NextLine and gives
 * those that begin with a letter to ReadHeader and the others to ReadEvent, which cut values off
 * the line's front with Word and Number until End finds nothing left. The first event closes the
 * header: EndHeader checks it and builds the tempo map, and from then on header lines are refused.
 * What needs the whole chart is checked after the last line, and every fault is thrown as an
 * InvalidDataException.
 */
using System.Globalization;
using System.Numerics;
using System.Text;

namespace Glimmerix.Native;

/// <summary>Reads a chart's text, which chart-format.md describes. The first fault ends it, with its line and the reason.</summary>
sealed class ChartReader
{
    /// <summary>
    /// Also keeps tick + duration at 4,000,000 or less, far from an int's limit.
    /// </summary>
    const int MaxTick = 2_000_000;
    const int MaxEvents = 100_000;
    const int MaxTempos = 10_000;
    const int MaxObjects = 255;
    const int MaxProperty = 9_999;
    const int LastChannel = 31;
    const int SongStartChannel = 31;
    const int SongObject = 1;

    readonly string path;
    readonly ReadOnlyMemory<byte> text;
    readonly List<TempoChange> tempoChanges = [];
    readonly List<SEQObject> objects = [];
    readonly List<SEQEvent> events = [];
    /// <summary>
    /// Runs parallel to events, so that a fault found after the last line can still name the line
    /// of its event.
    /// </summary>
    readonly List<int> eventLines = [];
    readonly List<SEQEvent>[] channels = [.. Enumerable.Range(0, LastChannel + 1).Select(_ => new List<SEQEvent>())];

    int position;
    int lineNumber;
    /// <summary>
    /// Here and in length, 0 means that the line hasn't been read, as neither accepts 0 as a value.
    /// </summary>
    int type;
    int length;
    bool hasSongStart;

    // Created with the first event, where the header ends.
    TempoMap? tempos;

    ChartReader(string path, ReadOnlyMemory<byte> text)
    {
        this.path = path;
        this.text = text;
        // A byte order mark would otherwise keep the first line from being equal to "chart 1".
        position = text.Span.StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0;
    }

    public static Chart Read(string path, ReadOnlyMemory<byte> text) => new ChartReader(path, text).Read();

    Chart Read()
    {
        if (!NextLine(out ReadOnlySpan<byte> line) || !line.SequenceEqual("chart 1"u8))
            throw Fault("a chart begins with the line \"chart 1\"");

        while (NextLine(out line))
        {
            // NextLine never returns true with an empty line, so the first byte exists. A line
            // that begins with some other sign goes to ReadEvent, where Number refuses it.
            if (char.IsAsciiLetter((char)line[0]))
                ReadHeader(line);
            else
                ReadEvent(line);
        }

        // The song can only start in an event, so a chart without events ends here too.
        if (tempos == null || !hasSongStart)
            throw Fault($"the song never starts: one event on channel {SongStartChannel} must refer to object {SongObject}");

        SEQEvent[] all = [.. events];
        // Null means no fault and doesn't match the pattern. An event's id is its place in the
        // list, and so also finds its line.
        if (LongNotes.FindFault(all, type) is var (eventId, reason))
            throw Fault(reason, eventLines[eventId]);

        return new Chart(path, type, length, tempos, [.. objects], all, channels);
    }

    void ReadHeader(ReadOnlySpan<byte> line)
    {
        ReadOnlySpan<byte> word = Word(ref line);
        if (tempos != null)
            throw Fault("the header's lines stand above the first event");

        if (word.SequenceEqual("type"u8))
        {
            // The range is wide on purpose, so that a wrong number gets the message below, which
            // lists the types.
            type = Number(ref line, "the type", 0, int.MaxValue);
            if (type is not (104 or 107 or 113))
                throw Fault($"the type is 104, 107 or 113, not {type}");
        }
        else if (word.SequenceEqual("length"u8))
            length = Number(ref line, "the length", 1, MaxTick);
        else if (word.SequenceEqual("tempo"u8))
            ReadTempo(ref line);
        else if (word.SequenceEqual("object"u8))
            ReadObject(ref line);
        else
            throw Fault($"\"{Encoding.UTF8.GetString(word[..Math.Min(word.Length, 20)])}\" is no line of a chart");

        End(line);
    }

    void ReadTempo(ref ReadOnlySpan<byte> line)
    {
        int tick = Number(ref line, "the tempo's tick", 0, MaxTick);
        double beatPerMinute = Number(ref line, "beats a minute", 1.0, 1000.0);
        int beatPerMeasure = Number(ref line, "beats a measure", 1, 32);

        if (tempoChanges.Count == 0 && tick != 0)
            throw Fault("the first tempo stands at tick 0");
        // Equal ticks are refused too. With the first tempo at 0, exactly one tempo applies at
        // each tick.
        if (tempoChanges.Count > 0 && tick <= tempoChanges[^1].Tick)
            throw Fault("each tempo stands at a later tick than the one before");
        if (tempoChanges.Count == MaxTempos)
            throw Fault($"a chart holds at most {MaxTempos} tempos");

        tempoChanges.Add(new TempoChange(tick, beatPerMinute, beatPerMeasure));
    }

    void ReadObject(ref ReadOnlySpan<byte> line)
    {
        int id = Number(ref line, "the object's number", 1, MaxObjects);
        if (objects.Exists(one => one.objectId == id))
            throw Fault($"object {id} is there already");

        // The whole rest of the line is the name, which may hold spaces or be empty. Clearing the
        // line then lets it pass End in ReadHeader.
        objects.Add(new SEQObject(id, Encoding.UTF8.GetString(line)));
        line = default;
    }

    void ReadEvent(ReadOnlySpan<byte> line)
    {
        // Done before the numbers are read, so an incomplete header is reported ahead of a fault
        // in the event itself.
        tempos ??= EndHeader();

        int tick = Number(ref line, "the tick", 0, MaxTick);
        int duration = Number(ref line, "the duration", 0, MaxTick);
        int channelId = Number(ref line, "the channel", 0, LastChannel);
        int objectId = Number(ref line, "the object", 0, MaxObjects);
        int property = Number(ref line, "the property", 0, MaxProperty);
        End(line);

        // Events may share a tick. Chart relies on this order when it deals them out to measures.
        if (events.Count > 0 && tick < events[^1].tick)
            throw Fault($"events are sorted by tick, and {tick} comes after {events[^1].tick}");
        // With a length of 1000, an event at 900 may last 100 ticks. One at 1000 with duration 0
        // would pass the second test and is stopped by the first.
        if (tick >= length || tick + duration > length)
            throw Fault($"the chart's length of {length} ends before this event does");
        if (events.Count == MaxEvents)
            throw Fault($"a chart holds at most {MaxEvents} events");
        // Object 0 stands for no object and needs no line in the header. Object 1, which starts
        // the song, does need one.
        if (objectId != 0 && !objects.Exists(one => one.objectId == objectId))
            throw Fault($"there is no object {objectId}");
        if (objectId == SongObject)
            StartSong(channelId);

        // Both indexes are the lists' counts before the event is added, so they equal its later
        // places there. The times are worked out as doubles and rounded to float last.
        var one = new SEQEvent
        {
            eventId = events.Count,
            tick = tick,
            duration = duration,
            sec = (float)tempos.TickToSec(tick),
            secEnd = (float)tempos.TickToSec(tick + duration),
            channelId = channelId,
            indexInChannel = channels[channelId].Count,
            objectId = objectId,
            property = property,
        };
        events.Add(one);
        eventLines.Add(lineNumber);
        channels[channelId].Add(one);
    }

    TempoMap EndHeader()
    {
        // Names only the first line that is missing, in the order type, length, tempo.
        string? missing = type == 0 ? "type" : length == 0 ? "length" : tempoChanges.Count == 0 ? "tempo" : null;
        if (missing != null)
            throw Fault($"the header has no line \"{missing}\"");
        // The ticks rise, so if the last tempo lies before the end, all do.
        if (tempoChanges[^1].Tick >= length)
            throw Fault($"the tempo at tick {tempoChanges[^1].Tick} stands behind the chart's length of {length}");

        return new TempoMap(tempoChanges, length);
    }

    void StartSong(int channelId)
    {
        if (channelId != SongStartChannel)
            throw Fault($"the song starts on channel {SongStartChannel}, not {channelId}");
        if (hasSongStart)
            throw Fault("the song starts a second time");
        hasSongStart = true;
    }

    /// <summary>Reads the next line that isn't empty or a comment, and trims it.</summary>
    bool NextLine(out ReadOnlySpan<byte> line)
    {
        do
        {
            ReadOnlySpan<byte> rest = text.Span[position..];
            if (rest.IsEmpty)
            {
                line = default;
                return false;
            }

            // The last line may lack its line break: in "a\nb" the first call moves the position
            // to 2, the second takes the rest and moves it to 3, and the third answers false.
            int end = rest.IndexOf((byte)'\n');
            line = (end < 0 ? rest : rest[..end]).Trim(" \t\r"u8);
            position += end < 0 ? rest.Length : end + 1;
            // Skipped lines count as well, so the number matches what an editor shows. At the end
            // of the text it stays at the last line.
            lineNumber++;
        }
        while (line.IsEmpty || line[0] == '#');

        return true;
    }

    /// <summary>
    /// Cuts "0  120 4" into the word "0" and the line "120 4". An empty line gives an empty word,
    /// which Number reports as missing.
    /// </summary>
    static ReadOnlySpan<byte> Word(ref ReadOnlySpan<byte> line)
    {
        int end = line.IndexOfAny(" \t"u8);
        ReadOnlySpan<byte> word = end < 0 ? line : line[..end];
        line = end < 0 ? default : line[end..].TrimStart(" \t"u8);
        return word;
    }

    T Number<T>(ref ReadOnlySpan<byte> line, string name, T least, T most) where T : struct, INumber<T>
    {
        ReadOnlySpan<byte> word = Word(ref line);
        // TryParse answers false for a number too large for the type. For a double it accepts
        // "NaN", which then fails both comparisons. Whole numbers may be written as "4.0", but not
        // as "4.5".
        if (T.TryParse(word, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out T value)
            && value >= least && value <= most)
            return value;

        throw Fault(word.IsEmpty
            ? $"{name} is missing"
            : $"{name} is a number from {least} to {most}, not \"{Encoding.UTF8.GetString(word[..Math.Min(word.Length, 20)])}\"");
    }

    void End(ReadOnlySpan<byte> line)
    {
        if (!line.IsEmpty)
            throw Fault("the line goes on after its last number");
    }

    /// <summary>
    /// Without a line of its own, a fault names the line read last.
    /// </summary>
    InvalidDataException Fault(string reason, int? atLine = null) => new($"{path}, line {atLine ?? lineNumber}: {reason}");
}
