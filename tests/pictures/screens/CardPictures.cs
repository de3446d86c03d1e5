/*
 * Registers the roads through the inventory when the module loads: looking at cards, wearing,
 * selling, upgrading and exchanging them. Most roads open the inventory, choose a card by a
 * condition on its data and picture the popups that follow. Cards used as material or sold leave
 * the inventory as a road goes on, so later choices depend on earlier steps. Widgets is different:
 * it builds its own sheet of card views over the lobby and fills them with fixed data.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

static class CardPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("cards-widgets", Widgets);
        Pictures.Add("cards", static game =>
        {
            game.OpenInventory(5);
            Pictures.OnTheWay("cards-seven");
            foreach ((int group, string name) in ((int, string)[])[(6, "solo"), (10, "twins")])
            {
                // The group is set directly instead of through the group popup, so the scene has
                // to be refreshed before the picture shows it.
                InventoryControl.SelectedGroupCode = group;
                Scene.RefreshScene();
                Pictures.AtRest(game, $"cards-{name}");
            }

            game.Touch("BtnSubGroup");
            Pictures.AtRest(game, "cards-sub-groups");
            game.Back();
            InventoryControl.SelectedGroupCode = 1;
            game.Touch("BtnSort");
            game.Touch("Highest grade");
            // The sort list is opened again for each choice. The last touch of BtnSort, after the
            // picture, leaves it open for the road's end.
            game.Touch("BtnSort");
            game.Touch("Boosts first");
            Pictures.AtRest(game, "cards-sorting");
            game.Touch("BtnSort");
        });

        Pictures.Add("cards-member", static game =>
        {
            game.OpenInventory();
            // Opened before the member is touched, so the popups that follow are built while the
            // event is on.
            IntensifyEventControl.Open(150, 30);
            game.Touch("Member0");
            Pictures.AtRest(game, "cards-worn");
            game.Touch("BtnInfo");
            Pictures.AtRest(game, "cards-info");
            game.Back();
            game.TouchCard(static card => card is { Grade: CardGrade.A, Level: 5 });
            Pictures.AtRest(game, "cards-comparison");
            game.Touch("BtnCancel");
            game.Touch("BtnUnequip");
            Pictures.AtRest(game, "cards-empty-place");
            game.Back();
            // Asks for a card that isn't worn, so that the sale is of a spare one and not of a
            // member's card.
            game.TouchCard(static card => card is { Grade: CardGrade.B, IsEquip: false });
            game.Settle();
            game.Touch("BtnSell");
            Pictures.AtRest(game, "cards-sell");
            game.Back();
        });

        Pictures.Add("cards-upgrade", static game =>
        {
            game.OpenInventory();
            game.TouchCard(static card => card is { Grade: CardGrade.S, Level: < 3 });
            game.Touch("BtnIntensify");
            game.TouchCard(static card => card.CardID == 3);
            // Material cards are left out here, because the card with ID 3 was already picked by
            // the touch before and this one is to be an ordinary C card.
            game.TouchCard(static card => card.Grade == CardGrade.C && !card.IsMaterialCard);
            game.TouchCard(static card => card.Grade == CardGrade.B);
            Pictures.AtRest(game, "cards-materials");
            game.Touch("BtnTry");
            Pictures.AtRest(game, "cards-upgrade-question");
            game.Touch("BtnTry");
            game.Wait(2);
            Pictures.AtRest(game, "cards-upgrade-success");
            game.Touch("BtnOk");
        });

        Pictures.Add("cards-upgrade-r", static game =>
        {
            game.OpenInventory();
            game.Touch("Member0");
            game.Touch("BtnIntensify");
            game.TouchCard(static card => card.CardID == 3);
            game.Touch("BtnTry");
            // BtnTry is the name of the button on both the screen and the question, so the road
            // waits for the popup before it touches the second one.
            game.WaitForPopup<CardIntensifyPopup>();
            game.Touch("BtnTry");
            game.Wait(3);
        });

        Pictures.Add("cards-no-twin", static game =>
        {
            game.OpenInventory();
            game.TouchCard(static card => card is { Grade: CardGrade.C, IsMaxLevel: true });
            game.Touch("BtnIntensify");
        });

        Pictures.Add("cards-exchange", static game =>
        {
            game.OpenInventory(2);
            game.Touch("Member1");
            game.Touch("BtnExchange");
            Pictures.AtRest(game, "cards-exchange-question");
            game.Touch("BtnExchange");
            // Both halves are needed: BtnX alone isn't enough while BtnCancel can still be
            // touched. The short wait after it catches the cards in the middle of the flip, and
            // the longer one lets it finish.
            game.WaitUntil(() => game.CanTouch("BtnX") && !game.CanTouch("BtnCancel"), "The flip");
            game.Wait(0.3);
            Pictures.OnTheWay("cards-exchange-flip");
            game.Wait(2);
        });

        Pictures.Add("cards-themes", static game =>
        {
            game.OpenInventory();
            game.Touch("BtnSellBundle");
            Pictures.AtRest(game, "cards-sell-many");
            game.Back();
            game.Touch("BtnSelectTheme");
            // The popup is kept because its scroller is moved directly. Settle comes first, so
            // that the list has stopped before it is reloaded from 1.
            SelectThemePopup themes = game.WaitForPopup<SelectThemePopup>();
            game.Settle();
            themes.Scroller.Reload(1);
        });
    }

    /// <summary>Every grade, mark and kind, over the lobby.</summary>
    static void Widgets(GameRun game)
    {
        CardGrade[] grades = [CardGrade.C, CardGrade.B, CardGrade.A, CardGrade.S, CardGrade.R];
        // Runs parallel to grades: card i is shown with grade i, so both lists must keep the same
        // length and order.
        CardControl.Data[] cards = [.. ((int[])[20012, 30024, 10037, 50032, 100012]).Select(static code => CardControl.Map[code])];
        CardLargeView[] large = [];
        CardSmallView[] small = [];
        CardEventView[] offered = [];
        // The three arrays are filled inside this function, so it has to have run before the loops
        // below index them.
        Templates.Make(() =>
        {
            large = [.. grades.Select(static grade => CardPieces.Large(0.84f).InFrame(128 + 220 * (int)grade, 200))];
            // The eight small cards stand 108 apart, from 84 to 840. The two offered cards at 948
            // and 1056 continue the same row with the same step.
            small = [.. Enumerable.Range(0, 8).Select(static place => CardPieces.Small().InFrame(84 + 108 * place, 500))];
            offered = [CardPieces.Event().InFrame(948, 500), CardPieces.PointReward().InFrame(1056, 500)];
            Image night = Pieces.Picture("Night", null, Palette.Surface).Filling();
            night.Touchable = true;
            return Pieces.Box("Cards", [night, .. large, .. small, .. offered]).Filling();
        }, SceneControl.SceneInstance!.SceneViewComponent!.FirstCanvas!.Transform);
        TopViewControl.Instance!.topView!.Hide();

        foreach ((int i, CardGrade grade) in grades.Index())
        {
            // The R card gets level 57, and the others i + 2: C 2, B 3, A 4 and S 5.
            int level = grade == CardGrade.R ? 57 : i + 2;
            large[i].Refresh(ViewControl.SetCardLarge(cards[i], grade, level));
            CardSmallView.Params p = ViewControl.SetCardSmall(cards[i], grade, level, isStencil: false);
            p.isNew = true;
            // The marks add up from card to card: the first is only new, the second also material,
            // and the fifth carries all of them.
            p.isMaterial = i > 0;
            p.isLock = i > 1;
            p.isEquip = i > 2;
            p.isLeader = i > 3;
            small[i].RefreshWithMark(p);
        }

        large[4].ShowSelectEffect();
        // These two have no card item: the first gets only card data and the second only an
        // artist. The eighth small card is never refreshed, so it stays as it was made.
        small[5].Refresh(ViewControl.GetSmallCardViewDataForCardData(cardItem: null, cards[0], isStencil: false));
        small[6].Refresh(ViewControl.GetSmallCardViewData(cardItem: null, cards[1].Artist, isStencil: false));
        foreach ((int i, CardEventView view) in offered.Index())
        {
            view.RefreshWithMark(new CardEventView.Params
            {
                photoPath = cards[i].SmallImagePath, isValid = i == 0,
                tierPath = cards[i].ThemeType!.GetGradeImagePath(CardGrade.S, ThemeTypeControl.TYPE.Collection),
            });
        }

        game.Wait(1);
    }
}
