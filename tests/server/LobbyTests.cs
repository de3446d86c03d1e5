using System.Text.Json.Nodes;
using Dapper;
using Glimmerix.Server;

namespace Glimmerix.Tests;

public class LobbyTests
{
    [Fact]
    public async Task BackgroundsAndPicturesAreSoldOnlyWhileTheyAreForSaleAndOnlyOnce()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient pico = await PlayerClient.Join(server, "Pico");
        const string Buy = "Store.buyLobbyBgItem", Picture = "Account.buyProfileImage";
        (int monthly, int evening) = server.Do(pico, static call => (Offer(call, 10, runs: true), Offer(call, 12, runs: false)));
        foreach ((string call, int code, int answer) in new[]
        {
            (Buy, 4, 1000), (Buy, 4, -5108), (Buy, 2, -5108), (Buy, 99, -5109), (Buy, 7, 1000), (Buy, 6, -6031),
            (Buy, monthly, 1000),
            (Buy, 8, -6007), (Buy, 11, -6007), (Buy, 12, -6007), (Buy, 15, -6007), (Buy, evening, -6007),
            (Picture, 1902, 1000), (Picture, 1902, -6007), (Picture, 1904, -6001), (Picture, 1905, -6007), (Picture, 1001, -6007),
        })
        {
            Assert.Equal((call, code, answer), (call, code, (await pico.Ask(call, code)).Code));
        }

        Dictionary<Goods, int> wallet = server.Do(pico, call => Wallet.Open(call.Database, call.Player));
        Assert.Equal((30, 7000), (wallet[Goods.FreeDiamond], wallet[Goods.FreeRhythmPoint]));
        foreach ((int background, int answer) in new[] { (1, 1000), (2, 1000), (3, 1000), (4, 1000), (7, 1000), (10, -5111), (7, 1000) })
            Assert.Equal(answer, (await pico.Ask("Account.changeLobbyBgList", background, true)).Code);

        static int Offer(Call call, int background, bool runs) => call.Catalogue.Rows("LobbyBgStoreData")
            .Last(row => row.Number("lobbyBgID") == background && row.RunsAt(call.Now) == runs).Code();
    }

    [Fact]
    public async Task ASearchFindsOthersByAPartOfTheNameAndKnowsNoWildcards()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient pico = await PlayerClient.Join(server, "Pico");
        await PlayerClient.Join(server, "Epicor");
        foreach ((string part, string found) in new[] { ("PICO", "Epicor"), ("%", ""), ("E_i", ""), ("", "") })
        {
            JsonArray players = (await pico.Ask("Account.searchUser", part)).Result.AsArray();
            Assert.Equal(found, string.Concat(players.Select(player => player!["nickname"])));
        }
    }

    [Fact]
    public async Task AMonthIsPaidOnceAfterItsEndAndItsBestsStay()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient pico = await PlayerClient.Join(server, "Pico");
        int month = server.Do(pico, call => SongRecords.MonthOf(call.Now));
        server.Do(pico, call => call.Database.Execute(
            "INSERT INTO songBests VALUES (@Player, @song, 0, @month, @score, 0, 3, 0, '[]')",
            from song in new[] { 101, 102, 201, 301 }
            select new { call.Player, song, month, score = song == 301 ? 1 : 99_000_000 }));

        foreach ((int days, int letters) in new[] { (0, 0), (32, 2), (1, 2) })
        {
            server.Clock.Advance(TimeSpan.FromDays(days));
            await pico.SignIn();
            string subject = Letter.Text(LetterTexts.MonthSubject);
            Assert.Equal(letters, server.Do(pico, call => Messages.Fetch(call).Count(letter => letter.Subject == subject)));
        }

        JsonNode best = Assert.Single((await pico.Ask("Game.getMyRecords", 101, $"{month / 100}")).Result["myRecordList"]!.AsArray())!;
        Assert.Equal($"{month}", (string)best["yearMonth"]!);
    }
}
