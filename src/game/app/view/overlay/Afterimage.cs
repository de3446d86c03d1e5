namespace Glimmerix.App;

/// <summary>
/// The last picture of what is being left: a scene, or a part of it that fills the screen. It stays until the next one stands there with
/// all it loads, and fades over it. Popups aren't in it: they go their own way before it.
/// </summary>
public sealed class Afterimage : View, IEachFrame
{
    /// <summary>A new scene's first frames are slow: each counts for no more than this.</summary>
    const float FadeTime = 0.24f, LongestFrame = 0.03f;

    /// <summary>A new scene says within so many frames that it still loads.</summary>
    const int CalmFrames = 3;

    static Afterimage? instance;
    int calm;

    public required RawImage image;

    /// <summary>Keeps what is on the screen now, unless that is covered anyway.</summary>
    public static void Leave()
    {
        if (instance.Live() is not { } overlay || Fade.IsActive || Screen.Film(overlay.Object.GetInParents<Canvas>()!) is not { } picture)
            return;

        overlay.Drop();
        (overlay.image.Texture, overlay.image.Color, overlay.Object.Active, overlay.calm) = (picture, Color.White, true, 0);
    }

    protected override void WakeUp() => instance = this;
    protected override void Destroying() => Drop();

    public void EachFrame()
    {
        if (calm < CalmFrames)
        {
            calm = SceneControl.IsSceneChanging || LoadingIndicator.IsActive ? 0 : calm + 1;
            return;
        }

        float left = image.Color.A - Math.Min(Clock.UnscaledDelta, LongestFrame) / FadeTime;
        image.Color = Color.White.WithAlpha(left);
        if (left > 0)
            return;

        Drop();
        Object.Active = false;
    }

    void Drop()
    {
        image.Live()?.Texture?.Unload();
        image.Live()?.Texture = null;
    }
}
