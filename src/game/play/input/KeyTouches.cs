using System.Numerics;
using static Glimmerix.Engine.KeyPosition;

namespace Glimmerix.Play;

/// <summary>
/// Makes a finger of every press of a lane's key: on the lane's centre, and so far below the screen that it aims at no note. These
/// fingers never pass through <see cref="Input"/>, where they would press buttons.
/// </summary>
public sealed class KeyTouches
{
    /// <summary>The height at which these fingers touch, far below the screen.</summary>
    public const float Height = -5000;

    /// <summary>A hand that plays a slide lets go of one key before it presses the next: for so long the first one still counts.</summary>
    const float SlideGraceSec = 0.2f;

    /// <summary>A press that is no further from its note's time counts as one in the middle of the lane.</summary>
    const float MiddleSec = 0.06f;

    /// <summary>Beyond the ids of real fingers and of auto play.</summary>
    const int FirstId = 20000, NoFinger = 0;

    static readonly KeyPosition[] four = [D, F, J, K], seven = [S, D, F, Space, J, K, L],
        thirteen = [S, E, D, R, F, T, Space, U, J, I, K, O, L];

    /// <summary>In one frame a key may end one finger and begin another.</summary>
    readonly Touch[] sampled = new Touch[2 * IngameView.TRACK_MAX_NUM];

    Lane[] lanes = [];
    int count, nextId = FirstId, lastFrame = -1;
    bool isRestarting;

    sealed class Lane(int channel, KeyPosition key)
    {
        public readonly int Channel = channel;
        public readonly KeyPosition Key = key;
        public int FingerId = NoFinger;

        /// <summary>Presses that have no finger yet: a lane takes one a frame.</summary>
        public int Presses;

        public float? UpSince;
    }

    public static IReadOnlyList<KeyPosition> AllKeys => thirteen;

    /// <summary>The key of a channel that is a lane of this layout.</summary>
    public static KeyPosition KeyOf(IngameView.MODE mode, int channel) =>
        (mode switch { IngameView.MODE._13K => thirteen, IngameView.MODE._7K => seven, _ => four })[channel / mode.Stride()];

    public void Use(IngameView.MODE mode) => lanes =
        [.. Enumerable.Range(0, IngameView.TRACK_MAX_NUM).Where(channel => mode.HasLane(channel))
            .Select(channel => new Lane(channel, KeyOf(mode, channel)))];

    /// <summary>
    /// A finger can hit the middle of a lane or miss it. A key can't, so here the time between its press and the note stands for that:
    /// the touch moves aside by as much.
    /// </summary>
    public static void Place(IngameTouch touch, Note note, float sec)
    {
        if (touch.Id >= FirstId)
            touch.Pos.X = Track.CenterOf(note.ChannelId)
                + (sec - note.SecCali) / MiddleSec * IngameView.RATE_JUDGEMENT_SPERFECT_X_POS_DISTANCE;
    }

    /// <summary>With the next sample all fingers end, and the keys that are down count as newly pressed.</summary>
    public void Restart() => isRestarting = true;

    /// <summary>The fingers of this frame, in units from the middle of the screen. Good until the next call.</summary>
    /// <param name="runs">Those in view.</param>
    public ReadOnlySpan<Touch> Sample(float sec, CachedList<LongNoteInfo> runs)
    {
        bool isNewFrame = lastFrame != Clock.FrameCount;
        (count, lastFrame) = (0, Clock.FrameCount);
        foreach (Lane lane in lanes)
        {
            int presses = isNewFrame ? Input.CountPresses(lane.Key) : 0;
            bool isDown = Input.IsHeld(lane.Key);
            lane.Presses = !isRestarting ? lane.Presses + presses : Math.Max(presses, isDown ? 1 : 0);
            if (lane.FingerId != NoFinger)
            {
                bool stays = !isRestarting && TryKeep(lane, isDown, sec, runs);
                Add(lane, stays ? TouchPhase.Stationary : TouchPhase.Ended);
                if (stays)
                    continue;
            }

            (lane.FingerId, lane.UpSince) = (lane.Presses > 0 ? nextId++ : NoFinger, null);
            if (lane.Presses == 0)
                continue;

            lane.Presses--;
            Add(lane, TouchPhase.Began);
        }

        isRestarting = false;
        return sampled.AsSpan(0, count);
    }

    /// <summary>Goes on with the lane's finger, unless its key was let go. A press in time for a slide is used up here.</summary>
    bool TryKeep(Lane lane, bool isDown, float sec, CachedList<LongNoteInfo> runs)
    {
        if (FindSlide(lane, runs) is not { Current: { } current })
            return isDown && lane.Presses == 0;

        // Pressed again in time, it is still the same finger.
        lane.UpSince = isDown ? null : lane.Presses > 0 ? sec : lane.UpSince ?? sec;
        lane.Presses = 0;
        return lane.UpSince is not { } since || sec - since < SlideGraceSec || IsDown(current.IsJudged ? current.LongNext : current);
    }

    /// <summary>The unfinished run over several lanes that a lane's finger holds.</summary>
    static LongNoteInfo? FindSlide(Lane lane, CachedList<LongNoteInfo> runs)
    {
        foreach (LongNoteInfo run in runs)
            if (run is { ChangesLanes: true, Last.IsJudged: false } && run.Touch?.Id == lane.FingerId)
                return run;
        return null;
    }

    bool IsDown(Note? point)
    {
        foreach (Lane lane in lanes)
            if (lane.Channel == point?.ChannelId)
                return Input.IsHeld(lane.Key);
        return false;
    }

    void Add(Lane lane, TouchPhase phase) =>
        sampled[count++] = new Touch(lane.FingerId, phase, new Vector2(Track.CenterOf(lane.Channel), Height), default);
}
