/*
 * Registers scenarios for plays, from the loading screens to game over and the calibration.
 * PlaySong runs until its condition holds, and that condition picks the moment of a picture,
 * usually by combo, gauge or note position. Entries that end in the middle of a play or a loading
 * screen pass atRest: false, since the screen is still moving. Fixed waits are used where only
 * elapsed time tells how far a screen has come.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Session;

namespace Glimmerix.Tests;

/// <summary>Plays, from the loading screen on.</summary>
static class TrackPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("track-7-lanes", static game =>
        {
            game.StartSong(101, Difficult.NORMAL);
            game.Wait(2.5);
            Pictures.OnTheWay("track-loading");
            // While there is no IngameView the comparison with null is false, so the wait goes on.
            // States after Outro count too, in case Outro itself is passed between two checks.
            game.WaitUntil(static () => IngameView.Instance?.ThemeBonus.State >= IngameThemeBonus.STATE.Outro, "The theme bonus");
            game.Wait(0.5);
            Pictures.OnTheWay("track-theme-bonus");

            // The score counts up after each note. Its last digits differ from run to run until it stands still.
            game.PlaySong(until: () => game.Track.ComboCount > 100
                && game.Track.Renderer.TopScore.Value == game.Track.Score.CurrentScore
                && game.Track.Notes.Any(static note => note.IsLongStart && note is { IsJudged: true, LongNext.Pos01: < 0.92f }));
        }, atRest: false);

        Pictures.Add("track-13-lanes", static game =>
        {
            game.StartSong(201, Difficult.HARD);
            game.PlaySong(until: () => game.Track.ComboCount > 150 && game.Track.Notes.Any(IsSlideAhead));
        }, atRest: false);

        Pictures.Add("track-game-over", static game =>
        {
            game.StartSong(301, Difficult.EASY);
            game.PlaySong(until: () => game.Track.ComboCount > 30);
            Pictures.OnTheWay("track-4-lanes");
            // From here no keys are played, so life drains by itself. The waits follow that fall:
            // first below the maximum, then below 30, and at last to game over.
            KeyPlayer.LetGo();
            game.WaitUntil(static () => !IngameView.IsLifeMax, "A miss");
            game.Step(4);
            Pictures.OnTheWay("track-miss");
            game.WaitUntil(static () => IngameView.CurrentLifeGauge < 30, "The siren");
            game.Wait(0.3);
            Pictures.OnTheWay("track-siren");
            // The first Back pauses and the second resumes, which starts the countdown caught 1.4
            // seconds later.
            game.Back();
            game.Wait(0.5);
            game.Back();
            game.Wait(1.4);
            Pictures.OnTheWay("track-countdown");
            game.WaitUntil(() => game.Track.IsGameOver, "Game over");
        });

        Pictures.Add("track-fever-3", static game =>
        {
            game.StartSong(601);
            game.Wait(2.5);
            Pictures.OnTheWay("track-loading-challenge");
            // Shared with the stop condition, which acts as well as checks. At levels 1 and 2,
            // with the gauge at half or more, it takes a picture, returns false and raises the
            // level. At level 3 it takes none and returns true, so the play stops there for the
            // entry's own picture.
            int level = 1;
            game.PlaySong(static note => note.Id == 1 ? null : 0, () =>
            {
                if (game.Track.ComboCount == 0 || IngameView.CurrentFeverState != IngameView.FEVER.Begin + level
                    || IngameView.CurrentFeverGaugeNormalized < 0.5)
                    return false;
                if (level < 3)
                    Pictures.OnTheWay($"track-fever-{level}");
                return level++ == 3;
            });
        }, atRest: false);

        Pictures.Add("track-practice", static game =>
        {
            game.StartPractice(501);
            game.PlaySong(GameRun.Fumbling(8), () => game.Track.Sequencer!.Sec > 30);
        }, atRest: false);

        Pictures.Add("track-loading-star-league", static game =>
        {
            game.OpenStarLeagueSongs();
            game.Touch("BtnStart");
            game.WaitForLoading();
            game.Wait(2.5);
        }, atRest: false);

        Pictures.Add("track-loading-hidden", static game =>
        {
            game.StartSong(201);
            game.PlaySong();
            game.PassResult();
            game.LeaveResult("BtnLobby");
            game.WaitForLoading();
            game.Wait(2.5);
        }, atRest: false);

        Pictures.Add("track-calibration-great", static game =>
        {
            // The mode is set before the fade, so that the scene loads as a calibration.
            GameControl.PlayMode = GameControl.PLAYMODE_TYPE.AutoSync;
            PlayRoads.FadeToLoading(0.1f);
            game.Wait(2);
            Pictures.OnTheWay("track-calibration-loading");
            game.WaitFor(SceneControl.SCENE_TYPE.Ingame);
            Pictures.AtRest(game, "track-calibration-start");
            game.Touch("BtnStart");
            // The delay repeats over three notes: Ids 3, 4 and 5 come 0.05, 0.08 and 0.11 late.
            // The taps are thus spread around an average of 0.08.
            static float? Late(Note note) => 0.05f + note.Id % 3 * 0.03f;
            game.PlaySong(Late, () => game.Track.ComboCount == 6);
            game.Wait(0.2);
            Pictures.OnTheWay("track-calibration-taps");
            game.PlaySong(Late);
            game.PlaceOf("BtnApply");
            Pictures.AtRest(game, "track-calibration-nice");
            game.Touch("BtnApply");
            // After the correction is applied, the second round is played without the added delay.
            game.PlaySong();
            game.PlaceOf("BtnDone");
        });
    }

    /// <summary>
    /// True for a long note that changes lanes, whose start has been judged and whose last point is
    /// still short of 0.85: 0.84 matches, 0.85 does not. A note without LongInfo fails the pattern
    /// instead of throwing.
    /// </summary>
    static bool IsSlideAhead(Note note) =>
        note is { IsLongStart: true, LongInfo.ChangesLanes: true, IsJudged: true, LongInfo.Last.Pos01: < 0.85f };
}
