using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Session;

/// <summary>The player's best results. The server sends them at the sign-in; until the next one the game keeps them up by itself.</summary>
public static partial class GameControl
{
    const int NoSeason = -1;

    /// <summary>The month whose list of records the play counts for, as the server said at its start.</summary>
    public static DateTime MyRecordListingTime { get; set; }

    public static bool IsSameMonth =>
        (TimeControl.CurrentTime.Year, TimeControl.CurrentTime.Month) == (MyRecordListingTime.Year, MyRecordListingTime.Month);

    static IEnumerable<Record> Records => Storage<short, Record>.Values;

    public static Record? GetRecord(short musicCode) => Storage<short, Record>.IsOpened ? Storage<short, Record>.Find(musicCode) : null;

    /// <summary>
    /// Enters a play, and answers whether it is the song's first or raised one of its scores. A better grade alone doesn't.
    /// </summary>
    public static bool SetRecord_ForClient(
        short musicCode, int score, long timeMs, ScoreGrade? easyGrade, ScoreGrade? normalGrade, ScoreGrade? hardGrade,
        bool isAllSuperPerfect)
    {
        int season = WorldRecordControl.GetCurrentWorldRecordSeasonCode(TimeControl.UnixMsToDateTime(RecordControl.startAt));
        bool isFirst = GetRecord(musicCode) == null, isNew = isFirst;
        Record record = GetRecord(musicCode) ?? AddRecord(musicCode);

        int seasonBest = record.seasonCode == season ? record.worldRecordHighscore ?? 0 : 0;
        if (season != NoSeason && (isFirst || seasonBest < score))
        {
            (record.worldRecordHighscore, record.worldrecordUpdatedAt) = (score, After(record.worldrecordUpdatedAt ?? 0));
            (record.seasonCode, isNew) = (season, true);
        }

        if (isFirst || record.highscore < score)
        {
            (record.highscore, record.updatedAt) = (IsSameMonth ? score : 0, After(record.updatedAt));
            (record.seasonCode, isNew) = (season, true);
        }

        (record.easyScoreGrade, record.easyAllPerfect) = Best(easyGrade, record.easyScoreGrade, record.easyAllPerfect);
        (record.normalScoreGrade, record.normalAllPerfect) = Best(normalGrade, record.normalScoreGrade, record.normalAllPerfect);
        (record.hardScoreGrade, record.hardAllPerfect) = Best(hardGrade, record.hardScoreGrade, record.hardAllPerfect);
        return isNew;

        // Rankings order equal scores by this time, so it never stands still.
        long After(long stored) => isFirst || stored < timeMs ? timeMs : stored + 1;

        (ScoreGrade?, bool?) Best(ScoreGrade? given, ScoreGrade? stored, bool? allPerfect) =>
            given == null ? (stored, allPerfect) : (stored > given ? stored : given, isAllSuperPerfect || allPerfect == true);
    }

    /// <summary>A new month begins with no scores.</summary>
    public static void RecordScoreAllReset()
    {
        if (!Storage<short, Record>.IsOpened)
            return;

        foreach (Record record in Records)
            RecordScoreReset(record.musicID);
        RecordControl.SetMyRecordReceiveTimeClient();
    }

    public static void RecordScoreReset(short musicCode)
    {
        if (GetRecord(musicCode) is { } record)
            (record.highscore, record.updatedAt) = (0, TimeControl.CurrentTimeMs);
    }

    /// <summary>Counts the failures up to the first clear at this difficulty.</summary>
    public static void StageFailed(short musicCode, Difficult difficult) => UserControl.Prefs.SetInt(
        FailedKey(musicCode, difficult),
        ContainsGradeByDifficult(musicCode, difficult, false) ? 0 : GetStageFailedCount(musicCode, difficult) + 1);

    public static int GetStageFailedCount(short musicCode, Difficult difficult) =>
        UserControl.Prefs.GetInt(FailedKey(musicCode, difficult), 0);

    static string FailedKey(short musicCode, Difficult difficult) => $"fij4tu8grej{musicCode}.{difficult}";

    static Record AddRecord(short musicCode)
    {
        var record = new Record { musicID = musicCode, easyAllPerfect = false, normalAllPerfect = false, hardAllPerfect = false };
        Storage<short, Record>.Add(musicCode, record);
        return record;
    }
}
