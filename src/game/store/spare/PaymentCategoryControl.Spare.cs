/*
 * Finds the pictures that stand for currencies, either as a download path or as a sprite. For a
 * path, a currency and a size are first matched to one ExtraResourceCashType, whose number then
 * serves as the code for ExtraResourceControl. A pair without a match becomes NONE, which ends in
 * null instead of a lookup. For a sprite, a payment category or a providable item is first turned
 * into its cash type, and another GetSprite overload does the rest.
 */
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Stores.PaymentCategoryControl.PaymentCash.Cash_Size_Type;
using static Glimmerix.Stores.PaymentCategoryControl.PaymentCash.ExtraResourceCashType;

namespace Glimmerix.Stores;

public static partial class PaymentCategoryControl
{
    public static partial class PaymentCash
    {
        public static partial class Max
        {
            public const int ARENACOIN = 9_999_999;
        }

        /// <summary>Returns null if the currency has no icon of this size.</summary>
        public static WWWFile.DownloadPath? GetCashExtraResourcePath(TYPE cashType, Cash_Size_Type size) =>
            GetCashExtraResourcePath((cashType, size) switch
            {
                (TYPE.Diamond, SIZE_190X201) => Diamond_190x201,
                (TYPE.Diamond, SIZE_80X80) => Diamond_80x80,
                (TYPE.Diamond, SIZE_50x50) => Diamond_50x50,
                (TYPE.Diamond, SIZE_42x37) => Diamond_42x37,
                (TYPE.Diamond, SIZE_30x30) => Diamond_30x30,
                (TYPE.RhythmPoint, SIZE_190X201) => RhythmPoint_190x201,
                (TYPE.RhythmPoint, SIZE_80X80) => RhythmPoint_80x80,
                (TYPE.RhythmPoint, SIZE_50x50) => RhythmPoint_50x50,
                (TYPE.RhythmPoint, SIZE_42x37) => RhythmPoint_42x37,
                (TYPE.RhythmPoint, SIZE_30x30) => RhythmPoint_30x30,
                (TYPE.Headphone, SIZE_80X80) => Headphone_80x80,
                (TYPE.Headphone, SIZE_50x50) => Headphone_50x50,
                (TYPE.Headphone, SIZE_42x37) => Headphone_42x37,
                (TYPE.QuorvaCoin, SIZE_190X201) => QuorvaCoin_190x201,
                (TYPE.QuorvaCoin, SIZE_80X80) => QuorvaCoin_80x80,
                (TYPE.QuorvaCoin, SIZE_50x50) => QuorvaCoin_50x50,
                (TYPE.QuorvaCoin, SIZE_42x37) => QuorvaCoin_42x37,
                (TYPE.QuorvaCoin, SIZE_30x30) => QuorvaCoin_30x30,
                (TYPE.ArenaCoin, SIZE_50x50) => ArenaCoin_50x50,
                (TYPE.ArenaCoin, SIZE_34x34) => ArenaCoin_34x34,
                (TYPE.ArenaCoin, SIZE_30x30) => ArenaCoin_30x30,
                (TYPE.Mic, SIZE_50x50) => Mic_50x50,
                (TYPE.Mic, SIZE_34x34) => Mic_34x34,
                _ => ExtraResourceCashType.NONE,
            });

        /// <summary>
        /// NONE is caught before the lookup, so its number is never used as a resource code.
        /// Headphone with SIZE_30x30, for example, has no case above, arrives here as NONE and
        /// gives null. The other members' numbers are the resource codes themselves and must fit
        /// into a short, as an unchecked cast would turn 70000 into 4464.
        /// </summary>
        public static WWWFile.DownloadPath? GetCashExtraResourcePath(ExtraResourceCashType extraResourceCashCode) =>
            extraResourceCashCode == ExtraResourceCashType.NONE ? null : ExtraResourceControl.FindPath((short)extraResourceCashCode);

        /// <summary>
        /// The sprite depends only on the cash type, so categories that share one also share the
        /// picture.
        /// </summary>
        public static Sprite? GetSprite(PaymentCategory paymentCategoryCode) => GetSprite(GetPaymentCashType(paymentCategoryCode));

        /// <summary>
        /// The item's number is what selects its cash type, so renumbering ProvidableItem_Cash
        /// would change the picture.
        /// </summary>
        public static Sprite? GetSprite(ProvidableItem_Cash providableCashCode) =>
            GetSprite(ProvidableItemControl.ProvidableCash.GetProvidableCashType((int)providableCashCode));
    }
}
