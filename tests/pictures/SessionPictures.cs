/*
 * Registers its roads when the module loads, each a chain of steps on a running game. The order of
 * steps matters, because a touch needs the button that the steps before it brought up.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Settings;

namespace Glimmerix.Tests;

/// <summary>What comes before, over and after a play.</summary>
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
            game.Settle();
            Pictures.OnTheWay("practice-caution");
            game.Touch("BtnOk");
            game.Touch("Decks/1");
        });
        // The extra first function builds the run with GameRun.FirstStart in the given language,
        // so the road begins at the group choice.
        Pictures.Add("first-steps", static language => GameRun.FirstStart(language: language), static game =>
        {
            game.ReachGroupChoice();
            game.ChooseFirstGroup();
            game.TakeRewards();
        });
    }
}
