/*
 * Numbers the kinds of notice. Open and AddLocalNotice do nothing, so a notice passed in is
 * dropped.
 */
namespace Glimmerix.Messages;

/// <summary>Short notices about what the player has just reached.</summary>
public static class LocalNoticeControl
{
    public enum TitleType
    {
        /// <summary>
        /// The two Open kinds lie 100 above their missions: 5 and 105, 6 and 106.
        /// </summary>
        NONE = -1, DayMission = 0, WeeklyMission = 1, EventMission = 2, DayStarPassMission = 3, WeeklyStarPassMission = 4,
        NewbiEventMission = 5, CombackEventMission = 6, MusicContentMission = 7, NewbiEventMissionOpen = 105, CombackEventMissionOpen = 106,
    }

    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void AddLocalNotice(TitleType type, string content) { }
}
