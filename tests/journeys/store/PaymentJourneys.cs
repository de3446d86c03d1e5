/*
 * Buys products for money through the practice store, breaks the process at a chosen step and
 * checks that the goods arrive exactly once. A purchase passes through a begin call, the payment,
 * a check by the server and a confirmation, and each of these can be delayed, refused or robbed of
 * its answer. CountFromNow takes a baseline first, Purchase runs one purchase to its result, and
 * after a restart or new sign-in AssertSettled compares the gain and the number of open payments.
 * The entries of kinds are used by index, so their order matters to the tests.
 */
using Dapper;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Pass;
using Glimmerix.Rewards;
using Glimmerix.Server;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Stores.StoreControl;
using static Glimmerix.Stores.StoreControl.IAP_RESULT;
using Choice = Glimmerix.Stores.PracticeStorePopup.Choice;
using Way = Glimmerix.Accounts.TitleLoginPopup.LOGIN_INDEX;

namespace Glimmerix.Tests;

/// <summary>What was paid for arrives exactly once, and nothing else does, whatever happens on the way.</summary>
public sealed class PaymentJourneys
{
    const short Background = 11, ArtistPack = 1;
    /// <summary>
    /// These texts are compared with what CountFromNow builds, so order, wording and plural have to
    /// match it exactly.
    /// </summary>
    const string Nothing = "0 diamonds, 0 coins, 0 cards, 0 backgrounds, 0 passes, 0 artist packs";
    /// <summary>
    /// What the first entry of kinds brings.
    /// </summary>
    const string Package = "300 diamonds, 0 coins, 10 cards, 0 backgrounds, 0 passes, 0 artist packs";
    /// <summary>
    /// The sum over one purchase of each kind; its 360 diamonds are the package's 300 and the 60 of
    /// the diamond pack.
    /// </summary>
    const string Everything = "360 diamonds, 40 coins, 10 cards, 1 backgrounds, 1 passes, 1 artist packs";

    /// <summary>One product of each kind that is sold for money.</summary>
    static readonly (string Check, Action<OnPurchaseResultCallback> Buy)[] kinds =
    [
        ("Store.buyRecommendItemCheck", static done => BuyRecommendIAP(RecommendStoreControl.Map[1], done)),
        ("Store.buyDiamondCheck", static done => BuyDiamond(DiamondStoreControl.Map[1], done)),
        ("Store.buyPopupStoreCheck", static done => BuyPopup(PopupListStoreControl.Map[3], done)),
        ("Store.buyLobbyBgItemCheck", static done => BuyMyLobbyBgIAP(LobbyBgStoreDataControl.Map[Background], done)),
        ("StarPass.buyPremiumPassCheck", static done => BuyStarPassIAP(Pass, done)),
        ("Store.buyArtistPackCheck", static done => BuyArtistPackIAP(ArtistStoreDataControl.Map[ArtistPack], done)),
    ];

    /// <summary>
    /// Looked up anew at each use, so after a change of season it gives another pass. A test that
    /// needs the old one keeps it in a local.
    /// </summary>
    static StarPassStoreControl.Data Pass => StarPassStoreControl.Map.Values.First(static pass => pass.IsDisplayedSellPass());

    [Fact]
    public void TheStoreAsksWhatTheTablesSay()
    {
        using var game = GameRun.NewPlayer();
        DiamondStoreControl.Data diamonds = DiamondStoreControl.Map[1];
        var expected = new GXP.PriceInfo(diamonds.Sku!, $"${diamonds.Price}", diamonds.Price, diamonds.Price, "USD");
        Assert.Equal(expected, GXP.GetPrice(diamonds.Sku));
        Assert.Contains("\"Symbol\": \"$\"", expected.ToString());
    }

