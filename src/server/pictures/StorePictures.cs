/*
 * Collects the store's pictures from two sources: file names found in the cells of tables, and
 * rows that have words to show. Pictures finds the names with Recipe, drops repeats and hands each
 * to Draw, which picks a composition by the name's parts. Banner, Strip and Preview run once for
 * each language, because their words differ. EventPictures lends the ticket shape, the stars and
 * the texts, while Cast finds members by code. ThingsIn reads the same names without drawing, to
 * tell which goods a file shows, so its patterns have to keep step with those of Draw.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Glimmerix.Server;

/// <summary>
/// The store's pictures. A cell's file name says what is to be drawn, and each is served under both languages:
///
///     @store/heap-diamond-gift.png    these goods, the first in front
///     @store/ground-tide.png          a large tile in a scene's colours; after "-MEMBER", with that member on it
///     @store/offer-tide-2001-gift.png a member in a round window on a scene, and goods before them
///     @store/poster-tide-2001.png     the head of a description
///
/// Banners have words, and are drawn from the ~title, ~slogan, ~scene, ~cast and ~prizes of their rows.
/// </summary>
sealed partial class StorePictures(Drawings drawings, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    /// <summary>
    /// Set on the group around the texts. A text with a fill of its own overrides the cream.
    /// </summary>
    const string Words = "font-family=\"Inter\" fill=\"#FFF8EE\"";

    static readonly string[] languages = ["koKR", "enUS"];

    /// <summary>For each number of things: the middle and the scale of each, on a square of 100.</summary>
    static readonly (int X, int Y, double Scale)[][] heaps =
    [
        [(50, 50, 2.3)],
        [(38, 60, 1.9), (66, 40, 1.6)],
        [(50, 64, 1.8), (27, 42, 1.4), (73, 40, 1.4)],
        [(50, 68, 1.7), (22, 56, 1.25), (78, 56, 1.25), (50, 28, 1.35)],
        [(50, 70, 1.6), (20, 66, 1.15), (80, 66, 1.15), (33, 32, 1.2), (67, 32, 1.2)],
    ];

    readonly EventPictures events = new(drawings, tables);
    readonly Cast people = new(tables);

    /// <summary>
    /// A recipe is drawn once, and the copies for the two languages differ only in name. Cells of
    /// other kinds, numbers among them, are turned into text and fall out because Recipe doesn't
    /// match them.
    /// </summary>
    public IEnumerable<Picture> Pictures() =>
    [
        .. tables.Where(static table => table.Key.Contains("Store") || table.Key == "CashPurchaseEventData")
            .SelectMany(static table => table.Value).SelectMany(static row => row).Select(static cell => Recipe().Match($"{cell.Value}"))
            .Where(static match => match.Success).Select(static match => match.Groups[1].Value).Distinct().Select(Draw)
            .SelectMany(static picture => languages.Select(language => picture with { Name = $"{picture.Name}_{language}" })),
        .. languages.Select(Preview),
        .. tables["StoreHomeData"].SelectMany(row => languages.Select(language => Banner(row, language))),
        .. tables["StoreMenuData"].Where(static row => row.Has("~slogan"))
            .SelectMany(row => languages.Select(language => Strip(row, language))),
    ];

    /// <summary>The drawings of goods that a file's name asks for.</summary>
    public static IEnumerable<string> ThingsIn(string file) => Recipe().Match($"@{file}").Groups[1].Value.Split('-') switch
    {
        ["heap", .. var goods] => goods.Select(static good => $"c-{good}"),
        ["offer", _, _, .. var goods] => goods.Select(static good => $"c-{good}"),
        _ => [],
    };

    /// <summary>
    /// The order of the cases matters, since the last pattern takes whatever has at least two
    /// parts. "offer-tide-2001-gift" gives the scene tide, the member 2001 and the goods [gift].
    /// Parts that stand for members must be whole numbers, or int.Parse throws.
    /// </summary>
    Picture Draw(string recipe) => recipe.Split('-') switch
    {
        ["heap", .. var goods] => drawings.Draw($"store/{recipe}", 300, 300, "0 0 100 100", Heap(goods)),
        ["offer", var scene, var member, .. var goods] =>
            drawings.Draw($"store/{recipe}", 400, 400, "0 0 100 100", Offer(Theme.Named(scene), int.Parse(member), goods)),
        ["ground", var scene, .. var member] =>
            drawings.Draw($"store/{recipe}", 375, 615, "0 0 250 410", Ground(Theme.Named(scene), member)),
        [_, var scene, .. var cast] => events.Draw($"store/{recipe}", 524, 170, EventPictures.Ticket(
            524, 170, EventPictures.Evening(524, 170) + events.Stars(Theme.Named(scene), [.. cast.Select(int.Parse)], 262, 190, 150, 120))),
        _ => throw new ContentException($"The store has no picture {recipe}."),
    };

    /// <summary>
    /// There are places for one to five goods; another number throws. Reverse draws the first one
    /// last and so in front. For "diamond-gift", the gift is drawn first at (66, 40), then the
    /// diamond over it at (38, 60). The inner translate moves the middle of a 32-unit drawing to
    /// the origin, so that it scales about its middle.
    /// </summary>
    static string Heap(string[] goods) =>
        string.Concat(goods.Zip(heaps[goods.Length - 1], static (good, place) => FormattableString.Invariant(
        $"""<use href="#c-{good}" transform="translate({place.X} {place.Y}) scale({place.Scale}) translate(-16 -16)"/>""")).Reverse());

    /// <summary>
    /// The goods come after the clipped group, so the round window doesn't cut them. At scale .9 a
    /// portrait is 216 wide, and the shift of 12 centres it in 240.
    /// </summary>
    string Offer(Theme theme, int member, string[] goods) => $"""
        <clipPath id="offer-window"><circle cx="46" cy="48" r="45"/></clipPath>
        <g clip-path="url(#offer-window)"><svg width="92" height="122" viewBox="0 0 240 320">{theme.Backdrop}
        <g transform="translate(12 -6) scale(.9)">{Portrait.Draw(Cast.In(theme, people.Member(member)))}</g></svg></g>
        <g transform="translate(46 49) scale(.55)">{Heap(goods)}</g>
        """;

    /// <summary>
    /// Without a member the tile is just the scene. The slanted panel is drawn afterwards and
    /// covers the lower part of whoever stands there; a stripe 5 units high follows its upper edge.
    /// </summary>
    string Ground(Theme theme, string[] member) => EventPictures.Ticket(250, 410, $"""
        <svg width="250" height="333" viewBox="0 0 240 320">{theme.Backdrop}
        {string.Concat(member.Select(code => Standing(theme, int.Parse(code))))}</svg>
        <path d="M0 240L250 212V410H0z" fill="#1F2970"/><path d="M0 240L250 212v5L0 245z" fill="{theme.Ground.Fill}"/>
        """);

    string Standing(Theme theme, int member) => $"""
        <g transform="translate(24 -10) scale(.8)">{Portrait.Draw(Cast.In(theme, people.Member(member)))}</g>
        """;

    /// <summary>
    /// The shade starts at 260 and lies over the stars but under the goods and the words, which
    /// keeps the lines at 322 and 358 legible. The cells ~title and ~slogan hold codes of texts,
    /// not the words themselves.
    /// </summary>
    Picture Banner(JsonObject row, string language) => events.Draw($"store/banner-{row.Code()}_{language}", 782, 390, $"""
        {EventPictures.Ticket(782, 390, EventPictures.Evening(782, 390)
            + events.Stars(Theme.Named(row.Text("~scene")), row.Numbers("~cast"), 540, 390, 270, 130)
            + """<path d="M0 260H782V390H0z" fill="url(#event-shade)"/>""")}
        {EventPictures.Goods(row, 96, 120, 3.2)}
        <g {Words}>{events.Headline(row.Number("~title"), language, 44, 322, 44)}
        <text x="44" y="358" font-size="20" font-weight="700" fill="#FFE08A">{events.Say(row.Number("~slogan"), language)}</text></g>
        """);

    Picture Strip(JsonObject row, string language) => events.Draw($"store/strip-{row.Code()}_{language}", 300, 36, $"""
        <rect width="300" height="36" rx="18" fill="#FFE08A"/><use href="#c-gift" transform="translate(10 5) scale(.8)"/>
        <g {Words}>
        <text x="42" y="23" font-size="13" font-weight="800" fill="#1A1B3F">{events.Say(row.Number("~slogan"), language)}</text></g>
        """, sharpness: 2);

    Picture Preview(string language) => events.Draw($"store/preview_{language}", 112, 30, $"""
        <rect width="112" height="30" rx="15" fill="#FFF8EE"/><g {Words}>
        <text x="56" y="20" text-anchor="middle" font-size="14" font-weight="800"
        fill="#1A1B3F">{events.Say(LetterTexts.LookInside, language)}</text></g>
        """, sharpness: 2);

    /// <summary>
    /// The first group is the recipe without folder and ending. ThingsIn puts the @ in front
    /// itself, and a file that doesn't match gives an empty group and so no goods. A new kind of
    /// picture needs its word here as well as a case in Draw.
    /// </summary>
    [GeneratedRegex(@"^@store/((?:heap|ground|offer|poster)-[\w-]+)\.png$")]
    private static partial Regex Recipe();
}
