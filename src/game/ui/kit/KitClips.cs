using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Curves for objects of the kit. A widget's scale is its size, so put it into another object and scale that.</summary>
public static class KitClips
{
    /// <summary>Moves an object within its parent.</summary>
    public static Clip Slide(this Clip clip, string path, params ReadOnlySpan<CurveKey<Vector2>> keys) =>
        clip.Write<Transform, Vector2>(path, static (place, to) => place.LocalPosition = new Vec3(to.X, to.Y, place.LocalPosition.Z), keys);

    /// <summary>Fades an object's own widget.</summary>
    public static Clip Alpha(this Clip clip, string path, params ReadOnlySpan<CurveKey<float>> keys) =>
        clip.Write<UIWidget, float>(path, static (widget, alpha) => widget.alpha = alpha, keys);

    /// <summary>Fades all widgets below an object that is <see cref="KitPieces.Fading"/>.</summary>
    public static Clip AlphaAll(this Clip clip, string path, params ReadOnlySpan<CurveKey<float>> keys) =>
        clip.Write<UISpriteColorGroup, float>(path, static (group, alpha) =>
        {
            if (!group.IsInited)
                group.Init();
            group.ForceUpdate(Color.White.WithAlpha(alpha));
        }, keys);
}
