/*
 * Plays songs with a test server and checks what comes after them: scores, cards, points,
 * headphones, challenges and the exits from the result. A test starts a seasoned GameRun, at times
 * with a change made on the server first, plays a song, waits for the result or passes it, and
 * leaves by a button. The game keeps its state in static controls such as UserControl and
 * InventoryControl, so values to compare are read before the play changes them. Several tests end
 * in the lobby, where the game's state is compared with the server's.
 */
using System.Numerics;
using Dapper;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Engine;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;
using static Glimmerix.Session.GameControl;

namespace Glimmerix.Tests;

/// <summary>What a play leads to: results, rewards, and the ways on.</summary>
public sealed class AfterTheSong
{
    /// <summary>
    /// The tests count on what each song has in the seasoned game: NeverPlayed still gives a first
    /// clear's reward, BeforeHidden brings up Hidden, Challenged has an open challenge, and
    /// ToUnlock is the goal of an unlock mission.
    /// </summary>
    const int Saturn = 101, BeforeHidden = 201, Hidden = 202, Persimmon = 301, Challenged = 601, ToUnlock = 102, NeverPlayed = 901;

    /// <summary>Leaves one headphone, and no advert that could pay for a play after it.</summary>
    static void LeaveOneHeadphone(Server.Call call)
    {
        // Recharge gives the number to count from, so if it returns 7, 6 are spent and 1 is left.
        Server.Headphones.Spend(call, Server.Headphones.Recharge(call) - 1);
        Server.Adverts.StartCoolTime(call, Server.AdvertPlace.Play);
    }

    /// <summary>
    /// Returns when the song has been played, not when its result is there, so callers go on with
    /// WaitForResult or PassResult.
    /// </summary>
    static void Clear(GameRun game, int song, Difficult difficulty = Difficult.EASY)
    {
        game.StartSong(song, difficulty);
        game.PlaySong();
    }

    /// <summary>
    /// With an exit the game must stand on a passed result; null means that it is already on the
    /// song list. The lobby has to be reached before the two sides are compared.
    /// </summary>
    static void AssertInStepInLobby(GameRun game, string? exit = "BtnLobby")
    {
        if (exit != null)
            game.LeaveResult(exit);
        else
            game.Touch("BtnBack");
        game.ReachLobby();
        game.AssertInStepWithServer();
    }

    [Fact]
    public void TheShowRunsByItselfAndTheReceiptCanBeTurnedMeanwhile()
    {
        using var game = GameRun.Seasoned(static call => Server.Headphones.Spend(call, Server.Headphones.Recharge(call) - 5));
        Clear(game, Saturn);
        game.WaitForResult(ResultScene.STATE.NoteCountAnim);
        // During the count the back key must not cut the show short, so neither exit may take a
        // touch afterwards.
        game.Back();
        Assert.False(game.CanTouch("BtnLobby") || game.CanTouch("BtnShare"));

        game.WaitForResult(ResultScene.STATE.ScoreAnim);
        game.WaitFor("Sorae");
        game.Touch("BtnNote");
        game.WaitFor("SUPER PERFECT");
        game.WaitForResult(ResultScene.STATE.NewRecord);
        game.PassResult();

        Results results = ResultsInstance!;
        // Played without a plan for the notes, every note is a SUPER PERFECT, which gives three
        // stars; five cards share the score.
        Assert.Equal((results.NoteCount, 3, 5), (results.SPerfectCount, results.StarCount, results.CardScoresWithScore.Count));
        // Compares the scores with a sorted copy of themselves. Only the scores count, so members
        // with equal ones may stand in either order.
        Assert.Equal(results.CardScoresWithScore.Select(static member => member.Score).OrderDescending(),
            results.CardScoresWithScore.Select(static member => member.Score));

        // The league's popups come on the way to the same song. Its gift fills the headphones, so none comes back while the player stays.
        game.Sleep(TimeSpan.FromMinutes(6));
        Assert.Equal(["LeagueRankingReversalPopup", "GiveHeadphonePopup"], game.LeaveResult("BtnRetry"));
        game.PlaySong();
        game.PassResult();
        AssertInStepInLobby(game);
    }

