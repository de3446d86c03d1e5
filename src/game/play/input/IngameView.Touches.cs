using System.Numerics;
using Glimmerix.Session;
using Glimmerix.Ui.Kit;
using static Glimmerix.Play.IngameView.TrackInfo;

namespace Glimmerix.Play;

/// <summary>Turns fingers and keys into the state of each lane.</summary>
public sealed partial class IngameView
{
    const int MostTouches = 16, AutoLeftId = 10001, AutoRightId = 10002;

    /// <summary>Where touches count: the screen's lower half, and far below it for keys. The outermost lanes go on sideways.</summary>
    static readonly Rect touchTrackArea = Rect.FromEdges(-4000, KeyTouches.Height - 1, 4000, 40);

    readonly FixedPool<IngameTouch> touches = new(MostTouches, MostTouches, static _ => new IngameTouch());
    readonly IngameTouch autoL = new() { Id = AutoLeftId }, autoR = new() { Id = AutoRightId };
    readonly KeyTouches keys = new();

    /// <summary>The lanes, by channel.</summary>
    public TrackInfo[] TouchTrackInfo { get; } = [.. Enumerable.Range(0, TRACK_MAX_NUM).Select(static _ => new TrackInfo())];

    public MODE Mode { get; private set; } = MODE.Unknown;

    TrackInfo? LaneAt(int channel) => channel == IngameTouch.NoChannel ? null : TouchTrackInfo[channel];

    void LoadTrackInfo()
    {
        Mode = Lanes.ModeOf(SequenceInfo.type);
        for (int channel = 0; channel < TRACK_MAX_NUM; channel++)
            TouchTrackInfo[channel].Set(Mode.HasLane(channel) ? TRACK_STATE.Idle : TRACK_STATE.None);
        keys.Use(Mode);
        Renderer.SetLanes(Mode);
    }

    void UpdateInput(bool trackEnabled, float sec)
    {
        foreach (TrackInfo lane in TouchTrackInfo)
        {
            lane.HasJudged = false;
            if (lane.State is TRACK_STATE.Lost or TRACK_STATE.End)
                lane.Set(TRACK_STATE.Idle);
            else if (!trackEnabled && lane.State != TRACK_STATE.None)
                lane.Set(TRACK_STATE.Lost);
        }

        if (!trackEnabled)
        {
            keys.Restart();
            return;
        }

        MakeIngameTouches(sec);
        foreach (IngameTouch touch in touches)
        {
            if (touch.AutoAimNote is { } aimed)
                touch.AutoAimDistance = Vector2.Distance(aimed.Pos2d, touch.Pos);
            bool isOnTrack = ContainsTrack(touch, sec);

            // A finger that leaves the track has to leave its lane, too. Otherwise the lane would be held forever.
            if (isOnTrack || touch.OldChannelId != IngameTouch.NoChannel)
                UpdateInputParse(touch);
            if (!isOnTrack || IsBattle)
                ContainsGUI(touch);
        }

        if (IsAutoPlay)
        {
            Lift(autoL);
            Lift(autoR);
        }

        if (IsBattle && touches.Count == 0)
            foreach (TrackInfo lane in TouchTrackInfo)
                if (lane.State != TRACK_STATE.None)
                    lane.Set(TRACK_STATE.Lost);
    }

    /// <summary>Updates the touches of this frame. If one has disappeared without an end, it counts as cancelled for one frame.</summary>
    void MakeIngameTouches(float sec)
    {
        // Touches that ended in the last frame are removed first, since a new finger may need their place.
        for (int i = touches.Count - 1; i >= 0; i--)
        {
            touches[i].EraseMask = true;
            if (touches[i].IsOver)
                Forget(i);
        }

        foreach (ref readonly Touch finger in Input.Touches)
            Report(finger.Id, finger.Phase, PavoPosition.TouchPosToPavoLocalPos(finger.Position));
        foreach (ref readonly Touch key in keys.Sample(sec, longNotes))
            Report(key.Id, key.Phase, key.Position);

        foreach (IngameTouch touch in touches)
            if (touch.EraseMask)
                touch.Phase = TouchPhase.Canceled;
    }

    /// <summary>Removes a finger. Its record is reused, and must not count as holding this finger's long note.</summary>
    void Forget(int index)
    {
        foreach (LongNoteInfo run in longNotes)
            if (run.Touch == touches[index])
                run.Touch = null;
        touches.RemoveAt(index);
    }

