/*
 * Indexes the SVG drawings of a folder once, in the constructor, and afterwards builds whole SVG
 * documents from bodies that refer to them by id. Document starts from the ids that a body refers
 * to, follows them from drawing to drawing, and writes each drawing it reaches once into the
 * definitions. Draw wraps such a document in a Picture.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Glimmerix.Server;

/// <summary>
/// The drawings of the content folder by their ids. A document takes along only those that it uses, which makes it quick to draw.
/// </summary>
sealed partial class Drawings
{
    readonly Dictionary<string, Drawing> drawings = [];

    public Drawings(string folder)
    {
        foreach (string path in Directory.EnumerateFiles(folder, "*.svg").Order(StringComparer.Ordinal))
        {
            XElement definitions = XDocument.Load(path).Root!.Elements().Single(static element => element.Name.LocalName == "defs");
            foreach (XElement drawing in definitions.Elements())
            {
                // The root that Document writes declares this namespace for all it holds, so the
                // declaration that ToString repeats in each drawing can go.
                string text = drawing.ToString(SaveOptions.DisableFormatting).Replace(" xmlns=\"http://www.w3.org/2000/svg\"", "");
                // Add throws on an id that is there already, so ids must be unique across all
                // files of the folder.
                var kept = new Drawing(text);
                // Parts of a drawing have ids, too. Using one of them brings in the whole drawing.
                foreach (XAttribute id in drawing.DescendantsAndSelf().Attributes("id"))
                    drawings.Add(id.Value, kept);
            }
        }
    }

    public IReadOnlyCollection<string> Names => drawings.Keys;

    public Picture Draw(string name, int width, int height, string viewBox, string body) =>
        new(name, width, height, Document(width, height, viewBox, body));

    public string Document(int width, int height, string viewBox, string body)
    {
        var used = new HashSet<Drawing>();
        Collect(new Drawing(body), used);
        return $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="{viewBox}">
            <defs>{string.Concat(used.Select(static drawing => drawing.Text))}</defs>{body}</svg>
            """;
    }

    void Collect(Drawing user, HashSet<Drawing> used)
    {
        // An id that no file has, such as one that a body defines for itself, is passed over. Add
        // is false for a drawing already taken, which also ends circles of drawings that use each
        // other.
        foreach (string id in user.Uses)
            if (drawings.TryGetValue(id, out Drawing? drawing) && used.Add(drawing))
                Collect(drawing, used);
    }

    [GeneratedRegex("""(?:href="|url\()#([\w-]+)""")]
    private static partial Regex Reference();

    sealed class Drawing(string text)
    {
        public string Text => text;
        public string[] Uses { get; } = [.. Reference().Matches(text).Select(static reference => reference.Groups[1].Value)];
    }
}
