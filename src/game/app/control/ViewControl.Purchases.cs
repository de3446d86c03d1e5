/*
 * Reports the outcome of a purchase, opens the purchase dialogs and hands over bought goods.
 * OpenInAppPurchaseResultPopup is the entry after an in-app purchase: it sends a bought membership
 * to its own welcome and maps other results to one popup each. Those popups end either in the
 * caller's callback or in SystemControl.Reset, which replaces the callback. The membership welcome
 * also refreshes the store and tells listeners, while PlayPurchaseDonePopup passes its rewards to
 * ProvideControl, whose shared list has to be cleared first.
 */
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
    /// <summary>
    /// Ignores both the popup and its result, so any answer that reaches it resets the game. Popups
    /// that use it must not promise their caller a callback.
    /// </summary>
    static readonly Popup.OnResultCallback restart = static (_, _) => SystemControl.Reset();

    /// <summary>Shows how a purchase ended, then calls back with true, unless the game has to start anew.</summary>
    /// <param name="popup">The store, which shows other goods afterwards.</param>
    /// <param name="product">The card packs of a membership; 0 for anything else.</param>
    public static void OpenInAppPurchaseResultPopup(Popup? popup, int product, IAP_RESULT ret, int responseCode, Action<bool>? callback)
    {
        // Only a successful purchase with a product above 0 takes the membership path. Ok with
        // product 0 goes on to the plain success notice, and Cancel with product 12 to the cancel
        // notice.
        if (ret == IAP_RESULT.Ok && product > 0)
        {
            OpenMembershipCompletePopup(popup, product, callback);
            return;
        }

        // Failures pass through this too, so the true that reaches the caller means that the popup
        // is done with, not that the purchase succeeded.
        Action done = () => callback?.Invoke(true);
        // The discard is there because a switch expression must have its value used.
        // AlreadyReceived, NetworkExcept and InvalidPurchaseExcept receive done but never run it,
        // since they reset the game; a result without its own arm ends in
        // OpenInAppPurchasePopup_Except.
        _ = ret switch
        {
            IAP_RESULT.Ok => OpenInAppPurchasePopup_Ok(done),
            IAP_RESULT.Cancel => OpenInAppPurchasePopup_Cancel(done),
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

    public static Popup? OpenBuySucceedPopup(Action? callback) => Notice(Texts(60301001, 60302001, 60303001, 60304001), callback);
    public static Popup? OpenBuyFailedByCanceledPopup(Action? callback) => Notice(Texts(61301001, 61302001, 61303001, 61304001), callback);
    public static Popup? OpenBuyFailedByIAPMarketPopup(Action? callback) => Notice(Texts(60601001, 60602001, 60603001, 60604001), callback);

    public static Popup? OpenBuyFailedByIAPMarketWithMessagePopup(string? message, Action? callback)
    {
        Popup.Params p = Texts(60601001, 60602001, 0, 60604001);
        // The message is set into the text 60603003 instead of replacing it, so the player reads
        // the reason inside a fixed sentence.
        p.message = LocaleText.Fill(60603003, message);
        return Notice(p, callback);
    }

    public static Popup? OpenBuyFailedFromChannelPopup(Action? callback) => Notice(Texts(62601001, 62602001, 62603001, 62604001), callback);

    /// <summary>Without someone who goes on from here the game starts anew.</summary>
    public static Popup? OpenBuyFailedByExceptPopup(Action? callback) =>
        OpenPopup(N1, Texts(62301001, 62302001, 62303001, 62304001), callback == null ? restart : Plain(callback));

    /// <summary>
    /// The callback is passed on unwrapped, so the caller gets the popup and its result and must
    /// itself tell a retry from giving up.
    /// </summary>
    public static Popup? OpenIapRetryPopup(Popup.OnResultCallback? callback) =>
        OpenPopup(N2, Texts(62441001, 62442001, 62443001, 62444001, 62444002), callback);

    public static Popup? OpenIapNetworkErrorPopup(int code, Action? callback, string? comment = null) =>
        OpenPopup(E1, Detailed(61101001, 61102001, 61103001, Detail(code, comment), 61104001), Plain(callback));

    public static Popup? OpenRestartWithAlreadyPurchase() => OpenPopup(N1, Texts(60601001, 60602001, 60603002, 60604001), restart);

    public static Popup? OpenInAppPurchasePopup_Ok(Action? callback) => OpenBuySucceedPopup(callback);
    public static Popup? OpenInAppPurchasePopup_Cancel(Action? callback) => OpenBuyFailedByCanceledPopup(callback);
    public static Popup? OpenInAppPurchasePopup_AlreadyReceived(Action? _) => OpenRestartWithAlreadyPurchase();
    /// <summary>
    /// Reset takes the place of the caller's callback, which is why that parameter is discarded.
    /// </summary>
    public static Popup? OpenInAppPurchasePopup_NetworkExcept(int responseCode, Action? _) => OpenIapNetworkErrorPopup(responseCode, SystemControl.Reset);

    public static Popup? OpenInAppPurchasePopup_InvalidPurchaseExcept(int responseCode, Action? _) =>
        OpenPopup(E1, Detailed(60601001, 60602001, 60603001, $"{responseCode}", 60604001), restart);

    public static Popup? OpenInAppPurchasePopup_IapUnavailableExcept(Action? callback) =>
        Notice(Texts(60601001, 60602001, 60603010, 60604001), callback);

    /// <summary>
    /// The message is the same as for an unavailable store, and OpenInAppPurchasePopup_Except comes
    /// here as well, so the player can't tell these three cases apart by the notice.
    /// </summary>
    public static Popup? OpenInAppPurchasePopup_IapStoreFailedExcept(Action? callback) =>
        Notice(Texts(60601001, 60602001, 60603010, 60604001), callback);

    public static Popup? OpenInAppPurchasePopup_Except(Action? callback) => OpenInAppPurchasePopup_IapStoreFailedExcept(callback);

    public static Popup? OpenInAppPurchasePopup_NotImplementedExcept(Action? callback) =>
        Notice(Texts(123301001, 123302001, 123303001, 123304001), callback);

    public static Popup? OpenInAppPurchasePopup_ApiNotImplementedExcept(Action? callback) =>
        Notice(Texts(123401001, 123402001, 123403001, 123404001), callback);

    public static Popup? OpenInAppPurchasePopup_ExceededNumberOfPurchases(Action? callback) =>
        Notice(Texts(65101001, 65101002, 65101003, 65101004), callback);

    // What the platforms' stores complain about.

    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_BadJson(Action? callback) => Complaint(60603009, callback);
    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_BadData(Action? callback) => Complaint(60603004, callback);
    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_InvalidReceipt(Action? callback) => Complaint(60603005, callback);
    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_InvalidSharedSecretKey(Action? callback) => Complaint(60603006, callback);
    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_InvalidReceiveServer(Action? callback) => Complaint(60603007, callback);
    public static Popup? OpenInAppPurchasePopup_IapAppleExcept_Subscription(Action? callback) => Complaint(60603008, callback);
    public static Popup? OpenInAppPurchasePopup_IapGoogleExcept_GoogleIabV3AlreadyOwned(Action? callback) => Complaint(60603011, callback);

    /// <summary>
    /// Two texts are nested: for 60603004, that text is looked up first and then filled into
    /// 60603003 by the method called here.
    /// </summary>
    static Popup? Complaint(int message, Action? callback) => OpenBuyFailedByIAPMarketWithMessagePopup(Text(message), callback);

    /// <summary>Welcomes a new member, and leads to the message box with the first packs.</summary>
    public static void OpenMembershipCompletePopup(Popup? popup, int product, Action<bool>? callback) => GetMembership(code =>
    {
        // Three things are needed for the welcome: a good response, the card pack of this product
        // and the popup entry 19. If one is lacking, the callback still gets true, but the store
        // refresh and the broadcast below are skipped too.
        if (code != (int)ResponseCode.OK || CardPackYearControl.Find(product) is not { } packs || LocalePopupControl.Find(19) == null)
        {
            callback?.Invoke(true);
            return;
        }

        OpenNoticePopup(MakeSimplePopupParam(19, LocaleControl.TryParseString(packs.Name)), isOk =>
        {
            // After OK the callback is left to the message box; otherwise it runs at once. Either
            // way the caller gets true exactly through one of the two branches.
            if (isOk)
                MessageAssist.Open((_, _) => callback?.Invoke(true));
            else
                callback?.Invoke(true);

            // These steps don't wait for the message box's callback. The store may be gone by now,
            // or be another kind of popup, hence the check and the cast before its items are set.
            RecommendStoreControl.UpdateDisplayList();
            (popup.Live() as StorePopup)?.SetCurrentItems(false, -1);
            // Stored before the broadcast, so that a listener that reads the time of the last
            // membership finds the new one.
            UserControl.SetLastTimeMembership($"{product}", TimeControl.CurrentTime.Ticks);
            BroadcastTunnel<string, object[]>.Notify(BroadcastKey.UserMembership);
        });
    });

    /// <summary>The player's memberships, with the days that are left of each.</summary>
    public static Popup? OpenMembershipPopup(Action? callback)
    {
        // The three arrays run in parallel: index i means the same membership in each, so their
        // lengths have to stay equal to count.
        int count = UserControl.GetMembershipRewardCount();
        var p = new MembershipPopup.Params
        {
            icon = Text(70001003), title = Text(70001004),
            names = new string[count], remainDays = new string[count], iconPath = new WWWFile.DownloadPath?[count],
        };
        for (int i = 0; i < count; i++)
        {
            // Relies on GetMembershipReward giving a reward for each index below count, as a null
            // would fail on the next line.
            MembershipReward reward = UserControl.GetMembershipReward(i)!;
            CardPackYearControl.Data? packs = CardPackYearControl.Find(Number(reward.product));
            p.names[i] = LocaleControl.TryParseString(packs?.Name ?? "");
            // The 1 added counts the day given by code as still left: with a totalCount of 30,
            // code 1 gives 30 days and code 30 gives 1.
            p.remainDays[i] = LocaleText.Fill(70001005, Number(reward.totalCount) - Number(reward.code) + 1);
            p.iconPath[i] = packs?.GetIconPath(0);
        }

        return OpenPopup("Custom/Popup_Info_Membership", p, Plain(callback));

        // Null or text that isn't a number becomes 0, so one unreadable field doesn't keep the
        // popup from opening.
        static int Number(string? text) => int.TryParse(text, out int number) ? number : 0;
    }

    /// <summary>Gives the player what was bought, and shows it.</summary>
    public static void PlayPurchaseDonePopup(
        List<ProvideControl.Data>? provideList, Action<bool>? callback, bool isCard, bool isStore, bool gradeUp, StoreBuyPopup.TYPE storeType)
    {
        // Only a null list is answered with false. An empty one goes on and is opened like any
        // other.
        if (provideList == null)
        {
            callback?.Invoke(false);
            return;
        }

        // The rewards gather in ProvideControl, so what an earlier call left there must go before
        // the new ones are added, or both could be shown together.
        ProvideControl.Clear();
        ProvideControl.AddRewards(provideList, "", storeType);
        ProvideControl.Open(new ProvideControl.Param
        {
            type = isCard ? ProvideControl.TYPE.Card : ProvideControl.TYPE.All,
            icon = Text(isCard ? 120101001 : 60201001),
            title = Text(isCard ? 120102001 : 60202001),
            btnOkText = Text(isCard ? 120104001 : 60204001),
            isStore = isStore,
            gradeUp = gradeUp,
        }, callback, "");
    }

    /// <param name="extraParams">Completes the record.</param>
    public static Popup? OpenStoreBuyPopup(StoreBuyPopup.Params p, Action<StoreBuyPopup.Params>? extraParams, Popup.OnResultCallback? callback)
    {
        // Runs before opening, so the popup gets the completed record. In the overload below it
        // also comes after the standard values, and can therefore replace them.
        extraParams?.Invoke(p);
        return OpenPopup("Custom/Popup_Store_Buy", p, callback);
    }

    public static Popup? OpenStoreBuyPopup(
        StoreBuyPopup.TYPE type, WWWFile.DownloadPath? productPath, WWWFile.DownloadPath? iconPath, short paymentIcon, bool isBasic, int productname,
        Action<StoreBuyPopup.Params>? extraParams, Popup.OnResultCallback? callback) =>
        OpenStoreBuyPopup(
            new StoreBuyPopup.Params
            {
                icon = Text(62701001), title = Text(62702001), message = Text(62703001), btnOkText = Text(61404001), btnGiftText = Text(61404002),
                messageHeight = 178, type = type, productPath = productPath, iconPath = iconPath, paymentIcon = paymentIcon, name = productname,
            },
            extraParams, callback);
}
