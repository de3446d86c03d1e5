using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;

namespace Glimmerix.League;

/// <summary>The star league as it was last fetched: a song for each day of the weekly league's week, and the sum of their scores.</summary>
public static partial class GlimmerixLeagueControl
{
    /// <summary>How a week has ended for the player.</summary>
    public sealed partial class RewardData(GlimmerixLeagueReward model)
    {
        public long Rank => model.rank;
        public long Score => model.score;
        public double Rate => model.rate;
        public LeaderCard? LeaderCard => model.leaderCard;
        public List<ProvideControl.Data> RewardList { get; } = ProvideControl.CreateList([.. model.reward ?? []])!;
    }

    /// <summary>Rows below this place show a percentage instead of the place.</summary>
    public static int RankingSeparate { get; set; } = 1000;

    public static bool IsOpened { get; private set; }
    public static MusicData? Music { get; private set; }
    public static RankData? Rank { get; private set; }
    public static RewardData? Reward { get; private set; }

    /// <summary>Whether the player takes part this week.</summary>
    public static bool IsGlimmerixLeague => Rank?.IsRanked == true;

    public static void GetRank(Action<int> callback) => GlimmerixLeague.GetRank((handle, reply) =>
    {
        if (reply != null)
            (IsOpened, Rank) = (true, new RankData(reply));
        callback(handle.outcome);
    });

    public static void GetMusic(Action<int> callback)
    {
        Music = null;
        GlimmerixLeague.GetMusic((handle, reply) =>
        {
            if (reply != null)
                (IsOpened, Music) = (true, new MusicData(reply));
            callback(handle.outcome);
        });
    }

    public static void ChangeMusic(Action<int, ChangeMusic?> callback) => GlimmerixLeague.ChangeMusic((handle, changed) =>
    {
        if (changed != null)
            Music?.ChangeMusic(changed);
        callback(handle.outcome, changed);
    });

    /// <summary>Takes the reward. The caller gives its goods to the player.</summary>
    public static void GetReward(Action<int, RewardData?> callback) => GlimmerixLeague.GetReward((handle, reply) =>
    {
        if (reply != null)
        {
            Rank?.IsReceivedReward = false;
            Reward = new RewardData(reply);
            TrackingBusinessControl.SendProvideList(Reward.RewardList, null, "glimLeague");
        }
        callback(handle.outcome, reply == null ? null : Reward);
    });
}
