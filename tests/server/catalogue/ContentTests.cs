/*
 * Runs the proofreader over the shipped tables, which must pass, and over copies with one planted
 * slip, which must fail with a message naming the table, the line and often a remedy. For a slip,
 * the tables are copied into a temporary folder, one text is replaced there, and the expected line
 * numbers are counted from the edited text. Proofread joins the tables under test with the shipped
 * drawings. The remaining tests call the table reader, the picture list and the column reader
 * directly, the last with the sample records at the end.
 */
using System.Text.Json.Nodes;
using Glimmerix.Net;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>What the server says about mistakes in tables, and that ours have none. Some seconds are enough: no server starts.</summary>
public sealed class ContentTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case, so every planted slip has a folder of its own and
    /// can't show up in another case.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// There is no assertion: ReadCells throws a ContentException when it finds a slip, and that
    /// alone fails the test.
    /// </summary>
    [Fact]
    public void TheTablesHaveNoSlip() => Proofread(Path.Combine(AppContext.BaseDirectory, "content"));

    /// <param name="told">With {0} for the line of the slip, and {1} for the first line that has the wrong text.</param>
    [Theory]
    [InlineData("tables/store/RecommendStoreData", "FreeHeadphone 15", "FreeHeadfone 15",
        "line {0}, ~goods: 'FreeHeadfone 15' names no goods. Is FreeHeadphone meant?")]
    [InlineData("tables/store/RecommendStoreData", "heap-phones-point", "heap-phoens-point",
        "line {0}, productImage: there is no drawing c-phoens. Is c-phones meant?")]
    [InlineData("tables/store/RecommendStoreData", "\n2\t2\t100", "\n2\t2\t900", "line {0}, storeMenuID: StoreMenuData has no 900.")]
    [InlineData("tables/store/RecommendStoreData", "\n2\t", "\n1\t", "line {0}: line {1} has the code 1, too. 2 is free.")]
    [InlineData("tables/MissionData", "\n1\t\t1\t6\t5\t", "\n1\t\t1\t6\tfive\t",
        "line {0}, value: 'five' should be a whole number up to 9223372036854775807.")]
    [InlineData("tables/MissionData", "533000021", "533999999",
        "line {0}, titleLocale: no text has the number 533999999. Write it into a file of the folder locale.")]
    [InlineData("tables/MissionData", "533000021", "77",
        "line {0}, titleLocale: no text has the number 77. Write it into a file of the folder locale.")]
    [InlineData("rules/Circulars", "521000001", "5210000010",
        "line {0}, subject: no text has the number 5210000010. Write it into a file of the folder locale.")]
    [InlineData("tables/MissionData", "FreeDiamond 20\n", "FreeDiamond 20\tgx://inventory\t\tx\n",
        "line {0} has 14 cells for 12 columns.")]
    [InlineData("tables/MissionData", "\n1\t\t1", "\n1\t1", "line {0}, itemIcon: ExtraResourceData has no 20.")]
    [InlineData("tables/MissionData", "FreeHeadphone 2", "FreeHeadphone 5", "line {0}, rewardQuantity: ~goods gives 5.")]
    [InlineData("tables/MissionData", "\t201\t20", "\t203\t20",
        "line {0}, itemIcon: this shows FreeHeadphone, and ~goods gives FreeDiamond.")]
    [InlineData("tables/MissionData", "\n1\t\t1\t6\t5\t", "\n1\t\t1\t6\t0\t", "line {0}, value: a mission takes 1 or more.")]
    [InlineData("tables/MissionDetailData", """group\":1""", """group\":99""", "line {0}, conditionScript: GroupData has no 99.")]
    [InlineData("tables/store/RecommendStoreData", "\t1\t605", "\t1\t604",
        "line {0}, paymentIcon: what paymentType 1 takes is shown by 605.")]
    [InlineData("tables/store/RecommendStoreData", "\t99.5\t", "\t\t", "line {0}, price: what is sold needs one.")]
    [InlineData("tables/store/RecommendStoreData", "glimmerix.package.1", "",
        "line {0}, sku: what is sold for real money (sellType 2) has one, and nothing else.")]
    [InlineData("tables/store/RecommendStoreData", "@store/heap-gift", "store/heap-gift",
        "line {0}, productImage: a file's name begins with '@'. Write @store/heap-gift.png.")]
    [InlineData("tables/store/RecommendStoreData", "=start\t=end", "=end\t=start",
        "line {0}, timeEndAt: this is no later than timeStartAt.")]
    [InlineData("tables/store/RecommendStoreData", "\t~days", "\t~dayz", "~dayz: the server reads no such column. Is ~days meant?")]
    [InlineData("rules/Offers", "\twall", "\twal", "wal: the server reads no such column. Is wall meant?")]
    [InlineData("rules/UpgradeEvents", "\tdays", "\tday", "day: the server reads no such column. Is days meant?")]
    [InlineData("tables/EventSelectCardData", "\t~themes", "\t~theme", "~theme: the server reads no such column. Is ~themes meant?")]
    [InlineData("tables/MissionDetailData", "\tconditionScript", "\tconditionScrip",
        "conditionScrip: the game reads no such column. Is conditionScript meant?")]
    [InlineData("tables/SelectCardData", "group-r.png", "group-r.png\t\"[1,99]\"", "line {0}, groupData: GroupData has no 99.")]
    [InlineData("tables/SelectCardData", "group-r.png", "group-r.png\t[1,2]", "line {0}, groupData: this is a text. Write \"[1,2]\".")]
    [InlineData("tables/MusicData", "\tsaturn", "\tsatrun", "line {0}, ~cover: there is no drawing al-satrun. Is al-saturn meant?")]
    [InlineData("tables/ThemeData", "\tsoda\t", "\tsodda\t", "line {0}, ~scene: there is no drawing t-sodda. Is t-soda meant?")]
    [InlineData("tables/LobbyBgData", "@backgrounds/2.png", "@backgrounds/1.png",
        "line {0}, bgImageLarge: line {1} has the picture @backgrounds/1.png, too. Name another.")]
    [InlineData("locale/settings", "\t기본\tGeneral", "\t기본 General", "line {0} has no enUS.")]
    [InlineData("locale/translations/esES", "\n\tQuorva account", "\nQuorva account", "line {0} has no esES.")]
    public void ASlipIsToldWithItsPlaceAndWhatWouldBeRight(string table, string right, string wrong, string told)
    {
        // All tables are copied, not just the one to be edited, because cells refer to other
        // tables: a changed storeMenuID is looked up in StoreMenuData.
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        foreach (string path in Directory.EnumerateFiles(content, "*.tsv", SearchOption.AllDirectories))
        {
            // The relative path keeps subfolders such as tables/store, which the table names in
            // the cases contain.
            string copy = Path.Combine(folder, Path.GetRelativePath(content, path));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(path, copy);
        }
        string file = Path.Combine(folder, $"{table}.tsv"), text = File.ReadAllText(file);
        // Only the first occurrence is replaced. If the shipped table no longer contains the text,
        // IndexOf gives -1 and the slice below throws, so a change to the content may call for a
        // new text in the case.
        int place = text.IndexOf(right, StringComparison.Ordinal);
        string edited = text[..place] + wrong + text[(place + right.Length)..];
        File.WriteAllText(file, edited);

        ContentException slips = Assert.Throws<ContentException>(() => Proofread(folder));
        int first = edited.IndexOf(wrong, StringComparison.Ordinal);
        Assert.Contains($"{table}.tsv, {string.Format(told, LineOf(place), LineOf(first))}", slips.Message);

        // A text that begins with a line break starts on the line before the slip, so the part
        // that right and wrong share is counted in. For "\n2\t" and "\n1\t" that is the break
        // itself, which leads to the edited row. For "FreeDiamond 20\n" the shared part is 14
        // characters and ends before the break, so the count stays on the row that grew too long.
        int LineOf(int start) => 1 + edited.AsSpan(0, start + right.AsSpan().CommonPrefixLength(wrong)).Count('\n');
    }

    [Fact]
    public void ASpreadsheetMayEndLinesWithTabs()
    {
        string table = Path.Combine(folder, "Coupons.tsv");
        // Two empty cells end the header and the row, and the last line is nothing but tabs. The
        // nameless columns must vanish, and the empty line must not become a row.
        File.WriteAllText(table, "code\tword\t\t\n1\tbluehour\t\t\n\t\t\t\n");
        Assert.Equal(["code", "word"], TextTable.ReadColumns(table));
        Assert.Equal("""{"code":1,"word":"bluehour"}""", Assert.Single(TextTable.Read(table)).ToJsonString());
    }

    [Fact]
    public void SongsMayShareACover()
    {
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        Dictionary<string, List<JsonObject>> tables = Tables.Read(content);
        // The change is made in memory, so the shipped file keeps its covers. Two songs now ask
        // for the same drawing, and the world must still list each picture name once.
        tables["MusicData"][1]["~cover"] = tables["MusicData"][0].Text("~cover");
        var world = new World(new Drawings(Path.Combine(content, "pictures")), tables);
        Assert.Distinct(world.Pictures().Select(static picture => picture.Name));
    }

    [Fact]
    public void OnlyColumnsOfATableCanBeRead()
    {
        JsonObject empty = [];
        // A column that the row lacks reads as 0, but a name that no table has throws. Without
        // that difference a misspelt name in the code would quietly read as 0.
        Assert.Equal(0, empty.Number("grade"));
        Assert.Throws<ArgumentException>(() => empty.Number("garde"));
    }

    [Fact]
    public void ARowsColumnsAreKnownHoweverTheyAreDeclared()
    {
        // The columns are read from the assembly's file by the name of the record, not from an
        // instance.
        Dictionary<string, GameColumn> columns = GameRows.Read(typeof(SampleRow).Assembly.Location, [nameof(SampleRow)])[nameof(SampleRow)];
        // The list shows the rules: int? counts as Int32, an array and a List are both SZArray, an
        // overridden property comes once, inherited ones are included, and Sum, which is only
        // computed, is left out. Order makes the result independent of the order of declaration.
        Assert.Equal(
            ["code Int16", "first Int64 text", "images SZArray", "last Int64 text", "price Int32", "title Int32 text", "words SZArray"],
            columns.Select(static column => $"{column.Key} {column.Value.Type}{(column.Value.IsText ? " text" : "")}").Order());
    }

    static void Proofread(string content)
    {
        // The pictures come from the shipped folder even when the tables are a copy, since only
        // .tsv files are copied.
        var drawings = new Drawings(Path.Combine(AppContext.BaseDirectory, "content", "pictures"));
        new Proofreader(content, Tables.Read(content), drawings).ReadCells();
    }
}

/// <summary>
/// Together with SampleRow this holds the kinds of declaration that the column reader must cope
/// with. A member added to either record also changes the list that the test expects.
/// </summary>
public abstract record SampleBase
{
    public required short code { get; init; }
    public virtual string[]? images { get; set; }
}

/// <summary>
/// Without the target 'property:' the attribute would sit on the constructor's parameter, and the
/// property title would not carry it.
/// </summary>
public sealed record SampleRow(int? price, [property: LocaleCode] int title) : SampleBase
{
    /// <summary>
    /// One attribute before two fields applies to both, so first and last are each expected as
    /// text.
    /// </summary>
    [LocaleCode] public long first, last;
    public override string[]? images { get; set; }
    public List<string>? words { get; init; }
    public int Sum => title + code;
}
