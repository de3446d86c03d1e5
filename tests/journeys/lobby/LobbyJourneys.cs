/*
 * Drives the lobby and what opens from it in a running game: the background store, the info card
 * with its search and picture editor, the news, the area's settings and the calls made on entry.
 * Each test starts a GameRun of its own, in some cases after preparing the account on the server,
 * touches objects by name, and waits for a popup, scene or text before it asserts. Results are
 * read from static controls that hold the state of the current run, so a run is disposed of before
 * another begins. Where something must be kept, the test restarts the game or asks the server as
 * well.
 */
using System.Text.Json.Nodes;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Engine;
using Glimmerix.Events;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Stores;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Tests;

public sealed class LobbyJourneys
{
    /// <summary>
    /// Read anew at each use, so it follows the tab, filter and sorting touched last. The order
    /// counts in the comparisons.
    /// </summary>
    static int[] Listed => [.. MyLobbyControl.DataList.Select(static product => product.LobbyBgID)];

    [Fact]
    public void TheStoreFiltersBackgroundsAndASaleThatStartsShowsUp()
    {
        using var game = GameRun.Seasoned();
        // The mark has to be on at the start, or its absence at the end would prove nothing.
        Assert.True(GameControl.MyLobbyNewMark);
        game.Touch("BtnBackgrounds");
        game.Touch("TabLimited");
        Assert.Equal([10, 12], Listed);
        game.Touch("TabEvent");
        Assert.Equal([13, 14, 15, 8], Listed);
        game.Touch("TabNormal");
        game.Touch("BtnSort");
        game.Touch("SortNotHave");
        Assert.Equal([4, 6], Listed);
        // The same choice again must still close the menu, so SortHave can't be found until
        // BtnSort opens it once more.
        game.Touch("BtnSort");
        game.Touch("SortNotHave");
        Assert.Empty(Sight.Find("SortHave"));
        game.Touch("BtnSort");
        game.Touch("SortHave");
        // The group is chosen on top of the tab and SortHave, which leaves a single background.
        game.Touch("BtnGroup");
        game.Touch("Halvora");
        game.Touch("Halvora Day");
        game.WaitForPopup<MyLobbyStorePopup>();
        Assert.Equal([9], Listed);

        // The sale is taken from the hidden ones and set to begin two seconds from now, so the
        // open store has to notice it by the clock. The pattern fixes only the first two entries:
        // 12 now stands before 10, the reverse of the limited tab above.
        LobbyBgStoreDataControl.Data tonights = LobbyBgStoreDataControl.HideList.Find(static sale => sale.LobbyBgID == 12)!;
        tonights.model.timeStartAt = TimeControl.CurrentTimeMs + 2000;
        game.WaitUntil(static () => Listed is [12, 10, ..], "The new sale");
        // Both must be false: a sale that appears before the player's eyes isn't marked as new,
        // and the mark from the start is gone.
        Assert.False(MyLobbyControl.GetNewItem(tonights.Code) || GameControl.MyLobbyNewMark);
    }

    [Fact]
    public void AfterTheTurnOfAnEventTheBackgroundsAreListedAsAfterARestart()
    {
        using var game = GameRun.Seasoned();
        // The turn is the earliest end among the sales that belong to an event. Sales without a
        // positive EventManagementID are left out.
        long end = LobbyBgStoreDataControl.DisplayList.Values
            .Where(static sale => sale.EventManagementID > 0).Min(static sale => sale.EndAt);
        // The player returns shortly before the end, so that the turn happens in a running game
        // and not during its start.
        game.ComeBackJustBefore(TimeControl.UnixMsToDateTime(end), 60);
        game.ReachLobby();
        game.WaitPast(TimeControl.UnixMsToDateTime(end));
        // What the running game shows after the turn is compared with what a restart builds from
        // scratch.
        short[] turned = Seen();
        game.Restart();
        Assert.Equal(Seen(), turned);

        // Goes by the rows on the screen instead of DataList, so a list that is right in memory
        // but wasn't redrawn is noticed too. It ends in the lobby, where the next call has to
        // begin.
        short[] Seen()
        {
            game.Touch("BtnBackgrounds");
            List<short> seen = [];
            foreach (string tab in (string[])["TabLimited", "TabEvent"])
            {
                game.Touch(tab);
                // The rows are read only once the tab has settled, as they could otherwise still
                // be those of the tab before.
                game.Settle();
                seen.AddRange(Popup.Focused!.Object.GetAllInTree<MyLobbyBgStroreItem>()
                    .Where(static item => item.Object.IsActiveInTree).Select(static item => item.GetParam().product!.Code));
            }

            game.BackToLobby();
            return [.. seen];
        }
    }

