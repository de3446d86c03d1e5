/*
 * When WireJson reads this, a missing or malformed member is null, which differs from an empty
 * collection, so callers must check for it.
 */
namespace Glimmerix.Net;

/// <summary>The tickets and memberships that the player holds.</summary>
public sealed class PlayerItem
{
    public Dictionary<int, ConsumableItemCount>? selectCard { get; set; }
    public Dictionary<int, ConsumableItemCount>? selectArtistCard { get; set; }
    public Dictionary<int, ConsumableItemCount>? selectGroupCard { get; set; }
    public ConsumableItemCount? jumpUpTicket { get; set; }
    public List<MembershipInfo>? membershipReward { get; set; }
}
