using System.Buffers.Binary;
using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// The data tables as clients fetch them, each with its address and version.
sealed class Catalogue
{
    static readonly JsonSerializerOptions Json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly IReadOnlyDictionary<string, List<JsonObject>> tables;
    readonly Dictionary<string, ServedTable> served = [];
    readonly List<(char First, char Last)> typeable;

    public Catalogue(IReadOnlyDictionary<string, List<JsonObject>> tables, Media media, Uri address, FileCipher cipher)
    {
        this.tables = tables;
        foreach (var (name, rows) in tables.OrderBy(table => table.Key, StringComparer.Ordinal))
        {
            var text = JsonSerializer.SerializeToUtf8Bytes(rows.Select(row => Serve(name, row, media)), Json);
            served.Add(name, new ServedTable(VersionOf(text), new(() => Task.FromResult(Compress(cipher.Encipher(text))))));
        }
        // The size of every file. This one is neither a list nor compressed.
        served.Add("AssetURLData", new ServedTable(
            VersionOf(Encoding.ASCII.GetBytes(media.Version)),
            new(async () => Encoding.ASCII.GetBytes(cipher.Encipher(JsonSerializer.SerializeToUtf8Bytes(await media.Sizes(), Json))))));

        Version = VersionOf(Encoding.ASCII.GetBytes(string.Join(' ', served.Select(table => $"{table.Key} {table.Value.Version}"))));
        Manifest = new
        {
            version = Version,
            context = served.Select(table => (Name: table.Key, File: $"{address}tables/{table.Key}", table.Value.Version))
                .Append((Name: "CdnAddress", File: address.ToString(), Version: 1))
                .ToDictionary(entry => entry.Name, entry => new { file = entry.File, version = entry.Version }),
        };
        typeable = [.. Rows("InputCharRangeData").Select(row => (Character(row, "min"), Character(row, "max")))];
    }

    /// Changes with any table or file.
    public int Version { get; }

    /// Names every table with its address and version, as clients are told.
    public object Manifest { get; }

    public ServedTable? Find(string table) => served.GetValueOrDefault(table);

    public IReadOnlyList<JsonObject> Rows(string table) => tables.GetValueOrDefault(table) ?? [];

    public bool MayBeTyped(char character) => typeable.Exists(range => character >= range.First && character <= range.Last);

    /// A cell that begins with '@' names a file and is served as its address; a column that begins with '~' is not served.
    static JsonObject Serve(string table, JsonObject row, Media media)
    {
        var served = new JsonObject();
        foreach (var (column, cell) in row.Where(cell => cell.Key[0] != '~'))
        {
            if (cell is not JsonValue value || !value.TryGetValue<string>(out var text) || !text.StartsWith('@'))
                served.Add(column, cell?.DeepClone());
            else if (media.Address(text[1..]) is { } found)
                served.Add(column, found);
            // A song may be listed before its files are made.
            else if (!text.StartsWith("@songs/", StringComparison.Ordinal))
                throw new ContentException($"{table}: there is no file {text}, which {row.First().Value} names as its {column}.");
        }
        return served;
    }

    static char Character(JsonObject row, string column) =>
        (char)int.Parse(row[column]!.GetValue<string>(), NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    static byte[] Compress(string text)
    {
        using var output = new MemoryStream();
        using (var gzip = new GZipStream(output, CompressionLevel.Optimal)) gzip.Write(Encoding.ASCII.GetBytes(text));
        return output.ToArray();
    }

    // Clients take versions as positive 32-bit numbers, and 0 as "none".
    static int VersionOf(byte[] content) => Math.Max(1, BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(content)) & int.MaxValue);
}

sealed record ServedTable(int Version, Lazy<Task<byte[]>> Bytes);
