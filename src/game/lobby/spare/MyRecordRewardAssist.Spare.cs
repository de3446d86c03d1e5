/*
 * Shows the popup of the monthly record's rewards after LoadTiers calls back, and hands the
 * result's isX to the caller.
 */
using Glimmerix.App;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

public static partial class MyRecordRewardAssist
{
    /// <param name="callback">Gets whether the popups below have to close, too.</param>
    public static void Open(Action<bool>? callback) => LoadTiers(() =>
    {
        // Without a current record the first line is null, and the achievement line still follows.
        ViewControl.OpenPopup<MyRecordRewardInfoPopup>(Notices.Stock(PopupCodes.MY_RECORD_REWARD_POPUP).Into(new Popup.Params
        {
            messageList =
            [
                MyRecordControl.CurrentRecordList.FirstOrDefault()?.PeriodText,
                $"{Say(RECORD_MONTHLY_ACHIEVEMENT_TEXT)}: {AchievementValue}",
            ],
        }), (_, result) => callback?.Invoke(result.isX));
    });
}
