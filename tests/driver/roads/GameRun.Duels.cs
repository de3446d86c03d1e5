using Glimmerix.Battle;
using Glimmerix.Play;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>From the search for an opponent to the end of a battle's song.</summary>
sealed partial class GameRun
{
    /// <summary>The battle that is on.</summary>
    public IngameMusicBattleProtocolControl Duel =>
        IngameMusicBattleProtocolControl.Instance ?? throw new InvalidOperationException("No battle is on");

    /// <summary>From the lobby to the season's screen, with its songs on the device.</summary>
    public void ReadyForBattle()
    {
        OpenBattleSeason();
        bool areThere = false;
        Content.AssetControl.DownloadMusicBattle(
            MusicBattleControl.MusicBattleCurrentData!.SeasonData!.Musics.Select(static code => Music.MusicControl.GetData(code)!),
            (_, isDone, _) => areThere = isDone);
        WaitUntil(() => areThere, "The season's songs");
    }

    /// <summary>From the lobby until the match server has been joined.</summary>
    public void SearchBattle()
    {
        ReadyForBattle();
        Touch("BtnStart");
        WaitForSearch();
    }

    public void WaitForSearch() => WaitUntil(static () => PVPMatchServer.IsActive, "The match server");

    public void GiveUpSearch()
    {
        Touch("BtnReadyToCancel");
        Touch("BtnMatchingCancel");
    }

    /// <summary>Waits until the numbers before a battle's song are seen.</summary>
    public void WaitForCountdown() => WaitUntil(
        static () => IngameMusicBattleProtocolControl.Instance is { syncView.objects.IsActiveInTree: true } && IngameView.Instance != null,
        "The countdown");

    /// <summary>From now on the rival's own items are lost on the way, and only those of <see cref="RivalUses"/> come.</summary>
    public void DisarmRival() =>
        AtServer(static socket => socket.Tamper = static (name, argument) => name == "itemStatus" && argument is not Use ? null : argument);

    public void RivalUses(Note.ITEM_TYPE item, int level = 0) => AtServer(socket => socket.Emit(
        "itemStatus", new Use(PVPGameServer.EnemyInfo!.owner, BattleItems.Used, BattleItems.ToItemTypeForServer(item), level)));

    /// <summary>Raises the player's shield in the next frame.</summary>
    public void RaiseShield()
    {
        KeyPlayer.Report(isDown: true, IngameMusicBattleShield.ShieldKey);
        KeyPlayer.Report(isDown: false, IngameMusicBattleShield.ShieldKey);
    }

    /// <summary>Plays on for so many seconds.</summary>
    public void PlayFor(double seconds, Func<Note, bool>? spares = null)
    {
        double end = TestTime.Seconds + seconds;
        PlaySong(until: () => TestTime.Seconds >= end, spares: spares);
    }

    /// <summary>Leaves the result of a battle in which the player has overtaken nobody.</summary>
    public void LeaveBattleResult()
    {
        Touch("BtnSkipA");
        PassBattleResult();
        Touch("BtnLobby");
    }

    public BattleAccount BattleAccountOnServer() => Server.Do(Accounts.UserControl.ObjectID, static call =>
    {
        var season = BattleSeason.Present(call);
        BattleRecord record = Standings.Of(call, season);
        return new BattleAccount(Standings.PlaysLeft(call, season), record.Win, record.Draw, record.Lose, record.Disconnected);
    });

    public sealed record BattleAccount(int PlaysLeft, int Win, int Draw, int Lose, int Left);

    sealed record Use(long owner, int status, int code, int level);
}
