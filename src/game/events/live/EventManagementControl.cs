using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Rewards;

namespace Glimmerix.Events;

/// <summary>The live events that run now or later: collect events, missions, passes, and those for newcomers and for a comeback.</summary>
public static partial class EventManagementControl
{
    static readonly TimedTable<short, EventManagementData, Data> table = new(static row => new Data(row, TimeControl.CurrentTime));

    // These have the values of the last UpdateDisplayList.

    public static List<Data> DisplayList => table.DisplayList;

    /// <summary>How many of the listed events are for all players.</summary>
    public static int EventCount { get; private set; }

    /// <summary>How many special events aren't finished, and the type of the last of them.</summary>
    public static int SpecialEventCount { get; private set; }
    public static EventManagementType SpecialEventType { get; private set; }

    /// <summary>Whether the lobby may point to the next mission of a special event.</summary>
    public static bool IsMissionNavigator { get; set; } = true;

    /// <summary>The player's special events by their event codes. They come with the list of missions.</summary>
    public static Dictionary<short, SpData> SpecialTime { get; set; } = [];

    public static void Open()
    {
        table.Open();
        table.UpdateDisplayList(IsListed);
    }

    /// <summary>Brings the lists above up to date, before they are shown.</summary>
    public static void UpdateDisplayList()
    {
        if (!table.IsOpened)
            return;

        table.UpdateDisplayList(IsListed);
        List<Data> unfinished = [.. table.All.Where(row => DisplayList.Contains(row) && IsUnfinished(row))];
        EventCount = DisplayList.Count(static row => !row.IsSpecialEventType);
        SpecialEventCount = unfinished.Count;
        SpecialEventType = unfinished.LastOrDefault()?.EventType ?? EventManagementType.NONE;
        if (SpecialEventCount == 0)
            IsMissionNavigator = false;
    }

    static bool IsListed(Data row, DateTime now) =>
        row.IsSpecialEventType ? row.IsOpen(now) && SpecialTime.ContainsKey(row.EventCode) : row.IsDisplayed(now);

    /// <summary>Whether any of the running events passes the test.</summary>
    public static bool Any(Func<Data, bool> test) =>
        table.Any(test, static (row, test) => IsListed(row, TimeControl.CurrentTime) && test(row));

    static bool IsUnfinished(Data row) => row.IsSpecialEventType && SpecialTime.GetValueOrDefault(row.EventCode) is { allClear: false };

    public static Data? Find(short code) => table.Find(code);

    public static Data? Find(EventManagementType type, int eventCode) =>
        table.All.FirstOrDefault(row => row.EventType == type && row.EventCode == eventCode);

    public static Data? FindMission(int eventCode) =>
        table.All.FirstOrDefault(row => GetCategoryType(row.EventType) != MISSION_CATEGORY_TYPE.Max && row.EventCode == eventCode);

    public static int FidDisplayIndex(short code) => DisplayList.FindIndex(row => row.Code == code);

    /// <summary>Whether an event's pictures have to be downloaded.</summary>
    public static bool EnableDownloadPath(int eventCode) =>
        table.All.FirstOrDefault(row => row.EventCode == eventCode) is { PassAddPath: false };

    public static MISSION_CATEGORY_TYPE GetCategoryType(EventManagementType type) => type switch
    {
        EventManagementType.MISSION => MISSION_CATEGORY_TYPE.Event,
        EventManagementType.NEWBIE => MISSION_CATEGORY_TYPE.Newbie,
        EventManagementType.COMEBACK => MISSION_CATEGORY_TYPE.Comeback,
        _ => MISSION_CATEGORY_TYPE.Max,
    };

    public static Data? GetOpenCollect() =>
        table.All.FirstOrDefault(static row => row.EventType == EventManagementType.COLLECT && row.IsOpen(TimeControl.CurrentTime));

    /// <summary>Whether there is any event to show.</summary>
    public static bool IsEvent() => table.IsOpened
        && (EventMissionControl.isRefresh || table.Any(TimeControl.CurrentTime, static (row, now) =>
            row.IsOpen(now) && (!row.IsSpecialEventType || IsUnfinished(row))));

    /// <summary>Whether a special event has run out unfinished.</summary>
    public static bool IsRefreshSpecialTime()
    {
        foreach (SpData special in SpecialTime.Values)
        {
            if (!special.allClear && special.timeTerm.IsOld(TimeControl.CurrentTime))
                return true;
        }

        return false;
    }

    /// <summary>
    /// Checks which special events are finished, if one has run out or missions have changed. Returns whether the number of unfinished
    /// events has changed.
    /// </summary>
    public static bool RefreshSpecialEventAllClear()
    {
        if (!EventMissionControl.IsAllCompleteRefresh && !IsRefreshSpecialTime())
            return false;

        EventMissionControl.IsAllCompleteRefresh = false;
        foreach ((short code, SpData special) in SpecialTime)
            special.allClear = EventMissionControl.MissionAllClear(code) || special.timeTerm.IsOld(TimeControl.CurrentTime);

        int before = SpecialEventCount;
        SpecialEventCount = SpecialTime.Values.Count(static special => !special.allClear);
        return SpecialEventCount != before;
    }
}
