namespace Glimmerix.Stores;

/// <summary>The news on the store's first page.</summary>
[Unbuilt]
public static class StoreNewsControl
{
    public static void Open() { }
}
