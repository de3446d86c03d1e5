/*
 * Registers scenarios for the screens around a play: earphones, practice, tutorial, pause and
 * results. Longer ones are methods passed to Add by name, the others are lambdas. PlaySong takes a
 * function that gives a time offset for a note, or null to leave it unplayed, and an optional
 * condition to stop at. OnTheWay catches screens that are still moving, and AtRest those that come
 * to a stop.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;

namespace Glimmerix.Tests;

/// <summary>The screens before, over and after a play.</summary>
static class SessionPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("earphones", static game =>
        {
            BluetoothAssist.Open(null);
            game.Touch("BtnPlus");
            game.Wait(1.2);
        }, atRest: false);
        Pictures.Add("practice", static game =>
        {
            game.OpenSongs();
            game.Touch("BtnRehearsal");
            game.Touch("BtnRehearsalStart");
            Pictures.AtRest(game, "practice-caution");
            game.Touch("BtnOk");
            game.Touch("Decks/1");
        });
        Pictures.Add("first-steps", static language => GameRun.FirstStart(language: language), static game =>
        {
            game.ReachGroupChoice();
            game.ChooseFirstGroup();
            game.TakeRewards();
        });
        Pictures.Add("tutorial", static language => GameRun.FirstStart(language: language), Tutorial, atRest: false);
        Pictures.Add("pause", Pause, atRest: false);
        Pictures.Add("result", Result);
        Pictures.Add("result-challenge", static game =>
        {
            game.StartSong(601);
            game.PlaySong(GameRun.Fumbling(4));
            // The server statement of this entry has no WHERE, so every challenge gets the target
            // of 2500000, whichever one song 601 belongs to.
            game.PassResult();
        }, static call => Dapper.SqlMapper.Execute(call.Database, "UPDATE challenges SET target = 2500000"));
        Pictures.Add("result-flawless", static game =>
        {
            game.StartSong(901, Difficult.HARD);
            game.PlaySong();
            game.PassResult();
        });
        Pictures.Add("result-practice", static game =>
        {
            game.StartPractice(501);
            // Notes before second 40 are played on time and the rest are left out.
            game.PlaySong(static note => note.Sec < 40 ? 0 : null);
            game.PassResult();
        });
    }

    static void Tutorial(GameRun game)
    {
        game.StartTutorial();
        game.PlaySong(until: static () => GameRun.Tutorial.State == IngameTutorial.STATE.Step2_1_TouchNote);
        // Asking to skip and then cancelling brings up the count before play resumes, which is
        // what the next picture shows.
        GameRun.Tutorial.OnSkipClick();
        game.Touch("BtnCancel");
        game.Wait(0.5);
        Pictures.OnTheWay("tutorial-count");
        foreach ((IngameTutorial.STATE step, string name) in new[]
        {
            (IngameTutorial.STATE.Step2_1_TouchNote, "tap"), (IngameTutorial.STATE.Step3_1_TouchLongNote, "hold"),
            (IngameTutorial.STATE.Step4_1_TouchLongNote2, "slide"), (IngameTutorial.STATE.Step5_1_NicePlay, "praise"),
        })
        {
            // The first step in the list is the one already reached above, so its condition can
            // hold as soon as play resumes. The steps must stay in the order of the tutorial,
            // since play only runs forward.
            game.PlaySong(until: () => GameRun.Tutorial.State == step);
            game.Wait(3);
            Pictures.OnTheWay("tutorial-" + name);
        }

        game.PlaySong();
        game.Wait(1);
    }

    static void Pause(GameRun game)
    {
        game.StartSong(101);
        game.PlaySong(until: () => game.Track.ComboCount > 20);
        game.Back();
        game.Wait(0.5);
        Pictures.OnTheWay("pause-menu");
        game.Touch("lobby");
        game.Wait(0.5);
        Pictures.OnTheWay("pause-leave");
        game.Back();
        // Spends exactly as many headphones as the player has, leaving none. Setting the last
        // charge to the present keeps a new one from falling due, so the restart is turned down.
        UserControl.DecreaseHeadphone(UserControl.Headphone);
        UserControl.LastHeadphoneChargeMs = TimeControl.CurrentTimeMs;
        game.Touch("restart");
        game.Wait(0.5);
        Pictures.OnTheWay("pause-no-restart");
        game.Track.OnPauseButton();
        game.Wait(0.5);
    }

    static void Result(GameRun game)
    {
        game.StartSong(101, Difficult.NORMAL);
        // The pattern depends on the tick alone, so every run gives the same result. Tick 144 is
        // slot 3 and is left out, ticks 336 and 528 are slots 7 and 11 and come 0.19 late, and
        // tick 1248 is slot 26, which wraps to 3 again.
        game.PlaySong(static note => (note.Tick / 48 % 23) switch { 3 => null, 7 or 11 => 0.19f, _ => 0 });
        game.WaitForResult(ResultScene.STATE.ScoreAnimWait);
        Pictures.OnTheWay("result-notes");
        game.PassResult();
        Pictures.AtRest(game, "result-cards");
        // Drawing is switched on only while the share popup is made, and ends before the picture
        // of it is taken.
        using (Pictures.Drawing())
        {
            game.Touch("BtnShare");
            game.WaitForPopup<ResultSharePopup>();
        }

        Pictures.AtRest(game, "result-share");
        game.Touch("Crop");
    }
}
