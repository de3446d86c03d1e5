/*
 * Checks how received messages become what the post box displays: their order, translation, names,
 * links and whether there is anything to take. The first two tests use a started game, for its
 * server and its texts, while the others build or convert data directly.
 */
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Server;
using Glimmerix.Storage;
using Message = Glimmerix.Net.Message;
using ResponseCode = Glimmerix.Net.ResponseCode;

namespace Glimmerix.Tests;

public sealed class PostModelTests
{
    [Fact]
    public void ThePostComesWithoutTheNoticesNewestFirstAndEachTextIsTranslatedOrNotByItself()
    {
        using var game = GameRun.NewPlayer();
        // The same locale code twice: as a letter carries it, and as the player should read it.
        string coded = Letter.Text(LocaleCodes.MISSION_COMPLETE), translated = LocaleControl.GetString(LocaleCodes.MISSION_COMPLETE);
        game.OnServer(call =>
        {
            call.Post(new Letter { Subject = coded, Body = "Plain" });
            call.Post(new Letter { Subject = "Plain", Body = coded });
        });

        int? answer = null;
        // The notices are refused, yet the post must arrive with OK: the one doesn't hold up the
        // other.
        game.Server.Answer("PostBox.pullNoticeMessage", ResponseCode.NOT_EXISTS_MISSION);
        MessageControl.GetMessageList(isForce: true, code => answer = code);
        game.WaitUntil(() => answer != null, "The post");

        Assert.Equal((int)ResponseCode.OK, answer);
        Assert.Equal(
            [("Plain", translated), (translated, "Plain")],
            MessageControl.DisplayList.Take(2).Select(static message => (message.Subject, message.Description)));
    }

    [Fact]
    public void WhateverALetterHoldsIsCalledByItsName()
    {
        using var game = GameRun.Seasoned();
        // The general name given to goods without one of their own. Goods that appear here
        // unexpectedly lack a name.
        string gift = Storage.LocaleControl.GetString(Storage.LocaleCodes.MESSAGEDEFAULT);
        // Points are a player's gift. The others never come by post.
        Assert.Equal(
            [Goods.RhythmPoint, Goods.Membership, Goods.RandomBox, Goods.PassPoints, Goods.ChosenPointCard],
            Enum.GetValues<Goods>().Where(goods => Rewards.GoodsNames.Of((PaymentCategory)goods, 2, "A") == gift));

        // A card that is still to be drawn has no grade.
        Assert.Equal(("Card A ×2", "Card ×2"), (
            Rewards.GoodsNames.Of(PaymentCategory.CARD_PACK_SPECIAL, 2, "A"), Rewards.GoodsNames.Of(PaymentCategory.CARD_PACK_SPECIAL, 2)));
    }

    [Fact]
    public void GoodsWithoutAQuantityAreNothingToTake()
    {
        // The quantity is left unset, so the category alone must not offer a button.
        var message = new MessageControl.Data(new Message { provideItem = PaymentCategory.FREE_DIAMOND });
        Assert.Equal((false, ""), (message.IsReceipt, message.provideItemName));
    }

    /// <summary>
    /// The results are picture, link and text. An empty href counts as no link, and a body that
    /// can't be parsed is shown whole.
    /// </summary>
    [Theory]
    [InlineData("""{"href": "gx://store", "text": "Sale"}""", "gx://store", "Sale")]
    [InlineData("""{"href": "", "text": "Sale"}""", null, "Sale")]
    [InlineData("{ is no link", null, "{ is no link")]
    public void ABodyIsALinkWithATextOrAllText(string body, string? link, string text) =>
        Assert.Equal((null, link, text), MessageControl.ConvertDescription(1, body));
}
