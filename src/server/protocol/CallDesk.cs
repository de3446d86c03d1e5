using System.Data;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// Reads calls, has them answered one at a time, and remembers the answers of those that changed something:
/// a client that lost an answer sends the same bytes again and gets the same answer, and nothing is granted twice.
/// </summary>
sealed class CallDesk(Database database, Editions editions, BodyCipher cipher, TimeProvider clock, ILogger<CallDesk> log)
{
    const int OldestApiVersion = 8;

    /// <summary>More than any call has. Without a limit, arguments could take far more memory than the body has bytes.</summary>
    const int MostArguments = 32;

    const int LongestLine = 200;

    static readonly TimeSpan answersAreKept = TimeSpan.FromDays(1);
    static readonly JsonSerializerOptions json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public Guesses Guesses { get; } = new();

    readonly Dictionary<string, (Answer Answer, bool SignedIn)> answers = Services.All
        .SelectMany(static table => table.Open.Select(entry => ($"{table.Service}.{entry.Key}", (entry.Value, false)))
            .Concat(table.SignedIn.Select(entry => ($"{table.Service}.{entry.Key}", (entry.Value, true)))))
        .ToDictionary(static entry => entry.Item1, static entry => entry.Item2);

    /// <summary>None when the body cannot be read as a call.</summary>
    public SentCall? Read(IHeaderDictionary headers, byte[] body)
    {
        string vector = headers["X-Glimmerix-AES-IV"].ToString();
        try
        {
            // Base64 can spell the same bytes in many ways, so a call is known by the bytes.
            byte[] bytes = Convert.FromBase64String(Encoding.ASCII.GetString(body));
            using var text = JsonDocument.Parse(cipher.Decipher(vector, bytes));
            JsonElement root = text.RootElement;
            JsonElement arguments = root.GetProperty("params");
            if (arguments.GetArrayLength() > MostArguments)
                throw new FormatException($"It has more than {MostArguments} arguments.");
            return new SentCall(
                $"{root.GetProperty("class").GetString()}.{root.GetProperty("method").GetString()}",
                [.. arguments.EnumerateArray().Select(static value => value.Clone())],
                vector,
                SHA256.HashData([.. Encoding.ASCII.GetBytes(vector), .. bytes]),
                Number(headers["X-Glimmerix-API-Version"]),
                Number(headers["X-Glimmerix-Asset-Version"]),
                headers["X-Glimmerix-Asset-Ignore"] == "true");
        }
        catch (Exception problem) when (problem is FormatException or CryptographicException or ArgumentException or JsonException
            or KeyNotFoundException or InvalidOperationException)
        {
            log.LogWarning(
                "A call cannot be read ({Problem}). Do the server and the game have the same GLIMMERIX_BODY_KEY?", Line(problem));
            return null;
        }
    }

    public async Task<byte[]> Answer(SentCall sent, Asker asker)
    {
        if (sent.ApiVersion < OldestApiVersion)
            return Reply(ResponseCode.ClientTooOld);
        // Version 0 is a client that has no content yet, so it can't have an outdated one.
        if (!sent.IgnoresContent && sent.ContentVersion != 0 && !editions.Accepts(sent.ContentVersion, clock.GetUtcNow()))
            return Reply(ResponseCode.ContentChanged);

        try
        {
            return await InTurn((connection, passwords) => Answer(connection, sent, passwords), asker);
        }
        catch (Refusal refusal)
        {
            return Reply(refusal.Code);
        }
    }

    byte[] Answer(IDbConnection connection, SentCall sent, PasswordWork passwords)
    {
        // The transaction comes first: another server may be answering the same call from the same database.
        using IDbTransaction transaction = connection.BeginTransaction();
        if (connection.QuerySingleOrDefault<byte[]>("SELECT answer FROM answers WHERE call = @Id", new { sent.Id }) is { } kept)
            return cipher.Decipher(sent.Vector, kept);

        long before = Changes(connection);
        (ResponseCode code, byte[]? reply) = Work(connection, sent, passwords);
        if (code != ResponseCode.Ok)
            return reply;
        if (Changes(connection) != before)
            Keep(connection, sent, reply);
        transaction.Commit();
        return reply;
    }

    /// <summary>Does work as in a call of this player. For the server's own needs, and for programs that host the server.</summary>
    public T Do<T>(long player, Func<Call, T> work) => Ask(player, work).GetAwaiter().GetResult();

