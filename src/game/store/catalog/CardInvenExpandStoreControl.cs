using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>More card slots, sold step by step. Only the player's next step can be bought.</summary>
public static class CardInvenExpandStoreControl
{
    public sealed class Data(CardInvenExpandStoreData row)
        : Pack<CardInvenExpandStoreData>(row, AssetPathControl.PATH_FOLDER_IMAGE_STORE_CARD_INVEN_EXPAND)
    {
        public override short PaymentIcon => model.paymentIcon ?? -1;
        public override string? EventCode => model.eventCode;
        public PaymentCategory PaymentCat => model.paymentCategory;
        public int CurrentExpandCount => model.currentExpandCount;
        public int Slots => Quantity + BonusQuantity;
    }

    static readonly ContentTable<short, CardInvenExpandStoreData, Data> table = new(static row => new Data(row));

    public static Data? First => Find(0);

    /// <summary>The slots of all steps together.</summary>
    public static int MaxExpandCount { get; private set; }

    public static void Open()
    {
        table.Open();
        MaxExpandCount = table.All.Sum(static step => step.Slots);
    }

    public static void Close() => table.Close();

    /// <param name="count">The slots that the player has added so far.</param>
    public static Data? Find(int count) => table.All.FirstOrDefault(step => step.CurrentExpandCount == count);
}
