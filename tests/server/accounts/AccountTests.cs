using System.Text.Json.Nodes;

namespace Glimmerix.Tests;

public class AccountTests
{
    [Fact]
    public async Task AGuestReturnsAfterTheServerHasRestarted()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient guest = await PlayerClient.Join(server, "Pico");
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
        long own = (long)(await pico.SignIn()).Result["authObjectID"]!, theirs = (long)(await other.SignIn()).Result["authObjectID"]!;
        (await other.Ask("Account.changeAuthentication", theirs, other.Password, 1, "other@stage.example", "secret1", 3)).Succeeded();

        foreach ((long identity, string proof, string address, int code) in ((long, string, string, int)[])
        [
            (theirs, "secret1", "pico@stage.example", -3001), (own, "guessed", "pico@stage.example", -3002),
            (own, pico.Password, "pico", -3008), (own, pico.Password, "OTHER@stage.example", -3006),
        ])
            Assert.Equal(code, (await pico.Ask("Account.changeAuthentication", identity, proof, 1, address, "secret2", 3)).Code);

        (await other.Call("Account.login", 1, "Other@Stage.example", "secret1", 2, "1.0.0", false)).Succeeded();

        // When this password was chosen, the game may have dropped such signs.
        (await other.Call("Account.login", 1, "Other@Stage.example", "¿secret1€", 2, "1.0.0", false)).Succeeded();
        (await pico.SignIn()).Succeeded();
        Assert.Equal(-5001, (await pico.Ask("Account.isValidNickname", "Pi@co")).Code);
        foreach (string name in (string[])["PICO", "별빛", "Íñigo", "Conceição", "مُحمّد٧", "小星星", "ㄅㄆ龍", "佐々木ルーシー", "น้องฟ้า๙"])
            Assert.Equal((name, 1000), (name, (await pico.Ask("Account.isValidNickname", name)).Code));
    }

    [Fact]
    public async Task ALostAnswerIsGivenAgainAndNothingHappensTwice()
    {
        await using RunningServer server = await RunningServer.Start();
        var guest = new PlayerClient(server);
        SealedCall call = guest.Seal("Account.createAuthentication");

        Reply first = await guest.Send(call);
        await server.Restart();
        Reply second = await guest.Send(call with { Body = call.Body + " " });
        Reply another = await guest.Call("Account.createAuthentication");

        Assert.Equal(first.Json.ToJsonString(), second.Json.ToJsonString());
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

        foreach ((string nickname, int code) in new[]
        {
            ("Pico", -5000), ("pICO", -5000), ("P", -5001), ("PicoPicoPico1", -5001), ("Pi co", -5001),
            ("Pi\u00A0co", -5001), ("<b>Pico", -5001),
        })
            Assert.Equal((nickname, code), (nickname, (await Create(nickname)).Code));

        Assert.Equal(-5002, (await guest.Call("Account.login", 0, guest.UserId, guest.Password, 2, "1.0.0", false)).Code);
        (await Create("Mochi")).Succeeded();
        Assert.Equal(-5007, (await Create("Mochi2")).Code);

        // Whoever has just got a name is about to sign in. If they don't, others may take it, and the device makes another player.
        var other = new PlayerClient(server);
        await other.Identify();
        Assert.Equal(-5000, (await other.Call("Account.createAccount", 0, other.UserId, other.Password, "Mochi", 1, 2)).Code);
        server.Clock.Advance(TimeSpan.FromMinutes(1));
        await PlayerClient.Join(server, "Mochi");
        Assert.Equal(-3001, (await Create("Nori")).Code);
    }

    [Fact]
    public async Task IdentitiesAreProvedByTheirPassword()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient guest = await PlayerClient.Join(server, "Pico");

        Assert.Equal(-3001, (await guest.Call("Account.login", 0, "nobody", guest.Password, 2, "1.0.0", false)).Code);
        Assert.Equal(-3002, (await guest.Call("Account.login", 0, guest.UserId, "wrong", 2, "1.0.0", false)).Code);
    }

    [Fact]
    public async Task ATokenCountsForItsOwnPlayerUntilItExpiresOrAnotherDeviceSignsIn()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient pico = await PlayerClient.Join(server, "Pico");
        PlayerClient mochi = await PlayerClient.Join(server, "Mochi");
        Assert.Equal(-3009, (await pico.Call("Account.changeLanguage", mochi.Player, pico.Token, 0)).Code);
        Assert.Equal(-3009, (await pico.Call("Account.applyAccessToken", mochi.Player, pico.Token)).Code);

        // An expired token still confirms the one that replaces it.
        server.Clock.Advance(TimeSpan.FromHours(13));
        Assert.Equal(-3000, (await pico.Ask("Account.changeLanguage", 0)).Code);
        await pico.SignIn();
        (await pico.Ask("Account.changeLanguage", 0)).Succeeded();

        string old = pico.Token;
        await pico.SignIn();
        Assert.Equal(-3009, (await pico.Call("Account.changeLanguage", pico.Player, old, 0)).Code);
    }

    [Fact]
    public async Task AnIdentityWithoutANameIsForgottenAfterADay()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient nameless = new(server), pico = await PlayerClient.Join(server, "Pico");
        await nameless.Identify();
        foreach ((double days, int code) in new[] { (0.5, -5000), (1, -3001) })
        {
            server.Clock.Advance(TimeSpan.FromDays(days));
            await server.Restart();
            Assert.Equal(code, (await nameless.Call("Account.createAccount", 0, nameless.UserId, nameless.Password, "Pico", 1, 2)).Code);
        }
        await pico.SignIn();
    }
}
