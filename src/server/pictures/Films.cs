using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>Every video of the sample world. A feature that has some adds them here.</summary>
static class Films
{
    public static IEnumerable<Film> All(Drawings drawings, Dictionary<string, List<JsonObject>> tables, string content) =>
    [
        .. new SongPictures(drawings, tables).Films(content),
        .. new CardPictures(drawings, tables).Films(content),
        .. new LivePictures(drawings, tables).Films(content),
    ];
}
