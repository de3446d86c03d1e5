using System.Numerics;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>What the sections of the settings are made of: a title, and tiles in two columns.</summary>
static class SettingPieces
{
    public const float Width = 950, TileWidth = (Width - Gap) / 2, TileHeight = 64, ControlHeight = 44, Margin = 14;

    const float Gap = 10;

    public static SceneObject Section(string name, string icon, Color color, out Label title, params ReadOnlySpan<SceneObject> content)
    {
        title = Text.Button(align: TextAlign.Left).Named("Title").Filling(44);
        SceneObject disc = Pieces.Shape("Disc", Shapes.Pill, color).Sized(34, 34).At(0, 0.5f).Object.With(Pieces.Icon(icon, size: 20));
        SceneObject section = Pieces.Column(name, 8, Pieces.Box("Head", disc, title).Sized(Width, 36).High(36)).With(content).Sized(Width, 0);
        section.Get<Column>()!.Sizes = Axes.Y;
        return section;
    }

    /// <summary>Those that are hidden leave no gap.</summary>
    public static SceneObject Tiles(params ReadOnlySpan<SceneObject> tiles)
    {
        SceneObject grid = Pieces.Box("Tiles", tiles).Sized(Width, 0);
        grid.Add(new Grid { Columns = 2, CellSize = new Vector2(TileWidth, TileHeight), Spacing = new Vector2(Gap, 8) });
        return grid;
    }

    /// <summary>A header at the start, and controls at the end.</summary>
    public static SceneObject Tile(string name, out Label header, SceneObject controls, float width = TileWidth)
    {
        header = Text.Row().Named("Header").Filling(22, 4, controls.Rect!.Size.X + Margin + 8, 4);
        return Tickets.Tile(name, width, TileHeight, header, controls.At(1, 0.5f, -Margin));
    }

    public static ButtonCache Button<T>(string name, View view, T raised, float width = 180, string? icon = null) where T : struct =>
        new(Buttons.Make(ButtonLook.Secondary, "", width, ControlHeight - 4, icon).Named(name).Raising(view, raised));
}

/// <summary>An option: its header, and a toggle for each of its values, named by its index.</summary>
public sealed record OptionRow(SceneObject Tile, Label Header, TicketTab[] Toggles)
{
    public readonly record struct Params(string header, string[] names, int index);

    const float Gap = 4;

    /// <param name="raised">Comes with the index that the player has switched on.</param>
    /// <param name="isReversed">The last value stands first, so that "On" is at the start in every row.</param>
    public static OptionRow Make<T>(
        string name, View view, T raised, int count = 2, float toggleWidth = 88, float width = SettingPieces.TileWidth, bool isReversed = false)
        where T : struct
    {
        SceneObject row = Pieces.Row("Toggles", Gap).Sized(count * (toggleWidth + Gap) - Gap, SettingPieces.ControlHeight);
        ToggleGroup group = row.Add<ToggleGroup>();
        TicketTab[] toggles = [.. Enumerable.Range(0, count).Select(index =>
        {
            TicketTab toggle = Tickets.Choice("", toggleWidth, SettingPieces.ControlHeight).Named($"{index}");
            (toggle.Resting, toggle.Group) = (Palette.Paper, group);
            toggle.Changed = isOn =>
            {
                if (isOn)
                    view.DoEvent(raised, index);
            };
            return toggle;
        })];
        foreach (TicketTab toggle in isReversed ? toggles.Reverse() : toggles)
            row.With(toggle);

        return new(SettingPieces.Tile(name, out Label header, row, width), header, toggles);
    }

    /// <summary>Nobody hears of it.</summary>
    public void Show(Params p)
    {
        Header.Text = p.header;
        for (int i = 0; i < Toggles.Length; i++)
            ((Label)Toggles[i].Inked[0]).Text = p.names[i];

        Toggles.ElementAtOrDefault(p.index)?.SetQuietly(true);
    }
}
