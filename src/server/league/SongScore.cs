using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// The best that someone has scored with a song, and when.
sealed record SongScore
{
    public int Song { get; init; }
    public int Score { get; init; }
    public long At { get; init; }

    /// Those that everybody can play from the start, in the table's order.
    public static JsonObject[] OpenSongs(Catalogue catalogue) => catalogue.Derived(static catalogue =>
        catalogue.Rows("MusicData").Where(song => !song.Flag("isLocked") && !song.Flag("isHidden") && !song.Flag("isMusicBattle"))
            .ToArray());

    /// A rival tries a song twice: first within the given share of the period, and later again, to reach their best.
    /// None before the first try. It draws the same from `luck` at any time.
    public static SongScore? OfRival(Random luck, int song, double best, Period period, double firstWithin, DateTimeOffset now)
    {
        var first = Math.Pow(luck.NextDouble(), 2) * firstWithin;
        var second = first + luck.NextDouble() * (1 - first);
        var top = best * (0.88 + 0.24 * luck.NextDouble());
        return Try(second, top) ?? Try(first, top * 0.8);

        SongScore? Try(double share, double score) => period.Start + (period.End - period.Start) * share is var at && at <= now
            ? new SongScore { Song = song, Score = (int)score, At = at.ToUnixTimeMilliseconds() }
            : null;
    }
}
