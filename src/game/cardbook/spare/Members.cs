/*
 * Extends three partial classes with small checks that are computed at each call, and with a
 * factory for a pressable reward card.
 */
namespace Glimmerix.CardBooks;

// Members that nothing needs yet, of classes that are in use.

public static partial class CardBookControl
{
    public static bool IsOpened => MyInfo != null;

    public sealed partial class GroupItem
    {
        public bool IsUpdatedTheme => ThemeList.Exists(static row => row.IsUpdated);
    }
}

public static partial class CardPieces
{
    public static CardPointRewardView PointReward(float scale = 1) => Pressable(new CardPointRewardView(), scale);
}

public abstract partial class CardView
{
    /// <summary>
    /// Also false while paramBuffer is null.
    /// </summary>
    public bool IsMaterialCard => paramBuffer is { isMaterialCard: true };
}
