/*
 * Checks the services that answer from opened data tables: configuration values, texts, popups,
 * terms, typed characters, extra resources and download sizes. A test fills Storage with a few
 * rows, opens the service where it needs opening, and then reads through it. Tables, preferences,
 * language and log are static and shared, so the constructor silences the console and clears the
 * preferences, and Dispose undoes this and closes what was opened. Log messages are gathered in a
 * list, so that a test can check that a fallback was reported or that nothing was.
 */
using System.Text;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests.Files;

/// <summary>The small services that read the data tables.</summary>
public sealed class ContentTests : IDisposable
{
    /// <summary>
    /// Filled by Note in the order of logging; the tests rely on that order when they look at
    /// single entries.
    /// </summary>
    readonly List<string> log = [];

    public ContentTests()
    {
        Log.ToConsole = false;
        Log.Written += Note;
        Preferences.DeleteAll();
    }

    /// <summary>
    /// Log.Written is static: without the removal, this instance would go on collecting the
    /// messages of later tests.
    /// </summary>
    public void Dispose()
    {
        Log.Written -= Note;
        Log.ToConsole = true;
        Preferences.DeleteAll();
        LocalePopupControl.Close();
        DisposeMap.DisposeAll();
    }

    void Note(LogLevel level, string message, string? stack) => log.Add(message);

    /// <summary>
    /// Opens the table with this one row under TOAST_SHOW_TIME. A later call replaces the table, so
    /// a test can go through several rows in turn.
    /// </summary>
    static void Configure(GameConfigData row)
    {
        row.code32 = (int)GameConfig.TOAST_SHOW_TIME;
        Storage<int, GameConfigData>.Open([row], one => one.code32);
    }

    [Fact]
    public void EachConfigurationValueComesFromTheFirstColumnThatFits()
    {
        const GameConfig Key = GameConfig.TOAST_SHOW_TIME;
        Configure(new GameConfigData { integerValue = 3, floatValue = 2.5f, stringValue = "text", booleanValue = true });
        // With every column filled, the type of the default picks the column: whole numbers read
        // integerValue, fractions read floatValue.
        Assert.Equal((3, 2.5f, 3L), (ConfigControl.GetSafe(0, Key), ConfigControl.GetSafe(0f, Key), ConfigControl.GetSafe(0L, Key)));
        Assert.Equal((2.5, "text", true),
            (ConfigControl.GetSafe(0.0, Key), ConfigControl.GetSafe("", Key), ConfigControl.GetSafe(defaultValue: false, Key)));
        // With only a float present, whole numbers are cut towards zero: -2.9 gives -2, not -3.
        Configure(new GameConfigData { floatValue = -2.9f });
        Assert.Equal((-2, -2, true, false), (ConfigControl.GetSafe(0, Key), (int)ConfigControl.GetSafe((short)0, Key),
            ConfigControl.IsFloatHasValue(Key), ConfigControl.IsIntegerHasValue(Key)));
        Configure(new GameConfigData { integerValue = 70000 });
        // A short keeps only the low 16 bits, 70000 - 65536 = 4464, while a float takes the
        // integer as it is.
        Assert.Equal((4464, 70000f), (ConfigControl.GetSafe((short)0, Key), ConfigControl.GetSafe(0f, Key)));
        // Both rows name the same colour, two hex digits each for red, green, blue and alpha: FF,
        // 80, 00, FF is 255, 128, 0, 255. The number exceeds int.MaxValue, so the constant needs
        // unchecked.
        GameConfigData[] colours = [new() { integerValue = unchecked((int)0xFF8000FF) }, new() { stringValue = "FF8000FF" }];
        foreach (GameConfigData row in colours)
        {
            Configure(row);
            Assert.Equal(new Color32(255, 128, 0, 255), ConfigControl.GetSafe(default(Color32), Key));
        }

        // Reading from a substitute column is not a fallback to the default, so none of the reads
        // above may warn.
        Assert.Empty(log);
    }

    [Theory]
    [InlineData("2026-06-01", "2026-06-01T00:00:00")]
    [InlineData("26/6/1 오후 3:00", "2026-06-01T15:00:00")]
    [InlineData("soon", "0001-01-01T00:00:00")]
    public void TheDateFromWhichEveryRecordCountsIsWrittenAsInKorea(string written, string read)
    {
        Storage<int, GameConfigData>.Open(
            [new GameConfigData { code32 = (int)GameConfig.WORLDRECORD_VER, stringValue = written }], static one => one.code32);
        Assert.Equal(read, $"{WorldRecordControl.QualifyingEnd:s}");
    }

