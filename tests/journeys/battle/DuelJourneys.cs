/*
 * Plays one-on-one battles from the search to the result against the server that GameRun carries,
 * and checks what the player, the battle servers and the account are left with. Each test makes
 * its own GameRun and passes through the stages in a real battle's order: search, countdown, song,
 * result. Much of what is checked is static state of PVPGameServer and MusicBattleControl, so it
 * is read while the run is still open. The tests steer the opposing side through GameRun: they
 * order the rival's attacks, tamper with messages at the server, and delay or refuse connections.
 */
using Glimmerix.Battle;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Server;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Ui.Kit;
using static Glimmerix.App.SceneControl;
using static Glimmerix.Play.IngameView;
using static Glimmerix.Play.Note;

namespace Glimmerix.Tests;

public sealed class DuelJourneys
{
    [Fact]
    public void APlayerAloneBeatsARivalAndBattlesAgain()
    {
        using var game = GameRun.Seasoned();
        // Read before the search, as the measure for the end. With 5 plays left and 2 wins here, 4
        // and 3 are expected there, and since the whole value is compared, a change in another of
        // its fields would fail the test too.
        GameRun.BattleAccount before = game.BattleAccountOnServer();

        // A battle ignores the switch for practice and the difficulty that is chosen for songs.
        (GameControl.SelectedRehearsal, GameControl.SelectedDifficult) = (Rehearsal.REHEARSAL, Difficult.EASY);
        game.SearchBattle();
        game.WaitForSong();
        IngameView track = game.Track;
        // PlaySong without arguments is expected to hit each note with the best judgment, so this
        // count must come back as the player's sperfect.
        int notes = game.Track.PlayNoteCount;
        Assert.False(track.RehearsalMode.IsActive);
        Assert.Equal(1, track.Score.SelectedDifficultyBonus);
        game.PlaySong();
        game.WaitFor(SCENE_TYPE.MusicBattleResult);

        (PVPResultInfo own, PVPResultInfo rival) = (PVPGameServer.MyResult!, PVPGameServer.EnemyResult!);
        Assert.Equal((track.Score.CurrentScore, notes), (own.score, own.sperfect));
        // The rival's four judgments must add up to the same number of notes, which shows that it
        // was judged on the whole chart, with no note left out or counted twice.
        Assert.Equal(notes, rival.miss + rival.good + rival.perfect + rival.sperfect);
        Assert.InRange(rival.score, own.score / 2, own.score);
        Assert.Equal(MusicBattleControl.GetJudgmentTotalSkillScore(isMe: true), own.bonusScore);
        Assert.Equal(PVPGameServer.WIN_STATE.Win, PVPGameServer.WinState);
        Assert.NotEmpty(PVPGameServer.ResultRewards!);
        game.PassBattleResult();
        game.AssertInStepWithServer();
        Assert.Equal(before with { PlaysLeft = before.PlaysLeft - 1, Win = before.Win + 1 }, game.BattleAccountOnServer());

        game.Touch("BtnBattle");
        game.WaitForPopup<MusicBattleReversalPopup>();
        game.ReachPopup<MusicBattlePopup>();
        game.Touch("BtnStart");
        game.WaitForCountdown();
        // MyResult is static and would still hold the last battle's result if the rematch didn't
        // clear it. The item gauge must start from zero as well.
        Assert.Equal((null, 0), (PVPGameServer.MyResult, game.Duel.itemCycle.GetItemGauge()));
    }

