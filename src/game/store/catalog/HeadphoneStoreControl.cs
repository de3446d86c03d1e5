/*
 * Sells headphones through a timed table whose rows are ordinary packs, with term, quantity and
 * price read by the base classes. GetBuyPaymentCashType isn't overridden, so the currency is the
 * default of Pack, diamonds.
 */
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>The headphones for sale.</summary>
public static partial class HeadphoneStoreControl
{
    public sealed class Data(HeadphoneStoreData row) : Pack<HeadphoneStoreData>(row, AssetPathControl.PATH_FOLDER_IMAGE_STORE_HEADPHONE)
    {
        public override short PaymentIcon => model.paymentIcon;
        public override string? EventCode => model.eventCode;
    }

    static readonly TimedTable<short, HeadphoneStoreData, Data> table = new(static row => new Data(row));

    public static List<Data> DisplayList => table.DisplayList;

    public static void Open() => table.Open();
    public static void Close() => table.Close();
}
