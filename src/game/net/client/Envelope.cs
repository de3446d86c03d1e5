using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>A server call as it is sent. The server reads its parameters by their order.</summary>
public sealed record Request(
    [property: JsonPropertyName("class")] string clazz,
    string method,
    [property: JsonPropertyName("params")] object?[] paramz)
{
    public string ToJson() => JsonSerializer.Serialize(this, WireJson.Options);
}

/// <summary>The server's reply to a call.</summary>
public sealed class Response
{
    /// <summary>0 and above is success; below is a <see cref="ResponseCode"/>.</summary>
    public int code { get; set; }
    public JsonNode? result { get; set; }
    public Invoke[]? invoke { get; set; }

    /// <summary>The text for logs. It leaves out the result, which may contain tokens and passwords.</summary>
    public override string ToString() => WireJson.Indent(new { code, invoke = invoke?.Select(push => push.method) });
}

/// <summary>A push message, which the server sends together with a reply.</summary>
public sealed class Invoke
{
    public string method { get; set; } = "";
    [JsonPropertyName("params")] public JsonNode?[]? paramz { get; set; }
}
