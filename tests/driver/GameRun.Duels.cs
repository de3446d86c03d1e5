using Glimmerix.Battle;
using Glimmerix.Play;

namespace Glimmerix.Tests;

/// <summary>From the search for an opponent to the end of a battle's song.</summary>
sealed partial class GameRun
{
    /// <summary>The battle that is on.</summary>
    public IngameMusicBattleProtocolControl Duel =>
        IngameMusicBattleProtocolControl.Instance ?? throw new InvalidOperationException("No battle is on");

    /// <summary>From the lobby to the search's popup.</summary>
    public void SearchBattle()
    {
        bool done = false;
        Content.AssetControl.DownloadMusicBattle(MusicBattleSeasonControl.Find(MusicBattleControl.CheckCurrentSeasonCode)!.Musics.Select(c => Music.MusicControl.GetData(c)!), (_, d, _) => done = d);
        WaitUntil(() => done, "songs");
        MusicBattleControl.StartSearch((_, token, url) => MusicBattleMatchingAssist.Open(token, url, null, null));
        WaitForPopup<MusicBattleMatchingPopup>();
    }

    public void WaitForSearch() => WaitUntil(static () => PVPMatchServer.IsActive, "The match server");

    /// <summary>Waits until the numbers before a battle's song are seen.</summary>
    public void WaitForCountdown() => WaitUntil(
        static () => IngameMusicBattleProtocolControl.Instance is { syncView.objects.IsActiveInTree: true } && IngameView.Instance != null,
        "The countdown");

    /// <summary>From now on the rival's own items are lost on the way, and only those of <see cref="RivalUses"/> come.</summary>
    public void DisarmRival() =>
        AtServer(static socket => socket.Tamper = static (name, argument) => name == "itemStatus" && argument is not Use ? null : argument);

    public void RivalUses(Note.ITEM_TYPE item, int level = 0) => AtServer(socket => socket.Emit(
        "itemStatus", new Use(PVPGameServer.EnemyInfo!.owner, BattleItems.Used, BattleItems.ToItemTypeForServer(item), level)));

    /// <summary>Counts from the next frame on.</summary>
    public void RaiseShield()
    {
        KeyPlayer.Report(true, IngameMusicBattleShield.ShieldKey);
        KeyPlayer.Report(false, IngameMusicBattleShield.ShieldKey);
    }

    /// <summary>Plays on for so many seconds.</summary>
    public void PlayFor(double seconds, Func<Note, bool>? spares = null)
    {
        double end = TestTime.Seconds + seconds;
        PlaySong(until: () => TestTime.Seconds >= end, spares: spares);
    }

    sealed record Use(long owner, int status, int code, int level);
}
