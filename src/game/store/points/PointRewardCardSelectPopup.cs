/*
 * Offers the cards of one reward and sends the player's choice to the server. The reward comes
 * either from the store or from a message, and the field reward, null for a message, decides which
 * request is sent and how the popup ends. OnBuild reads the claim from PointRewardControl,
 * OnClickCardSelectUse sends the pick, and Taken handles the answer. OnClose tidies up, and for a
 * store reward without an answer it sends a request with no card.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>Lets the player choose a card from several themes. A choice from the store can be put off to the post box.</summary>
public sealed class PointRewardCardSelectPopup : CardChoicePopup<PointRewardCardSelectPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public bool isOpenFromStore;
    }

    /// <summary>The reward for which the card is chosen. Null if the choice comes from the post box.</summary>
    PointRewardControl.Data? reward;

    /// <summary>Whether the server has answered the choice of a card.</summary>
    bool getCardState;

    protected override void OnBuild()
    {
        base.OnBuild();
        // This must be a valid index into both CardGrade and CurrentTheme. It is -1 while no claim
        // is set, and the lookups below would then throw.
        int choice = PointRewardControl.rewardThemeIndex;
        reward = PointRewardControl.messageState ? null : PointRewardControl.ReadyReward;
        // Codes that aren't numbers and themes that aren't found add no cards. The themes keep
        // their order; within each, the cards are sorted by artist, those without one first.
        Offer(
            Say(reward?.RewardName ?? POINT_REWARD_REWARD), Say(POINT_REWARD_CHOICE_HINT),
            (CardGrade)PointRewardControl.CardGrade[choice],
            PointRewardControl.CurrentTheme[choice].SelectMany(static code =>
                (int.TryParse(code, out int theme) ? CardControl.FindThemeToCardList(theme) ?? [] : [])
                    .OrderBy(static card => card.Artist?.Index)));
    }

    protected override void OnClickCardSelectUse(CardControl.Data picked)
    {
        LoadingIndicator.Active();
        if (reward != null)
            StoreControl.GetPointRewardItem(reward.Code, picked.Code, Taken);
        else
            MessageControl.TakeAttachedCard(PointRewardControl.messageID, picked.Code, PointRewardControl.messageLimited, Taken);
    }

    void Taken(int result, List<ProvideControl.Data>? goods)
    {
        LoadingIndicator.Complete();
        // This is set after a refusal too, so that OnClose sends no request without a card once
        // there has been an answer.
        getCardState = true;
        Hide();
        // Goods mean success. After a refusal, a message's choice and a full card inventory close
        // the popup; for a store reward, other refusals bring it back so that the player can pick
        // again.
        if (goods != null)
            ProvideControl.Show(goods, ProvideControl.Param.Standard, _ => Close());
        else if (reward != null && result == (int)ResponseCode.NOT_AVAILABLE_PRODUCT)
            ChosenCards.Tell(POINT_REWARD_OVER, Close);
        else
            ChosenCards.TellRefused(
                result, _ => (reward == null || result == (int)ResponseCode.EXCEED_MAX_CARD_INVENTORY ? Close : (Action)ShowIfOpen)());
    }

    protected override void OnClose()
    {
        base.OnClose();
        if (reward == null)
        {
            // The claim is shared and static. If the message stayed set, the next popup would take
            // a store reward for a message.
            PointRewardControl.ClearInfo();
            PointRewardControl.SetPointRewardMessage(false, messageID: -1, isLimited: false);
        }
        else if (!getCardState && UserControl.IsOpened)
        {
            StoreControl.GetPointRewardItem(reward.Code, cardCode: null, static (_, _) => { });
        }

        if (Shown.isOpenFromStore)
        {
            // The flag is cleared before the broadcast, so that listeners already find it false.
            MessageControl.IsOpenMessagePopup = false;
            BroadcastTunnel<string, object[]>.Notify(BroadcastKey.UserMessage);
        }
    }

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<PointRewardCardSelectPopup>("Custom/Popup_PointReward", PopupWidth.Large, static (frame, popup) => popup.Lay(frame));
}
