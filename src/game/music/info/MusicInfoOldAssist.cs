/*
 * Finds a song, loads its cover and opens the facts popup with the stock texts of
 * MUSIC_INFO_POPUP. The callback gets true when the popup closes, or at once if the song is
 * unknown.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>Shows the facts of a song without photos or videos.</summary>
public static class MusicInfoOldAssist
{
    public static void Open(short musicCode, Action<bool>? callback)
    {
        if (MusicControl.GetData(musicCode) is not { } song)
        {
            callback?.Invoke(true);
            return;
        }

        MusicInfoOldPopup.Params p = Notices.Stock(PopupCodes.MUSIC_INFO_POPUP).WithoutIcon()
            .Into(new MusicInfoOldPopup.Params { song = song });
        AssetControl.PreloadBusy(
            [song.AlbumImagePath], () => ViewControl.OpenPopup<MusicInfoOldPopup>(p, (_, _) => callback?.Invoke(true)));
    }
}
