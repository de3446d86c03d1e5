using System.Collections.Concurrent;

namespace Glimmerix.Server;

/// <summary>
/// Works out passwords, a few at a time. Those for one account wait in line, and longer after each wrong one, so that nobody finds a
/// password by trying many.
/// </summary>
sealed class Guesses
{
    const int FreeGuesses = 5, LongestLine = 3;
    const double FirstPause = 0.25, LongestPause = 8;

    static readonly TimeSpan forgotten = TimeSpan.FromMinutes(10);

    readonly SemaphoreSlim workers = new(Math.Max(1, Environment.ProcessorCount / 4));

    /// <summary>By the hash that is guessed at.</summary>
    readonly ConcurrentDictionary<string, Line> lines = [];

    sealed class Line
    {
        public readonly SemaphoreSlim Turn = new(1);
        public int Length, Wrong;
        public DateTimeOffset LastAt;
    }

    public Task<string> Make(string password) => Work(() => Passwords.Hash(password));

    /// <summary>Where too many wait already, the answer is no, whatever the password.</summary>
    public async Task<bool> Check(string hash, string password)
    {
        Line line = lines.GetOrAdd(hash, static _ => new Line());
        if (Interlocked.Increment(ref line.Length) > LongestLine)
        {
            Interlocked.Decrement(ref line.Length);
            return false;
        }

        await line.Turn.WaitAsync();
        try
        {
            if (DateTimeOffset.UtcNow - line.LastAt > forgotten)
                line.Wrong = 0;
            if (line.Wrong >= FreeGuesses)
                await Task.Delay(TimeSpan.FromSeconds(Math.Min(LongestPause, FirstPause * Math.Pow(2, line.Wrong - FreeGuesses))));
            bool isRight = await Work(() => Passwords.Match(hash, password));
            (line.Wrong, line.LastAt) = (isRight ? 0 : line.Wrong + 1, DateTimeOffset.UtcNow);
            if (isRight)
                lines.TryRemove(hash, out _);
            return isRight;
        }
        finally
        {
            Interlocked.Decrement(ref line.Length);
            line.Turn.Release();
        }
    }

    async Task<T> Work<T>(Func<T> work)
    {
        await workers.WaitAsync();
        try
        {
            return work();
        }
        finally
        {
            workers.Release();
        }
    }
}
