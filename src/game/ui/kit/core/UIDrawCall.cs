using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Draws all widgets of a panel that have the same material. The panel creates, places and fills it.</summary>
public sealed partial class UIDrawCall : Component
{
    public enum Clipping
    {
        None,

        /// <summary>Nothing is drawn outside.</summary>
        HardClip,

        /// <summary>Pixels outside are drawn, but transparent.</summary>
        AlphaClip,

        /// <summary>The picture fades out towards the edges.</summary>
        SoftClip,
    }

    const int TooManyVertices = 65000;
    const float HardEdge = 1000;

    // There are two meshes, since the graphics card may still draw one while the other is written.
    readonly Mesh[] meshes = new Mesh[2];
    int current;
    int[] indices = [];
    MeshRenderer renderer = null!;
    Material? clipped, depth;
    bool isStale = true, hasDepthPass;
    Clipping ownClipping;

    public required UIPanel.RenderSet renderSet { get; init; }

    /// <summary>The material of the widgets. If the panel clips, a copy of it is used.</summary>
    public required Material material { get; init; }

    /// <summary>Middle and half of the size, in the panel's units.</summary>
    public Vector4 clipRange { get; set; }
    public Vector2 clipSoftness { get; set; }

    public Clipping clipping
    {
        get => ownClipping;
        set
        {
            isStale |= ownClipping != value;
            ownClipping = value;
        }
    }

    public bool depthPass
    {
        get => hasDepthPass;
        set
        {
            isStale |= hasDepthPass != value;
            hasDepthPass = value;
        }
    }

    /// <summary>Takes over the panel's lists. Their arrays aren't copied.</summary>
    public void Set(
        BetterList<Vector3> verts, BetterList<Vector3>? norms, BetterList<Vector4>? tans, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        int count = verts.size;
        if (count == 0 || count % 4 != 0 || uvs.size != count || cols.size != count)
        {
            renderer.Mesh?.Clear();
            DebugX.LogError($"UIWidgets must fill the buffer with 4 vertices per quad. Found {count}");
            return;
        }

        if (count >= TooManyVertices)
        {
            renderer.Mesh?.Clear();
            DebugX.LogError($"Too many vertices on one panel: {count}");
            return;
        }

        if (indices.Length != count / 4 * 6)
            indices = MakeIndices(count / 4);

        Mesh mesh = meshes[current ^= 1];
        mesh.Vertices = verts.buffer;
        mesh.Uvs = uvs.buffer;
        mesh.Colors = cols.buffer;
        (mesh.Normals, mesh.Tangents) = (norms?.buffer, tans?.buffer);
        if (mesh.Triangles != indices)
            mesh.Triangles = indices;

        renderer.Mesh = mesh;
    }

    static int[] MakeIndices(int quads)
    {
        int[] made = new int[quads * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 2, 3, 0];
        for (int i = 0; i < made.Length; i++)
            made[i] = i / 6 * 4 + corners[i % 6];

        return made;
    }

    /// <summary>Chooses the materials for the way in which the panel clips.</summary>
    public void UpdateMaterials()
    {
        isStale = false;
        clipped = null;
        if (clipping != Clipping.None && Shader.Find($"{Family(material.Shader.Name)} ({clipping})") is { } shader)
            clipped = new Material(material) { Shader = shader };

        depth = !hasDepthPass ? null : depth ?? new Material(Shader.Find("Unlit/Depth Cutout")!) { MainTexture = material.MainTexture };
        Material drawn = clipped ?? material;
        renderer.Materials = depth is null ? [drawn] : [depth, drawn];
    }

    /// <summary>The group of shaders that have versions for clipping. Null if this shader has none.</summary>
    static string? Family(string shader) =>
        shader.Contains("Transparent Colored")
            ? "Unlit/Transparent Colored"
                + (shader.Contains(" (Packed)") ? " (Packed)" : shader.Contains("(DynamicFont)") ? " (DynamicFont)" : "")
        : shader.Contains("SrcAlpha One") ? "Unlit/Transparent SrcAlpha One"
        : shader.Contains("Additive") ? "Unlit/Additive Colored"
        : null;

    /// <summary>Applies a new texture of the material to the copies that are drawn.</summary>
    public void UpdateTexture()
    {
        if (clipped != null)
            clipped.MainTexture = material.MainTexture;
        if (depth != null)
            depth.MainTexture = material.MainTexture;
    }

    void Prepare()
    {
        if (isStale)
            UpdateMaterials();

        UpdateTexture();
        if (clipped is null)
            return;

        // The shader sees the rectangle's edges at -1 and 1.
        Vector2 middle = new(clipRange.X, clipRange.Y), half = new(clipRange.Z, clipRange.W);
        (clipped.MainTextureOffset, clipped.MainTextureScale) = (-middle / half, Vector2.One / half);
        clipped.SetVector("_ClipSharpness", new Vector4(
            clipSoftness.X > 0 ? half.X / clipSoftness.X : HardEdge, clipSoftness.Y > 0 ? half.Y / clipSoftness.Y : HardEdge, 0, 0));
    }

    protected override void WakeUp()
    {
        for (int i = 0; i < meshes.Length; i++)
            meshes[i] = new Mesh($"Mesh{i} for {material.Name}");

        renderer = Object.Add<MeshRenderer>();
        renderer.BeforeDraw += Prepare;
        UpdateMaterials();
    }

    protected override void Destroying()
    {
        foreach (Mesh mesh in meshes)
            mesh.Unload();
    }
}
