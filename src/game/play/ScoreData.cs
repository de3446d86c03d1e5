namespace Glimmerix.Play;

/// <summary>What a score is made of.</summary>
[Unbuilt]
public static class ScoreData
{
    public static int CardBalanceValue { get; set; } = 3;
    public static int NoteBalanceValue { get; set; } = 10000;

    // Single precision, as the server counts.
    public static double DifficultyBonusEasy { get; set; } = 0.8f;
    public static double DifficultyBonusNormal { get; set; } = 0.9f;
    public static double DifficultyBonusHard { get; set; } = 1;
}
