/*
 * Drives the star pass from the player's side, through touches and popups, and checks the outcome
 * in the game's static controls and against the server. Each test holds its own GameRun of a
 * seasoned player, which ends with the test. Deeds are reported straight to the server through
 * OnServer, time is moved by the ComeBack calls, and ReachLobby follows each such jump before
 * anything is touched. The tests then wait for a popup to gain or lose the focus before the next
 * step, because touches and answers take effect over later frames.
 */
using Dapper;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Pass;
using Glimmerix.Server;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Tests;

public sealed class PassJourneys
{
    /// <summary>
    /// Reads the pass on display anew at each use, so it follows a change of season or a fresh
    /// fetch. It needs a pass on display: with none, the null shows up at the first member used.
    /// </summary>
    static StarPassControl.DataInfo Pass => StarPassControl.DisplayData!;

    /// <summary>
    /// Reports 50 deeds of each of three kinds at difficulty 2, at the moment given by the call's
    /// Now. A call with a shifted Now therefore does the work of another day.
    /// </summary>
    static void DoEverything(Server.Call call)
    {
        foreach (DeedKind kind in (DeedKind[])[DeedKind.SongCleared, DeedKind.CardGot, DeedKind.CardUpgraded])
            call.Report(new Deed(kind, 50) { Difficulty = 2 });
    }

    /// <summary>Every mission of every day is done, and the premium track is bought half way.</summary>
    [Fact]
    public void ASeasonFromItsFirstDayToItsEnd()
    {
        using var game = GameRun.Seasoned();
        // The lowest id belongs to a pass that is already running. Going nine hours past its end
        // lets the test begin near the first day of a season, and the id is read again afterwards
        // because the set of passes has changed by then.
        DateTime end = StarPassControl.DisplayDatas[StarPassControl.DisplayDatas.Keys.Min()].Row.End;
        game.ComeBackAfter(end - TimeControl.CurrentTime + TimeSpan.FromHours(9));
        game.ReachLobby();
        int id = StarPassControl.DisplayDatas.Keys.Min();
        Open();
        // A fresh season stands at tier 1 with tier 20 in the showcase, and the second week has no
        // missions yet.
        Assert.Equal((1, 20, 0), (Pass.CurrentStarPassTier(), Pass.HighlightLevel, Pass.MissionsOf(2).Count));

        // Each round plays one day by touch and six on the server, then jumps ahead a week. The
        // fourth round stops 100 seconds before the season's end instead, so that the end itself
        // can be watched with the pass open.
        for (int week = 1; week <= 4; week++)
        {
            PlayTheFirstDay(week);
            if (week == 3)
                BuyThePremiumTrack();
            TakeAllRewards();
            // The server alone plays the week's other days.
            for (int day = 1; day < 7; day++)
                game.OnServer(call => ClaimTheDay(call with { Now = call.Now.AddDays(day) }));
            game.ComeBackAfter(week < 4 ? TimeSpan.FromDays(7) : Pass.Row.End - TimeControl.CurrentTime - TimeSpan.FromSeconds(100));
            game.ReachLobby();
        }

        Open();
        Assert.Equal(20, Pass.CurrentStarPassTier());
        Take("BtnTakeAll");
        Assert.True(Lobby.MyLobbyControl.IsHaveBgState(13));
        // The season has 100 seconds left after the last jump, so the limit of 120 leaves room for
        // it to end while the pass is open.
        game.WaitUntil(static () => Popup.Focused is not (StarPassPopup or StarPassBannerPopup), "The season's end", 120);
        game.ReachLobby();
        Assert.DoesNotContain(id, StarPassControl.DisplayDatas.Keys);

        void Open()
        {
            StarPassAssist.Open(callback: null, StarPassAssist.OPEN_TYPE.TIER_REWARD_VIEW, opencallback: null, id);
            game.WaitForPopup<StarPassPopup>();
        }

        // The deeds are done behind the game's back, and the restart makes it load the missions
        // they completed. Tab 0 and the week's own tab are then emptied, one receipt after
        // another, until neither has anything new to claim.
        void PlayTheFirstDay(int week)
        {
            game.OnServer(DoEverything);
            game.Restart();
            Open();
            game.Touch("TabMissions");
            foreach (int tab in (int[])[0, week])
            {
                game.Touch($"Week{tab}");
                while (Pass.GetMissionNewCheck((short)tab))
                    Take("BtnReceipt");
            }
        }

        void BuyThePremiumTrack()
        {
            game.Touch("BtnPremium");
            game.Touch("BtnBuy");
            game.ClosePopupsUntil(static () => Popup.Focused is StarPassPopup && Pass.IsPremium);
            // Integer division finds the next multiple of five above the tier: 14 gives 14 / 5 * 5
            // + 5 = 15, while 15 itself gives 20.
            Assert.Equal(Pass.CurrentStarPassTier() / 5 * 5 + 5, Pass.HighlightLevel);
        }

        void TakeAllRewards()
        {
            game.Touch("TabRewards");
            Take("BtnTakeAll");
            Assert.False(StarPassControl.IsTotalNewMark(id));
            game.AssertInStepWithServer();
        }

        // Takes a reward and returns to the pass. The pass still has the focus just after the
        // touch, so the focus must first leave it, or the later wait for the pass could be met
        // before any reward was shown.
        void Take(string button)
        {
            game.Touch(button);
            game.WaitUntil(static () => Popup.Focused is not StarPassPopup, "The reward");
            game.TakeRewards();
            game.WaitForPopup<StarPassPopup>();
        }

        void ClaimTheDay(Server.Call call)
        {
            DoEverything(call);
            IEnumerable<Quest.Shown> missions = Quests.Show(call, MissionCategory.PassDaily).Cast<Quest.Shown>();
            // Other passes may run at the same time, so only the daily missions of the pass under
            // test are claimed.
            foreach (Quest.Shown mission in missions.Where(mission => mission.starPassID == id))
                Quests.Claim(call, mission.progressId);
        }
    }

