/*
 * Checks the protocol between client and server: version checks, sealed bodies, senseless calls,
 * what reaches the log, repeated calls and mishaps that a test orders. Each test starts its own
 * RunningServer and speaks to it through PlayerClient. A refused call comes back as a reply whose
 * Code is compared with ResponseCode, while a request that fails below that level surfaces as
 * HttpRequestException. Disposing the server fails the test if the log still holds a complaint, so
 * a refusal that is meant must be logged below the chosen level or be taken out with Fails.
 */
using System.Diagnostics;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Glimmerix.Server;
using Microsoft.Extensions.Logging;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public class ProtocolTests
{
    [Fact]
    public async Task OldClientsAndOldContentAreToldSo()
    {
        await using RunningServer server = await RunningServer.Start();
        var client = new PlayerClient(server);
        // Version 0 matches no content, so the answer carries the current version; asked with that
        // version further down, the same call has a null result.
        int version = (int)(await client.Call("Platform.checkAssetBundle", 0)).Result["version"]!;

        client.ContentVersion = version;
        (await client.Call("Platform.getTimestamp")).Succeeded();
        Assert.Null((await client.Call("Platform.checkAssetBundle", version)).Succeeded().Json["result"]);
        client.ContentVersion = version - 1;
        Assert.Equal(ContentChanged, (await client.Call("Platform.getTimestamp")).Code);
        // The content version is still one too low here, so ClientTooOld also shows that the API
        // version is judged before the content.
        client.ApiVersion = 7;
        Assert.Equal(ClientTooOld, (await client.Call("Platform.getTimestamp")).Code);
    }

    [Fact]
    public async Task PagesBringTheirFont()
    {
        await using RunningServer server = await RunningServer.Start();
        var client = new PlayerClient(server);
        string page = Encoding.UTF8.GetString(await client.Download("site/festival"));
        // The group leaves out the leading slash, since Download takes paths without one.
        string fonts = Regex.Match(page, "@import \"/(.+?)\"").Groups[1].Value;

        MatchCollection faces = Regex.Matches(Encoding.UTF8.GetString(await client.Download(fonts)), @"url\((.+?)\)");
        // Without this the loop below would pass on a style sheet that names no font at all.
        Assert.NotEmpty(faces);
        // OTTO is the four-letter signature at the start of an OpenType font with CFF outlines, so
        // an error page or another format fails here.
        foreach (Match face in faces)
            Assert.StartsWith("OTTO", Encoding.ASCII.GetString(await client.Download($"fonts/{face.Groups[1].Value}")));
    }

    /// <summary>
    /// The cases are a name that nothing answers, a call without its arguments, and calls whose
    /// arguments do not fit. The server runs at the default level Error, so these refusals must be
    /// logged below it, and the plain call afterwards shows that the same client can go on.
    /// </summary>
    [Theory]
    [InlineData("Store.noSuchCall")]
    [InlineData("Account.login")]
    [InlineData("Account.createAccount", "zero", null, true)]
    [InlineData("Account.changeLanguage", 1)]
    public async Task ACallThatMakesNoSenseFailsAlone(string name, params object?[] arguments)
    {
        await using RunningServer server = await RunningServer.Start();
        var client = new PlayerClient(server);

        Assert.Equal(Unexpected, (await client.Call(name, arguments)).Code);
        (await client.Call("Platform.getTimestamp")).Succeeded();
    }

    [Fact]
    public async Task HoweverLongAndStrangeTheNameOfACallIsTheLogHasAShortLine()
    {
        // Fails waits until a complaint arrives, so the level has to be low enough for this
        // refusal to be recorded.
        await using RunningServer server = await RunningServer.Start(least: LogLevel.Warning);
        Assert.Equal(Unexpected, (await new PlayerClient(server).Call($"Store.\e[2J{new string('x', 500_000)}")).Code);
        // \p{C} covers control characters, so the escape sequence must be gone, and of the 500,000
        // letters at most 200 characters may remain after the dot. Fails also takes the complaint
        // out of the queue, without which disposal would fail the test.
        Assert.Matches(@"^No service answers Store\.[^\p{C}]{100,200}$", await server.Fails());
    }

    [Fact]
    public async Task AListLongerThanAnyInventoryOrATextWithHalfACharacterIsRefused()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient client = await PlayerClient.Join(server, "Pico");
        // Sends one JSON array of count consecutive numbers from 900000; the limit must lie
        // between the 2000 that pass and the 32000 that do not.
        Task<Reply> Register(int count) => client.Ask("CardBook.regist", $"[{string.Join(',', Enumerable.Range(900000, count))}]");

        (await Register(2000)).Succeeded();
        Assert.Equal(Unexpected, (await Register(32000)).Code);

        // A high surrogate without its partner. JsonDocument accepts the escape and would fail
        // only when the string is read, so Text has to turn that into a BadCallException.
        JsonElement half = JsonDocument.Parse("\"\\ud83d\"").RootElement;
        server.Do(client, call => Assert.Throws<BadCallException>(() => (call with { Arguments = [half] }).Text(0)));
    }

    [Fact]
    public async Task ABodyUnderAnotherKeyOrWithEndlessArgumentsIsABadRequest()
    {
        await using RunningServer server = await RunningServer.Start();
        // As long as the real BodyKey, so only its content is wrong and not its length.
        var client = new PlayerClient(server, new string('x', 32));

        HttpRequestException problem = await Assert.ThrowsAsync<HttpRequestException>(() => client.Call("Platform.getTimestamp"));
        Assert.Equal(System.Net.HttpStatusCode.BadRequest, problem.StatusCode);
        client = new PlayerClient(server);
        (await client.Call("Platform.getTimestamp", new object[32])).Succeeded();
        // One argument more than the 32 just accepted; the whole request fails instead of getting
        // a reply with a code.
        await Assert.ThrowsAsync<HttpRequestException>(() => client.Call("Platform.getTimestamp", new object[33]));

        using var http = new HttpClient();
        var form = new FormUrlEncodedContent(Enumerable.Range(0, 2000).Select(static field => KeyValuePair.Create($"{field}", "")));
        (await http.PostAsync(new Uri(server.Address, "site/coupons"), form)).EnsureSuccessStatusCode();
        // The closing --x-- is missing, as if the upload had stopped midway; the page still has to
        // answer with success.
        var brokenOff = new StringContent("--x\r\nContent-Disposition: form-data; name=\"coupon\"\r\n\r\nBLUE");
        brokenOff.Headers.ContentType = new("multipart/form-data") { Parameters = { new("boundary", "x") } };
        (await http.PostAsync(new Uri(server.Address, "site/coupons"), brokenOff)).EnsureSuccessStatusCode();
    }

    [Fact]
    public async Task ACallThatReachesTwoServersOfOneDatabaseIsAnsweredAlikeAndCarriedOutOnce()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient client = await PlayerClient.Join(server, "Pico");
        // Declared after the first server and therefore disposed before it, as StartSecond
        // demands: the first one deletes the shared folder.
        await using RunningServer second = await server.StartSecond();
        var there = new PlayerClient(second);
        // Whether the two requests really overlap is a matter of timing, so the race is run twenty
        // times.
        for (int calls = 0; calls < 20; calls++)
        {
            // Sealed once and sent twice, so both servers get the very same call. Were it carried
            // out twice, two accounts would be created and the results would differ.
            SealedCall call = client.Seal("Account.createAuthentication");
            Reply[] replies = await Task.WhenAll(client.Send(call), there.Send(call));
            Assert.Equal($"{replies[0].Succeeded().Result}", $"{replies[1].Succeeded().Result}");
        }
    }

    [Fact]
    public async Task ANamedCallGoesWrongAsOrderedAndOnlyAsOften()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient client = await PlayerClient.Join(server, "Pico");

        // With times = 2 only calls of the named method use up the order: getTimestamp fails,
        // getRegion passes without counting, getTimestamp fails again, and the third getTimestamp
        // succeeds.
        await client.Order(new { call = "Platform.getTimestamp", mishap = "Code", code = (int)Maintenance, times = 2 });
        Assert.Equal(Maintenance, (await client.Call("Platform.getTimestamp")).Code);
        (await client.Call("Platform.getRegion")).Succeeded();
        Assert.Equal(Maintenance, (await client.Call("Platform.getTimestamp")).Code);
        (await client.Call("Platform.getTimestamp")).Succeeded();

        await client.Order(new { call = "Platform.getTimestamp", mishap = "Delay", milliseconds = 300 });
        var watch = Stopwatch.StartNew();
        (await client.Call("Platform.getTimestamp")).Succeeded();
        // The lower bound leaves 10 ms for timers that fire early; the upper one is wide so that a
        // slow machine does not fail the test.
        Assert.InRange(watch.ElapsedMilliseconds, 290, 60_000);

        await client.Order(new { call = "Account.createAuthentication", mishap = "Refuse" });
        SealedCall call = client.Seal("Account.createAuthentication");
        await Assert.ThrowsAsync<HttpRequestException>(() => client.Send(call));
        long created = (long)(await client.Send(call)).Result["userObjectID"]!;

        // Sending the same sealed call again must yield the account right after the one above. Had
        // the dropped attempt and the repeat each created one, the number would be created + 2.
        await client.Order(new { call = "Account.createAuthentication", mishap = "Drop" });
        call = client.Seal("Account.createAuthentication");
        await Assert.ThrowsAsync<HttpRequestException>(() => client.Send(call));
        Assert.Equal(created + 1, (long)(await client.Send(call)).Result["userObjectID"]!);
    }
}
