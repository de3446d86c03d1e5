/*
 * Adds members to the store controls, where each Find asks only the table of its own class, so a
 * code has a meaning only together with its store.
 */
namespace Glimmerix.Stores;

// Members that nothing needs yet, of classes that are in use.

public static partial class CardStoreControl
{
    public static Data? Find(short code) => table.Find(code);
}

public static partial class DiamondStoreControl
{
    public static Data? Find(short code) => table.Find(code);
}

public static partial class FreeDiamondStoreControl
{
    public static Data? Find(short code) => table.Find(code);
}

public static partial class HeadphoneStoreControl
{
    public static Data? Find(short code) => table.Find(code);
}

public static partial class LobbyBgStoreDataControl
{
    public sealed partial class Data
    {
        /// <summary>
        /// An entry whose model names no target device reads as AnyDevice, so callers needn't deal
        /// with null.
        /// </summary>
        public int TargetDevice => model.targetDevice ?? AnyDevice;
    }

    public static void Close()
    {
        table.Close();
        // A new list replaces the old one, so code that still holds the old one keeps its ids.
        GroupIdList = [];
    }
}

public static partial class RecommendStoreControl
{
    public static Data? Find(short code) => table.Find(code);
}

public static partial class RhythmPointStoreControl
{
    public static Data? Find(short code) => table.Find(code);
}

public static partial class SpecialStoreControl
{
    public static Data? Find(short code) => table.Find(code);
}
