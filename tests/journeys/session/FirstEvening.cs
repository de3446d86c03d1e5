/*
 * Plays through a new player's first week on one GameRun, and in a second test skips the guided
 * song. In the long test the steps lean on each other: the tutorial leads to the choice of a
 * group, which gives the cards for the first song, and the song's score is compared again in the
 * league and after each return. From PlayASong on, the helpers for the evening start in the lobby
 * and end there, so a new one has to do the same. Popups on the way to the lobby are checked by
 * ExpectGreetings, which also compares the game with the server.
 */
using Dapper;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Cards;
using Glimmerix.Desktop;
using Glimmerix.Engine;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;
using static Glimmerix.Session.IngameTutorial.STATE;

namespace Glimmerix.Tests;

/// <summary>A new player, from the first start to the end of the first week, with nothing but what the game gives.</summary>
public sealed class FirstEvening
{
    const int Lumivane = 1, FirstSong = 101;

    /// <summary>The first words of the lobby's popups. Its help is a picture with a button.</summary>
    const string CheckIn = "Check-in", Invitation = "A gift for joining", Offers = "Welcome offers", Help = "OK";

    [Fact]
    public void ANewPlayerEndsWithAFullDeckAPackAnUpgradeAndAPlaceInTheLeague()
    {
        using var game = GameRun.FirstStart();
        // Without these marks a screen's help opens at the first visit. ReadHelp waits for it in
        // PlayASong, UpgradeACard and Battle, and would wait in vain if the marks were still set.
        foreach (HelpControl.STATE screen in Enum.GetValues<HelpControl.STATE>())
            Preferences.DeleteKey(HelpAssist.SeenKey(screen));

        // Reports sent up to here stay out of the list that is checked before the game quits.
        game.ForgetReports();
        LearnToPlay(game);
        ChooseAGroup(game);
        ExpectGreetings(game, CheckIn, Invitation, "A new season", Help);
        int score = PlayASong(game);
        ClaimAMission(game);
        BuyAPack(game);
        long upgraded = UpgradeACard(game);
        LookAtTheLeague(game, score);
        Battle(game);
        game.AssertReported(
            "accountInfomation joinMember", "profileImage quantity Sorae", "earnRP quantity FREE_attendance", "useHP quantity playNormal",
            "earnRP quantity FREE_play", "earnHP quantity FREE_leagueOvertake", "earnHP quantity FREE_newuserMission",
            "NewUserMissionClear 1_step", "useDia quantity pack_3", "CardPackOpen total_value Premium1", "useRP quantity intensifyCard",
            "IntensifyTry B.3", "readyBattle value", "startBattle value", "useItemLv1 value", "2playersFinished value");
        Quit(game);

        // The checks after a return compare with values taken on the first evening, so they show
        // that score, stars, card level and deck have outlived the restart.
        game.ComeBackAfter(TimeSpan.FromHours(1));
        ExpectGreetings(game, Invitation);
        Assert.Equal((score, 3), (GameControl.GetRecord(FirstSong)!.highscore, GameControl.GetMusicStarCount(FirstSong, Difficult.EASY)));
        Assert.True(GameControl.IsAllSuperPerfectCleared(MusicControl.GetData(FirstSong), Difficult.EASY));
        Assert.True(InventoryControl.FindToCardItem(upgraded)!.Level > 1);
        Assert.All(InventoryControl.GroupMap[Lumivane].CardItemList, Assert.NotNull);

        // A day later the daily missions stand at zero again, while the league, which runs for a
        // week, still has the score.
        game.ComeBackAfter(TimeSpan.FromDays(1));
        ExpectGreetings(game, CheckIn, Invitation, Offers);
        Assert.All(MissionControl.GetDisplayList(MissionControl.EVENT_TYPE.Daily)!, static one => Assert.Equal(0, one.info.progress));
        Assert.Equal(score, LeagueControl.MyRanking!.Score);

        // The jump is measured from the league's own end, so it leads into the next week from
        // whatever time the run has reached. The score is then 0.
        game.ComeBackAfter(LeagueControl.EndTime - TimeControl.CurrentTime + TimeSpan.FromHours(18));
        ExpectGreetings(game, "Last week's ranking", "You could go higher", "League reward", CheckIn, Invitation, Offers);
        Assert.Equal((DayOfWeek.Monday, 0), (TimeControl.CurrentTime.DayOfWeek, LeagueControl.MyRanking!.Score));
    }

