/*
 * Sells the selected card, or several cards from the list, after a confirmation. OnSellCard
 * refuses locked and leader cards and loads the large picture for its popup. OnSellCardBundle lets
 * the player set a choice, which SellCardBundle prices, confirms and sells. Neither path redraws
 * the scene: OnUpdateCardSell does that when the inventory reports the sale, and it returns to the
 * decks.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Cards;

/// <summary>Selling one card, or many of those in the list.</summary>
public sealed partial class InventoryScene
{
    static readonly NoticeTexts sellQuestion =
        new(CARD_SELL_POP_ICON, CARD_SELL_POP_TITLE, CARD_SELL_POP_MSG, CARD_SELL_POP_BTN1, CARD_SELL_POP_BTN2);

    void BindSelling()
    {
        On(sceneView.SelectView, InvenCardSelectView.EVENT.Sell, OnSellCard, AssetControl.SOUND_SELECT);
        On(sceneView, InventoryView.EVENT.SellBundle, OnSellCardBundle, AssetControl.SOUND_SELECT);
    }

    /// <summary>
    /// The refusals are tested in order and stop at the first, so one notice at most appears. The
    /// popup opens from the callback of AfterLoading, once its picture has been requested.
    /// </summary>
    void OnSellCard()
    {
        if (panels?.Selected is not { } card || RefusesLocked(card) || RefusesLeader(card))
            return;

        List<WWWFile.DownloadPath> pictures = [];
        card.ExtractLargeImagePath(pictures);
        var p = new CardSellPopup.Params { cardParam = ViewControl.GetLargeCardViewData(card, artistData: null), price = card.SellPrice };
        AfterLoading(pictures, () => ViewControl.OpenPopup<CardSellPopup>(sellQuestion.Into(p), (_, result) =>
        {
            if (!result.isOk)
                return;

            Sell(card, LoadingIndicator.Until(static _ => { }));
        }));
    }

    /// <summary>
    /// The choice picks from DisplayCardList as it is at the moment of OK, so the list's filter and
    /// switches limit what can be sold.
    /// </summary>
    void OnSellCardBundle()
    {
        if (LocalePopupControl.Find(PopupCodes.CARD_SELL_BUNDLE) is not { } row)
            return;

        ViewControl.OpenPopup<CardSellBundlePopup>(row.Texts.ToParams(), (popup, result) =>
        {
            if (result.isOk)
                SellCardBundle(popup!.Choice.Pick(DisplayCardList));
        });
    }

    static void SellCardBundle(List<CardItem> cards)
    {
        if (cards.Count == 0)
        {
            ViewControl.OpenLocalePopup(PopupCodes.CARD_SELL_BUNDLE_NONE, null);
            return;
        }

        // Computed once, before the sale, so that the question and the success message name the
        // same sum. Cards at 100, 100 and 1000 give a count of 3 and a total of 1200.
        string total = cards.Sum(static card => card.SellPrice).ToCommaSeparatedStringI();
        Tell(PopupCodes.CARD_SELL_BUNDLE_CONFIRM, [cards.Count, total], isOk =>
        {
            if (!isOk)
                return;

            SellBundle(cards, LoadingIndicator.Until(result =>
            {
                if (result.IsOk)
                    Tell(PopupCodes.CARD_SELL_BUNDLE_SUCCESS, [total], null);
            }));
        });

        // Fills the values into the popup's message text before it opens. A null callback makes it
        // a plain notice.
        static void Tell(int popupCode, object[] values, Action<bool>? callback) =>
            ViewControl.OpenLocalePopup(
                popupCode, LocaleText.Fill(LocaleControl.GetString(popupCode, LocaleType.Message, 0), values), callback);
    }
}
