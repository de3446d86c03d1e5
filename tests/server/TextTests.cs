/*
 * Holds the game's texts against everything that refers to them: code constants, popups, other
 * content tables, translation files, the packed CSV, the icon drawings and the game's source.
 * Shared static fields are loaded once, in the order they are written, so tables must stand before
 * texts and folder before written. The tests mostly build a query of offenders and assert that it
 * is empty, so that a failure lists what to mend. At the end stand the helpers that pull numbers
 * out of constants and rows, and the patterns.
 */
using System.Reflection;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Glimmerix.Server;
using Glimmerix.Storage;
using Microsoft.VisualBasic.FileIO;

namespace Glimmerix.Tests;

/// <summary>The texts of the content folder, held against the codes that the game asks for.</summary>
public partial class TextTests
{
    // Addresses of store pages. The game is in no store.
    static readonly int[] addresses = [LocaleCodes.MARKET_URL_APPSTORE, LocaleCodes.MARKET_URL_GOOGLEPLAY];

    // The game counts these up from a first code: the numbers of sort orders are those of the song list.
    static readonly int[] sortOrders = [0, 1, 2, 3, 4, 5, 100, 101, 102, 103, 104, 105, 150, 151, 200, 201, 202, 300, 301, 302];

    // Unlinking a Quorva account has texts without names.
    static readonly int[] nameless = [10700140, 30101001, 114004006, 114004007, 114004008, 114004009, 114004010];

    static readonly string[] languages = [.. Tongue.All.Select(tongue => tongue.Column)];

    /// <summary>
    /// Read as the server reads it, from the content folder beside the test assembly; folder below
    /// points into the repository instead.
    /// </summary>
    static readonly Dictionary<string, List<JsonObject>> tables =
        Glimmerix.Server.Tables.Read(Path.Combine(AppContext.BaseDirectory, "content"));

    static readonly string folder = TestProcess.InRepository("src/server/content/locale");

    /// <summary>
    /// Keeps each row with its file, including rows that share a number, so that failures can name
    /// the file. Ordinal order makes those messages alike on every machine.
    /// </summary>
    static readonly (string File, JsonObject Row)[] written =
    [
        .. from file in Directory.EnumerateFiles(folder, "*.tsv").Order(StringComparer.Ordinal)
           from row in TextTable.Read(file)
           select (Path.GetFileName(file), row),
    ];

    /// <summary>
    /// DistinctBy keeps the first row of a number. Without it a duplicate would throw here and take
    /// every test of the class down, instead of being reported by ANumberStandsForOneText.
    /// </summary>
    static readonly Dictionary<int, JsonObject> texts =
        tables["LocaleData"].DistinctBy(row => row.Number("code32")).ToDictionary(row => row.Number("code32"));

    [Fact]
    public void EveryCodeOfTheGameHasItsTexts()
    {
        // Header pictures are the same in every language.
        bool IsWritten((string Name, int Number) code) => Has(code.Number, "enUS")
            && (Has(code.Number, "koKR") || code.Name.EndsWith("_ICON", StringComparison.Ordinal));
        Assert.Empty(
            from code in Codes(typeof(LocaleCodes))
            where !addresses.Contains(code.Number) && !IsWritten(code)
            select $"{code.Name} = {code.Number}");

        // Throws if two popups share a number. After that each popup constant needs a row, and
        // each number that a popup refers to needs a text.
        var popups = tables["LocalePopupData"].ToDictionary(row => row.Number("code32"));
        Assert.Empty(Codes(typeof(PopupCodes)).Select(code => code.Number).Except(popups.Keys));
        Assert.Empty(popups.Values.SelectMany(Parts).Except(texts.Keys));

        // A row with an empty cell counts as lacking the text, just like a missing row.
        static bool Has(int code, string language) => texts.TryGetValue(code, out JsonObject? row) && row.Text(language).Length > 0;
        // Skips the first number of the row, which is the popup's own code and not that of a text.
        static IEnumerable<int> Parts(JsonObject popup) => Numbers(popup).Skip(1);
    }

