using Glimmerix.CardBooks;
using Glimmerix.Events;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;

namespace Glimmerix.Rewards;

/// <summary>
/// Where something can be claimed now, for nothing. Only there a button on the way bears a red dot; whatever is merely new wears a sparkle.
/// </summary>
public static class Claimable
{
    /// <summary>A letter with something inside, or the daily gift.</summary>
    public static bool Post => MessageControl.HasGift || ADControl.IsReady(ADType.Message);

    public static bool CardPacks => ADControl.IsFreeCardPacks();
    public static bool Collection => CardBookControl.IsCollectionNewMark;
    public static bool StarPass => StarPassControl.IsTotalNewMark();
    public static bool Sheets => EventAttendanceControl.IsNewMark();
    public static bool PlayTime => PlaytimeAttendanceControl.HasRewardWaiting;

    /// <summary>Among the missions, or in any running event.</summary>
    public static bool Missions
    {
        get
        {
            if (MissionAssist.IsNewMark)
                return true;
            if (!EventManagementControl.IsEvent())
                return false;

            EventManagementControl.UpdateDisplayList();
            return EventManagementControl.DisplayList.Exists(EventRoads.IsNew);
        }
    }
}
