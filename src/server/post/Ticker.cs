using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Glimmerix.Server;

/// <summary>
/// The notices of the table Ticker. A new version makes clients show all of them again, so it changes only with the list.
/// </summary>
sealed record Ticker(
    [property: JsonPropertyName("simpleNotice")] IReadOnlyList<JsonObject> Notices,
    [property: JsonPropertyName("version")] int Version)
{
    public static Ticker Of(Catalogue catalogue) => catalogue.Derived(static catalogue =>
    {
        IReadOnlyList<JsonObject> notices = catalogue.Rows("Ticker");

        // Clients send the version back in 16 bits. 0 means that they have no list.
        return new Ticker(notices, 1 + Press.VersionOf(JsonSerializer.SerializeToUtf8Bytes(notices)) % short.MaxValue);
    });
}