    [Fact]
    public void WhatIsNotConfiguredIsTheCallersOwnWithAWarning()
    {
        LoggedExceptions.Expect("FormatException", "NOT OPENED");
        // "zz" is no number and no hex colour either, so the row exists but has nothing to offer
        // to the reads of TOAST_SHOW_TIME.
        Configure(new GameConfigData { stringValue = "zz" });
        Assert.Equal(7, ConfigControl.GetSafe(7, GameConfig.TOAST_SHOW_TIME));
        Assert.Equal(7f, ConfigControl.GetSafeValue(7f, GameConfig.TOAST_SHOW_TIME));
        Assert.Equal(7, ConfigControl.GetSafe(7, GameConfig.TOAST_TOUCHABLE));
        Assert.Equal(Color32.White, ConfigControl.GetSafe(Color32.White, GameConfig.TOAST_SHOW_TIME));
        // Even with the table closed, a read must return the caller's default instead of throwing.
        Storage<int, GameConfigData>.Close();
        Assert.Equal(7, ConfigControl.GetSafe(7, GameConfig.TOAST_SHOW_TIME));

        // Five reads give four messages: log[1] is already about TOAST_TOUCHABLE, so the
        // GetSafeValue call before it added none.
        Assert.Equal(4, log.Count);
        Assert.Equal(
            "GameConfigData.integerValue.HasValue = false\nGameConfigData.floatValue.HasValue = false\n"
                + "key : TOAST_SHOW_TIME, defaultValue : 7",
            log[0]);
        Assert.Equal("GameConfigData = null\nkey : TOAST_TOUCHABLE, defaultValue : 7", log[1]);
    }

    [Fact]
    public void WhatMayBeToldBeforeTheFirstDownloadIsPackedInEveryLanguage()
    {
        // The list is kept by hand: a notice that can appear before the first download is only
        // checked once it is added here.
        NoticeTexts[] notices =
        [
            Notices.ServerCannotStart, Notices.ServerLacksDate, Notices.Unknown, Notices.Unknown.Saying(LocaleCodes.NET_RESTART_POP_MSG1),
            Notices.TermsNeeded, Notices.TutorialOffer, Notices.NoBrowser, Notices.PageOffline, Notices.Offline, Notices.ConnectionRetry,
            Notices.ConnectionFailed.Saying(LocaleCodes.NET_FAILED_POP_MSG2), Notices.Maintenance, Notices.NewVersion,
            Notices.ContentUpdated, Notices.MobileDataWarning, Notices.StreamingDataWarning, Notices.DownloadFailed, Notices.StorageFailed,
            Notices.ServerSilent, Notices.ServerLacksSpace, Notices.PlayersDamaged,
        ];
        LocaleControl.Open();
        // Code 0 marks a part that the notice doesn't have, such as a missing cancel button, and
        // is skipped. Selecting the pairs makes a failure show which code lacks which language.
        Assert.Empty(
            from notice in notices
            from code in (int[])[notice.Title, notice.Message, notice.Ok, notice.Cancel]
            from language in Enum.GetValues<Language>()
            where code != 0 && LocaleControl.GetString_BuiltIn(code, (short)language).Length == 0
            select (code, language));
    }

