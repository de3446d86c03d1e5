using System.Text.Json;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>What a card in 3D needs beside its member: a frame for each grade, and a terrace above the city by day and by night.</summary>
sealed class Sceneries(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    // The client's card is this high, and filmed from this far. A layer reaches beyond it, so that it has room to move.
    const float CardHeight = 32, Distance = 50, Spare = 1.1f;
    const string Area = "-80 -16 400 352";

    /// <summary>How far behind the card they hang.</summary>
    static readonly (float Depth, string Name)[] layers = [(60, "sky"), (28, "city"), (8, "rail"), (-8, "flowers")];

    public IEnumerable<Picture> Frames() => CardFrame.All.Select(frame => CardSize.Large.Draw(
        drawings, $"sceneries/window-{char.ToLowerInvariant(frame.Grade)}", frame.Window, CardSize.Large.Margin, CardSize.Large.Margin));

    /// <summary>A file for each row of SpecialTypeData: JSON that holds its layers as pictures.</summary>
    public IEnumerable<(string Name, MediaFile File)> Files(Gallery gallery) => tables["SpecialTypeData"].Select(row =>
    {
        (int Hour, (float Depth, MediaFile File)[] Layers)[] spaces = [(6, Hang("day")), (18, Hang("night"))];
        MediaFile[] pictures = [.. spaces.SelectMany(static space => space.Layers).Select(static layer => layer.File)];
        return ($"sceneries/{row.Code()}.json", gallery.Bind(pictures, read => JsonSerializer.SerializeToUtf8Bytes(new
        {
            spaces = spaces.Select(space => new
            {
                startHour = space.Hour,
                layers = space.Layers.Select(layer => new
                {
                    depth = layer.Depth, height = CardHeight * Spare * (1 + layer.Depth / Distance), png = read(layer.File),
                }),
            }),
        })));

        (float Depth, MediaFile File)[] Hang(string time) => [.. layers.Select(layer =>
            (layer.Depth, gallery.Hang(drawings.Draw("", 700, 616, Area, $"""<use href="#terrace-{time}-{layer.Name}"/>"""))))];
    });
}
