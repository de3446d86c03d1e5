using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// A song is offered once all of its files lie in the content folder: a client that misses one file cannot finish its update.
static class Songs
{
    public static void KeepComplete(Dictionary<string, List<JsonObject>> tables, Media media)
    {
        if (tables.TryGetValue("MusicData", out var songs))
            songs.RemoveAll(song => Names(song).Any(name => !media.Files.ContainsKey(name)));
    }

    static IEnumerable<string> Names(JsonObject song) => song
        .Select(cell => cell.Value is JsonValue value && value.TryGetValue<string>(out var text) ? text : "")
        .Where(text => text.StartsWith("@songs/", StringComparison.Ordinal))
        .Select(text => text[1..]);
}
