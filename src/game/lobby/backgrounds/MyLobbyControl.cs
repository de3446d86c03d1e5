using System.Collections;
using System.Runtime.InteropServices;
using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>The backgrounds that the player owns, and the pictures of those that the lobby shows in turn.</summary>
public static partial class MyLobbyControl
{
    /// <summary>How many seconds each background is shown.</summary>
    public static int SlideAppearTime { get; set; } = 2;
    public static int MaxEquipBGCount { get; set; } = 5;

    public static bool IsOpened { get; private set; }
    public static HashSet<short> MyLobbyBgList { get; } = [];

    /// <summary>Whether the loaded pictures are no longer those of the equipped backgrounds.</summary>
    public static bool UpdateMyEquipBG { get; set; } = true;
    public static List<Texture> MyEquipBGList { get; } = [];

    /// <summary>Doesn't clear the list of owned backgrounds, since the lobby's store may still show it below the main store.</summary>
    public static void Open()
    {
        IsOpened = UpdateMyEquipBG = true;
        RefreshDisplay();
        SortTypeReset();
        WWWFile.RemoveUnusedRamCacheAll();
    }

    public static void Close()
    {
        IsOpened = false;
        MyLobbyBgList.Clear();
    }

    public static bool IsHaveBgState(short code) => MyLobbyBgList.Contains(code);

    public static void AddMyLobbBgList(int bgCode)
    {
        if (IsOpened)
            MyLobbyBgList.Add((short)bgCode);
    }

    public static void getMyLobbyBgList(Action<int> callback) => Account.getMyLobbyBgList((handle, owned) =>
    {
        if (owned != null)
        {
            MyLobbyBgList.Clear();
            owned.ForEach(static background => AddMyLobbBgList(background.bgCode));
        }

        callback(handle.outcome);
    });

    /// <summary>Makes this the only background of the lobby.</summary>
    public static void changeMyLobbyBg(Action<int> callback, short code) => Account.changeMyLobbyBg(handle =>
    {
        if (handle.outcome.IsOk)
        {
            UserControl.MyLobbySlide.Clear();
            UserControl.MyLobbySlide.Add(code);
        }

        callback(handle.outcome);
        if (handle.outcome.IsOk)
            TrackSetting(FindBgStoreDataFromBgCode(code));
    }, code);

    /// <summary>Adds a background to those that the lobby shows in turn, or removes it.</summary>
    public static void changeLobbyBgList(Action<int>? callback, int newBgCode, bool equip) => Account.changeLobbyBgList(handle =>
    {
        if (handle.outcome.IsOk)
        {
            UserControl.MyLobbySlide.Remove(newBgCode);
            if (equip)
                UserControl.MyLobbySlide.Add(newBgCode);
        }

        callback?.Invoke(handle.outcome);
    }, newBgCode, equip);

    /// <summary>Loads the pictures of the equipped backgrounds if these have changed. Those that no longer exist are removed.</summary>
    public static IEnumerator RefreshMyBG(Action? callback)
    {
        if (UpdateMyEquipBG)
        {
            UpdateMyEquipBG = false;
            Texture[] stale = [.. MyEquipBGList];
            var fresh = new List<Texture>();
            foreach (LobbyBgDataControl.Data background in SettleEquipped())
            {
                WWWFile.DownloadPath path = background.BgImageLarge;
                WWWFile.Result load = URLsControl.LoadFrom_File_or_Location(
                    WWWFile.TYPE.Texture, path.FilePath, path.Version,
                    path.Locations, WWWFile.OPTION_AUTO_DELETE, WWWFile.ORDER.Foremost, null);
                while (load.Value is { IsDone: false })
                    yield return null;

                if (load.Value is { IsSucceed: true, Texture: { } picture })
                    fresh.Add(picture);
            }

            // The old pictures stay visible until the new ones are loaded.
            Random.Shared.Shuffle(CollectionsMarshal.AsSpan(fresh));
            MyEquipBGList.Clear();
            MyEquipBGList.AddRange(fresh);
            foreach (Texture picture in stale)
                picture.Unload();
        }

        if (MyEquipBGList is [var first, ..] && EarlyUpload.Of(first) is { } upload)
            yield return upload;

        callback?.Invoke();
    }

    static List<LobbyBgDataControl.Data> SettleEquipped()
    {
        List<LobbyBgDataControl.Data> shown = [];
        foreach (int code in UserControl.MyLobbySlide)
        {
            if (LobbyBgDataControl.Find(code) is { GroupID: not InventoryControl.NotAvailableGroupCode } background)
                shown.Add(background);
            else
                changeLobbyBgList(callback: null, code, equip: false);
        }

        if (shown.Count == 0 && LobbyBgDataControl.DefaultBGData is [var standard, ..])
        {
            changeLobbyBgList(callback: null, standard.Code, equip: true);
            shown.Add(standard);
        }

        return shown;
    }
}
