namespace Glimmerix.Engine;

/// <summary>
/// What went wrong, in a file that a player can find and send: hardly anybody sees a console. A full file becomes the one older copy.
/// </summary>
public static class LogFile
{
    const int MostBytes = 512 * 1024;

    static readonly Lock writing = new();

    public static string Path { get; } = AppPaths.Cache + "/glimmerix.log";

    /// <summary>Takes down warnings and errors from now on.</summary>
    public static void Begin()
    {
        Write($"Started on {Device.OperatingSystem}");
        Log.Written += static (level, message, stack) =>
        {
            if (level != LogLevel.Info)
                Write(stack ?? message);
        };
    }

    public static void Write(string text)
    {
        lock (writing)
        {
            try
            {
                Append(Path, $"{DateTime.UtcNow:u} {text}");
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                // A failed write can't be reported: this is the log.
            }
        }
    }

    /// <summary>Adds a line to a file that never takes more room than twice half a megabyte.</summary>
    public static void Append(string path, string line)
    {
        if (new FileInfo(path) is { Exists: true, Length: >= MostBytes })
            AtomicFile.Replace(path, path + ".old");
        File.AppendAllText(path, line + "\n");
    }
}
