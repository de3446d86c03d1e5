namespace Glimmerix.Sounds;

/// <summary>Hears what a player could press to, and how much each sound stands out.</summary>
sealed class Listener(Song song, Timeline timeline)
{
    // In decibels against the tune. What is softer is hardly heard, and worth no press.
    const double Softest = -14, SoftStroke = -4.4;

    /// <summary>The memories of all notes in the sections before.</summary>
    readonly HashSet<string> sungBefore = [];

    public IEnumerable<Cue> Cues =>
        song.Places.Where(place => place.Section.Moves != Moves.None).SelectMany(place => In(place.Section, place.Beat));

    Cue[] In(Section section, int start)
    {
        Cue[] melody = [.. Sung(section, section.Melody, start)];
        List<Cue> sung = [.. melody];
        if (Players(section).Any(player => player.Figure.Pattern == "counter" && player.Level > Softest))
        {
            foreach (Cue cue in Sung(section, section.Counter, start))
            {
                Cue? meanwhile = SoundingAt(melody, cue.Beat);
                // A riff that answers is asked for as a whole, more than the lightest notes of the melody.
                if (meanwhile == null)
                    sung.Add(cue with { Weight = cue.Weight + 2 });
                else if (meanwhile.Beats >= 1.5 && meanwhile.Beat < cue.Beat)
                    sung.Add(cue with { Role = Role.Counter });
            }
        }

        // Lessons keep to the melody.
        Cue[] cues = section.Moves == Moves.All ? [.. sung, .. Struck(section, start, [.. sung])] : melody;
        sungBefore.UnionWith(sung.Select(cue => cue.Memory));
        return cues;
    }

    static Cue? SoundingAt(Cue[] sung, double beat) => Array.Find(sung, cue => cue.Beat <= beat && beat < cue.Beat + cue.Beats);

    IEnumerable<Cue> Sung(Section section, List<MelodyNote> voice, int start)
    {
        int[] pitches = [.. voice.Select(note => note.Pitch).OfType<int>().Distinct().Order()];
        foreach ((int i, MelodyNote note) in voice.Index().Where(note => note.Item.Pitch != null))
        {
            double opening = i == 0 || voice[i - 1].Pitch == null ? 1.5 : 0;
            double height = pitches.Length == 1 ? 0.5 : Array.IndexOf(pitches, note.Pitch!.Value) / (pitches.Length - 1.0);
            double second = SecondOf(start + note.Beat), seconds = SecondOf(start + note.Beat + note.Beats) - second;
            yield return new Cue(Role.Tune, section, voice, start, note.Beat, note.Beats, second, seconds, note.Pitch, height,
                Stress(note.Beat % Song.BeatsPerBar) + 1.6 * Math.Min(note.Beats, 3) + opening);
        }
    }

    /// <summary>The rhythm section, where the tune leaves room for it or is underlined by it.</summary>
    IEnumerable<Cue> Struck(Section section, int start, Cue[] sung)
    {
        IEnumerable<Hit> hits =
            from player in Players(section)
            where !player.Figure.IsMelody
            from stroke in player.Figure.Strokes(section)
            select new Hit(player.Figure, stroke, player.Level + (stroke.Sign == 'o' ? SoftStroke : 0));
        bool hasCrash = hits.Any(hit => hit.OpensSection);
        foreach (IGrouping<double, Hit> together in hits.Where(hit => hit.Level > Softest).GroupBy(hit => hit.Stroke.Beat))
        {
            double beat = together.Key;
            // How welcome a press is beside what is sung.
            double room;
            Hit hit = together.MaxBy(hit => hit.Force);
            Role role = Role.Stroke;
            if (Array.Find(sung, cue => cue.Beat == beat) is { } note)
            {
                // On the third beat, both hands strike only where a crash has opened the section.
                if (!together.Any(hit => hit.IsAccent) || (beat % 4 == 2 && !hasCrash))
                    continue;

                role = Role.Accent;
                // A hook that comes again gets no new accents, but for the crash that opens a section.
                room = sungBefore.Contains(note.Memory) && !hit.OpensSection ? -9 : beat % 4 == 2 ? -3 : -1.5;
            }
            else if (SoundingAt(sung, beat) is { } longer)
            {
                // After a while, a hand is as free as in a rest.
                room = beat - longer.Beat < 2 ? 0.5 : 3;
            }
            else
            {
                role = hit.IsTom ? Role.Fill : Role.Stroke;
                room = 3;
            }

            yield return new Cue(role, section, section.Melody, start, beat, 0, SecondOf(start + beat), 0, Pitch: null, hit.Height,
                hit.Force + Stress(beat) + room);
        }
    }

    /// <summary>Places in two bars have slightly different weights, so that a chart can be thinned little by little.</summary>
    static double Stress(double beat) =>
        (beat % 4 == 0 ? 3 : beat % 2 == 0 ? 2.3 : beat % 1 == 0 ? 1.8 : beat % 0.5 == 0 ? 0.6 : -1) - beat % 8 / 20;

    double SecondOf(double beat) => timeline.SecondOf(song.TickOf(beat));

    IEnumerable<(Figure Figure, double Level)> Players(Section section) =>
        from part in section.Parts
        from figure in song.FiguresOf(part)
        select (figure, figure.Level + section.Levels.GetValueOrDefault(part));

    readonly record struct Hit(Figure Figure, Figure.Stroke Stroke, double Level)
    {
        public bool OpensSection => Figure.Pattern[0] == '<';

        /// <summary>What makes two hands strike at once: a crash, or a loud drum on the beat.</summary>
        public bool IsAccent => Figure.IsDrum && (OpensSection || (Level > -8 && Stroke.Beat % 1 == 0));

        public bool IsTom => Figure.IsDrum && Height != null;

        /// <summary>How much it stands out; most of all what is struck only once, where a section begins.</summary>
        public double Force => (OpensSection ? 4 : Figure.IsDrum ? 1 : 0) + (Level > -7 ? 1 : Level > -10 ? 0.5 : -1);

        /// <summary>The digits tune toms, and count the notes of a chord.</summary>
        public double? Height
        {
            get
            {
                char[] notes = [.. Figure.Pattern.Where(char.IsDigit).Distinct().Order()];
                int place = Array.IndexOf(notes, Stroke.Sign);
                return place < 0 ? null : notes.Length == 1 ? 0.5 : place / (notes.Length - 1.0);
            }
        }
    }
}
