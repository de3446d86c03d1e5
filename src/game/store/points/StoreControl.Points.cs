using Glimmerix.Net;

namespace Glimmerix.Stores;

public static partial class StoreControl
{
    /// <summary>Fetches the player's points into <see cref="PointRewardControl"/>. The callback gets whether a reward is ready.</summary>
    /// <param name="loginState">Whether the player is signing in. Then the server only sends unclaimed rewards to the post box.</param>
    public static void GetPointRewardInfo(Action<bool> callBack, bool loginState) => Store.getStoreCardPackPoint((handle, answer) =>
    {
        bool isTold = handle.isSucceed && !loginState;
        if (isTold)
            KeepPoints(answer);
        callBack(isTold && PointRewardControl.rewardState);
    }, loginState);

    static void KeepPoints(List<PointRewardInfo> answer)
    {
        PointRewardControl.UpdateDisplayList();
        PointRewardControl.ClearInfo();
        foreach ((int place, PointRewardControl.Data reward) in PointRewardControl.DisplayList.Index())
        {
            PointRewardInfo info = answer.Find(one => one.pointDataCode == reward.Code) ?? new();
            bool isFull = info.isAvailable && info.point >= reward.PointMaximum;
            PointRewardControl.CurrentPoint[reward.Code] = info.point - (isFull ? reward.PointMaximum : 0);
            reward.Category = (PaymentCategory)info.category;
            if (info.themeList is [_, ..])
            {
                PointRewardControl.CurrentTheme.Add(info.themeList);
                PointRewardControl.CardGrade.Add(info.grade);
            }
            if (info.isAvailable)
                PointRewardControl.SetPointRewardState(true, place, PointRewardControl.CurrentTheme.Count - 1, reward.Category);
        }
    }

    /// <summary>Claims a reward. If it is a choice and no card is given, the choice goes to the post box.</summary>
    /// <param name="callback">Gets the goods. They are in the card book already, but the player hasn't seen them yet.</param>
    public static void GetPointRewardItem(short dataCode, int? cardCode, OnBuyCallback callback) =>
        Store.getPointReward((handle, granted) =>
    {
        if (handle.isSucceed)
            PointRewardControl.SetPointRewardState(false, index: -1, themeIndex: -1, PaymentCategory.NONE);
        Buy_Step2(handle, granted, callback);
    }, dataCode, cardCode);
}
