namespace Glimmerix.Server;

/// <summary>One player's battles in a season.</summary>
sealed record BattleRecord
{
    public long Player { get; init; }
    public int Win { get; init; }
    public int Draw { get; init; }
    public int Lose { get; init; }

    /// <summary>How many of the lost battles the player has left before their end.</summary>
    public int Disconnected { get; init; }

    /// <summary>The time of the last win or draw. Among equals, the player who got there first ranks higher.</summary>
    public long ReachedAt { get; init; }

    /// <summary>From 1; 0 before the first battle.</summary>
    public int Rank { get; init; }

    /// <summary>The rank divided by the number of ranked players.</summary>
    public double Rate { get; init; }

    /// <summary>The record as a row of the ranking.</summary>
    public object Show(Call call, BattleSeason season, int playsLeft = 0)
    {
        Player player = Players.Get(call.Database, Player);
        return new
        {
            seasonCode = season.Code, owner = Player, nickname = player.Nickname, profileImage = player.ProfileImage ?? 0,
            win = Win, draw = Draw, lose = Lose, disconnected = Disconnected, totalPlayCount = Win + Draw + Lose,
            status = 0, playableCount = playsLeft, createdAt = ReachedAt, rank = Rank, rate = Rate,
        };
    }

    /// <summary>The record as a battle's result shows it, for the players who have changed places.</summary>
    public object ShowShort(Call call)
    {
        Player player = Players.Get(call.Database, Player);
        return new
        {
            owner = Player, nickName = player.Nickname, profileImage = player.ProfileImage ?? 0,
            win = Win, draw = Draw, lose = Lose, rank = Rank,
        };
    }
}
