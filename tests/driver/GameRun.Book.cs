/*
 * Takes a test through the card book as a player's touches would: from the lobby to the book, on
 * to a group's page and to a card there. Each method starts on the screen where the one before it
 * ends.
 */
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
        // The number of a slot starts again at 0 on the next page, so the place GROUP_SLOT_MAX is
        // "Group0" after one turn. Only one turn is made, so the group must be on the first two
        // pages.
        int place = CardBookControl.SharedInfo!.GroupList.FindIndex(entry => entry.Group.Code == group);
        if (place >= CardBookGroupView.GROUP_SLOT_MAX)
            Touch("BtnRight");
        Touch($"Group{place % CardBookGroupView.GROUP_SLOT_MAX}");
        return WaitForPopup<CardBookDetailPopup>();
    }

    /// <summary>From the question of the size until the gauge is gone.</summary>
    public void AgreeToDownload()
    {
        Touch("BtnOk");
        // Both buttons have the same name, so the second touch has to wait for the full gauge.
        WaitFor("100 %");
        Touch("BtnOk");
        Wait(1.5);
    }

    /// <summary>On its group's page.</summary>
    public void TouchBookCard(int code)
    {
        Cards.CardControl.Data card = Cards.CardControl.Find(code)!;
        // The row is the theme's place in the group's list, and the artist's index picks the slot
        // within it.
        int row = ((CardBookDetailPopup.Params)WaitForPopup<CardBookDetailPopup>().GetParam!).group.ThemeList
            .FindIndex(theme => theme.Data.Code == card.ThemeCode);
        string slot = $"Themes/{row}/Slot{card.Artist!.Index}";
        ScrollTo(slot, "Themes/Scroller");
        Touch(slot);
    }
}
