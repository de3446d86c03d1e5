namespace Glimmerix.Settings;

/// <summary>What the player has set.</summary>
public static class Setting
{
    const string CalibrationKey = "setting_cali";
    const string ArtistVoiceKey = "ARTIST_VOICE";

    /// <summary>Seconds that every note comes later, because of the player's device.</summary>
    public static float Calibration
    {
        get => Preferences.GetFloat(CalibrationKey);
        set => Preferences.SetFloat(CalibrationKey, value);
    }

    /// <summary>0 while the artists' lines are on.</summary>
    public static int ArtistVoice
    {
        get => Preferences.GetInt(ArtistVoiceKey);
        set => Preferences.SetInt(ArtistVoiceKey, value);
    }

    [Unbuilt]
    public static bool IsLowQuality => false;
}
