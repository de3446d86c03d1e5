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
