using Glimmerix.Native;

namespace Glimmerix.Play;

/// <summary>A long note, which is held with one finger. All notes that are its points share this object.</summary>
public sealed class LongNoteInfo
{
    /// <summary>Used to sort the points of one tick.</summary>
    static readonly List<Note> slideBuffer = new(16);

    /// <summary>The part of the next hold step that has passed.</summary>
    public float ComboDuration;

    public bool IsMiss, IsMissEvenOnce, IsReleased, IsReleasedEvenOnce;

    /// <summary>The point that was judged last.</summary>
    public Note? Current;

    /// <summary>The finger that holds it; null if none does.</summary>
    public IngameTouch? Touch;

    LongNoteInfo(Note start) => (Start, Last, start.LongInfo) = (start, start, this);

    public Note Start { get; }
    public Note Last { get; private set; }

    /// <summary>Whether it goes over more than one lane.</summary>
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

    /// <summary>Links the start with the following points of its kind on any lane, up to the next start of that kind.</summary>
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

    /// <summary>Links all points at a tick. If the next long note starts there, they belong to that one instead.</summary>
    bool TryLinkTick(Note point, FastArray<Note> notes)
    {
        for (int id = point.Id + 1; id < notes.Count && notes[id].Tick == point.Tick; id++)
        {
            if (IsEndedBy(notes[id]))
            {
                slideBuffer.Clear();
                return false;
            }

            // A point that already belongs to an earlier long note stays there. Linking it again would cut that one in two.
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
            Last.LongNext = point;
            point.LongPrev = Last;
            point.LongInfo = this;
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
