using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// Reads the cells of a table's row.
static class Row
{
    /// 0 for an empty cell.
    public static int Number(this JsonObject row, string column) => row[column]?.GetValue<int>() ?? 0;

    public static string Text(this JsonObject row, string column) => row[column]?.GetValue<string>() ?? "";
}
