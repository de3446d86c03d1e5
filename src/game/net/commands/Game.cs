using Glimmerix.Accounts;
using Glimmerix.Events;
using Glimmerix.Messages;
using Glimmerix.Session;
using Glimmerix.Storage;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>Stages, from their start to their rewards, and the records they leave.</summary>
public abstract partial class Game : ICommand
{
    /// <param name="count">How many headphones came as a league gift.</param>
    public delegate void StageCompleteDelegate(
        Call handle, Challenge? challenge, long transactionID, List<RecentProvide>? rewardList, int count);

    /// <param name="callback">Gets the running notices with their version, the month (202207), and the start in epoch milliseconds.</param>
    /// <param name="isADFree">Whether the player has watched an advert instead of paying a headphone.</param>
    public static Call stageStart(
        Action<Call, List<SimpleNotice>?, int, int, long>? callback, short musicCode, Difficult difficult, bool isADFree) =>
        Send(
            "stageStart", Started((handle, notices, start) =>
                callback?.Invoke(handle, notices?.simpleNotice, notices?.version ?? 0, start?.yearMonth ?? 0, start?.startedAt ?? 0)),
            musicCode, (short)difficult, NoticeVersion, isADFree);

    public static Call rehearsalStageStart(Action<Call, List<SimpleNotice>?, int>? callback, short musicCode, Difficult difficult) =>
        Send(
            "rehearsalStageStart", Started((handle, notices, _) => callback?.Invoke(handle, notices?.simpleNotice, notices?.version ?? 0)),
            musicCode, (short)difficult, NoticeVersion);

    /// <param name="today">The day of the league week, from 1.</param>
    public static Call glimmerixLeagueStart(Action<Call>? callback, int today, Difficult difficult) =>
        Signed("StarLeague", "quorvaStageStart", ignoreAsset: false, Reply<GlimmerixLeagueStartResponse>((handle, start) =>
        {
            if (start != null)
                (Client.sessionID, Client.starNoteCount) = (start.musicID, start.quorvaCoinAppear);
            callback?.Invoke(handle);
        }), today, (short)difficult, NoticeVersion);

    /// <param name="missionVerify">Whether the play was for a challenge.</param>
    /// <param name="collectCount">The items of the collect event picked up.</param>
    public static Call stageComplete(
        StageCompleteDelegate? callback, int score, short miss, short good, short perfect, short sPerfect, short combo,
        long leaderCardObjectID, bool missionVerify, int collectCount, short missionGood, short missionPerfect, short missionSPerfect,
        string cardScoreJson) =>
        Signed(
            "Game", "stageComplete", ignoreAsset: true, Completed(callback),
            Client.sessionID, score, miss, good, perfect, sPerfect, combo, leaderCardObjectID,
            missionVerify, collectCount, missionGood, missionPerfect, missionSPerfect, cardScoreJson);

    public static Call rehearsalStageComplete(
        StageCompleteDelegate? callback, int score, short miss, short good, short perfect, short sPerfect, short combo,
        long leaderCardObjectID, bool missionVerify, int collectCount, short missionGood, short missionPerfect, short missionSPerfect) =>
        Signed(
            "Game", "rehearsalStageComplete", ignoreAsset: true, Completed(callback),
            Client.sessionID, score, miss, good, perfect, sPerfect, combo, leaderCardObjectID,
            missionVerify, collectCount, missionGood, missionPerfect, missionSPerfect);

    public static Call glimmerixLeagueComplete(
        StageCompleteDelegate? callback, int score, short miss, short good, short perfect, short sPerfect, short combo,
        long leaderCardObjectID, short starMiss, short starGood, short starPerfect, short starSPerfect,
        short missionGood, short missionPerfect, short missionSPerfect) =>
        Signed(
            "StarLeague", "quorvaStageComplete", ignoreAsset: true, Completed(callback),
            Client.sessionID, score, miss, good, perfect, sPerfect, combo, leaderCardObjectID,
            starMiss, starGood, starPerfect, starSPerfect, missionGood, missionPerfect, missionSPerfect);

    public static Call tutorialStepComplete(Action<Call, List<RecentProvide>?>? callback, short step) =>
        Send("tutorialStepComplete", Reply(callback), step);

    /// <summary>Refills the table of song records, and gives the current challenge and month.</summary>
    public static Call getStageStatus(Action<Call, Challenge?, int>? callback) =>
        Send("getStageStatus", Reply<StageStatusResponse>((handle, stages) =>
        {
            if (stages != null)
                Storage<short, Record>.Open(stages.musicList ?? [], record => record.musicID, "Storage");
            callback?.Invoke(handle, stages?.challenge, stages?.yearMonth ?? 0);
        }));

    public static Call giveUpChallenge(Action<Call>? callback) => Send("giveUpChallenge", callback);

