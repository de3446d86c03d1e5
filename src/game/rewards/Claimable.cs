using Glimmerix.Accounts;
using Glimmerix.CardBooks;
using Glimmerix.Events;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;

namespace Glimmerix.Rewards;

/// <summary>
/// Where the player can claim something for free now. Only then do the buttons that lead there have a red dot; for things that are just
/// new, they have a sparkle. This is asked very often, so it must not change or allocate anything.
/// </summary>
public static class Claimable
{
    /// <summary>Whether there is a message with a gift, or a free gift that the player hasn't seen yet.</summary>
    public static bool Post => MessageControl.HasGift
        || ADControl.IsEnabled(ADType.Message) && ADControl.GetData(ADType.Message)!.CoolTimeEnd > UserControl.LastPostVisit;

    public static bool CardPacks => ADControl.IsFreeCardPacks();
    public static bool Collection => CardBookControl.IsCollectionNewMark;
    public static bool StarPass => StarPassControl.IsTotalNewMark();
    public static bool Sheets => EventAttendanceControl.IsNewAndComebackAttendance() && EventAttendanceControl.IsNewMark();
    public static bool PlayTime => PlaytimeAttendanceControl.HasRewardWaiting;

    /// <summary>Whether a mission's reward waits, or something in a running event.</summary>
    public static bool Missions =>
        MissionAssist.IsNewMark || EventManagementControl.IsEvent() && EventManagementControl.Any(EventRoads.IsNew);

    /// <summary>The gift for joining the maker's accounts, on the page of the player's games.</summary>
    public static bool JoiningGift => LoginControl.IsQuorvaAccount && QuorvaAccountControl.GetEnableReward();
}
