/*
 * Follows missions from the deeds that move them to the goods they pay, on a running server whose
 * clock the tests move. A typical test joins a player, reads the list with Missions, reports deeds
 * inside server.Do, then reads again or claims, with State reducing an entry to status and
 * progress. Daily and weekly missions turn at two in the morning, while the steps for newcomers
 * and returned players open one after another. Where the clock is shifted back and forth, the
 * order of sign-ins and list calls is part of the case.
 */
using System.Text.Json.Nodes;
using Dapper;
using Glimmerix.Server;
using Glimmerix.Tests.Benchmarks;

namespace Glimmerix.Tests;

public sealed class MissionTests
{
    /// <summary>
    /// Values of status in the replies. A step goes from Locked to Running once the one before it
    /// is claimed.
    /// </summary>
    const int Running = 0, Finished = 1, Claimed = 2, Locked = 3;
    const int AllOfTheDay = 1, SongOfTheDay = 2, ByRequest = 3, Upgrades = 6, FullDays = 103, WeekUpgrades = 104;

    /// <summary>
    /// Keys the list by mission code, so a code that came twice would throw. Without categories
    /// nothing is filtered out. Tests that pick steps by position rely on the values keeping the
    /// order of the reply.
    /// </summary>
    static async Task<Dictionary<int, JsonNode>> Missions(PlayerClient player, string list = "getMissionList", params int[] categories) =>
        (await player.Ask($"Mission.{list}")).Succeeded().Result.AsArray()
            .Where(mission => categories is [] || categories.Contains((int)mission!["category"]!))
            .ToDictionary(mission => (int)mission!["code"]!, mission => mission!);

    static (int Status, int Progress) State(JsonNode mission) => ((int)mission["status"]!, (int)mission["progress"]!);

    /// <summary>
    /// Claims by progressId, which belongs to one player's mission, not by its code. The reply is
    /// not checked here, so a test that depends on the payment has to do so.
    /// </summary>
    static Task<Reply> Claim(PlayerClient player, JsonNode mission) => player.Ask("Mission.getMissionReward", (int)mission["progressId"]!);

    /// <summary>
    /// Takes song and group from the mission's own condition, so it can be used only for missions
    /// that have a conditionScript.
    /// </summary>
    static Deed Play(JsonNode mission) => new(DeedKind.SongCleared, 2)
    {
        Song = (int)mission["conditionScript"]!["music"]!, Group = (int)mission["conditionScript"]!["group"]!, Difficulty = 2,
    };

    /// <summary>Moves on to the next Monday, a second before the missions turn.</summary>
    static void ToTheWeeksLastSecond(RunningServer server)
    {
        // The missions turn two hours after the week's end, so this lands on 01:59:59. Advance
        // takes a span, hence the subtraction of now.
        DateTimeOffset now = server.Clock.GetUtcNow();
        server.Clock.Advance(Period.Week(now).End.AddHours(2).AddSeconds(-1) - now);
    }

    [Fact]
    public async Task AMissionCountsOnlyItsOwnDeedsAndPaysOnce()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Mina");
        Dictionary<int, JsonNode> missions = await Missions(player);
        Assert.Equal(ResponseCode.MissionUnfinished, (await Claim(player, missions[SongOfTheDay])).Code);

        server.Do(player, call =>
        {
            // Right in all but the song, so the song of the day must stay as it was; the whole
            // entry is compared further down.
            call.Report(Play(missions[SongOfTheDay]) with { Song = 9999 });
            // The mission by request also takes a star league play, and stops at 1 although the
            // deed counts 2.
            call.Report(Play(missions[ByRequest]) with { Kind = DeedKind.StarLeaguePlayed });
            call.Report(new Deed(DeedKind.CardUpgraded, 2));
            call.Report(new Deed(DeedKind.CardUpgraded, 5));
            // Upgrades of 2 and then 5 pass the goal of 3 with the second report. Single also
            // fails on a repeated push, so the first report must not have shown this mission.
            Assert.Equal(Finished,
                (int)call.Pushes.Select(push => push.Parameters[0]).OfType<Quest.Shown>().Single(one => one.code == Upgrades).status);
        });
        Dictionary<int, JsonNode> after = await Missions(player);
        // The daily upgrades stop at their goal of 3, while the weekly mission counts 2 + 5 = 7.
        Assert.Equal([(Running, 0), (Finished, 1), (Finished, 3), (Running, 7)],
            new[] { SongOfTheDay, ByRequest, Upgrades, WeekUpgrades }.Select(code => State(after[code])));
        Assert.Equal(missions[SongOfTheDay].ToJsonString(), after[SongOfTheDay].ToJsonString());

