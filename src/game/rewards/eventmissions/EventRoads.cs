using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

/// <summary>Opens what an event's banner leads to, from any popup that lists banners. That popup is hidden meanwhile.</summary>
public static class EventRoads
{
    /// <summary>Whether the player can take something in this event.</summary>
    public static bool IsNew(EventManagementControl.Data running) => running.EventType switch
    {
        EventManagementType.COLLECT => CollectEventControl.GetPremiumBoxOpenAvailable(),
        EventManagementType.STARPASS => StarPassControl.IsTotalNewMark(running.EventCode),
        EventManagementType.NONE => false,
        _ => EventMissionControl.IsNew(EventManagementControl.GetCategoryType(running.EventType), running.EventCode, 0),
    };

    public static bool IsAllClear(EventManagementControl.Data running) =>
        running.IsSpecialEventType && EventManagementControl.SpecialTime.GetValueOrDefault(running.EventCode) is { allClear: true };

    /// <summary>When the event ends for this player. Null if it never ends.</summary>
    public static DateTime? EndOf(EventManagementControl.Data running) =>
        running.DisplayPeriodTerm.EndAt == DateTime.MaxValue ? null : running.DisplayPeriodTerm.EndAt;

    /// <param name="refresh">Updates the list of banners.</param>
    /// <param name="leavesWithCollect">Whether the list closes, too, after a collect event was closed without OK.</param>
    public static MissionEventItem.Param Banner(
        EventManagementControl.Data running, Popup list, Action refresh, bool leavesWithCollect) => new()
        {
            title = running.EventName, bannerPath = running.EventMainPath, isNew = IsNew(running), endTime = EndOf(running),
            outdatedCallback = refresh,
            clickedEventDetailCallback = () => Explain(running, list),
            clickedEventCallback = running.EventType switch
            {
                EventManagementType.COLLECT => () => OpenCollect(list, refresh, leavesWithCollect),
                EventManagementType.STARPASS => () => OpenPass(running.EventCode, list, refresh),
                not EventManagementType.NONE => () => EventMissionAssist.Open(running.EventCode, ComeBack(list, refresh, leaves: true)),
                _ => static () => { }
            },
        };

    public static void Explain(EventManagementControl.Data running, Popup over) =>
        ViewControl.OpenLocalePopup(PopupCodes.MISSION_EVENT_DESC, running.HelpDesc, MissionSteps.StepAside(over));

    /// <summary>
    /// Hides the list, and returns the callback for closing the event's popup. That shows the list again. If <paramref name="leaves"/> is
    /// set, the list closes instead, unless the player has pressed Back.
    /// </summary>
    static Action<bool> ComeBack(Popup list, Action refresh, bool leaves)
    {
        Action<bool> show = MissionSteps.StepAside(list, refresh);
        return isOk =>
        {
            show(isOk);
            if (leaves && !isOk)
                list.OnX();
        };
    }

    static void OpenCollect(Popup list, Action refresh, bool leaves)
    {
        if (!CollectEventControl.IsEvent())
        {
            refresh();
            return;
        }

        CollectEventAssist.Open(ComeBack(list, () =>
        {
            if (EventMissionAssist.IsChanged)
                EventMissionAssist.GetEventMissionList(refresh);
            else
                refresh();
        }, leaves));
    }

    static void OpenPass(short id, Popup list, Action refresh)
    {
        Action<bool> show = MissionSteps.StepAside(list, refresh);
        if (StarPassControl.IsStarPassOpen)
            Enter();
        else if (StarPassAssist.IsRefreshStarPassInfo())
            StarPassAssist.GetStarPassState(code => (code.IsOk ? Enter : (Action)TellOver)());
        else
            TellOver();

        void TellOver() => StarPassAssist.OpenPopup_StarPassPeriod(Return);

        void Enter() => StarPassAssist.Open(how =>
        {
            Return();
            if (how != StarPassAssist.POPUP_EVENT_TYPE.ON_BTN_X && StarPassControl.IsStarPassOpen)
                list.Close();
        }, StarPassAssist.OPEN_TYPE.TIER_REWARD_VIEW, opencallback: null, id);

        void Return() => show(true);
    }
}
