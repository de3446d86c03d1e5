/*
 * Drives the running game through its post box with touches and checks what the client shows
 * against what the server holds. A test seeds the server's messages, mostly through With, acts on
 * a row or an opened letter, and then waits for the list to have the focus again before the next
 * touch. BackInTheList is that meeting point, and TakeRewards leads to it through whatever popups
 * a claim opens. Refusals and lost replies are armed on game.Server before the touch that is to
 * meet them. A change made with OnServer reaches the database only, so the client keeps its old
 * list until it fetches again, and several tests rely on that gap.
 */
using Dapper;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Server;
using Glimmerix.Storage;
using Glimmerix.Ui;
using Way = Glimmerix.Accounts.TitleLoginPopup.LOGIN_INDEX;

namespace Glimmerix.Tests;

public sealed class PostJourneys
{
    /// <summary>
    /// Null goods make a letter with words alone and nothing to take. Null seconds leave its
    /// lifetime unset, so only letters given a number run out during a test.
    /// </summary>
    static Letter Holding(string subject, string? goods, double? seconds = null) => new()
    {
        Subject = subject, Body = "Hello", Attachment = goods is null ? null : Reward.Parse(goods),
        Lifetime = seconds is null ? null : TimeSpan.FromSeconds(seconds.Value),
    };

    /// <summary>Starts with the post box open, and only these letters in it, the last on top.</summary>
    static GameRun With(params Letter[] letters)
    {
        // A seasoned player has letters already. They go first, or a claim of everything would
        // take them too and the counts below would not hold.
        var game = GameRun.Seasoned();
        game.OnServer(call =>
        {
            call.Database.Execute("DELETE FROM messages WHERE player = @Player", new { call.Player });
            foreach (Letter letter in letters)
                call.Post(letter);
        });
        game.OpenPost();
        return game;
    }

    /// <summary>
    /// For rows that must be there: a missing one fails at its first use. Checks that a row is gone
    /// ask GameRun.MessageRow itself, which answers null.
    /// </summary>
    static MessageItem Row(string words) => GameRun.MessageRow(words)!;

    /// <summary>
    /// Focus alone is not enough, since the list can have it while the game is still busy or before
    /// its tabs are in sight. All three are awaited, and then the screen may settle, so that the
    /// next touch lands.
    /// </summary>
    static MessageListPopup BackInTheList(GameRun game)
    {
        game.WaitUntil(static () => GameRun.IsIdle && Popup.Focused is MessageListPopup && Sight.Find("TabAll").Any(), "The list");
        game.Settle();
        return (MessageListPopup)Popup.Focused!;
    }

    /// <summary>
    /// Leaves the popups of a claim one by one until the list has the focus and no reward is
    /// showing.
    /// </summary>
    static void TakeRewards(GameRun game)
    {
        // The first pass is forced by popups == 0, because right after the touch the list still
        // has the focus and the loop would end before a reward came.
        for (int popups = 0; popups == 0 || Rewards.ProvideControl.IsShowing || Popup.Focused is not MessageListPopup; popups++)
        {
            // Ends a claim that never returns to the list: at half a second a pass, it fails after
            // about 100 seconds of game time.
            Assert.InRange(popups, 0, 200);
            game.Wait(0.5);
            // Back is kept from the list and the letter, as it would close the very popups the
            // loop waits for. A popup that is still opening is left for a later pass.
            if (Popup.Focused is { IsOpened: true } and not (MessageListPopup or MessageContentsPopup))
                game.Back();
        }

        BackInTheList(game);
    }

