/*
 * Plays the card book as a player would, through its buttons, and checks the result on the screen,
 * in the client's data and in the server's database. A test starts a GameRun, often with rows
 * written straight into the database, opens the book and compares both sides when it has left it.
 * Back, LeaveBook and ToggleFavorites hold the pauses that the interface needs between two
 * touches. A restart makes the client build its state anew from what was stored. What the server
 * is told to refuse, and files damaged on disk, bring up the failure paths.
 */
using Dapper;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;
using static Glimmerix.CardBooks.CollectionAchievementDataControl;

namespace Glimmerix.Tests;

public sealed class BookJourneys
{
    /// <summary>
    /// Holds just while the book's scene is open; in another scene the cast or the null fails the
    /// test.
    /// </summary>
    static CardBookView View => (CardBookView)SceneInstance!.SceneViewComponent!;

    /// <summary>
    /// Ordered by place, so that the tests compare the order of the favourites as well as their
    /// codes.
    /// </summary>
    static int[] FavoritesOnServer(GameRun game) => game.OnServer(static call =>
        call.Database.Query<int>("SELECT code FROM favouriteGroups WHERE player = @Player ORDER BY place", new { call.Player }).ToArray());

    /// <summary>Starts with these cards, each in the best grade that the book is to have.</summary>
    internal static GameRun Collecting(params (int Card, Server.CardGrade Grade)[] cards) => GameRun.Seasoned(call =>
    {
        foreach ((int card, Server.CardGrade grade) in cards)
        {
            // The seasoned player may own the card in another grade already. Both tables are
            // emptied of it first, so that the grade given below is the one the book has.
            call.Database.Execute("DELETE FROM cards WHERE player = @Player AND card = @card", new { call.Player, card });
            call.Database.Execute("DELETE FROM cardBook WHERE player = @Player AND card = @card", new { call.Player, card });
            Server.Cards.Give(call, call.Player, card, grade, 1);
        }
    });

    /// <summary>
    /// The first pause lets a popup that is still opening take the key, the second lets what closes
    /// be gone before the next touch.
    /// </summary>
    static void Back(GameRun game)
    {
        game.Settle(0.4);
        game.Back();
        game.Settle(0.4);
    }

    /// <summary>
    /// The tests read the favourites from the server only after this, when the book has been left
    /// and the lobby reached.
    /// </summary>
    static void LeaveBook(GameRun game)
    {
        Back(game);
        game.ReachLobby();
    }

    /// <summary>
    /// Each visit flips a group: one that isn't a favourite becomes one, and one that is ceases to
    /// be. Starts and ends on the main tab.
    /// </summary>
    static void ToggleFavorites(GameRun game, params int[] groups)
    {
        game.Touch("TabGroups");
        foreach (int group in groups)
        {
            game.OpenBookPage(group);
            game.Touch("BtnFavorite");
            // Outlasts a toast by a second, so that its message doesn't stand in the way of the
            // next group.
            game.Wait(Toast.ShowTime + 1);
            Back(game);
        }

        game.Touch("TabMain");
    }

