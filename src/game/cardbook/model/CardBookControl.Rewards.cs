/*
 * Tells whether the next reward of the card or theme series is due, and claims it. The progress
 * comes from MyInfo, the steps from CollectionAchievementDataControl. A claim goes through
 * getReward, then Grant, whose callback runs SetNextLevel; that raises the series by one step and
 * checks the mark again.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.CardBooks.CollectionAchievementDataControl;

namespace Glimmerix.CardBooks;

/// <summary>The two series of collection rewards.</summary>
public static partial class CardBookControl
{
    /// <summary>Whether a collection reward can be claimed.</summary>
    public static bool IsCollectionNewMark { get; private set; }

    public static void CheckCollectionNewMark()
    {
        // Without a book the mark keeps its last value.
        if (MyInfo != null)
            IsCollectionNewMark = IsRewardDue(TYPE.CARD) || IsRewardDue(TYPE.THEME);
    }

    public static (int Reached, int Most) GetProgress(TYPE type) => type == TYPE.CARD
        ? (MyInfo?.CardCollectCurrentPoint ?? 0, MyInfo?.CardCollectTotalPoint ?? 0)
        : (GetThemePoint(), GetTotalThemePoint());

    /// <summary>
    /// IsAllClear has to be asked first. Once all steps are claimed, CurrentLevel still gives the
    /// last one, whose points are already reached. An empty series counts as all clear, so
    /// CurrentLevel isn't null here.
    /// </summary>
    public static bool IsRewardDue(TYPE type) => !IsAllClear(type) && GetProgress(type).Reached >= CurrentLevel(type)!.PointValue;

    /// <summary>Claims a reward. The next one is shown after the player has seen this one.</summary>
    public static void GetReward(TYPE type)
    {
        if (CurrentLevel(type) is not { } step)
            return;

        CardBook.getReward(LoadingIndicator.Until((Client.NetworkHandler handle, List<RecentProvide>? granted) =>
        {
            // A failed reply leaves the series on its step.
            if (!handle.isSucceed || granted == null)
                return;

            bool isTheme = type == TYPE.THEME;
            TrackingBusinessControl.SendProvideList(ProvideControl.CreateList(granted), null, isTheme ? "cardbook_RP" : "cardbook_Dia");
            NoticeTexts texts = Notices.Reward.Saying(LocaleCodes.REWARD_OBTAINED_MESSAGE);
            if (isTheme)
                texts = texts with { Title = LocaleCodes.CARDBOOK_MAIN_COLLECTION_ACHIEVEMENT_REWARD_TITLE_TEXT };
            ProvideControl.Grant(granted, ProvideControl.Param.Saying(texts), _ => SetNextLevel(type));
        }), step.Code, step.CollectionPointType);
    }
}
