namespace Glimmerix.Net;

/// <summary>A select-card ticket that waits for the player's choice.</summary>
public sealed class SelectCardItem
{
    public int itemCode { get; set; }
    public int code { get; set; }
}

/// <summary>The themes that a purchase-point reward lets the player choose a card from.</summary>
public sealed class PointRewardSelectContext
{
    public int grade { get; set; }
    public string[]? themeList { get; set; }
    public bool isLimited { get; set; }
}

/// <summary>The cards that an event lets the player choose from.</summary>
public sealed class EventCardSelectContext
{
    public int grade { get; set; }
    public string[]? groupList { get; set; }
    public string[]? themeList { get; set; }
    public string[]? cardList { get; set; }
    public string[]? artist { get; set; }

    /// <summary>Only the listed groups may be chosen.</summary>
    public bool groupLimited { get; set; }
    public int itemCode { get; set; }
}