    /// <summary>
    /// Each letter goes its own way: Outside from its row, Inside from the opened letter, Rest and
    /// Card with the button for all, and Words, which holds nothing, by deletion.
    /// </summary>
    [Fact]
    public void PostIsTakenFromItsRowFromInsideAndAllAtOnceAndALostReplyPaysOnce()
    {
        using GameRun game = With(
            Holding("Words", goods: null), Holding("Rest", "FreeHeadphone 2"), Holding("Card", "SpecialCard R #110011"),
            Holding("Inside", "FreeRhythmPoint 70"),
            Holding("Outside", "FreeDiamond 7"));
        // Only the letter named Card adds a card, so the count must end exactly one higher,
        // whatever is refused or repeated on the way.
        int cards = InventoryControl.CardMapCount;

        // The server does its work but the client doesn't hear of it, so asking again must still
        // lead to the reward.
        game.Server.Drop("PostBox.takeAttachment");
        game.Touch(Row("Outside").btnReceipt);
        // Either the pause with its question or the reward itself may come first, so the wait is
        // for anything but the list, and OK is touched only if the client is paused.
        game.WaitUntil(static () => Popup.Focused is not MessageListPopup, "What follows the lost reply");
        if (Client.instance.isPaused)
            game.Touch("BtnOk");
        game.WaitFor(LocaleCodes.MESSAGE_REWARD_POP_TITLE);
        TakeRewards(game);
        Assert.Null(GameRun.MessageRow("Outside"));

        // What is refused stays, and so does what the player was in.
        game.Server.Answer("PostBox.takeAttachment", Net.ResponseCode.EXCEED_MAX_CARD_INVENTORY);
        game.Touch(Row("Inside").btnReceipt);
        game.WaitFor(LocaleCodes.REWARD_INVEN_FULL_POP_MSG);
        game.Touch("BtnOk");
        BackInTheList(game);
        game.Touch(Row("Inside").btnDetail);
        MessageContentsPopup letter = game.WaitForPopup<MessageContentsPopup>();
        // The same call is refused with another code while the letter is open. This time the way
        // back must end at the letter and not at the list.
        game.Server.Answer("PostBox.takeAttachment", Net.ResponseCode.EXCEED_MAX_SELECT_CARD_INVENTORY);
        game.Touch(letter.btnReceipt.button!);
        // The letter is an opened popup with the focus too, so it has to be ruled out by identity
        // for the refusal to be noticed.
        game.WaitUntil(() => Popup.Focused is { IsOpened: true } && Popup.Focused != letter, "The refusal");
        game.Touch("BtnOk");
        game.WaitUntil(() => GameRun.IsIdle && Popup.Focused == letter, "The letter again");
        // An armed answer serves one call, so the same button now goes through to the server.
        game.Touch(letter.btnReceipt.button!);
        TakeRewards(game);
        Assert.Null(GameRun.MessageRow("Inside"));

        // The refusal strikes the card's registration in the card book, a step after the claim.
        // The rewards must come to their end all the same.
        game.Server.Answer("CardBook.regist", Net.ResponseCode.EXCEED_MAX_CARD_INVENTORY);
        game.Touch("BtnReceiptAll");
        TakeRewards(game);
        // Proves that the armed refusal was met, without which the passage above would show
        // nothing.
        Assert.Contains("CardBook.regist", game.Server.Calls);
        // Words is still in the list but has nothing inside, so there is nothing left for this
        // button to take.
        Assert.False(game.CanTouch("BtnReceiptAll"));
        game.Touch(Row("Words").btnDelete);
        game.WaitFor(LocaleCodes.MESSAGE_LIST_POP_TEXT_EMPTY);

        Assert.Equal(cards + 1, InventoryControl.CardMapCount);
        game.AssertInStepWithServer();
        game.AssertReported("earnDia quantity FREE_message", "earnRP quantity FREE_message", "earnHP quantity FREE_message");
    }

