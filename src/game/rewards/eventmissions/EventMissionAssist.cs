/*
 * Runs the mission popup of one event from opening to closing. Open fetches the missions if they
 * changed or there is no list yet, then either starts an instance or shows a notice. Start
 * preloads the pictures, opens the popup and calls Refresh, which builds the whole page anew, also
 * after a change of tab or a claim. A press on a mission leads through Row to a claim or a link.
 * Complete runs on closing and uses openUri to decide whether the link's callback is still to be
 * called.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Rewards.MissionEventDetailPopup;

namespace Glimmerix.Rewards;

/// <summary>Controls the popup with one event's missions. Tab 0 has all of them, and every other tab the group of its number.</summary>
public sealed class EventMissionAssist
{
    readonly EventManagementControl.Data eventData;

    /// <summary>The callback of the link that opened the popup. If the player follows a mission's link, that one calls it.</summary>
    readonly Action<UriExecuteControl.URI_RESULT>? closecallback;

    /// <summary>
    /// Null until the popup has loaded. The click callbacks read the field when they run, so they
    /// can be made before that.
    /// </summary>
    MissionEventDetailPopup popup = null!;
    int openTapCode;
    bool openUri;

    EventMissionAssist(EventManagementControl.Data eventData, Action<UriExecuteControl.URI_RESULT>? closecallback) =>
        (this.eventData, this.closecallback) = (eventData, closecallback);

    /// <summary>Whether the missions have to be fetched before they are shown.</summary>
    public static bool IsChanged => EventMissionControl.isRefresh;

    /// <summary>
    /// Asked for anew at each use, so Refresh sees the current list. No list counts as an empty
    /// one, which makes Refresh close the popup.
    /// </summary>
    List<EventMissionControl.Data> Missions => EventMissionControl.GetDisplayList(eventData.EventCode) ?? [];
    /// <summary>
    /// Tabs use the numbers from 1 to this count as group codes, so the codes must run from 1
    /// without gaps.
    /// </summary>
    int GroupSize => Missions.DistinctBy(static mission => mission.assetData.GroupCode).Count();

    /// <summary>Loads the missions behind the busy overlay. It always calls back, even after a failure.</summary>
    public static void GetEventMissionList(Action? callback) =>
        EventMissionControl.GetEventMissionList(LoadingIndicator.Until(_ => callback?.Invoke()));

    /// <param name="callback">Called after closing. It gets true after Back, or if the event has no missions to show.</param>
    /// <param name="groupCode">The tab that it opens on.</param>
    public static void Open(
        int eventCode, Action<bool>? callback, Action<UriExecuteControl.URI_RESULT>? closecallback = null,
        Popup.OnLoadedCallback? loadedCallback = null, int groupCode = 0)
    {
        if (IsChanged || EventMissionControl.GetDisplayList(eventCode) == null)
            GetEventMissionList(Begin);
        else
            Begin();

        void Begin()
        {
            // The list is checked again because the fetch calls back even after a failure, which
            // can leave it null.
            if (EventManagementControl.FindMission(eventCode) is { } running && EventMissionControl.GetDisplayList(eventCode) != null)
            {
                new EventMissionAssist(running, closecallback).Start(callback, loadedCallback, groupCode);
                return;
            }

            ViewControl.OpenLocalePopup(PopupCodes.NOT_EVENT, _ =>
            {
                // The same order as in Complete: first the opener's callback, then the link's.
                callback?.Invoke(true);
                closecallback?.Invoke(UriExecuteControl.URI_RESULT.Cancel);
            });
        }
    }

    void Start(Action<bool>? callback, Popup.OnLoadedCallback? loadedCallback, int groupCode)
    {
        // With 3 groups, 3 stays 3, while 4 and -1 become 0. So the picture tab of an ordinary
        // event can be chosen by a click, but not opened on.
        openTapCode = groupCode > 0 && groupCode <= GroupSize ? groupCode : 0;
        var p = new MissionEventDetailPopup.Params
        {
            backBtnIsOk = true, footerBgPath = eventData.EventTailBgPath, endTime = EventRoads.EndOf(eventData),
            clickedDetailCallback = () => EventRoads.Explain(eventData, popup),
            clickedMenuCallback = tab =>
            {
                // Not limited to GroupSize, since the picture tab has the number after the last
                // group.
                openTapCode = tab;
                Refresh();
            },
        };
        Notices.Stock(PopupCodes.MISSION_EVENT_DETAIL).OnlyHeader().Into(p);
        IEnumerable<WWWFile.DownloadPath?> grounds = Missions.Select(static mission => mission.assetData.BackgroundPath);
        AssetControl.PreloadBusy(
            [eventData.EventHeadPath, eventData.EventTailPath, p.footerBgPath, .. grounds],
            () => ViewControl.OpenPopup<MissionEventDetailPopup>(p, (_, result) => Complete(result.isOk, callback), loaded =>
            {
                // The field must be set before Refresh, which draws on it. The caller's callback
                // comes last, so it gets a popup that is already filled.
                popup = loaded;
                Refresh();
                loadedCallback?.Invoke(loaded);
            }));
    }

    void Complete(bool isOk, Action<bool>? callback)
    {
        callback?.Invoke(isOk);
        // A link that was followed has already been given closecallback. Calling it here too would
        // add a Cancel to the link's own result.
        if (openUri)
            PopupRoot.Instance?.ClosePopupForce_Target<EventBannersPopup>();
        else
            closecallback?.Invoke(UriExecuteControl.URI_RESULT.Cancel);
    }

    void Refresh()
    {
        if (Missions.Count == 0)
        {
            // OnOk rather than OnX, so that the callback gets true, as Open promises for an event
            // without missions.
            popup.OnOk();
            return;
        }

        // An ordinary event has one more tab, which only shows its picture.
        bool isSpecial = eventData.IsSpecialEventType, isGroup = openTapCode > 0 && openTapCode <= GroupSize;
        // With 3 groups, a special event has tabs 0 to 3 and an ordinary one 0 to 4. No mission
        // has group 4, so that tab has no groups and just the footer picture. Tab 0 has the header
        // picture and all groups.
        popup.Refresh(new Page
        {
            tabs = [.. Enumerable.Range(0, GroupSize + (isSpecial ? 1 : 2)).Select(TabOf)],
            chosen = openTapCode,
            groups =
            [
                .. from mission in Missions
                   where openTapCode == 0 || mission.assetData.GroupCode == openTapCode
                   group Row(mission) by mission.assetData.GroupCode into rows
                   let heading = GroupRow(rows.Key)
                   select new Group(heading?.TabTitle ?? "", heading?.MissionDesc ?? "", heading?.BackgroundPath, [.. rows]),
            ],
            headerPath = openTapCode == 0 ? eventData.EventHeadPath : null,
            footerPath = isGroup || isSpecial ? null : eventData.EventTailPath,
        });
    }

    EventMissionDataControl.Data? GroupRow(int group) => EventMissionDataControl.FindGroupData(eventData.EventCode, group);

    /// <summary>
    /// A group without a title shows its number. Only a special event locks tabs, namely the groups
    /// that aren't in its progress list; tab 0 is never locked.
    /// </summary>
    Tab TabOf(int number) => new(
        number == 0 ? Say(LocaleCodes.MISSION_EVENT_ALL_BUTTON) : GroupRow(number)?.TabTitle ?? $"{number}",
        IsNew: EventMissionControl.IsNew(EventManagementControl.GetCategoryType(eventData.EventType), eventData.EventCode, number),
        IsLocked: eventData.IsSpecialEventType && number > 0
            && !EventMissionControl.GetMissionGroupProgress(eventData.EventCode).Contains((short)number));

    MissionItem.Params Row(EventMissionControl.Data mission)
    {
        EventMissionDataControl.Data row = mission.assetData;
        return new MissionItem.Params
        {
            title = row.Title, detail = row.Desc, status = mission.Status, progress = mission.info.progress, max = row.CompleteCount,
            iconPath = row.ItemIconPath, itemName = row.ItemName, itemValue = row.RewardQuantity, hasLink = !string.IsNullOrEmpty(row.Uri),
            lockText = eventData.IsSpecialEventType ? LocaleText.Fill(LocaleCodes.MISSION_LOCK_TEXT, row.Index) : "",
            clickedCallback = pressed =>
            {
                // Only Receipt claims. A press in any other status tries the mission's link.
                if (pressed == MissionItem.STATUS.Receipt)
                {
                    Claim(mission);
                    return;
                }

                // Set before OnX, since Complete reads it on closing. If no link was followed, the
                // popup stays open.
                openUri = MissionSteps.Follow(popup, row.Uri, closecallback);
                if (openUri)
                    popup.OnX();
            },
        };
    }

    void Claim(EventMissionControl.Data mission)
    {
        // Every category other than these two goes by the name for ordinary events.
        string source = mission.Category switch
        {
            MISSION_CATEGORY_TYPE.Comeback => "comebackMission",
            MISSION_CATEGORY_TYPE.Newbie => "newuserMission",
            _ => "eventMission",
        };
        // One path just redraws the page. The other fetches the list first, since Refresh would
        // otherwise build the page from the old one.
        MissionSteps.Claim(popup, mission.info.progressId, source, shown: Refresh, gone: () => GetEventMissionList(Refresh));
    }
}
