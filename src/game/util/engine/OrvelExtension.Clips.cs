namespace Glimmerix.Util;

/// <summary>Plays and stops clips whatever state their player is in.</summary>
public static partial class OrvelExtension
{
    /// <summary>Plays the current clip, from its beginning if told so, and shows it at once.</summary>
    public static void ForcePlay(this ClipPlayer? anim, bool rewind)
    {
        if (!anim.IsAlive())
            return;

        anim.Enabled = true;
        if (rewind)
            anim.Rewind();
        anim.Play();
        anim.Sample();
    }

    /// <summary>Plays the current clip from this time on, in seconds.</summary>
    public static void ForcePlay(this ClipPlayer? anim, float time)
    {
        if (!anim.IsAlive())
            return;

        if (anim.Clip is { } clip)
            anim[clip.Name]!.Time = time;
        ForcePlay(anim, rewind: false);
    }

    /// <summary>Stops the player and keeps it from starting by itself. The clip stays where it is, or goes back to its beginning.</summary>
    public static void ForceStop(this ClipPlayer? anim, bool rewind)
    {
        if (!anim.IsAlive())
            return;

        anim.PlaysAutomatically = false;
        if (rewind)
            ForcePlay(anim, rewind: true);
        anim.Stop();
        anim.Enabled = false;
    }
}
