using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>Each song's best plays of a season, the players' and the rivals'.</summary>
static class WorldRankings
{
    const int LongestFile = 150;

    // So many places count as a world record for a season's reward.
    const int RecordPlaces = 100;

    // Rivals have all played early in a season, so that a new one is not empty for long.
    const double FirstWithin = 0.002;

    /// <summary>A player's `Cards` are JSON; a rival plays with their deck.</summary>
    sealed record Entry(long Player, int Score, long At, string? Cards = null);

    /// <summary>The file that clients fetch: all of the ranking, or only its first place.</summary>
    public static IEnumerable<object> Show(Call call, int season, int song, bool isSummary) =>
    [
        .. Entries(call, season, song).Take(isSummary ? 1 : LongestFile).Select(entry =>
        {
            Player player = Players.Get(call.Database, entry.Player);
            object[] cards = CardsOf(call, entry, song);
            return new
            {
                objectID = player.Id, specialUserCode = player.SpecialCode, nickname = player.Nickname, profileCode = player.ProfileImage,
                leaderCard = cards.FirstOrDefault(), cards, highscore = entry.Score, updatedAt = entry.At,
            };
        }),
    ];

    public static object ShowOwn(Call call, int song, int season)
    {
        List<Entry> entries = Entries(call, season, song);
        return new
        {
            rank = entries.FindIndex(entry => entry.Player == call.Player),
            musicPlayCount = entries.Count,
            myRecordList = entries.Where(entry => entry.Player == call.Player)
                .Select(own => new { musicID = song, highscore = own.Score, updatedAt = own.At, cards = CardsOf(call, own, song) }),
            achievementCount = RowsOf(call.Catalogue, season) is [var first, ..] ? Records(first, Places(call, season)).Count() : 0,
        };
    }

    /// <summary>Posts the rewards of the seasons that have ended since the player was last here.</summary>
    public static void PostRewards(Call call)
    {
        IEnumerable<int> unpaid = call.Database.Query<int>(
            $"SELECT number FROM songBests WHERE player = @Player AND span = @Season EXCEPT {Prizes.Paid}",
            new { call.Player, RecordSpan.Season, kind = PrizeKind.RecordSeason });
        foreach (int season in unpaid)
        {
            if (RowsOf(call.Catalogue, season) is not [var first, ..] rows || call.Now <= first.Time("timeEndAt"))
                continue;

            int[] places = Places(call, season);
            IEnumerable<JsonObject> earned = first.Has("version")
                ? places.Where(place => place < rows.Length).Select(place => rows[place])
                : Records(first, places).Select(_ => first);
            call.Post(
                Letter.Of(LetterTexts.SeasonSubject, LetterTexts.SeasonBody, LetterKind.Event),
                Prizes.Pay(call, PrizeKind.RecordSeason, season, earned.SelectMany(row => call.Catalogue.RewardsShown(row))));
        }
    }

    /// <summary>The places that a season pays for alike. A hidden song may make up for one without a record.</summary>
    static IEnumerable<int> Records(JsonObject season, int[] places) =>
        places.Where(static place => place < RecordPlaces).Take(season.Number("rewardAchieveCount"));

    static JsonObject[] RowsOf(Catalogue catalogue, int season) =>
        [.. catalogue.Rows("WorldRecordData").Where(row => row.Number("seasonCode") == season)];

    /// <summary>The player's place with each song that they have played, from 0. A score like that of first place is first place.</summary>
    static int[] Places(Call call, int season) =>
    [
        .. SongRecords.Bests(call, RecordSpan.Season, season).Where(static best => best.Score > 0).Select(best =>
        {
            List<Entry> entries = Entries(call, season, best.Song);
            return entries is [var first, ..] && first.Score > best.Score ? entries.FindIndex(entry => entry.Player == call.Player) : 0;
        }),
    ];

    static List<Entry> Entries(Call call, int season, int song)
    {
        if (RowsOf(call.Catalogue, season) is not [var row, ..])
            return [];

        var period = new Period(season, row.Time("timeStartAt")!.Value, row.Time("timeEndAt")!.Value);
        IEnumerable<Entry> rivals =
            from rival in RivalsOf(call, song)
            let best = SongScore.OfRival(rival.Luck(season, song), song, rival.Score, period, FirstWithin, call.Now)
            where best is not null
            select new Entry(rival.Player, best.Score, best.At);
        IEnumerable<SongBest> players = call.Database.Query<SongBest>(
            "SELECT * FROM songBests WHERE span = @Season AND number = @number AND song = @song AND score > 0",
            new { RecordSpan.Season, number = season, song });
        return
        [
            .. rivals.Concat(players.Select(static best => new Entry(best.Player, best.Score, best.PlayedAt, best.Cards)))
                .OrderByDescending(static entry => entry.Score).ThenBy(static entry => entry.At).ThenBy(static entry => entry.Player),
        ];
    }

    /// <summary>
    /// The rivals who play a song: all of them the first open song, only a few beginners the second, none the last, and a third any other.
    /// </summary>
    static IEnumerable<Rival> RivalsOf(Call call, int song)
    {
        JsonObject[] open = SongScore.OpenSongs(call.Catalogue);
        IReadOnlyList<Rival> all = Rivals.All(call);
        return song == open[0].Code() ? all
            : song == open[1].Code() ? all.Take(6)
            : song == open[^1].Code() || call.Catalogue.Row("MusicData", song) is null ? []
            : all.Where(rival => rival.Luck(song).Next(3) == 0);
    }

    static object[] CardsOf(Call call, Entry entry, int song)
    {
        if (entry.Cards is not null)
            return [.. JsonNode.Parse(entry.Cards)!.AsArray().OfType<object>()];

        int group = call.Catalogue.Row("MusicData", song)!.Number("group");
        IReadOnlyDictionary<int, MasterCard> masters = MasterCard.All(call.Catalogue);
        return
        [
            .. Cards.Of(call.Database, entry.Player).Where(card => masters[card.Card].Group == group)
                .OrderByDescending(static card => card.Score)
                .Select(static card => new { c = card.Card, g = card.Grade, l = card.Level }),
        ];
    }
}
