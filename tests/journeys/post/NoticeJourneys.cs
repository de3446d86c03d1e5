/*
 * Checks the messages with which the game addresses the player: the ticker's lines, mission
 * banners, news, update notices and reminders. Some tests hand notices or banners straight to
 * their control class and then sample the view, while others restart the game or move its date
 * forward and look at what appears. Time matters throughout: lines have intervals, banners wait
 * for one another, and reminders fall due by the day. What an earlier step left on show can pass
 * for the new result, so it has to be gone before the next check.
 */
using System.Text.Json;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.Messages.LocalNoticeControl;

namespace Glimmerix.Tests;

public sealed class NoticeJourneys
{
    /// <summary>What the ticker shows in some time.</summary>
    static List<string> Ticker(GameRun game, double seconds)
    {
        List<string> lines = [];
        for (double time = 0; time < seconds; time += 0.5)
        {
            game.Wait(0.5);
            // Looks twice a second and adds a line when it differs from the last one added, so a
            // line that stays, or is repeated without another in between, counts once.
            if (ServerNotice.Instance is { noticeObj.Active: true, label.firstText.Text: var line } && lines.LastOrDefault() != line)
                lines.Add(line);
        }

        return lines;
    }

    /// <summary>
    /// Two of the six notices may appear. The second with code 1 gives way to the first, and the
    /// others are not enabled, have no English text or ended long ago.
    /// </summary>
    [Fact]
    public void TheTickerWaitsForPopupsAndShowsEachLineThatIsDueOnce()
    {
        using var game = GameRun.Seasoned();
        game.OpenPost();
        game.Settle();
        List<SimpleNotice> notices =
        [
            new() { code = 1, commentEN = "First", isEnable = true, intervalTime = 1 },
            new() { code = 1, commentEN = "Its code again", isEnable = true },
            new() { code = 2, commentEN = "Off" },
            new() { code = 3, commentKR = "Korean", isEnable = true },
            new() { code = 4, commentEN = "Over", isEnable = true, timeEndAt = 1000 },
            new() { code = 5, commentEN = "Second", isEnable = true, intervalTime = 30 },
        ];
        game.Server.Pretend("PostBox.pullNoticeMessage", new { });
        ServerNoticeControl.Apply(notices, -5);
        Assert.Empty(Ticker(game, 1));

        game.Back();
        Assert.Equal(["First", "Second"], Ticker(game, 16));
        ServerNoticeControl.Apply(notices, -5);
        Assert.Empty(Ticker(game, 1));
        // First, with an interval of 1, is due again within 16 + 1 + 40 + 12, or about 69 seconds
        // of the post being closed, while Second with 30 isn't. That fits intervals counted in
        // minutes.
        game.Wait(40);
        Assert.Equal(["First"], Ticker(game, 12));

        game.OpenStore();
        // A different number makes the same list count as new, so First comes at once, and the
        // open store doesn't hold it back as the post did.
        ServerNoticeControl.Apply(notices, -6);
        Assert.Equal(["First"], Ticker(game, 2));
    }

    [Fact]
    public void TheTickerRunsInTheScenesAroundTheLobby()
    {
        using var game = GameRun.Seasoned();
        foreach ((int round, Action road) in new[] { game.OpenSongs, () => game.OpenInventory(), game.OpenBook, game.OpenLiveBook }.Index())
        {
            road();
            game.Settle();
            GameRun.SkipTicker();
            game.Server.Pretend("PostBox.pullNoticeMessage", new { });
            // The number differs from round to round, from -5 to -8; with the same one again the
            // line would count as shown already.
            ServerNoticeControl.Apply([new() { code = 1, commentEN = "Hello", isEnable = true }], -5 - round);
            Assert.Equal(["Hello"], Ticker(game, 2));
            game.BackToLobby();
        }
    }

