using System.Text.Json.Nodes;
using Glimmerix.Platforms;

namespace Glimmerix.Tests;

/// <summary>What the analytics are told.</summary>
sealed partial class GameRun
{
    /// <summary>Forgets what was reported so far.</summary>
    public void ForgetReports() => File.WriteAllText(AnalyticsLog.FilePath, "");

    /// <param name="events">Each with its name, and what its amounts are called.</param>
    public void AssertReported(params string[] events) => Assert.Empty(events.Except(Reports()));

    static IEnumerable<string> Reports() =>
        from line in File.ReadLines(AnalyticsLog.FilePath)
        let report = JsonNode.Parse(line)!
        where (string?)report["kind"] == "event"
        select string.Join(' ', [(string)report["name"]!, .. report["values"]!.AsObject().Select(static value => value.Key)]);
}
