namespace Glimmerix.Platforms;

/// <summary>Keeps the screen on during a play, and for a while after it.</summary>
public static class SleepTimeoutWrapper
{
    const double Grace = 15;

    /// <summary>Whether the screen will be allowed to turn off soon, and since when this is waiting.</summary>
    public static bool IsTest { get; private set; }
    public static double TestSec { get; private set; }

    public static void SetNeverSleep() => (Screen.NeverSleeps, IsTest) = (true, false);

    public static void SetSystemSetting()
    {
        if (Screen.NeverSleeps && !IsTest)
            (IsTest, TestSec) = (true, Clock.Unscaled);
    }

    /// <summary>Has to be called in each frame of a scene where the screen may turn off again.</summary>
    public static void UpdateSystemSetting()
    {
        if (IsTest && Clock.Unscaled - TestSec > Grace)
        {
            IsTest = false;
            Screen.NeverSleeps = false;
        }
    }
}
