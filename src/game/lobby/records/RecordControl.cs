using System.Globalization;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>The monthly challenge: in how many songs the player has reached the qualifying score; and earlier months' bests.</summary>
public static class RecordControl
{
    const short FirstTier = 1;

    public sealed record MyRecordInfo(bool isPlay, int score);

    static int achievementMusicCount;

    public static bool IsOpened { get; private set; }

    /// <summary>How many years the player may look back, this one included.</summary>
    public static int MaxRecrodYear { get; set; } = 3;

    /// <summary>A day in the month to which the stored best scores belong.</summary>
    public static DateTime MyRecordReceiveTime { get; private set; }

    /// <summary>The twelve months of the song and year that were loaded last.</summary>
    public static List<MyRecordInfo> myRecords { get; private set; } = [];

    /// <summary>When the records were loaded or the last play began, in the server's milliseconds.</summary>
    public static long startAt { get; set; }

    public static int AchievementMusicCount
    {
        get
        {
            CheckMonthlyAchievementTime();
            return achievementMusicCount;
        }
    }

    public static void Open()
    {
        IsOpened = true;
        achievementMusicCount = -1;
        MyRecordReceiveTime = DateTime.MinValue;
    }

    public static void Close() => IsOpened = false;

    public static void SetMyRecordReceiveTime(int yearMonth) => MyRecordReceiveTime = TimeControl.IntConvertToDate(yearMonth);

    public static void SetMyRecordReceiveTimeClient()
    {
        if (!EqualsDataTime())
            MyRecordReceiveTime = TimeControl.CurrentTime.Date;
    }

    /// <summary>Whether the stored best scores are from this month.</summary>
    public static bool EqualsDataTime() =>
        (TimeControl.CurrentTime.Year, TimeControl.CurrentTime.Month) == (MyRecordReceiveTime.Year, MyRecordReceiveTime.Month);

    /// <summary>
    /// Counts the songs again. In a new month, all best scores begin at 0. While the server is asked for its time, nobody knows the month.
    /// </summary>
    public static void CheckMonthlyAchievementMusic()
    {
        if (!Storage<short, Record>.IsOpened || !TimeControl.IsSynced)
            return;

        if (!EqualsDataTime())
            GameControl.RecordScoreAllReset();
        achievementMusicCount = Storage<short, Record>.Values.Count(
            static record => CheckAchievement(record, MusicControl.GetData(record.musicID)));
    }

    public static void CheckMonthlyAchievementTime()
    {
        if (!EqualsDataTime())
            CheckMonthlyAchievementMusic();
    }

    public static bool CheckAchievement(Record record, MusicControl.Data? song) =>
        song != null && EqualsDataTime() && record.highscore >= song.MyrecordQualifyingScore;

    public static bool IsAchievement(short musicCode) =>
        Storage<short, Record>.IsOpened && Storage<short, Record>.Find(musicCode) is { } record
        && CheckAchievement(record, MusicControl.GetData(musicCode));

    public static void GetMyRecords(Action<int> callback, short musicCode, string year) => Game.getMyRecords((handle, records) =>
    {
        if (handle.outcome.IsOk)
            SetMyRecordYear(records ?? []);
        callback(handle.outcome);
    }, musicCode, year);

    static void SetMyRecordYear(List<MyRecord> records) => myRecords =
    [
        .. from month in Enumerable.Range(1, 12)
           let best = records.Find(record => TimeControl.StringConvertToDate(record.yearMonth).Month == month)
           select new MyRecordInfo(best != null, best?.highscore ?? 0),
    ];

    /// <param name="callback">Gets the result, the records, the rank, how many have played and qualified, and the best one's cards.</param>
    public static void GetMyWorldRecords(
        Action<int, List<MyRecord>?, int, int, int, List<LeaderCard>?> callback, short musicCode, short worldRecordCode) =>
        Game.getMyWorldRecords((handle, records, rank, players, qualified, cards) =>
        {
            if (handle.outcome.IsOk)
                callback(handle.outcome, records, rank, players, qualified, cards);
            else
                callback(handle.outcome, null, -1, 0, 0, null);
        }, musicCode, worldRecordCode);

    public static int GetCurrentWorldRecordCode() => WorldRecordControl.GetCurrentWorldRecordSeasonCode(TimeControl.CurrentTime);

    /// <summary>The years that can be looked at, oldest first: none before the challenge or the account began.</summary>
    public static List<string> GetYears()
    {
        int now = TimeControl.CurrentTime.Year;
        int opening = Math.Max(MyRecordControl.Find(FirstTier)?.StartAt.Year ?? 0, LoginControl.createdAt.Year);
        int first = Math.Max(now - MaxRecrodYear + 1, opening);
        return [.. Enumerable.Range(first, Math.Max(0, now - first + 1))
            .Select(static year => year.ToString(CultureInfo.InvariantCulture))];
    }
}
