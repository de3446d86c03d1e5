/*
 * Checks the .tsv files under "tables" and "rules" and throws one ContentException that lists the
 * slips with file, line and column. ReadCells and ReadFiles both go through Read, which looks at a
 * file's column names, then at repeated codes and pictures, and hands each row to the check it was
 * given. ReadCells asks SlipIn about each cell, and SlipBetween only about a row whose cells
 * passed. The checks share two lookups made with the object: the codes of each table, and the
 * columns that the game reads. Rows come from the files again, but codes from the tables passed
 * in, so both must hold the same content.
 */
using System.Numerics;
using System.Reflection.Metadata;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Glimmerix.Server;

/// <summary>
/// Reads the tables of the content folder as the game and the rules will, and says of each slip where it stands and what would be right.
/// </summary>
sealed partial class Proofreader(string folder, Tables tables, Drawings drawings)
{
    /// <summary>
    /// Columns that hold codes of another table; 0 stands for none. "Table.column" has priority over "column". Columns of the game that
    /// hold texts are missing here: an attribute marks them in the game's code.
    /// </summary>
    static readonly Dictionary<string, string?> links = new()
    {
        ["artist"] = "ArtistData",
        ["artistCode"] = "ArtistData",
        ["artistID"] = "ArtistData",
        ["conditionCode"] = "MissionDetailData",
        ["freePassitemIcon"] = "ExtraResourceData",
        ["group"] = "GroupData",
        ["groupData"] = "GroupData",
        ["headerIcon"] = "ExtraResourceData",
        ["icon"] = "ExtraResourceData",
        ["icon1"] = "ExtraResourceData",
        ["icon2"] = "ExtraResourceData",
        ["icon3"] = "ExtraResourceData",
        ["iconImage"] = "ExtraResourceData",
        ["itemIcon"] = "ExtraResourceData",
        ["linkedMusic"] = "MusicData",
        ["liveThemeGifID"] = "LiveThemeGifData",
        ["liveThemeID"] = "LiveThemeData",
        ["liveThemeSoundID"] = "LiveThemeSoundData",
        ["lobbyBgID"] = "LobbyBgData",
        ["musicCode"] = "MusicData",
        ["paymentIcon"] = "ExtraResourceData",
        ["premiumPassitemIcon"] = "ExtraResourceData",
        ["priorMission"] = "EventMissionData",
        ["priorMusic"] = "MusicData",
        ["productIcon"] = "ExtraResourceData",
        ["profileCode"] = "ProfileData",
        ["rewardIcon"] = "ExtraResourceData",
        ["storeMenuID"] = "StoreMenuData",
        ["StoreMenuID"] = "StoreMenuData",
        ["theme"] = "ThemeData",
        ["~artists"] = "ArtistData",
        ["~cards"] = "CardData",
        ["~cast"] = "ArtistData",
        ["~groups"] = "GroupData",
        ["~members"] = "ArtistData",
        ["~slogan"] = "LocaleData",
        ["~theme"] = "ThemeData",
        ["~themes"] = "ThemeData",
        ["~title"] = "LocaleData",
        ["Circulars.body"] = "LocaleData",
        ["Circulars.subject"] = "LocaleData",
        ["HelpData.group"] = null,
        ["LobbyBgData.groupID"] = "GroupData",
        ["LiveThemePackageData.liveThemeID"] = "LiveThemeCardData",
        ["MusicContentsData.conditionCode"] = null,
        ["ProfileData.groupCode"] = "GroupData",
        ["RecommendStoreData.linkData"] = "RecommendStoreData",
        ["UpdateNotices.description"] = "LocaleData",
        ["UpdateNotices.title"] = "LocaleData",
    };

