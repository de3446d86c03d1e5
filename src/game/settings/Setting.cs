namespace Glimmerix.Settings;

/// <summary>What the player has set on this device. Nothing is held here: every read sees the last write.</summary>
public static class Setting
{
    /// <summary>The bounds of <see cref="Calibration"/>.</summary>
    public const float CALI_MIN = -0.2f, CALI_MAX = 0.2f;

    /// <summary>The values of <see cref="Quality"/>.</summary>
    public const int HighQuality = -1, LowQuality = 0;

    const string NoteSyncKey = "setting_sync", CalibrationKey = "setting_cali", QualityKey = "setting_quality";
    const string LocalNoticeKey = "LOCALNOTICE_SWITCH", MusicInfoKey = "MUSCINFO_SWITCH", InventorySortKey = "INVENTORY_SORT";
    const string ArtistVoiceKey = "ARTIST_VOICE", ArtistLetteringKey = "ARTIST_LETTERING";

    /// <summary>Steps, from 0 to 4, by which the notes are drawn later.</summary>
    public static int NoteSync
    {
        get => Preferences.GetInt(NoteSyncKey);
        set => Preferences.SetInt(NoteSyncKey, value);
    }

    /// <summary>Seconds that every note comes later, because of the player's device.</summary>
    public static float Calibration
    {
        get => Preferences.GetFloat(CalibrationKey);
        set => Preferences.SetFloat(CalibrationKey, value);
    }

    public static int Quality
    {
        get => Preferences.GetInt(QualityKey, HighQuality);
        set => Preferences.SetInt(QualityKey, value);
    }

    public static bool IsLowQuality => Quality == LowQuality;

    /// <summary>Whether a banner tells of missions that were just done.</summary>
    public static bool LocalNotice
    {
        get => !bool.TryParse(Preferences.GetString(LocalNoticeKey), out bool isOn) || isOn;
        set => Preferences.SetString(LocalNoticeKey, value.ToString());
    }

    public static bool MusicInfo
    {
        get => Preferences.GetInt(MusicInfoKey) == 0;
        set => Preferences.SetInt(MusicInfoKey, value ? 0 : 1);
    }

    /// <summary>The inventory's groups stand by the alphabet, not by their debuts.</summary>
    public static bool InventorySort
    {
        get => Preferences.GetInt(InventorySortKey) == 0;
        set => Preferences.SetInt(InventorySortKey, value ? 0 : 1);
    }

    /// <summary>0 while the artists' lines are on.</summary>
    public static int ArtistVoice
    {
        get => Preferences.GetInt(ArtistVoiceKey);
        set => Preferences.SetInt(ArtistVoiceKey, value);
    }

    /// <summary>0 while the artists' autographs show on buttons.</summary>
    public static int ArtistLettering
    {
        get => Preferences.GetInt(ArtistLetteringKey);
        set => Preferences.SetInt(ArtistLetteringKey, value);
    }
}
