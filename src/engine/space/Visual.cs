using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// Something in space that is shown by every camera with its layer. Things are drawn by their own order, then by that of their material.
/// After that, nearer ones come later, and finally the order in the tree decides.
/// </summary>
public abstract class Visual : Component, IMoved
{
    int order;

    public int Order
    {
        get => order;
        set
        {
            if (order == value)
                return;

            order = value;
            HasMoved();
        }
    }

    /// <summary>Raised in every frame in which a camera shows it, just before it is drawn.</summary>
    public event Action? BeforeDraw;

    internal int TreeIndex { get; set; }
    internal virtual int MaterialOrder => 0;

    /// <summary>Whether any has moved or changed since they were last sorted.</summary>
    internal static bool AnyChanged { get; set; } = true;

    internal void RaiseBeforeDraw() => Guarded.Call(BeforeDraw);

    private protected void HasMoved() => AnyChanged = true;
    void IMoved.HasMoved() => HasMoved();

    protected internal override void Enabling()
    {
        Transform.MoveListener = this;
        World.StructureChanged(Transform);
    }

    protected internal override void Disabling()
    {
        Transform.MoveListener = null;
        World.StructureChanged(Transform);
    }
}

/// <summary>Draws a mesh at the place of its object.</summary>
public sealed class MeshRenderer : Visual
{
    public Mesh? Mesh { get; set; }

    /// <summary>The mesh is drawn once with each material, one after the other.</summary>
    public Material[] Materials
    {
        get;
        set
        {
            field = value;
            HasMoved();
        }
    } = [];

    internal override int MaterialOrder => Materials.Length == 0 ? 0 : Materials[^1].Order;
}

/// <summary>Draws a sprite around the place of its object, in the sprite's own size.</summary>
public sealed class SpriteRenderer : Visual
{
    public Sprite? Sprite { get; set => Set(ref field, value); }
    public Color Color { get; set => Set(ref field, value); } = Color.White;

    internal override int MaterialOrder => Shader.Transparent;

    internal void Write(Span<Vertex> quad)
    {
        if (Sprite is not { } sprite)
        {
            quad.Clear();
            return;
        }

        Vector2 size = sprite.Size;
        Rect uv = sprite.Uv;
        Color32 color = Color.Premultiplied();
        ref readonly Affine place = ref Transform.Placement;
        Vec3 low = place.Point(-size / 2);
        Vector3 corner = (Vector3)low, right = place.X * size.X, up = place.Y * size.Y;
        quad[0] = new Vertex(corner, uv.Min, color);
        quad[1] = new Vertex(corner + up, new Vector2(uv.Left, uv.Top), color);
        quad[2] = new Vertex(corner + up + right, uv.Max, color);
        quad[3] = new Vertex(corner + right, new Vector2(uv.Right, uv.Bottom), color);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        HasMoved();
    }
}
