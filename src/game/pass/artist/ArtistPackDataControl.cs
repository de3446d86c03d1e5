using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>The packs of voices and autographs, which of them the player owns, and the one in use.</summary>
public static partial class ArtistPackDataControl
{
    static readonly ContentTable<short, ArtistPackData, Data> table = new(static row => new Data(row));

    public static bool IsOpened => table.IsOpened;

    /// <summary>Whether the game offers artist packs at all.</summary>
    public static bool IsOnArtistPack { get; set; }

    /// <summary>The pack in use, unless the player has turned autographs off.</summary>
    public static Data? AutographPack => Setting.ArtistLettering == 0 && IsOnArtistPack ? CurrentUsingArtistPack() : null;

    public static void Open() => table.Open();
    public static void Close() => table.Close();

    public static Data? Find(int code) => table.Find((short)code);
    public static Data? CurrentUsingArtistPack() => UserControl.ArtistPackCode < 0 ? null : Find(UserControl.ArtistPackCode);

    public static void ChangePurchased(int code, bool state)
    {
        if (Find(code) is not { } pack)
            return;

        pack.Purchased = state;
        ArtistStoreDataControl.ChangePurchasedState(code, state);
    }

    public static void GetMyArtistPack(Action<int>? callback) => Store.getMyArtistPack((handle, owned) =>
    {
        // The table stays when another player signs in, so the previous player's packs are reset here.
        if (handle.isSucceed)
        {
            foreach (Data pack in table.All)
                ChangePurchased(pack.Code, owned?.Exists(entry => entry.artistPackCode == pack.Code) == true);
        }

        callback?.Invoke(handle.outcome);
    });

    public static void EquipArtistPack(int code, bool isEquip, bool skipToast, Action<bool>? callback) => Store.equipArtistPack(handle =>
    {
        if (handle.outcome == (int)ResponseCode.ARTIST_PACK_NOT_EXIST)
        {
            // With the caller's busy overlay, the player could not close the popup.
            LoadingIndicator.Complete();
            ViewControl.OpenLocalePopup(PopupCodes.ARTIST_PACK_NOT_EXIST, _ => callback?.Invoke(false));
            return;
        }

        if (handle.isSucceed)
            UserControl.ArtistPackCode = isEquip ? code : -1;
        callback?.Invoke(handle.isSucceed);
        if (!handle.isSucceed || skipToast || ArtistStoreDataControl.ArtistCodeFindData(code) is not { } product)
            return;

        string name = Say(product.ProductName);
        Toast.Active(LocaleText.Fill(isEquip ? LocaleCodes.ARTISTPACK_EQUIP : LocaleCodes.ARTISTPACK_UNEQUIP, name),
            Toast.Touchable, Toast.ShowTime);
    }, (short)code, isEquip);

    /// <summary>Lets the three buttons that can bear an autograph show it, or their text again.</summary>
    public static void RefreshAutographs()
    {
        BroadcastTunnel<string, object[]>.Notify(BroadcastKey.AutographLobbyRefresh);
        BroadcastTunnel<string, object[]>.Notify(BroadcastKey.AutographSelectMusicRefresh);
        BroadcastTunnel<string, object[]>.Notify(BroadcastKey.AutographResultRefresh);
    }
}
