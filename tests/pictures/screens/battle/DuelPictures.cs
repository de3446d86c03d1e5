/*
 * Adds scripts that take a battle from its search through the loading and the countdown to the
 * finish, and one in which the search fails. Calls on game move the player's side, while AtServer
 * acts on the server's socket to report that the rival left or to break the connection. The order
 * matters, because many steps wait for a state that the ones before them bring about.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Battle;
using static Glimmerix.Play.Note;

namespace Glimmerix.Tests;

/// <summary>A battle from its search to its last note.</summary>
static class DuelPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        // The statement gives all players the picture of the player under test, so both sides show
        // the same one; the rival's face must have its texture even then.
        Pictures.Add("duel-twins", static game =>
        {
            game.SearchBattle();
            game.WaitForCountdown();
            game.Wait(1);
            Assert.NotNull(game.Duel.enemyStatusView.face.mainTexture);
        }, static call => Dapper.SqlMapper.Execute(
            call.Database, "UPDATE players SET profileImage = (SELECT profileImage FROM players WHERE id = @Player)",
            new { call.Player }), atRest: false);
        Pictures.Add("duel-finish", static game =>
        {
            game.SearchBattle();
            game.Wait(1.3);
            game.Touch("BtnReadyToCancel");
            Pictures.OnTheWay("duel-search-cancel");
            game.Touch("BtnBackToMatching");
            game.Wait(3);
            Pictures.OnTheWay("duel-search");
            game.WaitUntil(static () => PVPGameServer.IsActive, "A rival");
            game.Wait(0.8);
            Pictures.OnTheWay("duel-search-found");
            game.WaitFor(SceneControl.SCENE_TYPE.MusicBattleLoading);
            game.Wait(2.6);
            Pictures.OnTheWay("duel-loading");
            game.WaitForCountdown();
            game.DisarmRival();
            game.Wait(0.5);
            Pictures.OnTheWay("duel-countdown");

            // Plays on until a note with item level 1 has a Pos01 above 0.8, as the picture needs
            // such a note on the track.
            game.PlaySong(until: () => game.Track.Notes.Any(static note => note.GetItemLevel() == 1 && note.Pos01 > 0.8f));
            Pictures.OnTheWay("duel-item");
            game.PlaySong(until: () => game.Duel.itemCycle.ItemSlotState[0].Level == 1, spares: static note => note.IsItemOrBomb);
            game.PlayFor(0.5);
            Pictures.OnTheWay("duel-level-up");
            game.PlaySong(until: () => game.Duel.useEffectView.attack.Animation.IsActive);
            game.RivalUses(ITEM_TYPE.Bomb, 1);
            game.PlayFor(1.2);
            Pictures.OnTheWay("duel-attacks");
            game.PlayFor(1.2);
            game.RivalUses(ITEM_TYPE.FadeOut);
            game.PlayFor(3.9);
            Pictures.OnTheWay("duel-bombs-and-fade");
            game.RivalUses(ITEM_TYPE.SpeedDown);
            game.PlayFor(2);
            game.RaiseShield();
            // The server is told that the rival left, under the rival's own owner value. The
            // connection is cut only after the shield's picture, and the song then plays on to the
            // finish without it.
            game.AtServer(static socket => socket.Emit("leavePlayer", new { PVPGameServer.EnemyInfo!.owner }));
            game.PlayFor(0.5);
            Pictures.OnTheWay("duel-shield");
            game.AtServer(static socket => socket.Cut());
            game.PlaySong(until: () => game.Duel.useEffectView.aniFinish.IsActive);
            game.WaitUntil(() => game.Duel.useEffectView.aniFinish.IsActive, "The finish");
            game.Wait(0.4);
        }, atRest: false);

        Pictures.Add("duel-wait-line", static game =>
        {
            game.SearchBattle();
            // Cutting the connection during the search brings up the button for a failed search,
            // from which a new one can be started.
            game.AtServer(static socket => socket.Cut());
            game.PlaceOf("BtnMatchingFail");
            Pictures.AtRest(game, "duel-search-failed");
            game.Touch("BtnMatchingFail");
            game.Touch("BtnStart");
            game.WaitForSearch();

            // The server doesn't hear that this search is given up.
            game.AtServer(static socket => socket.IsFrozen = true);
            game.GiveUpSearch();
            game.Touch("BtnStart");
            game.WaitForPopup<MusicBattleMatchingWaitPopup>();
            game.Wait(1);
        }, atRest: false);
    }
}
