/*
 * Checks the client's rules for cards by calling its model classes directly, mostly without
 * touching the interface. A GameRun loads the sample tables and the static controls, so each test
 * needs one alive before it makes cards. Card and Deck build local objects that the server doesn't
 * know, whereas the last test gives its cards on the server and registers them. Expected results
 * are often packed into one string per row, which is compared with the same string built from the
 * model.
 */
using Glimmerix.Accounts;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.LiveThemes;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Storage;
using static Glimmerix.Cards.InventoryControl;
using static Glimmerix.Net.CardGrade;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Tests;

/// <summary>
/// The arithmetic of decks, upgrades and the card book, on the sample world's tables. A card's code is member x 10 + theme.
/// </summary>
public class CardModelTests
{
    /// <summary>
    /// Shared by the tests of the class, so that no two cards made here have the same number.
    /// </summary>
    static long lastId = 1_000_000;

    /// <summary>
    /// Without further words it is a C card of level 1.
    /// </summary>
    static CardItem Card(int code, CardGrade grade = C, short level = 1) =>
        new(new Card { objectID = ++lastId, cardID = code, grade = grade, level = level });

    /// <summary>A word a member, in the order of equipping: its grade and the number of its theme, or "-".</summary>
    static GroupItem Deck(int group, string cards)
    {
        var deck = new GroupItem(group, [], subItem: null);
        // Index runs before Where, so a "-" leaves its place free and the later words keep theirs.
        // In group 5 the third word "S1" becomes card (5 x 1000 + 2 + 1) x 10 + 1 = 50031 in grade
        // S.
        foreach ((int member, string word) in cards.Split(' ').Index().Where(static word => word.Item != "-"))
            deck.EquipCard(Card((group * 1000 + member + 1) * 10 + word[1] - '0', Enum.Parse<CardGrade>(word[..1])), isNotify: false);
        return deck;
    }

    [Fact]
    public void ADeckEarnsByItsAverageGradeAndTheThemeThatMostWear()
    {
        using var game = GameRun.Seasoned();
        // The string reads: grade, theme, theme level, grade bonus + member bonus, then a digit
        // for each place. In the first row five of seven wear theme 501, which gives level 2; the
        // two in theme 502 get 0. One free place, as in the second row, makes the grade EMPTY, but
        // the theme keeps its level.
        foreach ((int group, string cards, string earned) in ((int, string, string)[])
        [
            (5, "S1 S1 S1 S1 S1 S2 S2", "S 501 2 70+1 2222200"),
            (5, "S1 S1 S1 S1 S1 S1 -", "EMPTY 501 2 4+0 222222"),
            (2, "C1 C1 B1 B1", "C 201 3 25+0 3333"), // An average on the border belongs below it.
            (2, "A1 A1 A2 A2", "A 202 1 45+0 1111"), // The last card settles a tie,
            (5, "R1 R1 R1 R2 R2 R2 R3", "R 501 1 105+0 1111110"), // but only between those that are tied.
            (11, "B1 B1 B1 B1 B1", "B 1101 3 35+1 33333"), // Its sixth member is hidden.
            (9, "A2 A2 A2 A2 A1", "A 902 3 55+1 33330"), // Its fifth has only the first theme, and counts for any.
        ])
        {
            GroupItem deck = Deck(group, cards);
            Assert.Equal(earned, $"{(CardGrade)deck.GradeCode} {deck.ThemeCode} {deck.ThemeLevel} {deck.GradeBonusValue}+"
                + $"{deck.ThemeMemberCountBonusValue} {string.Concat(deck.CardItemList.Select(static card => card?.ThemeLevel))}");
        }

        // Its theme is named after the fever with which a song then starts.
        Assert.All((int[])[1, 2, 3], static level => Assert.EndsWith(
            HudArt.LevelName(IngameThemeBonus.FeverOf(level) - IngameView.FEVER.Begin), LocaleControl.GetString(THEME_RAVE_1 + level - 1)));

        // A practice with lent cards doesn't touch the player's own decks.
        (Session.GameControl.SelectedRehearsal, Session.GameControl.SelectedRehearsalDeck) = (Rehearsal.REHEARSAL, RehearsalDeck.SPECIAL);
        // Built anew with the practice chosen, which is when the lent cards could have displaced
        // the player's own.
        OpenGroup();
        Assert.All(GroupMap[1].CardItemList, static card => Assert.True(card!.IsEquip));
        Assert.All(CreateRehearsalCard(1).CardItemList, static card => Assert.True(card is { Grade: R, Level: 50, Score: 150 }));

        // Neither a group that has ended nor one that isn't there stays chosen.
        foreach (int hidden in (int[])[12, 7])
        {
            // Setting a hidden group is accepted without an error, but reading gives group 1
            // instead.
            SelectedGroupCode = hidden;
            Assert.Equal(1, SelectedGroupCode);
        }

        // Even with the fallback group gone from the list, the choice must still lead to a group.
        DisplayGroupList.Remove(GroupMap[1]);
        Assert.NotNull(GetMajorGroupItem(SelectedGroupCode));
    }