    [Fact]
    public void MissionBannersComeThreeAtATimeAndWaitWhileTheyAreSwitchedOff()
    {
        using var game = GameRun.Seasoned();
        LocalNotice view = LocalNotice.Instance!;
        // Banners from the start must be gone, or Next would return theirs.
        game.WaitUntil(() => !IsLocalNotice() && !view.noticeObj.Active, "No banner");
        foreach (string mission in (string[])["A", "B", "C", "D"])
            AddLocalNotice(TitleType.WeeklyMission, mission);
        Assert.Equal("ABC", Next());
        game.WaitFor(LocaleCodes.LOCAL_NOTICE_WEEKLYMISSION);

        Setting.LocalNotice = false;
        // A banner added while they are off is lost, but D, which was in the queue already, stays:
        // the next text is D alone.
        AddLocalNotice(TitleType.DayMission, "Dropped");
        game.Wait(7);
        Assert.False(view.noticeObj.Active);

        Setting.LocalNotice = true;
        LocalNotice.SwitchNotice();
        Assert.Equal("D", Next());

        // Banners don't cover a pack that is being opened.
        game.Wait(5);
        game.Give("NormalPack 1");
        game.WaitForPopup<CardBooks.CardGetPopup>();
        AddLocalNotice(TitleType.DayMission, "E");
        game.Wait(3);
        Assert.False(view.noticeObj.Active);
        game.TakeRewards();
        Assert.Equal("E", Next());

        game.WaitUntil(() => !view.noticeObj.Active, "No banner");
        MissionInfo[] finished = [.. StarPassControl.DisplayDatas.Values.Select(static pass => pass.MissionData![0][0].GetInfoData())];
        Array.ForEach(finished, static mission => mission.status = (int)MISSION_RESULT_TPYE.ActiveReward);
        MissionPushes.Update([.. finished.Select(static mission => JsonSerializer.SerializeToNode(mission))]);
        Assert.Equal("On stage · Starlight SeasonOn stage · Harbor Tour", Next());
        Assert.Equal(
            ["Star pass: daily mission done.", "Star pass: daily mission done."],
            view.items.Where(static row => row.Object.Active).Select(static row => row.title.Text));

        // Returns at once if banners are on show, so a caller must be sure that the ones before
        // have gone. The rows' texts are joined with nothing in between.
        string Next()
        {
            game.WaitUntil(() => view.noticeObj.Active, "The banners");
            return string.Concat(view.items.Where(static row => row.Object.Active).Select(static row => row.subTitle.Text));
        }
    }

    [Theory]
    [InlineData(Language.koKR, false)]
    [InlineData(Language.enUS, true)]
    [InlineData(Language.thTH, true)]
    public void TheNewsAreThoseOfTheLanguageAndAreFetchedOnceAMinute(Language language, bool isForeign)
    {
        using var game = GameRun.Seasoned(language: language);
        Assert.All(NewsControl.DisplayList, news => Assert.Equal(isForeign, news.TargetLanguage));
        Assert.All(
            NewsControl.LobbyDisplayList.FindAll(static news => !news.Uri.Contains("leaguetip")),
            news => Assert.Contains($"_{language}.png", news.ImagePath.Url));
        Assert.Contains(NewsControl.LobbyDisplayList, static news => news.Uri == "gx://leaguetip" && news.IsMusicBanner);
        Assert.Contains(NewsControl.LobbyDisplayList, static news => news.Uri == "gx://popupbanner" && !news.IsMusicBanner);
        Assert.Equal(2, NewsControl.BannerDisplayList.DistinctBy(static news => news.BannerPosition).Count());

        // One of the three entries may be left: extranews is no command, and the second is no
        // link.
        game.Server.Pretend("Promotion.getNewsData", new[] { "gx://extranews", "no link", "gx://store" }
            .Select((uri, id) => new { ObjectID = id, targetLanguage = isForeign ? 2 : 0, uri }));
        // The last fetch was less than a minute ago, so no request goes out. Moving LastTime back
        // a day below makes the next one due.
        NewsControl.GetNewsData(static _ => { });
        game.Wait(0.5);
        Assert.DoesNotContain("Promotion.getNewsData", game.Server.Calls);

        NewsControl.LastTime = NewsControl.LastTime.AddDays(-1);
        bool isThere = false;
        NewsControl.GetNewsData(_ => isThere = true);
        game.WaitUntil(() => isThere, "The news");
        NewsControl.UpdateDisplayList();
        Assert.Equal("gx://store", Assert.Single(NewsControl.DisplayList).Uri);
        Assert.Empty(Content.AssetControl.DownloadPathList);
    }