    /// <summary>
    /// Columns that clients never get, by their table: those of the folder "rules", and in other tables those that begin with '~'.
    /// </summary>
    static readonly Dictionary<string, string[]> ownColumns = new()
    {
        ["AdvertVideos"] = ["code", "members", "title", "line"],
        ["Adverts"] = ["code", "name", "isOn", "coolHours", "goods"],
        ["ArtistData"] = ["~seed"],
        ["AttendanceManagementData"] = ["~renews"],
        ["BattlePrizes"] = ["code", "outcome", "rewards"],
        ["CardBalanceData"] = ["~level"],
        ["CardGradeBonusData"] = ["~grade"],
        ["CardSellData"] = ["~grade"],
        ["CashPurchaseEventData"] = ["~goods"],
        ["Circulars"] =
        [
            "code", "day", "kind", "subject", "body", "goods", "lasts", "rival", "image", "href", "~scene", "~cast", "~prizes",
        ],
        ["CollectBoxes"] = ["box", "lots", "goods"],
        ["CollectionPointData"] = ["~grade"],
        ["CommonData"] = ["~name"],
        ["Coupons"] = ["code", "word", "goods", "timeStartAt", "timeEndAt"],
        ["EventManagementData"] = ["~slogan", "~look", "~scene", "~cast", "~prizes", "~item"],
        ["EventMissionData"] = ["~goods"],
        ["EventSelectCardData"] = ["~groups", "~themes", "~artists", "~cards"],
        ["ExtraResourceData"] = ["~drawing", "~goods"],
        ["FreePassRewardData"] = ["~goods"],
        ["GameConfigData"] = ["~name"],
        ["GroupData"] = ["~theme"],
        ["InputCharRangeData"] = ["~script", "~signs"],
        ["LeagueWeeklyInfoData"] = ["~par"],
        ["LiveThemeData"] = ["~scene", "~drift"],
        ["LobbyBgData"] = ["~theme", "~sky"],
        ["MissionData"] = ["~weekly", "~goods"],
        ["MissionDetailData"] = ["~name"],
        ["MusicBattleCommonData"] = ["~name"],
        ["MusicContentsData"] = ["~scene", "~members", "~seasoned"],
        ["MusicData"] = ["~cover"],
        ["MyStoreData"] = ["~goods", "~units"],
        ["News"] =
        [
            "code", "place", "uri", "external", "colour", "shows", "timeStartAt", "timeEndAt",
            "~title", "~slogan", "~scene", "~cast", "~prizes",
        ],
        ["Offers"] = ["code", "wall", "forGrownUps", "diamonds", "koKR", "enUS", "answers"],
        ["Packs"] = ["goods", "C", "B", "A", "S", "R"],
        ["PointRewardData"] = ["~goods", "~since", "~themes"],
        ["PopupStoreData"] = ["~goods"],
        ["PremiumPassRewardData"] = ["~goods"],
        ["ProfileData"] = ["~theme"],
        ["RecommendStoreData"] = ["~goods", "~days", "~daily"],
        ["Rivals"] = ["code", "nickname", "skill", "special", "status"],
        ["SignInAccounts"] = ["code", "provider", "name", "email"],
        ["StoreHomeData"] = ["~title", "~slogan", "~scene", "~cast", "~prizes"],
        ["StoreMenuData"] = ["~slogan"],
        ["ThemeData"] = ["~scene"],
        ["Ticker"] = ["code", "isEnable", "intervalTime", "commentKR", "commentEN"],
        ["UpdateNotices"] = ["code", "image", "title", "description", "timeStartAt", "timeEndAt", "~scene", "~cast", "~prizes"],
        ["UpgradeEvents"] = ["code", "days", "type", "value"],
    };

    /// <summary>Further ones, which any table may have.</summary>
    static readonly string[] datingColumns = ["~every", "~past"];

    /// <summary>Columns that name drawings, with the beginnings of the drawings' ids.</summary>
    static readonly Dictionary<string, string[]> drawn = new()
    {
        ["~cover"] = ["al-", "stage-"],
        ["~drawing"] = [""],
        ["~drift"] = [""],
        ["~item"] = [""],
        ["~scene"] = ["t-", "bg-"],
        ["~sky"] = ["stage-"],
    };

    /// <summary>The tables in which the codes of goods are defined.</summary>
    static readonly Dictionary<Goods, string> kinds = new()
    {
        [Goods.MaterialCard] = "CardData",
        [Goods.SpecialCard] = "CardData",
        [Goods.EventCard] = "CardData",
        [Goods.Profile] = "ProfileData",
        [Goods.Background] = "LobbyBgData",
        [Goods.ArtistPack] = "ArtistPackData",
        [Goods.ArtistPackPackage] = "ArtistPackData",
        [Goods.LiveThemeCard] = "LiveThemeCardData",
        [Goods.LiveThemeSound] = "LiveThemeSoundData",
        [Goods.LiveThemeVideo] = "LiveThemeGifData",
    };

    /// <summary>
    /// Matched by column name in any table. SlipIn reads these cells as goods and returns, so an
    /// entry in links for the same name would have no effect.
    /// </summary>
    static readonly string[] goodsColumns = ["goods", "~goods", "~daily", "rewards"];

