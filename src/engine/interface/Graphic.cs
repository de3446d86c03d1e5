using System.Numerics;

namespace Glimmerix.Engine;

[Flags]
enum GraphicChange { None = 0, Place = 1, Color = 2, Shape = 4, All = 7 }

/// <summary>Something on a canvas that is drawn. It makes its quads only when its shape has changed.</summary>
public abstract class Graphic : Component, IMoved, IResized
{
    Color color = Color.White, tint = Color.White;
    Material? material;

    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;

            color = value;
            Changed(GraphicChange.Color);
        }
    }

    /// <summary>A second colour on top, for fades and button states. <see cref="Color"/> stays what it was.</summary>
    public Color Tint
    {
        get => tint;
        set
        {
            TintFades.Stop(this);
            ShowTint(value);
        }
    }

    /// <summary>Null stands for the material that all of the interface uses.</summary>
    public Material? Material
    {
        get => material;
        set
        {
            if (material == value)
                return;

            material = value;
            if (Owner != null)
                World.StructureChanged(Transform);
        }
    }

    /// <summary>Whether it stops touches, so that nothing behind it gets them.</summary>
    public bool Touchable { get; set; } = true;

    /// <summary>How far around its rectangle touches still count, so that small drawings are easy to hit.</summary>
    public float TouchMargin { get; set; }

    /// <summary>The texture that it shows; null for plain white.</summary>
    protected internal virtual Texture? Source => null;

    /// <summary>The task that <see cref="Fill"/> would have to wait for.</summary>
    internal virtual Task? Awaited => null;

    /// <summary>Adds its quads, in the units of its rectangle. They are white: the colours are multiplied in later.</summary>
    protected internal abstract void Fill(VertexList vertices);

    /// <summary>Gives its rectangle the size of its picture, if it has one.</summary>
    public virtual void TakeNativeSize() { }

    /// <summary>Fades <see cref="Tint"/> to another colour, also while the game's time stands still.</summary>
    public void FadeTint(Color to, float seconds) => TintFades.Start(this, to, seconds);

    /// <summary>Fades its alpha and leaves its colour.</summary>
    public void FadeAlpha(float to, float seconds) => TintFades.Start(this, tint with { A = to }, seconds);

    /// <summary>Its rectangle with edges moved to whole pixels of the screen.</summary>
    public Rect PixelBounds
    {
        get
        {
            Rect bounds = Bounds;
            float scale = Canvas.ScaleFactor;
            return Rect.FromEdges(Snap(bounds.Left), Snap(bounds.Bottom), Snap(bounds.Right), Snap(bounds.Top));

            float Snap(float edge) => MathF.Round(edge * scale) / scale;
        }
    }

    protected Rect Bounds => Object.Rect?.Bounds ?? default;

    /// <summary>Whether a touch at this place within its rectangle counts.</summary>
    protected virtual bool IsHit(Vector2 place) => true;

    internal bool Covers(Vector2 place) => Bounds.Grow(TouchMargin).Contains(place) && IsHit(place);

    /// <summary>Has its shape filled in anew before the next picture.</summary>
    public void Redraw() => Changed(GraphicChange.Shape);

    /// <summary>What has changed since the canvas last looked.</summary>
    internal GraphicChange Changes { get; set; } = GraphicChange.All;

    /// <summary>Its picture, once it has been drawn.</summary>
    internal Drawn? Drawn { get; set; }

    internal void Changed(GraphicChange what)
    {
        if (Changes == GraphicChange.None && IsLive && WorldRenderer.IsActive)
            ChangedGraphics.Add(this);

        Changes |= what;
    }

    internal void ShowTint(Color value)
    {
        if (tint == value)
            return;

        tint = value;
        Changed(GraphicChange.Color);
    }

    /// <summary>The graphics that have changed. Only these are looked at, so a scene in which nothing moves costs nothing.</summary>
    internal static List<Graphic> ChangedGraphics { get; } = [];

    void IMoved.HasMoved() => Changed(GraphicChange.Place);
    void IResized.HasResized() => Changed(GraphicChange.Shape);

    protected internal override void Enabling()
    {
        Transform.MoveListener = this;
        if (Object.Rect is { } rect)
            rect.ResizeListener = this;

        Changes = GraphicChange.None;
        Changed(GraphicChange.All);
        World.StructureChanged(Transform);
    }

    protected internal override void Disabling()
    {
        Transform.MoveListener = null;
        if (Object.Rect is { } rect)
            rect.ResizeListener = null;

        World.StructureChanged(Transform);
    }
}
