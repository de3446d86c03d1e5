/*
 * Drives the account calls of a running server through simulated clients: guest identities,
 * addresses and passwords, nicknames, access tokens, repeated calls and expiry. Each test starts
 * its own server and steers it with Restart, which checks what is stored, and with Clock, which
 * lets hours or days pass at once. A client first gets an identity, then an account with a
 * nickname, then signs in for a token; Join leaves a client ready to ask, while Identify stops
 * before the nickname. Call is given the complete arguments, identity or player and token
 * included, whereas Ask is given only those that follow the player and token.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public class AccountTests
{
    [Fact]
    public async Task AGuestReturnsAfterTheServerHasRestarted()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient guest = await PlayerClient.Join(server, "Pico");
        // The language is changed after this restart but before the next sign-in, so the token
        // from Join has to outlive the restart as well.
        await server.Restart();

        (await guest.Ask("Account.changeLanguage", 4)).Succeeded();
        JsonNode user = (await guest.SignIn()).Result["user"]!;
        Assert.Equal("Pico", (string)user["nickname"]!);
        Assert.Equal(4, (int)user["language"]!);
    }

    [Fact]
    public async Task AnAddressAndAPasswordChangeOnlyForTheirOwner()
    {
        await using RunningServer server = await RunningServer.Start();
        (PlayerClient pico, PlayerClient other) = (await PlayerClient.Join(server, "Pico"), await PlayerClient.Join(server, "Other"));
        // The sign-in reply carries the id of the identity, which changeAuthentication takes
        // together with that identity's present password.
        long own = (long)(await pico.SignIn()).Result["authObjectID"]!, theirs = (long)(await other.SignIn()).Result["authObjectID"]!;
        (await other.Ask("Account.changeAuthentication", theirs, other.Password, 1, "other@stage.example", "secret1", 3)).Succeeded();

        // Each row is refused for one reason. The first gives the right password, secret1, so only
        // the foreign owner can cause the refusal; the last differs from the other player's
        // address just in its capitals and still counts as the same. No row may change anything,
        // because Pico signs in with the guest password afterwards.
        foreach ((long identity, string proof, string address, ResponseCode code) in ((long, string, string, ResponseCode)[])
        [
            (theirs, "secret1", "pico@stage.example", UnknownIdentity), (own, "guessed", "pico@stage.example", WrongPassword),
            (own, pico.Password, "pico", BadAddress), (own, pico.Password, "OTHER@stage.example", IdentityInUse),
        ])
            Assert.Equal(code, (await pico.Ask("Account.changeAuthentication", identity, proof, 1, address, "secret2", 3)).Code);

        (await other.Call("Account.login", 1, "Other@Stage.example", "secret1", 2, "1.0.0", false)).Succeeded();

        // When this password was chosen, the game may have dropped such signs.
        (await other.Call("Account.login", 1, "Other@Stage.example", "¿secret\u30001€", 2, "1.0.0", false)).Succeeded();
        (await pico.SignIn()).Succeeded();
        Assert.Equal(BadNickname, (await pico.Ask("Account.isValidNickname", "Pi@co")).Code);
        // Names in many scripts are valid. PICO passes although Pico exists, because the player
        // who asks holds that name; for someone else it would be taken.
        foreach (string name in (string[])["PICO", "별빛", "Íñigo", "Conceição", "مُحمّد٧", "小星星", "ㄅㄆ龍", "佐々木ルーシー", "น้องฟ้า๙"])
            Assert.Equal((name, Ok), (name, (await pico.Ask("Account.isValidNickname", name)).Code));

        // Later, the game dropped only the wide blank.
        (await pico.Ask("Account.changeAuthentication", own, pico.Password, 1, "pico@stage.example", "¿secret1€", 3)).Succeeded();
        (await pico.Call("Account.login", 1, "pico@stage.example", "¿secret\u30001€", 2, "1.0.0", false)).Succeeded();
    }

    [Fact]
    public async Task ALostAnswerIsGivenAgainAndNothingHappensTwice()
    {
        await using RunningServer server = await RunningServer.Start();
        var guest = new PlayerClient(server);
        // Sealed once and sent twice below, so that both requests are the same call; Call would
        // make a new one.
        SealedCall call = guest.Seal("Account.createAuthentication");

        Reply first = await guest.Send(call);
        await server.Restart();
        // The added blank makes the bodies differ, so the server can't rely on equal text to
        // recognise the repeat. The restart before it means that the answer must have been stored.
        Reply second = await guest.Send(call with { Body = call.Body + " " });
        Reply another = await guest.Call("Account.createAuthentication");

        Assert.Equal(first.Json.ToJsonString(), second.Json.ToJsonString());
        // User ids are handed out one after another. Had the repeated call made an identity too,
        // the difference would be 2 instead of 1.
        Assert.Equal((long)first.Result["userObjectID"]! + 1, (long)another.Result["userObjectID"]!);
    }

    [Fact]
    public async Task ARefusedNicknameLeavesTheIdentityUsable()
    {
        await using RunningServer server = await RunningServer.Start();
        await PlayerClient.Join(server, "Pico");
        var guest = new PlayerClient(server);
        await guest.Identify();
        Task<Reply> Create(string nickname) => guest.Call("Account.createAccount", 0, guest.UserId, guest.Password, nickname, 1, 2);

        foreach ((string nickname, ResponseCode code) in new[]
        {
            ("Pico", NicknameTaken), ("pICO", NicknameTaken), ("P", BadNickname), ("PicoPicoPico1", BadNickname), ("Pi co", BadNickname),
            ("Pi\u00A0co", BadNickname), ("<b>Pico", BadNickname),
        })
            Assert.Equal((nickname, code), (nickname, (await Create(nickname)).Code));

        // The identity and its password are right here, so the code tells of the missing player
        // and not of an unknown identity.
        Assert.Equal(NoSuchPlayer, (await guest.Call("Account.login", 0, guest.UserId, guest.Password, 2, "1.0.0", false)).Code);
        (await Create("Mochi")).Succeeded();
        Assert.Equal(AccountExists, (await Create("Mochi2")).Code);

        // Whoever has just got a name is about to sign in. If they don't, others may take it, and the device makes another player.
        var other = new PlayerClient(server);
        await other.Identify();
        Assert.Equal(NicknameTaken, (await other.Call("Account.createAccount", 0, other.UserId, other.Password, "Mochi", 1, 2)).Code);
        // Mochi was created but hasn't signed in. After a minute the name is free for Join, and
        // the identity that had it is gone, which is why even the unused name Nori ends in
        // UnknownIdentity.
        server.Clock.Advance(TimeSpan.FromMinutes(1));
        await PlayerClient.Join(server, "Mochi");
        Assert.Equal(UnknownIdentity, (await Create("Nori")).Code);
    }

    [Fact]
    public async Task IdentitiesAreProvedByTheirPassword()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient guest = await PlayerClient.Join(server, "Pico");

        Assert.Equal(UnknownIdentity, (await guest.Call("Account.login", 0, "nobody", guest.Password, 2, "1.0.0", false)).Code);
        Assert.Equal(WrongPassword, (await guest.Call("Account.login", 0, guest.UserId, "wrong", 2, "1.0.0", false)).Code);
    }

    [Fact]
    public async Task ATokenCountsForItsOwnPlayerUntilItExpiresOrAnotherDeviceSignsIn()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient pico = await PlayerClient.Join(server, "Pico");
        PlayerClient mochi = await PlayerClient.Join(server, "Mochi");
        // Pico's token is still valid, but not for Mochi's player number, and that mismatch gives
        // the same code as a replaced token.
        Assert.Equal(SignedInElsewhere, (await pico.Call("Account.changeLanguage", mochi.Player, pico.Token, 0)).Code);
        Assert.Equal(SignedInElsewhere, (await pico.Call("Account.applyAccessToken", mochi.Player, pico.Token)).Code);

        // An expired token still confirms the one that replaces it.
        server.Clock.Advance(TimeSpan.FromHours(13));
        Assert.Equal(TokenExpired, (await pico.Ask("Account.changeLanguage", 0)).Code);
        await pico.SignIn();
        (await pico.Ask("Account.changeLanguage", 0)).Succeeded();

        // Kept aside because SignIn puts a new token in the client. No time passes, so the old one
        // fails for being replaced, not for its age.
        string old = pico.Token;
        await pico.SignIn();
        Assert.Equal(SignedInElsewhere, (await pico.Call("Account.changeLanguage", pico.Player, old, 0)).Code);
    }

    [Fact]
    public async Task AnIdentityWithoutANameIsForgottenAfterADay()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient nameless = new(server), pico = await PlayerClient.Join(server, "Pico");
        await nameless.Identify();
        // The steps add up: the checks come after 0.5 and 1.5 days. Asking for the taken name Pico
        // is deliberate, since NicknameTaken shows that the identity is still known without giving
        // it a name, which would end the case under test.
        foreach ((double days, ResponseCode code) in new[] { (0.5, NicknameTaken), (1, UnknownIdentity) })
        {
            server.Clock.Advance(TimeSpan.FromDays(days));
            await server.Restart();
            Assert.Equal(code, (await nameless.Call("Account.createAccount", 0, nameless.UserId, nameless.Password, "Pico", 1, 2)).Code);
        }
        // The same 1.5 days have passed for Pico, whose identity has a name and so isn't subject
        // to the forgetting.
        await pico.SignIn();
    }
}
