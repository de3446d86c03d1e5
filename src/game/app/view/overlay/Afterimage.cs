namespace Glimmerix.App;

/// <summary>The last picture of a scene that is being left. It stays until the next scene stands there, and fades over it.</summary>
public sealed class Afterimage : View, IEachFrame
{
    /// <summary>A new scene's first frames are slow: each counts for no more than this.</summary>
    const float FadeTime = 0.24f, LongestFrame = 0.03f;

    static Afterimage? instance;

    public required RawImage image;

    /// <summary>Keeps what is on the screen now, unless that is covered anyway.</summary>
    public static void Leave()
    {
        if (instance.Live() is not { } overlay || Fade.IsActive || Screen.Film() is not { } picture)
            return;

        overlay.Drop();
        (overlay.image.Texture, overlay.image.Color, overlay.Object.Active) = (picture, Color.White, true);
    }

    protected override void WakeUp() => instance = this;
    protected override void Destroying() => Drop();

    public void EachFrame()
    {
        if (SceneControl.IsSceneChanging)
            return;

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