    /// <summary>Asks for the points of the last play a second time, after an advert on its result.</summary>
    public static Call provideRewardAgain(Action<Call, List<RecentProvide>?>? callback, long transactionID) =>
        Send("provideRewardAgain", Reply(callback), transactionID);

    public static Call getFavorites(Action<Call, FavoriteInfo?>? callback) =>
        Signed("Game", "getFavorites", ignoreAsset: true, Reply(callback));

    public static Call setFavorites(
        Action<Call>? callback,
        IEnumerable<int> musicAdd, IEnumerable<int> groupAdd, IEnumerable<int> musicRemove, IEnumerable<int> groupRemove) =>
        Signed(
            "Game", "setFavorites", ignoreAsset: true, callback,
            WireJson.Write(musicAdd), WireJson.Write(groupAdd), WireJson.Write(musicRemove), WireJson.Write(groupRemove));

    public static Call getMyRecords(Action<Call, List<MyRecord>?>? callback, short musicCode, string year) =>
        Send("getMyRecords", Reply(callback, (GetMyRecordsResponse? records) => records?.myRecordList), musicCode, year);

    /// <param name="callback">Gets the records, the rank, the plays, the achievements, and the cards of the first record.</param>
    public static Call getMyWorldRecords(
        Action<Call, List<MyRecord>?, int, int, int, List<LeaderCard>?>? callback, short musicCode, short worldRecordCode) =>
        Send("getMyWorldRecords", Reply<GetMyWorldRecordsResponse>((handle, records) => callback?.Invoke(
            handle, records?.myRecordList, records?.rank ?? 0, records?.musicPlayCount ?? 0, records?.achievementCount ?? 0,
            records?.myRecordList?.FirstOrDefault()?.cards)), musicCode, worldRecordCode);

    /// <param name="callback">Gets another player's league and arena entries, and league class (-1 without one).</param>
    public static Call getUserInfo(
        Action<Call, LeagueWeeklyInfo.Ranking?, ArenaWeeklyInfo.Ranking?, int>? callback, long targetUserObjectID) =>
        Send("getUserInfo", AnyReply<UserInfoResponse>((handle, user) => callback?.Invoke(
            handle, WireJson.Read<LeagueWeeklyInfo.Ranking>(user?.leagueInfo), user?.arenaInfo,
            WireJson.Read<LeagueClass>(user?.leagueInfo)?.leagueClass ?? -1)), targetUserObjectID);

    /// <summary>Draws another card for a first clear; the caller reads the reply.</summary>
    public static Call RefreshFirstClearCard(short musicCode, Action<Call>? callback) =>
        Send("refreshFirstClearCard", callback, musicCode);

    /// <summary>Fetches the card of a first clear. The task also ends if all calls are stopped.</summary>
    public static async Task<Call> GetGotchaCard(long gotchaID)
    {
        TaskCompletionSource<Call> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        Call call = Send("getGotchaCard", handle => answer.TrySetResult(handle), gotchaID);
        using (client.stopped.Register(() => answer.TrySetResult(call)))
            return await answer.Task;
    }

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("Game", method, ignoreAsset: false, reply, paramz);

    /// <summary>The version of the notices that the game has. A stage start then brings only newer ones.</summary>
    static short NoticeVersion => (short)ServerNoticeControl.ServerNoticeVersion;

    static Action<Call> Started(Action<Call, StageStart?, StageStartResponse?> callback) => handle =>
    {
        StageStartResponse? start = Result<StageStartResponse>(handle);
        if (start != null)
            (Client.sessionID, Client.starNoteCount) = ((int)start.musicID, 0);
        callback(handle, Result<StageStart>(handle), start);
    };

    static Action<Call> Completed(StageCompleteDelegate? callback) => handle => ResultPlayComplete(handle, callback);

    static void ResultPlayComplete(Call handle, StageCompleteDelegate? callback)
    {
        // For a star league play, the reply is only the list of rewards.
        StageCompleteResponse? stage = GameControl.IsGlimmerixLeague
            ? new StageCompleteResponse { reward = Result<List<RecentProvide>>(handle) }
            : Result<StageCompleteResponse>(handle);
        if (stage != null && !GameControl.IsGlimmerixLeague)
            Keep(stage);

        RecentProvide? gift = stage?.reward?.Find(item => item.tag?.Contains("leagueGiftHeadPhone") == true);
        callback?.Invoke(handle, stage?.challenge, stage?.transactionID ?? 0, stage?.reward, gift?.quantity ?? 0);
    }

    static void Keep(StageCompleteResponse stage)
    {
        if (stage.FirstClearReward != null)
            UserControl.InitFirstClearReward(stage.FirstClearReward, stage.GotchaCardObjectID);
        else
            UserControl.SetEmpty();

        if (stage.ticketCount > 0)
            CollectEventControl.TicketCount = stage.ticketCount;
    }
}
