using System.Numerics;

namespace Glimmerix.Engine;

public enum ImageKind
{
    /// <summary>The whole sprite, stretched to the rectangle.</summary>
    Simple,

    /// <summary>The sprite's frame keeps its width, only its middle stretches.</summary>
    Sliced,

    /// <summary>The sprite's middle is repeated.</summary>
    Tiled,

    /// <summary>Only a part of the sprite: for bars and rings.</summary>
    Filled,
}

/// <summary>How a filled image grows.</summary>
public enum FillMethod
{
    /// <summary>From left to right.</summary>
    Straight,

    /// <summary>The picture is uncovered like a clock by its hand.</summary>
    Round,
}

/// <summary>Shows a sprite, or a plain colour where there is none.</summary>
public class Image : Graphic, ISized
{
    Sprite? sprite;
    ImageKind kind;
    FillMethod fillMethod;
    float fillAmount = 1;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value)
                return;

            bool sameSize = sprite?.Size == value?.Size;
            sprite = value;
            Redraw();
            if (!sameSize && Owner != null)
                Layout.Changed(Transform);
        }
    }

    public ImageKind Kind
    {
        get => kind;
        set
        {
            Set(ref kind, value);
            if (Owner != null)
                Layout.Changed(Transform);
        }
    }

    public FillMethod FillMethod { get => fillMethod; set => Set(ref fillMethod, value); }

    /// <summary>How much of a filled image is seen, from 0 to 1.</summary>
    public float FillAmount { get => fillAmount; set => Set(ref fillAmount, Math.Clamp(value, 0, 1)); }

    /// <summary>Touches go through where the picture is more transparent than this. 0 stops them all.</summary>
    public float TouchAlpha { get; set; }

    protected internal override Texture? Source => sprite?.Texture;

    internal override Task? Awaited => sprite?.Painter?.Invoke();

    /// <summary>Gives its rectangle the sprite's own size.</summary>
    public override void TakeNativeSize()
    {
        if (sprite is null || Object.Rect is not { } rect)
            return;

        rect.AnchorMax = rect.AnchorMin;
        rect.SizeDelta = sprite.Size;
    }

    // A sliced or tiled sprite looks right in any size, so it asks for none. Other pictures would be distorted.
    public float MinSize(Axis axis) => WantedSize(axis);
    public float WantedSize(Axis axis) =>
        sprite is null || kind is ImageKind.Sliced or ImageKind.Tiled ? 0 : axis == Axis.X ? sprite.Size.X : sprite.Size.Y;

    protected internal override void Fill(VertexList vertices)
    {
        Rect area = Bounds, uv = sprite?.Uv ?? Rect.Unit;
        switch (kind)
        {
            case ImageKind.Sliced when sprite is { Border.IsEmpty: false }:
                FillSliced(vertices, area, uv, sprite);
                break;
            case ImageKind.Tiled when sprite != null:
                ImageTiles.Fill(vertices, area, sprite);
                break;
            case ImageKind.Filled when fillAmount < 1:
                ImageSweep.Fill(vertices, area, uv, fillMethod, fillAmount);
                break;
            default:
                vertices.AddQuad(area, uv, Color32.White);
                break;
        }
    }

    protected override bool IsHit(Vector2 place)
    {
        if (TouchAlpha <= 0 || sprite is null)
            return true;

        Rect area = Bounds, source = sprite.Rect;
        float x = Math.Clamp((place.X - area.X) / area.Width, 0, 1), y = Math.Clamp((place.Y - area.Y) / area.Height, 0, 1);
        Color32 pixel = sprite.Texture.GetPixel((int)(source.X + x * source.Width), (int)(source.Y + y * source.Height));
        return pixel.A >= TouchAlpha * 255;
    }

    void FillSliced(VertexList vertices, Rect area, Rect uv, Sprite sprite)
    {
        Border border = sprite.Border;
        float scale = 1 / sprite.PixelsPerUnit;

        // A rectangle smaller than its frame shrinks the frame.
        float across = (border.Left + border.Right) * scale, down = (border.Bottom + border.Top) * scale;
        scale *= Math.Min(1, Math.Min(across > 0 ? area.Width / across : 1, down > 0 ? area.Height / down : 1));
        float unitX = uv.Width / sprite.Rect.Width, unitY = uv.Height / sprite.Rect.Height;

        ReadOnlySpan<float> x = [area.Left, area.Left + border.Left * scale, area.Right - border.Right * scale, area.Right];
        ReadOnlySpan<float> y = [area.Bottom, area.Bottom + border.Bottom * scale, area.Top - border.Top * scale, area.Top];
        ReadOnlySpan<float> u = [uv.Left, uv.Left + border.Left * unitX, uv.Right - border.Right * unitX, uv.Right];
        ReadOnlySpan<float> v = [uv.Bottom, uv.Bottom + border.Bottom * unitY, uv.Top - border.Top * unitY, uv.Top];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row])
                    continue;

                vertices.AddQuad(
                    Rect.FromEdges(x[column], y[row], x[column + 1], y[row + 1]),
                    Rect.FromEdges(u[column], v[row], u[column + 1], v[row + 1]),
                    Color32.White);
            }
        }
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        Redraw();
    }
}
