using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>The quads of one drawn element, four corners each. It grows as needed and keeps its room when cleared.</summary>
public sealed class VertexList
{
    Vertex[] vertices = new Vertex[4];
    AtlasPiece? piece;

    /// <summary>Always a multiple of four.</summary>
    public int Count { get; private set; }

    public Span<Vertex> Vertices => vertices.AsSpan(0, Count);

    /// <summary>The texture of the quads, if the graphic doesn't name one. A text only has a texture once it is painted.</summary>
    public Texture? Texture { get; set; }

    /// <summary>Whether the picture has colours of its own. Of the graphic's colour, only the alpha is then used.</summary>
    public bool HasColors { get; set; }

    /// <summary>Whether the picture was painted for the pixels of the screen, and should be aligned to them.</summary>
    public bool SnapsToPixels { get; set; }

    public void Clear()
    {
        Count = 0;
        Texture = null;
        HasColors = SnapsToPixels = false;
        if (piece != null)
            Atlas.Shared.Release(piece);

        piece = null;
    }

    /// <summary>Keeps a painted picture in the atlas while these quads show it.</summary>
    internal void Hold(AtlasPiece shown)
    {
        if (piece != null)
            throw new InvalidOperationException("These quads show a painted text already: one element has room for one");

        Atlas.Shared.Hold(shown);
        (piece, Texture) = (shown, shown.Texture);
    }

    /// <summary>Adds an upright quad. <paramref name="uv"/> may have negative sizes, which mirror the picture.</summary>
    public void AddQuad(Rect area, Rect uv, Color32 premultiplied)
    {
        Span<Vertex> quad = AddQuad();
        quad[0] = new Vertex(new Vector3(area.Left, area.Bottom, 0), new Vector2(uv.Left, uv.Bottom), premultiplied);
        quad[1] = new Vertex(new Vector3(area.Left, area.Top, 0), new Vector2(uv.Left, uv.Top), premultiplied);
        quad[2] = new Vertex(new Vector3(area.Right, area.Top, 0), new Vector2(uv.Right, uv.Top), premultiplied);
        quad[3] = new Vertex(new Vector3(area.Right, area.Bottom, 0), new Vector2(uv.Right, uv.Bottom), premultiplied);
    }

    /// <summary>Adds a quad with any four corners, in order around it. For a triangle, pass the last corner twice.</summary>
    public void AddQuad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        Span<Vertex> quad = AddQuad();
        quad[0] = a;
        quad[1] = b;
        quad[2] = c;
        quad[3] = d;
    }

    /// <summary>Adds a quad and returns its corners, to be written in order around it.</summary>
    public Span<Vertex> AddQuad()
    {
        if (Count + 4 > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);

        Count += 4;
        return vertices.AsSpan(Count - 4, 4);
    }
}
