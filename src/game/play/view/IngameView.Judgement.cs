using Glimmerix.Battle;
using static Glimmerix.Play.IngameView.TrackInfo;
using static Glimmerix.Play.Note;

namespace Glimmerix.Play;

/// <summary>Whether a note was hit, and how well. A rate is 1 on a note's time and 0 at the edge of its window.</summary>
public sealed partial class IngameView
{
    // How many seconds before and after its time a note can be hit: taps and starts, the points of a run, and the end of one.
    public const float SEC_JUDGEMENT_FRONT = 0.3f, SEC_JUDGEMENT_REAR = 0.3f;
    public const float SEC_JUDGEMENT_FRONT_LONG = 0.2f, SEC_JUDGEMENT_REAR_LONG = 0.2f;
    public const float SEC_JUDGEMENT_FRONT_LONGEND = 0.3f, SEC_JUDGEMENT_REAR_LONGEND = 0.3f;

    public const float RATE_JUDGEMENT_GOOD = 0.00001f, RATE_JUDGEMENT_PERFECT = 0.5f;

    /// <summary>A perfect touch that is nearer than this to its lane's centre is super perfect.</summary>
    public const float RATE_JUDGEMENT_SPERFECT_X_POS_DISTANCE = 31.800001f;

    /// <summary>What a run is worth once it was let go, and the least that takes an item or sets off a bomb.</summary>
    const float PoorRate = 0.1f;

    /// <summary>A run that was let go earlier may still end with a finger lifted this near to its end.</summary>
    const float LateLiftSec = SEC_JUDGEMENT_FRONT_LONGEND * 0.75f;

    public static float GetRate(float sec, float noteSec, float frontSec, float rearSec) =>
        1 - Math.Abs(sec - noteSec) / (sec < noteSec ? frontSec : rearSec);

    public static float GetRate(float sec, float noteSec) => GetRate(sec, noteSec, SEC_JUDGEMENT_FRONT, SEC_JUDGEMENT_REAR);

    public static float GetRateLong(float sec, float noteSec) => GetRate(sec, noteSec, SEC_JUDGEMENT_FRONT_LONG, SEC_JUDGEMENT_REAR_LONG);

    public static float GetRateLongEnd(float sec, float noteSec) =>
        GetRate(sec, noteSec, SEC_JUDGEMENT_FRONT_LONGEND, SEC_JUDGEMENT_REAR_LONGEND);

    public static JUDGEMENT CheckJudgementByTiming(float rate) =>
        rate >= RATE_JUDGEMENT_PERFECT ? JUDGEMENT.Perfect : rate >= RATE_JUDGEMENT_GOOD ? JUDGEMENT.Good : JUDGEMENT.Max;

    static bool CheckJudgementByPosition(int channel, TrackInfo lane) =>
        lane.Touch is { } touch && Math.Abs(Track.CenterOf(channel) - touch.Pos.X) < RATE_JUDGEMENT_SPERFECT_X_POS_DISTANCE;

    static bool Fits(TrackInfo lane, Note note, float sec) => note switch
    {
        { IsLongStart: true } => lane.State is TRACK_STATE.UseBegan or TRACK_STATE.UseMoved,
        { IsLongMiddle: false } => lane.State == TRACK_STATE.UseBegan,
        { LongInfo: null or { IsMiss: true } } => false,
        { LongInfo.IsReleased: true } =>
            lane.IsHeld || (note.IsLongEnd && lane.State == TRACK_STATE.End && LateLiftSec >= note.SecCali - sec),
        _ => lane.IsHeld || lane.State == TRACK_STATE.Lost,
    };