    [Fact]
    public void OneToFiveBackgroundsHangInTheLobbyAndOneIsTheFavourite()
    {
        // The account owns 4, 5 and 6 besides what it had, and only background 1 hangs. The
        // counting below rests on this.
        using var game = GameRun.Seasoned(static call =>
        {
            foreach (int code in (int[])[4, 5, 6])
                Server.Backgrounds.Add(call, code);
            Server.Backgrounds.ShowOnly(call, 1);
        });
        game.Touch("BtnBackgrounds");
        // It is the only one that hangs, so taking it down is refused: the lobby must keep at
        // least one.
        Press("The City Waits", MYLOBBY_BG_NOMORE_UNEQUIP_TOAST);
        foreach (string group in (string[])["Lumivane", "Tidekin", "Plumwick", "Oktavel"])
            Press(group + " on Stage", MYLOBBY_BG_EQUIP_TOAST);
        // Now 1 + 4 = 5 hang, so a sixth is refused. Afterwards The City Waits may come down,
        // because four others remain.
        Press("Sevenfig on Stage", MYLOBBY_BG_NOMORE_EQUIP_TOAST);
        Press("The City Waits", MYLOBBY_BG_UNEQUIP_TOAST);

        MyLobbyStoreDetailPopup detail = game.OpenBackground("Sevenfig on Stage");
        game.Touch("Favorite");
        game.WaitFor(NEW_INFO_POP_EQUIP_REPRESENT_MESSAGE);
        Assert.True(detail.leaderBGIcon.Active);

        game.Restart();
        // Sorted, because only membership matters here and not the sequence of the slide. The
        // favourite is 6, which isn't among the four that hang: choosing a favourite doesn't put
        // it up, and needs no free place.
        Assert.Equal([2, 3, 4, 5], UserControl.MyLobbySlide.Order());
        Assert.Equal((4, 6), (MyLobbyControl.MyEquipBGList.Count, UserControl.LeaderBackground));

        // Opens a background from the store's list and touches BtnBuy, which for an owned one puts
        // it up or takes it down. The toast tells which of these happened or was refused. The
        // store has to be in front before the call and is in front again after it.
        void Press(string background, int toast)
        {
            game.OpenBackground(background);
            game.Touch("BtnBuy");
            game.WaitFor(toast);
            game.Settle();
            // The picture behind the popup must be one that hangs, even right after the one on
            // view was taken down.
            Assert.Contains(
                ((LobbyView)SceneControl.SceneInstance!.SceneViewComponent!).MyLobbyView.myBgImage.Texture, MyLobbyControl.MyEquipBGList);
            game.Touch("BtnX");
            game.Settle();
            // The row of the same background must still be active once the detail closes, so the
            // list hasn't lost its place.
            Assert.Contains(
                Popup.Focused!.Object.GetAllInTree<MyLobbyBgStroreItem>().Where(static item => item.Object.IsActiveInTree),
                item => LobbyBgDataControl.Find(item.GetParam().product!.LobbyBgID)!.model.analyticsData == background);
        }
    }

