using System.Diagnostics;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections.Features;

namespace Glimmerix.Server;

/// <summary>Who waits for a password to be worked out. On their connection is noted how they have done so far.</summary>
sealed record Asker(IDictionary<object, object?> Connection, CancellationToken Gone)
{
    public static Asker Of(HttpContext context) =>
        new(context.Features.Get<IConnectionItemsFeature>()!.Items, context.RequestAborted);
}

/// <summary>
/// Works out passwords, a few at a time, for as long as somebody waits for the answer. Those for one account take turns, and after some
/// wrong ones each turn takes longer, so that nobody finds a password by trying many. Who has known it before goes first, and who has
/// guessed wrong goes last. Every other turn is that of who has waited longest: others who come anew each time don't bar them for good.
/// </summary>
sealed class Guesses
{
    const int FreeGuesses = 5, LongestLine = 12;

    static readonly TimeSpan
        firstPause = TimeSpan.FromSeconds(0.25), longestPause = TimeSpan.FromSeconds(1), forgotten = TimeSpan.FromMinutes(10);

    readonly SemaphoreSlim checkers = new(Math.Max(1, Environment.ProcessorCount / 4)), makers = new(1);
    readonly Dictionary<string, Line> lines = [];
    readonly Lock joining = new();

    /// <summary>Anybody may join without a key, and each who does costs work and room.</summary>
    TokenBucketRateLimiter newcomers = AllowAll();

    /// <summary>The guesses at one account, of which the first is being worked out.</summary>
    sealed class Line
    {
        public readonly List<Guess> Waiting = [];
        public bool IsMoving;
        public int Wrong;

        /// <summary>By a clock that nobody sets.</summary>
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

    /// <param name="isNewcomer">Whoever asks has proved nothing yet.</param>
    /// <exception cref="Refusal">Too many join at once.</exception>
    public Task<string> Make(string password, bool isNewcomer, Asker asker) => isNewcomer && !MayJoin(asker)
        ? throw new Refusal(ResponseCode.Busy)
        : Work(makers, () => Passwords.Hash(password), asker.Gone);

    /// <summary>One connection alone can't use up what is allowed to all.</summary>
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

    /// <summary>As if nobody had joined yet.</summary>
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

    /// <summary>Which of the hashes is that of the password. The same question, asked again meanwhile, is worked out once.</summary>
    /// <param name="account">Whose guesses take turns.</param>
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

    /// <summary>Below 0 for who has known the password, else how often they have asked in vain.</summary>
    static int Failures(string account, Guess guess) => guess.First.Connection.TryGetValue(account, out object? count) ? (int)count! : 0;

    static void Note(string account, Guess guess, bool isRight) =>
        guess.First.Connection[account] = isRight ? -1 : Math.Max(0, Failures(account, guess)) + 1;

    /// <summary>The last of those who have failed most.</summary>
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
                (line.Wrong, line.LastAt) = (found == null ? line.Wrong + 1 : 0, Stopwatch.GetTimestamp());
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
