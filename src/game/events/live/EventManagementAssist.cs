using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Rewards;
using Glimmerix.Storage;

namespace Glimmerix.Events;

/// <summary>Shows the banners of all running events, behind the lobby's event button.</summary>
public static class EventManagementAssist
{
    /// <param name="callback">Called when the list has closed. Gets whether any event is still running.</param>
    public static void Open(Action<bool>? callback)
    {
        EventManagementControl.UpdateDisplayList();
        MissionEventPopup.Params p = Notices.Stock(PopupCodes.MISSION_EVENT).OnlyHeader()
            .Into(new MissionEventPopup.Params { callbackGetParams = OnGetItemParams });
        AssetControl.PreloadBusy(EventManagementControl.DisplayList.Select(static running => running.EventMainPath), () =>
            ViewControl.OpenPopup<MissionEventPopup>(p, (_, _) => callback?.Invoke(EventManagementControl.DisplayList.Count > 0)));
    }

    static List<MissionEventItem.Param> OnGetItemParams(Popup list)
    {
        EventManagementControl.UpdateDisplayList();
        return EventManagementControl.DisplayList.ConvertAll(
            running => EventRoads.Banner(running, list, list.Refresh, leavesWithCollect: true));
    }
}
