/*
 * Answers with fixed results and asks no server. GetRank and GetReward run their callbacks before
 * they return, with the OK code, and Music and Rank are null.
 */
using Glimmerix.Net;

namespace Glimmerix.League;

/// <summary>The star league.</summary>
[Unbuilt]
public static class GlimmerixLeagueControl
{
    public static int RankingSeparate { get; set; } = 1000;

    public static void GetRank(Action<int> callback) => callback((int)ResponseCode.OK);

    public sealed class RewardData
    {
        /// <summary>
        /// Each read makes a new empty list, so whatever is added to it is lost.
        /// </summary>
        public List<Rewards.ProvideControl.Data> ProvideList => [];
        public long Rank { get; init; }
        public double Rate { get; init; }
        public long Score { get; init; }
        public LeaderCard? LeaderCard { get; init; }
    }

    public static MusicData? Music => null;
    public static RankData? Rank => null;

    public sealed class MusicData
    {
        public int Today => 0;
        public int PlayCount => 0;
        public Music.MusicControl.Data? TodayMusicData => null;
    }

    public sealed class RankData
    {
        public bool IsExpired => false;
        public bool IsReceivedReward => false;
        public Ranking? GetMyRanking() => null;
    }
    /// <summary>
    /// OK comes with null here, so callers have to check the data besides the code.
    /// </summary>
    public static void GetReward(Action<int, RewardData?> callback) => callback((int)ResponseCode.OK, null);
}
