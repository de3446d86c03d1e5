/*
 * Plays through missions from the deed that finishes them to the claimed reward, including day
 * changes, events and the dots in the lobby. Tests bring the player into position by reporting
 * deeds, editing the server's tables or moving the clock. After such an edit the client still
 * shows what it fetched before, so a restart follows unless the stale view is what is being
 * tested. Take then claims one reward and waits until its popups are gone.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Server;
using Glimmerix.Storage;
using Glimmerix.Ui;
using ResponseCode = Glimmerix.Net.ResponseCode;

namespace Glimmerix.Tests;

public sealed class MissionJourneys
{
    /// <summary>
    /// Event codes, used to ask for an event's progress, its time and its link.
    /// </summary>
    const short Newcomers = 1, Comeback = 2;

    /// <summary>
    /// Asks for the list anew at each use, so after a restart or a day change it gives the new
    /// missions. A test that needs the old ones must keep them in a variable.
    /// </summary>
    static List<MissionControl.Data> Daily => MissionControl.GetDisplayList(MissionControl.EVENT_TYPE.Daily)!;

    /// <summary>
    /// Measured on the game's clock, which the tests move, and negative once the time has passed.
    /// </summary>
    static TimeSpan Until(DateTime time) => time - TimeControl.CurrentTime;

    /// <summary>
    /// The number picks among the receipt buttons in sight, counted from 0. The wait for the reward
    /// comes first, as the claim has to be answered before there is anything to take.
    /// </summary>
    static void Take(GameRun game, int number = 0)
    {
        game.Touch("BtnReceipt", number);
        game.WaitUntil(static () => ProvideControl.IsShowing, "The reward");
        game.TakeRewards();
        game.Settle(0.3);
    }

    /// <summary>
    /// The new day starts at two, not at midnight. On Monday 1 January, 01:59:59 still belongs to
    /// Sunday and its week, so both end a second later. At 02:00:00 the next ends are Tuesday and
    /// the Monday after, the 8th.
    /// </summary>
    [Theory]
    [InlineData("2024-01-01 01:59:59", "2024-01-01", "2024-01-01")]
    [InlineData("2024-01-01 02:00:00", "2024-01-02", "2024-01-08")]
    [InlineData("2023-12-31 23:00:00", "2024-01-01", "2024-01-01")]
    [InlineData("2024-01-03 12:00:00", "2024-01-04", "2024-01-08")]
    public void DaysAndWeeksEndAtTwoInTheMorning(string now, string day, string week) =>
        Assert.Equal((DateTime.Parse(day).AddHours(2), DateTime.Parse(week).AddHours(2)), MissionControl.EndsAfter(DateTime.Parse(now)));

    [Fact]
    public void ASongThatIsPlayedFinishesItsMissionWhoseRewardIsClaimedOnceAndThenStandsLast()
    {
        using var game = GameRun.Seasoned();
        MissionControl.Data song = Daily.Single(static mission => mission.Type == MissionType.MUSIC_CLEAR_NONE_DIFFICULT);
        short code = short.Parse(song.Link.Split('=')[1]);
        Assert.Contains(Music.MusicControl.GetData(code)!.MusicName, song.Description);

        game.StartSong(code, Difficult.EASY);
        game.PlaySong();
        // The mission fetched before the song is watched, so its status must change in that same
        // object.
        game.WaitUntil(() => song.Status == MISSION_RESULT_TPYE.ActiveReward, "The mission's end");
        game.Restart();

        int points = UserControl.RhythmPoint;
        game.Touch("BtnMission");
        Take(game);
        Assert.Equal(points + song.assetData.RewardQuantity, UserControl.RhythmPoint);
        // Compared by progress id, since the restart has replaced the objects. The claimed mission
        // must have moved to the end of the list.
        Assert.Equal((song.info.progressId, MISSION_RESULT_TPYE.Complete), (Daily[^1].info.progressId, Daily[^1].Status));

        game.Touch("BtnNotYet");
        game.WaitFor("Finish 5 of today's missions.");
        game.Back();
        game.Touch("BtnHelp");
        game.Settle();
        game.Back();
        game.AssertInStepWithServer();
        game.AssertReported("earnRP quantity FREE_dailyMission");
    }

    [Fact]
    public void TheDayTurnsWhileThePopupIsOpenAndAFetchThatFailsIsTriedAgainAfterAPause()
    {
        using var game = GameRun.Seasoned();
        // Comes back a minute before the day ends, so that the turn happens with the popup open.
        game.ComeBackAfter(Until(MissionControl.GetEndTime(MissionControl.EVENT_TYPE.Daily)!.Value) - TimeSpan.FromMinutes(1));
        game.ReachLobby();
        game.Touch("BtnMission");
        game.WaitFor("00:00:");
        // Both are taken before the turn: the new missions must have higher ids, and fetches are
        // counted from here because earlier ones are in the record too.
        int yesterday = Daily[0].info.progressId, fetched = Fetches();

        // The first fetch after the turn fails. Five seconds later there must still be just that
        // one, or the game would be asking again without a pause.
        game.Server.Answer("Mission.getMissionList", ResponseCode.INCOMPLETE_STATE);
        game.WaitUntil(() => Fetches() > fetched, "The first try");
        game.Wait(5);
        Assert.Equal(fetched + 1, Fetches());

        game.WaitFor("23:59:");
        // One failed and one successful fetch: the countdown of the new day appears without a
        // further call.
        Assert.Equal(fetched + 2, Fetches());
        Assert.True(Daily.TrueForAll(mission => mission.info.progressId > yesterday && mission.info.progress == 0));

        int Fetches() => game.Server.Calls.Count(static call => call == "Mission.getMissionList");
    }

    [Fact]
    public void AClaimOfAMissionThatIsGoneIsExplainedAndBringsTheNewOnes()
    {
        using var game = GameRun.Seasoned();
        game.Touch("BtnMission");
        // Deleted after the popup has opened, so the button for the reward is still there to be
        // touched.
        game.OnServer(static call => Dapper.SqlMapper.Execute(call.Database, "DELETE FROM missions"));

        game.Touch("BtnReceipt");
        game.WaitFor("The missions have changed.");
        game.Touch("BtnOk");
        game.Settle();

        // The fresh missions have nothing finished yet: they offer the way to their task but no
        // reward.
        Assert.True(game.CanTouch("BtnGo") && !game.CanTouch("BtnReceipt"));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void ANewcomerFollowsTheNavigatorToARewardAndTheNextStepOpens()
    {
        // One cleared song finishes one mission of the first step, which gives the reward that the
        // navigator leads to.
        using var game = GameRun.NewPlayer(static call => call.Report(new Deed(DeedKind.SongCleared)));
        game.Touch("MissionNavigator");
        game.WaitFor("Step 2 is still locked.");
        // The items of the open step must be drawn at full strength, although the next step is
        // locked.
        Assert.All(Engine.World.FindAll<MissionItem>(), static step => Assert.Equal(1, step.innerGroup.Alpha));
        Assert.True(game.Shows("Try a card upgrade"));
        // One number for each group with progress: one mission finished in the first step.
        Assert.Equal([1], EventMissionControl.GetMissionGroupProgress(Newcomers));

        Take(game);
        // The lock goes with the claim and not with the finished mission, as the text was still
        // there before Take.
        Assert.False(game.Shows("Step 2 is still locked."));
        game.Touch("BtnBack");
        game.WaitFor("Try a card upgrade");

        // Back leads to the list of banners, X closes both.
        game.Touch("BtnMission");
        game.Touch("TabSpecialEvent");
        game.Touch("BtnBanner");
        game.WaitFor("Sound check");
        game.Back();
        game.Touch("BtnDetail");
        game.WaitFor("within your first two weeks");
        game.Back();
        game.Touch("BtnBanner");
        game.WaitForPopup<MissionEventDetailPopup>();
        game.Touch("BtnX");
        game.WaitUntil(static () => !PopupRoot.Instance!.IsPopup, "The lobby");
        game.AssertInStepWithServer();
    }

    /// <summary>
    /// The reward is claimed once through a link and once through the lobby's navigator. The dot
    /// has to go out either way.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheMissionsLoseTheirDotWithTheLastRewardWhereverItIsClaimed(bool isFollowingLink)
    {
        using var game = GameRun.NewPlayer(static call => call.Report(new Deed(DeedKind.SongCleared)));
        // Any other open reward would keep the dot lit. The edit is made on the server, so the
        // restart must follow before the sign is read.
        LeaveNothingElseToClaim(game);
        game.Restart();
        Assert.Equal(Sign.Claim, game.SignOn("BtnMission"));

        if (isFollowingLink)
            Platforms.UriExecuteControl.OpenUri($"gx://event?eventType=2&eventCode={Newcomers}&groupCode=1", external: false);
        else
            game.Touch("MissionNavigator");
        Take(game);
        game.BackToLobby();
        Assert.Equal(Sign.None, game.SignOn("BtnMission"));
    }

    [Fact]
    public void WhatNobodyHasClaimedMovesToThePostWithItsDotWhenTheDayTurns()
    {
        using var game = GameRun.NewPlayer();
        DateTime turn = MissionControl.GetEndTime(MissionControl.EVENT_TYPE.Daily)!.Value;
        // A quarter of an hour is left for preparing the rewards and restarting before the day
        // turns.
        game.ComeBackJustBefore(turn, seconds: 900);
        game.ReachLobby();
        LeaveNothingElseToClaim(game);
        // The upgrades finish a daily mission. The statement after it settles the missions outside
        // category 0 and empties the post, so that what remains to be claimed is a daily reward.
        game.OnServer(static call => call.Report(new Deed(DeedKind.CardUpgraded, 3)));
        game.OnServer(static call => Dapper.SqlMapper.Execute(
            call.Database, "DELETE FROM messages; UPDATE missions SET status = 2 WHERE category <> 0"));
        game.Restart();
        // The visit puts out the post's own mark, so that a later one can only come from the
        // reward that moves there.
        game.OpenPost();
        game.BackToLobby();
        Assert.Equal((Sign.Claim, Sign.None), (game.SignOn("BtnMission"), game.SignOn("BtnPost")));

        game.StayUntil(turn.AddMinutes(-1));
        GameRun.RunAhead();

        // The day before is told of until its end, and the answer may come later.
        game.WaitUntil(() => Until(turn) < TimeSpan.FromSeconds(2), "The day's last seconds", 60);
        // The request leaves with less than two seconds of the day remaining and is answered after
        // four, so the reply describes the old day but arrives in the new one. It must not bring
        // the old dot back.
        game.Server.Delay("Mission.getMissionList", 4);
        MissionAssist.GetMissionList(null);
        game.WaitPast(turn);
        Assert.Equal((Sign.None, Sign.Claim), (game.SignOn("BtnMission"), game.SignOn("BtnPost")));
    }

    /// <summary>
    /// Settles claimable missions, apart from category 5 that holds the newcomers' event, and then
    /// the pass and the open collect event. REPLACE writes the collector's row whether or not there
    /// is one. It changes the server alone, so callers restart the game afterwards.
    /// </summary>
    static void LeaveNothingElseToClaim(GameRun game) =>
        game.OnServer(static call => Dapper.SqlMapper.Execute(
            call.Database,
            """
            UPDATE missions SET status = 2 WHERE status = 1 AND category <> 5;
            UPDATE passes SET freeTaken = -1;
            REPLACE INTO collectors VALUES (@Player, @Code, 0, @Now, @Now, 99);
            """,
            new { call.Player, CollectEventControl.GetOpenCollectEventData()!.Code, Now = call.Now.ToUnixTimeMilliseconds() }));

    [Fact]
    public void AComebackStaysUntilItsVeryLastRewardIsTakenEvenIfThatIsItsFirst()
    {
        using var game = GameRun.Seasoned();
        // An absence of thirty days is what starts the comeback event.
        game.ComeBackAfter(TimeSpan.FromDays(30));
        game.ReachLobby();
        // Leaves mission 201 as the only one to claim and marks the rest as done, so the first
        // claim is also the last.
        game.OnServer(static call =>
            Dapper.SqlMapper.Execute(call.Database, "UPDATE missions SET status = iif(code = 201, 1, 2) WHERE category = 6"));
        game.Restart();
        // A single open reward is enough to keep the event from counting as cleared.
        Assert.False(EventManagementControl.SpecialTime[Comeback].allClear);

        game.Touch("BtnMission");
        game.Touch("TabSpecialEvent");
        game.WaitFor(LocaleCodes.MISSION_EVENT_UNLIMITED_TIME);
        game.Touch("BtnBanner");
        game.WaitForPopup<MissionEventDetailPopup>();
        Take(game);
        game.Back();
        game.Settle();

        // With the last reward taken, the event must leave both the popup's tabs and the lobby's
        // navigator without a restart.
        Assert.False(game.CanTouch("TabSpecialEvent"));
        game.Back();
        game.Settle();
        Assert.False(game.CanTouch("MissionNavigator"));
        game.AssertReported("earnHP quantity FREE_comebackMission");
    }

    [Fact]
    public void TheNewcomersEventStaysAwayOnceItIsFinished()
    {
        using var game = GameRun.NewPlayer();
        // Category 5 is the newcomers' event. It is finished behind the client's back, so only the
        // restart can make its tab disappear.
        game.OnServer(static call => Dapper.SqlMapper.Execute(call.Database, "UPDATE missions SET status = 2 WHERE category = 5"));
        game.Restart();
        game.Touch("BtnMission");
        game.Settle();
        Assert.False(game.CanTouch("TabSpecialEvent"));
    }

    [Fact]
    public void AnEventThatEndsClosesItsMissionsAndItsBannerGivesWayToTheNextRound()
    {
        using var game = GameRun.Seasoned();
        // Kept now, because Festival() looks the running event up at each call and will give the
        // next round after the turn.
        EventManagementControl.Data ending = Festival();
        game.ComeBackAfter(Until(ending.DisplayTerm.EndAt) - TimeSpan.FromMinutes(1));
        game.ReachLobby();
        game.Touch("BtnMission");
        game.Touch("TabEvent");
        game.WaitUntil(() => game.Texts.Any(static text => text.StartsWith("00:00:")), "The last minute");
        // The next round has just begun: a little under fourteen days are left on the same screen.
        game.WaitFor("13d 23:59:");

        Assert.NotEqual(ending.EventCode, Festival().EventCode);
        game.Touch("BtnBanner");
        game.WaitForPopup<MissionEventDetailPopup>();
        // The new round must start from nothing and not carry over the progress of the one that
        // ended.
        Assert.All(EventMissionControl.GetDisplayList(Festival().EventCode)!, static mission => Assert.Equal(0, mission.info.progress));

        // After so long an absence the comeback's banner stands first.
        game.ComeBackAfter(Until(Festival().DisplayTerm.EndAt) - TimeSpan.FromMinutes(1));
        game.ReachLobby();
        game.Touch("BtnEvent");
        game.Touch("BtnBanner", 1);
        MissionEventDetailPopup missions = game.WaitForPopup<MissionEventDetailPopup>();
        // Nothing is touched here: the popup has to close by itself when its event ends.
        game.WaitUntil(() => !missions.IsOpened, "The event's end");

        // The first banner is pressed.
        static EventManagementControl.Data Festival() =>
            EventManagementControl.DisplayList.First(static running => running.EventType == EventManagementType.MISSION);
    }

    [Fact]
    public void MissionsThatCountTheSameDeedEachLeadToTheirOwnSong()
    {
        using var game = GameRun.Seasoned();
        MissionControl.Data known = Daily.Single(static mission => mission.Type == MissionType.MUSIC_CLEAR_NONE_DIFFICULT);
        // Read before the second mission is built, since both share the same asset data. If the
        // song's code were written into that shared data, the first link would change as well.
        string link = known.Link;

        var other = new MissionControl.Data(
            new MissionInfo { conditionScript = new() { ["music"] = 9999 } }, known.assetData, known.assetData.detailData!);

        Assert.Equal((link, "gx://selectmusic?music=9999"), (known.Link, other.Link));
    }
}
