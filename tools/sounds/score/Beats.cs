namespace Glimmerix.Sounds;

/// <summary>What the drummer can play, a bar each.</summary>
static class Beats
{
    /// <param name="EveryBars">2 plays the stroke in every second bar only.</param>
    public readonly record struct Stroke(string Drum, double Beat, double Velocity, double Panning = 0, int EveryBars = 1);

    public static readonly Dictionary<string, Stroke[]> ByName = new()
    {
        ["soft-beat"] =
        [
            new("kick", 0, 0.8), new("kick", 2.5, 0.65), new("kick", 1.75, 0.4, EveryBars: 2),
            new("rim", 1, 0.55, 0.15), new("rim", 3, 0.6, 0.15), new("snare", 1, 0.44), new("snare", 3, 0.5),
            .. Every(0.5, "hat", [0.3, 0.5], -0.25),
        ],
        ["shaker"] = [.. Every(0.25, "shaker", [0.45, 0.21, 0.34, 0.22], 0.35)],
        ["heartbeat"] = [new("kick", 0, 0.7), new("kick", 0.5, 0.35), new("rim", 3, 0.5, 0.15)],
        ["drive"] =
        [
            .. Every(1, "kick", [0.9], 0), new("clap", 1, 0.5, 0.05), new("clap", 3, 0.55, 0.05),
            .. Every(0.5, "hat", [0.2, 0.65], -0.2), new("snare", 3.75, 0.3, EveryBars: 4), new("snare", 3.5, 0.4, EveryBars: 4),
        ],
    };

    static IEnumerable<Stroke> Every(double beats, string drum, double[] velocities, double panning)
    {
        for (int i = 0; i * beats < Song.BeatsPerBar; i++)
            yield return new Stroke(drum, i * beats, velocities[i % velocities.Length], panning);
    }
}
