using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// All tables of the content folder by name.
static class Tables
{
    public static Dictionary<string, List<JsonObject>> Read(string folder, DateOnly today)
    {
        var tables = Directory.EnumerateFiles(Path.Combine(folder, "tables"), "*.tsv")
            .ToDictionary(path => Path.GetFileNameWithoutExtension(path), TextTable.Read);
        tables["AttendanceData"] = Calendar.Fill(tables["AttendanceData"], today);
        foreach (var (name, rows) in Locales.Read(Path.Combine(folder, "locale"))) tables.Add(name, rows);
        return tables;
    }
}
