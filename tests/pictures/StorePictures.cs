/*
 * Registers one long road through the store when the module loads. It visits the menus in turn,
 * then opens the details and the purchase of product 1, and ends on menu 0.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

static class StorePictures
{
    [ModuleInitializer]
    internal static void Register() => Pictures.Add("store", static game =>
    {
        game.OpenStore();
        foreach (short menu in new short[] { 100, 101, 102, 2000, 2001, 3000, 3001, 3002, 3004, 4000, 4001, 4002, 7000, 9000 })
        {
            game.TouchStoreMenu(menu);
            // The menu number becomes part of the name, so 2001 gives store-2001.
            Pictures.AtRest(game, $"store-{menu}");
        }
        // Product(1) is looked up on the menu in front, so menu 100 is chosen again after the loop
        // ended on 9000.
        game.TouchStoreMenu(100);
        game.Touch(game.Product(1).btnDetail);
        Pictures.AtRest(game, "store-poster");
        game.Back();
        game.WaitForStore();
        game.Touch(game.Product(1).storebutton);
        Pictures.AtRest(game, "store-buy");
        game.Back();
        game.WaitForStore();
        game.TouchStoreMenu(0);
    });
}