    [Fact]
    public void TheSamplePostCanAllBeTakenButForItsChoices()
    {
        using var game = GameRun.Seasoned();
        MessageListPopup box = game.OpenPost();
        // The list starts at its top and is longer than its window: nothing above, more below.
        Assert.Equal((false, true), (box.objUpArrow.Active, box.objDownArrow.Active));
        game.Touch("BtnReceiptAll");
        TakeRewards(game);

        // What can still be received after claiming all are the choices the player must make in
        // person. Distinct and Order keep the check free of how many letters there are and how
        // they are sorted.
        Assert.Equal([16, 62, 95],
            MessageControl.DisplayList.Where(static one => one.IsReceipt).Select(static one => (int)one.PaymentCat!).Distinct().Order());
        game.AssertInStepWithServer();

        // Both buttons of the post box bear a mark until nothing is left inside.
        game.BackToLobby();
        Assert.Equal((Sign.Claim, Sign.Claim), Marks());
        // The client still has its old list here. Only opening the post again lets it learn that
        // the letters are gone, hence the visit before the marks are read.
        Empty();
        game.OpenPost();
        game.BackToLobby();
        Assert.Equal((Sign.None, Sign.None), Marks());
        game.Restart();
        Assert.Equal((Sign.None, Sign.None), Marks());
        // The account is linked first so that signing out and in again leads to the same player,
        // whose marks must then come from a fresh sign-in.
        game.Link(Way.Google);
        game.OpenSettings();
        game.Touch("BtnSignOut");
        game.Touch("BtnOk");
        game.SignInBy(Way.Google);
        Assert.Equal((Sign.None, Sign.None), Marks());

        // The date was ahead, and is set right. The free gift has yet to be seen.
        game.RestartToLogos(static () => TestTime.Date.AdjustTime(TestTime.Date.GetUtcNow().AddDays(-2)));
        game.ReachLobby();
        // With the table empty, a mark after the restart can't come from a letter, so it is the
        // free gift's.
        Empty();
        game.Restart();
        Assert.Equal((Sign.Claim, Sign.Claim), Marks());

        (Sign, Sign) Marks() => (game.SignOn("BtnMessage"), game.SignOn("BtnPost"));

        // Works on the server's table alone. The client's marks follow after it has fetched its
        // post or started again.
        void Empty() =>
            game.OnServer(static call => call.Database.Execute("DELETE FROM messages WHERE player = @Player", new { call.Player }));
    }

    [Fact]
    public void ARedDotStandsOnlyForWhatCanBeClaimed()
    {
        using GameRun game = With(Holding("Words", goods: null));
        // The advert's free gift would light the dot by itself, so its waiting time is started
        // before the lobby is looked at.
        game.OnServer(static call => Adverts.StartCoolTime(call, AdvertPlace.PostBox));
        game.BackToLobby();
        // Words come before the gift on purpose: letters pile up, and a gift posted first would
        // keep the dot lit for both.
        Assert.False(HasDotAfter(Holding("More words", goods: null)));
        Assert.True(HasDotAfter(Holding("A gift", "FreeDiamond 7")));

        // A link opens the same box.
        UriExecuteControl.OpenUri("gx://postbox", external: false);
        game.WaitForPopup<MessageListPopup>();
        game.Touch("BtnReceiptAll");
        TakeRewards(game);
        game.BackToLobby();
        // The letters with words alone are still there, yet the dot is out.
        Assert.Equal(Sign.None, game.SignOn("BtnPost"));

        // The next free gift is due.
        game.StayUntil(TimeControl.CurrentTime.AddHours(2));
        Assert.Equal(Sign.Claim, game.SignOn("BtnPost"));

        // The letter is posted behind the client's back. Leaving the lobby for the inventory and
        // coming back gives the lobby a fresh entry in which to notice it.
        bool HasDotAfter(Letter letter)
        {
            game.OnServer(call => call.Post(letter));
            game.OpenInventory();
            game.BackToLobby();
            return game.SignOn("BtnPost") == Sign.Claim;
        }
    }

    /// <summary>
    /// The quantities are beyond what the player has room for, once as cards and once as tickets.
    /// </summary>
    [Theory]
    [InlineData("NormalPack 900")]
    [InlineData("MemberTicket 999 S")]
    public void WhatHasNoRoomStaysAndTheListComesBack(string goods)
    {
        using GameRun game = With(Holding("Much", goods));
        // Both buttons are tried on the same letter, which works only because the first refusal
        // leaves it in its place.
        foreach (string button in (string[])["BtnReceipt", "BtnReceiptAll"])
        {
            game.Touch(button);
            game.WaitUntil(static () => Popup.Focused is not MessageListPopup, "The refusal");
            game.Touch("BtnOk");
            BackInTheList(game);
        }

        // The client refuses by itself: the server is never asked to hand over the letter.
        Assert.DoesNotContain("PostBox.takeAttachment", game.Server.Calls);
        Assert.NotNull(GameRun.MessageRow("Much"));
    }

