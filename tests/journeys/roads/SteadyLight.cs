/*
 * Walks the game through its screens and popups and films single transitions for flashes and
 * jumps. Each test starts a GameRun, binds a LightMeter to it, passes named actions to Film and
 * ends with AssertSteady. What stands inside the action is filmed; the steps between films only
 * bring the game to the next starting point. A film therefore begins on the screen that the step
 * before it has left, and the order of steps can't be changed freely.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Engine;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

/// <summary>On no way from one screen to another does anything flash, blink or jump.</summary>
public sealed class SteadyLight
{
    const int Saturn = 101, FirstSong = 201, CardInSpace = 60011;
    const short Diamonds = 3000, Packages = 100;

    [Fact]
    public void AroundTheLobby()
    {
        using var game = GameRun.Seasoned();
        using var meter = new LightMeter(game);
        meter.Film("the cards", () => game.OpenInventory());
        meter.Film("one card", () => game.TouchCard(static _ => true));
        meter.Film("its upgrade", () => game.Touch("BtnIntensify"));
        meter.Film("the lobby, from the cards", game.BackToLobby);
        meter.Film("the card book", game.OpenBook);
        meter.Film("the live book", () =>
        {
            // The wait belongs to the film, so that the time until the live book is there is
            // filmed as well, not just the touch.
            game.Touch("BtnLiveBook");
            game.WaitForLiveBook();
        });
        meter.Film("a live card", () => game.OpenLiveCard(1));
        meter.Film("its viewer", () => game.ViewLiveCard());
        meter.Film("the live book, from a card", game.Back);
        meter.Film("the lobby, from the books", game.BackToLobby);
        meter.Film("the help", () => game.Go("BtnHelp"));
        meter.Film("the lobby, from the help", game.BackToLobby);
        // Asking for the card stays outside the film, which starts with the consent to the
        // download and ends in the card's own scene.
        game.OpenCloserLook(CardInSpace);
        meter.Film("a card in space", () =>
        {
            game.AgreeToDownload();
            game.WaitFor(SceneControl.SCENE_TYPE.CardDetail);
        });
        meter.Film("the card book, from a card in space", () =>
        {
            game.Back();
            game.WaitForBook();
        });
        meter.AssertSteady();
    }

    [Fact]
    public void FromTheLogosToTheLobby()
    {
        using var game = GameRun.Seasoned();
        using var meter = new LightMeter(game);
        // A seasoned game is sent back to its logos first, so that the film starts there.
        game.RestartToLogos();
        meter.Film("the lobby, from the logos", () => game.ReachLobby());
        // The button is a switch: this touch hides the personal area and the next one brings it
        // back, so the two films cover both directions.
        meter.Film("the lobby without the personal area", () => game.Touch("BtnEffect"));
        meter.Film("the personal area", () => game.Touch("BtnEffect"));
        meter.Film("the star league's songs", game.OpenStarLeagueSongs);
        meter.Film("the lobby, from the star league's songs", game.BackToLobby);
        game.ComeBackAfter(TimeSpan.FromDays(1));
        game.ReachPopup<AttendancePopup>();
        // The film runs over the closing of the calendar and of whatever follows it, until the
        // offers have the focus.
        meter.Film("the day's offers, from the calendar", () =>
            game.ClosePopupsUntil(static () => Popup.Focused is PopupListStorePopup));

        // On a Monday the last week's results come first.
        game.ComeBackAfter(TimeSpan.FromDays(4));
        // The one day above and these four add up to five; changing either span moves the weekday
        // on which this popup depends.
        game.ReachPopup<StarLeagueRankingPopup>();
        meter.Film("the calendar, from the star league's results", () => game.ReachPopup<AttendancePopup>());
        meter.AssertSteady();
    }

    /// <summary>
    /// Follows a first start in its fixed order: group, background, equipment, a pack of cards, new
    /// grades, the lobby and a first song. A step that is left out keeps the later popups from
    /// coming.
    /// </summary>
    [Fact]
    public void AsANewcomer()
    {
        using var game = GameRun.FirstStart();
        using var meter = new LightMeter(game);
        game.ReachGroupChoice();
        game.Touch("2");
        game.WaitForPopup<ChangeProfileNewPopup>();
        game.Settle();
        meter.Film("the first backgrounds", () => game.Touch("0"));
        // The name is the same as in the film, but it is now touched on the screen to which the
        // film has led, and this touch goes on to the equipment.
        game.Touch("0");
        game.WaitForPopup<ProfileEquipmentPopup>();
        game.Touch("BtnOk");
        CardGetPopup cards = game.WaitForPopup<CardGetPopup>();
        // An open popup is not enough: its button may not take a touch yet, so the wait is for the
        // button.
        game.WaitUntil(() => game.CanTouch("BtnOpen"), "The pack");
        game.Touch("BtnOpen");
        game.WaitUntil(() => game.CanTouch("BtnOk"), "The first ten cards");
        game.Settle();
        meter.Film("the next cards", () => game.Touch("BtnOk"));
        // The touch must turn to the next cards within the same popup. If it had closed the popup,
        // the film would have shown another transition.
        Assert.True(cards.IsOpened);
        game.Touch("BtnOk");
        game.Settle();
        // Takes the emblems of just those groups whose page has a new grade. They must be gone
        // before the popup opens, so that the film shows them arriving late.
        LoadSlowly(game, from page in CardBookControl.MyInfo!.Pages where page.IsGradeup select page.Group.EmblemImagePath);

        // The lobby is about as bright as these popups, so only what they don't cover tells whether it flashes up.
        meter.Film("the card book's new grades", () =>
        {
            game.Touch("BtnOk");
            game.WaitForPopup<GradeUpPopup>();
        }, TopViewControl.Instance!.topView!.profile!.Object);
        // The slow downloads were meant for the film of the grades, so the server is set back
        // before the song.
        game.Server.Behave();
        game.ReachLobby();
        game.StartSong(FirstSong);
        game.PlaySong();
        game.WaitForResult();
        // The type is part of the condition, because a CardGetPopup with other contents must be
        // closed like the rest and not end the loop.
        game.ClosePopupsUntil(static () =>
            Popup.Focused is CardGetPopup { Shown.itemType: CardGetPopup.TYPE.CardRefresh });
        game.WaitUntil(() => game.CanTouch("BtnOpen"), "The song's card");
        game.Touch("BtnOpen");
        game.WaitUntil(() => game.CanTouch("BtnOk"), "The song's card, open");
        // The button is touched twice: this first touch only prepares the second, which is filmed
        // and leads to the pay.
        game.Touch("BtnOk");
        game.Settle();
        meter.Film("the pay, from the song's card", () => game.Touch("BtnOk"));
        meter.AssertSteady();
    }

    [Fact]
    public void IntoANewAccount()
    {
        using var game = GameRun.Seasoned();
        using var meter = new LightMeter(game);
        // Linking stops once the account popup is in front, as its forms are filled in step by
        // step below.
        game.Link(TitleLoginPopup.LOGIN_INDEX.QuorvaAccount, until: static () => Sight.FrontPopup is QuorvaAccountPopup);
        game.Touch("BtnCreate");
        game.Touch("AgreePolicy");
        game.Touch("BtnContinue");
        // Each inner array holds the fields of one page in their order: first the ID and the
        // password twice, then the address twice. Continue follows each page, so it is touched two
        // times here.
        foreach (string[] page in (string[][])
            [[GameRun.AccountId, game.AccountPassword, game.AccountPassword], [GameRun.MemberAddress, GameRun.MemberAddress]])
        {
            game.Fill(page);
            game.Touch("BtnContinue");
        }

        game.WaitFor(LocaleCodes.QUORVA_ACCOUNT_VEFIRY_EMAIL_CODE_CONTENT);
        game.Fill(GameRun.MailedCode);
        // Done after the code is filled in and before Continue, so that the picture of the welcome
        // is missing when its popup opens.
        LoadSlowly(game, [ExtraResourceControl.FindPath(ExtraResourceCodes.QUORVA_ACCOUNT_JOIN_COMPLETE)!]);
        meter.Film("the welcome to a new account", () =>
        {
            game.Touch("BtnContinue");
            game.WaitForPopup<QuorvaAccountJonCompletePopup>();
        });
        meter.AssertSteady();
    }

    /// <summary>The device no longer has these pictures, and all downloads now take a tenth of a second longer.</summary>
    static void LoadSlowly(GameRun game, IEnumerable<WWWFile.DownloadPath> pictures)
    {
        foreach (WWWFile.DownloadPath picture in pictures)
        {
            // Both the file and the copy in memory have to go, as either could supply the picture
            // without a download. File.Delete passes over a file that doesn't exist.
            File.Delete(Path.Combine(AppPaths.Persistent, picture.FilePath!));
            WWWFile.RemoveRamCache(picture.Url);
        }

        // The delay stays on after this method returns, so a test that goes on to other screens
        // has to lift it itself.
        game.Server.SilenceMedia(0.1);
    }

    [Fact]
    public void ThroughASong()
    {
        using var game = GameRun.Seasoned();
        using var meter = new LightMeter(game);
        meter.Film("the songs", game.OpenSongs);
        game.ChooseSong(Saturn);
        game.Touch(game.SongRow(Saturn).detail);
        game.Touch("Backstage");
        game.ViewSongContent("The chorus, danced");
        game.Settle();
        // Goes from the video to the extras. The next step back, which isn't filmed, leaves the
        // extras so that the records can be touched.
        meter.Film("the song's extras, from a video", game.Back);
        game.Back();
        meter.Film("the records", () => game.Touch("BtnRecord"));
        meter.Film("the songs, from the records", game.Back);
        meter.Film("the loading screen", () =>
        {
            game.Touch("BtnStart");
            game.WaitForLoading();
        });
        meter.Film("the song", game.WaitForSong);
        // Stops at a combo of 21, the first above 20, while the song is still running, so that the
        // back key opens a pause.
        game.PlaySong(until: () => game.Track.ComboCount > 20);
        meter.Film("a pause", game.Back);
        meter.Film("the question before leaving the song", () => game.Touch("lobby"));
        meter.Film("the pause, from that question", () => game.Touch("stay"));
        // Ends the pause that the answer "stay" has led back to; only then can the rest of the
        // song be played.
        game.Back();
        game.PlaySong();
        meter.Film("the result", () => game.WaitForResult());
        meter.Film("the result's end", () => game.PassResult());
        game.Touch("BtnShare");
        game.WaitForPopup<ResultSharePopup>();
        game.Settle();
        meter.Film("the result, from its sharing", game.Back);
        meter.Film("the result's last popup", () =>
        {
            game.Touch("BtnSelectMusic");
            // The popup counts only once it is open, so the film doesn't end while it is still
            // appearing.
            game.ClosePopupsUntil(static () => Popup.Focused is GiveHeadphonePopup { IsOpened: true });
        });
        // The same gift stands twice in the reply, which gives two popups in a row: one for each
        // of the next two films. The reply must be set before the touch that asks for it.
        var gift = new { senderID = LeagueControl.Find(1)!.User!.ObjectID, quantity = 1 };
        game.Server.Pretend("LeagueWeekly.takeLeagueGiftAll", new[] { gift, gift });
        meter.Film("a member's headphone", () =>
        {
            game.Touch("BtnOk");
            game.WaitForPopup<TakeHeadphonePopup>();
        });
        meter.Film("another member's headphone", () => game.Touch("BtnOk"));
        meter.Film("the songs, from a member's headphone", () =>
        {
            game.Touch("BtnOk");
            game.WaitForSongs();
        });
        meter.Film("the lobby, from the songs", game.BackToLobby);
        meter.AssertSteady();
    }

    [Fact]
    public void ThroughABattle()
    {
        using var game = GameRun.Seasoned();
        using var meter = new LightMeter(game);
        game.SearchBattle();
        meter.Film("a battle's loading screen", () => game.WaitFor(SceneControl.SCENE_TYPE.MusicBattleLoading));
        meter.Film("a battle", game.WaitForSong);
        game.PlaySong();
        // Ends in the WaitDone state, from which the next film skips on to the rewards.
        meter.Film("a battle's result", () => game.WaitForBattleResult(MusicBattleResultScene.STATE.WaitDone));
        meter.Film("a battle's rewards", () =>
        {
            game.Touch("BtnSkipA");
            game.PassBattleResult();
        });
        meter.Film("the lobby, from a battle", () =>
        {
            game.Touch("BtnLobby");
            game.ClosePopupsUntil(static () => GameRun.IsIn(SceneControl.SCENE_TYPE.Lobby));
        });
        meter.AssertSteady();
    }

    [Fact]
    public void FromPopupToPopup()
    {
        using var game = GameRun.Seasoned();
        using var meter = new LightMeter(game);
        meter.Film("the store", () => game.OpenStore());
        meter.Film("a web page", () =>
        {
            game.Touch("BtnProbability");
            // The page is painted while the film is still running, so that its colour is part of
            // what is filmed.
            game.WaitForPage().Paint(Palette.Paper);
        });
        meter.Film("the store, from a web page", game.Back);
        meter.Film("another page of the store", () => game.TouchStoreMenu(Diamonds));
        // The last argument is evaluated before the film starts, so the store must already be the
        // focused popup here and contain a folding menu.
        meter.Film("another menu of the store", () => game.TouchStoreMenu(Packages),
            Popup.Focused!.Object.GetInTree<FoldingMenu>()!.Object);
        meter.Film("a purchase", () => game.Touch(World.FindAll<StoreItem>().First(static item => item.IsLive).storebutton));
        meter.Film("the store, from a purchase", game.Back);
        meter.Film("the lobby, from the store", game.Back);
        game.Touch("BtnBackgrounds");
        game.OpenBackground("Tidekin in the Deep");
        game.Settle();
        meter.Film("the backgrounds, from one of them", game.Back);
        meter.Film("the lobby, from the backgrounds", game.Back);
        meter.Film("the star league's rewards", () => game.Go("BtnStarRewardInfo"));
        meter.Film("the lobby, from the star league's rewards", game.Back);
        meter.Film("the info card", () => game.OpenInfoCard());
        meter.Film("its edit screen", () => game.Touch("BtnEdit"));
        meter.Film("the info card, from its edit screen", game.Back);
        game.Touch("BtnShare");
        InfoCaptureSharePopup sharing = game.WaitForPopup<InfoCaptureSharePopup>();
        game.Settle();
        // Kept before going back, because the picture is still to be checked when its popup has
        // gone.
        Texture shared = sharing.Chosen!;
        meter.Film("the info card, from its sharing", () =>
        {
            game.Back();
            // Checked inside the film, right after the back key: the picture has to outlive that
            // moment, or the closing popup would show a gap. After the film it must be unloaded.
            Assert.False(shared.IsUnloaded, "The picture has gone before its popup");
        });
        Assert.True(shared.IsUnloaded);
        meter.Film("its help", () => game.Touch("BtnHelp"));
        meter.Film("the info card, from its help", game.Back);
        meter.Film("the lobby, from the info card", game.Back);
        game.Go("BtnMission", "BtnHelp");
        meter.Film("the missions, from their help", game.Back);
        meter.Film("another page of the missions", () => game.Touch("TabEvent"));
        meter.Film("the lobby, from the missions", game.Back);
        meter.Film("the settings", () => game.Go("BtnMore", "Settings"));
        meter.Film("the languages", () => game.Touch("BtnLanguage"));
        meter.Film("the settings, from the languages", game.Back);
        meter.Film("the lobby, from the settings", game.Back);
        meter.AssertSteady();
    }
}
