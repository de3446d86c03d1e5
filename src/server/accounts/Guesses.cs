using System.Diagnostics;
using System.Threading.RateLimiting;

namespace Glimmerix.Server;

/// <summary>
/// Works out passwords, a few at a time, for as long as somebody waits for the answer. Those for one account take turns, and after some
/// wrong ones each turn takes longer, so that nobody finds a password by trying many.
/// </summary>
sealed class Guesses
{
    const int FreeGuesses = 5, LongestLine = 12;

    static readonly TimeSpan
        FirstPause = TimeSpan.FromSeconds(0.25), LongestPause = TimeSpan.FromSeconds(1), Forgotten = TimeSpan.FromMinutes(10);

    readonly SemaphoreSlim checkers = new(Math.Max(1, Environment.ProcessorCount / 4)), makers = new(1);
    readonly Dictionary<string, Line> lines = [];

    /// <summary>Anybody may join without a key, and each who does costs work and room.</summary>
    readonly TokenBucketRateLimiter newcomers = new(new()
    {
        TokenLimit = 30, TokensPerPeriod = 1, ReplenishmentPeriod = TimeSpan.FromSeconds(3), AutoReplenishment = false,
    });

    /// <summary>The guesses at one account, of which the first is being worked out.</summary>
    sealed class Line
    {
        public readonly List<Guess> Waiting = [];
        public bool IsMoving;
        public int Wrong;

        /// <summary>By a clock that nobody sets.</summary>
        public long LastAt;

        public TimeSpan Pause => Wrong < FreeGuesses ? TimeSpan.Zero
            : TimeSpan.FromSeconds(Math.Min(LongestPause.TotalSeconds, FirstPause.TotalSeconds * Math.Pow(2, Wrong - FreeGuesses)))
                - Stopwatch.GetElapsedTime(LastAt);
    }

    sealed class Guess(string[] hashes, string password)
    {
        public readonly TaskCompletionSource<string?> Answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        public int Askers;

        public bool IsFor(string[] others, string another) => password == another && hashes.SequenceEqual(others);

        public string? WorkOut() => Array.Find(hashes, hash => Passwords.Match(hash, password));
    }

    /// <param name="isNewcomer">Whoever asks has proved nothing yet.</param>
    /// <exception cref="Refusal">Too many join at once.</exception>
    public Task<string> Make(string password, bool isNewcomer, CancellationToken gone)
    {
        newcomers.TryReplenish();
        return isNewcomer && !newcomers.AttemptAcquire().IsAcquired
            ? throw new Refusal(ResponseCode.Busy)
            : Work(makers, () => Passwords.Hash(password), gone);
    }

    /// <summary>Which of the hashes is that of the password. The same question, asked again meanwhile, is worked out once.</summary>
    /// <param name="account">Whose guesses take turns.</param>
    /// <exception cref="Refusal">Too many wait already.</exception>
    public async Task<string?> Find(string account, string[] hashes, string password, CancellationToken gone)
    {
        Line? line;
        Guess? guess;
        lock (lines)
        {
            if (!lines.TryGetValue(account, out line))
                lines[account] = line = new Line();
            guess = line.Waiting.Find(other => other.IsFor(hashes, password));
            if (guess == null)
            {
                if (line.Waiting.Count >= LongestLine)
                    throw new Refusal(ResponseCode.Busy);
                line.Waiting.Add(guess = new Guess(hashes, password));
            }

            guess.Askers++;
            if (!line.IsMoving)
            {
                line.IsMoving = true;
                _ = Task.Run(() => Move(account, line), CancellationToken.None);
            }
        }

        try
        {
            return await guess.Answer.Task.WaitAsync(gone);
        }
        finally
        {
            lock (lines)
            {
                if (--guess.Askers == 0)
                    line.Waiting.Remove(guess);
            }
        }
    }

    async Task Move(string account, Line line)
    {
        if (Stopwatch.GetElapsedTime(line.LastAt) > Forgotten)
            line.Wrong = 0;

        while (true)
        {
            if (line.Pause is { Ticks: > 0 } pause)
                await Task.Delay(pause);

            Guess? next;
            lock (lines)
            {
                next = line.Waiting.Find(static guess => !guess.Answer.Task.IsCompleted);
                if (next == null)
                {
                    line.IsMoving = false;
                    if (line.Wrong == 0)
                        lines.Remove(account);
                    return;
                }
            }

            try
            {
                string? found = await Work(checkers, next.WorkOut, CancellationToken.None);
                (line.Wrong, line.LastAt) = (found == null ? line.Wrong + 1 : 0, Stopwatch.GetTimestamp());
                next.Answer.SetResult(found);
            }
            catch (Exception problem)
            {
                next.Answer.SetException(problem);
            }
        }
    }

    static async Task<T> Work<T>(SemaphoreSlim workers, Func<T> work, CancellationToken gone)
    {
        await workers.WaitAsync(gone);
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
