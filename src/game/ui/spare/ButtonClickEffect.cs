using System.Collections;

namespace Glimmerix.Ui;

/// <summary>Lets a picture flash up with every click.</summary>
public sealed class ButtonClickEffect : ManagedComponent, IPointerClick
{
    public Image? effectImage;

    /// <summary>How bright it gets.</summary>
    public float alphaValue;

    /// <summary>Seconds until it is that bright, and until it is gone.</summary>
    public float fadeInTime, fadeOutTime;

    float fadeTime;

    protected override void Enabling() => effectImage.Live()?.FadeAlpha(0, 0);

    public void OnPointerClick(PointerEvent eventData)
    {
        effectImage.Live()?.FadeAlpha(alphaValue, fadeInTime);
        CoroutineTaskManager.AddTask(Fade());
    }

    IEnumerator Fade()
    {
        fadeTime = 0;
        while (fadeTime < fadeOutTime)
        {
            yield return After.FrameEnd;
            fadeTime += Clock.UnscaledDelta;
        }

        effectImage.Live()?.FadeAlpha(0, 0);
    }
}
