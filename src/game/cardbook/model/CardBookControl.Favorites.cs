using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>The favourite groups. The device stores them. The server has a copy for devices without a list.</summary>
public static partial class CardBookControl
{
    public const int MY_FAVORITE_GROUP_MAX = 5;

    /// <summary>The list that the server has. Null means that it isn't known, which differs from an empty list.</summary>
    static int[]? favoritesOnServer;

    static List<int> Favorites => UserControl.CardFavoriteGroupList ?? [];

    /// <summary>The pages of the favourite groups in the player's book, in the order in which they chose them.</summary>
    public static List<GroupItem> FavoritePages =>
        [.. Favorites.Select(static code => GetGroupItem(MyInfo?.GroupList ?? [], code)).OfType<GroupItem>().Take(MY_FAVORITE_GROUP_MAX)];

    public static bool IsFavorite(int code) => Favorites.Contains(code);

    public static void LoadFavoriteList()
    {
        if (UserControl.CardFavoriteGroupList != null)
            SaveFavoriteList();
        else
            FetchFavoriteList();
    }

    /// <summary>Fetches the list for a device that has none. If that fails, it is tried again later.</summary>
    public static void FetchFavoriteList()
    {
        if (UserControl.CardFavoriteGroupList != null)
            return;

        CardBook.getFavoriteGroup(static (handle, codes) =>
        {
            // The player may have chosen favourites in the meantime.
            if (!handle.isSucceed || UserControl.CardFavoriteGroupList != null)
                return;

            favoritesOnServer = [.. codes ?? []];
            UserControl.CardFavoriteGroupList = [.. favoritesOnServer];
            InventoryControl.UpdateDisplayGroupList(isForceSortAlphabet: true);
            UserControl.IsCardBookGroupFavoriteServerSave = !VerifyFavoriteGroupCode();
            TellFavorites();
        });
    }

    /// <summary>Sends the list, unless the server has it.</summary>
    public static void SaveFavoriteList()
    {
        if (UserControl.CardFavoriteGroupList == null)
            return;

        VerifyFavoriteGroupCode();
        int[] codes = [.. Favorites];
        if (favoritesOnServer?.SequenceEqual(codes) ?? false)
            UserControl.IsCardBookGroupFavoriteServerSave = true;
        if (UserControl.IsCardBookGroupFavoriteServerSave)
            return;

        CardBook.setFavoriteGroup(LoadingIndicator.Until((Client.NetworkHandler handle) =>
        {
            if (handle.isSucceed)
            {
                favoritesOnServer = codes;
                UserControl.IsCardBookGroupFavoriteServerSave = Favorites.SequenceEqual(codes);
            }
        }), codes);
    }

    /// <summary>Adds or removes a group, and tells the player. Returns false if there is no room for another one.</summary>
    public static bool SetFavorite(int code)
    {
        bool wasFavorite = IsFavorite(code), isRefused = !wasFavorite && Favorites.Count >= MY_FAVORITE_GROUP_MAX;
        Toast.Tell(
            isRefused ? LocaleCodes.POPUP_GROUP_CARD_DETAILE_FAVORITE_FULL_TEXT
            : wasFavorite ? LocaleCodes.POPUP_GROUP_CARD_DETAILE_FAVORITE_REMOVE_TEXT
            : LocaleCodes.POPUP_GROUP_CARD_DETAILE_FAVORITE_ADD_TEXT);
        if (isRefused)
            return false;

        UserControl.CardFavoriteGroupList_ChangeCode(code);
        TellFavorites();
        return true;
    }

    /// <summary>Removes groups that are no longer available.</summary>
    public static void DisplayCheckFavoriteList()
    {
        KeepFavorites(static code => GroupControl.Map.GetValueOrDefault(code)?.IsDisplayed(TimeControl.CurrentTime) ?? false);
        TellFavorites();
    }

    static bool VerifyFavoriteGroupCode() => KeepFavorites(static code => InventoryControl.GetMajorGroupItem(code) != null);

    /// <summary>Keeps only some favourites. Returns whether any was removed.</summary>
    static bool KeepFavorites(Predicate<int> stays)
    {
        List<int> kept = Favorites.FindAll(stays);
        if (kept.Count == Favorites.Count)
            return false;

        UserControl.CardFavoriteGroupList = kept;
        return true;
    }

    static void TellFavorites() => BroadcastTunnel<string, bool>.Notify(BroadcastKey.CardBookFavoriteGroupRefresh, true);
}
