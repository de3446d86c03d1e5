using System.Text.Json;

namespace Glimmerix.CardBooks;

/// <summary>
/// What stands behind a 3D card: JSON with one space for each time of the day, the earliest first. A space is flat pictures, one
/// behind the other. Depths and heights are in the card's units, counted from the member's place.
/// </summary>
public sealed record SceneryFile(SceneryFile.Space[] Spaces)
{
    public sealed record Space(int StartHour, Layer[] Layers);

    /// <param name="Png">In base 64.</param>
    public sealed record Layer(float Depth, float Height, byte[] Png);

    static readonly JsonSerializerOptions strict =
        new(JsonSerializerDefaults.Web) { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    /// <summary>None for a file that is missing or broken.</summary>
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

    /// <summary>Which of the rising start hours holds now, and until when. Before the first one, the last still holds.</summary>
    public static (int Index, DateTime Until) SpaceAt(IReadOnlyList<int> startHours, DateTime now)
    {
        int begun = startHours.Count(hour => hour <= now.Hour);
        return ((begun + startHours.Count - 1) % startHours.Count,
            begun < startHours.Count ? now.Date.AddHours(startHours[begun]) : now.Date.AddDays(1).AddHours(startHours[0]));
    }
}
