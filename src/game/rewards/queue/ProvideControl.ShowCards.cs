/*
 * Shows the cards of a grant and passes control on by callbacks until run.Next. Packs come first,
 * then the single-card sheets, and CloseCards ends the chain with the inventory notice and the
 * card book popup. Packs and sheets meet in OpenCardGetPopup, which reports the opening, loads the
 * pictures and opens the popup. The seen callback moves to the next entry, so every path must call
 * it once.
 */
using System.Collections;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Stores.PaymentCategoryControl.PaymentCard;

namespace Glimmerix.Rewards;

/// <summary>The popups for cards: first the packs, then single cards, then notices about the inventory and the card book.</summary>
public static partial class ProvideControl
{
    /// <summary>The lists are copied, since their cards are still needed after they were shown.</summary>
    static void OpenCard(Provide provide, Param info, Run run)
    {
        // ShowEach works on a copy, and CloseCards later reads the Count of the list in the grant
        // to learn whether there were packs.
        ShowEach<CardRaw>([.. provide.CardPack], OpenSheets, (pack, seen) => OpenCardPack(pack, info, run, seen));

        void OpenSheets() => ShowEach<CardRaw>(
            [.. provide.NormalCardSheet, .. provide.PremiumCardSheet, .. provide.SpecialCardSheet], () => CloseCards(provide, info, run),
            (sheet, seen) => OpenCardGetPopup(info, sheet, sheet.CardItems, preEquip: false, seen));
    }

    static void OpenCardPack(CardRaw pack, Param info, Run run, Action seen)
    {
        // Shuffles a copy for display. The pack keeps its own order, which is the one used for
        // equipping and tracking.
        InventoryControl.CardItem[] shuffled = [.. pack.CardItems];
        shuffled.Shuffle();
        // Tutorial cards are equipped before they are shown. preEquip tells the popup so and keeps
        // its result from equipping them a second time.
        if (run.Tag.Contains(GrantTags.TutorialPack))
            InventoryControl.AutoEquipCard(pack.CardItems, () => OpenCardGetPopup(info, pack, shuffled, preEquip: true, seen));
        else
            OpenCardGetPopup(info, pack, shuffled, preEquip: false, seen);
    }

    static void OpenCardGetPopup(Param info, CardRaw raw, InventoryControl.CardItem[] cards, bool preEquip, Action seen)
    {
        List<WWWFile.DownloadPath> pictures = [];
        foreach (InventoryControl.CardItem card in cards)
            card.ExtractLargeImagePath(pictures);

        CardGetPopup.Params p = info.Into(new CardGetPopup.Params
        {
            itemParams = [.. cards.Select(static card => ViewControl.GetLargeCardViewData(card, artistData: null))],
            iconPath = raw.iconPath, itemType = LayoutOf(raw.PaymentCat), preEquip = preEquip,
        });
        // Reported before the pictures are loaded, so an opening counts even if the popup hasn't
        // appeared yet.
        TrackOpening(raw, p);
        AssetControl.PreloadBusy([.. pictures, raw.iconPath], () => CardGetPopup.Open(p, result =>
        {
            // Equipping has to finish before the next entry is shown, so seen is handed on as its
            // callback here.
            if (result.isEquip && !preEquip)
                InventoryControl.AutoEquipCard(raw.CardItems, seen);
            else
                seen();
        }));
    }

    /// <summary>
    /// The first match wins. LEVEL_CARD is taken out of the premium layout by hand and gets the
    /// single-card one, unless it already counts as a normal pack.
    /// </summary>
    static CardGetPopup.TYPE LayoutOf(PaymentCategory category) =>
        IsCardPackNormal(category) ? CardGetPopup.TYPE.Normal
        : IsPaymentTypePremiumCardPack(category) && category != PaymentCategory.LEVEL_CARD ? CardGetPopup.TYPE.Premium
        : CardGetPopup.TYPE.One;

    /// <summary>
    /// Calls itself again after the inventory notice. This ends only once the message flag is
    /// cleared; while it is set, the notice opens again.
    /// </summary>
    static void CloseCards(Provide provide, Param info, Run run)
    {
        if (MessageControl.IsNewInventoryFullMessage)
            TellInventoryFull(() => CloseCards(provide, info, run));
        else if (provide.CardPack.Count > 0)
            CoroutineTaskManager.AddTask(AfterThePacksAreGone());
        else
            ViewControl.OpenCardBookGradeupPopup(run.Next, info.gradeUp);

        IEnumerator AfterThePacksAreGone()
        {
            // While the game is busy, the cards stay in sight.
            LoadingIndicator.Active();
            yield return After.FrameEnd;
            LoadingIndicator.Complete();
            ViewControl.OpenCardBookGradeupPopup(run.Next, info.gradeUp);
        }
    }

    /// <summary>Reports the opening to analytics. Several named cards are reported one by one, all others as a pack.</summary>
    static void TrackOpening(CardRaw raw, CardGetPopup.Params p)
    {
        // Three cards in the One layout give three events, each named by its card's grade. A
        // single card, or LIMITED_CARD_SELECT_USE, is reported once under its product name.
        if (p.preEquip)
            TrackOpening(GrantTags.TutorialPack, GrantTags.TutorialPack);
        else if (p.itemType == CardGetPopup.TYPE.One && raw.CardItems.Length > 1
            && raw.PaymentCat != PaymentCategory.LIMITED_CARD_SELECT_USE)
            Array.ForEach(raw.CardItems, static card => TrackOpening("Card_1", $"Card_1_{card.Grade}"));
        else
            TrackOpening(raw.CardRawProductName, raw.CardRawProductName);
    }

    static void TrackOpening(string product, string valueName) =>
        TrackingControl.TrackEvent(TrackingControl.Connecting, "CardPackOpen", product, null, "total_value", 1, valueName, 1);
}
