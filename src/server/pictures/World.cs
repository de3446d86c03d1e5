using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// Composes the pictures of the game's world from the drawings, for the members, groups and songs that the tables list.
sealed class World(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    const string Cream = "#FFF8EE";
    const string Night = "#0C1034";
    const string Stage = "0 0 1136 640";
    const string Member = "0 0 240 320";
    const string Face = "41 45 158 202";

    // Where the members of a group stand: x, y and width, back row first. Every face stays visible.
    static readonly Dictionary<int, (int X, int Y, int Width)[]> Formations = new()
    {
        [1] = [(393, 120, 350)],
        [2] = [(293, 140, 330), (513, 140, 330)],
        [3] = [(231, 174, 304), (601, 174, 304), (403, 152, 330)],
        [4] = [(183, 196, 280), (673, 196, 280), (323, 160, 320), (493, 160, 320)],
        [5] = [(114, 208, 268), (754, 208, 268), (251, 174, 304), (581, 174, 304), (403, 152, 330)],
        [6] = [(55, 216, 256), (825, 216, 256), (193, 190, 280), (663, 190, 280), (331, 162, 310), (495, 162, 310)],
        [7] = [(10, 232, 244), (882, 232, 244), (134, 208, 264), (738, 208, 264), (266, 182, 288), (582, 182, 288), (410, 160, 316)],
    };

    public IEnumerable<Picture> Pictures() =>
    [
        .. tables["CardData"].SelectMany(Cards),
        .. tables["ArtistData"].SelectMany(Portraits),
        .. tables["GroupData"].SelectMany(Emblems),
        .. tables["GroupData"].SelectMany(group => Background($"{group.Number("code32")}", OnStage(group))),
        .. Background("city", "<use href=\"#city\"/><use href=\"#audience\"/>"),
        Draw("groups/major-1", 256, 256, "0 0 256 256", Disc(new("#FFC53D", "#24308A"), 128, 124)),
        .. tables["ThemeData"].SelectMany(Names),
        .. tables["MusicData"].Select(song => Draw($"stages/{song.Text("~cover")}", 1136, 640, Stage, "<use href=\"#city\"/>")),
        .. CardFrame.All.SelectMany(frame => frame.Pictures("", Draw).Concat(frame.Pictures("limited-", Draw))),
        .. tables["LeagueWeeklyInfoData"].Select(Trophy),
        .. tables["MusicData"].Select(song => song.Text("~cover"))
            .Select(cover => Draw($"albums/{cover}", 400, 400, "0 0 80 80", $"<use href=\"#al-{cover}\"/>")),
        .. tables["ExtraResourceData"].Select(row => row.Text("~drawing")).Distinct().Except([""])
            .Select(drawing => Draw($"icons/{drawing}", 128, 128, "0 0 32 32", $"<use href=\"#{drawing}\"/>")),
    ];

    Picture Draw(string name, int width, int height, string viewBox, string body) =>
        new(name, width, height, drawings.Document(width, height, viewBox, body));

    IEnumerable<Picture> Cards(JsonObject row)
    {
        var name = $"cards/{row.Number("code32")}";
        var card = "<use href=\"#c-gift\" transform=\"translate(40 70) scale(5)\"/>";
        if (tables["ArtistData"].Find(artist => artist.Number("code32") == row.Number("artist")) is { } member)
            card = Ground(ThemeOf(row.Number("theme"))) + Portrait.Draw(In(ThemeOf(row.Number("theme")), member));
        yield return Draw(name, 452, 636, "6 0 228 320", card);
        yield return Draw($"{name}-small", 184, 260, "41 36 158 223", card);
        if (row.ContainsKey("zoomUpCardImage")) yield return Draw($"{name}-zoom", 720, 960, Member, card);
    }

    IEnumerable<Picture> Portraits(JsonObject artist)
    {
        var name = $"members/{artist.Number("code32")}";
        var theme = ThemeOf(tables["GroupData"].Single(group => group.Number("code32") == artist.Number("group")));
        var portrait = Ground(theme) + Portrait.Draw(AtHome(theme, artist));
        var missing = $"{portrait}<path d=\"M0 0H240V320H0z\" fill=\"{Night}\" opacity=\".78\"/>";
        yield return Draw(name, 192, 192, "34 54 172 172", portrait);
        yield return Draw($"{name}-missing", 480, 640, Member, missing);
        yield return Draw($"{name}-missing-small", 237, 303, Face, missing);
        yield return Draw($"{name}-name", 320, 64, "0 0 320 64", Words(artist.Text("artistName"), 160, "middle"));
        yield return Draw($"{name}-name-zoom", 320, 64, "0 0 320 64", Words(artist.Text("artistName"), 160, "middle"));
    }

    IEnumerable<Picture> Emblems(JsonObject group)
    {
        var name = $"groups/{group.Number("code32")}";
        var theme = ThemeOf(group);
        yield return Draw(name, 256, 256, "0 0 256 256", Disc(theme.Ground, 128, 124) + Mark(theme, Cream, 56, 6));
        yield return Draw($"{name}-book", 480, 320, "0 40 240 160", $"{Ground(theme)}<g opacity=\".5\">{Mark(theme, "#fff", 72, 4)}</g>");
    }

    IEnumerable<Picture> Background(string name, string scene)
    {
        yield return Draw($"backgrounds/{name}", 1704, 960, Stage, scene);
        yield return Draw($"backgrounds/{name}-small", 355, 200, Stage, scene);
    }

    string OnStage(JsonObject group)
    {
        var theme = ThemeOf(group);
        var members = tables["ArtistData"].Where(artist => artist.Number("group") == group.Number("code32")).Reverse().ToArray();
        var standing = members.Zip(Formations[members.Length], (member, place) => $"""
            <svg x="{place.X}" y="{place.Y}" width="{place.Width}" height="{place.Width * 4 / 3}" viewBox="{Member}">
            {Portrait.Draw(AtHome(theme, member))}</svg>
            """);
        return $"""
            <use href="#city"/><ellipse cx="568" cy="420" rx="420" ry="300" fill="url(#glow)" opacity=".6"/>
            <use href="#disc" {theme.Ground} transform="translate(568 318)"/>{string.Concat(standing)}<use href="#stage-edge"/>
            """;
    }

    IEnumerable<Picture> Names(JsonObject row)
    {
        var (name, theme) = ($"themes/{row.Number("code32")}", Theme.Named(row.Text("~scene")));
        var title = Words(row.Text("analyticsData"), 68, "start");
        if (row.Number("themeTypeCode") > 0)
            foreach (var part in new[] { "ground", "lights_0", "lights_1", "lights_2", "lights_3" })
                yield return Draw($"{name}-{part}", 452, 636, "6 0 228 320", Ground(theme));
        yield return Draw(name, 320, 64, "0 0 320 64", Mark(theme, theme.Ground.Color, 8, 2) + title);
        yield return Draw($"{name}-small", 80, 80, "0 0 120 120", Disc(theme.Ground, 60, 58) + Mark(theme, Cream, 24, 3));
    }

    /// Three classes share a colour and differ in their pips.
    Picture Trophy(JsonObject league)
    {
        var (code, colour) = (league.Number("code"), $"#{league.Text("classColor")[..6]}");
        return Draw($"leagues/{code}", 256, 256, "0 0 128 128", $"""
            {Disc(new("#24308A", "#2E4BC6"), 64, 62)}<use href="#i-rank" color="{colour}" transform="translate(28 22) scale(3)"/>
            <g fill="{colour}" stroke="{Night}" stroke-width="2">{CardFrame.Pips(code % 3 + 1, 64, 108)}</g>
            """);
    }

    static Look In(Theme theme, JsonObject artist) =>
        Look.FromSeed(artist.Number("~seed")).In(theme, artist.Number("group"), artist.Number("~seed"));

    /// In the clothes of the group's own theme, with the eyes that the member is known by.
    static Look AtHome(Theme theme, JsonObject artist) => In(theme, artist) with { Eyes = Look.FromSeed(artist.Number("~seed")).Eyes };

    Theme ThemeOf(JsonObject group) => ThemeOf(group.Number("~theme"));

    Theme ThemeOf(int code) => Theme.Named(tables["ThemeData"].Single(theme => theme.Number("code32") == code).Text("~scene"));

    static string Ground(Theme theme) => $"<use href=\"#bg-{theme.Name}\" {theme.Ground}/>";

    static string Mark(Theme theme, string colour, int place, int scale) =>
        $"<use href=\"#m-{theme.Name}\" color=\"{colour}\" transform=\"translate({place} {place}) scale({scale})\"/>";

    static string Disc(Tint halves, int centre, int radius) => $"""
        <svg x="{centre - radius}" y="{centre - radius}" width="{radius * 2}" height="{radius * 2}" viewBox="-226 -226 452 452">
        <use href="#disc" {halves}/></svg>
        """;

    static string Words(string text, int x, string anchor) => $"""
        <text x="{x}" y="44" text-anchor="{anchor}" font-family="Inter" font-size="36" font-weight="800" fill="{Cream}">{text}</text>
        """;
}
