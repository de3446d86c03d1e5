/*
 * Describes a store row for an artist pack by code, SKU and payment type, next to a table without
 * rows and open and close steps that do nothing.
 */
namespace Glimmerix.Pass;

/// <summary>The artist packs for sale.</summary>
[Unbuilt]
public static class ArtistStoreDataControl
{
    public static void Open() { }
    public static void Close() { }

    public const int PaidWithCash = 0;

    /// <summary>
    /// Makes a new empty dictionary on each read, so an entry added to one is not seen by the next.
    /// </summary>
    public static Dictionary<short, Data> Map => [];

    public sealed class Data
    {
        public short Code { get; init; }
        public string? Sku { get; init; }
        public int PaymentType { get; init; }
    }
}
