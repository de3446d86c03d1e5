namespace Glimmerix.Rewards;

/// <summary>The server's names for where a grant comes from.</summary>
public static class GrantTags
{
    public const string ClearReward = "clearReward";

    // The bonuses on a song's rhythm points.
    public const string BurningTime = "burningTime", Comeback = "combackBonus", League = "leagueBonus", Anniversary = "anniversaryBonus";

    /// <summary>The reward for watching an ad.</summary>
    public const string AdReward = "adminReward";
    public const string TutorialPack = "tutorialNormalCardPack30";
    public const string MusicBattle = "musicBattleReward", Arena = "arenaReward";
    public const string TakeAttachment = "takeAttachment";

    /// <summary>Diamonds instead of something that the player already had.</summary>
    public const string Duplicate = "duplicateItemReward";
}
