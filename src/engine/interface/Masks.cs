using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Shows what lies below it only within its rectangle: right for everything that scrolls.</summary>
public sealed class RectMask : Component, IMask
{
    /// <summary>
    /// How far inside its edges things begin to fade, in units. 0 cuts them off sharply. They are almost invisible before the edge, so that
    /// things which begin exactly there leave no line.
    /// </summary>
    public Vector2 Softness
    {
        get;
        set
        {
            field = value;
            if (Owner != null)
                World.StructureChanged(Transform);
        }
    }

    /// <summary>
    /// How far the mask reaches beyond its corners. At the end of a list, nothing goes on that could fade, so <see cref="ScrollBox"/> moves
    /// the soft edge outside.
    /// </summary>
    internal (Vector2 Low, Vector2 High) Reach { get; set; }

    bool IMask.CutsByPicture => false;
    bool IMask.ShowsPicture => true;

    protected internal override void Enabling() => World.StructureChanged(Transform);
    protected internal override void Disabling() => World.StructureChanged(Transform);
}

/// <summary>Shows what lies below it only where the graphic on its own object is drawn, whatever its shape.</summary>
public sealed class ShapeMask : Component, IMask
{
    /// <summary>Whether the graphic itself is drawn, too.</summary>
    public bool ShowsShape
    {
        get;
        set
        {
            field = value;
            if (Owner != null)
                World.StructureChanged(Transform);
        }
    } = true;

    bool IMask.CutsByPicture => true;
    bool IMask.ShowsPicture => ShowsShape;

    protected internal override void Enabling() => World.StructureChanged(Transform);
    protected internal override void Disabling() => World.StructureChanged(Transform);
}

/// <summary>A rectangle through which a part of a canvas is seen, within another one or none.</summary>
sealed class ClipWindow
{
    public required RectTransform Rect;
    public ClipWindow? Outer;
    public IMask? Mask;

    /// <summary>Where it lies on the screen in this frame.</summary>
    public PixelArea Pixels { get; private set; }

    /// <summary>How many pixels inside its left, lower, right and upper edge things begin to fade.</summary>
    public Vector4 Fade { get; private set; }

    public void Place(Camera camera) => (Pixels, Fade) = Find(camera);

    (PixelArea, Vector4) Find(Camera camera)
    {
        Rect bounds = Rect.Bounds;
        (Vector2 low, Vector2 high) = Mask is RectMask window ? window.Reach : default;
        Vec3 a = camera.WorldToScreen(Rect.ToWorld(bounds.Min - low)), b = camera.WorldToScreen(Rect.ToWorld(bounds.Max + high));
        var area = new PixelArea(
            (int)Math.Round(Math.Min(a.X, b.X)), (int)Math.Round(Math.Min(a.Y, b.Y)),
            (int)Math.Round(Math.Max(a.X, b.X)), (int)Math.Round(Math.Max(a.Y, b.Y)));
        Vector2 softness = (Mask?.Softness ?? default) * Canvas.ScaleFactor;
        var fade = new Vector4(softness, softness.X, softness.Y);
        if (Outer is null)
            return (area, fade);

        // The outer window may belong to a canvas that is drawn later, so its area is worked out here.
        (PixelArea outerArea, Vector4 outerFade) = Outer.Find(camera);

        // A soft edge of the outer window only fades what comes near it. Edges in the middle stay as they are.
        var clear = new Vector4(
            area.Left - outerArea.Left, area.Bottom - outerArea.Bottom, outerArea.Right - area.Right, outerArea.Top - area.Top);
        return (area.Meet(outerArea), Vector4.Max(fade, Vector4.Min(outerFade, outerFade - clear)));
    }
}
