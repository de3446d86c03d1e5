/*
 * Lists, downloads and unpacks the packs. FilterDownloadFirstPackingFile has to run first: it
 * reads the common list and the one for the language, and AddDownloadList sorts their packs into
 * those to fetch and those to unpack. DownloadFirstPackingFile then fetches one pack at a time,
 * while workers already unpack finished ones into the document folder. The workers share byte
 * counters, changed through Interlocked, and report damage by a faulted task, which the coroutines
 * look for with FailsByDamagedPack. ConcludePacks runs when all this has ended without a failure.
 */
using System.Collections;
using System.IO.Compression;
using System.IO.Hashing;
using System.Text.Json;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>
/// Packs bring a new installation its media in a few large files. While a pack is downloaded, its name ends in "_temp". Then it has its
/// plain name, and "_complete" at the end once it is unpacked. So an interrupted installation can be continued.
/// </summary>
sealed partial class AssetDownloader
{
    const string PackEntry = "AssetPackData";
    const int RetryCount = 3, ListingTimeout = 20;

    sealed class DownloadPackData
    {
        /// <summary>
        /// Packs are numbered from 0, so a count of 3 stands for pack_0.data to pack_2.data.
        /// </summary>
        public int PackFileCount { get; set; }
        public long PackFileSize { get; set; }

        /// <summary>The files in the packs: their addresses, and where they lie below the content folder.</summary>
        public Dictionary<string, string>? UrlMap { get; set; }
    }

    readonly List<string> firstDownloadFileList = [];
    readonly Dictionary<string, string> packedFiles = [];
    readonly List<Task> unzips = [];
    long unzipTotalSize, currentUnzipSize;

    /// <summary>Whether there are packs to install, downloaded already or not.</summary>
    public bool HasPacks { get; private set; }

    static string PackingFolder => AssetPathControl.PATH_FOLDER_DOCUMENT + "packing";
    string? PackAddress => update.Bundle?.context?.GetValueOrDefault(PackEntry)?.file;

    IEnumerator FilterDownloadFirstPackingFile()
    {
        if (PackAddress == null)
            yield break;

        string language = LocaleControl.LanguageBuiltInType == Language.koKR ? "kr" : "en";
        foreach (string type in (string[])["common", language])
        {
            using var listing = WebRequest.Get($"{PackAddress}/{type}/download.json");
            listing.TimeoutSeconds = ListingTimeout;
            yield return listing.Send();
            if (!listing.IsSuccess)
                continue;

            try
            {
                if (WireJson.Parse<DownloadPackData>(listing.Text) is { } packs)
                    AddDownloadList(packs, type);
            }
            catch (JsonException e)
            {
                // The media of these packs are downloaded one by one instead.
                DebugX.LogWarning($"The list of the packs \"{type}\" cannot be read: {e.Message}");
            }
        }
    }

    void AddDownloadList(DownloadPackData packs, string type)
    {
        HasPacks = true;
        // The name on disk tells how far a pack has come. A plain pack_0.data is unpacked at once,
        // without asking the player, since nothing is downloaded for it. With pack_0.data_complete
        // nothing is left to do. Otherwise, also if there is just a _temp file, the pack is queued
        // for download.
        for (int i = 0; i < packs.PackFileCount; i++)
        {
            string file = $"{type}/pack_{i}.data", path = $"{PackingFolder}/{file}";
            if (File.Exists(path))
                AddUnzipFile(path);
            else if (!File.Exists(path + "_complete"))
                firstDownloadFileList.Add(file);
        }

        AssetSharedUrlMapControl.AddDownloadMap(packs.UrlMap ?? []);
        // If both lists name an address, the path from the common list is kept, as that list is
        // read first.
        foreach ((string url, string path) in packs.UrlMap ?? [])
            packedFiles.TryAdd(url, path);
        update.DownloadedSize += packs.PackFileSize;
    }

    /// <summary>Downloads and unpacks the packs. If that fails, the update ends.</summary>
    public IEnumerator DownloadFirstPackingFile()
    {
        update.State = AssetControl.STATE.FirstDownload;
        update.ClearProgress();
        update.SetProgressRange(1);
        if (firstDownloadFileList.Count > 0)
            yield return update.WaitForPermission();

        int failures = 0;
        // The index moves on only after a success, so a failed pack is requested again, to be
        // resumed from its _temp file.
        for (int i = 0; i < firstDownloadFileList.Count;)
        {
            string path = $"{PackingFolder}/{firstDownloadFileList[i]}";
            using var request = WebRequest.Get($"{PackAddress}/{firstDownloadFileList[i]}");
            (request.FilePath, request.IsResumed) = (path + "_temp", true);
            request.Send();
            while (!request.IsDone && !HasEnded && !FailsByDamagedPack())
            {
                // With the second of four packs half loaded, this is (1 + 0.5) / 4 = 0.375.
                update.SetSubProgress((i + request.Progress) / firstDownloadFileList.Count);
                yield return null;
            }

            if (HasEnded || FailsByDamagedPack())
                yield break;

            if (request.IsSuccess)
            {
                // The rename has to come before the unpacking, which opens the file by its plain
                // name.
                AtomicFile.Replace(path + "_temp", path);
                AddUnzipFile(path);
                i++;
                continue;
            }

            DebugX.LogError($"download error : {request.ErrorText}");
            // Failures are counted over all packs together: two for one pack and one for the next
            // make three, which ends the update. A data error ends it the first time.
            if (request.Error == WebError.Data || ++failures == RetryCount)
            {
                Fail(request.Error == WebError.Data ? ExceptionCode.FileException : ExceptionCode.DownloadFailed, request.ErrorText);
                yield break;
            }
        }

        yield return FinishUnzips();
        if (!HasEnded)
            ConcludePacks();
    }

