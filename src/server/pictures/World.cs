using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// Composes the pictures of the game's world from the drawings, for the members, groups and songs that the tables list.
sealed class World(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    const string Cream = "#FFF8EE";
    const string Night = "#0C1034";

    static readonly (char Letter, string Fill, string Edge)[] Grades =
    [
        ('c', "#B4BCDC", "#566088"), ('b', "#5FD9C2", "#0E7A66"), ('a', "#7DA6FF", "#2150C4"), ('s', "#FFCB45", "#A65F00"),
        ('r', "url(#foil)", "#B0246E"),
    ];

    // Where the members of a group stand behind each other: x, y and width, back row first.
    static readonly Dictionary<int, (int X, int Y, int Width)[]> Formations = new()
    {
        [4] = [(183, 196, 280), (673, 196, 280), (323, 160, 320), (493, 160, 320)],
        [5] = [(114, 208, 268), (754, 208, 268), (251, 174, 304), (581, 174, 304), (403, 152, 330)],
        [6] = [(55, 216, 256), (825, 216, 256), (193, 190, 280), (663, 190, 280), (331, 162, 310), (495, 162, 310)],
    };

    public IEnumerable<Picture> Pictures() =>
    [
        .. tables["ArtistData"].SelectMany(Member),
        .. tables["GroupData"].SelectMany(Group),
        .. Theme.All.SelectMany(ThemeNames),
        .. Grades.SelectMany(Frames),
        .. Albums(),
        .. Icons(),
        .. tables["LeagueWeeklyInfoData"].Select(Trophy),
        Draw("backgrounds/city", 1704, 960, "0 0 1136 640", City + Crowd),
        Draw("backgrounds/city-small", 355, 200, "0 0 1136 640", City + Crowd),
    ];

    Picture Draw(string name, int width, int height, string viewBox, string body) =>
        new(name, width, height, drawings.Document(width, height, viewBox, body));

    IEnumerable<Picture> Member(JsonObject artist)
    {
        var code = artist.Number("code32");
        var seed = artist.Number("~seed");
        var group = artist.Number("group");
        var own = Theme.Named(GroupRow(group).Text("~theme"));
        var name = artist.Text("artistName");
        foreach (var theme in Theme.All)
        {
            var card = Ground(theme) + Portrait.Draw(Look.FromSeed(seed).In(theme, group, seed));
            yield return Draw($"cards/{code}-{theme.Name}", 480, 640, "0 0 240 320", card);
            yield return Draw($"cards/{code}-{theme.Name}-small", 237, 303, "41 45 158 202", card);
        }

        var portrait = Portrait.Draw(AtHome(artist, own));
        var shadow = $"{Ground(own)}{portrait}<path d=\"M0 0H240V320H0z\" fill=\"{Night}\" opacity=\".78\"/>";
        yield return Draw($"members/{code}", 192, 192, "34 54 172 172", Ground(own) + portrait);
        yield return Draw($"members/{code}-missing", 480, 640, "0 0 240 320", shadow);
        yield return Draw($"members/{code}-missing-small", 237, 303, "41 45 158 202", shadow);
        yield return Draw($"members/{code}-name", 320, 64, "0 0 320 64", Words(name, 160, 44, 40, "middle"));
    }

    IEnumerable<Picture> Group(JsonObject group)
    {
        var code = group.Number("code32");
        var theme = Theme.Named(group.Text("~theme"));
        yield return Draw($"groups/{code}", 256, 256, "0 0 256 256", $"""
            {Disc(theme, 128, 128, 124)}
            <use href="#m-{theme.Name}" color="{Cream}" transform="translate(56 56) scale(6)"/>
            """);
        yield return Draw($"groups/{code}-book", 480, 320, "0 40 240 160", $"""
            {Ground(theme)}<use href="#m-{theme.Name}" color="#fff" opacity=".5" transform="translate(72 72) scale(4)"/>
            """);

        var members = tables["ArtistData"].Where(artist => artist.Number("group") == code).ToArray();
        var stage = $"""
            {City}
            <ellipse cx="568" cy="420" rx="420" ry="300" fill="url(#glow)" opacity=".6"/>
            {Disc(theme, 568, 318, 226)}
            {string.Concat(members.Reverse().Zip(Formations[members.Length], (member, place) => Standing(member, place, theme)))}
            {Stage}
            """;
        yield return Draw($"backgrounds/{code}", 1704, 960, "0 0 1136 640", stage);
        yield return Draw($"backgrounds/{code}-small", 355, 200, "0 0 1136 640", stage);
    }

    static string Standing(JsonObject member, (int X, int Y, int Width) place, Theme theme) => $"""
        <svg x="{place.X}" y="{place.Y}" width="{place.Width}" height="{place.Width * 4 / 3}" viewBox="0 0 240 320">{Portrait.Draw(AtHome(member, theme))}</svg>
        """;

    /// In the group's own clothes, with the eyes that the member is known by.
    static Look AtHome(JsonObject member, Theme theme)
    {
        var seed = member.Number("~seed");
        var look = Look.FromSeed(seed);
        return look.In(theme, member.Number("group"), seed) with { Eyes = look.Eyes };
    }

    IEnumerable<Picture> ThemeNames(Theme theme)
    {
        var name = char.ToUpperInvariant(theme.Name[0]) + theme.Name[1..];
        yield return Draw($"themes/{theme.Name}", 320, 64, "0 0 320 64",
            $"<use href=\"#m-{theme.Name}\" color=\"{theme.Ground.Color}\" transform=\"translate(8 8) scale(2)\"/>{Words(name, 68, 44, 34, "start")}");
        yield return Draw($"themes/{theme.Name}-small", 48, 48, "0 0 48 48",
            $"{Disc(theme, 24, 24, 23)}<use href=\"#m-{theme.Name}\" color=\"{Cream}\" transform=\"translate(9.600 9.600) scale(1.200)\"/>");
    }

    /// Frames are laid over a card's picture, which shows through their window. Clients add the size to the name themselves.
    IEnumerable<Picture> Frames((char Letter, string Fill, string Edge) grade)
    {
        var pips = string.Concat(Enumerable.Range(0, Array.IndexOf(Grades, grade) + 1)
            .Select(pip => $"<use href=\"#pip\" x=\"{98 + 18 * pip - 9 * Array.IndexOf(Grades, grade)}\" y=\"288\"/>"));
        var badge = $"""
            <g transform="translate(-10 -10)"><use href="#badge" fill="{grade.Fill}" color="{grade.Edge}"/>
            <text x="27" y="35" text-anchor="middle" font-family="Inter" font-size="30" font-weight="900" font-style="italic" fill="#1A1B3F">{char.ToUpperInvariant(grade.Letter)}</text></g>
            """;
        var large = $"""
            <mask id="hole"><path d="M-20 -20H216V316H-20z" fill="#fff"/><use href="#window" fill="#000" transform="translate(8 8)"/></mask>
            <g mask="url(#hole)"><use href="#frame" fill="{grade.Fill}"/></g>
            <use href="#edge" color="{grade.Edge}"/>{badge}<g fill="{grade.Edge}" stroke="{Cream}" stroke-width="2">{pips}</g>
            """;
        var small = $"<use href=\"#mini-frame\" fill=\"none\" stroke=\"{grade.Fill}\" stroke-width=\"4\" transform=\"translate(3 3)\"/>";
        yield return Draw($"frames/{grade.Letter}_Large", 432, 632, "-10 -14 216 316", large);
        yield return Draw($"frames/{grade.Letter}_Zoom", 432, 632, "-10 -14 216 316", large);
        yield return Draw($"frames/{grade.Letter}_Small", 180, 228, "0 0 90 114", small);
        yield return Draw($"frames/{grade.Letter}_Collection", 180, 228, "0 0 90 114", small);
    }

    IEnumerable<Picture> Albums() => tables["MusicData"].Select(song => song.Text("~cover"))
        .Select(cover => Draw($"albums/{cover}", 400, 400, "0 0 80 80", $"<use href=\"#al-{cover}\"/>"));

    IEnumerable<Picture> Icons() => tables["ExtraResourceData"].Select(row => row.Text("~drawing")).Where(id => id.Length > 0).Distinct()
        .Select(id => Draw($"icons/{id}", 128, 128, "0 0 32 32", $"<use href=\"#{id}\"/>"));

    /// Three classes share a colour and differ in their pips.
    Picture Trophy(JsonObject league)
    {
        var code = league.Number("code");
        var colour = $"#{league.Text("classColor")[..6]}";
        var pips = string.Concat(Enumerable.Range(0, code % 3 + 1).Select(pip => $"<use href=\"#pip\" x=\"{64 + 18 * pip - 9 * (code % 3)}\" y=\"108\"/>"));
        return Draw($"leagues/{code}", 256, 256, "0 0 128 128", $"""
            {Disc("#24308A", "#2E4BC6", 64, 64, 62)}<use href="#i-rank" color="{colour}" transform="translate(28 22) scale(3)"/>
            <g fill="{colour}" stroke="{Night}" stroke-width="2">{pips}</g>
            """);
    }

    JsonObject GroupRow(int code) => tables["GroupData"].Single(group => group.Number("code32") == code);

    static string Ground(Theme theme) => $"<use href=\"#bg-{theme.Name}\" {theme.Ground}/>";

    /// Split into the theme's two colours.
    static string Disc(Theme theme, int x, int y, int radius) => Disc(theme.Ground.Fill, theme.Ground.Color, x, y, radius);

    static string Disc(string left, string right, int x, int y, int radius) => $"""
        <svg x="{x - radius}" y="{y - radius}" width="{radius * 2}" height="{radius * 2}" viewBox="-226 -226 452 452">
        <circle r="226" fill="{left}"/><path d="M0 -226a226 226 0 0 1 0 452" fill="{right}"/>
        <circle r="206" fill="none" stroke="{Cream}" stroke-width="3" opacity=".4"/>
        <path d="M-197 -100a220 220 0 0 1 98 -97M-79 -206L-74 -208" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" opacity=".6"/></svg>
        """;

    static string Words(string text, int x, int y, int size, string anchor) =>
        $"<text x=\"{x}\" y=\"{y}\" text-anchor=\"{anchor}\" font-family=\"Inter\" font-size=\"{size}\" font-weight=\"800\" fill=\"{Cream}\">{text}</text>";

    const string City = """
        <rect width="1136" height="640" fill="url(#sky)"/><use href="#stars"/>
        <path d="M180 560L20 0H190zM420 560L350 0H500zM640 560L650 0H820z" fill="url(#beam)"/><use href="#skyline"/>
        """;

    const string Stage = """
        <path d="M0 566Q568 528 1136 566V640H0z" fill="#0C1034"/><path d="M0 566Q568 528 1136 566V576Q568 538 0 576z" fill="#FFC53D"/>
        <path d="M30 600Q568 562 1106 600" fill="none" stroke="#FFE08A" stroke-width="7" stroke-linecap="round" stroke-dasharray=".1 44" opacity=".9"/>
        """;

    const string Crowd = """
        <ellipse cx="568" cy="600" rx="560" ry="200" fill="url(#glow)" opacity=".7"/><use href="#crowd"/>
        <use href="#stick" color="#FFC53D" transform="translate(76 566) rotate(-14)"/><use href="#stick" color="#7FF0DC" transform="translate(212 574) rotate(10)"/>
        <use href="#stick" color="#FFC53D" transform="translate(356 562) rotate(-6)"/><use href="#stick" color="#FF8F8A" transform="translate(500 572) rotate(16)"/>
        <use href="#stick" color="#7FF0DC" transform="translate(636 566) rotate(-12)"/><use href="#stick" color="#FFC53D" transform="translate(774 576) rotate(8)"/>
        <use href="#stick" color="#FF8F8A" transform="translate(918 564) rotate(-9)"/><use href="#stick" color="#7FF0DC" transform="translate(1060 572) rotate(12)"/>
        """;
}
