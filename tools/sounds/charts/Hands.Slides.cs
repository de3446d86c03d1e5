namespace Glimmerix.Sounds;

/// <summary>
/// Bends long notes into slides once everything sung has its lane, so that none has to give way. Until the chorus comes again, a note
/// slides only where the tune bends: on to the neighbouring note, without a breath. From then on all slide that have room.
/// </summary>
partial class Hands
{
    // In seconds.
    const double ShortestStep = 0.26;

    /// <summary>The long notes of the tune.</summary>
    readonly List<Hold> holds = [];

    /// <summary>The second at which the chorus comes again.</summary>
    readonly double finale = SecondChorus(song) is { } beat ? timeline.SecondOf(song.TickOf(beat)) : double.MaxValue;

    /// <param name="Twin">What the other hand does, if both hold.</param>
    readonly record struct Hold(Cue Cue, double Beats, Move Move, Move? Twin);

    /// <summary>The beat on which a section after the chorus first begins like it.</summary>
    static int? SecondChorus(Song song)
    {
        MelodyNote[] hook = [];
        foreach ((Section section, int beat) in song.Places)
        {
            MelodyNote[] firstBar = [.. section.Melody.TakeWhile(note => note.Beat < Song.BeatsPerBar)];
            if (hook.Length > 0 && firstBar.SequenceEqual(hook))
                return beat;
            if (section.Name == "chorus")
                hook = firstBar;
        }

        return null;
    }

    void Bend(Hold hold)
    {
        Move[] others = [.. moves.Where(move => move != hold.Move && move != hold.Twin)];
        Move? slide = WaysToBend(hold).FirstOrDefault(way => way.Fits(others, difficulty.Hands)
            && (hold.Twin == null || way.Mirrored().Fits([.. others, way], difficulty.Hands)));
        if (slide == null)
            return;

        moves[moves.IndexOf(hold.Move)] = slide;
        if (hold.Twin != null)
            moves[moves.IndexOf(hold.Twin)] = slide.Mirrored();
    }

    /// <summary>The best first: over as many lanes as there is time for, or with a flick at the end of a phrase.</summary>
    IEnumerable<Move> WaysToBend(Hold hold)
    {
        (Cue cue, double beats, Move move, _) = hold;
        int channel = move.First.Channel;
        if (Headings(cue) is { Length: > 0 } headings)
        {
            // The fewest beats from one lane to the next.
            double stride = difficulty.Flourishes && PointAt(cue, 0.5, 0).Second - cue.Second >= ShortestStep && !song.Shuffles ? 0.5 : 1;
            int most = difficulty.Hands == 1 ? 1 : difficulty.Flourishes ? 3 : 2;
            for (int steps = Math.Min(most, (int)(beats / stride)); steps > 0; steps--)
            {
                double beatsPerLane = Math.Floor(beats / steps / stride) * stride;
                foreach (int heading in headings.Where(heading => Stays(channel, channel + steps * heading)))
                    yield return new Move([move.First, .. Enumerable.Range(1, steps)
                        .Select(step => PointAt(cue, beats - (steps - step) * beatsPerLane, channel + step * heading))]);
            }
        }

        int outwards = channel < Move.Middle ? -1 : 1;
        if (difficulty.Flourishes && cue.IsInLastOf(difficulty.TwinBars) && Stays(channel, channel + outwards))
            yield return new Move(move.First, move.Last, move.Last with { Channel = channel + outwards });
    }

    /// <summary>The ways that a note may slide, in channels to the next lane; none if it stays.</summary>
    int[] Headings(Cue cue)
    {
        int bend = cue.NextPitch - cue.Pitch ?? 0;
        bool isFree = cue.Section.Moves == Moves.Slides || (cue.Section.Moves == Moves.All && cue.Second >= finale);
        if (!isFree && (cue.Section.Moves != Moves.All || cue.Beats < 2 || Math.Abs(bend) is 0 or > 2))
            return [];

        if (bend == 0)
        {
            Cue? next = sung.Where(other => other.Voice == cue.Voice && other.Second > cue.Second).MinBy(other => other.Second);
            bend = next?.Pitch - cue.Pitch ?? 0;
        }

        int heading = bend < 0 ? -difficulty.Step : difficulty.Step;
        return isFree ? [heading, -heading] : [heading];
    }

    /// <summary>Whether a run stays on the track and, where both hands play, with its own.</summary>
    bool Stays(int from, int to) =>
        to is >= 0 and <= 2 * Move.Middle && (difficulty.Hands == 1 || (from - Move.Middle) * (to - Move.Middle) >= 0);
}
