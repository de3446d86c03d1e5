using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Corners and the triangles between them. The arrays are not copied: after writing into one, set the property again.</summary>
public sealed class Mesh(string name = "")
{
    Vector3[] vertices = [];
    Vector3[]? normals;
    Vector4[]? tangents;
    Vector2[]? uvs;
    Color32[]? colors;
    int[] triangles = [];

    public string Name { get; set; } = name;

    public Vector3[] Vertices { get => vertices; set => Set(out vertices, value, MeshPart.Vertices); }
    public Vector3[]? Normals { get => normals; set => Set(out normals, value, MeshPart.Normals); }
    public Vector4[]? Tangents { get => tangents; set => Set(out tangents, value, MeshPart.Tangents); }
    public Vector2[]? Uvs { get => uvs; set => Set(out uvs, value, MeshPart.Uvs); }

    /// <summary>Not premultiplied. White when there are none.</summary>
    public Color32[]? Colors { get => colors; set => Set(out colors, value, MeshPart.Colors); }

    /// <summary>Three indices of corners for each triangle.</summary>
    public int[] Triangles { get => triangles; set => Set(out triangles, value, MeshPart.Triangles); }

    public int VertexCount => vertices.Length;

    internal MeshPart Changed { get; private set; }
    internal GpuMesh? Gpu { get; set; }

    public void Clear()
    {
        vertices = [];
        normals = null;
        tangents = null;
        uvs = null;
        colors = null;
        triangles = [];
        Changed = MeshPart.All;
    }

    /// <summary>Empties the mesh and frees its memory on the graphics card.</summary>
    public void Unload()
    {
        Clear();
        Gpu?.Free();
        Gpu = null;
    }

    internal void MarkSeen() => Changed = MeshPart.None;

    void Set<T>(out T field, T value, MeshPart part)
    {
        field = value;
        Changed |= part;
    }
}

[Flags]
enum MeshPart { None = 0, Vertices = 1, Normals = 2, Tangents = 4, Uvs = 8, Colors = 16, Triangles = 32, All = 63 }
