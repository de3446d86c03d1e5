using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>Downloads the chosen song's picture, sound and charts before it is played.</summary>
public sealed class InstallMusicAssist : InstallAssist
{
    readonly MusicControl.Data song;

    InstallMusicAssist(MusicControl.Data song) => this.song = song;

    /// <param name="callback">Gets whether the play can begin. In regions with streaming, the song isn't downloaded yet.</param>
    public static void Open(Action<bool>? callback)
    {
        if (GameControl.SelectedMusic is not { } song)
        {
            callback?.Invoke(false);
            return;
        }

        if (song.IsInstalledAll)
            MarkAsPlayed(song);
        new InstallMusicAssist(song).Start(callback);
    }

    /// <summary>Notes the time, since the songs that were not played for the longest time are deleted first.</summary>
    static void MarkAsPlayed(MusicControl.Data song)
    {
        foreach (string file in (ReadOnlySpan<string>)[song.ImagePath.FilePath!, song.SoundDownloadPath.FilePath!])
        {
            AssetControl.SetLastWriteTime(file, DateTime.Now);
            AssetControl.SetLastWriteTime(WWWFile.MakeVersionPath(file), DateTime.Now);
        }
    }

    protected override bool IsDownloadedLater => NetworkControl.CheckDownloadable;

    protected override IReadOnlyList<WWWFile.DownloadPath> FindMissing() => song.IsInstalledAll ? [] : [.. song.PlayFiles];

    protected override void Ask(long size, Action<bool> answer) => AskShowing(new DownloadConfirmPopup.Params
    {
        type = DownloadConfirmPopup.TYPE.Music,
        albumPath = song.AlbumImagePath,
        groupName = song.DisplayGroupName,
        musicName = song.MusicName,
        bgColor = song.AlbumColorBg,
        nameColor = song.AlbumColorFont,
        tipDelayTime = TipDelay,
        tipDisplayTerm = ViewControl.LoadingTipTerm,
        delegateTipMessage = GetTip,
    }, size, answer);

    protected override CancellableSignal Download(IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback) =>
        AssetControl.DownloadMusic(song, callback);
}
