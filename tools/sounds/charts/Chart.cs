using static System.FormattableString;

namespace Glimmerix.Sounds;

/// <summary>A finished chart, and its text as the game reads it.</summary>
/// <param name="Moves">In the order in which they begin.</param>
sealed record Chart(Song Song, Timeline Timeline, Difficulty Difficulty, Move[] Moves)
{
    public const double SecondsAfterLastNote = 2;
    const int SongChannel = 31, FirstKind = 11, SecondKind = 21;

    /// <summary>The play notes: every point of a run counts.</summary>
    public int Notes => Moves.Sum(move => move.Points.Count);

    /// <param name="sound">The name of the song's file beside the chart.</param>
    public string Text(string sound)
    {
        int end = (int)Math.Ceiling(Timeline.TickAt(Moves.Max(move => move.Last.Second) + SecondsAfterLastNote));
        string[] lines =
        [
            "chart 1",
            $"type {100 + Difficulty.Lanes}",
            $"length {Math.Max(end, Song.TickOf(Song.Beats))}",
            .. Timeline.Tempos.Select(change => Invariant($"tempo {change.Tick} {change.Tempo} {Song.BeatsPerBar}")),
            $"object 1 {sound}",
            $"{Timeline.SongStart} 0 {SongChannel} 1 0",
            .. Events().OrderBy(one => one.Tick).Select(one => $"{one.Tick} 0 {one.Channel} 0 {one.Property}"),
        ];
        return string.Join('\n', lines) + "\n";
    }

    IEnumerable<(int Tick, int Channel, int Property)> Events()
    {
        // Two runs at once are told apart by their kinds.
        int firstKindEnds = 0;
        foreach (Move move in Moves)
        {
            int kind = !move.IsRun ? 0 : move.First.Tick > firstKindEnds ? FirstKind : SecondKind;
            if (kind == FirstKind)
                firstKindEnds = move.Last.Tick;

            yield return (move.First.Tick, move.First.Channel, kind);
            for (int i = 1, property = kind; i < move.Points.Count; i++)
            {
                // Points on one tick are told apart by rising properties.
                property = move.Points[i].Tick == move.Points[i - 1].Tick ? property + 1 : kind + 1;
                yield return (move.Points[i].Tick, move.Points[i].Channel, property);
            }
        }
    }
}
