/*
 * Applies pushed mission progress to the control that owns each mission's category, then shows
 * local notices. Pushes registers Update as the listener, and Refresh returns the title that the
 * notices need. Notices of newly opened missions wait until the loop has ended, so they come after
 * those of completed missions.
 */
using System.Text.Json.Nodes;
using Glimmerix.Messages;
using Glimmerix.Music;
using Glimmerix.Pass;
using Glimmerix.Rewards;

namespace Glimmerix.Net;

/// <summary>Updates the missions whenever the server reports progress, and tells the player about completed ones.</summary>
static class MissionPushes
{
    public static void Update(JsonNode?[] missions)
    {
        List<(LocalNoticeControl.TitleType, string)> opened = [];
        foreach (JsonNode? mission in missions)
        {
            // Skips an entry that reads as null or has a category outside 0 to Max - 1, so that
            // the casts below get a number in the enum's range.
            if (WireJson.Read<MissionInfo>(mission) is not { category: >= 0 and < (int)MISSION_CATEGORY_TYPE.Max } info)
                continue;

            var category = (MISSION_CATEGORY_TYPE)info.category;
            // Runs even when no notice follows, since fetching the title is also what refreshes
            // the mission.
            string title = Refresh(category, info);
            if (info is { status: 0, progress: 0 } && category == MISSION_CATEGORY_TYPE.Newbie)
                opened.Add((LocalNoticeControl.TitleType.NewbiEventMissionOpen, title));
            if (info is { status: 0, progress: 0 } && category == MISSION_CATEGORY_TYPE.Comeback)
                opened.Add((LocalNoticeControl.TitleType.CombackEventMissionOpen, title));
            // The category number is cast straight to a notice type, so both enums have to keep
            // the same numbers for these categories.
            if (info.status == (int)MISSION_RESULT_TPYE.ActiveReward)
                LocalNoticeControl.AddLocalNotice((LocalNoticeControl.TitleType)info.category, title);
        }

        foreach ((LocalNoticeControl.TitleType type, string title) in opened)
            LocalNoticeControl.AddLocalNotice(type, title);
    }

    /// <summary>
    /// Newbie and Comeback have no arm of their own and fall to the event missions. A new category
    /// does so too until it gets an arm.
    /// </summary>
    static string Refresh(MISSION_CATEGORY_TYPE category, MissionInfo info) => category switch
    {
        MISSION_CATEGORY_TYPE.Daily or MISSION_CATEGORY_TYPE.Weekly => MissionControl.GetTitleAndRefreshMissionInfo(info),
        MISSION_CATEGORY_TYPE.StarPass_Daily or MISSION_CATEGORY_TYPE.StarPass_Weekly => RefreshPass(info),
        MISSION_CATEGORY_TYPE.MusicContent => MusicContentsMissionControl.GetTitleAndRefreshMissionInfo(info),
        _ => EventMissionControl.GetTitleAndRefreshMissionInfo(info),
    };

    /// <summary>Returns the pass as well, since passes that run at the same time have missions of the same name.</summary>
    static string RefreshPass(MissionInfo info)
    {
        string title = StarPassControl.GetTitleAndRefreshMissionInfo(info);
        // A title "A" in the event "B" becomes "A · B". A mission code without a row keeps the
        // plain title.
        return PassMissionControl.GetData(info.code) is { } row ? $"{title} · {StarPassAssist.EventOf(row.StarPassID)?.EventName}" : title;
    }
}
