using System.Text.Json.Nodes;

namespace Glimmerix.Net;

/// <summary>A granted item. Every reward, purchase and gift consists of these.</summary>
public class RecentProvide
{
    /// <summary>Where the grant comes from.</summary>
    public string? tag { get; set; }
    public PaymentCategory? item { get; set; }
    public int quantity { get; set; }

    /// <summary>The granted things themselves, when they are more than a number: cards, tickets, pictures.</summary>
    public JsonArray? context { get; set; }
    public int providableItemCode { get; set; }

    /// <summary>The granted things as records of their kind; none when there are none.</summary>
    public List<T>? ReadContext<T>() => context is { Count: > 0 } ? WireJson.Read<List<T>>(context) : null;
}

/// <summary>The goods of a purchase, and the purchase events that it counted in.</summary>
public sealed class RecentProvideWithEvents
{
    public List<RecentProvide>? recentProvidedList { get; set; }
    public short[]? effectedEvent { get; set; }
}

public sealed class ProfileContext
{
    public long objectID { get; set; }
    public long owner { get; set; }
    public int profileCode { get; set; }
    public long createdAt { get; set; }
}

public sealed class MyLobbyBgContext
{
    public short bgCode { get; set; }
}

public sealed class LiveThemeCardContext
{
    public short code { get; set; }
    public long objectID { get; set; }
}

public sealed class VideoContext
{
    public short code { get; set; }
}

public sealed class SoundContext
{
    public short code { get; set; }
}

public sealed class ArtistPackContext
{
    public long owner { get; set; }
    public short artistPackCode { get; set; }
    public long createdAt { get; set; }
}
