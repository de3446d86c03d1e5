/*
 * Registers scenarios for the shared popups: notices, exit, server errors, text input and full
 * images. Server errors are prepared on the test server first and then provoked by touching
 * BtnStore, with a warning announced beforehand where one is expected. Popups that play does not
 * reach go through Staged, which opens them directly by a delegate.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.Tests;

/// <summary>The popups that every part of the game uses. Most are also on the pictures of the features that open them.</summary>
static class PopupPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("popup-notice", static game =>
        {
            // Spends the player's whole stock of headphones, whatever its size, so that BtnStart
            // meets an empty stock and brings up the notice.
            UserControl.DecreaseHeadphone(UserControl.Headphone);
            game.OpenStarLeagueSongs();
            game.Touch("BtnStart");
        });
        Pictures.Add("popup-exit", static game => game.Back());
        Pictures.Add("popup-exception", static game =>
        {
            Pictures.ExpectWarning("HTTP 503");
            game.Server.Refuse("Account.getMyLobbyBgList", 10);
            game.Touch("BtnStore");
            game.WaitForPopup<Popup>();
        });
        Pictures.Add("popup-unsaved", static game =>
        {
            Pictures.ExpectWarning("HTTP 507");
            // The server is made read-only only once the game is running, so the start itself can
            // still save; the store touch then runs into the refusal.
            game.Server.SetReadOnly(true);
            game.Touch("BtnStore");
            game.WaitForPopup<Popup>();
        });
        Pictures.Add("popup-refused", static game =>
        {
            game.Server.Answer("Account.getMyLobbyBgList", ResponseCode.EXCEPT);
            game.Touch("BtnStore");
            game.WaitForPopup<Popup>();
        });
        // The cases differ only in the response code and an optional result, so they share one
        // body. The text with "barred" is the result that goes with LOGIN_RESTRICTION; the others
        // send null.
        foreach ((string name, ResponseCode code, object? result) in ((string, ResponseCode, object?)[])
        [
            ("elsewhere", ResponseCode.ACCESSTOKEN_UNVALIDATE, null), ("barred", ResponseCode.LOGIN_RESTRICTION, "2027-03-17 14:00:00.0"),
            ("new-version", ResponseCode.REQUIRED_UPDATE_CLIENT, null), ("new-content", ResponseCode.REQUIRED_UPDATE_ASSET_DATA, null),
            ("maintenance", ResponseCode.MAINTENANCE, null),
        ])
        {
            // This delegate is not static because it captures code and result. A foreach gives
            // each pass its own variables, so a scenario that runs later still has its own values.
            Pictures.Add($"popup-{name}", game =>
            {
                game.Server.Answer("Account.getMyLobbyBgList", code, result: result);
                game.Touch("BtnStore");
                game.WaitForPopup<Popup>();
            });
        }

        Pictures.Add("popup-input", static game =>
        {
            game.OpenInfoCard();
            game.Touch("BtnEdit");
            game.Touch("BtnNicknameEdit");
        });
        Pictures.Add("popup-full-image", static game =>
        {
            // The album path is escaped because it becomes a query value; a character such as & in
            // it would otherwise end the value early.
            string album = Music.MusicControl.GetData(101)!.model.album!;
            UriExecuteControl.OpenUri($"gx://fullpopup1?imageurl={Uri.EscapeDataString(album)}", external: false);
        });

        // Players never see these: a notice with extreme texts, and popups for developers and testers.
        Staged("notice-tall", static () =>
        {
            // Gives 30 lines, "Day 1" to "Day 30", joined by line breaks into one detail text that
            // makes the notice very tall.
            IEnumerable<string> days =
                Enumerable.Range(1, 30).Select(static day => $"Day {day}: 50 diamonds, a song of your choice and a card.");
            ViewControl.OpenNoticePopup(Notices.StoreBuyFailed.WithDetail(string.Join('\n', days)), null);
        });
        // The opposite extreme: only the button text is set, and the other parameters keep their
        // defaults.
        Staged("notice-bare", static () => ViewControl.OpenNoticePopup(new Popup.Params { btnOkText = "OK" }, null));
        Staged("debug", static () =>
        {
            Pictures.ExpectWarning("DEBUG_ERROR");
            ViewControl.OpenDebugPopup(
                "Could not read the table of songs", "FormatException: the string was not in a correct format", "at MusicControl.Open()",
                null);
        });
        Staged("server", static () => ViewControl.OpenSeverPopup(null));
        Staged("photo-failed", static () => ViewControl.OpenLiveThemeLivePhotoLoadFailPopup(null));
    }

    /// <summary>
    /// Puts "popup-" before the name, so "debug" becomes "popup-debug", and ignores the game it is
    /// given, since the delegate opens the popup by itself.
    /// </summary>
    static void Staged(string name, Action open) => Pictures.Add("popup-" + name, _ => open());
}
