using System.Numerics;
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.Note;

namespace Glimmerix.Battle;

/// <summary>The icon of an item: its picture, the mark of the second level, and in some places a ring for the time left.</summary>
public sealed class ItemIcon
{
    /// <summary>Sprites in the order of the item types.</summary>
    static readonly string[] itemSpriteNamesLv1 = ["item_0_0", "item_1_0", "item_3_0", "item_2_0", "item_4_0", "item_5"],
        itemSpriteNamesLv2 = ["item_0", "item_1", "item_3", "item_2", "item_4", "item_5"];

    readonly UISprite picture, step2;

    public ItemIcon(UIAtlas atlas, float x, float y, float size, bool hasTimer = false)
    {
        picture = KitPieces.Sprite(atlas, itemSpriteNamesLv1[0], size: new Vector2(size), depth: BattleArt.Face);
        step2 = KitPieces.Sprite(atlas, "step2", size * 0.36f, size * 0.36f, new Vector2(Math.Max(16, size * 0.4f)), BattleArt.Front);
        Object = KitPieces.Node("Item", x, y, picture, step2);
        if (hasTimer)
            Timer = KitPieces.Filled(atlas, "ring", UIFilledSprite.FillDirection.Radial360, BattleArt.Face)
                .Sized(new Vector2(size * 1.25f));
        Timer?.Transform.SetParent(Object.Transform, keepWorld: false);
        Object.Active = false;
    }

    public SceneObject Object { get; }
    public UIFilledSprite? Timer { get; }

    public static string GetItemTypeByItemType(ITEM_TYPE type, int level) =>
        (level == 0 ? itemSpriteNamesLv1 : itemSpriteNamesLv2)[(int)type];

    /// <summary>Shows an item. For <see cref="ITEM_TYPE.None"/> the icon is hidden.</summary>
    public void Show(ITEM_TYPE type, int level)
    {
        Object.Active = type != ITEM_TYPE.None;
        if (Object.Active)
        {
            picture.spriteName = GetItemTypeByItemType(type, level);
            step2.Object.Active = level == 1;
        }
    }
}
