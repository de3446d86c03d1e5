/*
 * Runs two countdowns side by side, one begun by OnItemAttack and one by OnItemRecieve. Each is
 * started by a call and then advanced by EachFrame until its landing time is used up. The finish
 * and shield animations are only triggered here and have no countdown.
 */
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.Note;

namespace Glimmerix.Battle;

/// <summary>Announces attacks, highlights the shield's button while one is coming, and shows that the song is over.</summary>
public sealed class IngameMusicBattleUseEffectView : View, IEachFrame
{
    /// <summary>An item, and the seconds until it takes effect.</summary>
    public sealed record Announcement(UICache Animation, ItemIcon Icon, UISprite Number)
    {
        float left;

        public void Start(ITEM_TYPE type, int level)
        {
            left = IngameMusicBattleProtocolControl.LandingSec;
            Icon.Show(type, level);
            Animation.AnimationPlayAndShow(play: true, isRewind: true);
            // Sets the ring and the number at once, so the last values of an earlier countdown
            // don't show until the next frame.
            Update(0);
        }

        public void Update(float delta)
        {
            Animation.SetActive((left -= delta) > 0);
            if (left <= 0)
                return;

            Icon.Timer!.fillAmount = left / IngameMusicBattleProtocolControl.LandingSec;
            // Rounding up makes 2.3 seconds show s3 and the last second s1. A landing time above 9
            // seconds would index past the end of the array.
            Number.spriteName = NumberSprites[(int)MathF.Ceiling(left)];
        }
    }

    public static readonly string[] NumberSprites = ["s0", "s1", "s2", "s3", "s4", "s5", "s6", "s7", "s8", "s9"];

    public Announcement attack = null!, recieve = null!;
    public UICache aniFinish = null!, aniUseShield = null!;

    public void OnItemAttack(ITEM_TYPE type, int level) => attack.Start(type, level);

    public void OnItemRecieve(ITEM_TYPE type, int level) => recieve.Start(type, level);

    public void OnFinish() => aniFinish.AnimationPlayAndShow(play: true, isRewind: true);

    public void OnShieldButtonAreaEffect(bool enable) => aniUseShield.AnimationPlayAndShow(enable, isRewind: true);

    public void EachFrame()
    {
        attack.Update(Clock.Delta);
        recieve.Update(Clock.Delta);
        aniUseShield.AnimationAutoHide();
    }
}
