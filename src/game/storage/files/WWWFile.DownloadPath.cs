namespace Glimmerix.Storage;

public static partial class WWWFile
{
    /// <summary>What a feature asks for: an address, the local copy's path and version, and what the file is.</summary>
    public sealed class DownloadPath
    {
        public enum STATUS { InvalidUrl = -1, Duplicated = -2, AlreadyExists = -3, None = 0, NotInstalled = 1, Linked = 2 }

        /// <summary>Whether a file may be downloaded from an address.</summary>
        public delegate bool UrlCheckerCallback(string url);

        /// <param name="shared">Whether all paths with this address use one local copy, that of the first.</param>
        public DownloadPath(TYPE type, string url, string? filePath = null, string? version = null, bool shared = false)
        {
            Type = type;
            Url = url;
            FilePath = filePath;
            Version = version;
            IsBuiltIn = Location.IsBuiltIn(version);
            IsShared = shared && filePath != null;
            if (IsShared)
            {
                IsLinked = AssetSharedUrlMapControl.TryGetValue(url, out string? sharedPath);
                if (IsLinked)
                    FilePath = sharedPath;
                else
                    AssetSharedUrlMapControl.Add(url, filePath!);
            }

            Locations = Location.CreateAuto(FilePath, url, version);
        }

        public TYPE Type { get; }

        /// <summary>Also the file's name in the memory cache.</summary>
        public string Url { get; private set; }

        /// <summary>The local copy; none for a file that is only kept in memory.</summary>
        public string? FilePath { get; }
        public string? Version { get; private set; }
        public bool IsBuiltIn { get; }
        public bool IsShared { get; }

        /// <summary>Whether an earlier path had the same address, so that this one uses its local copy.</summary>
        public bool IsLinked { get; }
        public Location[] Locations { get; private set; }

        public void SetUrl(string url, string? version)
        {
            (Url, Version) = (url, version);
            Locations = Location.CreateAuto(FilePath, url, version);
        }

        public void RemoveUrlSpace() => SetUrl(string.Concat(Url.Where(static letter => !char.IsWhiteSpace(letter))), Version);

        /// <summary>Whether the file needs to be downloaded.</summary>
        /// <param name="duplicationChecker">The files that are already on a list. This one is added to them.</param>
        public STATUS CheckStatus(string url, UrlCheckerCallback? urlChecker, HashSet<string>? duplicationChecker)
        {
            bool isCurrent = DownloadPathExists(this);
            if (IsLinked && isCurrent)
                return STATUS.Linked;
            if (urlChecker?.Invoke(url) == false)
                return STATUS.InvalidUrl;
            if (duplicationChecker?.Add($"{url}&{FilePath?.Replace('\\', '/').ToLowerInvariant()}") == false)
                return IsLinked ? STATUS.Linked : STATUS.Duplicated;

            return isCurrent ? STATUS.AlreadyExists : STATUS.NotInstalled;
        }

        /// <summary>The URL by which sound and video players open the installed file.</summary>
        public static string? GetFileInstalledUri(DownloadPath? path, bool isRootSlash) => path switch
        {
            null => null,
            { IsBuiltIn: true } => path.Locations.FirstOrDefault().url,
            _ => MakeFileUri.Rebuild(path.FilePath, isRootSlash),
        };

        /// <summary>Forgets which local copies are shared.</summary>
        public static void ClearShared() => AssetSharedUrlMapControl.Close();

        public override string ToString() =>
            $"{{url:\"{Url}\", filePath:\"{FilePath}\", version:\"{Version}\", link:{IsLinked}, builtIn:{IsBuiltIn}}}";
    }
}
