using System.Text;

namespace Ext.IO;

/// <summary>
/// Whole files, read and written without exceptions: the callback gets 0 or, after a failure, -1. With <c>sync</c> it is called
/// before the operation returns, otherwise on a worker thread. Writing makes the folders that are missing.
/// </summary>
public static partial class Storage
{
    public const int OK = 0;
    public const int ERROR_UNKNOWN = -1;

    /// <summary>Gets a line for every failure.</summary>
    public static Action<string>? Logger { get; set; } = Log.Warning;

    /// <inheritdoc cref="WriteAllLines"/>
    public static void ReadAllText(string path, Action<int, string?>? callback, bool sync, Encoding? encoding = null) =>
        Run(() => File.ReadAllText(path, encoding ?? Encoding.UTF8), callback, sync, "ReadAllText" + Named(encoding), path);

    public static void Delete(string path, Action<int>? callback, bool sync) =>
        Run(() => AtomicFile.Delete(path), callback, sync, "Delete", path);

    static string Named(Encoding? encoding) => encoding == null ? "" : "_enc:" + encoding.WebName;

    static void Run(Action work, Action<int>? callback, bool sync, string comment, string path1, string? path2 = null) =>
        Run<object>(() =>
        {
            work();
            return null;
        }, (code, _) => callback?.Invoke(code), sync, comment, path1, path2);

    static void Run<T>(Func<T?> work, Action<int, T?>? callback, bool sync, string comment, string path1, string? path2 = null)
        where T : class
    {
        if (!sync)
        {
            Workers.Run(() => Run(work, callback, sync: true, comment, path1, path2));
            return;
        }

        int code = OK;
        T? result = null;
        try
        {
            result = work();
        }
        catch (Exception e)
        {
            code = ERROR_UNKNOWN;
            Logger?.Invoke($"STORAGE_EXCEPTION:{e}, RET:{code}, COMMENT:{comment}, PATH_1:{path1}, PATH_2:{path2 ?? "null"}");
        }

        callback?.Invoke(code, result);
    }
}
