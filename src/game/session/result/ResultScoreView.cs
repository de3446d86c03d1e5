/*
 * Fills the score part of the result screen, whose labels and boxes are made elsewhere and handed
 * over through the public fields. Init has to run first: it hides the optional parts, and each Set
 * method then turns on what the play needs. The total is counted up by repeated calls of
 * SetTotalScore with a growing progress, while SetTotalScoreActive swaps the dots for the number.
 */
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Session;

/// <summary>The score of a result, with its stamp, its bonuses, and the mission of the play.</summary>
public sealed class ResultScoreView : View
{
    public enum StageType { CLEARED, FAILED }

    public sealed record BonusArea(SceneObject Object, Label title, Label score);

    public Label missionHeader = null!, missionText = null!, noMissionText = null!, missionScoreText = null!;
    public SceneObject collectEvent = null!;
    public RawImage collectIcon = null!;
    public Label collectCount = null!, totalScoreHeader = null!, bonusScoreText = null!;
    public NumberLabel totalScoreText = null!;

    /// <summary>Shown in place of the total score until that is counted.</summary>
    public SceneObject totalScoreDots = null!;
    public BonusArea weeklyBonus = null!;
    public SceneObject anniversaryBonus = null!;

    /// <summary>The stamp. <see cref="challengeMissionBGObj"/> are its two texts, in the order of <see cref="StageType"/>.</summary>
    public ClipPlayer stageBase = null!;
    public SceneObject[] challengeMissionBGObj = [];

    public SceneObject rehearsalMode = null!;
    public Label rehearsalProgressText = null!, rehearsalProgressValueText = null!;
    public FillBar rehearsalProgressBar = null!;

    public void Init(string totalHeader)
    {
        foreach (SceneObject part in (ReadOnlySpan<SceneObject>)
            [missionHeader, missionText, noMissionText, missionScoreText, collectEvent, anniversaryBonus, weeklyBonus.Object, stageBase,
                rehearsalMode])
            part.Active = false;

        totalScoreHeader.Text = totalHeader;
        // Puts a finished 0 into the number, which the next line hides behind the dots.
        SetTotalScore(0, 1);
        SetTotalScoreActive(false);
    }

    /// <param name="value">The value that <see cref="GameControl.GetGoalsValue"/> has returned.</param>
    public void SetMission(string header, string text, int value)
    {
        // Two special values choose a text of their own, and any other value counts as a target
        // score. The two labels not chosen aren't turned off here, so this relies on Init. Without
        // a goal the header stays hidden too.
        Label shown = value switch { GameControl.UnlockGoal => missionText, GameControl.NoGoal => noMissionText, _ => missionScoreText };
        (shown.Text, shown.Object.Active) = (text, true);
        (missionHeader.Text, missionHeader.Object.Active) = (header, value != GameControl.NoGoal);
    }

    public void SetCollectCount(WWWFile.DownloadPath? icon, string text)
    {
        collectEvent.Active = true;
        collectCount.Text = text;
        URLsControl.SetCdnTexture(collectIcon, icon, autoEnabled: true);
    }

    public void SetBonusScoreTxt(string weeklyTitle, int? weeklyScore)
    {
        // Null hides the bonus, whereas a score of 0 is still shown.
        weeklyBonus.Object.Active = weeklyScore != null;
        if (weeklyScore is { } score)
        {
            weeklyBonus.title.Text = weeklyTitle;
            weeklyBonus.score.Text = score.ToCommaSeparatedStringI();
        }
    }

    public void SetBonusScore(bool show, string text)
    {
        // With false the bonus is left as it is, which after Init means hidden.
        if (show)
        {
            anniversaryBonus.Active = true;
            bonusScoreText.Text = text;
        }
    }

    public void SetTotalScoreActive(bool isShown) => (totalScoreText.Object.Active, totalScoreDots.Active) = (isShown, !isShown);

    public void SetTotalScore(int total, float progress)
    {
        // Fractions are cut off: a total of 1001 at progress 0.5 shows 500. At the end the total
        // is used directly, since a float can't hold every large integer: 16777217 would turn into
        // 16777216.
        totalScoreText.Show(progress < 1 ? (int)(total * progress) : total, "N0");
        totalScoreText.IsFinal = progress >= 1;
    }

    /// <summary>
    /// The bar grows towards max, not towards full: with a max of 0.8, half the progress gives 0.4.
    /// </summary>
    public void SetRehesalProgress(float max, float progress) => rehearsalProgressBar.Part = max * progress;

    public void SetRehearsalMode(string label, string value)
    {
        rehearsalMode.Active = true;
        rehearsalProgressText.Text = label;
        rehearsalProgressValueText.Text = value;
    }

    public void SetSuccess(StageType stageType)
    {
        // The position in the array is compared with the enum's number, so CLEARED shows the first
        // text and FAILED the second.
        foreach ((int type, SceneObject face) in challengeMissionBGObj.Index())
            face.Active = type == (int)stageType;

        stageBase.Object.Active = true;
        stageBase.Play();
    }

    protected override void Destroying() => collectIcon.Texture = null;
}
