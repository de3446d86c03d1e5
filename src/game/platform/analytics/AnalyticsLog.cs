using System.Text.Json.Nodes;

namespace Glimmerix.Platforms;

/// <summary>
/// The analytics service of a desktop: a file with a line of JSON for everything it is told. Nothing leaves the machine.
/// </summary>
public static class AnalyticsLog
{
    public static string FilePath => Path.Combine(AppPaths.Cache, "analytics.jsonl");

    public static bool IsConnected { get; private set; }

    /// <summary>Answers whether there is a key and the file can be written. The key itself is written nowhere.</summary>
    public static bool Connect(string key) => IsConnected = key.Length > 0 && Append("connect", []) == null;

    /// <summary>Answers what went wrong, or null. What comes before the connection is dropped.</summary>
    public static string? Write(string kind, JsonObject facts) => IsConnected ? Append(kind, facts) : null;

    static string? Append(string kind, JsonObject facts)
    {
        facts.Insert(0, "kind", kind);
        facts.Insert(0, "at", DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
        try
        {
            Directory.CreateDirectory(AppPaths.Cache);
            LogFile.Append(FilePath, facts.ToJsonString());
            return null;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return problem.Message;
        }
    }
}
