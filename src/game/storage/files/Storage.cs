using System.Text;

namespace Ext.IO;

/// <summary>
/// Whole files, read and written without exceptions: the callback gets 0 or, after a failure, -1. With <c>sync</c> it is called
/// before the operation returns, otherwise on a worker thread. Writing makes the folders that are missing.
/// </summary>
public static class Storage
{
    public const int OK = 0;
    public const int ERROR_UNKNOWN = -1;

    static readonly Encoding utf8 = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false);

    /// <summary>Gets a line for every failure.</summary>
    public static Action<string>? Logger { get; set; } = Log.Warning;

    public static bool Exists(string path) => File.Exists(path);

    public static void WriteAllBytes(string path, byte[] bytes, Action<int>? callback, bool sync) =>
        Write(path, () => WriteToDisk(path, bytes), callback, sync, "WriteAllBytes");

    public static void WriteAllLines(string path, IEnumerable<string> contents, Action<int>? callback, bool sync) =>
        Write(path, () => File.WriteAllLines(path, contents, utf8), callback, sync, "WriteAllLines");

    public static void WriteAllLines(string path, IEnumerable<string> contents, Encoding encoding, Action<int>? callback, bool sync) =>
        Write(path, () => File.WriteAllLines(path, contents, encoding), callback, sync, "WriteAllLines", Named(encoding));

    public static void WriteAllText(string path, string contents, Action<int>? callback, bool sync) =>
        Write(path, () => WriteToDisk(path, utf8.GetBytes(contents)), callback, sync, "WriteAllText");

    public static void WriteAllText(string path, string contents, Encoding encoding, Action<int>? callback, bool sync) =>
        Write(path, () => File.WriteAllText(path, contents, encoding), callback, sync, "WriteAllText", Named(encoding));

    public static void ReadAllBytes(string path, Action<int, byte[]?>? callback, bool sync) =>
        Run(() => File.ReadAllBytes(path), callback, sync, "ReadAllBytes", path);

    public static void ReadAllLines(string path, Action<int, string[]?>? callback, bool sync) =>
        Run(() => File.ReadAllLines(path), callback, sync, "ReadAllLines", path);

    public static void ReadAllLines(string path, Encoding encoding, Action<int, string[]?>? callback, bool sync) =>
        Run(() => File.ReadAllLines(path, encoding), callback, sync, "ReadAllLines" + Named(encoding), path);

    public static void ReadAllText(string path, Action<int, string?>? callback, bool sync) =>
        Run(() => File.ReadAllText(path), callback, sync, "ReadAllText", path);

    public static void ReadAllText(string path, Encoding encoding, Action<int, string?>? callback, bool sync) =>
        Run(() => File.ReadAllText(path, encoding), callback, sync, "ReadAllText" + Named(encoding), path);

    public static void Copy(string sourceFileName, string destFileName, Action<int>? callback, bool sync) =>
        Run(() => File.Copy(sourceFileName, destFileName), callback, sync, "Copy", sourceFileName, destFileName);

    public static void Copy(string sourceFileName, string destFileName, bool overwrite, Action<int>? callback, bool sync) =>
        Run(() => File.Copy(sourceFileName, destFileName, overwrite), callback, sync, "Copy_overwrite:" + overwrite,
            sourceFileName, destFileName);

    public static void Move(string sourceFileName, string destFileName, Action<int>? callback, bool sync) =>
        Run(() => File.Move(sourceFileName, destFileName), callback, sync, "Move", sourceFileName, destFileName);

    /// <summary>Moves a file into the place of another: at every moment one of the two stands there, whole.</summary>
    public static void Replace(string sourceFileName, string destFileName, Action<int>? callback, bool sync) =>
        Run(() => File.Move(sourceFileName, destFileName, overwrite: true), callback, sync, "Replace", sourceFileName, destFileName);

    public static void Delete(string path, Action<int>? callback, bool sync) =>
        Run(() => File.Delete(path), callback, sync, "Delete", path);

    /// <summary>Logs a failure, and answers its code.</summary>
    public static int GetReason(Exception e, string? comment, string? path1, string? path2)
    {
        Logger?.Invoke($"STORAGE_EXCEPTION:{e}, RET:{ERROR_UNKNOWN}, COMMENT:{comment ?? "null"}, "
            + $"PATH_1:{path1 ?? "null"}, PATH_2:{path2 ?? "null"}");
        return ERROR_UNKNOWN;
    }

    /// <summary>Makes the folder of a file; null when it is there.</summary>
    public static Exception? CheckDirectory(string path)
    {
        try
        {
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
                Directory.CreateDirectory(folder);
            return null;
        }
        catch (Exception e)
        {
            return e;
        }
    }

    static string Named(Encoding encoding) => "_enc:" + encoding.WebName;

    /// <summary>The content is on the disk itself before anyone may rely on the file.</summary>
    static void WriteToDisk(string path, byte[] bytes)
    {
        using FileStream file = File.Create(path);
        file.Write(bytes);
        file.Flush(flushToDisk: true);
    }

    static void Write(string path, Action work, Action<int>? callback, bool sync, string operation, string encoding = "")
    {
        if (CheckDirectory(path) is { } e)
            callback?.Invoke(GetReason(e, $"{operation}(__internal__checkDir){encoding}", path, null));
        else
            Run(work, callback, sync, operation + encoding, path);
    }

    static void Run(Action work, Action<int>? callback, bool sync, string comment, string path1, string? path2 = null) =>
        Run<object>(() => { work(); return null; }, (code, _) => callback?.Invoke(code), sync, comment, path1, path2);

    static void Run<T>(Func<T?> work, Action<int, T?>? callback, bool sync, string comment, string path1, string? path2 = null)
        where T : class
    {
        if (!sync)
        {
            Workers.Run(() => Run(work, callback, true, comment, path1, path2));
            return;
        }

        try
        {
            T? result = work();
            callback?.Invoke(OK, result);
        }
        catch (Exception e)
        {
            callback?.Invoke(GetReason(e, comment, path1, path2), null);
        }
    }
}
