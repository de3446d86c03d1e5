using Glimmerix.Ui.Kit;
using static Glimmerix.Play.Note;

namespace Glimmerix.Battle;

/// <summary>Shows in the middle of the screen which item takes effect.</summary>
public sealed class IngameMusicBattleItemEffectCenterView : View
{
    /// <summary>The kinds that have an animation. The fade-in uses that of <see cref="ITEM_TYPE.SpeedDown"/>.</summary>
    public static readonly ITEM_TYPE[] Kinds =
        [ITEM_TYPE.SpeedUp, ITEM_TYPE.SpeedDown, ITEM_TYPE.FadeOut, ITEM_TYPE.Bomb, ITEM_TYPE.Shield];

    /// <summary>The animations in the order of <see cref="Kinds"/>. Their icons show the item's level.</summary>
    public (UICache Animation, ItemIcon Icon)[] animItemIndex = [];

    public void OnItemRecieve(ITEM_TYPE type, int level)
    {
        // All animations play in the same place, so only one may be visible.
        foreach ((UICache animation, _) in animItemIndex)
            animation.SetActive(false);
        (UICache shown, ItemIcon icon) = animItemIndex[IndexOf(type)];
        icon.Show(type, level);
        shown.AnimationPlayAndShow(play: true, isRewind: true);
    }

    public void OnItemDisable(ITEM_TYPE type) => animItemIndex[IndexOf(type)].Animation.SetActive(false);

    static int IndexOf(ITEM_TYPE type) => type > ITEM_TYPE.SpeedDown ? (int)type - 1 : (int)type;
}
