using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>The quads of one drawn element, four corners each. It grows as needed and keeps its room when cleared.</summary>
public sealed class VertexList
{
    Vertex[] vertices = new Vertex[4];

    /// <summary>Always a multiple of four.</summary>
    public int Count { get; private set; }

    public Span<Vertex> Vertices => vertices.AsSpan(0, Count);

    public void Clear() => Count = 0;

    /// <summary>Adds an upright quad. <paramref name="uv"/> may have negative sizes, which mirror the picture.</summary>
    public void AddQuad(Rect area, Rect uv, Color32 premultiplied)
    {
        Span<Vertex> quad = AddQuad();
        quad[0] = new Vertex(new Vector3(area.Left, area.Bottom, 0), new Vector2(uv.Left, uv.Bottom), premultiplied);
        quad[1] = new Vertex(new Vector3(area.Left, area.Top, 0), new Vector2(uv.Left, uv.Top), premultiplied);
        quad[2] = new Vertex(new Vector3(area.Right, area.Top, 0), new Vector2(uv.Right, uv.Top), premultiplied);
        quad[3] = new Vertex(new Vector3(area.Right, area.Bottom, 0), new Vector2(uv.Right, uv.Bottom), premultiplied);
    }

    /// <summary>Adds any four corners, in turn around the quad. A triangle names its last corner twice.</summary>
    public void AddQuad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        Span<Vertex> quad = AddQuad();
        (quad[0], quad[1], quad[2], quad[3]) = (a, b, c, d);
    }

    /// <summary>Makes room for one quad and hands it over to be written, corners in turn around it.</summary>
    public Span<Vertex> AddQuad()
    {
        if (Count + 4 > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);

        Count += 4;
        return vertices.AsSpan(Count - 4, 4);
    }
}
