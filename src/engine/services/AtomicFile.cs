namespace Glimmerix.Engine;

/// <summary>
/// Replaces whole files. Whenever the program or the machine stops, the old content stands there or the new, never half of one.
/// </summary>
public static class AtomicFile
{
    // The error numbers by which the systems say that another process is using a file.
    const int SharingViolation = 32, LinuxWouldBlock = 11, MacWouldBlock = 35;

    /// <param name="ownerOnly">Whether other users of the machine may not read the file, from its first moment on.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool ownerOnly = false)
    {
        string fresh = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Delete(fresh);
        try
        {
            using (var file = new FileStream(fresh, options))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }

            Replace(fresh, path);
        }
        catch
        {
            // On a full disk, the unfinished file would take the last free bytes.
            Delete(fresh);
            throw;
        }
    }

    /// <summary>Moves a finished file into the place of another.</summary>
    public static void Replace(string finished, string path) => Insist(() => File.Move(finished, path, overwrite: true));

    public static void Delete(string path) => Insist(() => File.Delete(path));

    public static void DeleteFolder(string path)
    {
        if (Directory.Exists(path))
            Insist(() => Directory.Delete(path, recursive: true));
    }

    /// <summary>
    /// Opens a lock file, which only one process can hold at a time. It is free again when that process ends. Null if another process still
    /// holds it after the waiting time. Throws if nothing can be written there.
    /// </summary>
    public static FileStream? Hold(string path, TimeSpan patience = default)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        FileStream? held = null;
        SpinWait.SpinUntil(() => (held = TryHold(path)) != null, patience);
        return held;
    }

    static FileStream? TryHold(string path)
    {
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException problem) when ((problem.HResult & 0xFFFF) is SharingViolation or LinuxWouldBlock or MacWouldBlock)
        {
            return null;
        }
    }

    /// <summary>Tries again for a moment: Windows refuses while another program, such as a virus scanner, reads the file.</summary>
    static void Insist(Action change)
    {
        const int MostAttempts = 20, PauseMs = 50;
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                change();
                return;
            }
            catch (Exception e) when (OperatingSystem.IsWindows() && attempt < MostAttempts
                && e is IOException or UnauthorizedAccessException && e is not (FileNotFoundException or DirectoryNotFoundException))
            {
                Thread.Sleep(PauseMs);
            }
        }
    }
}
