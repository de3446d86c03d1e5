/*
 * Plays through the attendance sheets, the comeback gifts, the play time gifts and the boxes of a
 * collect event as a game client would, by named requests to a running server. Each test starts
 * its own server and joins a player, then moves the clock and signs in, since a day counts only
 * when the player comes. The replies are compared by their code, their counts or the tags of their
 * grants. Several tests also move the clock to a wrong date and back, to check that such a start
 * neither loses a gift nor pays it again without limit.
 */
using System.Text.Json.Nodes;
using Glimmerix.Server;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public class GiftTests
{
    /// <summary>
    /// Moves the clock first, so that the sign-in falls on the new day. With 0 days it is merely
    /// another sign-in at the same time.
    /// </summary>
    static async Task<Reply> NextDay(RunningServer server, PlayerClient player, int days = 1)
    {
        server.Clock.Advance(TimeSpan.FromDays(days));
        return await player.SignIn();
    }

    /// <summary>
    /// A gift may consist of several grants with the same tag, which appears only once in the text.
    /// </summary>
    static string Tags(JsonNode grants) => string.Join(' ', grants.AsArray().Select(grant => $"{grant!["tag"]}").Distinct());

    [Fact]
    public async Task ASheetCountsTheDaysOnWhichThePlayerCameAndGivesEachOnce()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        async Task<int> Days() =>
            (int)(await player.Ask("Attendance.getNewAndComebackAttendanceInfo", 1, "[3]")).Result[0]!["consecutiveCount"]!;
        Task<Reply> Take(int kind, int group, int day) => player.Ask("Attendance.newAndComebackAttendance", kind, group, day);

        // Asking again on the same day must not count that day twice.
        Assert.Equal((1, 1), (await Days(), await Days()));
        // Three days later the count is 2 and not 4, since days without a visit don't count.
        await NextDay(server, player, 3);
        Assert.Equal(2, await Days());
        Assert.Equal("newAndComebackAttendance-new", Tags((await Take(1, 3, 1)).Succeeded().Result));
        // Two days are counted and the first is taken. So day 1 is refused as taken, and days 3
        // and 0 as not due. The comeback sheet isn't open to a new player, and the last two groups
        // have no event sheet that can be taken now.
        foreach ((int kind, int group, int day, ResponseCode code) in new[]
        {
            (1, 3, 1, AttendanceTaken), (1, 3, 3, RewardNotDue), (1, 3, 0, RewardNotDue), (2, 4, 1, AttendanceOver),
            (0, 3, 2, AttendanceOver), (0, 99, 1, AttendanceOver),
        })
            Assert.Equal(code, (await Take(kind, group, day)).Code);

        // Goes on one day at a time. The count reaches 7 and stays there on the eighth visit.
        for (int day = 3; day <= 8; day++)
        {
            await NextDay(server, player);
            Assert.Equal(Math.Min(day, 7), await Days());
        }
        // By now 3 + 6 + 6 = 15 days have passed since the player joined. The gift of day 2 was
        // earned and never taken, yet the sheet is over.
        await NextDay(server, player, 6);
        Assert.Equal(AttendanceOver, (await Take(1, 3, 2)).Code);
    }

    [Fact]
    public async Task AnEventSheetStartsOverWithItsNextRound()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        Task<Reply> Take() => player.Ask("Attendance.newAndComebackAttendance", 0, 1, 1);
        // The sheet has to be looked at before its first gift can be taken.
        await player.Ask("Attendance.checkEventAttendanceInfo", "[1,2]");
        Assert.Equal("newAndComebackAttendance-event", Tags((await Take()).Succeeded().Result));

        // Looking at the sheet with a wrong date leaves this round as it is.
        foreach (int daysOff in (int[])[400, -400])
        {
            // The two moves cancel out: the first start is 400 days ahead, the second is on the
            // right date again.
            server.Clock.Set(TimeSpan.FromDays(daysOff));
            await player.SignIn();
            await player.Ask("Attendance.checkEventAttendanceInfo", "[1,2]");
        }
        // Had the wrong date begun a new round, the first gift could be taken again here.
        Assert.Equal(AttendanceTaken, (await Take()).Code);

        // Fourteen days later the old round is over. Until the player looks at the sheet, the gift
        // is refused. The look opens the new round with one day counted and nothing taken, and
        // then the same request succeeds.
        await NextDay(server, player, 14);
        Assert.Equal(AttendanceOver, (await Take()).Code);
        JsonNode status = (await player.Ask("Attendance.getEventAttendanceInfo", 0, 1)).Result;
        Assert.Equal((1, false), ((int)status["consecutiveCount"]!, (bool)status["isTakeReward1"]!));
        (await Take()).Succeeded();
    }

    [Fact]
    public async Task EachDayCountsOnceOnASheetAlsoIfAWrongDateBringsItTooSoon()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        List<int> counts = [];
        // Days from the true date, which is restored after each visit. Day 3 is visited too soon
        // and counts as the second day. The true days 0, 1 and 2 then give 2, 3 and 4. When day 3
        // really comes it has been counted already, so the count stays 4, and day 4 makes it 5.
        foreach (int day in (int[])[0, 3, 0, 1, 2, 3, 4])
        {
            server.Clock.Set(TimeSpan.FromDays(day));
            await player.SignIn();
            counts.Add((int)(await player.Ask("Attendance.getEventAttendanceInfo", 0, 1)).Result["consecutiveCount"]!);
            server.Clock.Set(TimeSpan.FromDays(-day));
        }
        Assert.Equal([1, 2, 2, 3, 4, 4, 5], counts);
    }

    [Fact]
    public async Task AComebackHasSevenGiftsOneADay()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        Task<Reply> Take() => player.Ask("Attendance.comebackAttendanceGetAndTake");
        static bool Announces(Reply signIn) => signIn.Json.ToJsonString().Contains("comebackAttendanceAvailable");
        // Somebody who has just joined isn't back from an absence.
        Assert.Equal(AttendanceOver, (await Take()).Code);

        // Whoever comes every few days isn't back from anywhere because the machine's date was wrong for one start.
        foreach (int daysOff in (int[])[0, 30, -30])
        {
            server.Clock.Set(TimeSpan.FromDays(daysOff));
            await player.SignIn();
            server.Clock.Set(TimeSpan.FromDays(-daysOff));
            // The 0 is a start right after the date was corrected. The gaps of five days that
            // follow are too short for a comeback, though together they make 35 days.
            foreach (int days in (int[])[0, 5, 5, 5, 5, 5, 5, 5])
                Assert.False(Announces(await NextDay(server, player, days)));
        }

        // Only the first step is an absence, of thirty days. After that the player comes daily,
        // and each day has its own gift, which is announced until it is taken.
        for (int day = 1; day <= 7; day++)
        {
            Assert.True(Announces(await NextDay(server, player, day == 1 ? 30 : 1)));
            Assert.Equal($"comebackAttendance-{day}", Tags((await Take()).Succeeded().Result["take"]!));
            Assert.Equal(AttendanceTaken, (await Take()).Code);
            Assert.False(Announces(await player.SignIn()));
        }
        // The eighth day has neither an announcement nor a gift.
        Assert.False(Announces(await NextDay(server, player)));
        Assert.Equal(AttendanceOver, (await Take()).Code);
    }

    /// <summary>The machine's date is wrong at the return, or for a start after it. At most that start's own gifts come twice.</summary>
    [Theory]
    [InlineData(0.4, 0)]
    [InlineData(400, 0)]
    [InlineData(0, -3)]
    [InlineData(0, -20)]
    [InlineData(0, -700)]
    public async Task AComebackGoesOnAfterAWrongDate(double daysOffAtReturn, int daysOffLater)
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        List<string> gifts = [];
        // Long enough away to count as a comeback at the next start.
        server.Clock.Advance(TimeSpan.FromDays(60));
        await Start(daysOffAtReturn);
        await Start(daysOffLater);
        // Nine days for seven gifts, which leaves room for days that the wrong dates have used up.
        for (int day = 0; day < 9; day++)
        {
            await Start(0);
            server.Clock.Advance(TimeSpan.FromDays(1));
        }
        // Each of the seven gifts and seven sheet days must come at least once. Their order isn't
        // checked, because a wrong date may shift it.
        Assert.Equal(Enumerable.Range(1, 7).SelectMany(day => new[] { $"gift {day}", $"sheet {day}" }).Order(), gifts.Distinct().Order());
        // Fourteen if nothing comes twice. One start can repeat one gift and one day of the sheet,
        // which makes sixteen.
        Assert.InRange(gifts.Count, 14, 16);

        // One start of the game with the date off by the given days. It asks for everything that
        // might be due, then puts the clock back and lets a minute pass, so that the next start is
        // a later one.
        async Task Start(double daysOff)
        {
            server.Clock.Set(TimeSpan.FromDays(daysOff));
            await player.SignIn();
            // The last character of the tag is the day, as in comebackAttendance-3. That works
            // because the days have a single digit.
            if (await player.Ask("Attendance.comebackAttendanceGetAndTake") is { Code: Ok } gift)
                gifts.Add($"gift {Tags(gift.Result["take"]!)[^1]}");
            await player.Ask("Attendance.getNewAndComebackAttendanceInfo", 2, "[4]");
            // Tries all seven days, so a day that became due earlier and wasn't taken is still
            // found. Refusals are simply passed over.
            for (int day = 1; day <= 7; day++)
                if ((await player.Ask("Attendance.newAndComebackAttendance", 2, 4, day)).Code == Ok)
                    gifts.Add($"sheet {day}");
            server.Clock.Set(TimeSpan.FromDays(-daysOff));
            server.Clock.Advance(TimeSpan.FromMinutes(1));
        }
    }

    /// <summary>It is noon. The date is set right while the game runs. The player may start it again after ten minutes.</summary>
    [Theory]
    [InlineData(5, false)]
    [InlineData(5, true)]
    [InlineData(14, false)]
    public async Task PlayTimeCountsAfterAStartWithAWrongDateAndPaysOnce(int hoursAhead, bool startsAgain)
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        server.Clock.Advance(TimeSpan.FromDays(1));
        // From noon, 5 hours ahead is still the same day, while 14 hours ahead is two in the
        // morning of the next.
        await StartAhead(hoursAhead);
        Assert.Equal(Ok, await PlayAndTake());

        // A start on tomorrow's date and one back on today's must not make today's gift new.
        await StartAhead(24);
        await player.SignIn();
        Assert.Equal(AttendanceTaken, await PlayAndTake());

        // Only the sign-in sees the wrong time. The clock is right again before any play time is
        // reported.
        async Task StartAhead(int hours)
        {
            server.Clock.Set(TimeSpan.FromHours(hours));
            await player.SignIn();
            server.Clock.Set(TimeSpan.FromHours(-hours));
        }

        // The ten minutes pass on the right clock, and they must be enough for step 3 even though
        // the last sign-in may carry a later time.
        async Task<ResponseCode> PlayAndTake()
        {
            server.Clock.Advance(TimeSpan.FromMinutes(10));
            if (startsAgain)
                await player.SignIn();
            await player.Ask("Account.savePlayTime", 3, 2);
            return (await player.Ask("Attendance.playtimeAttendance", 1, 3)).Code;
        }
    }

    [Fact]
    public async Task PlayTimePaysEveryStepUpToTheHighestReportedUntilMidnight()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        async Task<ResponseCode> Take(int step) => (await player.Ask("Attendance.playtimeAttendance", 1, step)).Code;
        // Lists only letters about unclaimed gifts, so that other post doesn't disturb the
        // quantities.
        async Task<IEnumerable<int>> Posted() => (await player.Ask("PostBox.getMessageList")).Result.AsArray()
            .Where(letter => (string)letter!["subject"]! == Letter.Text(LetterTexts.UnclaimedSubject))
            .Select(letter => (int)letter!["quantity"]!);
        server.Clock.Advance(TimeSpan.FromMinutes(10));
        // Step 6 is more than ten minutes allow and isn't accepted. The report of 1 after the 3
        // doesn't lower what was reached, so step 3 can be taken below and step 4 can't.
        foreach (int step in new[] { 6, 3, 1 })
            await player.Ask("Account.savePlayTime", step, 2);

        Assert.Equal((Ok, Ok, AttendanceTaken, RewardNotDue), (await Take(3), await Take(1), await Take(1), await Take(4)));
        JsonNode signIn = (await player.SignIn()).Result;
        Assert.Equal((3, 2), ((int)signIn["playTimeTakeable"]!, (int)signIn["playTimeStatus"]!));
        // With the new day the steps begin at 0. Step 2, which was left of the first day, can no
        // longer be taken here and has gone to the post.
        Assert.Equal(0, (int)(await NextDay(server, player)).Result["playTimeTakeable"]!);
        Assert.Equal(RewardNotDue, await Take(2));

        // Twenty minutes were full in a song that has gone on past midnight. Since then the game has counted one, by a clock that is ahead.
        server.Clock.Advance(TimeSpan.FromDays(1) - server.Clock.GetUtcNow().ToOffset(Call.Seoul).TimeOfDay + TimeSpan.FromSeconds(51));
        // It is 51 seconds past midnight. The report of step 4 can only belong to the day that
        // ended and goes to the post, while the report of 1 counts to the new day. Hence step 1
        // can be taken now and step 2 can't.
        await player.Ask("Account.savePlayTime", 4, 2);
        await player.Ask("Account.savePlayTime", 1, 2);
        Assert.Equal((Ok, RewardNotDue), (await Take(1), await Take(2)));
        // The headphone of the first day has joined yesterday's.
        Assert.Equal([1 + 1, 500 + 1500, 3], await Posted());

        // The same in the last night with such gifts.
        (await player.Ask("PostBox.takeAttachmentAll")).Succeeded();
        // Half an hour before the next midnight passage the player signs in, and the clock then
        // stands at 51 seconds past midnight again.
        server.Clock.Advance(TimeSpan.FromHours(23.5));
        await player.SignIn();
        server.Clock.Advance(TimeSpan.FromHours(0.5));
        // Lets the play time gifts end with the start of today, so the report below comes after
        // their end but is about the last night in which they ran.
        server.Do(player, call => call.Catalogue.Rows("AttendanceManagementData")
            .Single(sheet => sheet.ContainsKey("playtimeAttendanceCode"))["timeEndAt"] = Period.Day(call.Now).StartMs);
        await player.Ask("Account.savePlayTime", 4, 2);
        // The same report of step 4 as before, now without anything left from an earlier day, so
        // these are the second numbers of the sums above and the 3.
        Assert.Equal([1, 1500, 3], await Posted());
    }

    [Fact]
    public async Task EveryPremiumBoxCountsToTheDayAndStartsTheWaitAnew()
    {
        const int Basic = 5, Free = 6, ForTickets = 7, ForDiamonds = 8;
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await server.Seasoned();
        // The code of an event of type 1 that runs at the server's time. `First` throws if there
        // is none.
        int code = server.Do(player, call =>
            call.Catalogue.Rows("EventManagementData")
                .First(row => row.Number("eventType") == 1 && row.RunsAt(call.Now)).Number("eventCode"));

        // The hours that pass before an opening, and the tickets that it leaves of 64 or the code that refuses it.
        foreach ((int hours, int box, int answer) in new[]
        {
            (0, Free, 64), (0, Free, (int)RewardNotDue), (3, ForTickets, 34), (2, Free, (int)RewardNotDue), (0, ForDiamonds, 34),
            (0, ForTickets, (int)RewardNotDue),
            (5, Free, (int)RewardNotDue), (0, Basic, 24), (3, Free, 24), (0, ForTickets, (int)RewardNotDue),
            (24 * 28, Basic, (int)CollectEventOver),
        })
        {
            // The hours add up. The free box is refused 5 hours after the one for diamonds and
            // opens 8 hours after it, although a basic box was opened 3 hours before. So a basic
            // box doesn't start the wait anew. The tickets fall from 64 to 34 with the box for
            // tickets, and to 24 with the basic one.
            server.Clock.Advance(TimeSpan.FromHours(hours));
            await player.SignIn();
            Reply reply = await player.Ask("Promotion.playGotcha", code, box);
            // Hours and box stand on both sides only so that a failure shows which step it was.
            Assert.Equal((hours, box, answer), (hours, box, reply.Code == Ok ? (int)reply.Result["ticketCount"]! : (int)reply.Code));
        }
    }
}