    [Fact]
    public void BothLaddersAreClimbedToTheirEndsAndThenLeaveNoMark()
    {
        using GameRun game = Collecting();
        // Puts each card of the catalogue into the book, replacing rows that exist, so that all
        // steps of both ladders are due. The running client knows nothing of these rows, hence the
        // restart.
        game.OnServer(static call => call.Database.Execute(
            "INSERT OR REPLACE INTO cardBook (player, card, grade, createdAt) VALUES (@Player, @card, 4, 0)",
            Server.MasterCard.All(call.Catalogue).Keys.Select(card => new { call.Player, card })));
        game.Restart();
        long diamonds = UserControl.FreeDiamond;
        game.OpenBook();

        // The first touch is refused. The loop's first check then still expects level 1 and the
        // mark, which shows that a failure neither moves the ladder nor uses up the reward.
        game.Server.Answer("CardBook.getReward", (ResponseCode)Server.ResponseCode.CollectionStepNotDue);
        game.Touch("CardLadder/BtnReceive");
        game.Settle();
        foreach ((TYPE type, string ladder) in new[] { (TYPE.CARD, "CardLadder"), (TYPE.THEME, "ThemeLadder") })
        {
            for (int level = 1; level <= 8; level++)
            {
                // Checked before the touch: the mark stays on through the last step of the card
                // ladder too, because the theme ladder is still due.
                Assert.Equal((level, true), (CurrentLevel(type)!.Level, CardBookControl.IsCollectionNewMark));
                game.Touch($"{ladder}/BtnReceive");
                game.WaitUntil(static () => Rewards.ProvideControl.IsShowing, "The reward");
                game.TakeRewards();
            }
        }

        // Eight steps on each of two ladders, sixteen rewards, bring 520 free diamonds in all, and
        // the mark goes out after the last.
        Assert.Equal((false, diamonds + 520), (CardBookControl.IsCollectionNewMark, UserControl.FreeDiamond));
        LeaveBook(game);
        game.AssertInStepWithServer();
        game.AssertReported("earnDia quantity FREE_cardbook_Dia", "earnRP quantity FREE_cardbook_RP");
        // After a restart the finished ladders must be recognised from stored data alone.
        game.Restart();
        Assert.Equal((true, true, false), (IsAllClear(TYPE.CARD), IsAllClear(TYPE.THEME), CardBookControl.IsCollectionNewMark));
    }

    /// <summary>
    /// Compares two implementations of one rule: the client's IsRewardDue and the server's Take.
    /// Both are called from inside one server call, without the interface.
    /// </summary>
    [Fact]
    public void TheServerPaysEachStepThatTheBookShowsAsDueAndNoOther()
    {
        using var game = GameRun.Seasoned();
        game.OnServer(static call =>
        {
            foreach (TYPE type in Enum.GetValues<TYPE>())
            {
                // The step after the current one is refused, so none can be skipped.
                Assert.Throws<Server.Refusal>(() => Server.Ladders.Take(call, CurrentLevel(type)!.Code + 1, (Server.Ladder)type));
                // The client's level moves on only after the server has paid the step and refused
                // to pay it twice. The loop ends at the first step that the client doesn't show as
                // due.
                for (; CardBookControl.IsRewardDue(type); SetNextLevel(type))
                {
                    Server.Ladders.Take(call, CurrentLevel(type)!.Code, (Server.Ladder)type);
                    Assert.Throws<Server.Refusal>(() => Server.Ladders.Take(call, CurrentLevel(type)!.Code, (Server.Ladder)type));
                }

                // At least level 2 proves that the loop has paid something; otherwise the refusals
                // alone would pass the test.
                Assert.InRange(CurrentLevel(type)!.Level, 2, 8);
                Assert.Throws<Server.Refusal>(() => Server.Ladders.Take(call, CurrentLevel(type)!.Code, (Server.Ladder)type));
            }
        });
    }

    [Fact]
    public void FiveFavouritesAreSavedAndSoIsAListThatALaterRunHasEmptied()
    {
        using var game = GameRun.Seasoned();
        game.OpenBook();
        // Six groups are touched, but the list holds five: the sixth finds it full and isn't
        // saved.
        ToggleFavorites(game, 1, 2, 3, 4, 5, 6);
        LeaveBook(game);
        Assert.Equal([1, 2, 3, 4, 5], FavoritesOnServer(game));

        // Groups that the song list leaves out are still in the book.
        game.OpenSongs();
        ((Music.SelectMusicScene)SceneInstance!).ChooseSort((int)GroupSortType.FILTER_SOLO);
        game.WaitForSongs();
        game.Back();
        game.ReachLobby();
        game.OpenBook();
        LeaveBook(game);
        Assert.Equal([1, 2, 3, 4, 5], FavoritesOnServer(game));

        // The same five are touched again in a new run, which takes them off. An empty list must
        // overwrite the saved one, and not pass for a list without changes.
        game.Restart();
        game.OpenBook();
        ToggleFavorites(game, 1, 2, 3, 4, 5);
        LeaveBook(game);
        Assert.Empty(FavoritesOnServer(game));
    }

