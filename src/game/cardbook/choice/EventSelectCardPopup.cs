using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Messages;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>
/// The cards of one group that an event offers. It closes with OK if one was taken, with X if the player wants to choose later, and without
/// either if they want another group.
/// </summary>
public sealed class EventSelectCardPopup : CardChoicePopup<EventSelectCardPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public required EventSelectCardControl.Offer offer;
        public required MessageControl.Data letter;
        public required int groupCode;
    }

    protected override bool HasChosenGroup => true;

    protected override void OnBuild()
    {
        base.OnBuild();
        EventSelectCardControl.Offer offer = Shown.offer;
        Offer(offer.Item?.Name ?? "", offer.Item?.Description ?? "", offer.Grade, offer.Cards[Shown.groupCode]);
    }

    protected override void OnClickCardSelectUse(CardControl.Data picked)
    {
        LoadingIndicator.Active();
        MessageControl.TakeAttachedCard(Shown.letter.ObjectID, picked.Code, Shown.letter.isLimited, (code, granted) =>
        {
            LoadingIndicator.Complete();
            Hide();
            if (granted == null)
            {
                ChosenCards.TellRefused(code, isGone => (isGone ? OnX : (Action)ShowIfOpen)());
                return;
            }

            ProvideControl.Show(granted, ProvideControl.Param.Standard, _ => OnOk());
        });
    }

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<EventSelectCardPopup>("Custom/Popup_Event_Select", PopupWidth.Large, static (frame, popup) => popup.Lay(frame));
}