    /// <summary>Judges a note by its lane, which takes one note a frame. Answers whether it did.</summary>
    bool UpdateNoteJudgement(int tick, float sec, Note note)
    {
        TrackInfo lane = TouchTrackInfo[note.ChannelId];
        if (lane.HasJudged || !Fits(lane, note, sec))
            return false;

        float rate = note.IsLongEnd ? GetRateLongEnd(sec, note.SecCali)
            : note.IsLongMiddle ? GetRateLong(sec, note.SecCali)
            : GetRate(sec, note.SecCali);
        if (rate <= 0 || (note.IsItemOrBomb && rate < PoorRate))
            return false;

        bool isSpoiled = false;
        if (note.LongInfo is { } run && (note.IsLongMiddle || note.IsLongSlide))
        {
            bool isLifted = lane.State == TRACK_STATE.End;
            isSpoiled = !isLifted && (run.IsMissEvenOnce || run.IsReleasedEvenOnce);

            // A run carries the quality of its start.
            rate = isLifted || isSpoiled ? PoorRate : note.LongPrev?.JudgeRate ?? rate;
            (run.IsReleased, run.IsReleasedEvenOnce) = (isLifted, run.IsReleasedEvenOnce || isLifted);
        }

        JUDGEMENT judge = CheckJudgementByTiming(rate);
        if (judge == JUDGEMENT.Max)
            return false;

        note.LongInfo?.Touch = lane.Touch;
        lane.HasJudged = true;
        if (!note.IsLongMiddle && lane.Touch is { } touch)
            KeyTouches.Place(touch, note, sec);

        if (note.IsLongMiddle && note.LongPrev is { } before)
            (judge, rate) =
                !isSpoiled && before.IsJudged ? (before.Judge, rate) : (JUDGEMENT.Good, judge == JUDGEMENT.Good ? rate : PoorRate);
        else if (judge == JUDGEMENT.Perfect && CheckJudgementByPosition(note.ChannelId, lane))
            (judge, rate) = (JUDGEMENT.SuperPerfect, 1);

        Record(note, rate, judge, tick);
        CountForPractice(note.Judge);
        return true;
    }

    void Record(Note note, float rate, JUDGEMENT judge, int tick)
    {
        if (IsBattle && note.SpecialType == SPECIAL_TYPE.Bomb)
        {
            OnMiss(note, tick, isEffect: true);
            MusicBattleControl.PlaySoundFx(Net.MusicBattleCommonCodes.FX_BOMB_TOUCH);
        }
        else
        {
            if (IsBattle && note.GetItemLevel() > 0)
            {
                musicBattleItemCycle?.OnUseItem();
                RemoveItemNote(note.SpecialType);
            }

            note.SetJudgement(JudgementCount, rate, judge, tick);
        }

        OnGetItemGauge(note.Judge);
    }

    /// <summary>A run costs life and shows its miss once, however many points it has.</summary>
    void OnMiss(Note note, int tick, bool isEffect)
    {
        bool isFirst = note.LongInfo is not { IsMiss: true };
        note.SetJudgement(JudgementCount, 0, JUDGEMENT.Miss, tick);
        CountForPractice(JUDGEMENT.Miss);
        ComboCount = 0;
        RehearsalMissCount++;
        if (!isEffect)
            return;

        Renderer.HideNoteGuide(note);
        if (!isFirst)
            return;

        UpdateGauge(JUDGEMENT.Miss);
        if (EnableMiss && EnableJudgement)
            Renderer.RenderJudgement(note, ComboCount, isFirst: true);
        if (EnableMiss)
            Renderer.PlayMissShake();
    }

    /// <summary>How many hold steps a run has earned in this frame; -1 when no lane at all is held.</summary>
    int UpdateLongTouch(float deltaSec, LongNoteInfo run)
    {
        foreach (IngameTouch touch in touches)
        {
            if (LaneAt(touch.ChannelId) is not { IsHeld: true })
                continue;

            run.ComboDuration += deltaSec / ComboDivision;
            int steps = run.ComboDuration > 1 ? (int)run.ComboDuration : 0;
            run.ComboDuration -= steps;
            return steps;
        }

        return -1;
    }

    void CountForPractice(JUDGEMENT judge)
    {
        if (showsPracticeCounts)
            Renderer.SetComboCount(judge);
    }
}
