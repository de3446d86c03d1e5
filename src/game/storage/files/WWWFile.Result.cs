namespace Glimmerix.Storage;

public static partial class WWWFile
{
    /// <summary>One caller's handle on a load. A dropped handle lets the load run to its end.</summary>
    public sealed class Result : PoolDictionaryAutoObj<string, Data>
    {
        public bool IsNotCanceled { get; private set; } = true;

        /// <summary>The callback will not be called. When nobody else holds the load, it leaves the memory cache.</summary>
        /// <param name="isValueCancel">Whether a load that nobody else holds stops too, in place of storing its file.</param>
        public void Cancel(bool isValueCancel)
        {
            if (IsNotCanceled && Value is { } data)
            {
                IsNotCanceled = false;
                data.Disconnect();
                if (data.ConnectionCount == 0)
                {
                    if (!data.IsSucceed)
                        data.Fail(except: null, "Canceled");
                    data.IsCanceled |= isValueCancel;
                    Dictionary?.Remove(Key!);
                }
            }

            Detach();
        }

        protected override void OnDestroy()
        {
            if (IsNotCanceled)
                Value?.Disconnect();
            base.OnDestroy();
        }
    }

    /// <summary>One load that waits or runs.</summary>
    public sealed class LoadInfo(Result ret, string? filePath, string? version, OnResultCallback? callback)
    {
        public readonly Result ret = ret;
        public readonly string? filePath = filePath;
        public readonly string? version = version;

        readonly PoolDictionary<string, Data>? cache = ret.Dictionary;

        /// <summary>The load itself. It stays here even if the handle lets go of it.</summary>
        internal Data Data { get; } = ret.Value!;

        internal bool IsShared => cache != null;

        internal Exception? Except { get; set; }
        internal string? Error { get; set; }

        internal void Complete(object? raw, int succeedLocation, int fileSize)
        {
            Data.Complete(raw, succeedLocation, fileSize);
            Answer();
        }

        internal void Failed(Exception? except, string? error)
        {
            Data.Fail(except, error);
            Answer();
        }

        void Answer()
        {
            // The cache is updated even if this caller has cancelled, since others may still use the file.
            cache?.ModifyWeight(ret.Key!, Data.MemorySize);
            if (ret.IsNotCanceled)
                callback?.Invoke(ret);
        }
    }

    /// <summary>Takes loads from the queue and runs them one after another.</summary>
    public sealed partial class LoadWorker(int index)
    {
        public CoroutineTaskManager.STATE state;
        public LoadInfo? doWork;
    }

    /// <summary>A caller that asked for a file while it was already being loaded.</summary>
    readonly record struct WaitInfo(Result ret, OnResultCallback callback);
}