    [Fact]
    public void ANumberStandsForOneText()
    {
        // The key includes whether the row has language columns, so a text and another kind of row
        // may share a number; only two rows of the same kind clash.
        IEnumerable<string> taken =
            from entry in written
            group entry.File by (Code: entry.Row.Code(), IsText: IsText(entry.Row)) into same
            where same.Count() > 1
            select $"{same.Key.Code} is taken: {string.Join(" and ", same)}; the next free number is {Next(same.Key)}";
        Assert.True(!taken.Any(), string.Join('\n', taken));

        static bool IsText(JsonObject row) => row.Any(cell => TextTable.IsLanguage(cell.Key));
        // Counts up from the taken number to the first that is free for the same kind: if 500 and
        // 501 are taken, it answers 502. The length of the range keeps its last number within int.
        static int Next((int Code, bool IsText) taken) =>
            Enumerable.Range(taken.Code, int.MaxValue - taken.Code)
                .First(code => !written.Any(entry => entry.Row.Code() == code && IsText(entry.Row) == taken.IsText));
    }

    /// <summary>Translations go by the English words, so a second meaning would take over those of the first.</summary>
    [Fact]
    public void EnglishWordsWithTwoMeaningsAreTranslatedApart()
    {
        // Each line holds the English words and then, after tabs, the Korean texts that may share
        // one translation.
        var alike = File.ReadLines(Path.Combine(folder, "shared.txt")).Select(line => line.Split('\t'))
            .ToDictionary(words => words[0], words => words[1..]);
        // Counts the translation rows that carry a code, over all files together.
        var ownRows = Directory.EnumerateFiles(Path.Combine(folder, "translations")).SelectMany(TextTable.Read)
            .CountBy(row => row.Code()).ToDictionary();

        // English and Korean stand in the row itself, so with ten languages a text with eight rows
        // under its own code is translated apart and drops out. The rest is grouped by English
        // words, and a group is reported if it has several Korean texts of which at least one is
        // not listed in shared.txt.
        IEnumerable<string> mixed =
            from entry in written
            where entry.Row.ContainsKey("koKR") && ownRows.GetValueOrDefault(entry.Row.Code()) < languages.Length - 2
            group entry by entry.Row.Text("enUS") into same
            let meanings = same.DistinctBy(entry => entry.Row.Text("koKR")).ToArray()
            where meanings.Length > 1 && meanings.Any(entry => !alike.GetValueOrDefault(same.Key, []).Contains(entry.Row.Text("koKR")))
            select $"\"{same.Key}\": "
                + string.Join(", ", meanings.Select(entry => $"{entry.Row.Text("koKR")} ({entry.Row.Code()} in {entry.File})"));
        Assert.True(!mixed.Any(), "These English words stand for several Korean ones. Give one of them rows with its code in each file of "
            + $"translations/ or, where one translation fits all, name them in shared.txt:\n{string.Join('\n', mixed)}");
    }

    [Fact]
    public void EveryTextHasAllTenLanguages()
    {
        // Rows without a koKR column are header pictures, which are the same in every language.
        IEnumerable<string> lacking =
            from text in texts.Where(text => text.Value.ContainsKey("koKR"))
            let missing = languages.Where(language => text.Value.Text(language).Length == 0).ToArray()
            where missing.Length > 0
            select $"{text.Key} \"{text.Value.Text("enUS")}\" lacks {string.Join(", ", missing)}";
        Assert.True(!lacking.Any(), $"Add to src/server/content/locale/translations:\n{string.Join('\n', lacking)}");
    }

    [Fact]
    public void NoTranslationIsLeftWithoutItsText()
    {
        // Each text is entered twice, under 0 and under its own code. A translation row without a
        // code thus matches by its English words alone, while one with a code must fit both the
        // code and the words.
        HashSet<(int, string)> known = [.. texts.SelectMany(text => new[] { 0, text.Key }.Select(code => (code, text.Value.Text("enUS"))))];
        IEnumerable<string> left =
            from file in Directory.EnumerateFiles(TestProcess.InRepository("src/server/content/locale/translations"))
            from row in TextTable.Read(file)
            where !known.Contains((row.Code(), row.Text("enUS")))
            select $"{Path.GetFileName(file)}: {row.Text("enUS")}";
        Assert.True(!left.Any(), $"No text says this in English any more:\n{string.Join('\n', left)}");
    }

