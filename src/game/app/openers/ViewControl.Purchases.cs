using Glimmerix.Accounts;
using Glimmerix.CardBooks;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Stores.StoreControl;

namespace Glimmerix.App;

/// <summary>Asks for purchases, and tells how they ended.</summary>
public static partial class ViewControl
{
    static readonly Popup.OnResultCallback restart = static (_, _) => SystemControl.Reset();

    /// <summary>Shows how a purchase ended, then calls back with true, unless the game has to start anew.</summary>
    /// <param name="popup">The store, which shows other goods afterwards.</param>
    /// <param name="product">The code of a membership's card packs, or 0 for any other purchase.</param>
    public static void OpenInAppPurchaseResultPopup(Popup? popup, int product, IAP_RESULT ret, int responseCode, Action<bool>? callback)
    {
        if (ret == IAP_RESULT.Ok && product > 0)
        {
            OpenMembershipCompletePopup(popup, product, callback);
            return;
        }

        Action done = () => callback?.Invoke(true);
        _ = ret switch
        {
            IAP_RESULT.Ok => OpenInAppPurchasePopup_Ok(done),
            IAP_RESULT.Cancel => OpenInAppPurchasePopup_Cancel(done),
            IAP_RESULT.Deferred => Notice(Notices.PaymentDeferred.ToParams(), done),
            IAP_RESULT.AlreadyReceived => OpenInAppPurchasePopup_AlreadyReceived(done),
            IAP_RESULT.NetworkExcept => OpenInAppPurchasePopup_NetworkExcept(responseCode, done),
            IAP_RESULT.InvalidPurchaseExcept => OpenInAppPurchasePopup_InvalidPurchaseExcept(responseCode, done),
            IAP_RESULT.IapUnavailableExcept => OpenInAppPurchasePopup_IapUnavailableExcept(done),
            IAP_RESULT.IapStoreFailedExcept => OpenInAppPurchasePopup_IapStoreFailedExcept(done),
            IAP_RESULT.NotImplementedExcept => OpenInAppPurchasePopup_NotImplementedExcept(done),
            IAP_RESULT.ApiNotImplementedExcept => OpenInAppPurchasePopup_ApiNotImplementedExcept(done),
            IAP_RESULT.ExceededNumberOfPurchases => OpenInAppPurchasePopup_ExceededNumberOfPurchases(done),
            _ => OpenInAppPurchasePopup_Except(done),
        };
    }

    public static Popup? OpenBuySucceedPopup(Action? callback) =>
        Notice(Notices.StoreBuySucceeded.Saying(LocaleCodes.STORE_BUY_SUCCEED_POP_MSG).ToParams(), callback);
    public static Popup? OpenBuyFailedByCanceledPopup(Action? callback) => Notice(Notices.StoreBuyCancelled.ToParams(), callback);

    /// <summary>Without a callback, the game restarts afterwards.</summary>
    public static Popup? OpenBuyFailedByExceptPopup(Action? callback) =>
        OpenPopup(N1, Notices.MarketFailed.ToParams(), callback == null ? restart : Plain(callback));

    public static Popup? OpenIapNetworkErrorPopup(int code, Action? callback, string? comment = null) =>
        OpenPopup(E1, Notices.PaymentCutOff.WithDetail(Detail(code, comment)), Plain(callback));

    public static Popup? OpenRestartWithAlreadyPurchase() =>
        OpenPopup(N1, Notices.PaymentFailed.Saying(LocaleCodes.FAILED_IAP_POP_MSG_ALREADY).ToParams(), restart);

    public static Popup? OpenInAppPurchasePopup_Ok(Action? callback) => OpenBuySucceedPopup(callback);
    public static Popup? OpenInAppPurchasePopup_Cancel(Action? callback) => OpenBuyFailedByCanceledPopup(callback);
    public static Popup? OpenInAppPurchasePopup_AlreadyReceived(Action? _) => OpenRestartWithAlreadyPurchase();
    public static Popup? OpenInAppPurchasePopup_NetworkExcept(int responseCode, Action? _) =>
        OpenIapNetworkErrorPopup(responseCode, SystemControl.Reset);

    public static Popup? OpenInAppPurchasePopup_InvalidPurchaseExcept(int responseCode, Action? _) =>
        OpenPopup(E1, Notices.PaymentFailed.WithDetail($"{responseCode}"), restart);

    public static Popup? OpenInAppPurchasePopup_IapUnavailableExcept(Action? callback) =>
        Notice(Notices.PaymentFailed.Saying(LocaleCodes.FAILED_IAP_UNAVAILABLE).ToParams(), callback);

    public static Popup? OpenInAppPurchasePopup_IapStoreFailedExcept(Action? callback) =>
        Notice(Notices.PaymentFailed.Saying(LocaleCodes.FAILED_IAP_UNAVAILABLE).ToParams(), callback);

    public static Popup? OpenInAppPurchasePopup_Except(Action? callback) => OpenInAppPurchasePopup_IapStoreFailedExcept(callback);

    public static Popup? OpenInAppPurchasePopup_NotImplementedExcept(Action? callback) =>
        Notice(Notices.Unknown.ToParams(), callback);

