/*
 * Adds file upkeep and path helpers to the asset control. The deleting methods first choose files,
 * by pattern or by age, and then hand them to a shared DeleteFile overload. The methods that
 * return an IEnumerator do nothing until a coroutine runner steps them. The paths are put together
 * from folder prefixes that already end in a slash, so names are appended without one.
 */
using System.Collections;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

public static partial class AssetControl
{
    /// <summary>Only downloads the content manifest. A failure cancels the signal.</summary>
    public static IEnumerator OnNetwork(CancellableSignal signal)
    {
        using var request = new AssetDownloader(LastUpdate);
        Routine? steps = CoroutineTaskManager.AddTask(request.DownLoadAssetContext());
        // Waits frame by frame until the download is done or someone cancels the signal.
        while (steps is { IsDone: false } && !CancellableSignal.IsCanceled(signal))
            yield return null;

        // After a cancellation the download may still be running, so its task is taken out before
        // the request is disposed at the end of the iterator.
        CoroutineTaskManager.RemoveTask(steps);
        // The caller learns the result from the signal alone: HasEnded counts as a failure here,
        // and so does a missing Bundle.
        if (request.HasEnded || Bundle == null)
            CancellableSignal.Cancel(signal);
    }

    public static void DeleteFile(string path) => DeleteFile(FilesOf(path));

    /// <summary>Deletes the files that match a pattern, except some names, and the texts with their versions.</summary>
    public static void DeleteFileExclusive(string path, IReadOnlyCollection<string> excludeNames, string extension)
    {
        if (!NetworkControl.IsOpened || !Directory.Exists(path))
            return;

        // The names to keep are compared with the file name including its extension, but without
        // its folder. The array fixes the choice before anything is deleted, so both deletions
        // below work on the same files.
        FileInfo[] files = [.. (FilesOf(path, extension) ?? []).Where(file => !excludeNames.Contains(file.Name))];
        // The version records go first. If the work stops in between, a text may be left without
        // its version, but no version without its text.
        DeleteFile(files.Select(static file => new FileInfo(WWWFile.MakeVersionPath(file.FullName))));
        DeleteFile(files);
    }

    /// <summary>Deletes old files until about <paramref name="saveFile"/> are left. The <paramref name="startPos"/> oldest stay.</summary>
    public static void DeleteFileOld(string path, int startPos, int saveFile) => DeleteFile(FindOld(path, startPos, saveFile));

    /// <summary>How many bytes a folder takes with all below it.</summary>
    public static long GetDirSize(string path)
    {
        // Set only once the whole sum is complete, so a walk that breaks off leaves 0 and not a
        // partial total.
        long size = 0;
        Guard(() => size = new DirectoryInfo(path).EnumerateFiles("*", SearchOption.AllDirectories).Sum(static file => file.Length));
        return size;
    }

    /// <summary>
    /// Waits one step, then walks the whole folder in a single step, so a large folder can still
    /// hold up that frame.
    /// </summary>
    public static IEnumerator GetDirSize(string path, Action<long> callback)
    {
        yield return null;
        callback(GetDirSize(path));
    }

    public static IEnumerator DeleteMusicOld(Action<bool>? callback)
    {
        // Each file counts twice: an old installation keeps the record of its version beside it.
        yield return null;
        // Both numbers count files, not songs: with SaveSoundFile at 30, the limit passed on is
        // 60.
        DeleteFileOld(PATH_FOLDER_SOUND, 4, 2 * SystemControl.SaveSoundFile);
        DeleteFileOld(AssetPathControl.PATH_FOLDER_IMAGE_MUSIC, 4, 2 * SystemControl.SaveSoundFile);
        // True only says that the cleanup has run, not that anything was deleted.
        callback?.Invoke(true);
    }

    public static IEnumerator DeleteNewsOld(Action<bool>? callback)
    {
        yield return null;
        // Without an argument this calls the other overload, not this iterator again.
        DeleteNewsOld();
        callback?.Invoke(true);
    }

    /// <summary>Deletes all settings and files of the game.</summary>
    public static void Uninstall()
    {
        Preferences.DeleteAll();
        // Only these two folder trees are removed, so files kept outside them would need a line of
        // their own.
        DeleteFolder(PATH_FOLDER_TEMP);
        DeleteFolder(PATH_FOLDER_DOCUMENT);
    }

    /// <summary>
    /// These forward to AssetPathControl, so a folder is changed there and not here.
    /// </summary>
    public static string PATH_FOLDER_TEMP => AssetPathControl.PATH_FOLDER_TEMP;
    public static string PATH_FOLDER_IMAGE_STORE => AssetPathControl.PATH_FOLDER_IMAGE_STORE;
    public static string PATH_FOLDER_VIDEO_CARD => AssetPathControl.PATH_FOLDER_VIDEO_CARD;
    public static string PATH_FOLDER_LIVETHEME_BACKGROUND_VIDEO => AssetPathControl.PATH_FOLDER_LIVETHEME_BACKGROUND_VIDEO;
    /// <summary>
    /// The folder name is part of where files lie on the device. With another name, files stored
    /// earlier would no longer be found.
    /// </summary>
    public static string PATH_FOLDER_DATA_STORE => PATH_FOLDER_DATA + "wehgswoi/";

    public static string PATH_FOLDER_IMAGE_INTENSIFY => PATH_FOLDER_IMAGE + "waeoihfskljc/";
    public static string PATH_FILE_EMBLEM_TITLE => PATH_FOLDER_IMAGE_EMBLEM + "title.i.bytes";
    public static string PATH_FOLDER_IMAGE_LOCALE => PATH_FOLDER_IMAGE + "sdhsodcmxkdlsa/";
    public static string PATH_FOLDER_GEM => PATH_FOLDER_IMAGE + "gem/";
    public static string PATH_FILE_GEM_JSON => PATH_FOLDER_GEM + "gd";

    public static string PATH_FOLDER_TEMP_DATA => PATH_FOLDER_TEMP + "sdisgkdc/";
    public static string PATH_FOLDER_TEMP_IMAGE => PATH_FOLDER_TEMP + "asodhsg/";
    public static string PATH_BUILTIN_OBBPATH_EMBLEM_CSV => PATH_FILE_EMBLEM_LOADING;
    public static string MakeVideoFilePathForMP4(int code) => $"{PATH_FOLDER_VIDEO}{code}.a.mp4";

    /// <summary>
    /// Only the id is put in lower case, the language stays as given: "Title" with "enUS" ends in
    /// "enUS/title.i.bytes".
    /// </summary>
    public static string MakeLocaleImageFilePath(string localeId, string language) =>
        $"{PATH_FOLDER_IMAGE_LOCALE}{language}/{localeId.ToLowerInvariant()}.i.bytes";

    // Types and places count from 0, but from 1 in the names of files.
    public static string MakeGemNotePath(int type, int index) => $"{PATH_FOLDER_GEM}ns{type + 1}{index + 1}.i.bytes";

    /// <summary>
    /// Type 0 gives "nsi1.i.bytes".
    /// </summary>
    public static string MakeGemIconPath(int type) => $"{PATH_FOLDER_GEM}nsi{type + 1}.i.bytes";
    /// <summary>
    /// Bare file names, unlike the paths above: a folder has to be put before them.
    /// </summary>
    public const string SOUND_RAVE5 = "rave4.a.bytes";
    public const string SOUND_MISSION = "cardselect.a.bytes";
    public const string SOUND_RECIVEWIND = "recivewind.a.bytes";
}
