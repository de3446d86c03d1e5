using System.Buffers;
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Glimmerix.Engine;

/// <summary>
/// Named ints, floats and texts in one readable file. The player's account depends on it, so the file contains a checksum and has a backup
/// copy. If the file is damaged, it is moved aside and the copy takes its place. Another process may write the file, too: each one writes
/// only the values that it has changed, and goes on using those that it read at first.
/// </summary>
sealed class ValueFile
{
    const string SumName = "~sum";

    static readonly TimeSpan longestWriting = TimeSpan.FromSeconds(0.5);

    static readonly JsonWriterOptions readable = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly string path;
    readonly bool ownerOnly;
    readonly Dictionary<string, object> values;

    /// <summary>The changes that still have to be written. Null means that the value is deleted.</summary>
    readonly Dictionary<string, object?> changes = [];

    /// <exception cref="IOException">The values are there, but the system doesn't let this program read them.</exception>
    public ValueFile(string path, bool ownerOnly = false)
    {
        (this.path, this.ownerOnly) = (path, ownerOnly);
        Reading first = Read(path);
        if (first.IsSound && File.Exists(CopyPath))
        {
            values = first.Values!;
            return;
        }

        // A file without a checksum is an old version's or was edited by hand. If it has a sound copy, though, it is damaged.
        Reading copy = Read(CopyPath), best = first.IsSound ? first : copy.IsSound ? copy : first.Values != null ? first : copy;
        if (best.Values == null && (first.Refusal ?? copy.Refusal) is { } refusal)
            throw new IOException(refusal);

        values = best.Values ?? [];
        if (!ReferenceEquals(best, first) && File.Exists(path))
            KeepAside(isLost: best.Values is null);

        if (best.Values != null)
            Write();
    }

    /// <summary>The values of a file, null if there are none, whether they match its checksum, and why the system refused it.</summary>
    sealed record Reading(Dictionary<string, object>? Values, bool IsSound, string? Refusal = null);

    string CopyPath => path + ".copy";
    string LostPath => path + ".lost";

    /// <summary>Whether file and copy were both damaged, and the player hasn't been told yet, even after a restart.</summary>
    public bool IsLost => File.Exists(LostPath);

    /// <summary>Whether the last writing failed.</summary>
    public bool IsUnsaved { get; private set; }

    public bool AcceptLoss() => Try(() => AtomicFile.Delete(LostPath));

    public object? Find(string name) => values.GetValueOrDefault(name);

    public void Put(string name, object value)
    {
        if (value.Equals(Find(name)))
            return;
        changes[name] = values[name] = value;
    }

    public void Remove(string name)
    {
        if (values.Remove(name))
            changes[name] = null;
    }

    public void Clear()
    {
        foreach (string name in values.Keys)
            Remove(name);
    }

    /// <summary>Writes the changes. If that fails, it is logged, and the next call tries again.</summary>
    public void Save()
    {
        if (changes.Count > 0 || IsUnsaved)
            Write();
    }

    void Write()
    {
        IsUnsaved = !Try(() =>
        {
            using FileStream? turn = AtomicFile.Hold(path + ".lock", longestWriting);
            Dictionary<string, object> newest = Read(path) is { IsSound: true, Values: { } written } ? written : new(values);
            foreach ((string name, object? value) in changes)
            {
                if (value != null)
                    newest[name] = value;
                else
                    newest.Remove(name);
            }

            newest[SumName] = SumOf(newest);
            byte[] json = ToJson(newest);
            AtomicFile.Write(path, json, ownerOnly);
            AtomicFile.Write(CopyPath, json, ownerOnly);
        });
        if (!IsUnsaved)
            changes.Clear();
    }

    void KeepAside(bool isLost)
    {
        string aside = path + ".damaged";
        Log.Warning($"{path} is damaged and {(isLost ? "counts as empty" : "is replaced by its copy")}. It is kept as {aside}");
        Try(() =>
        {
            if (isLost)
                File.WriteAllBytes(LostPath, []);
            AtomicFile.Replace(path, aside);
        });
    }

    bool Try(Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} could not be saved: {e.Message}");
            return false;
        }
    }

    static Reading Read(string file)
    {
        try
        {
            Dictionary<string, object>? read = File.Exists(file) ? FromJson(File.ReadAllBytes(file)) : null;
            return new Reading(read, read != null && read.Remove(SumName, out object? sum) && SumOf(read).Equals(sum));
        }
        // The first two are thrown for invalid UTF-8 and for invalid numbers.
        catch (Exception e) when (e is InvalidOperationException or FormatException or JsonException)
        {
            return new Reading(Values: null, IsSound: false);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return new Reading(Values: null, IsSound: false, e.Message);
        }
    }

    static string SumOf(Dictionary<string, object> values) => Convert.ToHexStringLower(SHA256.HashData(ToJson(values)))[..16];

    static Dictionary<string, object> FromJson(byte[] json)
    {
        using var document = JsonDocument.Parse(json);
        if (document.RootElement.ValueKind != JsonValueKind.Object)
            throw new JsonException("An object is expected.");

        Dictionary<string, object> read = [];
        foreach (JsonProperty property in document.RootElement.EnumerateObject())
        {
            if (property.Value.ValueKind == JsonValueKind.String)
                read[property.Name] = property.Value.GetString()!;
            else if (property.Value.ValueKind == JsonValueKind.Number)
                read[property.Name] = property.Value.TryGetInt32(out int whole) ? whole : (object)property.Value.GetSingle();
        }

        return read;
    }

    static byte[] ToJson(Dictionary<string, object> values)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, readable))
        {
            writer.WriteStartObject();
            foreach ((string name, object value) in values.OrderBy(pair => pair.Key, StringComparer.Ordinal))
            {
                writer.WritePropertyName(name);
                if (value is int whole)
                    writer.WriteNumberValue(whole);
                else if (value is float number && float.IsFinite(number))
                    writer.WriteRawValue(FloatText(number));
                else
                    writer.WriteStringValue(value as string ?? "");
            }

            writer.WriteEndObject();
        }

        return buffer.WrittenSpan.ToArray();
    }

    // Without a decimal point, a whole number would be read as an int.
    static string FloatText(float number)
    {
        string text = number.ToString(CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }
}
