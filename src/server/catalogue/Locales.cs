using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// Texts may be spread over any number of files; the columns tell whether a file holds texts or popups.
static class Locales
{
    public static Dictionary<string, List<JsonObject>> Read(string folder) => Directory.EnumerateFiles(folder, "*.tsv")
        .Order(StringComparer.Ordinal)
        .SelectMany(TextTable.Read)
        .GroupBy(row => row.ContainsKey("icon") || row.ContainsKey("title") ? "LocalePopupData" : "LocaleData")
        .ToDictionary(table => table.Key, table => table.ToList());
}
