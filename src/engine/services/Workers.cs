namespace Glimmerix.Engine;

/// <summary>
/// Runs work that the game waits for, such as files, requests and unpacking, outside the main thread. It counts that work, so that tests
/// can let time stand still until it is done.
/// </summary>
public static class Workers
{
    static int busy;

    /// <summary>How many pieces of work have begun and not ended.</summary>
    public static int Busy => Volatile.Read(ref busy);

    /// <summary>Raised on the worker's thread when a piece of work has ended.</summary>
    public static event Action? Ended;

    /// <summary>The clock for time limits. Tests replace it by one that moves with the frames.</summary>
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
