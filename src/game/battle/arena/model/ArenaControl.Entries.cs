/*
 * Turns the server's arena rows into ranking entries, for the running week and for one that is
 * over. Each entry passes its row to ArenaRanking for the user, then adds time, score and sort
 * number. Reward joins two lists of rows and numbers the places itself.
 */
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Rewards;

namespace Glimmerix.Battle;

public static partial class ArenaControl
{
    /// <summary>A place of the running week.</summary>
    public sealed class ArenaWeeklyRanking : ArenaRanking
    {
        public ArenaWeeklyRanking(ArenaWeeklyInfo.Ranking raw, int listIndex) : base(raw)
        {
            UpdatedAt = new RankingTime(raw);
            Record = RankingRecord.OfArena(raw);
            ListIndex = listIndex;
            SortId = raw.sortId;
            // Reads Record, so Record must be assigned first.
            Score = Record.TotalScore;
        }
    }

    /// <summary>A place of a week that is over.</summary>
    public sealed class ArenaRewardRanking : ArenaRanking
    {
        public ArenaRewardRanking(ArenaLeagueReward.Ranking raw) : base(raw) =>
            (UpdatedAt, Score, SortId) = (new RankingTime(raw), raw.totalScore, raw.sortId);
    }

    /// <summary>The result of a week: the first three places, the places around the player, and the player's reward.</summary>
    public sealed class Reward
    {
        public const int TopPlaces = 3;

        public Reward(ArenaLeagueReward model)
        {
            ProvideList = ProvideControl.CreateList([.. (model.reward ?? []).OfType<RecentProvide>()])!;
            // Only the second part is sorted; the top rows keep the server's order. Missing arrays
            // count as empty, and null rows are dropped.
            RankingList = [.. Entries(model.rankingTop3), .. Entries(model.ranking).Order<ArenaRewardRanking>(order)];
            // For a player in both parts this takes the later entry, while own below finds the
            // earlier one.
            MyRanking = RankingList.LastOrDefault(static entry => entry.IsMe);

            int own = Array.FindIndex(RankingList, static entry => entry.IsMe);
            // The place, counted from 0, of the entry at index 3. With myRank 57 and own 8 it is
            // 52, so index 8 gets 52 + 8 - 3 = 57. With myRank below 3 the numbering simply runs
            // on from 3.
            int fourth = model.myRank < TopPlaces ? TopPlaces : own < 0 ? 0 : model.myRank - own + TopPlaces;
            foreach ((int index, ArenaRewardRanking entry) in RankingList.Index())
                entry.Rank = index < TopPlaces ? index : fourth + index - TopPlaces;

            static IEnumerable<ArenaRewardRanking> Entries(ArenaLeagueReward.Ranking[]? rows) =>
                (rows ?? []).OfType<ArenaLeagueReward.Ranking>().Select(static row => new ArenaRewardRanking(row));
        }

        public List<ProvideControl.Data> ProvideList { get; }
        public ArenaRewardRanking[] RankingList { get; }
        public ArenaRewardRanking? MyRanking { get; }
    }
}
