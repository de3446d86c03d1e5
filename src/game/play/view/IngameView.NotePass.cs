using static Glimmerix.Play.Note;

namespace Glimmerix.Play;

/// <summary>Goes through the visible notes, once a frame.</summary>
public sealed partial class IngameView
{
    /// <summary>A note can be judged after it has passed this part of its way.</summary>
    const float JudgedFrom01 = 0.7f;

    /// <summary>How far the end of a long note moves beyond the line, if it was judged and if it was not.</summary>
    const float JudgedEndUntil01 = 1.025f, MissedEndUntil01 = 1.5f;

    readonly FastArray<Note> renderNoteBuffer = new(1024);

    /// <summary>The notes at which a finger can aim. They are not judged yet.</summary>
    CachedList<Note> bottomNotes = new();

    /// <summary>The long notes in view.</summary>
    CachedList<LongNoteInfo> longNotes = new();

    /// <summary>The long notes that were held in the last frame. At most two are tracked.</summary>
    LongNoteInfo? longL, longR;

    /// <summary>All events before this one have ended.</summary>
    int beforePlayStartEventId;

    bool isHoldActive, isScoreChanged;

    /// <summary>The time of one pass through the notes.</summary>
    readonly record struct Pass(int Tick, float TickReal, float Sec, float DeltaSec, bool IsSeek, bool IsClockRunning);

    /// <param name="isSeek">Whether notes that have passed are only judged, without being shown or heard.</param>
    void UpdateViewNotes(int tick, float tickReal, float sec, float deltaSec, float beat01, bool isSeek)
    {
        if (Sequencer is null)
            return;

        UpdateTempo();
        bottomNotes.Clear();
        renderNoteBuffer.Clear();
        longL = null;
        longR = null;
        isHoldActive = false;
        isScoreChanged = false;

        var pass = new Pass(tick, tickReal, sec, deltaSec, isSeek, Sequencer.IsPlaying);
        Sequencer.ViewEvent(0, tick + ViewDuration, isSkip: false, beforePlayStartEventId);
        for (int i = 0; i < Sequencer.ViewEventList.Count; i++)
        {
            Note note = Notes[Sequencer.ViewEventList[i]];

            // Such a note belongs to no tempo section.
            if (IsMultiTempo && note is { IsPlayNote: true, IsEnd: false, Tick: 0 })
                break;
            if (note.IsEnd || UpdateNote(note, pass))
                PassOver(note);
        }

        UpdateRuns(pass);
        if (isSeek)
            return;

        for (int i = renderNoteBuffer.Count - 1; i >= 0; i--)
            Renderer.RenderNote(renderNoteBuffer[i], beat01);
        if (EnableCoolbombLong)
            Renderer.RenderLongCoolbomb(isHoldActive, LaneOf(longL), LaneOf(longR));
        if (isScoreChanged && EnableTopScore)
            ShowScore();

        static int LaneOf(LongNoteInfo? run) => run?.Touch?.ChannelId ?? IngameTouch.NoChannel;
    }

    void PassOver(Note ended)
    {
        if (ended.Id == beforePlayStartEventId)
            beforePlayStartEventId++;
    }

    /// <summary>Updates a note. Returns whether it is finished, so that the next frame can skip it.</summary>
    bool UpdateNote(Note note, in Pass pass)
    {
        bool isFinished = note.IsPlayNote ? UpdatePlayNote(note, pass) : note.TickEnd < pass.Tick;
        if (note.ObjectId == MusicObjectId && !isAudioPlayStart && pass.Sec >= note.SecOrigin && State != STATE.Stopped)
            StartAudio(note);

        if (!note.IsLongNote)
        {
            if (isFinished)
                note.End();
            return isFinished;
        }

        if (note is { IsLongEnd: true, IsJudged: false, Pos01: > MissedEndUntil01 })
        {
            OnMiss(note, pass.Tick, !pass.IsSeek);
            SetNoteJudgeInfoForServer(note);
        }

        if (note is { IsLongEnd: true, IsJudged: true, Pos01: > JudgedEndUntil01 })
            note.End();
        return false;
    }

    bool UpdatePlayNote(Note note, in Pass pass)
    {
        if (!note.IsView)
            ComeIntoView(note);
        if (IsAutoPlay && !IsPaused)
            UpdateAutoPlay(note, pass.Tick);
        if (!note.IsJudged && pass.Sec > note.SecCali + LateLimit(note))
        {
            OnPassed(note, pass);
            return true;
        }

        if (pass.IsSeek)
            return false;

        PlaceNote(note, pass.TickReal);
        renderNoteBuffer.Add(note);
        return IsJudgeable(note) && UpdateNearNote(note, pass);
    }

    void ComeIntoView(Note note)
    {
        // A further point of a slide can come before its start.
        if (note.LongInfo is { Start.IsView: false } run)
        {
            run.Start.IsView = true;
            longNotes.AddLast(run);
        }

        note.IsView = true;
    }

    static float LateLimit(Note note) =>
        note.IsItemOrBomb ? SEC_JUDGEMENT_REAR * PoorRate
        : note.IsLongEnd ? SEC_JUDGEMENT_REAR_LONGEND
        : note.IsLongMiddle ? SEC_JUDGEMENT_REAR_LONG
        : SEC_JUDGEMENT_REAR;

    static bool IsJudgeable(Note note) =>
        note.Judge != JUDGEMENT.Miss && note.PosCali01 > JudgedFrom01
        && (!note.IsLongMiddle || note.IsLongCurrent || note.LongInfo?.Current?.LongNext == note);

