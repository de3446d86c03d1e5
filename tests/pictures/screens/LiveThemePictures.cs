/*
 * Registers four scenarios for the live themes: the book with its cards, the viewer, a video that
 * cannot be read, and the lobby and play with equipped cards. Each starts from the open book and
 * goes on by touches, so a step works only on the page that the step before it opened. AtRest is
 * used for still screens and OnTheWay for moments in the middle of a movement.
 */
using System.Runtime.CompilerServices;

namespace Glimmerix.Tests;

static class LiveThemePictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        // Back and the cancel touches between the pictures matter as much as the openings: each
        // returns to the page on which the next card or button can be found.
        Pictures.Add("live-book", static game =>
        {
            game.OpenLiveBook();
            game.Touch("Right/Theme/BtnLeader");
            Pictures.AtRest(game, "live-book-first");
            game.OpenLiveCard(2);
            Pictures.AtRest(game, "live-detail-lacking");
            game.OpenLiveCard(1);
            Pictures.AtRest(game, "live-detail-video");
            game.OpenLiveCard(13);
            game.Touch("ToggleEquip/Off");
            Pictures.AtRest(game, "live-detail");
            game.Touch("BtnMyCard");
            Pictures.AtRest(game, "live-deck");
            game.Back();
            game.Touch("BtnBackground");
            Pictures.AtRest(game, "live-background");
            game.Back();
            game.OpenLiveCard(33);
            // Card 13 was equipped earlier in this scenario, and switching on card 33 now brings
            // up the replace question. Cancelling it lets the scenario go back to the book.
            game.Touch("ToggleEquip/Off");
            Pictures.AtRest(game, "live-replace");
            game.Touch("BtnCancel");
            game.Touch("BtnBack");
            Pictures.AtRest(game, "live-book-second");
            game.Touch("BtnSelectGroup");
            Pictures.AtRest(game, "live-groups");
            game.Back();
            game.Touch("BtnNext");
        });

        Pictures.Add("live-viewer", static game =>
        {
            game.OpenLiveBook();
            game.OpenLiveCard(1);
            game.ViewLiveCard();
            Pictures.AtRest(game, "live-viewer-video");
            game.Touch("BtnVideo");
            game.Wait(1.6);
            Pictures.OnTheWay("live-viewer-photo");
            game.Back();
            game.OpenLiveCard(11);
            game.ViewLiveCard();
            game.Touch("Members/2");
            // The short wait stops the scenario while the member's picture is still moving. Settle
            // must then let that movement end before the drag turns the stage.
            game.Wait(0.45);
            Pictures.OnTheWay("live-viewer-back");
            game.Settle(2);
            game.Drag("Stage", -70, 0);
            Pictures.AtRest(game, "live-viewer-turned");
            game.Touch("BtnPortrait");
        });

        Pictures.Add("live-failed", static game =>
        {
            Pictures.ExpectWarning("This is no video");
            game.OpenLiveBook();
            game.OpenLiveCard(21);
            game.ViewLiveCard();
            Pictures.AtRest(game, "live-viewer-six");
            // The file is overwritten only after the viewer has opened and its picture is taken.
            // The touch that follows then meets plain text in place of a video, which should give
            // the warning announced at the start.
            File.WriteAllText(LiveThemes.LiveThemeDataControl.Find(3)!.VideoDownloadPath!.FilePath!, "broken");
            game.Touch("Members/2");
            game.Wait(2);
        });

        Pictures.Add("live-lobby", static game =>
        {
            game.OpenLiveBook();
            game.Touch("Right/Theme/BtnLeader");
            // Both cards are switched on one after the other, and then the background, before
            // leaving the book; the lobby and the song afterwards show the result of these
            // choices.
            foreach (short card in (short[])[11, 33])
            {
                game.OpenLiveCard(card);
                game.Touch("ToggleEquip/Off");
            }

            game.Touch("ToggleBackground/Off");
            game.Touch("BtnExit");
            game.ReachLobby();
            Pictures.AtRest(game, "live-lobby-cards");
            game.StartAnySong(101, Net.Difficult.EASY);
            game.Wait(6);
            Pictures.OnTheWay("live-play-bonus");
            game.Wait(4);
        }, atRest: false);
    }
}
