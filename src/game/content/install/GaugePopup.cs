using System.Collections;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Content;

/// <summary>Shows the progress of a task, and tips. The player can cancel until the bar is full; then there is only OK.</summary>
public sealed class GaugePopup : Popup<GaugePopup.Params>
{
    /// <summary>The title and message may be changed while the popup is open. It shows the new ones once the bar is full.</summary>
    public new sealed class Params : Popup.Params
    {
        /// <summary>Called every frame; returns the progress from 0 to 1. Without it the popup only shows tips.</summary>
        public Func<Popup, float>? progressCallback;

        /// <summary>Seconds until the first tip, and how long each one is shown.</summary>
        public float delayTime, displayTerm;
        public TipView.OnMessageCallback? delegateTipMessage;
    }

    public UICache gaugeBase = null!;
    public FillBar gauge = null!;
    public TipView tip = null!;

    public bool GaugeVisible { get => gaugeBase.IsActive; set => gaugeBase.SetActive(value); }

    protected override void OnBuild()
    {
        base.OnBuild();
        (BtnCancelVisible, BtnOkVisible) = (true, false);
        GaugeVisible = Shown.progressCallback != null;
        gauge.Part = 0;
        if (Shown.progressCallback != null)
            CoroutineTaskManager.AddTask(Follow(Shown, Shown.progressCallback));
        tip.Setup(Shown.delayTime, Shown.displayTerm, Shown.delegateTipMessage);
    }

    protected override void OnClose() => tip.Stop();

    IEnumerator Follow(Params p, Func<Popup, float> progress)
    {
        do
        {
            yield return After.FrameEnd;
            if (IsDestroyed || !IsOpened || Shown != p)
                yield break;

            gauge.Part = progress(this);
        }
        while (gauge.Part < 1);

        (TitleString, MessageString) = (p.title ?? "", p.message ?? "");
        BtnCancelVisible = false;
        BtnXVisible = false;
        BtnOkVisible = true;
    }
}
