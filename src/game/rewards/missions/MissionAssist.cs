/*
 * Runs one mission popup from opening to closing. Open needs loaded daily missions, preloads the
 * event banners and then starts an instance, which holds the popup and the chosen tab. Clicks,
 * claims and reloads all end in Refresh, which builds a whole new page from the current lists
 * instead of changing single rows. While the popup has the focus, a check in each frame reloads
 * the missions once the day is over.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.Rewards.MissionControl;
using static Glimmerix.Rewards.MissionPopup;

namespace Glimmerix.Rewards;

/// <summary>Controls the mission popup: its tabs, rewards and links, and what happens if a new day begins while it is open.</summary>
public sealed class MissionAssist
{
    /// <summary>Seconds between two attempts to load a new day's missions.</summary>
    const double RetryTime = 10;

    /// <summary>
    /// The Clock.Time before which IsResetDue stays false. It is static, so the wait also holds if
    /// the popup is closed and opened again.
    /// </summary>
    static double nextTry;

    /// <summary>
    /// Null until the popup has loaded, and again once it has closed.
    /// </summary>
    MissionPopup? popup;
    /// <summary>
    /// Refresh casts this to EVENT_TYPE, so the values of both enums must stay aligned.
    /// </summary>
    TAP tab;

    /// <summary>Whether a daily or weekly reward waits.</summary>
    public static bool IsNewMark => MissionControl.IsNew();

    /// <summary>Whether the day's missions are over and the new ones can be loaded. Weeks end together with a day.</summary>
    public static bool IsResetDue =>
        TimeControl.CurrentTime - GetEndTime(EVENT_TYPE.Daily) >= TimeControl.ResetMargin && Clock.Time >= nextTry;

    /// <summary>Loads the missions behind the busy overlay. It always calls back, even after a failure.</summary>
    public static void GetMissionList(Action? callback) => MissionControl.GetMissionList(LoadingIndicator.Until(code =>
    {
        // A failure at 100 blocks the next automatic attempt until 110. This is set before the
        // callback, which may already ask whether a reset is due.
        nextTry = code.IsOk ? 0 : Clock.Time + RetryTime;
        callback?.Invoke();
    }));

    public static void Open(Action<bool>? callback, TAP type)
    {
        // Without a daily list nothing opens, and the caller is told false at once.
        if (GetDisplayList(EVENT_TYPE.Daily) == null)
        {
            callback?.Invoke(false);
            return;
        }

        EventManagementControl.RefreshSpecialEventAllClear();
        EventManagementControl.UpdateDisplayList();
        var flow = new MissionAssist { tab = type };
        AssetControl.PreloadBusy(
            EventManagementControl.DisplayList.Select(static running => running.EventMainPath), () => flow.Start(callback));
    }

    void Start(Action<bool>? callback)
    {
        var p = new MissionPopup.Params
        {
            clickedMenuCallback = chosen =>
            {
                tab = chosen;
                Refresh();
            },
            helpCallback = HelpControl.IsEnableHelp ? Help : null,
            frameCallback = () =>
            {
                // IsResetDue stays true while a load is running, so the indicator check keeps each
                // frame from starting another one. The focus check puts the reload off while
                // another popup is in front.
                if (IsResetDue && !LoadingIndicator.IsActive && Popup.Focused == popup)
                    GetMissionList(Refresh);
            },
        };
        ViewControl.OpenPopup<MissionPopup>(Notices.Stock(PopupCodes.MISSION).OnlyHeader().Into(p), (_, result) =>
        {
            // Cleared first, so that a load which ends after closing finds no popup and Refresh
            // does nothing.
            popup = null;
            callback?.Invoke(result.isOk);
        }, loaded =>
        {
            // Must be set before Refresh, which otherwise returns without drawing. The voice line
            // is tried here and not in Refresh, so that changing tabs doesn't repeat it.
            popup = loaded;
            Refresh();
            GetDisplayList(EVENT_TYPE.Weekly)?.ForEach(static mission => mission.Congratulate());
        });
    }

    void Refresh()
    {
        if (popup is not { IsOpened: true })
            return;

        EventManagementControl.RefreshSpecialEventAllClear();
        EventManagementControl.UpdateDisplayList();
        // The special events can run out while their tab is open. The player then lands on the
        // ordinary event tab.
        if (tab == TAP.SpecialEvent && EventManagementControl.SpecialEventCount == 0)
            tab = TAP.Event;

        // A lookup gives an empty sequence for a missing key, so events[true] also works when no
        // special event is running.
        ILookup<bool, EventManagementControl.Data> events =
            EventManagementControl.DisplayList.ToLookup(static running => running.IsSpecialEventType);
        List<Data> missions = GetDisplayList((EVENT_TYPE)tab) ?? [];
        var page = new Page
        {
            tab = tab,
            menu =
            [
                (Say(LocaleCodes.MISSION_MENU_DAILY), IsCompleted(EVENT_TYPE.Daily, MISSION_RESULT_TPYE.ActiveReward)),
                (Say(LocaleCodes.MISSION_MENU_WEEKLY), IsCompleted(EVENT_TYPE.Weekly, MISSION_RESULT_TPYE.ActiveReward)),
                (Say(LocaleCodes.MISSION_MENU_EVENT), events[false].Any(EventRoads.IsNew)),
                (SpecialEventTitle, events[true].Any(EventRoads.IsNew)),
            ],
        };
        // The daily and weekly tabs show missions even if their list is empty. The other tabs show
        // missions if they have some, and otherwise banners of the events that aren't all cleared.
        if (tab <= TAP.Weekly || missions.Count > 0)
            (page.missions, page.endTime) = (missions.ConvertAll(Row), GetEndTime((EVENT_TYPE)tab));
        else
            page.events = [.. events[tab == TAP.SpecialEvent].Where(static running => !EventRoads.IsAllClear(running)).Select(Banner)];

        popup.Refresh(page);
    }

    static string SpecialEventTitle => EventManagementControl.SpecialEventType switch
    {
        EventManagementType.NEWBIE => Say(LocaleCodes.MISSION_NEWBIE_TAP_NAME),
        EventManagementType.COMEBACK => Say(LocaleCodes.MISSION_COMEBACK_TAP_NAME),
        _ => "",
    };

    /// <summary>
    /// Only Refresh calls this, after it has checked that the popup is there.
    /// </summary>
    MissionEventItem.Param Banner(EventManagementControl.Data running) =>
        EventRoads.Banner(running, popup!, Refresh, leavesWithCollect: false);

    MissionItem.Params Row(Data mission) => new()
    {
        title = mission.assetData.Name, detail = mission.Description, status = mission.Status,
        progress = mission.info.progress, max = mission.assetData.CompleteCount,
        iconPath = mission.assetData.ItemIconPath, itemName = mission.assetData.ItemName, itemValue = mission.assetData.RewardQuantity,
        hasLink = mission is { Explanation: null, Link.Length: > 0 },
        clickedCallback = pressed =>
        {
            // Any status other than Receipt leads to the mission's explanation or link.
            if (pressed == MissionItem.STATUS.Receipt)
                Claim(mission);
            else
                GoMission(mission);
        },
    };

    void Claim(Data mission)
    {
        string? source = tab switch { TAP.Daily => "dailyMission", TAP.Weekly => "weeklyMission", _ => null };
        // The two outcomes differ in cost: gone loads the list from the server again, while shown
        // only sorts and redraws what is already loaded.
        MissionSteps.Claim(popup!, mission.info.progressId, source, gone: () => GetMissionList(Refresh), shown: () =>
        {
            Sort();
            Refresh();
        });
    }

    void GoMission(Data mission)
    {
        // An explanation wins over a link, just as hasLink in Row is false when there is one. The
        // popup closes only if the link could be followed.
        if (mission.Explanation is { } notice)
            ViewControl.OpenLocalePopupMessageFormat(notice, $"{mission.assetData.CompleteCount}", MissionSteps.StepAside(popup!));
        else if (MissionSteps.Follow(popup!, mission.Link, null))
            popup?.Close();
    }

    void Help()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        GuideAssist.Open(GuideType.Mission, MissionSteps.StepAside(popup!));
    }
}
