namespace Glimmerix.Server;

/// Something given to a player, as clients are told of it. The tag says what for.
static class Grant
{
    const int NormalCardPack = 0;

    public static object Of(string tag, Goods goods, int quantity) =>
        new { tag, item = (int)goods, quantity, context = Array.Empty<object>() };

    public static object Of(string tag, IReadOnlyCollection<OwnedCard> cards) =>
        new { tag, item = NormalCardPack, quantity = cards.Count, context = cards.Select(card => card.Show()) };
}
