/*
 * Registers scenarios for pop-up offers, point gauges, the personal shop and gifts. Each opens a
 * store page or an offer, answers the popups that follow and takes pictures between them.
 * Purchases run through the practice store, so a payment has to be answered and its results closed
 * before the next touch can reach the shop.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

/// <summary>What the store has besides its shelves: pop-up offers, gauges, the personal shop and gifts.</summary>
static class OfferPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("offers", static language => GameRun.NewPlayer(language: language), static game =>
        {
            game.OpenOffersOfSecondDay();
            GameRun.SkipTicker();
            Pictures.AtRest(game, "offers-welcome");
            // Buys the two welcome offers one after the other. The second purchase repeats the
            // same steps but skips the picture of the till, so that name is used just once.
            for (int offer = 0; offer < 2; offer++)
            {
                game.Touch("BtnBuy");
                game.Agree<StoreBuyPopup>();
                game.WaitForPopup<PracticeStorePopup>();
                game.Wait(0.5);
                if (offer == 0)
                    Pictures.OnTheWay("offers-till");
                game.AnswerTill(PracticeStorePopup.Choice.Pay);
                game.CloseResultsOfPayment();
            }
            Pictures.AtRest(game, "offers-sold-out");

            // Offers for everybody come only to players who are no longer newcomers.
            foreach (int days in (int[])[8, 6])
            {
                // The absences add up with the one after the loop: 8 + 6 + 1 = 15 days. The lobby
                // is reached after each of the first two, so that every return is played through
                // before the next absence.
                game.ComeBackAfter(TimeSpan.FromDays(days));
                game.ReachLobby();
            }
            game.ComeBackAfter(TimeSpan.FromDays(1));
            game.ReachOffers();
        });

        Pictures.Add("points", static game =>
        {
            game.OpenStore(101);
            Pictures.AtRest(game, "points-gauge");
            game.TouchStoreMenu(100);
            Pictures.AtRest(game, "points-gauges");
            // The gauge has to be filled before there is a choice of cards to photograph and pick
            // from.
            game.FillGauge(2);
            Pictures.AtRest(game, "points-choice");
            game.PickCard(0, 0);
        });

        Pictures.Add("myshop", static game =>
        {
            game.OpenStore(6000);
            game.Touch(game.Product(1).btnDetail);
            Pictures.AtRest(game, "myshop-detail");
            game.Back();
            game.Touch(game.Product(1).storebutton);
            Pictures.AtRest(game, "myshop-buy");
            game.Back();
            game.Touch(game.Product(5).storebutton);
            game.Agree<StoreBuyPopup>();
            Pictures.AtRest(game, "myshop-box");
            game.Touch("BtnTouch");
            // Stops while the box is still opening; the popups are closed only afterwards, until
            // the store has the focus again and the game is idle.
            game.Wait(0.65);
            Pictures.OnTheWay("myshop-box-open");
            game.ClosePopupsUntil(static () => Popup.Focused is StorePopup && GameRun.IsIdle);
        }, GameRun.PersonalShopWith(3, 6, 8, 10, 14, 19));

        Pictures.Add("gift", static game =>
        {
            game.OpenStore(2000);
            game.BeginGift(3);
            Pictures.AtRest(game, "gift-address");
            // Takes the nickname of another player from the game itself, so the address belongs to
            // somebody who exists.
            game.Type(game.OtherPlayers(1)[0].Nickname!);
            game.Touch("Greeting");
            game.Type("See you in the league!");
            // The first consent leads to the confirmation, which is photographed; the second one,
            // below, answers it.
            game.Agree<StoreSendPopup>();
            Pictures.AtRest(game, "gift-confirm");
            game.Agree<StoreSendPopup>();
        });
    }
}