    /// <summary>Columns that name the picture which the server draws of their row.</summary>
    static readonly string[] pictureColumns = ["bgImageLarge", "bgImageSmall", "profileImage"];

    /// <summary>
    /// A row can have several codes. The set also covers the upgrade table and the locales, whose
    /// rows Read does not go through, so links to them can be checked. Repeated codes vanish in a
    /// set, which is why Read looks for them by itself.
    /// </summary>
    readonly Dictionary<string, HashSet<int>> codes =
        tables.ToDictionary(static table => table.Key, static table => table.Value.SelectMany(Dating.CodesOf).ToHashSet());

    /// <summary>
    /// The tables of "rules" are left out on purpose. A table that is missing here is therefore
    /// either the server's own or unknown to the game, and StayOnServer tells which.
    /// </summary>
    readonly Dictionary<string, Dictionary<string, GameColumn>> gameColumns =
        GameRows.Read(Path.Combine(AppContext.BaseDirectory, "content", "game.dll"), tables.Keys.Except(tables.StayOnServer));

    /// <summary>Throws with all slips of the cells, one a line.</summary>
    public void ReadCells() => Read((table, row) =>
        SlipsIn(row, (column, cell) => SlipIn(table, column, cell)) is [_, ..] slips ? slips
        : SlipBetween(table, row) is { } slip ? [slip]
        : []);

    /// <summary>Throws with all files that no client can fetch.</summary>
    public void ReadFiles(Media media) => Read((_, row) => SlipsIn(row, (_, cell) => FileName().Matches($"{cell}")
        .Select(static file => file.Groups[1].Value).Where(file => media.Address(file) is null)
        .Select(static file => $"there is no file @{file}.").FirstOrDefault()));

    /// <summary>
    /// Gathers slips from file after file and throws only at the end, so one run shows them
    /// together. The given check returns its slips as "column: what is wrong", or an empty array.
    /// </summary>
    void Read(Func<string, JsonObject, string[]> slipsIn)
    {
        var slips = new List<string>();
        foreach (string path in ((string[])["tables", "rules"]).SelectMany(part => Tables.Files(Path.Combine(folder, part))))
        {
            string table = Path.GetFileNameWithoutExtension(path), file = Path.GetRelativePath(folder, path).Replace('\\', '/');
            // These texts begin with a colon or a comma because they are put straight behind the
            // file's name.
            string[] heads = !gameColumns.ContainsKey(table) && !tables.StayOnServer.Contains(table)
                ? [": the game reads no such table."]
                : [.. TextTable.ReadColumns(path).Select(column => SlipInHead(table, column)).OfType<string>()];
            slips.AddRange(heads.Select(slip => file + slip));
            // With a wrong column name the rows are skipped: the row checks go by column names,
            // and one wrong name could bring a slip in each line.
            if (heads.Length > 0)
                continue;
            // Code to the line where it first stood; like the pictures below, it starts empty for
            // each file, so two tables may use the same code.
            var taken = new Dictionary<int, int>();
            var pictures = new Dictionary<string, int>();
            // The number counts notes and empty lines too, so it is the line that an editor shows.
            foreach ((int line, JsonObject row) in TextTable.ReadLines(path))
            {
                string place = $"{file}, line {line}";
                int twice = Dating.CodesOf(row).FirstOrDefault(code => !taken.TryAdd(code, line), -1);
                // Repeats count only in tables that the game reads; rows of the "rules" tables may
                // share a code.
                if (twice >= 0 && gameColumns.ContainsKey(table))
                    slips.Add($"{place}: line {taken[twice]} has the code {twice}, too. {Free(table, twice)} is free.");
                // A missing column reads as "" and is skipped. The three columns share one
                // dictionary, so a picture named in two columns of the same row is a slip as well.
                // AddRange runs the query at once, before the next line adds its own pictures.
                slips.AddRange(
                    from column in pictureColumns
                    let picture = $"{row[column]}"
                    where picture != "" && !pictures.TryAdd(picture, line)
                    select $"{place}, {column}: line {pictures[picture]} has the picture {picture}, too. Name another.");
                slips.AddRange(slipsIn(table, row).Select(slip => $"{place}, {slip}"));
            }
        }
        if (slips.Count > 0)
            throw new ContentException($"The content has slips:\n{string.Join('\n', slips)}");
    }