    public static Popup? OpenInAppPurchasePopup_ApiNotImplementedExcept(Action? callback) =>
        Notice(Notices.PaymentNotAvailable.ToParams(), callback);

    public static Popup? OpenInAppPurchasePopup_ExceededNumberOfPurchases(Action? callback) =>
        Notice(Notices.PurchaseLimitReached.ToParams(), callback);

    /// <summary>Welcomes a new member, and leads to the message box with the first packs.</summary>
    public static void OpenMembershipCompletePopup(Popup? popup, int product, Action<bool>? callback) => GetMembership(code =>
    {
        if (!code.IsOk || CardPackYearControl.Find(product) is not { } packs
            || LocalePopupControl.Find(PopupCodes.MEMBERSHIP_PURCHASE) == null)
        {
            callback?.Invoke(true);
            return;
        }

        OpenNoticePopup(MakeSimplePopupParam(PopupCodes.MEMBERSHIP_PURCHASE, LocaleControl.TryParseString(packs.Name)), isOk =>
        {
            if (isOk)
                MessageAssist.Open((_, _) => callback?.Invoke(true), failed: () => callback?.Invoke(true));
            else
                callback?.Invoke(true);

            RecommendStoreControl.UpdateDisplayList();
            (popup.Live() as StorePopup)?.SetCurrentItems();
            UserControl.SetLastTimeMembership($"{product}", TimeControl.CurrentTime.Ticks);
        });
    });

    /// <summary>The player's memberships, with the days that are left of each.</summary>
    public static Popup? OpenMembershipPopup(Action? callback)
    {
        int count = UserControl.GetMembershipRewardCount();
        var p = new MembershipPopup.Params
        {
            icon = Say(LocaleCodes.MEMBERSHIP_POP_ICON), title = Say(LocaleCodes.MEMBERSHIP_POP_TITLE),
            names = new string[count], remainDays = new string[count], iconPath = new WWWFile.DownloadPath?[count],
        };
        for (int i = 0; i < count; i++)
        {
            MembershipReward reward = UserControl.GetMembershipReward(i)!;
            CardPackYearControl.Data? packs = CardPackYearControl.Find(Number(reward.product));
            p.names[i] = LocaleControl.TryParseString(packs?.Name ?? "");
            p.remainDays[i] = LocaleText.Fill(LocaleCodes.MEMBERSHIP_POP_REMAIN, Number(reward.totalCount) - Number(reward.code) + 1);
            p.iconPath[i] = packs?.GetIconPath(0);
        }

        return OpenPopup<MembershipPopup>(p, (_, _) => callback?.Invoke());

        static int Number(string? text) => int.TryParse(text, out int number) ? number : 0;
    }

    /// <summary>Gives the player what was bought, and shows it.</summary>
    public static void PlayPurchaseDonePopup(
        List<ProvideControl.Data>? provideList, Action<bool>? callback, bool isCard, bool isStore, bool gradeUp)
    {
        if (provideList == null)
        {
            callback?.Invoke(false);
            return;
        }

        NoticeTexts texts = isCard
            ? Notices.NewCards
            : new(LocaleCodes.STORE_BUY_POP_ICON, LocaleCodes.STORE_BUY_POP_TITLE, 0, LocaleCodes.STORE_BUY_POP_BTN1);
        ProvideControl.Show(provideList, ProvideControl.Param.Saying(texts) with
        {
            type = isCard ? ProvideControl.TYPE.Card : ProvideControl.TYPE.All,
            isStore = isStore,
            gradeUp = gradeUp,
        }, callback);
    }

    /// <param name="extraParams">Can still change the record before the popup opens.</param>
    public static Popup? OpenStoreBuyPopup(
        StoreBuyPopup.Params p, Action<StoreBuyPopup.Params>? extraParams, Popup.OnResultCallback? callback)
    {
        extraParams?.Invoke(p);
        return OpenPopup<StoreBuyPopup>(p, (popup, result) => callback?.Invoke(popup, result));
    }

    public static Popup? OpenStoreBuyPopup(
        StoreBuyPopup.TYPE type, WWWFile.DownloadPath? productPath, WWWFile.DownloadPath? iconPath, short paymentIcon,
        int productname, Action<StoreBuyPopup.Params>? extraParams, Popup.OnResultCallback? callback) =>
        OpenStoreBuyPopup(
            new StoreBuyPopup.Params
            {
                icon = Say(LocaleCodes.STORE_BUY_CONFIRM_POP_ICON),
                title = Say(LocaleCodes.STORE_BUY_CONFIRM_POP_TITLE),
                message = Say(LocaleCodes.STORE_BUY_CONFIRM_POP_MSG),
                btnOkText = Say(LocaleCodes.STORE_BUY_CONFIRM_POP_BTN1),
                btnGiftText = Say(LocaleCodes.STORE_BUY_CONFIRM_POP_BTN2),
                type = type,
                productPath = productPath,
                iconPath = iconPath,
                paymentIcon = paymentIcon,
                name = productname,
            },
            extraParams, callback);

    public static Popup? OpenPointRewardItemDetail(int messageCode, Action? callback) =>
        Notice(Notices.PointRewardDetail.Saying(messageCode).ToParams(), callback);
}
