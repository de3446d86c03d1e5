/*
 * Checks how dated cells become times and how these hold as the clock moves on. LayOut turns a
 * single row into what is served on the day of a given moment, and the tests compare such layouts
 * across days, or across the span for which an old edition is still accepted. One test moves the
 * clock of a running server to see when a client needs new tables. The last one serves rows
 * through Press and looks at how file names in them become addresses.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public class DatingTests
{
    static List<JsonObject> LayOut(string now, string row) =>
        Dating.LayOut("Sales", [JsonNode.Parse(row)!.AsObject()], Period.Day(DateTimeOffset.Parse(now)));

    /// <summary>
    /// 15:00 UTC on 14 March is midnight of Sunday 15 March in Seoul, so '=day' is the 15th.
    /// '=week' is Monday the 9th, and one week more less a second ends that Sunday. A month added
    /// to 31 January stops at 28 February.
    /// </summary>
    [Theory]
    [InlineData("=day+3d+18h", "2026-03-18T18:00+09:00")]
    [InlineData("=week+1w-1s", "2026-03-15T23:59:59+09:00")]
    [InlineData("=month-24m", "2024-03-01T00:00+09:00")]
    [InlineData("=2025-01-31+1m", "2025-02-28T00:00+09:00")]
    public void CellsAreDatedFromTheDayInSeoul(string cell, string time) =>
        Assert.Equal(DateTimeOffset.Parse(time), LayOut("2026-03-14T15:00Z", $$"""{"at":"{{cell}}"}""")[0].Time("at"));

    [Theory]
    [InlineData("4w")]
    [InlineData("1m")]
    [InlineData("3d")]
    public void OfARepeatedRowOneAlwaysRunsUnderTheSameCodeInEveryEditionThatIsStillAccepted(string every)
    {
        string row = $$"""{"code":"=100+2*round","~every":"{{every}}","timeStartAt":"=start","timeEndAt":"=end"}""";
        // Steps of 11 days share no divisor with 28 or 3, so the check meets the rounds of four
        // weeks and of three days at each of their days.
        for (var day = DateTimeOffset.Parse("2026-01-01T23:00+09:00"); day.Year < 2036; day = day.AddDays(11))
        {
            List<JsonObject> old = LayOut($"{day:O}", row);
            DateTimeOffset later = day + Dating.Reach;
            // Rounds of one row lie side by side in an edition, so their codes must differ.
            Assert.Distinct(old.Select(Row.Code));
            // Single also demands that exactly one round runs at that moment: a gap or an overlap
            // between rounds throws.
            Assert.Equal(
                LayOut($"{later:O}", row).Single(round => round.RunsAt(later)).Code(), old.Single(round => round.RunsAt(later)).Code());
        }
    }

    /// <summary>What is sold for a time ends when it says, and what is locked opens then, though it may all begin anew.</summary>
    [Fact]
    public void NoDateThatPlayersWaitForMovesAwayBeforeItHasCome()
    {
        (string Name, List<JsonObject> Rows)[] tables =
        [
            .. Tables.Read(Path.Combine(AppContext.BaseDirectory, "content"))
                .Select(table => (table.Key, table.Value.FindAll(row => Dating.IsDated([row])))),
        ];
        var day = DateTimeOffset.Parse("2026-01-05T12:00+09:00");
        for ((string, int, DateTimeOffset)[] dates = Dates(); day.Month < 4;)
        {
            // Dates reads this variable, so the day must move on before the tables are laid out
            // again.
            day = day.AddDays(1);
            IEnumerable<(string, int, DateTimeOffset)> awaited = dates.Where(date => date.Item3 > day);
            // The query still holds the array of the day before, although dates is replaced here
            // for the next turn. Dates that have passed may vanish, but those still ahead must all
            // be found again.
            Assert.Empty(awaited.Except(dates = Dates()));
        }

        (string, int, DateTimeOffset)[] Dates() =>
        [
            .. from table in tables
               from row in Dating.LayOut(table.Name, table.Rows, Period.Day(day))
               let date = row.ContainsKey("timeStartAt") && row.RunsAt(day) ? row.Time("timeEndAt") : row.Time("openingTime")
               where date > day
               select (table.Name, row.Code(), date.Value),
        ];
    }

    [Fact]
    public async Task ARunningServerFollowsItsClockAndSendsOnlyVeryOldClientsForNewTables()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient client = await PlayerClient.Join(server, "Pico");
        client.ContentVersion = (int)(await client.Call("Platform.checkAssetBundle", 0)).Result["version"]!;

        server.Clock.Advance(TimeSpan.FromDays(30));
        // A result here means that there are newer tables to fetch, yet the old version is still
        // accepted.
        Assert.NotNull((await client.Call("Platform.checkAssetBundle", client.ContentVersion)).Succeeded().Json["result"]);
        server.Clock.Advance(TimeSpan.FromDays(5 * 365));
        Assert.Equal(ContentChanged, (await client.Call("Platform.getTimestamp")).Code);
        // Version 0 stands for a client without tables. It must be set before signing in, as the
        // outdated version is turned away.
        client.ContentVersion = 0;
        await client.SignIn();
        (await client.Ask("Attendance.checkAttendance")).Succeeded();
    }

    [Fact]
    public void FilesAreFoundInListsAndInTextsThatHoldJSON()
    {
        var media = new Media(new Uri("http://here/"));
        media.Add("a.png", new MediaFile("1", new(() => Task.FromResult(""))));
        var press = new Press(media, new Uri("http://here/"), new FileCipher(""));
        JsonObject Serve(string row) => press.Serve("Help", JsonNode.Parse(row)!.AsObject());

        // A name is replaced within nested lists and within JSON kept as text, but the '@' inside
        // a mail address stays. The column that begins with '~' is not sent.
        JsonObject served = Serve("""{"list":[{"image":"@a.png"}],"text":"[{\"image\":\"@a.png\",\"mail\":\"me@b.org\"}]","~own":1}""");
        Assert.Equal(media.Address("a.png"), (string)served["list"]![0]!["image"]!);
        Assert.Equal($$"""[{"image":"{{media.Address("a.png")}}","mail":"me@b.org"}]""", served.Text("text"));
        Assert.False(served.ContainsKey("~own"));
        // No b.png was added to the media, so serving the row must fail instead of sending a dead
        // name.
        Assert.Throws<ContentException>(() => Serve("""{"list":["@b.png"]}"""));
    }
}
