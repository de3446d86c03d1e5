/*
 * Collects what the deck preview needs for the selected card's group, preloads the pictures and
 * then opens the popup. For each visible member it adds one entry to both card lists, which the
 * popup reads by the same index.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>Shows the deck of the chosen card's group as it will look during a song.</summary>
public static class LiveThemePreviewCardAssist
{
    public static void Open()
    {
        // Without a selected card, a theme or a group, nothing opens.
        if (LiveThemeCardDataControl.Find(LiveThemeControl.SelectedLiveThemeCardCode)?.LiveTheme?.Group is not { } group)
            return;

        // Positions without a name become null, and OfType drops them.
        LiveThemePreviewCardPopup.Params p = Notices.Stock(PopupCodes.LIVE_THEME_MY_CARD_POPUP).OnlyHeader()
            .Into(new LiveThemePreviewCardPopup.Params { summary = [.. group.Summary.Select(NameOf).OfType<string>()] });
        InventoryControl.GroupItem? deck = InventoryControl.FindToGroupItem(group.Code);
        List<WWWFile.DownloadPath> pictures = [];
        for (int i = 0; i < group.MemberCount; i++)
        {
            ArtistControl.Data? member = group.ArtistList.ElementAtOrDefault(i);
            // Skips the member in both lists, so they stay aligned. A group of five with one
            // hidden member is laid out as four.
            if (member is { IsUnExpose: true })
                continue;

            InventoryControl.CardItem? card = deck?.CardItemList.ElementAtOrDefault(i);
            LiveThemeControl.ThemeCardItem? live = deck?.GetLiveThemeCard(i);
            p.cardParams.Add(ViewControl.GetSmallCardViewData(card, member, isStencil: false));
            // The null keeps this list as long as cardParams.
            p.liveThemeCardParams.Add(live is null ? null : ViewControl.GetSmallLiveThemeViewData(live));
            // Preloads only the picture that will be visible: the live card, else the ordinary
            // card, else the member's empty slot.
            if (live != null)
                live.PreloadSmall(pictures);
            else if (card != null)
                card.ExtractSmallImagePath(pictures);
            else
                AssetControl.AddPathSafe(pictures, member?.SmallEmptyImagePath);
        }

        AssetControl.PreloadBusy(pictures, () => ViewControl.OpenPopup<LiveThemePreviewCardPopup>(p));
    }

    static string? NameOf(PositionType position) => position switch
    {
        PositionType.VOCAL => Say(LocaleCodes.INVENTORY_SUMMARY_VOCAL),
        PositionType.DANCE => Say(LocaleCodes.INVENTORY_SUMMARY_DANCE),
        PositionType.RHYTHM => Say(LocaleCodes.INVENTORY_SUMMARY_RHYTHM),
        _ => null,
    };
}
