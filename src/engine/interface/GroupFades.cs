/*
 * Moves group alphas to their targets at constant speed on unscaled time; the shared list holds at
 * most one fade per group.
 */
namespace Glimmerix.Engine;

/// <summary>Runs the fades of <see cref="CanvasGroup"/>.</summary>
static class GroupFades
{
    readonly record struct Fade(CanvasGroup Group, float To, float Speed, Action? Done);

    static readonly List<Fade> running = [];

    public static void Start(CanvasGroup group, float to, float seconds, Action? done)
    {
        // A fade that is replaced here ends without calling its Done.
        running.RemoveAll(fade => fade.Group == group);
        // Speed is alpha per second: with 0.5 seconds, going from 1 to 0.5 takes 0.25.
        running.Add(new Fade(group, to, 1 / Math.Max(seconds, 1e-6f), done));
    }

    public static void Advance()
    {
        for (int i = running.Count - 1; i >= 0; i--)
        {
            Fade fade = running[i];
            float left = fade.To - fade.Group.Alpha, step = Clock.UnscaledDelta * fade.Speed;
            bool isDone = fade.Group.IsDestroyed || Math.Abs(left) <= step;
            // Removed before Done runs, since Done may start a fade and change the list.
            if (isDone)
                running.RemoveAt(i);
            if (fade.Group.IsDestroyed)
                continue;

            fade.Group.Alpha = isDone ? fade.To : fade.Group.Alpha + Math.Sign(left) * step;
            if (isDone)
                Guarded.Call(fade.Done);
        }
    }

    public static void Reset() => running.Clear();
}
