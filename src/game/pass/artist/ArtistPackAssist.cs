/*
 * Turns touches on the tiles of artist packs into purchases, equipping and descriptions. SetParams
 * connects the tiles to the handlers here, and a handler finds its row again by the store code it
 * is given. Handlers that open a popup hide the store first, so each way out of them has to reach
 * Return or ReturnAfter. A purchase goes from OnItemBuyPopup through Buy to DoBuyResult; Buy
 * separates cash from the other kinds of payment.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Pass.ArtistStoreDataControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Pass;

/// <summary>Runs the buttons of the store's artist packs. The store is hidden meanwhile, and shown again in the end.</summary>
public sealed class ArtistPackAssist(StorePopup storePopup)
{
    const string Tag = "buyArtistPack";

    /// <summary>
    /// Holds the packs of the last menu given to SetParams, so GetParam finds none of another menu.
    /// SetParams assigns it only when the new list is complete; until then GetParam reads the old
    /// one and reuses its Params. ArtistPackView relies on that, since it compares Params by
    /// reference.
    /// </summary>
    List<ArtistPackItem.Params> artistPackItemList = [];

    /// <summary>The packs of a menu whose members the game shows.</summary>
    public List<ArtistPackItem.Params> SetParams(short menuID) => artistPackItemList =
    [
        .. from row in Map.Values
        where row.Code >= 0 && row.StoreMenuID == menuID
        let pack = ArtistPackDataControl.Find(row.ArtistPackID)
        where pack != null && ArtistControl.Find(pack.Artist) is { } artist
            && ArtistTypeControl.Find(artist.ArtistType)?.ViewType != ArtistViewType.UNEXPOSE
        select GetParam(row.Code) ?? new ArtistPackItem.Params(row, pack)
        {
            onClickListener = OnItemBuyPopup, onClickEquipListener = OnClickArtistPackEquip,
            onClickDetailListener = OnClickArtistPackDetail,
        },
    ];

    ArtistPackItem.Params? GetParam(short code) => artistPackItemList.Find(item => item.code == code);

    void OnItemBuyPopup(short code)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Ignores a code outside the current list and a pack whose sale has ended. isLock is
        // worked out from the clock at this moment, so a sale that ran out since the tile was
        // drawn is caught too.
        if (GetParam(code) is not { isLock: false, Row: var row } item)
            return;

        storePopup.Hide();
        // Neither kind can be bought, so a notice takes the place of the question, and Tell brings
        // the store back after it.
        if (row.IsNonPurchasable || row.PaymentType == PaymentType.Free)
        {
            Tell(row.IsNonPurchasable ? PopupCodes.ARTISTPACK_IS_NONPURCHASABLE_POPUP : PopupCodes.ARTIST_PACK_ONLY_EVENT_REWARD);
            return;
        }

        AssetControl.PreloadBusy([row.ProductImagePath], () =>
            ViewControl.OpenStoreBuyPopup(StoreBuyPopup.TYPE.ArtistPack, productPath: null, iconPath: null, 0, 0, FillIn, OnAnswer));

        void FillIn(StoreBuyPopup.Params p)
        {
            p.artistPackItemParam = item;
            // Without a SKU, the popup gets the payment category and the price as an int, for the
            // case that the player has too little. With a SKU, this stays unset.
            if (string.IsNullOrEmpty(row.Sku))
                p.payShortageData = new StoreBuyPopup.PayShortage(row.PaymentCat, (int)row.Price);
        }

        void OnAnswer(Popup? popup, Popup.Result answer)
        {
            // Only a refusal returns to the store here. After OK it stays hidden until one of the
            // ways out of Buy brings it back.
            if (answer.isOk)
                Buy(row);
            else
                Return();
        }
    }

    void Buy(ArtistStoreDataControl.Data row)
    {
        // Both answers below must complete the indicator before anything else, on success and on
        // failure, because popups follow.
        LoadingIndicator.Active();
        if (row.PaymentType != PaymentType.Cash)
        {
            StoreControl.BuyArtistPack(row, (result, goods) => OnBought(row, result, goods));
            return;
        }

        StoreControl.BuyArtistPackIAP(row, purchase =>
        {
            LoadingIndicator.Complete();
            if (!purchase.IsOk)
            {
                ViewControl.OpenInAppPurchaseResultPopup(popup: null, 0, purchase.Result, purchase.ResponseCode, _ => Return());
                return;
            }

            // Reached only after a successful purchase, so a failed or cancelled one is not
            // tracked.
            purchase.Track(row.Sku, row.AnalyticsData, row.CurrencyCode, row.AnalyticsPrice);
            DoBuyResult(row, purchase.Goods);
        });
    }

    void OnBought(ArtistStoreDataControl.Data row, int result, List<ProvideControl.Data>? goods)
    {
        LoadingIndicator.Complete();
        if (!result.IsOk)
        {
            // Passes the failed result on to ReturnAfter, where the other ways out call the plain
            // Return.
            StoreAssist.OpenBuyResultPopup(result, () => storePopup.ReturnAfter(result));
            return;
        }

        StoreControl.TrackSpending(StoreControl.CurrencyOf(row), (int)row.Price, "normal", row.AnalyticsData);
        DoBuyResult(row, goods);
    }

    /// <summary>Shows the pack that was bought. The popup offers to use it at once, and calls back again after that.</summary>
    void DoBuyResult(ArtistStoreDataControl.Data row, List<ProvideControl.Data>? provideList)
    {
        ProvideControl.Show(provideList, new ProvideControl.Param
        {
            type = ProvideControl.TYPE.ArtistPack, isStore = true, title = Say(STORE_POP_MENU_ARTISTPACK),
            message = LocaleText.Fill(STORE_POP_MENU_ARTISTPACK_GAIN, Say(row.ProductName))
                + $"/{Say(STORE_POP_MENU_ARTISTPACK_USE_MESSAGE)}",
            btnOkText = Say(COLLECT_REWARD_POP_OK),
        }, isUsing =>
        {
            // True means that the player uses the pack first. The store must wait then, and
            // returns with the later call that brings false.
            if (!isUsing)
                Return();
        }, Tag);
    }

    void OnClickArtistPackEquip(short code)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // The tile sends the code of the store's row, but equipping needs the code of the pack, so
        // the row is looked up first. An unknown code is ignored.
        if (FindData(code) is not { ArtistPackID: var pack })
            return;

        // One handler serves both buttons, and the pack in use decides the direction. If pack 7 is
        // in use, a touch on 7 takes it off at once, while a touch on 9 goes through the
        // installation first, as its files must be on the device.
        if (UserControl.ArtistPackCode == pack)
        {
            ProcessEquipArtistPack(pack, false);
            return;
        }

        storePopup.Hide();
        InstallArtistPackAssist.Open(pack, isInstalled =>
        {
            // The store comes back whether or not the installation succeeded, and before the pack
            // is equipped. ProcessEquipArtistPack calls Return once more after a success, so
            // Return has to bear a second call.
            Return();
            if (isInstalled)
                ProcessEquipArtistPack(pack, true);
        });
    }

    void ProcessEquipArtistPack(short pack, bool isEquip)
    {
        // EquipArtistPack sets UserControl.ArtistPackCode before it calls back, so the refresh
        // below already finds the new pack, or none after taking one off.
        ArtistPackDataControl.EquipArtistPack(pack, isEquip, skipToast: false, LoadingIndicator.Until((bool isDone) =>
        {
            // After a failure the pack in use is unchanged, so the autographs can stay as they
            // are.
            if (!isDone)
                return;

            // This is also needed if the new pack has no autographs, since those of the previous pack must go.
            ArtistPackDataControl.RefreshAutographs();
            Return();
        }));
    }

    void OnClickArtistPackDetail(short code, ArtistPackItem.TYPE type, Action? completeCallback)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // The code must belong to a row of the store, since the result is used without a check for
        // null.
        ArtistStoreDataControl.Data row = FindData(code)!;
        storePopup.Hide();
        StoreDetailPopup.Open(Say(row.Description), row.DescriptionImagePath, () =>
        {
            // From the buy popup, the store was already hidden by OnItemBuyPopup and must stay so
            // while the question is open. Only completeCallback runs then.
            if (type == ArtistPackItem.TYPE.StorePopup)
                Return();
            completeCallback?.Invoke();
        }, ArtistPackDataControl.Find(row.ArtistPackID)?.VoiceResourcePrePathList.FirstOrDefault());
    }

    void Tell(int popupCode) => ViewControl.OpenLocalePopup(popupCode, _ => Return());

    void Return() => storePopup.Return();
}
