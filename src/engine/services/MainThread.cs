using System.Collections.Concurrent;

namespace Glimmerix.Engine;

/// <summary>Work that other threads hand over. It runs at the top of the next frame, in order.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> posted = new();

    public static void Post(Action action) => posted.Enqueue(action);

    internal static void Run()
    {
        // What this work posts in turn waits for the next frame.
        for (int count = posted.Count; count > 0 && posted.TryDequeue(out Action? action); count--)
        {
            try
            {
                action();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
