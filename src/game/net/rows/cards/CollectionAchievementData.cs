/*
 * Carries one row of the collection reward table, keyed by a short code. The reward members are
 * nullable, so a step without them reads as null and not as zero.
 */
namespace Glimmerix.Net;

/// <summary>A step of the card book's collection rewards.</summary>
public sealed class CollectionAchievementData : IAsset
{
    public short collectionPointType { get; set; }
    public short orderIndex { get; set; }
    public short level { get; set; }
    public int pointValue { get; set; }
    [LocaleCode] public int missionLocale { get; set; }
    public int? rewardItem { get; set; }
    public int? rewardQuantity { get; set; }
    public int? scoreQuantity { get; set; }
    public short rewardIcon { get; set; }
}
