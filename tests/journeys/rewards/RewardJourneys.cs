/*
 * Checks how granted goods are shown, credited and answered for, from the reply to the last popup.
 * Give, Fetch and TakeRewards do the driving: goods are described in text, the reward control
 * queues them, and TakeRewards closes the popups and returns their names in order. Belongings and
 * AssertInStepWithServer then compare the client with the server or with a fresh sign-in. Some
 * tests call ProvideControl directly, where AddRewards must come before Open.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Engine;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Rewards;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

public sealed class RewardJourneys
{
    /// <summary>
    /// Shared by several kinds of goods, so it appears more than once in the expected order.
    /// </summary>
    const string Notice = "Popup_Notice_1Btn";

    /// <summary>All kinds of goods, in the order of their popups.</summary>
    static readonly (string Goods, string Popups)[] everyKind =
    [
        ("NormalPack 5, NormalPack2 7, PremiumPack30 30, LimitedPack 1", "Normal Normal Premium Premium"),
        ("YearPack 1", "Premium"),
        ("SpecialCard R #60011, EventCard, ChosenCard #20011", "One Popup_CardBook_GradeUp"),
        ("Diamond 300, FreeDiamond 200", "Diamond"),
        ("RhythmPoint 1000, FreeRhythmPoint 234", "RhythmPoint"),
        ("Headphone 2, FreeHeadphone 3", "Headphone"),
        ("NicknameChanger 2", Notice),
        ("CardSlots 10", Notice),
        ("QuorvaCoin 4, FreeQuorvaCoin 5", "QuorvoCoin"),
        ("ThemeChanger 2", "ThemeChanger"),
        ("CardTicket 2 A, MemberTicket R, GroupTicket 3 C", "SelectCard SelectCard SelectCard"),
        ("MaterialCard 2 #1, MaterialCard #2, MaterialCard 3 #1", "MaterialCard MaterialCard"),
        ("JumpUpTicket 2", "JumpUpTicket"),
        ("Profile #1901, Profile #1001", "Profile Profile"),
        ("LiveThemeCard #2", "Popup_LiveThemeCard_Get"),
        ("LiveThemeSound #2, LiveThemeSound #4", "Sound"),
        ("LiveThemeVideo #4", "Video"),
        ("Background #4, Background #1", "MyLobby MyLobby"),
        ("PassPoints 40 #9999", Notice),
        ("ArtistPack #2, ArtistPack #4", "ArtistPack ArtistPack"),
        ("PointChoice S #1, EventChoice 2 A #2", "EventSelectCard EventSelectCard"),
        ("Membership, RandomBox", "Popup_Reward_Sub"),
    ];

    /// <summary>All that the game knows of what the player has.</summary>
    static string[] Belongings() =>
    [
        $"diamonds {UserControl.PaidDiamond} {UserControl.FreeDiamond}, points {UserControl.PaidRhythmPoint} {UserControl.FreeRhythmPoint}",
        $"headphones {UserControl.PaidHeadphone} {UserControl.FreeHeadphone}",
        $"coins {UserControl.PaidQuorvaCoin} {UserControl.FreeQuorvaCoin}",
        $"changers {UserControl.NicknameChanger} {UserControl.ThemeChanger}, room {UserControl.CardInvenMaxCount}",
        $"jumps {UserControl.FindJumpUpTicketCount()}, picture {UserControl.IsOwnProfile(1901)}",
        "tickets " + string.Join(' ',
            from kind in new[] { PaymentCategory.SELECT_CARD, PaymentCategory.SELECT_ARTIST, PaymentCategory.SELECT_GROUP }
            from code in Enumerable.Range(0, 5)
            select UserControl.FindSelectCardCount(kind, code)),
        "cards " + string.Join(
            ' ', InventoryControl.CardMap.Values.Select(static card => $"{card.ObjectID}:{card.CardID}{card.Grade}{card.Level}").Order()),
        "live " + string.Join(' ', LiveThemeControl.AllLiveThemeList.SelectMany(static theme => theme.Cards)
            .Select(static card => $"{card.CardID}:{card.isHave}{card.ObjectID}{card.soundState}{card.videoState}")),
        $"choices {Messages.MessageControl.DisplayList.Count(static one => one.PaymentCat is PaymentCategory.LIMITED_CARD_SELECT)} "
            + Messages.MessageControl.DisplayList.Count(static one => one.PaymentCat is PaymentCategory.EVENT_SELECT_CARD),
        "backgrounds " + string.Join(' ', MyLobbyControl.MyLobbyBgList.Order()),
        "packs " + string.Join(' ', ArtistStoreDataControl.Map.Values.Select(
            static row => $"{row.Purchased}{ArtistPackDataControl.Find(row.ArtistPackID)!.Purchased}")),
    ];

    [Fact]
    public void EveryKindOfGoodsIsShownInItsTurnAndLeavesThePlayerAsANewSignInDoes()
    {
        using var game = GameRun.Seasoned();
        // The state to compare with, line by line, after everything has been given.
        string[] before = Belongings();
        List<bool> answers = [];

        // Given in reverse, so the order of the popups must come from the game and not from the
        // order of the grant.
        game.Give(string.Join(',', everyKind.Reverse().Select(static kind => kind.Goods)), answers.Add);
        List<string> popups = game.TakeRewards();
        game.Give("ArtistPackPackage #6", answers.Add);

        // Sorted on both sides, this checks only that each expected popup came and no other.
        Assert.Equal(string.Join(' ', everyKind.Select(static kind => kind.Popups)).Split(' ').Order(), popups.Order());
        // The order itself is checked from Diamond on. The seven popups before it are those of the
        // packs and single cards.
        Assert.Equal(everyKind.SelectMany(static kind => kind.Popups.Split(' ')).Skip(7), popups.Skip(7));
        Assert.Equal(["ArtistPackPackage"], game.TakeRewards());
        Assert.Equal([false, false], answers);
        string[] shown = Belongings();
        // Each line must differ from before. One that stayed the same would mean that its goods
        // were shown but never credited.
        Assert.All(shown.Zip(before), static line => Assert.NotEqual(line.First, line.Second));

        game.Restart();
        // After the restart the client knows only what the server told it, so equality means that
        // the credits made while showing were right.
        Assert.Equal(Belongings(), shown);
    }

    [Fact]
    public void RhythmPointsCountUpBehindALockedButtonAndArePaidWithAllBonusesAsThePopupCloses()
    {
        using var game = GameRun.Seasoned();
        int before = UserControl.FreeRhythmPoint;
        (string Tag, int Points)[] parts =
        [
            (GrantTags.ClearReward, 12_000),
            (GrantTags.BurningTime, 50), (GrantTags.Comeback, 30), (GrantTags.League, 20), (GrantTags.Anniversary, 7),
        ];
        // The parts are fetched one by one, each under its own tag, and joined into one reply as
        // if they had come together.
        List<ProvideControl.Data>? reply =
            ProvideControl.CreateList([.. parts.SelectMany(part => game.Fetch($"FreeRhythmPoint {part.Points}", part.Tag))]);
        ProvideControl.Clear();
        // The whole reply is passed each time, and the tag selects the part that is added.
        foreach ((string tag, _) in parts)
            ProvideControl.AddRewards(reply, tag);
        // The range leaves out the clear reward, to which the four bonuses are added. Each call
        // returns the points of its own bonus.
        Assert.Equal(
            [50, 30, 20, 7], parts[1..].Select(static bonus => ProvideControl.AddResultRhythmPoint(bonus.Tag, GrantTags.ClearReward)));

        ProvideControl.Open(ProvideControl.Param.Standard, callback: null, GrantTags.ClearReward);
        // A few steps into the count, Back must neither close the popup nor unlock its button.
        game.Step(5);
        game.Back();
        var popup = (RewardPopup)Popup.Focused!;
        Assert.True(popup is { IsOpened: true, BtnOkEnable: false });
        // The amount is on its way from 12,000 to 12,080, so it begins with "+12,0" but has not
        // arrived.
        Assert.StartsWith("+12,0", popup.amount.Text);
        Assert.NotEqual("+12,080", popup.amount.Text);
        game.WaitFor("Anniversary bonus +7");

        game.WaitUntil(() => popup.BtnOkEnable, "The end of the count");
        // The number shown takes in the bonuses of 50 and 30, while 20 and 7 are left out of it.
        // Nothing has been paid yet, as the popup is still open.
        Assert.Equal(("+12,080", before), (popup.amount.Text, UserControl.FreeRhythmPoint));
        game.Touch("BtnOk");
        // Closing pays the lot: 12,000 + 50 + 30 + 20 + 7 = 12,107.
        Assert.Equal(before + 12_107, UserControl.FreeRhythmPoint);
    }

    [Fact]
    public void AShowingInsideAnotherAndOneWhosePostCannotBeFetchedBothPayAndAnswerOnce()
    {
        using var game = GameRun.Seasoned();
        List<string> ended = [];
        game.Give("FreeDiamond 10, FreeHeadphone 2", _ => ended.Add("outer"));
        // The outer showing must be on screen before the second grant, or the two would not be
        // nested.
        game.WaitForPopup<RewardPopup>();

        // Both fetches are refused, and isNewMessage makes the next showing want the post. The
        // failure must not swallow its reward or its answer.
        game.Server.Answer("PostBox.pullNoticeMessage", ResponseCode.NOT_EXISTS_MISSION);
        game.Server.Answer("PostBox.getMessageList", ResponseCode.NOT_EXISTS_MISSION);
        Client.isNewMessage = true;
        game.Give("FreeRhythmPoint 500", _ => ended.Add("inner"));
        game.WaitFor("+500");

        // The inner reward is shown on top, and then the outer showing goes on with its two.
        Assert.Equal(["RhythmPoint", "Diamond", "Headphone"], game.TakeRewards());
        // The inner one answers first, and a second answer from either would make the list longer.
        Assert.Equal(["inner", "outer"], ended);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void DiamondsForADuplicateThatWereNeverShownAreNotOwedAfterTheNextSignIn()
    {
        using var game = GameRun.Seasoned();
        // The player already has this background, so diamonds are owed for it. They are queued but
        // never opened.
        ProvideControl.AddRewards(ProvideControl.CreateList(game.Fetch("Background #1")), "");
        Assert.True(ProvideControl.DuplicateRewardQuantity > 0);

        game.Restart();
        game.Give("FreeHeadphone 1");

        // A debt left over from before the restart would show up here as a Diamond popup.
        Assert.Equal(["Headphone"], game.TakeRewards());
        game.AssertInStepWithServer();
    }

    [Fact]
    public void CardsWithoutRoomAreToldOfOnceWithOrWithoutOtherGoods()
    {
        using var game = GameRun.Seasoned();
        // The three grants run in one game on purpose: the last, which has no cards, proves that
        // the notice doesn't linger from those before it.
        foreach ((string goods, string popups) in new[]
        {
            ("NormalPack 500", "Popup_Inventory_Full"), ("NormalPack 500, FreeDiamond 1", "Popup_Inventory_Full Diamond"),
            ("FreeDiamond 1", "Diamond"),
        })
        {
            game.Give(goods);
            Assert.Equal(popups, string.Join(' ', game.TakeRewards()));
        }
    }

    [Fact]
    public void ALargePackShowsEveryCardOnPagesOfTenAndEquipsTheBetterOnesWhenAsked()
    {
        using var game = GameRun.NewPlayer();
        // The cards owned beforehand, to tell later whether an equipped card came out of this
        // pack.
        HashSet<long> had = [.. InventoryControl.CardMap.Keys];
        game.Give("PremiumPack 23 S");
        CardGetPopup popup = game.WaitForPopup<CardGetPopup>();
        game.WaitUntil(() => game.CanTouch("BtnOpen"), "The pack");
        game.Press(Key.Return);

        // The closing line doesn't wait for rare cards, which turn over late.
        bool closesEarly = false;
        // One entry for each page: how many cards it showed and whether it offered to equip them.
        List<(int Cards, bool Equips)> pages = [];
        // Each pass handles one page. The OK at its end leads to the next page or closes the
        // popup, which ends the loop.
        while (popup.IsOpened)
        {
            game.WaitUntil(() =>
            {
                // The state serves as the index of the page's group below, so the pause between
                // pages has to be left out first.
                if (popup.State == CardGetPopup.STATE.Back)
                    return false;

                // What came out of the pack stays in sight until the first card takes its place.
                bool hasCome = popup.appearCardGroup[(int)popup.State].unitCards[0].IsActivate;
                // Holds for the first page only, since later pages have no pack to come out of.
                Assert.True(hasCome || pages.Count > 0 || popup.openCardPackPremium.cards[0].IsActiveInTree);
                return hasCome;
            }, "A page");
            AppearCardGroupView page = popup.appearCardGroup[(int)popup.State];
            // Back comes while cards are turning over. The page must still reach its end with the
            // popup open.
            game.Back();
            game.WaitUntil(() =>
            {
                // Collected at each look, as the message is in sight early only for a while before
                // the page is done.
                closesEarly |= !page.IsDone && page.messageText is { Text: not "", Object.Active: true };
                return page.IsDone;
            }, "The page's last card");
            pages.Add((page.unitCards.Count(static unit => unit.IsActivate), game.CanTouch("BtnEquip")));
            if (pages[^1].Equips)
                game.Touch("BtnEquip");
            game.Touch("BtnOk");
        }

        game.TakeRewards();
        // 23 cards make pages of 10, 10 and 3, and equipping is offered on the last one alone.
        Assert.Equal([(10, false), (10, false), (3, true)], pages);
        Assert.True(closesEarly);
        Assert.Contains(InventoryControl.CardMap.Values, card => card.IsEquip && !had.Contains(card.ObjectID));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void WhatWasBoughtCanBeUsedAtOnceAndAPackThatFailsToEquipStillAnswers()
    {
        using var game = GameRun.Seasoned();
        List<bool> answers = [];
        // Marks the goods as bought, which is what brings the button for using them at once.
        ProvideControl.Param bought = ProvideControl.Param.Standard with { isStore = true };

        game.Server.Answer("Store.equipArtistPack", ResponseCode.ARTIST_PACK_NOT_EXIST);
        ProvideControl.Grant(game.Fetch("ArtistPack #2"), bought, answers.Add);
        game.Touch("BtnUse");
        game.AgreeToDownload();
        game.WaitFor(LocalePopupControl.Find(PopupCodes.ARTIST_PACK_NOT_EXIST)!.GetMessage(0));
        game.Touch("BtnOk");
        // This one grant has answered twice, first true and then false with the failed equipping.
        // The next grant's answer therefore stands at index 2.
        Assert.Equal([true, false], answers);

        int tickets = UserControl.ThemeChanger;
        ProvideControl.Grant(game.Fetch("ThemeChanger 2"), bought, answers.Add);
        game.Touch("BtnUse");
        game.WaitFor(SceneControl.SCENE_TYPE.Inventory);
        game.Settle();
        // The two changers are credited by the time the inventory opens, so they can be used
        // there.
        Assert.Equal((true, tickets + 2), (answers[2], UserControl.ThemeChanger));
    }

    [Fact]
    public void PacksWhosePictureIsMissingAreOpenedAsOne()
    {
        using var game = GameRun.Seasoned();
        // Takes the picture's row away, and Open then reads the table again without it.
        Storage<short, ExtraResourceData>.Remove((short)ProvideControl.CARDPACK_ICON.Normal5);
        ExtraResourceControl.Open();

        // Two kinds that normally open in a popup each. Without the picture they share one, with 5
        // + 5 = 10 cards.
        game.Give("NormalPack 5, NormalPack2 5");
        CardGetPopup.Params shown = game.WaitForPopup<CardGetPopup>().Shown;

        Assert.Equal(10, shown.itemParams.Count());
        Assert.Single(game.TakeRewards(), "Normal");
        game.AssertInStepWithServer();
        // The missing row is noted as a single absence, and taking it here shows that nothing else
        // was missing.
        Assert.Single(Absences.Take());
    }
}
