/*
 * Breaks a battle at different points and checks that the player gets back to the lobby with the
 * right account. The tests search for a rival and go on to the wanted stage, then disturb the
 * server's socket, its disk or a chart file. The game has to notice, show a notice or the result
 * scene, and leave. Several tests read the server's account beforehand and hand the expected
 * change to AssertBackInLobby, which also checks that no battle state is left on either side.
 */
using Glimmerix.Battle;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Server;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

/// <summary>Whatever goes wrong with a battle, the player comes back to the lobby, and it is counted once.</summary>
public sealed class BrokenBattles
{
    /// <summary>
    /// The order matters, because the test compares stages with &gt;= to decide how far to go and
    /// what a break costs.
    /// </summary>
    public enum Stage { Search, Loading, Countdown, Play, Result }
    public enum Break { Cut, Frozen, Garbled }

    /// <summary>
    /// Combines five stages with three breaks into 15 cases.
    /// </summary>
    public static MatrixTheoryData<Stage, Break> Cases => new(Enum.GetValues<Stage>(), Enum.GetValues<Break>());

    [Theory]
    [MemberData(nameof(Cases))]
    public void ABrokenConnectionIsNoticed(Stage stage, Break how)
    {
        using var game = GameRun.Seasoned();
        // Has to be read before the search, since the expectations below are written as
        // differences from it.
        GameRun.BattleAccount before = game.BattleAccountOnServer();
        game.SearchBattle();
        if (stage == Stage.Loading)
            game.WaitFor(SCENE_TYPE.MusicBattleLoading);
        if (stage >= Stage.Countdown)
            game.WaitForCountdown();
        if (stage >= Stage.Play)
            game.PlayFor(8);
        // With all notes judged but the scene still running, the result is what the battle is
        // waiting for.
        if (stage == Stage.Result)
            game.WaitUntil(() => game.Track.Notes.All(static note => !note.IsPlayNote || note.IsJudged), "The last note", 200);

        game.AtServer(socket =>
        {
            socket.IsFrozen = how == Break.Frozen;
            // The garbled text is no valid JSON, and is sent under an event that fits the stage:
            // "matched" in the search, "play" after it.
            if (how == Break.Cut)
                socket.Cut();
            else if (how == Break.Garbled)
                socket.Emit(stage == Stage.Search ? "matched" : "play", "}{");
        });

        // A frozen connection is only noticed by its missing pings, and a shorter silence costs nothing.
        if (how == Break.Frozen)
        {
            // After 16 silent seconds the server's socket must still be open. The break then has
            // to show within another 4.5 seconds, against 1.2 for the other kinds.
            game.Wait(16);
            game.AtServer(static socket => Assert.False(socket.IsClosed));
        }
        double noticed = how == Break.Frozen ? 4.5 : 1.2;
        if (stage == Stage.Search)
        {
            game.WaitUntil(() => game.Shows(LocaleCodes.MUSIC_BATTLE_MATCH_FAIL_DESC_TEXT), "The failure", noticed);
            game.Touch("BtnMatchingFail");
            game.Touch("BtnX");
        }
        else if (stage == Stage.Loading)
        {
            game.WaitUntil(() => game.Shows(LocaleCodes.MUSIC_BATTLE_LOADING_ERROR_DESC), "The notice", noticed);
            game.Touch("BtnOk");
        }
        else
        {
            Ui.Kit.UICache banner = game.Duel.itemCycle.View.TopNetworkFailed;
            game.WaitUntil(() => banner.IsActive, "The banner", noticed);
            IngameView track = game.Track;
            // The song plays on without a connection, so the judgements must still add up to the
            // number of notes. The battle counts as lost, 0 to 0.
            int notes = track.PlayNoteCount;
            game.WaitFor(SCENE_TYPE.MusicBattleResult, 200);
            Assert.Equal(notes, track.JudgementCount.Sum());
            Assert.Equal((PVPGameServer.WIN_STATE.Lose, 0, 0),
                (PVPGameServer.WinState, PVPGameServer.MyResult!.score, PVPGameServer.EnemyResult!.score));
            game.LeaveBattleResult();
        }

        // A break during the search or loading is free. From the countdown on it costs one play
        // and counts as both a loss and a leave.
        int lost = stage >= Stage.Countdown ? 1 : 0;
        AssertBackInLobby(game, before with
        {
            PlaysLeft = before.PlaysLeft - lost,
            Lose = before.Lose + lost,
            Left = before.Left + lost,
        });
    }

