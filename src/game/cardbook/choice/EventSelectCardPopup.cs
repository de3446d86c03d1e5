using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Messages;
using Glimmerix.Rewards;
using static Glimmerix.CardBooks.EventSelectCardControl;

namespace Glimmerix.CardBooks;

/// <summary>
/// The cards of one group that an event offers. It closes with OK when one was taken, with X when the choice is put off, and with
/// neither for another group.
/// </summary>
public sealed class EventSelectCardPopup : CardChoicePopup
{
    public const string Template = "Custom/Popup_Event_Select";

    public new sealed class Params : Popup.Params
    {
        public required int groupCode;
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        Data? item = Find(ItemCode);
        Offer(item?.Name ?? "", item?.Description ?? "", Grade, CardsOf(((Params)paramBuffer!).groupCode));
    }

    protected override void OnClickCardSelectUse(CardControl.Data picked)
    {
        if (!MessageState)
            return;

        LoadingIndicator.Active();
        MessageControl.TakeAttachedCard(MessageID, picked.Code, MessageLimited, (code, granted) =>
        {
            LoadingIndicator.Complete();
            Hide();
            if (granted == null)
            {
                ChosenCards.TellRefused(code, ShowIfOpen);
                return;
            }

            SetMessage(false, -1, false);
            ProvideControl.Show(granted, ProvideControl.Param.Standard, _ => OnOk());
        });
    }

    [ModuleInitializer]
    internal static void Register() => Templates.Add("Prefabs/Popup/" + Template, static () =>
    {
        var popup = new EventSelectCardPopup();
        return popup.Make("Popup_Event_Select", "c-choice", toGroups: popup.Close);
    });
}
