using System.Numerics;

namespace Glimmerix.Play;

/// <summary>One finger on the play screen, or a key that stands for one.</summary>
public sealed class IngameTouch
{
    public const int NoChannel = -1;
    const float NoDistance = 1e9f;

    /// <summary>In units from the middle of the screen.</summary>
    public Vector2 Pos;

    public int Id;
    public TouchPhase Phase;

    /// <summary>The lane under it, and the lane that it pressed before this frame.</summary>
    public int OriginChannelId = NoChannel, OldChannelId = NoChannel;

    /// <summary>How far it is from the note that it aims at.</summary>
    public float AutoAimDistance = NoDistance;

    /// <summary>Whether this frame hasn't reported it yet.</summary>
    public bool EraseMask;

    public Note? AutoAimNote { get; private set; }

    /// <summary>The lane that it presses: that of the note it aims at comes before the one under it.</summary>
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
