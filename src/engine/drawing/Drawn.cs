using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>What the picture of one graphic is made of, and which of its canvas's quads it has.</summary>
sealed class Drawn(Graphic graphic)
{
    public Graphic Graphic { get; } = graphic;

    /// <summary>The quads as the graphic made them: white, and in the units of its own rectangle.</summary>
    public VertexList Shape { get; } = new();

    public Texture? Texture => Shape.Texture ?? Graphic.Source ?? (IsPlain ? Atlas.Shared.White.Texture : null);

    /// <summary>Whether it is a plain area without any picture.</summary>
    public bool IsPlain => Shape.Texture is null && Graphic.Source is null && Graphic.Material is null;

    /// <summary>The texture that its quads are drawn with until the canvas is rearranged.</summary>
    public Texture? ShownTexture;

    public CanvasBatch? Batch;
    public int First, Room;

    /// <summary>The combined alpha of the canvas groups that it lies in.</summary>
    public float GroupAlpha = 1;

    /// <summary>Its position on the sheet when it was last written.</summary>
    public Vector3? Origin;

    /// <summary>Whether other graphics are masked by its shape. That works even while it is transparent itself.</summary>
    public bool IsMask;

    /// <summary>Whether its quads are up to date.</summary>
    public bool IsWritten;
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
