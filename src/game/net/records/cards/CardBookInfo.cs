/*
 * Holds a card book reply as plain data: the collected cards, the points per theme, and the reward
 * codes and buff beside them. Both lists are null until set.
 */
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>A player's card book.</summary>
public sealed class CardBookInfo
{
    /// <summary>
    /// The JSON key is the singular "card", although it holds a list.
    /// </summary>
    [JsonPropertyName("card")] public List<CardBookCardData>? cardList { get; set; }
    public List<CardBookThemePointData>? themePointList { get; set; }
    public short cardRewardCode { get; set; }
    public short themeRewardCode { get; set; }
    public int totalBuff { get; set; }
}

/// <summary>A collected card, at the highest grade it was ever held.</summary>
public sealed class CardBookCardData
{
    public int cardID { get; set; }
    public CardGrade grade { get; set; }
    public long createdAt { get; set; }
}

public sealed class CardBookThemePointData
{
    public int groupID { get; set; }
    public int themeID { get; set; }
    public int themePoint { get; set; }
}
