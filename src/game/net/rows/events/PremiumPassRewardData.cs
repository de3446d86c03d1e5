/*
 * Carries one premium reward, tied to its pass and tier by number, with a nullable quantity that
 * must be tested before use.
 */
namespace Glimmerix.Net;

/// <summary>A premium-track reward of a star pass.</summary>
public sealed class PremiumPassRewardData : IAsset
{
    public short starPassID { get; set; }
    public string? previewImage { get; set; }
    public short passTier { get; set; }
    public int? premiumPassQuantity { get; set; }
    public short premiumPassitemIcon { get; set; }
    public bool preview { get; set; }
}
