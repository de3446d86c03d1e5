using System.Diagnostics;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections.Features;

namespace Glimmerix.Server;

/// <summary>A client that waits for a password to be worked out. Its connection stores how well it has guessed so far.</summary>
sealed record Asker(IDictionary<object, object?> Connection, CancellationToken Gone)
{
    public static Asker Of(HttpContext context) =>
        new(context.Features.Get<IConnectionItemsFeature>()!.Items, context.RequestAborted);
}

/// <summary>
/// Hashes and checks passwords, a few at a time, and only while a client waits. Guesses at one account are checked one by one, and after
/// some wrong ones with pauses, so that nobody finds a password by trying many. Clients that have known it go first, those that have
/// guessed wrong last. But every other turn goes to the client that has waited longest, so that new ones can't keep it out forever.
/// </summary>
sealed class Guesses
{
    const int FreeGuesses = 5, LongestLine = 12;

    static readonly TimeSpan
        firstPause = TimeSpan.FromSeconds(0.25), longestPause = TimeSpan.FromSeconds(1), forgotten = TimeSpan.FromMinutes(10);

    readonly SemaphoreSlim checkers = new(Math.Max(1, Environment.ProcessorCount / 4)), makers = new(1);
    readonly Dictionary<string, Line> lines = [];
    readonly Lock joining = new();

    /// <summary>Limits how many accounts can be created: that needs no password, but costs computing time and storage.</summary>
    TokenBucketRateLimiter newcomers = AllowAll();

    /// <summary>The guesses at one account. They are checked one at a time.</summary>
    sealed class Line
    {
        public readonly List<Guess> Waiting = [];
        public bool IsMoving;
        public int Wrong;

        /// <summary>When the last guess was checked, by <see cref="Stopwatch"/>: changing the machine's date has no effect on it.</summary>
        public long LastAt;

        public TimeSpan Pause => Wrong < FreeGuesses ? TimeSpan.Zero
            : TimeSpan.FromSeconds(Math.Min(longestPause.TotalSeconds, firstPause.TotalSeconds * Math.Pow(2, Wrong - FreeGuesses)))
                - Stopwatch.GetElapsedTime(LastAt);
    }

    sealed class Guess(string[] hashes, string password, Asker first)
    {
        public readonly TaskCompletionSource<string?> Answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        public Asker First => first;
        public int Askers;

        public bool IsFor(string[] others, string another) => password == another && hashes.SequenceEqual(others);

        public string? WorkOut() => Array.Find(hashes, hash => Passwords.Match(hash, password));
    }

    /// <param name="isNewcomer">Whether the password is for a new account, which anybody may create.</param>
    /// <exception cref="Refusal">Too many join at once.</exception>
    public Task<string> Make(string password, bool isNewcomer, Asker asker) => isNewcomer && !MayJoin(asker)
        ? throw new Refusal(ResponseCode.Busy)
        : Work(makers, () => Passwords.Hash(password), asker.Gone);

    /// <summary>Besides the limit for all there is a lower one for each connection, so that none can use up the common one.</summary>
    bool MayJoin(Asker asker)
    {
        lock (joining)
        {
            if (!asker.Connection.TryGetValue(newcomers, out object? own))
                asker.Connection[newcomers] = own = Allow(10, TimeSpan.FromSeconds(9));
            return Array.TrueForAll([(TokenBucketRateLimiter)own!, newcomers], static limit =>
            {
                limit.TryReplenish();
                return limit.AttemptAcquire().IsAcquired;
            });
        }
    }

    /// <summary>Resets the limit for new accounts.</summary>
    public void ForgetNewcomers()
    {
        lock (joining)
            newcomers = AllowAll();
    }

    static TokenBucketRateLimiter AllowAll() => Allow(30, TimeSpan.FromSeconds(3));

    static TokenBucketRateLimiter Allow(int atOnce, TimeSpan oneMoreEach) => new(new()
    {
        TokenLimit = atOnce, TokensPerPeriod = 1, ReplenishmentPeriod = oneMoreEach, AutoReplenishment = false,
    });

    /// <summary>Finds the hash that belongs to the password. If the same check is already waiting, both callers get its result.</summary>
    /// <param name="account">Guesses with the same account are checked one after another.</param>
    /// <exception cref="Refusal">Too many wait already.</exception>
    public async Task<string?> Find(string account, string[] hashes, string password, Asker asker)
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
                line.Waiting.Add(guess = new Guess(hashes, password, asker));
                if (line.Waiting.Count > LongestLine)
                    Refuse(account, line);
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
            return await guess.Answer.Task.WaitAsync(asker.Gone);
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

    /// <summary>-1 if the client's last guess was right, else the number of its wrong guesses since then.</summary>
    static int Failures(string account, Guess guess) => guess.First.Connection.TryGetValue(account, out object? count) ? (int)count! : 0;

    static void Note(string account, Guess guess, bool isRight) =>
        guess.First.Connection[account] = isRight ? -1 : Math.Max(0, Failures(account, guess)) + 1;

    /// <summary>Too many guesses wait: refuses that of the client with the most wrong ones, and of several such the latest.</summary>
    static void Refuse(string account, Line line)
    {
        Guess last = line.Waiting.AsEnumerable().Reverse().MaxBy(guess => Failures(account, guess))!;
        line.Waiting.Remove(last);
        Note(account, last, isRight: false);
        last.Answer.TrySetException(new Refusal(ResponseCode.Busy));
    }

    async Task Move(string account, Line line)
    {
        if (Stopwatch.GetElapsedTime(line.LastAt) > forgotten)
            line.Wrong = 0;

        while (true)
        {
            if (line.Pause is { Ticks: > 0 } pause)
                await Task.Delay(pause);

            Guess? next;
            lock (lines)
            {
                IEnumerable<Guess> waiting = line.Waiting.Where(static guess => !guess.Answer.Task.IsCompleted);
                next = line.Wrong % 2 == 0 ? waiting.MinBy(guess => Failures(account, guess)) : waiting.FirstOrDefault();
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
                line.Wrong = found == null ? line.Wrong + 1 : 0;
                line.LastAt = Stopwatch.GetTimestamp();
                lock (lines)
                    Note(account, next, isRight: found != null);
                next.Answer.TrySetResult(found);
            }
            catch (Exception problem)
            {
                next.Answer.TrySetException(problem);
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
