using System.Text.Json;
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>Reads a list or record within another record. If the value has another form, it is skipped and becomes null.</summary>
sealed class MemberGuard<T> : JsonConverter<T>
{
    public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        Utf8JsonReader start = reader;
        try
        {
            return JsonSerializer.Deserialize<T>(ref reader, options);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            reader = start;
            reader.Skip();
            return default;
        }
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, value, options);
}
