using Glimmerix.Net;
using Glimmerix.Play;

namespace Glimmerix.Battle;

/// <summary>The player's shields. There are a few for each battle, and each lasts for some seconds.</summary>
public sealed class IngameMusicBattleShield : Component, IEachFrame
{
    /// <summary>This key is beside that of the first lane, under the little finger.</summary>
    public const KeyPosition ShieldKey = KeyPosition.A;

    public IngameMusicBattleShieldView view = null!;

    double upUntil;

    public int ShieldCount { get; private set; }
    public bool IsUsingShield => Clock.Time < upUntil;

    public void Init() => view.Refresh(ShieldCount = MusicBattleCommonControl.GetValue(MusicBattleCommonCodes.ITEM_SHIELD_EQUIP_COUNT, 0));

    /// <summary>Raises a shield, unless one is active or none is left. Returns whether it did.</summary>
    public bool OnUseShield()
    {
        if (ShieldCount < 1 || IsUsingShield)
            return false;

        upUntil = Clock.Time + IngameMusicBattleProtocolControl.GetItemTime(Note.ITEM_TYPE.Shield, 0);
        view.Refresh(--ShieldCount);
        return true;
    }

    public void EachFrame()
    {
        if (Input.CountPresses(ShieldKey) > 0 && IngameView.Instance is { State: IngameView.STATE.Running } play)
            play.OnBtnMusicBattleShield();
    }
}
