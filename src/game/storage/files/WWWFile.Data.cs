using System.Text;

namespace Glimmerix.Storage;

public static partial class WWWFile
{
    /// <summary>The state of one load and what came of it, shared by everyone who asked for the same file.</summary>
    public sealed partial class Data(TYPE type, string? filePath, Location[]? locs, uint options)
    {
        int connectionCount = 1;

        public TYPE Type { get; } = type;
        public string? FilePath { get; } = filePath;
        public Location[]? Locations { get; } = locs;
        public uint Options { get; } = options;

        public bool IsDone { get; private set; }

        /// <summary>Whether the file was loaded, or with <see cref="OPTION_SAVE_ONLY"/> whether its local copy is current.</summary>
        public bool IsSucceed { get; private set; }

        /// <summary>Which of the <see cref="Locations"/> has delivered the file; -1 for the local copy.</summary>
        public int SucceedLocation { get; private set; }

        /// <summary>Tells the running load to stop.</summary>
        public bool IsCanceled { get; internal set; }

        public Exception? Except { get; private set; }
        public string? Error { get; private set; }

        /// <summary>Whether the file came, but the device could not keep it: a full disk, a folder without rights.</summary>
        public bool IsStorageFault => Except is IOException;

        /// <summary>0 to 1. It moves during the download only with <see cref="OPTION_PROGRESS"/>.</summary>
        public float Progress { get; internal set; }

        /// <summary>The size of the local copy, when <see cref="OPTION_GET_FILE_SIZE"/> asked for it.</summary>
        public int FileSize { get; private set; }

        /// <summary>The bytes, or the texture.</summary>
        public object? Raw { get; private set; }

        public byte[]? Bytes => (byte[]?)Raw;
        public Texture? Texture => Raw as Texture;
        public string? Ascii => Text(Encoding.ASCII, 0);

        public Location? Location => SucceedLocation >= 0 && SucceedLocation < Locations?.Length ? Locations[SucceedLocation] : null;
        public string? Url => Location?.url;

        /// <summary>How many handles hold this. They may end on any thread.</summary>
        public int ConnectionCount => connectionCount;

        public bool IsUsingProgress => HasOption(OPTION_PROGRESS);
        public bool HasOption(uint target) => WWWFile.HasOption(Options, target);

        /// <summary>How many bytes it counts for in the memory cache.</summary>
        public int MemorySize => (Type, Raw) switch
        {
            (TYPE.Bytes, byte[] bytes) => bytes.Length,
            (TYPE.Texture, Texture texture) => texture.Width * texture.Height * 4,
            _ => 0,
        };

        internal void Connect() => Interlocked.Increment(ref connectionCount);

        internal void Disconnect()
        {
            if (Interlocked.Decrement(ref connectionCount) >= 0)
                return;

            Log.Warning("WWWFILE_INTERNAL_DISCONNECT_ERROR");
            connectionCount = 0;
        }

        internal void Complete(object? raw, int succeedLocation, int fileSize)
        {
            Raw = raw;
            SucceedLocation = succeedLocation;
            FileSize = fileSize;
            End(isSucceed: true, except: null, error: null);
        }

        internal void Fail(Exception? except, string? error)
        {
            Raw = null;
            End(isSucceed: false, except, error);
        }

        void End(bool isSucceed, Exception? except, string? error)
        {
            IsDone = true;
            IsSucceed = isSucceed;
            Except = except;
            Error = error;
            if (IsUsingProgress)
                Progress = 1;
        }

        string? Text(Encoding encoding, int start) => Bytes == null ? null : encoding.GetString(Bytes.AsSpan(start));
    }
}
