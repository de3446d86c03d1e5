namespace Glimmerix.Sounds;

/// <summary>Plays a song of the stage: every figure exactly on the ticks of the charts, and as loud as its level says.</summary>
sealed class Band(Song song, Timeline timeline)
{
    const double Firm = 0.7, Soft = 0.42;
    // What the lead has, in LUFS.
    const double LeadLoudness = -20;

    /// <param name="seconds">The length of the song's file.</param>
    public (float[] Left, float[] Right) Play(double seconds)
    {
        var tape = new Tape((int)Math.Round(seconds * Studio.Rate));
        Figure[] figures = [.. song.Form.SelectMany(section => section.Parts).Distinct().SelectMany(song.FiguresOf).Distinct()];
        for (int seat = 0; seat < figures.Length; seat++)
            Play(figures[seat], seat, tape);
        return tape.Finish(song.RoomSeconds);
    }

    void Play(Figure figure, int seat, Tape tape)
    {
        const int SeedsPerSeat = 10_000;
        (Section Section, PlacedNote[] Notes)[] places =
        [
            .. from place in song.Places
               where PartOf(figure, place.Section) != null
               select (place.Section, NotesOf(figure, seat, place.Section, place.Beat).ToArray()),
        ];
        PlacedNote[] notes = [.. places.SelectMany(place => place.Notes)];
        float[][] sounds = Studio.Play(notes, seat * SeedsPerSeat);

        if (!figure.IsLead && !figure.IsDrum)
            foreach (float[] sound in sounds.Distinct())
                Master.LeaveRoom(sound);

        // Instruments differ in strength, so each player is measured alone. The tune is as loud in every section, whoever plays it.
        var loudness = new Dictionary<Section, double>();
        int first = 0;
        foreach ((Section section, PlacedNote[] played) in places)
        {
            if (played.Length > 0 && !loudness.ContainsKey(section))
                loudness[section] = Loudness(played, sounds[first..]);
            first += played.Length;
        }

        double usual = 10 * Math.Log10(loudness.Values.Select(one => Math.Pow(10, one / 10)).DefaultIfEmpty(1).Average());
        int next = 0;
        foreach ((Section section, PlacedNote[] played) in places)
        {
            double level = figure.Level + section.Levels.GetValueOrDefault(PartOf(figure, section)!) + LeadLoudness
                - (figure.IsLead ? loudness.GetValueOrDefault(section) + LevelOfTune(section) : usual);
            foreach (PlacedNote note in played)
                tape.Add(note with { Gain = note.Gain * Math.Pow(10, level / 20) }, sounds[next++]);
        }
    }

    string? PartOf(Figure figure, Section section) => section.Parts.FirstOrDefault(part => song.FiguresOf(part).Contains(figure));

    /// <summary>The level of all together who play the tune in a section. What all of them are moved by there doesn't count.</summary>
    double LevelOfTune(Section section)
    {
        (double Level, double Move)[] players =
        [
            .. from part in section.Parts
               from figure in song.FiguresOf(part)
               where figure.IsLead
               select (figure.Level, section.Levels.GetValueOrDefault(part)),
        ];
        return 10 * Math.Log10(players.Sum(player => Math.Pow(10, (player.Level + player.Move) / 10))) - players.Max(player => player.Move);
    }

    static double Loudness(PlacedNote[] notes, float[][] sounds)
    {
        double start = notes[0].Start;
        var tape = new Tape((int)((notes.Max(note => note.Start + note.Seconds) - start + 0.2) * Studio.Rate));
        foreach ((PlacedNote note, float[] sound) in notes.Zip(sounds))
            tape.Add(note with { Start = note.Start - start }, sound);
        return tape.Loudness;
    }

