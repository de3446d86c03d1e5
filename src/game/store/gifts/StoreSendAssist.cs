using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Stores;

/// <summary>Sends a pack to another player, for diamonds: finds them by their name, asks once more, and tells how it went.</summary>
public sealed class StoreSendAssist(IPack pack)
{
    /// <param name="isShortage">Whether the player had too few diamonds, so that nothing was sent.</param>
    public delegate void CompleteCallback(bool isShortage);

    const int LongestMessage = 50;

    static readonly NoticeTexts asking = new(GIFT_POP_ICON, GIFT_POP_TITLE, 0, GIFT_POP_BTN1, GIFT_POP_BTN2);
    static readonly NoticeTexts failed = new(FAILED_GIFT_POP_ICON, FAILED_GIFT_POP_TITLE, 0, FAILED_GIFT_POP_BTN1);

    User? otherUser;

    public static void Open(IPack pack, CompleteCallback callback)
    {
        if (UserControl.Diamond < pack.Price)
        {
            ViewControl.OpenDiamondShortagePopup(() => callback(isShortage: true));
            return;
        }

        var flow = new StoreSendAssist(pack);
        ViewControl.OpenPopup<StoreSendPopup>(asking.Into(new StoreSendPopup.Params
        {
            productPath = (pack as CardStoreControl.Data)?.IconPath ?? pack.ProductImagePath,
            price = pack.Price, recycle = false, onSendClicked = flow.OnSendClicked,
            defaultInputValues =
            [
                new(LoginControl.NicknameMaxLength, "", Say(GIFT_POP_TEXT_NICKNAME)),
                new(LongestMessage, "", Say(GIFT_POP_TEXT_MSG)),
            ],
            updateCallback =
            [
                static (popup, name) => popup.BtnOkEnable = IsNickname(name),
                static (popup, text) => popup.SetInputString(1, WordFilterControl.Mask(text)),
            ],
            endEditCallback =
            [
                static (popup, text) => popup.SetInputString(0, InputControl.Filtering(text)),
                static (popup, text) => popup.SetInputString(1, InputControl.Filtering(text)),
            ],
            tryConfirmCallback = popup =>
            {
                flow.RequestUserInfo((StoreSendPopup)popup);
                return false;
            },
        }), (_, _) => callback(isShortage: false));
    }

    static bool IsNickname(string name) =>
        name.Length >= LoginControl.NicknameMinLength && name.Length <= LoginControl.NicknameMaxLength && !name.IsSpace();

    /// <summary>Finds the player with the entered name. This is done each time, since the name may have been edited.</summary>
    void RequestUserInfo(StoreSendPopup popup)
    {
        popup.Hide();
        UserControl.GetUserInfo(popup.GetInputString(0), LoadingIndicator.Until((int result, User? user) =>
        {
            otherUser = result.IsOk ? user : null;
            if (otherUser == null || otherUser.objectID == UserControl.ObjectID)
            {
                int why = otherUser == null ? FAILED_GIFT_POP_MSG_NOT_FOUND : FAILED_GIFT_POP_MSG_SELF;
                ViewControl.OpenNoticePopup(failed.Saying(why).ToParams(), _ => popup.ShowIfOpen());
                return;
            }

            popup.Show();
            popup.RefreshConfirm(ViewControl.ToProfilePath(otherUser.profileCode ?? -1), otherUser.nickname ?? "");
        }));
    }

    void OnSendClicked(StoreSendPopup popup)
    {
        (StoreControl.sendFunc Send, int Text) kind = pack switch
        {
            RhythmPointStoreControl.Data => (Store.buyRhythmPoint, STORE_GIFT_RP),
            HeadphoneStoreControl.Data => (Store.buyHeadphone, STORE_GIFT_HEADPHONE),
            _ => (Store.buyCardPack, PREMIUM_GIFT_CARD_PACK),
        };
        popup.Hide();
        StoreControl.Send(kind.Send, pack.Code, pack.Price, otherUser!.objectID, popup.GetInputString(1), LoadingIndicator.Until(result =>
        {
            if (!result.IsOk)
            {
                TellFailure((ResponseCode)result, popup.Close);
                return;
            }

            StoreControl.TrackSpending(CashType.Diamond, pack.Price, StoreAssist.Occasion(pack), $"gift_{pack.AnalyticsData}");
            popup.Show();
            string goods = LocaleText.Fill(kind.Text, pack.Quantity.ToCommaSeparatedStringI(3));
            popup.RefreshResult(LocaleText.Fill(SUCCESS_GIFT_POP_MSG1, UserControl.Nickname, otherUser.nickname, goods));
        }));
    }

    static void TellFailure(ResponseCode result, Action then)
    {
        var shortage = failed.ToParams();
        shortage.message = LocaleText.Fill(
            FAILED_GIFT_POP_MSG_DIAMOND, Client.diamondPaid.ToCommaSeparatedStringI(3), Client.diamondFree.ToCommaSeparatedStringI(3));
        _ = result switch
        {
            ResponseCode.NOT_AVAILABLE_PRODUCT => ViewControl.OpenDisableSendGift(then),
            ResponseCode.NOT_ENOUGH_RHYTHM_POINT => ViewControl.OpenRhythmPointShortagePopup(then),
            ResponseCode.NOT_ENOUGH_DIAMOND => ViewControl.OpenNoticePopup(shortage, _ => then()),
            _ => StoreAssist.OpenBuyResultPopup((int)result, then),
        };
    }
}
