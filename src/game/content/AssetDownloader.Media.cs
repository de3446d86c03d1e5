/*
 * Reduces AssetControl.DownloadPathList to the files still to be fetched and adds up their sizes,
 * spread over several frames so that a long queue doesn't stall the game.
 */
using System.Collections;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>Finds out which of the queued media are missing on the device.</summary>
sealed partial class AssetDownloader
{
    const double LongestSlice = 0.1;

    IEnumerator FilterDownloadPathList()
    {
        List<WWWFile.DownloadPath> queued = AssetControl.DownloadPathList, missing = [];
        double sliceStart = Clock.Now;
        for (int i = 0; i < queued.Count; i++)
        {
            if (Clock.Now - sliceStart > LongestSlice)
            {
                update.SetSubProgress((float)i / queued.Count);
                yield return null;
                sliceStart = Clock.Now;
            }

            WWWFile.DownloadPath path = queued[i];
            // The cleaned address is the key for the lookups below, so this comes first.
            path.RemoveUrlSpace();

            // Another path or a pack already brings this file.
            if (path.FilePath == null || AssetSharedUrlMapControl.ContainsDownloadUrl(path.Url))
                continue;

            // Recorded even if the file turns out to be installed, so that a later entry with the
            // same address is skipped without another check.
            AssetSharedUrlMapControl.AddDownloadMap(path.Url, path.FilePath);
            if (path.IsBuiltIn
                || path.CheckStatus(path.Url, AssetControl.DownloadUrlChecker, duplicationChecker: null)
                    != WWWFile.DownloadPath.STATUS.NotInstalled)
                continue;

            missing.Add(path);
            update.DownloadedSize += URLsControl.GetFileSize(path);
        }

        // Swapped at the very end, so a run that is dropped midway leaves the whole queue in
        // place.
        AssetControl.DownloadPathList = missing;
        update.SetSubProgress(1);
    }
}
