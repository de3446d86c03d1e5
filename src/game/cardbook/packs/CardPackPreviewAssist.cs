using Glimmerix.App;
using Glimmerix.Cards;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.CardBooks;

/// <summary>Shows the cards that a pack can hold.</summary>
public static class CardPackPreviewAssist
{
    /// <param name="parent">It is hidden meanwhile. The callback has to show it again.</param>
    /// <param name="cardPackCode">The pack's family, or 0 for a pack that can contain all themes.</param>
    /// <param name="description">A locale code.</param>
    /// <param name="callback">Gets whether the player wants to buy the pack.</param>
    public static void Open(Popup? parent, int cardPackCode, int description, Action<bool>? callback)
    {
        InventoryControl.OpenGroup();
        parent.Live()?.Hide();
        ViewControl.OpenPopup<CardPackPreviewPopup>(
            new NoticeTexts(CARDPACK_PREVIEW_POP_ICON, CARDPACK_PREVIEW_POP_TITLE, description, CARDPACK_PREVIEW_POP_BUY)
                .Into(new CardPackPreviewPopup.Params { cards = CardsOf(cardPackCode), recycle = false }),
            (_, result) => callback?.Invoke(result.isOk));
    }

    /// <summary>The cards that a pack can contain, by group, theme and member.</summary>
    public static List<CardControl.Data> CardsOf(int cardPackCode)
    {
        List<int>? themes = cardPackCode < 1 ? null : CardPackYearControl.Find(cardPackCode)?.ThemeList;
        return
        [
            .. from card in CardControl.Map.Values
            where card is { IsMaterial: false, Theme.IsLimitedTheme: false, IsGetCard: true, Percentage: > 0, WithinPeriod: true }
            where themes?.Contains(card.ThemeCode) ?? true
            orderby card.GroupIndex, card.ThemeCode, card.Artist!.Index
            select card,
        ];
    }
}