    /// <summary>
    /// Each row gives the answer at the till, what gets lost, the result told to the buyer and what
    /// has arrived after a restart. Choice.Twice expects the same goods as Choice.Pay, so paying
    /// twice must not deliver twice.
    /// </summary>
    [Theory]
    [InlineData(Choice.Pay, "", Ok, Everything)]
    [InlineData(Choice.Twice, "", Ok, Everything)]
    [InlineData(Choice.Cancel, "", Cancel, Nothing)]
    [InlineData(Choice.Fail, "", Except, Nothing)]
    [InlineData(Choice.Wait, "", Deferred, Everything)]
    [InlineData(Choice.Spoil, "", InvalidPurchaseExcept, Everything)]
    [InlineData(Choice.Pay, "the check", NetworkExcept, Everything)]
    [InlineData(Choice.Pay, "its answer", NetworkExcept, Everything)]
    [InlineData(Choice.Pay, "the confirmation", Ok, Everything)]
    public void EveryKindOfPurchaseIsSettledByTheNextStart(Choice choice, string lost, IAP_RESULT told, string arrived)
    {
        using var game = GameRun.NewPlayer();
        Func<string> gained = CountFromNow(game);
        foreach ((string check, Action<OnPurchaseResultCallback> buy) in kinds)
        {
            // Drop lets the server do its work and loses the answer, so the goods are already
            // there. Refuse keeps the call from taking effect, so they arrive with the next start.
            if (lost == "its answer")
                game.Server.Drop(check);
            else if (lost != "")
                game.Server.Refuse(lost == "the check" ? check : "PracticeStore.confirm");
            // The check's name is compared along with the result so that a failure tells which
            // kind it was.
            Assert.Equal((check, told), (check, Purchase(game, buy, choice)));
            game.Settle(0.2);
        }
        // Before the restart, goods are there if the buyer was told Ok or if nothing but the
        // check's answer was lost. Otherwise nothing may have been given yet.
        Assert.Equal(told == Ok || lost == "its answer" ? Everything : Nothing, gained());

        game.Restart();
        AssertSettled(game, gained, arrived);
        bool[] has =
        [
            MyLobbyControl.IsHaveBgState(Background), StarPassControl.StarPassPremiumState(Pass.StarPassID),
            ArtistPackDataControl.Find(ArtistPack)!.Purchased,
        ];
        // The count is made on the server; these flags show that the client knows of background,
        // pass and artist pack too.
        Assert.All(has, one => Assert.Equal(arrived == Everything, one));
    }

    [Theory]
    [InlineData("Store.buyRecommendItemBegin", Nothing)]
    [InlineData("PracticeStore.pay", Package)]
    [InlineData("Store.buyRecommendItemCheck", Package)]
    [InlineData("PracticeStore.confirm", Package)]
    public void TheGameMayBeKilledAfterAnyStep(string step, string arrived)
    {
        using var game = GameRun.NewPlayer();
        Func<string> gained = CountFromNow(game);
        game.Server.Delay(step, 10);
        // The result is ignored, because the game is ended before the purchase can report one.
        kinds[0].Buy(static _ => { });
        // When the begin call itself is held, the till never opens and there is nothing to answer.
        if (arrived != Nothing)
            game.AnswerTill(Choice.Pay);
        // A held call means that the game has reached exactly this step, and there it is killed.
        game.WaitUntil(() => game.Server.Held > 0, step);

        // The device's own note of the order isn't needed, either.
        game.RestartToLogos(static () => Engine.Preferences.DeleteKey("glimmerix.package.1"));
        game.ReachLobby();
        AssertSettled(game, gained, arrived);
    }

    [Fact]
    public void APaymentWhoseAnswerIsLostIsNotTakenAgain()
    {
        using var game = GameRun.NewPlayer();
        Func<string> gained = CountFromNow(game);
        // The payment is taken, but the game doesn't hear of it. The till is answered once, so the
        // goods have to come from that one payment.
        game.Server.Drop("PracticeStore.pay");
        game.OpenStore(100);
        game.Touch(game.Product(1).storebutton);
        game.Agree<StoreBuyPopup>();
        game.AnswerTill(Choice.Pay);
        game.ClosePopupsUntil(static () => ProvideControl.IsShowing);
        game.CloseResultsOfPayment();
        AssertSettled(game, gained, Package);
    }

    [Fact]
    public void ASignInThatCannotCheckAPurchaseKeepsItForTheNext()
    {
        using var game = GameRun.NewPlayer();
        Func<string> gained = CountFromNow(game);
        game.Server.Refuse(kinds[0].Check, times: 2);
        Assert.Equal(NetworkExcept, Purchase(game, kinds[0].Buy, Choice.Pay));

        // The game starts anew without the program having ended.
        SystemControl.Reset();
        game.ReachLobby();
        // Two checks were refused, so the third is the one that succeeds; the count shows that the
        // purchase was kept and tried again.
        Assert.Equal(3, game.Server.Calls.Count(static call => call == kinds[0].Check));
        AssertSettled(game, gained, Package);
    }

    [Theory]
    [InlineData(Way.Google)]
    [InlineData(Way.Membership)]
    public void APurchaseLeftOpenArrivesWithTheFirstSignInOnAnotherDevice(Way way)
    {
        using var game = GameRun.Seasoned();
        // The account is linked before the purchase, so that the sign-in on the other device finds
        // the same player.
        game.Link(way);
        Func<string> gained = CountFromNow(game);
        // Waiting leaves the payment open: nothing has arrived when the device is changed.
        Purchase(game, kinds[0].Buy, Choice.Wait);

        game.ChangeDevice();
        game.SignInBy(way);
        AssertSettled(game, gained, Package);
    }

