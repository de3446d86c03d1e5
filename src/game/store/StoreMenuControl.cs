namespace Glimmerix.Stores;

/// <summary>The store's menu.</summary>
[Unbuilt]
public static class StoreMenuControl
{
    public static void Open(bool isFirstOpen) { }

    public sealed class Data;

    public static Data? Find(short code) => null;
}
