using System.Collections;
using Glimmerix.App;

namespace Glimmerix.League;

/// <summary>A popup with an animation. OK and the back key are locked until it has ended.</summary>
public abstract class HeldPopup<TParams> : Popup<TParams> where TParams : Popup.Params
{
    public ClipPlayer anim = null!;

    public override bool HoldsNotices => true;

    /// <summary>Plays the clip that is chosen, from its start.</summary>
    protected void Perform()
    {
        anim.ForcePlay(rewind: true);
        CoroutineTaskManager.AddTask(OnTask(Shown));
    }

    /// <summary>Called when the animation has ended.</summary>
    protected virtual void OnPerformed() { }

    IEnumerator OnTask(TParams p)
    {
        BtnOkEnable = false;
        p.backBtnLock = true;
        do
        {
            yield return After.FrameEnd;
            // The popup may have been closed by its X and opened again for something else.
            if (!this.IsAlive() || !IsOpened || Shown != p)
                yield break;
        }
        while (anim.IsPlaying);
        BtnOkEnable = true;
        p.backBtnLock = false;
        OnPerformed();
    }
}
