/*
 * Tests the store that offers a player six goods of their own for a day. The helpers read the
 * goods and their ids through getMyStoreInfo, and the tests then buy with buyMyStore or replace
 * the list with resetMyStoreList. An id is good for its owner until the day ends or the list is
 * renewed, so most steps compare ids taken before and after such a change.
 */
using System.Text.Json.Nodes;
using Dapper;
using static Glimmerix.Server.ResponseCode;
using static Glimmerix.Tests.Customer;

namespace Glimmerix.Tests;

public sealed class PersonalShopTests
{
    const string Rich = "Diamond 9000, RhythmPoint 900000, QuorvaCoin 900";

    static async Task<JsonNode[]> Goods(Customer player) => [.. (await player.Result("getMyStoreInfo"))["storeList"]!.AsArray()!];

    static async Task<long[]> Ids(Customer player) => [.. (await Goods(player)).Select(entry => (long)entry["objectID"]!)];

    [Fact]
    public async Task SixGoodsAreKeptForTheDayAndSoldToTheirOwnerUnitByUnit()
    {
        await using RunningServer server = await RunningServer.Start();
        (Customer mina, Customer pico) = (await Join(server, Rich), await Join(server, Rich, "Pico"));
        JsonNode[]? goods = await Goods(mina);
        long[]? ids = await Ids(mina);
        // Pico gets a list too, so the OfferGone below comes from using an id of mina's list.
        await Goods(pico);
        Assert.Equal((6, OfferGone), (ids.Length, await pico.Code("buyMyStore", ids[0])));

        foreach ((JsonNode entry, long id) in goods.Zip(ids))
        {
            // Buys each entry down to its last unit. The purchase after that must answer
            // OfferSoldOut, not OfferGone.
            for (int unit = 0; unit < (int)entry["availableCount"]!; unit++)
            {
                JsonNode grant = (await mina.Result("buyMyStore", id)).AsArray().Single()!;
                if (entry["cardID"] is { } card)
                    Assert.Contains($":{card},", grant.ToJsonString());
            }
            Assert.Equal(OfferSoldOut, await mina.Code("buyMyStore", id));
        }

        // The server's day begins at noon, so this is 23:59:30: the list still stands but can't be
        // renewed. The 30 seconds further down reach midnight.
        await mina.ComeBackAfter(TimeSpan.FromHours(12) - TimeSpan.FromSeconds(30));
        Assert.Equal(ids, await Ids(mina));
        Assert.Equal(TooLateToRenew, await mina.Code("resetMyStoreList", 0));

        server.Clock.Advance(TimeSpan.FromSeconds(30));
        Assert.Equal(OfferGone, await mina.Code("buyMyStore", ids[0]));
        Assert.Empty(ids.Intersect(await Ids(mina)));
    }

    [Fact]
    public async Task RenewalsArePaidByTheirNumberAndNeverTwice()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server, "Diamond 61, RhythmPoint 2001");
        long[] old = await Ids(mina);
        // The call carries the number of renewals made so far. The first call with a number
        // succeeds, and repeating it is refused, so a request sent twice isn't paid twice.
        for (int count = 0; count < 5; count++)
            Assert.Equal((Ok, WrongRenewal), (await mina.Code("resetMyStoreList", count), await mina.Code("resetMyStoreList", count)));

        Assert.Equal((NoRenewalLeft, OfferGone), (await mina.Code("resetMyStoreList", 5), await mina.Code("buyMyStore", old[0])));
        // Five renewals cost 60 diamonds and 2000 rhythm points together.
        Assert.Equal("Diamond 1, RhythmPoint 1", mina.Money);
        await mina.ComeBackAfter(TimeSpan.FromDays(1));
        Assert.Equal(0, (int)(await mina.Result("getMyStoreInfo"))["resetCount"]!);
    }

    [Fact]
    public async Task WithoutRoomACardIsRefusedAndTheCardsOfABoxArePosted()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server, "Diamond 450, RhythmPoint 40000, QuorvaCoin 40");
        long[] ids = await Ids(mina);
        string money = mina.Money;
        mina.FillCards();
        // The refusal has to leave the money as it was before the cards were filled up.
        Assert.Equal((InventoryFull, money), (await mina.Code("buyMyStore", ids[0]), mina.Money));

        // The box that holds nothing but cards.
        mina.Do(call => call.Database.Execute("UPDATE personalOffers SET code = 20 WHERE id = @id", new { id = ids[5] }));
        (await mina.Ask("buyMyStore", ids[5])).Succeeded().Push("exceedMaxCardInventory");
        Assert.Single(mina.Post);
    }
}
