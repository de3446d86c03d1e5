/*
 * Checks which songs are open, how favourites and plays are counted, and how missions turn plays
 * into unlocked content. Deeds are reported straight to the rules through RunningServer, without
 * playing a song, and their effects are then read back through a PlayerClient's calls. The
 * expected numbers rest on rows of the real content tables, so a change to those songs or missions
 * can break these tests.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public class SongTests
{
    /// <summary>
    /// The first two are song codes, both in group 1; the other three are codes of contents that
    /// are earned with Saturn.
    /// </summary>
    const int Saturn = 101, Soda = 102, ClearOnce = 1, TwiceFromNormal = 3, HalfAMillion = 9;

    static Deed Clear(int song, int difficulty = 0, int score = 100_000) =>
        new(DeedKind.SongCleared) { Song = song, Difficulty = difficulty, Score = score };

    [Fact]
    public async Task EveryGroupThatANewcomerCanChooseHasAnOpenSong()
    {
        await using RunningServer server = await RunningServer.Start();
        server.Desk.Do(0, static call =>
        {
            JsonObject[] open = SongScore.OpenSongs(call.Catalogue);
            // A group counts if one of its songs is open itself or names an open song in
            // linkedMusic.
            IEnumerable<int> groups = call.Catalogue.Rows("MusicData")
                .Where(song => open.Contains(song) || open.Any(one => one.Code() == song.Number("linkedMusic")))
                .Select(static song => song.Number("group"));
            // Except leaves the groups that some deck starts with but that have no open song.
            Assert.Empty(MadeUp.Decks(call).Select(static themes => themes[0][0].Group).Except(groups));
        });
    }

    /// <summary>
    /// The first two lists of setFavorites add songs and groups, the last two remove them. Songs
    /// 101, 102 and groups 2 are left after the first call, without the repeat and the unknown 9
    /// and 404; the second call removes 102 and ignores 301 and group 1, which were no favourites.
    /// </summary>
    [Fact]
    public async Task FavouritesBearRepeatsAndUnknownCodesAndOnlyPlayedSongsAreCounted()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        (await player.Ask("Game.setFavorites", "[101,101,102,9]", "[2,404]", "[]", "[]")).Succeeded();
        (await player.Ask("Game.setFavorites", "[101]", "[]", "[102,301]", "[1]")).Succeeded();
        foreach (int song in new[] { Saturn, Soda, Saturn })
            server.Do(player, call => call.Report(Clear(song)));

        JsonNode told = (await player.Ask("Game.getFavorites")).Result;
        Assert.Equal(("[101]", "[2]"), (told["linkeds"]!.ToJsonString(), told["groups"]!.ToJsonString()));
        Assert.Equal("""[{"musicID":101,"count":2},{"musicID":102,"count":1}]""", told["prevPlays"]!.ToJsonString());
        Assert.Equal("""[{"groupID":1,"count":3}]""", told["prevPlayGroups"]!.ToJsonString());
        // This player has three plays in all, so more than three entries with counts above 5
        // cannot come from those plays alone.
        Assert.All(new[] { "prevPlayAlls", "prevLinkedAlls" },
            list => Assert.True(told[list]!.AsArray().Count(song => (int)song!["count"]! > 5) > 3));
    }

    [Fact]
    public async Task AContentIsEarnedByPlaysOfItsSongThenClaimedThenUnlocked()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        // The unknown 404 is asked for as well, and Single fails if the answer has an entry for
        // it.
        async Task<JsonNode> MissionOf(int content) =>
            (await player.Ask("Mission.getContentMissionList", $"[{content},404]")).Result.AsArray().Single()!;
        async Task<int> StatusOf(int content) =>
            (int)(await player.Ask("Account.getUserMusicContentsStatus")).Result.AsArray()
                .Single(one => (int)one!["contentsCode"]! == content)!["status"]!;

        server.Do(player, call =>
        {
            // A high score with another song must not move these missions; otherwise HalfAMillion
            // would show 900 below.
            call.Report(Clear(Soda, 2, 900_000));
            Assert.DoesNotContain(
                call.Pushes, push => push.Method == "updateMissionProgress" && $"{push.Parameters[0]}".Contains("category = 7"));
            call.Report(Clear(Saturn, 1, 420_000) with { Kind = DeedKind.StarLeaguePlayed });
            call.Report(Clear(Saturn, 0, 310_000));
        });
        // ClearOnce stops at 1 despite two plays. TwiceFromNormal counts only the play at
        // difficulty 1, so it stays unfinished. HalfAMillion holds the best score in thousands:
        // 420,000 gives 420, not the sum of 730. The league play counts like an ordinary one.
        foreach ((int content, int progress, int status) in new[] { (ClearOnce, 1, 1), (TwiceFromNormal, 1, 0), (HalfAMillion, 420, 0) })
            Assert.Equal((progress, status),
                await MissionOf(content) is var mission ? ((int)mission["progress"]!, (int)mission["status"]!) : default);

        int unfinished = (int)(await MissionOf(TwiceFromNormal))["progressId"]!;
        Assert.Equal(MissionUnfinished, (await player.Ask("Mission.getMissionReward", unfinished)).Code);
        // A finished mission is not enough: its reward has to be claimed before the content can be
        // unlocked.
        Assert.Equal(ContentLocked, (await player.Ask("Account.unlockUserMusicContents", ClearOnce, 1)).Code);
        Assert.Equal(0, await StatusOf(ClearOnce));

        int id = (int)(await MissionOf(ClearOnce))["progressId"]!;
        // Claiming moves the mission from status 1 to 2 and the content from 0 to 1; unlocking
        // then takes the content to 2.
        Assert.Equal(2, (int)(await player.Ask("Mission.getMissionReward", id)).Succeeded().Push("updateMissionProgress")[0]!["status"]!);
        Assert.Equal(1, await StatusOf(ClearOnce));
        // Both calls must succeed when repeated, and the content must remain at 2.
        for (int again = 0; again < 2; again++)
        {
            (await player.Ask("Account.unlockUserMusicContents", ClearOnce, 1)).Succeeded();
            (await player.Ask("Mission.getMissionReward", id)).Succeeded();
        }
        Assert.Equal(2, await StatusOf(ClearOnce));
    }
}
