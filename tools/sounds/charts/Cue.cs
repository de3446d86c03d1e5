namespace Glimmerix.Sounds;

/// <summary>Something that is heard, and that a press may be written for.</summary>
/// <param name="Role">Who plays it, which says how much of it a chart asks for.</param>
/// <param name="Voice">The notes that it is one of; for a stroke of the rhythm section, those that are sung meanwhile.</param>
/// <param name="Start">The beat of the song on which its section begins.</param>
/// <param name="Beat">Counted from the section's start.</param>
/// <param name="Second">When it is heard.</param>
/// <param name="Seconds">For how long it is sung.</param>
/// <param name="Height">How high it lies among its like, from 0 to 1; none for what has no pitch.</param>
/// <param name="Weight">How much a player would miss it. A phrase of the melody weighs the same wherever it comes again.</param>
sealed record Cue(
    Role Role, Section Section, List<MelodyNote> Voice, int Start, double Beat, double Beats, double Second, double Seconds,
    int? Pitch, double? Height, double Weight)
{
    public int Bar => (int)(Beat / Song.BeatsPerBar);

    /// <summary>Whether a whole number of so many bars ends with this one, or the section does.</summary>
    public bool IsInLastOf(int bars) => bars > 0 && (Bar == Section.Bars - 1 || Bar % bars == bars - 1);

    /// <summary>Whether it is heard while a note goes on that began before.</summary>
    public bool IsWithin(Cue note) =>
        note.Start + note.Beat < Start + Beat && Start + Beat < note.Start + note.Beat + note.Beats;

    /// <summary>The note that its voice goes on to without a breath.</summary>
    public int? NextPitch
    {
        get
        {
            int next = Voice.FindIndex(note => note.Beat == Beat + Beats);
            return next < 0 ? null : Voice[next].Pitch;
        }
    }

    /// <summary>
    /// What has been heard of its bar until then, and at least three notes of it, which tell one bar from another. So a bar that is
    /// varied towards its end is the same until there.
    /// </summary>
    public string Memory =>
        $"{Role} {Beat % Song.BeatsPerBar} {Pitch}: {string.Join(' ', Voice
            .Where(note => note.Pitch != null && (int)(note.Beat / Song.BeatsPerBar) == Bar)
            .TakeWhile((note, i) => i < 3 || note.Beat <= Beat)
            .Select(note => $"{note.Beat % Song.BeatsPerBar} {note.Beats} {note.Pitch}"))}";
}

enum Role
{
    /// <summary>The melody, and whoever answers in its rests.</summary>
    Tune,

    /// <summary>A second voice under a long note of the melody.</summary>
    Counter,

    /// <summary>Toms that answer in a rest of the tune.</summary>
    Fill,

    /// <summary>A loud drum on a note of the tune, for the other hand.</summary>
    Accent,

    /// <summary>The rhythm section where the tune leaves room for it.</summary>
    Stroke,
}
