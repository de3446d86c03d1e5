using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>A card out of some themes. A choice that the store offered and that is put off goes to the post box.</summary>
public sealed class PointRewardCardSelectPopup : CardChoicePopup
{
    public const string Template = "Custom/Popup_PointReward";

    public new sealed class Params : Popup.Params
    {
        public bool isOpenFromStore;
    }

    /// <summary>The reward that is claimed; none for a choice from the post box.</summary>
    PointRewardControl.Data? reward;

    /// <summary>A claim with a card has been answered.</summary>
    bool getCardState;

    protected override void OnBuild()
    {
        base.OnBuild();
        int choice = PointRewardControl.rewardThemeIndex;
        reward = PointRewardControl.messageState ? null : PointRewardControl.ReadyReward;
        Offer(
            LocaleControl.GetString(reward?.RewardName ?? POINT_REWARD_REWARD), LocaleControl.GetString(POINT_REWARD_CHOICE_HINT),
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
        getCardState = true;
        Hide();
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
            PointRewardControl.ClearInfo();
            PointRewardControl.SetPointRewardMessage(false, -1, false);
        }
        else if (!getCardState && UserControl.IsOpened)
        {
            StoreControl.GetPointRewardItem(reward.Code, null, static (_, _) => { });
        }

        if (((Params)paramBuffer!).isOpenFromStore)
        {
            MessageControl.IsOpenMessagePopup = false;
            BroadcastTunnel<string, object[]>.Notify(BroadcastKey.UserMessage);
        }
    }

    [ModuleInitializer]
    internal static void Register() =>
        Templates.Add("Prefabs/Popup/" + Template, static () => new PointRewardCardSelectPopup().Make("Popup_PointReward", "c-choice"));
}
