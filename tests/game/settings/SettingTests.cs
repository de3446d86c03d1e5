/*
 * Checks under which keys and in which forms switches are kept in Preferences, and what is read
 * when the stored text is unusable. The constructor clears the preferences, so each test starts
 * from the defaults.
 */
using Glimmerix.Engine;
using Glimmerix.Session;
using Glimmerix.Settings;

namespace Glimmerix.Tests.Options;

public sealed class SettingTests
{
    public SettingTests() => Preferences.DeleteAll();

    [Fact]
    public void SwitchesKeepTheFormsThatDevicesHaveStored()
    {
        Assert.Equal((true, true, true, false), (Setting.LocalNotice, Setting.MusicInfo, Setting.InventorySort, Setting.IsLowQuality));

        Setting.LocalNotice = false;
        Setting.MusicInfo = false;
        Setting.InventorySort = false;
        GameControl.IsBluetooth = true;
        Assert.Equal(("False", "True"), (Preferences.GetString("LOCALNOTICE_SWITCH"), Preferences.GetString("BLUETOOTHEARPHONES_SWITCH")));
        // These two are stored inverted and as numbers: switching them off writes 1, where
        // LocalNotice writes the text False.
        Assert.Equal((1, 1), (Preferences.GetInt("MUSCINFO_SWITCH"), Preferences.GetInt("INVENTORY_SORT")));
    }

    [Fact]
    public void WhatCannotBeReadCountsAsNeverSet()
    {
        foreach (string key in (string[])["LOCALNOTICE_SWITCH", "BLUETOOTHEARPHONES_SWITCH", "Once_PlayTime"])
            Preferences.SetString(key, "perhaps");

        // "perhaps" is neither a truth value nor a number, so the defaults true, false and 0 come
        // back.
        Assert.Equal((true, false, 0), (Setting.LocalNotice, GameControl.IsBluetooth, GameControl.PlayTime));
    }
}
