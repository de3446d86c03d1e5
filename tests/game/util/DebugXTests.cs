/*
 * Listens on the static Log.Written event for the life of a test, makes the DebugX calls and
 * compares the collected levels and texts in order; Dispose unsubscribes so that later tests don't
 * feed this list.
 */
using Glimmerix.Engine;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class DebugXTests : IDisposable
{
    readonly List<(LogLevel, string)> log = [];

    public DebugXTests() => Log.Written += Note;
    public void Dispose() => Log.Written -= Note;

    void Note(LogLevel level, string message, string? stack) => log.Add((level, message));

    [Fact]
    public void EveryMessageBearsTheTagAndItsLevel()
    {
        DebugX.LogWarning("{0} of {1}", 1, "x");
        // Without arguments the braces stay as text; "{1}" with one argument throws and logs
        // nothing.
        DebugX.LogError("{as it is}");
        DebugX.LogColor("text", "red");
        DebugX.Logs(["a", "b"], (idx, item) => idx + item);
        DebugX.Logs<string>(["a"], function: null);
        Assert.Throws<FormatException>(() => DebugX.LogError("{1}", 0));
        Assert.Equal(
            [
                (LogLevel.Warning, "QUORVA: 1 of x"),
                (LogLevel.Error, "QUORVA: {as it is}"),
                (LogLevel.Info, "QUORVA: <color=red>text</color>"),
                (LogLevel.Info, "QUORVA: 0a"),
                (LogLevel.Info, "QUORVA: 1b"),
            ], log);
    }
}
