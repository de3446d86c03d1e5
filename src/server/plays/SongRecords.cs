using System.Text.Json;
using Dapper;

namespace Glimmerix.Server;

/// <summary>The time in which a play was the best. Months are numbered like 202207, seasons by their code.</summary>
enum RecordSpan { Month, Season }

/// <summary>A player's best play of a song in one month or season.</summary>
sealed record SongBest
{
    public long Player { get; init; }
    public int Song { get; init; }
    public RecordSpan Span { get; init; }
    public int Number { get; init; }
    public int Score { get; init; }
    public int Difficulty { get; init; }
    public int Stars { get; init; }
    public long PlayedAt { get; init; }

    /// <summary>The played cards, the best first, as JSON in the form that clients expect for leader cards.</summary>
    public required string Cards { get; init; }
}

/// <summary>Stars, which stay, and best scores, which begin anew with every month and season.</summary>
static class SongRecords
{
    const int NoSeason = -1;
    const int MostStars = 3;

    sealed record SongStars
    {
        public int Song { get; init; }
        public int Difficulty { get; init; }
        public int Stars { get; init; }
        public bool IsAllSuperPerfect { get; init; }
    }

    public static int MonthOf(DateTimeOffset time) => Call.DayOf(time).Year * 100 + Call.DayOf(time).Month;

    public static int SeasonOf(Catalogue catalogue, DateTimeOffset time) =>
        catalogue.Rows("WorldRecordData").FirstOrDefault(row => row.RunsAt(time))?.Number("seasonCode") ?? NoSeason;

    public static IEnumerable<SongBest> Bests(Call call, RecordSpan span, int number) => call.Database.Query<SongBest>(
        "SELECT * FROM songBests WHERE player = @Player AND span = @span AND number = @number", new { call.Player, span, number });

    /// <summary>Whether the player has a star for the song, at this difficulty or a harder one.</summary>
    public static bool IsCleared(Call call, int song, int difficulty = 0) => call.Database.ExecuteScalar<bool>(
        "SELECT EXISTS (SELECT 1 FROM songStars WHERE player = @Player AND song = @song AND difficulty >= @difficulty AND stars > 0)",
        new { call.Player, song, difficulty });

    /// <summary>Any song whose prior song is cleared can be the next one: that depends on how the player has sorted the list.</summary>
    public static bool IsInReach(Call call, int song) =>
        call.Catalogue.Row("MusicData", song) is { } row
        && (!row.Has("priorMusic") || row.Has("linkedMusic") || IsCleared(call, row.Number("priorMusic")));

    public static void Enter(Call call, Outcome outcome, IEnumerable<OwnedCard> played)
    {
        Play play = outcome.Play;
        string cards = JsonSerializer.Serialize(played.Select(static card => new { c = card.Card, g = card.Grade, l = card.Level }));
        call.Database.Execute(
            """
            INSERT INTO songStars VALUES (@Player, @Song, @Difficulty, @Stars, @IsAllSuperPerfect)
            ON CONFLICT DO UPDATE SET stars = MAX(stars, @Stars), isAllSuperPerfect = MAX(isAllSuperPerfect, @IsAllSuperPerfect)
            """,
            new { call.Player, play.Song, play.Difficulty, outcome.Stars, outcome.IsAllSuperPerfect });

        int season = SeasonOf(call.Catalogue, play.Start);
        foreach ((RecordSpan span, int number) in new[] { (RecordSpan.Month, MonthOf(play.Start)), (RecordSpan.Season, season) })
        {
            if (number == NoSeason)
                continue;
            call.Database.Execute(
                """
                INSERT INTO songBests VALUES (@Player, @Song, @span, @number, @Score, @Difficulty, @Stars, @NowMs, @cards)
                ON CONFLICT DO UPDATE SET score = @Score, difficulty = @Difficulty, stars = @Stars, playedAt = @NowMs, cards = @cards
                WHERE score < @Score
                """,
                new { call.Player, play.Song, span, number, outcome.Score, play.Difficulty, outcome.Stars, call.NowMs, cards });
            Prizes.Reopen(call, span == RecordSpan.Month ? PrizeKind.Month : PrizeKind.RecordSeason, number);
        }
    }

    /// <summary>One record for every song that was ever played to its end.</summary>
    public static IEnumerable<object> Show(Call call)
    {
        int season = SeasonOf(call.Catalogue, call.Now);
        var ofMonth = Bests(call, RecordSpan.Month, MonthOf(call.Now)).ToDictionary(static best => best.Song);
        var ofSeason = Bests(call, RecordSpan.Season, season).ToDictionary(static best => best.Song);
        return call.Database.Query<SongStars>("SELECT * FROM songStars WHERE player = @Player", new { call.Player })
            .GroupBy(static stars => stars.Song)
            .Select(song =>
            {
                SongBest? month = ofMonth.GetValueOrDefault(song.Key);
                SongBest? world = ofSeason.GetValueOrDefault(song.Key);
                return new
                {
                    musicID = song.Key, highscore = month?.Score ?? 0, updatedAt = month?.PlayedAt ?? Period.Month(call.Now).StartMs,
                    worldRecordHighscore = world?.Score, worldrecordUpdatedAt = world?.PlayedAt,
                    seasonCode = world is null ? NoSeason : season,
                    easyScoreGrade = Grade(0), normalScoreGrade = Grade(1), hardScoreGrade = Grade(2),
                    easyAllPerfect = IsFlawless(0), normalAllPerfect = IsFlawless(1), hardAllPerfect = IsFlawless(2), isForceUnlock = false,
                };

                int? Grade(int difficulty) =>
                    song.FirstOrDefault(at => at.Difficulty == difficulty && at.Stars > 0)?.Stars + difficulty * MostStars - 1;

                bool IsFlawless(int difficulty) => song.Any(at => at.Difficulty == difficulty && at.IsAllSuperPerfect);
            })
            .ToList();
    }
}
