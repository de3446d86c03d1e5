using System.Collections;
using static Glimmerix.Storage.WWWFile;
using FileStorage = Ext.IO.Storage;

namespace Glimmerix.Storage;

/// <summary>The steps of one load: the local copy if it is current, else the locations in their order until one delivers.</summary>
sealed class FileLoad(LoadInfo job)
{
    // Two loads of one file would write over each other: the later one waits, and then finds the file.
    static readonly HashSet<string> filesAtWork = [];

    readonly Data data = job.Data;
    bool isReady;
    object? product;
    int location = -1;

    bool IsSaveOnly => data.HasOption(OPTION_SAVE_ONLY);
    bool IsShelved => data.HasOption(OPTION_SHELVED);
    bool IsReversed => data.Type is TYPE.ReverseVideo or TYPE.ReverseTexture;

    public IEnumerator Run()
    {
        string? filePath = job.filePath;
        while (filePath != null && !filesAtWork.Add(filePath))
            yield return null;

        try
        {
            yield return FindFile();
        }
        finally
        {
            if (filePath != null)
                filesAtWork.Remove(filePath);
        }
    }

    IEnumerator FindFile()
    {
        if (!data.IsCanceled && job.filePath != null)
            yield return TakeLocalCopy(job.filePath);

        for (int i = 0; i < data.Locations?.Length && !isReady && !data.IsCanceled; i++)
        {
            location = i;
            yield return Download(data.Locations[i]);
        }

        // A picture for the memory cache is about to be shown: it reaches the graphics card first.
        if (job.IsShared && !IsShelved && !data.IsCanceled && product is Texture picture && EarlyUpload.Of(picture) is { } upload)
            yield return upload;

        if (data.IsCanceled)
            yield break;

        if (isReady)
        {
            job.Complete(product, location, data.HasOption(OPTION_GET_FILE_SIZE) ? SizeOfCopy() : 0);
            yield break;
        }

        Missing.Note("file", data.Locations is [.., { url.Length: > 0 } last] ? last.url : job.filePath);
        job.Failed(job.Except, job.Error);
    }

    IEnumerator TakeLocalCopy(string filePath)
    {
        if (!FileExists(filePath, job.version))
        {
            RemoveFile(filePath);
            yield break;
        }

        isReady = IsSaveOnly;
        if (isReady)
            yield break;

        string url = MakeFileUri.Rebuild(filePath, true);
        yield return Build(url, () => Build(File.ReadAllBytes(filePath), isLocalCopy: true));
        if (!isReady)
            Log.Warning($"WWWFILE_FAILED_FROM_FILE:{url}");
    }

    IEnumerator Download(Location from)
    {
        if (job.version != null && !from.isLastVersion)
        {
            using var versionFile = WebRequest.Get(from.url + ".ver");
            yield return versionFile.Send();
            if (!versionFile.IsSuccess || versionFile.Text != job.version)
                yield break;
        }

        bool isKept = job.filePath != null && !from.noSave;
        if (isKept && !OwnFolder.Holds(job.filePath!))
        {
            Report(from.url, new UnauthorizedAccessException("The path leads out of the game's own folders"));
            if (IsSaveOnly)
                yield break;
            isKept = false;
        }

        using var request = WebRequest.Get(from.url);
        // A file that is only to be stored is written while it comes, and takes no memory.
        bool isOnDisk = isKept && IsSaveOnly && !IsReversed;
        if (isOnDisk)
            request.FilePath = BackupOf(job.filePath!);
        yield return Fetch(request);
        if (data.IsCanceled)
        {
            DropBackup();
            yield break;
        }

        if (!request.IsSuccess)
        {
            job.Error = request.ErrorText;
            Log.Warning($"WWWFILE_ERROR_LOCATION:{from.url}, PATH:{job.filePath ?? "null"}, ERROR:{request.ErrorText}");
            yield break;
        }

        byte[] bytes = request.Data;
        if (IsSaveOnly)
            isReady = true;
        else
            yield return Build(from.url, () => Build(bytes, isLocalCopy: false));
        if (isReady && isKept && !data.IsCanceled)
            yield return Keep(job.filePath!, from.url, isOnDisk ? null : bytes);
    }