    /// <summary>
    /// Premium and 2000 points are set up on the server and nothing is claimed in the season. After
    /// 40 days the rewards can only come from the mailbox, and ten more card slots show that they
    /// did.
    /// </summary>
    [Fact]
    public void WhatWasLeftWhenASeasonEndedIsClaimedInTheMailbox()
    {
        using var game = GameRun.Seasoned(static call =>
        {
            call.Database.Execute("UPDATE passes SET isPremium = 1 WHERE player = @Player", new { call.Player });
            // The points go to the running pass with the lowest code, while the premium flag above
            // is set on each of the player's passes.
            call.Give("", new Reward(Goods.PassPoints, 2000, Passes.Running(call).Min(Server.Row.Code)));
        });
        game.ComeBackAfter(TimeSpan.FromDays(40));
        game.ReachLobby();
        int slots = UserControl.CardInvenMaxCount;
        game.OpenPost();
        game.Touch("BtnReceiptAll");
        game.WaitUntil(static () => Rewards.ProvideControl.IsShowing, "The rewards");
        // Both conditions matter: the list must have the focus again and no reward may still be
        // showing, or the slots would be counted too early.
        game.ClosePopupsUntil(static () => Popup.Focused is Messages.MessageListPopup && !Rewards.ProvideControl.IsShowing);
        Assert.Equal(slots + 10, UserControl.CardInvenMaxCount);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void TiersAreBoughtAndASingleRewardIsTaken()
    {
        using var game = GameRun.Seasoned();
        long diamonds = UserControl.Diamond;
        Engine.RecyclingList tiers = game.OpenPass().rewardView.list.Scroller;
        // Without the premium track, touching a premium reward brings only a toast.
        game.Touch("Premium7");
        game.WaitFor(STARPASS_PREMIUM_TOAST_MSG);
        tiers.ScrollPosition = 20;
        game.Touch("TabMissions");
        game.Touch("TabRewards");
        // A visit to the missions must not lose the place in the list of tiers.
        Assert.Equal(20, tiers.ScrollPosition);
        game.Touch("BtnTiers");
        game.Touch("BtnPrev");
        game.Touch("BtnNext");
        game.Touch("BtnBuy");
        game.Touch("BtnOk");
        game.WaitForPopup<Rewards.RewardPopup>();
        // The balance on display is still the old one while the reward popup is up. It drops by 30
        // once the popups are closed and tier 9 is reached.
        Assert.Equal(diamonds, UserControl.Diamond);
        game.ClosePopupsUntil(static () => Popup.Focused is StarPassPopup && Pass.CurrentStarPassTier() == 9);
        Assert.Equal((diamonds - 30, 40), (UserControl.Diamond, Pass.CurretnPoint()));

        game.Touch("Free8");
        game.TakeRewards();
        game.WaitForPopup<StarPassPopup>();
        // Only the touched reward is gone: tier 8 can't be taken again, while tier 7 still waits.
        Assert.Equal((false, true), (Pass.CanTake(premium: false, 8), Pass.CanTake(premium: false, 7)));
        game.AssertInStepWithServer();
        game.AssertReported("useDia starlight", "earnRP quantity FREE_starPass");
    }

    [Fact]
    public void AtMidnightTheMissionsComeAnewAndAFailedFetchIsNotRepeatedAtOnce()
    {
        using var game = GameRun.Seasoned();
        // Lands 60 seconds before the midnight that ends tomorrow. From 15:00 on the 1st, that is
        // 23:59 on the 2nd, 32 hours and 59 minutes later.
        game.ComeBackAfter(TimeControl.CurrentTime.Date.AddDays(2) - TimeControl.CurrentTime - TimeSpan.FromSeconds(60));
        game.ReachLobby();
        game.OnServer(DoEverything);
        game.OpenPass();
        short yesterdays = Pass.MissionsOf(0)[0].GetInfoData().code;
        int points = Pass.info.experience;

        // An answer that comes after midnight may still be about the day before.
        game.WaitUntil(static () => TimeControl.CurrentTime.AddSeconds(2).Hour == 0, "The day's last seconds", 60);
        // The request leaves about two seconds before midnight and its answer is held back for
        // four, so it arrives on the new day.
        game.Server.Delay("StarPass.getMissionList", 4);
        StarPassControl.GetMissionList(static _ => { });
        game.WaitUntil(static () => TimeControl.CurrentTime.Hour == 0, "Midnight");
        game.Server.Answer("StarPass.getMissionList", Net.ResponseCode.NOT_STARPASS_PERIOD);
        // The first notice comes from the refused fetch and leaves no new missions. The second
        // comes with a later fetch that succeeds, and then the first mission's code differs from
        // yesterday's. An empty list counts as not new.
        foreach (bool isNew in (bool[])[false, true])
        {
            game.WaitUntil(static () => Popup.Focused is not (StarPassPopup or StarPassBannerPopup), "The notice", 90);
            game.Touch("BtnOk");
            game.WaitForPopup<StarPassPopup>();
            // A fetch repeated at once would bring another notice within this wait and take the
            // focus from the pass.
            game.Wait(10);
            Assert.IsType<StarPassPopup>(Popup.Focused);
            Assert.Equal(isNew, Pass.MissionsOf(0) is [var first, ..] && first.GetInfoData().code != yesterdays);
        }

        // Points and rewards that nobody claimed yesterday come by themselves, and by then the game knows of them.
        Assert.True(Pass.info.experience > points);
        game.BackToLobby();
        game.Wait(Messages.MessageControl.RefreshTime);
        game.OpenPost();
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AMissionThatIsOverWhenItsRewardIsTakenSaysSoOnceAndTheListIsFetched()
    {
        using var game = GameRun.Seasoned();
        game.OnServer(DoEverything);
        game.OpenPass();
        game.Touch("TabMissions");
        game.Server.Answer("StarPass.getMissionReward", Net.ResponseCode.NOT_EXISTS_MISSION);
        // Clearing the calls makes sure that a list fetched later was asked for because of the
        // refused reward, not when the pass was opened.
        game.Server.Calls.Clear();
        game.Touch("BtnReceipt");
        game.WaitFor(Storage.LocalePopupControl.Find(Storage.PopupCodes.NOT_EXISTS_MISSION_POPUP)!.GetMessage(0));
        game.Settle();
        game.Touch("BtnOk");
        game.WaitForPopup<StarPassPopup>();
        // A second notice would show up in this time.
        game.Wait(2);
        Assert.IsType<StarPassPopup>(Popup.Focused);
        Assert.Contains("StarPass.getMissionList", game.Server.Calls);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhenASeasonEndsBeforeTheirEyesItsBannerStaysUntilItIsPressed(bool isOnlyOne)
    {
        using var game = GameRun.Seasoned();
        DateTime end = StarPassControl.RefreshTime!.Value;
        game.ComeBackJustBefore(end, 100);
        game.ReachLobby();
        GameRun.RunAhead();
        // The ids are noted before one pass is removed, so a removed pass that comes back isn't
        // counted as new. With A and B noted and B and C afterwards, only C is new, whichever case
        // runs.
        int[] before = [.. StarPassControl.DisplayDatas.Keys];
        if (isOnlyOne)
            StarPassControl.DisplayDatas.Remove(StarPassControl.DisplayDatas.MaxBy(static pass => pass.Value.Row.End).Key);
        StarPassAssist.Open(callback: null, StarPassAssist.OPEN_TYPE.BANNER, opencallback: null, 0);
        game.WaitForPopup<StarPassBannerPopup>();
        game.WaitPast(end);

        // Only a pass that goes on has new missions.
        Assert.Equal(isOnlyOne, Popup.Focused is StarPassBannerPopup);
        if (!isOnlyOne)
            Told(Storage.PopupCodes.STAR_PSS_DAILY_MISSION_TIEM_OVER);
        StarPassBannerItem over = Engine.World.FindAll<StarPassBannerItem>().Single(static banner => banner.countdown.IsOver);
        Assert.Contains("00:00:00", over.countdown.remainedText.Text);

        game.Touch(over.Object.Get<Engine.Button>()!);
        Told(Storage.PopupCodes.STAR_PASS_TIEM_OVER);
        Assert.Equal((2, 1), (StarPassControl.DisplayDatas.Count, StarPassControl.DisplayDatas.Keys.Except(before).Count()));
        Assert.Equal(2, Engine.World.FindAll<StarPassBannerItem>().Count);

        // Settling before the touch lets the notice finish opening, and settling after it lets the
        // banners come to rest before they are inspected.
        void Told(int notice)
        {
            game.WaitFor(Storage.LocalePopupControl.Find(notice)!.GetMessage(0));
            game.Settle();
            game.Touch("BtnOk");
            game.WaitForPopup<StarPassBannerPopup>();
            game.Settle();
        }
    }

    [Fact]
    public void LinksOpenEachViewAndAShortageLeadsToTheStore()
    {
        using var game = GameRun.Seasoned();
        int id = StarPassControl.DisplayDatas.Keys.Min();
        foreach ((string type, string control) in new[] { ("mission", "Week0"), ("purchase", "BtnBuy"), ("reward", "BtnTakeAll") })
        {
            // Without a code, the first pass opens.
            string code = type == "mission" ? "" : $"&eventCode={id}";
            Platforms.UriExecuteControl.OpenUri($"gx://starpass?type={type}{code}", external: false);
            game.WaitUntil(() => game.CanTouch(control), control);
            // One link may open several popups, so Back is pressed until none is left. The last
            // link's pass stays open, as the purchase below starts from it.
            while (type != "reward" && Popup.Focused != null)
            {
                game.Settle();
                game.Back();
                game.Settle();
            }
        }

        // Leaves one diamond less than a tier costs: with 500 diamonds and a price of 30, 471 go
        // and 29 remain.
        UserControl.DecreaseDiamond(UserControl.Diamond - Pass.Row.TierPrice + 1);
        game.Touch("BtnTiers");
        game.Touch("BtnBuy");
        game.ClosePopupsUntil(static () => Popup.Focused is Stores.StorePopup);
        Assert.Equal(Stores.StorePopup.TYPE.Diamond, game.WaitForStore().mType);
        // The shortage is noticed in the game, so no purchase is sent to the server.
        Assert.DoesNotContain("StarPass.buyTier", game.Server.Calls);
        game.Back();
        game.Settle();
        Assert.Null(Popup.Focused);
    }

    [Fact]
    public void APassWithoutAStateHasNoBannerAndOneWithoutAPrizeNoShowcaseAndItsEndIsToldWhenItComesBack()
    {
        using var game = GameRun.Seasoned();
        // Stops 100 seconds before the next change of passes, which leaves time to look at the
        // pass before its end comes.
        game.ComeBackAfter(StarPassControl.RefreshTime!.Value - TimeControl.CurrentTime - TimeSpan.FromSeconds(100));
        game.ReachLobby();
        StarPassControl.DisplayDatas.Remove(StarPassControl.DisplayDatas.MaxBy(static pass => pass.Value.Row.End).Key);
        // The object is kept because its end is still needed after the control may have dropped
        // the pass.
        StarPassControl.DataInfo known = StarPassControl.DisplayDatas.Values.Single();
        // The stored rows are changed in place so that no tier from 7 on has a preview. With the
        // state set to tier 7, nothing lies ahead to showcase.
        foreach (Net.PremiumPassRewardData tier in Storage.Storage<short, Net.PremiumPassRewardData>.Values)
            tier.preview &= tier.passTier < 7;
        known.RefreshStarPassStateInfo(new() { starPassID = known.info.starPassID, tier = 7, experience = 600, premium = true });

        game.OpenPass();
        // Inactive banners are searched too, so the check is that exactly one of those present is
        // active.
        Assert.Single(Engine.World.FindAll<StarPassBannerItem>(includeInactive: true), static item => item.Object.Active);
        Assert.False(game.WaitForPopup<StarPassPopup>().highlight.Active);

        game.Touch("BtnTiers");
        game.WaitForPopup<StarPassTierBuyPopup>();
        // The season ends under the tier popup, and the notice is expected once Back returns to
        // the pass.
        game.WaitUntil(() => TimeControl.CurrentTime > known.Row.End, "The season's end", 120);
        game.Back();
        game.WaitFor(Storage.LocalePopupControl.Find(Storage.PopupCodes.STAR_PASS_TIEM_OVER)!.GetMessage(0));
        game.ReachLobby();
    }
}
