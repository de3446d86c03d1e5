/*
 * Runs the calibration screen as a state machine. SetState does what is due on entering a state,
 * EachFrame looks for what ends it, and the button handlers make the moves that the player
 * chooses. The first round is played at calibration 0 while the markers collect deviations, from
 * which CalculateTotalSyncSec then gets TotalSyncSec. The player can try that value in a second
 * round or measure again. Since Setting.Calibration changes on the way, the earlier value waits in
 * kept until the trial succeeds or the screen is destroyed.
 */
using System.Numerics;
using Glimmerix.Play;
using Glimmerix.Settings;
using Glimmerix.Ui.Kit;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.App;

/// <summary>
/// Measures in a play of eight notes how late the player taps, and sets the calibration. The screen is placed over the play view as soon as
/// that exists.
/// </summary>
public sealed partial class IngameAutoSync : NView, IEachFrame
{
    /// <summary>
    /// Step4_2_Bad has two ways in: a measurement without a result, and a trial in which no tap was
    /// usable.
    /// </summary>
    public enum STATE
    {
        Step0_Initial, Step1_CheckYourRhythm, Step1_CheckYourRhythmReady, Step2_DefaultPlay, Step3_Wait, Step3_WaitFinally, Step4_1_Nice,
        Step4_2_Bad,
        Step6_SyncPlay, Step7_SyncWait, Step8_Great,
    }

    // Values for SetStep: the measurement has succeeded, or failed.
    const int Nice = 41, Bad = 42;

    /// <summary>A marker only follows its note on this last part of the note's way.</summary>
    public const float RunLength = 0.125f;

    /// <summary>
    /// GatherSpeed is a height per frame, not per second. The other two are seconds since
    /// waitStart.
    /// </summary>
    const float GatherSpeed = 0.5f, CalculateAfter = 0.25f, EndAfter = 0.5f;

    /// <summary>The calibration before the measurement. It is restored at the end unless the player has tried the new one.</summary>
    float? kept;

    double waitStart;
    bool isCalculated, isLeagueRequested;

    public UIPanel Panel = null!;
    public UICache Step1 = null!, Step1Touch = null!, Step1TouchText = null!, Step1TouchSync = null!, Step1TouchSync_Kr = null!,
        Step3 = null!;
    public UICache Step4_1 = null!, Step4_1Text = null!, Step4_1Text_Kr = null!, Step4_2 = null!, Step4_2Text = null!,
        Step4_2Text_Kr = null!;
    public UICache Step8 = null!, Step8Text = null!, Step8Text_Kr = null!;

    /// <summary>Says whether the result is late or early, in the player's language and in Korean.</summary>
    public UISprite ResultText = null!, ResultText_Kr = null!;
    public BoxCollider Step4_2SkipBoxCollider = null!, Step8BoxCollider = null!;

    /// <summary>The heights at which markers start, and at which their notes are hit.</summary>
    public float SyncStart_, SyncCenter_;
    /// <summary>
    /// The marker at index i belongs to the i-th note that counts in the play.
    /// </summary>
    public SyncNote[] SyncNotes = [];

    public UICache TotalSync = null!;
    public UINumber TotalSyncPos = null!, TotalSyncNeg = null!;

    /// <summary>
    /// Static, because SyncNote.SetPos reads the heights without a reference to the screen. They
    /// are set in FirstFrame.
    /// </summary>
    public static float SyncStart { get; private set; }
    public static float SyncCenter { get; private set; }

    public STATE State { get; private set; }

    protected override void WakeUp()
    {
        IngameView.IsTutorialNext = false;
        ShowTexts(isKorean: null);
        sorted = new FastArray<SyncNote>(SyncNotes.Length);
        // Eight sorted taps have seven gaps between them. The lower bound keeps the capacity at 1
        // if there are fewer than two markers.
        distances = new FastValueArray<DistanceInfo>(Math.Max(1, SyncNotes.Length - 1));
    }

    protected override void FirstFrame()
    {
        (SyncStart, SyncCenter) = (SyncStart_, SyncCenter_);
        // SetState has no case for this state and only stores it. EachFrame then waits for the
        // play view.
        SetState(STATE.Step0_Initial);
    }

