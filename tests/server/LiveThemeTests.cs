/*
 * Checks live themes on a running server: who may put them to use, and whether a package on sale
 * gives what its own row lists. The first test places goods in a player's belongings through
 * server.Do and then asks as a client, so the refusals come back as reply codes. The second stays
 * within one call and compares catalogue rows with each other.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public class LiveThemeTests
{
    [Fact]
    public async Task OnlyWhatIsThePlayersOwnCanBePutToUse()
    {
        await using RunningServer server = await RunningServer.Start();
        (PlayerClient owner, PlayerClient other) = (await PlayerClient.Join(server, "Pico"), await PlayerClient.Join(server, "Nano"));
        // The result of AddOnce, not the goods code 11, is what equipCard is asked with below.
        long? card = server.Do(owner, call => Belongings.AddOnce(call, Goods.LiveThemeCard, 11));
        long? sound = server.Do(owner, call => Belongings.AddOnce(call, Goods.LiveThemeSound, 1));

        // The other player owns neither thing, so the owner's card is refused. A sound is refused
        // as a card even to its owner, and with card 11 the owner may choose leader 2 but not 1.
        foreach ((PlayerClient player, string method, long? what, bool isAllowed) in new[]
        {
            (other, "equipCard", card, false), (other, "equipBackground", card, false), (other, "setLeader", 2, false),
            (owner, "equipCard", sound, false), (owner, "setLeader", 1, false), (owner, "setLeader", 2, true),
        })
            Assert.Equal(isAllowed ? Ok : CannotBeEquipped, (await player.Ask($"LiveThemeBook.{method}", what, true)).Code);

        Assert.Equal(2, (int?)(await owner.Ask("LiveThemeBook.getList")).Result["liveThemeLeader"]);
        // False takes the leader off again, which the list then shows as null.
        await owner.Ask("LiveThemeBook.setLeader", 2, false);
        Assert.Null((await owner.Ask("LiveThemeBook.getList")).Result["liveThemeLeader"]);
    }

    [Fact]
    public async Task APackageGivesWhatItIsSaidToHoldAndEveryCardCanBeHad()
    {
        await using RunningServer server = await RunningServer.Start();
        server.Do(await PlayerClient.Join(server, "Pico"), call =>
        {
            var sold = new HashSet<(Goods, int)>();
            foreach (JsonObject product in call.Catalogue.Rows("RecommendStoreData").Where(row => row.ContainsKey("liveThemePackageID")))
            {
                JsonObject package = call.Catalogue.Row("LiveThemePackageData", product.Number("liveThemePackageID"))!;
                IEnumerable<(Goods, int)> Held(Goods goods, string column) => package.Numbers(column).Select(code => (goods, code));
                (Goods, int)[] given = [.. product.Rewards("~goods").Select(reward => (reward.Goods, reward.Code))];
                // Order counts: the rewards must list cards, then sounds, then videos, each group
                // in the order of the package's column.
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
