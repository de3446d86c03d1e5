/*
 * Registers walks through the card inventory: groups and sorting, a member's cards, upgrades, the
 * exchange, and selling and themes. Each walk opens the inventory itself and then depends on the
 * order of its steps, since a touch needs the screen that the step before left open. Cards are
 * picked by their properties rather than their place, so the inventory must hold a card that fits
 * each condition. Shot lets the screen settle before it takes a picture.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Cards;
using Glimmerix.Net;

namespace Glimmerix.Tests;

static class CardPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("cards", static game =>
        {
            game.OpenInventory(5);
            Pictures.OnTheWay("cards-seven");
            // The group is set in the control directly and not by a touch, so the scene has to be
            // refreshed before the picture.
            foreach ((int group, string name) in ((int, string)[])[(6, "solo"), (10, "twins")])
            {
                InventoryControl.SelectedGroupCode = group;
                App.Scene.RefreshScene();
                game.Settle();
                Pictures.OnTheWay($"cards-{name}");
            }

            game.Touch("BtnSubGroup");
            Shot(game, "cards-sub-groups");
            game.Back();
            InventoryControl.SelectedGroupCode = 1;
            game.Touch("BtnSort");
            game.Touch("Highest grade");
            game.Touch("BtnSort");
            game.Touch("Boosts first");
            Shot(game, "cards-sorting");
            game.Touch("BtnSort");
        });

        Pictures.Add("cards-member", static game =>
        {
            game.OpenInventory();
            IntensifyEventControl.Open(150, 30);
            game.Touch("Member0");
            Shot(game, "cards-worn");
            game.Touch("BtnInfo");
            Shot(game, "cards-info");
            game.Back();
            game.TouchCard(static card => card is { Grade: CardGrade.A, Level: 5 });
            Shot(game, "cards-comparison");
            game.Touch("BtnCancel");
            game.Touch("BtnUnequip");
            Shot(game, "cards-empty-place");
            game.Back();
            // The card must not be worn, as this one is to be offered for sale.
            game.TouchCard(static card => card is { Grade: CardGrade.B, IsEquip: false });
            game.Settle();
            game.Touch("BtnSell");
            Shot(game, "cards-sell");
            game.Back();
        });

        Pictures.Add("cards-upgrade", static game =>
        {
            game.OpenInventory();
            game.TouchCard(static card => card is { Grade: CardGrade.S, Level: < 3 });
            game.Touch("BtnIntensify");
            game.TouchCard(static card => card.CardID == 3);
            game.TouchCard(static card => card.Grade == CardGrade.C && !card.IsMaterialCard);
            game.TouchCard(static card => card.Grade == CardGrade.B);
            Shot(game, "cards-materials");
            // BtnTry is touched twice: the first touch brings up the question, the second agrees
            // to it.
            game.Touch("BtnTry");
            Shot(game, "cards-upgrade-question");
            game.Touch("BtnTry");
            game.Wait(2);
            Shot(game, "cards-upgrade-success");
            game.Touch("BtnOk");
        });

        Pictures.Add("cards-upgrade-r", static game =>
        {
            game.OpenInventory();
            game.Touch("Member0");
            game.Touch("BtnIntensify");
            game.TouchCard(static card => card.CardID == 3);
            game.Touch("BtnTry");
            // The button that asks and the one that agrees have the same name. Without this wait
            // the second touch could land on the first button again.
            game.WaitForPopup<CardIntensifyPopup>();
            game.Touch("BtnTry");
            game.Wait(3);
        });

        Pictures.Add("cards-exchange", static game =>
        {
            game.OpenInventory(2);
            game.Touch("Member1");
            game.Touch("BtnExchange");
            Shot(game, "cards-exchange-question");
            game.Touch("BtnExchange");
            // BtnX alone is not enough of a sign: only when BtnCancel can no longer be touched has
            // the question given way to the flip.
            game.WaitUntil(() => game.CanTouch("BtnX") && !game.CanTouch("BtnCancel"), "The flip");
            game.Wait(0.3);
            // Taken without Shot, whose settling could let the flip pass.
            Pictures.OnTheWay("cards-exchange-flip");
            game.Wait(2);
        });

        Pictures.Add("cards-themes", static game =>
        {
            game.OpenInventory();
            game.Touch("BtnSellBundle");
            Shot(game, "cards-sell-many");
            game.Back();
            game.Touch("BtnSelectTheme");
            SelectThemePopup themes = game.WaitForPopup<SelectThemePopup>();
            game.Settle();
            themes.Scroller.Reload(1);
        });
    }

    static void Shot(GameRun game, string name)
    {
        game.Settle();
        Pictures.OnTheWay(name);
    }
}
