/*
 * Maps a table's currency code in two ways: to a payment category, and to the cash type that the
 * stores work with. The second way builds on the first, and decides by itself only for the
 * currencies that have no category. No state is kept, and the category lookup answers an unknown
 * code with NONE instead of an exception.
 */
using Glimmerix.Net;
using static Glimmerix.App.ProjectInfo.ProvidableItem_Cash_QuorvaCoin;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;

namespace Glimmerix.Rewards;

/// <summary>Converts the codes with which some tables name currencies. These differ from <see cref="PaymentCategory"/>.</summary>
public static partial class ProvidableItemControl
{
    public static partial class ProvidableCash
    {
        /// <summary>
        /// Without the first two arms, these codes would reach the store's lookup as NONE, and
        /// which currency they meant would be lost. Paid and free codes give the same type here.
        /// </summary>
        public static CashType GetProvidableCashType(int providableCode) => (ProvidableItem_Cash)providableCode switch
        {
            ProvidableItem_Cash.MIC or ProvidableItem_Cash.FREE_MIC => CashType.Mic,
            ProvidableItem_Cash.ARENACOIN or ProvidableItem_Cash.FREE_ARENACOIN => CashType.ArenaCoin,
            _ => Stores.PaymentCategoryControl.PaymentCash.GetPaymentCashType(GetChangePaymentType(providableCode)),
        };

        /// <summary>Returns NONE for microphones and arena coins, which have no category.</summary>
        public static PaymentCategory GetChangePaymentType(int providableCode) => providableCode switch
        {
            (int)ProvidableItem_Cash.DIAMOND => PaymentCategory.DIAMOND,
            (int)ProvidableItem_Cash.FREE_DIAMOND => PaymentCategory.FREE_DIAMOND,
            (int)ProvidableItem_Cash.RHYTHM_POINT => PaymentCategory.RHYTHM_POINT,
            (int)ProvidableItem_Cash.FREE_RHYTHM_POINT => PaymentCategory.FREE_RHYTHM_POINT,
            (int)ProvidableItem_Cash.HEADPHONE => PaymentCategory.HEADPHONE,
            (int)ProvidableItem_Cash.FREE_HEADPHONE => PaymentCategory.FREE_HEADPHONE,
            QUORVACOIN => PaymentCategory.QUORVACOIN,
            FREE_QUORVACOIN => PaymentCategory.FREE_QUORVACOIN,
            _ => PaymentCategory.NONE,
        };
    }
}
