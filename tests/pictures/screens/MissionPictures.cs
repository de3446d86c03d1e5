/*
 * Registers two mission scenarios: one goes through the daily, weekly and event tabs, the other
 * shows a newcomer's missions and collects a reward. The second starts from AfterTheFirstSong,
 * which supplies a player with something to collect.
 */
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
            Pictures.AtRest(game, "missions-daily");
            game.Touch("TabWeekly");
            Pictures.AtRest(game, "missions-weekly");
            game.Touch("TabEvent");
            Pictures.AtRest(game, "missions-banners");
            game.Touch("BtnBanner");
            Pictures.AtRest(game, "missions-event-all");
            game.Touch("Tab3");
            Pictures.AtRest(game, "missions-event-poster");
            game.Touch("Tab1");
        });

        Pictures.Add("missions-newcomer", AfterTheFirstSong, static game =>
        {
            Pictures.AtRest(game, "missions-navigator");
            game.Touch("BtnEvent");
            Pictures.AtRest(game, "missions-event-list");
            game.Back();
            game.Touch("MissionNavigator");
            game.Touch("BtnReceipt");
            game.WaitForPopup<RewardPopup>();
            game.TakeRewards();
        });
    }

    /// <summary>
    /// Reports a single SongCleared deed for the new player, so no song has to be played before
    /// BtnReceipt is touched. Without the deed, the wait for RewardPopup might not end.
    /// </summary>
    static GameRun AfterTheFirstSong(Language language) =>
        GameRun.NewPlayer(static call => call.Report(new Deed(DeedKind.SongCleared)), language);
}
