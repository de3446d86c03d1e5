/*
 * Asks a running server for advert rewards and checks which places pay, what they pay, and that a
 * second request within the cool time is refused.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public sealed class AdvertTests
{
    [Fact]
    public async Task APlacePaysOnceInItsCoolTimeAndOnlyIfItHasOne()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        Task<Reply> Watch(int place) => player.Ask("Promotion.provideAdminReward", place);

        foreach (int place in new[] { 0, 3, 4, 5, 9, 77 })
            Assert.Equal(NoAdvertDue, (await Watch(place)).Code);
        foreach ((int place, int goods) in new[] { (1, 9), (2, 10), (6, 89), (7, 90) })
        {
            JsonNode grant = (await Watch(place)).Succeeded().Result[0]!;
            // The tuple is evaluated from left to right, after the grant has been fetched, so its
            // Watch is the second for this place and comes too soon.
            Assert.Equal((goods, "adminReward", AdvertTooSoon), ((int)grant["item"]!, (string?)grant["tag"], (await Watch(place)).Code));
        }

        foreach ((int secondsEarly, ResponseCode code) in new[] { (60, AdvertTooSoon), (2, Ok) })
        {
            // Sets the cool time's start to two hours ago plus the given seconds: with 60 it's
            // still running, with 2 the server already pays.
            server.Do(player, call =>
                Adverts.StartCoolTime(call with { Now = call.Now.AddHours(-2).AddSeconds(secondsEarly) }, AdvertPlace.PostBox));
            Assert.Equal(code, (await Watch(2)).Code);
        }
    }
}
