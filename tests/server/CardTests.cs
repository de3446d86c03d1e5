/*
 * Checks the card rules by asking a running server as a player: equipping, selling, levelling,
 * upgrading, changing themes and registering. Tests put cards and goods straight into the server's
 * data through Give, send requests through Ask, and compare what Held and Has then read back. A
 * refused request is expected to leave the cards as they were. xUnit makes a new instance for each
 * test, so InitializeAsync gives each one its own server and player.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public sealed class CardTests : IAsyncLifetime
{
    /// <summary>
    /// The last digit of a card is its theme and the digits before it the member: 10011 and 10012
    /// share 1001, while 10021 belongs to 1002.
    /// </summary>
    const int First = 10011, SameMember = 10012, OtherMember = 10021, SureBoost = 3;

    // The test's clock starts on a Saturday.
    const double Chance = 150, Discount = 30;

    RunningServer server = null!;
    PlayerClient player = null!;

    public async ValueTask InitializeAsync()
    {
        server = await RunningServer.Start();
        player = await PlayerClient.Join(server, "Pico");
    }

    public ValueTask DisposeAsync() => server.DisposeAsync();

    long Give(int card, CardGrade grade = CardGrade.C, int level = 1) =>
        server.Do(player, call => Cards.Give(call, call.Player, card, grade, level).Id);

    void Give(Goods goods, int quantity) => server.Do(player, call => call.Give("", new Reward(goods, quantity)));
    Dictionary<long, OwnedCard> Held() => server.Do(player, call => Cards.Of(call.Database, call.Player).ToDictionary(card => card.Id));
    long Has(Goods goods) => server.Do(player, call => Wallet.Open(call.Database, call.Player).GetValueOrDefault(goods));
    Task<Reply> Ask(string method, params object?[] arguments) => player.Ask($"CardInventory.{method}", arguments);
    /// <summary>
    /// The methods take card ids as one JSON text, so no ids give an empty list, not a missing
    /// argument.
    /// </summary>
    static string List(params long[] ids) => JsonSerializer.Serialize(ids);

    [Fact]
    public async Task AMemberWearsOneCardAndSomeCardsFitNoDeck()
    {
        // Equipping the second card takes off the first, as they share a member. The empty list
        // after that changes nothing.
        long first = Give(First), second = Give(SameMember), other = Give(OtherMember);
        (await Ask("multiEquip", List(first, other))).Succeeded();
        (await Ask("equip", second)).Succeeded();
        (await Ask("multiEquip", List())).Succeeded();

        // The first card would replace the second if the call went through, so the final check
        // also shows that one unfit card stops the whole list.
        foreach (int unfit in new[] { SureBoost, 990011, 110061 })
            Assert.Equal(CannotBeEquipped, (await Ask("multiEquip", List(first, Give(unfit)))).Code);
        Assert.Equal([second, other], Held().Values.Where(card => card.IsEquipped).Select(card => card.Id));
    }

    [Fact]
    public async Task ACardInUseIsNeverSoldOrSpentAndNorIsAnythingNamedWithIt()
    {
        PlayerClient stranger = await PlayerClient.Join(server, "Nemo");
        long target = Give(First), spare = Give(First, CardGrade.B), worn = Give(OtherMember), locked = Give(First), leader = Give(First);
        long foreign = server.Do(stranger, call => Cards.Give(call, call.Player, First, CardGrade.C).Id);
        await Ask("equip", worn);
        await Ask("lock", locked, true);
        server.Do(player, call => InfoCards.Change(call, InfoEntry.LeaderCard, leader));
        Give(Goods.RhythmPoint, 5000);
        Dictionary<long, OwnedCard> cards = Held();
        long points = Has(Goods.FreeRhythmPoint);

        // The spare card could be sold on its own, so its survival shows that a refused list isn't
        // carried out by halves. In the last round it's paired with itself, which makes the list
        // name one card twice.
        foreach (long kept in new[] { worn, locked, leader, foreign, spare })
        {
            Assert.True((await Ask("sells", List(spare, kept))).Code < 0);
            Assert.True((await Ask("intensify", target, List(spare, kept), Chance, Discount)).Code < 0);
        }
        Assert.True((await Ask("intensify", target, List(target), Chance, Discount)).Code < 0);
        Assert.Equal(cards, Held());

        (await Ask("sells", List(spare, target))).Succeeded();
        Assert.Equal(points + 400, Has(Goods.FreeRhythmPoint));
        Assert.Equal([worn, locked, leader], Held().Keys);
    }

    [Fact]
    public async Task LevelsStopAtTheTopWhereTheRestIsKeptAndATwinComesOnce()
    {
        Give(Goods.RhythmPoint, 5000);
        foreach (int letters in new[] { 2, 0 })
        {
            long target = Give(First, level: 3), strong = Give(OtherMember, CardGrade.S), boost = Give(SureBoost), left = Give(OtherMember);
            OwnedCard before = Held()[target];
            long points = Has(Goods.RhythmPoint);
            int post = Letters();

            // The call is sealed once and sent twice. The second reply must still report the
            // result, while the price of 420 is taken a single time.
            SealedCall sealedCall =
                player.Seal("CardInventory.intensify", player.Player, player.Token, target, List(strong, boost, left), Chance, Discount);
            await player.Send(sealedCall);
            JsonNode again = (await player.Send(sealedCall)).Succeeded().Result;

            Assert.Equal("[0,0]", again["intensifyResult"]!.ToJsonString());
            Assert.Equal(points - 420, Has(Goods.RhythmPoint));
            // From level 3, the strong card and the boost are enough for level 5, the top, so the
            // last card is left over and stays with the player.
            Assert.Equal([true, false, false, true], new[] { target, strong, boost, left }.Select(Held().ContainsKey));
            Assert.True(Held()[target] is { Level: 5 } after && after.Score > before.Score && after.Energy > before.Energy);
            Assert.Equal(post + letters, Letters());
        }

        int Letters() => server.Do(player, call => Dapper.SqlMapper.ExecuteScalar<int>(call.Database, "SELECT COUNT(*) FROM messages"));
    }

    [Fact]
    public async Task AGradeTakesATwinAndItsPriceAndMakesTheCardStronger()
    {
        long card = Give(First, CardGrade.S, 5), twin = Give(SameMember, CardGrade.S, 5);
        // Empties the free points first, so that the 5600 given below are all the player has.
        // They're the exact price, as the balance of 0 at the end shows.
        server.Do(player,
            call => call.Take(Currency.RhythmPoint, (int)Wallet.Open(call.Database, call.Player).GetValueOrDefault(Goods.FreeRhythmPoint)));
        Assert.Equal(NotEnoughRhythmPoints, (await Ask("upgrade", card, twin, Discount)).Code);

        Give(Goods.RhythmPoint, 5600);
        foreach (long other in new[] { Give(OtherMember, CardGrade.S, 5), Give(First, CardGrade.S, 4), Give(First, CardGrade.A, 5), card })
            Assert.True((await Ask("upgrade", card, other, Discount)).Code < 0);
        (await Ask("upgrade", card, twin, Discount)).Succeeded();

        Assert.True(Held()[card] is { Grade: (int)CardGrade.R, Level: 1, Score: >= 100, Energy: >= 93 });
        Assert.Equal((false, 0), (Held().ContainsKey(twin), Has(Goods.RhythmPoint)));
    }

    /// <summary>
    /// On Saturday both rates are raised and two events run. Two days later, on Monday, both rates
    /// are 1; four days later, on Wednesday, only the discount of 30 holds. A wrong chance is
    /// answered with EventChanged and a wrong discount with UpgradePriceChanged; where both are
    /// wrong, the chance decides.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 150, 30, Ok)]
    [InlineData(0, 2, 1, 30, EventChanged)]
    [InlineData(0, 2, 150, 1, UpgradePriceChanged)]
    [InlineData(2, 0, 1, 1, Ok)]
    [InlineData(2, 0, 150, 30, EventChanged)]
    [InlineData(4, 1, 1, 30, Ok)]
    public async Task AnUpgradeHoldsOnlyAtTheRatesOfTheDay(int daysLater, int events, double chance, double discount, ResponseCode code)
    {
        server.Clock.Advance(TimeSpan.FromDays(daysLater));
        await player.SignIn();

        Assert.Equal(events, (await player.Call("Promotion.getGMEventInfo", 0)).Result["gmEventList"]!.AsArray().Count);
        Assert.Equal(code, (await Ask("intensify", Give(First), List(Give(SureBoost)), chance, discount)).Code);
    }

    [Fact]
    public async Task AnExchangeChangesOnlyTheThemeAndTakesAChangerOnlyWhenItDoes()
    {
        long card = Give(First, CardGrade.A, 3), lone = Give(90051);
        await Ask("equip", card);
        OwnedCard before = Held()[card];
        Assert.Equal(NoThemeChanger, (await Ask("changeTheme", card)).Code);

        Give(Goods.ThemeChanger, 1);
        // The only changer has to survive this refusal, or the next call would fail.
        Assert.Equal(NoOtherTheme, (await Ask("changeTheme", lone)).Code);
        (await Ask("changeTheme", card)).Succeeded();

        // With its old theme put back, the card must equal its former self, so its grade, its
        // level and its being worn are kept.
        Assert.Equal(before, Held()[card] with { Card = First });
        Assert.Equal((First / 10, false), (Held()[card].Card / 10, Held()[card].Card == First));
        Assert.Equal(0, Has(Goods.ThemeChanger));
    }

    [Fact]
    public async Task AThemeEarnsThePointsOfTheLowestGradeAmongAllItsShownCards()
    {
        // The sixth member of this group is hidden.
        long[] four = [.. Enumerable.Range(1, 4).Select(member => Give(110001 + member * 10, CardGrade.R))];
        // Cards 110011 to 110041 cover four of the five shown members, so there are no points yet.
        // A fifth of grade B sets the theme at 20, though the others are R; once there's an R for
        // that member too, it's 100.
        Assert.Equal("[]", await Register(four));
        Assert.Equal("""[{"groupID":11,"themeID":1101,"themePoint":20}]""", await Register(Give(110051, CardGrade.B)));
        Assert.EndsWith(":100}]", await Register(Give(110051, CardGrade.R)));
        Assert.Equal(await Register(), (await player.Ask("CardBook.getList", player.Player)).Result["themePointList"]!.ToJsonString());

        async Task<string> Register(params long[] ids) => (await player.Ask("CardBook.regist", List(ids))).Result.ToJsonString();
    }
}
