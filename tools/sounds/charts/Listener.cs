namespace Glimmerix.Sounds;

/// <summary>Hears what a player could press to, and how much each sound stands out.</summary>
sealed class Listener(Song song, Timeline timeline)
{
    // In decibels against the tune. What is softer is hardly heard, and worth no press.
    const double Softest = -14, SoftStroke = -4.4;

    readonly HashSet<string> sungBefore = [];

    public IEnumerable<Cue> Cues =>
        song.Places.Where(place => place.Section.Moves != Moves.None).SelectMany(place => In(place.Section, place.Beat));

    IEnumerable<Cue> In(Section section, int start)
    {
        List<Cue> tune = [.. Sung(section, section.Melody, start)];
        Cue[] melody = [.. tune];
        var under = new List<Cue>();
        if (Players(section).Any(player => player.Figure.Pattern == "counter" && player.Level > Softest))
        {
            foreach (Cue cue in Sung(section, section.Counter, start))
            {
                Cue? sung = Array.Find(melody, note => note.Beat <= cue.Beat && cue.Beat < note.Beat + note.Beats);
                if (sung == null)
                    tune.Add(cue with { Weight = cue.Weight + 2 });
                else if (sung.Beats >= 1.5 && sung.Beat < cue.Beat)
                    under.Add(cue with { Role = Role.Counter });
            }
        }

        Cue[] cues = [.. tune, .. under, .. Struck(section, start, [.. tune, .. under])];
        sungBefore.UnionWith(tune.Select(cue => cue.Memory));
        return cues;
    }

    IEnumerable<Cue> Sung(Section section, List<MelodyNote> voice, int start)
    {
        int[] pitches = [.. voice.Select(note => note.Pitch).OfType<int>().Distinct().Order()];
        foreach ((int i, MelodyNote note) in voice.Index().Where(note => note.Item.Pitch != null))
        {
            double opening = i == 0 || voice[i - 1].Pitch == null ? 1.5 : 0;
            double height = pitches.Length == 1 ? 0.5 : Array.IndexOf(pitches, note.Pitch!.Value) / (pitches.Length - 1.0);
            double second = SecondOf(start + note.Beat), seconds = SecondOf(start + note.Beat + note.Beats) - second;
            yield return new Cue(Role.Tune, section, voice, start, note.Beat, note.Beats, second, seconds, note.Pitch, height,
                Stress(note.Beat) + 1.6 * Math.Min(note.Beats, 3) + opening);
        }
    }

    /// <summary>The rhythm section, where the tune leaves room for it, or is underlined by it.</summary>
    IEnumerable<Cue> Struck(Section section, int start, Cue[] tune)
    {
        IEnumerable<Hit> hits =
            from player in Players(section)
            where !player.Figure.IsMelody
            from stroke in player.Figure.Strokes(section)
            select new Hit(player.Figure, stroke, player.Level + (stroke.Sign == 'o' ? SoftStroke : 0));
        foreach (Hit[] together in hits.Where(hit => hit.Level > Softest).GroupBy(hit => hit.Stroke.Beat).Select(hits => hits.ToArray()))
        {
            double beat = together[0].Stroke.Beat;
            Cue? note = Array.Find(tune, cue => cue.Beat == beat);
            if (note != null && !Array.Exists(together, hit => hit.IsAccent))
                continue;

            Hit hit = together.MaxBy(hit => hit.Force);
            Cue? under = Array.Find(tune, cue => cue.Beat <= beat && beat < cue.Beat + cue.Beats);
            Role role = note != null ? Role.Accent : under == null && hit.IsTom ? Role.Fill : Role.Stroke;
            // Under a long note, a hand is as free as in a rest.
            double room = note != null ? RoomBeside(note, hit) : under == null || beat - under.Beat >= 2 ? 3 : 0.5;
            yield return new Cue(role, section, section.Melody, start, beat, 0, SecondOf(start + beat), 0, null, hit.Height,
                hit.Force + Stress(beat) + room);
        }
    }

    /// <summary>A hook that comes again gets no new accents, but for the crash that opens a section.</summary>
    double RoomBeside(Cue note, Hit hit) => sungBefore.Contains(note.Memory) && !hit.OpensSection ? -9 : note.Beat % 4 == 2 ? -3 : -1.5;

    /// <summary>Every place in two bars has a slightly different weight, so that a chart can be thinned note by note.</summary>
    static double Stress(double beat) =>
        (beat % 4 == 0 ? 3 : beat % 2 == 0 ? 2.3 : beat % 1 == 0 ? 1.8 : beat % 0.5 == 0 ? 0.6 : -1) - beat % 8 / 20;

    double SecondOf(double beat) => timeline.SecondOf(song.TickOf(beat));

    IEnumerable<(Figure Figure, double Level)> Players(Section section) =>
        section.Parts.SelectMany(part => song.FiguresOf(part).Select(figure => (figure, figure.Level + section.Levels.GetValueOrDefault(part))));

    readonly record struct Hit(Figure Figure, Figure.Stroke Stroke, double Level)
    {
        public bool OpensSection => Figure.Pattern[0] == '<';

        /// <summary>What makes two hands strike at once: a crash, or a loud drum on the beat.</summary>
        public bool IsAccent => Figure.IsDrum && (OpensSection || (Level > -8 && Stroke.Beat % 1 == 0));

        /// <summary>How much it stands out; most of all what is struck only once, where a section begins.</summary>
        public double Force => (OpensSection ? 4 : Figure.IsDrum ? 1 : 0) + (Level > -7 ? 1 : Level > -10 ? 0.5 : -1);

        public bool IsTom => Figure.IsDrum && Height != null;

        /// <summary>The digits tune drums, and count the notes of a chord.</summary>
        public double? Height => char.IsDigit(Stroke.Sign) ? (Stroke.Sign - '1') / 5.0 : null;
    }
}