    [Fact]
    public void TheGameCallsItsTextsAndPopupsByName()
    {
        // Files with Codes. in their name define the constants and are left out. A long number
        // counts only if it is the code of a text; at nine digits at most, int.Parse cannot
        // overflow.
        IEnumerable<string> bare =
            from file in Directory.EnumerateFiles(TestProcess.InRepository("src/game"), "*.cs", System.IO.SearchOption.AllDirectories)
            where !Path.GetFileName(file).Contains("Codes.", StringComparison.Ordinal)
            from line in File.ReadLines(file)
            where BareCode().IsMatch(line) || LongNumber().Matches(line).Any(number => texts.ContainsKey(int.Parse(number.Value)))
            select $"{Path.GetFileName(file)}: {line.Trim()}";
        Assert.Empty(bare);
    }

    [Fact]
    public void AllLanguagesHaveTheSamePlaceholdersAndCloseTheirTags()
    {
        foreach ((int code, JsonObject row) in texts)
        {
            // The first cell is the code; the others must all be strings, or GetValue throws.
            string[] versions = row.Skip(1).Select(cell => cell.Value!.GetValue<string>()).ToArray();
            Assert.True(versions.Select(Placeholders).Distinct().Count() == 1, $"{code}: the placeholders differ between languages");
            foreach (string text in versions)
            {
                // Called only for its exception: a stray or unclosed brace throws here, before a
                // player's language could make formatting fail.
                CompositeFormat.Parse(text);
                (string Name, bool Closes)[] tags =
                    [.. Tag().Matches(text).Select(tag => (tag.Groups[2].Value, tag.Groups[1].Length > 0))];
                // Half of the tags of each name must be closing ones: <b>a</b> has two tags and
                // one closes, while <b>a has one and none closes.
                Assert.True(
                    tags.GroupBy(tag => tag.Name).All(same => same.Count(tag => tag.Closes) * 2 == same.Count()),
                    $"{code}: a tag stays open in \"{text}\"");
            }
        }

        // Sorted and without repeats, because languages may order or repeat placeholders
        // differently: "{1} of {0}" and "{0}: {1}" both give "0 1".
        static string Placeholders(string text) =>
            string.Join(' ', Placeholder().Matches(text).Select(place => place.Groups[1].Value).Distinct().Order());
    }

    [Fact]
    public void NobodyKeepsATextThatNobodyShows()
    {
        var config = tables["GameConfigData"].ToDictionary(row => row.Number("code32"), row => row.Number("integerValue"));
        // Collects all codes that can be shown: constants, numbers found anywhere in other tables,
        // and codes that the game computes. The tips run on from a first code for as many as the
        // configuration says. Help texts run on from each HELP_ constant to the first gap, at most
        // 100. Sort orders and music types are added to a base number, so type 3 stands for
        // 10400003.
        HashSet<int> shown =
        [
            .. Codes(typeof(LocaleCodes)).Concat(Codes(typeof(LetterTexts))).Select(code => code.Number),
            .. tables.Where(table => table.Key != "LocaleData").SelectMany(table => table.Value).SelectMany(Numbers),
            .. Enumerable.Range(LocaleCodes.LOADING_TIP_TEXT1, config[27001]),
            .. Enumerable.Range(LocaleCodes.LOADING_TIP_STAR_TEXT1, config[27003]),
            .. Enumerable.Range(LocaleCodes.MUSIC_BATTLE_TIP_TEXT1, config[60018]),
            .. Codes(typeof(LocaleCodes)).Where(code => code.Name.StartsWith("HELP_", StringComparison.Ordinal))
                .SelectMany(help => Enumerable.Range(help.Number, 100).TakeWhile(texts.ContainsKey)),
            .. sortOrders.Select(order => LocaleCodes.INFO_MUSIC_NEW_SONG + order),
            .. tables["MusicData"].SelectMany(song => song.Text("musicType").Split(',')).Select(type => 10400000 + int.Parse(type)),
            .. nameless,
        ];
        Assert.Empty(texts.Keys.Except(shown));
    }

