/*
 * Runs the purchase of one profile picture as a chain of awaited popups and one server call. Open
 * finds the picture and leaves the sale to Buy, which asks the player, checks the balance, calls
 * the server and updates the local data. Buy also tells the player about a failure, so Open only
 * has to report false. After a sale, Open shows the picture and a second popup before it reports
 * success.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>Sells a profile picture for diamonds or rhythm points.</summary>
public static class ProfilePurchaseAssist
{
    /// <summary>
    /// The PaymentType that selects rhythm points. Any other value is charged in diamonds.
    /// </summary>
    const int ForRhythmPoints = 3;

    static readonly NoticeTexts question =
        new(STORE_BUY_POP_ICON, STORE_BUY_POP_TITLE, STORE_BUY_CONFIRM_POP_MSG, STORE_BUY_CONFIRM_POP_BTN1);
    static readonly NoticeTexts bought = new(STORE_BUY_POP_ICON, STORE_BUY_POP_TITLE, 0, STORE_BUY_SUCCEED_POP_BTN1);

    /// <param name="exit">Whether the player has closed the popup with the bought picture by its X.</param>
    public delegate void CompleteCallback(bool success, bool exit);

    public static async void Open(int profileCode, CompleteCallback callback)
    {
        if (ProfileControl.Find(profileCode) is not { } picture || !await Buy(picture))
        {
            callback(success: false, exit: false);
            return;
        }

        Popup.Result seen = await ViewControl.Ask<ProfilePurchaseCompletePopup>(
            bought.Into(new ProfilePopup.Params { profilePath = picture.ProfileImagePath }));
        await Callback.Of(static done => ViewControl.OpenSucceedBuyProfilePopup(done));
        // Closing the picture popup in any way other than its confirming button counts as exit.
        // The purchase itself stays successful.
        callback(success: true, !seen.isOk);
    }

    static async Task<bool> Buy(ProfileControl.Data picture)
    {
        bool takesPoints = picture.PaymentType == ForRhythmPoints;
        Popup.Result answer = await ViewControl.Ask<ProfilePurchasePopup>(question.Into(new ProfilePurchasePopup.Params
        {
            artistName = picture.artistData?.Name, profilePath = picture.ProfileImagePath, price = picture.Price,
            currency = takesPoints ? PaymentCategory.RHYTHM_POINT : PaymentCategory.DIAMOND,
        }));
        if (!answer.isOk)
            return false;

        // A short balance becomes an ordinary response code without a server call, so it shares
        // the failure path below. With 200 diamonds and a price of 300, the code is
        // NOT_ENOUGH_DIAMOND.
        bool canPay = (takesPoints ? UserControl.RhythmPoint : UserControl.Diamond) >= picture.Price;
        int code = canPay
            ? await LoadingIndicator.While<int>(done => Account.buyProfileImage(handle => done(handle.outcome), picture.Code))
            : (int)(takesPoints ? ResponseCode.NOT_ENOUGH_RHYTHM_POINT : ResponseCode.NOT_ENOUGH_DIAMOND);
        if (!code.IsOk)
        {
            // Buy waits here until the player has finished with the failure popup, and with the
            // store if it was opened from there.
            await Callback.Of(done => TellFailed((ResponseCode)code, done));
            return false;
        }

        // Ownership and balance change only after the server has accepted, so a failed request
        // leaves both as they were.
        UserControl.AddOwnProfile(picture.Code);
        StoreControl.DecreaseCash(takesPoints ? CashType.RhythmPoint : CashType.Diamond, picture.Price);
        return true;
    }

    static void TellFailed(ResponseCode code, Action done) => _ = code switch
    {
        ResponseCode.NOT_ENOUGH_DIAMOND => ViewControl.OpenDiamondShortagePopup2(ToStore(StorePopup.TYPE.Diamond, done)),
        ResponseCode.NOT_ENOUGH_RHYTHM_POINT => ViewControl.OpenRhythmPointShortagePopup2(ToStore(StorePopup.TYPE.RhythmPoint, done)),
        ResponseCode.NOT_AVAILABLE_PRODUCT => ViewControl.OpenItemUpdatePopup(done),
        _ => ViewControl.OpenBuyFailedByExceptPopup(done),
    };

    /// <summary>
    /// Exactly one branch takes over done. If one dropped it, the await in Buy would never finish
    /// and Open would never report.
    /// </summary>
    static Action<Popup.Result> ToStore(StorePopup.TYPE tab, Action done) => result =>
    {
        if (result.isOk)
            StoreAssist.Open(tab, done);
        else
            done();
    };
}
