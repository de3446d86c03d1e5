using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.LiveThemes;
using Glimmerix.Messages;
using Glimmerix.Music;
using Glimmerix.Pass;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>What the options show, and what choosing does. Choosing what holds already does nothing.</summary>
public sealed partial class SettingAssist
{
    static SettingDefaultView.Params OnSettingDefaultFunc() => new(
        Say(SETTING_POPUP_BASIC_SETTING_TEXT),
        music: Option(MUSIC_INFO_OPTION, Setting.MusicInfo ? 0 : 1, MUSIC_INFO_ON, MUSIC_INFO_OFF),
        simpleNotice: Option(INFO_NOTICE_TITLE, Setting.LocalNotice ? 0 : 1, INFO_NOTICE_ON, INFO_NOTICE_OFF),
        inventory: Option(
            INFO_POP_TEXT_GROUP_SORTING_HEADER, Setting.InventorySort ? 0 : 1, INFO_POP_TEXT_GROUP_SORTING_ON, INFO_POP_TEXT_GROUP_SORTING_OFF),
        Say(INFO_POP_TEXT_LANGUAGE_HEADER), Say(INFO_POP_BTN_LANGUAGE), Say(CLEARDATA_TITLE), Say(SETTING_POPUP_CLEAR_DATA_BTN_TEXT));

    static SettingSoundView.Params OnSettingSoundFunc() => new(
        Say(SETTING_POPUP_SOUND_SETTING_TEXT),
        bgm: Option(
            INFO_POP_TEXT_BGM_HEADER, LoginControl.IsPlayBgmSound ? 1 : 0, INFO_POP_TEXT_SOUND_OPTION_OFF, INFO_POP_TEXT_SOUND_OPTION_ON),
        effect: Option(
            INFO_POP_TEXT_SOUND_EFFECT_HEADER, LoginControl.IsPlayEffectSound ? 1 : 0,
            INFO_POP_TEXT_SOUND_OPTION_OFF, INFO_POP_TEXT_SOUND_OPTION_ON),
        bluetooth: Option(BLUETOOTH_SETTING_TITLE, GameControl.IsBluetooth ? 0 : 1, INFO_BLUETOOTH_ON, INFO_BLUETOOTH_OFF),
        Say(INFO_BLUETOOTH_CONFIG),
        bgmSync: Option(INFO_POP_TEXT_BGM_SYNC_HEADER, Setting.NoteSync, INGAME_BGM_0, INGAME_BGM_2, INGAME_BGM_4, INGAME_BGM_6, INGAME_BGM_8),
        Say(INFO_POP_TEXT_BGM_SYNC1), Say(INFO_POP_TEXT_BGM_SYNC2), ArtistPackDataControl.IsOnArtistPack,
        voice: OnOrOff(SETTING_POPUP_ARTIST_VOICE_TEXT, Setting.ArtistVoice));

    static SettingDisplayView.Params OnSettingDisplayFunc() => new(
        Say(SETTING_POPUP_VISUAL_SETTING_TEXT),
        graphic: Option(
            INFO_POP_TEXT_QUALITY_HEADER, Setting.Quality == Setting.HighQuality ? 0 : 1, INFO_POP_TEXT_QUALITY_HIGHQ, INFO_POP_TEXT_QUALITY_LOWQ),
        LiveThemeControl.IsLiveThemeOpen,
        liveTheme: OnOrOff(SETTING_POPUP_LIVETHEME_TITLE_TEXT, GameControl.MyLobbyLiveThemeState), Say(SETTING_POPUP_LIVETHEME_DESC_TEXT),
        ArtistPackDataControl.IsOnArtistPack,
        autograph: OnOrOff(SETTING_POPUP_ARTIST_LETTER_TEXT, Setting.ArtistLettering),
        noteScale: Option(NOTE_SCALE_TITLE, GameControl.NoteScaleIndex, NOTE_SCALE_BIG, NOTE_SCALE_MIDDLE, NOTE_SCALE_SMALL),
        Say(INFO_POP_TEXT_TOUCH_SYNC_HEADER), Say(INFO_POP_BTN_TOUCH_SYNC));

    static SettingSupportView.Params OnSettingSupportFunc() =>
        new(Say(SETTING_POPUP_SUPPORT_TEXT), Say(SETTING_POPUP_SUPPORT_BTN_TEXT), Say(SETTING_POPUP_TERMS_BTN_TEXT));

    static OptionRow.Params Option(int header, int index, params int[] names) => new(Say(header), Array.ConvertAll(names, Say), index);

    static OptionRow.Params OnOrOff(int header, int stored) =>
        Option(header, stored == 0 ? 0 : 1, SETTING_POPUP_ON_TEXT, SETTING_POPUP_OFF_TEXT);

