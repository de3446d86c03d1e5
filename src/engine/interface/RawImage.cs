using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Shows a texture or any part of it: for pictures that come from files and from the net.</summary>
public class RawImage : Graphic, ISized
{
    Texture? texture;
    Rect uv = Rect.Unit;

    public Texture? Texture
    {
        get => texture;
        set
        {
            if (texture == value)
                return;

            texture = value;
            Redraw();
            if (Owner != null)
                Layout.Changed(Transform);
        }
    }

    /// <summary>The part that is seen, from 0 to 1. More than 1 repeats a texture that is set to repeat; less than 0 mirrors.</summary>
    public Rect Uv
    {
        get => uv;
        set
        {
            if (uv == value)
                return;

            uv = value;
            Redraw();
        }
    }

    protected internal override Texture? Source => texture;

    /// <summary>Gives its rectangle the size of the part that is seen.</summary>
    public override void TakeNativeSize()
    {
        if (texture is null || Object.Rect is not { } rect)
            return;

        rect.AnchorMax = rect.AnchorMin;
        rect.SizeDelta = NativeSize;
    }

    Vector2 NativeSize => texture is null
        ? Vector2.Zero
        : new Vector2(MathF.Round(texture.Width * Math.Abs(uv.Width)), MathF.Round(texture.Height * Math.Abs(uv.Height)));

    float ISized.MinSize(Axis axis) => 0;
    float ISized.WantedSize(Axis axis) => axis == Axis.X ? NativeSize.X : NativeSize.Y;

    protected internal override void Fill(VertexList vertices)
    {
        // No texture means that it is still being loaded, so nothing is drawn.
        if (texture is { IsUnloaded: false })
            vertices.AddQuad(Bounds, uv, Color32.White);
    }
}
