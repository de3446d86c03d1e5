namespace Glimmerix.Engine;

/// <summary>Says what size its object gets of the layout it lies in, whatever its content wants. Below 0 the content decides.</summary>
public sealed class LayoutElement : Component, ISized
{
    float minWidth = -1, minHeight = -1, width = -1, height = -1, shareX = -1, shareY = -1;
    bool ignored;

    public float Width { get => width; set => Set(ref width, value); }
    public float Height { get => height; set => Set(ref height, value); }

    /// <summary>The least size, for when there is too little room. Unless it is set, it is the wanted size above.</summary>
    public float MinWidth { get => minWidth; set => Set(ref minWidth, value); }
    public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }

    /// <summary>Its shares of the room that is left over, in proportion to those of its neighbours.</summary>
    public float ShareX { get => shareX; set => Set(ref shareX, value); }
    public float ShareY { get => shareY; set => Set(ref shareY, value); }

    /// <summary>Whether the layout leaves the object alone, as if it lay elsewhere.</summary>
    public bool Ignored { get => ignored; set => Set(ref ignored, value); }

    public float MinSize(Axis axis) => (axis == Axis.X ? minWidth : minHeight) is >= 0 and var min ? min : WantedSize(axis);
    public float WantedSize(Axis axis) => axis == Axis.X ? width : height;
    public float Share(Axis axis) => axis == Axis.X ? shareX : shareY;

    protected internal override void Enabling() => Layout.Changed(Transform);
    protected internal override void Disabling() => Layout.Changed(Transform);

    void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;

        field = value;
        if (Owner != null)
            Layout.Changed(Transform);
    }
}
