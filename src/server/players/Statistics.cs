/*
 * Keeps the figures that a player's info card shows, as rows of a figure, a target such as a song,
 * and a value. Count turns deeds into rows and Set stores what clients report; both write through
 * Add, which stamps each row with the end of its period. Show reads the running rows back through
 * Counted, or for a rival computes them in MakeUp without storing anything. PeriodOf decides the
 * period for writing and showing alike.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>The figures of an info card. The numbers are those of the protocol.</summary>
enum Figure { BestSong, MostPlayedSong, BestCard, AllSuperPerfectSongs, Plays, RecordSongs, DaysAttended, BestCardBook }

/// <summary>Three figures belong to a week, four to a month, and one lasts. Clients report three; the server counts the others.</summary>
static class Statistics
{
    // The longest is a card as JSON.
    const int LongestTarget = 400;

    sealed record Entry
    {
        public Figure Figure { get; init; }
        public required string Target { get; init; }
        public int Value { get; init; }
        public long UpdatedAt { get; init; }
    }

    /// <summary>
    /// Attendance touches only its own figure. The two kinds of play share the rest, except that a
    /// star league play never makes a record song.
    /// </summary>
    public static void Count(Call call, Deed deed)
    {
        if (deed.Kind == DeedKind.Attended)
            Add(call, Figure.DaysAttended, "", deed.Count);
        if (deed.Kind is not (DeedKind.SongCleared or DeedKind.StarLeaguePlayed))
            return;

        Add(call, Figure.Plays, "", deed.Count);
        Add(call, Figure.MostPlayedSong, $"{deed.Song}", deed.Count);
        // One row per song. Counted takes the number of rows as the figure, so the value of the
        // row doesn't matter.
        if (deed.IsAllSuperPerfect)
            Add(call, Figure.AllSuperPerfectSongs, $"{deed.Song}", 1);
        // For a song missing from the catalogue the right side is null, which makes the comparison
        // false.
        if (deed.Kind == DeedKind.SongCleared
            && deed.Score >= call.Catalogue.Row("MusicData", deed.Song)?.Number("myrecordQualifyingScore"))
            Add(call, Figure.RecordSongs, $"{deed.Song}", 1);
    }

    public static object? Set(Call call, Figure figure, string target, int value)
    {
        if (figure is not (Figure.BestSong or Figure.BestCard or Figure.BestCardBook))
            throw new Refusal(ResponseCode.NoSuchInfoEntry);
        if (target.Length > LongestTarget)
            throw new Refusal(ResponseCode.BadInfoValue);
        // Add sums on a conflict, so without this a report of 950 after one of 900 for the same
        // target could become 1850. The latest report replaces the old one, even if it is lower.
        call.Database.Execute("DELETE FROM statistics WHERE player = @Player AND figure = @figure", new { call.Player, figure });
        Add(call, figure, target, value);
        return null;
    }

    /// <summary>Shows only running periods: if a figure had two, clients would keep the one that ends first.</summary>
    public static IEnumerable<object> Show(Call call) =>
        (Rivals.Find(call, call.Player) is { } rival ? MakeUp(call, rival) : Counted(call)).Select(entry => new
        {
            category = 0, type = entry.Figure, target = entry.Target, value = entry.Value, updatedAt = entry.UpdatedAt,
            endAt = PeriodOf(entry.Figure, call.Now)?.EndMs,
        });

    /// <summary>
    /// Reduces the rows to one entry per figure. Three songs with records give a value of 3 with no
    /// target; otherwise the highest value wins, and the newer row on a tie.
    /// </summary>
    static IEnumerable<Entry> Counted(Call call) => call.Database
        .Query<Entry>("SELECT * FROM statistics WHERE player = @Player AND endAt > @NowMs", new { call.Player, call.NowMs })
        .GroupBy(static entry => entry.Figure, static (figure, entries) => figure is Figure.AllSuperPerfectSongs or Figure.RecordSongs
            ? entries.MaxBy(static entry => entry.UpdatedAt)! with { Target = "", Value = entries.Count() }
            : entries.MaxBy(static entry => (entry.Value, entry.UpdatedAt))!);

    /// <summary>A rival's figures grow with the days, and with their skill.</summary>
    static Entry[] MakeUp(Call call, Rival rival)
    {
        // Seeded by rival and month, so repeated calls agree. The draws below depend on their
        // order: adding one in between changes those after it.
        Random luck = rival.Luck(Period.Month(call.Now).Number);
        JsonObject[] songs = SongScore.OpenSongs(call.Catalogue);
        // Between 60% and 100% of the days so far, rounded up: on the 20th a draw of 0.5 gives 16.
        // It is at least 1 and never more than the day.
        int days = (int)Math.Ceiling(call.Today.Day * (0.6 + 0.4 * luck.NextDouble()));
        // Plays per day: 2 to 4 at skill 0, 12 to 14 at skill 1.
        int daily = 2 + (int)(10 * rival.Skill) + luck.Next(3);
        Entry Of(Figure figure, int value, string target = "") =>
            new() { Figure = figure, Value = value, Target = target, UpdatedAt = call.NowMs };
        // Capping the song counts by days keeps them low early in the month. The figures that
        // clients report are left out.
        return
        [
            Of(Figure.MostPlayedSong, daily * Math.Min(days, StarDays.DayOf(call.Now)) / 2, $"{luck.GetItems(songs, 1)[0].Code()}"),
            Of(Figure.AllSuperPerfectSongs, Math.Min(days, (int)(rival.Skill * rival.Skill * songs.Length))),
            Of(Figure.Plays, days * daily),
            Of(Figure.RecordSongs, Math.Min(days, 1 + (int)(rival.Skill * songs.Length))),
            Of(Figure.DaysAttended, days),
        ];
    }

    /// <summary>
    /// Ended rows of all the player's figures go first, so the sum never builds on one. A lasting
    /// figure gets the largest possible end, which keeps it clear of this and of the filter in
    /// Counted.
    /// </summary>
    static void Add(Call call, Figure figure, string target, int value) => call.Database.Execute(
        """
        DELETE FROM statistics WHERE player = @Player AND endAt <= @NowMs;
        INSERT INTO statistics (player, figure, target, value, updatedAt, endAt) VALUES (@Player, @figure, @target, @value, @NowMs, @endAt)
        ON CONFLICT DO UPDATE SET value = value + @value, updatedAt = @NowMs
        """,
        new { call.Player, figure, target, value, call.NowMs, endAt = PeriodOf(figure, call.Now)?.EndMs ?? long.MaxValue });

    /// <summary>
    /// Relies on the order of the enum: values up to BestCard are weekly, later ones monthly. Null
    /// means that the figure never ends.
    /// </summary>
    static Period? PeriodOf(Figure figure, DateTimeOffset time) =>
        figure == Figure.BestCardBook ? null : figure <= Figure.BestCard ? Period.Week(time) : Period.Month(time);
}