    protected override void Destroying()
    {
        // The player may leave during a step that disables touches. All other screens need them.
        UICamera.EnableProcessTouch = true;
        // A kept value of 0 is restored too; only null means that there is nothing to put back.
        if (kept is { } before)
            Setting.Calibration = before;
    }

    public void SetLanguage(bool isKorean) => ShowTexts(isKorean);

    /// <summary>
    /// Null equals neither true nor false, so it hides the texts of both languages until
    /// SetLanguage is called.
    /// </summary>
    void ShowTexts(bool? isKorean)
    {
        foreach (UICache text in (ReadOnlySpan<UICache>)[Step1TouchSync_Kr, Step4_1Text_Kr, Step4_2Text_Kr, Step8Text_Kr])
            text.SetActive(isKorean == true);
        foreach (UICache text in (ReadOnlySpan<UICache>)[Step1TouchSync, Step4_1Text, Step4_2Text, Step8Text])
            text.SetActive(isKorean == false);
    }

    /// <summary>
    /// Steps 2 and 6, the two rounds, match no panel, so all panels are hidden. Step 7 shares the
    /// panel of step 3.
    /// </summary>
    public void SetStep(int step)
    {
        Step1.SetActive(step == 1);
        Step3.SetActive(step is 3 or 7);
        Step4_1.SetActive(step == Nice);
        Step4_2.SetActive(step == Bad);
        Step8.SetActive(step == 8);

        // The other steps have no buttons: the player only taps the notes.
        UICamera.EnableProcessTouch = step is 1 or 8 or Nice or Bad;
        if (UICamera.EnableProcessTouch)
            Pointer.Main.Rest();
    }

    /// <summary>
    /// Entering a state twice does its work twice. For Step1_CheckYourRhythm that would replace
    /// kept with the 0 set the first time, so EachFrame enters it only from Step0_Initial.
    /// </summary>
    public void SetState(STATE state)
    {
        State = state;
        switch (state)
        {
            case STATE.Step1_CheckYourRhythm:
                SetStep(1);
                foreach (UICache part in (ReadOnlySpan<UICache>)[TotalSync, Step1TouchText, Step1Touch])
                    part.SetActive(false);

                ClearSyncNotes();
                // The old value has to be saved before it is overwritten. Measuring at 0 gives the
                // whole delay, not what remains on top of an earlier calibration.
                kept = Setting.Calibration;
                Calibrate(0);
                if (IngameView.Instance is { } play)
                    play.SyncModeOnBackDel += OnBack;
                break;
            case STATE.Step1_CheckYourRhythmReady:
                Step1Touch.SetActive(true);
                Step1TouchText.AnimationPlayAndShow(play: true, isRewind: true);
                break;
            case STATE.Step2_DefaultPlay or STATE.Step6_SyncPlay:
                SetStep(state == STATE.Step2_DefaultPlay ? 2 : 6);
                IngameView.Instance?.GameFireRun();
                break;
            case STATE.Step3_Wait or STATE.Step7_SyncWait:
                SetStep(state == STATE.Step3_Wait ? 3 : 7);
                DisappearSyncNoteTimings();
                break;
            // The flag is cleared together with the start time, so that a repeated measurement
            // calculates again.
            case STATE.Step3_WaitFinally:
                (waitStart, isCalculated) = (Clock.Time, false);
                break;
            case STATE.Step4_1_Nice:
                SetStep(Nice);
                AppearTotalSync();
                break;
            case STATE.Step4_2_Bad or STATE.Step8_Great:
                SetStep(state == STATE.Step4_2_Bad ? Bad : 8);
                GoOnWithTutorial();
                break;
        }
    }

    /// <summary>
    /// Entering Step4_2_Bad or Step8_Great calls this, and OnNext calls it again. The flag lets
    /// only the first request through.
    /// </summary>
    void GoOnWithTutorial()
    {
        if (!IngameView.IsTutorialPlay || isLeagueRequested)
            return;

        isLeagueRequested = true;
        IngameView.Instance?.DoEvent((int)IngameView.EVENT.DeprecatedInterface_SendLeague, Object);
    }

    /// <summary>
    /// Has to run before another round: Follow passes over a marker whose Stop is active, and
    /// Gather takes one whose Check is active as arrived.
    /// </summary>
    public void ClearSyncNotes()
    {
        foreach (SyncNote note in SyncNotes)
        {
            note.SetPos(0);
            note.Hide();
        }
    }

