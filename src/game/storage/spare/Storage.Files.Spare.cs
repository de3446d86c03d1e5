/*
 * Wraps file operations as delegates and hands them to Run, together with the callback, the sync
 * flag, and the operation's name and paths. Writes take a detour through Write, which makes the
 * folder first. Text written without an encoding gets no byte order mark.
 */
using System.Text;

namespace Ext.IO;

public static partial class Storage
{
    /// <summary>
    /// Asks the disk at once, on the calling thread and without Run. A folder gives false.
    /// </summary>
    public static bool Exists(string path) => File.Exists(path);

    /// <summary>
    /// The delegate holds the caller's array, not a copy, so the bytes must stay unchanged until
    /// the write has run.
    /// </summary>
    public static void WriteAllBytes(string path, byte[] bytes, Action<int>? callback, bool sync) =>
        Write(path, () => File.WriteAllBytes(path, bytes), callback, sync, "WriteAllBytes", encoding: null);

    /// <param name="encoding">Without one it is UTF-8, also when reading.</param>
    public static void WriteAllLines(
        string path, IEnumerable<string> contents, Action<int>? callback, bool sync, Encoding? encoding = null) =>
        Write(path, () => File.WriteAllLines(path, contents, encoding ?? new UTF8Encoding()), callback, sync, "WriteAllLines", encoding);

    /// <inheritdoc cref="WriteAllLines"/>
    public static void WriteAllText(string path, string contents, Action<int>? callback, bool sync, Encoding? encoding = null) =>
        Write(path, () => File.WriteAllText(path, contents, encoding ?? new UTF8Encoding()), callback, sync, "WriteAllText", encoding);

    public static void ReadAllBytes(string path, Action<int, byte[]?>? callback, bool sync) =>
        Run(() => File.ReadAllBytes(path), callback, sync, "ReadAllBytes", path);

    /// <inheritdoc cref="WriteAllLines"/>
    public static void ReadAllLines(string path, Action<int, string[]?>? callback, bool sync, Encoding? encoding = null) =>
        Run(() => File.ReadAllLines(path, encoding ?? Encoding.UTF8), callback, sync, "ReadAllLines" + Named(encoding), path);

    /// <summary>
    /// Unlike the writes, this doesn't create the target folder; a missing one makes File.Copy
    /// throw inside Run. So does an existing target, unless overwrite is set.
    /// </summary>
    public static void Copy(string sourceFileName, string destFileName, Action<int>? callback, bool sync, bool overwrite = false) =>
        Run(() => File.Copy(sourceFileName, destFileName, overwrite), callback, sync, "Copy", sourceFileName, destFileName);

    /// <summary>
    /// There is no overwrite here: an existing target makes File.Move throw.
    /// </summary>
    public static void Move(string sourceFileName, string destFileName, Action<int>? callback, bool sync) =>
        Run(() => File.Move(sourceFileName, destFileName), callback, sync, "Move", sourceFileName, destFileName);

    static void Write(string path, Action work, Action<int>? callback, bool sync, string operation, Encoding? encoding) =>
        Run(() =>
        {
            // The full path comes first because a bare name such as "a.txt" has an empty folder
            // part, which CreateDirectory rejects. A folder that exists already is left as it is.
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            work();
        }, callback, sync, operation + Named(encoding), path);
}
