namespace Glimmerix.Native;

/// <summary>A thread that does the same work again and again until it is disposed of.</summary>
sealed class Worker : IDisposable
{
    readonly ManualResetEventSlim stop = new();
    readonly Thread thread;

    public Worker(string name, Action work, Func<double> seconds)
    {
        thread = new Thread(() => Run(work, seconds)) { Name = name, IsBackground = true, Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    void Run(Action work, Func<double> seconds)
    {
        do
        {
            work();
        }
        while (!stop.Wait(TimeSpan.FromSeconds(Math.Max(seconds(), 0.001))));
    }

    public void Dispose()
    {
        stop.Set();
        thread.Join();
        stop.Dispose();
    }
}