    void Report(int id, TouchPhase phase, Vector2 place)
    {
        for (int i = touches.Count - 1; i >= 0 && phase != TouchPhase.Began; i--)
        {
            if (touches[i].Id != id)
                continue;

            touches[i].Pos = place;
            touches[i].Phase = phase;
            touches[i].EraseMask = false;
            return;
        }

        if (!touches.IsAvailablePool)
            return;

        IngameTouch touch = touches.Alloc();
        touch.Reset();
        touch.Id = id;
        touch.Pos = place;
        touch.Phase = TouchPhase.Began;
        touch.EraseMask = false;
    }

    /// <summary>Finds a touch's lane, and the note at which it aims. Returns whether the touch is on the track.</summary>
    bool ContainsTrack(IngameTouch touch, float sec)
    {
        touch.OldChannelId = touch.ChannelId;
        if (!touchTrackArea.Contains(touch.Pos))
        {
            touch.ClearAutoAim();
            touch.OriginChannelId = IngameTouch.NoChannel;
            return false;
        }

        bool isAimed = false;
        foreach (Note note in bottomNotes)
            isAimed |= CanAimAt(touch, note, sec) && Aim(touch, note);

        int channel = Track.ChannelAt(touch.Pos.X, Mode);
        if (channel != touch.OriginChannelId && !isAimed)
            touch.ClearAutoAim();
        touch.OriginChannelId = channel;
        return true;
    }

    /// <summary>A new finger aims at taps and starts of long notes. One that holds a long note aims at its next point.</summary>
    static bool CanAimAt(IngameTouch touch, Note note, float sec)
    {
        if (touch.IsOver || note.IsJudged || !note.TouchRect2d.Contains(touch.Pos))
            return false;
        if (touch.Phase == TouchPhase.Began)
            return !note.IsLongMiddle;

        return note is { IsLongMiddle: true, LongInfo: { IsMiss: false, Current: { } current } run } && run.Touch == touch
            && (current == note || (current.LongNext == note && GetRateLong(sec, note.SecCali) > 0));
    }

    /// <summary>Aims at a note if it is nearer than the one before or, for a new finger, lower on the track.</summary>
    static bool Aim(IngameTouch touch, Note note)
    {
        float distance = Vector2.Distance(note.Pos2d, touch.Pos);
        if (touch.AutoAimNote is { IsEnd: false, IsJudged: false } aimed && aimed != note && touch.AutoAimDistance <= distance
            && (touch.Phase != TouchPhase.Began || aimed.Pos01 >= note.Pos01))
            return false;

        touch.SetAutoAim(note, distance);
        return true;
    }

    void UpdateInputParse(IngameTouch touch)
    {
        TrackInfo? lane = LaneAt(touch.ChannelId), before = LaneAt(touch.OldChannelId);
        if (touch.IsOver)
        {
            lane?.Set(TRACK_STATE.End);
            before?.Set(TRACK_STATE.End);
            return;
        }

        // A finger that slides onto a lane only presses it if it comes from another lane that it held.
        if (touch.Phase == TouchPhase.Began)
            lane?.Set(TRACK_STATE.UseBegan, touch);
        else if (lane?.State == TRACK_STATE.Use || before is { IsHeld: true })
            lane?.Set(lane == before ? TRACK_STATE.Use : TRACK_STATE.UseMoved, touch);

        if (before != null && before != lane)
            before.Set(before.State == TRACK_STATE.End ? TRACK_STATE.End : TRACK_STATE.Lost);
    }

    /// <summary>Checks the two buttons of the play screen, since the widget kit takes no touches during a play.</summary>
    void ContainsGUI(IngameTouch touch)
    {
        if (touch.Phase != TouchPhase.Began)
            return;

        if (GameControl.PlayMode is not (GameControl.PLAYMODE_TYPE.AutoSync or GameControl.PLAYMODE_TYPE.Tutorial)
            && PauseButton.IsLive && PauseButton.Get<UIButtonCode>()!.rect.Contains(touch.Pos))
        {
            PauseButton.PressColor(true);
            OnPauseButton();
        }
        else if (ShieldButton?.rect.Contains(touch.Pos) == true)
        {
            OnBtnMusicBattleShield();
        }
    }

    void UpdateAutoPlay(Note note, int tick)
    {
        IngameTouch touch = autoL.ChannelId == IngameTouch.NoChannel ? autoL : autoR;
        if (note.IsJudged || note.Tick > tick || touch.ChannelId != IngameTouch.NoChannel)
            return;

        (touch.Phase, touch.OriginChannelId) = (TouchPhase.Began, note.ChannelId);
        touch.Pos = new Vector2(Track.CenterOf(note.ChannelId), Track.Line);
        TouchTrackInfo[note.ChannelId].Set(TRACK_STATE.UseBegan, touch);
    }

    void Lift(IngameTouch auto)
    {
        auto.Phase = TouchPhase.Ended;
        UpdateInputParse(auto);
        auto.Reset();
    }
}