    /// <summary>Rows move: a member may leave, and a card go to a group that is smaller than its own.</summary>
    [Theory]
    [InlineData(NotAvailableGroupCode)]
    [InlineData(10)]
    public void WhatMovesToAGroupWithoutItsMemberTakesNoPlaceThere(int group)
    {
        using var game = GameRun.Seasoned();
        // Members 5 and 2 of group 1, each in theme 1.
        int[] moved = [10051, 10021];
        foreach (int card in moved)
            Storage<int, CardData>.Find(card)!.group = group;
        Storage<short, LiveThemeData>.Find(2)!.groupID = group;
        // Marked as equipped, so that they claim a place when the groups are built again.
        foreach (LiveThemeControl.ThemeCardItem card in LiveThemeControl.LiveThemeCardMap.Values)
            card.Raw.isEquip = true;

        // The changed rows take effect only when the controls are opened again. The inventory
        // comes last, as it sorts the cards and live themes into its groups.
        CardControl.Open();
        LiveThemeDataControl.Open();
        LiveThemeCardDataControl.Open();
        LiveThemeControl.Open();
        InventoryControl.Open();
        var book = new CardBookControl.Info(
            isMe: false, [.. moved.Select(static card => new CardBookCardData { cardID = card, grade = A })]);
        // A member's code divided by 1000 is its own group, so 1 would betray a card of group 1 in
        // a deck where it has no member.
        Assert.All(GroupMap[group].CardItemList, static card => Assert.NotEqual(1, card?.Card.ArtistCode / 1000));
        Assert.All(GroupMap[group].LiveThemeItemList!, Assert.Null);
        // The book counts no card whose group has no page place for it, though both are in the
        // data it was given.
        Assert.Equal(0, book.CardCollectCurrentPoint);
    }

    [Fact]
    public void FramesKeepTheAddressesAndFileNamesThatServersAndDevicesHave()
    {
        using var game = GameRun.Seasoned();
        ThemeTypeControl.Data type = CardControl.Map[10017].ThemeType!;
        // The file names differ in their underscores: "b_l" follows the type's code directly,
        // "_r_z" doesn't. Making them alike would orphan the files that devices already hold.
        foreach ((WWWFile.DownloadPath path, string address, string file) in ((WWWFile.DownloadPath, string, string)[])
        [
            (type.GetGradeImagePath(B, ThemeTypeControl.TYPE.Large)!, "b_Large.png?v=", "b_l.i.bytes"),
            (type.GetGradeImagePath(R, ThemeTypeControl.TYPE.Zoom)!, "r_Zoom.png?v=", "_r_z.i.bytes"),
            (type.BackgroundAnimImagePath![3], "_3.png?v=", "_3.i.bytes"),
        ])
        {
            Assert.Contains(address, path.Url);
            Assert.EndsWith($"/{type.Code}{file}", path.FilePath);
        }

        // The second call is made only if the first gives null, so the check passes only if both
        // do.
        Assert.Null(type.GetGradeImagePath(NON, ThemeTypeControl.TYPE.Small) ?? type.GetGradeImagePath(EMPTY, ThemeTypeControl.TYPE.Small));
        Assert.NotEqual(default, type.EmblemPosition);
    }

