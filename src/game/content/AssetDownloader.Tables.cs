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
    sealed class LoadingData(DataTable table, string url, string version)
    {
        public DataTable Table { get; } = table;
        public string Url { get; } = url;
        public string Version { get; } = version;

        /// <summary>What was downloaded; none for a local file.</summary>
        public byte[]? DataBytes { get; set; }
    }

    static List<LoadingData> CreateDownloadList(AssetContext manifest)
    {
        Dictionary<string, DataTable> known = DataTable.All.ToDictionary(static table => table.Name);
        List<LoadingData> tables = [];
        foreach ((string name, AssetContext.Context entry) in manifest.context!)
        {
            if (known.Remove(name, out DataTable? table))
                tables.Add(new LoadingData(table, entry.file ?? "", entry.version.ToString(CultureInfo.InvariantCulture)));
            else
                ShowDebugLog($"NAME_NOT_FOUND:{name}");
        }

        foreach (DataTable table in known.Values)
            ShowDebugLog($"JSON_NOT_FOUND:{table.Name}, PATH:{table.FilePath}");
        return tables;
    }

    IEnumerator DownloadAssets(List<LoadingData> tables)
    {
        for (int i = 0; i < tables.Count; i++)
        {
            LoadingData data = tables[i];
            AssetControl.SetSubProgress((float)i / tables.Count);
            if (WWWFile.FileExists(data.Table.FilePath, data.Version))
                continue;

            while (AssetControl.IsRequireTryDownload)
                yield return null;

            WWWFile.Data load = URLsControl.LoadFrom_File_or_Location(
                WWWFile.TYPE.Bytes, data.Table.FilePath, data.Version, WWWFile.Location.CreateNet(data.Url, noSave: false),
                WWWFile.OPTION_PROGRESS, WWWFile.ORDER.Default, null).Value!;
            while (!load.IsDone)
            {
                AssetControl.SetSubProgress((i + load.Progress) / tables.Count);
                yield return null;
            }

            if (load.Bytes is not { Length: > 0 } bytes)
            {
                Fail(ExceptionCode.DownloadFailed, "");
                yield break;
            }

            data.DataBytes = bytes;
        }
    }

    IEnumerator ParseAssets(List<LoadingData> tables)
    {
        int read = 0;
        bool isFailed = false;
        var options = new ParallelOptions { MaxDegreeOfParallelism = ReadersAtOnce, CancellationToken = stop.Token };
        Task reading = Parallel.ForEachAsync(tables, options, (data, _) =>
        {
            if (!Volatile.Read(ref isFailed) && !ParsingFunc(data))
                Volatile.Write(ref isFailed, true);
            Interlocked.Increment(ref read);
            return ValueTask.CompletedTask;
        });
        while (!reading.IsCompleted)
        {
            AssetControl.SetSubProgress((float)read / tables.Count);
            yield return null;
        }

        if (isFailed)
            Fail(ExceptionCode.JsonParseError, "");
    }

    /// <summary>
    /// Deciphers and opens a table, on a worker. A file that turns out damaged is deleted, so that the next update brings it anew.
    /// </summary>
    static bool ParsingFunc(LoadingData data)
    {
        if (data.Table.Open is not { } open)
            return true;

        string? json;
        try
        {
            GZipCompressor.Decompress(data.DataBytes ?? File.ReadAllBytes(data.Table.FilePath), out string text);
            json = CipherSimple.decrypt(text);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or FormatException or UnauthorizedAccessException)
        {
            DebugX.LogWarning((object)$"{data.Table.Name}_DECRYPT_EXCEPT:{e.Message}");
            WWWFile.RemoveFile(data.Table.FilePath);
            return false;
        }

        if (json != null && open(json))
            return true;

        WWWFile.RemoveFile(data.Table.FilePath);

        // What was enciphered with another key stays closed; the game goes on without it.
        return json == null;
    }
}