    [Fact]
    public void TextsPackedWithTheGameAreThoseOfTheServer()
    {
        // Spaces at the ends of a cell belong to the text and must be compared too.
        using var packed = new TextFieldParser(TestProcess.InRepository("assets/Data/locale_builtin.csv"))
        { Delimiters = [","], TrimWhiteSpace = false };
        // Of the three records before the texts only the second is used: it names the columns.
        packed.ReadFields();
        string[] columns = packed.ReadFields()!;
        packed.ReadFields();
        while (packed.ReadFields() is { } cells)
        {
            int code = int.Parse(cells[1]);
            if (addresses.Contains(code))
                continue;
            // Languages begin at the third column, and the header gives the name under which the
            // server's row has the same text. The file writes a line break as a backslash and an
            // n. The code is part of both sides so that a failure shows it.
            for (int i = 2; i < columns.Length; i++)
                Assert.Equal((code, texts[code].Text(columns[i])), (code, cells[i].Replace("\\n", "\n")));
        }
    }

    /// <summary>The system begins their lines on the left, where other letters, or a full stop, would stand in the wrong place.</summary>
    [Fact]
    public void ArabicInTheSystemsOwnMessagesRunsOneWay() =>
        Assert.All(
            [LocaleCodes.GAME_CANNOT_RUN, LocaleCodes.WINDOW_CANNOT_OPEN, LocaleCodes.GAME_HANGS],
            static code => Assert.DoesNotMatch(@"[A-Za-z]|\.$", texts[code].Text("arAR")));

    [Fact]
    public void HeaderPicturesAreDrawn()
    {
        string drawings = File.ReadAllText(TestProcess.InRepository("assets/art/icons.svg"));
        // A row without Korean is a header picture, and its English cell is the id of a drawing.
        IEnumerable<string> icons = texts.Values.Where(text => !text.ContainsKey("koKR")).Select(text => text.Text("enUS")).Distinct();
        Assert.All(icons, icon => Assert.Contains($"id=\"{icon}\"", drawings));
    }

    /// <summary>
    /// GetRawConstantValue throws for anything but a constant, and the cast for anything but an
    /// int, so these lists may hold only public const int fields.
    /// </summary>
    static IEnumerable<(string Name, int Number)> Codes(Type list) =>
        list.GetFields(BindingFlags.Public | BindingFlags.Static).Select(code => (code.Name, (int)code.GetRawConstantValue()!));

    /// <summary>
    /// Finds digits inside strings too, so a cell with "12,34" gives 12 and 34. A null cell gives
    /// nothing, and a number too large for int gives 0 instead of an exception.
    /// </summary>
    static IEnumerable<int> Numbers(JsonObject row) =>
        from cell in row
        from number in Number().Matches(cell.Value?.ToJsonString() ?? "")
        select int.TryParse(number.Value, out int code) ? code : 0;

    /// <summary>
    /// Captures only the index, so {0} and {0:N0} count as the same placeholder.
    /// </summary>
    [GeneratedRegex(@"\{(\d+)")]
    private static partial Regex Placeholder();

    /// <summary>
    /// Group 1 is the slash of a closing tag and group 2 the name. The word boundary keeps
    /// &lt;big&gt; from being read as b, while &lt;color=red&gt; still matches.
    /// </summary>
    [GeneratedRegex("<(/?)(b|i|size|color)\\b[^>]*>")]
    private static partial Regex Tag();

    /// <summary>
    /// A digit straight after the bracket means that the call is given a number instead of a named
    /// constant.
    /// </summary>
    [GeneratedRegex(@"\b(MakeSimplePopupParam|OpenLocalePopup\w*|LocalePopupControl\.Find|LocaleControl\.GetString\w*)\(\d")]
    private static partial Regex BareCode();

    /// <summary>
    /// The look-behind leaves out the tails of identifiers and the decimals of fractions; the
    /// boundary at the end leaves out longer numbers and those with a suffix.
    /// </summary>
    [GeneratedRegex(@"(?<![\w.])\d{7,9}\b")]
    private static partial Regex LongNumber();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