    /// <summary>
    /// Gives at most one slip for each cell, in the order of the columns. Empty cells are no
    /// members of the row, so nothing is asked about them.
    /// </summary>
    static string[] SlipsIn(JsonObject row, Func<string, JsonNode, string?> slipIn) =>
    [
        .. from cell in row
           let slip = slipIn(cell.Key, cell.Value!)
           where slip is not null
           select $"{cell.Key}: {slip}",
    ];

    /// <summary>
    /// Counts up from the repeated code to the first one that the whole table lacks, lines further
    /// down included: with 5, 6 and 8 taken, 5 leads to 7. The code must not be negative, or the
    /// length of the range would overflow; Read makes sure of that.
    /// </summary>
    int Free(string table, int code) => Enumerable.Range(code, int.MaxValue - code).First(free => !codes[table].Contains(free));

    string? SlipInHead(string table, string column)
    {
        // In a table that the game doesn't read, each column is the server's own, with or without
        // '~'.
        bool isOwn = column is ['~', ..] || !gameColumns.ContainsKey(table);
        // A table without an entry in ownColumns may have the dating columns alone. A new column
        // that the server reads must be entered there, or its file is refused.
        ICollection<string> known = isOwn ? [.. ownColumns.GetValueOrDefault(table, []), .. datingColumns] : gameColumns[table].Keys;
        // In MissionData, "~good" is unknown to the server and one letter away from "~goods", so
        // the text ends by asking whether that is meant.
        return known.Contains(column) ? null : $", {column}: the {(isOwn ? "server" : "game")} reads no such column.{Meant(column, known)}";
    }

    /// <summary>
    /// Returns the first slip of a cell, or null. The order matters: the type comes first, then
    /// goods, then codes, and these two return even if they find nothing. Only other cells are
    /// searched for file names and drawings.
    /// </summary>
    string? SlipIn(string table, string column, JsonNode cell)
    {
        // The lookup below may stop before it sets this. The default then says that the column is
        // no text, and links decides.
        GameColumn read = default;
        if (gameColumns.TryGetValue(table, out Dictionary<string, GameColumn>? columns) && columns.TryGetValue(column, out read)
            && MisfitOf(read.Type, cell) is { } misfit)
            return misfit;
        // Commas separate the goods; each part is parsed by itself, and the first bad one is
        // reported.
        if (goodsColumns.Contains(column))
            return $"{cell}".Split(',', StringSplitOptions.RemoveEmptyEntries).Select(SlipInGoods)
                .FirstOrDefault(static slip => slip is not null);
        // The game's mark for texts wins, then "Table.column", then "column". An entry that holds
        // null also wins: "HelpData.group" is not looked up in GroupData although "group" is.
        // Numbers are taken from the cell's text, so a single code and a list work alike: [3, 0,
        // 12] looks up 3 and 12. A number too big for an int counts as missing.
        if ((read.IsText ? "LocaleData" : links.GetValueOrDefault($"{table}.{column}", links.GetValueOrDefault(column))) is { } other)
            return Digits().Matches($"{cell}").Select(static number => number.Value)
                .Where(code => code != "0" && !(int.TryParse(code, out int known) && codes[other].Contains(known)))
                .Select(code => other == "LocaleData"
                    ? $"no text has the number {code}. Write it into a file of the folder locale."
                    : $"{other} has no {code}.").FirstOrDefault();
        // Without the '@' Press would serve the name as plain text instead of an address.
        if (BareFileName().IsMatch($"{cell}"))
            return $"a file's name begins with '@'. Write @{cell}.";
        // A column in drawn needs a drawing for each of its beginnings: "~scene" with x needs both
        // t-x and bg-x. For other columns, StorePictures says which drawings the named files are
        // made of.
        IEnumerable<string> things = drawn.TryGetValue(column, out string[]? kinds)
            ? kinds.Select(kind => $"{kind}{cell}")
            : FileName().Matches($"{cell}").SelectMany(static file => StorePictures.ThingsIn(file.Groups[1].Value));
        return things.Where(thing => !drawings.Names.Contains(thing))
            .Select(thing => $"there is no drawing {thing}.{Meant(thing, drawings.Names)}").FirstOrDefault();
    }

