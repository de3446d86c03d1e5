using Glimmerix.Cards;

namespace Glimmerix.Net;

/// <summary>A player's info card.</summary>
public sealed class PlayerInfo
{
    /// <summary>Colours are six hexadecimal digits: red, green, blue.</summary>
    public string? uiColorTop { get; set; }
    public string? uiColorBottom { get; set; }
    public CardInfo? repCardInfo { get; set; }
    public int? repThemeCode { get; set; }
    public List<CardInfo>? repThemeCardList { get; set; }
    public short? repLobbyBgCode { get; set; }
    public string? stateMsg { get; set; }

    public PlayerInfo() { }

    /// <summary>Copies a received info card and fills in missing parts. It keeps the best theme card of each artist.</summary>
    public PlayerInfo(PlayerInfo? value)
    {
        if (value == null)
            return;

        uiColorTop = value.uiColorTop ?? "";
        uiColorBottom = value.uiColorBottom ?? "";
        stateMsg = value.stateMsg ?? "";
        repCardInfo = value.repCardInfo;
        repThemeCode = value.repThemeCode ?? -1;
        repLobbyBgCode = value.repLobbyBgCode ?? -1;
        repThemeCardList = [.. value.repThemeCardList ?? []];
        CheckThemeCardList();
    }

    /// <summary>Keeps the best theme card of each artist.</summary>
    public void CheckThemeCardList()
    {
        if (repThemeCardList is { Count: > 0 })
            repThemeCardList = BestOfEachArtist(repThemeCardList, card => CardControl.Find(card.cardID)?.ArtistCode);
    }

    /// <summary>Artists come in the order of their first card; a card without an artist is left out.</summary>
    internal static List<CardInfo> BestOfEachArtist(IEnumerable<CardInfo> cards, Func<CardInfo, int?> artistOf) =>
        [.. cards.Where(card => artistOf(card) != null)
            .GroupBy(artistOf)
            .Select(ofArtist => ofArtist.MaxBy(card => (card.cardGrade, card.cardLevel))!)];
}

/// <summary>A card on the info card.</summary>
public sealed class CardInfo
{
    public long cardObejctID { get; set; } = -1;
    public int cardID { get; set; } = -1;
    public int cardGrade { get; set; } = -1;
    public int cardLevel { get; set; } = -1;
}

/// <summary>The part of the info card that is changed.</summary>
public enum PlayerInfoCategory { InfoPopupTopColor, InfoPopupBottomColor, LeaderCard, LeaderTheme, LeaderBackground, StatusMsg }
