using System.Text.Json.Serialization;

namespace Glimmerix.Server;

/// <summary>Something that was given, in the form for clients. The tag says for what, the context has the details.</summary>
sealed record Grant(
    [property: JsonPropertyName("tag")] string Tag,
    [property: JsonPropertyName("item")] Goods Goods,
    [property: JsonPropertyName("quantity")] int Quantity,
    [property: JsonPropertyName("context")] params object[] Context)
{
    [JsonPropertyName("providableItemCode")] public int ItemCode { get; init; }

    /// <summary>The cards of the context, for use on the server.</summary>
    [JsonIgnore] public IReadOnlyList<OwnedCard> Cards { get; init; } = [];

    public static Grant Of(string tag, Goods goods, IReadOnlyList<OwnedCard> cards) =>
        new(tag, goods, cards.Count, [.. cards.Select(static card => card.Show())]) { Cards = cards };
}