    /// <summary>
    /// The packs of 2 and 3 are of one kind and open as a single pack of 5, which the report
    /// Premium5 proves. The 900 cards don't fit, stay in their letter and are told of after the
    /// opening.
    /// </summary>
    [Fact]
    public void ClaimAllOpensPacksOfAKindAsOneAndSaysWhatHasNoRoom()
    {
        using GameRun game = With(
            Holding("Much", "NormalPack 900"), Holding("Monday", "PremiumPack 2"), Holding("Tuesday", "PremiumPack 3"));
        game.Touch("BtnReceiptAll");
        game.WaitForPopup<CardBooks.CardGetPopup>();
        game.ClosePopupsUntil(() => game.Shows(LocaleCodes.REWARD_INVEN_FULL_POP_MSG));
        game.AssertReported("CardPackOpen total_value Premium5");
        game.Touch("BtnOk");
        BackInTheList(game);
        Assert.NotNull(GameRun.MessageRow("Much"));
        Assert.Null(GameRun.MessageRow("Tuesday"));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void ATakeThatFailsOrOffersWhatIsNotThereBringsTheListBack()
    {
        using GameRun game = With(
            Holding("Ticket", "CardTicket A"), Holding("Spent", "CardTicket A"), Holding("Opened", "FreeDiamond 7"),
            Holding("Gone", "FreeDiamond 7"));
        game.Touch(Row("Opened").btnDetail);
        MessageContentsPopup opened = game.WaitForPopup<MessageContentsPopup>();
        // Everything that needs no choice is taken on the server while the client still shows the
        // old letter with its button.
        game.OnServer(static call => Attachments.TakeAll(call));
        game.Touch(opened.btnReceipt.button!);
        ReadThatItIsGone("Opened");
        // The first Gone letter went with the call above. A new one is posted, the list is fetched
        // by reopening the box, and only then is it taken on the server, so the row touched next
        // is out of date again.
        game.OnServer(static call => call.Post(Holding("Gone", "FreeDiamond 7")));
        game.BackToLobby();
        game.OpenPost();
        game.OnServer(static call => Attachments.TakeAll(call));
        game.Touch(Row("Gone").btnReceipt);
        ReadThatItIsGone("Gone");

        // Another device spends this ticket while its cards are looked at.
        game.Touch(Row("Spent").btnReceipt);
        // The choice is made before the ticket vanishes, so that the refusal meets the confirming
        // touch and not the opening of the cards.
        game.PickGroup("Tidekin");
        game.PickCard(0, 0);
        game.OnServer(static call => call.Database.Execute(
            "DELETE FROM messages WHERE player = @Player AND subject = 'Spent'", new { call.Player }));
        game.Touch(LocaleCodes.SELECT_CARD_GROUP_POP_SELECT);
        ReadThatItIsGone("Spent");

        // The end shared by the three stale claims: the expiry message, the list again, and a list
        // that no longer has the row.
        void ReadThatItIsGone(string subject)
        {
            game.WaitFor(LocaleCodes.MESSAGE_EXPIRED_POP_MSG);
            game.Settle();
            game.Touch("BtnOk");
            BackInTheList(game);
            Assert.Null(GameRun.MessageRow(subject));
        }

        // With the cards for choosing closed, touching the ticket must lead back to the list
        // instead of into an empty choice, and the ticket must not be spent.
        CardBooks.SelectCardControl.Close();
        game.Touch(Row("Ticket").btnReceipt);
        BackInTheList(game);
        Assert.NotNull(GameRun.MessageRow("Ticket"));
    }

    /// <summary>
    /// The lifetimes of 20 and 8 seconds set the clock for the waits below: Brief ends during the
    /// first, Open by the end of the second.
    /// </summary>
    [Fact]
    public void AMessageExpiresOnScreenAndItsRowTakesNoOtherWithIt()
    {
        using GameRun game =
            With(Holding("Ticket", "CardTicket A"), Holding("Open", "FreeDiamond 1", 20), Holding("Brief", "FreeDiamond 7", 8));
        // Under ten seconds the row shows a single digit and "s", as in "7s".
        Assert.Matches(@"^\ds$", Row("Brief").remainingTime.Text);

        // The rows of the two letters that expire now are used for the one that doesn't.
        game.Touch("TabSelect");
        // Long enough for Brief's 8 seconds to pass while its former row may be showing the
        // ticket. The expiry must not take the ticket's button away.
        game.Wait(8);
        Assert.True(Row("Ticket").btnReceipt.Object.Active);

        game.Touch("TabAll");
        game.WaitFor(LocaleCodes.MESSAGE_LIST_POP_TEXT_EXPIRED);
        // An expired letter keeps its row in the list but can't be opened any more.
        Assert.False(Row("Brief").btnDetail.Interactable);

        game.Touch(Row("Open").btnDetail);
        MessageContentsPopup open = game.WaitForPopup<MessageContentsPopup>();
        // With the 8 seconds above this makes 20, the whole lifetime of Open, which thus runs out
        // while it is being read.
        game.Wait(12);
        game.Touch(open.btnReceipt.button!);
        game.WaitFor(LocaleCodes.MESSAGE_EXPIRED_POP_MSG);
        game.Touch("BtnOk");
        BackInTheList(game);
        // The client knows of the expiry itself and asks the server for nothing.
        Assert.DoesNotContain("PostBox.takeAttachment", game.Server.Calls);
    }

    /// <summary>
    /// Three texts that would change if they were interpreted: markup with a placeholder, a locale
    /// reference, and a body in the form of a picture link. A gift must show each one letter for
    /// letter.
    /// </summary>
    [Theory]
    [InlineData("<size=90>Hi</size> {0}")]
    [InlineData("Locale@70402001")]
    [InlineData("""{"image": "http://127.0.0.1/x.png", "href": "gx://store", "text": "Tap"}""")]
    public void AGiftShowsItsWordsAsTheyWereTyped(string words)
    {
        using GameRun game = With(Letter.Gift("<b>Bo</b>", words, new Reward(Goods.RhythmPoint, 1500)));
        MessageItem row = Row("<b>Bo</b>");
        Assert.Equal(("Gift  From <b>Bo</b>", "<b>Bo</b> sent this"), (row.flowTitle.firstText.Text, row.sender.Text));
        game.Touch(row.btnDetail);
        MessageContentsPopup gift = game.WaitForPopup<MessageContentsPopup>();

        Assert.Equal($"<b>Bo</b> sent you a gift: 1,500 rhythm points.\n\n{words}", gift.body.Text);
        // Tags are switched off on each label that carries a player's words or name, so the angle
        // brackets are drawn as text.
        Assert.All([gift.body, row.sender, row.flowTitle.firstText], static label => Assert.False(label.Style.Tags));
        // The third text names an image, yet a gift must not turn it into a picture.
        Assert.False(gift.picture.Object.Active);
    }

    /// <summary>
    /// Replaces the body of a plain letter with a picture link. The raw string's double braces mark
    /// the insertions, so the single ones stay as JSON. Link and text go in unescaped, so a caller
    /// has to write them as they must stand inside a JSON string.
    /// </summary>
    static void PostLink(Call call, string link, string text = "") => call.Post(Holding("Link", goods: null) with
    {
        Body = call.Catalogue.Served("", new() { ["body"] = $$"""{"image": "@post/week.png", "href": "{{link}}", "text": "{{text}}"}""" })
            .Text("body"),
    });

    /// <summary>
    /// Returns only after the letter has settled, so its buttons can be touched straight away.
    /// </summary>
    static MessageContentsPopup Read(GameRun game, string words)
    {
        game.Touch(Row(words).btnDetail);
        MessageContentsPopup letter = game.WaitForPopup<MessageContentsPopup>();
        game.Settle();
        return letter;
    }

    /// <summary>
    /// The started membership makes the game stop at a question on its way into the lobby. OK leads
    /// to the post box, and the link in the letter must close it so that the way in can go on.
    /// </summary>
    [Fact]
    public void ALinkThatHasRunClosesThePostBoxAndTheLobbyGoesOnWithItsWayIn()
    {
        using var game = GameRun.Seasoned();
        game.OnServer(static call =>
        {
            Memberships.Start(call, call.Catalogue.Row("RecommendStoreData", 9)!);
            PostLink(call, "gx://userinfo");
        });
        string question = LocalePopupControl.Find(PopupCodes.MEMBERSHIP_REWARD)!.GetMessage(0)!;
        game.RestartToLogos();
        game.GoOnUntil(() => game.Shows(question), GameRun.NewName);
        game.Touch("BtnOk");
        BackInTheList(game);
        game.Touch(Read(game, "Link").btnPicture);

        // This is the check itself: it is reached only if nothing of the post box holds up the way
        // in.
        game.ReachLobby();
    }

    [Fact]
    public void TheLobbyGoesOnWithItsWayInWhenAMembersPostCannotBeFetched()
    {
        using var game = GameRun.Seasoned();
        game.OnServer(static call => Memberships.Start(call, call.Catalogue.Row("RecommendStoreData", 9)!));
        string question = LocalePopupControl.Find(PopupCodes.MEMBERSHIP_REWARD)!.GetMessage(0)!;
        game.RestartToLogos();
        game.GoOnUntil(() => game.Shows(question), GameRun.NewName);
        // Armed only once the question shows, so that it meets the fetch that follows OK and not
        // one made during the sign-in.
        game.Server.Answer("PostBox.getMessageList", (Net.ResponseCode)(-11001));
        game.Touch("BtnOk");

        game.ReachLobby();
        // Reaching the lobby is not enough: its button must also be free of any popup above it.
        Assert.True(game.CanTouch("BtnReady"));
    }

    [Fact]
    public void ALinkThatOnlyFetchesThePostLeavesTheLetterOpenAndALongOneScrollsBesideABar()
    {
        using var game = GameRun.Seasoned();
        // The verbatim "\n" is a backslash and an n, which the JSON turns into line breaks. The
        // thirty lines make the letter longer than its sheet.
        game.OnServer(static call => PostLink(call, "gx://messagelist", string.Join(@"\n", Enumerable.Range(1, 30))));
        game.OpenPost();
        MessageContentsPopup letter = Read(game, "Link");
        game.Touch(letter.btnPicture);
        game.Settle();

        // A touch on the bar must move the sheet to somewhere about its middle.
        game.Touch(letter.sheet.VerticalBar!);
        game.Settle();
        Assert.InRange(letter.sheet.VerticalPosition, 0.3, 0.7);
        // A single Back leads to the list, which shows that the link had left the letter open.
        game.Back();
        BackInTheList(game);
    }

    [Fact]
    public void TheAdPaysAndThenCountsDownAndARefusedRewardBringsTheListBack()
    {
        using GameRun game = With();
        // Serves the first advert only. After the refusal the advert must still be on offer, so
        // that the second one can pay.
        game.Server.Answer("Promotion.provideAdminReward", Net.ResponseCode.AD_NOT_AVAILABLE);
        game.Touch("BtnAd");
        game.WatchAdvert();
        MessageListPopup box = BackInTheList(game);
        Assert.True(box.objAdAvailable.Active);

        game.Touch("BtnAd");
        game.WatchAdvert();
        game.WaitUntil(static () => Rewards.ProvideControl.IsShowing, "The reward");
        game.TakeRewards();
        BackInTheList(game);
        Assert.False(box.objAdAvailable.Active);
        // Any digit will do, since the time left depends on how long the reward took to close.
        Assert.Matches(@"\d", box.BtnAd.Text);
        game.AssertInStepWithServer();
    }

    /// <summary>
    /// Units are cut off, not rounded: 24 hours and a half give "24h", neither "0h" nor "25h", and
    /// 59.9 minutes stay "59m". From exactly 60 minutes on, hours are shown.
    /// </summary>
    [Fact]
    public void TheWaitForAnAdCountsWholeHours()
    {
        using GameRun game = With();
        MessageListPopup box = BackInTheList(game);
        foreach ((double minutes, string text) in new[] { (24 * 60 + 30, "24h"), (60, "1h"), (59.9, "59m") })
        {
            box.ShowCoolTime(TimeSpan.FromMinutes(minutes), "{0}h", "{0}m");
            Assert.Equal(text, box.BtnAd.Text);
        }
    }
}
