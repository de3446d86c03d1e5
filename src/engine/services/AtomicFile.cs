namespace Glimmerix.Engine;

/// <summary>
/// Replaces whole files. Whenever the program or the machine stops, the old content stands there or the new, never half of one.
/// </summary>
public static class AtomicFile
{
    // How the systems say that another process has a file.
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
            // On a full disk the part that was written would take the last room.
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
    /// Takes a file that stands for what only one process may do at a time; it is free again when the process ends. None when another
    /// one keeps it for longer than the caller waits. Where nothing can be written, it fails.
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

    /// <summary>Windows refuses both while somebody reads the old file, be it only a virus scanner. Most are done in a moment.</summary>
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
