using System.Text.Json.Nodes;

namespace Glimmerix.Platforms;

/// <summary>The desktop's analytics service. It writes every report into a file, as a line of JSON. Nothing is sent anywhere.</summary>
public static class AnalyticsLog
{
    public static string FilePath => Path.Combine(AppPaths.Cache, "analytics.jsonl");

    public static bool IsConnected { get; private set; }

    /// <summary>Returns whether there is a key and the file can be written. The key itself isn't written.</summary>
    public static bool Connect(string key) => IsConnected = key.Length > 0 && Append("connect", []) == null;

    /// <summary>Returns an error text, or null. Before <see cref="Connect"/> nothing is written.</summary>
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
