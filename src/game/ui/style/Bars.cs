namespace Glimmerix.Ui;

/// <summary>A bar that shows an amount by filling from the start.</summary>
public sealed class FillBar : Component
{
    float part;

    public required Image Fill { get; init; }

    /// <summary>The filled part, from 0 to 1. Any value above 0 is visible.</summary>
    public float Part
    {
        get => part;
        set
        {
            part = Math.Clamp(value, 0, 1);
            Fill.Object.Active = part > 0;
            Show();
        }
    }

    protected override void WakeUp() => Show();

    // A pill can't be shorter than it is high.
    void Show()
    {
        if (Object.Rect is { } rect)
            Fill.Object.Rect!.SizeDelta = Fill.Object.Rect.SizeDelta with { X = Math.Max(rect.Size.Y, rect.Size.X * part) };
    }
}

/// <summary>A toggle with two different looks, instead of a check mark.</summary>
public sealed class SlideSwitch : Toggle
{
    public required SceneObject On { get; init; }

    protected override void ShowMark(bool instant) => On.Active = IsOn;
}

/// <summary>Bars and switches.</summary>
public static class Bars
{
    /// <summary>Makes a bar. <paramref name="onNight"/> is for bars on a dark background.</summary>
    public static FillBar Progress(float width, float height = 12, Color? color = null, bool onNight = false, bool gleams = false)
    {
        Image fill = Pieces.Shape("Fill", Shapes.Pill, color ?? Palette.Mint).Sized(height, height);
        fill.Object.Rect!.Place(new(0, 0.5f), default, new(height, height));
        if (gleams)
            fill.Object.With(Pieces.Picture("Gleam", Shapes.Gleam, Color.White.WithAlpha(0.7f)).At(0, 1, height / 2, -3));

        Image empty = Pieces.Shape("Bar", Shapes.Pill, onNight ? Palette.SurfaceRaised : Palette.PaperEmpty).Sized(width, height);
        return empty.Object.With(fill).Add(new FillBar { Fill = fill });
    }

    /// <summary>Makes a switch. It also shows a check mark while it is on, so that colour isn't the only difference.</summary>
    public static SlideSwitch Switch()
    {
        Image ground = Pieces.Shape("Switch", Shapes.Pill, Color.Parse("B9AE9E")).Sized(64, 32);
        (ground.Touchable, ground.TouchMargin) = (true, 6);
        SceneObject on = Pieces.Shape("On", Shapes.Pill, Palette.Good).Filling().Object.With(
            Pieces.Icon("i-check", Color.White, 18).MiddleAt(0, 0.5f, 18),
            Pieces.Shape("Knob", Shapes.Pill, Palette.Paper).Sized(24, 24).MiddleAt(1, 0.5f, -16));
        ground.Object.With(Pieces.Shape("Knob", Shapes.Pill, Palette.Paper).Sized(24, 24).MiddleAt(0, 0.5f, 16), on);
        return ground.Object.Add(new SlideSwitch { On = on });
    }
}
