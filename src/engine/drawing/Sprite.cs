using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Widths of a frame that keeps its size while the middle stretches, in pixels of the texture.</summary>
public readonly record struct Border(float Left, float Bottom, float Right, float Top)
{
    public bool IsEmpty => this == default;
}

/// <summary>A named piece of a texture.</summary>
public sealed class Sprite
{
    public Sprite(Texture texture, string name = "") : this(texture, new Rect(0, 0, texture.Width, texture.Height), name)
    {
    }

    /// <param name="rect">Where it lies on the texture, in pixels from the lower left corner.</param>
    public Sprite(Texture texture, Rect rect, string name = "") => (Texture, Rect, Name) = (texture, rect, name);

    public string Name { get; set; }
    public Texture Texture { get; private set; }
    public Rect Rect { get; private set; }

    /// <summary>The point that stands on the object's position: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    public Border Border { get; init; }

    /// <summary>How many pixels of the texture make one unit.</summary>
    public float PixelsPerUnit { get; init; } = 1;

    /// <summary>Its natural size in units.</summary>
    public Vector2 Size => Rect.Size / PixelsPerUnit;

    /// <summary>Where it lies on the texture, from 0 to 1.</summary>
    public Rect Uv => new(Rect.X / Texture.Width, Rect.Y / Texture.Height, Rect.Width / Texture.Width, Rect.Height / Texture.Height);
}
