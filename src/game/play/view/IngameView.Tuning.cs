/*
 * Holds the numbers by which plays are tuned, as static properties, so a value that is set applies
 * to every view and outlasts a play. WakeUp copies the four judgement rates into
 * ScoreData.JudgementScoreRate, so a rate that is set later doesn't get there until a view wakes
 * up again. Life has four values for each difficulty: penalty and recovery, and the same two for
 * cards. No setter checks its value.
 */
namespace Glimmerix.Play;

/// <summary>The settings for judgements, fever and life.</summary>
public sealed partial class IngameView
{
    public static double JudgementScoreMiss { get; set; }
    public static double JudgementScoreGood { get; set; } = 0.5;
    public static double JudgementScorePerfect { get; set; } = 1;
    public static double JudgementScoreSuperPerfect { get; set; } = 2;

    // In single precision, since the server computes in the same way.
    public static double FeverLevel_1_Score { get; set; } = 0.1f;
    /// <summary>
    /// As a double, 0.2f is about 0.200000003, so dropping the suffix would change the value.
    /// </summary>
    public static double FeverLevel_2_Score { get; set; } = 0.2f;
    public static double FeverLevel_3_Score { get; set; } = 0.3f;
    public static double FeverLevel_4_Score { get; set; } = 0.4f;

    /// <summary>The number of notes for which the counts and points of the fever levels are given.</summary>
    public const int BaseFeverNoteCount = 100;

    public static int FeverLevelEnterCount { get; set; } = 10;
    public static float FeverLevel_1_Enter { get; set; } = 10;
    public static float FeverLevel_2_Enter { get; set; } = 12;
    public static float FeverLevel_3_Enter { get; set; } = 14;
    public static float FeverLevel_4_Enter { get; set; } = 16;
    public static float FeverLevel_5_Enter { get; set; } = 16;

    public static float LifeGaugeMax { get; set; } = 100;
    public static float LifeGaugeEasyPenalty { get; set; } = 10;
    public static float LifeGaugeEasyRecover { get; set; } = 1;
    public static float LifeGaugeEasyCardPenalty { get; set; } = 0.05f;
    public static float LifeGaugeEasyCardRecover { get; set; } = 0.05f;
    public static float LifeGaugeNormalPenalty { get; set; } = 20;
    public static float LifeGaugeNormalRecover { get; set; } = 0.5f;
    public static float LifeGaugeNormalCardPenalty { get; set; } = 0.05f;
    public static float LifeGaugeNormalCardRecover { get; set; } = 0.05f;
    public static float LifeGaugeHardPenalty { get; set; } = 30;
    /// <summary>
    /// 300 times 0.3334 is 100.02, just past the LifeGaugeMax of 100, while 300 times 0.3333 would
    /// be 99.99.
    /// </summary>
    public static float LifeGaugeHardRecover { get; set; } = 0.3334f;
    public static float LifeGaugeHardCardPenalty { get; set; } = 0.05f;
    public static float LifeGaugeHardCardRecover { get; set; } = 0.05f;

    public static float JudgementLifeGood { get; set; }
    public static float JudgementLifePerfect { get; set; } = 1;
    public static float JudgementLifeSuperPerfect { get; set; } = 1;

    public static int DelayMillisecondsMax { get; set; } = 3000;
}
