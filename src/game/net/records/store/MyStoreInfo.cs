namespace Glimmerix.Net;

/// <summary>The personal shop as it stands today.</summary>
public sealed class MyStoreInfo
{
    public short infoDataCode { get; set; }
    public List<MyStore>? storeList { get; set; }
    public short resetCount { get; set; }

    /// <summary>One offer of the shop.</summary>
    public sealed class MyStore
    {
        public long objectID { get; set; }
        public int? cardID { get; set; }

        /// <summary>How often it can still be bought.</summary>
        public short availableCount { get; set; }
        public short goodsType { get; set; }
        public short myStoreDataCode { get; set; }
    }
}
