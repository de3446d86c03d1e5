/*
 * Builds self-contained SVG documents from markup that refers to drawings by id. The first lookup
 * reads the folder once into a dictionary, which is only searched afterwards. Document follows the
 * ids in the markup, then those in each drawing found, and puts the sources into the definitions
 * ahead of the markup. NoteMissing builds the same document to look for ids that nothing in it
 * defines.
 */
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Glimmerix.Engine;

/// <summary>All drawings of the packaged folder "art", by their ids. A drawing may use others, of any file.</summary>
static partial class ArtFiles
{
    static readonly Lazy<Dictionary<string, Drawing>> drawings = new(Read);

    /// <summary>One element of a file's definitions: its source, and the ids that it uses.</summary>
    sealed record Drawing(string Source, string[] Uses);

    public static bool Has(string id) => drawings.Value.ContainsKey(id);

    /// <summary>A whole SVG document of some markup and of all drawings it needs.</summary>
    public static string Document(string markup, Rect area)
    {
        var needed = new List<Drawing>();
        Need(IdsIn(markup));
        var text = new StringBuilder();
        text.Append(FormattableString.Invariant($"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{area.Width}" height="{area.Height}"
            viewBox="{area.X} {area.Y} {area.Width} {area.Height}"><defs>
            """));
        foreach (Drawing drawing in needed)
            text.Append(drawing.Source);

        return text.Append("</defs>").Append(markup).Append("</svg>").ToString();

        void Need(string[] ids)
        {
            foreach (string id in ids)
            {
                // Ids that the markup defines itself, such as its own gradient, are not in the
                // dictionary and are passed over here.
                if (!drawings.Value.TryGetValue(id, out Drawing? drawing) || needed.Contains(drawing))
                    continue;

                // Added before its own uses are followed, so drawings that refer to each other in
                // a circle don't recurse forever.
                needed.Add(drawing);
                Need(drawing.Uses);
            }
        }
    }

    /// <summary>Reports ids that are used, but don't exist. The painter would leave them out without a word.</summary>
    public static void NoteMissing(string markup)
    {
        if (!Missing.IsHeard || !markup.Contains('#'))
            return;

        // Only the ids are read, so the area doesn't matter. The whole document also shows ids
        // missing inside the drawings.
        string document = Document(markup, default);
        foreach (string id in IdsIn(document))
            if (!Has(id) && !document.Contains($"id=\"{id}\"", StringComparison.Ordinal))
                Missing.Note("drawing", id);
    }

    static Dictionary<string, Drawing> Read()
    {
        var found = new Dictionary<string, Drawing>();
        string folder = AppPaths.Packaged + "/art";
        if (!Directory.Exists(folder))
        {
            Log.Error($"There is no folder {folder}: pictures made of its drawings stay empty");
            return found;
        }

        // The first drawing with an id wins, so the fixed order decides which one that is.
        foreach (string file in Directory.EnumerateFiles(folder, "*.svg").Order(StringComparer.Ordinal))
        {
            XElement root = XDocument.Load(file).Root!;
            foreach (XElement element in root.Elements().SelectMany(part => part.Name.LocalName == "defs" ? part.Elements() : [part]))
            {
                string source = element.ToString(SaveOptions.DisableFormatting);
                var drawing = new Drawing(source, IdsIn(source));
                // An inner id leads to the whole element: with <g id="a"><path id="b"/></g>,
                // asking for "b" brings in all of "a".
                foreach (XElement part in element.DescendantsAndSelf())
                    if (part.Attribute("id")?.Value is { } id && !found.TryAdd(id, drawing) && found[id].Source != source)
                        Log.Error($"{file}: another drawing has the id \"{id}\" already");
            }
        }

        return found;
    }

    /// <summary>
    /// From href="#star" fill="url(#glow)" this takes "star" and "glow", each once.
    /// </summary>
    static string[] IdsIn(string markup) => [.. Reference().Matches(markup).Select(match => match.Groups[1].Value).Distinct()];

    [GeneratedRegex("""(?:href="|url\()#([\w-]+)""")]
    private static partial Regex Reference();
}
