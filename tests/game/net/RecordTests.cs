using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Glimmerix.Net;

namespace Glimmerix.Tests.Net;

public class RecordTests
{
    static readonly Type[] tableRows =
    [
        .. typeof(IAsset).Assembly.GetTypes().Where(type => !type.IsAbstract && type != typeof(CardIntensifyData)
            && (type.IsAssignableTo(typeof(IAsset)) || type.IsAssignableTo(typeof(IAsset32)) || type.IsAssignableTo(typeof(IAsset64)))),
        typeof(EventSelectCardData),
    ];

    public static IEnumerable<TheoryDataRow<Type, string>> FullReplies()
    {
        foreach ((string name, JsonNode? reply) in JsonNode.Parse(Replies.OfEveryRecord)!.AsObject())
            yield return new(typeof(IAsset).Assembly.GetType("Glimmerix.Net." + name, throwOnError: true)!, reply!.ToJsonString());

        foreach (Type row in tableRows)
            yield return new(row, FullRow(row).ToJsonString());
    }

    [Theory, MemberData(nameof(FullReplies))]
    public void Reads_a_reply_in_every_form_a_server_may_give_it(Type record, string json)
    {
        JsonObject reply = JsonNode.Parse(json)!.AsObject();
        JsonObject blank = Read([]);
        JsonObject full = Read(reply);

        Assert.Empty(full.Where(member => JsonNode.DeepEquals(member.Value, blank[member.Key])).Select(member => member.Key));
        AssertSame(blank, Read(Change(reply, _ => null)));
        AssertSame(blank, Read(Change(reply, value => value.GetValueKind() == JsonValueKind.String ? new JsonObject() : "?")));
        AssertSame(full, Read(Change(reply, value => value is JsonObject or JsonArray ? value.DeepClone() : value.ToString())));
        reply["addedLater"] = new JsonArray(1, "x", null);
        AssertSame(full, Read(reply));

        JsonObject Read(JsonObject from) =>
            JsonSerializer.SerializeToNode(from.Deserialize(record, WireJson.Options), record, WireJson.Options)!.AsObject();
    }

    static void AssertSame(JsonObject expected, JsonObject actual) => Assert.Equal(expected.ToJsonString(), actual.ToJsonString());

    static JsonObject Change(JsonObject reply, Func<JsonNode, JsonNode?> change) =>
        new(reply.Select(member => KeyValuePair.Create(member.Key, change(member.Value!))));

    static JsonObject FullRow(Type row) =>
        new(row.GetMembers()
            .Select(member => (member.Name, Type: (member as PropertyInfo)?.PropertyType ?? (member as FieldInfo)?.FieldType))
            .Where(member => member.Type != null)
            .Select(member => KeyValuePair.Create(member.Name, Sample(member.Type!))));

    static JsonNode? Sample(Type type) =>
        type.IsArray ? new JsonArray(Sample(type.GetElementType()!))
        : type == typeof(string) ? "text"
        : (Nullable.GetUnderlyingType(type) ?? type) == typeof(bool) ? true
        : 7;
}