    [Fact]
    public void FavouritesAreFetchedAgainAfterAFailureAndACellOpensTheGroupThatItShows()
    {
        using var game = GameRun.Seasoned();
        // Group 12 isn't among those the book shows. It stands first here to shift the places: the
        // first cell shows group 10, though its place on the server is 1.
        game.OnServer(static call => call.Database.Execute(
            "INSERT INTO favouriteGroups (player, place, code) VALUES (@Player, 0, 12), (@Player, 1, 10), (@Player, 2, 3)",
            new { call.Player }));
        // Without this key, and with the fetch refused during the restart, the client has no list
        // at all. Null means "not fetched", unlike an empty list.
        UserControl.Prefs.DeleteKey("zkemqnrFList");
        game.Server.Answer("CardBook.getFavoriteGroup", (ResponseCode)Server.ResponseCode.CollectionStepNotDue);
        game.Restart();
        Assert.Null(UserControl.CardFavoriteGroupList);

        // Opening the book fetches the list anew. The touch on the first cell must lead to group
        // 10, so cells count the groups shown and not the stored places.
        game.OpenBook();
        game.Touch("Favorite0");
        Assert.Equal(10, game.WaitForPopup<CardBookDetailPopup>().Shown.group.Group.Code);
        Back(game);
        LeaveBook(game);
        // Leaving the book saves the list without the group that can't be shown.
        Assert.Equal([10, 3], FavoritesOnServer(game));
    }

    [Fact]
    public void AGreyCardOnTheSecondPageLeadsToTheStoreAndItsPageThenShowsWhatCameMeanwhile()
    {
        // Member 1 of group 11 in theme 1: (11 x 1000 + 1) x 10 + 1.
        const int Card = 110011;
        using var game = GameRun.Seasoned(static call =>
        {
            // Taken from the inventory and from the book, so that the card's place is grey.
            foreach (string table in (string[])["cards", "cardBook"])
                call.Database.Execute($"DELETE FROM {table} WHERE player = @Player AND card = @Card", new { call.Player, Card });
        });
        game.OpenBook();
        game.Touch("TabGroups");
        game.OpenBookPage(11);
        // Pages count from zero, so this is the second.
        Assert.Equal(1, View.GroupView.NowPage);
        game.TouchBookCard(Card);
        game.WaitForStore();
        // The card arrives while the store lies over the book. The book beneath must show it on
        // the way back, without being opened again.
        game.Give($"SpecialCard A #{Card}");
        game.TakeRewards();
        Back(game);

        Assert.True(CardBookControl.IsGroupNewMark);
        game.TouchBookCard(Card);
        CardInfoPopup info = game.WaitForPopup<CardInfoPopup>();
        Assert.Equal((false, false), (info.videoIcon.Active, info.cardI3Dcon.Active));
        Back(game);
        Back(game);
        // Looking at the page has taken its mark away.
        Assert.False(CardBookControl.GetGroupItem(CardBookControl.MyInfo!.GroupList, 11)!.IsNew);
    }

    [Fact]
    public void AnotherPlayersBookHasOnlyPagesAndPlainPortraitsAndLeavesThePlayersOwnAlone()
    {
        using var game = GameRun.Seasoned();
        // Noted beforehand, because the other player's book is built by the same classes and must
        // not write into the player's own.
        CardGrade[] own = Grades();
        game.OpenOthersBook();
        Assert.All((string[])["TabMain", "BtnBest", "BtnInventory", "BtnSelectGroup"], button => Assert.False(game.CanTouch(button)));

        CardControl.Data card = CardBookControl.OthersInfo!.GroupList.Where(static entry => !entry.IsSubGroup)
            .SelectMany(static page => page.Slots).First(static slot => slot.IsVaild).Data;
        // The first card found depends on the other player's book. It borrows the zoom picture of
        // 10014, so that the portrait has one to show whichever card it is.
        Storage<int, CardData>.Find(card.Code)!.zoomUpCardImage = Storage<int, CardData>.Find(10014)!.zoomUpCardImage;
        game.OpenBookPage(card.GroupCode);
        Assert.False(game.CanTouch("BtnFavorite"));
        game.TouchBookCard(card.Code);
        game.Touch("Info/Card");
        game.WaitForPopup<CardPortraitPopup>();
        // One Back each for the portrait, the card's info and the page.
        for (int popups = 0; popups < 3; popups++)
            Back(game);
        LeaveBook(game);

        game.OpenBook();
        Assert.True(View.IsMainTab);
        Assert.Equal(own, Grades());

        static CardGrade[] Grades() => [.. CardBookControl.MyInfo!.Pages.Select(static page => page.GetGrade(isMe: true))];
    }

