namespace Glimmerix.Settings;

/// <summary>What the player has set.</summary>
public static class Setting
{
    const string CalibrationKey = "setting_cali";

    /// <summary>Seconds that every note comes later, because of the player's device.</summary>
    public static float Calibration
    {
        get => Preferences.GetFloat(CalibrationKey);
        set => Preferences.SetFloat(CalibrationKey, value);
    }

    [Unbuilt]
    public static bool IsLowQuality => false;
}
