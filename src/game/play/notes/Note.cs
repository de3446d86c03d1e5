using System.Numerics;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Native;

namespace Glimmerix.Play;

/// <summary>Implemented by the view that draws the notes. A note tells it when its guide on the line should disappear.</summary>
public interface NoteDelegate
{
    void HideNoteGuide(Note note);
}

/// <summary>
/// An event of a chart that can be played. It has three times: that of the chart ("Origin"), that at which it is drawn on the line, and
/// that at which it is judged ("Cali").
/// </summary>
public sealed class Note
{
    /// <summary>Also used as array indexes. <see cref="Max"/> means that the note isn't judged yet.</summary>
    public enum JUDGEMENT { Miss, Good, Perfect, SuperPerfect, Max }

    /// <summary><see cref="LongStart"/> is the first point of a long note, and <see cref="Long"/> any further one.</summary>
    public enum NOTE_TYPE { None = -1, Default, LongStart, Long }

    /// <summary>What the note carries. <see cref="Max"/> means nothing.</summary>
    public enum SPECIAL_TYPE { CollectEvent, Glimmerix, Bomb, ItemLv1, ItemLv2, Max }

    public enum ITEM_TYPE { SpeedUp, SpeedDown, FadeIn, FadeOut, Bomb, Shield, None }

    public readonly SEQEvent Raw;
    public NoteDelegate? _delegate;

    /// <summary>The section of the chart with one tempo. It is only set in songs with several tempos.</summary>
    public int tempoId;

    public int Tick, TickEnd, TickCali, TickEndCali;
    public float SecOrigin, SecEndOrigin, Sec, SecEnd, SecCali, SecCaliEnd;

    /// <summary>Whether it has become visible.</summary>
    public bool IsView;

    /// <summary>The part of its way that it has passed; 1 is the line. "Accel" is the same with perspective.</summary>
    public float Pos01, PosAccel01, PosCali01, PosCaliAccel01;

    public Vector2 Pos2d, PosCali2d, Size2d, RenderSize2d, TouchSize2d;

    /// <summary>The area in which a touch aims at this note.</summary>
    public Rect TouchRect2d;

    public LongNoteInfo? LongInfo;
    public Note? LongPrev, LongNext;

    /// <summary>Whether another point of the same long note is at the same tick.</summary>
    public bool IsLongSlide;

    public SPECIAL_TYPE SpecialType = SPECIAL_TYPE.Max;
    public ITEM_TYPE ItemType = ITEM_TYPE.None;

    // For the battle server: the card in front, the points, the touch, and its distance from the lane's centre.
    public int CardIndex, Score, TouchID;
    public float PosX, PosY, Distance;

    public Note(SeqContext context, SEQEvent rawEvent, bool isPlayNote, float noteSyncSec, float calibrationSec, NoteDelegate? owner = null)
    {
        (Raw, IsPlayNote, _delegate) = (rawEvent, isPlayNote, owner);
        (SecOrigin, SecEndOrigin) = (rawEvent.sec, rawEvent.secEnd);
        NoteType = !isPlayNote ? NOTE_TYPE.None : Property switch
        {
            0 => NOTE_TYPE.Default,
            ChartRules.FirstRunStart or ChartRules.SecondRunStart => NOTE_TYPE.LongStart,
            _ => NOTE_TYPE.Long,
        };
        Resync(context, noteSyncSec, calibrationSec);
        Clear();
    }

    /// <summary>The id of the event, which is its index among all notes of the play.</summary>
    public int Id => Raw.eventId;

    public int ChannelId => Raw.channelId;
    public int ObjectId => Raw.objectId;
    public int Property => Raw.property;

    /// <summary>Whether it lies on a lane of the chart's layout.</summary>
    public bool IsPlayNote { get; }

    public NOTE_TYPE NoteType { get; }
    public JUDGEMENT Judge { get; private set; }
    public float JudgeRate { get; private set; }
    public int JudgeTick { get; private set; }

