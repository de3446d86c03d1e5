using System.Numerics;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Native;

namespace Glimmerix.Play;

/// <summary>The view that draws the notes. A note tells it when its guide on the line has to go.</summary>
public interface NoteDelegate
{
    void HideNoteGuide(Note note);
}

/// <summary>
/// One event of a chart, ready to be played. It has its time thrice: as the chart has it ("Origin"), as it is drawn, and as it is
/// judged ("Cali").
/// </summary>
public sealed class Note
{
    /// <summary>The numbers are places in arrays too. A note that isn't judged yet has <see cref="Max"/>.</summary>
    public enum JUDGEMENT { Miss, Good, Perfect, SuperPerfect, Max }

    /// <summary><see cref="Long"/> is every point of a run after its start.</summary>
    public enum NOTE_TYPE { None = -1, Default, LongStart, Long }

    /// <summary><see cref="Max"/> is an ordinary note.</summary>
    public enum SPECIAL_TYPE { CollectEvent, Glimmerix, Bomb, ItemLv1, ItemLv2, Max }

    public enum ITEM_TYPE { SpeedUp, SpeedDown, FadeIn, FadeOut, Bomb, Shield, None }

    public readonly SEQEvent Raw;
    public NoteDelegate? _delegate;

    /// <summary>The tempo section that it lies in; only songs of several tempos set it.</summary>
    public int tempoId;

    public int Tick, TickEnd, TickCali, TickEndCali;
    public float SecOrigin, SecEndOrigin, Sec, SecEnd, SecCali, SecCaliEnd;

    /// <summary>Whether it has come into view.</summary>
    public bool IsView;

    /// <summary>0 where it comes into view and 1 on the line; "Accel" is the same in perspective.</summary>
    public float Pos01, PosAccel01, PosCali01, PosCaliAccel01;

    public Vector2 Pos2d, PosCali2d, Size2d, RenderSize2d, TouchSize2d;

    /// <summary>Where a touch aims at it.</summary>
    public Rect TouchRect2d;

    public LongNoteInfo? LongInfo;
    public Note? LongPrev, LongNext;

    /// <summary>Whether it shares its tick with a neighbour of its run.</summary>
    public bool IsLongSlide;

    public SPECIAL_TYPE SpecialType = SPECIAL_TYPE.Max;
    public ITEM_TYPE ItemType = ITEM_TYPE.None;

    // What a battle's server is told: the front card, the points earned, and the touch with its distance from the lane's centre.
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

    /// <summary>Its place among all notes of the play.</summary>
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

    /// <summary>Whether nothing has been recorded for it yet.</summary>
    public bool IsFirst { get; private set; }

    /// <summary>Whether the play is done with it.</summary>
    public bool IsEnd { get; private set; }

    public bool IsJudged => Judge != JUDGEMENT.Max;
    public bool IsLongNote => NoteType is NOTE_TYPE.LongStart or NOTE_TYPE.Long;
    public bool IsLongStart => NoteType == NOTE_TYPE.LongStart;

    /// <summary>True for a run's end too.</summary>
    public bool IsLongMiddle => NoteType == NOTE_TYPE.Long;

    public bool IsLongEnd => IsLongNote && LongNext is null;
    public bool IsLongCurrent => LongInfo?.Current == this;
    public bool HasLongLine => IsLongNote && LongNext != null;
    public bool IsSpecial => SpecialType != SPECIAL_TYPE.Max;
    public bool IsItemOrBomb => SpecialType is SPECIAL_TYPE.Bomb or SPECIAL_TYPE.ItemLv1 or SPECIAL_TYPE.ItemLv2;

    /// <summary>1 or 2; -1 when it carries no item.</summary>
    public int GetItemLevel() => SpecialType switch { SPECIAL_TYPE.ItemLv1 => 1, SPECIAL_TYPE.ItemLv2 => 2, _ => -1 };

    public void SetSpecial(SPECIAL_TYPE specialType) => SpecialType = specialType;

    /// <summary>Makes it unplayed again; a start does so for its run.</summary>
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

    /// <summary>Only its first judgement is counted. A miss in a run misses all that is left of the run.</summary>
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

            (run.IsMiss, run.IsMissEvenOnce, run.Touch) = (true, true, null);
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
