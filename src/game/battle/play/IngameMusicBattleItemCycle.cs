using Glimmerix.Net;
using Glimmerix.Play;
using static Glimmerix.Play.Note;

namespace Glimmerix.Battle;

/// <summary>
/// The player's items. Good play fills a gauge, and a full gauge puts an item into one of two slots. The slots' items come down the road in
/// turn, as notes. Touching one uses it. One that is missed comes again at the second level, and is lost if it is missed again.
/// </summary>
public sealed partial class IngameMusicBattleItemCycle : Component, IEachFrame
{
    /// <summary>An item in a slot. Its level is 0 or 1, and its index is its position in the list that the server has sent.</summary>
    public readonly record struct Item(ITEM_TYPE Type, int Level = 0, int Index = 0)
    {
        public static readonly Item None = new(ITEM_TYPE.None);

        public bool IsThere => Type != ITEM_TYPE.None;
    }

    const int NoSlot = -1;
    const float FallAheadSec = 6;

    public IngameMusicBattleItemCycleView View = null!;

    readonly Item[] slots = [Item.None, Item.None];
    IngameView? ingameView;
    List<PVPItemInfo> getItemList = [];
    int scoreSperfect = 7, scorePerfect = 3, scoreGood = 1, itemgetScore = 300;
    int nowItemGaugePoint, nowServerItemIndex, nowFallingItemIndex = NoSlot, nextFallIndex;

    /// <summary>The level of the speed item that acts on the player. <see cref="ItemFadeLevel"/> is the same for the fade item.</summary>
    public int ItemSpeedLevel { get; set; }

    public int ItemFadeLevel { get; set; }

    public int GetItemGauge() => nowItemGaugePoint;

    public void Init(IngameView ingameView)
    {
        this.ingameView = ingameView;
        scoreSperfect = Points(0);
        scorePerfect = Points(1);
        scoreGood = Points(2);
        itemgetScore = MusicBattleCommonControl.GetValue(MusicBattleCommonCodes.ITEM_SKILL_GAUGE_MAX_VALUE, 0);
        getItemList = PVPGameServer.MyInfo?.items ?? [];
        slots.AsSpan().Fill(Item.None);
        nowItemGaugePoint = 0;
        nowServerItemIndex = 0;
        nowFallingItemIndex = NoSlot;
        View.UpdateItemGaugeFill(0);
        RefreshItemSlots();

        static int Points(int index) => MusicBattleCommonControl.GetValue(MusicBattleCommonCodes.ITEM_SKILL_GAUGE_JUDGE_VALUE, index);
    }

    /// <summary>Fills the gauge after a note was judged. A touched bomb counts as a miss, but fills the gauge like a good note.</summary>
    public void SetJudgementNote(JUDGEMENT judge)
    {
        int empty = Array.IndexOf(slots, Item.None);
        if (empty == NoSlot)
        {
            View.UpdateItemGaugeFill(1);
            return;
        }

        nowItemGaugePoint += judge switch { JUDGEMENT.SuperPerfect => scoreSperfect, JUDGEMENT.Perfect => scorePerfect, _ => scoreGood };
        View.UpdateItemGaugeFill((float)nowItemGaugePoint / itemgetScore);
        if (nowItemGaugePoint < itemgetScore || getItemList.Count == 0)
            return;

        slots[empty] = new Item(BattleItems.ToItemTypeFromServer(getItemList[nowServerItemIndex].code), 0, nowServerItemIndex);
        nowItemGaugePoint -= itemgetScore;
        nowServerItemIndex = (nowServerItemIndex + 1) % getItemList.Count;
        RefreshItemSlots();
    }

    /// <summary>Sends the next item down the road. There is only one on the road at a time.</summary>
    public void EachFrame()
    {
        if (nowFallingItemIndex != NoSlot || !(slots[0].IsThere || slots[1].IsThere))
            return;

        if (slots[nextFallIndex] is { IsThere: true } item)
        {
            ingameView!.AddToItemNote(FallAheadSec, item.Level > 0 ? SPECIAL_TYPE.ItemLv2 : SPECIAL_TYPE.ItemLv1, item.Type);
            nowFallingItemIndex = nextFallIndex;
            RefreshItemSlots();
        }

        nextFallIndex = 1 - nextFallIndex;
    }

    /// <summary>Uses the item on the road after the player has touched it.</summary>
    public void OnUseItem()
    {
        if (nowFallingItemIndex == NoSlot)
            return;

        Item item = slots[nowFallingItemIndex];
        IngameMusicBattleProtocolControl.Instance?.SendPlayerUseItem(item.Index, item.Type, item.Level);
        EndFall(Item.None);
    }

    /// <summary>Raises the missed item to the second level, or removes it if it was there already.</summary>
    public void DoItemUpgrade()
    {
        if (nowFallingItemIndex == NoSlot)
            return;

        Item item = slots[nowFallingItemIndex];
        if (item.Level == 0)
        {
            MusicBattleControl.PlaySoundFx(MusicBattleControl.SOUND_TYPE.ItemLevelUp);
            View.OnItemLevelUp();
        }

        EndFall(item.Level == 0 ? item with { Level = 1 } : Item.None);
    }

    void EndFall(Item left)
    {
        slots[nowFallingItemIndex] = left;
        nowFallingItemIndex = NoSlot;
        RefreshItemSlots();
    }

    void RefreshItemSlots() =>
        View.RefreshItemSlots(slots[0], slots[1], nowFallingItemIndex == NoSlot ? Item.None : slots[nowFallingItemIndex]);
}
