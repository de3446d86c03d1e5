using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Net.PaymentCategory;

namespace Glimmerix.Stores;

public static partial class PaymentCategoryControl
{
    /// <summary>The currencies: their kinds and icons, and the texts for the player who has too little of one.</summary>
    public static partial class PaymentCash
    {
        /// <summary>The kinds of currencies. <see cref="PopupRoot.CashSprites"/> has the same order.</summary>
        public enum TYPE { Diamond, RhythmPoint, Headphone, QuorvaCoin, ArenaCoin, Mic, NONE }

        /// <summary>The largest balances that are shown.</summary>
        public static partial class Max
        {
            public const int DIAMOND = 9_999_999, RHYTHMPOINT = 999_999_999, HEADPHONE = 99_999;
            public const int QUORVACOIN = 9_999_999, SELECT_CARD = 999;
        }

        public enum Cash_Size_Type { SIZE_190X201, SIZE_80X80, SIZE_50x50, SIZE_42x37, SIZE_34x34, SIZE_30x30 }

        /// <summary>The codes of the icons in the table of extra resources.</summary>
        public enum ExtraResourceCashType
        {
            Diamond_190x201 = 201, RhythmPoint_190x201 = 202, QuorvaCoin_190x201 = 221,
            Diamond_80x80 = 222, RhythmPoint_80x80 = 223, Headphone_80x80 = 224, QuorvaCoin_80x80 = 225,
            Mic_34x34 = 600, Mic_50x50 = 601, ArenaCoin_34x34 = 602, ArenaCoin_50x50 = 603,
            RhythmPoint_50x50 = 604, Diamond_50x50 = 605, Headphone_50x50 = 606, QuorvaCoin_50x50 = 607,
            Diamond_30x30 = 608, RhythmPoint_30x30 = 609, QuorvaCoin_30x30 = 610, ArenaCoin_30x30 = 611, NONE = 612,
            RhythmPoint_42x37 = 700, Diamond_42x37 = 701, QuorvaCoin_42x37 = 702, Headphone_42x37 = 703,
        }

        public static bool IsPaymentDiamond(PaymentCategory category) => category is DIAMOND or FREE_DIAMOND;
        public static bool IsPaymentRhythmPoint(PaymentCategory category) => category is RHYTHM_POINT or FREE_RHYTHM_POINT;
        public static bool IsPaymentHeadphone(PaymentCategory category) => category is HEADPHONE or FREE_HEADPHONE;
        public static bool IsPaymentQuorvaCoin(PaymentCategory category) => category is QUORVACOIN or FREE_QUORVACOIN;

        /// <summary>Returns the currency that this category stands for. Headphones don't count, since nothing is sold for them.</summary>
        public static TYPE GetCashType(PaymentCategory category) =>
            IsPaymentDiamond(category) ? TYPE.Diamond
            : IsPaymentRhythmPoint(category) ? TYPE.RhythmPoint
            : IsPaymentQuorvaCoin(category) ? TYPE.QuorvaCoin
            : TYPE.NONE;

        public static TYPE GetPaymentCashType(PaymentCategory category) =>
            IsPaymentHeadphone(category) ? TYPE.Headphone : GetCashType(category);

        /// <summary>Whether the player can pay. Only diamonds, rhythm points and coins are counted.</summary>
        public static bool CashCountCheck(TYPE cashType, int price) => (Balance(cashType) ?? price) >= price;

        static int? Balance(TYPE cashType) => cashType switch
        {
            TYPE.Diamond => UserControl.Diamond,
            TYPE.RhythmPoint => UserControl.RhythmPoint,
            TYPE.QuorvaCoin => UserControl.QuorvaCoin,
            _ => null,
        };

        public static string GetColorPrice(bool isShortage, int price) => LocaleText.Fill(
            isShortage ? LocaleCodes.STORE_BUY_FAILED_PAY_MSG_SHORTAGE_COUNT : LocaleCodes.STORE_BUY_FAILED_PAY_MSG_COUNT,
            price.ToCommaSeparatedStringI(3));

        /// <param name="isAddUserPayText">Whether the text says how much the player has, instead of what is missing.</param>
        public static string GetPayShortageMsg(TYPE cashType, bool isAddUserPayText, bool isShortageColor)
        {
            return cashType switch
            {
                TYPE.Diamond => Lack(LocaleCodes.STORE_BUY_FAILED_POP_MSG_DIAMOND, LocaleCodes.STORE_BUY_FAILED_PAY_MSG_DIAMOND),
                TYPE.RhythmPoint =>
                    Lack(LocaleCodes.STORE_BUY_FAILED_POP_MSG_RHYTHM_POINT, LocaleCodes.STORE_BUY_FAILED_PAY_MSG_RHYTHM_POINT),
                TYPE.QuorvaCoin => Lack(LocaleCodes.STORE_BUY_FAILED_POP_MSG_QUORVA_COIN, LocaleCodes.STORE_BUY_FAILED_PAY_MSG_QUORVA_COIN),
                TYPE.NONE => Say(LocaleCodes.STORE_BUY_FAILED_POP_MSG_SHORTAGE_COIN),
                _ => "",
            };

            string Lack(int missing, int held) => isAddUserPayText
                ? $"{Say(held)} {GetColorPrice(isShortageColor, Balance(cashType) ?? 0)}"
                : Say(missing);
        }

        public static Sprite? GetSprite(TYPE cashType) => Popup.GetCashSprite((int)cashType);
    }
}
