using Glimmerix.Accounts;
using Glimmerix.LiveThemes;
using Glimmerix.Net;
using Glimmerix.Pass;

namespace Glimmerix.Session;

/// <summary>Stored settings that concern playing and the lobby. Some belong to the device, some to the player.</summary>
public static partial class GameControl
{
    const string NoteScaleIndexKey = "setting_note_scale_index", NoteScaleKey = "setting_note_scale";
    const string BluetoothKey = "BLUETOOTHEARPHONES_SWITCH", BluetoothDelayKey = "BluetoothEarphones_time";
    const string PlayCountKey = "Once_PlayCount";
    const string RehearsalKey = "flgjtjf_ahem", DeckKey = "rlgjtjf_epr", ReleaseKey = "flgjtjf_flfflwm";
    const string BirthdayKey = "flgjtjf_toddlf", SoundEffectKey = "flgjtjf_tkdnsem", HUDKey = "flgjtjf_gusghkd";
    const string LobbyTypeKey = "akdlfhqlrhwjd", LobbyLiveThemeKey = "fkdlqmxpakwjrdyd", LobbyEmblemKey = "akdlfhqldpaqmffja";

    /// <summary>The sizes of notes to choose from.</summary>
    public static readonly IReadOnlyList<float> NoteScaleConst = [1, 0.9f, 0.8f];

    public static int NoteScaleIndex
    {
        get => Preferences.GetInt(NoteScaleIndexKey);
        set => Preferences.SetInt(NoteScaleIndexKey, value);
    }

    public static float NoteScale
    {
        get => Preferences.GetFloat(NoteScaleKey, 1);
        set => Preferences.SetFloat(NoteScaleKey, value);
    }

    /// <summary>Whether songs start earlier by <see cref="BluetoothEarphonesDelayTime"/>.</summary>
    public static bool IsBluetooth
    {
        get => bool.TryParse(Preferences.GetString(BluetoothKey), out bool isOn) && isOn;
        set
        {
            Preferences.SetString(BluetoothKey, value.ToString());
            BroadcastTunnel<string, object[]?>.Notify(BroadcastKey.UpdateBluetooth, null);
        }
    }

    /// <summary>In seconds.</summary>
    public static float BluetoothEarphonesDelayTime
    {
        get => Preferences.GetFloat(BluetoothDelayKey);
        set => Preferences.SetFloat(BluetoothDelayKey, Math.Max(value, 0));
    }

    /// <summary>How many plays there were on this device.</summary>
    public static int PlayCount
    {
        get => Preferences.GetInt(PlayCountKey);
        set => Preferences.SetInt(PlayCountKey, value);
    }

    // Practice.

    /// <summary>Whether the next play is a practice. After a link the switch may be on for a play that can't be practised.</summary>
    public static bool RehearsalModeState =>
        PlayMode == PLAYMODE_TYPE.Game && !IsGlimmerixLeague && SelectedRehearsal == Rehearsal.REHEARSAL;

    public static Rehearsal SelectedRehearsal
    {
        get => (Rehearsal)UserControl.Prefs.GetInt(RehearsalKey, 0);
        set => UserControl.Prefs.SetInt(RehearsalKey, (int)value);
    }

    public static RehearsalDeck SelectedRehearsalDeck
    {
        get => (RehearsalDeck)UserControl.Prefs.GetInt(DeckKey, 0);
        set => UserControl.Prefs.SetInt(DeckKey, (int)value);
    }

    public static RehearsalRelease SelectedRehearsalRelease
    {
        get => (RehearsalRelease)UserControl.Prefs.GetInt(ReleaseKey, 0);
        set => UserControl.Prefs.SetInt(ReleaseKey, (int)value);
    }

    public static RehearsalBirthday SelectedRehearsalBirthday
    {
        get => (RehearsalBirthday)UserControl.Prefs.GetInt(BirthdayKey, 0);
        set => UserControl.Prefs.SetInt(BirthdayKey, (int)value);
    }

    public static RehearsalSoundEffect SelectedRehearsalSE
    {
        get => (RehearsalSoundEffect)UserControl.Prefs.GetInt(SoundEffectKey, 0);
        set => UserControl.Prefs.SetInt(SoundEffectKey, (int)value);
    }

    public static RehearsalHUD SelectedRehearsalHUD
    {
        get => (RehearsalHUD)UserControl.Prefs.GetInt(HUDKey, 0);
        set => UserControl.Prefs.SetInt(HUDKey, (int)value);
    }

    // The personal lobby.

    /// <summary>1 if the personal area is open, or was when the player left the lobby.</summary>
    public static int MyLobbyViewType { get; set; }
    public static bool MyLobbyNewMark { get; set; }
    public static bool MyLobbyNewMarkCheck => MyLobbyNewMark || LiveThemeControl.IsNew || StarPassControl.IsTotalNewMark();

    /// <summary>The value of <see cref="MyLobbyViewType"/> at a sign-in. An older version stored 2 for 0.</summary>
    public static int MyLobbyTypeState
    {
        get => UserControl.Prefs.GetInt(LobbyTypeKey, 0) == 1 ? 1 : 0;
        set => UserControl.Prefs.SetInt(LobbyTypeKey, value);
    }

    /// <summary>0 if the lobby shows live-theme cards.</summary>
    public static int MyLobbyLiveThemeState
    {
        get => UserControl.Prefs.GetInt(LobbyLiveThemeKey, 0);
        set => UserControl.Prefs.SetInt(LobbyLiveThemeKey, value);
    }

    /// <summary>0 if the player wants to see an emblem. The lobby shows none.</summary>
    public static int MyLobbyEmblemState
    {
        get => UserControl.Prefs.GetInt(LobbyEmblemKey, 1);
        set => UserControl.Prefs.SetInt(LobbyEmblemKey, value);
    }
}
