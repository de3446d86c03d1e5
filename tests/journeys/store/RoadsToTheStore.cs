/*
 * Walks the ways into the store from the lobby, links, books, battles, songs, the league, profiles
 * and the pass. Where money has to be lacking, it is mostly spent on the server as the run is set
 * up, so the client starts out without it. The test then touches what the player can't afford, and
 * Expect checks the shelf, may buy there and closes the store. What follows shows that the player
 * is back at the place they left and can go on.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Server;
using Glimmerix.Stores;
using TYPE = Glimmerix.Stores.StorePopup.TYPE;

namespace Glimmerix.Tests;

/// <summary>A player who lacks something is led to the shelf that sells it, and goes on afterwards.</summary>
public sealed class RoadsToTheStore
{
    /// <summary>
    /// Call this once the way to the store has been taken: it waits for the store, compares the
    /// shelf and leaves by the close button. With buys left null nothing is bought; any other
    /// value, 0 included, is a product code to buy before leaving.
    /// </summary>
    static void Expect(GameRun game, TYPE shelf, short? buys = null)
    {
        game.BackToStore();
        Assert.Equal(shelf, GameRun.StoreScreen.mType);
        if (buys is { } code)
            game.Buy(code);
        game.Touch("BtnX");
        game.Settle();
    }

    [Fact]
    public void ButtonsAndLinksOpenTheirShelves()
    {
        using var game = GameRun.Seasoned();
        // Index pairs each shelf with its position, which is also the number of the button: 0 for
        // diamonds, 1 for rhythm points, 2 for headphones.
        foreach ((int button, TYPE shelf) in new[] { TYPE.Diamond, TYPE.RhythmPoint, TYPE.Headphone }.Index())
        {
            game.Touch("Button", button);
            Expect(game, shelf);
        }

        // A link without a menu opens the recommended shelf; one with menu=3002 goes straight to
        // the headphones.
        foreach ((string link, TYPE shelf) in new[] { ("gx://store", TYPE.Recommend), ("gx://store?menu=3002", TYPE.Headphone) })
        {
            UriExecuteControl.OpenUri(link, external: false, resultAction: null, networkError: null);
            Expect(game, shelf);
        }

        game.Touch("BtnStore");
        game.BackToStore();
        // Name and text are compared as a pair, so the word on some other label doesn't count.
        Assert.Contains(Sight.Labels, static label => (label.Object.Name, label.Text) == ("Refill", "Full"));
        game.Touch("BtnX");

        game.OpenInventory();
        game.Touch("BtnStore");
        Expect(game, TYPE.CardPack, buys: 1);
        game.AssertInStepWithServer();
        // The number of cards is read after the pack was bought, so the inventory has to show the
        // new total.
        Assert.Contains(game.Texts, static text => text.Contains($"{Cards.InventoryControl.CardMapCount}"));
    }

    [Fact]
    public void TheBooksAndTheBattleLeadToTheirShelvesAndAreBackAfterwards()
    {
        using var game = GameRun.Seasoned();
        (Action Open, string Button, TYPE Shelf)[] roads =
        [
            (game.OpenBook, "BtnStore", TYPE.CardPack), (game.OpenLiveBook, "BtnStore", TYPE.CardPack),
            (() => game.OpenBattleSeason(), "BtnHeadphone", TYPE.Headphone),
            (() => game.OpenBattleSeason(), "BtnRhythmPoint", TYPE.RhythmPoint),
        ];
        game.WalkEach(roads, road =>
        {
            road.Open();
            // Noted before the button is touched, as the store changes what is in front.
            // Afterwards the same screen must be back with its button within reach, so nothing may
            // be left lying over it.
            string screen = GameRun.Whereabouts;
            game.Touch(road.Button);
            Expect(game, road.Shelf);
            Assert.Equal((screen, true), (GameRun.Whereabouts, game.CanTouch(road.Button)));
        });
    }

    [Fact]
    public void ABackgroundWithoutItsPrice()
    {
        // Both purses are emptied, so a background priced in either money is out of reach.
        using var game = GameRun.NewPlayer(static call =>
        {
            foreach (Currency money in (Currency[])[Currency.Diamond, Currency.RhythmPoint])
                call.Spend(money);
        });
        (string Name, TYPE Shelf)[] roads =
            [("Plumwick on Stage", TYPE.RhythmPoint), ("Halvora by Night", TYPE.Diamond), ("Sevenfig on Stage", TYPE.Special)];
        game.WalkEach(roads, road =>
        {
            game.Touch("BtnBackgrounds");
            Popup detail = game.OpenBackground(road.Name);
            game.Touch("BtnBuy");
            Expect(game, road.Shelf);
            // Compares the popup itself and not its type: the detail that was open before must be
            // in front again, not a new one.
            Assert.Equal((detail, true), (Sight.FrontPopup, game.CanTouch("BtnBuy")));
        });
    }

    [Fact]
    public void AnUpgradeWithoutPoints()
    {
        // The card is given at level 2 and the points are spent afterwards, so there is something
        // to upgrade and nothing to pay with.
        using var game = GameRun.Seasoned(static call =>
        {
            Server.Cards.Give(call, call.Player, 10034, CardGrade.R, 2);
            call.Spend(Currency.RhythmPoint);
        });
        game.OpenInventory();
        game.TouchCard(static card => card is { CardID: 10034, Level: 2 });
        foreach (string button in (string[])["BtnIntensify", "BtnRecommend", "BtnTry"])
        {
            game.Touch(button);
            game.Settle();
        }

        game.BackToStore();
        Assert.Equal(TYPE.RhythmPoint, GameRun.StoreScreen.mType);
        // Brings the points that the upgrade needs once the store is closed.
        game.Buy(4);

        // What the player equips in the store isn't upgraded in place of the card that they have chosen.
        game.Give("SpecialCard R99 #10031");
        game.WaitForPopup<CardBooks.CardGetPopup>();
        game.Settle();
        game.Back();
        game.WaitUntil(() => game.CanTouch("BtnEquip"), "The card");
        game.Go("BtnEquip", "BtnOk");
        // The level 99 card is now the equipped one, which makes the next check telling: the
        // upgrade has to show level 2, that of the chosen card.
        Assert.Equal(99, Cards.InventoryControl.GetEquippedCard(1003)!.Level);
        game.Touch("BtnX");
        game.Settle();
        game.Touch("BtnTry");
        Cards.CardIntensifyPopup.Params upgrade = game.WaitForPopup<Cards.CardIntensifyPopup>().Shown;
        Assert.Equal(2, upgrade.selectedCardParams.level);
    }

    [Fact]
    public void TheStarLeagueWithoutItsFees()
    {
        using var game = GameRun.Seasoned(static call =>
        {
            call.Spend(Currency.Diamond);
            call.Spend(Currency.RhythmPoint);
        });
        game.OpenStarLeagueSongs();
        League.GlimmerixLeagueControl.Music!.TodayMusicInfo.count = 99;
        game.Touch("BtnStart");
        game.BackToStore();
        // Both fees are lacking, so either shelf will do. Expect isn't used here because it takes
        // a single one.
        Assert.Contains(GameRun.StoreScreen.mType, (TYPE[])[TYPE.Diamond, TYPE.RhythmPoint]);
        game.Touch("BtnX");

        game.Touch("BtnChange");
        League.ChangeMusicPopup change = game.WaitForPopup<League.ChangeMusicPopup>();
        // A draw need not lead to the store at once, so up to four are made, ending as soon as the
        // store is in view. If none leads there, Expect fails below.
        for (int draws = 0; draws < 4 && !StoreAssist.IsViewingStore; draws++)
        {
            game.Touch("BtnDraw");
            // Stops at the store, or back at the same popup with its button free for another draw;
            // the "and" binds more tightly than the "or".
            game.ClosePopupsUntil(() => StoreAssist.IsViewingStore || Popup.Focused == change && game.CanTouch("BtnDraw"));
        }

        Expect(game, TYPE.Diamond);
        Assert.True(game.CanTouch("BtnDraw"));
    }

    [Fact]
    public void ASongWithoutHeadphones()
    {
        using var game = GameRun.Seasoned(static call => call.Spend(Currency.Headphone));
        ADControl.SetData([]);
        game.OpenSongs();
        game.ChooseSong(101);
        game.Touch("BtnStart");
        Expect(game, TYPE.Headphone, buys: 1);
        // The shop's music must have stopped with the store, before the song is started.
        Assert.False(BgmPlayer.IsPlaying(StorePopup.BGM_SHOP));
        game.Touch("BtnStart");
        game.WaitForLoading();
    }

    [Fact]
    public void AProfilePictureWithoutDiamonds()
    {
        using var game = GameRun.Seasoned(static call => call.Spend(Currency.Diamond));
        // Looks for a picture with a price above zero in the data, so the test doesn't depend on
        // one code; it throws if there is none.
        Lobby.ProfileControl.Data picture =
            Lobby.ProfileControl.Map.Values.First(static one => one is { GroupCode: 1, PaymentType: 1, Price: > 0 });
        game.OpenInfoCard();
        game.OpenPictures("Lumivane");
        game.TouchPicture(picture.Code);
        Expect(game, TYPE.Diamond, buys: 4);
        // The first touch led to the store for lack of diamonds; with some bought, the same touch
        // now asks about the purchase.
        game.TouchPicture(picture.Code);
        game.WaitForPopup<ProfilePurchasePopup>();
        // Focus alone isn't enough to tell that the purchase is over; the diamonds must have
        // dropped below 720 too.
        game.ClosePopupsUntil(static () => UserControl.Diamond < 720 && Popup.Focused is Lobby.ChangeProfileNewPopup);
        Assert.True(game.OnServer(call => Profiles.IsOwned(call, picture.Code)));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void ANewNameWithoutDiamondsAndTheInfoCardsWayToTheBackgrounds()
    {
        using var game = GameRun.Seasoned(static call => call.Spend(Currency.Diamond));
        // With no name changers left, the new name has to be paid for in diamonds.
        UserControl.NicknameChanger = 0;
        game.OpenInfoCard();
        game.Touch("BtnEdit");
        game.Touch("BtnNicknameEdit");
        game.WaitForPopup<InputPopup>().InputString = "Nova";
        Expect(game, TYPE.Diamond);
        // The input must still be open after the trip to the store; a type derived from InputPopup
        // is accepted too.
        Assert.IsType<InputPopup>(Popup.Focused, exactMatch: false);

        game.Touch("BtnX");
        game.Touch("BtnBGEdit");
        Expect(game, TYPE.BGStore);
        game.ReachLobby();
    }

    [Fact]
    public void WhoGoesFromTheStoreToTheCardsComesFromThereToTheLobby()
    {
        // The coins are given at the start of the run, ahead of the purchases in UseThemeTicket.
        using var game = GameRun.Seasoned(static call => call.Give("", Reward.Parse("FreeQuorvaCoin 200")));
        (string From, Action Open, Action Go)[] roads =
        [
            ("info card", OpenBackgrounds, UseThemeTicket),
            ("info card over the cards", () =>
            {
                game.OpenInventory();
                OpenBackgrounds();
            }, UseThemeTicket),
            ("battle", OpenNextBattle, UseThemeTicket),
            ("battle", OpenNextBattle, static () => UriExecuteControl.OpenUri_AllPopupClose("gx://inventory", external: false)),
        ];
        game.WalkEach(roads, road =>
        {
            road.Open();
            game.BackToStore();
            road.Go();
            game.WaitUntil(() => game.CanTouch("BtnAutoEquip"), "The decks");
            // A single step back has to end in the lobby, and not at the info card or the battle
            // from which the store was opened.
            game.Touch("BtnBack");
            game.WaitFor(SceneControl.SCENE_TYPE.Lobby);
            game.Settle();
        });

        void OpenBackgrounds()
        {
            game.OpenInfoCard();
            game.Touch("BtnEdit");
            game.Touch("BtnBGEdit");
        }

        // Goes through a finished battle to the choice of the next one, so the store opens on top
        // of that popup.
        void OpenNextBattle()
        {
            game.OpenBattleResult(new() { score = 400 }, new() { score = 500 });
            game.Touch("BtnSkipA");
            game.PassBattleResult();
            game.Touch("BtnBattle");
            game.ReachPopup<Battle.MusicBattlePopup>();
            game.Settle();
            game.Touch("BtnHeadphone");
        }

        void UseThemeTicket()
        {
            // The menu is looked up from the product's own entry, so the place used next is on the
            // right shelf.
            game.TouchStoreMenu(SpecialStoreControl.Find(1)!.StoreMenuID);
            game.Touch(game.Product(1).storebutton);
            game.Agree<StoreBuyPopup>();
            game.Touch("BtnUse");
        }
    }

    [Fact]
    public void ATierOfThePassWithoutDiamonds()
    {
        using var game = GameRun.Seasoned(static call => call.Spend(Currency.Diamond));
        game.OpenPass();
        game.Touch("BtnTiers");
        game.Touch("BtnBuy");
        Expect(game, TYPE.Diamond);
        // The pass's own button can be touched again, so the player is back on its page.
        Assert.True(game.CanTouch("BtnStore"));
    }
}