    [Fact]
    public void AttacksLandAfterThreeSecondsUnlessAShieldIsUp()
    {
        using var game = GameRun.Seasoned();
        game.SearchBattle();
        game.WaitForCountdown();
        // The checks below compare the exact list of effects on show, so only the attacks that the
        // test orders may arrive.
        game.DisarmRival();
        IngameView track = game.Track;
        IngameMusicBattleProtocolControl duel = game.Duel;
        duel.RefreshWinnerBG();
        // The song hasn't begun, so neither side has scored. In this tie the crown goes to the
        // player alone.
        Assert.Equal((true, false), (duel.playerStatusView.crown.Active, duel.enemyStatusView.crown.Active));
        game.WaitForSong();

        // The second attack replaces the first. The end of the first doesn't affect it.
        game.RivalUses(ITEM_TYPE.SpeedUp);
        // Counted from the first attack: at 2.9 nothing has landed and the second is sent; at 3.2
        // the first is in force; at 8.2 the second, which landed at about 5.9, has taken its
        // place; at 12.2 that one has run out too.
        game.Wait(2.9);
        AssertEffect(LANE_EFFECT.NONE);
        game.RivalUses(ITEM_TYPE.FadeOut, 1);
        game.Wait(0.3);
        AssertEffect(LANE_EFFECT.SPEED_UP, ITEM_TYPE.SpeedUp);
        game.Wait(5);
        AssertEffect(LANE_EFFECT.FADE_OUT, ITEM_TYPE.FadeOut);
        Assert.Equal((1, 0), (duel.itemCycle.ItemFadeLevel, duel.itemCycle.ItemSpeedLevel));
        game.Wait(4);
        AssertEffect(LANE_EFFECT.NONE);

        // Both attacks land, because they act on different things. The bomb turns up among the
        // notes and leaves the lane's effect to SpeedDown, while the status view lists both in the
        // order of their use.
        game.RivalUses(ITEM_TYPE.Bomb, 1);
        game.RivalUses(ITEM_TYPE.SpeedDown);
        game.Wait(3.2);
        AssertEffect(LANE_EFFECT.SPEED_DOWN, ITEM_TYPE.Bomb, ITEM_TYPE.SpeedDown);
        Assert.Contains(track.Notes, static note => note.SpecialType == SPECIAL_TYPE.Bomb);
        // Both effects must be over before the shields are tried, as the next checks allow nothing
        // but the shield in the list.
        game.Wait(6.2);

        // By key and by finger. A press while a shield is up costs none.
        foreach (int left in (int[])[1, 0])
        {
            game.RivalUses(ITEM_TYPE.SpeedUp);
            for (int press = 0; press < 2; press++, game.Wait(1))
                if (left == 1)
                    game.RaiseShield();
                else
                    game.Touch(track.ShieldButton!.rect.Center + Screen.Size / 2);
            AssertEffect(LANE_EFFECT.NONE, ITEM_TYPE.Shield);
            game.Wait(1.2);
            AssertEffect(LANE_EFFECT.NONE);
            Assert.Equal(left, duel.shield.ShieldCount);
            game.Wait(3);
        }

        // Both shields are spent by now, so this press raises none and the attack lands after its
        // three seconds.
        game.RivalUses(ITEM_TYPE.SpeedUp);
        game.RaiseShield();
        game.Wait(3.2);
        AssertEffect(LANE_EFFECT.SPEED_UP, ITEM_TYPE.SpeedUp);
        game.AssertReported("useItemShield value");

        // Another keyboard may have another letter there.
        AtlasDrawing[] english = BattleArt.Drawings(player: null, enemy: null);
        Input.NameOf = static _ => "Q";
        AtlasDrawing[] french = BattleArt.Drawings(player: null, enemy: null);
        // NameOf is static and would carry the other letter into later tests. It is put back
        // before the assertion, which may throw.
        Input.NameOf = Input.EnglishNameOf;
        // Except keeps the drawings that have no equal in the English set, so the key's name may
        // alter these two and nothing else.
        Assert.Equal(["shield-button", "sync-caption"], french.Except(english).Select(static drawing => drawing.Name));

        // Speed and fade must report the same effect, also when it is NONE. The types are compared
        // in order, and a call without types demands an empty list. A shield is listed there
        // although it has no lane effect.
        void AssertEffect(LANE_EFFECT effect, params ITEM_TYPE[] shown)
        {
            Assert.Equal((effect, effect), (track.SpecialEffectSpeed, track.SpecialEffectFade));
            Assert.Equal(shown, duel.playerStatusView.fillInfos.Select(static info => info.Type));
        }
    }

    [Fact]
    public void AnItemThatPassesGrowsAndIsLostWhenItPassesAgain()
    {
        using var game = GameRun.Seasoned();
        game.SearchBattle();
        game.WaitForCountdown();
        List<string> fired = [];
        // The hook notes the player's own itemStatus messages and returns null in place of each
        // itemStatus, the rival's included. Other messages go on as they came.
        game.AtServer(socket => socket.Tamper = (name, argument) =>
        {
            string text = System.Text.Json.JsonSerializer.Serialize(argument);
            // The comma after the owner matters: without it, owner 12 would also match 123. The
            // slice drops the text up to the first comma and the closing brace, so
            // {"owner":12,"status":3} is kept as "status":3. This relies on the owner being
            // written first.
            if (name == "itemStatus" && text.Contains($"\"owner\":{PVPGameServer.MyInfo!.owner},", StringComparison.Ordinal))
                fired.Add(text[(text.IndexOf(',', StringComparison.Ordinal) + 1)..^1]);
            return name == "itemStatus" ? null : argument;
        });
        List<PVPItemInfo> dealt = PVPGameServer.MyInfo!.items;
        IReadOnlyList<IngameMusicBattleItemCycle.Item> slots = game.Duel.itemCycle.ItemSlotState;

        // Item notes are spared, so the first item passes unused and its slot rises from level 0
        // to 1. When it passes again the slot falls back to 0, and nothing may have been fired in
        // either stretch.
        game.PlaySong(until: () => slots[0].Level == 1, spares: static note => note.IsItemOrBomb);
        Assert.Equal(new(BattleItems.ToItemTypeFromServer(dealt[0].code), 1, 0), slots[0]);
        game.PlaySong(until: () => slots[0].Level == 0, spares: static note => note.IsItemOrBomb);
        Assert.Empty(fired);

        // Only notes whose GetItemLevel is 1 are spared now, so the item grows before it is hit.
        // The first dealt item is lost, so the second is the one fired. Its level in the message
        // counts from 0, which is why level 1 is reported as Lv2.
        game.PlaySong(until: () => fired.Count == 1, spares: static note => note.GetItemLevel() == 1);
        Assert.Equal([$"\"status\":3,\"code\":{dealt[1].code},\"level\":1"], fired);
        game.AssertReported("useItemLv2 value");
    }

