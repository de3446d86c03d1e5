using System.Collections.Concurrent;

namespace Glimmerix.Engine;

/// <summary>
/// The thread that runs the game. Other threads hand it work, which runs in order at the start of the next frame. The code after an await
/// also continues here, if the await began here.
/// </summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> posted = new();

    /// <summary>Makes the calling thread the main one.</summary>
    public static void Enter() => SynchronizationContext.SetSynchronizationContext(new Context());

    public static void Post(Action action) => posted.Enqueue(action);

    internal static void Run()
    {
        // Work that is added while this runs waits for the next frame.
        for (int count = posted.Count; count > 0 && posted.TryDequeue(out Action? action); count--)
            Guarded.Call(action);
    }

    /// <summary>Drops all waiting work. Only tests call it, between two runs of the game.</summary>
    internal static void Forget() => posted.Clear();

    sealed class Context : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => MainThread.Post(() => callback(state));

        public override void Send(SendOrPostCallback callback, object? state) =>
            throw new NotSupportedException("Nothing waits for the main thread: post to it.");

        public override SynchronizationContext CreateCopy() => this;
    }
}
