/*
 * Registers one walk through the card book, which takes pictures on its way. Its steps build on
 * each other: each Back returns to the screen that the next Touch needs.
 */
using System.Runtime.CompilerServices;
using Glimmerix.CardBooks;

namespace Glimmerix.Tests;

static class BookPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("book", static game =>
        {
            game.OpenBook();
            game.Touch("BtnAllCard");
            Shot(game, "book-all");
            game.Back();
            game.Touch("TabGroups");
            Shot(game, "book-groups");
            // The button's number is the place of the first sub-group in the list, looked up only
            // when the walk gets here.
            game.Touch($"Group{CardBookControl.MyInfo!.GroupList.FindIndex(static entry => entry.IsSubGroup)}");
            Shot(game, "book-sub-groups");
            game.Back();
            foreach (int group in (int[])[5, 1])
            {
                game.OpenBookPage(group);
                Shot(game, $"book-page-{group}");
                game.Touch("BtnFavorite");
                game.Wait(4);
                game.Back();
            }

            game.Touch("TabMain");
        });
    }

    static void Shot(GameRun game, string name)
    {
        game.Settle();
        Pictures.OnTheWay(name);
    }
}