        PlayerClient other = await PlayerClient.Join(server, "Juno");
        Assert.Equal(ResponseCode.NoSuchMission, (await Claim(other, after[Upgrades])).Code);
        Reply paid = (await Claim(player, after[Upgrades])).Succeeded();
        Assert.Equal((int)Goods.MaterialCard, (int)paid.Result["reward"]![0]!["item"]!);
        Assert.Contains($"\"code\":{Upgrades},\"category\":0,\"status\":{Claimed}", paid.Json.ToJsonString());
        // A mission already claimed is answered like an unfinished one.
        Assert.Equal(ResponseCode.MissionUnfinished, (await Claim(player, after[Upgrades])).Code);
    }

    [Fact]
    public async Task TheMissionsOfADayAskForDifferentSongsAsLongAsThereAreEnough()
    {
        await using RunningServer server = await RunningServer.Start();
        server.Desk.Do(0, call =>
        {
            JsonObject[] songs = SongScore.OpenSongs(call.Catalogue);
            // The locks are set on the catalogue's rows and not undone, so the case of two open
            // songs has to come before that of one.
            foreach (int open in (int[])[2, 1])
            {
                Array.ForEach(songs[open..], static song => song["isLocked"] = true);
                for (int player = 0; player < 10; player++)
                {
                    Call own = call.For(MadeUp.Player(call, "Mina", TimeSpan.Zero));
                    Quests.Show(own);
                    // COUNT(DISTINCT) leaves out missions without a song. With two songs open both
                    // must turn up; with one, the missions share it.
                    Assert.Equal(open, own.Database.ExecuteScalar<int>(
                        "SELECT COUNT(DISTINCT onlySong) FROM missions WHERE player = @Player", new { own.Player }));
                }
            }
        });
    }

    [Fact]
    public async Task MissionsCountTowardsTheirDayAndWeekAndTurnAtTwoInTheMorning()
    {
        await using RunningServer server = await RunningServer.Start();
        // Done before joining, so that the player's missions belong to the week that is over a
        // second later.
        ToTheWeeksLastSecond(server);
        PlayerClient player = await PlayerClient.Join(server, "Mina");
        Dictionary<int, JsonNode> missions = await Missions(player);
        server.Do(player, call =>
        {
            // The song missions, the pack and the upgrades together bring the mission for all of
            // the day to 5, and that full day counts as 1 for the week.
            foreach (JsonNode mission in missions.Values.Where(mission => mission["conditionScript"] is not null))
                call.Report(Play(mission));
            call.Report(new Deed(DeedKind.PackBought));
            call.Report(new Deed(DeedKind.CardUpgraded, 3));
        });
        missions = await Missions(player);
        Assert.Equal([(Finished, 5), (Running, 1)], [State(missions[AllOfTheDay]), State(missions[FullDays])]);

        server.Clock.Advance(TimeSpan.FromSeconds(1));
        // Finished but not claimed before the turn, so its progressId is no longer known a second
        // later.
        Assert.Equal(ResponseCode.NoSuchMission, (await Claim(player, missions[AllOfTheDay])).Code);
        Dictionary<int, JsonNode> monday = await Missions(player);
        Assert.All(monday, mission => Assert.Equal((Running, 0), State(mission.Value)));
        Assert.Empty(Ids(monday).Intersect(Ids(missions)));

        server.Clock.Advance(TimeSpan.FromDays(1));
        await player.SignIn();
        // On Tuesday the missions of category 1, the weekly ones, keep Monday's ids, and the
        // others have new ones.
        Assert.Equal(Ids(await Missions(player, categories: 1)), Ids(await Missions(player)).Intersect(Ids(monday)));

        static IEnumerable<int> Ids(Dictionary<int, JsonNode> list) => list.Values.Select(mission => (int)mission["progressId"]!);
    }

    [Fact]
    public async Task StepsOpenOneByOneForTwoWeeksAsANewcomerAndWithoutAnEndAfterAComeback()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Mina");
        server.Do(player, call =>
        {
            call.Report(new Deed(DeedKind.SongCleared));
            call.Report(new Deed(DeedKind.CardUpgraded));
        });
        JsonNode[] steps = (await Special()).Values.ToArray();
        // The upgrade was reported while the second step was locked. It does not count, not even
        // once the step opens below.
        Assert.Equal([(Finished, 1), (Locked, 0), (Locked, 0)], steps[..3].Select(State));
        Assert.Equal(Standing.Welcome.TotalMilliseconds, (long)steps[0]["endedAt"]! - (long)steps[0]["startedAt"]!);

        await Claim(player, steps[0]);
        Assert.Equal([(Claimed, 1), (Running, 0), (Locked, 0)], (await Special()).Values.Take(3).Select(State));

        // Two jumps of 8 days pass the two weeks, and the sign-in between them keeps either
        // absence short.
        foreach (int days in new[] { 8, 8 })
        {
            server.Clock.Advance(TimeSpan.FromDays(days));
            await player.SignIn();
        }

        Assert.Empty(await Special());
        server.Clock.Advance(TimeSpan.FromDays(30));
        await player.SignIn();
        // Thirty days away make a comeback, with steps of category 6 whose endedAt of 0 means no
        // end.
        Assert.Equal([(6, 0)], (await Special()).Values.Select(step => ((int)step["category"]!, (long)step["endedAt"]!)).Distinct());
        Assert.NotEmpty(await Missions(player, "getEventMissionList", 2));

        Task<Dictionary<int, JsonNode>> Special() => Missions(player, "getEventMissionList", 5, 6);
    }

    [Theory]
    [InlineData(400, Claimed, Running)] // what was finished came by post
    [InlineData(-700, Finished, Locked)]
    public async Task TwoEveningsWithAWrongDateEndNoMission(int daysOff, int second, int third)
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Mina");
        server.Do(player, call => call.Report(new Deed(DeedKind.SongCleared)));
        // Claiming the first step opens the second, so the two upgrades that follow finish it and
        // also count 2 for the week.
        await Claim(player, (await Steps())[0]);
        server.Do(player, call => call.Report(new Deed(DeedKind.CardUpgraded, 2)));

        // Set moves the clock by a span, and the three spans add up to zero: 400, 1 and -401, or
        // -700, 1 and 699. The last round is back on the first day, where the week's progress must
        // still stand.
        foreach (int days in new[] { daysOff, 1, -daysOff - 1 })
        {
            server.Clock.Set(TimeSpan.FromDays(days));
            await player.SignIn();
            await Missions(player);
            await player.SignIn();
        }

        Assert.Equal((Running, 2), State((await Missions(player))[WeekUpgrades]));
        Assert.Equal([Claimed, second, third], (await Steps())[..3].Select(step => State(step).Status));

        async Task<JsonNode[]> Steps() => [.. (await Missions(player, "getEventMissionList", 5)).Values];
    }

    /// <summary>After the return comes a start dated within the absence, and the next one on the same day or the day after.</summary>
    [Theory]
    [InlineData(-3, 0)]
    [InlineData(-20, 0)]
    [InlineData(-3, 1)]
    public async Task AComebackHasItsMissionsOnceAlsoAfterAStartDatedWithinTheAbsence(int daysOff, int daysUntilNext)
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Mina");
        server.Clock.Advance(TimeSpan.FromDays(60));
        await player.SignIn();
        // Claimed before the clock goes wrong. If the steps were handed out anew later, this one
        // would be open again and the last assertion would fail.
        await Finish((await Steps())[0]);

        server.Clock.Set(TimeSpan.FromDays(daysOff));
        await player.SignIn();
        await Steps();
        // Undoes the shift and adds the wait: after -3 with a wait of 1 it moves on by 4 days.
        server.Clock.Set(TimeSpan.FromDays(-daysOff + daysUntilNext));
        await player.SignIn();

        // The steps are read again in each round, since claiming one changes the status of the
        // next.
        for (int step = 1; step < (await Steps()).Length; step++)
            await Finish((await Steps())[step]);
        Assert.All(await Steps(), step => Assert.Equal(Claimed, State(step).Status));

        async Task<JsonNode[]> Steps() => [.. (await Missions(player, "getEventMissionList", 6)).Values];

        async Task Finish(JsonNode step)
        {
            server.Do(player, call =>
            {
                // Reports 9 of every kind of deed, so that an open step is finished whatever it
                // asks for.
                foreach (DeedKind kind in Enum.GetValues<DeedKind>())
                    call.Report(new Deed(kind, 9) { Difficulty = 2 });
            });
            (await Claim(player, step)).Succeeded();
        }
    }

    [Fact]
    public async Task EveryMissionGivesItsGoods()
    {
        await using RunningServer server = await RunningServer.Start();
        server.Do(await PlayerClient.Join(server, "Mina"), call =>
        {
            IEnumerable<JsonObject> missions = call.Catalogue.Rows("MissionData").Concat(call.Catalogue.Rows("EventMissionData"));
            foreach (JsonObject row in missions.Where(row => row.ContainsKey("value")))
                Assert.NotEmpty(call.Give("", row.Rewards("~goods")));
        });
    }

    [Fact]
    public async Task ASignInStaysQuickAfterAMonthOfUnclaimedMissions()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient busy = await PlayerClient.Join(server, "Pico"), idle = await PlayerClient.Join(server, "Mina");
        for (int day = 0; day < 30; day++)
        {
            // The month passes without a sign-in or a claim, so unclaimed missions pile up for the
            // busy player alone.
            server.Clock.Advance(TimeSpan.FromDays(1));
            server.Do(busy, static call => call.Report(new Deed(DeedKind.SongCleared, 20)));
        }
        // A ratio of two medians on the same server depends little on the speed of the machine. Up
        // to 20 times the idle player's time is allowed.
        Assert.InRange(SignIn(busy) / SignIn(idle), 0, 20);

        double SignIn(PlayerClient player) => Timing.Median(5, () => server.Do(
            player, static call => Account.SignIn(call, new Identity { Player = call.Player, UserId = "", PasswordHash = "" })));
    }
}
