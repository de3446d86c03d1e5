using System.Data;
using System.Text.Json;

namespace Glimmerix.Server;

/// One call while it is answered: what the client sent, and what the answer may touch.
sealed class Call(string name, JsonElement[] arguments, IDbConnection database, Catalogue catalogue, DateTimeOffset now)
{
    /// More than the fullest inventory holds, and few enough that no call keeps the others waiting.
    public const int LongestList = 4096;

    public string Name => name;
    public IDbConnection Database => database;
    public Catalogue Catalogue => catalogue;
    public DateTimeOffset Now => now;
    public long NowMs => now.ToUnixTimeMilliseconds();

    /// The game's days begin at midnight in Seoul.
    public static readonly TimeSpan Seoul = TimeSpan.FromHours(9);

    public DateOnly Today => DayOf(now);

    public static DateOnly DayOf(DateTimeOffset time) => DateOnly.FromDateTime(time.ToOffset(Seoul).DateTime);

    /// The signed-in player; 0 in a call that is made without signing in.
    public long Player { get; init; }

    /// Messages that travel with the answer.
    public List<Push> Pushes { get; } = [];

    public void Push(string method, params object?[] parameters) => Pushes.Add(new Push(method, parameters));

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
    public bool Has(int index) => index < arguments.Length && arguments[index].ValueKind != JsonValueKind.Null;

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

    JsonElement Argument(int index) => index < arguments.Length ? arguments[index] : throw Unfit(index, "a value");

    BadCallException Unfit(int index, string wanted) => new($"{name}: argument {index + 1} of {arguments.Length} must be {wanted}.");
}

sealed record Push(string Method, params object?[] Parameters);

/// The client sent what no client of this version sends.
sealed class BadCallException(string message) : Exception(message);
