using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.Session;

/// <summary>What follows from the records: the stars, and which songs are cleared or can be played.</summary>
public static partial class GameControl
{
    /// <summary>What <see cref="GetGoalsValue"/> returns if there is no score to reach.</summary>
    public const int NoGoal = -1, UnlockGoal = -2;

    public const int MaxStars = 3;

    static readonly Difficult[] difficulties = Enum.GetValues<Difficult>();
    static HashSet<short>? ownChapterRewards;

    /// <summary>The number of stars in all records when the player signed in.</summary>
    public static int StarCountAll { get; private set; }

    public static ScoreGrade? ToScoreGrade(int starCount, Difficult difficult) =>
        starCount is >= 1 and <= MaxStars && Enum.IsDefined(difficult) ? (ScoreGrade)((int)difficult * MaxStars + starCount - 1) : null;

    public static int GetMusicStarCount(short musicCode, Difficult difficult) =>
        GradeOf(GetRecord(musicCode), difficult) is { } grade and >= ScoreGrade.EASY_ONE_STAR and <= ScoreGrade.HARD_THREE_STAR
            ? (int)grade % MaxStars + 1
            : 0;

    public static int GetRecordStarCount(Record? record) => difficulties.Sum(difficult => GetRecordStarCountByDifficult(record, difficult));

    public static int GetRecordStarCountByDifficult(Record? record, Difficult difficult)
    {
        difficult = Enum.IsDefined(difficult) ? difficult : Difficult.HARD;
        return GradeOf(record, difficult) is { } grade ? (int)grade - (int)difficult * MaxStars + 1 : 0;
    }

    /// <summary>Adds up what <paramref name="starsOf"/> counts in the records of these songs.</summary>
    public static short ExtractStarCount(IEnumerable<short> musicCodes, Func<Record, int> starsOf) =>
        (short)musicCodes.Select(GetRecord).OfType<Record>().Sum(starsOf);

    public static short ExtractStarCount(IEnumerable<MusicControl.Data> songs, Func<Record, int> starsOf) =>
        ExtractStarCount(songs.Select(static song => song.Code), starsOf);

    public static int GetAllSuperPerfectStarCount(IEnumerable<MusicControl.Data> songs, Difficult difficult) =>
        songs.Count(song => IsAllSuperPerfectCleared(song, difficult));

    public static void CalcStarCountAll() => StarCountAll = Records.Sum(GetRecordStarCount);

    /// <summary>Whether the song was cleared at this difficulty or a harder one.</summary>
    public static bool ContainsGrade(short musicCode, Difficult difficult)
    {
        Record? record = GetRecord(musicCode);
        for (; Enum.IsDefined(difficult); difficult++)
        {
            if (GradeOf(record, difficult) != null)
                return true;
        }

        return false;
    }

    public static bool ContainsGradeByDifficult(short musicCode, Difficult difficult, bool clearLowDiffcult) =>
        clearLowDiffcult ? ContainsGrade(musicCode, difficult) : GradeOf(GetRecord(musicCode), difficult) != null;

    /// <summary>Whether the song is open at this difficulty: it never was locked, or it or its linked song has been cleared.</summary>
    public static bool IsCleared(MusicControl.Data? song, Difficult difficult)
    {
        return IsOpen(song) || IsOpen(song?.Link);

        bool IsOpen(MusicControl.Data? one) => one != null && (!one.IsLocked || ContainsGrade(one.Code, difficult));
    }

    /// <summary>Whether the player has ever cleared the song.</summary>
    public static bool IsCleared(MusicControl.Data? song) => song != null && ContainsGrade(song.Code, Difficult.EASY);

    public static bool IsPriorCleared(MusicControl.Data? song) => song != null && (song.PriorMusic == null || IsCleared(song.PriorMusic));
    public static bool IsLocked(MusicControl.Data? song, Difficult difficult) => !IsCleared(song, difficult);
    public static bool IsUnlock(MusicControl.Data? song) => song != null && GetRecord(song.Code)?.isForceUnlock == true;

    public static bool IsCanPlay(MusicControl.Data? song, Difficult difficult) =>
        IsCleared(song, difficult) || UnlockMission.IsMision(song, difficult);

    /// <summary>Whether the player may start the song. In the star league everybody may.</summary>
    public static bool IsCanStart(MusicControl.Data? song, Difficult difficult) =>
        IsGlimmerixLeague || IsUnlock(song) || (IsPriorCleared(song) && IsCanPlay(song, difficult));

    public static bool IsAllSuperPerfectCleared(MusicControl.Data? song, Difficult difficult) =>
        song != null && GetRecord(song.Code) is { } record && AllPerfectOf(record, difficult);

    /// <summary>The score that a challenge asks for, or <see cref="UnlockGoal"/>, or <see cref="NoGoal"/>.</summary>
    public static int GetGoalsValue(MusicControl.Data? song, Difficult difficult)
    {
        if (UnlockMission.IsMision(song, difficult))
            return RehearsalModeState ? NoGoal : UnlockGoal;
        return song != null && ChallengeMission.IsMision(song.Code, difficult) ? ChallengeMission.TargetScore : NoGoal;
    }

    internal static int StarsOf(float missPercent, float mostForThree, float mostForTwo, float mostForOne) =>
        missPercent <= mostForThree ? 3 : missPercent <= mostForTwo ? 2 : missPercent <= mostForOne ? 1 : 0;

    static ScoreGrade? GradeOf(Record? record, Difficult difficult) => difficult switch
    {
        Difficult.EASY => record?.easyScoreGrade,
        Difficult.NORMAL => record?.normalScoreGrade,
        Difficult.HARD => record?.hardScoreGrade,
        _ => null,
    };

    static bool AllPerfectOf(Record record, Difficult difficult) => difficult switch
    {
        Difficult.EASY => record.easyAllPerfect == true,
        Difficult.NORMAL => record.normalAllPerfect == true,
        Difficult.HARD => record.hardAllPerfect == true,
        _ => false,
    };
}
