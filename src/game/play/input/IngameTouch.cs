using System.Numerics;

namespace Glimmerix.Play;

/// <summary>A finger on the play screen, or a key that acts as one.</summary>
public sealed class IngameTouch
{
    public const int NoChannel = -1;
    const float NoDistance = 1e9f;

    /// <summary>In units from the middle of the screen.</summary>
    public Vector2 Pos;

    public int Id;
    public TouchPhase Phase;

    /// <summary>The lane under the finger, and the lane that it pressed before this frame.</summary>
    public int OriginChannelId = NoChannel, OldChannelId = NoChannel;

    /// <summary>The distance to the note at which the finger aims.</summary>
    public float AutoAimDistance = NoDistance;

    /// <summary>Whether the input of this frame has not mentioned the finger yet.</summary>
    public bool EraseMask;

    public Note? AutoAimNote { get; private set; }

    /// <summary>The lane that the finger presses: that of the note at which it aims, otherwise the one under it.</summary>
    public int ChannelId => AutoAimNote?.ChannelId ?? OriginChannelId;

    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Canceled;

    public void Reset()
    {
        ClearAutoAim();
        OriginChannelId = OldChannelId = NoChannel;
    }

    public void ClearAutoAim() => (AutoAimNote, AutoAimDistance) = (null, NoDistance);

    public void SetAutoAim(Note note, float distance) => (AutoAimNote, AutoAimDistance) = (note, distance);
}
