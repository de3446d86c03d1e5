/*
 * Plays purchases for cash against a running server: open an order, pay for it, have the receipt
 * checked, then confirm the transaction. Pay returns the order, the receipt and the transaction,
 * so a test can take the later steps late, twice or out of turn, while BuyForCash stands where a
 * purchase simply has to succeed. A payment made with waits: true is refused as a receipt at
 * first, and is redeemed in a test that has called PracticeStore.start since. Each test starts its
 * own server, so no orders or clock changes pass from one to another.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;
using static Glimmerix.Tests.Customer;

namespace Glimmerix.Tests;

public sealed class OrderTests
{
    const string Sixty = "glimmerix.diamonds.60";

    [Fact]
    public async Task OnlyTheReceiptOfItsOwnPaymentRedeemsAnOrderAndOnlyOnce()
    {
        await using RunningServer server = await RunningServer.Start();
        (Customer mina, Customer pico) = (await Join(server), await Join(server, name: "Pico"));
        (long Order, string Receipt, string Transaction) paid = await mina.Pay("buyDiamond", 1, Sixty);
        (long Order, string Receipt, string Transaction) waiting = await mina.Pay("buyDiamond", 2, "glimmerix.diamonds.190", waits: true);
        // Begun but not paid, which gives the checks below an order number that exists without a
        // payment behind it.
        long unpaid = (long)await mina.Result("buyDiamondBegin", 6, "1.0.0", 2);
        // The order was opened for code 6, so the product bought above as code 1 can't pay for it.
        // In the next line another player can't pay for it either.
        Assert.NotEqual(Ok, await mina.Code("PracticeStore.pay", Sixty, $"{unpaid}", false));
        Assert.NotEqual(Ok, await pico.Code("PracticeStore.pay", "glimmerix.diamonds.3300", $"{unpaid}", false));
        // Orders and payments have to outlive the process, since the checks below run against the
        // restarted server.
        await server.Restart();

        // The rows run in turn against the same orders. The refusals come first, so the Ok near
        // the end also shows that a failed check uses nothing up, and the last row repeats the
        // good one to get ReceiptUsed. The second row swaps the quoted order number in the
        // receipt's text, which must not make it fit the unpaid order.
        foreach ((Customer who, string check, long order, string receipt, ResponseCode code) in new[]
        {
            (mina, "buyDiamondCheck", unpaid, paid.Receipt, BadReceipt),
            (mina, "buyDiamondCheck", unpaid, paid.Receipt.Replace($"\"{paid.Order}\"", $"\"{unpaid}\""), BadReceipt),
            (mina, "buyDiamondCheck", waiting.Order, waiting.Receipt, BadReceipt),
            (mina, "buyDiamondCheck", -1, paid.Receipt, BadReceipt),
            (mina, "buyDiamondCheck", paid.Order, "", BadReceipt),
            (mina, "buyRecommendItemCheck", paid.Order, paid.Receipt, BadReceipt),
            (pico, "buyDiamondCheck", paid.Order, paid.Receipt, BadReceipt),
            (mina, "buyDiamondCheck", paid.Order, paid.Receipt, Ok),
            (mina, "buyDiamondCheck", paid.Order, paid.Receipt, ReceiptUsed),
        })
            Assert.Equal((check, order, code), (check, order, await who.Code(check, order, receipt, 2)));

        // Nine checks, one of them Ok, credit a single pack of 60.
        Assert.Equal(("Diamond 60", ""), (mina.Money, pico.Money));
    }

    [Fact]
    public async Task AnOpenPurchaseComesAgainAtEachStartAndBarsItsProductUntilItIsConfirmed()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server);
        // Counts the purchases that a start of the store hands over for this one product. Every
        // call is another start.
        async Task<int> Delivered() => (await mina.Result("PracticeStore.start", $"[\"{Sixty}\"]"))["purchases"]!.AsArray().Count;

        (long _, string _, string transaction) = await mina.Pay("buyDiamond", 1, Sixty, waits: true);
        // This confirm comes while the payment still waits and must not close it: the purchase
        // goes on barring code 1 and is handed over by both starts below.
        await mina.Result("PracticeStore.confirm", transaction);
        Assert.Equal(ReceiptUsed, await mina.Code("buyDiamondBegin", 1, "1.0.0", 2));
        Assert.Equal((1, 1), (await Delivered(), await Delivered()));

        // The game also closes a purchase whose goods the server refuses for good. Closing it twice does no harm.
        await mina.Result("PracticeStore.confirm", transaction);
        await mina.Result("PracticeStore.confirm", transaction);
        Assert.Equal(0, await Delivered());
        // Once the purchase is closed, the same code can be bought again.
        await mina.BuyForCash("buyDiamond", 1, Sixty);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(400)]
    public async Task APassThatArrivesAfterItsSeasonOpensTheOneThatRuns(int days)
    {
        const string Starlight = "glimmerix.pass.starlight";
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server);
        // Finds the row on sale at the server's present time, so the result can change once the
        // clock has moved.
        int Newest() => server.Do(mina.Client, call =>
            call.Catalogue.Rows("StarPassStoreData").First(row => row.Text("sku") == Starlight && row.RunsAt(call.Now)).Code());

        (long Order, string Receipt, string Transaction) old = await mina.Pay("StarPass.buyPremiumPass", Newest(), Starlight);
        await mina.ComeBackAfter(TimeSpan.FromDays(days));
        // The old payment is still open and bars a new order for the same sku.
        Assert.Equal(ReceiptUsed, await mina.Code("StarPass.buyPremiumPassBegin", Newest(), "1.0.0", 2));
        JsonNode pass = (await mina.Result("StarPass.buyPremiumPassCheck", old.Order, old.Receipt, 2))["starPassStatus"]!;
        // The late order opens the pass that runs now, not the one that ran when it was paid.
        Assert.Equal((Newest(), true), ((int)pass["starPassID"]!, (bool)pass["premium"]!));
    }

    [Fact]
    public async Task NoLimitIsPassedByOpeningSeveralOrdersAndWhatWasPaidArrivesAfterItsSale()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server);
        long first = (long)await mina.Result("buyPopupStoreBegin", 4, 2);
        (long Order, string Receipt, string Transaction) paid = await mina.Pay("buyPopupStore", 4, "glimmerix.offer.4");
        // Two orders for one offer may be open side by side, but after one is paid the other can't
        // be.
        Assert.NotEqual(Ok, await mina.Code("PracticeStore.pay", "glimmerix.offer.4", $"{first}", false));

        await mina.ComeBackAfter(TimeSpan.FromDays(13));
        await mina.ComeBackAfter(TimeSpan.FromDays(2));
        Assert.Equal(NotOnSale, await mina.Code("buyPopupStoreBegin", 5, 2));
        // Fifteen days after payment the order is still honoured, and the next begin then answers
        // LimitReached because this delivery counts.
        await mina.Result("buyPopupStoreCheck", paid.Order, paid.Receipt, 2);
        Assert.Equal("Diamond 200", mina.Money);
        Assert.Equal(LimitReached, await mina.Code("buyPopupStoreBegin", 4, 2));
    }

    [Fact]
    public async Task APaymentThatIsConfirmedBeforeItsGoodsAreFetchedBringsNone()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server);
        (long Order, string Receipt, string Transaction) early = await mina.Pay("buyRecommendItem", 1, "glimmerix.package.1");
        await mina.Result("PracticeStore.confirm", early.Transaction);
        await mina.BuyForCash("buyRecommendItem", 1, "glimmerix.package.1");
        // Confirming closed the payment before its goods were fetched, so the receipt is bad
        // rather than used, even after a second purchase of the same product.
        Assert.Equal(BadReceipt, await mina.Code("buyRecommendItemCheck", early.Order, early.Receipt, 2));
    }

    [Fact]
    public async Task ADiamondPackBringsTheBonusOfItsEventAsOftenAsThatAllows()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server);
        async Task<string> Buy() =>
            (await mina.BuyForCash("buyDiamond", 3, "glimmerix.diamonds.330")).Result["effectedEvent"]!.ToJsonString();

        // The tuple is evaluated from left to right: the first purchase gets the event's bonus,
        // the second gets none.
        Assert.Equal(($"[{ThisMonth + 1}]", "[]"), (await Buy(), await Buy()));
        // Two packs of 330 make 660, and the bonus of 330 comes once, as free diamonds.
        Assert.Equal("Diamond 660, FreeDiamond 330", mina.Money);
        Assert.Equal($$"""[{"code":{{ThisMonth + 1}},"count":1}]""", (await mina.Result("getPurchaseEvent")).ToJsonString());
    }

    [Fact]
    public async Task WhatIsApprovedAfterItsSaleBringsThatSalesBonusAndLeavesTheNextSaleWhole()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server);
        // Kept from the day of the order, because the bonus is expected from that event even after
        // 31 days.
        int ordered = ThisMonth + 1;
        (long Order, string Receipt, string _) pack = await mina.Pay("buyDiamond", 3, "glimmerix.diamonds.330", waits: true);
        (long Order, string Receipt, string _) offer = await mina.Pay("buyPopupStore", 1, "glimmerix.offer.1", waits: true);
        await mina.ComeBackAfter(TimeSpan.FromDays(31));
        await mina.Result("PracticeStore.start", "[]");

        Assert.Equal($"[{ordered}]", (await mina.Result("buyDiamondCheck", pack.Order, pack.Receipt, 2))["effectedEvent"]!.ToJsonString());
        // The late bonus isn't counted among the uses of the event that runs now. The offer below
        // likewise leaves its new limit untouched.
        Assert.Equal("[]", (await mina.Result("getPurchaseEvent")).ToJsonString());
        await mina.Result("buyPopupStoreCheck", offer.Order, offer.Receipt, 2);
        Assert.Equal(Ok, await mina.Code("buyPopupStoreBegin", 1, 2));
    }

    [Fact]
    public async Task CardsThatWerePaidForAndHaveNoRoomWaitInThePostBox()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server);
        mina.FillCards();

        (await mina.BuyForCash("buyRecommendItem", 1, "glimmerix.package.1")).Push("exceedMaxCardInventory");
        Assert.Equal(10, Assert.Single(mina.Post).Quantity);
    }

    [Fact]
    public async Task OffersAreCountedForEachPlayerByTheirStandingAndByTheDay()
    {
        await using RunningServer server = await RunningServer.Start();
        Customer mina = await Join(server);
        async Task<JsonArray> Left() => (await mina.Result("isAvailablePopupStore", "[6,4,1,99,2]")).AsArray();
        // Gives "code:count" in the order of the codes asked for. 99 is answered with 0, not with
        // an error.
        async Task<string> Counts() => string.Join(' ', (await Left()).Select(offer => $"{offer!["storeCode"]}:{offer["count"]}"));

        Assert.Equal("6:0 4:0 1:0 99:0 2:0", await Counts());

        await mina.ComeBackAfter(TimeSpan.FromDays(1));
        Assert.Equal("6:0 4:1 1:0 99:0 2:0", await Counts());

        await mina.ComeBackAfter(TimeSpan.FromDays(20));
        Assert.Equal("6:1 4:0 1:0 99:0 2:0", await Counts());
        // Index 0 is code 6, the first one asked for. An absence of 20 days opened it, for 14 days
        // from now.
        Assert.Equal(server.Clock.GetUtcNow().AddDays(14).ToUnixTimeMilliseconds(), (long)(await Left())[0]!["endDate"]!);

        // Twenty days in two visits outlast those 14 days, and an absence of ten days doesn't open
        // the offer anew.
        await mina.ComeBackAfter(TimeSpan.FromDays(10));
        await mina.ComeBackAfter(TimeSpan.FromDays(10));
        await mina.BuyForCash("buyPopupStore", 1, "glimmerix.offer.1");
        await mina.BuyForCash("buyPopupStore", 2, "glimmerix.offer.2");
        Assert.Equal("6:0 4:0 1:0 99:0 2:1", await Counts());
        Assert.Equal((LimitReached, NotOnSale), (await mina.Code("buyPopupStoreBegin", 1, 2), await mina.Code("buyPopupStoreBegin", 6, 2)));
        await mina.ComeBackAfter(TimeSpan.FromDays(7));
        // A week later both limits are whole again: one for code 1, two for code 2.
        Assert.Equal("6:0 4:0 1:1 99:0 2:2", await Counts());
    }
}
