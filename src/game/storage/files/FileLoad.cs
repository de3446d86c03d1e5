using System.Collections;
using static Glimmerix.Storage.WWWFile;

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

        // Pictures in the memory cache are usually shown at once, so this one is sent to the graphics card before the load ends.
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
        if (!FileExists(filePath, job.version) || !URLsControl.Fits(data.Locations?.LastOrDefault().url, SizeOfCopy()))
        {
            RemoveFile(filePath);
            yield break;
        }

        isReady = IsSaveOnly;
        if (isReady)
            yield break;

        string url = MakeFileUri.Rebuild(filePath, isRootSlash: true);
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

        string? copy = from.noSave ? null : job.filePath;
        if (copy != null && !OwnFolder.Holds(copy))
        {
            Report(from.url, new UnauthorizedAccessException("The path leads out of the game's own folders"));
            if (IsSaveOnly)
                yield break;
            copy = null;
        }

        // While the file changes, no version is recorded for it.
        if (copy != null)
            ForgetVersion(MakeVersionPath(copy));

        using var request = WebRequest.Get(from.url);
        yield return copy != null && IsSaveOnly && !IsReversed ? Store(request, copy) : Take(request, copy);
    }

    /// <summary>Downloads straight into the local copy, so that large files take no memory.</summary>
    IEnumerator Store(WebRequest request, string copy)
    {
        request.FilePath = copy;
        yield return Fetch(request);
        isReady = HasArrived(request);
        if (isReady)
            UpdateVersionInfo(MakeVersionPath(copy), job.version);
    }

    /// <summary>Downloads into memory, makes the product from the bytes, and then writes the local copy.</summary>
    /// <param name="copy">The local copy's path; null if none is kept.</param>
    IEnumerator Take(WebRequest request, string? copy)
    {
        yield return Fetch(request);
        if (!HasArrived(request))
            yield break;

        byte[] bytes = request.Data;
        if (IsSaveOnly)
            isReady = true;
        else
            yield return Build(request.Url, () => Build(bytes, isLocalCopy: false));
        if (!isReady || copy == null || data.IsCanceled)
            yield break;

        Task write = Workers.Run(() => AtomicFile.Write(copy, IsReversed ? Reversed(bytes) : bytes));
        yield return write;
        if (write.Exception?.InnerException is { } problem)
        {
            // The product is in memory, so only a load that was to save the file has failed.
            Report(request.Url, new IOException(problem.Message, problem));
            isReady = !IsSaveOnly;
        }
        else
        {
            UpdateVersionInfo(MakeVersionPath(copy), job.version);
        }
    }

    /// <summary>Whether the whole file has arrived. A network's sign-in page, sent in its place, has another length.</summary>
    bool HasArrived(WebRequest request)
    {
        if (data.IsCanceled)
            return false;

        if (!request.IsSuccess)
        {
            job.Error = request.ErrorText;
            job.Except = request.Error == WebError.Data ? new IOException(request.ErrorText) : null;
            Log.Warning($"WWWFILE_ERROR_LOCATION:{request.Url}, PATH:{job.filePath ?? "null"}, ERROR:{request.ErrorText}");
            return false;
        }

        long length = LengthOf(request);
        if (URLsControl.Fits(request.Url, length))
            return true;

        Report(request.Url, new InvalidDataException($"{length} bytes are not the whole file"));
        if (request.FilePath != null)
            RemoveFile(request.FilePath);
        return false;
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

        // The server may have replaced the file since the sizes were downloaded.
        if (request.IsSuccess && !URLsControl.Fits(request.Url, LengthOf(request)))
            yield return URLsControl.Renew();
    }

    static long LengthOf(WebRequest request) =>
        request.FilePath == null ? request.Data.Length : new FileInfo(request.FilePath).Length;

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

    static byte[] Reversed(byte[] bytes)
    {
        byte[] copy = [.. bytes];
        Array.Reverse(copy);
        return copy;
    }

    int SizeOfCopy() => File.Exists(job.filePath) ? (int)new FileInfo(job.filePath).Length : 0;

    void Report(string url, Exception e)
    {
        (job.Except, job.Error) = (e, e.Message);
        Log.Warning($"WWWFILE_EXCEPT_LOCATION:{url}, PATH:{job.filePath ?? "null"}, ERROR:{e}");
    }
}