    [Fact]
    public void UpdateNoticesTurnByTimerArrowsAndSwipeAndStayAwayForADayWhenTold()
    {
        using var game = GameRun.Seasoned();
        game.ComeBackAfter(TimeSpan.FromDays(21)); // every fourth Wednesday
        UpdateNoticePopup popup = game.ReachPopup<UpdateNoticePopup>();
        game.WaitUntil(() => popup.PageIndex == 1, "The timer", UpdateNoticeControl.RefreshTime + 1);
        // The order matters, as each turn starts on the page before: 1 goes to 2, back to 1 and
        // then to 0.
        foreach ((Action turn, int page) in new (Action, int)[]
        {
            (() => game.Touch("BtnRight"), 2), (() => game.Touch("BtnLeft"), 1), (() => game.Drag("Pages", 540, 0), 0),
        })
        {
            turn();
            game.WaitUntil(() => popup.PageIndex == page, $"Page {page}", 2);
        }

        game.Touch("TodayCheck");
        game.ReachLobby();
        // The count stays the same over a restart on that day. After the forced opening and a
        // return 28 days on, it has grown by one in all.
        int shown = UpdateNoticeControl.ShowCount;
        game.Restart();
        Assert.Equal(shown, UpdateNoticeControl.ShowCount);

        UpdateNoticeAssist.Open(isForce: true, checkBoxActive: false, callback: null);
        game.Settle(0.3);
        Assert.False(game.WaitForPopup<UpdateNoticePopup>().todayCheck.Active);

        game.ComeBackAfter(TimeSpan.FromDays(28));
        game.ReachLobby();
        Assert.Equal(shown + 1, UpdateNoticeControl.ShowCount);
    }

    [Fact]
    public void TheGameStartsWithoutItsUpdateNoticesAndSkipsAReminderAtAnHourThatThereIsnt()
    {
        using var game = GameRun.Seasoned();
        game.Server.Refuse("Promotion.getNoticePopupData");
        game.Restart();
        // Without the notices' data the start must go on, and the Notice button then leads to the
        // event banners.
        Assert.False(UpdateNoticeControl.IsValid);
        game.ReachLobby();
        game.Touch("BtnMore");
        game.Touch("Notice");
        game.WaitForPopup<Events.EventBannersPopup>();

        // Hours run from 0 to 23, so 24 can't be scheduled, and reminder 2 is left out while 1 and
        // 3 stay.
        Storage<short, LocalNoticeData>.Find(2)!.triggerTime = 24;
        LocalPushControl.Open();
        Assert.Equal([1, 3], LocalPushControl.All.Select(static reminder => reminder.Code));
    }

    /// <summary>
    /// The list of notifications grows over both starts, so a repeat would show: a newcomer has 1,
    /// 2 after the first and 1, 2, 3 after the second.
    /// </summary>
    [Theory]
    [InlineData(true, new[] { 1, 2 })]
    [InlineData(false, new[] { 2 })]
    public void RemindersThatFellDueAreShownAtTheNextStartAndNeverAgain(bool isNewcomer, int[] due)
    {
        using GameRun game = isNewcomer ? GameRun.NewPlayer() : GameRun.Seasoned();
        Assert.Empty(game.Notifications);
        for (int start = 0; start < 2; start++)
        {
            game.ComeBackAfter(TimeSpan.FromDays(start == 0 ? 5 : 4));
            game.ReachLobby();
            Assert.Equal(start == 0 ? due : [.. due, 3], game.Notifications.Select(static shown => shown.Id));
        }

        Assert.Equal(12, game.Notifications[^1].FireTime.ToLocalTime().Hour);
    }
}
