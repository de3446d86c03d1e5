namespace Glimmerix.Server;

/// <summary>
/// Work that is done when its result is first wanted. After a failure, or if the result no longer holds, the next request does it again.
/// </summary>
sealed class Deferred<T>(Func<Task<T>> work, Predicate<T>? holds = null)
{
    Task<T>? task;

    /// <summary>Whether there is a result. Asking begins no work.</summary>
    public bool IsDone => task is { IsCompletedSuccessfully: true } && holds?.Invoke(task.Result) != false;

    public Task<T> Value
    {
        get
        {
            lock (work)
                return task is null or { IsFaulted: true } || task.IsCompletedSuccessfully && holds?.Invoke(task.Result) == false
                    ? task = work()
                    : task;
        }
    }
}
