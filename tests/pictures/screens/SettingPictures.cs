/*
 * Registers scenarios for the settings, the account forms and the help screens. Most forms go
 * through Visit, which opens one, takes its picture and closes it, so that several can follow each
 * other from the same screen. Scenarios differ in the account they prepare first: a guest, a
 * member or a linked login. The help scenario resets a stored flag and then walks from the song
 * screen back to the lobby.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Settings;
using static Glimmerix.Accounts.TitleLoginPopup;

namespace Glimmerix.Tests;

/// <summary>The settings with the account's forms, the guide and the helps.</summary>
static class SettingPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("settings-guide", static game =>
        {
            game.OpenSettings();
            Pictures.AtRest(game, "settings");
            Visit(game, "BtnLanguage", "settings-language", static game => game.Touch("thTH"));
            Visit(game, "BtnClearData", "settings-clear");
            Visit(game, "BtnLink", "settings-link");
            Visit(game, "BtnLeave", "settings-leave-guest");
            game.Scroll("Settings/Scroller", 4);
            Pictures.AtRest(game, "settings-sound");
            game.Scroll("Settings/Scroller", 20);
            Pictures.AtRest(game, "settings-display");
            game.Touch("BtnHelp");
            game.WaitForPopup<GuidePopup>();
            Pictures.AtRest(game, "settings-guide-general");
            game.Touch("Accordion/1/Head");
        });
        Pictures.Add("settings-member-leave", static game =>
        {
            game.BecomeMember();
            game.OpenSettings();
            Pictures.AtRest(game, "settings-member");
            // The form is filled before its picture, here with an address that stops after the @.
            Visit(game, "BtnEmail", "settings-email", static game => game.Fill("stella@"));
            Visit(game, "BtnPassword", "settings-password", static game => game.Fill("encore!1", "short"));
            game.Touch("BtnLeave");
            game.WaitForPopup<LeaveRegularPopup>();
            game.Touch("BtnOk");
        });

        Pictures.Add("settings-linked", static game =>
        {
            foreach (LOGIN_INDEX way in (LOGIN_INDEX[])[LOGIN_INDEX.Google, LOGIN_INDEX.Facebook, LOGIN_INDEX.Apple])
            {
                // Nobody can link an Apple account: the device only believes that it has.
                if (way == LOGIN_INDEX.Apple)
                    LoginControl.SNSPlatform = SNSPlatformType.APPLE;
                else
                    game.Link(way);

                // The enum name becomes part of the picture names: Google gives settings-google,
                // settings-google-unlink and settings-google-stays.
                string name = $"settings-{way.ToString().ToLowerInvariant()}";
                game.OpenSettings();
                Visit(game, "BtnUnlink", $"{name}-unlink");
                Visit(game, "BtnLeave", $"{name}-stays");
                // Only Google goes through signing out and unlinking. The other two close the
                // settings here so that the next pass, or the call after the loop, can open them
                // again.
                if (way != LOGIN_INDEX.Google)
                {
                    game.Touch("BtnX");
                    continue;
                }

                Pictures.AtRest(game, name);
                Visit(game, "BtnSignOut", "settings-sign-out");
                // The first visit to BtnUnlink showed the question. This one answers it with
                // BtnOk, so the picture is of what follows.
                Visit(game, "BtnUnlink", "settings-unlink-confirm", static game => game.Touch("BtnOk"));
                game.Unlink(way);
            }

            // Apple came last, so the settings are left open with that platform in force.
            game.OpenSettings();
        });
        Pictures.Add("settings-motto", static game =>
        {
            game.OpenInfoCard();
            game.Touch("BtnEdit");
            game.Touch("BtnStatusEdit");
        });
        Pictures.Add("help-scene", static game =>
        {
            // The key records that the help was seen. Without deleting it, a device that had shown
            // this help before would not open it on entering the song screen.
            Preferences.DeleteKey(HelpAssist.SeenKey(HelpControl.STATE.Music));
            game.Touch("BtnReady");
            game.WaitForPopup<FullHelpPopup>();
            game.Touch("BtnNext");
            Pictures.AtRest(game, "help-first-visit");
            // Turns pages until there is no next one, so the number of pages may change.
            while (game.CanTouch("BtnNext"))
                game.Touch("BtnNext");
            game.Touch("BtnOk");
            game.Settle();
            ViewControl.OpenHelpPopup(3, null);
            game.WaitForPopup<HelpPopup>();
            game.Touch("BtnNext");
            Pictures.AtRest(game, "help-units");
            game.Back();
            game.Touch("BtnBack");
            game.WaitFor(SceneControl.SCENE_TYPE.Lobby);
            game.Settle();
            // No button means the back key, which in the lobby asks whether to leave the game.
            Visit(game, button: null, "help-exit");
            game.Touch("BtnHelp");
            game.WaitFor(SceneControl.SCENE_TYPE.Help);
            game.Touch("Tabs/1");
            game.Touch("BtnNext");
        });
    }

    /// <param name="button">None for the back key.</param>
    public static void Visit(GameRun game, string? button, string name, Action<GameRun>? there = null)
    {
        // The caller must already be on the screen that holds the button, and what opens must have
        // a BtnX. The extra step runs after the form has settled and before the picture, and the
        // last settling lets the caller touch the next button at once.
        if (button == null)
            game.Back();
        else
            game.Touch(button);

        game.Settle(0.5);
        there?.Invoke(game);
        Pictures.AtRest(game, name);
        game.Touch("BtnX");
        game.Settle(0.5);
    }
}
