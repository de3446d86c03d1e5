using Glimmerix.Native;

namespace Glimmerix.Play;

/// <summary>A run: the points of one long note, which one finger holds. All of them share this record.</summary>
public sealed class LongNoteInfo
{
    /// <summary>The points of one tick, while they are put in order.</summary>
    static readonly List<Note> slideBuffer = new(16);

    /// <summary>How much of the next hold step has been held.</summary>
    public float ComboDuration;

    public bool IsMiss, IsMissEvenOnce, IsReleased, IsReleasedEvenOnce;

    /// <summary>The point that was judged last.</summary>
    public Note? Current;

    /// <summary>The finger that holds the run; none while nobody does.</summary>
    public IngameTouch? Touch;

    LongNoteInfo(Note start) => (Start, Last, start.LongInfo) = (start, start, this);

    public Note Start { get; }
    public Note Last { get; private set; }

    /// <summary>Whether its points lie on more than one lane.</summary>
    public bool ChangesLanes { get; private set; }

    public void Clear()
    {
        ComboDuration = 0;
        IsMiss = false;
        IsMissEvenOnce = false;
        IsReleased = false;
        IsReleasedEvenOnce = false;
        Current = null;
        Touch = null;
    }

    /// <summary>Links a start with the points of its kind, on whatever lanes, up to the next start of that kind.</summary>
    public static void Create(Note start, FastArray<Note> notes)
    {
        if (start.LongInfo != null)
            return;

        var run = new LongNoteInfo(start);
        for (int id = start.Id - 1; id >= 0 && notes[id].Tick == start.Tick; id--)
            if (notes[id].LongInfo is null && run.Takes(notes[id]))
                slideBuffer.Add(notes[id]);
        run.CollectSlide();

        for (int id = start.Id + 1; id < notes.Count; id++)
        {
            Note note = notes[id];
            if (note.LongInfo is null && (run.IsEndedBy(note) || (run.Takes(note) && !run.TryLinkTick(note, notes))))
                break;
        }

        run.MarkSetSlide();
    }

    bool IsEndedBy(Note note) => note.IsLongStart && note.Property == Start.Property;

    bool Takes(Note note) => note.IsLongMiddle && ChartRules.Takes(Start.Property, note.Property);

    /// <summary>Links a point and those after it on its tick, unless the next run starts there: then they are that one's.</summary>
    bool TryLinkTick(Note point, FastArray<Note> notes)
    {
        for (int id = point.Id + 1; id < notes.Count && notes[id].Tick == point.Tick; id++)
        {
            if (IsEndedBy(notes[id]))
            {
                slideBuffer.Clear();
                return false;
            }

            // A point that an earlier run has taken stays there: linking it again would tear that run apart.
            if (notes[id].LongInfo is null && Takes(notes[id]))
                slideBuffer.Add(notes[id]);
        }

        slideBuffer.Add(point);
        CollectSlide();
        return true;
    }

    void CollectSlide()
    {
        foreach (Note point in slideBuffer.OrderBy(static point => point.Property))
        {
            ChangesLanes |= point.ChannelId != Start.ChannelId;
            (Last.LongNext, point.LongPrev, point.LongInfo) = (point, Last, this);
            Last = point;
        }

        slideBuffer.Clear();
    }

    void MarkSetSlide()
    {
        for (Note point = Start; point.LongNext is { } next; point = next)
            if (point.Tick == next.Tick)
                point.IsLongSlide = next.IsLongSlide = true;
    }

    public override string ToString() =>
        $"{{s:{Start.Id}, l:{Last.Id}, c:{Current?.Id ?? -1}, comboDur:{ComboDuration}, miss:{IsMiss}, missEvenOnce:{IsMissEvenOnce}, "
        + $"released:{IsReleased}, relEvenOnce:{IsReleasedEvenOnce}}}";
}
