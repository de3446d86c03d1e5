/*
 * Keeps likes in the table favourites and plays, summed by week, in songPlays. Deeds reach
 * CountPlays through OnDeed, and setFavorites goes through Change to Set. Tell reads both tables
 * for getFavorites and mixes in the rivals' plays and likes, which exist only in memory and are
 * worked out anew for each request.
 */
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// The songs and groups that players like, and how often they play them. Songs that nobody has played are left out: a count of 0 would pass
/// the client's filters.
/// </summary>
static class Favourites
{
    /// <summary>In a week a rival plays so many songs at most, and likes this share of them all.</summary>
    const int RivalPlays = 40;
    const double RivalLikes = 0.25;

    public static readonly CallTable Calls = new("Game")
    {
        SignedIn =
        {
            ["getFavorites"] = Tell,
            ["setFavorites"] = Change,
        },
        OnDeed = static (call, deed) =>
        {
            // Without the test for song 0, such deeds would get a row in songPlays, and Tell would
            // send 0 as a played song.
            if (deed is { Kind: DeedKind.SongCleared or DeedKind.StarLeaguePlayed, Song: not 0 })
                CountPlays(call, deed.Song, deed.Count);
        },
        Season = Season,
    };

    static object Tell(Call call)
    {
        int week = Period.Week(call.Now).Number;
        // The player's own plays are summed over all weeks: 3 in one week and 5 in another give 8.
        // Those of the world count this week only.
        Dictionary<int, int> plays = Counts(call, "SELECT song, sum(count) FROM songPlays WHERE player = @Player GROUP BY song", week);
        Dictionary<int, int> worldPlays = Counts(call, "SELECT song, sum(count) FROM songPlays WHERE week = @week GROUP BY song", week);
        Dictionary<int, int> worldLikes = Counts(call, "SELECT code, count(*) FROM favourites WHERE NOT isGroup GROUP BY code", week);
        // Changes both dictionaries in place, so it has to come before the answer is built from
        // them.
        AddRivals(call, week, worldPlays, worldLikes);
        return new
        {
            linkeds = Liked(call, isGroup: false),
            groups = Liked(call, isGroup: true),
            plays = OfSongs(plays),
            prevPlays = OfSongs(plays),
            prevPlayGroups = plays.GroupBy(song => call.Catalogue.Row("MusicData", song.Key)?.Number("group") ?? 0)
                .Select(static group => new { groupID = group.Key, count = group.Sum(static song => song.Value) }),
            prevPlayAlls = OfSongs(worldPlays),
            prevLinkedAlls = OfSongs(worldLikes),
        };

        static object OfSongs(Dictionary<int, int> counts) => counts.Select(static song => new { musicID = song.Key, count = song.Value });
    }

    /// <summary>
    /// Each query must return a song and a count, grouped by song: ToDictionary throws on a
    /// repeated key.
    /// </summary>
    static Dictionary<int, int> Counts(Call call, string query, int week) =>
        call.Database.Query<(int Song, int Count)>(query, new { call.Player, week }).ToDictionary();

    static int[] Liked(Call call, bool isGroup) =>
        [.. call.Database.Query<int>(
            "SELECT code FROM favourites WHERE player = @Player AND isGroup = @isGroup", new { call.Player, isGroup })];

    /// <summary>Adds what the rivals play and like. The most played songs change every week, the likes don't.</summary>
    static void AddRivals(Call call, int week, Dictionary<int, int> plays, Dictionary<int, int> likes)
    {
        (int[] songs, int[] hits) = (OpenSongs(call), OpenSongs(call));
        // The week is the seed, so all requests within a week get the same order of hits as long
        // as the open songs stay the same. Shuffle works in place, which is why songs is an array
        // of its own.
        new Random(week).Shuffle(hits);
        // Without open songs the rivals are skipped, since picking from the empty hits would fail.
        foreach (Rival rival in songs.Length == 0 ? [] : Rivals.All(call))
        {
            (Random thisWeek, Random taste) = (rival.Luck(week), rival.Luck());
            // Next leaves out its upper bound, so a rival plays 0 to 39 times. Taking the smaller
            // of two draws favours the front of hits: among 100 songs the first has a chance of
            // 1.99%, the last of 0.01%.
            for (int play = thisWeek.Next(RivalPlays); play > 0; play--)
                Add(plays, hits[Math.Min(thisWeek.Next(hits.Length), thisWeek.Next(hits.Length))]);
            // Makes one draw per song in catalogue order. Drawing over hits instead would move the
            // likes every week.
            foreach (int song in songs.Where(_ => taste.NextDouble() < RivalLikes))
                Add(likes, song);
        }

        static void Add(Dictionary<int, int> counts, int song) => counts[song] = counts.GetValueOrDefault(song) + 1;
    }

    static int[] OpenSongs(Call call) =>
    [
        .. call.Catalogue.Rows("MusicData")
            .Where(static song => !song.Flag("isHidden") && !song.Flag("isMusicBattle") && !song.Flag("isLocked"))
            .Select(static song => song.Code()),
    ];

    static object? Change(Call call)
    {
        // The four lists are songs added, groups added, songs removed and groups removed, hence 0
        // with 2 and 1 with 3.
        Set(call, isGroup: false, added: call.List<int>(0), removed: call.List<int>(2));
        Set(call, isGroup: true, added: call.List<int>(1), removed: call.List<int>(3));
        return null;
    }

    static void Set(Call call, bool isGroup, IEnumerable<int> added, IEnumerable<int> removed)
    {
        // Only additions must be in the catalogue. A like for a song that has left it can still be
        // removed.
        IEnumerable<int> known = added.Where(code => call.Catalogue.Row(isGroup ? "GroupData" : "MusicData", code) is not null);
        call.Database.Execute("INSERT OR IGNORE INTO favourites VALUES (@Player, @isGroup, @code)", known.Select(Row));
        // Runs after the insert, so a code in both lists ends up not liked.
        call.Database.Execute("DELETE FROM favourites WHERE player = @Player AND isGroup = @isGroup AND code = @code", removed.Select(Row));

        object Row(int code) => new { call.Player, isGroup, code };
    }

    /// <summary>
    /// The first play in a week inserts a row and later ones add to it: 2 and then 3 make 5.
    /// </summary>
    static void CountPlays(Call call, int song, int count) => call.Database.Execute(
        "INSERT INTO songPlays VALUES (@Player, @song, @week, @count) ON CONFLICT DO UPDATE SET count = count + @count",
        new { call.Player, song, week = Period.Week(call.Now).Number, count });

    /// <summary>The seasoned player has played most songs, and likes every third of them and two groups.</summary>
    static void Season(Call call)
    {
        // The last two open songs stay unplayed, so this account also has songs without a count.
        int[] played = OpenSongs(call).SkipLast(2).ToArray();
        // Dated 30 days back, these plays count in the player's own totals but not in this week's
        // world totals. Each song gets 4 to 89.
        foreach (int song in played)
            CountPlays(call with { Now = call.Now.AddDays(-30) }, song, call.Random.Next(4, 90));
        // Places 0, 3, 6 and so on are liked: 4 of 10 played songs.
        Set(call, isGroup: false, played.Where(static (_, place) => place % 3 == 0), []);
        Set(call, isGroup: true, call.Catalogue.Rows("GroupData").Take(2).Select(static group => group.Code()), []);
    }
}
