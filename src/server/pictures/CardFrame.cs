namespace Glimmerix.Server;

/// The frame of a card's grade. It is laid over the card's picture, which shows through its window.
sealed record CardFrame(char Grade, int Pip, string Fill, string Edge)
{
    public static readonly CardFrame[] All =
    [
        new('C', 1, "#B4BCDC", "#566088"), new('B', 2, "#5FD9C2", "#0E7A66"), new('A', 3, "#7DA6FF", "#2150C4"),
        new('S', 4, "#FFCB45", "#A65F00"), new('R', 5, "url(#foil)", "#B0246E"),
    ];

    /// Clients ask for a size by putting its name into the picture's.
    public IEnumerable<Picture> Pictures(string kind, Func<string, int, int, string, string, Picture> draw)
    {
        var name = $"frames/{kind}{char.ToLowerInvariant(Grade)}";
        var whole = $"""
            <g mask="url(#opening)"><use href="#frame" fill="{Fill}"/></g><use href="#edge" color="{Edge}"/>
            <g transform="translate(-10 -10)"><use href="#badge" fill="{Fill}" color="{Edge}"/>
            <g font-family="Inter" font-size="30" font-weight="900" font-style="italic" text-anchor="middle" fill="#1A1B3F">
            <text x="27" y="35">{Grade}</text></g></g>
            <g fill="{Edge}" stroke="#FFF8EE" stroke-width="2">{Pips(Pip, 98, 288)}</g>
            """;
        var small = $"<use href=\"#mini-frame\" fill=\"none\" stroke=\"{Fill}\" stroke-width=\"4\" transform=\"translate(3 3)\"/>";
        yield return draw($"{name}_Large", 432, 632, "-10 -14 216 316", whole);
        yield return draw($"{name}_Zoom", 432, 632, "-10 -14 216 316", whole);
        yield return draw($"{name}_Small", 180, 228, "0 0 90 114", small);
        yield return draw($"{name}_Collection", 180, 228, "0 0 90 114", small);
    }

    /// So many diamonds in a row around a point.
    public static string Pips(int count, int x, int y) =>
        string.Concat(Enumerable.Range(0, count).Select(pip => $"<use href=\"#pip\" x=\"{x + 18 * pip - 9 * (count - 1)}\" y=\"{y}\"/>"));
}
