using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>The rhythm points for sale.</summary>
public static partial class RhythmPointStoreControl
{
    public sealed class Data(RhythmPointStoreData row)
        : Pack<RhythmPointStoreData>(row, AssetPathControl.PATH_FOLDER_IMAGE_STORE_RHYTHM_POINT)
    {
        public override short PaymentIcon => model.paymentIcon;
        public override string? EventCode => model.eventCode;
    }

    static readonly TimedTable<short, RhythmPointStoreData, Data> table = new(static row => new Data(row));

    public static List<Data> DisplayList => table.DisplayList;

    public static void Open() => table.Open();
    public static void Close() => table.Close();
}
