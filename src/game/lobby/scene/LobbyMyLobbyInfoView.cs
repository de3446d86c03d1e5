/*
 * Shows the leader live theme as small cards, one in each place whose member the player holds and
 * may see. LobbyMyLobbyInfoView only passes Refresh on to LobbyCardAreaView, which starts afresh
 * each time: it destroys the earlier cards, looks up the theme, and hides itself if there is none
 * to show.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.LiveThemes;
using Glimmerix.Music;
using Glimmerix.Session;

namespace Glimmerix.Lobby;

/// <summary>The live-theme cards in the personal area.</summary>
public sealed class LobbyMyLobbyInfoView : View
{
    public required LobbyCardAreaView cardArea;

    public override void Refresh() => cardArea.Refresh();
}

/// <summary>The cards of the leader live theme, a member each.</summary>
public sealed class LobbyCardAreaView : View
{
    const float CardScale = 0.6f;

    readonly List<LiveThemeCardSmallView> cardSmallList = [];

    /// <summary>A place for each member.</summary>
    public required SceneObject[] parentBase;
    /// <summary>
    /// Called once for each visible member. The view owns the cards it gets and destroys them at
    /// the next Refresh.
    /// </summary>
    public required Func<LiveThemeCardSmallView> cardSmallBase;

    public override void Refresh()
    {
        foreach (LiveThemeCardSmallView card in cardSmallList)
            card.Object.Destroy();
        cardSmallList.Clear();

        bool isWanted = GameControl.MyLobbyLiveThemeState == 0 && LiveThemeControl.IsLiveThemeOpen;
        LiveThemeDataControl.Data? theme = isWanted ? LiveThemeDataControl.Find(LiveThemeControl.LiveThemeLeaderCode) : null;
        Object.Active = theme != null;
        if (theme == null)
            return;

        int places = InventoryControl.FindToGroupItem(theme.GroupID)?.CardItemList.Count ?? 0;
        LiveThemeControl.LiveThemeItem? owned = LiveThemeControl.FindToLiveThemeItem(theme.Code);
        for (int i = 0; i < parentBase.Length; i++)
        {
            // Stays null for places beyond the group's size and for a theme the player doesn't
            // own. With a group of four, index 4 is never looked up.
            LiveThemeControl.ThemeCardItem? member = i < places ? owned?.GetLiveThemeCard(i) : null;
            // An artist who can't be found still counts as visible, since null != true holds; only
            // a set IsUnExpose hides the place.
            parentBase[i].Active = member != null && ArtistControl.Find(member.LiveThemeCard.ArtistID)?.IsUnExpose != true;
            if (!parentBase[i].Active)
                continue;

            LiveThemeCardSmallView card = cardSmallBase();
            card.Transform.SetParent(parentBase[i].Transform, keepWorld: false);
            card.Transform.LocalScale = new(CardScale, CardScale, 1);
            card.Refresh(ViewControl.GetSmallLiveThemeViewData(member!));
            cardSmallList.Add(card);
        }
    }
}
