/*
 * Plays out a battle season for one player on a running server: settling outcomes and ranks, the
 * growth of the rivals' wins, the daily plays, and the reward after the end. xunit makes a new
 * instance for each test, so InitializeAsync gives each one its own server and player. Client
 * requests go through pico.Ask, while server.Do calls the server's code directly, which spares the
 * tests from playing battles. The tests move the server's clock forward, so their sign-ins must
 * come in order of time.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public sealed class BattleSeasonTests : IAsyncLifetime
{
    const string Result = "MusicBattle.getMyRankAndReward";

    RunningServer server = null!;
    PlayerClient pico = null!;

    public async ValueTask InitializeAsync()
    {
        server = await RunningServer.Start();
        pico = await PlayerClient.Join(server, "Pico");
    }

    public ValueTask DisposeAsync() => server.DisposeAsync();

    BattleSeason Season => server.Do(pico, BattleSeason.Present);

    async Task<JsonNode> Rank() => (await pico.Ask("MusicBattle.getRank")).Succeeded().Result;

    /// <summary>
    /// Settles an outcome with no battle played, in the season that the server's clock falls into
    /// at the call.
    /// </summary>
    Settlement Settle(BattleOutcome outcome) => server.Do(pico, call => Standings.Settle(call, BattleSeason.Present(call), outcome));

    /// <summary>Signs in at this time, and returns the season whose result is awaited.</summary>
    async Task<int?> SignInAt(DateTimeOffset time)
    {
        // The clock takes a step and not a time, so the distance from its present time is passed
        // on.
        server.Clock.Advance(time - server.Clock.GetUtcNow());
        // A JSON null turns into a null int here, which stands for no awaited result.
        return (int?)(await pico.SignIn()).Result["user"]!["musicBattleCode"];
    }

    [Fact]
    public async Task LosingRanksAPlayerLastAndAFirstWinPassesSomebody()
    {
        JsonNode before = await Rank();
        Assert.Equal((0, 30), ((int)before["myPvPRankInfo"]!["rank"]!, before["otherPvPRankInfo"]!.AsArray().Count));

        // The var pattern matches whatever Settle returns and just names it, so that one tuple can
        // compare both values.
        Assert.Equal((0, null), Settle(BattleOutcome.Left) is var left ? (left.Rewards.Count, left.Risen) : default);
        Assert.Null(Settle(BattleOutcome.Lose).Overtaken);
        BattleRecord last = server.Do(pico, call => Standings.Of(call, BattleSeason.Present(call)));
        // The 30 others and the player make 31 places, and the last one gives the rate 31 / 31 =
        // 1.0.
        Assert.Equal((31, 1.0), (last.Rank, last.Rate));

        Settlement won = Settle(BattleOutcome.Win);
        Assert.Equal(("musicBattleReward", 1500), (won.Rewards.Single().Tag, won.Rewards.Single().Quantity));
        // The one overtaken has no wins and now stands one place below the player.
        Assert.Equal((0, won.Risen!.Rank + 1), (won.Overtaken!.Win, won.Overtaken.Rank));

        JsonNode after = await Rank();
        JsonNode own = after["myPvPRankInfo"]!;
        // Leaving counts twice, as a loss and as a disconnection: Left and Lose make two losses
        // but one disconnection.
        Assert.Equal((1, 0, 2, 1), ((int)own["win"]!, (int)own["draw"]!, (int)own["lose"]!, (int)own["disconnected"]!));
        // Ranks count from 1 and the array from 0. The list now holds the player as well.
        Assert.Equal("Pico", (string)after["otherPvPRankInfo"]![won.Risen.Rank - 1]!["nickname"]!);
    }

    [Fact]
    public void RivalsOnlyGainAsTheSeasonGoesAndStopAtItsEnd()
    {
        BattleSeason season = Season;
        // Changing Now in the call asks for the ranking of another time and leaves the server's
        // clock alone.
        Dictionary<long, int> Wins(DateTimeOffset time) =>
            server.Do(pico, call => BattleRanking.Of(call with { Now = time }, season).ToDictionary(one => one.Player, one => one.Win));

        (Dictionary<long, int> early, Dictionary<long, int> late) = (Wins(season.Start.AddDays(3)), Wins(season.End));
        Assert.All(early, rival => Assert.True(rival.Value <= late[rival.Key]));
        Assert.True(late.Values.Sum() > 4 * early.Values.Sum());
        Assert.Equal(late, Wins(season.End.AddDays(40)));
    }

    [Fact]
    public async Task PlaysRunOutAndComeBackAtMidnightInSeoul()
    {
        for (int left = Season.PlaysADay; left > 0; left--)
        {
            Assert.Equal(left, (int)(await Rank())["myPvPRankInfo"]!["playableCount"]!);
            server.Do(pico, call =>
            {
                Standings.SpendPlay(call);
                return 0;
            });
        }
        // The two sign-ins fall one second before the day's end and exactly on it, so the end
        // itself already belongs to the next day.
        DateTimeOffset midnight = Period.Day(server.Clock.GetUtcNow()).End;
        await SignInAt(midnight.AddSeconds(-1));
        Assert.Equal(ResponseCode.BattleDenied, Assert.Throws<Refusal>(() => server.Do(pico, Standings.Admit)).Code);
        await SignInAt(midnight);
        Assert.Equal(Season.Code, server.Do(pico, Standings.Admit).Code);
    }

    [Theory]
    [InlineData(1, "FreeRhythmPoint 2000")]
    [InlineData(5, "FreeDiamond 30, FreeRhythmPoint 5000")]
    [InlineData(75, "FreeDiamond 300, PremiumPack 5, CardTicket 1")]
    public async Task ASeasonIsAwaitedUntilItsResultIsFetchedAndPaysOnce(int wins, string reward)
    {
        // Kept from the start, because the clock later passes the end and no season is present
        // then.
        BattleSeason season = Season;
        Assert.Null(await SignInAt(server.Clock.GetUtcNow()));
        for (int win = 0; win < wins; win++)
            Settle(BattleOutcome.Win);
        // The season is awaited as soon as a battle has been settled, but its reward is refused
        // until the end.
        Assert.Equal(season.Code, await SignInAt(season.End.AddSeconds(-1)));
        Assert.Equal(BattleRewardNotDue, (await pico.Ask(Result)).Code);

        await SignInAt(season.End);
        Assert.Equal(NoBattleSeason, (await pico.Ask("MusicBattle.getRank")).Code);
        Assert.Equal(season.Code, await SignInAt(season.End.AddDays(300)));
        JsonNode result = (await pico.Ask(Result)).Succeeded().Result;
        // The rate is the rank among 31 places, so rank 1 gives 1 / 31.
        Assert.Equal((season.Code, (int)result["rank"]! / 31.0), ((int)result["seasonCode"]!, (double)result["rate"]!));

        Assert.Equal(BattleRewardTaken, (await pico.Ask(Result)).Code);
        Assert.Null(await SignInAt(server.Clock.GetUtcNow()));
        // The reward comes by letter. The subject keeps other letters out of the comparison, and a
        // second payment would show up as more entries in the text.
        Assert.Equal(reward, server.Do(pico, call => string.Join(", ", Server.Messages.Fetch(call)
            .Where(letter => letter.Subject == Letter.Text(LetterTexts.BattleSubject))
            .Select(letter => $"{letter.Attachment!.Goods} {letter.Quantity}"))));
    }
}
