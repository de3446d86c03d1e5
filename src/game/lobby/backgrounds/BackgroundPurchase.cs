using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;
using Cash = Glimmerix.Stores.PaymentCategoryControl.PaymentCash;

namespace Glimmerix.Lobby;

/// <summary>Buys a background from its detail popup, which is hidden meanwhile. The main store overrides some of the steps.</summary>
/// <param name="hideCallBack">Gets whether the player owns the background now.</param>
/// <param name="callBack">Gets whether to show the detail popup again. Otherwise, it closes.</param>
public class BackgroundPurchase(
    Action<bool> hideCallBack, Action<bool> callBack, Popup popup, LobbyBgStoreDataControl.Data product, bool inappState)
{
    static readonly NoticeTexts question = new(STORE_BUY_CONFIRM_POP_ICON, MYLOBBY_BG_STORE_BUY, 0, MYLOBBY_BG_STORE_BUY);

    protected Popup Detail => popup;

    int Price => (int)product.Price;

    /// <summary>The currency to pay with. Categories without one count as rhythm points.</summary>
    Cash.TYPE CashType => Cash.GetCashType(product.PaymentCategory) is var type and (Cash.TYPE.Diamond or Cash.TYPE.QuorvaCoin)
        ? type
        : Cash.TYPE.RhythmPoint;

    public void Start()
    {
        popup.Hide();
        if (product.IsNonPurchasable)
        {
            ViewControl.OpenLocalePopup(PopupCodes.LOBBYBG_IS_NONPURCHASABLE_POPUP, OnNotForSale);
            return;
        }

        StoreBuyPopup.Params p =
            question.Into(new StoreBuyPopup.Params { type = StoreBuyPopup.TYPE.MyLobby, myLobbyStoreCode = product.Code });
        if (!inappState)
            p.payShortageData = new StoreBuyPopup.PayShortage(product.PaymentCategory, Price);

        ViewControl.OpenStoreBuyPopup(p, extraParams: null, (_, result) =>
        {
            if (!result.isOk)
                callBack(true);
            else if (inappState)
                PayRealMoney();
            else if (Cash.CashCountCheck(CashType, Price))
                PayGameMoney();
            else
                OnShortage(CashType);
        });
    }

    protected virtual void OnNotForSale(bool isOk) => popup.Show();

    protected virtual void OnShortage(Cash.TYPE type) => StoreAssist.Open(type switch
    {
        Cash.TYPE.Diamond => StorePopup.TYPE.Diamond,
        Cash.TYPE.RhythmPoint => StorePopup.TYPE.RhythmPoint,
        _ => StorePopup.TYPE.Special,
    }, popup.Show);

    /// <summary>Ends without a purchase, after the player was told why.</summary>
    protected virtual void OnRealMoneyFailed() => callBack(false);

    void PayRealMoney()
    {
        LoadingIndicator.Active();
        MyLobbyControl.buyLobbyBgItem_IAP(result =>
        {
            if (result.IsOk)
                TakeBackground();
            else
                OnRealMoneyFailed();
        }, product);
    }

    void PayGameMoney()
    {
        LoadingIndicator.Active();
        MyLobbyControl.buyLobbyBgItem(result =>
        {
            if (!result.IsOk)
            {
                Refused((ResponseCode)result);
                return;
            }

            StoreControl.DecreaseCash(CashType, Price);
            TakeBackground();
        }, product.Code);
    }

    /// <summary>The background is paid for, so it is added even if the list of owned ones can't be loaded.</summary>
    void TakeBackground() => MyLobbyControl.getMyLobbyBgList(_ =>
    {
        LoadingIndicator.Complete();
        MyLobbyControl.AddMyLobbBgList(product.LobbyBgID);
        hideCallBack(true);
        MyLobbyControl.OpenBgReward(product, () => callBack(true));
    });

    void Refused(ResponseCode code)
    {
        LoadingIndicator.Complete();
        hideCallBack(false);
        _ = code switch
        {
            ResponseCode.LOBBYBG_ALREADY_HAVE or ResponseCode.LOBBYBG_NOT_EXIST =>
                ViewControl.OpenLocalePopup(PopupCodes.MYLOBBY_STORE_ERROR_POPUP, _ => callBack(true)),
            ResponseCode.NOT_AVAILABLE_PRODUCT => ViewControl.OpenItemUpdatePopup(() => callBack(false)),
            _ => ViewControl.OpenBuyFailedByExceptPopup(() => callBack(true)),
        };
    }
}
