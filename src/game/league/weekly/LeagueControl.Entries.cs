using Glimmerix.Net;
using Glimmerix.Rewards;

namespace Glimmerix.League;

public static partial class LeagueControl
{
    /// <summary>A place in the running week.</summary>
    public sealed class WeeklyRanking : Ranking
    {
        public WeeklyRanking(int rank) => Rank = rank;

        public WeeklyRanking(LeagueWeeklyInfo.Ranking raw) : base(raw)
        {
            (UpdatedAt, Record, IsArena) = (new RankingTime(raw), new RankingRecord(raw), raw.isArenaMember);
            Score = Record.TotalScore;
        }
    }

    /// <summary>A place at the end of a week, which has only its total.</summary>
    public sealed class RewardRanking : Ranking
    {
        public RewardRanking(int rank) => Rank = rank;

        public RewardRanking(LeagueWeeklyReward.Ranking raw) : base(raw) => (UpdatedAt, Score) = (new RankingTime(raw), raw.totalScore);
    }

    /// <summary>How a week has ended.</summary>
    public sealed class Reward
    {
        readonly LeagueWeeklyReward model;

        public Reward(LeagueWeeklyReward model)
        {
            this.model = model;
            ProvideList = ProvideControl.CreateList([.. (model.reward ?? []).OfType<RecentProvide>()])!;
            RankingList = Place(model.ranking, static row => new RewardRanking(row), static place => new RewardRanking(place));
            MyRanking = Array.Find(RankingList, static entry => entry.IsMe);
            NpcControl.SetupNpc(RankingList, MaxCount, NpcControl.TYPE.Weekly);
        }

        public List<ProvideControl.Data> ProvideList { get; }
        public RewardRanking[] RankingList { get; }
        public RewardRanking? MyRanking { get; }

        /// <summary>The class of the week that has ended, that of the new one, and the one that a ticket would give instead.</summary>
        public LeagueWeeklyClass LeagueClass => model.leagueClass;

        public LeagueWeeklyClass UpdateClass => model.updateClass;
        public LeagueWeeklyClass JumpedClass => model.jumpedClass;
    }
}
