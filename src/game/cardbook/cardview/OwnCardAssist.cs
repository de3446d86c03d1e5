using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using static Glimmerix.Cards.InventoryControl;

namespace Glimmerix.CardBooks;

/// <summary>
/// The way from a card that the player owns to a closer look: its info, and from there its portrait or, for a special card that has
/// reached its grade, the 3D screen. That is a scene of its own, so the opener is told when the player is about to leave for it.
/// </summary>
public static class OwnCardAssist
{
    public static void OpenInfo(CardItem card, Action leaving, Action? closed = null)
    {
        CardInfoPopup.Params p = CardInfoPopup.Params.Of(card.Card, ViewControl.GetLargeCardViewData(card, null));
        ViewControl.OpenPopup(CardInfoPopup.Template, p, (popup, _) =>
        {
            popup?.RemoveEvent(CardInfoPopup.EVENT.ClickCard);
            closed?.Invoke();
        }, popup => popup.BindEvent(CardInfoPopup.EVENT.ClickCard, (_, _) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            popup.Hide();
            OpenPortrait(card, () =>
            {
                popup.Close();
                leaving();
            }, popup.Show);
        }));
    }

    /// <param name="returned">Called when the player is back without having left the scene.</param>
    public static void OpenPortrait(CardItem card, Action leaving, Action? returned = null)
    {
        if (card.Card.Theme is { IsSpecialType: true } && card.Grade >= card.Card.ZoomUpCardVideoUnlock)
        {
            InstallSpecialTypeCardAssist.Open(card.CardID, card.Grade, WhenInstalled(() =>
            {
                leaving();
                SetSelectedSpecialTypeCard(card.CardID, card.Grade);
                LoadingIndicator.Active();
                SceneControl.OpenScene(SceneControl.SCENE_TYPE.CardDetail);
            }));
        }
        else
        {
            InstallZoomUpCardAssist.Open(card.Card, WhenInstalled(() =>
                CardPortraitAssist.Open(card.Card, ViewControl.GetLargeCardViewData(card, null), returned, isMe: true)));
        }

        Action<bool> WhenInstalled(Action goOn) => isOk => (isOk ? goOn : returned)?.Invoke();
    }
}
