using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>Shows the judgement, the combo, the score and the small counters.</summary>
public sealed partial class IngameRenderer
{
    const float TopScoreAnimDelayTime = 0.25f;
    const float MissShakeAnimSec = 0.5f, MissShakeAnimPower = 10, MissShakeAnimAccel = 2;

    /// <summary>
    /// The words of the judgements. The combo is visible as long as a word's clip runs, which is longer than the word itself.
    /// </summary>
    public UICache[] Judges = [];

    /// <summary>The disc pulses with every hit. Without a combo it shows a star.</summary>
    public UICache Disc = null!, Combo = null!, NoCombo = null!;

    public UINumber ComboNum = null!;

    /// <summary>The score, and the bonus of a fever that has just ended, which moves up into the score.</summary>
    public UICache TopScoreBase = null!, TopScoreRaveBonusBase = null!;

    public UINumber TopScore = null!, TopScoreRaveBonus = null!;

    /// <summary>The points that the running fever has added so far.</summary>
    public UICache TopRaveBonusBase = null!, TopRaveBonusEffect = null!;

    public UINumber TopRaveBonus = null!;
    public UICache TopMissionBase = null!, CollectEventBase = null!, CollectNumAnimation = null!, RehearsalBase = null!;
    public UINumber TopMission = null!, CollectEventNumber = null!, RehearsalBPM = null!;

    /// <summary>The counters for practice, by judgement.</summary>
    public UINumber[] RehearsalCounts = [];

    /// <summary>The object that shakes after a miss. It is only the badge of the life, since the road has to stay readable.</summary>
    public Transform MissShakeAnimTrans = null!;

    bool isShowTopRaveBonus;
    uint topScoreOrigin, topScoreTarget;
    float topScoreAnimStart, missShakeAnimSecRemain;

    void ClearHud()
    {
        HideJudges();
        ShowCombo(0);
        foreach (UICache effect in (ReadOnlySpan<UICache>)[TargetBarAnimObj, TopScoreRaveBonusBase, JudgeCardFxBase, CardBonus])
            effect.SetActive(false);
        TopScore.Value = TopRaveBonus.Value = topScoreOrigin = topScoreTarget = 0;
        CollectEventBase.SetActive(IngameView.EnableCollectEvent);
        HideTopRaveBonus(force: true);
        missShakeAnimSecRemain = 0;
    }

    void UpdateHud()
    {
        bool showsHit = false;
        for (int judge = 0; judge < Judges.Length; judge++)
            showsHit |= !Judges[judge].AnimationAutoHide() && Judges[judge].IsActive && judge != (int)Note.JUDGEMENT.Miss;
        if (!showsHit)
            ShowCombo(0);
        TopScoreRaveBonusBase.AnimationAutoHide();

        double part = Math.Clamp((Now - topScoreAnimStart) / TopScoreAnimDelayTime, 0, 1);
        TopScore.Value = (uint)(topScoreOrigin + ((double)topScoreTarget - topScoreOrigin) * part);

        float offset = MathF.Pow(missShakeAnimSecRemain / MissShakeAnimSec, MissShakeAnimAccel) * MissShakeAnimPower;
        MissShakeAnimTrans.SetLocalPositionX(MissShakeAnimTrans.LocalPosition.X >= 0 ? -offset : offset);
        missShakeAnimSecRemain = Math.Max(0, missShakeAnimSecRemain - Clock.Delta);
    }

    /// <param name="isFirst">False while a long note is held. The word then only stays visible.</param>
    public void RenderJudgement(Note note, uint combo, bool isFirst)
    {
        if (!note.IsJudged)
            return;

        HideJudges();
        Judges[(int)note.Judge].AnimationPlayAndShow(true, isFirst ? 0 : PlayClips.JudgementLandedSec);
        bool isMiss = note.Judge == Note.JUDGEMENT.Miss;
        ShowCombo(isMiss ? 0 : combo);
        if (isMiss)
        {
            Lanes[note.ChannelId].ShowMiss();
            JudgeCardFxBase.SetActive(false);
        }
        else if (isFirst && IsPlayCardChangeEnd())
        {
            JudgeCardFxBase.AnimationPlayAndShow(play: true, isRewind: true);
        }
    }

    void HideJudges()
    {
        foreach (UICache word in Judges)
            word.SetActive(false);
    }

    void ShowCombo(uint combo)
    {
        Combo.SetActive(combo > 0);
        NoCombo.SetActive(combo == 0);
        ComboNum.Value = combo;
    }

    /// <summary>Counts up from the number that is shown to the score.</summary>
    public void RenderTopView(int score)
    {
        if (score != topScoreTarget)
        {
            topScoreOrigin = TopScore.Value;
            topScoreTarget = (uint)Math.Max(0, score);
            topScoreAnimStart = Now;
        }
    }

    /// <summary>Moves the score to another place, for battles.</summary>
    public void UseTopScore(UICache place, UINumber number)
    {
        TopScoreBase.SetActive(false);
        (TopScoreBase, TopScore) = (place, number);
    }

    public void PlayRaveComplete(int raveBonus)
    {
        TopScoreBase.AnimationPlayAndShow(play: true, isRewind: true);
        TopScoreRaveBonusBase.AnimationPlayAndShow(play: true, isRewind: true);
        TopScoreRaveBonus.Value = (uint)Math.Max(0, raveBonus);
        TopRaveBonus.Value = 0;
    }

    public void ShowTopRaveBonus()
    {
        if (!isShowTopRaveBonus)
            TopRaveBonusBase.PlayAnimation(PlayClips.Appear.Name);
        isShowTopRaveBonus = true;
    }

    public void HideTopRaveBonus(bool force)
    {
        if (force)
            TopRaveBonusBase.SetActive(false);
        else if (isShowTopRaveBonus)
            TopRaveBonusBase.PlayAnimation(PlayClips.Disappear.Name);
        isShowTopRaveBonus = false;
    }

    public void SetTopRaveBonus(int bonus)
    {
        if (TopRaveBonus.Value != bonus)
            TopRaveBonusEffect.AnimationPlayAndShow(play: true, isRewind: true);
        TopRaveBonus.Value = (uint)bonus;
    }

    public void SetCollectCount(int count)
    {
        CollectEventNumber.Value = (uint)count;
        CollectNumAnimation.AnimationPlayAndShow(play: true, isRewind: true);
    }

    public void HideCollectEvent()
    {
        if (CollectEventBase.IsActive)
            CollectEventBase.PlayAnimation(PlayClips.CollectDisappear.Name);
    }

    /// <summary>Shows the goal of the play. 0 means that there is none.</summary>
    public void SetTopMission(int value)
    {
        TopMissionBase.SetActive(value != 0);
        TopMission.Value = (uint)value;
    }

    public void PlayMissShake()
    {
        missAt = Now;
        if (missShakeAnimSecRemain == 0)
            missShakeAnimSecRemain = MissShakeAnimSec;
    }

    /// <summary>Adds one to a count of practice.</summary>
    public void SetComboCount(Note.JUDGEMENT judgement)
    {
        if (judgement != Note.JUDGEMENT.Max)
            RehearsalCounts[(int)judgement].Value++;
    }
}
