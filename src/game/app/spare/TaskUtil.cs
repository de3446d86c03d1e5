using Glimmerix.Storage;

namespace Glimmerix.App;

public static class TaskUtil
{
    /// <summary>
    /// Asks a condition every <paramref name="frequency"/> milliseconds, on another thread, until it holds or the token is cancelled.
    /// False when <paramref name="timeout"/> milliseconds are over first; -1 means no limit.
    /// </summary>
    public static async Task<bool> WaitUntil(Func<bool> condition, int frequency, int timeout, CancellationTokenSource? token = null)
    {
        var polling = Task.Run(async () =>
        {
            while (!condition() && token is not { IsCancellationRequested: true })
                await Task.Delay(frequency);
        }, token?.Token ?? CancellationToken.None);
        return await Task.WhenAny(polling, Task.Delay(timeout)) == polling;
    }
}

/// <summary>Tells a task that reads a table how its rows are keyed.</summary>
public sealed record DefaultTaskParam<K, V>(Storage<K, V>.GetKeyCallback GetKey) where K : notnull where V : class;
