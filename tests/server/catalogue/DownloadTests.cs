/*
 * Downloads what a client would, and checks that files, sizes and tables agree. Each test starts a
 * server. Download asks it for the manifest, fetches each file named there and returns the tables
 * by name, with the sizes apart from them. The tests then compare the sizes with real answers, and
 * the tables with what clients take for granted about codes, indexes and dates.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Glimmerix.Tests;

public class DownloadTests
{
    /// <summary>
    /// The 32 ASCII characters make a key for AES-256. It must be the key that the server enciphers
    /// its files with, or Decipher can't read them.
    /// </summary>
    static readonly byte[] fileKey = Encoding.ASCII.GetBytes("Tq8rLm2Xv_Hc4PzK9dNw3Ys6Bj0Fe7Ua");

    // After a build the sizes come when all pictures are drawn.
    static readonly HttpClient http = new() { Timeout = Timeout.InfiniteTimeSpan };
    /// <summary>
    /// These are the endings that a picture with words has in its file name, so x.png is asked for
    /// as x_koKR.png and x_enUS.png.
    /// </summary>
    static readonly string[] languages = ["koKR", "enUS"];

    [Fact]
    public async Task EveryAddressInTheTablesAnswersWithTheSizeThatWasTold()
    {
        await using RunningServer server = await RunningServer.Start();
        (Dictionary<string, List<JsonObject>> tables, Dictionary<string, long> sizes) = await Download(server);

        // Only cells that are an address from their first character count. An address without a
        // size of its own is tried in both languages. Pages have no size and no '.png?v=' to
        // replace, so they come out twice unchanged, and Distinct leaves one.
        string[] addresses = tables.Values.SelectMany(rows => rows).SelectMany(row => row).Select(cell => cell.Value?.ToString() ?? "")
            .Where(text => text.StartsWith($"{server.Address}", StringComparison.Ordinal)).SelectMany(Asked)
            // A picture with words exists only in its two languages.
            .SelectMany(address => sizes.ContainsKey(address)
                ? [address]
                : languages.Select(name => address.Replace(".png?v=", $"_{name}.png?v=")))
            .Distinct().ToArray();

        // Pages are not downloaded ahead, so nobody is told their sizes.
        string[] pages = Array.FindAll(addresses, address => address.StartsWith($"{server.Address}pages/", StringComparison.Ordinal));
        foreach (string page in pages)
            Assert.Contains("<title>", await http.GetStringAsync(page));
        // Pages must be gone before the sizes are compared, because looking one up in sizes would
        // throw.
        addresses = [.. addresses.Except(pages)];

        // With no addresses gathered the loop below would pass without checking anything.
        Assert.True(addresses.Length > 300);
        Assert.True(sizes.Values.Sum() > 0.1 * (1 << 20));
        // The address stands on both sides so that a failure says which file is wrong. The
        // parameter '_' is the cancellation token, and it is used: when one file fails, the other
        // downloads are called off.
        await Parallel.ForEachAsync(addresses, async (address, _) =>
            Assert.Equal((address, sizes[address]), (address, (await http.GetByteArrayAsync(address, _)).Length)));
    }

    /// <summary>Clients fetch card frames in four sizes and the frames of an animation, whose names they make themselves.</summary>
    static IEnumerable<string> Asked(string address) => address.Contains("/frames/")
        ? new[] { "Large", "Small", "Collection", "Zoom" }.Select(size => address.Replace(".png?v=", $"_{size}.png?v="))
        : address.Contains("-lights.png") ? Enumerable.Range(0, 4).Select(frame => address.Replace(".png?v=", $"_{frame}.png?v="))
        : [address];

    [Fact]
    public async Task WhatAClientHasStaysCurrentWhenTheServerRestarts()
    {
        await using RunningServer server = await RunningServer.Start();
        var client = new PlayerClient(server);
        int version = (int)(await client.Call("Platform.checkAssetBundle", 0)).Result["version"]!;
        await server.Restart();
        // No result means there is nothing new to fetch. The version must therefore come out the
        // same in the new run, or players would download again after each restart.
        Assert.Null((await client.Call("Platform.checkAssetBundle", version)).Succeeded().Json["result"]);
    }

    [Fact]
    public async Task TheTablesFitTogether()
    {
        await using RunningServer server = await RunningServer.Start();
        (Dictionary<string, List<JsonObject>>? tables, Dictionary<string, long> _) = await Download(server);
        // Rows with a material are left out, so the codes that are compared below are those of the
        // other rows.
        int[] Column(string table, string column) =>
            [.. tables[table].Where(row => row["material"] is null).Select(row => (int)row[column]!)];

        foreach ((string name, List<JsonObject> rows) in tables)
        {
            // Tables name their key differently, so the first of the three columns that a row has
            // is taken.
            string[] keys = rows.Select(row => (row["code32"] ?? row["code64"] ?? row["code"])!.ToString()).ToArray();
            Assert.True(keys.Distinct().Count() == keys.Length, $"{name} has a code twice");
        }
        // Members take their places in the group by their index.
        foreach (JsonObject group in tables["GroupData"])
        {
            IEnumerable<JsonObject> members = tables["ArtistData"].Where(artist => (int)artist["group"]! == (int)group["code32"]!);
            // This checks number and places at once: a group with memberCount 4 needs the indexes
            // 0, 1, 2 and 3, with no gap and none twice.
            Assert.Equal(Enumerable.Range(0, (int)group["memberCount"]!), members.Select(artist => (int)artist["index"]!).Order());
        }
        // The order of "newest first".
        IEnumerable<JsonObject> released = tables["MusicData"].Where(song => song["isHidden"] is null);
        // Both sorts are stable, so songs released at the same moment must have indexes that
        // follow their order in the table.
        Assert.Equal(released.OrderByDescending(song => (long)song["releaseDate"]!), released.OrderBy(song => (int)song["index"]!));
        // Clients take a theme to belong to one group.
        IEnumerable<IGrouping<int, int>> themes = tables["CardData"].GroupBy(card => (int)card["theme"]!, card => (int)card["group"]!);
        Assert.All(themes, groups => Assert.Single(groups.Distinct()));
        Assert.True(tables["NpcData"].Count >= 20);
        Assert.Equal(Enumerable.Range(0, 15), Column("LeagueWeeklyInfoData", "code"));
        IEnumerable<JsonObject> march = tables["AttendanceData"].Where(day => (int)day["years"]! == 2026 && (int)day["months"]! == 3);
        // The days are not sorted first, so the rows themselves must run from 1 to 31.
        Assert.Equal(Enumerable.Range(1, 31), march.Select(day => (int)day["days"]!));
    }

    [Fact]
    public async Task SomeListedSongHasAnAnniversaryOnEveryDay()
    {
        await using RunningServer server = await RunningServer.Start();
        (Dictionary<string, List<JsonObject>>? tables, Dictionary<string, long> _) = await Download(server);
        JsonObject[] listed = tables["MusicData"].Where(song => song["isHidden"] is null && song["isMusicBattle"] is null).ToArray();
        // The cell artistCode is a text that holds a JSON list of numbers, since a song may have
        // several singers.
        var singers = listed.SelectMany(song => JsonSerializer.Deserialize<int[]>((string)song["artistCode"]!)!).ToHashSet();
        var hidden = tables["ArtistTypeData"].Where(type => (int)type["viewType"]! == 2).Select(type => (int)type["code"]!).ToHashSet();
        // Birthdays count only for artists who sing a listed song and whose type isn't hidden;
        // release dates count for all listed songs. Times are moved to Seoul before the day is
        // taken, since 15:00 UTC is already the next day there.
        IEnumerable<DateTimeOffset> dates = tables["ArtistData"]
            .Where(artist => singers.Contains((int)artist["code32"]!) && !hidden.Contains((int)artist["artistType"]!))
            .Select(artist => (long)artist["bonusBirthday"]!).Concat(listed.Select(song => (long)song["releaseDate"]!))
            .Select(time => DateTimeOffset.FromUnixTimeMilliseconds(time).ToOffset(TimeSpan.FromHours(9)));

        // A bonus lasts a week. 2028 has a leap day.
        DateTime[] days =
            [.. dates.SelectMany(date => Enumerable.Range(2027, 2).Select(year => new DateTime(year, date.Month, date.Day))).Order()];
        // Neighbours may share a day or lie up to 7 days apart: 1 and 8 March pass, 1 and 9 March
        // don't. Two years in a row also cover the step from December to January.
        Assert.All(days.Zip(days[1..]), pair => Assert.InRange((pair.Second - pair.First).Days, 0, 7));
    }

    static async Task<(Dictionary<string, List<JsonObject>> Tables, Dictionary<string, long> Sizes)> Download(RunningServer server)
    {
        // Version 0 says that the client has nothing, so the answer holds the whole manifest.
        JsonObject manifest = (await new PlayerClient(server).Call("Platform.checkAssetBundle", 0)).Result["context"]!.AsObject();
        var tables = new Dictionary<string, List<JsonObject>>();
        Dictionary<string, long> sizes = [];
        foreach ((string name, JsonNode? entry) in manifest.Where(entry => entry.Key != "CdnAddress"))
        {
            byte[] file = await http.GetByteArrayAsync((string)entry!["file"]!);
            // This entry is no table of rows but maps addresses to sizes in bytes. It is also
            // packed differently: enciphered, but not compressed.
            if (name == "AssetURLData")
            {
                sizes = JsonSerializer.Deserialize<Dictionary<string, long>>(Decipher(Encoding.ASCII.GetString(file)))!;
                continue;
            }
            // Here the compression is the outer layer, so the file must be unpacked before its
            // Base64 text can be deciphered.
            using var text = new StreamReader(new GZipStream(new MemoryStream(file), CompressionMode.Decompress));
            tables.Add(name, [.. JsonNode.Parse(Decipher(text.ReadToEnd()))!.AsArray().Select(row => row!.AsObject())]);
        }
        return (tables, sizes);
    }

    static byte[] Decipher(string text)
    {
        using var aes = Aes.Create();
        aes.Key = fileKey;
        // ECB needs no starting value, so the key and the text are enough. With a wrong key the
        // padding will hardly ever fit, and the call throws.
        return aes.DecryptEcb(Convert.FromBase64String(text), PaddingMode.PKCS7);
    }
}
