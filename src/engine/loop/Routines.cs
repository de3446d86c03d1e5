/*
 * Keeps unfinished routines in one list and goes through it twice a frame: Resume after the
 * each-frame phase, EndFrame after drawing. Start runs the first step at once and lists the
 * routine only if more is left. Stopping leaves a routine in the list; the next Walk drops it.
 */
using System.Collections;

namespace Glimmerix.Engine;

/// <summary>Resumes every routine when its wait is over.</summary>
static class Routines
{
    static readonly List<Routine> running = [];

    public static int Count => running.Count;

    public static Routine Start(Component host, IEnumerator steps)
    {
        ArgumentNullException.ThrowIfNull(steps);
        if (host.IsDestroyed || !host.Object.IsActiveInTree)
            throw new InvalidOperationException(
                $"{host} cannot start a routine: its object is {(host.IsDestroyed ? "destroyed" : "not active")}");

        var routine = new Routine(host, steps);
        // Not guarded: an exception in the first step reaches the caller, and the routine isn't
        // listed.
        routine.Advance();
        if (!routine.IsDone)
            running.Add(routine);

        return routine;
    }

    public static void StopAll(Component host)
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i].Host == host)
                running[i].Stop();
    }

    public static void Resume() => Walk(frameEnds: false);

    public static void EndFrame() => Walk(frameEnds: true);

    static void Walk(bool frameEnds)
    {
        // Routines started during the walk lie beyond this end and wait for a later one.
        int end = running.Count;
        for (int i = 0; i < end; i++)
        {
            Routine routine = running[i];
            if (!routine.IsDone && routine.IsDue(frameEnds))
                Guarded.Call(routine, static routine => routine.Advance());
        }

        running.RemoveAll(static routine => routine.IsDone);
    }

    public static void Reset()
    {
        // Walks a copy, since a finally block run by Stop could start a routine and change the
        // list.
        foreach (Routine routine in running.ToArray())
            routine.Stop();

        running.Clear();
    }
}