    /// <summary>Checks the popups before the lobby. A new one has to be added here.</summary>
    static void ExpectGreetings(GameRun game, params string[] popups)
    {
        // Each text is cut down to the expected beginning it starts with, and Distinct merges
        // repeats. A text that fits none stays whole, so it fails the comparison and can be read
        // in the message. The order counts, and with no words given a single popup is enough to
        // fail.
        Assert.Equal(popups, game.ReachLobby()
            .Select(said => Array.Find(popups, words => said.StartsWith(words, StringComparison.Ordinal)) ?? said).Distinct());
        game.AssertInStepWithServer();
    }

    /// <summary>
    /// Turns pages for as long as there is a next one, so help with a single page works too. The
    /// popup has to be due already, or the wait fails.
    /// </summary>
    static void ReadHelp(GameRun game)
    {
        game.WaitForPopup<FullHelpPopup>();
        game.Settle(0.4);
        while (game.CanTouch("BtnNext"))
            game.Go("BtnNext");
        game.Go("BtnOk");
    }

    static void LearnToPlay(GameRun game)
    {
        game.StartTutorial();
        List<(IngameTutorial.STATE, double)> steps = [];
        // The condition never ends the song. It only serves to look at the tutorial while the song
        // plays, and adds a step when the state differs from the last one noted.
        game.PlaySong(until: () =>
        {
            if (steps.Count == 0 || steps[^1].Item1 != GameRun.Tutorial.State)
                steps.Add((GameRun.Tutorial.State, Math.Round(game.Track.Sequencer!.Measure, 1)));
            return false;
        });
        // The measures at which the first nine states begin, rounded to one decimal: the third has
        // to come at 6.5. Later states are not compared.
        Assert.Equal([0, 1, 6.5, 11, 14.5, 19, 22.5, 27, 30.5], steps.Take(9).Select(static step => step.Item2));
        Assert.Equal(game.Track.PlayNoteCount, game.Track.JudgementCount[(int)Note.JUDGEMENT.SuperPerfect]);
        game.Touch("done");
    }

    static void ChooseAGroup(GameRun game)
    {
        game.ReachGroupChoice();
        game.PickGroup("Lumivane");
        game.ChooseFirstGroup();
        game.TakeRewards();
        game.Touch("Let's go");
        game.WaitUntil(static () => TutorialControl.IsCompleted, "The last step");
        Assert.Equal((true, 30), (TutorialControl.InGameTutorialDone, InventoryControl.CardMap.Count));
        // The guided song has been played by now, yet no mission of this player may have
        // progressed on the server.
        Assert.Equal(0, game.OnServer(static call => call.Database.ExecuteScalar<int>(
            "SELECT count(*) FROM missions WHERE player = @Player AND progress > 0", new { call.Player })));
    }

    /// <summary>
    /// Returns the total score, which the caller expects again as the record and in the league.
    /// Needs a full deck, which ChooseAGroup has brought.
    /// </summary>
    static int PlayASong(GameRun game)
    {
        Assert.All(InventoryControl.GroupMap[Lumivane].CardItemList, Assert.NotNull);
        int headphones = UserControl.Headphone;
        long points = UserControl.RhythmPoint;
        int cards = InventoryControl.CardMapCount;
        game.Touch("MissionNavigator");
        ReadHelp(game);
        // The song that is offered first must belong to a group whose deck is complete, or a new
        // player could not simply start it.
        Assert.All(InventoryControl.GroupMap[GameControl.SelectedMusic!.GroupCode].CardItemList, Assert.NotNull);
        game.ChooseSong(FirstSong);
        game.Touch("BtnStart");
        game.WaitForLoading();
        game.Step();
        Assert.False(Messages.ServerNotice.Instance!.noticeObj.Active);
        game.PlaySong();
        List<string> popups = game.PassResult();
        // Only the first and the last popup have a fixed place. The new card may come anywhere
        // between them.
        Assert.Equal(("NewRecordPopup", "RewardPopup"), (popups[0], popups[^1]));
        Assert.Contains("CardGetPopup", popups);
        Assert.Equal((headphones - 1, cards + 1), (UserControl.Headphone, InventoryControl.CardMapCount));
        GameControl.Results results = GameControl.ResultsInstance!;
        // This is a lower bound, since other rewards may add points on the way.
        Assert.True(UserControl.RhythmPoint >= points + results.GameMoney + results.GameMoneyLevelBonus);

        game.LeaveResult("BtnLobby");
        ExpectGreetings(game);
        return results.TotalScore;
    }

