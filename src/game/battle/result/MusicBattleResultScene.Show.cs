/*
 * Plays the result as a chain of steps: delay, scores, notes, skill, highlight, bonus, end, then
 * the judgment. Each step enters its state and leaves a task that CountUp or Rest checks until its
 * time is up, and which then calls the next step. Steps with nothing to show pass straight on. The
 * skip flags don't jump over steps but make each one of their section finish at once.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using NOTE_TYPE = Glimmerix.Session.ResultControl.NOTE_TYPE;

namespace Glimmerix.Battle;

// The numbers that count up. The first skip button ends scores, notes and skill; the second one ends the bonus.
public sealed partial class MusicBattleResultScene
{
    const float FirstDelay = 2, Pause = 1, NoteAnimationTime = 1.5f;

    /// <summary>A number that counts up from 0 to its target within <paramref name="AnimTime"/> seconds.</summary>
    sealed record ScoreAnim(int Target, float AnimTime, Action<int> Show);

    bool isAnimationSkipSectionA, isAnimationSkipSectionB;

    /// <summary>
    /// Both results must be there before the first step that reads them, as null isn't checked.
    /// </summary>
    static PVPResultInfo Own => MusicBattleControl.MyResult!;
    static PVPResultInfo Other => MusicBattleControl.EnemyResult!;

    MusicBattleResultInfoView Left => sceneView.leftInfoView;
    MusicBattleResultInfoView Right => sceneView.rightInfoView;

    /// <summary>
    /// Relies on STATE being declared in the order of the steps. After SumScoreAnim it is false, so
    /// the last rest can't be cut short.
    /// </summary>
    bool IsSkipped =>
        State <= (int)STATE.TotalSkillAnim ? isAnimationSkipSectionA : State <= (int)STATE.SumScoreAnim && isAnimationSkipSectionB;

    /// <summary>
    /// Does nothing while the loading indicator is up. The flag stays set, so one press covers all
    /// steps left in the section.
    /// </summary>
    static void Skip(ref bool isSkipped, SceneObject button)
    {
        if (!LoadingIndicator.IsActive)
        {
            isSkipped = true;
            button.Active = false;
        }
    }

    void SetStateAnimDelay()
    {
        Enter(STATE.AnimDelay);
        Rest(FirstDelay, SetStateTopAnim);
    }

    void SetStateTopAnim()
    {
        Enter(STATE.TopAnim);
        if (Own.score == 0 && Other.score == 0)
        {
            SetStateNoteAnim();
            return;
        }

        CountUp(
            [
                new(Own.score, sceneView.topAnimTime, score => Left.SetTopScore(score)),
                new(Other.score, sceneView.topAnimTime, score => Right.SetTopScore(score)),
            ],
            () => Rest(Pause, SetStateNoteAnim));
    }

    void SetStateNoteAnim()
    {
        Enter(STATE.NoteAnim);
        CountUp([.. Rows(Left, isMe: true), .. Rows(Right, isMe: false)], () => Rest(Pause, SetStateTotalSkillAnim));

        // All numbers of a player rise equally fast, so the largest takes the longest.
        static IEnumerable<ScoreAnim> Rows(MusicBattleResultInfoView side, bool isMe)
        {
            // With counts of 200 and 50 the rows take 1.5 and 0.375 seconds. If all are 0, the
            // test for count < 1 below avoids dividing 0 by 0.
            float largest = judgements.Max(type => MusicBattleControl.GetJudgmentCount(type, isMe));
            return from NOTE_TYPE type in judgements
                   let count = MusicBattleControl.GetJudgmentCount(type, isMe)
                   select new ScoreAnim(
                       count, NoteAnimationTime * (count < 1 ? 1 : count / largest), shown => side.SetNoteCount(type, shown));
        }
    }

    void SetStateTotalSkillAnim()
    {
        Enter(STATE.TotalSkillAnim);
        (int own, int other) = (MusicBattleControl.GetJudgmentTotalSkillScore(true), MusicBattleControl.GetJudgmentTotalSkillScore(false));
        if (own == 0 && other == 0)
        {
            SetStateTopHighlightAnim();
            return;
        }

        // Seconds per point, shared by both sides, so the lower total stops earlier: 300 against
        // 200 takes the full time and two thirds of it. The check above keeps two zeros from
        // reaching this division.
        float pace = sceneView.totalSkillAnimTime / Math.Max(own, other);
        CountUp(
            [new(own, own * pace, Left.totalSkillScore.Refresh), new(other, other * pace, Right.totalSkillScore.Refresh)],
            SetStateTopHighlightAnim);
    }

    void SetStateTopHighlightAnim()
    {
        Enter(STATE.TopHighlightAnim);
        // The first section is over even if nobody pressed its button. The second button appears
        // only if there is a bonus to show.
        sceneView.btnSkipSectionA.Active = false;
        if (Own.bonusScore == 0 && Other.bonusScore == 0)
        {
            SetStateEndAnim();
            return;
        }

        sceneView.btnSkipSectionB.Active = true;
        ClipPlayer[] highlights = [Left.topHighlightAnim, Right.topHighlightAnim];
        Array.ForEach(highlights, static highlight => highlight.ForcePlay(rewind: true));
        // A skip moves the running highlights to their end instead of stopping them, and the step
        // goes on once neither is playing.
        AddStateTask(() =>
        {
            foreach (ClipPlayer highlight in highlights)
                if (IsSkipped && highlight.Playing is { } playing)
                    playing.Time = playing.Length;
            if (!highlights.Any(static highlight => highlight.IsPlaying))
                SetStateSumScoreAnim();
        });
    }

    void SetStateSumScoreAnim()
    {
        Enter(STATE.SumScoreAnim);
        (MusicBattleResultInfoView side, PVPResultInfo result, MusicBattleResultInfoView rival, int toBeat) =
            Own.bonusScore >= 1 ? (Left, Own, Right, Other.score) : (Right, Other, Left, Own.score);
        if (result.bonusScore < 1)
        {
            SetStateEndAnim();
            return;
        }

        // With a score of 900, a bonus of 200 and 1000 to beat, the lead changes as soon as the
        // sum exceeds 1000. Equality on the way up is ignored; it is a draw only when the whole
        // bonus has been added.
        CountUp([new(result.bonusScore, sceneView.sumAnimTime, bonus =>
        {
            // Widened before adding, so the sum can't overflow an int.
            long sum = (long)result.score + bonus;
            side.SetTopScore(sum);
            if (sum > toBeat)
                (side.State, rival.State) = (MusicBattleResultState.Win, MusicBattleResultState.Lose);
            else if (sum == toBeat && bonus == result.bonusScore)
                side.State = rival.State = MusicBattleResultState.Draw;
        })], SetStateEndAnim);
    }

    void SetStateEndAnim()
    {
        Enter(STATE.EndAnim);
        sceneView.btnSkipSectionB.Active = false;
        Rest(Pause, SetStateJudgment);
    }

    /// <summary>
    /// Needs at least one number, since Max throws on an empty array. Progress follows the clock,
    /// so slow frames make the steps coarser but not longer.
    /// </summary>
    void CountUp(ScoreAnim[] numbers, Action then)
    {
        SoundFx.Play(AssetControl.SOUND_RESULTSCORE2S);
        double start = Clock.Time;
        float longest = numbers.Max(static number => number.AnimTime);
        ResetStateTask(() =>
        {
            // A skip acts as if the longest time had passed, so all targets show and the next step
            // starts in the same call.
            double elapsed = IsSkipped ? longest : Clock.Time - start;
            // A target of 200 over 1.5 seconds shows 100 after 0.75. From its own end on, a number
            // shows the exact target, which also keeps a duration of 0 away from the division.
            foreach ((int target, float seconds, Action<int> show) in numbers)
                show(elapsed >= seconds ? target : (int)(target * elapsed / seconds));
            if (elapsed < longest)
                return;

            SoundFx.StopAll();
            then();
        });
    }

    void Rest(float seconds, Action then)
    {
        double end = Clock.Time + seconds;
        ResetStateTask(() =>
        {
            if (IsSkipped || Clock.Time >= end)
                then();
        });
    }
}