    [Fact]
    public void A3DCardFollowsTheHourAndLeadsBackToItsPlaceAndABrokenSceneryComesAnew()
    {
        using GameRun game = Collecting((60011, Server.CardGrade.A));
        // The night's scenery is up first, with value 1, and the wait for daylight then sees it
        // change while the scene stays open.
        game.ComeBackBeforeDawn();
        game.OpenCloserLook(60011);
        game.AgreeToDownload();
        game.WaitFor(SCENE_TYPE.CardDetail);
        game.Settle();
        Assert.Equal(1, ((CardDetailView)SceneInstance!.SceneViewComponent!).CurrentValue);
        game.WaitForDaylight();

        Back(game);
        Assert.True(game.WaitForPopup<CardInfoPopup>().cardI3Dcon.Active);
        string scenery = SpecialTypeDataControl.Find(1)!.AssetBundle.FilePath!;
        string whole = File.ReadAllText(scenery);
        // Two kinds of damage: a file of the same length with nothing but null characters, and one
        // whose text is whole except where "iVBOR" stood. Either must end in the message, and the
        // next touch must offer the download again.
        foreach (string damaged in (string[])[new('\0', whole.Length), whole.Replace("iVBOR", "AAAAA")])
        {
            File.WriteAllText(scenery, damaged);
            game.Touch("Info/Card");
            game.WaitFor(LocalePopupControl.Find(PopupCodes.CARD_RESOURCE_LOAD_FAIL_POPUP)!.GetMessage(0)!);
            game.Touch("BtnOk");
            game.WaitForPopup<CardInfoPopup>();
            game.Touch("Info/Card");
            game.AgreeToDownload();
            game.WaitFor(SCENE_TYPE.CardDetail);
            game.Settle();
            Back(game);
            game.WaitForPopup<CardInfoPopup>();
        }

        Back(game);
        Back(game);
        // The way back ends on the groups' tab where the player left it, not on the main tab.
        Assert.True(!View.IsMainTab && game.CanTouch("Group0"));
        LeaveBook(game);
    }

    /// <summary>
    /// With starts at 6 and 18, hour 3 still belongs to the evening before: space 1, until 6. Hour
    /// 6 itself already opens space 0, until 18. Hour 20 is in space 1 until hour 30, which is 6 on
    /// the next day.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 6)]
    [InlineData(6, 0, 18)]
    [InlineData(20, 1, 30)]
    public void ASceneryLastsUntilTheNextStartHour(int hour, int space, int until)
    {
        DateTime day = new(2030, 5, 1);
        Assert.Equal((space, day.AddHours(until)), SceneryFile.SpaceAt([6, 18], day.AddHours(hour)));
    }

