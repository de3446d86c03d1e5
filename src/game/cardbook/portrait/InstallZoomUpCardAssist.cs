/*
 * Tells the base installer which zoom-up files one card lacks, how to download them and which
 * texts to show while asking, loading and finishing. The private constructor makes Open the only
 * way in: it wraps the card and passes the callback to Start. The list from FindMissing has the
 * same type as the one Download takes.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.CardBooks;

/// <summary>Downloads a card's large picture, or its video and the picture that is shown before it.</summary>
public sealed class InstallZoomUpCardAssist : InstallAssist
{
    const int LoadingTipCount = 8;

    readonly CardControl.Data card;

    InstallZoomUpCardAssist(CardControl.Data card) => this.card = card;

    protected override NoticeTexts GaugeTexts => new(
        INSTALL_MUSIC_POP_ICON, DOWNLOAD_GAUGE_ZOOM_UP_RES_TITLE_1, 0, DOWNLOAD_GAUGE_ZOOM_UP_RES_BTN_OK, DOWNLOAD_ZOOM_UP_RES_BTN_CANCEL);

    protected override int DoneTitle => DOWNLOAD_GAUGE_ZOOM_UP_RES_TITLE_2;

    /// <param name="callback">Gets whether everything is downloaded.</param>
    public static void Open(CardControl.Data data, Action<bool>? callback) => new InstallZoomUpCardAssist(data).Start(callback);

    protected override IReadOnlyList<WWWFile.DownloadPath> FindMissing()
    {
        // Either path can be null. OfType drops the nulls, so a video card without a preview path
        // yields one file.
        WWWFile.DownloadPath?[] files =
            card.ZoomUpVideoOn ? [card.ZoomUpCardVideoPath, card.ZoomUpCardVideoPreviewPath] : [card.ZoomUpCardImagePath];
        // ZoomUpDataIsInstalled decides for the whole set, so when it is false, a file that is
        // already there is listed too.
        return card.ZoomUpDataIsInstalled ? [] : [.. files.OfType<WWWFile.DownloadPath>()];
    }

    protected override CancellableSignal Download(IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback) =>
        AssetControl.DownloadZoomUpCard(files, callback);

    protected override string GetTip() => ViewControl.GetLoadingTip(LoadingTipCount);

    protected override void Ask(long size, Action<bool> answer) => ViewControl.OpenNoticePopup(
        new NoticeTexts(0, DOWNLOAD_ZOOM_UP_RES_TITLE, 0, DOWNLOAD_ZOOM_UP_RES_BTN_OK, DOWNLOAD_ZOOM_UP_RES_BTN_CANCEL)
            .Into(new Popup.Params { message = AssetControl.TellSize(Say(DOWNLOAD_ZOOM_UP_RES_MSG_2), size) }),
        answer);
}
