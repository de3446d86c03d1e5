using System.Collections.Concurrent;
using System.Text;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>A table's rows, and its file unless it stays on the server.</summary>
sealed record Table(List<JsonObject> Rows, ServedTable? File)
{
    public ILookup<int, JsonObject> ByCode => field ??= Rows.ToLookup(static row => row.Code());
}

/// <summary>The content as it stands on one day: rows for the rules, and files with address and version for the clients.</summary>
sealed class Catalogue
{
    readonly IReadOnlyDictionary<string, Table> tables;
    readonly Press press;
    readonly SortedDictionary<string, ServedTable> served = new(StringComparer.Ordinal);
    readonly ConcurrentDictionary<Delegate, object> derived = [];

    public Catalogue(IReadOnlyDictionary<string, Table> tables, Press press)
    {
        (this.tables, this.press) = (tables, press);
        foreach ((string name, Table table) in tables)
            if (table.File is { } file)
                served.Add(name, file);
        served.Add("AssetURLData", press.Sizes);

        Version = Press.VersionOf(Encoding.ASCII.GetBytes(string.Join(' ',
            served.Select(static table => $"{table.Key} {table.Value.Version}"))));
        // The sizes come last: clients fetch one table after another, and a first start has to wait for these until all is drawn.
        Manifest = new
        {
            version = Version,
            context = served.OrderBy(table => table.Value == press.Sizes)
                .Select(table => (Name: table.Key, File: $"{press.Address}tables/{table.Key}", table.Value.Version))
                .Append((Name: "CdnAddress", File: press.Address.ToString(), Version: 1))
                .ToDictionary(static entry => entry.Name, static entry => new { file = entry.File, version = entry.Version }),
        };
    }

    /// <summary>Where the server is reached.</summary>
    public Uri Address => press.Address;

    /// <summary>Changes with any table or file.</summary>
    public int Version { get; }

    /// <summary>Names every table with its address and version, as clients are told.</summary>
    public object Manifest { get; }

    public ServedTable? Find(string table) => served.GetValueOrDefault(table);

    /// <summary>Empty for a table that doesn't exist.</summary>
    public IReadOnlyList<JsonObject> Rows(string table) => tables.GetValueOrDefault(table)?.Rows ?? [];

    public JsonObject? Row(string table, int code) => tables.GetValueOrDefault(table)?.ByCode[code].FirstOrDefault();

    /// <summary>The whole number of a setting, by its "~name".</summary>
    public int Config(string name) => ConfigRow(name).Number("integerValue");

    public JsonObject ConfigRow(string name) =>
        Derived(static catalogue => catalogue.Rows("GameConfigData").ToLookup(static row => row.Text("~name")))[name].FirstOrDefault()
        ?? throw new ContentException($"GameConfigData has no {name}.");

    /// <summary>A row as clients may see it, for use in an answer.</summary>
    public JsonObject Served(string table, JsonObject row) => press.Serve(table, row);

    /// <summary>
    /// Computes something from the rows, such as an index or typed records, once for each edition. `make` is also its key, so it has to be
    /// a static lambda that is written in only one place.
    /// </summary>
    public T Derived<T>(Func<Catalogue, T> make) where T : notnull => (T)derived.GetOrAdd(make, _ => make(this));
}