    [Theory]
    [InlineData(10021, 1)]
    [InlineData(20011, 0)]
    public void ACardsVideoIsHeardOnlyIfItsRowSaysSoAndTheMusicMakesWay(int card, int sounds)
    {
        using GameRun game = Collecting((card, Server.CardGrade.R));
        game.OpenCloserLook(card);
        game.AgreeToDownload();
        CardPortraitPopup portrait = game.WaitForPopup<CardPortraitPopup>();
        // Whatever sounds already run are the baseline; the video may add one to them, or none for
        // a card without sound.
        int plays = MiniAudioCS.GetPlayCount();
        // The video ends in two ways: it runs out, and the portrait is left in the middle of it.
        // Both must stop the sound and bring the music back.
        foreach (Action end in (Action[])[() => game.WaitUntil(() => game.CanTouch("BtnPlayVideo"), "The video's end", 8), game.Back])
        {
            game.Touch("BtnPlayVideo");
            game.Wait(1);
            Assert.Equal((true, plays + sounds, 0.1f), (portrait.IsVideoPlaying, MiniAudioCS.GetPlayCount(), GameRun.MusicVolume));
            end();
            game.Settle(1.5);
            Assert.Equal(plays, MiniAudioCS.GetPlayCount());
            // A range, because the volume climbs back gradually and is read after a pause.
            Assert.InRange(GameRun.MusicVolume, 0.66f, 0.7f);
        }

        game.WaitForPopup<CardInfoPopup>();
        // No video file may remain in the folder once the portrait is closed.
        Assert.Empty(Directory.GetFiles(Content.AssetControl.PATH_FOLDER_VIDEO_CARD, "*.mp4"));
    }

    [Fact]
    public void TheBadgesOfPacksLeadToTheStoreAndBackAndOthersLeadNowhere()
    {
        using var game = GameRun.Seasoned();
        game.OpenBook();
        game.Touch("TabGroups");
        List<CardBookControl.ThemeItem> themes = game.OpenBookPage(1).Shown.group.ThemeList;
        // A row's place in the list, looked up by theme code, so that the test doesn't depend on
        // the order of the themes.
        string RowOf(int theme) => $"Themes/{themes.FindIndex(one => one.Data.Code == theme)}";

        game.ScrollTo($"{RowOf(106)}/Badge1", "Themes/Scroller");
        game.Go($"{RowOf(106)}/Badge1");
        Assert.Equal("Store 2000", GameRun.Whereabouts);
        Back(game);

        // Scrolled into view first; otherwise the badge might be untouchable merely because it is
        // off the screen.
        game.ScrollTo($"{RowOf(107)}/Slot0", "Themes/Scroller");
        Assert.False(game.CanTouch($"{RowOf(107)}/Badge0"));
    }

    [Fact]
    public void ALockedVideoSaysWhyAHalfOneIsRefusedAndABrokenPictureLeavesThePlainCard()
    {
        using GameRun game = Collecting((20011, Server.CardGrade.S), (20012, Server.CardGrade.S), (60013, Server.CardGrade.S));
        game.OpenCloserLook(20011);
        game.AgreeToDownload();
        CardPortraitPopup portrait = game.WaitForPopup<CardPortraitPopup>();
        game.Touch("BtnPlayVideo");
        // The touch is answered with the card's own text about its video, and nothing plays.
        game.WaitFor(CardControl.Find(20011)!.ZoomUpCardVideoDes);
        Assert.False(portrait.IsVideoPlaying);
        for (int popups = 0; popups < 3; popups++)
            Back(game);

        CardData row = Storage<int, CardData>.Find(20012)!;
        // Points the row at a picture that doesn't exist. The card is read after this change, and
        // the portrait is opened directly with the plain large card as its view.
        row.zoomUpCardImage = row.zoomUpCardImage!.Replace("zoom", "gone");
        CardControl.Data zoomed = CardControl.Find(20012)!;
        CardPortraitAssist.Open(zoomed, ViewControl.SetCardLarge(zoomed, CardGrade.S, 0), completeCallback: null, isMe: true);
        game.WaitForPopup<CardPortraitPopup>();
        game.Settle();
        // Exactly one absence is noted, and it names the missing picture.
        Assert.Contains("20012-gone", Assert.Single(Absences.Take()));
        game.Touch("BtnOk");
        Back(game);

        game.OpenBookPage(6);
        game.TouchBookCard(60013);
        game.Touch("Info/Card");
        game.AgreeToDownload();
        // Here the refusal comes after the download was agreed to, and leads back to the card's
        // info.
        game.WaitFor(LocalePopupControl.Find(PopupCodes.CARD_ZOOM_RESOURCE_ERROR_NEED_PREVIEW)!.GetMessage(0)!);
        game.Touch("BtnOk");
        game.WaitForPopup<CardInfoPopup>();
    }
}
