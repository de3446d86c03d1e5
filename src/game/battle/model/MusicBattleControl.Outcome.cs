/*
 * Reads the last battle's players, results and rewards from PVPGameServer at each access and
 * stores nothing itself. There are two verdicts, which can differ: ScoreResultState compares the
 * scores, while TotalScoreResultState translates the server's WinState. The skill score is worked
 * out here, from the count of each judgement times its value in the common table, summed over the
 * judgements.
 */
using Glimmerix.Net;
using Glimmerix.Rewards;
using static Glimmerix.Net.MusicBattleCommonCodes;
using NOTE_TYPE = Glimmerix.Session.ResultControl.NOTE_TYPE;

namespace Glimmerix.Battle;

// The outcome of the last battle, as its server has sent it.
public static partial class MusicBattleControl
{
    public static PVPPlayerInfo? MyInfo => PVPGameServer.MyInfo;
    public static PVPPlayerInfo? EnemyInfo => PVPGameServer.EnemyInfo;
    public static PVPResultInfo? MyResult => PVPGameServer.MyResult;
    public static PVPResultInfo? EnemyResult => PVPGameServer.EnemyResult;
    public static PVPShortUserInfo? MyRankInfo => PVPGameServer.MyRankInfo;

    /// <summary>The player who was overtaken in the season's ranking.</summary>
    public static PVPShortUserInfo? NextRankInfo => PVPGameServer.NextRankInfo;

    /// <summary>
    /// Covers the four values that a result needs. MyRankInfo and NextRankInfo are not checked and
    /// may be null even when this is true.
    /// </summary>
    public static bool IsExistGameInfo => MyInfo != null && EnemyInfo != null && MyResult != null && EnemyResult != null;

    /// <summary>The outcome by the scores alone, before the bonus.</summary>
    public static MusicBattleResultState ScoreResultState => (MyResult?.score ?? 0).CompareTo(EnemyResult?.score ?? 0) switch
    {
        > 0 => MusicBattleResultState.Win,
        < 0 => MusicBattleResultState.Lose,
        _ => MusicBattleResultState.Draw,
    };

    /// <summary>The outcome as the server has decided it.</summary>
    public static MusicBattleResultState TotalScoreResultState => PVPGameServer.WinState switch
    {
        PVPGameServer.WIN_STATE.Lose => MusicBattleResultState.Lose,
        PVPGameServer.WIN_STATE.Draw => MusicBattleResultState.Draw,
        _ => MusicBattleResultState.Win,
    };

    /// <summary>
    /// Null both when the server sent no rewards and when it sent an empty list, so a caller never
    /// gets an empty input converted.
    /// </summary>
    public static List<ProvideControl.Data>? ResultRewards =>
        PVPGameServer.ResultRewards is { Count: > 0 } rewards ? ProvideControl.CreateList([.. rewards]) : null;

    /// <summary>
    /// Without a result each count is 0, and so is the count of a note type not listed here. The
    /// skill scores built on it then become 0 too.
    /// </summary>
    public static int GetJudgmentCount(NOTE_TYPE type, bool isMe) => (isMe ? MyResult : EnemyResult) is not { } result ? 0 : type switch
    {
        NOTE_TYPE.SuperPerfect => result.sperfect,
        NOTE_TYPE.Perfect => result.perfect,
        NOTE_TYPE.Good => result.good,
        NOTE_TYPE.Miss => result.miss,
        _ => 0,
    };

    /// <summary>What the notes of one judgement add to the skill score. Misses reduce it.</summary>
    public static int GetJudgmentSkillScore(NOTE_TYPE type, bool isMe) => (int)(GetJudgmentCount(type, isMe) * type switch
    {
        NOTE_TYPE.SuperPerfect => MusicBattleCommonControl.GetFloat(JUDGMENT_SPERFECT_VALUE, 0),
        NOTE_TYPE.Perfect => MusicBattleCommonControl.GetFloat(JUDGMENT_PERFECT_VALUE, 0),
        NOTE_TYPE.Good => MusicBattleCommonControl.GetFloat(JUDGMENT_GOOD_VALUE, 0),
        NOTE_TYPE.Miss => MusicBattleCommonControl.GetFloat(JUDGMENT_MISS_VALUE, 0),
        _ => 0,
    });

    /// <summary>
    /// Each judgement is cut to a whole number before the sum: two that give 1.5 each add 1 + 1 =
    /// 2, not 3. If misses then take away 5, the sum of -3 is raised to 0.
    /// </summary>
    public static int GetJudgmentTotalSkillScore(bool isMe) =>
        Math.Max(0, Enum.GetValues<NOTE_TYPE>().Sum(type => GetJudgmentSkillScore(type, isMe)));
}
