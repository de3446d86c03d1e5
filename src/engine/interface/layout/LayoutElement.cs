namespace Glimmerix.Engine;

/// <summary>Says how high its object gets in the layout it lies in, whatever its content wants. Below 0 the content decides.</summary>
public sealed class LayoutElement : Component, ISized
{
    float minHeight = -1, height = -1;
    bool ignored;

    public float Height { get => height; set => Set(ref height, value); }

    /// <summary>The least height, for when there is too little room. Unless it is set, it is the wanted height above.</summary>
    public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }

    /// <summary>Whether the layout leaves the object alone, as if it lay elsewhere.</summary>
    public bool Ignored { get => ignored; set => Set(ref ignored, value); }

    public float MinSize(Axis axis) => axis == Axis.Y && minHeight >= 0 ? minHeight : WantedSize(axis);
    public float WantedSize(Axis axis) => axis == Axis.Y ? height : -1;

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