    /// <summary>Handles a note that was not touched. For an item or a bomb, that is the best result.</summary>
    void OnPassed(Note note, in Pass pass)
    {
        if (note.IsItemOrBomb)
        {
            note.SetJudgement(JudgementCount, 0, JUDGEMENT.SuperPerfect, pass.Tick);
            Earn(note);
            Renderer.RenderJudgement(note, ComboCount, isFirst: false);
            Renderer.HideNoteGuide(note);
            ShowEarned(note);
            isScoreChanged = true;
            if (note.GetItemLevel() > 0)
                musicBattleItemCycle?.DoItemUpgrade();
            OnGetItemGauge(note.Judge);
        }
        else
        {
            OnMiss(note, pass.Tick, !pass.IsSeek);
        }

        SetNoteJudgeInfoForServer(note);
    }

    /// <summary>Updates a note near the line. Returns whether it was judged now.</summary>
    bool UpdateNearNote(Note note, in Pass pass)
    {
        if (note.IsJudged)
        {
            if (note.IsLongCurrent)
                Hold(note, note.LongInfo!, pass.DeltaSec);
            return false;
        }

        if (pass.IsClockRunning && UpdateNoteJudgement(pass.Tick, pass.Sec, note))
        {
            OnHit(note);
            return true;
        }

        if (EnableNoteGuide && !note.IsLongMiddle)
            Renderer.RenderNoteGuide(note);
        if (touchTrackArea.Contains(note.Pos2d))
            bottomNotes.AddLast(note);
        return false;
    }

    void OnHit(Note note)
    {
        if (note.Judge != JUDGEMENT.Miss)
        {
            isHoldActive |= note.IsLongNote;
            if (note.SpecialType == SPECIAL_TYPE.CollectEvent)
                Renderer.SetCollectCount(++Score.CollectNoteCount);
        }

        if (note.IsSpecial)
            SpecialJudgementCount[(int)note.SpecialType, (int)note.Judge]++;
        Earn(note);
        SetNoteJudgeInfoForServer(note);
        ShowStep(note, isFirst: true, showsJudgement: true);
        note.LongInfo?.IsMiss = false;
        ShowEarned(note);
    }

    /// <summary>Counts the hold steps of a long note. They give no points, and only show its judgement again.</summary>
    void Hold(Note note, LongNoteInfo run, float deltaSec)
    {
        int steps = UpdateLongTouch(deltaSec, run);
        if (steps < 0)
            return;

        isHoldActive = true;
        if (longL is null)
            longL = run;
        else
            longR ??= run;
        if (steps == 0)
            return;

        bool isUnbroken = !run.IsReleasedEvenOnce && !run.IsMissEvenOnce;
        if (isUnbroken)
            CountForPractice(note.Judge);
        ShowStep(note, isFirst: false, isUnbroken);
        run.IsMiss = false;
    }

    void Earn(Note note)
    {
        Score.AddScore(note);
        ComboCountMax = Math.Max(ComboCountMax, ++ComboCount);
    }

    void ShowEarned(Note note)
    {
        if (EnableCardBonus)
            Renderer.RenderCardBonus(Score.CurrentCardBonus);
        UpdateGauge(note.Judge);
    }

    void ShowStep(Note note, bool isFirst, bool showsJudgement)
    {
        isScoreChanged = true;
        if (!note.IsLongMiddle)
            Renderer.HideNoteGuide(note);
        if (EnableRaveFx && CurrentFeverState > FEVER.Begin)
            Renderer.SetTopRaveBonus(Math.Max(1, Score.CurrentRaveBonus));
        if (showsJudgement && EnableJudgement)
            Renderer.RenderJudgement(note, ComboCount, isFirst);
        if (EnableCoolbomb && note.Judge != JUDGEMENT.Miss)
            Renderer.RenderCoolbomb(note, isFirst);
    }

    void UpdateRuns(in Pass pass)
    {
        for (CachedNode<LongNoteInfo>? node = longNotes.First, next; node != null; node = next)
        {
            (LongNoteInfo run, next) = (node.Value, node.Next);
            if (run.Last.IsEnd)
            {
                Settle(run, pass.Tick);
                longNotes.Remove(node);
                continue;
            }

            for (Note point = run.Start; !pass.IsSeek && point is { IsView: true, HasLongLine: true }; point = point.LongNext!)
                Renderer.RenderLongLine(point, point.LongNext!, run.IsMiss);
        }
    }

    /// <summary>Judges the remaining points of a long note that is over.</summary>
    void Settle(LongNoteInfo run, int tick)
    {
        for (Note? point = run.Start; point != null; point = point.LongNext)
        {
            if (!point.IsJudged)
            {
                point.SetJudgement(JudgementCount, run.IsMiss ? 0 : PoorRate, run.IsMiss ? JUDGEMENT.Miss : JUDGEMENT.Good, tick);
                CountForPractice(point.Judge);
                if (!run.IsMiss)
                    LongExceptCount++;
                else if (isPractice)
                    RehearsalMissCount++;
            }

            point.End();
            PassOver(point);
        }
    }

    /// <summary>Updates the notes after the player has changed an offset.</summary>
    public void ResyncNotes()
    {
        (noteSyncSec, float calibrationSec) = (NoteSyncSec, CalibrationSec);
        foreach (Note note in Notes)
            note.Resync(Context!, noteSyncSec, calibrationSec);
    }
}
