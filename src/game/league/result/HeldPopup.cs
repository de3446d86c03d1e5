using System.Collections;
using Glimmerix.App;

namespace Glimmerix.League;

/// <summary>A popup with a little show. OK and the back key wait for its end.</summary>
public abstract class HeldPopup : Popup
{
    public ClipPlayer anim = null!;

    /// <summary>Plays the clip that is chosen, from its start.</summary>
    protected void Perform()
    {
        anim.ForcePlay(rewind: true);
        CoroutineTaskManager.AddTask(OnTask(paramBuffer!));
    }

    /// <summary>When the show has come to its end.</summary>
    protected virtual void OnPerformed() { }

    IEnumerator OnTask(Params p)
    {
        (BtnOkEnable, p.backBtnLock) = (false, true);
        do
        {
            yield return After.FrameEnd;
            // Closed by its X, it may already serve another opening.
            if (!this.IsAlive() || !IsOpened || paramBuffer != p)
                yield break;
        }
        while (anim.IsPlaying);
        (BtnOkEnable, p.backBtnLock) = (true, false);
        OnPerformed();
    }
}
