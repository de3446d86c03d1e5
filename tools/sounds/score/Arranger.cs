namespace Glimmerix.Sounds;

/// <summary>Writes out what every player of the band plays over a song's chords.</summary>
sealed class Arranger
{
    public static readonly string[] Players =
        ["keys", "pad", "choir", "arpeggio", "bass", "bells", "flute", "low-flute", .. Beats.ByName.Keys];

    readonly Song song;
    readonly Random random = new(0);
    readonly List<PlacedNote> notes = [];
    int[] voicing = [53, 57, 60, 64];
    double sectionStart;

    Arranger(Song song) => this.song = song;

    public static List<PlacedNote> Arrange(Song song)
    {
        var arranger = new Arranger(song);
        for (int i = 0; i < song.Form.Count; i++)
        {
            Section section = song.Form[i], following = song.Form[(i + 1) % song.Form.Count];
            List<MelodyNote> melody = section.Parts.Any(part => part is "bells" or "flute" or "low-flute") ? section.Melody : [];
            arranger.PlayChords(section, following.Chords[0].Chord, melody);
            foreach (string part in section.Parts)
                arranger.PlayPart(part, section, melody);
            arranger.sectionStart += section.Beats;
        }

        return arranger.notes;
    }

    void PlayPart(string part, Section section, List<MelodyNote> melody)
    {
        switch (part)
        {
            case "keys" or "pad" or "bass" or "arpeggio" or "choir":
                break; // They follow the chords: see PlayChords.
            case "bells":
                PlayMelody(melody, "bells", transpose: 0, velocity: 0.34, panning: 0.12);
                break;
            case "flute":
                PlayMelody(melody, "flute", transpose: 0, velocity: 0.2, panning: -0.12);
                break;
            case "low-flute":
                PlayMelody(melody, "flute", transpose: -12, velocity: 0.17, panning: -0.1);
                break;
            default:
                PlayBeat(part, section);
                break;
        }
    }

    void PlayMelody(List<MelodyNote> melody, string sound, int transpose, double velocity, double panning)
    {
        foreach (MelodyNote note in melody)
        {
            if (note.Pitch is not { } pitch)
                continue;

            double accent = note.Beat % 1 == 0 ? 1 : 0.88;
            Add(sound, note.Beat, note.Beats * 0.96, pitch + transpose, velocity * accent, panning, room: 0.3);
        }
    }

    /// <param name="following">What the next section begins with: the bass leads there.</param>
    void PlayChords(Section section, Chord following, List<MelodyNote> melody)
    {
        for (int i = 0; i < section.Chords.Count; i++)
        {
            (double beat, Chord chord) = section.Chords[i];
            (double end, Chord next) = i + 1 < section.Chords.Count ? section.Chords[i + 1] : (section.Beats, following);
            voicing = [.. Voice(chord).Where(pitch => !Section.Rubs(melody, pitch, beat, end))];
            foreach (string part in section.Parts)
            {
                switch (part)
                {
                    case "keys": PlayKeys(beat, end); break;
                    case "pad": PlayHeld("pad", beat, end, 0.085); break;
                    case "choir": PlayHeld("choir", beat, end, 0.1); break;
                    case "arpeggio": PlayArpeggio(beat, end); break;
                    case "bass": PlayBass(chord, next, beat, end); break;
                }
            }
        }
    }

    /// <summary>The inversion that moves the hand least and stays in the middle of the keyboard.</summary>
    int[] Voice(Chord chord)
    {
        const int Lowest = 52;
        const double Middle = 60;
        int[] classes = [.. chord.Colour.Take(4).Order()];
        int PitchAt(int step) => 48 + classes[step % classes.Length] + 12 * (step / classes.Length);
        return Enumerable.Range(0, classes.Length * 2)
            .Select(turn => classes.Select((_, i) => PitchAt(turn + i)).ToArray())
            .Where(hand => hand[0] >= Lowest)
            .MinBy(hand => Math.Abs(hand.Average() - voicing.Average()) + Math.Abs(hand.Average() - Middle))!;
    }

    void PlayKeys(double start, double end)
    {
        (double Beat, double Beats, double Velocity)[] rhythm = (int)(start / Song.BeatsPerBar) % 2 == 0
            ? [(0, 1.4, 0.25), (1.5, 0.45, 0.16), (2.5, 1.4, 0.2)]
            : [(0, 1.9, 0.24), (2, 1.3, 0.17), (3.5, 0.4, 0.15)];
        foreach ((double beat, double beats, double velocity) in rhythm)
        {
            if (start + beat >= end)
                continue;

            for (int i = 0; i < voicing.Length; i++)
                Add("keys", start + beat + i * 0.012, Math.Min(beats, end - start - beat), voicing[i], velocity,
                    panning: -0.25 + 0.12 * i, room: 0.22);
        }
    }

    void PlayHeld(string sound, double start, double end, double velocity)
    {
        for (int i = 0; i < voicing.Length; i++)
            Add(sound, start, end - start, voicing[i] + (sound == "choir" ? 12 : 0), velocity,
                panning: i % 2 == 0 ? -0.6 : 0.6, room: 0.35);
    }

    void PlayArpeggio(double start, double end)
    {
        int[] order = [0, 2, 1, 3, 2, 3, 1, 2];
        for (int i = 0; start + i * 0.5 < end; i++)
        {
            int pitch = voicing[order[i % order.Length] % voicing.Length] + 12;
            Add("pluck", start + i * 0.5, 0.5, pitch, i % 4 == 0 ? 0.4 : 0.28, panning: 0.45, room: 0.3);
        }
    }

    void PlayBass(Chord chord, Chord next, double start, double end)
    {
        int root = Pitch.Near(chord.Bass, 38), nextRoot = Pitch.Near(next.Bass, 38);
        Add("bass", start, Math.Min(1.4, end - start), root, 0.42, 0, room: 0.02);
        if (end - start < Song.BeatsPerBar)
            return;

        Add("bass", start + 1.5, 0.45, root, 0.28, 0, room: 0.02);
        Add("bass", start + 2, 1.3, Pitch.Near((chord.Root + 7) % 12, 40), 0.34, 0, room: 0.02);
        int approach = nextRoot + (nextRoot > root ? -2 : 2);
        int[] scale = [.. new[] { 0, 2, 4, 5, 7, 9, 11 }.Select(step => (song.Key + step) % 12)];
        Add("bass", start + 3.5, 0.45, scale.Contains(approach % 12) ? approach : nextRoot, 0.3, 0, room: 0.02);
    }

    void PlayBeat(string name, Section section)
    {
        for (int bar = 0; bar < section.Bars; bar++)
            foreach (Beats.Stroke stroke in Beats.ByName[name])
                if (stroke.EveryBars == 1 || bar % stroke.EveryBars == stroke.EveryBars - 1)
                    Add(stroke.Drum, bar * Song.BeatsPerBar + stroke.Beat, 0.1, 60, stroke.Velocity, stroke.Panning,
                        room: stroke.Drum == "kick" ? 0.02 : 0.14);
    }

    /// <summary>People are neither quite on time nor equally strong.</summary>
    void Add(string sound, double beat, double beats, int pitch, double velocity, double panning, double room)
    {
        double time = song.TimeOf(sectionStart + beat) + (random.NextDouble() - 0.5) * 0.008;
        double strength = velocity * (1 + (random.NextDouble() - 0.5) * 0.16);
        notes.Add(new PlacedNote(sound, Math.Max(0, time), beats * 60 / song.Tempo, pitch, strength, panning, room));
    }
}
