/*
 * Makes one picture for each pair of help page and language column. The cell is split into lines,
 * each turned into markup with the fonts of its language, and set beside a portrait of the page's
 * member in the theme of their group.
 */
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>The pages of the help: a member on the left, a title and numbered lines on paper. Each is drawn in every language.</summary>
sealed class HelpPages(Drawings drawings, IEnumerable<JsonObject> pages, IReadOnlyDictionary<string, List<JsonObject>> tables)
{
    readonly Cast cast = new(tables);

    public IEnumerable<Picture> Pictures() =>
        from page in pages
        from language in page.Where(static cell => TextTable.IsLanguage(cell.Key))
        select new Picture(
            $"help/{page.Text("page")}-{language.Key[..2]}", 1632, 720,
            drawings.Document(1632, 720, "0 0 1088 480", Draw(page.Number("member"), Lines(page, language.Key))));

    /// <summary>
    /// The first line becomes the title, the rest the numbered ones. Split gives at least one, so
    /// an empty text still has a title to draw. Lettering encodes the words, so they must not be
    /// encoded again.
    /// </summary>
    static string[] Lines(JsonObject page, string language) =>
        [.. page.Text(language).Split('\n').Select(line => Lettering.Set(line, language))];

    string Draw(int code, string[] lines)
    {
        JsonObject member = cast.Member(code);
        Theme theme = cast.HomeOf(member.Number("group"));
        string portrait =
            $"""<svg width="324" height="432" viewBox="0 0 240 320">{theme.Backdrop}{Portrait.Draw(Cast.In(theme, member))}</svg>""";
        return $"""
            <path d="M16 0H1072a16 16 0 0 0 16 16V464a16 16 0 0 0-16 16H16a16 16 0 0 0-16-16V16a16 16 0 0 0 16-16z" fill="#FFF8EE"/>
            <g transform="translate(24 24)">{EventPictures.Ticket(324, 432, portrait)}</g>
            <path d="M384 28V456" stroke="#1A1B3F" stroke-opacity=".35" stroke-width="3" stroke-linecap="round" stroke-dasharray="0 12"/>
            <g font-family="Inter" fill="#1A1B3F">
            <text x="424" y="104" font-size="40" font-weight="800">{lines[0]}</text>
            {string.Concat(lines.Skip(1).Select(Line))}</g>
            """;
    }

    /// <summary>
    /// Lines stand 92 apart: the third has its circle at 184 + 2 * 92 = 368. A fourth would be at
    /// 460 and, with its radius of 20, touch the lower edge at 480.
    /// </summary>
    static string Line(string text, int index) => $"""
        <circle cx="444" cy="{184 + index * 92}" r="20" fill="#FFC53D"/>
        <text x="444" y="{191 + index * 92}" font-size="20" font-weight="800" text-anchor="middle">{index + 1}</text>
        <text x="484" y="{192 + index * 92}" font-size="24" font-weight="500">{text}</text>
        """;
}
