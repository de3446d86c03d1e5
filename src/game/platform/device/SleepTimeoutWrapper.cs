namespace Glimmerix.Platforms;

/// <summary>Keeps the screen lit around a play, and for a while after it.</summary>
public static class SleepTimeoutWrapper
{
    const double Grace = 15;

    /// <summary>Whether it waits to restore the system's own timeout, and since when.</summary>
    public static bool IsTest { get; private set; }
    public static double TestSec { get; private set; }

    public static void SetNeverSleep() => (Screen.NeverSleeps, IsTest) = (true, false);

    public static void SetSystemSetting()
    {
        if (Screen.NeverSleeps && !IsTest)
            (IsTest, TestSec) = (true, Clock.Unscaled);
    }

    /// <summary>Called every frame in scenes that let the screen go dark.</summary>
    public static void UpdateSystemSetting()
    {
        if (IsTest && Clock.Unscaled - TestSec > Grace)
            (IsTest, Screen.NeverSleeps) = (false, false);
    }
}