    /// <summary>
    /// Each exit has its own way out: the back key leads to the songs, the top bar's call to the
    /// lobby.
    /// </summary>
    [Theory]
    [InlineData(SCENE_TYPE.SelectMusic)]
    [InlineData(SCENE_TYPE.Lobby)]
    public void TheBackKeyOrTheTopBarAfterASkipLeavesOnlyWithTheCardAndThePoints(SCENE_TYPE exit)
    {
        using var game = GameRun.Seasoned();
        int cards = InventoryControl.CardMap.Count;
        Clear(game, NeverPlayed);
        game.WaitForResult();
        game.Wait(0.4);
        ((ResultScene)SceneInstance!).OnSkip();
        if (exit == SCENE_TYPE.Lobby)
            TopViewControl.QuitResuleScene();
        else
            game.Back();

        // The card's popup must be among those closed on the way, even though the show was
        // skipped, and the inventory must have grown by exactly one.
        Assert.Contains("CardGetPopup", game.ClosePopupsUntil(() => SceneId == exit));
        Assert.Equal(cards + 1, InventoryControl.CardMap.Count);
        if (exit == SCENE_TYPE.SelectMusic)
        {
            game.WaitForSongs();
            game.Touch("BtnBack");
        }

        game.ReachLobby();
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AStarLeagueSongPaysCoinsOffersNoRetryAndLeadsBackToTheLeaguesSongs()
    {
        using var game = GameRun.Seasoned();
        int coins = UserControl.QuorvaCoin;
        // With nine plays counted for today, the start asks for a fee. Agree accepts it, and the
        // report of spent diamonds shows that it was paid.
        game.OnServer(static call => Server.StarDays.Save(call, Server.StarDays.Today(call) with { Plays = 9 }));

        // A link may have led here while practice was chosen for songs. The star league has no practice all the same.
        (SelectedRehearsal, SelectedRehearsalDeck) = (Rehearsal.REHEARSAL, RehearsalDeck.SPECIAL);
        game.OpenStarLeagueSongs();
        game.Touch("BtnStart");
        game.Agree<StarLeagueFeePlayPopup>();
        game.WaitForLoading();
        game.PlaySong();
        game.AssertReported("useDia quantity gxl_play_diamond");
        game.PassResult();
        Assert.False(game.CanTouch("BtnRetry"));
        Assert.True(UserControl.QuorvaCoin > coins);
        // Every card in the result has to be one that the inventory holds, not a copy that differs
        // from it.
        Assert.All(ResultsInstance!.CardScoresWithExistsCard,
            static member => Assert.Contains(member.CardItem, InventoryControl.CardMap.Values));

        game.LeaveResult("BtnSelectMusic");
        Assert.Equal(SCENE_TYPE.SelectMusicStar, SceneId);
        game.WaitForSongs();
        game.AssertInStepWithServer();
    }

    /// <summary>
    /// The clock is moved 45 seconds back in one case and nine days, or 777,600 seconds, ahead in
    /// the other.
    /// </summary>
    [Theory]
    [InlineData(-45)]
    [InlineData(9 * 24 * 60 * 60)]
    public void ADateThatIsSetDuringTheSongCostsNoResult(int seconds)
    {
        using var game = GameRun.Seasoned();
        long points = UserControl.RhythmPoint;
        game.StartSong(Saturn);
        game.PlaySong(until: () => game.Track.ComboCount == 1);
        TestTime.Date.AdjustTime(TestTime.Date.GetUtcNow().AddSeconds(seconds));
        // The game has to run one step before it can notice the new date.
        game.Step();

        // A date far ahead looks as if the machine had slept.
        Assert.Equal(seconds > 0, game.Track.IsPaused);
        // Only the jump ahead has paused the song, and the back key ends that pause. In the other
        // case the song is still running, and the key would pause it.
        if (seconds > 0)
            game.Back();
        game.PlaySong();
        game.PassResult();
        Assert.True(UserControl.RhythmPoint > points);
        AssertInStepInLobby(game);
    }

    [Theory]
    [InlineData("Game.stageComplete", false)]
    [InlineData("Game.getGotchaCard", false)]
    [InlineData("Game.stageComplete", true)]
    public void ALostReplyOrAnEndedGameNeitherLosesNorDoublesTheResult(string call, bool isEnded)
    {
        using var game = GameRun.Seasoned();
        int cards = InventoryControl.CardMap.Count;
        long points = UserControl.RhythmPoint;
        // Set before the song starts, since the call is made as the play ends.
        game.Server.Drop(call);
        Clear(game, NeverPlayed);
        game.WaitUntil(static () => Popup.Focused != null, "The notice of the lost reply");
        if (isEnded)
        {
            game.Restart();
        }
        else
        {
            game.Back();
            // Complete alone doesn't suffice: the game must also be idle before the result can be
            // left.
            game.ClosePopupsUntil(static () => SceneInstance is ResultScene { State: (int)ResultScene.STATE.Complete } && GameRun.IsIdle);
            AssertInStepInLobby(game);
        }

        // After a restart the card is not in the inventory but waits in a letter, so the letters
        // with the first clear's subject are counted too.
        int waiting = game.OnServer(static call => Server.Messages.Fetch(call)
            .Count(static letter => letter.Subject.EndsWith($"{Server.LetterTexts.FirstClearSubject}")));
        // The sum is one more card in either case. With 20 before, a lost reply gives 21 and no
        // letter, and an ended game gives 20 and one letter.
        Assert.Equal((cards + 1, isEnded ? 1 : 0, 3),
            (InventoryControl.CardMap.Count + waiting, waiting, GetMusicStarCount(NeverPlayed, Difficult.EASY)));
        // The upper limit lies just below twice the lower one: a reward of at least 800 that was
        // paid twice would come to 1,600 or more and fail, as would one that was lost.
        Assert.InRange(UserControl.RhythmPoint - points, 800, 1599);
    }

    [Fact]
    public void AFirstClearsCardIsTheOneDrawnLast()
    {
        using var game = GameRun.Seasoned();
        Clear(game, NeverPlayed);
        game.WaitForResult();
        game.Touch("BtnSkip");
        // Counts the remaining refreshes as the popup shows them: at 3 and at 2 the card is
        // exchanged for an advert, at 1 the loop ends. So the card is exchanged twice, and the
        // third one drawn is kept.
        for (int left = 3; left >= 1; left--)
        {
            game.ClosePopupsUntil(() => Popup.Focused is CardGetPopup { IsOpened: true, Shown: { } page }
                && page.RemainCardRefreshCount == left);
            if (left == 1)
                break;

            game.Settle();
            // A card that already lies open has no button for it, so the touch depends on the
            // state of the popup.
            if (game.CanTouch("BtnOpen"))
                game.Touch("BtnOpen");
            game.Touch("BtnRefresh");
            game.WatchAdvert(isAsked: false);
            game.Wait(0.5);
        }

        (Game.FirstClearReward last, long[] before) =
            (UserControl.CardRefreshControl!.FirstClearReward!, [.. InventoryControl.CardMap.Keys]);
        // The last reward and the card keys have been read before this call, because passing the
        // result adds the card to the inventory.
        game.PassResult();
        // Only keys that weren't there before remain, and Single fails unless there is exactly
        // one, so an earlier draw that was also kept would be noticed.
        InventoryControl.CardItem got = InventoryControl.CardMap[Assert.Single(InventoryControl.CardMap.Keys.Except(before))];
        Assert.Equal((last.CardID, last.Grade), (got.CardID, (int)got.Grade));
    }

    /// <summary>One of the song's members has a birthday.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnAnniversaryRaisesTheScore(bool isPractice)
    {
        const short Celebrated = 1101;
        using var game = GameRun.Seasoned();
        if (isPractice)
            game.StartPractice(Celebrated);
        else
            game.StartSong(Celebrated);
        game.PlaySong();
        game.PassResult();
        Results results = ResultsInstance!;
        // The total already contains the bonus of 3 percent, so the bonus is 3/103 of it: 100,000
        // points become 103,000, of which 3,000 are the bonus. The tolerance of 2 leaves room for
        // rounding.
        Assert.Equal(results.TotalScore * 3 / 103, results.AnniversaryBonusScore, 2d);
        game.WaitFor($"+{results.AnniversaryBonusScore:N0}");
        Assert.Equal(isPractice, game.Shows(LocaleCodes.REHEARSAL_RESULT_MARK));
    }

    [Fact]
    public void ClearingTheLockedSongOpensIt()
    {
        using var game = GameRun.Seasoned();
        game.StartSong(ToUnlock, Difficult.NORMAL);

        // During a collect event its tickets stand in the mission's line.
        (IngameView.EnableCollectEvent, IngameView.IsInvincible) = (false, true);
        // Being invincible carries the poor play to its end. The song counts as cleared but
        // without a star, which leaves the unlock goal open for the retry.
        game.PlaySong(GameRun.Fumbling(50));
        game.PassResult();
        Assert.Equal((0, true, true), (ResultsInstance!.StarCount, game.Shows(LocaleCodes.SELECT_MUSIC_UNLOCK_GOAL),
            game.Shows(LocaleCodes.RESULT_STAMP_CLEARED)));

        game.LeaveResult("BtnRetry");
        game.WaitForSong();
        IngameView.EnableCollectEvent = false;
        game.PlaySong();
        game.WaitForResult();
        game.WaitFor(LocaleCodes.RESULT_TEXT_MISSION_CLEAR);
        game.PassResult();

        // The next play of the song unlocks nothing.
        game.LeaveResult("BtnRetry");
        game.WaitForSong();
        // The missions go by difficulty: NORMAL has moved on from 102 to 502, while HARD still
        // stands at 102 because nothing was cleared on it.
        Assert.Equal((NoGoal, 502, ToUnlock), (IngameLoadingScene.Datas.LoadedMissionValue,
            UnlockMission.GetMusicCode(Difficult.NORMAL), UnlockMission.GetMusicCode(Difficult.HARD)));

        // After a song, the list offers the next one to unlock.
        game.PlaySong();
        game.PassResult();
        game.LeaveResult("BtnSelectMusic");
        game.WaitForSongs();
        Assert.Equal(502, SelectedMusicCode);
    }

    [Fact]
    public void AWonChallengePaysAndAsksBeforeItIsPlayedForFun()
    {
        using var game = GameRun.Seasoned();
        int headphones = UserControl.Headphone;
        Clear(game, Challenged);
        game.PassResult();
        // One headphone pays for the play and five are won, so 10 would become 14. The challenge
        // is over after that.
        Assert.Equal((headphones - 1 + 5, false), (UserControl.Headphone, ChallengeMission.IsMision()));

        game.Touch("BtnRetry");
        game.WaitFor("What a show");
        game.Touch("BtnCancel");
        // Declining to play for fun leads to the list of songs, not back to the result; hence the
        // null exit below.
        game.ClosePopupsUntil(static () => SceneId == SCENE_TYPE.SelectMusic);
        game.WaitForSongs();
        AssertInStepInLobby(game, exit: null);
        game.AssertReported("useHP quantity playChallenge");
    }

    [Fact]
    public void EveryWayToFailAChallengeTakesOneTryOnBothSides()
    {
        // Raises the target so far that even a full play misses it, which is the first of the
        // three ways to fail.
        using var game = GameRun.Seasoned(static call => call.Database.Execute("UPDATE challenges SET target = 9000000"));
        Clear(game, Challenged);
        game.PassResult();
        AssertTries(2);

        game.LeaveResult("BtnRetry");
        game.PlaySong(until: () => game.Track.ComboCount > 3);
        game.Back();
        // The place is looked up once and touched twice. Two touches on restart may cost only one
        // try, from 2 to 1.
        Vector2 restart = game.PlaceOf("restart");
        game.Touch(restart);
        game.Touch(restart);
        AssertTries(1);

        game.WaitForLoading();
        // With null for every note nothing is hit, so the song ends in a game over, which takes
        // the last try.
        game.PlaySong(static _ => null);
        Assert.Equal((true, false), (game.Track.IsGameOver, ChallengeMission.IsMision()));
        game.Touch("BtnRetry");
        game.WaitFor("no tries left");
        game.Touch("BtnOk");
        game.WaitForSong();
        Assert.Equal(-1, IngameLoadingScene.Datas.LoadedMissionValue);
        // The table holds the restart, marked as given up, and the game over, which isn't. The
        // play that reached its end below the target leaves no row here.
        Assert.Equal([1, 0], game.OnServer(static call => call.Database.Query<int>("SELECT isGivenUp FROM failures ORDER BY id")));

        // Compares the game's count with the server's. It needs an open challenge on the server,
        // so it can't be used once the last try is gone.
        void AssertTries(int left) => Assert.Equal((left, left), (ChallengeMission.TryCount, game.OnServer(Server.Challenges.Open)!.Tries));
    }

    [Fact]
    public void AHiddenSongFollowsWhateverExitWasChosenCostsNothingAndComesOnce()
    {
        using var game = GameRun.Seasoned();
        Clear(game, BeforeHidden);
        game.PassResult();
        game.LeaveResult("BtnLobby");
        int headphones = UserControl.Headphone;
        // No song is started here: leaving for the lobby has already led into the hidden song. The
        // headphones were counted just before, so the next check shows that it is free.
        game.PlaySong();
        Assert.Equal((Hidden, headphones), (IngameView.currentSelectedMusicData!.Code, UserControl.Headphone));

        game.PassResult();
        Assert.False(game.CanTouch("BtnRetry"));
        AssertInStepInLobby(game);
        // The hidden song must leave no trace in the selection, which returns to the song before
        // it and to the ordinary mode.
        Assert.Equal((BeforeHidden, PLAYMODE_TYPE.Game), (SelectedMusicCode, PlayMode));

        // Nobody reaches more targets than there are.
        foreach (short song in Music.MusicControl.Map.Keys.Where(static song => GetRecord(song) != null))
            GetRecord(song)!.highscore = 1_000_000;
        // The scores were written straight into the records, so the songs that reach their target
        // have to be counted anew before the number is shown.
        Lobby.RecordControl.CheckMonthlyAchievementMusic();
        game.OpenRecords(BeforeHidden);
        game.WaitFor($"{Lobby.RecordControl.AchievementMusicCount} of {Music.MusicControl.MusicCount + 1} songs");
    }

    [Fact]
    public void APracticeCostsAHeadphoneOutlastsItsLifeAndLeavesNothing()
    {
        using var game = GameRun.Seasoned();
        int headphones = UserControl.Headphone;
        long points = UserControl.RhythmPoint;
        int best = GetRecord(BeforeHidden)!.highscore;
        // These touches are made while the practice is being set up, and their effect is checked
        // below in the cards' grade and the sound setting.
        game.StartPractice(BeforeHidden, () =>
        {
            game.Touch("Decks/1");
            game.Touch("Effects/1");
        });
        // Notes before second 30 are hit and all later ones missed. In an ordinary play that would
        // end in a game over; the practice has to go on to a result.
        game.PlaySong(static note => note.Sec < 30 ? 0 : null);
        Assert.Empty(game.PassResult());
        Assert.InRange(RehearsalProgress, 0.3f, 0.9f);
        Assert.All(ResultsInstance!.CardScoresWithScore, static member => Assert.Equal(CardGrade.R, member.CardItem!.Grade));
        Assert.False(BgmPlayer.IsEffectSound);

        AssertInStepInLobby(game);
        // Only the headphone is gone; the points and the best score are as they were before the
        // practice.
        Assert.Equal((headphones - 1, points, best), (UserControl.Headphone, UserControl.RhythmPoint, GetRecord(BeforeHidden)!.highscore));
        Assert.False(RehearsalModeState);
    }

    [Fact]
    public void WithoutHeadphonesARetryTakesTheLeaguesGiftOrLeadsToTheStore()
    {
        using var game = GameRun.Seasoned(LeaveOneHeadphone);
        Clear(game, Saturn, Difficult.NORMAL);
        game.PassResult();
        Assert.Equal(0, UserControl.Headphone);
        Assert.Contains("GiveHeadphonePopup", game.LeaveResult("BtnRetry"));

        game.PlaySong(GameRun.Fumbling(5));
        game.PassResult();
        // Uses up whatever the gift has left, so that the next retry finds none and has no gift to
        // fall back on.
        UserControl.UseHeadphone(UserControl.Headphone);
        game.Touch("BtnRetry");
        // Both conditions are needed: the game must have returned to the list, and the notice must
        // be open before its button is touched.
        game.WaitUntil(static () => SceneId == SCENE_TYPE.SelectMusic && Popup.Focused is { IsOpened: true }, "The notice of the shortage");
        game.Touch("BtnOk");
        game.WaitForPopup<Stores.StorePopup>();
        game.Back();
        game.WaitForSongs();
        Assert.Equal(Saturn, SelectedMusicCode);
    }

    [Fact]
    public void WithoutHeadphonesARetryTakesWhatMembersHaveLeft()
    {
        using var game = GameRun.Seasoned(LeaveOneHeadphone);
        game.StartSong(Persimmon, Difficult.NORMAL);
        game.PlaySong(static _ => null);
        Retry();

        // After a result it is the same, and also if the song's anniversary has ended, by which the list is filtered.
        game.WaitForSong();
        // With nothing hit, this play would end in a game over again. Being invincible leads it to
        // a result, so that the retry is tried from there too.
        IngameView.IsInvincible = true;
        LoginControl.MusicSorting = (int)MusicSortType.FILTER_BONUS;
        game.PlaySong(static _ => null);
        game.PassResult();
        Retry();

        // Puts one gift on the server before each retry, with the player as its own sender. Its
        // popup has to be the only one before the loading screen.
        void Retry()
        {
            game.OnServer(static call =>
                call.Database.Execute("INSERT INTO leagueGifts (player, sender) VALUES (@Player, @Player)", new { call.Player }));
            game.Touch("BtnRetry");
            Assert.Equal(["TakeHeadphonePopup"], game.ClosePopupsUntil(static () => SceneId == SCENE_TYPE.IngameLoading));
            Assert.Equal(Persimmon, SelectedMusicCode);
        }
    }

    /// <summary>On NORMAL the list would offer another song.</summary>
    [Theory]
    [InlineData(Persimmon, Difficult.NORMAL)]
    [InlineData(Challenged, Difficult.EASY)]
    public void AfterAGameOverAnAdvertPaysForTheSameSong(int song, Difficult difficulty)
    {
        using var game = GameRun.Seasoned(static call =>
        {
            // Leaves one headphone, as LeaveOneHeadphone does, but starts no waiting time for
            // adverts, since an advert has to pay here.
            Server.Headphones.Spend(call, Server.Headphones.Recharge(call) - 1);
            call.Database.Execute("UPDATE challenges SET tries = 1");
        });
        game.StartSong(song, difficulty);
        game.PlaySong(static _ => null);
        game.Touch("BtnRetry");
        game.WatchAdvert();
        game.WaitForSong();
        Assert.Equal(song, IngameView.currentSelectedMusicData!.Code);

        // Meanwhile a headphone comes back, which pays for the next try.
        game.PlaySong(static _ => null);
        // The remaining time is in milliseconds and the wait in seconds; one second is added to
        // get past the moment. 90,000 would give a wait of 91 seconds.
        game.Wait(UserControl.HeadphoneRemainingTimeMs / 1000.0 + 1);
        game.Touch("BtnRetry");
        game.WaitForLoading();
        Assert.Equal(song, GameControl.SelectedMusicCode);
    }

    [Fact]
    public void ARestartIsLockedUntilAHeadphoneHasComeBack()
    {
        using var game = GameRun.Seasoned(LeaveOneHeadphone);
        game.StartSong(Saturn);
        game.WaitForSong();
        game.Back();
        game.Wait(1);
        Assert.False(game.CanTouch("restart"));

        game.Wait(UserControl.HeadphoneRemainingTimeMs / 1000.0 + 1);
        game.Touch("restart");
        game.WaitForLoading();
        game.WaitForSong();
        game.Back();
        // Leaves the pause with the keyboard alone. The half second before each key gives the
        // screen time to take it.
        foreach (Key key in new[] { Key.Tab, Key.Return, Key.Return })
        {
            game.Wait(0.5);
            game.Press(key);
        }

        game.ReachLobby();
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AResultIsSavedAndCopiedInTheCropThatIsChosen()
    {
        using var game = GameRun.Seasoned();
        Clear(game, Saturn);
        game.PassResult();
        int textures = Texture.LiveCount;
        game.Touch("BtnShare");
        game.Touch("Ways/BtnTwitter");
        // Decoded before the crop is chosen, so the full height of 640 is expected; the saved
        // picture further down must have 480.
        Assert.Equal(640, Texture.Decode(Typing.CopiedPicture)!.Height);
        Assert.StartsWith("#Glimmerix\n#TonightsShow\nPlay along: https://", Typing.Clipboard);

        // CreateDirectory also returns a folder that exists, so the list can be made on a first
        // run too. The files noted here are left out later, and exactly one new one must remain.
        string[] earlier = Directory.GetFiles(Directory.CreateDirectory(AppPaths.Pictures).FullName);
        game.Touch("Crop");
        game.Touch("BtnSave");
        game.WaitFor(LocaleCodes.NEW_INFO_POP_CAPTURE_SAVE);
        Assert.Equal(480, Texture.Decode(File.ReadAllBytes(Directory.GetFiles(AppPaths.Pictures).Except(earlier).Single()))!.Height);
        game.Touch("BtnX");

        // The test itself has decoded two.
        game.WaitUntil(() => Texture.LiveCount == textures + 2, "The faded popup lets go of its pictures");
    }
}