    /// <summary>Whether the choice is a change. That is heard.</summary>
    static bool Changes<T>(T stored, T chosen) where T : IEquatable<T>
    {
        if (stored.Equals(chosen))
            return false;

        Click();
        return true;
    }

    static void Publish(string key) => BroadcastTunnel<string, object[]>.Notify(key);

    static void OnMusicInfo(SettingPopup popup, int index)
    {
        if (Changes(Setting.MusicInfo, index == 0))
            Setting.MusicInfo = index == 0;
    }

    static void OnSimpleNotice(SettingPopup popup, int index)
    {
        if (!Changes(Setting.LocalNotice, index == 0))
            return;

        Setting.LocalNotice = index == 0;
        LocalNotice.SwitchNotice();
    }

    static void OnInventorySort(SettingPopup popup, int index)
    {
        if (!Changes(Setting.InventorySort, index == 0))
            return;

        Setting.InventorySort = index == 0;
        if (SceneControl.SceneId != SceneControl.SCENE_TYPE.Inventory)
            return;

        InventoryControl.SortDisplayGroupList(true);
        MusicControl.SortDisplayList();
        Scene.RefreshScene();
    }

    static void OnEventBgm(SettingPopup popup, int index)
    {
        if (!Changes(LoginControl.IsPlayBgmSound, index != 0))
            return;

        LoginControl.IsPlayBgmSound = index != 0;
        LoginControl.SetBgmSound();
        if (index == 0)
            BgmPlayer.StopAllBgm();
        else if (SceneControl.SceneId is not (SceneControl.SCENE_TYPE.SelectMusic or SceneControl.SCENE_TYPE.SelectMusicStar))
            BgmPlayer.PlaySaveBgm(MusicVolume);
    }

    static void OnEventEffect(SettingPopup popup, int index)
    {
        if (LoginControl.IsPlayEffectSound == (index != 0))
            return;

        LoginControl.IsPlayEffectSound = index != 0;
        LoginControl.SetEffectSound();
        if (index != 0)
            Click();
    }

    static void OnBluetoothEarphones(SettingPopup popup, int index)
    {
        if (!Changes(GameControl.IsBluetooth, index == 0))
            return;

        if (index != 0)
        {
            GameControl.IsBluetooth = false;
            return;
        }

        popup.Hide();
        ViewControl.OpenLocalePopup(PopupCodes.BLUETOOTH_SETTING_CHECK_POPUP, adjusts =>
        {
            // The question is only whether to adjust the delay now.
            GameControl.IsBluetooth = true;
            if (adjusts)
                OnBluetoothEarphonesConfig(popup);
            else
                popup.Show();
        });
    }

    static void OnBluetoothEarphonesConfig(SettingPopup popup)
    {
        StepAside(popup);
        BgmPlayer.SetVolume(0);
        BluetoothAssist.Open(_ =>
        {
            popup.Show();
            BgmPlayer.SetVolume(MusicVolume);
        });
    }

    static void OnEventBgmSync(SettingPopup popup, int index)
    {
        if (Changes(Setting.NoteSync, index))
            Setting.NoteSync = index;
    }

    static void OnEventArtistVoice(SettingPopup popup, int index)
    {
        if (Changes(Setting.ArtistVoice, index))
            Setting.ArtistVoice = index;
    }

    static void OnEventGraphic(SettingPopup popup, int index)
    {
        int quality = index == 0 ? Setting.HighQuality : Setting.LowQuality;
        if (Changes(Setting.Quality, quality))
            Setting.Quality = quality;
    }

    static void OnEventLiveTheme(SettingPopup popup, int index)
    {
        if (!Changes(GameControl.MyLobbyLiveThemeState, index))
            return;

        GameControl.MyLobbyLiveThemeState = index;
        Publish(BroadcastKey.LiveThemeCardRefresh);
    }

    static void OnEventArtistLettering(SettingPopup popup, int index)
    {
        if (!Changes(Setting.ArtistLettering, index))
            return;

        Setting.ArtistLettering = index;
        Publish(BroadcastKey.AutographLobbyRefresh);
        Publish(BroadcastKey.AutographSelectMusicRefresh);
        Publish(BroadcastKey.AutographResultRefresh);
    }

    static void OnEventNoteSize(SettingPopup popup, int index)
    {
        float scale = GameControl.NoteScaleConst[index];
        if (!Changes(GameControl.NoteScale, scale))
            return;

        (GameControl.NoteScaleIndex, GameControl.NoteScale) = (index, scale);
        popup.Refresh();
    }
}
