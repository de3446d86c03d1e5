namespace Glimmerix.Net;

/// <summary>Whether goods can be bought, and which of them the player already owns.</summary>
public sealed class DuplicateItemCheck
{
    public bool isAvailableToPurchase { get; set; }
    public List<DuplicateItem>? items { get; set; }
}

public sealed class DuplicateItem
{
    public long objectID { get; set; }
    public long owner { get; set; }
    public int? profileCode { get; set; }
    public int? bgCode { get; set; }
    public int? artistPackCode { get; set; }
    public long createdAt { get; set; }
}
