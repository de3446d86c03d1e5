using System.Text.Json;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>Reads the cells of a table's row.</summary>
static class Row
{
    /// <summary>The columns of all tables.</summary>
    static readonly Lazy<HashSet<string>> columns = new(static () =>
        [.. Tables.Files(Path.Combine(AppContext.BaseDirectory, "content")).SelectMany(TextTable.ReadColumns)]);

    /// <summary>Null if it is empty. To ask for a column that no table has is a slip in the code.</summary>
    public static JsonNode? Cell(this JsonObject row, string column) =>
        row[column] ?? (columns.Value.Contains(column) ? null : throw new ArgumentException($"No table has a column {column}."));

    public static bool Has(this JsonObject row, string column) => row.Cell(column) != null;

    public static int Code(this JsonObject row) => (row["code32"] ?? row["code64"] ?? row["code"])?.GetValue<int>() ?? 0;

    /// <summary>0 for an empty cell.</summary>
    public static int Number(this JsonObject row, string column) => row.Cell(column)?.GetValue<int>() ?? 0;

    public static double Fraction(this JsonObject row, string column) => row.Cell(column)?.GetValue<double>() ?? 0;

    public static bool Flag(this JsonObject row, string column) => row.Cell(column)?.GetValue<bool>() ?? false;

    public static string Text(this JsonObject row, string column) => row.Cell(column)?.GetValue<string>() ?? "";

    /// <summary>A list of numbers, or a text that holds one.</summary>
    public static int[] Numbers(this JsonObject row, string column) => row.Cell(column) switch
    {
        JsonArray list => list.Deserialize<int[]>(JsonSerializerOptions.Web)!,
        JsonValue text => JsonSerializer.Deserialize<int[]>(text.GetValue<string>(), JsonSerializerOptions.Web)!,
        _ => [],
    };

    public static DateTimeOffset? Time(this JsonObject row, string column) =>
        row.Cell(column) is { } cell ? DateTimeOffset.FromUnixTimeMilliseconds(cell.GetValue<long>()) : null;

    /// <summary>Without a start it has always run, without an end it never stops.</summary>
    public static bool RunsAt(this JsonObject row, DateTimeOffset time) =>
        !(time < row.Time("timeStartAt") || time >= row.Time("timeEndAt"));
}
