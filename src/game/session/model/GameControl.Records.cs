using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Session;

/// <summary>The player's best results. The server sends them when the player signs in; after that the game updates them itself.</summary>
public static partial class GameControl
{
    const int NoSeason = -1;

    /// <summary>The month to which the current play belongs, as the server has sent it at the start.</summary>
    public static DateTime MyRecordListingTime { get; set; }

    public static bool IsSameMonth =>
        (TimeControl.CurrentTime.Year, TimeControl.CurrentTime.Month) == (MyRecordListingTime.Year, MyRecordListingTime.Month);

    static IEnumerable<Record> Records => Storage<short, Record>.Values;

    public static Record? GetRecord(short musicCode) => Storage<short, Record>.IsOpened ? Storage<short, Record>.Find(musicCode) : null;

    /// <summary>
    /// Adds a play to the records. Returns whether it is the song's first or raises one of its scores. A better grade alone doesn't count.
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
            record.worldRecordHighscore = score;
            record.worldrecordUpdatedAt = After(record.worldrecordUpdatedAt ?? 0);
            record.seasonCode = season;
            isNew = true;
        }

        if (isFirst || record.highscore < score)
        {
            record.highscore = IsSameMonth ? score : 0;
            record.updatedAt = After(record.updatedAt);
            record.seasonCode = season;
            isNew = true;
        }

        (record.easyScoreGrade, record.easyAllPerfect) = Best(easyGrade, record.easyScoreGrade, record.easyAllPerfect);
        (record.normalScoreGrade, record.normalAllPerfect) = Best(normalGrade, record.normalScoreGrade, record.normalAllPerfect);
        (record.hardScoreGrade, record.hardAllPerfect) = Best(hardGrade, record.hardScoreGrade, record.hardAllPerfect);
        return isNew;

        // Rankings order equal scores by this time, so every new score needs a later one.
        long After(long stored) => isFirst || stored < timeMs ? timeMs : stored + 1;

        (ScoreGrade?, bool?) Best(ScoreGrade? given, ScoreGrade? stored, bool? allPerfect) =>
            given == null ? (stored, allPerfect) : (stored > given ? stored : given, isAllSuperPerfect || allPerfect == true);
    }

    /// <summary>Sets all monthly scores to 0, as a new month begins.</summary>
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

    /// <summary>Counts how often the player has failed this song at this difficulty before the first clear.</summary>
    public static void StageFailed(short musicCode, Difficult difficult) => UserControl.Prefs.SetInt(
        FailedKey(musicCode, difficult),
        ContainsGradeByDifficult(musicCode, difficult, clearLowDiffcult: false) ? 0 : GetStageFailedCount(musicCode, difficult) + 1);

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
