using System.Numerics;
using Glimmerix.App;
using Glimmerix.Play;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Ui.Kit;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Session;

/// <summary>Guides the player through the first song: after each instruction there are some bars to try it.</summary>
public sealed class IngameTutorial : NView, IEachFrame
{
    public enum STATE
    {
        Step1_Wait, Step2_1_TouchNote, Step2_2_TouchNoteEnd, Step3_1_TouchLongNote, Step3_2_TouchLongNoteEnd, Step4_1_TouchLongNote2,
        Step4_2_TouchLongNote2End, Step5_1_NicePlay, Step5_2_NicePlayEnd, Step6_Congratulations,
    }

    /// <summary>The bar and beat at which each state ends, both counted from 1. The last state but one ends with the song.</summary>
    static readonly (int Bar, int Beat)[] schedule = [(2, 1), (7, 3), (12, 1), (15, 3), (20, 1), (23, 3), (28, 1), (31, 3)];

    public required UIPanel Panel;
    public required UICache Step2, Step3, Step4, Step5, Step6, PopupPauseContinue;
    public required BoxCollider SkipButton;

    /// <summary>The texts of all steps. They are sprites, so there is one set for Korean.</summary>
    public required UICache[] Texts, TextsKr;

    bool isOn, endOn, isAsking;

    public STATE State { get; private set; }

    /// <summary>Whether the song has to pause: for the question about skipping, after a skip, and during the countdown.</summary>
    bool IsHeld => isAsking || State == STATE.Step6_Congratulations || PopupPauseContinue.IsActive;

    /// <summary>Whether a state is over at this point of the song. <paramref name="measure"/> counts the bars from 0.</summary>
    public static bool IsOver(STATE state, float measure) =>
        (int)state < schedule.Length && measure + 1 >= schedule[(int)state].Bar + (schedule[(int)state].Beat - 1) * 0.25f;

    protected override void FirstFrame() => SetState(STATE.Step1_Wait);

    public void SetLanguage(bool isKorean)
    {
        foreach (UICache text in Texts)
            text.SetActive(!isKorean);
        foreach (UICache text in TextsKr)
            text.SetActive(isKorean);
    }

    public void SetState(STATE state)
    {
        State = state;
        Step2.SetActive(state == STATE.Step2_1_TouchNote);
        Step3.SetActive(state == STATE.Step3_1_TouchLongNote);
        Step4.SetActive(state == STATE.Step4_1_TouchLongNote2);
        Step5.SetActive(state == STATE.Step5_1_NicePlay);
        Step6.SetActive(state == STATE.Step6_Congratulations);
        SkipButton.Object.Active = state != STATE.Step6_Congratulations;
        UICamera.EnableProcessTouch = state is STATE.Step2_2_TouchNoteEnd or STATE.Step3_2_TouchLongNoteEnd
            or STATE.Step4_2_TouchLongNote2End
            or STATE.Step5_2_NicePlayEnd or STATE.Step6_Congratulations;
        if (state == STATE.Step6_Congratulations)
            TutorialControl.InGameTutorialDone = true;
    }

    public void EachFrame()
    {
        if (IngameView.Instance is not { Sequencer: { } clock } play)
            return;

        if (!isOn)
        {
            if (play.State == IngameView.STATE.Waiting)
                return;

            Begin(play);
        }

        // When the window gets the focus again, the play resumes by itself. Here it has to stay paused.
        if (IsHeld && clock.IsPlaying)
            play.Pause();

        if (IsOver(State, clock.Measure))
        {
            SetState(State + 1);
        }
        else if (State < STATE.Step6_Congratulations && clock.IsEnd)
        {
            play.Stop();
            SetState(STATE.Step6_Congratulations);
        }

        // During an instruction the play screen takes no touches. The skip button has to work all the same.
        if (!UICamera.EnableProcessTouch && IsSkipTouched())
            OnSkipClick();
    }

    void Begin(IngameView play)
    {
        isOn = true;
        Vec3 place = Transform.LocalPosition;
        Transform.SetParent(play.Root);
        (Transform.LocalPosition, Transform.LocalScale) = (place, Vector3.One);
        Panel.ResetRoot();
        Fade.In(Color.Black, 1);
        play.GameFireRun();
    }

    bool IsSkipTouched()
    {
        foreach (Touch touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && UICamera.Raycast(touch.Position, out RayHit hit) && hit.Collider == SkipButton)
                return true;
        }

        return false;
    }

    public void OnEnd()
    {
        if (IngameView.Instance is not { } play || endOn)
            return;

        endOn = true;
        play.PlaySfx(IngameView.INGAME_SFX.SELECT);
        Fade.Out(Color.Black, 0.6f, () => play.DoEvent((int)IngameView.EVENT.DeprecatedInterface_ClearTutorial, Object), -100);
    }

    public void OnSkipClick()
    {
        if (IngameView.Instance is not { } play || IsHeld)
            return;

        isAsking = true;
        play.Pause();
        var p = new NoticeTexts(0, LocaleCodes.TUTORIAL_SKIP_TITLE, LocaleCodes.TUTORIAL_SKIP_DESC_2, LocaleCodes.COMMON_OK,
            LocaleCodes.COMMON_CANCEL).ToParams();
        p.foremost = true;
        p.hideScene = false;
        ViewControl.OpenNoticePopup(p, skips =>
        {
            isAsking = false;
            if (skips)
                SetState(STATE.Step6_Congratulations);
            else
                CountBackIn(play);
        });
    }

    void CountBackIn(IngameView play)
    {
        play.PlaySfx(IngameView.INGAME_SFX.RESUMEBEEP);
        PopupPauseContinue.SetActive(true);
        Wait.Active(ResumeCountdown.Seconds, isUsingLock: true, _ =>
        {
            if (!this.IsAlive())
                return;

            PopupPauseContinue.SetActive(false);
            play.Resume();
        });
    }
}
