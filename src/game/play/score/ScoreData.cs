using Glimmerix.League;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Play;

/// <summary>The score of one play. The bonus of a fever is collected separately, and added to the score when the fever ends.</summary>
public sealed class ScoreData
{
    /// <summary>The code before the star league's percentages, of which there is one for each day from 1 on.</summary>
    const int LeagueDayCodes = 7;

    readonly double addScoreRate = 1;
    double currentPlainScore, currentScore, currentRaveBonus, currentCardBonus;

    /// <param name="difficulty">0 to 2.</param>
    public ScoreData(int noteCount, int memberCount, int difficulty, int startGradeBonus, int extraThemeBonus)
    {
        MemberScores = new FastValueArray<double>(Math.Max(15, memberCount), memberCount);
        (NoteCount, NoteCountInv) = (noteCount, 1.0 / noteCount);
        if (GameControl.IsGlimmerixLeague)
            addScoreRate += CommonControl.GetValue((CommonCodes)(LeagueDayCodes + (GlimmerixLeagueControl.Music?.Today ?? 1)), 0) / 100.0;
        SelectedDifficultyBonus = DifficultyBonus[difficulty];
        StartGradeBonus = extraThemeBonus + (int)Math.Round(addScoreRate * startGradeBonus);
        Reset();
    }

    /// <summary>The weight of a note while no card is in front.</summary>
    public static int CardBalanceValue { get; set; } = 3;

    /// <summary>The points that all notes of a chart together bring for each unit of their weight.</summary>
    public static int NoteBalanceValue { get; set; } = 10000;

    // In single precision, since the server computes in the same way.
    public static double DifficultyBonusEasy { get; set; } = 0.8f;
    public static double DifficultyBonusNormal { get; set; } = 0.9f;
    public static double DifficultyBonusHard { get; set; } = 1;

    public static double[] DifficultyBonus => [DifficultyBonusEasy, DifficultyBonusNormal, DifficultyBonusHard];

    /// <summary>The factor for a note's points, by judgement.</summary>
    public static double[] JudgementScoreRate { get; } = [0, 0.5, 1, 2];

    /// <summary>What the card in front adds to a note's weight.</summary>
    public static int CurrentCardPointValue { get; set; }

    public int NoteCount { get; }
    public double NoteCountInv { get; }
    public double SelectedDifficultyBonus { get; }

    /// <summary>The points that a play begins with: the bonus of the deck.</summary>
    public int StartGradeBonus { get; }

    /// <summary>The points that each card has earned in front, including the fever bonus.</summary>
    public FastValueArray<double> MemberScores { get; }

    public int SelectedMember { get; private set; }
    public int CollectNoteCount { get; set; }

    /// <summary>The score as it is shown: what the running fever has added isn't in it yet.</summary>
    public int CurrentScore => Round(currentScore);

    /// <summary>What the running fever has added so far. It goes into the score when the fever ends.</summary>
    public int CurrentRaveBonus => Round(currentRaveBonus);

    /// <summary>The points of the last note, without what the fever adds; 0 after a miss.</summary>
    public int CurrentCardBonus => Round(currentCardBonus);

    public void Reset()
    {
        currentPlainScore = currentScore = StartGradeBonus;
        currentRaveBonus = 0;
        currentCardBonus = 0;
        CollectNoteCount = 0;
        Array.Clear(MemberScores.Pool);
    }

    public void NextCard(int selectedMember) => SelectedMember = selectedMember;

    public double CalcNoteScore() => NoteCountInv * NoteBalanceValue * (CardBalanceValue + CurrentCardPointValue);

    public double CalcJudgeScore(double noteScore, Note.JUDGEMENT judge) =>
        JudgementScoreRate[(int)judge] * noteScore * SelectedDifficultyBonus * addScoreRate;

    public double CalcRaveScore(double noteScore, Note.JUDGEMENT judge) =>
        addScoreRate * SelectedDifficultyBonus * (JudgementScoreRate[(int)judge] + IngameView.CurrentRaveBonusRate) * noteScore;

    public void AddScore(Note note)
    {
        if (note.Judge == Note.JUDGEMENT.Miss)
        {
            currentCardBonus = 0;
            return;
        }

        double worth = CalcNoteScore(), plain = CalcJudgeScore(worth, note.Judge), withFever = CalcRaveScore(worth, note.Judge);
        currentPlainScore += plain;
        currentScore += plain;
        if (!GameControl.IsMusicBattle)
            currentRaveBonus += withFever - plain;
        currentCardBonus = plain;
        note.Score = (int)plain;
        MemberScores[SelectedMember] += withFever;
    }

    /// <summary>Adds the fever bonus to the score, and returns how much it was.</summary>
    public int ApplyRaveBonus()
    {
        double pot = currentRaveBonus;
        (currentScore, currentRaveBonus) = (currentScore + pot, 0);
        return (int)pot;
    }

    /// <summary>Computes the totals at the end. A fever bonus counts even if it was not added to the score yet.</summary>
    public void CalcIngameScore(out int cardScore, out int ingameScore, out int raveBonus)
    {
        cardScore = Round(currentPlainScore);
        ingameScore = Round(currentScore + currentRaveBonus);
        raveBonus = ingameScore - cardScore;
    }

    static int Round(double value) => (int)(value + 0.5);
}
