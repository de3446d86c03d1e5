using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>Gives the player the rewards for purchase points.</summary>
public sealed partial class StoreAssist
{
    /// <summary>Lets the player pick the card of the choice that <see cref="PointRewardControl"/> holds, if it holds one.</summary>
    public static void OpenPointRewardSelectPopup(bool isOpenFromStore, Action? callback)
    {
        if (!PointRewardControl.HasChoice)
        {
            callback?.Invoke();
            return;
        }

        ViewControl.OpenPopup<PointRewardCardSelectPopup>(new PointRewardCardSelectPopup.Params
        {
            title = Say(POINT_REWARD_POPUP_TITLE), isOpenFromStore = isOpenFromStore, recycle = false,
        }, (_, _) => callback?.Invoke());
    }

    public static void OpenEventSelectCard(int selectcode, Action? callback) =>
        ViewControl.ConfirmEventSelectCardPopup(selectcode, callback);

    /// <summary>Checks after the purchase of a package whether a reward is ready, and then returns to the store.</summary>
    void CheckPoints(RecommendStoreControl.Data package)
    {
        if (!storePopup.IsOpened || !PointRewardControl.CheckDataCode(package.PointRewardCode))
        {
            storePopup.Return();
            return;
        }

        StoreControl.GetPointRewardInfo(LoadingIndicator.Until((bool isReady) =>
        {
            if (isReady && PointRewardControl.ReadyReward is { } reward)
                GetPointRewardItem(reward, storePopup.Return);
            else
                storePopup.Return();
        }), loginState: false);
    }

    /// <summary>Tells the player about a reward, and claims it.</summary>
    static void GetPointRewardItem(PointRewardControl.Data reward, Action callback)
    {
        ViewControl.OpenLocalePopupMessageFormat(PopupCodes.POINT_REWARD_LOCALE_POPUP, Say(reward.RewardName), _ =>
        {
            // If there are too few free card slots, the goods go to the post box.
            if (reward.Quantity > 0 && !StoreControl.HasRoomFor(reward.Quantity))
                ViewControl.OpenInventoryFullPopup(Claim);
            else if (PointRewardControl.rewardCategory == PaymentCategory.LIMITED_CARD_SELECT)
                OpenPointRewardSelectPopup(isOpenFromStore: true, callback);
            else
                Claim();
        });

        void Claim()
        {
            LoadingIndicator.Active();
            StoreControl.GetPointRewardItem(reward.Code, 0, (result, goods) =>
            {
                LoadingIndicator.Complete();
                if (goods is [_, ..])
                    ProvideControl.Show(goods, ProvideControl.Param.Standard, _ => callback());
                else if (result == (int)ResponseCode.EXCEED_MAX_CARD_INVENTORY)
                    ViewControl.OpenInventoryFullPopup(callback);
                else
                    callback();
            });
        }
    }
}
