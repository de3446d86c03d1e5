/*
 * Builds the SVG text of the frames for all five grades, and hands it to CardSize.Draw under the
 * names that clients ask for. Pictures makes eight pictures a grade, four names with and without
 * pearls, from two drawings, Large and Small, which share Border and Badge. Shapes such as #pip,
 * #badge and #foil are only referred to here, so the document around them must define them.
 */
namespace Glimmerix.Server;

/// <summary>The frame of a card's grade. It is laid over the card's picture, which shows through its window.</summary>
sealed record CardFrame(char Grade, int Pip, string Fill, string Edge)
{
    /// <summary>
    /// Pip is the number of diamonds and also decides on wings: from 4 on, so for S and R. Fill may
    /// be a reference like url(#foil), so it fits only where SVG takes a paint.
    /// </summary>
    public static readonly CardFrame[] All =
    [
        new('C', 1, "#B4BCDC", "#566088"), new('B', 2, "#5FD9C2", "#0E7A66"), new('A', 3, "#7DA6FF", "#2150C4"),
        new('S', 4, "#FFCB45", "#A65F00"), new('R', 5, "url(#foil)", "#B0246E"),
    ];

    /// <summary>Clients ask for a size by putting its name into the picture's. Limited themes have pearls on their frames.</summary>
    public IEnumerable<Picture> Pictures(Drawings drawings) =>
        from isLimited in new[] { false, true }
        from kind in new[] { "Large", "Zoom", "Small", "Collection" }
        let size = kind is "Large" or "Zoom" ? CardSize.Large : CardSize.Small
        select size.Draw(
            drawings, $"frames/{(isLimited ? "limited-" : "")}{char.ToLowerInvariant(Grade)}_{kind}",
            size == CardSize.Large ? Large(isLimited) : Small(isLimited), size.Margin, size.Margin);

    /// <summary>For a card in 3D, whose face has square corners and bears no name.</summary>
    public string Window => $"""
        <rect x="1" y="1" width="224" height="316" rx="10" fill="none" stroke="{Edge}" stroke-width="13"/>
        <rect x="1" y="1" width="224" height="316" rx="10" fill="none" stroke="{Fill}" stroke-width="9"/>
        <g transform="translate(-12 -12)">{Badge}</g><g fill="{Edge}" stroke="#FFF8EE" stroke-width="2">{Pips(Pip, 113, 317)}</g>
        """;

    /// <summary>So many diamonds in a row around a point.</summary>
    public static string Pips(int count, int x, int y) =>
        string.Concat(Enumerable.Range(0, count).Select(pip => $"<use href=\"#pip\" x=\"{x + 18 * pip - 9 * (count - 1)}\" y=\"{y}\"/>"));

    /// <summary>
    /// Later shapes cover earlier ones, so badge and diamonds come last. The name plate is cream
    /// first, as the fill at a quarter of its opacity would let the card's picture through.
    /// </summary>
    string Large(bool isLimited) => $"""
        <path d="M8 266H218V296L204 311H22L8 296z" fill="#FFF8EE"/><path d="M8 266H218V296L204 311H22L8 296z" fill="{Fill}" opacity=".25"/>
        <path d="M8 266H218" stroke="{Edge}" stroke-width="2"/>{Border(CardSize.Large, 8, isLimited)}
        <path d="M62 4H112M122 4H125" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity=".9"/>
        {(Pip < 4 ? "" : $"""<g fill="{Fill}" stroke="{Edge}" stroke-width="1.5"><use href="#wings"/></g>""")}
        <g transform="translate(-10 -10)">{Badge}</g><g fill="{Edge}" stroke="#FFF8EE" stroke-width="2">{Pips(Pip, 113, 315)}</g>
        """;

    string Small(bool isLimited) => $"""{Border(CardSize.Small, 4, isLimited)}<g transform="translate(-5 -5) scale(.56)">{Badge}</g>""";

    /// <summary>
    /// Both outlines are in one path, so that the even-odd rule fills the band between them and
    /// leaves the window open. Dashes of almost no length with round caps become pearls: at width
    /// 8, a white dot of 7 on a coloured one of 9 leaves a rim of 1.
    /// </summary>
    string Border(CardSize size, int width, bool hasPearls) => $"""
        <path d="{size.Ticket(0)}{size.Ticket(width)}" fill="{Fill}" fill-rule="evenodd"/>
        <path d="{size.Ticket(width)}" fill="none" stroke="{Edge}" stroke-width="{width / 4}"/>
        """ + (!hasPearls ? "" : $"""
        <g fill="none" stroke-linecap="round" stroke-dasharray=".01 {width + 5}">
        <path d="{size.Ticket(width / 2)}" stroke="{Edge}" stroke-width="{width + 1}"/>
        <path d="{size.Ticket(width / 2)}" stroke="#fff" stroke-width="{width - 1}"/></g>
        """);

    public string Badge => $"""
        <use href="#badge" fill="{Fill}" color="{Edge}"/>
        <text x="27" y="35" font-family="Inter" font-size="30" font-weight="900" font-style="italic" text-anchor="middle"
        fill="#1A1B3F">{Grade}</text>
        """;
}
