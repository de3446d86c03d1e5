namespace Glimmerix.Stores;

/// <summary>The headphones for sale.</summary>
[Unbuilt]
public static class HeadphoneStoreControl
{
    public static void Open() { }
    public static void Close() { }
}
