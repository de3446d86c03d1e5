using Glimmerix.Net;
using Glimmerix.Platforms;
using static Glimmerix.Battle.BattleItems;
using static Glimmerix.Play.IngameView;
using static Glimmerix.Play.Note;

namespace Glimmerix.Battle;

/// <summary>Handles the attacks of both players, and the shield against them.</summary>
public sealed partial class IngameMusicBattleProtocolControl
{
    /// <summary>Seconds from the announcement of an attack until it takes effect.</summary>
    public const float LandingSec = 3;

    /// <summary>Only notes that are at least this many seconds away turn into bombs.</summary>
    const float BombsAheadSec = 3;

    /// <summary>The number of the latest effect on the lanes. When an older one runs out, it must not end a newer one.</summary>
    int itemPhase;

    /// <summary>How many seconds an item acts. The server's code of an item is also that of its row in the battle's table.</summary>
    /// <param name="level">0 or 1.</param>
    public static int GetItemTime(ITEM_TYPE type, int level) => type == ITEM_TYPE.FadeIn
        ? 3 * (level + 1)
        : MusicBattleCommonControl.GetValue((MusicBattleCommonCodes)ToItemTypeForServer(type), level);

    /// <param name="index">The item's position in the list that the server has sent.</param>
    public void SendPlayerUseItem(int index, ITEM_TYPE type, int level)
    {
        MusicBattleControl.PlaySoundFx(type, myItem: true);
        useEffectView.OnItemAttack(type, level);
        WhenItLands(() => enemyStatusView.OnStatusStart(type, level, GetItemTime(type, level)));
        if (PVPGameServer.OnErrorDisconnect)
            return;

        PVPGameServer.ItemStatus(
            index, ToItemTypeForServer(type), level, itemCycle.GetItemGauge(), Used, noteInfos.LastOrDefault()?.no ?? 0);
        TrackingControl.TrackEvent("musicbattle_item", level == 0 ? "useItemLv1" : "useItemLv2", 1);
    }

    public void OnPlayerShieldUse()
    {
        if (!PVPGameServer.IsActive || !shield.OnUseShield())
            return;

        MusicBattleControl.PlaySoundFx(ITEM_TYPE.Shield, myItem: true);
        MusicBattleControl.PlaySoundFx_ItemFxOn(ITEM_TYPE.Shield);
        playerStatusView.OnStatusStart(ITEM_TYPE.Shield, 0, GetItemTime(ITEM_TYPE.Shield, 0));
        TrackingControl.TrackEvent("musicbattle_item", "useItemShield", 1);
        ReportShield(Used);
        itemCycle.View.ItemCenterView.OnItemRecieve(ITEM_TYPE.Shield, 0);
        useEffectView.OnShieldButtonAreaEffect(enable: false);
    }

    static void ReportShield(int status) => PVPGameServer.ItemStatus(0, ToItemTypeForServer(ITEM_TYPE.Shield), 0, 0, status, 0);

    void OnEnemyUseItem((int Code, int Level) item)
    {
        ITEM_TYPE type = ToItemTypeFromServer(item.Code);
        int level = Math.Clamp(item.Level, 0, 1);
        MusicBattleControl.PlaySoundFx(type, myItem: false);
        if (type == ITEM_TYPE.Shield)
        {
            enemyStatusView.OnStatusStart(type, level, GetItemTime(type, level));
            return;
        }

        useEffectView.OnItemRecieve(type, level);
        useEffectView.OnShieldButtonAreaEffect(shield.ShieldCount > 0);
        WhenItLands(() =>
        {
            if (shield.IsUsingShield)
                Block(type, level);
            else
                Suffer(type, level);
        });
    }

    void WhenItLands(Action land) => Later(LandingSec, () =>
    {
        if (PVPGameServer.IsActive)
            land();
    });

    void Block(ITEM_TYPE type, int level)
    {
        ReportShield(Blocked);
        itemCycle.View.ItemCenterView.OnItemDisable(ITEM_TYPE.Shield);
        playerStatusView.OnStatusStart(type, level, 0);
    }

    void Suffer(ITEM_TYPE type, int level)
    {
        int seconds = GetItemTime(type, level);
        playerStatusView.OnStatusStart(type, level, seconds);
        itemCycle.View.ItemCenterView.OnItemRecieve(type, level);
        MusicBattleControl.PlaySoundFx_ItemFxOn(type);
        if (type == ITEM_TYPE.Bomb)
        {
            ingameView.SetNewSpecialBombNote(BombsAheadSec, seconds);
            return;
        }

        int phase = ++itemPhase;
        SetLaneEffect((LANE_EFFECT)type, level);
        Later(seconds, () =>
        {
            if (phase == itemPhase)
                SetLaneEffect(LANE_EFFECT.NONE, 0);
        });
    }

    /// <summary>Starts or ends an effect on the lanes. A change of speed and a fade replace each other.</summary>
    void SetLaneEffect(LANE_EFFECT effect, int level)
    {
        ingameView.SpecialEffectSpeed = ingameView.SpecialEffectFade = effect;
        (itemCycle.ItemFadeLevel, itemCycle.ItemSpeedLevel) =
            effect is LANE_EFFECT.FADE_IN or LANE_EFFECT.FADE_OUT ? (level, 0) : (0, level);
    }
}
