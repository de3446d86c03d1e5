using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Widths of a frame that keeps its size while the middle stretches, in pixels of the texture.</summary>
public readonly record struct Border(float Left, float Bottom, float Right, float Top)
{
    public Border(float all) : this(all, all, all, all) { }

    public bool IsEmpty => this == default;

    public static Border operator *(Border border, float scale) =>
        new(border.Left * scale, border.Bottom * scale, border.Right * scale, border.Top * scale);
}

/// <summary>Where on which texture a sprite lies.</summary>
readonly record struct SpriteCut(Texture Texture, Rect Rect, Border Border, float PixelsPerUnit);

/// <summary>A named piece of a texture.</summary>
public sealed class Sprite
{
    readonly SpriteCut cut;
    readonly Func<SpriteCut>? paint;

    public Sprite(Texture texture, string name = "") : this(texture, new Rect(0, 0, texture.Width, texture.Height), name) { }

    /// <param name="rect">Where it lies on the texture, in pixels from the lower left corner.</param>
    /// <param name="pixelsPerUnit">How many pixels of the texture make one unit.</param>
    public Sprite(Texture texture, Rect rect, string name = "", Border border = default, float pixelsPerUnit = 1)
    {
        cut = new SpriteCut(texture, rect, border, pixelsPerUnit);
        Size = rect.Size / pixelsPerUnit;
        Name = name;
    }

    /// <summary>A sprite that is painted when it is first shown, and again when the pixel size of the window changes.</summary>
    internal Sprite(string name, Vector2 size, Func<SpriteCut> paint) => (Name, Size, this.paint) = (name, size, paint);

    /// <summary>Returns the task that is painting the sprite, or null. Asking for the texture would wait for that task.</summary>
    internal Func<Task?>? Painter { get; init; }

    public string Name { get; set; }

    /// <summary>Its natural size in units.</summary>
    public Vector2 Size { get; }

    public Texture Texture => Cut.Texture;
    public Rect Rect => Cut.Rect;
    public Border Border => Cut.Border;
    public float PixelsPerUnit => Cut.PixelsPerUnit;

    /// <summary>Where it lies on the texture, from 0 to 1.</summary>
    public Rect Uv
    {
        get
        {
            (Texture texture, Rect rect, _, _) = Cut;
            return new Rect(rect.X / texture.Width, rect.Y / texture.Height, rect.Width / texture.Width, rect.Height / texture.Height);
        }
    }

    SpriteCut Cut => paint is null ? cut : paint();
}
