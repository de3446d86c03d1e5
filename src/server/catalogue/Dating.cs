using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Glimmerix.Server;

/// <summary>
/// Dates the rows of all tables from the clock, so that nothing runs out. A cell that begins with '=' is worked out each day:
///
///     =2024-03-01+18h         a fixed time, for what has ended or began long ago
///     =day+3d  =week+2w-1s    from the start of the present day, week or month
///
/// A row with a length in its column "~every" (3d, 4w, 1m) comes again and again. It is laid out, oldest round first, for the
/// running round, the two before it ("~past" says otherwise) and those of the next weeks, and its cells may also be:
///
///     =start+2d  =end-1s      from the start or the end of its round
///     =100+20*round           a code of its own in each round, the same in every table with that length
///     =start.year  =start.month
///
/// Codes are small, so "round" starts again after 120. The column "~round" gets the round's number, which never does.
/// Round 0 is the first there is.
/// </summary>
static partial class Dating
{
    /// <summary>How long a client may go on with the tables that it has. Rounds are laid out that far ahead.</summary>
    public static readonly TimeSpan Reach = TimeSpan.FromDays(35);

    const int PastRounds = 2;
    const int RoundCodes = 120;

    public static bool IsDated(List<JsonObject> rows) =>
        rows.Exists(static row => row.Has("~every") || row.Any(static cell => FormulaOf(cell.Value) is not null));

    public static List<JsonObject> LayOut(string table, List<JsonObject> rows, Period today)
    {
        try
        {
            return
            [
                .. rows.SelectMany(row => RoundsOf(row, today), (row, round) => (Row: WorkOut(row, today, round), round?.Start))
                    .OrderBy(static dated => dated.Start)
                    .Select(static dated => dated.Row),
            ];
        }
        catch (FormatException problem)
        {
            throw new ContentException($"{table}: {problem.Message}");
        }
    }

    /// <summary>All codes that a written row will ever have.</summary>
    public static IEnumerable<int> CodesOf(JsonObject row) =>
        (row["code32"] ?? row["code64"] ?? row["code"]) is not { } cell ? []
        : FormulaOf(cell) is { } formula && Code().IsMatch(formula)
            ? Enumerable.Range(0, RoundCodes).Select(round => CodeIn(formula, round))
        : int.TryParse($"{cell}", out int code) ? [code] : [];

    static IEnumerable<Period?> RoundsOf(JsonObject row, Period today)
    {
        if (row.Text("~every") is not { Length: > 0 } every)
            return [null];

        var length = Stretch.Parse(every);
        int past = row.Has("~past") ? row.Number("~past") : PastRounds;
        int first = Math.Max(0, Period.Of(today.Start, length).Number - past);
        int last = Period.Of(today.End + Reach, length).Number;
        return Enumerable.Range(first, last - first + 1).Select(number => (Period?)Period.Numbered(number, length));
    }

    static JsonObject WorkOut(JsonObject written, Period today, Period? round)
    {
        var row = (JsonObject)written.DeepClone();
        foreach ((string column, JsonNode? cell) in written)
            // Parsing makes it a number that can be read as an int or as a long.
            if (FormulaOf(cell) is { } formula)
                row[column] = JsonNode.Parse($"{Value(formula, today, round)}");
        if (round is { } own)
            row["~round"] = own.Number;
        return row;
    }

    static long Value(string formula, Period today, Period? round)
    {
        if (round is { } own)
        {
            if (formula is "start.year")
                return own.Start.Year;
            if (formula is "start.month")
                return own.Start.Month;
            if (Code().IsMatch(formula))
                return CodeIn(formula, own.Number);
        }
        return Moment.Parse(formula, name => name switch
        {
            "day" => today.Start,
            "week" => Period.Week(today.Start).Start,
            "month" => Period.Month(today.Start).Start,
            "start" => round?.Start,
            "end" => round?.End,
            _ => null,
        }).ToUnixTimeMilliseconds();
    }

    static int CodeIn(string formula, int round)
    {
        GroupCollection parts = Code().Match(formula).Groups;
        return int.Parse(parts[1].Value) + (parts[2].Success ? int.Parse(parts[2].Value) : 1) * (round % RoundCodes);
    }

    static string? FormulaOf(JsonNode? cell) =>
        cell is JsonValue value && value.TryGetValue<string>(out string? text) && text is ['=', _, ..] ? text[1..] : null;

    [GeneratedRegex(@"^(\d+)\+(?:(\d+)\*)?round$")]
    private static partial Regex Code();
}
