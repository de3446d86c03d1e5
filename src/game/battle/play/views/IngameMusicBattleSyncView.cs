using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Battle;

/// <summary>Counts down to the common start. It counts the frames' time, and each second corrects that by the server's clock.</summary>
public sealed class IngameMusicBattleSyncView : View, IEachFrame
{
    public UISprite uIText = null!;
    public UICache ani = null!;

    /// <summary>Everything that is drawn.</summary>
    public SceneObject objects = null!;

    float leftSeconds;
    int nextAnimationPlaySecond = int.MaxValue;

    public bool IsSyncEnd => leftSeconds < 0;

    /// <summary>Starts the count. It becomes visible with <see cref="ShowSyncScreen"/>.</summary>
    public void SetSync(float seconds)
    {
        Object.Active = true;
        objects.Active = false;
        leftSeconds = seconds;
        nextAnimationPlaySecond = int.MaxValue;
    }

    /// <summary>Shows the countdown, and returns whether it is over.</summary>
    public bool ShowSyncScreen()
    {
        objects.Active = !IsSyncEnd;
        return IsSyncEnd;
    }

    public void EachFrame()
    {
        if ((leftSeconds -= Clock.Delta) < 0)
        {
            Object.Active = false;
            return;
        }

        int second = (int)leftSeconds;
        if (second > nextAnimationPlaySecond)
            return;

        if (objects.Active)
            MusicBattleControl.PlaySoundFx(MusicBattleCommonCodes.INGAME_SYNC_COUNT_SOUND);
        if (TimeControl.IsSynced)
            leftSeconds = PVPGameServer.GetStartSyncSeconds();
        ani.AnimationPlayAndShow(play: true, isRewind: true);
        uIText.spriteName = IngameMusicBattleUseEffectView.NumberSprites[Math.Min(second, 9)];
        nextAnimationPlaySecond = second - 1;
    }
}
