using Glimmerix.Ui;

namespace Glimmerix.Play;

/// <summary>
/// The colours that the card in front gives to the track. Each table begins with a row for no card; then come the grades from C to R.
/// </summary>
static class GradeColors
{
    public static readonly Color[] CardTierColors =
        [.. ((string[])["8C9BEA", "B4BCDC", "5FD9C2", "7DA6FF", "FFCB45", "FF7FA6"]).Select(Color.Parse)];
    public static readonly Color[] CardTierColorsEff = Towards(Color.White, 0.45f);
    public static readonly Color[] CardTierColorsDark = Towards(Palette.Night, 0.84f);
    public static readonly Color[] CardTierColorsFont = Towards(Color.White, 0.3f);
    public static readonly Color[] CardTierColorsGlow = Towards(Palette.Blue, 0.15f);

    public static readonly string[] SideBallSprNames =
        [.. ((string[])["EM", "C", "B", "A", "S", "R"]).Select(static grade => $"Main_side light_{grade}")];

    /// <summary>By grade, from C to R. Unlike the tables above, it has no row for no card.</summary>
    public static readonly string[] CardStarSprites = ["Small_C", "Small_B", "Small_A", "Small_S", "star_royal"];

    static Color[] Towards(Color other, float part) => Array.ConvertAll(CardTierColors, color => Color.Lerp(color, other, part));
}
