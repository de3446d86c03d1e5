/*
 * Shows the amounts of a grant one popup at a time and credits them to the player's balances. Each
 * Open method gets the grant, the display settings and the run, and hands control back through
 * run.Next when its popup closes or when there is nothing to show. Crediting happens in the close
 * callback, before run.Next, so the balances are up to date when the next popup opens. Buttons
 * that lead elsewhere, to an ad, the store or the inventory, also set run.isUsing, which the
 * series shares.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Rewards;

/// <summary>The popups for amounts. The player gets an amount when its popup closes.</summary>
public static partial class ProvideControl
{
    /// <summary>
    /// Code of the store menu that OpenOfferwall looks up. If the lookup finds no menu, the
    /// offerwall ad opens instead.
    /// </summary>
    const short FreeDiamondMenu = 3004;

    /// <summary>
    /// Drops both values that the popup hands back, so the callback can't tell which button closed
    /// it. Buttons that matter need a callback of their own in the params.
    /// </summary>
    static void OpenReward(RewardPopup.Params p, Action closed) => ViewControl.OpenPopup<RewardPopup>(p, (_, _) => closed());

    /// <summary>
    /// Joins the credit and the next step into one delegate that runs pay first. A null pay is
    /// allowed: joining null with run.Next leaves just run.Next.
    /// </summary>
    static void ShowAmount(RewardPopup.Params p, Param info, Run run, Action? pay)
    {
        // With 0 paid and 0 free there is neither a popup nor a call of pay, but the run must
        // still go on or the series would stop here.
        if (p.value < 1)
        {
            run.Next();
            return;
        }

        OpenReward(info.Into(p), pay + run.Next);
    }

    /// <summary>
    /// There is no amount to test or to credit, so the popup opens whenever this is called.
    /// </summary>
    static void OpenUnlock(Provide provide, Param info, Run run) =>
        OpenReward(info.Into(new RewardPopup.Params { type = RewardPopup.TYPE.Unlock, message = "" }), run.Next);

    /// <summary>
    /// Shows paid and free diamonds as one sum: 100 paid and 20 free appear as 120. The ad button
    /// needs both a run that came from an ad reward and an enabled offerwall.
    /// </summary>
    static void OpenDiamond(Provide provide, Param info, Run run) => ShowAmount(new RewardPopup.Params
    {
        type = RewardPopup.TYPE.Diamond,
        value = provide.PaidDiamond + provide.FreeDiamond,
        showAd = run.Tag == GrantTags.AdReward && ADControl.IsEnabled(ADType.Offerwall),
        adText = Say(LocaleCodes.AD_REWARD_GETMORE),
        callbackClickedAd = _ => OpenOfferwall(run),
    }, info, run, () =>
    {
        // The popup showed the sum, but the two balances are kept apart and must be credited
        // separately.
        UserControl.PaidDiamond += provide.PaidDiamond;
        UserControl.FreeDiamond += provide.FreeDiamond;
    });

    static void OpenOfferwall(Run run)
    {
        // Set before the popup closes, since the series may end with that.
        run.isUsing = true;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // Past this test the player is in Korea and the menu exists, which is why both branches
        // below can use it.
        if (!NetworkControl.IsInKorea || StoreMenuControl.Find(FreeDiamondMenu) is not { } menu)
        {
            ADAssist.Open(ADType.Offerwall, (int)ADAssist.BasicOfferwallType, callback: null, popup: null);
        }
        else if (StoreAssist.IsViewingStore)
        {
            // The store is already on screen, so switching its menu is enough and the popups stay
            // as they are.
            StoreAssist.SelectMenu(menu);
        }
        else
        {
            // Open popups are closed before the store opens, so that it isn't started beneath
            // them.
            Popup.CloseAll(isAbort: false);
            StoreAssist.Open(StorePopup.TYPE.FreeDiamond);
        }
    }

    static void OpenRhythmPoint(Provide provide, Param info, Run run)
    {
        // May be null if the player's class has no entry. The bonus row then gets an empty text
        // and the default colour, while its amount still comes from the grant.
        LeagueWeeklyRewardControl.Data? league = LeagueWeeklyRewardControl.FindClass(LeagueControl.LeagueClass);
        var p = new RewardPopup.Params
        {
            type = RewardPopup.TYPE.RhythmPoint,
            value = provide.PaidRhythmPoint + provide.FreeRhythmPoint,
            burningTime = new(Say(LocaleCodes.REWARD_POP_TEXT_BURNING_TIME), provide.BurningTimeBonusRhythmPoint),
            comeback = new(Say(LocaleCodes.REWARD_POP_TEXT_RETURNED_USER), provide.ComebackBonusRhythmPoint),
            leagueBonus = new(
                league?.BonusText ?? "", provide.LeagueBonusRhythmPoint, LeagueControl.LeagueClass, league?.ClassColor ?? default),
            anniversaryBonus = new(Say(LocaleCodes.ANNIVERSARY_TOTAL_RP_BONUS_REWARD_TEXT), provide.AnniversaryBonusRhythmPoint),
            showAd = info.showAd && ADControl.IsEnabled(ADType.Reward),
            callbackClickedAd = popup => OpenRewardedAd(popup, run),
        };
        // The value shown holds just the paid and free points, since the bonuses have rows of
        // their own. They are added to the free balance on closing: 100 free points with a valid
        // bonus of 20 and an invalid one of 30 credit 120.
        ShowAmount(p, info, run, () =>
        {
            RewardPopup.Bonus[] bonuses = [p.burningTime, p.comeback, p.leagueBonus, p.anniversaryBonus];
            UserControl.PaidRhythmPoint += provide.PaidRhythmPoint;
            UserControl.FreeRhythmPoint += provide.FreeRhythmPoint + bonuses.Sum(static row => row.isValid ? row.bonus : 0);
        });
    }

    /// <summary>
    /// The reward popup is hidden, not closed, during the ad, so its close callback, which credits
    /// the points, is still pending when the ad ends.
    /// </summary>
    static void OpenRewardedAd(RewardPopup popup, Run run)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        popup.Hide();
        ADAssist.Open(ADType.Reward, PopupCodes.AD_REWARD_MSG, wasSeen =>
        {
            // Shown again in both cases. After an ad that wasn't seen to its end, the player is
            // back at the popup and can still take the points.
            popup.Show();
            if (!wasSeen)
                return;

            // Set before OnOk, so that whatever OnOk sets off already finds the run marked.
            run.isUsing = true;
            popup.OnOk();
        }, popup: null);
    }

    /// <summary>
    /// Headphones are counted as given while the popup is open and move to the real balances when
    /// it closes. With 1 paid and 2 free, GivenHeadphones rises by 3, then falls by 3 as the
    /// balances gain 1 and 2. A count of 0 adds nothing, so the skipped pay callback leaves nothing
    /// behind.
    /// </summary>
    static void OpenHeadphone(Provide provide, Param info, Run run)
    {
        int count = provide.PaidHeadphone + provide.FreeHeadphone;
        UserControl.GivenHeadphones += count;
        ShowAmount(new() { type = RewardPopup.TYPE.Headphone, value = count }, info, run, () =>
        {
            UserControl.GivenHeadphones -= count;
            UserControl.PaidHeadphone += provide.PaidHeadphone;
            UserControl.FreeHeadphone += provide.FreeHeadphone;
        });
    }

    static void OpenQuorvaCoin(Provide provide, Param info, Run run) =>
        ShowAmount(new() { type = RewardPopup.TYPE.QuorvoCoin, value = provide.PaidQuorvaCoin + provide.FreeQuorvaCoin }, info, run, () =>
        {
            UserControl.PaidQuorvaCoin += provide.PaidQuorvaCoin;
            UserControl.FreeQuorvaCoin += provide.FreeQuorvaCoin;
        });

    /// <summary>
    /// The Use button just marks the run and goes to the inventory. The item itself is credited in
    /// the pay callback, as it is when the player keeps it.
    /// </summary>
    static void OpenThemeChanger(Provide provide, Param info, Run run) => ShowAmount(
        Usable(RewardPopup.TYPE.ThemeChanger, provide.ThemeChanger, info, _ => GoToInventory(run)), info, run,
        () => UserControl.ThemeChanger += provide.ThemeChanger);

    /// <summary>
    /// Passes no pay callback, so closing the popup changes no balance here and simply continues
    /// the run.
    /// </summary>
    static void OpenJumpUpTicket(Provide provide, Param info, Run run) =>
        ShowAmount(
            new RewardPopup.Params { type = RewardPopup.TYPE.JumpUpTicket, value = provide.JumpUpTicketCount }, info, run, pay: null);

    static void OpenNicknameChanger(Provide provide, Param info, Run run) => TellAmount(
        LocaleCodes.REWARD_NICKNAME_CHANGER_POP_MSG, provide.NicknameChanger, PaymentCategory.NICKNAME_CHANGER, info, run,
        static count => UserControl.NicknameChanger += count);

    static void OpenCardInventoryExpand(Provide provide, Param info, Run run) => TellAmount(
        LocaleCodes.REWARD_INVEN_EXPAND_POP_MSG, provide.CardInventoryExpand, PaymentCategory.CARD_INVENTORY_EXPAND, info, run,
        static count => UserControl.CardInvenMaxCount += count);

    /// <summary>Shows an amount in a plain notice.</summary>
    static void TellAmount(int message, int count, PaymentCategory goods, Param info, Run run, Action<int> pay)
    {
        // Keeps the same rule as ShowAmount: below 1 there is no notice and no credit, but the run
        // continues.
        if (count < 1)
        {
            run.Next();
            return;
        }

        var p = new Popup.Params { message = LocaleText.Fill(message, count), imageTexture = GoodsArt.Picture(GoodsArt.Of(goods)) };
        ViewControl.OpenNoticePopup(info.Into(p), _ =>
        {
            // Credits before moving on, so a later popup already sees the new amount.
            pay(count);
            run.Next();
        });
    }

    static void OpenTierPoint(Provide provide, Param info, Run run)
    {
        if (provide.TierPoint < 1)
        {
            run.Next();
            return;
        }

        // Without a pass ID, or with one that has no display data, there is no pass to name. The
        // period popup takes the place of the reward and carries the run on.
        if (provide.TierPointPassID is not { } id || StarPassControl.GetDisplayData(id) is not { } pass)
        {
            StarPassAssist.OpenPopup_StarPassPeriod(run.Next);
            return;
        }

        OpenReward(new RewardPopup.Params
        {
            type = RewardPopup.TYPE.TierPoint,
            icon = Say(LocaleCodes.STARPASS_TIER_BUY_REWARD_ICON),
            title = Say(LocaleCodes.STARPASS_TIER_BUY_REWARD_TITLE),
            btnOkText = Say(LocaleCodes.STARPASS_TIER_BUY_REWARD_BTN),
            starPassUpCountTier = LocaleText.Fill(LocaleCodes.STARPASS_TIER_BUY_REWARD_MSG, provide.TierPoint),
        }, () =>
        {
            // Read on closing, not on opening, so it reflects the tier at that moment. From a
            // previous tier 4 to a current 6, the tier popup opens with 6 for both texts; if the
            // tier is still 4, the run goes straight on.
            short tier = pass.CurrentStarPassTier();
            if (provide.PrevTierLevel < tier)
                ViewControl.StarPassTierBuyReward($"{tier}", $"{tier}", run.Next);
            else
                run.Next();
        });
    }

    /// <summary>A popup for something that the player can keep or, if it was bought, use at once.</summary>
    static RewardPopup.Params Usable(RewardPopup.TYPE type, int count, Param info, Action<RewardPopup> use) => new()
    {
        type = type, value = count, isStore = info.isStore, callbackClickedUse = use,
        btnCancelText = Say(LocaleCodes.REWARD_POP_TEXT_KEEP),
        btnUseText = Say(LocaleCodes.REWARD_POP_TEXT_USE),
    };

    /// <summary>
    /// Doesn't call run.Next itself: the series continues through the close callback of the popup
    /// whose button led here.
    /// </summary>
    static void GoToInventory(Run run)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        run.isUsing = true;
        StoreAssist.GoToInventory();
    }
}
