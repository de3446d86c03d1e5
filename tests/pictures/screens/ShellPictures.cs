/*
 * Registers scenarios for the opening logos, the overlays shown while the server is slow or held,
 * and the top bar. The overlay entries share Wait, which delays a server reply and stops while it
 * is outstanding.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>The screens before the lobby, and what is around every screen.</summary>
static class ShellPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("entry", static language => GameRun.FirstStart(language: language), static game =>
        {
            // The list pattern matches only when exactly one EntryView exists and its logo is
            // active, so the wait goes on while there is none.
            game.WaitUntil(static () => Engine.World.FindAll<EntryView>() is [{ quorva.IsActive: true }], "The maker's logo");
            game.Wait(1);
            Pictures.OnTheWay("entry-maker");
            game.WaitUntil(static () => Engine.World.FindAll<EntryView>() is [{ partner.IsActive: true }], "The partner's logo");
            game.Wait(1);
        }, atRest: false);
        Pictures.Add("overlay-busy", Wait, atRest: false);
        Pictures.Add("overlay-held", static game =>
        {
            Wait(game);
            ServiceSettings.IsServerHeld = true;
            game.Wait(0.1);
        }, atRest: false);
        Reward[] riches = [new(Goods.Diamond, 9_000_000), new(Goods.RhythmPoint, 900_000_000), new(Goods.Headphone, 9000)];
        // The scenario does nothing itself: the amounts are given on the server side.
        Pictures.Add("topbar-fullest", static _ => { }, call => call.Give("", riches));
        Pictures.Add("topbar-menu", static game => game.Touch("BtnMore"));
    }

    static void Wait(GameRun game)
    {
        // The reply takes 8 seconds and the wait is 5, so about 3 remain when this returns. The
        // further 0.1 of overlay-held fits within them.
        game.Server.Delay("Account.getMyLobbyBgList", 8);
        game.Touch("BtnStore");
        game.Wait(5);
    }
}
