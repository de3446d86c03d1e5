using Glimmerix.Server;

namespace Glimmerix.Tests;

public class LiveThemeTests
{
    [Fact]
    public async Task Only_what_is_the_players_own_can_be_put_to_use()
    {
        await using var server = await RunningServer.Start();
        var (owner, other) = (await PlayerClient.Join(server, "Pico"), await PlayerClient.Join(server, "Nano"));
        var card = server.Do(owner, call => Belongings.AddOnce(call, Goods.LiveThemeCard, 11));
        var sound = server.Do(owner, call => Belongings.AddOnce(call, Goods.LiveThemeSound, 1));

        foreach (var (player, method, what, isAllowed) in new[]
        {
            (other, "equipCard", card, false), (other, "equipBackground", card, false), (other, "setLeader", 2, false),
            (owner, "equipCard", sound, false), (owner, "setLeader", 1, false), (owner, "setLeader", 2, true),
        })
            Assert.Equal(isAllowed ? 1000 : -7002, (await player.Ask($"LiveThemeBook.{method}", what, true)).Code);

        Assert.Equal(2, (int?)(await owner.Ask("LiveThemeBook.getList")).Result["liveThemeLeader"]);
        await owner.Ask("LiveThemeBook.setLeader", 2, false);
        Assert.Null((await owner.Ask("LiveThemeBook.getList")).Result["liveThemeLeader"]);
    }

    [Fact]
    public async Task A_package_gives_what_it_is_said_to_hold_and_every_card_can_be_had()
    {
        await using var server = await RunningServer.Start();
        server.Do(await PlayerClient.Join(server, "Pico"), call =>
        {
            var sold = new HashSet<(Goods, int)>();
            foreach (var product in call.Catalogue.Rows("RecommendStoreData").Where(row => row.ContainsKey("liveThemePackageID")))
            {
                var package = call.Catalogue.Row("LiveThemePackageData", product.Number("liveThemePackageID"))!;
                IEnumerable<(Goods, int)> Held(Goods goods, string column) => package.Numbers(column).Select(code => (goods, code));
                (Goods, int)[] given = [.. product.Rewards("~goods").Select(reward => (reward.Goods, reward.Code))];
                Assert.Equal(
                    [
                        .. Held(Goods.LiveThemeCard, "liveThemeID"), .. Held(Goods.LiveThemeSound, "liveThemeSoundID"),
                        .. Held(Goods.LiveThemeVideo, "liveThemeGifID"),
                    ],
                    given);
                sold.UnionWith(given);
            }

            // The last one is a hidden member's.
            Assert.Equal([46],
                call.Catalogue.Rows("LiveThemeCardData").Select(Row.Code).Where(code => !sold.Contains((Goods.LiveThemeCard, code))));
        });
    }
}
