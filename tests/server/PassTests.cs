using System.Text.Json.Nodes;
using Glimmerix.Server;
using Glimmerix.Tests.Benchmarks;

namespace Glimmerix.Tests;

public class PassTests
{
    [Fact]
    public async Task TiersAreBoughtAndEachRewardOfAReachedTierIsPaidOnce()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient pico = await PlayerClient.Join(server, "Pico");
        int pass = server.Do(pico, call => Passes.Running(call).Min(Row.Code));
        server.Do(pico, call => call.Give("", new Reward(Goods.PassPoints, 40, pass)));
        foreach ((string call, object[] arguments, int answer) in new (string, object[], int)[]
        {
            ("getTierReward", [2, false, pass], -15004), ("getTierReward", [1, true, pass], -15004),
            ("getTierReward", [1, false, pass], 1000), ("getTierReward", [1, false, pass], -15004),
            ("getTierRewardAll", [pass], -15004), ("getTierRewardAll", [7], -15001),
            ("buyTier", [1, pass], -15002), ("buyTier", [21, pass], -15002), ("buyTier", [20, pass], -6001), ("buyTier", [5, pass], 1000),
            ("getTierReward", [3, false, pass], -15004), ("getTierRewardAll", [pass], 1000), ("getTierReward", [5, false, pass], -15004),
        })
        {
            Assert.Equal((call, arguments[0], answer), (call, arguments[0], (await pico.Ask("StarPass." + call, arguments)).Code));
        }

        JsonNode state = (await pico.Ask("StarPass.getPassStatus")).Result.AsArray().Single(state => (int)state!["starPassID"]! == pass)!;
        Assert.Equal((5, 440, 20), ((int)state["tier"]!, (int)state["experience"]!, state["tierRewards"]!.AsArray().Count));
        Assert.Equal(100 - 4 * 15 + 10, server.Do(pico, call => Wallet.Open(call.Database, call.Player)[Goods.FreeDiamond]));
    }

    [Fact]
    public async Task ASignInStaysQuickAfterAMonthOfUnclaimedMissions()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient busy = await PlayerClient.Join(server, "Pico"), idle = await PlayerClient.Join(server, "Mina");
        for (int day = 0; day < 30; day++)
        {
            server.Clock.Advance(TimeSpan.FromDays(1));
            server.Do(busy, static call => call.Report(new Deed(DeedKind.SongCleared, 20)));
        }
        Assert.InRange(SignIn(busy) / SignIn(idle), 0, 20);

        double SignIn(PlayerClient player) => Timing.Median(5, () => server.Do(
            player, static call => Account.SignIn(call, new Identity { Player = call.Player, UserId = "", PasswordHash = "" })));
    }
}
