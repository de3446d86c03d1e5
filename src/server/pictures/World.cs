/*
 * Turns rows of the tables into pictures of members, groups, covers, lobby backgrounds, profiles
 * and icons. Pictures is the way in: it goes through the tables one after another and hands their
 * rows to a method that yields one or more pictures. Cast decides which theme a member or group
 * belongs to, and Portrait draws the person. OnStage composes a whole group, for the book picture
 * and for the backgrounds, and Continued widens the sky behind it beyond the stage. Rows and
 * drawings depend on each other by name, so a new cover or theme needs its drawings too.
 */
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>Composes the pictures of the game's world from the drawings, for the members, groups and songs that the tables list.</summary>
sealed class World(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    const string Cream = "#FFF8EE";
    const string Night = "#0C1034";
    const string Ink = "#1A1B3F";
    /// <summary>
    /// Scaled first, then moved: the middle of the stage goes from 568 to about 444, and its lower
    /// edge from 640 to about 625.
    /// </summary>
    const string BesideTheMenu = "translate(-22 100) scale(.82)";
    const string Stage = "0 0 1136 640";

    /// <summary>The stage and a third more in both directions, which windows of 4:3 or 21:9 show.</summary>
    const string StageAndMargin = "-189.333 -106.667 1514.667 853.333";

    // Where the members of a group stand: x, y and width, back row first. Every face stays visible.
    static readonly Dictionary<int, (int X, int Y, int Width)[]> formations = new()
    {
        [1] = [(393, 120, 350)],
        [2] = [(293, 140, 330), (513, 140, 330)],
        [3] = [(231, 174, 304), (601, 174, 304), (403, 152, 330)],
        [4] = [(183, 196, 280), (673, 196, 280), (323, 160, 320), (493, 160, 320)],
        [5] = [(114, 208, 268), (754, 208, 268), (251, 174, 304), (581, 174, 304), (403, 152, 330)],
        [6] = [(55, 216, 256), (825, 216, 256), (193, 190, 280), (663, 190, 280), (331, 162, 310), (495, 162, 310)],
        [7] = [(76, 236, 236), (824, 236, 236), (176, 212, 256), (704, 212, 256), (288, 186, 280), (568, 186, 280), (414, 164, 308)],
    };

    readonly Cast cast = new(tables);

    /// <summary>
    /// Covers and icons can occur in several rows, so repeats are dropped before drawing. An empty
    /// ~drawing means that the row needs no icon.
    /// </summary>
    public IEnumerable<Picture> Pictures() =>
    [
        .. new CardPictures(drawings, tables).Pictures(),
        .. tables["ArtistData"].SelectMany(Member),
        .. tables["GroupData"].SelectMany(Group),
        .. tables["MajorGroupData"].Select(MajorEmblem),
        .. tables["LobbyBgData"].SelectMany(Background),
        .. tables["ProfileData"].Where(static row => row.Has("~theme")).Select(ThemedPicture),
        .. tables["MusicData"].Select(static song => song.Text("~cover")).Distinct().SelectMany(Song),
        .. tables["ExtraResourceData"].Select(static row => row.Text("~drawing")).Distinct().Except([""])
            .Select(drawing => drawings.Draw($"icons/{drawing}", 128, 128, "0 0 32 32", $"<use href=\"#{drawing}\"/>")),
    ];

    IEnumerable<Picture> Member(JsonObject member)
    {
        string name = $"members/{member.Code()}";
        Theme theme = cast.HomeOf(member.Number("group"));
        // The square is cut from the portrait's 240 by 320, centred on 120 across and 140 down.
        // ThemedPicture uses the same cut, so both kinds of profile picture match in size and
        // position.
        yield return drawings.Draw(name, 192, 192, "34 54 172 172", theme.Backdrop + Portrait.Draw(cast.AtHome(member)));
        yield return drawings.Draw($"{name}-name", 240, 56, "0 0 240 56", Words(member.Text("artistName"), 2, 41, "start", Ink));
        yield return drawings.Draw($"{name}-name-zoom", 320, 64, "0 0 320 64", Words(member.Text("artistName"), 160, 44, "middle", Cream));
    }

    IEnumerable<Picture> Group(JsonObject group)
    {
        string name = $"groups/{group.Code()}";
        Theme theme = cast.HomeOf(group.Code());
        // The disc leaves a margin of 4 units. The mark starts 56 from the left and top, and at
        // scale 6 one of 24 units ends 56 from the other side.
        yield return drawings.Draw(name, 256, 256, "0 0 256 256", Disc(theme.Ground, 128, 124) + Mark(theme, 56, 56, 6));
        // The middle of the stage at 3:2, the proportions of 720 by 480: 88 units are left out on
        // either side.
        yield return drawings.Draw($"{name}-book", 720, 480, "88 0 960 640", OnStage(group));
    }

    /// <summary>Each half of the disc is one of its first two groups.</summary>
    Picture MajorEmblem(JsonObject major)
    {
        // Takes the groups in the order of GroupData. Fewer than two make the lines below throw,
        // and further ones don't show.
        Theme[] halves = [.. tables["GroupData"].Where(group => group.Number("majorGroupCode") == major.Code())
            .Select(group => cast.HomeOf(group.Code()))];
        // Joins the main colours of two themes into one Tint, so the second group's takes the
        // place of the second colour.
        string disc = Disc(new(halves[0].Ground.Fill, halves[1].Ground.Fill), 128, 124);
        return drawings.Draw($"groups/major-{major.Code()}", 256, 256, "0 0 256 256",
            disc + Mark(halves[0], 26, 80, 4) + Mark(halves[1], 134, 80, 4));
    }

    IEnumerable<Picture> Song(string cover)
    {
        yield return drawings.Draw($"albums/{cover}", 400, 400, "0 0 80 80", $"<use href=\"#al-{cover}\"/>");
        yield return drawings.Draw($"stages/{cover}", 1136, 1136, "0 0 1136 1136", $"<use href=\"#stage-{cover}\"/>");
    }

    IEnumerable<Picture> Background(JsonObject row)
    {
        // If no group has the row's groupID, the background shows the city, audience and floor
        // without members. Without a ~theme the group wears its own clothes.
        string scene = tables["GroupData"].Find(group => group.Code() == row.Number("groupID")) is { } shown
            ? OnStage(shown, row.Has("~theme") ? cast.Theme(row.Number("~theme")) : null, row.Text("~sky"), BesideTheMenu)
            : Continued("<use href=\"#high-city\"/><use href=\"#audience\"/><use href=\"#floor\"/>");
        // At 1.5 pixels to a unit, the stage itself takes up the middle 1704 by 960 pixels. The
        // small picture shows the stage alone.
        yield return drawings.Draw(NameIn(row, "bgImageLarge"), 2272, 1280, StageAndMargin, scene);
        yield return drawings.Draw(NameIn(row, "bgImageSmall"), 528, 297, Stage, scene);
    }

    Picture ThemedPicture(JsonObject row)
    {
        Theme theme = cast.Theme(row.Number("~theme"));
        string portrait = Portrait.Draw(Cast.In(theme, cast.Member(row.Number("artistCode"))));
        return drawings.Draw(NameIn(row, "profileImage"), 192, 192, "34 54 172 172", theme.Backdrop + portrait);
    }

    /// <summary>The picture that a cell asks for as "@NAME.png".</summary>
    static string NameIn(JsonObject row, string column) => Path.ChangeExtension(row.Text(column)[1..], null);

    /// <summary>A group on stage, in the clothes of a theme or their own, under the sky of a song's cover or the city's.</summary>
    string OnStage(JsonObject group, Theme? theme = null, string sky = "", string moved = "scale(1)")
    {
        // Formations list the front place last, so the order is turned round: the group's first
        // member gets that place and is drawn over the others.
        JsonObject[] members = cast.MembersOf(group).Reverse().ToArray();
        // Only groups of one to seven have a formation; another size throws. Heights are whole
        // numbers, rounded down: a width of 350 gives 466.
        IEnumerable<string> standing = members.Zip(formations[members.Length], (member, place) => $"""
            <svg x="{place.X}" y="{place.Y}" width="{place.Width}" height="{place.Width * 4 / 3}" viewBox="0 0 240 320">
            {Portrait.Draw(theme is null ? cast.AtHome(member) : Cast.In(theme, member))}</svg>
            """);
        // A cover's stage is 1136 square. Moved up by 300, it spans -300 to 836 and so fills the
        // margin above and below. The mirrored copies overlap it by 2 units. Stretched 4 times,
        // the 189 units of margin at a side show only about 48 of the sky's own.
        string behind = sky == "" ? Continued("<use href=\"#high-city\"/>") : Continued($"<use href=\"#stage-{sky}\" y=\"-300\"/>", 4);
        // The stage's edge comes last and outside the moved group, so it stays in place and in
        // front when the members step beside the menu.
        return $"""
            {behind}<g transform="{moved}"><ellipse cx="568" cy="420" rx="420" ry="300" fill="url(#glow)" opacity=".6"/>
            <use href="#disc" {(theme ?? cast.HomeOf(group.Code())).Ground} transform="translate(568 318)"/>
            {string.Concat(standing)}</g><use href="#stage-edge"/>
            """;
    }

    /// <summary>
    /// Continues a sky on both sides with mirrored copies, which reach a little below it so that the joins don't show. If they are
    /// stretched, they show only the sky's rim, and no second sun.
    /// </summary>
    static string Continued(string sky, int stretch = 1) => $"""
        <g transform="matrix(-{stretch} 0 0 1 2 0)">{sky}</g>
        <g transform="matrix(-{stretch} 0 0 1 {1134 + 1136 * stretch} 0)">{sky}</g>{sky}
        """;

    static string Mark(Theme theme, int x, int y, int scale) =>
        $"<use href=\"#m-{theme.Name}\" color=\"{Cream}\" transform=\"translate({x} {y}) scale({scale})\"/>";

    /// <summary>
    /// The disc is drawn around the origin, and this viewBox fits 226 units to the given radius.
    /// Subtracting the radius from the centre gives the corner that a nested svg needs.
    /// </summary>
    static string Disc(Tint halves, int centre, int radius) => $"""
        <svg x="{centre - radius}" y="{centre - radius}" width="{radius * 2}" height="{radius * 2}" viewBox="-226 -226 452 452">
        <use href="#disc" {halves}/></svg>
        """;

    /// <summary>
    /// The y is the line on which the letters stand, not their top. The anchor decides whether x is
    /// the start or the middle of the text.
    /// </summary>
    static string Words(string text, int x, int y, string anchor, string colour) => $"""
        <text x="{x}" y="{y}" text-anchor="{anchor}" font-family="Inter" font-size="36" font-weight="800" fill="{colour}">{text}</text>
        """;
}
