using Glimmerix.Net;

namespace Glimmerix.Music;

public static class MusicContentsMissionControl
{
    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static void Close() { }

    /// <summary>Asks for the missions of all songs that have any.</summary>
    [Unbuilt]
    public static void GetContentMissionList_AllTabCheck(Action<int> callback) => callback((int)ResponseCode.OK);

    [Unbuilt]
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info) => "";
}
