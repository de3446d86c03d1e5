using System.Data;
using System.Text.Json;

namespace Glimmerix.Server;

/// One call while it is answered: what the client sent, and what the answer may touch.
sealed record Call(string Name, JsonElement[] Arguments, IDbConnection Database, Catalogue Catalogue, DateTimeOffset Now)
{
    /// More than the fullest inventory holds, and few enough that no call keeps the others waiting.
    public const int LongestList = 4096;

    public long NowMs => Now.ToUnixTimeMilliseconds();

    /// The game's days begin at midnight in Seoul.
    public static readonly TimeSpan Seoul = TimeSpan.FromHours(9);

    public DateOnly Today => DayOf(Now);

    public static DateOnly DayOf(DateTimeOffset time) => DateOnly.FromDateTime(time.ToOffset(Seoul).DateTime);

    /// The signed-in player; 0 in a call that is made without signing in.
    public long Player { get; init; }

    /// Where everything is drawn from.
    public Random Random { get; init; } = Random.Shared;

    /// The same call, acting on another player. What is pushed for someone else than the caller goes nowhere.
    public Call For(long player) => this with { Player = player, Pushes = Player == 0 || Player == player ? Pushes : [] };

    /// Messages that travel with the answer.
    public List<Push> Pushes { get; private init; } = [];

    public void Push(string method, params object?[] parameters) => Pushes.Add(new Push(method, parameters));

    public void PushOnce(string method)
    {
        if (!Pushes.Exists(push => push.Method == method)) Push(method);
    }

    public string Text(int index) => Argument(index).ValueKind switch
    {
        JsonValueKind.String => Argument(index).GetString()!,
        JsonValueKind.Null => "",
        _ => throw Unfit(index, "a text"),
    };

    public int Int(int index) => Argument(index) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out var number)
        ? number
        : throw Unfit(index, "a 32-bit number");

    public long Long(int index) => Argument(index) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt64(out var number)
        ? number
        : throw Unfit(index, "a 64-bit number");

    public double Fraction(int index) =>
        Argument(index) is { ValueKind: JsonValueKind.Number } value && value.TryGetDouble(out var number) && double.IsFinite(number)
            ? number
            : throw Unfit(index, "a number");

    /// False for an argument that was left out or is null.
    public bool Has(int index) => index < Arguments.Length && Arguments[index].ValueKind != JsonValueKind.Null;

    public bool Flag(int index) => Argument(index).ValueKind switch
    {
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => throw Unfit(index, "true or false"),
    };

    /// A list travels as one text that holds its JSON.
    public T[] List<T>(int index)
    {
        try
        {
            var list = JsonSerializer.Deserialize<T[]>(Text(index)) ?? [];
            return list.Length <= LongestList ? list : throw Unfit(index, $"a list of at most {LongestList}");
        }
        catch (JsonException)
        {
            throw Unfit(index, "a list");
        }
    }

    JsonElement Argument(int index) => index < Arguments.Length ? Arguments[index] : throw Unfit(index, "a value");

    BadCallException Unfit(int index, string wanted) => new($"{Name}: argument {index + 1} of {Arguments.Length} must be {wanted}.");
}

sealed record Push(string Method, params object?[] Parameters);

/// The client sent what no client of this version sends.
sealed class BadCallException(string message) : Exception(message);
