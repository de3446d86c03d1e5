/*
 * Lets two game processes battle each other through one server and compares what each has seen.
 * The test is the first process and starts the second, whose road is PlayTheOther. Both go through
 * Battle, which follows the song to the result and returns a Seen. The two records are then
 * compared crosswise, since one game's enemy, total and fired attacks are the other's player,
 * enemy total and suffered attacks.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Play;
using Glimmerix.Util;

namespace Glimmerix.Tests;

public sealed class TwoGamesJourney
{
    /// <summary>A battle as one of its two games has seen it.</summary>
    public sealed record Seen(
        long Player, long Enemy, DateTime StartTime, double SecondsLate, int Fired, int Suffered, int Score, int Total, int EnemyTotal,
        PVPGameServer.WIN_STATE Verdict);

    [Fact]
    public void TwoGamesFindEachOtherStartTogetherAttackAndSeeOneVerdict()
    {
        using var game = GameRun.Seasoned();
        game.ReadyForBattle();
        game.StartSecond();
        // The other must already stand in the search when this game joins, so that the two find
        // each other.
        game.WaitUntil(() => game.Server.Battles.HasSockets, "The other's search");
        game.Touch("BtnStart");
        (Seen own, Seen other) = (Battle(game, late: null), game.WaitForSecond<Seen>());

        Assert.Equal((own.Player, own.Enemy, own.StartTime), (other.Enemy, other.Player, other.StartTime));
        Assert.All([own, other], static seen => Assert.InRange(seen.SecondsLate, 0, 0.1));
        Assert.All([own, other], static seen => Assert.InRange(seen.Fired, 2, 8));
        Assert.Equal((own.Fired, own.Suffered), (other.Suffered, other.Fired));
        Assert.Equal((own.Total, own.EnemyTotal), (other.EnemyTotal, other.Total));
        Assert.Equal((PVPGameServer.WIN_STATE.Win, PVPGameServer.WIN_STATE.Lose), (own.Verdict, other.Verdict));
        Assert.True(own.Total > own.Score && other.Total == other.Score, "Only the more skilful gets a bonus");
    }

    /// <summary>The road of the second process, which misses a note in three.</summary>
    internal static Seen PlayTheOther(GameRun game)
    {
        game.SearchBattle();
        // Notes 3, 6, 9 and so on get null and are missed; the rest get 0 and are hit without
        // delay. This keeps the second game's score lower, so the verdict is known beforehand.
        return Battle(game, static note => note.Id % 3 == 0 ? null : 0);
    }

    static Seen Battle(GameRun game, Func<Note, float?>? late)
    {
        int suffered = 0;
        // Added before the song begins, so that no early attack goes uncounted.
        BroadcastTunnel<string, (int, int)>.Add(BroadcastKey.GameServerUse, _ => suffered++);
        game.WaitForSong();
        DateTime start = PVPGameServer.StartTime!.Value;
        // The seconds are negative once the start has passed: -0.05 becomes 0.05 late.
        double secondsLate = -PVPGameServer.GetStartSyncSeconds();
        IngameView track = game.Track;
        // Copied before play, so the count of fired items covers the whole chart whatever happens
        // to the track's own list.
        Note[] notes = [.. track.Notes];
        game.PlaySong(late);
        int fired = notes.Count(static note => note is { SpecialType: Note.SPECIAL_TYPE.CollectEvent, JudgeRate: > 0 });
        game.WaitFor(SceneControl.SCENE_TYPE.MusicBattleResult);
        return new Seen(
            UserControl.ObjectID, PVPGameServer.EnemyInfo!.owner, start, secondsLate, fired, suffered, track.Score.CurrentScore,
            PVPGameServer.MyResult!.score + PVPGameServer.MyResult.bonusScore,
            PVPGameServer.EnemyResult!.score + PVPGameServer.EnemyResult.bonusScore, PVPGameServer.WinState);
    }
}
