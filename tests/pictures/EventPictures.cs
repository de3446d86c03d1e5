/*
 * Registers walks through the attendance calendars, the gifts for playtime, the posters and the
 * collect event. The calendar walks move time on with ComeBackAfter and then go forward to the
 * popup which that day brings. Take lets the screen settle before a picture, so moments in motion
 * are taken directly instead.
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
            Take(game, "calendar-birthday-open");
            game.Touch("Days/14");
            Take(game, "calendar-gift-box");
            game.Back();
            game.Settle();
            game.Touch("Days/13");
            Take(game, "calendar-birthday");
            game.Back();
            // The walk had left the calendar with Back, so it has to reach the popup anew.
            game.ReachPopup<AttendancePopup>();
        });

        Pictures.Add("comeback", static game =>
        {
            // In a month of six weeks.
            game.ComeBackAfter(TimeSpan.FromDays(52));
            game.ReachPopup<AttendancePopup>();
            Take(game, "calendar-twins");
            game.ReachLobby();
            // Counts from the return above, so this visit comes 53 days after the walk's start.
            game.ComeBackAfter(TimeSpan.FromDays(1));
            game.ReachPopup<ComebackAttendancePopup>();
        });

        Pictures.Add("gifts-playtime", static game =>
        {
            Take(game, "gifts-lobby");
            game.Touch("BtnEventAttendance");
            Take(game, "gifts-sheet-week");
            game.Back();
            Take(game, "gifts-sheet-month");
            game.Back();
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
            Take(game, "collect-button");
            game.Touch("BtnCollectEvent");
            Take(game, "collect-free");
            game.Touch("BtnFree");
            Take(game, "collect-box");
            game.Touch("BtnTouch");
            game.Wait(0.8);
            // Taken without settling, to catch the box while it opens.
            Pictures.OnTheWay("collect-box-open");
            // The prize shows up some time after the touch, and TakeRewards needs it on the
            // screen.
            game.WaitUntil(static () => Rewards.ProvideControl.IsShowing, "The prize");
            game.TakeRewards();
        });
    }

    static void Take(GameRun game, string name)
    {
        game.Settle();
        Pictures.OnTheWay(name);
    }
}