    [Fact]
    public void TheListKeepsItsOrderAndASaleOrAnUpgradeTakesOnlyWhatCanBeSpared()
    {
        using var game = GameRun.Seasoned();
        CardItem leader = CardMap[UserControl.LeaderCard], boost = Card(1), sure = Card(3);
        CardItem low = Card(20011), high = Card(10011, A, 2), locked = Card(10021, B), limited = Card(10017);
        locked.IsLock = true;
        CardItem[] all = [low, sure, locked, leader, boost, high];

        // A comparison that didn't give 0 for a card with itself could upset the sort.
        Assert.Equal(0, CompareWithHighGrade(leader, leader));
        // The leader comes first, then the codes descend: 20011, 10021, 10011, and the materials 3
        // and 1.
        Assert.Equal([leader, low, locked, high, sure, boost], CardOrder.Arrange(all, groupCode: null));
        CardOrder.SortType = CardOrder.SORT_TYPE.HighGrade;
        CardOrder.IsSortLock.IsOn = true;
        CardOrder.IsSortMaterial.IsOn = true;
        // For group 1 the card of group 2 drops out. The materials come first, then the locked
        // card, and the leader and the A card follow.
        Assert.Equal([boost, sure, locked, leader, high], CardOrder.Arrange(all, 1));

        // Up to grade A and level 1, only the plain C card is left. The A card is at level 2, and
        // the leader, the locked card, the materials and the limited theme are spared as well.
        Assert.Equal([low], new CardBundle(A, LimitedTheme: false, 1).Pick([.. all, limited, Card(990011)]));
        // With level 99 and limited themes allowed, two more join; the leader, the locked card and
        // the materials still don't.
        Assert.Equal([low, high, limited], new CardBundle(A, LimitedTheme: true, 99).Pick([.. all, limited]));
        // A bundle stops at 100 cards, even if 130 would fit.
        Assert.Equal(100, new CardBundle(C, LimitedTheme: false, 1).Pick(Enumerable.Repeat(low, 130)).Count);

        // Ordinary cards go before materials here, the weaker first, and the leader isn't offered
        // at all.
        Assert.Equal([low, high, boost, sure], IntensifyPlan.Recommend([high, sure, leader, low, boost], materialsFirst: false));
        // Against a B card of level 5, only the first passes: same member, grade and level, in
        // another theme. A lower level, a higher grade or another member fails.
        Assert.Equal(
            [true, false, false, false],
            new[] { Card(10012, B, 5), Card(10012, B, 4), Card(10012, A, 5), Card(10021, B, 5) }.Select(
                twin => IntensifyPlan.CanBeSpent(twin, Card(10011, B, 5))));
        // An R card of level 99 has nowhere to rise, so not even an equal one may be spent on it.
        Assert.False(IntensifyPlan.CanBeSpent(Card(10011, R, 99), Card(10011, R, 99)));

        // A C1 card raises a C3 in 51 of 100 tries, for 300 points.
        foreach ((CardItem[] spent, double chance, double discount, double percent, int price, int? words) in
            ((CardItem[], double, double, double, int, int?)[])
        [
            ([], 1, 1, 0, 0, null),
            ([low], 1, 1, 51, 300, LocaleCodes.GOTCHA_PERCENT_TEXT_3),
            ([low], 150, 70, 65.7, 89, LocaleCodes.GOTCHA_PERCENT_TEXT_4),
            ([boost], 150, 70, 30, 0, LocaleCodes.GOTCHA_PERCENT_TEXT_2),
            ([sure], 1, 1, 10000, 0, LocaleCodes.INVENTORY_MATERIAL_TEXT_PROBABILITY_UPGRADE_PERFECT),
            ([sure, boost], 1, 1, 10030, 0, LocaleCodes.GOTCHA_PERCENT_TEXT_4),
        ])
        {
            // Chances of several cards add up and aren't cut off at 100: 10000 for one material
            // and 30 for the other make 10030. The event's values of 150 and 70 raise the ordinary
            // card's chance and lower its price, but leave the material's 30 as it was. Materials
            // cost nothing.
            var plan = new IntensifyPlan(Card(10011, C, 3), spent, chance, discount);
            // Compared with a tolerance, since the percentage is a fraction; price and wording
            // must match exactly.
            Assert.Equal(percent, plan.Chance, 0.011);
            Assert.Equal((price, words), (plan.Price, plan.Wording.Words));
        }
    }

