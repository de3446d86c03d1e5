using Glimmerix.Accounts;
using Glimmerix.CardBooks;
using Glimmerix.Events;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;

namespace Glimmerix.Rewards;

/// <summary>
/// Where something can be claimed now, for nothing. Only there a button on the way bears a red dot; whatever is merely new wears a sparkle.
/// Marks ask all the time: no answer changes or allocates anything.
/// </summary>
public static class Claimable
{
    /// <summary>A letter with something inside, or the free gift until the player has seen it.</summary>
    public static bool Post => MessageControl.HasGift
        || ADControl.IsEnabled(ADType.Message) && ADControl.GetData(ADType.Message)!.CoolTimeEnd > MessageControl.LastVisit;

    public static bool CardPacks => ADControl.IsFreeCardPacks();
    public static bool Collection => CardBookControl.IsCollectionNewMark;
    public static bool StarPass => StarPassControl.IsTotalNewMark();
    public static bool Sheets => EventAttendanceControl.IsNewAndComebackAttendance() && EventAttendanceControl.IsNewMark();
    public static bool PlayTime => PlaytimeAttendanceControl.HasRewardWaiting;

    /// <summary>Among the missions, or in any running event.</summary>
    public static bool Missions =>
        MissionAssist.IsNewMark || EventManagementControl.IsEvent() && EventManagementControl.Any(EventRoads.IsNew);

    /// <summary>The gift for joining the maker's accounts, on the page of the player's games.</summary>
    public static bool JoiningGift => LoginControl.IsQuorvaAccount && QuorvaAccountControl.GetEnableReward();
}
