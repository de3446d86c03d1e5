using Glimmerix.Net;

namespace Glimmerix.Battle;

/// <summary>The arena league.</summary>
[Unbuilt]
public static class ArenaControl
{
    public static void GetRank(Action<int> callback) => callback((int)ResponseCode.OK);

    /// <summary>A player's place in it; -1 for one that stands in no list.</summary>
    public sealed class ArenaWeeklyRanking : ArenaRanking
    {
        public ArenaWeeklyRanking(ArenaWeeklyInfo.Ranking raw, int listIndex)
        {
            UpdateUser(raw);
            (Rank, Record) = (listIndex, new League.RankingRecord(raw));
            Score = Record.TotalScore;
        }
    }

    public static ArenaRanking? MyRanking => null;
}
