/*
 * Tests purchases with diamonds, rhythm points and coins: prices, limits, shared stocks,
 * duplicates, memberships and gifts. A test joins customers with a set amount of money, buys
 * through the store's methods, and compares the answer code together with the money left, so a
 * refusal that still took something would fail. Where dates matter the tests move the server's
 * clock, and ComeBackAfter lets the player return at the new time. Steps within a test build on
 * each other's purchases.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;
using static Glimmerix.Tests.Customer;

namespace Glimmerix.Tests;

/// <summary>What is sold for the game's own money. The server's day begins at noon, on a Saturday.</summary>
public sealed class TillTests
{

    [Fact]
    public async Task APriceIsTakenWholeOrNotAtAllAndAsTheGameCountsIt()
    {
        await using RunningServer server = await RunningServer.Start();
        // Each row names a purchase, the money before it, the answer and the money after. In the
        // first, 80 diamonds are due: the 50 paid ones go first, then 30 of the free ones, which
        // leaves 20. The two rows for special item 4 show a price in two currencies, where a lack
        // of coins must leave the diamonds alone.
        foreach ((int place, (string method, int code, string before, ResponseCode answer, string after)) in new[]
        {
            ("buyRhythmPoint", 2, "Diamond 50, FreeDiamond 50", Ok, "FreeDiamond 20, FreeRhythmPoint 1000, RhythmPoint 20000"),
            ("buyHeadphone", 1, "Diamond 19", NotEnoughDiamonds, "Diamond 19"),
            ("buyCardPack", ThisMonth + 2, "Diamond 301", Ok, "Diamond 1"),
            ("buyCardPack", 3, "Diamond 51", Ok, "Diamond 1"),
            ("buyCardPack", 6, "Diamond 9000, RhythmPoint 1999", NotEnoughRhythmPoints, "Diamond 9000, RhythmPoint 1999"),
            ("buyCardPack", 901, "", NotOnSale, ""),
            ("buySpecialItem", 4, "Diamond 21, QuorvaCoin 6", Ok, "Diamond 1, QuorvaCoin 1"),
            ("buySpecialItem", 4, "Diamond 21, QuorvaCoin 4", NotEnoughCoins, "Diamond 21, QuorvaCoin 4"),
            ("buySpecialItem", 7, "", NotOnSale, ""),
            ("buyRecommendItem", 2, "Diamond 101", Ok, "Diamond 1, FreeRhythmPoint 20000"),
            ("buyRecommendItem", 1, "Diamond 99, RhythmPoint 99", NotOnSale, "Diamond 99, RhythmPoint 99"),
            ("buyRecommendItem", ThisWeek + 17, "Diamond 99", NotOnSale, "Diamond 99"), // next week's
            ("buyRecommendItemBegin", 2, "", NotOnSale, ""),
            ("buyLobbyBgItem", 11, "Diamond 99, RhythmPoint 99", NotOnSale, "Diamond 99, RhythmPoint 99"),
        }.Index())
        {
            // A new customer for every row, named by its index, keeps purchases and limits apart.
            Customer player = await Join(server, before, $"Buyer{place}");
            Assert.Equal((method, code, answer, after), (method, code, await player.Code(method, code), player.Money));
        }
    }

    [Fact]
    public async Task CardsNeedRoomAndSlotsAreSoldStepByStepToTheirEnd()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server, "Diamond 600, RhythmPoint 3000");
        mina.FillCards();
        Assert.Equal((InventoryFull, InventoryFull), (await mina.Code("buyCardPack", 3), await mina.Code("buySpecialItem", 3)));

        mina.Do(call => call.Give("", new Reward(Goods.CardSlots, 15)));
        ResponseCode answer;
        // Buys until the first refusal. With 100 diamonds left it has to be NoMoreSlots, so it is
        // the end of the steps that stops the loop and not the money.
        while ((answer = await mina.Code("buyInvenExpand")) == Ok)
            continue;
        Assert.Equal((NoMoreSlots, "CardSlots 315, Diamond 100, RhythmPoint 3000"), (answer, mina.Money));
        // The pack refused at the start can be bought now that there are slots.
        await mina.Result("buyCardPack", 3);
    }

    [Fact]
    public async Task LimitsHoldForASaleOrADayAndALinkedPackageWaitsForItsLink()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server, "Diamond 9000, RhythmPoint 9000");
        // Buys the packages one after another and joins the answers, so one string shows how each
        // purchase affects the next.
        async Task<string> Buy(params int[] packages)
        {
            List<ResponseCode> answers = [];
            foreach (int package in packages)
                answers.Add(await mina.Code("buyRecommendItem", package, 0));
            return string.Join(' ', answers);
        }
        async Task<string> Counts() =>
            string.Join(
                ' ', (await mina.Result("getBuyCount")).AsArray().Select(count => $"{count!["recommendStoreCode"]}:{count["buyCnt"]}"));

        // Package 3 is linked to 2: it isn't on sale at first, sells once after 2 is bought, and
        // then reaches its limit. Package 4 sells once a day.
        Assert.Equal($"{NotOnSale} {Ok} {Ok} {LimitReached} {Ok} {LimitReached}", await Buy(3, 2, 3, 3, 4, 4));
        // One second before midnight. The second after it clears the daily count of package 4 and
        // leaves those of 2 and 3.
        await mina.ComeBackAfter(TimeSpan.FromHours(12) - TimeSpan.FromSeconds(1));
        Assert.Equal("2:1 3:1 4:1", await Counts());
        await mina.ComeBackAfter(TimeSpan.FromSeconds(1));
        Assert.Equal("2:1 3:1", await Counts());
        Assert.Equal($"{LimitReached} {Ok}", await Buy(3, 4));

        // What is bought while the machine's date is ahead counts on that day, and not before.
        server.Clock.Set(TimeSpan.FromDays(2));
        await mina.ComeBackAfter(TimeSpan.Zero);
        Assert.Equal($"{Ok}", await Buy(4));
        server.Clock.Set(TimeSpan.FromDays(-2));
        // Back on the first day, where package 4 was already bought: LimitReached. The next day is
        // free: Ok. The third is the day visited in advance: LimitReached. The fourth is free
        // again.
        foreach (ResponseCode answer in (ResponseCode[])[LimitReached, Ok, LimitReached, Ok])
        {
            await mina.ComeBackAfter(TimeSpan.Zero);
            Assert.Equal($"{answer}", await Buy(4));
            server.Clock.Advance(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public async Task AStockIsSharedByAllPlayersAndToldToAnybody()
    {
        await using RunningServer server = await RunningServer.Start();
        static string Stock(Reply reply) => $"{reply.Code} {reply.Push("limitedRecommendStore").First()!["remainCount"]}";

        // This client hasn't joined as a player and still learns the stock.
        Assert.Equal($"{Ok} 3", Stock(await new PlayerClient(server).Call("Store.getLimitedBuyCount")));
        // Four different buyers share a stock of three. The last one is refused and still told
        // that 0 remain.
        foreach ((int place, string expected) in new[] { $"{Ok} 2", $"{Ok} 1", $"{Ok} 0", $"{LimitReached} 0" }.Index())
        {
            Customer buyer = await Join(server, "Diamond 500", $"Buyer{place}");
            Assert.Equal(expected, Stock(await buyer.Ask("buyRecommendItem", ThisWeek + 5, 3)));
        }

        // Midnight refills no stock, not even if the package also has a daily limit.
        server.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal((3, 0), server.Do((await Join(server, "", "Late")).Client, call =>
        {
            // A copy, because the catalogue's own row must not get the daily limit that the next
            // line sets.
            JsonObject package = call.Catalogue.Row(Shelf.Packages.Table, ThisWeek + 5)!.DeepClone().AsObject();
            package["onedaySell"] = true;
            // The sales to all players still count 3, while the player who has just joined has
            // bought 0.
            return (Shelf.Packages.BoughtByAll(call, package), Shelf.Packages.Bought(call, package));
        }));
    }

    [Fact]
    public async Task ABackgroundThatThePlayerHasIsAnnouncedAndTurnsIntoDiamonds()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server, "Diamond 60");
        Assert.True((bool)(await mina.Result("checkDuplicateItem", 6, ThisWeek + 7))["isAvailableToPurchase"]!);

        mina.Do(call => Backgrounds.Add(call, 5));
        JsonNode check = await mina.Result("checkDuplicateItem", 6, ThisWeek + 7);
        Assert.Equal((false, 5), ((bool)check["isAvailableToPurchase"]!, (int)check["items"]!.AsArray().Single()!["bgCode"]!));

        Reply reply = (await mina.Ask("buyRecommendItem", ThisWeek + 7, 0)).Succeeded();
        // The 60 diamonds are spent, and the background the player already had comes back as 20
        // free diamonds.
        Assert.Equal(("[5]", "FreeDiamond 20"), (reply.Push("duplidateBg").ToJsonString(), mina.Money));
        Assert.Single(reply.Result.AsArray(), grant => (string?)grant!["tag"] == "duplicateItemReward");
    }

    [Fact]
    public async Task APackageOfArtistPacksNamesThoseThatThePlayerHasAndIsNotSoldToWhoeverHasThemAll()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server, "Diamond 250");
        mina.Do(call => call.Give("", Reward.Parse("ArtistPack #7")));
        // Owning one of the two packs doesn't block the purchase. The check succeeds and names
        // pack 7.
        Assert.Equal(7, (int)(await mina.Result("checkDuplicateItem", 6, 20))["items"]!.AsArray().Single()!["artistPackCode"]!);
        mina.Do(call => call.Give("", Reward.Parse("ArtistPack #8")));
        // With both packs owned, the check and the purchase are refused alike, and nothing is
        // paid.
        Assert.Equal(
            (ArtistPackOwned, ArtistPackOwned, "Diamond 250"),
            (await mina.Code("checkDuplicateItem", 6, 20), await mina.Code("buyRecommendItem", 20, 0), mina.Money));
    }

    /// <summary>The machine's date may be ahead while the membership is bought.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public async Task AMembershipPostsEachOfItsDaysOnceAndIsSoldAgainAfterItsEnd(int daysAhead)
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server, "RhythmPoint 75000");
        // Comes back after some days and returns the membership as "product day/total", with the
        // sum of what has been posted so far.
        async Task<(string, int)> Day(int later)
        {
            await mina.ComeBackAfter(TimeSpan.FromDays(later));
            JsonArray memberships = (await mina.Result("getMembership")).AsArray();
            string days = string.Concat(memberships.Select(one => $"{one!["product"]} {one["code"]}/{one["totalCount"]}"));
            return (days, mina.Post.Sum(static letter => letter.Quantity));
        }

        server.Clock.Set(TimeSpan.FromDays(daysAhead));
        await mina.ComeBackAfter(TimeSpan.Zero);
        // Bought while the date is ahead. The next line takes the clock back, and the membership
        // still has to start at day 1.
        await mina.Result("buyRecommendItem", 10, 0);
        server.Clock.Set(TimeSpan.FromDays(-daysAhead));
        // Every day posts 3. A second visit on day 1 adds nothing, and a visit three days later
        // brings the missed days too: 4 times 3 is 12, then 7 times 3 is 21.
        Assert.Equal(
            [("903 1/7", 3), ("903 1/7", 3), ("903 4/7", 12), ("903 7/7", 21)], [await Day(0), await Day(0), await Day(3), await Day(3)]);
        Assert.Equal(LimitReached, await mina.Code("buyRecommendItem", 10, 0));
        // On the eighth day the membership is gone and nothing more is posted, so it can be bought
        // again.
        Assert.Equal(("", 21), await Day(1));
        await mina.Result("buyRecommendItem", 10, 0);
        Assert.Equal(("903 1/7", 24), await Day(0));
    }

    [Fact]
    public async Task AGiftCostsDiamondsAndReachesOnlyThePostBoxOfAnotherPlayer()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server, "Diamond 70, FreeDiamond 5, RhythmPoint 2000"), pico = await Join(server, name: "Pico");
        // The nickname is found whatever its case, but "%" in the search below is no wildcard.
        JsonNode found = await mina.Result("Account.getUserDataWithNickname", "pICO");
        Assert.Equal(pico.Client.Player, (long)found["objectID"]!);
        Assert.Null(found["diamond"]);
        Assert.Null(await mina.Result("Account.getUserDataWithNickname", "Pic%"));

        // Refused as gifts: pack 6, which is priced in rhythm points, a gift to oneself, and a
        // gift to a player who doesn't exist.
        foreach ((string method, int code, long to) in new[]
        {
            ("buyCardPack", 6, pico.Client.Player), ("buyHeadphone", 1, mina.Client.Player), ("buyHeadphone", 1, 987654),
        })
            Assert.NotEqual(Ok, await mina.Code(method, code, to, ""));
        await mina.Result("buyCardPack", 3, pico.Client.Player, "For you");
        await mina.Result("buyHeadphone", 1, pico.Client.Player, "For a LOSER");
        Reply refusal = await mina.Ask("buyRhythmPoint", 1, pico.Client.Player, "");

        // The two gifts used up the 70 diamonds, and the giver got no cards from the pack.
        Assert.Equal((NotEnoughDiamonds, "FreeDiamond 5, RhythmPoint 2000", 0), (refusal.Code, mina.Money, mina.CardCount));
        refusal.Push("diamondStatus");
        // The second gift arrives with its message emptied. The text is dropped, not the gift.
        Assert.Equal(
            [("Mina", Goods.PremiumPack, "For you"), ("Mina", Goods.Headphone, "")],
            pico.Post.Select(letter => (letter.Sender!, letter.Attachment!.Goods, letter.Body)));
    }
}
