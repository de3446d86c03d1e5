namespace Glimmerix.Server;

/// One player's battles in a season.
sealed record BattleRecord
{
    public long Player { get; init; }
    public int Win { get; init; }
    public int Draw { get; init; }
    public int Lose { get; init; }

    /// Those of the lost ones that were left.
    public int Disconnected { get; init; }

    /// Of two with the same wins and draws, who had them first stands higher.
    public long ReachedAt { get; init; }

    /// From 1; 0 before the first battle.
    public int Rank { get; init; }

    /// The share of the ranked players that stand this high.
    public double Rate { get; init; }

    /// As the ranking lists it.
    public object Show(Call call, BattleSeason season, int playsLeft = 0)
    {
        var player = Players.Get(call.Database, Player);
        return new
        {
            seasonCode = season.Code, owner = Player, nickname = player.Nickname, profileImage = player.ProfileImage ?? 0,
            win = Win, draw = Draw, lose = Lose, disconnected = Disconnected, totalPlayCount = Win + Draw + Lose,
            status = 0, playableCount = playsLeft, createdAt = ReachedAt, rank = Rank, rate = Rate,
        };
    }

    /// As a battle's result names those who have changed places.
    public object ShowShort(Call call)
    {
        var player = Players.Get(call.Database, Player);
        return new
        {
            owner = Player, nickName = player.Nickname, profileImage = player.ProfileImage ?? 0,
            win = Win, draw = Draw, lose = Lose, rank = Rank,
        };
    }
}
