using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>What happens when the player changes an option, besides storing it.</summary>
public sealed partial class SettingAssist
{
    /// <summary>Called when the player switches on a toggle. Nothing happens if it has the stored value.</summary>
    public static void OnOption(SettingPopup popup, SettingOption option, int index)
    {
        if (option.Index == index)
            return;

        // The click comes after the change, so it is silent if the player has just turned effects off, and heard if on.
        option.Index = index;
        Preferences.Save();
        Click();
        option.Chosen?.Invoke(popup);
    }

    public static void OnInventorySort(SettingPopup _)
    {
        if (SceneControl.SceneId != SceneControl.SCENE_TYPE.Inventory)
            return;

        InventoryControl.SortDisplayGroupList(isForceSortAlphabet: true);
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

    /// <summary>If the player has just turned this on, asks whether to adjust the delay now.</summary>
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

    public static void OnEventNoteSize(int index)
    {
        GameControl.NoteScaleIndex = index;
        GameControl.NoteScale = GameControl.NoteScaleConst[index];
    }

    static void Publish(string key) => BroadcastTunnel<string, object[]>.Notify(key);
}
