using Glimmerix.Server;

namespace Glimmerix.Tests;

public sealed class AdvertTests
{
    [Fact]
    public async Task A_place_pays_once_in_its_cool_time_and_only_if_it_has_one()
    {
        await using var server = await RunningServer.Start();
        var player = await PlayerClient.Join(server, "Pico");
        Task<Reply> Watch(int place) => player.Ask("Promotion.provideAdminReward", place);

        foreach (var place in new[] { 0, 3, 4, 5, 9, 77 }) Assert.Equal(-9007, (await Watch(place)).Code);
        foreach (var (place, goods) in new[] { (1, 9), (2, 10), (6, 89), (7, 90) })
        {
            var grant = (await Watch(place)).Succeeded().Result[0]!;
            Assert.Equal((goods, "adminReward", -9004), ((int)grant["item"]!, (string?)grant["tag"], (await Watch(place)).Code));
        }

        foreach (var (secondsEarly, code) in new[] { (60, -9004), (2, 1000) })
        {
            server.Do(player, call =>
                Adverts.StartCoolTime(call with { Now = call.Now.AddHours(-2).AddSeconds(secondsEarly) }, AdvertPlace.PostBox));
            Assert.Equal(code, (await Watch(2)).Code);
        }
    }
}
