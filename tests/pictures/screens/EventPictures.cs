/*
 * Registers roads through the attendance calendars, gift sheets, posters and the collect event.
 * Most of the calendar roads move time forward with ComeBackAfter, because what the game opens
 * depends on how long the player was away. The collect road starts from the song list instead and
 * follows one free box to its prize.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Events;

namespace Glimmerix.Tests;

static class EventPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("calendar", static game =>
        {
            game.ComeBackAfter(TimeSpan.FromDays(3));
            game.ReachPopup<AttendancePopup>();
            Pictures.AtRest(game, "calendar-birthday-open");
            game.Touch("Days/14");
            Pictures.AtRest(game, "calendar-gift-box");
            game.Back();
            // The gift box must be gone before day 13 can be touched, so the road goes back and
            // settles first.
            game.Settle();
            game.Touch("Days/13");
            Pictures.AtRest(game, "calendar-birthday");
            game.Back();
            game.ReachPopup<AttendancePopup>();
        });

        Pictures.Add("comeback", static game =>
        {
            // This month has six weeks in the calendar.
            game.ComeBackAfter(TimeSpan.FromDays(52));
            game.ReachPopup<AttendancePopup>();
            Pictures.AtRest(game, "calendar-twins");
            game.ReachLobby();
            // A second return, one day after the long absence, is what brings up the comeback
            // calendar instead of the usual one.
            game.ComeBackAfter(TimeSpan.FromDays(1));
            game.ReachPopup<ComebackAttendancePopup>();
        });

        Pictures.Add("gifts-sheet-help", static game =>
        {
            game.ComeBackAfter(TimeSpan.FromDays(20));
            game.ReachLobby();
            game.Touch("BtnEventAttendance");
            game.Settle();
            // Skips the ticker before the picture, since moving text would differ from run to run.
            GameRun.SkipTicker();
            Pictures.AtRest(game, "gifts-sheet-comeback");
            game.Touch("BtnHelp");
        });

        Pictures.Add("gifts-playtime", static game =>
        {
            Pictures.AtRest(game, "gifts-lobby");
            game.Touch("BtnEventAttendance");
            Pictures.AtRest(game, "gifts-sheet-week");
            game.Back();
            // Going back from the week's sheet uncovers the month's, so the two are pictured in
            // this order and a second Back is needed to leave.
            Pictures.AtRest(game, "gifts-sheet-month");
            game.Back();
            // Passes 7 * 60 = 420 as the play time, so the road needn't play that long before it
            // touches Step1.
            PlaytimeAttendanceControl.SetupPlayTimePrefabs(7 * 60);
            game.Settle();
            game.Touch("BtnPlaytime");
            game.Touch("Step1");
            game.TakeRewards();
        });

        Pictures.Add("posters", static game => game.Touch("BtnEventBanner"));

        Pictures.Add("collect-waiting", static game =>
        {
            game.OpenSongs();
            Pictures.AtRest(game, "collect-button");
            game.Touch("BtnCollectEvent");
            Pictures.AtRest(game, "collect-free");
            game.Touch("BtnFree");
            Pictures.AtRest(game, "collect-box");
            game.Touch("BtnTouch");
            // A short fixed wait catches the box while it opens; the prize itself is then awaited
            // by its state, because TakeRewards needs it to be showing.
            game.Wait(0.8);
            Pictures.OnTheWay("collect-box-open");
            game.WaitUntil(static () => Rewards.ProvideControl.IsShowing, "The prize");
            game.TakeRewards();
        });
    }
}