    /// <summary>Whether it has been neither judged nor ended yet.</summary>
    public bool IsFirst { get; private set; }

    /// <summary>Whether it is finished, and no longer shown.</summary>
    public bool IsEnd { get; private set; }

    public bool IsJudged => Judge != JUDGEMENT.Max;
    public bool IsLongNote => NoteType is NOTE_TYPE.LongStart or NOTE_TYPE.Long;
    public bool IsLongStart => NoteType == NOTE_TYPE.LongStart;

    /// <summary>Whether it is a point of a long note, its end included.</summary>
    public bool IsLongMiddle => NoteType == NOTE_TYPE.Long;

    public bool IsLongEnd => IsLongNote && LongNext is null;
    public bool IsLongCurrent => LongInfo?.Current == this;
    public bool HasLongLine => IsLongNote && LongNext != null;
    public bool IsSpecial => SpecialType != SPECIAL_TYPE.Max;
    public bool IsItemOrBomb => SpecialType is SPECIAL_TYPE.Bomb or SPECIAL_TYPE.ItemLv1 or SPECIAL_TYPE.ItemLv2;

    /// <summary>1 or 2; -1 when it carries no item.</summary>
    public int GetItemLevel() => SpecialType switch { SPECIAL_TYPE.ItemLv1 => 1, SPECIAL_TYPE.ItemLv2 => 2, _ => -1 };

    public void SetSpecial(SPECIAL_TYPE specialType) => SpecialType = specialType;

    /// <summary>Resets the note. The first point of a long note also resets the whole long note.</summary>
    public void Clear()
    {
        Judge = JUDGEMENT.Max;
        JudgeRate = 0;
        JudgeTick = 0;
        IsFirst = true;
        IsEnd = false;
        IsView = false;
        Pos01 = PosAccel01 = PosCali01 = PosCaliAccel01 = 0;
        if (IsLongStart)
            LongInfo?.Clear();
    }

    public void Resync(SeqContext context, float noteSyncSec, float calibrationSec)
    {
        (Sec, SecEnd) = (Raw.sec + noteSyncSec, Raw.secEnd + noteSyncSec);
        (SecCali, SecCaliEnd) = (Raw.sec + calibrationSec, Raw.secEnd + calibrationSec);
        (Tick, TickEnd) = (context.SecToTick(Sec), context.SecToTick(SecEnd));
        (TickCali, TickEndCali) = (context.SecToTick(SecCali), context.SecToTick(SecCaliEnd));
    }

    /// <summary>Sets the judgement, and counts it if it is the first. A miss also misses all unjudged points of the long note.</summary>
    public void SetJudgement(int[] judgementCount, float rate, JUDGEMENT judge, int tick)
    {
        if (IsPlayNote && !IsJudged)
            judgementCount[(int)judge]++;
        JudgeRate = rate;
        JudgeTick = tick;
        Judge = judge;
        IsFirst = false;
        if (LongInfo is not { } run)
            return;

        if (judge == JUDGEMENT.Miss)
        {
            if (run.IsMiss)
                return;

            run.IsMiss = true;
            run.IsMissEvenOnce = true;
            run.Touch = null;
            for (Note? point = run.Start; point != null; point = point.LongNext)
            {
                if (point.IsJudged)
                    continue;

                point.SetJudgement(judgementCount, 0, JUDGEMENT.Miss, tick);
                if (point.IsView)
                    _delegate?.HideNoteGuide(point);
            }
        }

        run.Current = this;
    }

    public void End() => (IsFirst, IsEnd) = (false, true);

    public void SendMusicBattleNoteInfo() => IngameMusicBattleProtocolControl.Instance?.SetNoteInfo(
        Id, CardIndex, Score, PosX, PosY, Distance, Judge, TouchID, TimeControl.CurrentTimeMs);
}
