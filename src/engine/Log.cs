namespace Glimmerix.Engine;

public enum LogLevel { Info, Warning, Error, Exception }

/// <summary>The program's one log. Any thread may write; listeners are called on the writing thread.</summary>
public static class Log
{
    /// <summary>Called with every message, its level, and the stack where one is known.</summary>
    public static event Action<LogLevel, string, string?>? Written;

    /// <summary>Whether messages also go to the console. Tests that expect errors switch it off.</summary>
    public static bool ToConsole { get; set; } = true;

    public static void Info(object? message) => Write(LogLevel.Info, message?.ToString() ?? "null", stack: null);
    public static void Warning(object? message) => Write(LogLevel.Warning, message?.ToString() ?? "null", stack: null);
    public static void Error(object? message) => Write(LogLevel.Error, message?.ToString() ?? "null", stack: null);

    /// <summary>Logs an exception that ended one callback, with its stack.</summary>
    public static void Exception(Exception exception) =>
        Write(LogLevel.Exception, $"{exception.GetType().Name}: {exception.Message}", exception.ToString());

    public static void Info(string tag, object? message) => Info($"{tag}: {message}");
    public static void Warning(string tag, object? message) => Warning($"{tag}: {message}");
    public static void Error(string tag, object? message) => Error($"{tag}: {message}");

    static void Write(LogLevel level, string message, string? stack)
    {
        if (ToConsole)
            Print(level == LogLevel.Info ? Console.Out : Console.Error, stack ?? message);
        Written?.Invoke(level, message, stack);
    }

    /// <summary>Writes a line to the console, if that takes it: the terminal may be closed, or the output may go to a full disk.</summary>
    public static void Print(TextWriter console, string line)
    {
        try
        {
            console.WriteLine(line);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Nobody reads it there. The log file has what matters.
        }
    }
}
