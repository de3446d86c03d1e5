/*
 * Turns granted card packs into entries of a Provide, from which the popups show them. Each pack
 * method picks a picture and a name. The cards pass through TakeIn, which puts them into the
 * inventory, so they are owned before any popup opens. Packs with a picture stay separate, except
 * special and material cards, which go to their own sheets.
 */
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Rewards.ProvideControl.CARDPACK_ICON;
using static Glimmerix.Stores.PaymentCategoryControl.PaymentCard;

namespace Glimmerix.Rewards;

/// <summary>Files cards by kind, and adds them to the inventory at once.</summary>
public static partial class ProvideControl
{
    /// <summary>The sizes of card packs that have their own picture.</summary>
    static readonly int[] packSizes = [1, 5, 10, 30];

    /// <summary>
    /// Each array runs parallel to packSizes, so a new size needs an entry at the same index in all
    /// of them. The enum values have gaps, so they can't be calculated from the size.
    /// </summary>
    static readonly CARDPACK_ICON[]
        normalIcons = [Normal1, Normal5, Normal10, Normal30],
        premiumIcons = [Premium1, Premium5, Premium10, Premium30],
        limitedIcons = [LE_PACK_1, LE_PACK_5, LE_PACK_10, LE_PACK_30];

    /// <summary>The cards of a grant, marked as new. Cards that aren't in this game's tables are left out.</summary>
    public static InventoryControl.CardItem[] CollectCards(Data data) =>
        IsPaymentTypeCardPack(data.PaymentCat) && data.ToCard() is { } cards
        ? [.. from card in cards where CardControl.Find(card.cardID) != null select new InventoryControl.CardItem(card) { IsNew = true }]
        : [];

    /// <summary>
    /// Call this once per grant, since each call hands the cards to the inventory again.
    /// CollectCards only reads them.
    /// </summary>
    static InventoryControl.CardItem[] TakeIn(Data data)
    {
        InventoryControl.CardItem[] cards = CollectCards(data);
        InventoryControl.AddCardList(cards);
        return cards;
    }

    static void AddCardPack_Normal(Provide provide, Data data) =>
        AddSizedPack(provide, provide.NormalCardSheet, data, "Normal", normalIcons, Normal1);

    /// <summary>
    /// The limited pictures cover only the four listed sizes. Any other size gets Premium1, even
    /// for a limited pack.
    /// </summary>
    static void AddCardPack_Premium(Provide provide, Data data) => AddSizedPack(
        provide, provide.PremiumCardSheet, data, "Premium",
        IsCardPacklimitedPremium(data.PaymentCat) ? limitedIcons : premiumIcons, Premium1);

    static void AddSizedPack(Provide provide, List<CardRaw> sheet, Data data, string name, CARDPACK_ICON[] icons, CARDPACK_ICON anySize)
    {
        // A quantity of 10 is at index 2, which gives Normal10 as picture and name. A quantity of
        // 3 gives -1, so the picture is anySize and the name has no number.
        int size = Array.IndexOf(packSizes, data.Quantity);
        WWWFile.DownloadPath? icon = ExtraResourceControl.FindPath((short)(size < 0 ? anySize : icons[size]));
        AddPack(provide, sheet, data, icon, size < 0 ? name : name + data.Quantity);
    }

    static void AddCardPack_Year(Provide provide, Data data)
    {
        // Needs the categories for 2015 to 2018 to be consecutive: one above CARD_PACK_YEAR_2015
        // gives 2016.
        int year = data.PaymentCat switch
        {
            <= PaymentCategory.CARD_PACK_YEAR_2018 => 2015 + (data.PaymentCat - PaymentCategory.CARD_PACK_YEAR_2015),
            PaymentCategory.CARD_PACK_YEAR_2019 => 2019,
            _ => 2020,
        };
        AddPack(provide, provide.PremiumCardSheet, data, CardPackYearControl.FindCategoryIconPath(data.PaymentCat, data.Quantity),
            $"Year{year}");
    }

    static void AddPack(Provide provide, List<CardRaw> sheet, Data data, WWWFile.DownloadPath? icon, string name)
    {
        var raw = new CardRaw(TakeIn(data), data.PaymentCat, icon, name);
        if (raw.CardItems.Length == 0)
            return;

        if (icon != null)
            provide.CardPack.Add(raw);
        else
            ExtractCardSheet(sheet, raw);
    }

    static void AddCardPack_Special(Provide provide, Data data)
    {
        if (TakeIn(data) is not [var first, ..] cards)
            return;

        string name = first.Grade is >= CardGrade.C and <= CardGrade.R ? $"Card_1_{first.Grade}" : "Card_1";
        ExtractCardSheet(provide.SpecialCardSheet, new CardRaw(cards, data.PaymentCat, ExtraResourceControl.FindPath((short)VIP30), name));
    }

    /// <summary>
    /// The merged entry keeps the category, picture and name of the first one. Later cards only
    /// lengthen its array.
    /// </summary>
    static void ExtractCardSheet(List<CardRaw> list, CardRaw raw)
    {
        if (list.Count == 0)
            list.Add(raw);
        else
            list[0] = list[0] with { CardItems = [.. list[0].CardItems, .. raw.CardItems] };
    }

    static void AddCardPack_Material(Provide provide, Data data)
    {
        if (TakeIn(data) is not [var first, ..])
            return;

        List<MaterialCardRaw> sheet = provide.MaterialCardSheet;
        // Only the first card decides the entry, and the count comes from the quantity: grants of
        // 3 and then 2 of one card give a single entry with 5.
        int known = sheet.FindIndex(raw => raw.code == first.CardID);
        if (known >= 0)
            sheet[known] = sheet[known] with { count = sheet[known].count + data.Quantity };
        else
            sheet.Add(new MaterialCardRaw(
                first.CardID, data.Quantity, first.Card.LargeImagePath, $"material_{first.Card.IntensifyPercentage}"));
    }
}