    IEnumerable<PlacedNote> NotesOf(Figure figure, int seat, Section section, int start)
    {
        bool isLow = figure.IsBass || figure.Sound.EndsWith("kick", StringComparison.Ordinal);
        bool isCentred = isLow || figure.IsLead || figure.Level > -8;
        double side = isCentred ? 0 : seat % 2 == 0 ? -0.4 : 0.4, room = isLow ? 0.01 : figure.IsDrum ? 0.1 : 0.2;
        // The clicks of the calibration stay what they are.
        bool isWide = !isLow && !figure.IsDrum && figure.Sound != "wood";
        // Only a piano's melody is recorded: other recordings change their colour from one note to the next.
        string recorded = $"real-{figure.Sound}";
        string sound = !figure.IsMelody && Recorded.ByName.ContainsKey(recorded) ? recorded : figure.Sound;
        // A guitar's chord is one sound, and two guitarists play it.
        bool isPower = sound == "real-guitar";
        foreach ((double beat, double beats, int[] pitches, double velocity)
            in figure.IsMelody ? Sing(figure, section) : Accompany(figure, section))
        {
            double from = timeline.PlaceInFile(song.TickOf(start + beat)), to = timeline.PlaceInFile(song.TickOf(start + beat + beats));
            // A tune's notes part for a moment, so that each is heard to begin.
            double length = Math.Min(0.92 * (to - from), figure.IsMelody ? Math.Max(to - from - 0.04, 0.05) : double.MaxValue);
            for (int i = 0; i < (isPower ? 1 : pitches.Length); i++)
            {
                double spread = pitches.Length == 1 ? 0 : i % 2 == 0 ? -0.45 : 0.45;
                var note = new PlacedNote(sound, from, Math.Round(length, 3), pitches[i] + section.Lift, velocity,
                    isPower ? -0.7 : side + spread, room);
                yield return note;
                // A second take, a little late and sharp.
                if (isWide)
                    yield return note with
                    {
                        Start = from + 0.011,
                        Pitch = note.Pitch + 0.07,
                        Panning = isPower ? 0.7 : PlacedNote.Around,
                        Gain = isPower ? 1 : 0.55,
                    };
            }
        }
    }

    static IEnumerable<(double Beat, double Beats, int[] Pitches, double Velocity)> Sing(Figure figure, Section section)
    {
        double late = figure.Pattern == "echo" ? 0.75 : 0;
        foreach ((double beat, double beats, int? sung) in figure.Pattern == "counter" ? section.Counter : section.Melody)
        {
            if (sung is not { } pitch)
                continue;

            int played = figure.Pattern switch
            {
                "above" => pitch + 12,
                "below" => pitch - 12,
                "harmony" => SecondVoice(pitch, section.ChordAt(beat)),
                _ => pitch,
            };
            yield return (beat + late, beats, [played], beat % 1 == 0 || beats >= 1 ? Firm : Firm * 0.88);
        }
    }

    /// <summary>The note of the chord that lies a third to a sixth below, but no tritone; an octave below where there is none.</summary>
    static int SecondVoice(int pitch, Chord chord) =>
        pitch - new[] { 3, 4, 5, 8, 9, 7 }.FirstOrDefault(below => chord.Colour.Contains((pitch - below) % 12), 12);

    static IEnumerable<(double Beat, double Beats, int[] Pitches, double Velocity)> Accompany(Figure figure, Section section)
    {
        foreach ((double beat, double beats, char sign) in figure.Strokes(section))
        {
            double velocity = sign == 'o' ? Soft : Firm;
            if (figure.IsDrum)
            {
                // A digit tunes a drum.
                yield return (beat, beats, [char.IsDigit(sign) ? 40 + 3 * (sign - '0') : 60], velocity);
                continue;
            }

            // What is held over a change of chord is struck anew.
            double[] starts =
                [beat, .. section.Chords.Select(chord => chord.Beat).Where(at => at > beat && at < beat + beats), beat + beats];
            for (int i = 0; i + 1 < starts.Length; i++)
                yield return (starts[i], starts[i + 1] - starts[i], Pitches(sign, section, starts[i], starts[i + 1]), velocity);
        }
    }

    static int[] Pitches(char sign, Section section, double start, double end)
    {
        Chord chord = section.ChordAt(start);
        int bass = Pitch.Near(chord.Bass, 38), root = Pitch.Near(chord.Root, 46);
        int[] hand =
            [.. chord.Colour.Select(note => Pitch.Near(note, 60)).Where(pitch => !Section.Rubs(section.Melody, pitch, start, end)).Order()];
        int Above(int note) => bass + (note - bass % 12 + 12) % 12;
        return sign switch
        {
            'R' => [bass],
            'O' => [bass + 12],
            'T' => [Above(chord.Colour[0])],
            'F' => [Above(chord.Fifth)],
            'P' => [root, root + (chord.Fifth - chord.Root + 12) % 12, root + 12],
            >= '1' and <= '6' => [hand[(sign - '1') % hand.Length] + 12 * ((sign - '1') / hand.Length)],
            _ => hand,
        };
    }
}