    void AddUnzipFile(string path) => unzips.Add(Workers.Run(() => Unzip(path)));

    IEnumerator FinishUnzips()
    {
        update.ClearProgress();
        update.SetProgressRange(1);
        update.State = AssetControl.STATE.UnZip;
        // Workers may have unpacked a lot during the download. Taking that off both numbers lets
        // the bar start at 0: if 40 of 100 bytes were done before, 70 bytes give 30 / 60 = 0.5.
        long before = Volatile.Read(ref currentUnzipSize);
        var all = Task.WhenAll(unzips);
        while (!all.IsCompleted && !FailsByDamagedPack())
        {
            update.SetSubProgress((float)(currentUnzipSize - before) / Math.Max(1, unzipTotalSize - before));
            yield return null;
        }

        // If the last task to end is a faulted one, the loop stops without looking for faults, so
        // this look is still needed.
        FailsByDamagedPack();
    }

    /// <summary>Ends the update as soon as a pack could not be unpacked, since downloading the others would be useless.</summary>
    bool FailsByDamagedPack()
    {
        // The task wraps the worker's exception in an AggregateException, and the inner one
        // decides the code. InvalidDataException is no IOException, so a damaged pack gives
        // UnzipFailed.
        if (unzips.Find(static unzip => unzip.IsFaulted)?.Exception!.InnerException is not { } error)
            return false;

        if (!HasEnded)
            Fail(error is IOException ? ExceptionCode.FileException : ExceptionCode.UnzipFailed, error.Message);
        return true;
    }

    void Unzip(string path)
    {
        try
        {
            using (ZipArchive archive = ZipFile.OpenRead(path))
            {
                Interlocked.Add(ref unzipTotalSize, archive.Entries.Sum(static entry => entry.Length));
                foreach (ZipArchiveEntry entry in archive.Entries)
                    Extract(entry);
            }

            // After an abort the pack keeps its plain name, so the next run unpacks it again from
            // the start. The archive is closed by now, since some systems refuse to rename an open
            // file.
            if (!HasEnded)
                AtomicFile.Replace(path, path + "_complete");
        }
        catch (InvalidDataException)
        {
            // The pack is damaged. Without the file, the next attempt downloads it again.
            AtomicFile.Delete(path);
            // Rethrowing makes the task a faulted one, which is how the coroutines learn of the
            // damage.
            throw;
        }
    }

    void Extract(ZipArchiveEntry entry)
    {
        string target = AssetPathControl.PATH_FOLDER_DOCUMENT + entry.FullName;
        if (entry.FullName.EndsWith('/') || HasEnded)
            return;

        if (!OwnFolder.IsPlain(entry.FullName) || !OwnFolder.Holds(target))
        {
            DebugX.LogError($"Not unpacked, since it leads out of the game's own folder: {entry.FullName}");
            return;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        using Stream from = entry.Open();
        using FileStream to = File.Create(target);
        byte[] buffer = new byte[64 << 10];
        var sum = new Crc32();
        // An abort can leave part of a file behind. File.Create overwrites it when the pack is
        // unpacked again.
        for (int count; !HasEnded && (count = from.Read(buffer)) > 0;)
        {
            to.Write(buffer, 0, count);
            sum.Append(buffer.AsSpan(0, count));
            Interlocked.Add(ref currentUnzipSize, count);
        }

        // The ZIP library doesn't check this.
        if (!HasEnded && sum.GetCurrentHashAsUInt32() != entry.Crc32)
            throw new InvalidDataException($"{entry.FullName} is damaged");
    }

    /// <summary>Records that the packs are installed, and deletes them.</summary>
    void ConcludePacks()
    {
        // The folder is deleted last. If the game stops before that, the _complete names still
        // keep the packs from being downloaded again.
        AssetSharedUrlMapControl.UpdateVersionInfo(packedFiles);
        AssetSharedUrlMapControl.Save();
        WWWFile.SaveVersionInfo();
        AssetControl.IsFirstDownload = false;
        Preferences.Save();
        AssetControl.DeleteFolder(PackingFolder);
    }
}
