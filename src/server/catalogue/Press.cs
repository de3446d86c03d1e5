using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Glimmerix.Server;

/// <summary>Makes the files of the tables that clients fetch.</summary>
sealed partial class Press(Media media, Uri address, FileCipher cipher)
{
    static readonly JsonSerializerOptions json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public Uri Address => address;

    /// <summary>
    /// The table with the size of every media file. Unlike the other tables it is neither a list nor compressed, and it is made anew each
    /// time: if somebody has deleted a picture, the one that replaces it can have another size.
    /// </summary>
    public ServedTable Sizes { get; } = new(
        VersionOf(Encoding.ASCII.GetBytes(media.Version)),
        new(async () => Encoding.ASCII.GetBytes(cipher.Encipher(JsonSerializer.SerializeToUtf8Bytes(await media.Sizes(), json))),
            static _ => false));

    public ServedTable Print(string table, List<JsonObject> rows)
    {
        byte[] text = JsonSerializer.SerializeToUtf8Bytes(rows.Select(row => Serve(table, row)), json);
        return new ServedTable(VersionOf(text), new(() => Task.FromResult(Compress(cipher.Encipher(text)))));
    }

    /// <summary>
    /// A text that begins with '@' names a file and is served as its address: in a cell, in a list, or in a text that holds JSON.
    /// "@/" names a page of this server. A column that begins with '~' is not served.
    /// </summary>
    public JsonObject Serve(string table, JsonObject row)
    {
        var served = new JsonObject();
        foreach ((string column, JsonNode? cell) in row.Where(static cell => cell.Key[0] != '~'))
        {
            JsonNode? value = WithAddresses(cell, file => (file is ['/', ..] ? new Uri(address, file).ToString() : media.Address(file))
                ?? throw new ContentException($"{table}: there is no file @{file}, which {row.First().Value} names as its {column}."));
            if (value is not null)
                served.Add(column, value);
        }
        return served;
    }

    static JsonNode? WithAddresses(JsonNode? node, Func<string, string?> addressOf) => node switch
    {
        JsonArray list => new JsonArray([.. list.Select(item => WithAddresses(item, addressOf))]),
        JsonObject members =>
            new JsonObject(members.Select(member => KeyValuePair.Create(member.Key, WithAddresses(member.Value, addressOf)))),
        JsonValue value when value.TryGetValue<string>(out string? text) => text switch
        {
            ['@', ..] => addressOf(text[1..]),
            ['[' or '{', ..] => QuotedFile().Replace(text, file => $"\"{addressOf(file.Groups[1].Value)}\""),
            _ => text,
        },
        _ => node?.DeepClone(),
    };

    static byte[] Compress(string text)
    {
        using var output = new MemoryStream();
        using (var gzip = new GZipStream(output, CompressionLevel.Optimal))
            gzip.Write(Encoding.ASCII.GetBytes(text));
        return output.ToArray();
    }

    // Clients take versions as positive 32-bit numbers, and 0 as "none".
    public static int VersionOf(byte[] content) =>
        Math.Max(1, BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(content)) & int.MaxValue);

    [GeneratedRegex(@"""@([^""\s]+\.\w+)""")]
    private static partial Regex QuotedFile();
}

sealed record ServedTable(int Version, Deferred<byte[]> Bytes);
