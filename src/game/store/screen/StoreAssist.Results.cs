/*
 * Turns the result code of a purchase into what the player sees next, and starts the use of goods.
 * DoBuyResult works on the store popup of this visit, while DoBuyIAPResult is given its popup and
 * needs no visit. Both end the loading indicator, show the goods, and open a result popup only
 * from the callback of that first popup. OnUseSpecial leads either to the inventory or to
 * OpenSelectCard, which checks room and period before it opens the selection. The instance methods
 * read storePopup, so they need a visit whose popup has been opened.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>Shows the result of a purchase and its goods, and goes on from there.</summary>
public sealed partial class StoreAssist
{
    /// <param name="use">Called instead of returning to the store if the player wants to use the goods at once.</param>
    void DoBuyResult(
        int result, List<ProvideControl.Data>? provideList, bool isCard = false, bool isStore = false,
        RecommendStoreControl.Data? package = null, Action? use = null)
    {
        LoadingIndicator.Complete();
        ViewControl.PlayPurchaseDonePopup(provideList, isUsed =>
        {
            // The store can be gone by the time the goods have been shown. Then neither the use
            // nor a result popup may follow, as both build on the open store.
            if (!storePopup.IsOpened)
                return;

            // The order of the cases matters. Using the goods comes before the package cases, and
            // a package with a ProductCode above 0 must be tested before the plain package case,
            // which would match it too. EXCEED_PURCHASE_PACKAGE_ITEM means sold out only if the
            // package is no longer in stock; with stock left it reaches the last case, which shows
            // the notice about the number of purchases.
            if (result.IsOk && isUsed && use != null)
                use();
            else if (result.IsOk && package is { ProductCode: > 0 })
                ViewControl.OpenMembershipCompletePopup(storePopup, package.ProductCode, _ => CheckPoints(package));
            else if (result.IsOk && package != null)
                OpenBuyResultPopup(result, () => CheckPoints(package));
            else if (result == (int)ResponseCode.EXCEED_PURCHASE_PACKAGE_ITEM && package is { IsInStock: false })
                ViewControl.OpenNoticePopup(Notices.StockSoldOut.ToParams(), _ => storePopup.Return());
            else
                OpenBuyResultPopup(result, () => storePopup.ReturnAfter(result));
        }, isCard, isStore, gradeUp: package == null);
    }

    /// <param name="product">The code of a membership's card packs, or 0 for other products.</param>
    internal static void DoBuyIAPResult(Popup popup, int product, StoreControl.Purchase purchase, bool gradeUp, Action then)
    {
        LoadingIndicator.Complete();
        // An empty list of goods is passed as null. The last callback ignores its argument, so
        // "then" runs after a failed purchase as well.
        ViewControl.PlayPurchaseDonePopup(
            purchase.Goods.Count > 0 ? purchase.Goods : null,
            _ => ViewControl.OpenInAppPurchaseResultPopup(popup, product, purchase.Result, purchase.ResponseCode, _ => then()),
            isCard: false, isStore: false, gradeUp);
    }

    /// <summary>Shows the result. There is no notice if the player couldn't pay: the question before has said so.</summary>
    internal static Popup? OpenBuyResultPopup(int ret, Action callback)
    {
        // A code without a case of its own, even one that the enum doesn't name, gets the general
        // failure popup.
        Popup? notice = (ResponseCode)ret switch
        {
            ResponseCode.OK => ViewControl.OpenBuySucceedPopup(callback),
            ResponseCode.NOT_ENOUGH_DIAMOND or ResponseCode.NOT_ENOUGH_RHYTHM_POINT or ResponseCode.NOT_ENOUGH_QUORVACOIN => null,
            ResponseCode.NOT_AVAILABLE_PRODUCT => ViewControl.OpenItemUpdatePopup(callback),
            ResponseCode.ALEADY_HAVE_ARTIST_PACK => ViewControl.OpenLocalePopup(PopupCodes.ALEADY_HAVE_ARTIST_PACK, _ => callback()),
            ResponseCode.EXCEED_MAX_SELECT_CARD_INVENTORY => ViewControl.OpenSelectCardFullPopup(callback),
            ResponseCode.EXCEED_MAX_CARD_INVENTORY => ViewControl.OpenBuyFailedByInvenFullPopup(callback),
            ResponseCode.EXCEED_PURCHASE_PACKAGE_ITEM => ViewControl.OpenInAppPurchasePopup_ExceededNumberOfPurchases(callback),
            _ => ViewControl.OpenBuyFailedByExceptPopup(callback),
        };
        // With no popup there is nothing that could run the callback later, so it runs here,
        // before the method returns. Callers can therefore put their next step into the callback
        // for every result.
        if (notice == null)
            callback();
        return notice;
    }

    /// <summary>Uses an item. Changers and materials are used in the inventory, so that opens.</summary>
    void OnUseSpecial(SpecialStoreControl.Data row)
    {
        // With the inventory scene already behind the store, closing the store is enough to reach
        // the items.
        if (row.PaymentCat is not (PaymentCategory.THEME_CHANGER or PaymentCategory.CARD_PACK_MATERIAL))
            OpenSelectCard(row);
        else if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Inventory)
            storePopup.Close();
        else
            GoToInventory();
    }

    /// <summary>Leaves everything for the cards.</summary>
    public static void GoToInventory()
    {
        if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Inventory)
        {
            Popup.CloseAll(isAbort: false);
            return;
        }

        LoadingIndicator.Active();
        // The popups are closed by the callback given to OpenScene, not before the call.
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.Inventory, static () => Popup.CloseAll(isAbort: false));
    }

    /// <summary>Uses a ticket to get a card, or the cards of a group.</summary>
    void OpenSelectCard(SpecialStoreControl.Data row)
    {
        // Bought and bonus cards count together: a quantity of 10 with a bonus of 1 asks for room
        // for 11. Group tickets skip this check.
        if (row.PaymentCat != PaymentCategory.SELECT_GROUP && !StoreControl.HasRoomFor(row.Quantity + row.BonusQuantity))
        {
            TellNoRoom();
            return;
        }
        // The pattern fails both for a missing entry and for one outside its period. Either way
        // the store returns without a message.
        if (SelectCardControl.Find(row.PaymentCat, row.ItemDetailCode) is not { WithinPeriod: true })
        {
            storePopup.Return();
            return;
        }

        long tickets = UserControl.FindSelectCardCount(row.PaymentCat, row.ItemDetailCode);
        SelectGroupAssist.Open_Store(row.Code, row.ItemDetailCode, tickets, row.PaymentCat, storePopup, isTaken =>
        {
            if (!isTaken)
            {
                storePopup.Return();
                return;
            }

            // The local count drops by one only after the cards were taken, so a cancelled
            // selection leaves it as it was.
            UserControl.AddSelectCardCount(row.PaymentCat, row.ItemDetailCode, -1);
            ViewControl.OpenCardBookGradeupPopup(storePopup.Return, showGradeUp: true);
        });
    }
}
