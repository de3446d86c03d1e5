namespace Glimmerix.Engine;

/// <summary>
/// What went wrong, in a file that a player can find and send: hardly anybody sees a console. A full file becomes the one older copy.
/// </summary>
public static class LogFile
{
    const int MostBytes = 512 * 1024;

    static readonly Lock writing = new();

    public static string Path { get; } = System.IO.Path.GetFullPath(AppPaths.Cache + "/glimmerix.log");

    /// <summary>Takes down warnings and errors from now on.</summary>
    public static void Begin()
    {
        ForgetOldReports();
        Write($"Started on {Device.OperatingSystem}");
        AppDomain.CurrentDomain.UnhandledException += static (_, end) => Write($"{end.ExceptionObject}");
        Log.Written += static (level, message, stack) =>
        {
            if (level != LogLevel.Info)
                Write(stack ?? message);
        };
    }

    /// <summary>A run that had errors leaves a text file of its own beside this one. After a month it goes.</summary>
    static void ForgetOldReports()
    {
        try
        {
            foreach (FileInfo report in new DirectoryInfo(AppPaths.Cache).EnumerateFiles("*.txt"))
            {
                if (report.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-30))
                    report.Delete();
            }
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Write(problem.Message);
        }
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