    [Fact]
    public void ATextFallsBackToEnglishAndThenToThePackedOne()
    {
        LocaleControl.IsOnJapanese = false;
        LocaleControl.Open();
        Assert.Equal(Language.enUS, LocaleControl.LanguageBuiltInType);
        // No locale table has been opened in this test yet, so this text comes from the packed
        // ones. It is compared again below, once a table lacking code 103 is open.
        string packed = LocaleControl.GetString(103);
        Assert.NotEmpty(packed);

        Storage<int, LocaleData>.Open([new() { code32 = 1, enUS = "hello", koKR = "안녕", jpJP = "やあ" }], row => row.code32);
        // Language 0 has its Korean text in the row; 2, 5 and 9 all end at the English one.
        Assert.Equal(
            ["안녕", "hello", "hello", "hello"],
            new short[] { 0, 2, 5, 9 }.Select(language => LocaleControl.GetStringWantlang(1, language)));
        // Code 103 is missing from the table and falls back to the packed text; code 2 is in
        // neither place and gives an empty text.
        Assert.Equal((packed, ""), (LocaleControl.GetString(103), LocaleControl.GetString(2)));
        Assert.Equal(("hello", ""), (LocaleControl.TryParseString("1"), LocaleControl.TryParseString("1a")));

        // While Japanese is switched off, choosing it leaves English in force. The same assignment
        // works once the switch is on, and then Fonts follows too.
        LocaleControl.LanguageCode = (short)Language.jpJP;
        Assert.Equal((short)Language.enUS, LocaleControl.LanguageCode);
        LocaleControl.IsOnJapanese = true;
        LocaleControl.LanguageCode = (short)Language.jpJP;
        Assert.Equal(("やあ", "ja"), (LocaleControl.GetString(1), Fonts.Language));
        Assert.Equal((Language.jpJP, Language.enUS),
            (LanguageConvert.ConvertLanguage(SystemLanguage.Japanese), LanguageConvert.ConvertLanguage(SystemLanguage.French)));
    }

    [Fact]
    public void APopupsTextsAreFoundByPart()
    {
        // Codes 0 to 3 stand for "a" to "d", so each letter below shows which code was looked up.
        Storage<int, LocaleData>.Open(
            [.. "abcd".Select((letter, i) => new LocaleData { code32 = i, enUS = letter.ToString() })], row => row.code32);
        Storage<int, LocalePopupData>.Open(
            [new() { code32 = 7, icon = 0, title = 1, messages = [2], buttons = [3, 2] }], row => row.code32);
        // The popup row is already in Storage, but LocalePopupControl is not open yet, so nothing
        // is found.
        Assert.Equal("", LocaleControl.GetString(7, LocaleType.Title, 0));
        LocalePopupControl.Open();
        // Button 1 is the second entry of [3, 2], hence code 2 and "c". An index past the end and
        // an unknown popup both give an empty text.
        Assert.Equal(["a", "b", "c", "c", "", ""], new[]
        {
            Text(7, LocaleType.Icon, 0), Text(7, LocaleType.Title, 0), Text(7, LocaleType.Message, 0),
            Text(7, LocaleType.Button, 1), Text(7, LocaleType.Button, 2), Text(8, LocaleType.Title, 0),
        });

        static string Text(int popup, LocaleType type, int index) => LocaleControl.GetString(popup, type, index);
    }

    [Theory]
    [InlineData(1000L, 2000L, 0, 0, 1000, 2000)]
    [InlineData(10_000L, null, 5, 5, 15_000, long.MaxValue)]
    [InlineData(null, 10_000L, 5, -5, long.MinValue, 5000)]
    [InlineData(null, null, 5, -5, long.MinValue, long.MaxValue)]
    [InlineData(0L, long.MaxValue, 0, 0, 0, long.MaxValue)]
    public void ATermHoldsBothItsEndsAndMissingOnesAreOpen(long? start, long? end, int startOffset, int endOffset, long first, long last)
    {
        var term = new Term(start, end, startOffset, endOffset);
        Assert.Equal(start != null || end != null, term.IsValid);
        // DateTime cannot hold the extremes of long as milliseconds, so open ends are probed at
        // this distance instead.
        const long Far = 50_000_000_000_000;
        Assert.True(Contains(Math.Max(first, -Far)) && Contains(Math.Min(last, Far)));
        // One millisecond beyond a given end must be outside, as 999 and 2001 are for 1000 to
        // 2000; beyond Far on an open side it must still be inside.
        Assert.Equal((first < -Far, last > Far), (Contains(Math.Max(first, -Far) - 1), Contains(Math.Min(last, Far) + 1)));

        bool Contains(long ms) => term.Contains(Util.TimeExtension.MsToDateTime(ms));
    }

