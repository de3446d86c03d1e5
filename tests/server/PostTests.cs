/*
 * Tests the post box: taking, deleting, gathering and expiry of letters, choices of cards, and the
 * circulars. Most tests begin with WithEmptyBox, because joining already brings letters that would
 * spoil the comparisons. Post puts a letter in directly on the server, while taking and reading go
 * through the client's calls; Box and Ids show what is left afterwards.
 */
using System.Text.Json.Nodes;
using Dapper;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public sealed class PostTests
{

    static async Task<PlayerClient> WithEmptyBox(RunningServer server, string name = "Mina")
    {
        PlayerClient player = await PlayerClient.Join(server, name);
        server.Do(player, call => call.Database.Execute("DELETE FROM messages WHERE player = @Player", new { call.Player }));
        return player;
    }

    /// <summary>
    /// Returns the letter's id. Without goods it is a letter of words only.
    /// </summary>
    static long Post(RunningServer server, PlayerClient player, string? goods, TimeSpan? lifetime = null)
    {
        var letter = new Letter
        {
            Subject = "Hello", Body = "", Attachment = goods is null ? null : Reward.Parse(goods), Lifetime = lifetime,
        };
        return server.Do(player, call => call.Post(letter));
    }

    static async Task<JsonNode[]> Box(PlayerClient player) => [.. (await player.Ask("PostBox.getMessageList")).Result.AsArray()!];

    static async Task<long[]> Ids(PlayerClient player) => [.. (await Box(player)).Select(message => (long)message["objectID"]!)];

    [Fact]
    public async Task AMessageIsTakenOnceByItsOwnerBeforeItExpires()
    {
        await using RunningServer server = await RunningServer.Start();
        (PlayerClient player, PlayerClient other) = (await WithEmptyBox(server), await WithEmptyBox(server, "Pico"));
        long diamonds = Post(server, player, "FreeDiamond 7"), words = Post(server, player, goods: null);
        long brief = Post(server, player, "FreeDiamond 9", TimeSpan.FromMinutes(1));
        // Exactly the lifetime of the brief letter: it counts as expired at that moment already,
        // not only after it.
        server.Clock.Advance(TimeSpan.FromMinutes(1));

        // The order counts. A stranger is told the same as for a letter already taken. A letter
        // with goods cannot be deleted before they are taken, and one without goods has nothing to
        // take.
        foreach ((PlayerClient who, string call, long id, ResponseCode code) in new[]
        {
            (other, "takeAttachment", diamonds, RewardTaken), (other, "delete", words, RewardTaken),
            (player, "delete", diamonds, RewardNotDue),
            (player, "takeAttachment", brief, RewardExpired), (player, "takeAttachment", words, RewardNotDue),
            (player, "takeAttachment", diamonds, Ok), (player, "takeAttachment", diamonds, RewardTaken), (player, "delete", words, Ok),
        })
            Assert.Equal((call, id, code), (call, id, (await who.Ask($"PostBox.{call}", id, false)).Code));

        Assert.Empty(await Box(player));
        // Ids are not used again, even after the letter was deleted.
        Assert.True(Post(server, player, goods: null) > words);
    }

    [Theory]
    [InlineData("NormalPack 201", InventoryFull)]
    [InlineData("MemberTicket 1000 S", TooManyTickets)]
    public async Task TakingAllLeavesTheChoicesAndWhatHasNoRoom(string tooMuch, ResponseCode refusal)
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await WithEmptyBox(server);
        // None of these is taken along: null is a letter of words only, and the rest wait for a
        // choice.
        string?[] choices = [null, "CardTicket A", "ChosenCard #10011", "PointChoice", "EventChoice #1"];
        long[] left = Array.ConvertAll([.. choices, tooMuch], goods => Post(server, player, goods));
        foreach (string goods in new[] { "PremiumPack 2", "FreeDiamond 7", "Background #9", "Background #9", "PremiumPack 3" })
            Post(server, player, goods);

        Reply reply = (await player.Ask("PostBox.takeAttachmentAll")).Succeeded();
        // Grants of the same goods are added up, here 2 + 3 = 5 packs. The second background is a
        // duplicate by then and turns into 20 of goods 9, the number under which the free diamonds
        // appear too.
        Assert.Equal(
            ["takeAttachment 1 5", "takeAttachment 9 7", "takeAttachment 56 1", "duplicateItemReward 9 20"],
            reply.Result.AsArray().Select(grant => $"{grant!["tag"]} {grant["item"]} {grant["quantity"]}"));
        Assert.Equal(tooMuch.StartsWith("NormalPack"), reply.Json["invoke"]!.ToJsonString().Contains("exceedMaxCardInventory"));
        Assert.Equal(left, await Ids(player));
        // Now that nothing else can be taken, the answer names what stands in the way.
        Assert.Equal(refusal, (await player.Ask("PostBox.takeAttachmentAll")).Code);
    }

    [Fact]
    public async Task LettersOfAKindGatherInThoseOfAnOpenBoxWithAtMostAPackOfCards()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await WithEmptyBox(server);
        var letter = new Letter { Subject = "Left", Body = "" };
        void Post() => server.Do(player, call => call.Post(letter, Reward.Parse("NormalPack 4"), Reward.Parse("FreeDiamond 5")));
        Post();
        long[] shown = await Ids(player);
        // With the first, six rounds bring 24 packs and 30 diamonds. A letter holds up to ten
        // packs: 4, then 8, then 2 of the next 4 fill it and the other 2 begin a new one, until
        // there are 10, 10 and 4. The diamonds gather in one letter.
        for (int day = 1; day < 6; day++)
            Post();

        Assert.Equal(["0 10", "9 30", "0 10", "0 4"], (await Box(player)).Select(one => $"{one["provideItem"]} {one["quantity"]}"));
        // The letters the player had already seen are the ones that grew, so their ids still hold.
        Assert.Equal(shown, (await Ids(player))[..2]);
    }

    [Theory]
    [InlineData("CardTicket S", "selectCardAvailable", "\"code\":1", 1)]
    [InlineData("PointChoice S", "limitedSelectCard", "\"grade\":3,\"themeList\":[\"101\"", 1)]
    [InlineData("EventChoice S #1", "eventSelectCard", "\"groupList\":[\"3\",\"4\"]", 10011)]
    public async Task AChoiceStaysUntilACardOnOfferIsPicked(string goods, string push, string told, int notOnOffer)
    {
        const int Card = 30011;
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await WithEmptyBox(server);
        long id = Post(server, player, goods);

        // Taking only opens the offer: nothing is granted, and the push tells what can be picked.
        // A pick outside the offer leaves the letter in place, so the next pick succeeds.
        Reply offer = (await player.Ask("PostBox.takeAttachment", id, false)).Succeeded();
        Assert.Empty(offer.Result.AsArray());
        Assert.Contains(told, offer.Push(push).ToJsonString());
        Assert.Equal(NotOnOffer, (await player.Ask("PostBox.takeAttachmentSelectItem", id, notOnOffer, false)).Code);

        JsonNode card = (await player.Ask("PostBox.takeAttachmentSelectItem", id, Card, false)).Succeeded().Result[0]!["context"]![0]!;
        Assert.Equal((Card, (int)CardGrade.S), ((int)card["cardID"]!, (int)card["grade"]!));
        Assert.Equal(RewardTaken, (await player.Ask("PostBox.takeAttachmentSelectItem", id, Card, false)).Code);
    }

    [Fact]
    public async Task EachCircularComesOnceOnItsDayAndTheTickerKeepsItsVersion()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Mina");
        long[] first = await Ids(player);
        int version = (int)(await player.Ask("PostBox.pullNoticeMessage", 0)).Result["version"]!;
        await player.SignIn();
        Assert.NotEmpty(first);
        Assert.Equal(first, await Ids(player));
        Assert.DoesNotContain(await Box(player), message => message["sender"] is not null);

        const int Thai = 10;
        (await player.Ask("Account.changeLanguage", Thai)).Succeeded();
        server.Clock.Advance(TimeSpan.FromDays(1));
        await player.SignIn();
        // The next day's circular has a sender, which none had before, and its text follows the
        // language just set.
        JsonNode gift = Assert.Single(
            await Box(player), message => (string)message["subject"]! == "Locale@9" && message["sender"] is not null);
        Assert.Matches(@"\p{IsThai}", (string)gift["description"]!);
        Assert.InRange(version, 1, short.MaxValue);
        // Who already has this version gets the same number back, even a day later and in another
        // language.
        Assert.Equal(version, (int)(await player.Ask("PostBox.pullNoticeMessage", version)).Result["version"]!);
    }
}
