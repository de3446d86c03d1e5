using System.Collections;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>
/// Keeps the device from filling up: deletes files that are no longer needed, and measures the others. The oldest files belong to the songs
/// that were opened longest ago. A file that can't be read or deleted is logged and stays.
/// </summary>
public static partial class AssetControl
{
    const string LastWriteTimeKey = "enable_last_write_time";

    /// <summary>Whether opened songs are stamped with the time. Off for good once the device has refused.</summary>
    public static bool enableLastWriteTime
    {
        get => Preferences.GetBool(LastWriteTimeKey, true);
        set => Preferences.SetBool(LastWriteTimeKey, value);
    }

    /// <summary>Deletes the files in a folder of songs, if songs are streamed in the player's region.</summary>
    public static void DeleteMusicFile(string path)
    {
        if (NetworkControl.CheckDownloadable)
            DeleteMatching(path, "*");
    }

    /// <summary>Deletes the copies that viewers have made of stored videos.</summary>
    public static void DeleteFileVideo(string path) => DeleteMatching(path, "*.mp4");

    /// <summary>Deletes the copies that viewers have made of stored sounds.</summary>
    public static void DeleteFileSound(string path) => DeleteMatching(path, "*.rs");

    public static void DeleteLiveThemeFolder(string path) => DeleteFolder(path);

    /// <summary>Deletes files in order, until one can't be deleted. Returns whether all are gone.</summary>
    public static bool DeleteFile(IEnumerable<FileInfo>? files) => Guard(() =>
    {
        foreach (FileInfo file in files ?? [])
            AtomicFile.Delete(file.FullName);
    });

    /// <summary>
    /// The old files that can go, when the <paramref name="startPos"/> oldest and the <paramref name="saveFile"/> newest stay.
    /// </summary>
    public static FileInfo[]? GetFileInfoOld(string path, int startPos, int saveFile) => FindOld(path, startPos, saveFile + startPos);

    /// <summary>Deletes files that are older than so many whole days.</summary>
    public static void DeleteFilePeriod(string path, int period)
    {
        DateTime now = DateTime.Now;
        if (period >= 1)
            DeleteFile(FilesOf(path)?.Where(file => (now - file.LastWriteTime).Days > period));
    }

    public static long GetFileSize(IEnumerable<FileInfo>? files)
    {
        long size = 0;
        Guard(() =>
        {
            foreach (FileInfo file in files ?? [])
                size += file.Length;
        });
        return size;
    }

    // The next method is a routine: it deletes nothing before the next frame.

    public static IEnumerator DeleteFile(FileInfo[]? files1, FileInfo[]? files2, Action<bool>? callback)
    {
        yield return null;
        bool areGone = DeleteFile(files1) & DeleteFile(files2);
        callback?.Invoke(areGone);
    }

    /// <summary>Deletes old pictures of news and offers.</summary>
    public static void DeleteNewsOld()
    {
        foreach (string folder in (string[])
        [
            AssetPathControl.PATH_FOLDER_IMAGE_NEWS, AssetPathControl.PATH_FOLDER_IMAGE_UPDATE_NOTICE,
            AssetPathControl.PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT, AssetPathControl.PATH_FOLDER_IMAGE_STORE_RECOMMNEND,
        ])
            DeleteFilePeriod(folder, SystemControl.SaveNewsFile);
    }

    /// <summary>Notes when a file was last used. If the device doesn't allow that, it isn't tried again.</summary>
    public static void SetLastWriteTime(string filePath, DateTime time)
    {
        if (!enableLastWriteTime || !File.Exists(filePath))
            return;

        try
        {
            File.SetLastWriteTime(filePath, time);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            enableLastWriteTime = false;
            Log.Warning($"{filePath} - {e.Message}");
        }
    }

    static void DeleteStaleMedia()
    {
        DeleteMusicFile(PATH_FOLDER_SOUND);
        DeleteFileVideo(PATH_FOLDER_LIVETHEME_VIDEO);
        DeleteFileSound(PATH_FOLDER_LIVETHEME_SOUND);

        // Left by older versions of the game.
        DeleteLiveThemeFolder(PATH_FOLDER_LIVETHEME_SOUND_OLD);
        DeleteLiveThemeFolder(PATH_FOLDER_LIVETHEME_VIDEO_OLD);
        DeleteLiveThemeFolder(PATH_FOLDER_IMAGE_LIVETHEME_CARD_PREV_REMOVE);
    }

    internal static void DeleteFolder(string path) => Guard(() => AtomicFile.DeleteFolder(path));

    static void DeleteMatching(string path, string pattern)
    {
        if (NetworkControl.IsOpened && Directory.Exists(path))
            DeleteFile(FilesOf(path, pattern));
    }

    static FileInfo[]? FindOld(string path, int startPos, int saveFile)
    {
        if (FilesOf(path) is not { } files)
            return null;

        // The number is even, so that a file and the text with its version stay or go together.
        int count = files.Length - saveFile;
        count += count % 2;
        return count < 1 || startPos + count > files.Length
            ? null
            : [.. files.OrderBy(static file => file.LastWriteTimeUtc).Skip(startPos).Take(count)];
    }

    static FileInfo[]? FilesOf(string path, string pattern = "*")
    {
        FileInfo[]? files = null;
        if (Directory.Exists(path))
            Guard(() => files = new DirectoryInfo(path).GetFiles(pattern));
        return files;
    }

    static bool Guard(Action work)
    {
        try
        {
            work();
        }
        catch (DirectoryNotFoundException)
        {
            // The folder was never made, so there is nothing to do.
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning(e.Message);
            return false;
        }

        return true;
    }
}
