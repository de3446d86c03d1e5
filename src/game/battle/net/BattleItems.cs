using static Glimmerix.Play.Note;

namespace Glimmerix.Battle;

/// <summary>The codes that the battle's servers use for items.</summary>
public static class BattleItems
{
    /// <summary>The status of an item: it was used, or a shield has blocked it.</summary>
    public const int Used = 3, Blocked = 4;

    /// <summary>The servers' codes in the order of <see cref="ITEM_TYPE"/>. They don't know the fade-in.</summary>
    static readonly int[] convertItemType = [100, 101, -1, 102, 103, 104];

    public static int ToItemTypeForServer(ITEM_TYPE type) => convertItemType[(int)type];

    /// <summary>Takes the first type for an unknown code.</summary>
    public static ITEM_TYPE ToItemTypeFromServer(int code) => (ITEM_TYPE)Math.Max(0, Array.IndexOf(convertItemType, code));
}