    /// <summary>What is wrong with a cell for a column of this type.</summary>
    static string? MisfitOf(SignatureTypeCode type, JsonNode cell) => $"{cell}" is ['=', _, ..] ? null : type switch
    {
        SignatureTypeCode.String =>
            cell.GetValueKind() == JsonValueKind.String ? null : $"this is a text. Write \"{cell.ToJsonString().Replace("\"", "\\\"")}\".",
        SignatureTypeCode.Boolean =>
            cell.GetValueKind() is JsonValueKind.True or JsonValueKind.False ? null : $"'{cell}' should be true or false.",
        SignatureTypeCode.Single or SignatureTypeCode.Double =>
            cell.GetValueKind() == JsonValueKind.Number ? null : $"'{cell}' should be a number.",
        SignatureTypeCode.Int16 => MisfitOf<short>(cell),
        SignatureTypeCode.Int64 => MisfitOf<long>(cell),
        SignatureTypeCode.SZArray => cell is JsonArray ? null : $"'{cell}' should be a list in brackets.",
        _ => cell is JsonObject ? null : MisfitOf<int>(cell),
    };

    /// <summary>
    /// Parses the number's text as T, so a fraction such as 1.5 fails, and so does 40000 for a
    /// short, which ends at 32767. A number in quotes is a text and fails too.
    /// </summary>
    static string? MisfitOf<T>(JsonNode cell) where T : IBinaryInteger<T>, IMinMaxValue<T> =>
        cell.GetValueKind() == JsonValueKind.Number && T.TryParse($"{cell}", null, out _)
            ? null
            : $"'{cell}' should be a whole number up to {T.MaxValue}.";

    /// <summary>
    /// Checks one part of a goods cell. Reward.Parse decides whether it can be read; after that,
    /// the code must exist in the table that kinds names.
    /// </summary>
    string? SlipInGoods(string text)
    {
        try
        {
            var reward = Reward.Parse(text);
            // Code 0 is not looked up, nor are goods that have no entry in kinds.
            return reward.Code != 0 && kinds.TryGetValue(reward.Goods, out string? table) && !codes[table].Contains(reward.Code)
                ? $"{table} has no {reward.Code}."
                : null;
        }
        catch (ContentException problem)
        {
            // The first word is compared with the names of Goods. If it is spelt right, its
            // distance is 0 and no other name is suggested.
            return $"{problem.Message}{Meant(text.Split(' ', StringSplitOptions.RemoveEmptyEntries)[0], Enum.GetNames<Goods>())}";
        }
    }

    /// <summary>Asks whether the likeliest word was meant, if one is near.</summary>
    static string Meant(string word, IEnumerable<string> known) =>
        known.MinBy(other => Distance(word, other)) is { } likeliest && Distance(word, likeliest) is > 0 and <= 3
            ? $" Is {likeliest} meant?"
            : "";

    /// <summary>How many letters would have to be changed, added or left out.</summary>
    static int Distance(string one, string other)
    {
        // One row of the usual table of edit distances is enough. At first row[j] is j: to get j
        // letters from an empty word, j must be added.
        int[] row = [.. Enumerable.Range(0, other.Length + 1)];
        // After each turn, row[j] is the distance between the first i letters of one and the first
        // j letters of other.
        for (int i = 1; i <= one.Length; i++)
        {
            // Keeps the value diagonally above the next cell, which the following line would
            // overwrite.
            int corner = row[0];
            // To get from i letters to none, i must be left out.
            row[0] = i;
            for (int j = 1; j <= other.Length; j++)
            {
                int changed = corner + (one[i - 1] == other[j - 1] ? 0 : 1);
                // The old row[j] is the diagonal for the next column, so it must be saved before
                // it is replaced.
                corner = row[j];
                // row[j] still belongs to the previous turn and stands for leaving a letter out;
                // row[j - 1] is already new and stands for adding one.
                row[j] = Math.Min(changed, 1 + Math.Min(row[j], row[j - 1]));
            }
        }
        // For "ab" and "b" the row goes from 0 1 to 1 1 and then to 2 1, so the answer is 1: leave
        // out the a.
        return row[^1];
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();

    /// <summary>
    /// The '@' must not follow a letter, digit or underscore, so a mail address is no file. A name
    /// that begins with '/' is a page of the server and is passed over as well. Group 1 is the name
    /// without '@', as Media knows it.
    /// </summary>
    [GeneratedRegex(@"(?<!\w)@([^/""\s][^""\s]*\.\w+)")]
    private static partial Regex FileName();

    /// <summary>
    /// The whole cell must look like folder/name.ending. Spaces, colons or a second dot rule it
    /// out, so sentences and web addresses are not taken for files.
    /// </summary>
    [GeneratedRegex(@"^[\w-]+/[\w/-]+\.\w+$")]
    private static partial Regex BareFileName();
}
