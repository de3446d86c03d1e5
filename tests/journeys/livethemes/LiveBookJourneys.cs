/*
 * Uses the live theme book as a player does: equipping cards, choosing backgrounds and a leading
 * theme, turning and filtering pages, and buying a set. The Uses text sums up the first group's
 * deck from the client's own data, and is compared with the toggles on the page and again after a
 * restart. NewMarks counts the marks on the cards that are on the page. The steps within a test
 * build on one another, so their order matters. The layout of the preview is checked as plain
 * numbers, without a game.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Engine;
using Glimmerix.LiveThemes;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.LiveThemes.LiveThemeControl;
using SCENE = Glimmerix.App.SceneControl.SCENE_TYPE;

namespace Glimmerix.Tests;

/// <summary>The first group has two themes: 2 with the cards 11 to 15, and 4 with 31 to 35.</summary>
public sealed class LiveBookJourneys
{
    /// <summary>
    /// Valid only while the live book is the current scene, since the cast and the null checks are
    /// skipped otherwise. It is looked up anew each time because scenes are replaced.
    /// </summary>
    static LiveThemeBookView Book => (LiveThemeBookView)SceneControl.SceneInstance!.SceneViewComponent!;

    /// <summary>The first group's equipped cards and its background, and the leading theme.</summary>
    static string Uses => InventoryControl.FindToGroupItem(1) is { } deck
        ? $"{string.Join(',', deck.LiveThemeItemList!.Select(static card => card?.CardID))} "
            + $"{deck.BackgroundLiveThemeCardCode} {LiveThemeLeaderCode}"
        : "";

    /// <summary>
    /// Goes by the mark being active, not by its presence, since Find is expected to give a mark on
    /// each card.
    /// </summary>
    static int NewMarks => World.FindAll<LiveThemeCardSmallView>().Count(static card => card.Transform.Find("Face/Mark")!.Object.Active);

    [Fact]
    public void WhatTakesThePlaceOfAnotherAsksFirstAndTheServerKeepsTheSame()
    {
        using var game = GameRun.Seasoned();
        game.OpenLiveBook();
        // Each case starts from what the one before left. In "11,,33,, 33 2" slots one and three
        // are filled, the background is card 33 and the leader theme 2; -1 means none. Card 31
        // wants the slot of 11, so it asks first: Cancel keeps 11 and OK replaces it. Taking 33
        // out at the end leaves it as the background.
        foreach ((short card, string control, string? answer, string uses) in ((short, string, string?, string)[])
        [
            (11, "ToggleEquip/Off", null, "11,,,, -1 -1"), (11, "ToggleBackground/Off", null, "11,,,, 11 -1"),
            (11, "BtnLeader", null, "11,,,, 11 2"), (33, "ToggleEquip/Off", null, "11,,33,, 11 2"),
            (33, "ToggleBackground/Off", "BtnOk", "11,,33,, 33 2"), (31, "ToggleEquip/Off", "BtnCancel", "11,,33,, 33 2"),
            (31, "ToggleEquip/Off", "BtnOk", "31,,33,, 33 2"), (31, "BtnLeader", "BtnOk", "31,,33,, 33 4"),
            (33, "ToggleEquip/On", null, "31,,,, 33 4"),
        ])
        {
            game.OpenLiveCard(card);
            game.Touch(control);
            // A null answer means that no question is expected, as nothing is replaced.
            if (answer != null)
                game.Touch(answer);
            game.Settle(0.3);
            ThemeCardItem shown = FindToThemeCardItem(card)!;
            // Compares the deck and both toggles in one go, so that a failure shows the whole
            // state.
            Assert.Equal((uses, shown.IsEquip, shown.IsBackground),
                (Uses, Book.ThemeSelectView.LiveThemeToggle.IsOn, Book.ThemeSelectView.BackgroundToggle.IsOn));
        }

        game.Server.Answer("LiveThemeBook.equipBackground", ResponseCode.EXCEED_CARD_SLOT);
        game.Touch("ToggleBackground/On");
        game.WaitFor(LocalePopupControl.Find(PopupCodes.LIVE_THEME_ERROR1_POPUP)!.GetMessage(0));
        game.Touch("BtnOk");
        game.Settle(0.3);
        // A toggle reacts to the touch itself, so after a refusal it has to be back on, in line
        // with the unchanged background.
        Assert.True(Book.ThemeSelectView.BackgroundToggle.IsOn);

        game.Restart();
        // After a restart the deck can't come from the old session's memory, which shows that the
        // server kept the same.
        Assert.Equal("31,,,, 33 4", Uses);
    }

    [Fact]
    public void PagesTurnAndFilterAndTheLobbyShowsItsLeaderWhateverTheFilterWas()
    {
        using var game = GameRun.Seasoned();
        // With the seen key emptied, the first visit brings up the help, which has to be closed
        // before the book can be used.
        Preferences.SetString(Settings.HelpAssist.SeenKey(Settings.HelpControl.STATE.LiveTheme), "");
        game.Touch("BtnLiveTheme");
        game.WaitForPopup<Settings.FullHelpPopup>();
        game.Settle();
        game.Back();
        game.WaitForLiveBook();
        Assert.False(game.CanTouch("BtnPrevious"));
        // Makes the theme on the first page the leader. The lobby is later checked for its card,
        // after another group was chosen as the filter.
        game.Touch("Right/Theme/BtnLeader");
        game.Settle(0.3);
        // A fling to the left turns to the next page, just as the button does afterwards.
        game.Drag(new Vector2(900, 300), new Vector2(700, 300), flings: true);
        game.WaitFor("2 / 3");
        game.Touch("BtnNext");
        game.WaitFor("3 / 3");
        Assert.False(game.CanTouch("BtnNext"));

        // The sixth member is hidden, here and in the deck, and the last half page is empty.
        Assert.Equal(5, World.FindAll<LiveThemeCardSmallView>().Count);
        game.OpenLiveCard(41);
        game.Touch("BtnMyCard");
        game.Settle();
        Assert.Equal(5, game.WaitForPopup<LiveThemePreviewCardPopup>().Shown.cardParams.Count);
        game.Back();
        game.Settle();
        game.Back();

        game.Touch("BtnSelectGroup");
        game.Touch("Plumwick");
        game.WaitFor("1 / 1");
        Assert.True(game.Shows("Last Encore"));
        game.Settle(0.3);
        game.Back();
        game.ReachLobby();

        // The book was left with the filter on Plumwick, but the lobby must show the leader's card
        // and not one of the filtered group.
        LiveThemePopup viewer = game.ViewLiveCard("Cards/1");
        Assert.True(game.Shows("Paper Wishes") && game.Shows("Yunel"));
        viewer.Close();
        // Closing the viewer has to leave the main music playing.
        Assert.True(BgmPlayer.IsPlaying(Content.AssetControl.BGM_MAIN));

        game.OpenSettings();
        game.TouchSetting("LiveTheme/Toggles/1");
        game.Back();
        game.Settle();
        Assert.Empty(World.FindAll<LiveThemeCardSmallView>());
    }

    [Fact]
    public void ASetBoughtFromTheBookIsThereAtOnceAndNewUntilTheBookIsLeftForTheLobby()
    {
        // The diamonds pay for the set that is bought below.
        using var game = GameRun.Seasoned(static call => Server.Giving.Give(call, "", Server.Reward.Parse("FreeDiamond 1000")));
        game.OpenLiveBook();
        game.OpenLiveCard(2);
        // A card that isn't owned can be neither viewed nor equipped; it offers the way to the
        // store instead.
        Assert.False(game.CanTouch("BtnLiveMode") || game.CanTouch("ToggleEquip/Off"));
        game.Touch("BtnStore");
        game.WaitForStore();
        game.TouchStoreMenu(101);
        game.Touch(game.Product(51).storebutton);
        // Confirms each popup of the purchase until the rewards appear, without depending on how
        // many there are.
        while (!Rewards.ProvideControl.IsShowing)
        {
            game.Touch("BtnOk");
            game.Settle();
        }

        // Part of the set was there already, which brings diamonds.
        Assert.Equal(["Popup_LiveThemeCard_Get", "Sound", "Video", "Popup_Reward_Sub"], game.TakeRewards());
        game.Touch("BtnOk");
        game.WaitForStore().Close();
        game.WaitForLiveBook();
        Assert.Equal(1, NewMarks);

        game.Touch("BtnCardBook");
        game.WaitForBook();
        game.Touch("BtnLiveBook");
        game.WaitForLiveBook();
        // The way over the card book doesn't pass the lobby, so the mark is still there. After the
        // lobby, the same count is zero.
        Assert.Equal(1, NewMarks);
        game.Touch("BtnExit");
        game.WaitFor(SCENE.Lobby);
        game.ReachLobby();
        game.AssertInStepWithServer();
        // Opens the book by its link, inside the game, and so without a touch on the lobby's
        // button.
        Platforms.UriExecuteControl.OpenUri("gx://livethemebook", external: false);
        game.WaitForLiveBook();
        Assert.Equal(0, NewMarks);
    }

    /// <summary>
    /// Neighbours in a row are 85 apart. Four members share one row with a wider gap of 117 in the
    /// middle, from -58.5 to 58.5. Seven are split into four above and three below, nine into five
    /// and four, each row centred on zero.
    /// </summary>
    [Theory]
    [InlineData(4, 3, new[] { -143.5f, -58.5f, 58.5f, 143.5f }, -50)]
    [InlineData(7, 3, new[] { -127.5f, -42.5f, 42.5f, 127.5f, -85, 0, 85 }, -116)]
    [InlineData(9, 0, new[] { -170, -85, 0, 85, 170, -127.5f, -42.5f, 42.5f, 127.5f }, -116)]
    public void ThePreviewLaysADeckOutByItsSize(int members, int positions, float[] across, float lastRow)
    {
        Vector2[] places =
            [.. Enumerable.Range(0, members).Select(member => LiveThemePreviewCardPopup.PlaceOf(member, members, positions))];
        Assert.Equal(across, places.Select(static place => place.X));
        Assert.Equal(lastRow, places[^1].Y);
    }
}
