using Glimmerix.App;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

partial class GameRun
{
    /// <summary>From the logos, past whatever the lobby greets with before its first page of offers.</summary>
    public void ReachOffers() => ReachPopup<PopupListStorePopup>();

    /// <summary>Starts the next day. The lobby's pages of offers are only closed, and not hidden for the day.</summary>
    public void ReachLobbyOfNextDay()
    {
        ComeBackAfter(TimeSpan.FromDays(1));
        ReachOffers();
        ClosePopupsUntil(static () => Popup.Focused is null && IsIdle && !ViewControl.IsEscapeTitle);
    }

    /// <summary>For a new player, whose sheet has an offer on that day.</summary>
    public void OpenOffersOfSecondDay()
    {
        ReachLobbyOfNextDay();
        Touch("BtnEventAttendance");
        ClosePopupsUntil(static () => Popup.Focused is PopupListStorePopup);
    }
}
