using System.Collections;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>
/// Keeps the device from filling up: removes what is no longer wanted, and tells how much the rest takes. The oldest files are those
/// whose songs were opened longest ago. What cannot be read or deleted is logged and stays.
/// </summary>
public static partial class AssetControl
{
    const string LastWriteTimeKey = "enable_last_write_time";

    /// <summary>Whether opened songs are stamped with the time. Off for good once the device has refused.</summary>
    public static bool enableLastWriteTime
    {
        get => Preferences.GetInt(LastWriteTimeKey, 1) == 1;
        set => Preferences.SetInt(LastWriteTimeKey, value ? 1 : 0);
    }

    /// <summary>Deletes a song folder's files where songs are downloaded for one use only.</summary>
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

    /// <summary>Deletes files in their order. The first that stays ends it. Answers whether all are gone.</summary>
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

    // The following are routines: they leave the frame in which they are asked for alone.

    public static IEnumerator DeleteFile(FileInfo[]? files1, FileInfo[]? files2, Action<bool>? callback)
    {
        yield return null;
        bool areGone = DeleteFile(files1) & DeleteFile(files2);
        callback?.Invoke(areGone);
    }

    /// <summary>Deletes the pictures of news and offers that have had their time.</summary>
    public static void DeleteNewsOld()
    {
        foreach (string folder in (string[])
        [
            AssetPathControl.PATH_FOLDER_IMAGE_NEWS, AssetPathControl.PATH_FOLDER_IMAGE_UPDATE_NOTICE,
            AssetPathControl.PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT, AssetPathControl.PATH_FOLDER_IMAGE_STORE_RECOMMNEND,
        ])
            DeleteFilePeriod(folder, SystemControl.SaveNewsFile);
    }

    /// <summary>Tells that a file was used. A device that refuses is not asked again.</summary>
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

        // A file and the record of its version stay or go together.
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
            // Nothing was ever kept there.
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning(e.Message);
            return false;
        }

        return true;
    }
}
