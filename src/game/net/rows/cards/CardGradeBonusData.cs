namespace Glimmerix.Net;

/// <summary>What a card grade adds to scores and to the card book.</summary>
public sealed class CardGradeBonusData : IAsset
{
    public float gradeValue { get; set; }
    public float? minGradeValue { get; set; }
    public float? maxGradeValue { get; set; }
    public int abilityValue { get; set; }
    public int cardBookValue { get; set; }
}
