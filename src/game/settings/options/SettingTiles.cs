/*
 * Builds the parts that the settings are made of, in fixed sizes. Section places a coloured disc
 * and a title above its content, Grid arranges tiles in two columns, and Tile joins a header with
 * controls such as those from Button. Nothing is kept between calls; the caller owns and places
 * what it gets.
 */
using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>Builds the sections of the settings: a title, and tiles in two columns.</summary>
static class SettingTiles
{
    public const float Width = 950, Height = 64, ControlHeight = 44;

    /// <summary>
    /// TileWidth is (950 - 10) / 2 = 470, so two tiles and their gap exactly fill a section.
    /// </summary>
    const float Gap = 10, Margin = 14, HeaderStart = 22, TileWidth = (Width - Gap) / 2;

    public static SceneObject Section(string name, string icon, Color color, int title, params ReadOnlySpan<SceneObject> content)
    {
        SceneObject disc = Pieces.Shape("Disc", Shapes.Pill, color).Sized(34, 34).At(0, 0.5f).Object.With(Pieces.Icon(icon, size: 20));
        Label label = Text.Button(Say(title), align: TextAlign.Left).Named("Title").Filling(44);
        SceneObject section = Pieces.Column(name, 8, Pieces.Box("Head", disc, label).Sized(Width, 36).High(36))
            .With(content).Sized(Width, 0);
        // Replaces the height of 0 given above with that of the content.
        section.Get<Column>()!.Sizes = Axes.Y;
        return section;
    }

    /// <summary>Arranges tiles in two columns. Hidden tiles leave no gap.</summary>
    public static SceneObject Grid(params ReadOnlySpan<SceneObject> tiles)
    {
        SceneObject grid = Pieces.Box("Tiles", tiles).Sized(Width, 0);
        grid.Add(new Grid { Columns = 2, CellSize = new Vector2(TileWidth, Height), Spacing = new Vector2(Gap, 8) });
        return grid;
    }

    /// <summary>A header at the start, with a smaller line where there is a remark, and controls at the end.</summary>
    public static SceneObject Tile(string name, int header, SceneObject controls, int? remark = null, bool isWide = false)
    {
        // Room kept free for the controls: a button 180 wide takes 180 + 14 + 8 = 202.
        float end = controls.Rect!.Size.X + Margin + 8;
        // With a remark, header and remark swap the insets 32 and 4, so each gets 28 of the 64 and
        // they don't overlap.
        Label first = Text.Row(Say(header)).Named("Header").Filling(HeaderStart, remark is null ? 4 : 32, end, 4);
        SceneObject tile = Tickets.Tile(name, isWide ? Width : TileWidth, Height, first, controls.At(1, 0.5f, -Margin)).High(Height);
        // SettingPopup finds this label by the name "Remark".
        return remark is { } text ? tile.With(Text.Caption(Say(text)).Named("Remark").Filling(HeaderStart, 4, end, 32)) : tile;
    }

    public static SceneObject Button(string name, int text, Action pressed, float width = 180, string? icon = null)
    {
        TicketButton button = Buttons.Make(ButtonLook.Secondary, Say(text), width, ControlHeight - 4, icon).Named(name);
        button.Clicked = pressed;
        return button.Object;
    }
}
