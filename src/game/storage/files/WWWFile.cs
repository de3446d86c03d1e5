using System.Collections;

namespace Glimmerix.Storage;

/// <summary>
/// Loads files: from the memory cache, from a current local copy, or else from their locations in order. What is downloaded is kept as the
/// local copy. Loads are started and answered on the main thread; workers read, write and decode.
/// </summary>
public static partial class WWWFile
{
    public enum TYPE
    {
        Ignore = -1,
        Bytes,
        Texture,
        Video,

        /// <summary>The local copy holds the bytes in reverse order.</summary>
        ReverseVideo,
        ReverseTexture,
    }

    public enum ORDER
    {
        /// <summary>After everything that waits already.</summary>
        Default,

        /// <summary>Before everything else.</summary>
        Foremost,

        /// <summary>At once, beside the queue.</summary>
        Solo,
    }

    public const uint OPTION_RAM_ONLY = 1;

    /// <summary>Only makes sure that the local copy is there; nothing is handed over.</summary>
    public const uint OPTION_SAVE_ONLY = 2;

    /// <summary>Has no effect.</summary>
    public const uint OPTION_AUTO_DELETE = 16;
    public const uint OPTION_PROGRESS = 32;
    public const uint OPTION_GET_FILE_SIZE = 64;

    /// <summary>Keeps a picture in memory as its compressed file until it is shown, since it may never be.</summary>
    internal const uint OPTION_SHELVED = 1 << 16;

    /// <summary>How many queued loads run at once.</summary>
    public const int LoadSlotCapacity = 50;

    public delegate void OnResultCallback(Result ret);

    static readonly LinkedList<LoadInfo> loadList = new();
    static readonly List<LoadWorker> loadWorkers = [];
    static readonly List<LoadInfo> soloList = [];
    static readonly List<WaitInfo> waits = [];

    /// <summary>The limits of a memory cache that is made from now on: entries, and bytes.</summary>
    public static int Capacity { get; set; } = 256;
    public static int MemoryCapacity { get; set; } = 32 << 20;

    public static PoolDictionary<string, Data>? RamCacheMap { get; private set; }
    public static IReadOnlyList<LoadWorker> LoadWorkers => loadWorkers;
    public static IReadOnlyList<LoadInfo> SoloList => soloList;

    /// <summary>
    /// Loads one file. The answer is a handle on the load; the callback gets it when the load has ended, at once for a file that
    /// is in the memory cache.
    /// </summary>
    /// <param name="ramKey">The name in the memory cache, as a rule the file's address. Without one the file is not shared.</param>
    /// <param name="version">The version that the local copy must have. Without one, any copy is current.</param>
    public static Result Load(
        TYPE type, string? ramKey, string? filePath, string? version, Location[]? locs, uint options, ORDER order,
        OnResultCallback? callback)
    {
        var ret = new Result();
        if (ramKey != null)
        {
            RamCacheMap ??= new PoolDictionary<string, Data>(Capacity, MemoryCapacity);
            if (ret.Commit(ramKey, RamCacheMap))
            {
                Join(ret, callback);
                return ret;
            }
        }

        var data = new Data(type, filePath, locs, options);
        ret.Open(ramKey ?? "", data, 0, ramKey == null ? null : RamCacheMap);
        var job = new LoadInfo(ret, filePath, version, callback);
        if (HasOption(options, OPTION_RAM_ONLY))
            job.Failed(new KeyNotFoundException("WWWFILE_RAMCACHE_NOT_FOUND"), error: null);
        else
            Enqueue(job, order);

        return ret;
    }

    public static Result LoadFrom_Location(TYPE type, Location[]? locs, uint options, ORDER order, OnResultCallback? callback) =>
        Load(type, ramKey: null, filePath: null, version: null, locs, options, order, callback);

    public static Result LoadFrom_File_or_Location(
        TYPE type, string? filePath, string? version, Location[]? locs, uint options, ORDER order, OnResultCallback? callback) =>
        Load(type, ramKey: null, filePath, version, locs, options, order, callback);

    public static Result LoadFrom_Ram_or_File_or_Location(
        TYPE type, string? ramKey, string? filePath, string? version, Location[]? locs, uint options, ORDER order,
        OnResultCallback? callback) =>
        Load(type, ramKey, filePath, version, locs, options, order, callback);

    public static bool HasOption(uint options, uint target) => (options & target) != 0;

