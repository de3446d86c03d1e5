using Glimmerix.Cards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>A theme's plate: the picture, and on it the name in the player's language.</summary>
public sealed class ThemePlate : View
{
    readonly RawImage picture = SceneObject.WithRect("Picture").Add(new RawImage { Touchable = false });
    readonly Label name = Text.Row(color: Palette.Paper, align: TextAlign.Center).AsName();

    public void Refresh(ThemeControl.Data theme)
    {
        name.Text = theme.Name;
        URLsControl.SetCdnTexture(picture, theme.LargeNameImagePath, autoEnabled: true);
    }

    /// <summary>The plate is five times as wide as high. The first fifth has the theme's sign.</summary>
    public static ThemePlate Build(float width)
    {
        var plate = new ThemePlate();
        plate.name.Style = plate.name.Style with { Size = width / 10, MinSize = width / 16 };
        return Box("Theme", plate.picture.Filling(), plate.name.Filling(width * 0.21f, 0, width * 0.06f))
            .Sized(width, width / 5)
            .Add(plate);
    }
}
