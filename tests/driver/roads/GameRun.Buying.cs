using Dapper;
using Glimmerix.App;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

partial class GameRun
{
    /// <summary>Says in the practice store's dialog how the payment ends.</summary>
    public void AnswerTill(PracticeStorePopup.Choice choice)
    {
        PracticeStorePopup till = WaitForPopup<PracticeStorePopup>();
        Wait(0.3);
        if (choice == PracticeStorePopup.Choice.Pay)
            Touch(till.btnOk!.gameObject!);
        else if (choice == PracticeStorePopup.Choice.Cancel)
            Back();
        else
            Touch($"Btn{choice}");
    }

    /// <summary>Closes the popups of a payment's goods, if any came, and the message about its result.</summary>
    public void CloseResultsOfPayment()
    {
        WaitUntil(static () => !LoadingIndicator.IsActive, "The payment's end");
        TakeRewards();
        Agree<Popup>();
    }

    /// <summary>Buys a package of the shown menu that fills a gauge, up to the choice of its card.</summary>
    public void FillGauge(short package)
    {
        Touch(Product(package).storebutton);
        Agree<StoreBuyPopup>();
        ClosePopupsUntil(static () => Popup.Focused is PointRewardCardSelectPopup);
    }

    /// <summary>For the start of a run: the personal shop holds these rows, of which the first two are cards.</summary>
    public static Action<Server.Call> PersonalShopWith(params int[] goods) => call =>
    {
        Glimmerix.Server.PersonalShop.Show(call);
        IEnumerable<long> places =
            call.Database.Query<long>("SELECT id FROM personalOffers WHERE player = @Player ORDER BY id", new { call.Player });
        foreach ((long id, int code) in places.Zip(goods))
            call.Database.Execute(
                "UPDATE personalOffers SET code = @code, units = @units WHERE id = @id",
                new { id, code, units = Math.Max(1, Glimmerix.Server.Row.Number(call.Catalogue.Row("MyStoreData", code)!, "~units")) });
    };

    /// <summary>From the store: presses the gift button of a product's question, which is hidden there.</summary>
    public void BeginGift(short product)
    {
        Touch(Product(product).storebutton);
        StoreBuyPopup question = WaitForPopup<StoreBuyPopup>();
        Settle(0.4);
        question.Shown.giftClickedCallback!(question);
    }

    /// <summary>To whom the player can send something.</summary>
    public Server.Player[] OtherPlayers(int count) => OnServer(call => call.Database
        .Query<long>(
            "SELECT id FROM players WHERE id <> @Player AND nickname IS NOT NULL ORDER BY id LIMIT @count", new { call.Player, count })
        .Select(id => Glimmerix.Server.Players.Get(call.Database, id)).ToArray());
}
