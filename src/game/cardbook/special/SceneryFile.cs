using System.Text.Json;
using System.Text.Json.Serialization;

namespace Glimmerix.CardBooks;

/// <summary>
/// The scenery behind a 3D card. The file is JSON and has one space for each time of the day, the earliest first. A space consists of flat
/// pictures one behind the other. Depths and heights are in the card's units, measured from the member.
/// </summary>
public sealed record SceneryFile(SceneryFile.Space[] Spaces)
{
    public sealed record Space(int StartHour, Layer[] Layers);

    /// <param name="Png">The PNG file as Base64.</param>
    public sealed record Layer(float Depth, float Height, byte[] Png)
    {
        /// <summary>Decoded at once, so whoever reads the file does it on a worker.</summary>
        [JsonIgnore] public Texture Picture { get; } = Texture.Decode(Png, "Scenery") ?? throw new JsonException("A picture is damaged");
    }

    static readonly JsonSerializerOptions strict =
        new(JsonSerializerDefaults.Web) { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    /// <summary>Null if the file is missing or damaged.</summary>
    public static SceneryFile? Read(string path)
    {
        try
        {
            return JsonSerializer.Deserialize<SceneryFile>(File.ReadAllBytes(path), strict) is { } file
                && file.Spaces.All(static space => space is { StartHour: >= 0 and < 24 } && !space.Layers.Contains(null!)) ? file : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            return null;
        }
    }

    /// <summary>The pictures that are seen now.</summary>
    public IEnumerable<Texture> PicturesAt(DateTime now) => Spaces.Length == 0 ? []
        : Spaces[SpaceAt([.. Spaces.Select(static space => space.StartHour)], now).Index].Layers.Select(static layer => layer.Picture);

    /// <summary>Finds which of the start hours is in force, and until when. Before the first one, it is still the last one.</summary>
    public static (int Index, DateTime Until) SpaceAt(IReadOnlyList<int> startHours, DateTime now)
    {
        int begun = startHours.Count(hour => hour <= now.Hour);
        return ((begun + startHours.Count - 1) % startHours.Count,
            begun < startHours.Count ? now.Date.AddHours(startHours[begun]) : now.Date.AddDays(1).AddHours(startHours[0]));
    }
}
