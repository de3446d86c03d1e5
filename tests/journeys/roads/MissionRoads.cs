/*
 * Follows the links of missions and checks that the game lands on the right screen with the right
 * song, group and difficulty chosen. Most tests turn the missions of one source into Mission
 * records and give them to Follow, which walks to the row, touches its button and calls
 * AssertArrived. The test of a song's photo walks its own way, and the last one opens the links of
 * the tables directly, without any rows on screen.
 */
using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Events;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests;

/// <summary>A mission's "Go" leads to where the mission can be done.</summary>
public sealed class MissionRoads
{
    /// <summary>
    /// Says must equal the text on the mission's row, since Follow finds the row by it. Road is the
    /// touches that lead to the list holding that row.
    /// </summary>
    sealed record Mission(string Says, string Link, params string[] Road);

    /// <summary>
    /// The link's host names the screen, and a host not listed counts as the store, which then must
    /// have a menu: menu=7000 expects Store 7000. The other keys are compared with the current
    /// choice, so music=101 passes only if song 101 is selected. A key other than music and group
    /// is taken for the difficulty's number.
    /// </summary>
    static void AssertArrived(GameRun game, string link)
    {
        game.Settle(0.6);
        Dictionary<string, string> asked = UriQuery.ExtractKeyValues(link);
        string goal = new Uri(link).Host switch
        {
            "selectmusic" => "SelectMusic",
            "glimmerix" => "SelectMusicStar",
            "inventory" => "Inventory",
            _ => $"Store {asked["menu"]}",
        };
        Assert.Equal(goal, GameRun.Whereabouts);

        int song = GameControl.SelectedMusicCode;
        foreach ((string key, string value) in asked.Where(static pair => pair.Key != "menu"))
            Assert.Equal($"{key} {value}", $"{key} " + key switch
            {
                "music" => song,
                "group" => MusicControl.GetData(song)!.GroupCode,
                _ => (int)GameControl.SelectedDifficult,
            });
    }

    /// <summary>
    /// Missions without a link are left out, and of those that share a link only the first is
    /// walked.
    /// </summary>
    static void Follow(GameRun game, IEnumerable<Mission> missions) =>
        game.WalkEach(missions.Where(static one => one.Link != "").DistinctBy(static one => one.Link), mission =>
        {
            game.Go(mission.Road);
            Spot? go = null;
            // The condition does work of its own: while no matching row has a button within reach,
            // it scrolls the list a step and looks again. Once it holds, go is set, which the
            // touch below relies on.
            game.WaitUntil(() =>
            {
                go = World.FindAll<MissionItem>().Where(row => row.detail.firstText.Text == mission.Says)
                    .Select(static row => Sight.Reach(row.btnGo.gameObject!)).FirstOrDefault(static spot => spot != null);
                if (go == null)
                    game.Scroll(new Vector2(640, 240), 1);
                return go != null;
            }, $"The way to \"{mission.Says}\"", 10);
            game.Touch(go!.Value.Control);
            AssertArrived(game, mission.Link);
        });

    [Theory]
    [InlineData(MissionControl.EVENT_TYPE.Daily)]
    [InlineData(MissionControl.EVENT_TYPE.Weekly)]
    public void OfTheDayAndTheWeek(MissionControl.EVENT_TYPE kind)
    {
        using var game = GameRun.NewPlayer();
        // The tab's name is made from the kind, so Daily is found under TabDaily.
        Follow(game, MissionControl.GetDisplayList(kind)!.Where(static mission => mission.Explanation == null)
            .Select(mission => new Mission(mission.Description, mission.Link, "BtnMission", $"Tab{kind}")));
    }

    [Theory]
    [InlineData("BtnMission", "TabEvent")]
    [InlineData("BtnEvent")]
    public void OfAnEvent(params string[] toItsBanner)
    {
        // Clears the missions stored for the seasoned player, so that the walk doesn't start from
        // progress already made.
        using var game = GameRun.Seasoned(static call => Dapper.SqlMapper.Execute(call.Database, "DELETE FROM missions"));
        int festival = EventManagementControl.DisplayList.First(static one => one.EventType == EventManagementType.MISSION).EventCode;
        // A mission without an address gets an empty link, which Follow skips. Both roads end with
        // the same banner, so only the way to it differs between the two cases.
        Follow(game, EventMissionControl.GetDisplayList(festival)!
            .Select(mission => new Mission(mission.assetData.Desc, mission.assetData.Uri ?? "", [.. toItsBanner, "BtnBanner"])));
    }

    [Fact]
    public void OfAComeback()
    {
        const short Comeback = 2;
        using var game = GameRun.Seasoned();
        game.ComeBackAfter(TimeSpan.FromDays(30));
        game.ReachLobby();

        // Otherwise each step would open only when the one before it is claimed.
        game.OnServer(static call =>
            Dapper.SqlMapper.Execute(call.Database, "UPDATE missions SET status = 0, progress = 0 WHERE category = 6"));
        // The rows were changed on the server behind the running game, so it starts anew to load
        // them.
        game.Restart();
        Follow(game, EventMissionControl.GetDisplayList(Comeback)!.Select(static mission =>
            new Mission(mission.assetData.Desc, mission.assetData.Uri ?? "", "BtnMission", "TabSpecialEvent", "BtnBanner")));
    }

    [Fact]
    public void OfASongsPhoto()
    {
        using var game = GameRun.Seasoned();
        MusicContentsDataControl.Data photo = MusicContentsDataControl.Find(6)!;
        game.OpenSongs();
        game.ChooseSong(101);
        game.Touch(game.SongRow(101).detail);
        game.Go(photo.ContentName, "BtnGo");
        AssertArrived(game, photo.URI);
        // Arriving isn't all: the song must also start from the choice that the link made.
        game.Touch("BtnStart");
        game.WaitForLoading();
    }

    [Fact]
    public void OfThePass()
    {
        using var game = GameRun.NewPlayer();
        game.OpenPass();
        // The pass has to be open before its missions are read. They are collected into a list at
        // once, and the game then returns to the lobby, where each road's first touch,
        // BtnStarPass, is found.
        List<Mission> missions =
        [
            .. from week in (short[])[0, 1]
               from mission in StarPassControl.DisplayData!.MissionsOf(week)
               let row = mission.GetData()!
               select new Mission(row.Description, row.UriString!, "BtnStarPass", "0", "TabMissions", $"Week{week}"),
        ];
        game.BackToLobby();
        Follow(game, missions);
    }

    /// <summary>Includes the missions of locked steps, of other days, and of a song's photos.</summary>
    [Fact]
    public void OfEveryRowInTheTables()
    {
        using var game = GameRun.NewPlayer();
        string?[] links =
        [
            .. Storage<short, EventMissionData>.Values.Select(static row => row.uri),
            .. Storage<short, PassMissionData>.Values.Select(static row => row.uri),
            .. Storage<short, MusicContentsData>.Values.Select(static row => row.uri),
        ];
        game.WalkEach(links.Where(static link => !string.IsNullOrEmpty(link)).Distinct(), link =>
        {
            // Opening the link directly needs no row to touch, which is how missions that no list
            // offers at the moment are covered too.
            UriExecuteControl.OpenUri(link!, external: false);
            AssertArrived(game, link!);
        });
    }
}
