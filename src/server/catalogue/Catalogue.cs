using System.Buffers.Binary;
using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// The data tables, read from the content folder once at start and enciphered as clients expect them.
sealed class Catalogue
{
    static readonly JsonSerializerOptions Json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly Dictionary<string, List<JsonObject>> tables;
    readonly Dictionary<string, ServedTable> served = [];
    readonly List<(char First, char Last)> typeable;

    public Catalogue(string folder, Media media, Uri address, FileCipher cipher, DateOnly today)
    {
        tables = Directory.EnumerateFiles(Path.Combine(folder, "tables"), "*.tsv")
            .ToDictionary(path => Path.GetFileNameWithoutExtension(path), TextTable.Read);
        foreach (var (name, rows) in Locales.Read(Path.Combine(folder, "locale"))) tables.Add(name, rows);
        if (tables.TryGetValue("AttendanceData", out var days)) tables["AttendanceData"] = Calendar.Fill(days, today);
        Songs.KeepComplete(tables, media);
        foreach (var (name, rows) in tables) PlaceAddresses(name, rows, media, address);

        foreach (var (name, rows) in tables.OrderBy(table => table.Key, StringComparer.Ordinal))
        {
            var text = JsonSerializer.SerializeToUtf8Bytes(rows, Json);
            served.Add(name, new ServedTable(Compress(cipher.Encipher(text)), VersionOf(text)));
        }
        var sizes = JsonSerializer.SerializeToUtf8Bytes(
            media.Files.ToDictionary(file => media.Address(address, file.Key)!, file => file.Value.Size), Json);
        served.Add("AssetURLData", new ServedTable(Encoding.ASCII.GetBytes(cipher.Encipher(sizes)), VersionOf(sizes)));

        Version = VersionOf(Encoding.ASCII.GetBytes(string.Join(' ', served.Select(table => $"{table.Key} {table.Value.Version}"))));
        Manifest = new
        {
            version = Version,
            context = served.ToDictionary(table => table.Key, table => new { file = $"{address}tables/{table.Key}", version = table.Value.Version })
                .Append(KeyValuePair.Create("CdnAddress", new { file = address.ToString(), version = 1 }))
                .ToDictionary(),
        };
        typeable = [.. Rows("InputCharRangeData").Select(row => (Character(row, "min"), Character(row, "max")))];
    }

    /// Changes with any table or file.
    public int Version { get; }

    /// Names every table with its address and version, as clients are told.
    public object Manifest { get; }

    public IReadOnlyDictionary<string, ServedTable> Served => served;

    public IReadOnlyList<JsonObject> Rows(string table) => tables.GetValueOrDefault(table) ?? [];

    public bool MayBeTyped(char character) => typeable.Exists(range => character >= range.First && character <= range.Last);

    /// In the texts a file is written as '@' and its name.
    static void PlaceAddresses(string table, List<JsonObject> rows, Media media, Uri address)
    {
        foreach (var row in rows)
        {
            foreach (var (column, name) in row.Select(cell => (cell.Key, cell.Value)).ToArray())
            {
                if (name is not JsonValue value || !value.TryGetValue<string>(out var text) || !text.StartsWith('@')) continue;
                row[column] = media.Address(address, text[1..])
                    ?? throw new ContentException($"{table}: {row.First().Value} names {text} as its {column}, and there is no such file.");
            }
        }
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

sealed record ServedTable(byte[] Bytes, int Version);
