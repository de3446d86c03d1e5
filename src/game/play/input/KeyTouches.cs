using System.Numerics;
using static Glimmerix.Engine.KeyPosition;

namespace Glimmerix.Play;

/// <summary>
/// Turns each press of a lane's key into a finger. It touches the centre of the lane, but far below the screen, so that it aims at no note
/// by itself. These fingers don't go through <see cref="Input"/>, where they would press buttons.
/// </summary>
public sealed class KeyTouches
{
    /// <summary>The height at which these fingers touch, far below the screen.</summary>
    public const float Height = -5000;

    /// <summary>For a slide, players release a key before they press the next one. It counts as held for this long.</summary>
    const float SlideGraceSec = 0.2f;

    /// <summary>If a key is pressed this close to the note's time, it counts as a touch in the middle of the lane.</summary>
    const float MiddleSec = 0.06f;

    /// <summary>Larger than the ids of real fingers and of auto play.</summary>
    const int FirstId = 20000, NoFinger = 0;

    static readonly KeyPosition[] four = [D, F, J, K], seven = [S, D, F, Space, J, K, L],
        thirteen = [S, E, D, R, F, T, Space, U, J, I, K, O, L];

    /// <summary>Twice as long as there are lanes, since in one frame a key can end one finger and begin another.</summary>
    readonly Touch[] sampled = new Touch[2 * IngameView.TRACK_MAX_NUM];

    Lane[] lanes = [];
    int count, nextId = FirstId, lastFrame = -1;
    bool isRestarting;

    sealed class Lane(int channel, KeyPosition key)
    {
        public readonly int Channel = channel;
        public readonly KeyPosition Key = key;
        public int FingerId = NoFinger;

        /// <summary>Presses that have no finger yet. A lane can begin one finger in each frame.</summary>
        public int Presses;

        public float? UpSince;
    }

    public static IReadOnlyList<KeyPosition> AllKeys => thirteen;

    /// <summary>The key for a channel, which has to be a lane of this layout.</summary>
    public static KeyPosition KeyOf(IngameView.MODE mode, int channel) =>
        (mode switch { IngameView.MODE._13K => thirteen, IngameView.MODE._7K => seven, _ => four })[channel / mode.Stride()];

    public void Use(IngameView.MODE mode) => lanes =
        [.. Enumerable.Range(0, IngameView.TRACK_MAX_NUM).Where(channel => mode.HasLane(channel))
            .Select(channel => new Lane(channel, KeyOf(mode, channel)))];

    /// <summary>
    /// Moves a key's finger away from the lane's middle. A real finger can be more or less exact, and a key can't. So the time between the
    /// press and the note is used instead.
    /// </summary>
    public static void Place(IngameTouch touch, Note note, float sec)
    {
        if (touch.Id >= FirstId)
            touch.Pos.X = Track.CenterOf(note.ChannelId)
                + (sec - note.SecCali) / MiddleSec * IngameView.RATE_JUDGEMENT_SPERFECT_X_POS_DISTANCE;
    }

    /// <summary>At the next sample, all fingers end, and keys that are held count as pressed anew.</summary>
    public void Restart() => isRestarting = true;

    /// <summary>Returns the fingers of this frame, in units from the middle of the screen. The next call reuses the memory.</summary>
    /// <param name="runs">The long notes in view.</param>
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

    /// <summary>Keeps the lane's finger, unless its key was released. A press in time for a slide is used up by this.</summary>
    bool TryKeep(Lane lane, bool isDown, float sec, CachedList<LongNoteInfo> runs)
    {
        if (FindSlide(lane, runs) is not { Current: { } current })
            return isDown && lane.Presses == 0;

        // If the key is pressed again soon enough, it counts as the same finger.
        lane.UpSince = isDown ? null : lane.Presses > 0 ? sec : lane.UpSince ?? sec;
        lane.Presses = 0;
        return lane.UpSince is not { } since || sec - since < SlideGraceSec || IsDown(current.IsJudged ? current.LongNext : current);
    }

    /// <summary>Finds the unfinished long note across several lanes that the lane's finger holds.</summary>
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
