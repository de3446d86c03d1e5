/*
 * Leads from the store to the screens beside it and back again. Where a screen replaces the store,
 * the popup is hidden first and its Return is passed on as a callback, so without that callback
 * the store would stay hidden. StoreBackgroundPurchase plugs into the purchase steps of
 * BackgroundPurchase: its overrides decide whether the details popup shows again or closes after a
 * purchase that didn't go through.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>What else the store opens: adverts, the offerwall, the probabilities, the pop-up offers and the background details.</summary>
public sealed partial class StoreAssist
{
    /// <summary>
    /// Only a remaining time above zero gives the waiting text; at exactly zero the button already
    /// offers the advert.
    /// </summary>
    internal static string AdButtonText() => ADControl.CheckCoolTime(ADType.Lobby) is { Ticks: > 0 } left
        ? AdTimeAssist.WaitText(
            left, Say(ICON_AD_REMAINING_TIME_HOUR), Say(ICON_AD_REMAINING_TIME_MINUTE))
        : Say(ICON_AD_ENABLE);

    internal void OnClickedAd()
    {
        storePopup.Hide();
        // The callback ignores its argument, so the store returns whatever came of the offer.
        ADAssist.OfferFreeGift(ADType.Lobby, _ => storePopup.Return());
    }

    /// <summary>Opens the page for free diamonds and returns true. Where the store has none, opens the offerwall instead.</summary>
    internal bool OnClickedAdOfferwall()
    {
        StoreMenuControl.Data? menu = StoreMenuControl.Find(StoreMenuControl.STORECODE.FreeDiamond);
        if (menu != null && NetworkControl.IsInKorea)
        {
            storePopup.SelectParentsMenu(menu);
            return true;
        }

        // The offerwall opens in place of the menu's page, so the new mark is handled here. The
        // menu list makes the same call with onlycheck true, just to draw its signs.
        if (menu != null)
            StoreMenuControl.CheckNewMark(menu.Code, onlycheck: false);
        ADAssist.Open(ADType.Offerwall, (int)ADAssist.BasicOfferwallType, callback: null, storePopup);
        return false;
    }

    void OnClickedAdOfferwall(FreeDiamondStoreControl.Data row)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // The row names its offerwall as text. A null or unknown name falls back to the basic
        // type, so the click still opens one.
        ADAssist.OfferwallType wall =
            Enum.TryParse(row.OfferwallType, out ADAssist.OfferwallType named) ? named : ADAssist.BasicOfferwallType;
        ADAssist.Open(ADType.Offerwall, (int)wall, callback: null, storePopup);
    }

    internal void OnClickedProbability()
    {
        // Without an address for the probabilities, the click does nothing.
        if (NetworkControl.ProbabilityUrl.Length == 0)
            return;

        UriExecuteControl.OpenUri(
            NetworkControl.ProbabilityUrl, external: false, resultAction: null, UriExecuteControl.MakeWay(storePopup, storePopup.Return));
    }

    internal void OnClickedPopupStore()
    {
        storePopup.Hide();
        PopupListStoreAssist.Open(_ =>
        {
            // IsBuy is static and outlives the list, so it is reset each time the list closes.
            PopupListStoreControl.IsBuy = false;
            // If the count check fails, the player first gets a notice, and the store returns only
            // from the callback of that notice.
            if (PopupListStoreControl.IsBuyCountCheck())
                storePopup.Return();
            else
                ViewControl.OpenLocalePopup(PopupCodes.POPUPSTORE_NO_ITEM, _ => storePopup.Return());
        }, notice: false);
    }

    internal static void OnClickBGStoreItem(StorePopup store, LobbyBgStoreDataControl.Data product)
    {
        store.Hide();
        MyLobbyAssist.OpenMyLobbyStoreDetailPopup(product, lobbystorePopup: null, store, islobby: false, store.Return);
    }

    /// <param name="popup">The popup with the background's details.</param>
    public static void OpenBGStoreBuyPopup(Action<bool> hideCallBack, Action<bool> callBack, Popup popup, short bgCode, bool inappState) =>
        new StoreBackgroundPurchase(hideCallBack, callBack, popup, LobbyBgStoreDataControl.Find(bgCode)!, inappState).Start();

    /// <summary>Buys a background from within the store, which can open the menu for a currency that the player lacks.</summary>
    sealed class StoreBackgroundPurchase(
        Action<bool> hideCallBack, Action<bool> callBack, Popup popup, LobbyBgStoreDataControl.Data product, bool inappState)
        : BackgroundPurchase(hideCallBack, callBack, popup, product, inappState)
    {
        /// <summary>
        /// The cast gives the conditional expression a delegate type, so that the chosen method can
        /// be called at once.
        /// </summary>
        protected override void OnNotForSale(bool isOk) => (isOk ? Detail.Close : (Action)Detail.Show)();

        protected override void OnRealMoneyFailed() => Detail.Show();

        protected override void OnShortage(CashType type)
        {
            // For QuorvaCoin the details stay open behind the notice and show again after it. The
            // other currencies have a menu in the store, so there the details close for good.
            if (type == CashType.QuorvaCoin)
            {
                ViewControl.OpenQuorvaCoinShortagePopup(Detail.Show);
                return;
            }

            Detail.Close();
            // If the visit has ended, Instance is null and closing the details is all that
            // happens. Each type other than Diamond that gets here leads to the rhythm point menu.
            Instance?.storePopup.Return(type == CashType.Diamond ? StorePopup.TYPE.Diamond : StorePopup.TYPE.RhythmPoint);
        }
    }
}
