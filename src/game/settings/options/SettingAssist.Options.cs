using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>What choosing does beyond being kept.</summary>
public sealed partial class SettingAssist
{
    /// <summary>The player has switched on a toggle. What holds already is no choice.</summary>
    public static void OnOption(SettingPopup popup, SettingOption option, int index)
    {
        if (option.Index == index)
            return;

        // Heard after the change: whoever turns the effects off hears nothing, and whoever turns them on does.
        option.Index = index;
        Preferences.Save();
        Click();
        option.Chosen?.Invoke(popup);
    }

    public static void OnInventorySort(SettingPopup _)
    {
        if (SceneControl.SceneId != SceneControl.SCENE_TYPE.Inventory)
            return;

        InventoryControl.SortDisplayGroupList(true);
        MusicControl.SortDisplayList();
        Scene.RefreshScene();
    }

    public static void OnEventBgm(bool isOn)
    {
        LoginControl.IsPlayBgmSound = isOn;
        LoginControl.SetBgmSound();
        if (!isOn)
            BgmPlayer.StopAllBgm();
        else if (SceneControl.SceneId is not (SceneControl.SCENE_TYPE.SelectMusic or SceneControl.SCENE_TYPE.SelectMusicStar))
            BgmPlayer.PlaySaveBgm(MusicVolume);
    }

    public static void OnEventEffect(bool isOn)
    {
        LoginControl.IsPlayEffectSound = isOn;
        LoginControl.SetEffectSound();
    }

    /// <summary>Asks who has turned it on whether to adjust the delay now.</summary>
    public static void OnBluetoothEarphones(SettingPopup popup)
    {
        if (!GameControl.IsBluetooth)
            return;

        popup.Hide();
        ViewControl.OpenLocalePopup(PopupCodes.BLUETOOTH_SETTING_CHECK_POPUP, adjusts =>
        {
            if (adjusts)
                OnBluetoothEarphonesConfig(popup);
            else
                popup.Show();
        });
    }

    public static void OnBluetoothEarphonesConfig(SettingPopup popup)
    {
        StepAside(popup);
        BgmPlayer.SetVolume(0);
        BluetoothAssist.Open(_ =>
        {
            popup.Show();
            BgmPlayer.SetVolume(MusicVolume);
        });
    }

    public static void OnEventLiveTheme(int index)
    {
        GameControl.MyLobbyLiveThemeState = index;
        Publish(BroadcastKey.LiveThemeCardRefresh);
    }

    public static void OnEventArtistLettering(SettingPopup _)
    {
        Publish(BroadcastKey.AutographLobbyRefresh);
        Publish(BroadcastKey.AutographSelectMusicRefresh);
        Publish(BroadcastKey.AutographResultRefresh);
    }

    public static void OnEventNoteSize(int index) =>
        (GameControl.NoteScaleIndex, GameControl.NoteScale) = (index, GameControl.NoteScaleConst[index]);

    static void Publish(string key) => BroadcastTunnel<string, object[]>.Notify(key);
}