    [Fact]
    public void APageOfTheBookFollowsItsAverageUntilAnRCardStartsItsLevels()
    {
        using var game = GameRun.Seasoned();
        List<CardControl.Data> cards = CardControl.GetCardCount(2)!;
        // Group 2 has four members, so the number of its cards divided by four is the number of
        // themes.
        int slots = cards.Count, themes = slots / 4;
        // The string reads: grade, level, points/points for the next step, next grade. A B card
        // counts two points, so one more than half the slots in B gives slots + 2, just over an
        // average of one, and the page turns B. With R cards they alone are counted, and a level
        // starts at 1, 5, 9 and so on.
        foreach ((int count, CardGrade grade, string told) in ((int, CardGrade, string)[])
        [
            (0, C, $"NON 0 0/{slots} C"),
            (slots, C, $"C 0 {slots}/{slots} B"),
            (slots / 2 + 1, B, $"B 0 {slots + 2}/{2 * slots} A"),
            (1, R, "R 1 1/5 R"),
            (5, R, "R 2 5/9 R"),
            (slots, R, $"R {themes} {slots}/{slots} R"),
        ])
        {
            var book = new CardBookControl.Info(
                isMe: false, [.. cards.Take(count).Select(card => new CardBookCardData { cardID = card.Code, grade = grade })]);
            CardBookControl.GroupItem page = CardBookControl.GetGroupItem(book.GroupList, 2)!;
            Assert.Equal(told, $"{page.GetGrade(isMe: false)} {page.Level} {page.Point}/{page.NextPoint} {page.GradeNext}");
            // A book without cards has no best page.
            Assert.Equal(count == 0 ? null : page, book.BestCardBook);
            Assert.Equal(count, book.CardCollectCurrentPoint);
            // The total doesn't depend on what is owned. Cards that aren't for viewing, or whose
            // group isn't there, are left out.
            Assert.Equal(CardControl.Map.Values.Count(static card => card.IsViewCard && GetMajorGroupItem(card.GroupCode) != null),
                book.CardCollectTotalPoint);
        }
    }

    [Fact]
    public void OnlyWhatTheBookLacksIsRegisteredAndItsMarksOutliveTheGameUntilTheyAreCleared()
    {
        using var game = GameRun.NewPlayer();
        Assert.DoesNotContain(CardMap.Values, static card => card.IsNew);
        CardBookControl.Clear();
        // Two copies of one card in different grades, a second card and a material: four items,
        // but only two places in the book.
        CardItem[] twins = [Give(100011, B), Give(100011, A), Give(100021, S), Give(1, C)];

        game.Server.Answer("CardBook.regist", ResponseCode.LOW_POINT_ACHIEVEMENT);
        // The refusal reaches the callback, and the page stays empty, so the same cards can be
        // registered again below.
        Assert.Equal(((int)ResponseCode.LOW_POINT_ACHIEVEMENT, 0), (Regist(twins), Page().Count));
        Assert.Equal((1000, 2, 40, true), (Regist(twins), Page().Count, Page().GetThemePoint(), Page().IsGradeup));

        game.Server.Calls.Clear();
        Assert.Equal(1000, Regist([Give(100011, A)]));
        // An A is in the book already, so no request goes out, yet the callback still reports
        // success.
        Assert.Empty(game.Server.Calls);

        game.Restart();
        // Of the two copies the A has remained, not the B. The mark was never cleared and must
        // have survived the restart.
        Assert.Equal((A, 40, true), (Page().FindTheme(1001)!.CardList[0]!.Grade, Page().GetThemePoint(), CardBookControl.IsGroupNewMark));
        Page().HideNew();
        game.Restart();
        Assert.False(CardBookControl.IsGroupNewMark);

        // On a new device every grade would be new, but the player knows them. Nor is one new that an earlier run failed to register.
        CardBookControl.Clear();
        // Noted after the client's stored marks were cleared, as on a new device. The next card is
        // given on the server but not registered, so the restart has to catch up on it without
        // marking a page.
        int collected = CardBookControl.MyInfo!.CardCollectCurrentPoint;
        Give(30011, B);
        game.Restart();
        Assert.Equal(collected + 1, CardBookControl.MyInfo.CardCollectCurrentPoint);
        Assert.DoesNotContain(CardBookControl.MyInfo.Pages, static page => page.IsGradeup);

        static CardBookControl.GroupItem Page() => CardBookControl.GetGroupItem(CardBookControl.MyInfo!.GroupList, 10)!;

        // Made on the server first, so that the local item carries a number that the server
        // accepts when it registers the card.
        CardItem Give(int code, CardGrade grade) => new(new Card
        {
            objectID = game.OnServer(call => Server.Cards.Give(call, call.Player, code, (Server.CardGrade)grade).Id),
            cardID = code, grade = grade,
        });

        int Regist(CardItem[] cards)
        {
            // Stays null until the callback has run, which tells an answer of 0 from none.
            int? result = null;
            CardBookControl.RegistWithCardItemMap(
                cards.ToDictionary(static card => card.ObjectID), code => result = code, ignoreGradeup: false);
            game.WaitUntil(() => result != null, "The registration");
            return result!.Value;
        }
    }
}
