/*
 * Checks buying tiers and taking their rewards by one long scripted conversation between a player
 * and a fresh server. The calls run in a fixed order and build on each other, so a case that is
 * added, dropped or moved can change the answers after it and the sums at the end.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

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
        // With 40 points only tier 1 is reached. Tier 20 would cost 19 * 15 = 285 diamonds, more
        // than the 100 at hand; tier 5 costs 4 * 15 = 60.
        foreach ((string call, object[] arguments, ResponseCode answer) in new (string, object[], ResponseCode)[]
        {
            ("getTierReward", [2, false, pass], NothingToTake), ("getTierReward", [1, true, pass], NothingToTake),
            ("getTierReward", [1, false, pass], Ok), ("getTierReward", [1, false, pass], NothingToTake),
            ("getTierRewardAll", [pass], NothingToTake), ("getTierRewardAll", [7], NoSeason),
            ("buyTier", [1, pass], BadTier), ("buyTier", [21, pass], BadTier), ("buyTier", [20, pass], NotEnoughDiamonds),
            ("buyTier", [5, pass], Ok),
            ("getTierReward", [3, false, pass], NothingToTake), ("getTierRewardAll", [pass], Ok),
            ("getTierReward", [5, false, pass], NothingToTake),
        })
        {
            Assert.Equal((call, arguments[0], answer), (call, arguments[0], (await pico.Ask("StarPass." + call, arguments)).Code));
        }

        JsonNode state = (await pico.Ask("StarPass.getPassStatus")).Result.AsArray().Single(state => (int)state!["starPassID"]! == pass)!;
        // Four bought tiers add 400 points to the 40, so what was gathered towards the next tier
        // is kept.
        Assert.Equal((5, 440, 20), ((int)state["tier"]!, (int)state["experience"]!, state["tierRewards"]!.AsArray().Count));
        Assert.Equal(100 - 4 * 15 + 10, server.Do(pico, call => Wallet.Open(call.Database, call.Player)[Goods.FreeDiamond]));
    }
}
