namespace Glimmerix.Net;

/// <summary>A card choice given by an event. Its key is its own 32-bit code.</summary>
public sealed class EventSelectCardData
{
    public int code { get; set; }
    [LocaleCode] public int name { get; set; }
    [LocaleCode] public int? description { get; set; }
    public string? productImage { get; set; }
}