    /// <summary>
    /// Only the display goes. DeltaSec and IsValid stay, because CalculateTotalSyncSec and
    /// EndOfTrial read them afterwards.
    /// </summary>
    public void DisappearSyncNoteTimings()
    {
        foreach (SyncNote note in SyncNotes)
            note.PlayTimingDisappear();
    }

    public void AppearTotalSync()
    {
        // Zero counts as late. For -0.125 the sprite is "early", and the numbers are 0 with sign
        // 1, and 12.
        string direction = TotalSyncSec < 0 ? "early" : "late";
        (ResultText.spriteName, ResultText_Kr.spriteName) = (direction, direction + KitPopups.KoreanSuffix);
        ShowSeconds(TotalSyncPos, TotalSyncNeg, TotalSyncSec);
        TotalSync.AnimationPlayAndShow(play: true, isRewind: true);
    }

    public void EachFrame()
    {
        if (IngameView.Instance is not { } play)
            return;

        switch (State)
        {
            case STATE.Step0_Initial:
                // The local position is read before the parent changes and written back after it,
                // so the screen has the same offset under its new parent.
                Vec3 place = Transform.LocalPosition;
                Transform.SetParent(play.Root);
                (Transform.LocalPosition, Transform.LocalScale) = (place, Vector3.One);
                Panel.ResetRoot();
                SetState(STATE.Step1_CheckYourRhythm);
                break;
            case STATE.Step1_CheckYourRhythm when play.State == IngameView.STATE.ReadyToStart:
                SetState(STATE.Step1_CheckYourRhythmReady);
                break;
            case STATE.Step2_DefaultPlay or STATE.Step6_SyncPlay:
                Follow(play);
                break;
            // Gather moves the markers as part of the condition, so it runs once a frame in these
            // states. The body is reached only in the frame in which the last marker has arrived.
            case STATE.Step3_Wait or STATE.Step7_SyncWait when Gather():
                SetState(State == STATE.Step3_Wait ? STATE.Step3_WaitFinally : EndOfTrial());
                break;
            case STATE.Step3_WaitFinally:
                WaitFinally();
                break;
        }
    }

    /// <summary>The second round tries the new calibration. If the player hits no note in it, the new value isn't kept.</summary>
    STATE EndOfTrial()
    {
        if (Array.Exists(SyncNotes, static note => note.IsValid))
        {
            // With nothing in kept, Destroying leaves the new calibration in place.
            kept = null;
            return STATE.Step8_Great;
        }

        return STATE.Step4_2_Bad;
    }

    void Follow(IngameView play)
    {
        if (play.State == IngameView.STATE.Running)
        {
            // Counting starts anew each frame, so a marker keeps its note only while play.Notes
            // keeps its order. A long note counts once, by its start, and notes beyond the last
            // marker are ignored.
            int index = 0;
            foreach (Note note in play.Notes)
                if (note.IsPlayNote && (!note.IsLongNote || note.IsLongStart) && index < SyncNotes.Length)
                    Follow(SyncNotes[index++], note, play);
        }
        else if (play.State == IngameView.STATE.Stopped)
        {
            // The view is reset first, because a further round runs in this same view through
            // GameFireRun.
            play.Reset();
            SetState(State == STATE.Step2_DefaultPlay ? STATE.Step3_Wait : STATE.Step7_SyncWait);
        }
    }

    void Follow(SyncNote marker, Note note, IngameView play)
    {
        // Stretches the last eighth of the way to 0 to 1: a PosCali01 of 0.875 gives 0, 0.9375
        // gives 0.5. The result isn't capped, so a position above 1 takes the marker past the
        // line.
        float t01 = (note.PosCali01 - (1 - RunLength)) / RunLength;
        // An active Stop means that the note was judged already, so its tap is taken once per
        // round.
        if (marker.Stop.IsActive || t01 <= 0)
            return;

        if (!marker.Note.IsActive)
            marker.ShowNote();
        marker.SetPos(t01);
        if (!note.IsJudged)
            return;

        marker.ShowStop();
        // Positive if the tap came after the calibrated tick. The size is converted and checked
        // without the sign, which is put back below: 0.05 seconds too early becomes -0.05, while
        // 0.25 is beyond the limit.
        int late = note.JudgeTick - note.TickCali;
        float seconds = play.Context!.TickToSec(Math.Abs(late));
        if (note.Judge == Note.JUDGEMENT.Miss || seconds > MostDeviation)
            marker.Invalid();
        else
            marker.PlayTimingAppear(late > 0 ? seconds : -seconds);

        // Only the latest deviation stays visible.
        foreach (SyncNote other in SyncNotes)
            if (other != marker && other.IsTimingAppear)
                other.PlayTimingDisappear();
    }

