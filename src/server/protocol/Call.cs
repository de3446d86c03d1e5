using System.Data;
using System.Text.Json;

namespace Glimmerix.Server;

/// <summary>One call while it is answered: what the client sent, and what the answer may touch.</summary>
sealed record Call(string Name, JsonElement[] Arguments, IDbConnection Database, Editions Editions, DateTimeOffset Now)
{
    /// <summary>More than the fullest inventory holds, and few enough that no call keeps the others waiting.</summary>
    public const int LongestList = 4096;

    public Catalogue Catalogue { get; private init; } = Editions.At(Now);

    public long NowMs => Now.ToUnixTimeMilliseconds();

    /// <summary>The game's days begin at midnight in Seoul.</summary>
    public static readonly TimeSpan Seoul = TimeSpan.FromHours(9);

    public DateOnly Today => DayOf(Now);

    public static DateOnly DayOf(DateTimeOffset time) => DateOnly.FromDateTime(time.ToOffset(Seoul).DateTime);

    /// <summary>The signed-in player; 0 in a call that is made without signing in.</summary>
    public long Player { get; init; }

    /// <summary>A clock that only runs forward, whatever the date is set to. The machine's next start sets it back.</summary>
    public TimeSpan Uptime { get; init; }

    public PasswordWork Passwords { get; init; } = new();

    /// <summary>Where everything is drawn from.</summary>
    public Random Random { get; init; } = Random.Shared;

    /// <summary>The same call for another player. Pushes are dropped unless they are for the caller.</summary>
    public Call For(long player) => this with { Player = player, Pushes = Player == 0 || Player == player ? Pushes : [] };

    /// <summary>The same call at another time, with the tables of that day. They have what is over by now.</summary>
    public Call At(long time)
    {
        var then = DateTimeOffset.FromUnixTimeMilliseconds(time);
        return this with { Now = then, Catalogue = Editions.At(then) };
    }

    /// <summary>Messages that travel with the answer.</summary>
    public List<Push> Pushes { get; private init; } = [];

    public void Push(string method, params object?[] parameters) => Pushes.Add(new Push(method, parameters));

    public void PushOnce(string method)
    {
        if (!Pushes.Exists(push => push.Method == method))
            Push(method);
    }

    public string Text(int index)
    {
        try
        {
            return Argument(index).ValueKind == JsonValueKind.Null ? "" : Argument(index).GetString()!;
        }
        catch (InvalidOperationException)
        {
            // No text at all, or one that ends in half a character.
            throw Unfit(index, "a text");
        }
    }

    public int Int(int index) => Argument(index) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out int number)
        ? number
        : throw Unfit(index, "a 32-bit number");

    public long Long(int index) => Argument(index) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt64(out long number)
        ? number
        : throw Unfit(index, "a 64-bit number");

    public double Fraction(int index) =>
        Argument(index) is { ValueKind: JsonValueKind.Number } value && value.TryGetDouble(out double number) && double.IsFinite(number)
            ? number
            : throw Unfit(index, "a number");

    /// <summary>False for an argument that was left out or is null.</summary>
    public bool Has(int index) => index < Arguments.Length && Arguments[index].ValueKind != JsonValueKind.Null;

    public bool Flag(int index) => Argument(index).ValueKind switch
    {
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => throw Unfit(index, "true or false"),
    };

    /// <summary>A list travels as one text that holds its JSON.</summary>
    public T[] List<T>(int index)
    {
        try
        {
            T[] list = JsonSerializer.Deserialize<T[]>(Text(index)) ?? [];
            return list.Length <= LongestList ? list : throw Unfit(index, $"a list of at most {LongestList}");
        }
        catch (Exception problem) when (problem is JsonException or InvalidOperationException)
        {
            throw Unfit(index, "a list");
        }
    }

    JsonElement Argument(int index) => index < Arguments.Length ? Arguments[index] : throw Unfit(index, "a value");

    BadCallException Unfit(int index, string wanted) => new($"{Name}: argument {index + 1} of {Arguments.Length} must be {wanted}.");
}

sealed record Push(string Method, params object?[] Parameters);

/// <summary>The client sent what no client of this version sends.</summary>
sealed class BadCallException(string message) : Exception(message);
