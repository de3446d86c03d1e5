/*
 * Sends headphones as a gift from the store and follows them to the receiver's post box, through
 * unfit names, a change of mind and refusals by the server. BeginGift opens the form, Address
 * fills in a name and agrees, and further agreements on StoreSendPopup confirm the gift and close
 * the message of success. Results are checked on both sides: in the game's popups, and in the
 * messages and balances held by the server.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Server;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

public sealed class GiftJourneys
{
    const short Headphones = 3002;

    /// <summary>
    /// Names the receiver in the open form and agrees once. The confirmation that follows is left
    /// to the caller, so a test can still cancel there and name somebody else.
    /// </summary>
    static StoreSendPopup Address(GameRun game, string name)
    {
        StoreSendPopup gift = game.WaitForPopup<StoreSendPopup>();
        game.Settle(0.3);
        gift.SetInputString(0, name);
        game.Agree<StoreSendPopup>();
        game.Settle(0.4);
        return gift;
    }

    [Fact]
    public void AGiftGoesToThePlayerWhoWasNamedLast()
    {
        using var game = GameRun.Seasoned();
        Player[] others = game.OtherPlayers(2);
        game.OpenStore(Headphones);
        game.BeginGift(1);
        StoreSendPopup gift = game.WaitForPopup<StoreSendPopup>();
        game.Settle(0.3);
        // A single letter, a name with a space and an empty one are turned down by the form
        // itself, which keeps its OK button disabled.
        foreach (string unfit in (string[])["x", "two words", ""])
        {
            gift.SetInputString(0, unfit);
            Assert.False(gift.BtnOkEnable);
        }

        // These names pass the form and fail after the agreement. The player's own name is given
        // in capitals, so the check for oneself has to ignore case.
        foreach ((string name, int notice) in (IEnumerable<(string, int)>)
            [(UserControl.Nickname!.ToUpperInvariant(), LocaleCodes.FAILED_GIFT_POP_MSG_SELF),
                ("Nobody123", LocaleCodes.FAILED_GIFT_POP_MSG_NOT_FOUND)])
        {
            Address(game, name);
            game.WaitFor(notice);
            game.Agree<Popup>();
        }

        game.Touch("Greeting");
        // The word stands here twice to show that each occurrence is masked, five letters by five
        // asterisks.
        game.Type("no loser, loser");
        Address(game, others[0].Nickname!);
        // Cancelling the confirmation leads back to the form, where the second name replaces the
        // first.
        game.Touch(gift.btnCancel!.gameObject!);
        Address(game, others[1].Nickname!);
        game.Agree<StoreSendPopup>();
        game.WaitFor($"to {others[1].Nickname}");
        game.Agree<StoreSendPopup>();
        game.WaitForStore();

        // The bodies of each player's headphone letters are joined, so a gift to the wrong player
        // or a second copy would change the text.
        Assert.Equal(["", "no *****, *****"], others.Select(other => game.Server.Do(other.Id, static call =>
            string.Concat(Server.Messages.Fetch(call).Where(static letter => letter.Goods == (int)Goods.Headphone).Select(
                static letter => letter.Body)))));
        game.AssertInStepWithServer();
        game.AssertReported("useDia quantity gift_headphones_5");
    }

    [Fact]
    public void AGiftArrivesInThePostBoxWithItsSendersNameAndGreeting()
    {
        using var game = GameRun.Seasoned();
        string name = UserControl.Nickname!;
        int headphones = UserControl.Headphone;
        Player friend = game.OtherPlayers(1)[0];
        game.OpenStore(Headphones);
        game.BeginGift(1);
        game.Touch("Greeting");
        game.Type("Break a leg");
        Address(game, friend.Nickname!);
        game.Agree<StoreSendPopup>();
        game.WaitFor($"to {friend.Nickname}");
        game.Agree<StoreSendPopup>();
        game.WaitForStore();

        // The sender reads it in the friend's place.
        game.OnServer(call => Dapper.SqlMapper.Execute(call.Database,
            "DELETE FROM messages WHERE player = @Player; UPDATE messages SET player = @Player WHERE player = @Id",
            new { call.Player, friend.Id }));
        // The letter was moved in the database alone, so the game has to load its post anew. The
        // player's own letters were deleted before the move, which keeps them from being mistaken
        // for the gift.
        game.Restart();
        game.OpenPost();
        game.Touch(GameRun.MessageRow(name)!.flowTitle);
        game.WaitFor("Break a leg");
        game.Touch("BtnReceipt");
        // Waits for both the higher count and the return to the list, because the row can be
        // checked once the list is in front again.
        game.ClosePopupsUntil(() => UserControl.Headphone > headphones && Popup.Focused is Messages.MessageListPopup);
        Assert.Null(GameRun.MessageRow(name));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AGiftThatFailsIsToldOfAndEndsInTheStore()
    {
        using var game = GameRun.Seasoned();
        game.OpenStore(Headphones);
        foreach (ResponseCode refusal in (ResponseCode[])[ResponseCode.NotOnSale, ResponseCode.NotEnoughDiamonds,
            ResponseCode.LimitReached])
        {
            // The cast carries the server's code over by its number into the client's own enum.
            game.Server.Answer("Store.buyHeadphone", (Net.ResponseCode)refusal);
            game.BeginGift(1);
            Address(game, game.OtherPlayers(1)[0].Nickname!);
            game.Agree<StoreSendPopup>();
            game.WaitUntil(static () => Popup.Focused is not StoreSendPopup, "The notice");
            game.Agree<Popup>();
            Assert.Equal(StorePopup.TYPE.Headphone, game.WaitForStore().mType);
        }
        game.AssertInStepWithServer();

        // This empties the client's balance and not the server's, so it has to come after the
        // comparison with the server.
        UserControl.DecreaseDiamond(UserControl.Diamond);
        game.BeginGift(1);
        // No name is entered here: without diamonds the notice comes before the form and leads to
        // the diamond store.
        game.Agree<Popup>();
        Assert.Equal(StorePopup.TYPE.Diamond, game.WaitForStore().mType);
    }
}
