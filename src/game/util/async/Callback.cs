namespace Glimmerix.Util;

/// <summary>Lets a flow wait for a callback instead of handing on what comes next. The flow goes on inside the callback.</summary>
public static class Callback
{
    /// <param name="call">Is given the callback, which may be called once.</param>
    public static Task<T> Of<T>(Action<Action<T>> call)
    {
        TaskCompletionSource<T> called = new();
        call(called.SetResult);
        return called.Task;
    }

    /// <inheritdoc cref="Of{T}"/>
    public static Task Of(Action<Action> call) => Of<bool>(done => call(() => done(true)));
}
