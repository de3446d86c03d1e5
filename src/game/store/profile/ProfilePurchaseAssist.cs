using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>Sells a profile picture for diamonds or rhythm points.</summary>
public sealed class ProfilePurchaseAssist(ProfileControl.Data picture, ProfilePurchaseAssist.CompleteCallback completeCallback)
{
    const int ForRhythmPoints = 3;

    static readonly NoticeTexts question =
        new(STORE_BUY_POP_ICON, STORE_BUY_POP_TITLE, STORE_BUY_CONFIRM_POP_MSG, STORE_BUY_CONFIRM_POP_BTN1);
    static readonly NoticeTexts bought = new(STORE_BUY_POP_ICON, STORE_BUY_POP_TITLE, 0, STORE_BUY_SUCCEED_POP_BTN1);

    /// <param name="exit">Whether the player has closed the popup with the bought picture by its X.</param>
    public delegate void CompleteCallback(bool success, bool exit);

    bool TakesPoints => picture.PaymentType == ForRhythmPoints;

    public static void Open(int profileCode, CompleteCallback callback)
    {
        if (ProfileControl.Find(profileCode) is { } picture)
            new ProfilePurchaseAssist(picture, callback).Start();
        else
            callback(false, false);
    }

    void Start() => ViewControl.OpenPopup<ProfilePurchasePopup>(question.Into(new ProfilePurchasePopup.Params
    {
        artistName = picture.artistData?.Name, profilePath = picture.ProfileImagePath, price = picture.Price,
        currency = TakesPoints ? PaymentCategory.RHYTHM_POINT : PaymentCategory.DIAMOND,
    }), (_, result) =>
    {
        if (result.isOk)
            RequestPurchase();
        else
            GiveUp();
    });

    void RequestPurchase()
    {
        if ((TakesPoints ? UserControl.RhythmPoint : UserControl.Diamond) < picture.Price)
        {
            ShowFailure(TakesPoints ? ResponseCode.NOT_ENOUGH_RHYTHM_POINT : ResponseCode.NOT_ENOUGH_DIAMOND);
            return;
        }

        Account.buyProfileImage(LoadingIndicator.Until((Client.NetworkHandler handle) =>
        {
            if (handle.outcome.IsOk)
                TakePicture();
            else
                ShowFailure((ResponseCode)handle.outcome);
        }), picture.Code);
    }

    void TakePicture()
    {
        UserControl.AddOwnProfile(picture.Code);
        StoreControl.DecreaseCash(TakesPoints ? CashType.RhythmPoint : CashType.Diamond, picture.Price);

        ProfilePopup.Params p = bought.Into(new ProfilePopup.Params { profilePath = picture.ProfileImagePath });
        ViewControl.OpenPopup<ProfilePurchaseCompletePopup>(p, (_, result) =>
        {
            bool exit = !result.isOk;
            ViewControl.OpenSucceedBuyProfilePopup(() => completeCallback(true, exit));
        });
    }

    void ShowFailure(ResponseCode code) => _ = code switch
    {
        ResponseCode.NOT_ENOUGH_DIAMOND => ViewControl.OpenDiamondShortagePopup2(ToStore(StorePopup.TYPE.Diamond)),
        ResponseCode.NOT_ENOUGH_RHYTHM_POINT => ViewControl.OpenRhythmPointShortagePopup2(ToStore(StorePopup.TYPE.RhythmPoint)),
        ResponseCode.NOT_AVAILABLE_PRODUCT => ViewControl.OpenItemUpdatePopup(GiveUp),
        _ => ViewControl.OpenBuyFailedByExceptPopup(GiveUp),
    };

    Action<Popup.Result> ToStore(StorePopup.TYPE tab) => result =>
    {
        if (result.isOk)
            StoreAssist.Open(tab, GiveUp);
        else
            GiveUp();
    };

    void GiveUp() => completeCallback(false, false);
}
