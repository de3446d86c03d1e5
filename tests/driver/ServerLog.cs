using System.Collections.Concurrent;
using Microsoft.Extensions.Logging;

namespace Glimmerix.Tests;

/// <summary>Collects the warnings of a server in this program. Otherwise its exceptions would look like refusals.</summary>
/// <param name="least">The lowest level that counts.</param>
sealed class ServerLog(LogLevel least) : ILoggerProvider, ILogger
{
    public ConcurrentQueue<string> Complaints { get; } = [];

    ILogger ILoggerProvider.CreateLogger(string categoryName) => this;
    IDisposable? ILogger.BeginScope<TState>(TState state) => null;
    bool ILogger.IsEnabled(LogLevel logLevel) => logLevel >= least;

    void ILogger.Log<TState>(
        LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        // Entries with an id are about a busy machine or a full disk, which are no faults of the game.
        if (logLevel >= least && (exception != null || eventId.Id == 0))
            Complaints.Enqueue($"{formatter(state, exception)} {exception}");
    }

    void IDisposable.Dispose()
    {
    }
}
