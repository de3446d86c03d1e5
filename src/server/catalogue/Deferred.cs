namespace Glimmerix.Server;

/// <summary>Work that is done when its result is first wanted. After a failure, whoever asks next has it tried again.</summary>
sealed class Deferred<T>(Func<Task<T>> work)
{
    Task<T>? task;

    public Task<T> Value
    {
        get
        {
            lock (work)
                return task is null or { IsFaulted: true } ? task = work() : task;
        }
    }
}
