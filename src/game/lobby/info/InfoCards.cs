using System.Globalization;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>Fills the records of an info card, be it the player's own or another's.</summary>
public static class InfoCards
{
    /// <summary>A stored colour of six hexadecimal digits; black if it is missing or unreadable.</summary>
    public static Color ToColor(string? code) =>
        code is { Length: 6 } && uint.TryParse(code, NumberStyles.AllowHexSpecifier, null, out uint rgb)
        ? OrvelExtension.ToColor32(rgb << 8 | 0xff)
        : Color.Black;

    /// <summary>Writes a count. It is -1 if the server doesn't know it, which is shown as 0.</summary>
    public static string ToCount(int count) => Math.Max(0, count).ToString("N0", CultureInfo.InvariantCulture);

    public static void SetMainCard(this InfoBasicView.Params p, InventoryControl.CardItem? card)
    {
        if (card?.Card is { GroupCode: not InventoryControl.NotAvailableGroupCode } shown)
        {
            p.mainCardThemeName = shown.Theme?.Name ?? "";
            p.mainCardArtistName = shown.Artist?.Name ?? "";
            p.mainCardParams = ViewControl.GetSmallCardViewData(card, artistData: null, isStencil: false);
        }
    }

    public static void SetMainBackground(this InfoBasicView.Params p, int background) =>
        p.mainBgImg = LobbyBgDataControl.Find(background) is { GroupID: not InventoryControl.NotAvailableGroupCode } row
            ? row.BgImageLarge
            : null;

    /// <param name="best">The best owned card of each member in this theme. For members without one, the card is grey.</param>
    public static void SetMainTheme(this InfoBasicView.Params p, int theme, IEnumerable<InventoryControl.CardItem> best) =>
        p.mainThemeCardList =
    [
        .. from card in CardControl.FindThemeToCardList(theme) ?? []
           where card.GroupCode != InventoryControl.NotAvailableGroupCode && card.IsViewCard
           orderby card.Artist?.Index
           select ViewControl.GetSmallCardViewDataForCardData(
               best.FirstOrDefault(owned => owned.Card?.Artist == card.Artist), card, isStencil: false),
    ];

    public static void SetBestCardbook(this InfoStatisticsView.Params p, CardBookControl.GroupItem? best)
    {
        p.cardbookGroupName = best?.GroupName ?? Say(LocaleCodes.CARD_BOOK_TEXT_GROUP_EMPTY);
        p.cardbookParam = best is null ? new CardBookStatusView.Param { grade = (int)CardGrade.NON } : CardBookStatusView.Param.Of(best);
    }

    /// <summary>A card of a member who is no longer shown counts as none.</summary>
    public static InventoryControl.CardItem? SetBestCard(this InfoStatisticsView.Params p, InventoryControl.CardItem? card)
    {
        if (card?.Card?.Artist is { IsUnExpose: true })
            card = null;

        p.bestCardArtistName = card?.Card?.Artist?.Name ?? "";
        p.bestCardThemeName = card?.Card?.Theme?.Name ?? "";
        p.bestCardViewParams = card is null ? null : ViewControl.GetSmallCardViewData(card, artistData: null, isStencil: false);
        return card;
    }

    public static InfoStatisticsView.SongFigure SongFigure(int song, int figure) =>
        new(ToCount(figure), song >= 0 ? MusicControl.GetData(song) : null);
}
