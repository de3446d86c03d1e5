namespace Glimmerix.Net;

/// <summary>A card choice given by an event. Its key is its own 32-bit code.</summary>
public sealed class EventSelectCardData
{
    public int code { get; set; }
    public int name { get; set; } // locale code
    public int? description { get; set; } // locale code
    public string? productImage { get; set; }
}
