using Glimmerix.Net;
using static Glimmerix.Cards.InventoryControl;

namespace Glimmerix.Cards;

/// <summary>Which cards are sold at once. Those that the player uses or guards never are.</summary>
/// <param name="LimitedTheme">Whether cards of limited themes go too.</param>
public sealed record CardBundle(CardGrade MaxGrade, bool LimitedTheme, int MaxLevel)
{
    const int Most = 100;

    /// <summary>The first that fit, in the list's order.</summary>
    public List<CardItem> Pick(IEnumerable<CardItem> cards) =>
    [
        .. cards.Where(card => card is { IsEquip: false, IsLock: false, IsLeader: false, IsMaterialCard: false, IsUnAvailableCard: false }
            && card.Grade <= MaxGrade && card.Level <= MaxLevel && (LimitedTheme || card.Card.Theme is { IsLimitedTheme: false }))
                .Take(Most),
    ];
}
