/*
 * Opens the popup with a group's cards, and from there a single card or the store. OpenDetailPopup
 * loads the pictures first and then opens the popup, whose callbacks lead to OpenCard or
 * VisitStore. When the player leaves from a card, OpenCard stores a bookmark in CardBookControl,
 * outside the scene, and ReturnToBookmark follows it back in the same order: tab, page, popup,
 * scroll position, card.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using static Glimmerix.CardBooks.CardBookControl;

namespace Glimmerix.CardBooks;

/// <summary>Opens a group's page and its cards. When the player returns from the 3D screen, the same place opens again.</summary>
public sealed partial class CardBookScene
{
    public sealed record Bookmark(CardBookView.TABTYPE Tab, int Page, GroupItem Group, float ScrollPosition, CardItem Card);

    void ReturnToBookmark()
    {
        if (CardBookControl.Bookmark is not { } place)
            return;

        // Cleared before anything opens, so that a bookmark is used only once.
        CardBookControl.Bookmark = null;
        sceneView.SetTabView(place.Tab);
        ShowPage(place.Page);
        OpenDetailPopup(place.Group, popup =>
        {
            popup.Scroller.ScrollPosition = place.ScrollPosition;
            OpenCard(popup, place.Group, place.Card);
        });
    }

    void OpenDetailPopup(GroupItem? group, Action<CardBookDetailPopup>? loaded = null)
    {
        if (group == null)
            return;

        List<WWWFile.DownloadPath> pictures = [];
        group.ExtractTexturePath(pictures);
        // The callbacks below capture the variable and not its value. It is null until the opened
        // callback fills it, which happens before loaded runs.
        CardBookDetailPopup popup = null!;
        var p = new CardBookDetailPopup.Params
        {
            title = group.Group.Name, group = group, isMe = IsMe, onClickBadge = () => VisitStore(popup),
            onClickCard = card =>
            {
                SoundFx.Play(AssetControl.SOUND_SELECT);
                if (card.IsVaild)
                    OpenCard(popup, group, card);
                else
                    VisitStore(popup);
            },
        };
        AfterLoading(pictures, () => ViewControl.OpenPopup<CardBookDetailPopup>(p, (_, _) => OnDetailClosed(group), opened =>
        {
            popup = opened;
            loaded?.Invoke(popup);
        }));
    }

    void OnDetailClosed(GroupItem group)
    {
        // Marks are cleared only in the player's own book, and before Refresh, so that the redrawn
        // view no longer shows them.
        if (IsMe)
        {
            group.HideNew();
            CheckCardGroupNewMark();
        }

        if (IsOpened)
            Refresh();
    }

    void OpenCard(CardBookDetailPopup popup, GroupItem group, CardItem card)
    {
        popup.Hide();
        OwnCardAssist.OpenInfo(card.Data, ViewControl.SetCardLarge(card.Data, card.Grade, 0), IsMe, closed: popup.ShowIfOpen, leaving: () =>
        {
            // The scroll position is read from the popup, so the bookmark has to be made before
            // the popup closes.
            CardBookControl.Bookmark = new(sceneView.IsMainTab ? CardBookView.TABTYPE.MAIN : CardBookView.TABTYPE.GROUP_VIEW,
                sceneView.GroupView.NowPage, group, popup.Scroller.ScrollPosition, card);
            popup.Close();
        });
    }
}
