using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Net.MISSION_CATEGORY_TYPE;
using static Glimmerix.Net.MISSION_RESULT_TPYE;

namespace Glimmerix.Rewards;

/// <summary>The player's missions of each event, by group and step. The server decides which steps are locked.</summary>
public static class EventMissionControl
{
    public sealed class Data(MissionInfo info, EventMissionDataControl.Data assetData)
    {
        public MissionInfo info { get; internal set; } = info;
        public EventMissionDataControl.Data assetData { get; } = assetData;

        public MISSION_CATEGORY_TYPE Category => (MISSION_CATEGORY_TYPE)info.category;
        public MISSION_RESULT_TPYE Status => (MISSION_RESULT_TPYE)info.status;
    }

    static readonly List<Data> none = [];
    static Dictionary<int, List<Data>> mapDisplayList = [];

    /// <summary>Whether the server has reported a mission that isn't listed, so that the missions have to be loaded again.</summary>
    public static bool isRefresh { get; private set; }

    /// <summary>Whether a mission of a special event was finished, so that the event may be finished, too.</summary>
    public static bool IsAllCompleteRefresh { get; set; }

    public static List<Data>? GetDisplayList(int eventCode) => mapDisplayList.GetValueOrDefault(eventCode);

    static List<Data> MissionsOf(int eventCode) => GetDisplayList(eventCode) ?? none;

    public static void GetEventMissionList(Action<int> callback) => Mission.getEventMissionList((handle, missions) =>
    {
        isRefresh = false;
        if (handle.isSucceed)
            Take(missions ?? []);
        callback((int)(handle.isSucceed ? ResponseCode.OK : ResponseCode.EXCEPT));
    });

    static void Take(List<MissionInfo> missions)
    {
        IEnumerable<Data> known =
            from info in missions
            let row = EventMissionDataControl.GetData(info.code)
            where row != null
            orderby row.GroupCode, row.Index
            select new Data(info, row);
        mapDisplayList = known.GroupBy(static mission => (int)mission.assetData.EventCode)
            .ToDictionary(static list => list.Key, static list => list.ToList());

        EventManagementControl.SpecialTime = [];
        foreach ((int eventCode, List<Data> list) in mapDisplayList.Where(static entry => entry.Value[0].Category is Newbie or Comeback))
        {
            if (EventManagementControl.FindMission(eventCode) is not { } special)
            {
                DebugX.LogWarning("managementData 에셋 에러 EventCode : " + eventCode);
                continue;
            }

            special.InfoDisplayEndTime(list[0].info.startedAt, list[0].info.endedAt);
            EventManagementControl.SpecialTime[special.EventCode] =
                new(special.DisplayPeriodTerm) { allClear = MissionAllClear(eventCode) };
        }
    }

    /// <summary>The groups that the player has reached.</summary>
    public static List<short> GetMissionGroupProgress(int eventCode) =>
        [.. MissionsOf(eventCode).Where(static mission => mission.Status != MISSION_RESULT_TPYE.Lock)
            .Select(static mission => mission.assetData.GroupCode).Distinct()];

    /// <summary>Whether a reward waits. Group 0 means all groups, and <see cref="Max"/> all categories.</summary>
    public static bool IsNew(MISSION_CATEGORY_TYPE type, int eventCode, int groupCode)
    {
        foreach (Data mission in MissionsOf(eventCode))
        {
            if (mission.Status == ActiveReward && (type == Max || mission.Category == type)
                && (groupCode == 0 || mission.assetData.GroupCode == groupCode))
                return true;
        }

        return false;
    }

    public static bool MissionAllClear(int eventCode) => MissionsOf(eventCode).TrueForAll(static mission => mission.Status == Complete);

    /// <summary>The mission to do next: one with a reward to take, otherwise the first one that is running.</summary>
    public static Data? GetSpecialEvent(int eventCode) =>
        MissionsOf(eventCode).Find(static mission => mission.Status == ActiveReward)
        ?? MissionsOf(eventCode).Find(static mission => mission.Status == Progress);

    /// <summary>Updates a mission that the server has sent. Returns a text for the player if it is finished or has opened.</summary>
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info)
    {
        ChangeMissionInfo(info);
        var category = (MISSION_CATEGORY_TYPE)info.category;
        if (info.status == (int)ActiveReward && EventMissionDataControl.GetData(info.code) is { } row)
        {
            Track(category, row);
            return row.Title;
        }

        return (info.status == (int)Progress && info.progress == 0 ? category : Max) switch
        {
            Newbie => Say(LocaleCodes.LOCAL_NOTICE_NEWBIE_EVENTMISSION_OPEN),
            Comeback => Say(LocaleCodes.LOCAL_NOTICE_COMBACK_EVENTMISSION_OPEN),
            _ => "",
        };
    }

    static void ChangeMissionInfo(MissionInfo info)
    {
        if (MissionsOf(info.eventCode).Find(known => known.info.progressId == info.progressId) is not { } mission)
        {
            isRefresh = true;
            return;
        }

        mission.info = info;
        IsAllCompleteRefresh |= mission is { Status: Complete, Category: Newbie or Comeback };
    }

    static void Track(MISSION_CATEGORY_TYPE category, EventMissionDataControl.Data row)
    {
        (string name, string step) = category switch
        {
            Comeback => ("ComebackUserMissionClear", $"{row.Index}_step"),
            Newbie => ("NewUserMissionClear", $"{row.Index}_step"),
            _ => ("EventMissionClear", $"EventMission{row.EventCode}_{row.GroupCode}_{row.Index}"),
        };
        TrackingControl.TrackEvent(TrackingControl.Information, name, step, null, step, 1);
    }
}
