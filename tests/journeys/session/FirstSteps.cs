/*
 * Follows new players whose way through the choice of a group does not run straight: they start
 * over, meet a refused step or end the game over their first cards. The tests reach the choice
 * with a fresh GameRun and, where needed, make the server refuse StepCall. They then check that
 * the lobby is reached with the tutorial done and exactly one set of thirty cards.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Engine;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Way = Glimmerix.Accounts.TitleLoginPopup.LOGIN_INDEX;

namespace Glimmerix.Tests;

/// <summary>A new player's first time in the lobby, when things go otherwise than planned.</summary>
public sealed class FirstSteps
{
    const string StepCall = "Game.tutorialStepComplete";

    [Fact]
    public void AGuestStartsOverUnderANewNameAndKeepsOnlyTheSecondCards()
    {
        using var game = GameRun.FirstStart();
        game.ReachGroupChoice();
        game.ChooseFirstGroup();

        // Thirty cards raise more groups than the popup shows at once.
        game.ClosePopupsUntil(static () => Popup.Focused is GradeUpPopup);
        ScrollBox raised = ((GradeUpPopup)Popup.Focused!).entries;
        // A drag to the left has to move the list, which shows that there is more than fits.
        game.Drag("Stage", -200, 0);
        Assert.True(raised.HorizontalPosition > 0);

        game.TakeRewards();
        // The keys are copied now, because starting over replaces the cards. The copy is compared
        // twice: equal after the refusal, with nothing in common after the second try.
        long[] first = [.. InventoryControl.CardMap.Keys];

        // Refused, the cards stay and the question comes again.
        game.Server.Answer(StepCall, ResponseCode.TUTORIAL_NOT_FAST_FORWARD);
        game.Touch("Start over");
        game.Touch("OK");
        game.WaitFor(LocaleCodes.ACCOUNT_CONFIRM_POP_TITLE);
        Assert.Equal(first, InventoryControl.CardMap.Keys);

        game.Touch("Start over");
        game.ReachLobby("Second");
        game.WaitFor("Second");
        Assert.Equal(30, InventoryControl.CardMap.Count);
        Assert.Empty(first.Intersect(InventoryControl.CardMap.Keys));
        // The first cards are gone, so the ranking has to show a card of the new set.
        Assert.NotNull(LeagueControl.MyRanking!.CardItem);
        game.AssertInStepWithServer();
    }

    [Theory]
    [InlineData(Way.Google)]
    [InlineData(Way.QuorvaAccount)]
    public void WhoStartsOverMayGoOnWithAnAccount(Way way)
    {
        using var game = GameRun.FirstStart();
        // Stops at the choice of a group with the name “First”, which the sign-in further down has
        // to replace.
        game.GoOnUntil(static () => Popup.Focused is ChangeGroupPopup { IsOpened: true }, "First");
        game.ChooseFirstGroup();
        game.TakeRewards();
        game.Touch("Start over");
        game.WaitFor(LocaleCodes.NEW_GAME_WELCOME_POP_TITLE);
        game.Back();
        Assert.True(Sight.Named("Movie/Poster").Any(), "The title lacks its members.");
        game.SignInBy(way);
        Assert.Equal((true, GameRun.NewName), (GameRun.IsSignedInBy(way), Accounts.UserControl.Nickname));
        game.AssertInStepWithServer();
    }

    [Fact]
    public void TheFirstSongsBeginWithOneOfTheChosenGroupWhichEnterStarts()
    {
        const short PorchLightRiot = 801;
        using var game = GameRun.FirstStart();
        game.ReachGroupChoice();
        game.PickGroup("Mothlamp");
        game.ReachLobby();
        game.Press(Key.Return);
        game.WaitForSongs();
        Assert.Equal(PorchLightRiot, GameControl.SelectedMusicCode);
        // The second round shows that Enter still starts a song after the way back from a result.
        for (int song = 0; song < 2; song++)
        {
            game.Settle();
            game.Press(Key.Return);
            game.WaitForLoading();
            game.PlaySong();
            game.PassResult();
            game.Press(Key.Return);
            game.ClosePopupsUntil(static () => GameRun.IsIn(SceneControl.SCENE_TYPE.SelectMusic));
            game.WaitForSongs();
        }
    }

    [Fact]
    public void ARefusedStepIsNotTakenForDone()
    {
        using var game = GameRun.FirstStart();
        game.ReachGroupChoice();
        game.Server.Answer(StepCall, ResponseCode.TUTORIAL_NOT_FAST_FORWARD);
        // With untilCards false the helper does not wait for the cards, which the refused step
        // does not bring.
        game.ChooseFirstGroup(untilCards: false);
        game.WaitFor(LocaleCodes.TUTORIAL_STEP_FAILED_TITLE);
        Assert.False(TutorialControl.IsCompleted);

        // The next way to the lobby makes up for the step, and the cards must come once: 30, not
        // 60.
        game.ReachLobby();
        Assert.True(TutorialControl.IsCompleted);
        Assert.Equal(30, InventoryControl.CardMap.Count);
    }

    [Fact]
    public void WhoEndsTheGameOverTheFirstCardsHasThemAndIsNotAskedAgain()
    {
        using var game = GameRun.FirstStart();
        game.ReachGroupChoice();
        game.ChooseFirstGroup();
        // The game ends before the rewards are taken, so the cards have to come from what the
        // server has stored.
        game.RestartToLogos();

        Assert.DoesNotContain(game.ReachLobby(), static said => said.Contains("Start over"));
        Assert.Equal(30, InventoryControl.CardMap.Count);
    }
}
