using Glimmerix.App;
using Glimmerix.CardBooks;

namespace Glimmerix.Tests;

sealed partial class GameRun
{
    /// <summary>From the lobby.</summary>
    public void OpenBook()
    {
        Touch("BtnCollection");
        Touch("BtnCardBook");
        WaitForBook();
    }

    public void WaitForBook()
    {
        WaitUntil(static () => SceneControl.SceneInstance is CardBookScene { State: (int)CardBookScene.STATE.WaitDone }, "The card book");
        Settle();
    }

    /// <summary>From the book's tab of groups.</summary>
    public CardBookDetailPopup OpenBookPage(int group)
    {
        int place = CardBookControl.SharedInfo!.GroupList.FindIndex(entry => entry.Group.Code == group);
        if (place >= CardBookGroupView.GROUP_SLOT_MAX)
            Touch("BtnRight");
        Touch($"Group{place % CardBookGroupView.GROUP_SLOT_MAX}");
        return WaitForPopup<CardBookDetailPopup>();
    }

    /// <summary>From the lobby: opens the book of the player's neighbour in the league.</summary>
    public void OpenOthersBook()
    {
        Touch("BtnLeague");
        WaitForPopup<League.LeaguePopup>();
        Touch(League.LeagueControl.Find(League.LeagueControl.MyRanking!.Rank - 1)!.Name);
        WaitForPopup<League.LeagueUserInfoPopup>();
        Settle();
        ScrollTo("BtnCardbook", "InfoBasic");
        Touch("BtnCardbook");
        WaitForBook();
    }

    /// <summary>From the lobby, through the book, up to the press on the card in its info.</summary>
    public void OpenCloserLook(int card)
    {
        OpenBook();
        Touch("TabGroups");
        OpenBookPage(Cards.CardControl.Find(card)!.GroupCode);
        TouchBookCard(card);
        Touch("Info/Card");
    }

    /// <summary>Into the lobby, a minute before a 3D card's scenery turns from night to day on the device's clock.</summary>
    public void ComeBackBeforeDawn()
    {
        ComeBackAfter(TimeSpan.FromMinutes((24 * 60 + 6 * 60 - 1 - DeviceClock.UtcNow.ToLocalTime().TimeOfDay.TotalMinutes) % (24 * 60)));
        ReachLobby();
    }

    public void WaitForDaylight() =>
        WaitUntil(static () => SceneControl.SceneInstance?.SceneViewComponent is CardDetailView { CurrentValue: 0 }, "The day's scenery");

    /// <summary>Agrees to a download when its size is asked about, and waits until its gauge is gone.</summary>
    public void AgreeToDownload()
    {
        Touch("BtnOk");
        WaitFor("100 %");
        Touch("BtnOk");
        Wait(1.5);
    }

    /// <summary>Touches a card on the page of its group.</summary>
    public void TouchBookCard(int code)
    {
        Cards.CardControl.Data card = Cards.CardControl.Find(code)!;
        int row = WaitForPopup<CardBookDetailPopup>().Shown.group.ThemeList
            .FindIndex(theme => theme.Data.Code == card.ThemeCode);
        string slot = $"Themes/{row}/Slot{card.Artist!.Index}";
        ScrollTo(slot, "Themes/Scroller");
        Touch(slot);
    }
}
