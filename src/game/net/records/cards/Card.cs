namespace Glimmerix.Net;

/// <summary>A card that the player owns.</summary>
public sealed class Card
{
    public long objectID { get; set; }
    public short energy { get; set; }
    public short score { get; set; }
    public short level { get; set; }
    public int cardID { get; set; }
    public CardGrade grade { get; set; }
    public bool isEquip { get; set; }
    public bool isLock { get; set; }

    /// <summary>Whether both are the same card at the same grade and level. They may still be two copies.</summary>
    public bool IsEqual(Card target) => level == target.level && cardID == target.cardID && grade == target.grade;
}

/// <summary>The reply of an upgrade.</summary>
public sealed class CardIntensify
{
    /// <summary>One entry for each card spent, in the order sent.</summary>
    public int[]? intensifyResult { get; set; }
    public Card? card { get; set; }
    public RecentProvide? provide { get; set; }
}

/// <summary>The reply of a theme exchange.</summary>
public sealed class ExchangeTheme
{
    public Card? card { get; set; }
}
