/*
 * Offers static entry points for the shelf of special items; none returns a value.
 */
namespace Glimmerix.Stores;

/// <summary>The special items for sale.</summary>
[Unbuilt]
public static class SpecialStoreControl
{
    public static void Open() { }
    public static void Close() { }
    public static void UpdateDisplayList(Net.PaymentCategory category, bool isInventory, int code) { }
}
