using Glimmerix.Net;
using static Glimmerix.Cards.InventoryControl;

namespace Glimmerix.Cards;

/// <summary>Which cards are sold at once. Cards that are equipped, locked or otherwise in use are never sold.</summary>
/// <param name="LimitedTheme">Whether cards of limited themes go too.</param>
public sealed record CardBundle(CardGrade MaxGrade, bool LimitedTheme, int MaxLevel)
{
    const int Most = 100;

    /// <summary>Finds the cards to sell, in the list's order, up to the limit.</summary>
    public List<CardItem> Pick(IEnumerable<CardItem> cards) =>
    [
        .. cards.Where(card => card is { IsEquip: false, IsLock: false, IsLeader: false, IsMaterialCard: false, IsUnAvailableCard: false }
            && card.Grade <= MaxGrade && card.Level <= MaxLevel && (LimitedTheme || card.Card.Theme is { IsLimitedTheme: false }))
                .Take(Most),
    ];
}