    [Fact]
    public void WhoeverSleepsOverTheSongsEndWakesToTheResult()
    {
        using var game = GameRun.Seasoned();
        game.SearchBattle();
        game.PlayFor(3);
        // Ten minutes carry the clock past the end of the song, and the result must follow within
        // 20 seconds of waking.
        game.Sleep(TimeSpan.FromMinutes(10));
        game.WaitFor(SCENE_TYPE.MusicBattleResult, 20);
        game.WaitFor(LocaleCodes.DUEL_LOST_TITLE);
    }

    [Fact]
    public void AResultThatComesEarlyStands()
    {
        using var game = GameRun.Seasoned();
        game.SearchBattle();
        game.PlayFor(3);
        Assert.False(game.Duel.enemyStatusView.gone.Active);
        game.AtServer(static socket => socket.Emit("leavePlayer", new { PVPGameServer.EnemyInfo!.owner }));
        game.PlayFor(3);
        Assert.True(game.Duel.enemyStatusView.gone.Active);
        // The result arrives after a few seconds of play. It must neither stop the song nor raise
        // the failure banner, and 700 to 5 must still hold when the song ends.
        game.AtServer(static socket => socket.Emit("result", new
        {
            result = new[] { Side(PVPGameServer.EnemyInfo!, 5), Side(PVPGameServer.MyInfo!, 700) }, winner = PVPGameServer.MyInfo!.owner,
            loser = PVPGameServer.EnemyInfo!.owner, changeRankUsers = (object?)null, rewards = Array.Empty<object>(),
        }));
        game.PlayFor(3);
        Assert.False(game.Duel.itemCycle.View.TopNetworkFailed.IsActive);
        Assert.Equal(IngameView.STATE.Running, game.Track.State);

        game.WaitFor(SCENE_TYPE.MusicBattleResult, 200);
        Assert.Equal((PVPGameServer.WIN_STATE.Win, 700), (PVPGameServer.WinState, PVPGameServer.MyResult!.score));
        game.AssertReported("leaveBattle value", "1playerFinished value");

        static object Side(PVPPlayerInfo player, int score) =>
            new { player.owner, miss = 0, good = 0, perfect = 0, sperfect = 1, score, bonusScore = 0, time = 0 };
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatAnUnreadableOrLostResultHasBroughtIsThereInTheLobby(bool isLost)
    {
        using var game = GameRun.Seasoned();
        long points = Accounts.UserControl.RhythmPoint;
        game.SearchBattle();
        game.WaitForCountdown();
        // Other events pass unchanged. The result is either lost, by cutting the socket as it is
        // sent, or replaced with a number where the game expects the players' list.
        game.AtServer(socket => socket.Tamper = (name, argument) =>
        {
            if (name != "result")
                return argument;
            if (isLost)
                socket.Cut();
            return isLost ? null : new { result = 7 };
        });
        game.WaitFor(SCENE_TYPE.MusicBattleResult, 200);
        // A lost result still leads to a result scene to leave, an unreadable one to a notice with
        // OK.
        if (isLost)
            game.LeaveBattleResult();
        else
            game.Touch("BtnOk");
        game.WaitFor(SCENE_TYPE.Lobby);
        game.ReachLobby();
        // The server has paid although the game never read the result, so the lobby has to fetch
        // the new balance.
        Assert.True(Accounts.UserControl.RhythmPoint > points);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void AResultThatTheServersDiskHasNoRoomForSaysSoAndCountsOnceThereIsRoom()
    {
        using var game = GameRun.Seasoned();
        GameRun.BattleAccount before = game.BattleAccountOnServer();
        game.SearchBattle();
        game.WaitForCountdown();

        // While the song plays, the server only says that it hasn't written one event.
        game.AtServer(static socket => socket.Reject(new Rejection(RejectCode.DatabaseError, disconnects: false), "itemStatus"));
        // Refuses room for the battle records, so the trouble comes when the song is over and the
        // result is to be kept.
        game.Server.FillDisk("battleRecords");
        game.WaitUntil(() => game.Shows(LocaleCodes.NET_FAILED_STORAGE_POP_TITLE), "The notice", 200);
        // Room returns before the notice is confirmed, and the battle is then counted once: one
        // play and one loss, but no leave.
        game.Server.Behave();
        game.Wait(0.5);
        game.Touch("BtnOk");
        AssertBackInLobby(game, before with { PlaysLeft = before.PlaysLeft - 1, Lose = before.Lose + 1 });
    }

    [Fact]
    public void AChartThatDoesntOpenEndsTheBattleBeforeItStartsAndTheNextOneHasASocketOfItsOwn()
    {
        using var game = GameRun.Seasoned();
        GameRun.BattleAccount before = game.BattleAccountOnServer();
        game.SearchBattle();
        // The selected music is read right after this, so the match has to be there first.
        game.WaitUntil(static () => PVPGameServer.IsActive, "A rival");
        string chart = GameControl.SelectedPVPMusic!.SeqDownloadPathMusicBattle.FilePath!;
        byte[] sound = File.ReadAllBytes(chart);
        File.WriteAllText(chart, "no chart");
        // The spoiled file can't be replaced by a new download while media are refused, so loading
        // has to fail.
        game.Server.RefuseMedia();
        try
        {
            game.WaitFor(LocaleCodes.MUSIC_BATTLE_LOADING_ERROR_DESC);
        }
        finally
        {
            // Restores the chart even when the wait fails, so the damaged file doesn't outlive the
            // attempt.
            File.WriteAllBytes(chart, sound);
        }

        game.Server.Behave();
        Assert.Contains(".seq", Assert.Single(Absences.Take()));

        game.Touch("BtnOk");
        AssertBackInLobby(game, before);

        // A new search right away is denied. After the length of BattleTickets.Bar the same button
        // leads to a battle, which needs a working connection of its own.
        game.ReadyForBattle();
        game.Touch("BtnStart");
        game.WaitFor(LocaleCodes.MUSIC_BATTLE_JOIN_DENIED);
        game.Touch("BtnOk");
        game.Wait(BattleTickets.Bar.TotalSeconds);
        game.Touch("BtnStart");
        game.WaitForCountdown();
    }

    [Fact]
    public void ACardWhosePictureNeverComesDoesntHoldTheBattleAndNoItemsAreNoItems()
    {
        using var game = GameRun.NewPlayer();
        game.SearchBattle();
        game.WaitUntil(static () => PVPGameServer.EnemyInfo != null, "The players");
        // Emptied before loading begins, so the battle starts with a player who owns no items.
        PVPGameServer.MyInfo!.items.Clear();
        game.WaitFor(SCENE_TYPE.MusicBattleLoading);
        // The card is hidden once the scene is in its loading state, and the countdown must come
        // without it.
        game.WaitUntil(static () => SceneInstance!.State == (int)MusicBattleLoadingScene.STATE.Loading, "The cards");
        ((MusicBattleLoadingView)SceneInstance!.SceneViewComponent!).enemyInfo.cardListTop[0].Hide();

        game.WaitForCountdown();
        // Playing until the gauge passes 200 gives items the chance to appear, so the empty slots
        // mean something.
        game.PlaySong(until: () => game.Duel.itemCycle.GetItemGauge() > 200);
        Assert.DoesNotContain(game.Duel.itemCycle.ItemSlotState, static item => item.IsThere);
    }

    static void AssertBackInLobby(GameRun game, GameRun.BattleAccount expected)
    {
        game.WaitFor(SCENE_TYPE.Lobby);
        game.ReachLobby();
        // The server may still be closing the battle when the lobby appears, so its account is
        // compared only after the sockets are gone.
        game.WaitUntil(() => !game.Server.Battles.HasSockets, "The server's end of it");
        Assert.Equal(expected, game.BattleAccountOnServer());
        Assert.False(GameControl.IsMusicBattle || PVPGameServer.IsActive || PVPMatchServer.IsActive);
        game.AssertInStepWithServer();
    }
}
