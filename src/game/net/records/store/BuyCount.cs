using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>How often the player has bought a product. The code is set for the store that sells it, and -1 for all others.</summary>
public sealed class BuyCount
{
    [JsonPropertyName("cardpackStoreCode")] public short cardpackcode { get; set; } = -1;
    [JsonPropertyName("hpStoreCode")] public short headphonecode { get; set; } = -1;
    [JsonPropertyName("diamondStoreCode")] public short diamondcode { get; set; } = -1;
    [JsonPropertyName("rpStoreCode")] public short rythemcode { get; set; } = -1;
    [JsonPropertyName("specialStoreCode")] public short specialcode { get; set; } = -1;
    [JsonPropertyName("recommendStoreCode")] public short recommendcode { get; set; } = -1;
    [JsonPropertyName("buyCnt")] public long buyCount { get; set; }
}

/// <summary>How often a limited product can still be bought.</summary>
public sealed class LimitedBuyCount
{
    [JsonPropertyName("storeCode")] public short code { get; set; }
    public long remainCount { get; set; }
}

/// <summary>How many purchases counted in a purchase event.</summary>
public sealed class PurchaseEventStatus
{
    public short code { get; set; }
    public short count { get; set; }
}

/// <summary>A pop-up offer that the player may take until <see cref="endDate"/>.</summary>
public sealed class AvailablePopupStore
{
    public int storeCode { get; set; }
    public int count { get; set; }
    public long endDate { get; set; }
}
