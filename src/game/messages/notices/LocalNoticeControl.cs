using Glimmerix.Settings;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Messages;

/// <summary>The queue of short notices about missions that the player has just finished, or that have opened.</summary>
public static class LocalNoticeControl
{
    /// <summary>How many are shown together.</summary>
    public const int MostAtOnce = 3;

    /// <summary>The values up to 7 are the categories of missions.</summary>
    public enum TitleType
    {
        NONE = -1, DayMission = 0, WeeklyMission = 1, EventMission = 2, DayStarPassMission = 3, WeeklyStarPassMission = 4,
        NewbiEventMission = 5, CombackEventMission = 6, MusicContentMission = 7, NewbiEventMissionOpen = 105, CombackEventMissionOpen = 106,
    }

    public sealed record Notcie(string title, string content);

    sealed record Data(TitleType type, string content);

    static readonly Queue<Data> localNotices = [];

    public static bool IsOpened { get; private set; }

    /// <summary>Empties the queue at the sign-in.</summary>
    public static void Open()
    {
        localNotices.Clear();
        IsOpened = true;
    }

    /// <summary>Queues a notice, unless the player has switched them off.</summary>
    public static void AddLocalNotice(TitleType type, string content)
    {
        if (!IsOpened)
            return;

        LocalNotice.SwitchNotice();
        if (Setting.LocalNotice)
            localNotices.Enqueue(new Data(type, content));
    }

    public static bool IsLocalNotice() => localNotices.Count > 0;

    /// <summary>Returns the oldest notices, which stay in the queue.</summary>
    public static List<Notcie> GetNotice() =>
        [.. localNotices.Take(MostAtOnce).Select(static notice => new Notcie(TitleOf(notice.type), notice.content))];

    public static void DeleteLocalNotice() => localNotices.TryDequeue(out _);

    static string TitleOf(TitleType type) => type switch
    {
        TitleType.DayMission => LOCAL_NOTICE_DAYMISSION,
        TitleType.WeeklyMission => LOCAL_NOTICE_WEEKLYMISSION,
        TitleType.EventMission => LOCAL_NOTICE_EVENTMISSION,
        TitleType.DayStarPassMission => STARPASS_NOTICE_DAILY_MISSION_COMPLETE,
        TitleType.WeeklyStarPassMission => STARPASS_NOTICE_WEEKLY_MISSION_COMPLETE,
        TitleType.NewbiEventMission => LOCAL_NOTICE_NEWBIE_EVENTMISSION,
        TitleType.CombackEventMission => LOCAL_NOTICE_COMBACK_EVENTMISSION,
        TitleType.MusicContentMission => LOCAL_NOTICE_MUSIC_CONTENT_MISSION_TITLE,
        TitleType.NewbiEventMissionOpen => LOCAL_NOTICE_NEWBIE_EVENTMISSION_OPEN,
        TitleType.CombackEventMissionOpen => LOCAL_NOTICE_COMBACK_EVENTMISSION_OPEN,
        _ => (int?)null,
    } is { } code ? Say(code) : "";
}
