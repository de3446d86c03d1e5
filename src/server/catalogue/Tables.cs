using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>All tables of the content folder by name, as they are written.</summary>
sealed class Tables : Dictionary<string, List<JsonObject>>
{
    /// <summary>The names of the tables in the folder "rules". Clients never get these.</summary>
    public HashSet<string> StayOnServer { get; } = [];

    public static Tables Read(string folder)
    {
        var tables = new Tables();
        tables.AddFolder(Path.Combine(folder, "rules"));
        tables.StayOnServer.UnionWith(tables.Keys);
        tables.AddFolder(Path.Combine(folder, "tables"));
        tables.Add(UpgradeTable.Name, UpgradeTable.Rows());
        foreach ((string name, List<JsonObject> rows) in Locales.Read(Path.Combine(folder, "locale")))
            tables.Add(name, rows);
        return tables;
    }

    public static IEnumerable<string> Files(string folder) => Directory.EnumerateFiles(folder, "*.tsv", SearchOption.AllDirectories);

    void AddFolder(string folder)
    {
        foreach (string path in Files(folder))
            Add(Path.GetFileNameWithoutExtension(path), TextTable.Read(path));
    }
}
