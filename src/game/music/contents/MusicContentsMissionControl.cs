using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Session;

namespace Glimmerix.Music;

/// <summary>The missions that unlock photos and videos of songs. A mission has the same code as the photo or video.</summary>
public static class MusicContentsMissionControl
{
    const int Ok = (int)ResponseCode.OK, Failed = (int)ResponseCode.EXCEPT;

    public sealed class Data(MissionInfo info)
    {
        public MissionInfo info = info;

        public MusicContentsDataControl.Data? assetData => MusicContentsDataControl.Find(info.code);
    }

    public static List<Data> DisplayList { get; private set; } = [];

    public static void Open() => Close();
    public static void Close() => DisplayList = [];

    public static Data? Find(short code) => DisplayList.Find(mission => mission.assetData?.Code == code);

    public static void ChangeMissionInfo(MissionInfo info) =>
        DisplayList.Find(mission => mission.info.progressId == info.progressId)?.info = info;

    /// <summary>Updates a mission. If it is finished, the name of its photo or video is returned, for the notice.</summary>
    public static string GetTitleAndRefreshMissionInfo(MissionInfo info)
    {
        ChangeMissionInfo(info);
        return IsFinished(info) ? MusicContentsDataControl.Find(info.code)?.ContentName ?? "" : "";
    }

    public static void GetContentMissionList_AllTabCheck(Action<int>? callback) =>
        GetContentMissionList_MusicCheck(MusicContentsTabDataControl.TabList.Keys, callback);

    /// <summary>Asks for the missions of those songs that don't wait for another song.</summary>
    public static void GetContentMissionList_MusicCheck(IEnumerable<short> musicCodes, Action<int>? callback) => GetContentMissionList(
        [
            .. musicCodes.Where(static code => MusicControl.GetData(code) is { } song && GameControl.IsPriorCleared(song))
                .SelectMany(MusicContentsDataControl.OfMusic).Select(static content => content.Code),
        ],
        callback);

    /// <summary>Asks for the missions of some photos and videos. All others keep their state.</summary>
    public static void GetContentMissionList(List<short> contentCodes, Action<int>? callback)
    {
        if (contentCodes.Count == 0)
        {
            callback?.Invoke(Ok);
            return;
        }

        Mission.getContentMissionList((handle, missions) =>
        {
            if (handle.isSucceed)
            {
                DisplayList.RemoveAll(mission => contentCodes.Contains(mission.info.code));
                DisplayList.AddRange((missions ?? []).Select(static info => new Data(info)));
            }

            callback?.Invoke(handle.isSucceed ? Ok : Failed);
        }, contentCodes);
    }

    /// <summary>Claims the finished missions one by one, until one fails. Their photos and videos can then be unlocked.</summary>
    public static void CheckActiveRewardMission(Action<int> callback) =>
        CompleteActiveRewardMission(
            new(DisplayList.Where(static one => IsFinished(one.info)).Select(static one => one.info.progressId)), callback);

    static void CompleteActiveRewardMission(Queue<int> progressIds, Action<int> callback)
    {
        if (!progressIds.TryDequeue(out int progressId))
        {
            callback(Ok);
            return;
        }

        MissionControl.GetMissionReward(progressId, (code, _) =>
        {
            if (code.IsOk)
                CompleteActiveRewardMission(progressIds, callback);
            else
                callback(Failed);
        });
    }

    static bool IsFinished(MissionInfo info) => info.status == (int)MISSION_RESULT_TPYE.ActiveReward;
}
