using static Glimmerix.Play.Note;

namespace Glimmerix.Battle;

/// <summary>Items as they travel.</summary>
public static class BattleItems
{
    /// <summary>An item's status: fired, or stopped by the shield.</summary>
    public const int Used = 3, Blocked = 4;

    /// <summary>By <see cref="ITEM_TYPE"/>. No server has the fade-in.</summary>
    static readonly int[] convertItemType = [100, 101, -1, 102, 103, 104];

    public static int ToItemTypeForServer(ITEM_TYPE type) => convertItemType[(int)type];

    /// <summary>An unknown code is the first type.</summary>
    public static ITEM_TYPE ToItemTypeFromServer(int code) => (ITEM_TYPE)Math.Max(0, Array.IndexOf(convertItemType, code));
}
