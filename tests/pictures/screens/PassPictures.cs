/*
 * Registers one scenario that walks through the pass, its missions, tiers and premium offer, then
 * closes it to uncover what lies beneath.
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
        Pictures.AtRest(game, "pass");
        game.Touch("TabMissions");
        Pictures.AtRest(game, "pass-missions");
        game.Touch("BtnTiers");
        for (int more = 0; more < 6; more++)
            game.Touch("BtnNext");
        Pictures.AtRest(game, "pass-tiers");
        game.Touch("BtnX");
        game.Touch("BtnPremium");
        Pictures.AtRest(game, "pass-premium");
        game.Touch("BtnX");
        // The last touch must close the pass itself, so the focus has to be back on that very
        // popup first.
        game.WaitUntil(() => App.Popup.Focused == pass, "The pass");
        game.Touch("BtnX");
    });
}
