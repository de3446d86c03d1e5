namespace Glimmerix.Engine;

/// <summary>Calls what others handed in: whatever it throws is logged with its stack and ends nothing else.</summary>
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

    /// <summary>Runs an action on something. With that handed over apart, frames need no new delegates.</summary>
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