    [Fact]
    public void ASearchThatIsGivenUpCostsNothingAndTheNextOneWaits()
    {
        using var game = GameRun.Seasoned();
        GameRun.BattleAccount before = game.BattleAccountOnServer();
        game.ReadyForBattle();

        // This search is given up while it connects, and must not join after all.
        game.Server.Delay(BattleHall.Opening, 4);
        game.Touch("BtnStart");
        game.WaitFor(LocaleCodes.MUSIC_BATTLE_MATCH_START_TEXT);
        // The first Back brings up the question whether to cancel. The second closes that
        // question, and the search must still be running behind it.
        game.Back();
        game.WaitFor(LocaleCodes.MUSIC_BATTLE_MATCH_CANCEL_DESC_TEXT);
        game.Back();
        game.WaitFor(LocaleCodes.MUSIC_BATTLE_MATCH_START_TEXT);
        game.GiveUpSearch();
        // This outlasts the delay of the connection, so a search that joined late would be noticed
        // here.
        game.Wait(15);
        Assert.False(PVPMatchServer.IsActive || game.Server.Battles.HasSockets);

        game.Touch("BtnStart");
        game.WaitFor(LocaleCodes.MUSIC_BATTLE_COOLTIME_FIND_SERVER);
        // The clock starts when the notice of the cooling-off period appears, so the range
        // measures that period and not the touch before it.
        double since = TestTime.Seconds;
        game.WaitForSearch();
        Assert.InRange(TestTime.Seconds - since, 1.7, 2.2);

        // The server doesn't hear that this search is given up. The next one stands in line until the server has dropped it.
        game.AtServer(static socket => socket.IsFrozen = true);
        game.GiveUpSearch();
        game.Touch("BtnStart");
        game.WaitFor(LocaleCodes.MUSIC_BATTLE_WAITLINE_MSG_LESS_HUNDRED);
        Assert.Equal(1, MusicBattleControl.MusicBattleWaitCount);
        game.WaitForSearch();
        // Two searches were given up and a third has found a rival, yet the account must be
        // untouched, down to the number of plays left.
        Assert.Equal(before, game.BattleAccountOnServer());
        game.WaitFor(SCENE_TYPE.MusicBattleLoading);
    }

    [Fact]
    public void WhoMayNoLongerPlayWhenARivalIsFoundIsTurnedDown()
    {
        using var game = GameRun.Seasoned();
        game.SearchBattle();
        // The plays are spent at the server after the rival was found, so the game doesn't learn
        // of it from its own actions. The loop asks the server's account each time, and ends at
        // once if no play is left.
        while (game.BattleAccountOnServer().PlaysLeft > 0)
            game.OnServer(Standings.SpendPlay);
        game.Touch("BtnMatchingFail");
        Assert.False(PVPGameServer.IsActive);
    }

    [Fact]
    public void AServerThatCannotBeReachedFailsTheSearch()
    {
        using var game = GameRun.Seasoned();
        game.ReadyForBattle();
        // The first way refuses the connection at once. The second holds it for 30 seconds, longer
        // than the 13 that the test waits, so the game has to give up by itself. Being lambdas,
        // they take effect one at a time, each just before its own search.
        foreach (Action spoil in (Action[])[() => game.Server.Refuse(BattleHall.Opening), () => game.Server.Delay(BattleHall.Opening, 30)])
        {
            spoil();
            game.Touch("BtnStart");
            game.WaitUntil(() => game.Shows(LocaleCodes.MUSIC_BATTLE_MATCH_FAIL_DESC_TEXT), "The failure", 13);
            game.Back();
        }

        // Now the match server answers, and the game server refuses.
        game.Touch("BtnStart");
        game.WaitForSearch();
        // The refusal is set only after the search has begun, so the match server's connection is
        // already through and the game server's is the one that meets it.
        game.Server.Refuse(BattleHall.Opening);
        game.Touch("BtnMatchingFail");
        game.WaitForPopup<MusicBattlePopup>();
        Assert.Equal(game.BattleAccountOnServer().PlaysLeft, MusicBattleControl.PlayAvaliableCount);
    }
}
