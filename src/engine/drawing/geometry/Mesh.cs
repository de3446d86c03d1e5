using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Corners and the triangles between them. The arrays are not copied: after writing into one, set the property again.</summary>
public sealed class Mesh(string name = "")
{
    public string Name { get; set; } = name;

    public Vector3[] Vertices { get; set => Set(out field, value, MeshPart.Vertices); } = [];
    public Vector2[]? Uvs { get; set => Set(out field, value, MeshPart.Uvs); }

    /// <summary>Not premultiplied. White when there are none.</summary>
    public Color32[]? Colors { get; set => Set(out field, value, MeshPart.Colors); }

    /// <summary>Three indices of corners for each triangle.</summary>
    public int[] Triangles { get; set => Set(out field, value, MeshPart.Triangles); } = [];

    /// <summary>For whoever lights the mesh. The renderer has no lights, and leaves normals and tangents alone.</summary>
    public Vector3[]? Normals { get; set; }
    public Vector4[]? Tangents { get; set; }

    public int VertexCount => Vertices.Length;

    internal MeshPart Changed { get; private set; }
    internal GpuMesh? Gpu { get; set; }

    public void Clear()
    {
        Vertices = [];
        Uvs = null;
        Colors = null;
        Triangles = [];
        Normals = null;
        Tangents = null;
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
enum MeshPart { None = 0, Vertices = 1, Uvs = 2, Colors = 4, Triangles = 8, All = 15 }
