/*
 * Checks what the server derives about a player over time and what others may see: new and
 * returning players, the info card, statistics, and the stored rivals. Besides client calls, some
 * tests use server.Do, which runs code on the server for a given player, to look up master data,
 * count deeds or list rivals directly. Clock jumps are followed by a sign-in, because tokens don't
 * last for days and because the sign-in itself is a visit.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public class PlayerTests
{
    [Fact]
    public async Task APlayerIsNewForTwoWeeksAndBackAfterTwoWeeksAway()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        // The days are steps from one sign-in to the next. The player is new on day 13 and no
        // longer on day 14; 13 days away change nothing, but 14 do. Whoever is back stays so for
        // 13 days after the return and is an ordinary player again on the 14th.
        foreach ((int days, int kind) in new[] { (13, 1), (1, 0), (13, 0), (14, 2), (13, 2), (1, 0) })
        {
            server.Clock.Advance(TimeSpan.FromDays(days));
            JsonNode login = (await player.SignIn()).Result;
            Assert.Equal((days, kind, kind), (days, (int)login["userType"]!, (int)login["user"]!["userType"]!));
        }
    }

    [Fact]
    public async Task AnInfoCardShowsOthersOnlyWhatIsOwnedAndFitToRead()
    {
        await using RunningServer server = await RunningServer.Start();
        (PlayerClient stella, PlayerClient pico) = (await server.Seasoned(), await PlayerClient.Join(server, "Pico"));
        JsonNode card = (await stella.Ask("CardInventory.getCardList")).Result[3]!;
        // The theme comes from the master data of the same card, so that card must turn up among
        // the theme cards on the info card.
        int theme = server.Do(stella, call => MasterCard.All(call.Catalogue)[(int)card["cardID"]!].Theme);

        foreach ((PlayerClient? player, int entry, long number, string? text, ResponseCode code)
            in new (PlayerClient, int, long, string?, ResponseCode)[]
        {
            (stella, 0, -2, "FFAA00", Ok), (stella, 1, -2, "red", BadInfoValue), (stella, 2, (long)card["objectID"]!, null, Ok),
            (pico, 2, (long)card["objectID"]!, null, InfoNotOwned), (stella, 3, theme, null, Ok), (stella, 4, 30000, null, InfoNotOwned),
            (stella, 4, -1, null, Ok), (stella, 5, -2, "Good evening", Ok), (stella, 5, -2, "you IDIOT", BadStatus),
            (stella, 5, -2, "turned \u202eround", BadStatus),
            (stella, 5, -2, new string('a', 41), BadStatus), (stella, 6, 0, "", NoSuchInfoEntry),
        })
            Assert.Equal((entry, code), (entry, (await player.Ask("Account.changeMyInfo", entry, number, text)).Code));

        JsonNode info = (await pico.Ask("Account.getMyInfo", stella.Player)).Result;
        // Read by Pico, as others see it. The refused red left the lower colour empty, and the
        // refused messages left Good evening.
        Assert.Equal(
            ("FFAA00", "", "Good evening"), ((string)info["uiColorTop"]!, (string)info["uiColorBottom"]!, (string)info["stateMsg"]!));
        Assert.Equal(((int)card["cardID"]!, null), ((int)info["repCardInfo"]!["cardID"]!, info["repLobbyBgCode"]));
        Assert.Contains(info["repThemeCardList"]!.AsArray(), shown => (int)shown!["cardID"]! == (int)card["cardID"]!);
        Assert.Equal(NoSuchPlayer, (await pico.Ask("Account.getMyInfo", 999999)).Code);
        Assert.Equal(BadNickname, (await pico.Ask("Account.changeNickname", "TheAdmin")).Code);
    }

    [Fact]
    public async Task StatisticsCountDeedsUntilTheirWeekOrMonthEnds()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        // Writes figures as type:target=value, so 1:102=3 is type 1 with target 102 and value 3.
        // Sorting makes the text independent of the order in the answer.
        async Task<string> Figures() => string.Join(' ', (await player.Ask("Account.getStatistics", player.Player)).Result.AsArray()
            .Select(figure => $"{figure!["type"]}:{figure["target"]}={figure["value"]}").Order());

        // Deeds are counted directly, without playing. Song 102 comes three times and 101 twice,
        // so 102 is the favourite with 3, and type 4 reaches 5 for all clears together.
        foreach ((int song, int score) in new[] { (101, 9000000), (102, 1), (102, 1), (101, 9000000), (102, 1) })
            server.Do(player,
                call => Statistics.Count(call, new(DeedKind.SongCleared) { Song = song, Score = score, IsAllSuperPerfect = score > 1 }));
        (await player.Ask("Attendance.checkAttendance")).Succeeded();
        (await player.Ask("Account.setStatistics", 7, "", 2)).Succeeded();
        (await player.Ask("Account.setStatistics", 7, "", 3)).Succeeded();
        Assert.Equal(NoSuchInfoEntry, (await player.Ask("Account.setStatistics", 4, "", 999)).Code);
        // Type 7 holds the last number sent, 3, and not the sum of 2 and 3. The refused 999 left
        // type 4 at 5.
        Assert.Equal("1:102=3 3:=1 4:=5 5:=1 6:=1 7:=3", await Figures());

        server.Clock.Advance(TimeSpan.FromDays(2));
        await player.SignIn();
        Assert.Equal("3:=1 4:=5 5:=1 6:=1 7:=3", await Figures());
        // With the 2 days before, 18 have passed. The favourite song went with its week, the other
        // counts go with their month, and only the number set by the client remains.
        server.Clock.Advance(TimeSpan.FromDays(16));
        await player.SignIn();
        Assert.Equal("7:=3", await Figures());
    }

    [Fact]
    public async Task RivalsAreStoredOnceAndSeasonedAccountsAreAlike()
    {
        await using RunningServer server = await RunningServer.Start();
        // A second start must find the stored rivals and not add them again; otherwise the count
        // below would exceed 120.
        await server.Restart();
        (PlayerClient first, PlayerClient second) = (await server.Seasoned(), await server.Seasoned());
        // Leaves out the object ids, which belong to single cards, so that two accounts can be
        // compared by card and grade in their order.
        async Task<(int Card, int Grade)[]> CardsOf(PlayerClient player) =>
            [.. (await player.Ask("CardInventory.getCardList")).Result.AsArray()
                .Select(card => ((int)card!["cardID"]!, (int)card["grade"]!))];

        Assert.Equal(await CardsOf(first), await CardsOf(second));
        Assert.Equal([0, 1, 2, 3, 4], (await CardsOf(first)).Select(card => card.Grade).Distinct().Order());
        IReadOnlyList<Rival> rivals = server.Do(first, Rivals.All);
        Assert.Equal(120, rivals.Count);
        // Rivals answer the same calls as real players: the first has a card book, and the last
        // shows a card of grade 4, the highest among the seasoned cards.
        Assert.NotEmpty((await first.Ask("CardBook.getList", rivals[0].Player)).Result["card"]!.AsArray());
        Assert.Equal(4, (int)(await first.Ask("Account.getMyInfo", rivals[^1].Player)).Result["repCardInfo"]!["cardGrade"]!);
    }
}
