/*
 * Keeps a local text file in step with a remote one by means of a separate version text.
 * CheckVersion, Write and Update each queue a coroutine and return at once, so results arrive only
 * through the callback. Update downloads first and then passes each file to OnWrite, which goes
 * through a backup file so that the target is replaced in one last step. A cancelled signal ends
 * the work without a callback, so callers must not wait for an answer after cancelling.
 */
using System.Collections;

namespace Glimmerix.Storage;

public static partial class CustomAssetControl
{
    /// <summary>
    /// With Saved and New the callback's text is the remote version; with Except it is what the
    /// failed download reported.
    /// </summary>
    public enum CHECK_VERSION_RESULT { Saved, New, Except }
    public enum WRITE_RESULT { Ok, Except }
    public enum UPDATE_RESULT { Ok, Except }

    /// <summary>Answers the remote version, and whether the local files are of that version.</summary>
    public static void CheckVersion(
        CancellableSignal? signal, string verUrl, string verFilePath, string dataFilePath,
        Action<CHECK_VERSION_RESULT, string?>? callback) =>
        CoroutineTaskManager.AddTask(OnCheckVersion(signal, verUrl, verFilePath, dataFilePath, callback));

    /// <summary>Replaces a text file as a whole.</summary>
    public static void Write(CancellableSignal? signal, string filePath, string rawText, Action<WRITE_RESULT, string?>? callback) =>
        CoroutineTaskManager.AddTask(OnWrite(signal, filePath, rawText, callback));

    /// <summary>Downloads a text and its version, and answers the text once both are written.</summary>
    /// <param name="newVersion">The remote version, where it is known already.</param>
    public static void Update(
        CancellableSignal? signal, string verUrl, string verFilePath, string dataUrl, string dataFilePath, string? newVersion,
        Action<UPDATE_RESULT, string?>? callback) =>
        CoroutineTaskManager.AddTask(OnUpdate(signal, verUrl, verFilePath, dataUrl, dataFilePath, newVersion, callback));

    /// <summary>Reads a text file. False if there is none, or if it can't be read; then the text is the reason.</summary>
    public static bool TryReadFile(string filePath, out string? rawText)
    {
        // A false result with null means that the file doesn't exist; a false result with text
        // means that reading failed.
        rawText = null;
        if (!File.Exists(filePath))
            return false;

        // The file can vanish or be locked between the check above and the read, so the read needs
        // its own handler.
        try
        {
            rawText = File.ReadAllText(filePath);
            return true;
        }
        catch (Exception e)
        {
            rawText = e.ToString();
            return false;
        }
    }

    static IEnumerator OnCheckVersion(
        CancellableSignal? signal, string verUrl, string verFilePath, string dataFilePath, Action<CHECK_VERSION_RESULT, string?>? callback)
    {
        (DOWNLOAD_RESULT code, string? version)? remote = null;
        yield return OnDownload(signal, verUrl, (code, text) => remote = (code, text));
        // Stays null if the download ended without reporting, and then the caller isn't told
        // anything either.
        if (remote is not { } answer)
            yield break;

        // The bool is tested before the text is compared, since after a failed read local holds an
        // error message. The comparison is exact: a saved 3 with a line break after it doesn't
        // equal 3 and counts as New. A matching version without its data file is New as well.
        bool isSaved = TryReadFile(verFilePath, out string? local) && local == answer.version && File.Exists(dataFilePath);
        CHECK_VERSION_RESULT result = isSaved ? CHECK_VERSION_RESULT.Saved : CHECK_VERSION_RESULT.New;
        callback?.Invoke(answer.code == DOWNLOAD_RESULT.Ok ? result : CHECK_VERSION_RESULT.Except, answer.version);
    }

    static IEnumerator OnWrite(CancellableSignal? signal, string filePath, string rawText, Action<WRITE_RESULT, string?>? callback)
    {
        // A bare file name gives an empty folder, which CreateDirectory rejects, so filePath needs
        // a folder part.
        string folder = Path.GetDirectoryName(filePath) ?? "";
        // Lies beside the target, so the last step stays within one folder. Until that step the
        // old file is untouched, and a failed write can only spoil the backup.
        string backup = filePath + ".bak";
        (Action work, string failure)[] steps =
        [
            (() => Directory.CreateDirectory(folder), $"CREATE_DIRECTORY_FAILED:FILE:{filePath}, DIRECTORY:{folder}"),
            (() => AtomicFile.Delete(backup), $"REMOVE_BACK_FAILED:FILE:{filePath}, BACK:{backup}"),
            (() => File.WriteAllText(backup, rawText), $"WRITE_BACK_FAILED:FILE:{filePath}, BACK:{backup}"),
            (() => AtomicFile.Replace(backup, filePath), $"MOVE_BACK_TO_FILE_FAILED:FILE:{filePath}, BACK:{backup}"),
        ];

        foreach ((Action work, string failure) in steps)
        {
            // Checked before each step, not during one. Cancelling between the last two steps
            // leaves the backup on disk, and the next write deletes it first.
            if (CancellableSignal.IsCanceled(signal))
                yield break;

            Task step = Workers.Run(work);
            // Waits for the worker before the next step, since each step relies on the one before
            // it.
            yield return step;
            if (step.Exception == null)
                continue;

            // The task wraps what was thrown in an AggregateException, so the inner one names the
            // real cause.
            callback?.Invoke(WRITE_RESULT.Except, $"{failure}, EXCEPT:{step.Exception.InnerException}");
            yield break;
        }

        callback?.Invoke(WRITE_RESULT.Ok, null);
    }

    static IEnumerator OnUpdate(
        CancellableSignal? signal, string verUrl, string verFilePath, string dataUrl, string dataFilePath, string? newVersion,
        Action<UPDATE_RESULT, string?>? callback)
    {
        string? data = null;
        string? failure = null;
        yield return OnDownload(signal, dataUrl, (code, text) =>
        {
            data = code == DOWNLOAD_RESULT.Ok ? text : null;
            failure = code == DOWNLOAD_RESULT.Ok ? null : text;
        });
        // A version that the caller passed in saves the second download. If the data failed, the
        // version is not fetched, and the first failure is kept for the callback.
        if (data != null && newVersion == null)
        {
            yield return OnDownload(signal, verUrl, (code, text) =>
            {
                newVersion = code == DOWNLOAD_RESULT.Ok ? text : null;
                failure = code == DOWNLOAD_RESULT.Ok ? null : text;
            });
        }

        // The version comes last: an update that breaks off in between is seen as old, and made again.
        foreach ((string path, string? text) in new[] { (dataFilePath, data), (verFilePath, newVersion) })
        {
            // A successful OnWrite reports null, which keeps failure null and lets the version
            // follow. If writing the data fails, the version file stays as it was.
            if (text != null && failure == null)
                yield return OnWrite(signal, path, text, (_, error) => failure = error);
        }

        // On success failure is null, so the callback gets the downloaded text; otherwise it gets
        // the reason.
        if (!CancellableSignal.IsCanceled(signal))
            callback?.Invoke(failure == null ? UPDATE_RESULT.Ok : UPDATE_RESULT.Except, failure ?? data);
    }
}
