namespace Glimmerix.Net;

/// <summary>A message of the post box. A subject or description with "Locale@" in it names a locale code after that.</summary>
public sealed class Message
{
    public long objectID { get; set; }

    /// <summary>What is attached; none when nothing is.</summary>
    public PaymentCategory? provideItem { get; set; }
    public int? quantity { get; set; }
    public string? sender { get; set; }
    public MessageType type { get; set; }
    public string? subject { get; set; }
    public string? description { get; set; }
    public MessageStatus status { get; set; }
    public long expiredAt { get; set; }

    /// <summary>More about the attached item, such as a ticket's grade.</summary>
    public string? provideItemSub { get; set; }
    public bool isLimited { get; set; }
}
