namespace Glimmerix.Stores;

/// <summary>The packages that the store recommends.</summary>
[Unbuilt]
public static class RecommendStoreControl
{
    public static void Open() { }
    public static void Close() { }

    /// <summary>The version of their table.</summary>
    public static int Version { get; set; }

    public const int SoldForCash = 2;

    /// <summary>Chooses the offers for this time and this player.</summary>
    public static void UpdateDisplayList() { }

    public static Dictionary<short, Data> Map => [];

    public sealed class Data
    {
        public short Code { get; init; }
        public string? Sku { get; init; }
        public int SellType { get; init; }
    }
}
