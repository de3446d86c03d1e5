/*
 * Keeps one table of help buttons, each with the road to its screen and the name of what it shows.
 * One test walks the whole table, opens each help and returns with the back key, and another walks
 * only the rows of the guide with help switched off. The third reaches the guide through the top
 * bar's menu, which has no row in the table. A new help button needs just a new row, and its name
 * decides whether the second test covers it.
 */
using Glimmerix.App;
using Glimmerix.Settings;

namespace Glimmerix.Tests;

/// <summary>Every question mark explains the screen that it stands on, and gives that screen back.</summary>
public sealed class HelpButtons
{
    sealed record Help(string Shows, string Button, Action<GameRun> Road)
    {
        /// <summary>
        /// For roads that are plain touches in order. Without any touches the road goes nowhere, so
        /// the first row looks for BtnHelp on the screen where the walk begins.
        /// </summary>
        public Help(string shows, string button, params string[] touches) : this(shows, button, game => game.Go(touches)) { }

        /// <summary>
        /// Many rows share a button, so the row's number, counted from 1, tells them apart. The
        /// search compares whole records, and since each row has a road of its own, rows with equal
        /// texts still get different numbers.
        /// </summary>
        public override string ToString() => $"Row {Array.IndexOf(helps, this) + 1}, {Button}";
    }

    static readonly Help[] helps =
    [
        new("Help", "BtnHelp"),
        new("Guide MyInfo", "BtnHelp", "Player"),
        new("HelpPopup", "BtnHelp", "Player", "BtnEdit", "BtnProfileEdit"),
        new("Guide GeneralSetting", "BtnHelp", "BtnMore", "Settings"),
        new("Guide Mission", "BtnHelp", "BtnMission"),
        new("Popup", "BtnDetail", "BtnMission", "TabEvent"),
        new("Popup", "BtnHelp", "BtnMission", "TabEvent", "BtnBanner"),
        new("Popup", "BtnDetail", "BtnStarPass"),
        new("Popup", "BtnDetail", "BtnStarPass", "0", "BtnPremium"),
        new("Popup", "BtnHelp", "BtnEventAttendance"),
        new("Popup", "BtnHelp", "BtnPlaytime"),
        new("Popup", "BtnBasicInfo", "BtnReady", "BtnCollectEvent"),
        new("Popup", "BtnPremiumInfo", "BtnReady", "BtnCollectEvent"),
        new("Guide WeeklyLeague", "BtnHelp", "BtnLeague"),
        new("Guide WeeklyLeague", "BtnHelp", static game =>
        {
            game.Go("BtnLeague");
            // The name depends on this game's ranking, so it is looked up while the road is walked
            // and can't stand in the table as text.
            game.Go(League.LeagueControl.Find(League.LeagueControl.MyRanking!.Rank - 1)!.Name);
        }),
        new("Guide MusicBattle", "BtnHelp", "BtnBattle"),
        new("Popup", "BtnHelp", "BtnBattle", "BtnReward"),
        new("Guide Inventory", "BtnHelp", static game =>
        {
            // The back key waits for the list's greeting.
            game.OpenSongs();
            game.Wait(1);
        }),
        new("Guide MyRecord", "BtnHelp", static game => game.OpenRecords(101)),
        new("Guide WorldRecord", "BtnHelp", static game => game.OpenWorldRecords(101)),
        new("Guide Inventory", "BtnInvenHelp", static game => game.OpenInventory()),
        new("HelpPopup", "BtnSubGroupHelp", static game => game.OpenInventory(9)),
        new("Guide SelectTheme", "BtnHelp", "BtnInventory", "BtnSelectTheme"),
        new("Guide CardBook", "BtnHelp", static game => game.OpenBook()),
        new("Guide LiveTheme", "BtnHelp", static game => game.OpenLiveBook()),
        new("Page", "BtnProbability", static game => game.OpenStore(2000)),
        new("Popup", "BtnPointHelp", static game => game.OpenStore(100)),
        new("StoreDetailPopup", "BtnDetail", static game => game.OpenStore(100)),
        new("StoreDetailPopup", "BtnDetail", static game => game.OpenArtistPacks()),
        new("Popup", "BtnShopHelp", static game => game.OpenStore(6000)),
    ];

    [Fact]
    public void EachExplainsItsScreenAndLeadsBackToIt()
    {
        using var game = GameRun.Seasoned();
        game.WalkEach(helps, help =>
        {
            help.Road(game);
            game.Settle(0.4);
            string screen = GameRun.Whereabouts;
            Popup? asked = Sight.FrontPopup;
            game.Go(help.Button);
            Assert.Equal(help.Shows, GameRun.Whereabouts);
            // The name alone can't prove that help came up, as a screen may itself be a popup of
            // the same name. So the popup in front must have changed, unless there was none before
            // or the help is a page.
            Assert.True(asked == null || help.Shows == "Page" || asked != Sight.FrontPopup);

            game.Back();
            game.Settle(0.4);
            // The same name isn't enough here either: the button must be within reach again, so
            // nothing may be left lying over it.
            Assert.Equal((screen, true), (GameRun.Whereabouts, game.CanTouch(help.Button)));
        });
    }

    [Fact]
    public void WhenHelpIsSwitchedOffNoScreenOffersTheGuide()
    {
        using var game = GameRun.Seasoned();
        HelpControl.IsEnableHelp = false;
        // Only names that begin with "Guide" are walked, so buttons that open a popup or a page
        // aren't expected to vanish.
        game.WalkEach(helps.Where(static help => help.Shows.StartsWith("Guide", StringComparison.Ordinal)), help =>
        {
            help.Road(game);
            game.Settle(0.4);
            Assert.False(game.CanTouch(help.Button));
        });
    }

    [Fact]
    public void TheTopBarsMenuOpensTheGuide()
    {
        using var game = GameRun.Seasoned();
        game.Go("BtnMore", "Menu/Help");
        Assert.Equal("Guide GamePlay", GameRun.Whereabouts);
        game.BackToLobby();
    }
}
