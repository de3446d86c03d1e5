using System.Reflection;
using System.Text.RegularExpressions;

namespace Glimmerix.Server;

/// <summary>
/// What the game reads of each table: the columns of its rows with their types. The sources of these rows are part of this program
/// as text, since the two share no code.
/// </summary>
static partial class GameRows
{
    static readonly Dictionary<string, GameRow> rows = Read();

    static readonly Dictionary<string, Dictionary<string, string>> columns =
        rows.ToDictionary(static row => row.Key, static row => row.Value.WithBases().SelectMany(static row => row.Own).ToDictionary());

    /// <summary>None for a table that only the server knows.</summary>
    public static Dictionary<string, string>? Columns(string table) => columns.GetValueOrDefault(table);

    static Dictionary<string, GameRow> Read()
    {
        var rows = new Dictionary<string, GameRow>();
        Assembly program = typeof(GameRows).Assembly;
        foreach (string name in program.GetManifestResourceNames().Where(static name => name.StartsWith("rows/", StringComparison.Ordinal)))
        {
            using var source = new StreamReader(program.GetManifestResourceStream(name)!);
            GameRow? row = null;
            foreach (Match found in Declaration().Matches(source.ReadToEnd()))
                if (found.Groups["row"] is { Success: true } head)
                    rows.Add(head.Value, row = new GameRow(found.Groups["base"].Value, []));
                else
                    foreach (string column in found.Groups["columns"].Value.Split(',', StringSplitOptions.TrimEntries))
                        row?.Own.Add(column, found.Groups["type"].Value);
        }
        return rows;
    }

    sealed record GameRow(string Base, Dictionary<string, string> Own)
    {
        public IEnumerable<GameRow> WithBases()
        {
            for (GameRow? row = this; row is not null; row = rows.GetValueOrDefault(row.Base))
                yield return row;
        }
    }

    [GeneratedRegex(
        """
        ^public\ (?:abstract\ |sealed\ )?class\ (?<row>\w+)(?:\ :\ (?<base>\w+))?
        |^\ {4}public\ (?<type>\S+)\ (?<columns>[\w,\s]+?)(?:\ \{\ get;\ set;\ \}|;)
        """, RegexOptions.Multiline | RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Declaration();
}
