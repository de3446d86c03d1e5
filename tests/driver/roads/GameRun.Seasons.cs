/*
 * Drives the battle's season screen and its result screen. OpenBattleResult needs no played
 * battle: it has the server settle one, fills the static fields of PVPGameServer with the outcome
 * and opens the result scene itself. WaitForBattleResult holds the test until that scene has come
 * far enough, and PassBattleResult goes on from there to the end of the result.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Net;
using Glimmerix.Server;
using Glimmerix.Session;

namespace Glimmerix.Tests;

// The battle's season screen, and a battle's result without the battle.
sealed partial class GameRun
{
    /// <summary>From the lobby, past the help that its first opening shows.</summary>
    public MusicBattlePopup OpenBattleSeason()
    {
        Touch("BtnBattle");
        MusicBattlePopup popup = ReachPopup<MusicBattlePopup>();
        Settle();
        return popup;
    }

    /// <summary>Settles a battle against the best rival on the server, leaves what a game server would, and opens the result.</summary>
    public MusicBattleResultView OpenBattleResult(PVPResultInfo? own, PVPResultInfo? other)
    {
        // A missing result counts as 0 points, since a sum with null is null. CompareTo gives 1, 0
        // or -1, which 1 - lead turns into 0 for a win, 1 for a draw and 2 for a loss, the number
        // cast to both enums. So 950 points against no result give 0.
        int lead = (own?.score + own?.bonusScore ?? 0).CompareTo(other?.score + other?.bonusScore ?? 0);
        PVPGameServer.WinState = (PVPGameServer.WIN_STATE)(1 - lead);
        OnServer(call =>
        {
            Server.Player rival = Players.Get(call.Database, BattleRanking.Rivals(call)[^1].Player);
            Settlement settled = Standings.Settle(call, BattleSeason.Present(call), (BattleOutcome)(1 - lead));
            PVPGameServer.EnemyInfo = new() { nickName = rival.Nickname, profileImage = rival.ProfileImage!.Value };
            (PVPGameServer.MyRankInfo, PVPGameServer.NextRankInfo) = (Short(settled.Risen), Short(settled.Overtaken));
            PVPGameServer.ResultRewards = settled.Rewards.ConvertAll(static grant =>
                new PVPRewardInfo { tag = grant.Tag, item = (PaymentCategory)grant.Goods, quantity = grant.Quantity, context = [] });

            // Turns the server's record into the game's type by writing it as JSON and reading it
            // back; null stays null.
            PVPShortUserInfo? Short(BattleRecord? record) => record == null ? null
                : System.Text.Json.JsonSerializer.Deserialize<PVPShortUserInfo>(
                    System.Text.Json.JsonSerializer.Serialize(record.ShowShort(call)));
        });
        (PVPGameServer.MyInfo, PVPGameServer.MyResult, PVPGameServer.EnemyResult) = (new() { nickName = UserControl.Nickname }, own, other);
        GameControl.SelectedPVPMusicCode = 402;
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.MusicBattleResult);
        WaitForBattleResult(MusicBattleResultScene.STATE.WaitDone);
        return (MusicBattleResultView)SceneControl.SceneInstance!.SceneViewComponent!;
    }

    /// <summary>
    /// A later state counts too, so one that passes between two checks isn't missed.
    /// </summary>
    public void WaitForBattleResult(MusicBattleResultScene.STATE state) =>
        WaitUntil(() => SceneControl.SceneInstance is MusicBattleResultScene scene && scene.State >= (int)state, $"{state}");

    /// <summary>Confirms the result, and takes the rewards.</summary>
    public void PassBattleResult()
    {
        MusicBattleJudgmentPopup verdict = WaitForPopup<MusicBattleJudgmentPopup>();
        Step(2);
        WaitUntil(() => verdict.BtnOkEnable, "the verdict");
        Touch("BtnOk");
        TakeRewards();
        WaitForBattleResult(MusicBattleResultScene.STATE.Complete);
    }
}
