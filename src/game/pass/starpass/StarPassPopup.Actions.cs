/*
 * Carries out the player's actions in a pass: claiming rewards, following or claiming missions,
 * and buying tiers or the premium track. Requests go through StarPassControl, and their result
 * codes come back to OnTaken or Fail. Purchases first open a popup of their own, whose closing
 * leads back to Return. An ended pass leads to TellOver, which closes the popup after a notice.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Pass;

// What the player can do in a pass. The popup hides for each action, and comes back refreshed.
public sealed partial class StarPassPopup
{
    static readonly NoticeTexts tierQuestion = new(STARPASS_TIER_POPUP_ICON, STARPASS_TIER_POPUP_TITLE, STARPASS_TIER_POPUP_MSG, 0);
    static readonly NoticeTexts premiumQuestion = new(STARPASS_POPUP_INAPP_ICON, STARPASS_POPUP_INAPP_TITLE, 0, 0);

    void GetTierReward(int tier, bool premium)
    {
        // Ignores presses on tiers that are locked, already taken or without a reward, and on
        // premium rewards while the player lacks the premium track.
        if (!pass.CanTake(premium, tier))
            return;

        Hide();
        StarPassControl.GetTierReward(OnTaken, pass.Row.StarPassID, tier, premium);
    }

    void OnClickRewardAllBtn()
    {
        // Hide is passed on, not called, so the popup stays visible until the server has really
        // granted something.
        if (pass.IsStarPassReward())
            StarPassControl.GetTierRewardAll(Hide, OnTaken, pass.Row.StarPassID, pass.IsPremium, pass.CurrentStarPassTier());
        else
            Toast.Tell(STARPASS_TOAST_NOT_REWARD);
    }

    void OnTaken(int code)
    {
        // An empty claim counts as done, since nothing is left to take and a refresh is enough.
        // ShowTaken marks no rewards in that case.
        if ((ResponseCode)code is ResponseCode.OK or ResponseCode.STARPASS_REWARD_IS_EMPTY)
            Return();
        else
            Fail(code);
    }

    void Fail(int code)
    {
        if (code == (int)ResponseCode.NOT_STARPASS_PERIOD)
        {
            TellOver();
            return;
        }

        Hide();
        ApiExceptControl.Except(code, null);
    }

    void TellOver()
    {
        Hide();
        StarPassAssist.OpenPopup_StarPassPeriod(() => this.Live()?.Close());
    }

    void OnClickedMissionItem(PassMissionControl.MissionInfoData mission, MissionItem.STATUS status)
    {
        if (status == MissionItem.STATUS.Receipt)
        {
            GetMissionReward(mission.GetInfoData().progressId);
            return;
        }

        // Set before Close, so that the flag is already in the parameters when the popup closes.
        Shown.openUri = MissionSteps.Follow(this, mission.GetData()?.UriString, null);
        if (Shown.openUri)
            Close();
    }

    /// <summary>
    /// The claim itself doesn't change the mission here. The server sends the new state separately,
    /// so this only sorts and redraws what the pass holds by then.
    /// </summary>
    void GetMissionReward(long progressId) => MissionSteps.Claim(this, progressId, source: null, request: StarPassControl.GetMissionReward,
        shown: () =>
        {
            pass.MissionListSorting();
            Refresh();
        },
        gone: () => StarPassAssist.TurnMissions(Return), failed: Fail);

    void OnTierBuyBtn()
    {
        if (pass.CurrentStarPassTier() >= pass.PassMaxTier)
        {
            Toast.Tell(STARPASS_TOAST_MAX_LEVEL_TIER_BUY);
            return;
        }

        Hide();
        StarPassTierBuyPopup.Params p = tierQuestion.Into(new StarPassTierBuyPopup.Params { pass = pass, starpasspopup = this });
        ViewControl.OpenPopup<StarPassTierBuyPopup>(p, (_, _) =>
        {
            // The tier popup reports back through the same parameter object, which is why p is
            // read only after it has closed.
            if (p.hasEnded)
                ViewControl.OpenLocalePopup(PopupCodes.NOT_CORRECT_DAY, _ => this.Live()?.Close());
            else
                Return();
        });
    }

    void OpenStarPassBuy()
    {
        if (pass.PremiumPassOpenItem is not { } product || !product.IsDisplayedSellPass())
        {
            Hide();
            ViewControl.OpenLocalePopup(PopupCodes.STAR_PASS_BUY_TIEM_OVER, _ => Return());
            return;
        }

        // The button is disabled for premium players, but Tick can also call this, for a popup
        // opened with BUY_PREMIUM_PASS.
        if (pass.IsPremium)
            return;

        Hide();
        StarPassBuyPopup.Params p = premiumQuestion.Into(new StarPassBuyPopup.Params
        {
            itemPath = product.ProductImagePath, buyText = Say(STARPASS_POPUP_BUY), clickBuy = question => StarPassBuy(question, product),
            clickDetail = question =>
            {
                question.Hide();
                ViewControl.OpenStoreDetailPopup(product.Description, question.ShowIfOpen);
            },
        });
        // Must follow Into, which fills in the texts of premiumQuestion; that one has 0 where
        // tierQuestion has its message.
        p.message = product.PassName;
        StoreControl.GetLocalizedPriceString(product.Sku, product.Price, out p.priceSymbol, out p.price);
        ViewControl.OpenPopup<StarPassBuyPopup>(p, (_, _) => Return());
    }

    static void StarPassBuy(Popup question, StarPassStoreControl.Data product)
    {
        question.Hide();
        // Checked again, because the sale may have ended while the question was open.
        if (!product.IsDisplayedSellPass())
        {
            ViewControl.OpenLocalePopup(PopupCodes.STAR_PASS_BUY_TIEM_OVER, End);
            return;
        }

        LoadingIndicator.Active();
        // Success closes the question, which makes OpenStarPassBuy's callback return to the pass.
        // After a failure the question is shown again, so the player can retry.
        StarPassControl.buyStarPass_IAP(code => End(code.IsOk), product);

        void End(bool closes)
        {
            if (closes)
                question.Live()?.Close();
            else
                question.ShowIfOpen();
        }
    }
}
