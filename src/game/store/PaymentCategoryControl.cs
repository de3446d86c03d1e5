using Glimmerix.Net;
using static Glimmerix.Net.PaymentCategory;

namespace Glimmerix.Stores;

/// <summary>Tells what a <see cref="PaymentCategory"/> stands for: a card, a certain kind of card pack, a choice or a currency.</summary>
public static partial class PaymentCategoryControl
{
    /// <summary>Whether the player has to choose a card.</summary>
    public static bool IsCardSelect(PaymentCategory category) =>
        category is SELECT_CARD or SELECT_CARD_SELECTED or LIMITED_CARD_SELECT or EVENT_SELECT_CARD;

    public static class PaymentCard
    {
        public static bool IsCardPackNormal(PaymentCategory category) =>
            category is CARD_PACK_NORMAL or AD_CARD_PACK_NORMAL or >= CARD_PACK_NORMAL_1 and <= CARD_PACK_NORMAL_3;

        public static bool IsCardPackPremium(PaymentCategory category) => IsCardPacklimitedPremium(category) || category
            is CARD_PACK_PREMIUM or AD_CARD_PACK_PREMIUM
            or >= CARD_PACK_PREMIUM_5 and <= CARD_PACK_PREMIUM_30
            or >= LEVEL_CARD and <= LEVEL_CARD_PACK_30;

        public static bool IsCardPackYear(PaymentCategory category) =>
            category is >= CARD_PACK_YEAR_2015 and <= CARD_PACK_YEAR_2018 or >= CARD_PACK_YEAR_2019 and <= CARD_PACK_YEAR_2030;

        public static bool IsCardPacklimitedPremium(PaymentCategory category) =>
            category is >= LIMITED_CARD_PACK_PREMIUM and <= LIMITED_CARD_PACK_PREMIUM_30;

        /// <summary>Whether the cards are known or chosen by the player, instead of random.</summary>
        public static bool IsCardPackSpecial(PaymentCategory category) => category
            is CARD_PACK_SPECIAL or CARD_PACK_EVENT or SELECT_CARD_SELECTED or SELECT_ARTIST_CARD_SELECTED or SELECT_GROUP_CARD_SELECTED
            or LIMITED_CARD_SELECT_USE or LIMITED_THEME_CARD;

        /// <summary>Whether it is a pack that costs diamonds. Those have a more splendid animation.</summary>
        public static bool IsPaymentTypePremiumCardPack(PaymentCategory category) =>
            IsCardPackPremium(category) || IsCardPackYear(category);

        /// <summary>Whether the player sees these goods as a pack that opens.</summary>
        public static bool IsPaymentTypeCardPack(PaymentCategory category) =>
            category is CARD_PACK_MATERIAL or LIMITED_CARD_SELECT
            || IsCardPackNormal(category) || IsCardPackSpecial(category) || IsPaymentTypePremiumCardPack(category);

        /// <summary>Whether the player needs free card slots for these goods.</summary>
        public static bool IsPaymentTypeCard(PaymentCategory category) =>
            IsPaymentTypeCardPack(category) || category is SELECT_CARD or JUMPUP_TICKET or EVENT_SELECT_CARD;
    }
}
