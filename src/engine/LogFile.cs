namespace Glimmerix.Engine;

/// <summary>
/// Keeps warnings and errors in a file that a player can find and send. A full file becomes the one older copy, and a new one begins.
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

    /// <summary>Deletes the reports that are more than a month old. Each run with errors writes one, a text file beside this one.</summary>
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
                // The log can't report that it could not be written.
            }
        }
    }

    /// <summary>Adds a line to a file. Together with its old copy the file takes about one megabyte at most.</summary>
    public static void Append(string path, string line)
    {
        if (new FileInfo(path) is { Exists: true, Length: >= MostBytes })
            AtomicFile.Replace(path, path + ".old");
        File.AppendAllText(path, line + "\n");
    }
}
