using System.Runtime.CompilerServices;
using Glimmerix.Rewards;
using Glimmerix.Server;
using Language = Glimmerix.Net.Language;

namespace Glimmerix.Tests;

static class MissionPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("missions-event", static game =>
        {
            game.Touch("BtnMission");
            Take(game, "missions-daily");
            game.Touch("TabWeekly");
            Take(game, "missions-weekly");
            game.Touch("TabEvent");
            Take(game, "missions-banners");
            game.Touch("BtnBanner");
            Take(game, "missions-event-all");
            game.Touch("Tab3");
            Take(game, "missions-event-poster");
            game.Touch("Tab1");
        });

        Pictures.Add("missions-newcomer", AfterTheFirstSong, static game =>
        {
            Take(game, "missions-navigator");
            game.Touch("BtnEvent");
            Take(game, "missions-event-list");
            game.Back();
            game.Touch("MissionNavigator");
            game.Touch("BtnReceipt");
            game.WaitForPopup<RewardPopup>();
            game.TakeRewards();
        });
    }

    static void Take(GameRun game, string name)
    {
        game.Settle();
        Pictures.OnTheWay(name);
    }

    static GameRun AfterTheFirstSong(Language language) =>
        GameRun.NewPlayer(static call => call.Report(new Deed(DeedKind.SongCleared)), language);
}
