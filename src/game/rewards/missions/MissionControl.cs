using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Rewards;

/// <summary>The player's daily and weekly missions. The server counts them, and says so with the reply that made a difference.</summary>
public static partial class MissionControl
{
    /// <summary>The lists, by the category that the server files a mission under.</summary>
    public enum EVENT_TYPE { Daily, Weekly, Event, SpecialEvent, Max }

    /// <summary>The hour at which a mission day gives way to the next, and on Monday a week.</summary>
    const int TurnHour = 2;

    static List<Data>[]? displayList;
    static DateTime dayEnd, weekEnd;

    /// <summary>None until the first fetch. Each fetch makes new lists.</summary>
    public static List<Data>? GetDisplayList(EVENT_TYPE type) => displayList?.ElementAtOrDefault((int)type);

    /// <summary>Only days and weeks have an end.</summary>
    public static DateTime? GetEndTime(EVENT_TYPE type) =>
        type switch { EVENT_TYPE.Daily => dayEnd, EVENT_TYPE.Weekly => weekEnd, _ => null };

    public static void GetMissionList(Action<int> callback) => Mission.getMissionList((handle, missions) =>
    {
        if (handle.isSucceed)
        {
            displayList = [[], [], [], []];
            missions?.ForEach(Add);
            Sort();
            (dayEnd, weekEnd) = EndsAfter(TimeControl.CurrentTime);
        }

        callback((int)(handle.isSucceed ? ResponseCode.OK : ResponseCode.EXCEPT));
    });

    /// <summary>One that this game's tables don't know is left out.</summary>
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

    /// <summary>Those that were claimed go to the end.</summary>
    public static void Sort()
    {
        foreach (List<Data> list in displayList ?? [])
            list.Sort(static (one, other) => Place(one).CompareTo(Place(other)));

        static (bool, short) Place(Data mission) => (mission.Status == MISSION_RESULT_TPYE.Complete, mission.assetData.Index);
    }

    /// <summary>Whether there is any reward to claim.</summary>
    public static bool IsNew() => displayList != null
        && Array.Exists(displayList, static list => list.Exists(static mission => mission.Status == MISSION_RESULT_TPYE.ActiveReward));

    /// <summary>Whether a list has a mission in this state, besides the one for finishing all the others.</summary>
    public static bool IsCompleted(EVENT_TYPE type, MISSION_RESULT_TPYE resultType) => GetDisplayList(type)?.Exists(mission =>
        mission.Status == resultType && mission.Type is not (MissionType.DAILY_MISSION_CLEAR or MissionType.WEEKLY_MISSION_CLEAR)) == true;

    /// <summary>Takes a pushed record, and answers the mission's name when it is finished.</summary>
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info)
    {
        if (GetDisplayList((EVENT_TYPE)info.category)?.Find(known => known.info.progressId == info.progressId) is { } mission)
        {
            mission.info = info;
            mission.Congratulate();
        }

        return info.status == (int)MISSION_RESULT_TPYE.ActiveReward ? MissionDataControl.GetData(info.code)?.Name ?? "" : "";
    }

    /// <summary>Claims a finished mission of any kind; the caller files what it brings.</summary>
    public static void GetMissionReward(long progressId, Action<int, List<RecentProvide>?> callback) =>
        Mission.getMissionReward((handle, reward) => callback(handle.outcome, reward), progressId);
}
