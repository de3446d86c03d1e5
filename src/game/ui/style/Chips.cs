namespace Glimmerix.Ui;

/// <summary>Small dark buttons, for the rows above and below a screen's list.</summary>
public static class Chips
{
    public const float Height = 36;

    public static readonly Color Ground = Palette.Surface;

    public sealed record Chip(Button Button, Image Ground, Image Icon, Label Label)
    {
        /// <summary>Shows whether the chip is switched on. Then it is light.</summary>
        public void Show(bool isOn) =>
            (Ground.Color, Icon.Color, Label.Color) =
                isOn ? (Palette.Paper, Palette.Ink, Palette.Ink) : (Chips.Ground, Palette.Paper, Palette.Paper);
    }

    public static Chip Make(string name, string icon, string text, float width, Action click)
    {
        Image ground = Pieces.Shape(name, Shapes.Pill, Ground).Sized(width, Height);
        Image light = Pieces.Shape("Light", Shapes.Pill, Color.White).Filling();
        (ground.Touchable, ground.TouchMargin) = (true, 4);
        Image picture = Pieces.Icon(icon, Palette.Paper, 20).MiddleAt(0, 0.5f, 24);
        Label label = Text.Small(text, Palette.Paper).Named("Text").Filling(40, 0, 10);
        Button button = ground.Object.With(light, picture, label)
            .Add(new Button { TargetGraphic = light, Tints = Lights, Clicked = click });
        return new Chip(button, ground, picture, label);
    }

    /// <summary>The tints for a white shape above a dark control, which would hardly show a tint itself.</summary>
    public static readonly ControlTints Lights = new(
        Color.White.WithAlpha(0), Color.White.WithAlpha(0.1f), Color.White.WithAlpha(0.2f),
        Palette.FocusOnNight.WithAlpha(0.3f), Color.White.WithAlpha(0));
}
