/*
 * Tests the gauges that purchases fill with points and that pay out a reward when full. Gauges
 * turns the server's answer into one short string, so a test can compare every gauge at once.
 * Rewards are claimed with getPointReward, or arrive in the post box when they are put off, have
 * no room or are left unclaimed until a login.
 */
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;
using static Glimmerix.Tests.Customer;

namespace Glimmerix.Tests;

public sealed class PointRewardTests
{
    /// <summary>
    /// A gauge reads "code:points", with "!" when it can be claimed.
    /// </summary>
    static async Task<string> Gauges(Customer player, bool atLogin = false) =>
        string.Join(' ', (await player.Result("getStoreCardPackPoint", atLogin)).AsArray()
            .Select(gauge => $"{gauge!["pointDataCode"]}:{gauge["point"]}{((bool)gauge["isAvailable"]! ? "!" : "")}"));

    [Fact]
    public async Task PackagesFillGaugesOneIsReadyAtATimeAndEachFillingIsClaimedOnce()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server, "Diamond 900");
        foreach (int package in new[] { 2, 2, 2, ThisWeek + 5 })
            await mina.Result("buyRecommendItem", package, 0);
        // Gauge 3 is full at 50 but has no "!" while gauge 1 is ready. It gets one below, after
        // the claim has taken 100 points from gauge 1.
        Assert.Equal("1:120! 2:0 3:50", await Gauges(mina));

        (int offered, int other) = server.Do(mina.Client, call => MasterCard.All(call.Catalogue).Values.ToList() is var cards
            ? (cards.First(card => card.Theme == 102).Code, cards.First(card => card.Theme == 101).Code) : default);
        // A card of the wrong theme and a gauge without points are both refused.
        Assert.NotEqual(Ok, await mina.Code("getPointReward", 1, other));
        Assert.NotEqual(Ok, await mina.Code("getPointReward", 2, 0));
        await mina.Result("getPointReward", 1, offered);
        Assert.NotEqual(Ok, await mina.Code("getPointReward", 1, offered));

        OwnedCard card = server.Do(mina.Client, call => Cards.Of(call.Database, call.Player).Single());
        Assert.Equal((offered, (int)CardGrade.S), (card.Card, card.Grade));
        Assert.Equal("1:20 2:0 3:50!", await Gauges(mina));

        // A gauge that comes round again begins empty, and what the last one was full of is owed.
        await mina.ComeBackAfter(TimeSpan.FromDays(7));
        Assert.Equal("1:20 2:0 3:0", await Gauges(mina, atLogin: true));
        Assert.Equal([Goods.PremiumPack5], mina.Post.Select(letter => letter.Attachment!.Goods));
        // A second login must not post the owed reward again.
        await Gauges(mina, atLogin: true);
        Assert.Single(mina.Post);
    }

    [Fact]
    public async Task WhatIsPutOffHasNoRoomOrWasNeverClaimedGoesToThePostBox()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server);
        mina.Do(call => Array.ForEach([1, 2, 3], gauge => PointRewards.Add(call, gauge, 130)));
        mina.FillCards();
        Assert.Empty(mina.Post);

        // Null puts the choice off, and 0 asks for a reward that finds no room.
        foreach ((int gauge, int? card) in new (int, int?)[] { (1, null), (3, 0) })
        {
            Reply reply = (await mina.Ask("getPointReward", gauge, card)).Succeeded();
            Assert.Empty(reply.Result.AsArray());
            reply.Push("sendCardPackInPostBox");
        }

        // From 130 points each, gauge 1 pays 100 once, gauge 2 pays 60 twice and gauge 3 pays 50
        // twice. The first two letters come from the claims above, the other three from this
        // login.
        Assert.Equal("1:30 2:10 3:30", await Gauges(mina, atLogin: true));
        Assert.Equal(
            [Goods.PointChoice, Goods.PremiumPack5, Goods.FreeDiamond, Goods.FreeDiamond, Goods.PremiumPack5],
            mina.Post.Select(letter => letter.Attachment!.Goods));
    }
}