    /// <summary>The same, without holding a thread while a password is worked out.</summary>
    public Task<T> Ask<T>(long player, Func<Call, T> work, Asker? asker = null) => InTurn((connection, passwords) =>
    {
        using IDbTransaction transaction = connection.BeginTransaction();
        DateTimeOffset now = clock.GetUtcNow();
        T result = work(new Call("Desk", [], connection, editions, now)
        {
            Player = player, Passwords = passwords, Uptime = clock.GetElapsedTime(0),
        });
        transaction.Commit();
        return result;
    }, asker ?? new Asker(new Dictionary<object, object?>(), CancellationToken.None));

    public void Do(long player, Action<Call> work) => Do(player, call =>
    {
        work(call);
        return true;
    });

    /// <summary>Does the work while nobody else uses the database. After each password that has to be worked out it starts again.</summary>
    async Task<T> InTurn<T>(Func<IDbConnection, PasswordWork, T> work, Asker asker)
    {
        var passwords = new PasswordWork();
        while (true)
        {
            try
            {
                return database.Use(connection => work(connection, passwords));
            }
            catch (PasswordDue due)
            {
                await due.WorkOut(Guesses, asker);
            }
        }
    }

    (ResponseCode Code, byte[] Reply) Work(IDbConnection connection, SentCall sent, PasswordWork passwords)
    {
        try
        {
            (object? result, List<Push> pushes) = Result(connection, sent, passwords);
            return (ResponseCode.Ok, Reply(ResponseCode.Ok, result, pushes));
        }
        catch (Refusal refusal)
        {
            return (refusal.Code, Reply(refusal.Code, pushes: [.. refusal.Pushes]));
        }
        catch (BadCallException problem)
        {
            log.LogWarning("{Problem}", Line(problem));
        }
        catch (Exception problem) when (problem is not PasswordDue && !Disk.Refuses(problem))
        {
            log.LogError(problem, "{Call} failed", sent.Name);
        }
        return (ResponseCode.Unexpected, Reply(ResponseCode.Unexpected));
    }

    (object? Result, List<Push> Pushes) Result(IDbConnection connection, SentCall sent, PasswordWork passwords)
    {
        if (!answers.TryGetValue(sent.Name, out (Answer Answer, bool SignedIn) entry))
            throw new BadCallException($"No service answers {sent.Name}.");

        DateTimeOffset now = clock.GetUtcNow();
        var call = new Call(sent.Name, sent.Arguments, connection, editions, now)
        {
            Passwords = passwords, Uptime = clock.GetElapsedTime(0),
        };
        if (entry.SignedIn)
        {
            long player = call.Long(0);
            Sessions.Check(connection, player, call.Text(1), now);
            call = call with { Arguments = sent.Arguments[2..], Player = player };
        }
        return (entry.Answer(call), call.Pushes);
    }

    void Keep(IDbConnection connection, SentCall sent, byte[] reply)
    {
        DateTimeOffset now = clock.GetUtcNow();
        // Answers hold tokens and passwords, so they are kept as they would travel: enciphered.
        connection.Execute(
            "INSERT INTO answers (call, answer, at) VALUES (@Id, @answer, @at)",
            new { sent.Id, answer = cipher.Encipher(sent.Vector, reply), at = now.ToUnixTimeMilliseconds() });
        connection.Execute("DELETE FROM answers WHERE at < @oldest", new { oldest = (now - answersAreKept).ToUnixTimeMilliseconds() });
    }

    public static byte[] Reply(ResponseCode code, object? result = null, List<Push>? pushes = null) => JsonSerializer.SerializeToUtf8Bytes(
        new
        {
            code = (int)code,
            result,
            invoke = (pushes ?? []).Select(static push => new { method = push.Method, @params = push.Parameters }),
        },
        json);

    /// <summary>For the log. The message may quote what a caller has sent, of any length and with control characters.</summary>
    static string Line(Exception problem) =>
        string.Concat(problem.Message.Take(LongestLine).Select(static letter => char.IsControl(letter) ? ' ' : letter));

    static long Changes(IDbConnection connection) => connection.ExecuteScalar<long>("SELECT total_changes()");

    static int Number(string? header) => int.TryParse(header, out int number) ? number : 0;
}

/// <summary>A call as it came over the wire. Its id is the same for every sending of the same bytes.</summary>
sealed record SentCall(
    string Name, JsonElement[] Arguments, string Vector, byte[] Id, int ApiVersion, int ContentVersion, bool IgnoresContent);
