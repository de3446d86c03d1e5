using System.Collections.Concurrent;
using Microsoft.Extensions.Logging;

namespace Glimmerix.Tests;

/// <summary>Keeps what a server in this program warns of. Its exceptions would else pass for refusals.</summary>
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
        // Remarks on a busy machine or a full disk are none of the game's faults.
        if (logLevel >= least && (exception != null || eventId.Id == 0))
            Complaints.Enqueue($"{formatter(state, exception)} {exception}");
    }

    void IDisposable.Dispose()
    {
    }
}