    [Fact]
    public void ABackgroundThatIsBoughtOnTheWayToItsMoneyIsNoLongerOffered()
    {
        using var game = GameRun.NewPlayer();
        // A million is more than a new player has, so agreeing to the purchase leads to the store
        // instead of completing it.
        MyLobbyControl.FindBgStoreDataFromBgCode(4)!.model.price = 1e6;
        game.Touch("BtnBackgrounds");
        MyLobbyStoreDetailPopup detail = game.OpenBackground("Plumwick on Stage");
        game.Touch("BtnBuy");
        game.Agree<StoreBuyPopup>();
        game.WaitForStore();

        // It is also in a package.
        MyLobbyControl.AddMyLobbBgList(4);
        game.Back();
        // The same popup instance comes back to the front and must have looked at the ownership
        // again. A status remembered from before the detour would still offer a background that
        // the player has by now.
        game.WaitUntil(() => Popup.Focused == detail, "The background");
        Assert.Equal(MyLobbyStoreDetailPopup.BgStatus.Have, detail.isBgStatus);
    }

    [Fact]
    public void ABackgroundThatHasLeftTheGameIsTakenDown()
    {
        // Only 4 hangs, so once it is gone nothing is left and a standard background has to take
        // its place.
        using var game = GameRun.Seasoned(static call =>
        {
            Server.Backgrounds.Add(call, 4);
            Server.Backgrounds.ShowOnly(call, 4);
        });
        // The group is changed while the game runs. The way to the help scene and back makes the
        // player enter the lobby again, and the replacement is expected after that.
        LobbyBgDataControl.Find(4)!.model.groupID = Cards.InventoryControl.NotAvailableGroupCode;
        game.Touch("BtnHelp");
        game.WaitFor(SceneControl.SCENE_TYPE.Help);
        game.Touch("BtnBack");
        short standard = LobbyBgDataControl.DefaultBGData[0].Code;
        game.WaitUntil(() => UserControl.MyLobbySlide.SequenceEqual([standard]), "The first of everybody's backgrounds");
        // The server must have stored the replacement too, and not only the running game.
        Assert.Equal([standard], game.OnServer(static call => Server.Backgrounds.Shown(call.Database, call.Player)));
    }

