namespace Glimmerix.Engine;

/// <summary>Gives its object the size that its content wants: a text, a picture, or a row of things.</summary>
public sealed class FitContent : Component
{
    Axes axes = Axes.Both;

    public Axes Axes
    {
        get => axes;
        set
        {
            axes = value;
            if (Owner != null)
                Layout.Changed(Transform);
        }
    }

    /// <summary>How wide it gets at most. Longer texts wrap.</summary>
    public float MaxWidth { get; init; } = float.PositiveInfinity;

    /// <summary>Fits at once, first the width, then the height.</summary>
    public void Now()
    {
        Fit(Axis.X);
        Fit(Axis.Y);
    }

    internal void Fit(Axis axis)
    {
        if (Object.Rect is not { } rect || !Enabled || !axes.HasFlag(axis == Axis.X ? Axes.X : Axes.Y))
            return;

        float wanted = Layout.Wanted(rect, axis);
        rect.Resize(axis == Axis.X ? rect.Size with { X = Math.Min(wanted, MaxWidth) } : rect.Size with { Y = wanted });
    }

    protected internal override void Enabling()
    {
        if (Object.Rect is not { } rect)
            return;

        rect.Fitter = this;
        Layout.Changed(rect);
    }

    protected internal override void Disabling()
    {
        if (Object.Rect is { } rect)
            rect.Fitter = null;
    }
}