    /// <summary>
    /// Needs a finished mission, which PlayASong leaves behind. The reward is ten headphones.
    /// </summary>
    static void ClaimAMission(GameRun game)
    {
        int headphones = UserControl.Headphone;
        game.Go("MissionNavigator", "BtnReceipt");
        game.TakeRewards();
        game.BackToLobby();
        Assert.Equal(headphones + 10, UserControl.Headphone);
    }

    static void BuyAPack(GameRun game)
    {
        const short PremiumPacks = 2000, OneCard = 3;
        int cards = InventoryControl.CardMapCount;
        game.OpenStore(PremiumPacks);
        game.Buy(OneCard);
        game.BackToLobby();
        Assert.Equal(cards + 1, InventoryControl.CardMapCount);
    }

    static long UpgradeACard(GameRun game)
    {
        game.Touch("MissionNavigator");
        ReadHelp(game);
        // Takes a card from the deck, not just any of the group. Its ObjectID is returned because
        // the caller looks the card up again after a restart.
        InventoryControl.CardItem card = game.TouchCard(static one => one is { IsEquip: true, Card.GroupCode: Lumivane });
        game.Go("BtnIntensify", "BtnRecommend", "BtnTry", "BtnTry");
        game.Wait(2);
        // The popups after the upgrade are closed until none is left and the game is idle; only
        // then can BtnBack be reached.
        game.ClosePopupsUntil(static () => Popup.Focused == null && GameRun.IsIdle);
        game.Go("BtnBack");
        game.BackToLobby();
        return card.ObjectID;
    }

    static void LookAtTheLeague(GameRun game, int score)
    {
        game.Go("BtnLeague");
        Assert.Equal(score, LeagueControl.MyRanking!.Score);
        game.ScrollTo(GameRun.NewName, "Ranking");
        game.BackToLobby();
    }

    static void Battle(GameRun game)
    {
        game.Touch("BtnBattle");
        ReadHelp(game);
        game.Touch("BtnStart");
        // Popups before the match are closed only until the match server is active, and from there
        // PlaySong takes over.
        game.ClosePopupsUntil(static () => PVPMatchServer.IsActive);
        game.PlaySong();
        game.WaitFor(SCENE_TYPE.MusicBattleResult);

        // First cards are no handicap: the rival has brought none much better.
        Assert.Equal(PVPGameServer.WIN_STATE.Win, PVPGameServer.WinState);
        game.PassBattleResult();
        game.Touch("BtnLobby");
        game.ClosePopupsUntil(static () => SceneId == SCENE_TYPE.Lobby);
        ExpectGreetings(game);
    }

    /// <summary>
    /// Back in the lobby asks whether to quit, and the OK has to lead to the end of the game.
    /// </summary>
    static void Quit(GameRun game)
    {
        game.Back();
        game.Settle(0.4);
        game.Touch("BtnOk");
        game.WaitUntil(static () => AppEvents.IsQuitting, "The end");
    }

    [Fact]
    public void TheGuidedSongGoesOnWhenASkipIsTakenBackAndEndsWhenItIsNot()
    {
        using var game = GameRun.FirstStart(language: Language.jpJP);
        game.StartTutorial();
        game.PlaySong(until: static () => GameRun.Tutorial.State == Step2_1_TouchNote);
        // A skip can be taken back by the back key or by the cancel button, and both must behave
        // alike.
        foreach (Action takeBack in (Action[])[game.Back, () => game.Touch(LocaleCodes.COMMON_CANCEL)])
        {
            game.Touch("skip");
            float paused = game.Track.Sequencer!.Sec;
            takeBack();
            // Two seconds after the answer the song still stands where it was paused, and only
            // later does it go on from there.
            game.Wait(2);
            Assert.Equal(paused, game.Track.Sequencer.Sec);
            game.WaitUntil(() => game.Track.Sequencer!.IsPlaying, "The song");
        }

        game.PlaySong(until: static () => GameRun.Tutorial.State == Step2_2_TouchNoteEnd);
        game.Touch("skip");
        game.Touch(LocaleCodes.COMMON_OK);
        // Once the skip is confirmed, neither five seconds of sleep nor another of running may set
        // the song going again.
        game.Sleep(TimeSpan.FromSeconds(5));
        game.Wait(1);
        Assert.Equal((Step6_Congratulations, false), (GameRun.Tutorial.State, game.Track.Sequencer!.IsPlaying));
        Assert.Equal("Congratulations", Narration.Front);
        game.Touch("done");
        game.WaitFor(SCENE_TYPE.Title);
        Assert.DoesNotContain(game.ReachLobby(), static said => said.Contains(LocaleControl.GetString(LocaleCodes.TUTORIAL_SKIP_DESC_1)));
    }
}
