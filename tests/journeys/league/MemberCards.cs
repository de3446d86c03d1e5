/*
 * Opens the card of a neighbour in the weekly league and follows what leads on from it: the
 * rewards, a song, the card book and the failures on the way. Each test starts with OpenNeighbour,
 * which only touches the name and leaves the waiting to the caller, since either the card or a
 * notice may come. The person on show is held in the static CardBookControl.SharedInfo, which has
 * to be the player's own again once the book is opened from the lobby.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Util;

namespace Glimmerix.Tests;

/// <summary>The cards of the others in the player's group.</summary>
public sealed class MemberCards
{
    /// <summary>
    /// Picks the entry just ahead of the player, so the player must not be first: at rank 0 the
    /// search would be for -1.
    /// </summary>
    static Ranking OpenNeighbour(GameRun game)
    {
        game.Touch("BtnLeague");
        LeaguePopup league = game.WaitForPopup<LeaguePopup>();
        game.Settle();
        // The list has to stand at its top, where the neighbour's name can be touched without
        // scrolling.
        Assert.Equal(0, league.weeklyLeague.scroller.Scroller.StartDataIndex);
        Ranking neighbour = LeagueControl.Find(LeagueControl.MyRanking!.Rank - 1)!;
        game.Touch(neighbour.Name);
        return neighbour;
    }

    [Fact]
    public void ACardLeadsToTheRewardsAndBackAndThenToOneOfItsSongs()
    {
        using var game = GameRun.Seasoned();
        Ranking neighbour = OpenNeighbour(game);
        LeagueUserInfoPopup card = game.WaitForPopup<LeagueUserInfoPopup>();
        game.Settle();
        Assert.Equal(neighbour.Score.ToCommaSeparatedStringI(), card.infoTotalScore.scoreText.Text);
        Assert.Equal(neighbour.Name, CardBookControl.SharedInfo!.Person!.Name);

        game.Scroll("InfoBasic", 20);
        game.Settle();
        Assert.False(game.CanTouch("BtnSwitch"));
        game.Touch("BtnRewardInfo");
        game.WaitForPopup<LeagueRewardInfoPopup>();
        game.AssertSounds(() => game.Touch("TabTotal"));
        game.Touch("BtnX");
        game.WaitForPopup<LeagueUserInfoPopup>();
        game.Touch("Slot1");
        game.WaitForSongs();
        // The second slot leads to the neighbour's second record, and the popups must all be
        // closed by the time the songs are there.
        Assert.Equal((neighbour.GetRecordMusic(1), 0), (GameControl.SelectedMusic!.Code, Popup.OpenCount));
    }

    /// <summary>
    /// Whichever of the calls behind the card fails, the league has to be usable again. The card
    /// book has a notice of its own.
    /// </summary>
    [Theory]
    [InlineData("Game.getUserInfo", -5002, PopupCodes.USER_INFO_GET_FAIL_POPUP)]
    [InlineData("Account.getStatistics", -5002, PopupCodes.USER_INFO_GET_FAIL_POPUP)]
    [InlineData("CardBook.getList", -5002, PopupCodes.USER_CARDBOOK_INFO_GET_FAIL_POPUP)]
    public void ACardThatCannotBeHadSaysSoAndTheLeagueIsBack(string call, int code, int notice)
    {
        using var game = GameRun.Seasoned();
        // Set before the card is opened, because opening it makes the call.
        game.Server.Answer(call, (ResponseCode)code);
        OpenNeighbour(game);
        game.WaitFor(LocalePopupControl.Find(notice)!.GetMessage(0)!);
        game.Touch("BtnOk");
        game.WaitForPopup<LeaguePopup>();
        Assert.True(game.CanTouch("BtnReward"));
    }

    [Fact]
    public void ACardOfWhoHasChosenNothingLeadsToItsOwnersBookAndThePlayersOwnIsBackAfterIt()
    {
        using var game = GameRun.Seasoned();
        // An empty object stands for a member who has chosen nothing, and no label of the basic
        // page may fall back to a bare dash.
        game.Server.Pretend("Account.getMyInfo", new { });
        Ranking neighbour = OpenNeighbour(game);
        LeagueUserInfoPopup card = game.WaitForPopup<LeagueUserInfoPopup>();
        game.Settle();
        Assert.DoesNotContain("-", card.infoBasic.Object.GetAllInTree<Engine.Label>().Select(static label => label.Text));
        game.Touch("BtnCardbook");
        game.WaitForBook();
        Assert.Equal((neighbour.Name, 0), (CardBookControl.SharedInfo!.Person!.Name, Popup.OpenCount));
        game.WaitFor(neighbour.Name);
        game.Touch("BtnBack");
        game.ReachLobby();
        game.OpenBook();
        // Same compares the objects themselves, so another person's book or a mere copy of the
        // player's own would fail.
        Assert.Same(CardBookControl.MyInfo, CardBookControl.SharedInfo);
    }
}
