/*
 * Checks the lobby and its neighbours through a client's calls: buying backgrounds and profile
 * pictures, searching for players, and the monthly payment for song bests. Each test starts its
 * own server, so wallets, names and the clock are not shared between them. Where a case needs a
 * row or a date that the client cannot make, the test reaches in with server.Do or moves the
 * server's clock.
 */
using System.Text.Json.Nodes;
using Dapper;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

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
        // One player makes all these purchases from one wallet, so the order matters: 4 has to be
        // bought before it can be refused as owned, and what is spent early decides what is too
        // dear later.
        foreach ((string call, int code, ResponseCode answer) in new[]
        {
            (Buy, 4, Ok), (Buy, 4, BackgroundOwned), (Buy, 2, BackgroundOwned), (Buy, 99, NoSuchBackground), (Buy, 7, Ok),
            (Buy, 6, NotEnoughCoins),
            (Buy, monthly, Ok),
            (Buy, 8, NotOnSale), (Buy, 11, NotOnSale), (Buy, 12, NotOnSale), (Buy, 15, NotOnSale), (Buy, evening, NotOnSale),
            (Picture, 1902, Ok), (Picture, 1902, NotOnSale), (Picture, 1904, NotEnoughDiamonds), (Picture, 1905, NotOnSale),
            (Picture, 1001, NotOnSale),
        })
        {
            // The call and the code stand on both sides only so that a failure names its row.
            Assert.Equal((call, code, answer), (call, code, (await pico.Ask(call, code)).Code));
        }

        // The exact balances show that the refused purchases took nothing.
        Dictionary<Goods, int> wallet = server.Do(pico, call => Wallet.Open(call.Database, call.Player));
        Assert.Equal((30, 7000), (wallet[Goods.FreeDiamond], wallet[Goods.FreeRhythmPoint]));
        // Five backgrounds fill the list: 1, 2, 3, 4 and 7. Number 10 was bought but is refused as
        // the sixth, and 7 passes again because it is already in.
        foreach ((int background, ResponseCode answer) in new[]
        {
            (1, Ok), (2, Ok), (3, Ok), (4, Ok), (7, Ok), (10, TooManyBackgrounds), (7, Ok),
        })
            Assert.Equal(answer, (await pico.Ask("Account.changeLobbyBgList", background, true)).Code);

        // Gives the code of a store row, not of a background, as a background can have several
        // rows. Last throws if none is in the wanted state at the server's time.
        static int Offer(Call call, int background, bool runs) => call.Catalogue.Rows("LobbyBgStoreData")
            .Last(row => row.Number("lobbyBgID") == background && row.RunsAt(call.Now) == runs).Code();
    }

    [Fact]
    public async Task ASearchFindsOthersByAPartOfTheNameAndKnowsNoWildcards()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient pico = await PlayerClient.Join(server, "Pico");
        await PlayerClient.Join(server, "Epicor");
        // PICO finds Epicor whatever the case, but not the searcher. As a LIKE pattern E_i would
        // match Epi and % any name, so both must be taken literally. An empty part finds nobody.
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
        // A month is a number such as 202603, and dividing it by 100 further down leaves the year
        // 2026.
        int month = server.Do(pico, call => SongRecords.MonthOf(call.Now));
        server.Do(pico, call => call.Database.Execute(
            "INSERT INTO songBests VALUES (@Player, @song, 0, @month, @score, 0, 3, 0, '[]')",
            from song in new[] { 101, 102, 201, 301 }
            select new { call.Player, song, month, score = song == 301 ? 1 : 99_000_000 }));

        // The counts are of all such letters so far: none within the month, two after 32 days,
        // which is longer than any month, and still two a day later.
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
