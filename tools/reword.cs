#!/usr/bin/env dotnet
// Changes English texts everywhere: where they are written, and in their translations, which go by them. It names the tests that
// may look for them. It also copies the texts that are packed with the game (locale_builtin.csv), so run it after other changes, too.
//
//   tools/reword.cs [LIST]
//
// Each line of the list holds an old text, a tab and the new one. If several texts read alike and only one is to change,
// its number and a tab come first.
using System.Text.RegularExpressions;
using Microsoft.VisualBasic.FileIO;

const string Locale = "src/server/content/locale", Packed = "assets/Data/locale_builtin.csv";
string[] list = args.Length > 0 ? File.ReadAllLines(args[0]) : [];
Directory.SetCurrentDirectory($"{AppContext.GetData("EntryPointFileDirectoryPath")}/..");

string[] texts = [.. Directory.GetFiles(Locale, "*.tsv").Where(file => File.ReadLines(file).Any(line => line.EndsWith("\tenUS")))];
string[] translations = Directory.GetFiles($"{Locale}/translations");

foreach (string line in list)
{
    string[] cells = line.Split('\t');
    if (cells.Length < 2)
        continue;
    string code = cells.Length > 2 ? cells[0] : "";
    string old = cells[^2];
    string now = cells[^1];

    int changed = 0;
    foreach (string file in texts)
        Rewrite(file, row =>
        {
            if (row is not [_, _, var english] || english != old || (code != "" && code != row[0]))
                return [row];
            changed++;
            return [[row[0], row[1], now]];
        });
    if (changed == 0)
        Console.WriteLine($"No text reads \"{old}\".");
    if (changed == 0 || old == now)
        continue;

    // Another text may have had the same words, or may already have the new ones.
    bool isLeft = texts.SelectMany(Rows).Any(row => row[^1] == old);
    foreach (string file in translations)
    {
        HashSet<string> known = [.. Rows(file).Where(row => row[1] == now).Select(row => row[0])];
        Rewrite(file, row =>
        {
            if (row[1] != old || (row[0] != "" && code != "" && row[0] != code))
                return [row];
            string[][] renamed = known.Contains(row[0]) ? [] : [[row[0], now, row[2]]];
            return isLeft && row[0] == "" ? [row, .. renamed] : renamed;
        });
    }
    if (!isLeft)
        ShareAs(old, now);

    foreach (string file in Directory.GetFiles("tests", "*.cs", System.IO.SearchOption.AllDirectories))
        foreach ((int number, string source) in File.ReadLines(file).Index())
            if (source.Contains($"\"{old}\""))
                Console.WriteLine($"{file}:{number + 1} says \"{old}\": if it means this text, change it to \"{now}\".");
}

Pack();

static IEnumerable<string[]> Rows(string file) =>
    File.ReadLines(file).Where(line => line.Contains('\t') && !line.StartsWith('#')).Select(line => line.Split('\t'));

static void Rewrite(string file, Func<string[], string[][]> change)
{
    string[] old = File.ReadAllLines(file);
    string[] now = [.. old.SelectMany(line => line == "" || line.StartsWith('#') ? [line]
        : change(line.Split('\t')).Select(row => string.Join('\t', row)))];
    if (!now.SequenceEqual(old))
        File.WriteAllText(file, string.Join('\n', now) + "\n");
}

// Two texts that now have the same English share one translation.
static void ShareAs(string old, string now)
{
    const string Shared = $"{Locale}/shared.txt";
    string[] lines = File.ReadAllLines(Shared);
    File.WriteAllLines(Shared,
    [
        lines[0],
        .. from row in lines.Skip(1).Select(line => line.Split('\t'))
           group row[1..] by row[0] == old ? now : row[0] into same
           orderby same.Key.ToUpperInvariant()
           select string.Join('\t', [same.Key, .. same.SelectMany(meanings => meanings).Distinct()]),
    ]);
}

void Pack()
{
    var written = texts.SelectMany(Rows).GroupBy(row => row[0]).ToDictionary(same => same.Key, same => same.First());
    Dictionary<string, Dictionary<(string, string), string>> translated = translations.ToDictionary(
        file => Path.GetFileNameWithoutExtension(file),
        file => Rows(file).ToDictionary(row => (row[0], row[1]), row => row[2]));

    using var reader = new TextFieldParser(Packed) { Delimiters = [","], TrimWhiteSpace = false };
    List<string[]> rows = [];
    while (reader.ReadFields() is { } row)
        rows.Add(row);
    reader.Close();

    foreach (string[] row in rows.Skip(3))
        if (written.TryGetValue(row[1], out string[]? text))
            for (int i = 2; i < row.Length; i++)
                row[i] = rows[1][i] switch
                {
                    "koKR" => text.Length > 2 ? text[1] : "",
                    "enUS" => text[^1],
                    var language => Translation(translated[language], text[0], text[^1]),
                };
    File.WriteAllText(Packed, string.Concat(rows.Select(row => string.Join(',', row.Select(Quoted)) + "\n")));

    static string Translation(Dictionary<(string, string), string> texts, string code, string english) =>
        (texts.GetValueOrDefault((code, english)) ?? texts.GetValueOrDefault(("", english), ""))
            is var text && text == "=" ? english : text;
    static string Quoted(string cell) => Regex.IsMatch(cell, "[,\"]") ? $"\"{cell.Replace("\"", "\"\"")}\"" : cell;
}
