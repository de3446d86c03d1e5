using System.Text.Json;
using System.Text.Json.Nodes;
using static System.FormattableString;

namespace Glimmerix.Server;

/// <summary>What a card in 3D needs beside its member: a frame for each grade, and a terrace above the city by day and by night.</summary>
sealed class Sceneries(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    // The client's card is this high, and filmed from this far. A layer reaches beyond it, so that it has room to move.
    const float CardHeight = 32, Distance = 50, Spare = 1.1f;
    const string Area = "-80 -16 400 352";

    public IEnumerable<Picture> Frames() => CardFrame.All.Select(frame => CardSize.Large.Draw(
        drawings, $"sceneries/window-{char.ToLowerInvariant(frame.Grade)}", frame.Window, CardSize.Large.Margin, CardSize.Large.Margin));

    /// <summary>A file for each row of SpecialTypeData: JSON that holds its layers as pictures.</summary>
    public IEnumerable<(string Name, MediaFile File)> Files(Gallery gallery) => tables["SpecialTypeData"].Select(row =>
    {
        (int Hour, (float Depth, MediaFile File)[] Layers)[] spaces = [(6, Hang(isNight: false)), (18, Hang(isNight: true))];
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

        (float Depth, MediaFile File)[] Hang(bool isNight) =>
            [.. Layers(isNight).Select(layer => (layer.Depth, gallery.Hang(drawings.Draw("", 700, 616, Area, layer.Svg))))];
    });

    static (float Depth, string Svg)[] Layers(bool isNight)
    {
        var dice = new Dice(7);
        (string top, string low, string far, string near, string lit, string leaf) = isNight
            ? ("#141A55", "#8A5CB0", "#3A3F96", "#1F2970", "#FFE08A", "#17514F")
            : ("#4FA9E8", "#FFF0D6", "#A9C8F0", "#7FA2E0", "#EAF6FF", "#2F9E7A");
        string heaven = isNight
            ? Each(46, _ => Invariant(
                $"""<circle cx="{dice.Next(400) - 80}" cy="{dice.Next(170) - 16}" r="{0.6 + dice.Next(3) * 0.4}"/>"""))
                + """<path d="M196 44a22 22 0 1 0 22 32a19 19 0 0 1 -22 -32z" fill="#FFF3D0"/>"""
            : """<circle cx="200" cy="66" r="22" fill="#FFF3B0"/>""" + Each(4, static i => $"""
                <path d="M{i * 104 - 60} {70 + i % 2 * 46}a12 12 0 0 1 8 -21a17 17 0 0 1 32 -4a13 13 0 0 1 10 25z" opacity=".9"/>
                """);
        return
        [
            (60, $"""
                <linearGradient id="air" x2="0" y2="1"><stop stop-color="{top}"/><stop offset=".7" stop-color="{low}"/></linearGradient>
                <rect x="-80" y="-16" width="400" height="352" fill="url(#air)"/>
                <circle cx="200" cy="66" r="70" fill="url(#glow)"/><g fill="#fff">{heaven}</g>
                {Each(16, i => $"""<rect x="{i * 26 - 80}" y="{150 + dice.Next(44)}" width="27" height="200" fill="{far}"/>""")}
                """),
            (28, Each(10, i => Tower(i * 42 - 84, 168 + dice.Next(56)))),
            (8, $"""
                <path d="M-80 262H320M-80 274H320" stroke="#FFF8EE" stroke-width="5"/>
                <path d="M-80 312H320" stroke="#FFF8EE" stroke-width="76" stroke-dasharray="6 14"/>
                <path d="M-80 -20Q120 70 320 -20" fill="none" stroke="#1A1B3F" stroke-width="1.5"/>{Each(13, Lamp)}
                """),
            (-8, Each(18, i => i is > 5 and < 12 ? "" : Flower(i * 22 - 67, 300 + dice.Next(22), i % 2 == 0 ? "#FF8F8A" : "#FFC53D"))),
        ];

        string Tower(int x, int y) => $"""<rect x="{x}" y="{y}" width="36" height="180" rx="3" fill="{near}"/>""" + Each(15, i =>
            dice.Next(3) == 0 ? "" : $"""<rect x="{x + 5 + i % 3 * 10}" y="{y + 8 + i / 3 * 14}" width="6" height="8" fill="{lit}"/>""");

        string Lamp(int i) => Invariant($"""
            <g transform="translate({i * 30 - 60} {31 - 45 * Math.Pow((i - 6) * 0.15, 2)})">
            {(isNight ? """<circle r="20" fill="url(#glow)"/>""" : "")}<circle r="6" fill="{(i % 2 == 0 ? "#FFC53D" : "#FF8F8A")}"/></g>
            """);

        string Flower(int x, int y, string colour) => $"""
            <circle cx="{x}" cy="{y + 22}" r="26" fill="{leaf}"/>
            {Each(5, i => $"""<circle cx="{x}" cy="{y - 6}" r="5" fill="{colour}" transform="rotate({i * 72} {x} {y})"/>""")}
            <circle cx="{x}" cy="{y}" r="3" fill="#FFF8EE"/>
            """;
    }

    static string Each(int count, Func<int, string> draw) => string.Concat(Enumerable.Range(0, count).Select(draw));
}
