using System.Collections;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Content;

/// <summary>Shows how far something is, with tips meanwhile. It can be cancelled until it is full; then there is only OK.</summary>
public sealed class GaugePopup : Popup
{
    /// <summary>Title and message may change meanwhile: the popup takes them over when it is full.</summary>
    public new sealed class Params : Popup.Params
    {
        /// <summary>Asked every frame; answers 0 to 1. Without it there are only tips.</summary>
        public Func<Popup, float>? progressCallback;

        /// <summary>Seconds until the first tip, and for each.</summary>
        public float delayTime, displayTerm;
        public TipView.OnMessageCallback? delegateTipMessage;
    }

    public required UICache gaugeBase;
    public required FillBar gauge;
    public required TipView tip;

    public bool GaugeVisible { get => gaugeBase.IsActive; set => gaugeBase.SetActive(value); }

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)paramBuffer!;
        (BtnCancelVisible, BtnOkVisible) = (true, false);
        GaugeVisible = p.progressCallback != null;
        gauge.Part = 0;
        if (p.progressCallback != null)
            CoroutineTaskManager.AddTask(Follow(p, p.progressCallback));
        tip.Setup(p.delayTime, p.displayTerm, p.delegateTipMessage);
    }

    protected override void OnClose() => tip.Stop();

    IEnumerator Follow(Params p, Func<Popup, float> progress)
    {
        do
        {
            yield return After.FrameEnd;
            if (IsDestroyed || !IsOpened || paramBuffer != p)
                yield break;

            gauge.Part = progress(this);
        }
        while (gauge.Part < 1);

        (TitleString, MessageString) = (p.title ?? "", p.message ?? "");
        (BtnCancelVisible, BtnXVisible, BtnOkVisible) = (false, false, true);
    }
}
