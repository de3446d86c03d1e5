using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>The best that someone has scored with a song, and when.</summary>
sealed record SongScore
{
    public int Song { get; init; }
    public int Score { get; init; }
    public long At { get; init; }

    /// <summary>The songs that everybody can play from the start, in the table's order.</summary>
    public static JsonObject[] OpenSongs(Catalogue catalogue) => catalogue.Derived(static catalogue =>
        catalogue.Rows("MusicData").Where(static song => !song.Flag("isLocked") && !song.Flag("isHidden") && !song.Flag("isMusicBattle"))
            .ToArray());

    /// <summary>
    /// A rival's best score with a song at this time. They try it twice: first within the given share of the period, and later again with a
    /// better score. Null before the first try. The numbers drawn from `luck` don't depend on the time.
    /// </summary>
    public static SongScore? OfRival(Random luck, int song, double best, Period period, double firstWithin, DateTimeOffset now)
    {
        double first = Math.Pow(luck.NextDouble(), 2) * firstWithin;
        double second = first + luck.NextDouble() * (1 - first);
        double top = best * (0.88 + 0.24 * luck.NextDouble());
        return Try(second, top) ?? Try(first, top * 0.8);

        SongScore? Try(double share, double score) => period.Start + (period.End - period.Start) * share is var at && at <= now
            ? new SongScore { Song = song, Score = (int)score, At = at.ToUnixTimeMilliseconds() }
            : null;
    }
}
