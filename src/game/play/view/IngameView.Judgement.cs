using Glimmerix.Battle;
using static Glimmerix.Play.IngameView.TrackInfo;
using static Glimmerix.Play.Note;

namespace Glimmerix.Play;

/// <summary>Whether a note was hit, and how well. A rate is 1 on a note's time and 0 at the edge of its window.</summary>
public sealed partial class IngameView
{
    // How many seconds early or late a note can be hit: taps and starts, further points of long notes, and their ends.
    public const float SEC_JUDGEMENT_FRONT = 0.3f, SEC_JUDGEMENT_REAR = 0.3f;
    public const float SEC_JUDGEMENT_FRONT_LONG = 0.2f, SEC_JUDGEMENT_REAR_LONG = 0.2f;
    public const float SEC_JUDGEMENT_FRONT_LONGEND = 0.3f, SEC_JUDGEMENT_REAR_LONGEND = 0.3f;

    public const float RATE_JUDGEMENT_GOOD = 0.00001f, RATE_JUDGEMENT_PERFECT = 0.5f;

    /// <summary>A perfect touch is super perfect if it is nearer than this to the centre of its lane.</summary>
    public const float RATE_JUDGEMENT_SPERFECT_X_POS_DISTANCE = 31.800001f;

    /// <summary>The rate of a long note that was released. An item or bomb is touched if the rate is at least this.</summary>
    const float PoorRate = 0.1f;

    /// <summary>A long note that was released before can still be finished if the finger is lifted this near to its end.</summary>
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

    /// <summary>Judges a note by its lane, which judges one note in each frame. Returns whether it did.</summary>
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

            // All points of a long note get the rate of its start.
            rate = isLifted || isSpoiled ? PoorRate : note.LongPrev?.JudgeRate ?? rate;
            run.IsReleased = isLifted;
            run.IsReleasedEvenOnce |= isLifted;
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

    /// <summary>Handles a miss. For a long note, life is lost and the effect shown only once.</summary>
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

    /// <summary>How many hold steps a long note has gained in this frame; -1 if no lane is held.</summary>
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
