/*
 * Sends each link of one table through OpenUri and compares where the game ends up, and what the
 * callback is told, with the table's entries. The first test takes the links one after another in
 * a single game, returns to the lobby between them and collects the mismatches, so one run reports
 * them together. The second reads the links on the site's map page and compares their hosts with
 * the same table. A new row must therefore also be offered on the map or be listed among the
 * exceptions there.
 */
using System.Text.RegularExpressions;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using static Glimmerix.Platforms.UriExecuteControl;

namespace Glimmerix.Tests;

/// <summary>Every command of a link: where it leads, what it answers, and that there is a way back.</summary>
public sealed class CommandJourneys
{
    const string Offers = "gx://store?menu=10000";

    /// <summary>A goal is a scene, a popup's template, or a call. The answer is what has come once the player has gone back.</summary>
    static readonly (string Link, string Goal, string Answer)[] commands =
    [
        ("popup1?icon=i-gift&title=629000121&msg=629000122&btnok=21600000", "Popup_Notice_1Btn", "Cancel"),
        ("fullpopup1?imageurl=POSTER", "Popup_Full_Image", "Cancel"),
        ("store?menu=2000", "Popup_Store", "Ok"),
        ("store?menu=10000", "Popup_PopupListStore", "Ok"),
        ("selectmusic?music=201", "SelectMusic", "Ok"),
        ("leaguetip", "SelectMusic", "Ok"),
        ("glimmerix", "SelectMusicStar", "Ok"),
        ("inventory?team=2", "Inventory", "Ok"),
        ("cardbook", "CardBook", "Ok"),
        ("livethemebook", "LiveThemeBook", "Ok"),
        ("mylobby", "Lobby", ""),
        ("lobbybgstore", "Popup_MyLobby_Store", "Ok"),
        ("postbox", "Popup_Message_List", "Cancel"),
        ("messagelist", "PostBox.getMessageList", ""),
        ("event", "Popup_Mission", ""),
        ("event?eventType=1&eventCode=1", "Popup_Collect_Event", "Cancel"),
        ("specialevent", "Popup_Mission", ""),
        ("specialevent?eventType=2&eventCode=32000", "Popup_Notice_1Btn", "Cancel"),
        ("attendance?code=101", "Popup_Attendance_event", "Ok"),
        ("attendance?code=104", "Popup_Playtime", "Ok"),
        ("PASS&type=MISSION", "Popup_StarPass", "Ok"),
        ("reward?type=sso", "Account.requestReward", "Ok"),
        ("offerwall", "Popup_Input_Bday", "Ok"),
        ("popupbanner", "Popup_EventBanners", "Ok"),
        ("userinfo", "Account.getUserData", "Ok"),
        ("relogin", "Account.login", "Ok"),
        ("signup", "Popup_Sign_Up", "Cancel"),
        ("musicbattle", "Popup_MusicBattle", "Ok"),
    ];

    /// <summary>
    /// A link passes if its goal is among the scene, the server calls and the focused popup, and if
    /// the answers joined by spaces equal the expected text. An empty expectation means that the
    /// callback was not called, and a second answer would fail, as in "Ok Ok".
    /// </summary>
    [Fact]
    public void EveryCommandLeadsToItsGoalAndAnswersAsItShould()
    {
        using var game = GameRun.Seasoned();
        string poster = Uri.EscapeDataString(Music.MusicControl.GetData(101)!.AlbumImagePath!.Url!);
        string pass = Messages.NewsControl.BannerDisplayList.Single(static news => news.Uri?.Contains("starpass") == true).Uri![5..];
        game.Server.Pretend("Account.requestReward", new { });
        List<string> wrong = [];
        foreach ((string link, string goal, string answer) in commands)
        {
            List<URI_RESULT> answers = [];
            game.Server.Calls.Clear();
            OpenUri("gx://" + link.Replace("POSTER", poster).Replace("PASS", pass), external: false, answers.Add);
            game.Settle();
            // Taken before going back, since that closes the popup and may change the scene. The
            // calls were cleared for this link, so an earlier one can't supply the goal.
            string[] reached = [$"{SceneControl.SceneId}", .. game.Server.Calls, Popup.Focused?.Object.Name.Split('/')[^1] ?? ""];
            // Goes back five times at most, so a screen that can't be left doesn't keep the loop
            // running for ever.
            for (int steps = 0; steps < 5 && (Popup.Focused != null || !GameRun.IsIn(SceneControl.SCENE_TYPE.Lobby)); steps++)
            {
                game.Back();
                game.Settle();
            }

            game.ReachLobby();
            if (!reached.Contains(goal) || string.Join(' ', answers) != answer)
                wrong.Add($"{link}: {string.Join(' ', reached)}; answered {string.Join(' ', answers)}");
        }

        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void TheFestivalsMapHasAWayForEachOfThem()
    {
        using var game = GameRun.Seasoned();
        OpenUri($"{ServiceSettings.PushAddress}site/map", external: false);
        // Each match is an encoded message, whose last element is the link.
        IEnumerable<string> offered = Regex.Matches(game.WaitForPage().Read(), $"{WebviewProtocol.Standard}=([^\"]*)")
            .Select(static link => WebviewManager.GetProtocol()!.ThatToStringArray(link.Groups[1].Value, WebviewProtocol.Standard)![^1]);

        // The gift for joining is claimed on the account's own page, and no page asks for the player's data. The background store only
        // opens in the lobby, and an e-mail account lasts until the next start asks for another one.
        Assert.Equal(
            commands.Select(static command => command.Link.Replace("PASS", "starpass?").Split('?')[0])
                .Except(["reward", "userinfo", "lobbybgstore", "signup"]).Order(),
            offered.Select(static link => new Uri(link).Host).Distinct().Order());
        // The comparison above looks at hosts alone, so both store links count as one; this one is
        // checked with its menu.
        Assert.Contains(Offers, offered);
    }
}
