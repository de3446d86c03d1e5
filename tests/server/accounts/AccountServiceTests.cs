/*
 * Checks the account service and how its accounts, social sign-ins and guest credentials lead to
 * players of the game. Owner speaks to the service over HTTP and reads the codes and links that it
 * mails from the server's mailbox page, while PlayerClient makes the game's own calls. Joining
 * goes in a fixed order: account, account/info, the mailed code, then a token, which the game's
 * calls take to link or sign in a player. Time passes only when a test moves the server's clock,
 * apart from the stopwatches that bound real waiting.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Http.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public class AccountServiceTests
{
    /// <summary>
    /// Mixes letters, a sign and a digit; a password of letters alone is turned down with -102
    /// below.
    /// </summary>
    const string Password = "blue+hour7";
    /// <summary>
    /// Channel numbers as loginSNS, connectSNS and conversion take them; 2 is used below as one
    /// that is unknown.
    /// </summary>
    const int Google = 0, Facebook = 1, Service = 3;

    /// <summary>
    /// Shared by every Owner that is not given a device of its own.
    /// </summary>
    static readonly HttpClient http = new();

    /// <summary>The account service has codes of its own; 200 is success.</summary>
    sealed record Answer(JsonNode Json)
    {
        public int Code => (int)Json["code"]!;
    }

    /// <summary>Speaks to the account service, and reads its mail.</summary>
    sealed class Owner(RunningServer server, string id, string email, HttpClient? device = null)
    {
        /// <summary>
        /// Without a body this is a GET, otherwise a POST of JSON. The service puts its refusals
        /// into the code of a successful response, so any other HTTP status throws here.
        /// </summary>
        public async Task<Answer> Ask(string path, object? body = null, string? credential = null)
        {
            using var request =
                new HttpRequestMessage(body is null ? HttpMethod.Get : HttpMethod.Post, $"{server.Address}accounts/v1/{path}");
            request.Content = body is null ? null : JsonContent.Create(body);
            // The running server is given no credential of its own, so fresh settings yield the
            // same default that it uses.
            request.Headers.Add(
                "Authorization", $"Basic {credential ?? new ServerSettings { DataFolder = "", BodyKey = "" }.AccountCredential}");
            using HttpResponseMessage response = await (device ?? http).SendAsync(request);
            return new Answer((await response.EnsureSuccessStatusCode().Content.ReadFromJsonAsync<JsonNode>())!);
        }

        /// <summary>
        /// Sends the same full body to whichever path is asked, so one helper serves joining, state
        /// and tokens.
        /// </summary>
        public Task<Answer> With(string path, string pass = Password) =>
            Ask(path, new { grant_type = "password", id, pass, email, birthday = "1900", gender = 0, isMailing = true });

        /// <summary>
        /// Sends the address and the code but no id, so the code alone decides which of several
        /// people waiting for that address gets it.
        /// </summary>
        public async Task<int> Verify(string code) => (await Ask("account/verify", new { email, code })).Code;

        /// <summary>
        /// Takes the first match on the page, so the newest letter has to stand first: tests begin
        /// twice for one address and expect the later code.
        /// </summary>
        public async Task<string> Mailed(string pattern) =>
            Regex.Match(await http.GetStringAsync($"{server.Address}mailbox"), pattern).Groups[1].Value;

        /// <summary>Begins to join, and returns the mailed code.</summary>
        public async Task<string> Begin()
        {
            // Can be repeated with the same password while the address is unverified, and each
            // time a letter is sent.
            Assert.Equal((200, 200), ((await With("account")).Code, (await With("account/info")).Code));
            return await Mailed(@"<samp>(\d{6})");
        }

        /// <summary>Joins, and returns an access token.</summary>
        public async Task<string> Join()
        {
            Assert.Equal(200, await Verify(await Begin()));
            return (string)(await With("token")).Json["data"]!["access_token"]!;
        }
    }

    /// <summary>
    /// Lets the server's own sign-in address issue a token for the given provider and id; the same
    /// id again stands for the same person.
    /// </summary>
    static async Task<string> SocialToken(RunningServer server, string provider, string id) =>
        (string)(await Social(server, $"{provider}/token", new { id }))!["token"]!;

    /// <summary>
    /// Does not look at the status, and the answer may be a JSON null, which is how an unknown
    /// token is answered.
    /// </summary>
    static async Task<JsonNode?> Social(RunningServer server, string address, object question) =>
        await (await http.PostAsJsonAsync($"{server.Address}sign-in/{address}", question)).Content.ReadFromJsonAsync<JsonNode>();

    [Fact]
    public async Task AnAddressGoesToWhoeverReadsItsCodeInTimeWhateverOthersGuess()
    {
        await using RunningServer server = await RunningServer.Start();
        var stranger = new Owner(server, "stranger", "mina@stage.example");
        var mina = new Owner(server, "mina2026", "mina@stage.example");
        await stranger.Begin();
        string code = await mina.Begin();
        // The state can be asked for before the address is proven, so it must not give the code
        // away; nor is a token given yet, which is -113.
        Assert.DoesNotContain(code, (await mina.With("account/state")).Json.ToJsonString());
        Assert.Equal(-113, (await mina.With("token")).Code);

        // Eleven minutes are past the life of a code, so even the right one now gets -121.
        server.Clock.Advance(TimeSpan.FromMinutes(11));
        Assert.Equal(-121, await mina.Verify(code));

        // Both ask again, since the old codes have run out. The stranger's five wrong guesses at
        // the shared address must not spoil Mina's code.
        await stranger.Begin();
        code = await mina.Begin();
        for (int guesses = 0; guesses < 5; guesses++)
            Assert.Equal(-109, await stranger.Verify("wrong!"));
        Assert.Equal(200, await mina.Verify(code));
        // Once the address is Mina's, the stranger who was waiting for it is back at step 0.
        Assert.Equal(0, (int)(await stranger.With("account/state")).Json["data"]!["step"]!);
        // The requests start while the array is being built and may overlap, so no case may depend
        // on what another one changes.
        foreach ((Task<Answer> answer, int expected) in new[]
        {
            (stranger.With("token"), -113), (stranger.With("account/info"), -105), (mina.With("account/info"), -120),
            (mina.With("account"), -104), (stranger.With("account", "other+one7"), -104), (mina.With("token", "guessed"), -106),
            (new Owner(server, "nobody", "").With("token"), -112), (new Owner(server, "a-b-c-d", "").With("account"), -101),
            (new Owner(server, "nobody", "").With("account", "onlyword"), -102), (mina.Ask("token", new { grant_type = 7 }), -300),
            (mina.Ask("find/id?email=nobody@stage.example"), -117),
            (mina.Ask("find/id?email=mina@stage.example", body: null, "forged"), -401),
        })
            Assert.Equal(expected, (await answer).Code);
    }

    [Fact]
    public async Task GuessesHoldUpOnlyTheAccountThatIsGuessedAtAndNoLettersPushOutOthers()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient pico = await PlayerClient.Join(server, "Pico");
        var mina = new Owner(server, "mina2026", "mina@stage.example");
        await mina.Join();
        var stranger = new Owner(server, "stranger", "other@stage.example");
        // Letters to another address, more than a small mailbox would hold, must not push out the
        // one to Mina.
        for (int letters = 0; letters < 25; letters++)
            await stranger.Begin();
        Assert.Contains("mina2026", await http.GetStringAsync($"{server.Address}mailbox"));

        // The spread starts all 200 at once, so the game's call below is made while the guesses
        // are being worked on, and has to be answered within three seconds all the same.
        Task<Answer>[] guesses = [.. Enumerable.Range(0, 200).Select(guess => mina.With("token", $"guess+{guess}"))];
        var watch = Stopwatch.StartNew();
        (await pico.Ask("Platform.getTimestamp")).Succeeded();
        Assert.InRange(watch.Elapsed, TimeSpan.Zero, TimeSpan.FromSeconds(3));
        int[] answers = [.. (await Task.WhenAll(guesses)).Select(guess => guess.Code)];
        // -106 means that the password was checked and found wrong, -300 that the request was
        // turned away. Both must occur, and at most 50 of the 200 guesses may get as far as a
        // check.
        Assert.Equal([-300, -106], answers.Distinct().Order());
        Assert.InRange(answers.Count(code => code == -106), 1, 50);
    }

    [Fact]
    public async Task TheRightPasswordGetsThroughWhileOthersGuessAtItAndStrangersJoinInCrowds()
    {
        await using RunningServer server = await RunningServer.Start();
        // With one connection per client, everything a device sends comes over the same
        // connection, as far as it is kept open. That lets the test tell a connection that has
        // signed in before from one that guesses or joins in crowds.
        static HttpClient OneConnection() => new(new SocketsHttpHandler { MaxConnectionsPerServer = 1 });
        using HttpClient game = OneConnection(), phone = OneConnection(), joining = OneConnection(), guessing = new();
        var mina = new Owner(server, "mina2026", "mina@stage.example", game);
        // Signs in over the game's connection before the guessing begins, so that this connection
        // has a success behind it.
        await mina.Join();
        bool isOver = false;
        Task[] guessers = [.. Enumerable.Range(0, 20).Select(Guess)];
        // The whole crowd goes over a single connection; at most 20 of the 500 may join, as
        // checked below.
        Task<Answer>[] crowd =
            [.. Enumerable.Range(0, 500).Select(one => new Owner(server, $"crowd{one}", "", joining).With("account"))];

        // Two sign-ins at a time, three times over, must succeed and stay within ten seconds while
        // guessers and crowd are at work.
        for (int signIns = 0; signIns < 3; signIns++)
        {
            var watch = Stopwatch.StartNew();
            Assert.All(await Task.WhenAll(mina.With("token"), mina.With("token")), static reply => Assert.Equal(200, reply.Code));
            Assert.InRange(watch.Elapsed, TimeSpan.Zero, TimeSpan.FromSeconds(10));
        }
        Assert.InRange((await Task.WhenAll(crowd)).Count(static reply => reply.Code == 200), 1, 20);
        // The crowd's limit must not hold up somebody who joins over another connection.
        Assert.Equal(200, (await new Owner(server, "newcomer", "", game).With("account")).Code);
        // The guessers end only when they see this, and have to be awaited before it becomes false
        // again, or the first ones would carry on into the second part.
        isOver = true;
        await Task.WhenAll(guessers);

        isOver = false;
        Task guesser = GuessAnew();
        var mistyping = new Owner(server, "mina2026", "", phone);
        // The tuple is evaluated from left to right, so the wrong password goes first. One slip on
        // a connection that has never signed in must not block the right password after it, even
        // while others guess.
        Assert.Equal((-106, 200), ((await mistyping.With("token", "blue+hour8")).Code, (await mistyping.With("token")).Code));
        isOver = true;
        await guesser;

        // The number of the guesser and of the guess make every password a new one. It does not
        // matter whether a guess is checked or turned away, only that none gets 200.
        async Task Guess(int who)
        {
            for (int guess = 0; !isOver; guess++)
                Assert.NotEqual(200, (await new Owner(server, "mina2026", "", guessing).With("token", $"guess{who}+{guess}")).Code);
        }

        // By a new connection each time, so that none has failed before.
        async Task GuessAnew()
        {
            for (int guess = 0; !isOver; guess++)
            {
                using var fresh = new HttpClient();
                Assert.NotEqual(200, (await new Owner(server, "mina2026", "", fresh).With("token", $"anew+{guess}")).Code);
            }
        }
    }

    [Fact]
    public async Task ANewPasswordTakesALinkThatWorksOnceAndSignsEverybodyOut()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient pico = await PlayerClient.Join(server, "Pico");
        var mina = new Owner(server, "mina2026", "mina@stage.example");
        string token = await mina.Join();
        (await pico.Ask("Account.conversion", Service, token)).Succeeded();
        await mina.Ask("find/pwd?email=mina@stage.example");
        // The letter is HTML, so characters such as & are escaped in the link and must be decoded
        // before it is an address.
        var link = new Uri(server.Address, WebUtility.HtmlDecode(await mina.Mailed("href=\"(/pages/reset[^\"]*)")));

        // An access token does not open the reset page. A password that is too short brings an
        // error but leaves the link usable, as the next line shows; after the change the link is
        // spent.
        Assert.Contains("expired", await Choose(new Uri(server.Address, $"/pages/reset?token={token}"), "stolen+one7"));
        Assert.Contains("<em>", await Choose(link, "short"));
        Assert.Contains("has been changed", await Choose(link, "second+one7"));
        Assert.Contains("expired", await Choose(link, "third+one7"));
        // The old password is wrong, the new one works, the old access token is refused with -116,
        // and the player linked to the account is signed out of the game as well.
        Assert.Equal(
            (-106, 200, -116, SignedInElsewhere),
            ((await mina.With("token")).Code, (await mina.With("token", "second+one7")).Code,
                (await mina.Ask($"user?access_token={token}")).Code, (await pico.Ask("Account.getUserData")).Code));

        // Goes to the same address as before, but under another host name, for which the mailbox
        // must not be found.
        using var elsewhere = new HttpRequestMessage(HttpMethod.Get, $"{server.Address}mailbox") { Headers = { Host = "evil.example" } };
        Assert.Equal(HttpStatusCode.NotFound, (await http.SendAsync(elsewhere)).StatusCode);

        // Fills in the form with the password given twice, and returns the page whatever its
        // status.
        static async Task<string> Choose(Uri page, string password) => await (await http.PostAsync(
            page, new FormUrlEncodedContent([new("password", password), new("again", password)]))).Content.ReadAsStringAsync();
    }

    [Fact]
    public async Task ATokenOpensOnlyItsOwnPlayerAndAnOldCredentialEndsWhenTheNewOneHasSignedIn()
    {
        await using RunningServer server = await RunningServer.Start();
        (PlayerClient pico, PlayerClient mochi) = (await PlayerClient.Join(server, "Pico"), await PlayerClient.Join(server, "Mochi"));
        (string? google, string? service) =
            (await SocialToken(server, "Google", "1"), await new Owner(server, "mina2026", "mina@stage.example").Join());
        Task<Reply> SignIn(int channel, string token) => pico.Call("Account.loginSNS", channel, token, 2, "1.0.0");
        // Signs in on channel 0 with the guest credential that a disconnect hands out.
        Task<Reply> AsGuest(JsonNode guest) =>
            pico.Call("Account.login", 0, (string)guest["userID"]!, (string)guest["localPassword"]!, 2, "", false);
        (await pico.Ask("Account.connectSNS", Google, google)).Succeeded();
        (await pico.Ask("Account.conversion", Service, service)).Succeeded();
        await pico.SignIn();

        // These calls start together while the array is built. Each is meant to be refused and so
        // to leave the links as they are: tokens on the wrong channel, a genuine token that no
        // player is linked to, and Mochi trying what belongs to Pico.
        foreach ((Task<Reply> reply, ResponseCode code) in new[]
        {
            (SignIn(Google, "forged"), BadGoogleToken), (SignIn(Facebook, google), BadFacebookToken),
            (SignIn(Service, google), BadServiceToken),
            (SignIn(2, google), UnknownChannel),
            (SignIn(Google, await SocialToken(server, "Google", "2")), NoSuchPlayer),
            (pico.Call("Account.login", 10, "0:1", "", 2, "", false), UnknownIdentity),
            (mochi.Ask("Account.connectSNS", Google, google), LinkedToAnother),
            (mochi.Ask("Account.conversion", Service, service), ServiceAccountTaken),
            (mochi.Ask("Account.disconnectQuorvaSSO", service), AnothersLink),
            (mochi.Ask("Account.leave", 0, "mina@stage.example", service), UnknownIdentity),
            (mochi.Ask("Account.changeAuthentication", mochi.Player, service, 1, "a@stage.example", "secret", 2), WrongPassword),
            (mochi.Ask("Account.disconnectSNSBegin"), UnknownIdentity), (pico.Ask("Account.disconnectSNSConfirm"), UnknownIdentity),
        })
            Assert.Equal(code, (await reply).Code);
        foreach (string? token in (string?[])["forged", null])
            Assert.Null(await Social(server, "Google/me", new { token }));

        (await SignIn(Google, google)).Succeeded();
        // The guest credential worked after linking, as the earlier SignIn shows; it ends once the
        // player has come in through Google.
        Assert.Equal(UnknownIdentity, (await pico.Call("Account.login", 0, pico.UserId, pico.Password, 2, "", false)).Code);

        // Unlinking takes two steps. The guest credential handed out here is refused until the
        // confirmation, and Google goes on working until the guest has signed in, so the player is
        // not left without a way in. Only then does Google lead to no player, while the service
        // link stays.
        JsonNode guest = (await pico.Ask("Account.disconnectSNSBegin")).Result;
        Assert.Equal(UnknownIdentity, (await AsGuest(guest)).Code);
        (await pico.Ask("Account.disconnectSNSConfirm")).Succeeded();
        (await SignIn(Google, google)).Succeeded();
        (await AsGuest(guest)).Succeeded();
        Assert.Equal((NoSuchPlayer, Ok), ((await SignIn(Google, google)).Code, (await SignIn(Service, service)).Code));

        // Pico is no longer linked to Google, yet the answer is that the token has expired, so the
        // token is judged before its player is looked up.
        server.Clock.Advance(TimeSpan.FromDays(100));
        Assert.Equal(
            (GoogleTokenExpired, ServiceTokenExpired), ((await SignIn(Google, google)).Code, (await SignIn(Service, service)).Code));
    }

    [Fact]
    public async Task GiftsComeOnceForAnAccountAndOnceForAPlayer()
    {
        await using RunningServer server = await RunningServer.Start();
        (PlayerClient pico, PlayerClient mochi) = (await PlayerClient.Join(server, "Pico"), await PlayerClient.Join(server, "Mochi"));
        string first = await new Owner(server, "first1", "a@stage.example").Join();
        string second = await new Owner(server, "second", "b@stage.example").Join();
        Assert.Equal(NoServiceAccount, (await pico.Ask("Account.requestReward", "sso")).Code);

        // The order matters. Pico takes the gift with the first account and gets none for the
        // second, and Mochi gets none for the first, which is used up. The second account still
        // has its gift for Mochi, because Pico's refused request did not spend it.
        foreach ((PlayerClient player, string token, bool isDue) in new[]
        {
            (pico, first, true), (pico, second, false), (mochi, first, false), (mochi, second, true),
        })
        {
            (await player.Ask("Account.conversion", Service, token)).Succeeded();
            // Asking whether a gift is due must agree with what the request for it then gives.
            Assert.Equal(isDue ? 1 : 0, (int)(await player.Ask("Account.checkQuorvaSSOReward", token)).Result["enable_reward"]!);
            Assert.Equal(isDue ? Ok : JoinGiftTaken, (await player.Ask("Account.requestReward", "sso")).Code);
            // Frees the account for the next player in the list and hands out a new guest
            // credential, with which the player has to sign in before going on.
            JsonNode guest = (await player.Ask("Account.disconnectQuorvaSSO", token)).Result;
            (player.UserId, player.Password) = ((string)guest["userID"]!, (string)guest["localPassword"]!);
            await player.SignIn();
        }

        // The first change of credentials brings one gift and makes secret the current password,
        // which the second change must therefore give; that one succeeds too, but brings nothing.
        Assert.Single((await pico.Ask(
            "Account.changeAuthentication", pico.Player, pico.Password, 1, "c@stage.example", "secret", 2)).Result.AsArray());
        Assert.Empty(
            (await pico.Ask("Account.changeAuthentication", pico.Player, "secret", 1, "d@stage.example", "secret", 2)).Result.AsArray());
    }
}
