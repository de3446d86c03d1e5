using System.Text.RegularExpressions;
using Dapper;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Messages;

namespace Glimmerix.Tests;

/// <summary>What the game shows is what it shows after a restart. What differs, one screen has left behind for another.</summary>
static partial class Mirror
{
    /// <summary>What is pressed on the way from the lobby to a screen that tells much about the player.</summary>
    static readonly string[][] roads =
    [
        [],
        ["Player"],
        ["BtnMission"],
        ["BtnMission", "TabWeekly"],
        ["BtnStarPass", "0"],
        ["BtnPost"],
        ["BtnBackgrounds"],
        ["BtnStore"],
        ["BtnInventory"],
        ["BtnCollection", "BtnCardBook", "TabGroups"],
        ["BtnReady"],
    ];

    /// <summary>Restarts the game in the quiet lobby, and tells which screens say something else then.</summary>
    public static List<string> Differences(GameRun game)
    {
        // The first start of a day brings gifts of its own. Any start moves a member to the account service, and delivers what was paid.
        if (TimeControl.CurrentTime.AddMinutes(2).Date != UserControl.LastLoginTime.Date || LoginControl.IsMembership
            || IsAwaitingGoods(game))
            return [];

        // The top bar's menu may still lie over the lobby.
        if (!game.CanTouch("BtnReady"))
            game.Back();

        // The others in the league have played on since it was last asked for.
        bool isAsked = false;
        LeagueControl.GetRank(_ => isAsked = true);
        game.WaitUntil(() => isAsked && !Toast.IsActive, "The league");
        HashSet<string>[] before = Read(game);
        game.Restart();
        HashSet<string>[] after = Read(game);
        return
        [
            .. from screen in roads.Zip(before, after)
               where !screen.Second.SetEquals(screen.Third)
               select $"""
                   After a restart, {string.Join('/', screen.First.Prepend("Lobby"))} says something else.
                   Only before: {string.Join(" | ", screen.Second.Except(screen.Third))}
                   Only after: {string.Join(" | ", screen.Third.Except(screen.Second))}
                   """,
        ];
    }

    static bool IsAwaitingGoods(GameRun game) => game.OnServer(static call => call.Database.ExecuteScalar<bool>(
        "SELECT EXISTS (SELECT 1 FROM payments JOIN orders ON orders.id = payload WHERE orders.player = @Player AND isGranted = 0)",
        new { call.Player }));

    static HashSet<string>[] Read(GameRun game)
    {
        GameRun.SkipTicker();
        if (!MyLobbyAssist.IsOpen)
            game.Go("BtnEffect");

        return [.. roads.Select(road =>
        {
            game.Go(road);
            HashSet<string> texts = [.. Sight.Labels.Where(static label => !IsPassing(label.Object))
                .Select(static label => Times().Replace(label.Text.ReplaceLineEndings(" "), "#"))];
            game.BackToLobby();
            return texts;
        })];
    }

    /// <summary>Whether this comes and goes by itself.</summary>
    static bool IsPassing(Engine.SceneObject thing) =>
        Sight.Upwards(thing).Any(static at => at.Components.Any(static part => part is LobbyNewsView or LocalNotice or ServerNotice));

    /// <summary>Countdowns. In most languages, they are two numbers with a word after each.</summary>
    [GeneratedRegex(@"\d+( ?: ?\d\d)+|\d+ ?([dhms]\b|days?|hours?|min|sec|일|시간|분|초)|^\d+ ?[\p{L}\p{M}]+ ?\d+ ?[\p{L}\p{M}]+$")]
    private static partial Regex Times();
}
