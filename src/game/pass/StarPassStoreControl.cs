/*
 * Describes a pass for sale by code and SKU, next to a table that is created empty on each read.
 */
namespace Glimmerix.Pass;

/// <summary>The passes for sale.</summary>
[Unbuilt]
public static class StarPassStoreControl
{
    public static void Open() { }
    public static void Close() { }

    public static Dictionary<short, Data> Map => [];

    public sealed class Data
    {
        public short Code { get; init; }
        public string? Sku { get; init; }
    }
}
