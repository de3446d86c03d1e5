/*
 * Turns each judgement into a change of life or fever, which share one bar. UpdateGauge receives
 * the judgement of a hit or miss and leads to LoseLife, Recover or RaiseFever, depending on the
 * judgement and the current state. Every change of state ends in Enter, which restarts the points
 * and the countdown of hits. SetUpLife has to run before the first judgement, as the amounts for
 * the difficulty are zero until then. The gauges are static, so they outlive a view until
 * ResetLife refills them.
 */
using Glimmerix.App;
using Glimmerix.Session;
using static Glimmerix.Play.Note;

namespace Glimmerix.Play;

/// <summary>While life is full, hits raise the fever. A miss takes life and ends the fever, and then hits bring life back.</summary>
public sealed partial class IngameView
{
    /// <summary>How much one point of the front card's energy reduces the cost of a miss, and increases the gain of a hit.</summary>
    const float EnergyPerPenalty = 0.1f, EnergyPerRecovery = 0.5f;

    /// <summary>
    /// Indexed by the JUDGEMENT value, so the order must match that enum.
    /// </summary>
    readonly float[] judgementLifeRate = [0, JudgementLifeGood, JudgementLifePerfect, JudgementLifeSuperPerfect];
    float lifeGaugeMissPenalty, lifeGaugeRecover, lifeGaugeCardPenalty, lifeGaugeCardRecover;
    FeverTableData feverTable = new(BaseFeverNoteCount);

    public static FEVER CurrentFeverState { get; private set; }

    /// <summary>The points collected at this fever level, and their part of those that are needed.</summary>
    public static double CurrentFeverGauge { get; private set; }

    /// <summary>
    /// Stays below 1, because reaching the needed points enters a level and sets it back to 0.
    /// </summary>
    public static double CurrentFeverGaugeNormalized { get; private set; }

    /// <summary>How many hits are left to reach the next level.</summary>
    public static int CurrentFeverCount { get; private set; }

    public static double CurrentRaveBonusRate { get; private set; }
    public static float CurrentLifeGauge { get; private set; }

    /// <summary>The energy of the card in front.</summary>
    public static int CurrentLifeGaugeCardPoint { get; private set; }

    public static double CurrentLifeGaugeNormalized => (double)CurrentLifeGauge / LifeGaugeMax;
    /// <summary>
    /// The exact comparison works because Recover caps life at LifeGaugeMax, and the division then
    /// gives exactly 1.
    /// </summary>
    public static bool IsLifeMax => CurrentLifeGaugeNormalized == 1;
    public static double CurrentGaugeNormalized => IsLifeMax ? CurrentFeverGaugeNormalized : CurrentLifeGaugeNormalized;

    static bool IsGameOverReachability => !EnableNetwork || !(IsTutorialPlay || IsSyncMode || IsInvincible || IsBattle);

    void SetUpLife()
    {
        lifeGaugeMissPenalty = Of(LifeGaugeEasyPenalty, LifeGaugeNormalPenalty, LifeGaugeHardPenalty);
        lifeGaugeRecover = Of(LifeGaugeEasyRecover, LifeGaugeNormalRecover, LifeGaugeHardRecover);
        lifeGaugeCardPenalty = Of(LifeGaugeEasyCardPenalty, LifeGaugeNormalCardPenalty, LifeGaugeHardCardPenalty);
        lifeGaugeCardRecover = Of(LifeGaugeEasyCardRecover, LifeGaugeNormalCardRecover, LifeGaugeHardCardRecover);

        float Of(float easy, float normal, float hard) =>
            Difficult switch { DIFFICULT_MODE.Easy => easy, DIFFICULT_MODE.Normal => normal, _ => hard };
    }

    void ResetLife()
    {
        (CurrentLifeGauge, CurrentLifeGaugeCardPoint) = (LifeGaugeMax, 0);
        SetLifeGaugeState();
    }

    void SetLifeGaugeState() => Enter(IsLifeMax ? FEVER.Begin : FEVER.LifeGauge);

    /// <summary>
    /// A request for LifeGauge only re-reads the life: if it is full, the result is Begin.
    /// </summary>
    public void SetFeverState(FEVER fever, bool usingSfx)
    {
        if (fever == FEVER.LifeGauge)
        {
            SetLifeGaugeState();
            return;
        }

        // Only a rise is heard. Falling a level, or restarting the same one, is silent even with
        // usingSfx.
        if (usingSfx && fever >= FEVER.Fever && fever > CurrentFeverState && !IsBattle)
        {
            if (fever == FEVER.FeverFinal)
                PlayVoiceOrSfx(VoiceControl.VoiceType.InGame_Rave_Entry, INGAME_SFX.RAVE4);
            else
                PlaySfx(INGAME_SFX.RAVE1 + (fever - FEVER.Fever));
        }

        Enter(fever);
    }

