using System.Collections;

namespace Glimmerix.Ui;

/// <summary>Makes a picture light up at each click.</summary>
public sealed class ButtonClickEffect : ManagedComponent, IPointerClick
{
    public Image? effectImage;

    /// <summary>The highest alpha of the picture.</summary>
    public float alphaValue;

    /// <summary>The seconds until the picture has its highest alpha, and until it has disappeared again.</summary>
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
