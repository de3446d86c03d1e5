/*
 * Supplies the install steps of the base class with the one file of a photo or video: which file
 * is missing, how the player is asked and how it is downloaded. Open is the only way in, as the
 * constructor is private.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Music;

/// <summary>Downloads a song's photo or video before it is shown.</summary>
public sealed class InstallMusicContentAssist : InstallAssist
{
    const int LoadingTipCount = 8;

    static readonly NoticeTexts question = new(
        0, MUSIC_CONTENT_POPUP_TITLE_RES_DOWNLOAD, MUSIC_CONTENT_POPUP_DESC_RES_DOWNLOAD, MUSIC_CONTENT_POPUP_RES_DOWNLOAD_OK,
        MUSIC_CONTENT_POPUP_RES_DOWNLOAD_CANCEL);

    readonly MusicContentsDataControl.Data mainData;

    InstallMusicContentAssist(MusicContentsDataControl.Data content) => mainData = content;

    public static void Open(short musicContentCode, Action<bool>? callback)
    {
        // For an unknown code, Require logs an error and the callback gets false at once.
        if (MusicContentsDataControl.Require(musicContentCode) is { } content)
            new InstallMusicContentAssist(content).Start(callback);
        else
            callback?.Invoke(false);
    }

    protected override NoticeTexts GaugeTexts => question.Saying(0).WithOk(MUSIC_CONTENT_POPUP_OK) with { Icon = INSTALL_MUSIC_POP_ICON };
    protected override int DoneTitle => MUSIC_CONTENT_POPUP_RES_DOWNLOAD_DONE_TITLE;
    protected override string GetTip() => ViewControl.GetLoadingTip(LoadingTipCount);

    /// <summary>
    /// Empty if the file is installed, or if the entry has no address or is neither picture nor
    /// video.
    /// </summary>
    protected override IReadOnlyList<WWWFile.DownloadPath> FindMissing() =>
        mainData is { ContentIsInstalled: false, ContentResource: { } file } ? [file] : [];

    protected override void Ask(long size, Action<bool> answer)
    {
        // The size is worked into the message before the popup opens.
        var p = question.ToParams();
        p.message = AssetControl.TellSize(p.message!, size);
        ViewControl.OpenNoticePopup(p, answer);
    }

    /// <summary>
    /// FindMissing returns at most one file, so the first is the whole download; the list must not
    /// be empty.
    /// </summary>
    protected override CancellableSignal Download(IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback) =>
        AssetControl.DownloadMusicContent(files[0], callback);
}