    /// <summary>This works even if the same sign-in fails at another purchase.</summary>
    [Fact]
    public void APassThatIsApprovedAfterItsSeasonOpensTheOneThatRuns()
    {
        using var game = GameRun.NewPlayer();
        // Kept now, because Pass will give another season's pass after the sixty days.
        StarPassStoreControl.Data ended = Pass;
        Purchase(game, kinds[4].Buy, Choice.Wait);
        Purchase(game, kinds[1].Buy, Choice.Wait);
        // The diamond pack's check fails at the coming sign-in, and the pass has to arrive all the
        // same.
        game.Server.Refuse(kinds[1].Check);
        game.ComeBackAfter(TimeSpan.FromDays(60));
        Assert.Contains(game.ReachLobby(), static said => said.Contains("Your premium pass has arrived."));
        StarPassControl.DataInfo open = Assert.Single(StarPassControl.DisplayDatas.Values, static pass => pass.IsPremium);
        // The premium is on a different pass from the one shown at the purchase, yet it was opened
        // by the same product, as the equal Sku shows.
        Assert.NotEqual(ended.StarPassID, open.Row.StarPassID);
        Assert.Equal(ended.Sku, open.PremiumPassOpenItem!.Sku);
    }

    /// <summary>
    /// The first statement makes the order's product unknown, the second the payment's. Both strike
    /// the diamond pack and spare the package.
    /// </summary>
    [Theory]
    [InlineData("UPDATE orders SET code = 999, sku = 'glimmerix.gone' WHERE shelf = 'DiamondStoreData'")]
    [InlineData("UPDATE payments SET sku = 'glimmerix.gone' WHERE sku LIKE '%diamonds%'")]
    public void APurchaseWhoseProductIsGoneStaysOpenAndBarsNothing(string removal)
    {
        using var game = GameRun.NewPlayer();
        Func<string> gained = CountFromNow(game);
        Purchase(game, kinds[0].Buy, Choice.Wait);
        Purchase(game, kinds[1].Buy, Choice.Wait);
        game.OnServer(call => call.Database.Execute(removal));

        game.Restart();
        // The package arrives although the other purchase can't be settled, and that one stays
        // behind as the single open payment.
        AssertSettled(game, gained, Package, open: 1);
    }

    [Fact]
    public void APurchaseThatIsRefusedForGoodIsClosedAndItsProductSoldAgain()
    {
        using var game = GameRun.NewPlayer();
        Func<string> gained = CountFromNow(game);
        Purchase(game, kinds[0].Buy, Choice.Wait);
        // While the first payment is open, the same product isn't sold again: the result comes
        // without the till being shown.
        Assert.Equal(Deferred, Purchase(game, kinds[0].Buy, choice: null));
        game.Server.Answer(kinds[0].Check, (Net.ResponseCode)Server.ResponseCode.BadReceipt);

        game.Restart();
        // Nothing was given and no payment is open, so the refused purchase is closed and not
        // merely put off.
        AssertSettled(game, gained, Nothing);
        Assert.Equal(Ok, Purchase(game, kinds[0].Buy, Choice.Pay));
    }

