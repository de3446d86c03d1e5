/*
 * Finds the pack for a code, then lets the InstallAssist flow ask the player and download the
 * pack's files, with a confirmation that shows the pack's store picture and name.
 */
using Glimmerix.Content;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>
/// Downloads the voices and autographs of an artist pack. The size that it tells counts the files that are there already.
/// </summary>
public sealed class InstallArtistPackAssist(ArtistPackDataControl.Data pack) : InstallAssist
{
    /// <summary>
    /// An unknown code reports true at once, so the caller goes on without a download.
    /// </summary>
    public static void Open(int code, Action<bool> callback)
    {
        if (ArtistPackDataControl.Find(code) is { } pack)
            new InstallArtistPackAssist(pack).Start(callback);
        else
            callback(true);
    }

    /// <summary>
    /// All or nothing: a single missing file brings the whole list.
    /// </summary>
    protected override IReadOnlyList<WWWFile.DownloadPath> FindMissing() => pack.IsInstalledAll ? [] : pack.Files;

    protected override CancellableSignal Download(IReadOnlyList<WWWFile.DownloadPath> files, AssetControl.OnDownloadCallback callback) =>
        AssetControl.DownloadArtistPack(pack, callback);

    protected override void Ask(long size, Action<bool> answer)
    {
        // A pack without a store row is still offered, with no icon and an empty name.
        ArtistStoreDataControl.Data? product = ArtistStoreDataControl.ArtistCodeFindData(pack.Code);
        AskShowing(new DownloadConfirmPopup.Params
        {
            type = DownloadConfirmPopup.TYPE.ArtistPack, artistPackIconPath = product?.ProductImagePath, isOnVoice = pack.VoiceUse,
            isOnSign = pack.SignatureUse, artistPackName = product == null ? "" : Say(product.ProductName),
        }, size, answer);
    }
}
