/*
 * Checks what players receive, pay and hold on a running test server: goods granted through
 * call.Give, cards drawn from packs, diamond charges, and headphones that refill with time. A test
 * starts its own server, joins a player and then works by two routes: server.Do runs code inside
 * the server for that player, while PlayerClient sends requests as a game client does. What one
 * route changes is often read back through the other, so stored state and the client's view have
 * to agree. Steps within a test build on each other and cannot be reordered.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public class GoodsTests
{
    [Fact]
    public async Task EachKindOfGoodsComesWithItsContextAndWhatIsOwnedOnceComesOnce()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        // A background that the new player lacks, so that its first grant below is new and only
        // its second a duplicate.
        int background =
            server.Do(player, call => call.Catalogue.Rows("LobbyBgData").Select(Row.Code).Except(Backgrounds.Of(call)).First());

        foreach ((string reward, string told, string pushes) in new[]
        {
            ("FreeDiamond 30", """ "item":9,"quantity":30,"context":[] """, ""),
            ("CardSlots 10", """ "item":3,"quantity":10 """, ""),
            ("MemberTicket S 2", """ "item":32,"quantity":2,"context":[{"category":32,"code":1,"count":2}] """, ""),
            ($"Background #{background}", $$""" "item":56,"quantity":1,"context":[{"bgCode":{{background}}}] """, ""),
            ($"Background #{background}", """ "tag":"duplicateItemReward","item":9 """, "duplidateBg"),
            ("Profile #1001", """ "tag":"duplicateItemReward","item":9 """, "duplidateProfile"),
            ("LiveThemeSound #4", """ "item":59,"quantity":1,"context":[{"code":4 """, ""),
            ("LiveThemeSound #4", """ "tag":"duplicateItemReward","item":9 """, ""),
            ("ArtistPackPackage #2", """ "artistPackCode":2 """, ""),
            ("ArtistPack #2", """ "tag":"duplicateItemReward","item":9 """, ""),
            ("PassPoints 40 #7", """ "item":60,"quantity":40,"context":[{"starPassID":7}] """, ""),
            ("EventChoice 2 #5 A", """ "item":95,"quantity":2,"context":[],"providableItemCode":5 """, ""),
            ("SpecialCard A3 #10011", """ "cardID":10011,"grade":2,"level":3 """, ""),
        })
            server.Do(player, call =>
            {
                // The rows share one player, so their order matters: ArtistPackPackage #2 brings
                // artist pack 2, which makes the ArtistPack row after it a duplicate. Profile 1001
                // is one at once, because a new player already has it.
                Assert.Contains(told.Trim(), JsonSerializer.Serialize(call.Give("gift", Reward.Parse(reward))));
                // Except is a set difference: it drops the mission push and also folds repeated
                // methods into one, so a push sent twice would go unnoticed here.
                Assert.Equal(pushes, string.Concat(call.Pushes.Select(push => push.Method).Except(["updateMissionProgress"])));
            });

        JsonNode user = (await player.SignIn()).Result["user"]!;
        // A new player has 100 free diamonds and 200 card slots. The table adds 30 diamonds and 10
        // slots, and its four duplicates are paid in diamonds.
        Assert.Equal((130 + 4 * Giving.DuplicateDiamonds, 210), ((int)user["freeDiamond"]!, (int)user["maxCardInvenCount"]!));
        Assert.Equal("""[{"category":32,"code":1,"count":2}]""", (await player.Ask("Store.getConsumableItemCount")).Result.ToJsonString());
        Assert.Equal("[4]", (await player.Ask("LiveThemeBook.getList")).Result["liveThemeSounds"]!.ToJsonString());
        // The EventChoice of quantity 2 leaves two letters, not one letter with quantity 2.
        Assert.Equal(2, (await player.Ask("PostBox.getMessageList")).Result.AsArray().Count(letter => (int?)letter!["provideItem"] == 95));
    }

    [Fact]
    public async Task CardsThatDoNotFitWaitInThePostBoxUnlessTheCallRefuses()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        await player.Ask("PostBox.getMessageList");
        server.Do(player, call =>
        {
            // The inventory has 200 slots. 195 cards go in, the next 10 would make 205 and are
            // posted, and the last 5 still fit exactly, so a reward that is put aside does not
            // hold back a smaller one behind it.
            List<Grant> grants = call.Give(
                "gift", new Reward(Goods.NormalPack, 195), new(Goods.PremiumPack10, 10), new(Goods.PremiumPack5, 5));
            Assert.Equal([195, 5], grants.Select(grant => grant.Cards.Count));
            Assert.Superset(new HashSet<string> { "sendCardPackInPostBox", "exceedMaxCardInventory" },
                call.Pushes.Select(push => push.Method).ToHashSet());
            // The inventory is now full, so even one card is too many. With WhenFull.Refuse the
            // call throws instead of posting the card.
            Refusal refusal = Assert.Throws<Refusal>(() => call.Give("gift", WhenFull.Refuse, new Reward(Goods.NormalPack)));
            Assert.Equal(InventoryFull, refusal.Code);
        });

        JsonNode letter = (await player.Ask("PostBox.getMessageList")).Result.AsArray()
            .Single(letter => (string)letter!["subject"]! == "Locale@1")!;
        Assert.Equal((30, 10), ((int)letter["provideItem"]!, (int)letter["quantity"]!));
        // After a new sign-in the push would be misread, until the list has been fetched.
        await player.SignIn();
        server.Do(player, call =>
        {
            call.Post(new Letter { Subject = "Hello", Body = "" });
            Assert.Empty(call.Pushes);
        });
    }

    [Fact]
    public async Task PacksHoldOnlyWhatCanBeDrawnAndEveryKindCanBeOpened()
    {
        await using RunningServer server = await RunningServer.Start();
        server.Do(await PlayerClient.Join(server, "Pico"), call =>
        {
            IReadOnlyDictionary<int, MasterCard> cards = MasterCard.All(call.Catalogue);
            // Packs.Draw is called directly rather than through Give, so 5000 cards come back
            // regardless of the slots. The large number makes the share of R cards below steady
            // enough to test.
            DrawnCard[] drawn = Packs.Draw(call, new Reward(Goods.PremiumPack, 5000));
            Assert.DoesNotContain(drawn.Select(card => cards[card.Card]), card =>
                card.IsMaterial || card.IsLimited || card.Weight == 0 || card.Group == 9999 || card.Row.Time("timeEndAt") < call.Now);
            // The bounds are 1 and 3.2 percent of the 5000 draws.
            Assert.InRange(drawn.Count(card => card.Grade == CardGrade.R), 50, 160);
            Assert.DoesNotContain(drawn, card => card.Grade == CardGrade.C);

            // Indexing the first card also proves that no kind of card goods comes up empty.
            foreach (Goods goods in Enum.GetValues<Goods>().Where(GoodsKinds.IsCards))
                Assert.Equal(goods == Goods.MaterialCard, cards[Packs.Draw(call, new Reward(goods))[0].Card].IsMaterial);
            Assert.All(Packs.Draw(call, new Reward(Goods.LimitedPack, 20)), card => Assert.True(cards[card.Card].IsLimited));
        });
    }

    [Fact]
    public async Task APriceTakesPaidMoneyFirstAndAShortageTakesNothingAndTellsTheBalance()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        server.Do(player, call =>
        {
            call.Give("", new Reward(Goods.Diamond, 20));
            // The 20 paid diamonds go first and the other 55 come from the 100 free ones, which
            // leaves 0 paid and 45 free.
            call.Take(Currency.Diamond, 75);
        });

        Reply refused = await player.Ask("Account.changeNickname", "Mochi");
        Assert.Equal((NotEnoughDiamonds, "[0,45]"), (refused.Code, refused.Push("diamondStatus").ToJsonString()));
    }

    /// <summary>
    /// One headphone returns per 300 seconds up to a cap of 5, and unused seconds carry over: from
    /// 1 headphone, 299 + 701 seconds make 1000, which gives 3 and keeps 100, so 199 + 1 more
    /// complete the next. Spending from a full 5 starts the count at that moment. After 600 seconds
    /// at 7, spending 3 leaves 4, and the time already passed fills it to 5 at once.
    /// </summary>
    [Fact]
    public async Task HeadphonesComeBackAsClientsCountThem()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");

        // Seconds that pass, headphones then spent (or given), and how many are left.
        foreach ((int seconds, int spent, int left) in new[]
        {
            (9000, 4, 1), (299, 0, 1), (701, 0, 4), (199, 0, 4), (1, 0, 5), (50, 1, 4), (299, 0, 4), (1, -2, 7),
            // From above the cap the count does not start again.
            (600, 3, 5), (0, 5, 0),
        })
        {
            server.Clock.Advance(TimeSpan.FromSeconds(seconds));
            if (spent > 0)
                server.Do(player, call => Headphones.Spend(call, spent));
            if (spent < 0)
                server.Do(player, call => call.Give("", new Reward(Goods.FreeHeadphone, -spent)));
            // The seconds stand on both sides only so that a failure shows which row it came from.
            Assert.Equal((seconds, left), (seconds, (int)(await player.SignIn()).Result["user"]!["freeHeadphone"]!));
        }
        Assert.Equal(NotEnoughHeadphones, Assert.Throws<Refusal>(() => server.Do(player, call => Headphones.Spend(call, 1))).Code);

        // The machine's clock was a week ahead.
        server.Clock.Advance(TimeSpan.FromDays(7));
        // Spends all that is held, which puts the start of the count a week into the future once
        // the clock goes back.
        server.Do(player, call => Headphones.Spend(call, Headphones.Recharge(call)));
        server.Clock.Advance(TimeSpan.FromDays(-7));
        // Recharge must restart the count from the corrected time. Otherwise the 300 seconds below
        // would bring nothing until the week had passed.
        Assert.Equal(0, server.Do(player, Headphones.Recharge));
        server.Clock.Advance(TimeSpan.FromSeconds(300));
        Assert.Equal(1, server.Do(player, Headphones.Recharge));
    }

    [Fact]
    public async Task ABalanceStopsAtWhatClientsCanAddUp()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        server.Do(player, call => call.Give("", Enumerable.Repeat(new Reward(Goods.FreeDiamond, int.MaxValue), 3)
            .Append(new Reward(Goods.Diamond, int.MaxValue))));
        JsonNode user = (await player.SignIn()).Result["user"]!;
        // The limit holds for paid and free diamonds together, not for each. They are added as
        // long, so that a sum over int.MaxValue fails the test instead of wrapping round.
        Assert.InRange((long)user["diamond"]! + (long)user["freeDiamond"]!, 2_000_000_000, int.MaxValue);
    }
}