    /// <summary>A refusal that nobody expects ends the busy overlay too, and leads back to the background.</summary>
    [Theory]
    [InlineData("Plumwick on Stage", 4, null)]
    [InlineData("Halvora by Night", 10, null)]
    [InlineData("Sevenfig on Stage", 6, null)]
    [InlineData("Nuviel on Stage", 7, null)]
    [InlineData("Pepperwisp on Stage", 11, null)]
    [InlineData("Plumwick on Stage", 4, ResponseCode.NOT_ENOUGH_RHYTHM_POINT)]
    [InlineData("Plumwick on Stage", 4, ResponseCode.LOBBYBG_NOT_EXIST)]
    public void ABackgroundIsBoughtWithEachKindOfMoney(string name, short code, ResponseCode? refusal)
    {
        using var game = GameRun.NewPlayer(static call => Server.Giving.Give(call, "", new Server.Reward(Server.Goods.FreeQuorvaCoin, 20)));
        // Replaces the server's answer to the purchase alone, so the case runs normally up to the
        // payment and fails there. With null the server decides for itself.
        if (refusal is { } answer)
            game.Server.Answer("Store.buyLobbyBgItem", answer);
        game.Touch("BtnBackgrounds");
        MyLobbyStoreDetailPopup detail = game.OpenBackground(name);
        Assert.Equal("Buy", detail.btnBuy.Text);
        game.Touch("BtnBuy");
        game.WaitForPopup<StoreBuyPopup>();
        // Closes whatever the purchase or its refusal puts in front, until the detail can be
        // touched again. An overlay that stayed would keep BtnBuy out of reach and so fail the
        // test here.
        game.ClosePopupsUntil(() => Popup.Focused == detail && game.CanTouch("BtnBuy"));

        // Both sides are asked. For background 4 with NOT_ENOUGH_RHYTHM_POINT, the popup must say
        // NotHave and the server's list must lack 4; without a refusal, Have and a list with 4.
        // The purses must agree in either case.
        Assert.Equal(refusal is null ? MyLobbyStoreDetailPopup.BgStatus.Have : MyLobbyStoreDetailPopup.BgStatus.NotHave, detail.isBgStatus);
        Assert.Equal(refusal is null, game.OnServer(call => Server.Backgrounds.Of(call).Contains(code)));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void ThePassesBackgroundLeadsToThePass()
    {
        using var game = GameRun.NewPlayer();
        game.Touch("BtnBackgrounds");
        game.OpenBackground("Tidekin in the Deep");
        game.Touch(MYLOBBY_BG_STORE_EVENT_GO);
        game.WaitForPopup<Pass.StarPassPopup>();
        // Closing the pass must lead to the lobby and not back to the store that it was opened
        // from.
        game.Touch("BtnX");
        game.WaitUntil(() => game.CanTouch("BtnReady"), "The lobby");
    }

    [Fact]
    public void AnEventsBackgroundLeadsToItsMissions()
    {
        using var game = GameRun.Seasoned();
        game.Touch("BtnBackgrounds");
        game.OpenBackground("Plumwick by Lantern");
        game.Touch(MYLOBBY_BG_STORE_EVENT_GO);
        game.WaitForPopup<Rewards.MissionEventDetailPopup>();
        game.Touch("BtnX");
        game.WaitUntil(() => game.CanTouch("BtnReady"), "The lobby");

        // From the info card, this leads to the lobby as well.
        game.OpenSongs();
        // The store is reached from the song list this time, through the card's editor, so the
        // road back differs from the one above.
        game.OpenInfoCard();
        game.Touch("BtnEdit");
        game.Touch("BtnBGEdit");
        game.BackToStore();
        // The menu is looked up from a sale that belongs to an event, so the test doesn't depend
        // on a fixed menu number.
        game.TouchStoreMenu(LobbyBgStoreDataControl.DisplayList.Values.First(static sale => sale.EventManagementID > 0).StoreMenuID);
        game.OpenBackground("Plumwick by Lantern");
        game.Touch(MYLOBBY_BG_STORE_EVENT_GO);
        // The scene has to change before the missions open, because the card was opened outside
        // the lobby.
        game.WaitFor(SceneControl.SCENE_TYPE.Lobby);
        game.WaitForPopup<Rewards.MissionEventDetailPopup>();
        game.Touch("BtnX");
        game.WaitUntil(() => game.CanTouch("BtnReady"), "The lobby");
    }

    [Fact]
    public void APictureIsBoughtAndWornAndTheCardIsColouredAndKept()
    {
        using var game = GameRun.Seasoned();
        long points = UserControl.RhythmPoint;
        game.OpenInfoCard();
        game.OpenPictures("Lumivane");
        game.WaitFor("05.14.");

        // A picture that isn't for sale names the event that gives it.
        game.TouchPicture(1901);
        game.WaitFor("First Light");
        game.Go("BtnOk");
        game.TouchPicture(1903);
        game.Touch("BtnOk");
        game.WaitUntil(static () => UserControl.IsOwnProfile(1903), "The picture");
        game.ClosePopupsUntil(static () => Popup.Focused is EditPopup);
        game.Touch("BtnStatusEdit");
        game.Touch("Field");
        game.Type(" Always.");
        game.Touch("BtnOk");
        game.WaitForPopup<EditPopup>();
        game.Touch("BtnColorEdit");
        // The colour popup must show the message as it was just changed, so it is read from
        // UserControl only now.
        game.WaitFor(UserControl.StatusMessage);
        game.Touch("b0246e");
        // A second touch on the chosen swatch must not switch it off, nor leave two of them on.
        game.Touch("b0246e");
        Assert.Single(((ChangeInfoPopupColorPopup)Popup.Focused!).top.Swatches, static swatch => swatch.IsOn);
        // Silence first, so that the count after the next touch covers that touch alone. It must
        // be one: a button that played its sound twice would give two.
        SoundFx.StopAll();
        game.Touch("BtnOk");
        Assert.Equal(1, MiniAudioCS.StopOneshotPlayings());
        game.WaitForPopup<EditPopup>();
        game.AssertInStepWithServer();

        game.Restart();
        // The restart shows that all of it was kept. The points are 5000 down, the price of the
        // picture paid once; the message and the colour took none.
        Assert.Equal((1903, points - 5000, "b0246e"), (UserControl.ProfileCode, UserControl.RhythmPoint, UserControl.InfoPopupTopColor));
    }

    [Fact]
    public void TheInfoCardLeadsToAnotherPlayerToTheBookAndToTheInventory()
    {
        using var game = GameRun.Seasoned();
        game.OpenBook();
        game.Touch("BtnInventory");
        game.WaitFor(SceneControl.SCENE_TYPE.Inventory);
        game.Settle();
        game.OpenInfoCard();
        // The player's own number tells the two cards apart: it must be seen on the first and
        // missing on Moonpetal's.
        string number = $"OID: {UserControl.ObjectID}";
        game.WaitFor(number);
        game.Touch("BtnSearch");
        game.Touch("Field");
        game.Type("petal");
        game.Touch("BtnOk");
        game.Touch("Moonpetal");
        game.WaitFor("Moonpetal's profile");
        Assert.False(game.Shows(number));
        game.Touch("BtnX");
        game.WaitForPopup<InfoUserSearchPopup>();
        // The first touch closes the search, the second the player's own card beneath it.
        game.Touch("BtnX");
        game.Touch("BtnX");
        game.Touch("BtnBack");
        game.WaitForBook();
        // Another player's card was open in between. The book must be back on the player's own
        // data, as the very same object and not an equal one.
        Assert.Same(CardBookControl.MyInfo, CardBookControl.SharedInfo);
        game.Touch("BtnBack");
        game.WaitFor(SceneControl.SCENE_TYPE.Lobby);
        game.Settle();
        game.OpenInfoCard();
        game.Touch("BtnCardbook");
        game.WaitFor(SceneControl.SCENE_TYPE.CardBook);
        game.Settle();
        // Back may have to leave pages of the book before it leaves the book itself, so it is
        // pressed up to three times until a popup shows. As the book was opened from the card, the
        // card is what must return.
        for (int pages = 0; pages < 3 && Popup.Focused is null; pages++)
        {
            game.Back();
            game.Settle();
        }

        game.WaitForPopup<InfoPopup>();
        game.Touch("BtnEdit");
        game.Touch("BtnCardAndThemeEdit");
        game.WaitFor(SceneControl.SCENE_TYPE.Inventory);
        game.Settle();
        // Unlike the book, the inventory that was opened from the card's editor leads to the
        // lobby.
        game.Back();
        game.WaitFor(SceneControl.SCENE_TYPE.Lobby);

        // The game restarts while a card has led to the book. After that, the book is opened from the lobby and leads straight back.
        game.OpenInfoCard();
        game.Touch("BtnCardbook");
        game.WaitForBook();
        SystemControl.Reset();
        game.ReachLobby();
        game.OpenBook();
        game.Back();
        game.Settle();
        // If the reset had kept the way back to the card, an InfoPopup would be open here, so the
        // popup is compared along with the scene.
        Assert.Equal((SceneControl.SCENE_TYPE.Lobby, null), (SceneControl.SceneId, Popup.Focused));
    }

    [Fact]
    public void ASearchPutsTheExactNameFirstAndKeepsTheServersOrder()
    {
        using var game = GameRun.Seasoned();
        game.OpenInfoCard();
        game.Touch("BtnSearch");
        // Three made-up players with the numbers 900, 901 and 902 replace the server's answer. The
        // exact name is second, so it has to move.
        game.Server.Pretend("Account.searchUser",
            ((string[])["xAbc", "Abc", "Abcd"]).Select(static (nickname, number) => new { objectID = 900 + number, nickname }));
        game.Touch("Field");
        game.Type("Abc");
        game.Touch("BtnOk");
        game.WaitFor("Abcd");
        // Only Abc moves to the front, while xAbc stays before Abcd as the server sent them.
        // Sorting by name would give Abc, Abcd, xAbc instead.
        Assert.Equal(["Abc", "xAbc", "Abcd"], game.WaitForPopup<InfoUserSearchPopup>().list.Items
            .Select(static row => row.GetInTree<NickName>()!.nickNameInfo.nickname[0].Text));
    }

    [Fact]
    public void TheNewsAreSwipedAndOneOpensThePosters()
    {
        using var game = GameRun.Seasoned();
        Rect banner = Sight.AreaOf(World.FindAll<LobbyNewsView>().Single().Object);
        // The finger goes from 35 % of the width right of the middle to 35 % left of it, which is
        // 70 % of the banner without leaving it.
        System.Numerics.Vector2 middle = (banner.Min + banner.Max) / 2, swipe = new(banner.Width * 0.35f, 0);
        game.Drag(middle + swipe, middle - swipe);
        game.Wait(0.5);
        game.Touch(middle);
        game.WaitForPopup<Events.EventBannersPopup>();
    }

    [Fact]
    public void BesideAWidePopupNothingIsLeftOfTheStage()
    {
        using var game = GameRun.Seasoned();
        CanvasGroup stage = SceneControl.SceneInstance!.SceneViewComponent!.scenery!.Get<CanvasGroup>()!;
        // The number is the opacity of the stage while the popup is open: the lobby settings leave
        // it visible, the wide event banners hide it. Touches are kept from it in both cases, and
        // closing must restore both values.
        foreach ((string button, float left) in new[] { ("BtnLobbySettings", 1f), ("BtnEventBanner", 0f) })
        {
            game.Touch(button);
            game.Settle();
            Assert.Equal((left, false), (stage.Alpha, stage.BlocksTouches));
            game.Back();
            game.Settle();
            Assert.Equal((1, true), (stage.Alpha, stage.BlocksTouches));
        }
    }

    [Fact]
    public void TheAreasSettingsAreKeptAfterOkAndTheLobbyAlwaysOpensWithTheArea()
    {
        using var game = GameRun.Seasoned();
        // Cancel comes first, to be checked against the untouched values 0 and 1. After OK has
        // stored 1 and 0, the same touches would change nothing, and Cancel couldn't be told from
        // OK.
        foreach ((string button, int type, int emblem) in new[] { ("BtnCancel", 0, 1), ("BtnOk", 1, 0) })
        {
            game.Touch("BtnLobbySettings");
            game.Touch("LobbyType1");
            game.Touch("Emblem0");
            game.Touch(button);
            Assert.Equal((type, emblem), (GameControl.MyLobbyTypeState, GameControl.MyLobbyEmblemState));
        }

        // An older version stored this for the other choice.
        UserControl.Prefs.SetInt("akdlfhqlrhwjd", 2);
        // A stored 2 has to be read as 0 and not handed on as it is.
        Assert.Equal(0, GameControl.MyLobbyTypeState);
        // The area is closed here and must be open again after a visit to the songs and after a
        // restart: unlike the type and the emblem, this choice isn't kept. LOBBY_SHOW_MORE shows
        // while it is closed, LOBBY_SHOW_LESS while it is open.
        game.Touch("BtnEffect");
        game.WaitFor(LOBBY_SHOW_MORE);
        game.OpenSongs();
        game.BackToLobby();
        game.WaitFor(LOBBY_SHOW_LESS);
        game.Restart();
        game.WaitFor(LOBBY_SHOW_LESS);
        Assert.True(MyLobbyAssist.IsOpen);
    }

    [Fact]
    public void PlayTimeCountsUnderTheSkyAndTheWayToTheAreaBearsTheDotOfItsGift()
    {
        using var game = GameRun.Seasoned();
        game.Touch("BtnEffect");
        game.WaitFor(LOBBY_SHOW_MORE);
        // Passes and attendance are emptied so that no other gift can raise the sign, and the dot
        // can come from play time alone.
        StarPassControl.DisplayDatas.Clear();
        EventAttendanceControl.NewAndComebackStatusList = null;
        // Play time starts at 55, five short of 60. After one second the gift isn't due yet; a
        // little later it is, with the area still closed.
        PlaytimeAttendanceControl.SetupPlayTimePrefabs(60 - 5);
        game.Wait(1);
        Assert.Equal(Sign.None, game.SignOn("BtnEffect"));
        game.WaitUntil(() => game.SignOn("BtnEffect") == Sign.Claim, "The dot of the play-time gift");
        game.Touch("BtnEffect");
        game.WaitFor(LOBBY_SHOW_LESS);
        game.Wait(1);
        // Nothing was claimed, but with the area open the gift itself is in view, so the button no
        // longer points to it.
        Assert.Equal(Sign.None, game.SignOn("BtnEffect"));
    }

    /// <summary>Whatever the lobby asks on the first visit of a week may be refused.</summary>
    [Fact]
    public void TheEntryChainKeepsItsOrderAndEndsInAUsableLobbyWhicheverCallFails()
    {
        // An undisturbed visit records the calls, and each of them then fails once in a game of
        // its own. A call that is added to the entry is thus tried without a change here.
        string[] asked;
        using (GameRun game = ComeBack(failing: null))
            asked = [.. game.Server.Calls.Distinct()];

        string[] chain =
        [
            "Promotion.getAdminInfo", "PostBox.getMessageList", "LeagueWeekly.getReward", "StarLeague.getRank",
            "Attendance.getNewAndComebackAttendanceInfo", "Attendance.checkEventAttendanceInfo", "Attendance.getAttendanceInfo",
            "Store.getMembership", "Promotion.getNewsData", "Account.getMyLobbyBgList",
        ];
        // Intersect keeps the order of its first sequence, so this compares the order in which the
        // calls were really made and ignores others between them. A call that is missing fails it
        // too.
        Assert.Equal(chain, asked.Intersect(chain));
        foreach (string call in asked)
        {
            using GameRun game = ComeBack(call);
            Assert.True(game.CanTouch("BtnReady"), $"No lobby without {call}");
            if (call == "Account.getMyLobbyBgList")
                game.WaitFor(LOBBY_AREA_FAILED);
        }

        // Stops at the lobby's scene to forget the calls of the start and only then sets the
        // refusal. Set earlier, it could strike during the start instead of in the lobby. The
        // caller has to dispose of the returned game.
        static GameRun ComeBack(string? failing)
        {
            var game = GameRun.Seasoned();
            game.ComeBackAfter(TimeSpan.FromDays(7));
            game.ReachLobbyScene();
            game.Server.Calls.Clear();
            if (failing != null)
                game.Server.Answer(failing, (ResponseCode)(-11001));
            game.ReachLobby();
            return game;
        }
    }

    [Fact]
    public void PuttingABackgroundUpIsReportedToAnalytics()
    {
        using var game = GameRun.Seasoned();
        AnalyticsLog.Connect("key");
        game.Touch("BtnBackgrounds");
        game.OpenBackground("Halvora by Day");
        game.Touch("BtnBuy");
        game.WaitFor(MYLOBBY_BG_EQUIP_TOAST);
        // The toast shows that the change is done, so its report is expected as the newest line of
        // the file.
        string line = File.ReadLines(AnalyticsLog.FilePath).Last();
        Assert.NotNull(JsonNode.Parse(line));
        // The quotes belong to the search: "bg" with both of them matches only that whole string
        // and not the beginning of "bg_9".
        Assert.All(["08_connecting", "bgImageSetting", "\"bg_9\"", "\"bg\"", "\"paidbg\":1"], word => Assert.Contains(word, line));
    }
}
