namespace Glimmerix.App;

/// <summary>Calls what others handed in, where more has to happen afterwards: what it throws is logged and ends nothing else.</summary>
static class Guarded
{
    public static void Call(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
