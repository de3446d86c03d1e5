/*
 * Plays whole journeys through the gifts that depend on the day: the calendar, comeback gifts,
 * event sheets, play time and event boxes. A test starts a GameRun, moves the clock close to a
 * deadline, touches controls by name, and then compares popups, client state and the calls that
 * the server recorded. The server can be steered with pretended, refused or delayed replies, or
 * changed behind the game's back with OnServer. Much of the client's state is static, so a test
 * sets or reads it directly between touches. Order matters throughout: reward popups come before
 * their notice, and a clock has to be placed before the popup under test is opened.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Events;
using Glimmerix.Rewards;
using Glimmerix.Util;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Tests;

public class DailyGiftTests
{
    /// <summary>
    /// Matches by substring, so a bare method name also finds a call recorded with its service in
    /// front. A name contained in another call's text would be counted too.
    /// </summary>
    static int Count(GameRun game, string call) => game.Server.Calls.Count(made => made.Contains(call));

    /// <summary>The reward popups and the notice after them.</summary>
    static List<string> Receive(GameRun game, bool hasNotice = true)
    {
        // The rewards are taken only once a gift is showing, since its reply may still be on the
        // way after the touch.
        game.WaitUntil(static () => ProvideControl.IsShowing, "A gift");
        List<string> seen = game.TakeRewards();
        // Calendar and event sheet gifts end with a completion notice that has to be pressed away.
        // Comeback gifts, play-time steps and boxes have none, so their callers pass false, or
        // this would wait for a notice that does not come.
        if (hasNotice)
            Agree(game, ATTENDANCE_ADDON_POP_COMPLETE);
        return seen;
    }

    /// <summary>
    /// The notice is given by its locale code. The short settling between its appearance and the
    /// press gives the popup time to accept a touch on BtnOk.
    /// </summary>
    static void Agree(GameRun game, int notice)
    {
        game.WaitFor(notice);
        game.Settle(0.4);
        game.Touch("BtnOk");
    }

    /// <summary>Comes back so many days later, some seconds before the end of that day.</summary>
    static void ComeBackLate(GameRun game, int days, int seconds = 90) =>
        game.ComeBackJustBefore(TimeControl.CurrentTime.Date.AddDays(days + 1), seconds);

    /// <summary>
    /// The target is worked out from the clock at the moment of the call. Called a second after
    /// midnight, it would therefore wait for almost a whole further day.
    /// </summary>
    static void PassMidnight(GameRun game) => game.WaitPast(TimeControl.CurrentTime.Date.AddDays(1));

    /// <summary>
    /// Follows one new player from a first gift, over a midnight with the calendar open, through a
    /// long gap into the next month. The steps build on each other's dates, so changing one offset
    /// moves all the later days.
    /// </summary>
    [Fact]
    public void TheCalendarLivesThroughMidnightAMonthsEndAndALongAbsence()
    {
        using var game = GameRun.NewPlayer();
        // Tomorrow's date ends at the start of the day after it, and the clock is set 40 seconds
        // before that, at 23:59:20. This leaves enough time to take one gift before midnight.
        ComeBackLate(game, 1, 40);
        AttendancePopup calendar = game.ReachPopup<AttendancePopup>();
        game.Settle();
        game.AssertSounds(game.Back);
        Assert.Equal(["Headphone"], Receive(game));

        // Nothing can be pressed while the day is checked off.
        game.WaitUntil(() => Popup.Focused == calendar && GameRun.IsIdle, "The check");
        // Both a press on the open calendar and one on its close button must stay silent here,
        // which shows that neither was accepted.
        Assert.Empty(GameRun.SoundsOf(() =>
        {
            game.Touch(Canvas.DesignSize * new System.Numerics.Vector2(0.2f, 0.7f));
            game.Touch("BtnX");
        }));
        Assert.False(calendar.BtnOkEnable);
        game.Settle(2);

        // The calendar stays open over midnight, so its OK now belongs to a finished day. It
        // brings the notice that the day is over, and the new day's gift can be taken after that.
        PassMidnight(game);
        game.Touch("BtnOk");
        Agree(game, ATTENDANCE_POP_MSG_END_TODAY);
        game.Settle();
        game.Touch("Days/12");
        Assert.Equal(["Diamond"], Receive(game));

        // The third day is a milestone.
        Assert.Equal(["RhythmPoint"], Receive(game));
        game.ReachLobby();
        game.AssertInStepWithServer();

        // From the 12th, 19 days later is 31 March, so the midnight that follows also ends the
        // month. That is why the notice speaks of the event's end and APRIL is awaited.
        ComeBackLate(game, 19, 40);
        game.ReachPopup<AttendancePopup>();
        PassMidnight(game);
        game.Back();
        Agree(game, ATTENDANCE_POP_MSG_END_EVENT);
        game.WaitFor("APRIL");
        game.ReachPopup<ComebackAttendancePopup>();
        // The long absence breaks the run of days, so the count starts again at one.
        Assert.Equal(1, AttendanceSystemControl.ConsecutiveCount);
        game.Back();
        game.Touch("Day1");
        Assert.Equal(["Diamond"], Receive(game, hasNotice: false));
        game.ReachLobby();
        game.AssertInStepWithServer();

        // The balance is kept to show that a restart on the same day gives nothing more: the
        // diamonds and both call counts must stay as they were.
        int diamonds = UserControl.Diamond;
        game.Restart();
        Assert.Equal((diamonds, 3, 1), (UserControl.Diamond, Count(game, "checkAttendance"), Count(game, "comebackAttendanceGetAndTake")));
    }

    [Fact]
    public void AGiftThatWasLookedAtUntilMidnightIsNotTheNextDays()
    {
        using var game = GameRun.Seasoned();
        // Picks a later day of this month whose gift can be previewed. If today is the 10th and
        // the box is the 13th, the next line comes back three days later at 23:59:00. First throws
        // if no such day is left in the month.
        int today = TimeControl.CurrentTime.Day, box = AttendanceControl.Map.First(day => day.Key > today && day.Value.HasPreview).Key;
        ComeBackLate(game, box - today, 60);

        // It is a member's birthday.
        AttendancePopup calendar = game.ReachPopup<AttendancePopup>();
        game.Settle();
        Assert.Equal(("3", "Mar 13 Papri Happy birthday!", "Come by every day for a gift.", "OK"),
            (calendar.monthValue.Text, calendar.birthdayMessage.firstText.Text, calendar.info.Text, calendar.BtnOkString));
        game.Touch($"Days/{box}");
        AttendanceRewardPopup preview = game.WaitForPopup<AttendanceRewardPopup>();
        Assert.Equal(("Gifts for this day", "Birthday gift"), (preview.MessageString, preview.rewardNameMsg.Text));
        PassMidnight(game);
        game.Touch("BtnOk");
        Agree(game, ATTENDANCE_POP_MSG_END_TODAY);
        // Pressing OK in a preview that has outlived its day must lead only to the notice. A claim
        // sent now would be booked on the new day.
        Assert.Equal(0, Count(game, "checkAttendance"));
    }

    [Fact]
    public void AGiftThatWasTakenElsewhereLetsTheLobbyGoOn()
    {
        using var game = GameRun.Seasoned();
        game.ComeBackAfter(TimeSpan.FromDays(1));
        game.ReachPopup<AttendancePopup>();
        // The gift is taken on the server while the calendar is already open, so the game still
        // believes that it can be claimed and learns otherwise only from the reply.
        game.OnServer(Server.Calendar.Take);
        game.Settle();

        // The day's gift is taken by a press anywhere.
        game.AssertSounds(() => game.Touch(Canvas.DesignSize * new System.Numerics.Vector2(0.2f, 0.7f)));
        Agree(game, ATTENDANCE_POP_MSG_ALREADY_TAKEN);
        game.ReachLobby();
    }

    [Fact]
    public void AComebackGiftWithoutRoomIsPostedAndShowsNoPopup()
    {
        using var game = GameRun.Seasoned();
        // The pretended reply advances the comeback but has an empty take, which is how a gift
        // without room looks to the game. The welcome must then be skipped, though the call itself
        // was made once.
        game.Server.Pretend("Attendance.comebackAttendanceGetAndTake", new { status = new { comebackAttendanceID = 1 }, take = (int[])[] });
        game.ComeBackAfter(TimeSpan.FromDays(20));
        Assert.DoesNotContain(game.ReachLobby(), static said => said.Contains("We've missed you"));
        Assert.Equal(1, Count(game, "comebackAttendanceGetAndTake"));
    }

    [Fact]
    public void AComebackPackArrivesThoughTheBookRefusesIt()
    {
        using var game = GameRun.Seasoned();
        // Only the reply is pretended. The pack is really given on the server, so that both sides
        // can still be compared at the end.
        game.Server.Pretend("Attendance.comebackAttendanceGetAndTake", new
        {
            status = new { comebackAttendanceID = 1 },
            take = game.OnServer(static call => Server.Giving.Give(call, "comeback-4", Server.Reward.Parse("PremiumPack 30"))),
        });
        game.Server.Answer("CardBook.regist", Net.ResponseCode.EXCEED_MAX_CARD_INVENTORY);
        // Counted beforehand, because starting the game may already have registered cards. Only
        // one further attempt is expected, so the refusal must not be retried.
        int asked = Count(game, "CardBook.regist");
        Net.Client.isComebackAttendance = true;
        ComebackAttendanceAssist.Open(null);
        game.Touch("Day4");
        Receive(game, hasNotice: false);
        Assert.Equal(asked + 1, Count(game, "CardBook.regist"));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AnOpenSheetAndOpenStepsTurnWithTheDay()
    {
        using var game = GameRun.NewPlayer();
        // Zero days means today: the clock is set to 23:59:30, and both popups have to be open
        // before those 30 seconds are over.
        ComeBackLate(game, 0, 30);
        game.ReachLobby();
        PlaytimeAttendanceControl.SetupPlayTimePrefabs(3 * 60);
        game.Touch("BtnEventAttendance");
        EventAttendancePopup sheet = game.WaitForPopup<EventAttendancePopup>();
        game.Settle();
        Assert.Equal(GiftTicket.STATE.Waiting, sheet.slots[1].State);
        // Opened on top of the sheet, which stays open beneath it. Both have to turn at midnight,
        // not just the one in front.
        PlaytimeAttendanceAssist.Open(null);
        PlaytimePopup steps = game.WaitForPopup<PlaytimePopup>();
        game.WaitUntil(() => game.CanTouch("Step1"), "The first step");

        PassMidnight(game);
        game.Settle();
        // Midnight moves the two in opposite directions: the sheet's second ticket becomes ready,
        // while the step that could be taken goes back to waiting because play time starts over.
        Assert.Equal((GiftTicket.STATE.Ready, GiftTicket.STATE.Waiting), (sheet.slots[1].State, steps.items[0].State));
    }

    [Fact]
    public void AnEventsSheetThatIsOpenAtMidnightTurnsTheNewcomersSheetToo()
    {
        using var game = GameRun.NewPlayer();
        ComeBackLate(game, 0, 30);
        game.ReachLobby();
        // Opens a sheet of another kind than the newcomer's, whose count is checked at the end
        // without its sheet having been on screen.
        EventAttendanceAssist.Open(
            AttendanceManagementControl.GetAttendanceList(Net.AttendanceType.NONE)[0].Code, isEvent: true, callback: null);
        game.WaitForPopup<EventAttendancePopup>();
        PassMidnight(game);
        game.BackToLobby();
        game.Settle();
        Assert.Equal(2, EventAttendanceControl.NewAndComebackStatusList![0].consecutiveCount);
    }

    [Fact]
    public void ATicketOutOfABoxIsSpentOnACardAtOnce()
    {
        using var game = GameRun.Seasoned();
        // The ticket is really given on the server and only the reply is pretended. Its 64 tickets
        // match the number from which the song test below reckons for the same kind of account, so
        // the balance stays in step.
        game.Server.Pretend("Promotion.playGotcha", new
        {
            ticketCount = 64,
            receiveItem = game.OnServer(static call => Server.Giving.Give(call, "collectEvent", Server.Reward.Parse("CardTicket A"))),
        });
        CollectEventAssist.Open(null);
        game.Touch("BtnFree");
        game.Touch("BtnTouch");
        game.Touch("BtnUse");
        // Read after the ticket is put to use but before a card is picked, so the difference of
        // one is the chosen card alone.
        int cards = Cards.InventoryControl.CardMapCount;
        game.PickGroup("Pepperwisp");
        game.PickCard(1, 1);
        game.Touch(Storage.LocaleCodes.SELECT_CARD_GROUP_POP_SELECT);
        game.ClosePopupsUntil(static () => Popup.Focused is CollectEventPopup);
        game.WaitFor("Premium box 1/3");
        Assert.Equal(cards + 1, Cards.InventoryControl.CardMapCount);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void SheetsGiveOneGiftEachTimeTheyOpen()
    {
        using var game = GameRun.Seasoned();
        game.Touch("BtnEventAttendance");
        EventAttendancePopup sheet = game.WaitForPopup<EventAttendancePopup>();
        game.Settle();
        // The list is fixed here, while the states are still fresh. Filtering again after the
        // touch would drop the very ticket whose change to Taken is checked.
        GiftTicket[] ready = [.. sheet.slots.Where(static day => day.State == GiftTicket.STATE.Ready)];
        game.Touch(ready[0]);
        Receive(game);
        game.Settle();
        Assert.Equal((GiftTicket.STATE.Taken, false), (ready[0].State, game.CanTouch(ready[1].Object.Name)));
        game.AssertReported("earnHP quantity FREE_eventAttendance", "EventAttendance_DayCount 100_day2");

        game.Touch("BtnX");
        game.WaitFor("The Thirty-Night Tour");
        game.Settle();
        game.AssertInStepWithServer();
        EventAttendancePopup month = game.WaitForPopup<EventAttendancePopup>();
        GiftTicket elsewhere = month.slots.First(static day => day.State == GiftTicket.STATE.Ready);
        AttendanceManagementControl.Data row = AttendanceManagementControl.GetAttendanceList(Net.AttendanceType.NONE)[1];
        // Slots are indexed from 0 and the server's days from 1, so the ticket at index 12 is day
        // 13. The open sheet does not learn of this and still shows the ticket as ready.
        game.OnServer(call => Server.Sheets.Take(
            call, (int)row.AttendanceType, row.AttendanceGroup!.Value, Array.IndexOf(month.slots, elsewhere) + 1));
        game.Touch(elsewhere);
        game.WaitFor(Storage.LocaleCodes.ATTENDANCE_POP_MSG_ALREADY_TAKEN);
        game.Go("BtnOk");
        Assert.Equal(GiftTicket.STATE.Taken, elsewhere.State);
        game.Touch("BtnX");
        game.ReachLobby();
    }

    [Fact]
    public void ACollectEventThatBeginsBehindTheSongListHasNoTicketsOfTheLast()
    {
        using var game = GameRun.Seasoned();
        DateTime end = CollectEventControl.GetEndTime();
        game.ComeBackJustBefore(end, 100);
        game.ReachLobby();
        game.OpenSongs();
        // The count must be above zero before the event ends, or the "+ 0" below would prove
        // nothing.
        Assert.True(game.Shows($"+ {CollectEventControl.TicketCount}") && CollectEventControl.TicketCount > 0);
        game.WaitPast(end);
        Assert.True(game.Shows("+ 0"));
    }

    [Fact]
    public void AMonthsSheetOpensAtTodaysTicket()
    {
        using var game = GameRun.Seasoned();
        game.Touch("BtnEventAttendance");
        game.WaitForPopup<EventAttendancePopup>().Close();
        game.WaitFor("The Thirty-Night Tour");
        // The parameters of the sheet that is showing are kept and used again, so the loop can
        // change the day in them and reopen the same sheet.
        EventAttendancePopup.Params month = game.WaitForPopup<EventAttendancePopup>().Shown;
        // Covers the first and last tickets, where the list cannot scroll any further, and two in
        // between.
        foreach (short today in (short[])[1, 13, 24, 30])
        {
            month.status.consecutiveCount = today;
            EventAttendancePopup sheet = ViewControl.OpenPopup<EventAttendancePopup>(month)!;
            game.Settle();
            Engine.RectTransform ticket = sheet.slots[today - 1].Object.Rect!;
            // Positions below the top are negative, hence the sign change below. With a viewport
            // of 600, a ticket of 100 and the list scrolled by 200, the ticket's top must lie
            // between 200 and 700 to be wholly visible. One unit either way is allowed for
            // rounding.
            float above = sheet.list.Content!.AnchoredPosition.Y, room = sheet.list.Viewport!.Size.Y - ticket.Size.Y;
            Assert.InRange(-ticket.AnchoredPosition.Y, above - 1, above + room + 1);
            sheet.Close();
        }
    }

    [Fact]
    public void ALinkedSheetGivesByItsOwnKindAndEndsWhenItIsNotThePlayers()
    {
        using var game = GameRun.NewPlayer();
        // Both sheets report to the same list, so it shows the order as well as the results: false
        // for 103, which gives nothing, then true for 102 after its gift.
        List<bool> ends = [];
        EventAttendanceAssist.Open(103, isEvent: true, ends.Add);
        game.Settle();
        EventAttendanceAssist.Open(102, isEvent: true, ends.Add);
        game.Touch("Day1");
        Assert.Equal(["Diamond"], Receive(game));
        game.ReachLobby();
        Assert.Equal([false, true], ends);
        game.AssertInStepWithServer();
        game.AssertReported("earnDia quantity FREE_newUser", "NewAttendance_DayCount day1");
    }

    [Fact]
    public void PlayTimeGoesOnFromWhatTheServerKnows()
    {
        using var game = GameRun.Seasoned();
        // Starts at 295 seconds, five short of five minutes, so the second step becomes ready
        // while the popup is open.
        PlaytimeAttendanceControl.SetupPlayTimePrefabs(5 * 60 - 5);
        game.Touch("BtnPlaytime");
        game.WaitUntil(() => game.CanTouch("Step2"), "The second step");
        game.Touch("Step2");
        Assert.Equal(["Headphone"], Receive(game, hasNotice: false));
        game.AssertReported("earnHP quantity FREE_playtime", "SessionReward 2_step");
        game.ReachLobby();
        game.AssertInStepWithServer();

        // As on another device, which has counted no time yet.
        PlaytimeAttendanceControl.SetupPlayTimePrefabs(0);
        game.Restart();
        // The local count was set to zero, so a total of 300 or more can only have come from the
        // server. The 30 seconds above that leave room for time that passes during the journey.
        Assert.InRange(PlaytimeAttendanceControl.TotalSec, 300, 330);
        game.Link(TitleLoginPopup.LOGIN_INDEX.QuorvaAccount);
        Assert.InRange(PlaytimeAttendanceControl.TotalSec, 300, 330);
        game.Touch("BtnPlaytime");
        game.Settle();
        // Steps are taken independently: the first was never touched and is still ready, although
        // the second is gone.
        Assert.Equal(
            [GiftTicket.STATE.Ready, GiftTicket.STATE.Taken, GiftTicket.STATE.Waiting],
            game.WaitForPopup<PlaytimePopup>().items.Take(3).Select(static step => step.State));

        // Somebody else has counted more, and their Google account has the same address.
        game.ChangeDevice();
        game.ReachLobby();
        game.Link(TitleLoginPopup.LOGIN_INDEX.Google);
        LoginControl.AccountCode = GameRun.MemberAddress;
        // This device holds 900 seconds. After the link the total must be back near 300, so the
        // account's own figure replaces the local one and the two are neither added nor compared
        // for the larger.
        PlaytimeAttendanceControl.SetupPlayTimePrefabs(15 * 60);
        game.OpenSettings();
        game.Touch("BtnJoin");
        game.Link(TitleLoginPopup.LOGIN_INDEX.QuorvaAccount);
        Assert.InRange(PlaytimeAttendanceControl.TotalSec, 300, 330);
    }

    /// <summary>
    /// Runs once on an ordinary night and once on the event's last, when there is no play-time
    /// event left after midnight to claim from.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MinutesThatWereFullBeforeMidnightInASongArePaidByPost(bool isLastNight)
    {
        using var game = GameRun.Seasoned();
        ComeBackLate(game, 0);
        game.ReachLobby();
        game.StartSong(101);
        game.WaitForSong();
        // At 299 seconds the five minutes are full after one more second, well before midnight.
        // The hour checks before and after the song make sure that it really spans the change of
        // day.
        PlaytimeAttendanceControl.SetupPlayTimePrefabs(5 * 60 - 1);
        Assert.Equal(23, TimeControl.CurrentTime.Hour);
        if (isLastNight)
        {
            // The event's end is moved to the coming midnight, in Unix milliseconds, before the
            // control is opened again with it.
            AttendanceManagementControl.FindPlaytimeTodayData()!.model.timeEndAt =
                TimeControl.CurrentTime.Date.AddDays(1).DateTimeToUnixTimeMs();
            AttendanceManagementControl.Open();
        }
        game.PlayBackToLobby();
        Assert.Equal(0, TimeControl.CurrentTime.Hour);

        game.OpenPost();
        Assert.NotNull(GameRun.MessageRow("You left a reward behind"));
    }

    [Fact]
    public void SongsBringTicketsAndTicketsOpenBoxes()
    {
        using var game = GameRun.Seasoned();
        game.StartSong(101);
        game.PlayBackToLobby();
        Assert.Equal(64 + 5, CollectEventControl.TicketCount);

        game.OpenSongs();
        game.Touch("BtnCollectEvent");
        foreach (string box in new[] { "BtnBasic", "BtnFree", "BtnTickets", "BtnDiamonds" })
        {
            game.Touch(box);
            // The free box opens at once, while the other three first ask for their price to be
            // confirmed.
            if (box != "BtnFree")
                game.Touch("BtnOk");
            game.WaitForPopup<CollectEventOpenPopup>();
            game.Settle(0.3);
            game.Back();
            Receive(game, hasNotice: false);
        }

        game.WaitFor("You've opened all 3 today.");
        // Of the 69 tickets, 10 and 30 went on the two boxes paid with tickets, which leaves 29.
        // The free box and the one for diamonds cost none.
        Assert.Equal(69 - 10 - 30, CollectEventControl.TicketCount);
        game.AssertInStepWithServer();
        game.AssertReported("useDia quantity gotcha", "earnRP quantity FREE_product");
    }

    [Fact]
    public void AfterMidnightTheBoxesAreAskedForOnce()
    {
        using var game = GameRun.Seasoned();
        int running = (int)CollectEventControl.GetOpenCollectEventData()!.Code;
        // One box is opened on the server first, so that the count has something to lose: it has
        // to fall from 1/3 to 0/3 at midnight.
        game.OnServer(call => Server.CollectEvents.OpenBox(call, running, (int)Net.CollectEventBoxOpenType.PremiumBoxFree));
        ComeBackLate(game, 0, 40);
        game.ReachLobby();
        GameRun.RunAhead();
        CollectEventAssist.Open(null);
        game.WaitFor("Premium box 1/3");
        int before = Count(game, "getCollectEventInfo");
        // The delay holds the reply back for two seconds after midnight. A game that asked again
        // while waiting would show up as a second call.
        game.Server.Delay("Promotion.getCollectEventInfo", 2);
        PassMidnight(game);
        game.WaitFor("Premium box 0/3");
        Assert.Equal(before + 1, Count(game, "getCollectEventInfo"));
    }

    /// <summary>The game's clock may be ahead, so that the box only seems to be free.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABoxThatBecomesFreeWhileItsPriceIsAskedForLeavesBothSidesInStep(bool isAhead)
    {
        using var game = GameRun.Seasoned();
        int running = (int)CollectEventControl.GetOpenCollectEventData()!.Code;
        game.OnServer(call => Server.CollectEvents.OpenBox(call, running, (int)Net.CollectEventBoxOpenType.PremiumBoxFree));
        game.Restart();
        CollectEventAssist.Open(null);
        game.Touch("BtnDiamonds");
        // When the clock is to run ahead, the stay ends 20 seconds early. After the five seconds'
        // wait the server is still about 15 seconds short of the free time, while the game already
        // takes the box for free.
        game.StayUntil(CollectEventControl.GetPremiumBoxNextOpenTime().AddSeconds(isAhead ? -20 : 0));
        game.Wait(5);
        if (isAhead)
            GameRun.RunAhead();
        game.WaitUntil(CollectEventControl.GetPremiumBoxOpenAvailable, "The free box", 20);
        int diamonds = UserControl.Diamond;
        game.Touch("BtnOk");
        game.WaitForPopup<CollectEventOpenPopup>();
        game.Settle(0.3);
        game.Back();
        Receive(game, hasNotice: false);
        // The server's clock decides. With the game ahead, the box is still paid for with 20
        // diamonds; once it is really free, the same press costs nothing, although the price was
        // on screen.
        Assert.Equal(diamonds - (isAhead ? 20 : 0), UserControl.Diamond);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void WhatIsOpenedInADaysFirstSecondsIsYesterdaysAndTheNextTimeTodays()
    {
        using var game = GameRun.Seasoned();
        int running = (int)CollectEventControl.GetOpenCollectEventData()!.Code;
        game.OnServer(call => Server.CollectEvents.OpenBox(call, running, (int)Net.CollectEventBoxOpenType.PremiumBoxFree));
        ComeBackLate(game, 0, 40);
        game.ReachLobby();
        GameRun.RunAhead();
        game.WaitUntil(static () => TimeControl.CurrentTime.Hour == 0, "Midnight", 60);
        DateTime midnight = TimeControl.CurrentTime.Date;
        // The first pass runs while only the game has passed midnight: the server still counts
        // yesterday's one box and the calendar does not change. The wait at the end of the pass
        // lets the server's midnight go by, so the second finds no boxes opened and a new gift.
        foreach (int boxes in (int[])[1, 0])
        {
            AttendanceAssist.Open(forceUpdate: false, isChanged => Assert.Equal(boxes == 0, isChanged));
            if (boxes == 0)
            {
                game.ReachPopup<AttendancePopup>();
                game.Back();
                Receive(game);
                game.ReachLobby();
            }

            CollectEventAssist.Open(null);
            game.WaitFor($"Premium box {boxes}/3");
            game.Touch("BtnX");
            game.WaitPast(midnight);
        }
    }

    [Fact]
    public void TheFirstGiftOfAMonthIsThereAlsoWhenItsCalendarWasFetchedTooEarly()
    {
        using var game = GameRun.Seasoned();
        // Goes back to the first of the month before adding one, so 10 March gives 1 March and
        // then 1 April. Adding the month first would shorten a date such as 31 January to the end
        // of February.
        DateTime today = TimeControl.CurrentTime.Date, month = today.AddDays(1 - today.Day).AddMonths(1);
        game.ComeBackJustBefore(month, 40);
        game.ReachPopup<AttendancePopup>();
        GameRun.RunAhead();
        game.WaitUntil(() => TimeControl.CurrentTime > month, "Midnight", 60);

        // The server still answers for the month before, whose first gift was taken, and its reply comes late.
        game.Server.Delay("Attendance.getAttendanceInfo", 6);
        game.Back();
        Agree(game, ATTENDANCE_POP_MSG_END_EVENT);
        game.WaitPast(month);
        game.ReachLobby();
        // No update is forced, so the game itself has to notice that the calendar it holds was
        // fetched for the old month.
        AttendanceAssist.Open(forceUpdate: false, callback: null);
        game.ReachPopup<AttendancePopup>();
        game.Settle();
        game.Back();
        Receive(game);
    }

    [Fact]
    public void AComebackBringsItsGiftsOverMidnightAndASheetOfItsOwn()
    {
        using var game = GameRun.Seasoned();
        ComeBackLate(game, 20, 60);
        game.ReachPopup<ComebackAttendancePopup>();
        PassMidnight(game);
        // The popup was reached before midnight, yet both days' gifts must follow each other
        // without a return to the lobby between them.
        foreach ((string day, string gift) in new[] { ("Day1", "Diamond"), ("Day2", "RhythmPoint") })
        {
            game.Touch(day);
            Assert.Equal(gift, Receive(game, hasNotice: false)[0]);
        }

        game.ReachLobby();

        // A day's gift may arrive after its midnight. Then the new day's follows.
        DateTime midnight = TimeControl.CurrentTime.Date.AddDays(1);
        game.StayUntil(midnight.AddMinutes(-1));
        game.OpenPost();
        game.BackToLobby();
        game.WaitUntil(() => TimeControl.CurrentTime > midnight.AddSeconds(-2), "The day's last seconds", 60);
        game.OnServer(static call => Dapper.SqlMapper.Execute(call.Database, "UPDATE comebackGifts SET visits = 0"));
        // The request leaves about two seconds before midnight and its reply takes five, so Day3
        // arrives on the new day and Day4 has to follow it.
        game.Server.Delay("Attendance.comebackAttendanceGetAndTake", 5);
        Net.Client.isComebackAttendance = true;
        ComebackAttendanceAssist.Open(null);
        foreach (string day in (string[])["Day3", "Day4"])
        {
            game.Touch(day);
            Assert.NotEmpty(Receive(game, hasNotice: false));
        }

        game.ReachLobby();
        game.Touch("BtnEventAttendance");
        // Single throws unless exactly one comeback sheet is on offer, so this also checks that
        // the return has opened one.
        game.WaitFor(AttendanceManagementControl.GetAttendanceList(Net.AttendanceType.COMEBACK).Single().Title);
        game.Touch("BtnHelp");
        game.Touch("BtnOk");
        game.Touch("Day1");
        Assert.NotEmpty(Receive(game));
        game.ReachLobby();
        game.AssertInStepWithServer();
        game.AssertReported(
            "CombackAttendance value", "earnDia quantity FREE_return", "earnHP quantity FREE_comebackUser",
            "ComebackAttendance_DayCount day1");
    }

    [Fact]
    public void WhoeverIsBackAndStaysOverMidnightIsWelcomedAgainOnTheWayToTheLobby()
    {
        using var game = GameRun.Seasoned();
        ComeBackLate(game, 20, 60);
        game.ReachPopup<ComebackAttendancePopup>();
        game.Touch("Day1");
        game.ReachLobby();
        PassMidnight(game);
        // Midnight passes in the lobby without a welcome being awaited there. Going to the
        // inventory and back is what brings the second one.
        game.OpenInventory();
        game.Back();
        game.ReachPopup<ComebackAttendancePopup>();
    }

    [Fact]
    public void TheTopBarReopensTheCalendarAlsoInAMonthWithoutMilestones()
    {
        using var game = GameRun.Seasoned();
        // An empty list stands for a month without milestones. The gauge then has nothing to
        // measure against and must stay at zero.
        AttendanceConsecutiveControl.DisplayList.Clear();
        game.Touch("BtnMore");
        game.Touch("Attendance");
        Assert.Equal(0, game.WaitForPopup<AttendancePopup>().gauge.Part);
        game.Touch("BtnOk");
        game.Settle();
        // Pressing OK must only close the calendar, without a claim being sent.
        Assert.Equal((0, 0), (Popup.OpenCount, Count(game, "checkAttendance")));
    }

    [Fact]
    public void PlayTimeComesBackFromAFullInventoryAndSaysWhenTheServerIsOnAnotherDay()
    {
        using var game = GameRun.Seasoned();
        PlaytimeAttendanceControl.SetupPlayTimePrefabs(3 * 60);
        game.Touch("BtnPlaytime");
        PlaytimePopup steps = game.WaitForPopup<PlaytimePopup>();
        game.Server.Answer("Attendance.playtimeAttendance", Net.ResponseCode.EXCEED_MAX_CARD_INVENTORY);
        game.Touch("Step1");
        game.WaitUntil(() => Popup.Focused != steps, "The notice");
        game.Touch("BtnX");
        // The refusal must not use up the step: once the notice is closed, it can be touched
        // again.
        game.WaitUntil(() => game.CanTouch("Step1"), "The step, still to be taken");
        game.Touch("BtnX");

        int ends = 0;
        // Cleared so that the three calls expected below are counted from here, without those of
        // the first opening.
        game.Server.Calls.Clear();
        game.Server.Pretend("Attendance.getPlayTimeAttendanceInfo", new { createdAt = 0 }, times: 3);
        PlaytimeAttendanceAssist.Open(() => ends++);
        game.WaitFor(Storage.LocalePopupControl.Find(Storage.PopupCodes.GET_EVENT_DATA_FAILED)!.GetMessage(0)!);
        game.Touch("BtnOk");
        game.Settle();

        // Without a row there is nothing to show.
        Storage.Storage<short, Net.PlaytimeAttendanceData>.Clear();
        PlaytimeAttendanceControl.Open();
        PlaytimeAttendanceAssist.Open(() => ends++);
        // Both openings must call back, or whatever waits for them would not go on: the first
        // after the failure notice, the second with no row at all. The total of three calls equals
        // the pretended replies.
        Assert.Equal((2, 3), (ends, Count(game, "getPlayTimeAttendanceInfo")));
        Assert.Single(Absences.Take());
    }

    [Fact]
    public void TheEventListLeadsToTheBoxesWhichCloseWhenTheServerSaysThatItIsOver()
    {
        using var game = GameRun.Seasoned();
        game.Touch("BtnEvent");
        game.Settle();
        game.Scroll(game.PlaceOf("BtnBanner"), 20);
        game.Settle();
        // Touches the last banner, as the index counts from zero: with four banners it is 3.
        game.Touch("BtnBanner", Sight.Find("BtnBanner").Count() - 1);
        game.WaitForPopup<CollectEventPopup>();
        game.Server.Answer("Promotion.playGotcha", Net.ResponseCode.COLLECTIONEVENT_REWARD_TIMEEND);
        game.Touch("BtnFree");
        game.WaitFor(Storage.LocalePopupControl.Find(Storage.PopupCodes.NOT_CORRECT_DAY)!.GetMessage(0)!);
        game.Touch("BtnOk");
        game.Settle();
        // The refused box must not be counted as opened, and the notice has to take the event's
        // popup away with it.
        Assert.Equal((0, 0), (Popup.OpenCount, CollectEventControl.PremiumBoxOpenCount));
    }
}
