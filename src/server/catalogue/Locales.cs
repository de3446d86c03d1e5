using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>
/// Texts may be spread over any number of files; a row with a column for a language is a text, any other a popup.
///
/// Texts are written in Korean and English. Each further language has one file in "translations", which goes by the English text: the
/// same words are the same everywhere, and a reworded text has no translation that is out of date. A row with a code holds for that
/// text alone, and "=" leaves a name as it is. Thai has no blanks between its words: a space without width (U+200B) stands where a line
/// may end.
/// </summary>
static class Locales
{
    public static readonly string[] Tables = ["LocaleData", "LocalePopupData"];

    public static Dictionary<string, List<JsonObject>> Read(string folder)
    {
        var tables = Directory.EnumerateFiles(folder, "*.tsv")
            .Order(StringComparer.Ordinal)
            .SelectMany(TextTable.Read)
            .Select(NameKey)
            .GroupBy(static row => row.Any(static cell => TextTable.IsLanguage(cell.Key)) ? "LocaleData" : "LocalePopupData")
            .ToDictionary(static table => table.Key, static table => table.ToList());
        foreach (string path in Directory.EnumerateFiles(Path.Combine(folder, "translations"), "*.tsv").Order(StringComparer.Ordinal))
            Translate(tables["LocaleData"], Path.GetFileNameWithoutExtension(path), TextTable.Read(path));
        return tables;
    }

    /// <summary>Translates the texts that have Korean. The others aren't words, but names of drawings.</summary>
    static void Translate(List<JsonObject> texts, string language, List<JsonObject> translations)
    {
        var known = translations.ToDictionary(static row => (row.Code(), row.Text("enUS")), row => row.Text(language));
        foreach (JsonObject text in texts.Where(static text => text.Has("koKR")))
        {
            string english = text.Text("enUS");
            if (known.TryGetValue((text.Code(), english), out string? words) || known.TryGetValue((0, english), out words))
                text[language] = words is "=" ? english : words;
        }
    }

    static JsonObject NameKey(JsonObject row)
    {
        if (row.Remove("code", out JsonNode? code))
            row.Insert(0, "code32", code);
        return row;
    }
}
