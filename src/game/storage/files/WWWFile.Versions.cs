using System.Collections.Concurrent;
using Glimmerix.Content;
using FileStorage = Ext.IO.Storage;

namespace Glimmerix.Storage;

public static partial class WWWFile
{
    public const string VersionFileName = "url_version.bin";
    const string VersionExtension = ".ver";

    // If the game is killed during a long download, only the files of the last seconds are downloaded again.
    const double SecondsBetweenSaves = 5;

    static readonly Lock saving = new();
    static ConcurrentDictionary<string, string> versions = new();
    static volatile bool isChangedVersion;
    static double savedAt;

    static CancellationTokenSource? oldVersionLoading;
    static volatile bool isLoadingOldVersionFile;
    static volatile float oldVersionProgress;

    /// <summary>Whether the versions that an old installation kept beside its files are being read.</summary>
    public static bool IsLoadingOldVersionFile => isLoadingOldVersionFile;
    public static float OldVersionProgress => oldVersionProgress;

    public static string MakeVersionPath(string path) => path + VersionExtension;

    /// <summary>The name under which a local file's version is recorded: the version path below the game's folder.</summary>
    public static string GetKey(string filePath) =>
        filePath.Replace(AssetPathControl.PATH_FOLDER_DOCUMENT, "", StringComparison.Ordinal).Replace('\\', '/');

    /// <summary>Whether the file is there and, when a version is given, recorded with it.</summary>
    public static bool FileExists(string filePath, string? version, string? versionPath = null) =>
        File.Exists(filePath) && (version == null || VersionExists(versionPath ?? MakeVersionPath(filePath), version));

    public static bool DownloadPathExists(DownloadPath? path, string? versionPath = null) =>
        path?.FilePath != null && FileExists(path.FilePath, path.Version, versionPath)
            && URLsControl.Fits(path.Url, new FileInfo(path.FilePath).Length);

    public static bool VersionExists(string versionPath, string version) => ReadVersion(versionPath) == version;

    /// <summary>The recorded version of a file. An old installation kept it in a text beside the file; this records it.</summary>
    public static string? ReadVersion(string versionPath)
    {
        if (versions.TryGetValue(GetKey(versionPath), out string? recorded) || !File.Exists(versionPath))
            return recorded;

        string? companion = null;
        FileStorage.ReadAllText(versionPath, (_, text) => companion = text, sync: true);
        UpdateVersionInfo(versionPath, companion);
        return companion;
    }

    /// <summary>Records the version of a file that is completely stored.</summary>
    public static void UpdateVersionInfo(string versionPath, string? version)
    {
        if (string.IsNullOrEmpty(version))
            return;

        versions[GetKey(versionPath)] = version;
        isChangedVersion = true;
    }

    internal static void ForgetVersion(string versionPath)
    {
        if (versions.TryRemove(GetKey(versionPath), out _))
            isChangedVersion = true;
    }

    /// <summary>Deletes a local copy, and the text with its version that an old installation kept beside it.</summary>
    public static void RemoveFile(string? filePath, string? fileVersionPath = null)
    {
        if (string.IsNullOrEmpty(filePath))
            return;

        foreach (string path in (string[])[filePath, fileVersionPath ?? MakeVersionPath(filePath)])
        {
            if (!File.Exists(path))
                continue;
            if (OwnFolder.Holds(path))
                FileStorage.Delete(path, callback: null, sync: true);
            else
                DebugX.LogError($"Not deleted, since it leads out of the game's own folders: {path}");
        }
    }

    /// <summary>Deletes an installed file that turned out to be unreadable, so that it is downloaded again when needed.</summary>
    /// <param name="file">Its path or URL, or that of the playable copy that a viewer has made of it.</param>
    public static void RemoveDamaged(string file)
    {
        string path = FileUrl.Is(file) ? FileUrl.ToPath(file) : file;
        if (!OwnFolder.Holds(path))
            return;

        RemoveFile(path);
        RemoveFile(StoredVideos.OriginalOf(path));
    }

    /// <summary>Reads the records of all versions anew. False when there are none yet.</summary>
    public static bool LoadVersionInfo()
    {
        versions = new(EncipheredMap.Read<string>(AssetPathControl.PATH_FOLDER_DATA + VersionFileName) ?? []);
        (isChangedVersion, savedAt) = (false, Clock.Unscaled);
        return !versions.IsEmpty;
    }

    /// <summary>Writes the records when they have changed. Any thread may call it.</summary>
    public static void SaveVersionInfo()
    {
        if (IsLoadingOldVersionFile)
            return;

        lock (saving)
        {
            if (!isChangedVersion || versions.IsEmpty)
                return;

            // Versions that change from here on are written the next time.
            isChangedVersion = false;
            if (!EncipheredMap.Write(AssetPathControl.PATH_FOLDER_DATA + VersionFileName, versions))
                isChangedVersion = true;
        }
    }

    static void SaveVersionInfoNowAndThen()
    {
        if (!isChangedVersion || Clock.Unscaled - savedAt < SecondsBetweenSaves)
            return;

        savedAt = Clock.Unscaled;
        Workers.Run(SaveVersionInfo);
    }

    /// <summary>Takes over the versions that an old installation kept in texts beside its files.</summary>
    public static void LoadOldVersionFileAsync()
    {
        string root = AssetPathControl.PATH_FOLDER_DOCUMENT;
        if (!Directory.Exists(root))
            return;

        isLoadingOldVersionFile = true;
        oldVersionProgress = 0;
        oldVersionLoading = new CancellationTokenSource();
        CancellationToken stop = oldVersionLoading.Token;
        Workers.Run(() =>
        {
            try
            {
                TakeOverOldVersions(root, stop);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }

            isLoadingOldVersionFile = false;
        });
    }

    public static void StopOldVersionFileLoading()
    {
        oldVersionLoading?.Cancel();
        oldVersionLoading = null;
    }

    static void TakeOverOldVersions(string root, CancellationToken stop)
    {
        string[] companions = Directory.GetFiles(root, "*" + VersionExtension, SearchOption.AllDirectories);
        for (int i = 0; i < companions.Length && !stop.IsCancellationRequested; i++)
        {
            ReadVersion(companions[i]);
            oldVersionProgress = (float)i / companions.Length;
        }
    }
}
