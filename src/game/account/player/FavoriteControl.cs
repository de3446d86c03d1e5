using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.Accounts;

/// <summary>Favourite songs and groups change at once on the device. All changes are sent to the server together, later.</summary>
public static class FavoriteControl
{
    /// <summary>
    /// Replaces the favourites, and the counts by which songs are sorted, with the server's. If that fails, there are none.
    /// </summary>
    public static void GetFavoriteDatas(Action<int>? callback)
    {
        MusicControl.InitFavoriteLocalData();
        GroupControl.InitFavoriteLocalData();
        Game.getFavorites((handle, info) =>
        {
            if (handle.isSucceed && info != null)
            {
                MusicControl.SetFavoriteList(info.favoriteMusics);
                GroupControl.SetFavoriteList(info.favoriteGroups);
                MusicControl.SetMusicPlayCount(info.playCount);
                MusicControl.SetOftenPlayList(info.oftenPlayMusics);
                MusicControl.SetWorldOftenPlayCountList(info.worldOftenPlayCount);
                MusicControl.SetWorldFavoriteCountList(info.worldFavoriteCount);
                GroupControl.SetWorldOftenPlayCountList(info.oftenPlayGroups);
            }

            callback?.Invoke(handle.outcome);
        });
    }

    /// <summary>Sends the changes that the server doesn't have yet. If that fails, they are sent the next time.</summary>
    public static void CheckToSendFavoriteDatas()
    {
        if (!UserControl.IsOpened)
            return;

        Dictionary<int, bool> songs = LoginControl.MusicFavoriteList, groups = LoginControl.GroupFavoriteList;
        if (songs.Count + groups.Count == 0)
            return;

        Game.setFavorites(handle =>
        {
            if (!handle.isSucceed || !UserControl.IsOpened)
                return;

            // Keeps what the player has changed during the call, since that was not sent.
            LoginControl.MusicFavoriteList = new(LoginControl.MusicFavoriteList.Except(songs));
            LoginControl.GroupFavoriteList = new(LoginControl.GroupFavoriteList.Except(groups));
        }, Codes(songs, isAdded: true), Codes(groups, isAdded: true), Codes(songs, isAdded: false), Codes(groups, isAdded: false));

        static IEnumerable<int> Codes(Dictionary<int, bool> changes, bool isAdded) =>
            changes.Where(change => change.Value == isAdded).Select(static change => change.Key);
    }
}