    /// <summary>Moves the markers to the line, and returns whether all have arrived.</summary>
    bool Gather()
    {
        bool areAllThere = true;
        foreach (SyncNote note in SyncNotes)
        {
            if (note.Check.IsActive)
                continue;

            float left = SyncCenter - note.Height;
            // Within one step of the line the marker snaps to it, since a full step could
            // overshoot and swing back and forth. From 1.2 away it goes to 0.7, then 0.2, and
            // arrives in the third frame.
            if (Math.Abs(left) <= GatherSpeed)
            {
                note.SetPos(1);
                note.ShowCheck();
            }
            else
            {
                note.Height += Math.Sign(left) * GatherSpeed;
                areAllThere = false;
            }
        }

        return areAllThere;
    }

    void WaitFinally()
    {
        double passed = Clock.Time - waitStart;
        // Calculating comes before the check for the end. Even if one long frame passes both
        // limits, the decision rests on this round's result.
        if (passed >= CalculateAfter && !isCalculated)
        {
            isCalculated = true;
            CalculateTotalSyncSec();
        }

        if (passed >= EndAfter)
            SetState(IsAutoSyncSucceed ? STATE.Step4_1_Nice : STATE.Step4_2_Bad);
    }

    /// <summary>
    /// Notes of an existing play are brought in line with the new value. Without a play only the
    /// setting changes.
    /// </summary>
    static void Calibrate(float seconds)
    {
        Setting.Calibration = seconds;
        IngameView.Instance?.ResyncNotes();
    }

    public void OnTouchToStart(SceneObject? _)
    {
        IngameView.Instance?.PlaySfx(IngameView.INGAME_SFX.SELECT);
        SetState(STATE.Step2_DefaultPlay);
    }

    /// <summary>
    /// Here kept still holds the old value, so leaving in the middle of the trial brings it back.
    /// </summary>
    public void OnReplayAndSyncApply(SceneObject? _)
    {
        Calibrate(TotalSyncSec);
        IngameView.Instance?.PlaySfx(IngameView.INGAME_SFX.SELECT);
        ClearSyncNotes();
        SetState(STATE.Step6_SyncPlay);
    }

    /// <summary>
    /// Measures again at 0. As kept isn't touched, the value from before the first round is still
    /// the one to be restored.
    /// </summary>
    public void OnReset(SceneObject? _)
    {
        TotalSyncSec = 0;
        Calibrate(0);
        IngameView.Instance?.PlaySfx(IngameView.INGAME_SFX.CANCEL);
        TotalSync.SetActive(false);
        ClearSyncNotes();
        SetState(STATE.Step2_DefaultPlay);
    }

    public void OnNext(SceneObject? _)
    {
        const float Time = 0.6f, Depth = -100;
        if (IngameView.Instance is not { } play)
            return;

        // The collider is switched off so that further taps during the fade don't start it again.
        if (State == STATE.Step8_Great)
            Step8BoxCollider.Enabled = false;
        else if (State == STATE.Step4_2_Bad)
            Step4_2SkipBoxCollider.Enabled = false;

        GoOnWithTutorial();
        play.PlaySfx(IngameView.INGAME_SFX.SELECT);
        Fade.Out(Color.Black, Time, () => play.DoEvent((int)IngameView.EVENT.DeprecatedInterface_ClearAutoSync, Object), Depth);
    }

    /// <summary>The back key leaves the measurement, except while the notes run.</summary>
    public void OnBack()
    {
        // The key is also ignored before the play is ready and while the markers gather. OnNext
        // doesn't use its argument, so null will do.
        if (State is STATE.Step1_CheckYourRhythmReady or STATE.Step4_1_Nice or STATE.Step4_2_Bad or STATE.Step8_Great)
            OnNext(null);
    }
}
