/*
 * Describes one tab, its group and its place in orderIndex; it does not implement ISorted, so
 * sorting has to name that property.
 */
namespace Glimmerix.Net;

/// <summary>A tab of the store.</summary>
public sealed class StoreMenuData : IAsset, ITiming
{
    public bool unLock { get; set; }
    public short tabGroup { get; set; }
    public short orderIndex { get; set; }
    [LocaleCode] public long? tabGroupName { get; set; }
    [LocaleCode] public long? tabName { get; set; }
    public short storeType { get; set; }
    public short badgeIcon { get; set; }
    /// <summary>
    /// A text, and nullable, unlike RecommendStoreData.pointReward, which is a short.
    /// </summary>
    public string? pointRewardID { get; set; }
    public string? bannerContentsKR { get; set; }
    public string? bannerContentsUS { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
}