    /// <summary>Called once a frame. Answers the callers that joined a running load, and releases handles that were dropped.</summary>
    public static void Update()
    {
        TellThoseWhoJoined();
        soloList.RemoveAll(static job => !job.ret.IsNotCanceled || job.ret.Value!.IsDone);
        RamCacheMap?.UpdateGarbages();
        SaveVersionInfoNowAndThen();
    }

    /// <summary>How many loads have not ended.</summary>
    public static int GetLoadWaitCount() => loadList.Count + loadWorkers.Count(static worker => worker.doWork != null) + soloList.Count;

    public static bool RemoveRamCache(string urlOrFilePath) => RamCacheMap?.Remove(urlOrFilePath) ?? false;
    public static void RemoveUnusedRamCacheAll() => RamCacheMap?.RemoveUnusedAll();

    /// <summary>Frees unused pictures between two scenes. The garbage collector would do it only after the next ones have come.</summary>
    public static void ShelveUnusedPictures()
    {
        foreach (PoolDictionary<string, Data>.RefData entry in RamCacheMap ?? Enumerable.Empty<PoolDictionary<string, Data>.RefData>())
            if (entry.RefCount == 0)
                entry.Value.Texture?.Shelve();
    }

    public static void RemoveRamCacheAll()
    {
        RamCacheMap?.Purge();
        RamCacheMap = null;
    }

    /// <summary>Cancels every load: no callback is called any more. Those that run still store their files.</summary>
    public static void StopTasks()
    {
        LoadInfo[] jobs = [.. loadList, .. loadWorkers.Select(static worker => worker.doWork).OfType<LoadInfo>(), .. soloList];
        Result[] handles = [.. jobs.Select(static job => job.ret), .. waits.Select(static wait => wait.ret)];
        loadList.Clear();
        loadWorkers.Clear();
        soloList.Clear();
        waits.Clear();
        foreach (Result handle in handles)
            handle.Cancel(isValueCancel: false);
    }

    public static void Terminate()
    {
        StopTasks();
        RemoveRamCacheAll();
        StopOldVersionFileLoading();
        SaveVersionInfo();
    }

    static void Join(Result ret, OnResultCallback? callback)
    {
        ret.Value!.Connect();
        if (callback == null)
            return;

        if (ret.Value.IsDone)
            callback(ret);
        else
            waits.Add(new WaitInfo(ret, callback));
    }

    static void TellThoseWhoJoined()
    {
        for (int i = 0; i < waits.Count; i++)
        {
            WaitInfo wait = waits[i];
            if (wait.ret.IsNotCanceled && !wait.ret.Value!.IsDone)
                continue;

            waits.RemoveAt(i--);
            if (wait.ret.IsNotCanceled)
                wait.callback(wait.ret);
        }
    }

    static void Enqueue(LoadInfo job, ORDER order)
    {
        if (order == ORDER.Solo)
        {
            soloList.Add(job);
            CoroutineTaskManager.AddTask(Run(job));
            return;
        }

        // Workers take from the end.
        if (order == ORDER.Foremost)
            loadList.AddLast(job);
        else
            loadList.AddFirst(job);

        LoadWorker? idle = loadWorkers.Find(static worker => worker.state == CoroutineTaskManager.STATE.Sleep);
        if (idle == null && loadWorkers.Count < LoadSlotCapacity)
            loadWorkers.Add(idle = new LoadWorker(loadWorkers.Count));
        if (idle == null)
            return;

        idle.state = CoroutineTaskManager.STATE.Wait;
        if (CoroutineTaskManager.AddTask(Work(idle)) == null)
            idle.state = CoroutineTaskManager.STATE.Sleep;
    }

    static IEnumerator Work(LoadWorker worker)
    {
        worker.state = CoroutineTaskManager.STATE.Run;
        while (loadList.Last is { } last && loadWorkers.Contains(worker))
        {
            loadList.RemoveLast();
            worker.doWork = last.Value;
            yield return Run(last.Value);
            worker.doWork = null;
            if (loadList.Count > 0)
                yield return null;
        }

        worker.state = CoroutineTaskManager.STATE.Sleep;
    }

    /// <summary>Runs a load in a routine of its own, so that an exception in it reaches the caller as a failure.</summary>
    static IEnumerator Run(LoadInfo job)
    {
        Routine? load = CoroutineTaskManager.AddTask(new FileLoad(job).Run());
        yield return load;
        if (!job.Data.IsDone && !job.Data.IsCanceled)
            job.Failed(load?.Error, load?.Error?.Message);

        // Update isn't called while a song is played, so the callers that joined this load are answered here.
        Guarded.Call(TellThoseWhoJoined);
    }
}
