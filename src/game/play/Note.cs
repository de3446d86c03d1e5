/*
 * Holds the data of one note, where the judgement Max stands for "not judged yet", so that setting
 * Judge is what turns IsJudged on.
 */
namespace Glimmerix.Play;

/// <summary>A note of a play.</summary>
[Unbuilt]
public sealed class Note
{
    public enum JUDGEMENT { Miss, Good, Perfect, SuperPerfect, Max }

    public bool IsPlayNote { get; set; }
    public bool IsLongNote { get; set; }
    public bool IsLongStart { get; set; }
    public bool IsJudged => Judge != JUDGEMENT.Max;
    public JUDGEMENT Judge { get; set; } = JUDGEMENT.Max;
    public int JudgeTick { get; set; }
    public int TickCali { get; set; }
    public float PosCali01 { get; set; }
}
