namespace Glimmerix.Engine;

/// <summary>
/// Work beside the main thread that the game waits for: files, requests, unpacking. It is counted, so that whoever steps frames by hand
/// can let time stand until it is done.
/// </summary>
public static class Workers
{
    static int busy;

    /// <summary>How many pieces of work have begun and not ended.</summary>
    public static int Busy => Volatile.Read(ref busy);

    /// <summary>Called on the worker when one has ended.</summary>
    public static event Action? Ended;

    /// <summary>The clock by which work is given up. Who steps frames by hand puts the frames' time in its place.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    public static Task Run(Action work) => Count(Task.Run(work));
    public static Task Run(Func<Task> work) => Count(Task.Run(work));
    public static Task<T> Run<T>(Func<T> work) => Count(Task.Run(work));

    public static Thread RunOnOwnThread(Action work, ThreadPriority priority)
    {
        var thread = new Thread(() =>
        {
            Guarded.Call(work);
            End();
        })
        { Priority = priority, IsBackground = true };
        Interlocked.Increment(ref busy);
        thread.Start();
        return thread;
    }

    static void End()
    {
        Interlocked.Decrement(ref busy);
        Ended?.Invoke();
    }

    static T Count<T>(T work) where T : Task
    {
        Interlocked.Increment(ref busy);
        work.ContinueWith(static _ => End(), default, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
        return work;
    }
}
