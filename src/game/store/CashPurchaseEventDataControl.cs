namespace Glimmerix.Stores;

/// <summary>What purchases for money bring on top, for a time.</summary>
[Unbuilt]
public static class CashPurchaseEventDataControl
{
    public static void Open() { }
    public static void Close() { }
}
