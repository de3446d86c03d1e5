/*
 * Offers no backgrounds: each read of Map builds a new empty dictionary, so callers share no
 * entries through it.
 */
namespace Glimmerix.Stores;

/// <summary>The lobby backgrounds for sale.</summary>
[Unbuilt]
public static class LobbyBgStoreDataControl
{
    public static void Open() { }

    public static Dictionary<short, Data> Map => [];

    public sealed class Data
    {
        public short Code { get; init; }
        public string? Sku { get; init; }
    }
}