    IEnumerator Fetch(WebRequest request)
    {
        data.Progress = 0;
        request.Send();
        while (!request.IsDone && !data.IsCanceled)
        {
            if (data.IsUsingProgress)
                data.Progress = request.Progress * 0.99f;
            yield return null;
        }
    }

    /// <summary>Makes the product on a worker: decoding a picture takes longer than a frame.</summary>
    IEnumerator Build(string url, Func<object?> build)
    {
        Task<object?> work = Workers.Run(build);
        yield return work;
        if (work.IsCompletedSuccessfully)
            product = work.Result;
        else
            Report(url, work.Exception!.InnerException!);
        isReady = product != null;
    }

    object? Build(byte[] bytes, bool isLocalCopy)
    {
        if (IsReversed && isLocalCopy)
            Array.Reverse(bytes);

        return data.Type switch
        {
            TYPE.Bytes or TYPE.ReverseVideo => bytes,
            TYPE.Texture or TYPE.ReverseTexture => Decode(bytes),
            _ => null,
        };
    }

    Texture? Decode(byte[] bytes)
    {
        var picture = Texture.Decode(bytes);
        if (IsShelved)
            picture?.Shelve();
        return picture;
    }

    /// <summary>Makes the download the local copy. It is written beside it first, so that the copy is whole at every moment.</summary>
    /// <param name="content">Null when it lies in the backup already.</param>
    IEnumerator Keep(string filePath, string url, byte[]? content)
    {
        string backup = BackupOf(filePath);
        if (content != null)
        {
            Task<int> write = OnWorker(done =>
                FileStorage.WriteAllBytes(backup, IsReversed ? Reversed(content) : content, done, sync: true));
            yield return write;
            if (write.Result < 0)
            {
                GiveUp($"WWWFILE_FAILED_WRITE(WRITE):{write.Result}, BACKPATH:{backup}, DEST:{filePath}", url, write.Result);
                yield break;
            }
        }

        if (data.IsCanceled)
        {
            DropBackup();
            yield break;
        }

        // No version stands for the file while it changes.
        ForgetVersion(MakeVersionPath(filePath));
        Task<int> swap = OnWorker(done => FileStorage.Replace(backup, filePath, done, sync: true));
        yield return swap;
        if (swap.Result < 0)
            GiveUp($"WWWFILE_SWAP_FAILED(MOVE):{swap.Result}, SRC:{backup}, DEST:{filePath}", url, swap.Result);
        else
            UpdateVersionInfo(MakeVersionPath(filePath), job.version);
    }

    /// <summary>The file is not kept. Whoever wanted to look at it still gets it.</summary>
    void GiveUp(string warning, string url, int code)
    {
        Log.Warning(warning);
        DropBackup();
        Report(url, new IOException(code.ToString()));
        isReady &= !IsSaveOnly;
    }

    static Task<int> OnWorker(Action<Action<int>> step) => Workers.Run(() =>
    {
        int code = FileStorage.OK;
        step(result => code = result);
        return code;
    });

    static byte[] Reversed(byte[] bytes)
    {
        byte[] copy = [.. bytes];
        Array.Reverse(copy);
        return copy;
    }

    static string BackupOf(string filePath) => filePath + ".bak";

    void DropBackup()
    {
        if (job.filePath != null && File.Exists(BackupOf(job.filePath)))
            FileStorage.Delete(BackupOf(job.filePath), null, sync: true);
    }

    int SizeOfCopy() => File.Exists(job.filePath) ? (int)new FileInfo(job.filePath).Length : 0;

    void Report(string url, Exception e)
    {
        (job.Except, job.Error) = (e, e.Message);
        Log.Warning($"WWWFILE_EXCEPT_LOCATION:{url}, PATH:{job.filePath ?? "null"}, ERROR:{e}");
    }
}
