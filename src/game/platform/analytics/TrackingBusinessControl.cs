/*
 * Turns lists of granted rewards, single cards and slot purchases into TrackEvent calls. The two
 * list methods add up quantities by payment category with Sum and send nothing for a total of
 * zero. SendCardSell reports the money first and then the card through SendCard. The event names
 * and value texts are what the evaluation groups by, so changing one splits its figures.
 */
using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Stores;
using static Glimmerix.Net.PaymentCategory;
using static Glimmerix.Platforms.TrackingControl;

namespace Glimmerix.Platforms;

/// <summary>Reports granted goods, cards and card slots to the analytics, under the names that their evaluation expects.</summary>
public static partial class TrackingBusinessControl
{
    static readonly (string Event, PaymentCategory Paid, PaymentCategory Free)[] currencies =
    [
        ("earnDia", DIAMOND, FREE_DIAMOND), ("earnRP", RHYTHM_POINT, FREE_RHYTHM_POINT), ("earnHP", HEADPHONE, FREE_HEADPHONE),
        ("earnQuorvaCoin", QUORVACOIN, FREE_QUORVACOIN),
    ];

    /// <param name="valueName">Where the player got the goods.</param>
    public static void SendProvideList(List<ProvideControl.Data>? provideList, string? parameter1, string valueName)
    {
        // Paid and free amounts share one event. With 30 paid and 20 free diamonds, "earnDia" gets
        // the quantity 50, then 30 under PAID_ and 20 under FREE_. A part that is zero gets null
        // as its name.
        foreach ((string name, PaymentCategory paidKind, PaymentCategory freeKind) in currencies)
        {
            long paid = Sum(provideList, paidKind), free = Sum(provideList, freeKind);
            if (paid + free > 0)
                TrackEvent(Economy, name, parameter1, null, "quantity", paid + free,
                    paid > 0 ? $"PAID_{valueName}" : null, paid, free > 0 ? $"FREE_{valueName}" : null, free);
        }
    }

    public static void SendProvideList_EarnAds(List<ProvideControl.Data>? provideList, string? ads_place)
    {
        Earned("Dia", Sum(provideList, FREE_DIAMOND));
        Earned("Rp", Sum(provideList, FREE_RHYTHM_POINT));
        EarnedCard(CARD_PACK_SPECIAL, static card => "Card_1" + GradeOf(card));
        EarnedCard(CARD_PACK_MATERIAL, static card =>
            card is null ? "materialCard" : $"materialCard_{CardControl.Find(card.cardID)?.IntensifyPercentage}");
        EarnedCard(AD_CARD_PACK_NORMAL, static card => "normal_cardPack" + GradeOf(card));
        EarnedCard(AD_CARD_PACK_PREMIUM, static card => "premium_cardPack" + GradeOf(card));

        void EarnedCard(PaymentCategory kind, Func<Net.Card?, string> name)
        {
            // Only the last item of this kind is reported, named after its first card and counted
            // as 1. Without a card the name has no grade or percentage.
            if (provideList?.FindLast(item => item.PaymentCat == kind) is { } last)
                Earned(name(last.ToCard()?.FirstOrDefault()), 1);
        }

        void Earned(string name, long amount)
        {
            if (amount > 0)
                TrackEvent(Economy, "Ads-earn", name, ads_place, $"{ads_place}_{name}", amount);
        }

        static string GradeOf(Net.Card? card) => card is { grade: >= CardGrade.C and <= CardGrade.R } ? $"_{card.grade}" : "";
    }

    /// <summary>
    /// Material cards use the same fixed word for group and identity. For other cards, a missing
    /// group, artist or theme leaves its place empty, but the underscores remain.
    /// </summary>
    public static void SendCard(string name, InventoryControl.CardItem cardItem)
    {
        CardControl.Data? card = cardItem.Card;
        string group = cardItem.IsMaterialCard ? "MaterialCard" : $"{card?.Group?.AnalyticsData}";
        string identity = cardItem.IsMaterialCard
            ? $"{group}_{group}"
            : $"{group}_{card?.Artist?.AnalyticsData}_{card?.Theme?.AnalyticsData}";
        // R cards are reported by the tier worked out from their level, other cards by the level
        // itself.
        int level = cardItem.IsRCard ? InventoryControl.LevelRCardTier(cardItem.Level) : cardItem.Level;
        TrackEvent(TrackingControl.Card, name, identity, group, $"{cardItem.Grade}.{level}", 1);
    }

    public static void SendCardSell(InventoryControl.CardItem cardItem)
    {
        long price = cardItem.SellPrice;
        TrackEvent(Economy, "earnRP", "normal", null, "quantity", price, "FREE_cardSell", price, "FREE_quantity", price);
        SendCard("sellCard", cardItem);
    }

    public static void SendBuyInvenExpand(CardInvenExpandStoreControl.Data data)
    {
        TrackEvent(
            Economy, "useDia", data.EventCode == "1" ? "event" : "normal", null, "quantity", data.Price, data.AnalyticsData, data.Price);

        // The ranges are 220 to 300, 320 to 400 and so on.
        int slots = UserControl.CardInvenMaxCount, hundred = (slots - 1) / 100 * 100;
        // Subtracting one first keeps a full hundred in the lower range: 300 slots give 200, so
        // "220~300", and 320 give "320~400". Counts between the ranges, such as 310, and those
        // below 220 give null and send no event. From 1420 on there is a single open range.
        string? band = slots >= 1420 ? "1420~" : slots >= 220 && slots >= hundred + 20 ? $"{hundred + 20}~{hundred + 100}" : null;
        if (band != null)
            TrackEvent(Economy, "expansionInventory", "expansionInventory", null, band, 1);
    }

    /// <summary>
    /// Quantities are widened to long before they are added, so a large total doesn't overflow an
    /// int. A null list counts as 0.
    /// </summary>
    static long Sum(List<ProvideControl.Data>? provideList, PaymentCategory kind) =>
        provideList?.Sum(item => item.PaymentCat == kind ? (long)item.Quantity : 0) ?? 0;
}
