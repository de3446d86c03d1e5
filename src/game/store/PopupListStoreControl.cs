/*
 * Lists no offers, since each read of Map gives a new empty dictionary. The only state is IsBuy,
 * which is static and outlasts Close.
 */
namespace Glimmerix.Stores;

/// <summary>Offers that come up by themselves.</summary>
[Unbuilt]
public static class PopupListStoreControl
{
    public static void Open() { }
    public static void Close() { }

    public static Dictionary<short, Data> Map => [];

    public sealed class Data
    {
        public short Code { get; init; }
        public string? Sku { get; init; }
    }
    public static bool IsBuy { get; set; }
    /// <summary>
    /// The answer is fixed and doesn't depend on IsBuy.
    /// </summary>
    public static bool IsBuyCountCheck() => false;
}
