using Glimmerix.Net;

namespace Glimmerix.Stores;

/// <summary>What a player's own store costs.</summary>
[Unbuilt]
public static class MyStoreInfoControl
{
    public static void Open() { }
    public static void Close() { }

    /// <summary>Asks for the player's personal shop.</summary>
    public static void GetMyStoreInfo(Action<int> callback) => Store.getMyStoreInfo((handle, _) => callback(handle.outcome));
    public static bool IsSellNextEvent() => false;
    public static bool IsItemRefreshTime(DateTime now) => false;
    public static bool IsSellEndTime() => true;
    public static bool IsSellEndTimeNewCheck() => true;
}
