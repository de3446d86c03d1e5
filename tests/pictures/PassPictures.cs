/*
 * Walks through the star pass once for several pictures, each taken by the local See after the
 * screen has settled. The last picture, pass-banners, shows what remains after the pass is closed.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Pass;

namespace Glimmerix.Tests;

static class PassPictures
{
    [ModuleInitializer]
    internal static void Register() => Pictures.Add("pass-banners", static game =>
    {
        StarPassPopup pass = game.OpenPass();
        See("pass");
        game.Touch("TabMissions");
        See("pass-missions");
        game.Touch("BtnTiers");
        for (int more = 0; more < 6; more++)
            game.Touch("BtnNext");
        See("pass-tiers");
        game.Touch("BtnX");
        game.Touch("BtnPremium");
        See("pass-premium");
        game.Touch("BtnX");
        // Both popups have a BtnX, so the pass must be in front again before the next touch.
        game.WaitUntil(() => App.Popup.Focused == pass, "The pass");
        game.Touch("BtnX");

        void See(string name)
        {
            game.Settle();
            Pictures.OnTheWay(name);
        }
    });
}
