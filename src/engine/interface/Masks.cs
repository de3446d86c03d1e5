using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Shows what lies below it only within its rectangle: right for everything that scrolls.</summary>
public sealed class RectMask : Component, IMask
{
    Vector2 softness;

    /// <summary>
    /// How far inside its edges things begin to fade, in units. 0 cuts them off sharply. They are all but gone before the edge, so that
    /// what only begins there leaves no line.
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
    /// How far the window reaches beyond its lower left and its upper right corner: where a list ends, there is nothing to fade.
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

    /// <summary>Whether that graphic is seen itself.</summary>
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