    [Fact]
    public void ACsvTableBecomesRowsWithoutItsEmptyCells()
    {
        // Three heading rows to skip, then a row with a quoted cell holding doubled quotes, a
        // comma and a backslash with n, which is read as a line break. The last row stops after
        // its first cell.
        const string Csv = "title,,,\nname,,,\ntype,,,\n1,\"say \"\"hi\"\",\\nyou\",,2.5\n2\n";
        string json = TypeUtility.CsvToJson(Csv,
            [
                new("code32", TypeUtility.CsvToJsonParseInfo.TYPE.Plain), new("stringValue", TypeUtility.CsvToJsonParseInfo.TYPE.String),
                new("integerValue", TypeUtility.CsvToJsonParseInfo.TYPE.Plain),
                new("floatValue", TypeUtility.CsvToJsonParseInfo.TYPE.Plain),
            ],
            skipRows: 3, skipColumns: 0);
        GameConfigData[] rows = WireJson.Parse<GameConfigData[]>(json)!;
        // The empty third cell must come out as null, not as 0, because ConfigControl tells by
        // null that a column has no value.
        Assert.Equal((1, "say \"hi\",\nyou", null, 2.5f), (rows[0].code32, rows[0].stringValue, rows[0].integerValue, rows[0].floatValue));
        Assert.Equal((2, null), (rows[1].code32, rows[1].stringValue));
    }

    [Fact]
    public void OnlyCharactersInTheRangesMayBeTyped()
    {
        // The bounds are hexadecimal character codes: AC00 to D7A3 are the Hangul syllables, 30 to
        // 39 the digits. The third row's min is no such number and must not spoil the other two.
        Storage<short, InputCharRangeData>.Open(
            [
                new() { code = 1, min = "AC00", max = "D7A3" }, new() { code = 2, min = "30", max = "39" },
                new() { code = 3, min = "x", max = "9" },
            ],
            row => row.code);
        InputControl.Open();
        // The two syllables are the first and the last of their range, so this also shows that
        // both bounds are included.
        Assert.Equal("가힣7", InputControl.Filtering("a가힣 7b"));
        Assert.Null(InputControl.Filtering(null));
        InputControl.Close();
        // Without ranges no character is allowed, so everything is dropped.
        Assert.Equal("", InputControl.Filtering("가7"));
    }

    [Fact]
    public void ExtraResourcesKnowWhereTheirFilesGo()
    {
        // The code alone decides folder and ending, so these are picked from different ranges,
        // with 1004 and 1005 on either side of a border.
        short[] codes = [5, 250, 1004, 1005, 1101];
        Storage<short, ExtraResourceData>.Open(
            [.. codes.Select(code => new ExtraResourceData { code = code, url = $"http://x/{code}{(code > 1100 ? "" : ".png?v=2")}" })],
            row => row.code);
        ExtraResourceControl.Open();
        Assert.Equal(
            [
                AssetPathControl.PATH_FOLDER_VIDEO + "5.a.webm",
                AssetPathControl.PATH_FOLDER_IMAGE_ICON + "250.i.bytes",
                AssetPathControl.PATH_FOLDER_AUTO_SYNC,
                AssetPathControl.PATH_FOLDER_IMAGE_EXTRA_RESOURCE + "1005_en.i.bytes",
                AssetPathControl.PATH_FOLDER_IMAGE_EXTRA_RESOURCE + "1101.i.bytes",
            ],
            codes.Select(code => ExtraResourceControl.FindPath(code)!.FilePath));
        // The address carries the language as enUS while the file name above has en. It goes
        // before the extension, so the query stays at the end.
        Assert.Equal("http://x/1005_enUS.png?v=2", ExtraResourceControl.FindPath(1005)!.Url);
        ExtraResourceControl.Close();
        Assert.Null(ExtraResourceControl.Find(5));
        AssetSharedUrlMapControl.Close();
    }

    [Fact]
    public void SizesOfDownloadsComeFromTheContentUpdate()
    {
        string file = AssetPathControl.PATH_FILE_ASSET_URL_V2;
        AtomicFile.Write(file, Encoding.UTF8.GetBytes(CipherSimple.encrypt("""{"http://x/a":1000}""")));
        URLsControl.Open();
        var known = new WWWFile.DownloadPath(WWWFile.TYPE.Bytes, "http://x/a");
        // The known address counts twice, 1000 + 1000; null adds nothing, and neither does the
        // address with a capital A, since case matters.
        Assert.Equal(2000, URLsControl.CalcFileSize([known, null, known, new WWWFile.DownloadPath(WWWFile.TYPE.Bytes, "http://x/A")]));
        File.WriteAllText(file, "damaged");
        // Opening again with a damaged file must forget the old sizes rather than keep them.
        URLsControl.Open();
        Assert.Equal(0, URLsControl.GetFileSize(known));
        File.Delete(file);
    }
}
