using System.Text.Json;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>
/// A table as people write it: tabs between the columns, their names in the first line, notes after a '#'.
/// A cell holds JSON; a text needs no quotes unless it would read as a number, a list or a truth value.
/// An empty cell leaves the member out. Columns named after a language hold plain text, with \n for a new line.
/// </summary>
static class TextTable
{
    static readonly HashSet<string> languages = [.. Tongue.All.Select(static tongue => tongue.Column)];

    public static bool IsLanguage(string column) => languages.Contains(column);

    public static List<JsonObject> Read(string path) => [.. ReadLines(path).Select(static line => line.Row)];

    public static string[] ReadColumns(string path) => Lines(path).First(HasCells).Split('\t');

    /// <summary>Each row with the number of its line.</summary>
    public static IEnumerable<(int Line, JsonObject Row)> ReadLines(string path)
    {
        string[]? columns = null;
        int number = 0;
        foreach (string line in Lines(path))
        {
            number++;
            if (!HasCells(line))
                continue;
            string[] cells = line.Split('\t');
            if (columns is null)
            {
                columns = cells;
                continue;
            }
            if (cells.Length > columns.Length)
                throw new ContentException($"{path}, line {number} has {cells.Length} cells for {columns.Length} columns.");

            var row = new JsonObject();
            for (int i = 0; i < cells.Length; i++)
                if (cells[i].Length > 0)
                    row.Add(columns[i], IsLanguage(columns[i]) ? cells[i].Replace("\\n", "\n") : Value(cells[i]));
            if (Array.Find(columns, column => IsLanguage(column) && !row.ContainsKey(column)) is { } empty)
                throw new ContentException($"{path}, line {number} has no {empty}. Between two columns stands one tab, "
                    + "also after an empty cell.");
            yield return (number, row);
        }
    }

    // Spreadsheets end lines with tabs for columns that are empty everywhere.
    static IEnumerable<string> Lines(string path) => File.ReadLines(path).Select(static line => line.TrimEnd('\t'));

    static bool HasCells(string line) => line is not ("" or ['#', ..]);

    static JsonNode? Value(string cell)
    {
        if (cell[0] is not ('"' or '[' or '{' or '-' or 't' or 'f' or 'n' or >= '0' and <= '9'))
            return cell;
        try
        {
            return JsonNode.Parse(cell);
        }
        catch (JsonException)
        {
            return cell;
        }
    }
}

/// <summary>The content folder holds something that cannot be served.</summary>
sealed class ContentException(string message) : Exception(message);
