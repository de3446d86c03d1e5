namespace Glimmerix.Platforms;

/// <summary>Keeps the screen from going dark.</summary>
public static class SleepTimeoutWrapper
{
    [Unbuilt]
    public static void SetNeverSleep() { }
}
