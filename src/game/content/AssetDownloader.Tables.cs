using System.Collections;
using System.Globalization;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>The data tables: fetched one after another where the local file is not current, then read two at a time.</summary>
sealed partial class AssetDownloader
{
    const int ReadersAtOnce = 2;

    /// <summary>A table that the manifest names.</summary>
    sealed record LoadingData(DataTable Table, string Url, string Version);

    static List<LoadingData> CreateDownloadList(AssetContext manifest)
    {
        Dictionary<string, DataTable> known = DataTable.All.ToDictionary(static table => table.Name);
        List<LoadingData> tables = [];
        foreach ((string name, AssetContext.Context entry) in manifest.context!)
        {
            if (known.Remove(name, out DataTable? table))
                tables.Add(new LoadingData(table, entry.file ?? "", entry.version.ToString(CultureInfo.InvariantCulture)));
            else if (name is not (PackEntry or "URLs"))
                ShowDebugLog($"NAME_NOT_FOUND:{name}");
        }

        // This table is optional.
        known.Remove(nameof(HiddenGameData));
        foreach (DataTable table in known.Values)
            ShowDebugLog($"JSON_NOT_FOUND:{table.Name}, PATH:{table.FilePath}");
        return tables;
    }

    IEnumerator DownloadAssets(List<LoadingData> tables)
    {
        for (int i = 0; i < tables.Count; i++)
        {
            LoadingData data = tables[i];
            update.SetSubProgress((float)i / tables.Count);
            if (WWWFile.FileExists(data.Table.FilePath, data.Version))
                continue;

            yield return update.WaitForPermission();
            WWWFile.Data load = Download(data);
            yield return ShowProgress(load, i);

            // A server that still draws has begun to answer. If its disk fills up then, it breaks off, and says why when it is asked again.
            if (data.Table.Name == DataTable.Sizes && !load.IsSucceed && !load.IsStorageFault)
            {
                load = Download(data);
                yield return ShowProgress(load, i);
            }

            if (!load.IsSucceed)
            {
                Fail(load.IsStorageFault ? ExceptionCode.FileException : ExceptionCode.DownloadFailed, "");
                yield break;
            }
        }

        IEnumerator ShowProgress(WWWFile.Data load, int place)
        {
            while (!load.IsDone)
            {
                update.SetSubProgress((place + load.Progress) / tables.Count);
                yield return null;
            }
        }
    }

    static WWWFile.Data Download(LoadingData data) => URLsControl.LoadFrom_File_or_Location(
        WWWFile.TYPE.Bytes, data.Table.FilePath, data.Version, WWWFile.Location.CreateNet(data.Url, noSave: false),
        WWWFile.OPTION_SAVE_ONLY | WWWFile.OPTION_PROGRESS, WWWFile.ORDER.Default, null).Value!;

    IEnumerator ParseAssets(List<LoadingData> tables)
    {
        int read = 0;
        bool isFailed = false;
        var options = new ParallelOptions { MaxDegreeOfParallelism = ReadersAtOnce, CancellationToken = stop.Token };
        Task reading = Workers.Run(() => Parallel.ForEachAsync(tables, options, (data, _) =>
        {
            if (!Volatile.Read(ref isFailed) && !ParsingFunc(data.Table))
                Volatile.Write(ref isFailed, true);
            Interlocked.Increment(ref read);
            return ValueTask.CompletedTask;
        }));
        while (!reading.IsCompleted)
        {
            update.SetSubProgress((float)read / Math.Max(1, tables.Count));
            yield return null;
        }

        if (isFailed || reading.IsFaulted)
            Fail(ExceptionCode.JsonParseError, "");
    }

    /// <summary>Deciphers and opens a table, on a worker. A damaged file is deleted, so that the next update downloads it again.</summary>
    static bool ParsingFunc(DataTable table)
    {
        if (table.Open is not { } open)
            return URLsControl.LoadUrlMap();

        string? json;
        try
        {
            GZipCompressor.Decompress(File.ReadAllBytes(table.FilePath), out string text);
            json = CipherSimple.decrypt(text);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or FormatException or UnauthorizedAccessException)
        {
            DebugX.LogWarning($"{table.Name}_DECRYPT_EXCEPT:{e.Message}");
            WWWFile.RemoveFile(table.FilePath);
            return false;
        }

        if (json != null && open(json))
            return true;

        WWWFile.RemoveFile(table.FilePath);
        if (json != null)
            return false;

        // The file was enciphered with another key. The game goes on without this table.
        DebugX.LogWarning($"DECRYPT_FAILED:{table.FilePath}");
        return true;
    }
}
