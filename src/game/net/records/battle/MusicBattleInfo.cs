namespace Glimmerix.Net;

/// <summary>The standings of the music battle's season.</summary>
public sealed class MusicBattleInfo
{
    public MusicBattleUserInfo? myPvPRankInfo { get; set; }
    public List<MusicBattleUserInfo>? otherPvPRankInfo { get; set; }
}

public sealed class MusicBattleUserInfo
{
    public short seasonCode { get; set; }
    public long owner { get; set; }
    public int win { get; set; }
    public int draw { get; set; }
    public int lose { get; set; }

    /// <summary>Battles left by losing the connection.</summary>
    public int disconnected { get; set; }
    public short status { get; set; }

    /// <summary>Battles that can still be played.</summary>
    public short playableCount { get; set; }
    public int totalPlayCount { get; set; }
    public long createdAt { get; set; }
    public long rank { get; set; }
    public string? nickname { get; set; }
    public long profileImage { get; set; }
    public double rate { get; set; }
}

/// <summary>Where the player ended a season.</summary>
public sealed class MusicBattleResult
{
    public short seasonCode { get; set; }
    public long rank { get; set; }
    public double rate { get; set; }
}