    void Enter(FEVER level)
    {
        CurrentFeverState = level;
        CurrentFeverGauge = 0;
        CurrentFeverGaugeNormalized = 0;
        CurrentFeverCount = feverTable.FeverCount;
        CurrentRaveBonusRate = feverTable.FeverLevelBonus[(int)level];
    }

    public void RenderGauge()
    {
        if (EnableRaveAndGauge)
            Renderer.RenderFeverAndLifeGauge((int)CurrentFeverState, (float)CurrentGaugeNormalized, force: false);
    }

    void UpdateGauge(JUDGEMENT judge)
    {
        if (EnableRaveAndGauge)
            CalcLifeAndFeverState(judge);
        RenderGauge();
    }

    /// <summary>
    /// Once life is 0, later hits and misses change nothing, so the end of a play is handled only
    /// once.
    /// </summary>
    void CalcLifeAndFeverState(JUDGEMENT judge)
    {
        if (CurrentLifeGauge <= 0)
            return;

        if (judge == JUDGEMENT.Miss)
            LoseLife();
        else if (CurrentFeverState == FEVER.LifeGauge)
            Recover(judgementLifeRate[(int)judge]);
        else
            RaiseFever(judge == JUDGEMENT.Good ? 0 : ScoreData.JudgementScoreRate[(int)judge]);
    }

    /// <summary>
    /// A Good brings no points but still uses up a hit. If 5 points are needed within 3 hits of 2
    /// points, the gauge shows 0.4, then 0.8, and the third hit raises the level. The points are
    /// tested before the countdown, so the last hit can still succeed. Surplus points are dropped.
    /// </summary>
    void RaiseFever(double points)
    {
        double wanted = feverTable.FeverLevelPoint[(int)CurrentFeverState];
        CurrentFeverGauge += points;
        CurrentFeverCount--;
        if (CurrentFeverGauge >= wanted)
            SetFeverState(CurrentFeverState == FEVER.FeverFinal ? FEVER.FeverFinal : CurrentFeverState + 1, usingSfx: true);
        else if (CurrentFeverCount > 0)
            CurrentFeverGaugeNormalized = CurrentFeverGauge / wanted;
        else
            SetFeverState(CurrentFeverState == FEVER.Begin ? FEVER.Begin : CurrentFeverState - 1, usingSfx: true);
    }

    void Recover(float rate)
    {
        // Energy adds to the base: with a base of 10, a card factor of 0.5 and 4 energy, it is 10
        // + 10 * 0.5 * 4 * 0.5 = 20.
        float recovery = lifeGaugeRecover + lifeGaugeRecover * lifeGaugeCardRecover * CurrentLifeGaugeCardPoint * EnergyPerRecovery;
        CurrentLifeGauge = Math.Min(LifeGaugeMax, CurrentLifeGauge + rate * recovery);
        if (IsLifeMax)
            SetFeverState(FEVER.Begin, usingSfx: true);
    }

    void LoseLife()
    {
        float penalty = lifeGaugeMissPenalty - lifeGaugeMissPenalty * lifeGaugeCardPenalty * CurrentLifeGaugeCardPoint * EnergyPerPenalty;
        // A miss costs at least 1, however much energy the card has, so life is no longer full
        // afterwards.
        CurrentLifeGauge = Math.Max(0, CurrentLifeGauge - Math.Max(1, penalty));
        // This must precede SetLifeGaugeState, which overwrites the level tested here.
        if (CurrentFeverState > FEVER.Begin)
        {
            if (!IsBattle)
                PlayVoiceOrSfx(VoiceControl.VoiceType.InGame_Rave_Miss, INGAME_SFX.RAVEFAIL);
            PayPot();
        }

        SetLifeGaugeState();
        if (CurrentLifeGauge > 0 || !IsGameOverReachability || !IsLogin)
            return;

        // Practice stores how far the song got, as a part of the last note's time: 60 of 120
        // seconds gives 0.5.
        if (isPractice)
            GameControl.RehearsalProgress = Sequencer!.Sec / Notes[^1].Sec;
        else
            OnGameOver();
    }

    void PayPot()
    {
        int paid = Score.ApplyRaveBonus();
        ShowScore();
        Renderer.PlayRaveComplete(paid);
    }
}
