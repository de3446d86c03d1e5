/*
 * Follows adverts from the offer to the reward, with the birthday, consent and waiting time that
 * can stand in between. Each test collects the outcome through callbacks or the player's balance,
 * and uses WatchAdvert to see an advert through, or ReachAdvert to stop inside one. The isAsked
 * argument is false where the advert starts without an offer to accept first.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class AdvertJourneys
{
    [Fact]
    public void AGiftNeedsABirthdayAndTheWholeAdvertAndThenItsTime()
    {
        using var game = GameRun.Seasoned();
        List<bool> answers = [];
        int diamonds = UserControl.Diamond;

        ADAssist.OfferFreeGift(ADType.Lobby, answers.Add);
        game.Touch("Watch");
        game.Touch("Birthday");
        // Seven digits are no full date, so OK stays disabled. The eighth makes 20000230, which is
        // long enough to press OK but names the 30th of February, so the error appears.
        game.Type("2000023");
        Assert.False(Popup.Focused!.BtnOkEnable);
        game.Type("0");
        game.Touch("BtnOk");
        game.WaitFor(LocaleCodes.GOOGLE_FAMILY_POLICY_ERROR_TEXT);
        game.Touch("BtnOk");
        game.Touch("BtnCancel");
        game.WaitFor("Watch a short ad");
        game.ReachAdvert();
        Assert.True(Watch.IsSilent());
        // Leaving the advert early must bring the sound back, answer false and ask the server for
        // no reward.
        game.Back();
        game.Touch(LocaleCodes.COMMON_OK);
        game.Settle();
        Assert.False(Watch.IsSilent());
        Assert.DoesNotContain("Promotion.provideAdminReward", game.Server.Calls);

        // This time the whole advert is watched but the server refuses the gift, which also counts
        // as false.
        game.Server.Answer("Promotion.provideAdminReward", ResponseCode.AD_NOT_AVAILABLE);
        ADAssist.OfferFreeGift(ADType.Lobby, answers.Add);
        game.WatchAdvert();
        game.Settle();

        ADAssist.OfferFreeGift(ADType.Lobby, answers.Add);
        game.WatchAdvert();
        game.WaitForPopup<RewardPopup>();
        game.TakeRewards();
        Assert.Equal((diamonds + 5, false), (UserControl.Diamond, ADControl.IsEnabled(ADType.Lobby)));
        Assert.Equal([false, false, true], answers);
        game.AssertInStepWithServer();

        // A wait of more than a day is counted in hours, and ends by itself.
        foreach ((int hours, int secondsAgo) in new[] { (30, 0), (1, 3595) })
        {
            long watched = TimeControl.CurrentTime.AddSeconds(-secondsAgo).DateTimeToUnixTimeMs();
            ADControl.SetData([new ADInfo { code = (short)ADType.Lobby, isEnable = true, dateTime = watched, coolTimeHour = hours }]);
            ADAssist.OfferFreeGift(ADType.Lobby, answers.Add);
            game.WaitFor(hours == 30 ? "29:59:5" : "00:00:01");
            if (hours == 30)
                game.Touch("BtnOk");
        }

        game.Wait(3);
        // Both waiting popups have answered, which makes five with the three before, and the
        // advert can be watched again.
        Assert.Equal((5, true), (answers.Count, ADControl.IsAdEnable[(int)ADType.Lobby]));
    }

    [Fact]
    public void AdvertsPayForAPlayAndDoubleItsReward()
    {
        // What a recharge leaves is spent at once, so the player has no headphones and must pay
        // for the play with an advert.
        using var game = GameRun.Seasoned(static call => Server.Headphones.Spend(call, Server.Headphones.Recharge(call)));
        game.OpenSongs();
        game.ChooseSong(101);
        game.Touch("BtnStart");
        game.ClosePopupsUntil(static () => Popup.Focused is InputPopup);
        game.WatchAdvert(isAsked: false);
        game.WaitForLoading();
        game.WaitForSong();
        game.PlaySong();
        game.WaitForResult();
        game.Touch("BtnSkip");
        // The button works only once the popup has opened and its reward offers an advert.
        game.ClosePopupsUntil(static () => Popup.Focused is RewardPopup { IsOpened: true, Shown.showAd: true });
        int points = UserControl.RhythmPoint;
        game.Touch("BtnAd");
        game.WatchAdvert();
        game.WaitFor(LocaleCodes.AD_REWARD_TITLE);
        int once = UserControl.RhythmPoint;
        game.PassResult();
        // The points must rise twice, first by the time the advert's reward is titled and again by
        // the end of the result. The play's advert is then used up for now.
        Assert.True(points < once && once < UserControl.RhythmPoint && !ADControl.IsEnabled(ADType.GamePlay));
        game.LeaveResult("BtnLobby");
        game.ReachLobby();
        game.AssertInStepWithServer();
        game.AssertReported("Ads-earn hp_hp", "Ads-earn play_Rp", "earnRP quantity FREE_play_ads");
    }

    /// <summary>
    /// A refusal is kept just as an approval is, and in both cases the advert is shown and pays.
    /// </summary>
    [Theory]
    [InlineData("No thanks", AdvertConsent.State.Denied)]
    [InlineData("Allow", AdvertConsent.State.Confirmed)]
    public void WhereTheLawWantsItTheFirstAdvertAsksForConsent(string answer, AdvertConsent.State kept)
    {
        using var game = GameRun.Seasoned();
        Engine.Device.Country = "DE";
        List<bool> answers = [];
        ADAssist.Open(ADType.CardRefresh, 0, answers.Add, popup: null);
        game.GiveBirthday("20000615");
        game.Touch(answer);
        game.WatchAdvert(isAsked: false);
        game.Restart();
        // After the restart neither the birthday nor the consent is asked for again, so the advert
        // starts directly.
        ADAssist.Open(ADType.CardRefresh, 0, answers.Add, popup: null);
        game.WatchAdvert(isAsked: false);
        game.Settle();
        Assert.Equal([true, true], answers);
        Assert.Equal(kept, AdvertConsent.Current);
    }
}
