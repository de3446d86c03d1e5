/*
 * Checks the player's state behind the static UserControl: money, headphones, settings, tickets,
 * memberships and the figures a server sends. A test usually puts a player in place through Open,
 * scripts replies by assigning Answer, acts on UserControl and reads its properties back. Ask
 * turns a call that answers through a callback into a plain return value, while Calls and News
 * hold the requests and broadcasts that came of it. Stored values outlive one Open, so several
 * tests open a player again to see what was kept.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests.Players;

public class PlayerTests : PlayerStage
{
    /// <summary>
    /// Taking 30 from 20 paid and 50 free empties the paid balance first and takes the other 10
    /// from the free one, which leaves 0 and 40. A demand of 100 against 70 returns false, and both
    /// balances then read 0.
    /// </summary>
    [Theory]
    [InlineData(30, 20, 50, true, 0, 40)]
    [InlineData(5, 20, 50, true, 15, 50)]
    [InlineData(100, 20, 50, false, 0, 0)]
    [InlineData(0, 0, 0, true, 0, 0)]
    public void PaidMoneyIsSpentFirst(int amount, int paid, int free, bool isEnough, int paidLeft, int freeLeft)
    {
        Open(player => (player.diamond, player.freeDiamond) = (paid, free));
        Listen(BroadcastKey.UserDiamond);

        // Tuple elements are evaluated from left to right, so the diamonds are spent before the
        // two balances are read.
        Assert.Equal(
            (isEnough, paidLeft, freeLeft), (UserControl.DecreaseDiamond(amount), UserControl.PaidDiamond, UserControl.FreeDiamond));
        // Two messages are expected in each row, even where 0 is taken from 0: their number
        // doesn't depend on which balance changed.
        Assert.Equal(["account.user.diamond", "account.user.diamond"], News);
    }

    /// <summary>
    /// The full count of 5 covers paid and free together: 3 paid and 1 free gain just one, though
    /// 1,000 seconds would be worth three. A count that is full from the start keeps its old charge
    /// time, hence 1,000 seconds in that row. At 299 seconds nothing is gained and the waiting time
    /// isn't lost.
    /// </summary>
    [Theory]
    // 1,000 seconds at 300 a headphone: three, and 100 seconds count for the next.
    [InlineData(0, 1, 1000, 4, 100)]
    // Once the count is full, the seconds that are left over don't count.
    [InlineData(0, 2, 1000, 5, 0)]
    [InlineData(3, 1, 1000, 5, 0)]
    [InlineData(0, 5, 1000, 5, 1000)]
    [InlineData(0, 1, 299, 1, 299)]
    public void HeadphonesComeBackUpToTheFullCount(int paid, int free, int secondsAgo, int expected, int expectedSecondsAgo)
    {
        long now = TimeControl.CurrentTimeMs;
        Open(player => (player.headphone, player.freeHeadphone, player.lastHeadphoneCharge) = (paid, free, now - secondsAgo * 1000));

        Assert.Equal(expected, UserControl.Headphone);
        // What comes back goes to the free headphones, so the paid ones must read as they were put
        // in.
        Assert.Equal(paid, UserControl.PaidHeadphone);
        Assert.Equal(expectedSecondsAgo, (now - UserControl.LastHeadphoneChargeMs) / 1000);
    }

    [Fact]
    public void TheNextHeadphoneCountsFromThePlayThatBrokeTheFullCount()
    {
        // Five free and one paid make six, one above the full count. The first use leaves five, so
        // no charge time is set; the second leaves four and starts the wait.
        Open(player => (player.freeHeadphone, player.headphone) = (5, 1));
        UserControl.UseHeadphone(1);
        Assert.Equal(0, UserControl.LastHeadphoneChargeMs);
        UserControl.UseHeadphone(1);
        // The comparison is exact to the millisecond, so the stage's clock must stand still
        // between the use and this read.
        Assert.Equal(TimeControl.CurrentTimeMs, UserControl.LastHeadphoneChargeMs);

        UserControl.UseHeadphone(4);
        // The four before this one emptied the count. A use at zero is reported as a complaint and
        // must not take the count below zero.
        UserControl.UseHeadphone(1);
        Assert.Equal(0, UserControl.Headphone);
        Assert.Contains(Complaints, complaint => complaint.Contains("BAD LOGIC: UserControl.UseMyTicket = 0"));
    }

    /// <summary>
    /// A day at 300 seconds a headphone fills 3 up to 5, and the use at that later time leaves 4
    /// and starts the wait there. The last update reads the local clock, which is still a day
    /// behind: negative waiting time must neither add a headphone nor move the charge time back.
    /// </summary>
    [Fact]
    public void APlayAfterASleepIsPaidAtTheServersTime()
    {
        long now = TimeControl.CurrentTimeMs, later = now + 86_400_000;
        Open(player => (player.headphone, player.freeHeadphone, player.lastHeadphoneCharge) = (0, 3, now));
        UserControl.UpdateHeadphone(forced: true, later);
        UserControl.UseHeadphone(1, later);
        UserControl.UpdateHeadphone(forced: true);
        Assert.Equal((4, later), (UserControl.Headphone, UserControl.LastHeadphoneChargeMs));
    }

    /// <summary>
    /// No Open is called here, so setters have no player to write to and getters fall back to
    /// neutral values. ChangeNickname answers -1000 on its own, as the empty Calls shows.
    /// </summary>
    [Fact]
    public void WithoutAPlayerNothingIsKeptAndEverythingIsNeutral()
    {
        Listen(BroadcastKey.UserNickname);
        UserControl.Nickname = "Ari";
        UserControl.FreeDiamond = 5;
        UserControl.Prefs.SetInt("key", 5);

        Assert.Equal(
            (-1, "", 0, -1), (UserControl.ObjectID, UserControl.Nickname, UserControl.Diamond, UserControl.Prefs.GetInt("key", -1)));
        Assert.False(UserControl.DecreaseDiamond(1));
        Assert.Equal(-1000, Ask<int>(answer => UserControl.ChangeNickname("Ari", answer)));
        Assert.Empty(News);
        Assert.Empty(Calls);
    }

    [Fact]
    public void TheLanguageOfTheDeviceWins()
    {
        LocaleControl.LanguageCode = (short)Language.koKR;
        Open();
        // Opening the player is enough to start the change of language. It takes effect only after
        // some frames, so the test has to run until it shows.
        RunUntil(() => UserControl.Language == Language.koKR);
        Assert.Equal("Account.changeLanguage", Assert.Single(Calls).Name);
        Assert.EndsWith(",0]", Calls[0].Params);
    }

    [Fact]
    public void PlayersOfOneDeviceDontSeeEachOthersValues()
    {
        Open();
        UserControl.Prefs.SetInt("key", 5);
        // A player's key is stored with the object ID in front, and 42 is the player that Open
        // gives by default. Changing this prefix would cut players off from the values they
        // already have.
        Assert.Equal(5, Preferences.GetInt("42_key"));

        Open(player => player.objectID = 43);
        Assert.Equal(-1, UserControl.Prefs.GetInt("key", -1));
        Open();
        Assert.Equal(5, UserControl.Prefs.GetInt("key", -1));
    }

    [Fact]
    public void WhatWasDoneTodayCountsUntilMidnight()
    {
        Open();
        Assert.False(UserControl.SameDayCheck("popup"));
        UserControl.SaveDayCheck("popup");
        Assert.True(UserControl.SameDayCheck("popup"));

        Now = Now.AddDays(1);
        Assert.False(UserControl.SameDayCheck("popup"));
        // The check that fails also overwrites the outdated entry. The key still exists, or the
        // default "?" would come back.
        Assert.Equal("", UserControl.Prefs.GetString("popup", "?"));
    }

    /// <summary>
    /// Only the years are subtracted: someone born in June 2010 counts as 13 on the first of
    /// January 2023 and as 12 the day before. Being born today is valid, tomorrow isn't, and
    /// neither are 1899 or a date with dashes.
    /// </summary>
    [Theory]
    [InlineData("20100615", "2023-01-01", true, true)]
    [InlineData("20100615", "2022-12-31", true, false)]
    [InlineData("20230102", "2023-01-01", false, null)]
    [InlineData("20230101", "2023-01-01", true, false)]
    [InlineData("18991231", "2023-01-01", false, null)]
    [InlineData("2010-6-15", "2023-01-01", false, null)]
    public void AgeCountsByTheYear(string birthday, string today, bool isValid, bool? isGrownUp)
    {
        Open();
        var local = DateTime.SpecifyKind(DateTime.Parse(today).AddHours(12), DateTimeKind.Local);
        DeviceClock.Use(() => local.ToUniversalTime(), () => 0);

        Assert.Equal(isValid, UserControl.CheckDateOfBirth(birthday));
        // A refused date must store nothing, which null stands for; a stored false is a different
        // result.
        Assert.Equal(isGrownUp, Preferences.HasKey("age_limit") ? UserControl.IsAgeLimit : null);
    }

    [Fact]
    public void EachChangeOfTheFavouriteGroupsIsStillToBeSent()
    {
        Open();
        Assert.Null(UserControl.CardFavoriteGroupList);
        // ChangeCode works as a switch: a code that is missing is added at the end, one that is
        // there is taken out. After 3 and 1 the list is [3, 1], so assigning that same list is no
        // change and leaves the flag alone. The second 3 is a change and clears it.
        UserControl.CardFavoriteGroupList_ChangeCode(3);
        UserControl.CardFavoriteGroupList_ChangeCode(1);
        UserControl.IsCardBookGroupFavoriteServerSave = true;
        UserControl.CardFavoriteGroupList = [3, 1];
        Assert.True(UserControl.IsCardBookGroupFavoriteServerSave);

        UserControl.CardFavoriteGroupList_ChangeCode(3);
        Assert.False(UserControl.IsCardBookGroupFavoriteServerSave);
        Open();
        Assert.Equal([1], UserControl.CardFavoriteGroupList);
    }

    [Fact]
    public void TicketsAreCountedByTheirKind()
    {
        Open();
        UserControl.AddSelectCardCount(PaymentCategory.SELECT_CARD, 5, 2);
        // Taking 3 from 2 stops at 0. The same code 5 under SELECT_ARTIST has its own count, and a
        // category that isn't a ticket is ignored.
        UserControl.AddSelectCardCount(PaymentCategory.SELECT_CARD, 5, -3);
        UserControl.AddSelectCardCount(PaymentCategory.SELECT_ARTIST, 5, 7);
        UserControl.AddSelectCardCount(PaymentCategory.DIAMOND, 5, 7);
        UserControl.AddJumpUpTicketCount(7, 1);
        UserControl.AddJumpUpTicketCount(2);

        Assert.Equal(0, UserControl.FindSelectCardCount(PaymentCategory.SELECT_CARD, 5));
        Assert.Equal(7, UserControl.FindSelectCardCount(PaymentCategory.SELECT_ARTIST, 5));
        Assert.Equal(0, UserControl.FindSelectCardCount(PaymentCategory.DIAMOND, 5));
        // The 7 added under a second argument of 1 aren't part of this count, which would
        // otherwise be 9.
        Assert.Equal(2, UserControl.FindJumpUpTicketCount());
    }

    /// <summary>
    /// With a total of 3, day 3 still runs today. One day later it no longer runs, though its
    /// reward is still shown; a code of 4 is past the total and gives neither.
    /// </summary>
    [Theory]
    [InlineData("2", 0, true, 1)]
    [InlineData("3", 0, true, 1)]
    [InlineData("3", 1, false, 1)]
    [InlineData("4", 0, false, 0)]
    public void AMembershipRunsToTheEndOfItsLastDay(string paidDays, int daysLater, bool isRunning, int shown)
    {
        Open();
        UserControl.AddMembershipReward(new MembershipReward { code = paidDays, product = "9", totalCount = "3" });
        Now = Now.AddDays(daysLater);

        Assert.Equal(shown, UserControl.GetMembershipRewardCount());
        Assert.Equal(shown > 0, UserControl.FindMembershipReward(9) != null);
        Assert.Equal((isRunning, isRunning), (UserControl.IsRemainMembership(), UserControl.HasMembership));
    }

    /// <summary>
    /// An item is used before diamonds. Without one the name costs 50, so 70 become 20. A refusal
    /// by the server costs nothing and leaves the old name.
    /// </summary>
    [Theory]
    [InlineData(2, 1000, 1, 70, "Mira")]
    [InlineData(0, 1000, 0, 20, "Mira")]
    [InlineData(2, -5000, 2, 70, "Ari")]
    public void AnItemOrDiamondsPayForANewName(int items, int code, int itemsLeft, int diamondsLeft, string name)
    {
        Open(player => (player.nicknameChanger, player.diamond, player.freeDiamond) = (items, 20, 50));
        Answer = _ => Reply(code: code);

        Assert.Equal(code, Ask<int>(answer => UserControl.ChangeNickname("Mira", answer)));
        Assert.Equal((name, itemsLeft, diamondsLeft), (UserControl.Nickname, UserControl.NicknameChanger, UserControl.Diamond));
    }

    [Fact]
    public void APlayerOfExactlyThatNameIsFoundFirst()
    {
        Answer = _ => Reply("""[{"objectID":1,"nickname":"ari"},{"objectID":2,"nickname":"Ariel"},{"objectID":3,"nickname":"Ari"}]""");
        List<SearchUserInfo>? found = Ask<List<SearchUserInfo>?>(answer => UserControl.SearchUser("Ari", (_, list) => answer(list)));
        // Only an exact match, case included, moves to the front; "ari" and "Ariel" keep the
        // server's order behind it.
        Assert.Equal([3L, 1, 2], found!.Select(user => user.objectID));
    }

    [Fact]
    public void OfSeveralFiguresTheOneThatEndsFirstCounts()
    {
        Open();
        Answer = _ => Reply("""
            [{"type":1,"target":"101","value":1,"endAt":5000},{"type":1,"target":"102","value":2,"endAt":3000},
             {"type":1,"target":"103","value":3,"endAt":4000},{"type":0,"target":"none","value":9,"endAt":1},
             {"type":2,"target":"{","endAt":1}]
            """);
        Ask<int>(UserControl.GetMyStatistics);

        // Of the ends 5000, 3000 and 4000 the smallest wins, which picks 102. A target that can't
        // be read gives code 0 or an empty card but doesn't spoil the other entries, and a figure
        // that was not sent reads -1.
        Assert.Equal((102, 2), (UserControl.WeeklyMostPlayMusicCode, UserControl.WeeklyMostPlayMusicCount));
        Assert.Equal((0, 9), (UserControl.WeeklyBestScoreMusicCode, UserControl.WeeklyBestScoreMusicScore));
        Assert.Equal(0, UserControl.WeeklyGlimmerixCard.cardID);
        Assert.Equal(-1, UserControl.MonthlyPlayCount);
    }

    [Fact]
    public void TheInfoCardFollowsTheChangesThatTheServerTook()
    {
        Open();
        Answer = call => Reply(call.Name == "Account.getMyInfo" ? """{"stateMsg":"hi"}""" : "null");
        Ask<int>(UserControl.GetMyInfo);
        Assert.Equal(("hi", -1), (UserControl.StatusMessage, UserControl.LeaderTheme));

        // The accepted card is taken over locally, without asking for the info again. The refused
        // message below must leave "hi" in place.
        Ask<int>(answer => UserControl.ChangeMyInfo(PlayerInfoCategory.LeaderCard, 9, "", answer));
        Answer = _ => Reply(code: -5116);
        Assert.Equal(-5116, Ask<int>(answer => UserControl.ChangeMyInfo(PlayerInfoCategory.StatusMsg, 0, "bad", answer)));
        Assert.Equal(("hi", 9), (UserControl.StatusMessage, UserControl.LeaderCard));
    }

    [Fact]
    public void AnUnlockedSongExtraCountsAtOnce()
    {
        Open();
        Answer = call => Reply(call.Name == "Account.unlockUserMusicContents"
            ? """{"contentsCode":7,"status":2}"""
            : """[{"contentsCode":7,"status":1},{"contentsCode":7,"status":2}]""");
        Ask<int>(UserControl.GetUserMusicContentsStatus);
        // Of the two rows for code 7 the later one, with status 2, doesn't make it owned. The
        // reply to the unlock does, without the list being loaded again.
        Assert.False(UserControl.IsHaveMusicContent(7));
        Ask<int>(answer => UserControl.UnlockUserMusicContents(7, 1, answer));
        Assert.True(UserControl.IsHaveMusicContent(7));
    }
}
