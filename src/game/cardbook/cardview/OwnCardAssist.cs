using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using static Glimmerix.Cards.InventoryControl;

namespace Glimmerix.CardBooks;

/// <summary>
/// Shows a card that somebody owns: first its info, and from there its portrait. A special card of a high enough grade has a 3D screen
/// instead. That is a scene of its own, so the opener is told before the player leaves.
/// </summary>
public static class OwnCardAssist
{
    public static void OpenInfo(CardItem card, Action leaving, Action? closed = null) =>
        OpenInfo(card.Card, ViewControl.GetLargeCardViewData(card, artistData: null), isMe: true, leaving, closed);

    /// <param name="isMe">Whether the card is the player's own. Those of others only have the plain portrait.</param>
    public static void OpenInfo(CardControl.Data card, CardLargeView.Params shown, bool isMe, Action leaving, Action? closed) =>
        ViewControl.OpenPopup<CardInfoPopup>(CardInfoPopup.Params.Of(card, shown), (popup, _) =>
        {
            popup?.RemoveEvent(CardInfoPopup.EVENT.ClickCard);
            closed?.Invoke();
        }, popup => popup.OnPress(CardInfoPopup.EVENT.ClickCard, () =>
        {
            popup.Hide();
            OpenPortrait(card, shown, isMe, () =>
            {
                popup.Close();
                leaving();
            }, popup.ShowIfOpen);
        }));

    /// <param name="returned">Called when the player has closed the portrait without leaving the scene.</param>
    public static void OpenPortrait(CardItem card, Action leaving, Action? returned = null) =>
        OpenPortrait(card.Card, ViewControl.GetLargeCardViewData(card, artistData: null), isMe: true, leaving, returned);

    static void OpenPortrait(CardControl.Data card, CardLargeView.Params shown, bool isMe, Action leaving, Action? returned)
    {
        if (!isMe)
        {
            CardPortraitAssist.Open(card, shown, returned, isMe);
        }
        else if (card.Theme is { IsSpecialType: true } && shown.tier >= card.ZoomUpCardVideoUnlock)
        {
            InstallSpecialTypeCardAssist.Open(card.Code, shown.tier, WhenInstalled(() =>
            {
                leaving();
                SetSelectedSpecialTypeCard(card.Code, shown.tier);
                LoadingIndicator.Active();
                SceneControl.OpenScene(SceneControl.SCENE_TYPE.CardDetail);
            }));
        }
        else
        {
            InstallZoomUpCardAssist.Open(card, WhenInstalled(() => CardPortraitAssist.Open(card, shown, returned, isMe)));
        }

        Action<bool> WhenInstalled(Action goOn) => isOk => (isOk ? goOn : returned)?.Invoke();
    }
}
