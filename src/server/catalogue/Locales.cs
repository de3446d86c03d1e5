using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// Texts may be spread over any number of files; whoever has a column for a language is a text, and all others are popups.
static class Locales
{
    public static readonly string[] Tables = ["LocaleData", "LocalePopupData"];

    public static Dictionary<string, List<JsonObject>> Read(string folder) => Directory.EnumerateFiles(folder, "*.tsv")
        .Order(StringComparer.Ordinal)
        .SelectMany(TextTable.Read)
        .Select(NameKey)
        .GroupBy(row => row.Any(cell => TextTable.IsLanguage(cell.Key)) ? "LocaleData" : "LocalePopupData")
        .ToDictionary(table => table.Key, table => table.ToList());

    static JsonObject NameKey(JsonObject row)
    {
        if (row.Remove("code", out var code)) row.Insert(0, "code32", code);
        return row;
    }
}
