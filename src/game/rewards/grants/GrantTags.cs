namespace Glimmerix.Rewards;

/// <summary>The server's names for where a grant comes from.</summary>
public static class GrantTags
{
    public const string ClearReward = "clearReward";

    // The bonuses on a song's rhythm points.
    public const string BurningTime = "burningTime", Comeback = "combackBonus", League = "leagueBonus", Anniversary = "anniversaryBonus";

    /// <summary>What an ad pays.</summary>
    public const string AdReward = "adminReward";
    public const string TutorialPack = "tutorialNormalCardPack30";
    public const string MusicBattle = "musicBattleReward", Arena = "arenaReward";
    public const string TakeAttachment = "takeAttachment";

    /// <summary>Diamonds in place of something that the player had.</summary>
    public const string Duplicate = "duplicateItemReward";
}
