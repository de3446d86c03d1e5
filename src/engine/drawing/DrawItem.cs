using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>What an item does to the mask under which later ones are drawn.</summary>
public enum MaskStep
{
    None,

    /// <summary>The item is invisible. Until <see cref="Close"/>, other items are only drawn within its shape.</summary>
    Open,
    Close,
}

/// <summary>One thing to draw: a mesh, or some quads of a buffer.</summary>
public record struct DrawItem
{
    /// <summary>From its own units to the screen, where the visible part reaches from -1 to 1.</summary>
    public Matrix4x4 Matrix;

    /// <summary>Null draws the texture as it is.</summary>
    public Material? Material;

    /// <summary>Null draws the material's own texture.</summary>
    public Texture? Texture;

    public Mesh? Mesh;
    public QuadBuffer? Quads;
    public int First, Count;

    /// <summary>Pixels outside are left alone. Null where nothing clips.</summary>
    public PixelArea? Clip;

    /// <summary>How many pixels inside the left, lower, right and upper edge of that area things begin to fade.</summary>
    public Vector4 ClipFade;

    /// <summary>How many masks lie over it.</summary>
    public int MaskLevel;
    public MaskStep MaskStep;
}
