using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Glimmerix.Net;

/// <summary>
/// Reads the server's JSON into records. The server and its tables may be newer than the game, so a single member never makes this fail:
/// unknown ones are skipped, and missing or unreadable ones keep their initial value.
/// </summary>
public static class WireJson
{
    internal static readonly JavaScriptEncoder Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping;

    public static readonly JsonSerializerOptions Options = new()
    {
        AllowTrailingCommas = true,
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        Encoder = Encoder,
        Converters = { new LenientScalars() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver().WithAddedModifier(GuardMembers),
    };

    static readonly JsonSerializerOptions indented = new(Options) { WriteIndented = true };

    /// <summary>Reads a whole text, such as the rows of a table. Throws if it isn't the expected JSON.</summary>
    /// <remarks>For a string the library would borrow room three times its length, which its pool keeps long after the start.</remarks>
    public static T? Parse<T>(string json) => JsonSerializer.Deserialize<T>(Encoding.UTF8.GetBytes(json), Options);

    /// <summary>Reads a part of a reply. If it has another form, that is logged, and the result is null.</summary>
    public static T? Read<T>(JsonNode? node)
    {
        if (Engine.Missing.IsHeard)
            NoteMisspelt(node, typeof(T));
        try
        {
            return node == null ? default : node.Deserialize<T>(Options);
        }
        catch (JsonException error)
        {
            DebugX.LogWarning($"A reply is no {typeof(T).Name}: {error.Message}");
            return default;
        }
    }

    /// <summary>Reads an answer's body. Null if the request has failed, or the body has another form.</summary>
    public static T? Body<T>(this OrvelExtension.ResponseData answer) where T : class
    {
        try
        {
            return answer.isSuccess ? Parse<T>(Encoding.UTF8.GetString(answer.response_byte)) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Reads a table's cell with a list of codes. A bad cell gives an empty list, and doesn't spoil the table.</summary>
    public static List<T> ReadCodes<T>(string? cell, [CallerArgumentExpression(nameof(cell))] string column = "") where T : struct
    {
        try
        {
            return string.IsNullOrWhiteSpace(cell) ? [] : Parse<List<T>>(cell) ?? [];
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            DebugX.LogWarning($"{column} is no list of codes: {cell}");
            return [];
        }
    }

    /// <summary>The compact text of a list, as a call carries it in one parameter.</summary>
    public static string Write<T>(IEnumerable<T> list) => JsonSerializer.Serialize(list, Options);

    /// <summary>The readable text of a record, for logs.</summary>
    public static string Indent<T>(T record) => JsonSerializer.Serialize(record, indented);

    /// <summary>Reports a missing member if the server sends an unknown one instead: one of the two is misspelt.</summary>
    static void NoteMisspelt(JsonNode? node, Type type)
    {
        JsonTypeInfo record = Options.GetTypeInfo(type);
        if (node is JsonArray list && record.ElementType is { } element)
            foreach (JsonNode? item in list)
                NoteMisspelt(item, element);

        if (node is not JsonObject sent || record.Kind != JsonTypeInfoKind.Object)
            return;

        var members = record.Properties.Where(static member => member.Set != null)
            .ToDictionary(static member => member.Name, StringComparer.OrdinalIgnoreCase);
        string? unread = null;
        foreach ((string name, JsonNode? value) in sent)
            if (members.Remove(name, out JsonPropertyInfo? member))
                NoteMisspelt(value, member.PropertyType);
            else
                unread = name;

        if (unread != null && members.Count > 0)
            Engine.Missing.Note("member", $"{type.Name}.{members.Keys.First()} (the server sends {unread})");
    }

    static void GuardMembers(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || type.CreateObject == null)
            return;

        object blank = type.CreateObject();
        foreach (JsonPropertyInfo member in type.Properties)
        {
            if (!LenientScalars.Reads(member.PropertyType))
                member.CustomConverter = Guard(member.PropertyType);
            else if (InitialValue(member, blank) is { } initial && !initial.Equals(LenientScalars.EmptyOf(member.PropertyType)))
                member.CustomConverter = LenientScalars.Create(member.PropertyType, initial);
        }
    }

    static JsonConverter Guard(Type type) => (JsonConverter)Activator.CreateInstance(typeof(MemberGuard<>).MakeGenericType(type))!;

    // By reflection, since compiling each member's getter would make reading the first row take half as long again.
    static object? InitialValue(JsonPropertyInfo member, object blank) => (member.AttributeProvider as PropertyInfo)?.GetValue(blank);
}
