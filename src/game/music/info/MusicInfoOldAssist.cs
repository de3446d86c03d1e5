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

        LocalePopupControl.Data? stock = LocalePopupControl.Find(PopupCodes.MUSIC_INFO_POPUP);
        var p = new MusicInfoOldPopup.Params { song = song, title = stock?.Title, btnOkText = stock?.GetButton(0) };
        AssetControl.PreloadBusy(
            [song.AlbumImagePath], () => ViewControl.OpenPopup<MusicInfoOldPopup>(p, (_, _) => callback?.Invoke(true)));
    }
}
