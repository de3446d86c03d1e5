using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Shows what lies below it only within its rectangle: right for everything that scrolls.</summary>
public sealed class RectMask : Component, IMask
{
    Vector2 softness;

    /// <summary>
    /// How far inside its edges things begin to fade, in units. 0 cuts them off sharply. They are almost invisible before the edge, so that
    /// things which begin exactly there leave no line.
    /// </summary>
    public Vector2 Softness
    {
        get => softness;
        set
        {
            softness = value;
            if (Owner != null)
                World.StructureChanged(Transform);
        }
    }

    /// <summary>
    /// How far the mask reaches beyond its corners. At the end of a list, nothing goes on that could fade, so <see cref="ScrollBox"/> moves
    /// the soft edge outside.
    /// </summary>
    internal (Vector2 Low, Vector2 High) Reach { get; set; }

    bool IMask.CutsByPicture => false;
    bool IMask.ShowsPicture => true;

    protected internal override void Enabling() => World.StructureChanged(Transform);
    protected internal override void Disabling() => World.StructureChanged(Transform);
}

/// <summary>Shows what lies below it only where the graphic on its own object is drawn, whatever its shape.</summary>
public sealed class ShapeMask : Component, IMask
{
    bool showsShape = true;

    /// <summary>Whether the graphic itself is drawn, too.</summary>
    public bool ShowsShape
    {
        get => showsShape;
        set
        {
            showsShape = value;
            if (Owner != null)
                World.StructureChanged(Transform);
        }
    }

    bool IMask.CutsByPicture => true;
    bool IMask.ShowsPicture => showsShape;

    protected internal override void Enabling() => World.StructureChanged(Transform);
    protected internal override void Disabling() => World.StructureChanged(Transform);
}
