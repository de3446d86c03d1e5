using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>The favourite groups. The device keeps them; the server's copy is for a device that has none yet.</summary>
public static partial class CardBookControl
{
    public const int MY_FAVORITE_GROUP_MAX = 5;

    /// <summary>What the server was last seen to hold. None while that is unknown, which is not the same as an empty list.</summary>
    static int[]? favoritesOnServer;

    static List<int> Favorites => UserControl.CardFavoriteGroupList ?? [];

    /// <summary>Those of the player's book, in the order in which they were chosen.</summary>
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

    /// <summary>For a device without a list. After a failure it still has none, and asks again.</summary>
    public static void FetchFavoriteList()
    {
        if (UserControl.CardFavoriteGroupList != null)
            return;

        CardBook.getFavoriteGroup(static (handle, codes) =>
        {
            // The player may have chosen meanwhile.
            if (!handle.isSucceed || UserControl.CardFavoriteGroupList != null)
                return;

            favoritesOnServer = [.. codes ?? []];
            UserControl.CardFavoriteGroupList = [.. favoritesOnServer];
            InventoryControl.UpdateDisplayGroupList(true);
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

        LoadingIndicator.Active();
        CardBook.setFavoriteGroup(handle =>
        {
            LoadingIndicator.Complete();
            if (handle.isSucceed)
                (favoritesOnServer, UserControl.IsCardBookGroupFavoriteServerSave) = (codes, Favorites.SequenceEqual(codes));
        }, codes);
    }

    /// <summary>Adds a group or takes it out, and tells the player. False when there is no room for it.</summary>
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

    /// <summary>Drops the groups whose time is over.</summary>
    public static void DisplayCheckFavoriteList()
    {
        KeepFavorites(static code => GroupControl.Map.GetValueOrDefault(code)?.IsDisplayed(TimeControl.CurrentTime) ?? false);
        TellFavorites();
    }

    static bool VerifyFavoriteGroupCode() => KeepFavorites(static code => InventoryControl.GetMajorGroupItem(code) != null);

    /// <summary>Answers whether any was dropped.</summary>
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
