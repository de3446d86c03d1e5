using Glimmerix.Accounts;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Stores;

namespace Glimmerix.Messages;

public static partial class MessageControl
{
    /// <summary>The content of a message that has a picture or a link.</summary>
    public sealed class DescriptionResponse
    {
        public string? image { get; set; }
        public string? href { get; set; }
        public string? text { get; set; }
    }

    /// <summary>A message, with at most one kind of thing attached.</summary>
    public sealed class Data(Message raw)
    {
        const string LocalePrefix = "Locale@", InventoryFullSubject = LocalePrefix + "1", GiftSubject = LocalePrefix + "9";

        public Message Raw { get; } = raw;

        public long ObjectID => Raw.objectID;
        public MessageType Type => Raw.type;
        public string? Sender => Raw.sender;
        public bool IsManagerSend => Raw.sender == null;

        /// <summary>Whether it holds cards for which the player had no room.</summary>
        public bool IsInvenFullMsg => Raw.subject == InventoryFullSubject;

        /// <summary>Whether it comes from another player.</summary>
        public bool IsGiftMsg => Raw.subject == GiftSubject;

        // The texts that the player reads. If one of them names a locale code, this is that code's text.
        public string Subject => Translate(Raw.subject);
        public string Description => Translate(Raw.description);
        public bool IsDescriptionLocale => IsLocale(Raw.description);
        public string DescriptionRaw => Raw.description ?? "";

        public bool isLimited => Raw.isLimited;
        public DateTime ExpiredTime => TimeExtension.MsToDateTime(Raw.expiredAt);
        public bool IsExpired(DateTime now) => isLimited && ExpiredTime <= now;

        public PaymentCategory? PaymentCat => Raw.provideItem;
        public int? Quantity => Raw.quantity;
        public string? provideItemSub => Raw.provideItemSub;

        /// <summary>Whether there is something to take.</summary>
        public bool IsReceipt => PaymentCat != null && Quantity != null;
        public bool IsCardProvideItem => PaymentCat is { } category && PaymentCategoryControl.PaymentCard.IsPaymentTypeCard(category);

        /// <summary>Empty when there is nothing to take.</summary>
        public string provideItemName => IsReceipt ? GoodsNames.Of(PaymentCat!.Value, Quantity!.Value, provideItemSub) : "";

        /// <summary>Whether the player would have too many member or group tickets after taking this.</summary>
        public bool CheckSelectCardFull() =>
            PaymentCat is PaymentCategory.SELECT_ARTIST or PaymentCategory.SELECT_GROUP
            && Quantity + UserControl.FindSelectCardCount(PaymentCat.Value, ConverterGrade(provideItemSub))
                > PaymentCategoryControl.PaymentCash.Max.SELECT_CARD;

        /// <summary>The number of a ticket's grade, counted from the best one.</summary>
        public static int ConverterGrade(string? letter) => letter switch { "R" => 0, "S" => 1, "A" => 2, "B" => 3, _ => 4 };

        static bool IsLocale(string? text) => text?.StartsWith(LocalePrefix, StringComparison.Ordinal) == true;

        /// <summary>The text of a locale code, if the given text names one. Otherwise the given text.</summary>
        public static string Translate(string? text) =>
            IsLocale(text) ? Storage.LocaleControl.TryParseString(text![LocalePrefix.Length..]) : text ?? "";
    }
}
