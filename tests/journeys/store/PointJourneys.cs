/*
 * Follows the point gauge of the card packs from filling it to receiving its reward, which the
 * player takes at once, puts off, or gets by post for lack of room. The tests open the store at
 * menu 100, buy a package and then compare two figures from the server: Claims, from its log of
 * calls, and Posted, from its letters.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Messages;
using Glimmerix.Server;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

/// <summary>The seasoned player lacks 40 points for a card of their choice, which package 2 brings.</summary>
public sealed class PointJourneys
{
    /// <summary>The locale code of the reward's name.</summary>
    const int Reward = 522100109;

    /// <summary>
    /// Counts requests and not successes: a claim that the server refuses is in the log as well.
    /// </summary>
    static int Claims(GameRun game) => game.Server.Calls.Count(static call => call == "Store.getPointReward");

    /// <summary>
    /// Asks the server for its letters, so the count holds even if the post box hasn't been opened.
    /// A letter is recognised by its subject, the text for Reward.
    /// </summary>
    static int Posted(GameRun game) =>
        game.OnServer(static call => Server.Messages.Fetch(call).Count(static letter => letter.Subject == Letter.Text(Reward)));

    static void BackToStore(GameRun game)
    {
        game.ClosePopupsUntil(static () => Popup.Focused is StorePopup && GameRun.IsIdle);
        game.WaitForStore();
    }

    [Fact]
    public void AFullGaugeGivesThePickedCardOrItsFixedGoods()
    {
        using var game = GameRun.Seasoned(static call => PointRewards.Add(call, 2, 15));
        game.OpenStore(100);
        Assert.True(game.Shows("60 / 100"));
        game.FillGauge(2);
        game.PickCard(0, 0);
        game.Back();
        // The second pick replaces the first, and the card checked below has to match this one.
        game.PickCard(1, 2);

        // A claim that fails leaves the card picked.
        game.Server.Answer("Store.getPointReward", Net.ResponseCode.NOT_EXIST_PRODUCT);
        game.Touch("BtnUse");
        game.Touch("BtnOk");
        game.Touch("BtnUse");
        game.WaitUntil(static () => Rewards.ProvideControl.IsShowing, "The card");
        game.TakeRewards();
        BackToStore(game);
        // Takes the card with the highest object ID for the newest.
        InventoryControl.CardItem card = InventoryControl.CardMap.Values.MaxBy(static one => one.ObjectID)!;
        Assert.Equal((202, 2003, Net.CardGrade.S), (card.Card.ThemeCode, card.Card.ArtistCode, card.Grade));
        // Two claims, one refused and one granted, and nothing in the post.
        Assert.Equal((true, 2, 0), (game.Shows("0 / 100"), Claims(game), Posted(game)));

        int diamonds = UserControl.Diamond;
        game.Touch(game.Product(3).storebutton);
        game.Agree<StoreBuyPopup>();
        game.WaitUntil(static () => Rewards.ProvideControl.IsShowing, "The package");
        BackToStore(game);
        // 200 diamonds go out and 50 come in, so the balance ends 150 lower, and the gauge now
        // runs to 60 in place of 100.
        Assert.Equal((diamonds - 200 + 50, true), (UserControl.Diamond, game.Shows("5 / 60")));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AChoiceThatIsPutOffWaitsInThePostBoxUntilItsCardIsTaken()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(100);
        game.FillGauge(2);
        game.Touch("BtnLater");
        game.WaitForStore();
        game.Back();
        game.OpenPost();
        int cards = InventoryControl.CardMapCount;

        // The first round puts the choice off again and the second takes the card. The check at
        // the top of the second round shows that the letter outlived the first.
        foreach (bool takes in (bool[])[false, true])
        {
            Assert.Equal((1, 1), (Claims(game), Posted(game)));
            game.WaitFor(Reward);
            game.Touch(GameRun.MessageRow(Storage.LocaleControl.GetString(Reward))!.btnReceipt);
            game.PickCard(0, 0);
            game.Touch(takes ? "BtnUse" : "BtnLater");
            game.ClosePopupsUntil(static () => Popup.Focused is MessageListPopup);
            game.Settle();
        }

        // Still one claim: taking the card from the letter doesn't ask for the reward again.
        Assert.Equal((1, 0, cards + 1), (Claims(game), Posted(game), InventoryControl.CardMapCount));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void WithoutRoomTheChoiceIsPostedAndAGaugeWithoutAnEndAsksForNothing()
    {
        using var game = GameRun.Seasoned(GameRun.FillCards);
        game.Server.Answer("Store.getStoreCardPackPoint", Net.ResponseCode.NOT_AVAILABLE_PRODUCT);
        game.OpenStore(100);
        Assert.True(game.Shows("60 / 100"));
        // Opening the store makes calls of its own, so the log is emptied before three quiet
        // seconds are demanded.
        game.Server.Calls.Clear();
        game.Wait(3);
        Assert.Empty(game.Server.Calls);

        game.Touch(game.Product(2).storebutton);
        game.Agree<StoreBuyPopup>();
        // Popups are closed until the claim is made, and the choice of cards must not be among
        // them.
        Assert.DoesNotContain(nameof(PointRewardCardSelectPopup), game.ClosePopupsUntil(() => Claims(game) > 0));
        BackToStore(game);
        Assert.Equal((1, 1), (Claims(game), Posted(game)));
    }
}
