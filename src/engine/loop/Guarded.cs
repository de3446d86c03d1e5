namespace Glimmerix.Engine;

/// <summary>Calls code of other classes. If it throws, the exception is logged with its stack, and the caller goes on.</summary>
public static class Guarded
{
    public static void Call(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    /// <summary>Calls an action on a target. The action can be static, so that no frame allocates a delegate.</summary>
    public static void Call<T>(T target, Action<T> callback)
    {
        try
        {
            callback(target);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
