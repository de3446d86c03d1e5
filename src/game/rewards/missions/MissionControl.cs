using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Rewards;

/// <summary>The player's daily and weekly missions. The server counts them, and reports changes in its replies.</summary>
public static partial class MissionControl
{
    /// <summary>The lists. Their numbers are the server's categories.</summary>
    public enum EVENT_TYPE { Daily, Weekly, Event, SpecialEvent, Max }

    /// <summary>The hour at which a new mission day begins, and on Mondays a new week.</summary>
    const int TurnHour = 2;

    static List<Data>[]? displayList;
    static DateTime dayEnd, weekEnd;

    /// <summary>Null until the missions were loaded. Each load makes new lists.</summary>
    public static List<Data>? GetDisplayList(EVENT_TYPE type) => displayList?.ElementAtOrDefault((int)type);

    /// <summary>Only days and weeks have an end.</summary>
    public static DateTime? GetEndTime(EVENT_TYPE type) =>
        type switch { EVENT_TYPE.Daily => dayEnd, EVENT_TYPE.Weekly => weekEnd, _ => null };

    public static void GetMissionList(Action<int> callback)
    {
        DateTime asked = TimeControl.CurrentTime;
        Mission.getMissionList((handle, missions) =>
        {
            if (handle.isSucceed)
            {
                displayList = [[], [], [], []];
                missions?.ForEach(Add);
                Sort();
                (dayEnd, weekEnd) = EndsAfter(asked);
            }

            callback((int)(handle.isSucceed ? ResponseCode.OK : ResponseCode.EXCEPT));
        });
    }

    /// <summary>Adds a mission, unless this game's tables don't have it.</summary>
    static void Add(MissionInfo info)
    {
        if (GetDisplayList((EVENT_TYPE)info.category) is { } list
            && MissionDataControl.GetData(info.code) is { detailData: { } detail } row)
            list.Add(new Data(info, row, detail));
    }

    internal static (DateTime Day, DateTime Week) EndsAfter(DateTime time)
    {
        DateTime day = time.Hour < TurnHour && time.Date > DateTime.MinValue ? time.Date.AddDays(-1) : time.Date;
        int sinceMonday = ((int)day.DayOfWeek + 6) % 7;
        return (day.AddDays(1).AddHours(TurnHour), day.AddDays(7 - sinceMonday).AddHours(TurnHour));
    }

    /// <summary>Moves missions whose reward was taken to the end.</summary>
    public static void Sort()
    {
        foreach (List<Data> list in displayList ?? [])
            list.Sort(static (one, other) => Place(one).CompareTo(Place(other)));

        static (bool, short) Place(Data mission) => (mission.Status == MISSION_RESULT_TPYE.Complete, mission.assetData.Index);
    }

    /// <summary>Whether there is any reward to claim.</summary>
    public static bool IsNew() => displayList != null
        && Array.Exists(displayList, static list => list.Exists(static mission => mission.Status == MISSION_RESULT_TPYE.ActiveReward));

    /// <summary>Whether a list has a mission with this status. The one for finishing all others isn't counted.</summary>
    public static bool IsCompleted(EVENT_TYPE type, MISSION_RESULT_TPYE resultType) => GetDisplayList(type)?.Exists(mission =>
        mission.Status == resultType && mission.Type is not (MissionType.DAILY_MISSION_CLEAR or MissionType.WEEKLY_MISSION_CLEAR)) == true;

    /// <summary>Updates a mission that the server has sent. Returns its name if it is finished.</summary>
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info)
    {
        if (GetDisplayList((EVENT_TYPE)info.category)?.Find(known => known.info.progressId == info.progressId) is { } mission)
        {
            mission.info = info;
            mission.Congratulate();
        }

        return info.status == (int)MISSION_RESULT_TPYE.ActiveReward ? MissionDataControl.GetData(info.code)?.Name ?? "" : "";
    }

    /// <summary>Takes the reward of a finished mission of any kind. The caller has to give it to the player.</summary>
    public static void GetMissionReward(long progressId, Action<int, List<RecentProvide>?> callback) =>
        Mission.getMissionReward((handle, reward) => callback(handle.outcome, reward), progressId);
}
