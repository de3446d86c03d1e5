using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>The star league's songs of the week.</summary>
public sealed class GlimmerixLeagueMusic
{
    /// <summary>The day of the league week, from 1.</summary>
    public int curday { get; set; }
    public MusicInfo[]? musicList { get; set; }

    public sealed class MusicInfo
    {
        public int music { get; set; }
        public long score { get; set; }
        public int count { get; set; }
        public int changeCount { get; set; }
    }
}

/// <summary>The song that replaced another one of the star league.</summary>
public sealed class ChangeMusic
{
    /// <summary>From 1.</summary>
    public short day { get; set; }

    public int music { get; set; }
    public long score { get; set; }
    public int count { get; set; }
    public int changeCount { get; set; }
}

/// <summary>The player's place in the star league, with the players around it.</summary>
public sealed class GlimmerixLeagueRank
{
    public long rank { get; set; }
    public double totalScore { get; set; }
    public double rate { get; set; }
    public bool isReceived { get; set; }
    public RankInfo[]? rankList { get; set; }

    public sealed class RankInfo : IUser
    {
        public double totalScore { get; set; }
        public long rank { get; set; }
        public long shardID { get; set; }
        [JsonPropertyName("profileImage")] public int? profileCode { get; set; }
        public long objectID { get; set; }
        public short specialUserCode { get; set; }
        public string? nickname { get; set; }
        public LeaderCard? leaderCard { get; set; }
    }
}

/// <summary>How a star league ended for the player.</summary>
public sealed class GlimmerixLeagueReward
{
    public int turn { get; set; }
    public long rank { get; set; }
    public long score { get; set; }
    public double rate { get; set; }
    public LeaderCard? leaderCard { get; set; }
    public RecentProvide[]? reward { get; set; }
}
