using Glimmerix.Accounts;
using Glimmerix.LiveThemes;
using Glimmerix.Pass;
using Glimmerix.Session;
using static Glimmerix.Settings.SettingOption;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>
/// The player's settings on this device. They aren't cached, so every read returns the last value that was written. The settings popup
/// makes its tiles from the options that are declared here.
/// </summary>
public static partial class Setting
{
    /// <summary>The values of <see cref="Quality"/>.</summary>
    public const int HighQuality = -1, LowQuality = 0;

    const string CalibrationKey = "setting_cali", QualityKey = "setting_quality", LocalNoticeKey = "LOCALNOTICE_SWITCH";

    static readonly SettingOption
        musicInfo = new("MusicInfo", MUSIC_INFO_OPTION, MUSIC_INFO_ON, MUSIC_INFO_OFF) { Key = "MUSCINFO_SWITCH" },
        inventorySort = new(
            "GroupOrder", INFO_POP_TEXT_GROUP_SORTING_HEADER, INFO_POP_TEXT_GROUP_SORTING_ON, INFO_POP_TEXT_GROUP_SORTING_OFF)
        {
            Key = "INVENTORY_SORT", Chosen = SettingAssist.OnInventorySort, ToggleWidth = 104,
        },
        artistVoice = new("Voices", SETTING_POPUP_ARTIST_VOICE_TEXT)
        {
            Key = "ARTIST_VOICE", IsOffered = static () => ArtistPackDataControl.IsOnArtistPack,
        },
        noteSync = new("NoteDelay", INFO_POP_TEXT_BGM_SYNC_HEADER, INGAME_BGM_0, INGAME_BGM_2, INGAME_BGM_4, INGAME_BGM_6, INGAME_BGM_8)
        {
            Key = "setting_sync", Ends = (INFO_POP_TEXT_BGM_SYNC1, INFO_POP_TEXT_BGM_SYNC2),
        },
        artistLettering = new("Autographs", SETTING_POPUP_ARTIST_LETTER_TEXT)
        {
            Key = "ARTIST_LETTERING", IsOffered = static () => ArtistPackDataControl.IsOnArtistPack,
            Chosen = SettingAssist.OnEventArtistLettering,
        };

    /// <summary>The sections of the settings, with their options in the order of the tiles.</summary>
    public static readonly IReadOnlyList<SettingOption>
        General =
        [
            musicInfo,
            new("Notices", INFO_NOTICE_TITLE, INFO_NOTICE_ON, INFO_NOTICE_OFF)
            {
                Kept = Switch(static () => LocalNotice, static isOn => LocalNotice = isOn),
                Chosen = static _ => Messages.LocalNotice.SwitchNotice(),
            },
            inventorySort,
        ],
        Sound =
        [
            new("Music", INFO_POP_TEXT_BGM_HEADER, INFO_POP_TEXT_SOUND_OPTION_ON, INFO_POP_TEXT_SOUND_OPTION_OFF)
            {
                Kept = Switch(static () => LoginControl.IsPlayBgmSound, SettingAssist.OnEventBgm),
            },
            new("Effects", INFO_POP_TEXT_SOUND_EFFECT_HEADER, INFO_POP_TEXT_SOUND_OPTION_ON, INFO_POP_TEXT_SOUND_OPTION_OFF)
            {
                Kept = Switch(static () => LoginControl.IsPlayEffectSound, SettingAssist.OnEventEffect),
            },
            new("Earphones", BLUETOOTH_SETTING_TITLE, INFO_BLUETOOTH_ON, INFO_BLUETOOTH_OFF)
            {
                Kept = Switch(static () => GameControl.IsBluetooth, static isOn => GameControl.IsBluetooth = isOn),
                Chosen = SettingAssist.OnBluetoothEarphones, Button = (INFO_BLUETOOTH_CONFIG, SettingAssist.OnBluetoothEarphonesConfig),
            },
            artistVoice,
            noteSync,
        ],
        Display =
        [
            new("Graphics", INFO_POP_TEXT_QUALITY_HEADER, INFO_POP_TEXT_QUALITY_HIGHQ, INFO_POP_TEXT_QUALITY_LOWQ)
            {
                Kept = Switch(static () => Quality == HighQuality, static isHigh => Quality = isHigh ? HighQuality : LowQuality),
            },
            new("NoteSize", NOTE_SCALE_TITLE, NOTE_SCALE_BIG, NOTE_SCALE_MIDDLE, NOTE_SCALE_SMALL)
            {
                Kept = (static () => GameControl.NoteScaleIndex, SettingAssist.OnEventNoteSize),
            },
            new("LiveTheme", SETTING_POPUP_LIVETHEME_TITLE_TEXT)
            {
                Kept = (static () => GameControl.MyLobbyLiveThemeState, SettingAssist.OnEventLiveTheme),
                Remark = SETTING_POPUP_LIVETHEME_DESC_TEXT, IsOffered = static () => LiveThemeControl.IsLiveThemeOpen,
            },
            artistLettering,
        ];

    /// <summary>By how many steps the notes are drawn later, from 0 to 4.</summary>
    public static int NoteSync { get => noteSync.Index; set => noteSync.Index = value; }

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

    /// <summary>Whether a banner tells the player about missions that were just finished. It is stored as "True" or "False".</summary>
    public static bool LocalNotice
    {
        get => !bool.TryParse(Preferences.GetString(LocalNoticeKey), out bool isOn) || isOn;
        set => Preferences.SetString(LocalNoticeKey, value.ToString());
    }

    /// <summary>Whether the inventory sorts groups by the alphabet, and not by their debuts.</summary>
    public static bool InventorySort { get => inventorySort.IsOn; set => inventorySort.IsOn = value; }

    /// <summary>0 while the artists' lines are on.</summary>
    public static int ArtistVoice { get => artistVoice.Index; set => artistVoice.Index = value; }

    /// <summary>0 while the artists' autographs show on buttons.</summary>
    public static int ArtistLettering { get => artistLettering.Index; set => artistLettering.Index = value; }
}
