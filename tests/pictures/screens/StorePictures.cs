/*
 * Registers scenarios that walk through the store, its product popups and its memberships. The
 * first visits the shelves listed in a static table, while the others open chosen products or buy
 * them. Product numbers are read on the shelf that is open, so TouchStoreMenu has to come before a
 * product from another shelf.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Server;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

static class StorePictures
{
    /// <summary>
    /// Menu codes with the ending of their picture names, in the order visited. Backgrounds must
    /// stay last, because the sort button touched after the loop belongs to the shelf then open.
    /// </summary>
    static readonly (short Menu, string Name)[] shelves =
    [
        (100, "packages"), (101, "week"), (102, "memberships"), (2000, "premium"), (2001, "normal"), (3000, "diamonds"), (3001, "points"),
        (3002, "headphones"), (3004, "free"), (4000, "items"), (4001, "tickets"), (4002, "group-tickets"), (9000, "room"),
        (7000, "backgrounds"),
    ];

    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("store-backgrounds-filter", static game =>
        {
            game.OpenStore();
            Pictures.AtRest(game, "store");
            foreach ((short menu, string name) in shelves)
            {
                game.TouchStoreMenu(menu);
                Pictures.AtRest(game, $"store-{name}");
            }
            game.Touch("BtnSort");
        });

        Pictures.Add("store-sold-out", static game =>
        {
            game.OpenStore(100);
            Look("store-poster", game.Product(1).btnDetail);
            Look("store-buy", game.Product(1).storebutton);
            game.TouchStoreMenu(4000);
            Look("store-buy-short", game.Product(4).storebutton);
            game.TouchStoreMenu(9000);
            Look("store-buy-room", game.Product(6).storebutton);
            game.TouchStoreMenu(2000);
            Look("store-buy-pack", game.Product(1).storebutton);
            // Back to the first shelf, because 2 and 4 are meant as its products.
            game.TouchStoreMenu(100);
            game.Buy(2);
            game.Buy(4);
            game.Product(4);

            // Opens one popup, takes its picture and waits until the store is back, so that the
            // next product can be looked up.
            void Look(string name, Engine.Component button)
            {
                game.Touch(button);
                Pictures.AtRest(game, name);
                game.Back();
                game.WaitForStore();
            }
        }, static call => call.Spend(Currency.QuorvaCoin));

        Pictures.Add("store-memberships-list", static game =>
        {
            game.OpenStore(102);
            // The three are bought first so that both the shelf and the membership popup show them
            // running.
            foreach (short code in (short[])[8, 9, 10])
                game.Buy(code);
            Pictures.AtRest(game, "store-memberships-running");
            game.Back();
            game.Touch("BtnMembership");
            game.WaitForPopup<MembershipPopup>();
        });
    }
}