    [Fact]
    public void ATicketThatArrivesWithTheNextStartIsCountedOnce()
    {
        using var game = GameRun.NewPlayer();
        Assert.Equal(Deferred, Purchase(game, static done => BuyPopup(PopupListStoreControl.Map[4], done), Choice.Wait));
        game.Restart();
        // A ticket isn't among the goods that CountFromNow lists, so a double count would show as
        // a difference between client and server.
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AProductWhoseConfirmationWasLostIsSoldAgainAtOnce()
    {
        using var game = GameRun.NewPlayer();
        Func<string> gained = CountFromNow(game);
        // No confirmation gets through until Behave is called, so each of the three purchases
        // starts while the earlier ones are unconfirmed.
        game.Server.Refuse("PracticeStore.confirm", times: int.MaxValue);
        for (int time = 0; time < 3; time++)
            Assert.Equal(Ok, Purchase(game, kinds[1].Buy, Choice.Pay));

        game.Server.Behave();
        game.Restart();
        // Three packs of 60 diamonds make 180, and the restart has confirmed all three payments.
        AssertSettled(game, gained, "180 diamonds, 0 coins, 0 cards, 0 backgrounds, 0 passes, 0 artist packs");
    }

    [Fact]
    public void ASilentStoreIsGivenUpAndSellsNothing()
    {
        using var game = GameRun.NewPlayer();
        // The store answers five seconds later than the game is willing to wait for its products.
        game.Server.Delay("PracticeStore.start", ReadProductTimeout + 5);
        game.Restart();

        // Without the store's prices, the text is made from the given amount: 1200.5 becomes
        // "1,200.5" without a currency.
        GetLocalizedPriceString(RecommendStoreControl.Map[1].Sku, 1200.5, out _, out string price);
        Assert.Equal((false, "1,200.5", Except), (IapEnabled, price, Purchase(game, kinds[0].Buy, choice: null)));
    }

    /// <summary>
    /// Each row gives the server's code, the notice expected for it and whether the game goes back
    /// to the title afterwards.
    /// </summary>
    [Theory]
    [InlineData(-6009, LocaleCodes.FAILED_IAP_POP_MSG_ALREADY, true)]
    [InlineData(-6011, LocaleCodes.STORE_BUY_EXCEEDED_NUMBER_POP_MSG, false)]
    [InlineData(-6024, LocaleCodes.FAILED_IAP_POP_MSG, true)]
    [InlineData(-6028, LocaleCodes.FAILED_IAP_CRITICAL_ERROR_POP_MSG, true)]
    public void TheStoreTellsWhyACheckHasFailed(int code, int notice, bool restarts)
    {
        using var game = GameRun.NewPlayer();
        int diamonds = UserControl.PaidDiamond;
        game.Server.Answer(kinds[1].Check, (Net.ResponseCode)code);
        game.OpenStore(3000);
        game.Touch(game.Product(1).storebutton);
        game.Agree<StoreBuyPopup>();
        game.AnswerTill(Choice.Pay);
        game.WaitFor(notice);
        game.Agree<Popup>();
        // Without a restart the player is back in the store and the test ends there. Otherwise the
        // sign-in checks the purchase again, past the scripted answer, and its 60 diamonds arrive.
        if (!restarts)
        {
            game.WaitForStore();
            return;
        }

        game.WaitFor(SceneControl.SCENE_TYPE.Title);
        game.ReachLobby();
        Assert.Equal(diamonds + 60, UserControl.PaidDiamond);
    }

    /// <param name="choice">Null for a purchase that never gets as far as the payment.</param>
    static IAP_RESULT Purchase(GameRun game, Action<OnPurchaseResultCallback> buy, Choice? choice)
    {
        // A list keeps each call of the callback, so Assert.Single also fails if a purchase
        // reports twice. The short pause before it leaves time for a second report.
        List<IAP_RESULT> results = [];
        buy(purchase => results.Add(purchase.Result));
        if (choice != null)
            game.AnswerTill(choice.Value);
        game.WaitUntil(() => results.Count > 0, "The purchase's end", 2 * GameRun.Patience);
        game.Settle(0.2);
        return Assert.Single(results);
    }

    /// <summary>
    /// Compares client and server first, then the gain and the open payments. Any state but 2
    /// counts as open, and the query covers the whole table, not one player.
    /// </summary>
    static void AssertSettled(GameRun game, Func<string> gained, string arrived, int open = 0)
    {
        game.AssertInStepWithServer();
        int unconfirmed = game.OnServer(static call => call.Database.ExecuteScalar<int>("SELECT COUNT(*) FROM payments WHERE state <> 2"));
        Assert.Equal((arrived, open), (gained(), unconfirmed));
    }

    /// <summary>Counts on the server. A background that is given twice would show up as diamonds.</summary>
    static Func<string> CountFromNow(GameRun game)
    {
        string[] names = ["diamonds", "coins", "cards", "backgrounds", "passes", "artist packs"];
        // The baseline is taken at once, so this has to be called before the purchase; the
        // returned function counts anew each time and gives the difference.
        int[] before = Count();
        return () => string.Join(", ", Count().Select((count, i) => $"{count - before[i]} {names[i]}"));

        // The pattern "is var" always matches and serves to name the wallet within the expression,
        // so the empty array is never returned. The values must stand in the order of names, and
        // paid and free diamonds are added together.
        int[] Count() => game.OnServer<int[]>(static call => Wallet.Open(call.Database, call.Player) is var wallet ?
        [
            wallet.GetValueOrDefault(Goods.Diamond) + wallet.GetValueOrDefault(Goods.FreeDiamond),
            wallet.GetValueOrDefault(Goods.FreeQuorvaCoin), Server.Cards.Count(call.Database, call.Player), Backgrounds.Of(call).Count(),
            call.Database.ExecuteScalar<int>("SELECT COUNT(*) FROM passes WHERE player = @Player AND isPremium", new { call.Player }),
            Belongings.Of(call, Goods.ArtistPack).Count(),
        ] : []);
    }
}
