using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Glimmerix.Engine;

/// <summary>Named ints, floats and texts in one readable file. A damaged file reads as empty and is kept aside.</summary>
sealed class ValueFile(string path, bool ownerOnly = false)
{
    static readonly JsonWriterOptions Readable = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly Dictionary<string, object> values = Load(path);
    bool changed;

    public object? Find(string name) => values.GetValueOrDefault(name);

    public void Put(string name, object value)
    {
        if (value.Equals(Find(name)))
            return;
        values[name] = value;
        changed = true;
    }

    public void Remove(string name) => changed |= values.Remove(name);

    public void Clear()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes what changed since the last time. A failure is logged, and the next call tries again.</summary>
    public void Save()
    {
        if (!changed)
            return;

        try
        {
            AtomicFile.Write(path, ToJson(), ownerOnly);
            changed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} could not be saved: {e.Message}");
        }
    }

    static Dictionary<string, object> Load(string path)
    {
        if (!File.Exists(path))
            return [];

        try
        {
            return FromJson(File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            string aside = path + ".damaged";
            Log.Warning($"{path} cannot be read and counts as empty: {e.Message} It is kept as {aside}");
            try
            {
                File.Move(path, aside, overwrite: true);
            }
            catch (Exception again) when (again is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{path} could not be kept: {again.Message}");
            }

            return [];
        }
    }

    static Dictionary<string, object> FromJson(byte[] json)
    {
        using JsonDocument document = JsonDocument.Parse(json);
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

    ReadOnlySpan<byte> ToJson()
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, Readable))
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
                    writer.WriteStringValue(value as string);
            }

            writer.WriteEndObject();
        }

        return buffer.WrittenSpan;
    }

    // 2 would come back as an int.
    static string FloatText(float number)
    {
        string text = number.ToString(CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }
}
