using Glimmerix.Ui.Kit;
using static Glimmerix.Battle.IngameMusicBattleItemCycle;

namespace Glimmerix.Battle;

/// <summary>The item gauge, the two slots, the item on the road, and the notice of a lost connection.</summary>
public sealed class IngameMusicBattleItemCycleView : View
{
    public UIFilledSprite uiFilledGauge = null!;
    public ItemIcon[] itemSlots = [];
    public ItemIcon itemSlotCenter = null!;
    public IngameMusicBattleItemEffectCenterView ItemCenterView = null!;
    public UICache animItemLevelUp = null!, TopNetworkFailed = null!;

    /// <summary>The object that shows the player's score in a battle.</summary>
    public UICache TopScoreBase = null!;

    public UINumber TopScore = null!;

    public void UpdateItemGaugeFill(float factor) => uiFilledGauge.fillAmount = factor;

    public void RefreshItemSlots(Item first, Item second, Item falling)
    {
        itemSlots[0].Show(first.Type, first.Level);
        itemSlots[1].Show(second.Type, second.Level);
        itemSlotCenter.Show(falling.Type, falling.Level);
    }

    public void OnItemLevelUp() => animItemLevelUp.AnimationPlayAndShow(play: true, isRewind: true);

    public void PlayAnimation_NetworkFail() => TopNetworkFailed.AnimationPlayAndShow(play: true, isRewind: true);
}
