/*
 * Registers scenarios for the way from a first start through terms, downloads and failures to the
 * choice of a login and a name. Pictures is imported statically, so Add, AtRest, OnTheWay and
 * ExpectWarning stand without a class name. Entries that need a fresh player pass a factory that
 * builds the GameRun for the given language. Agree and ToTheChoice hold the shared steps, and
 * StartInVain restarts the game with a startup that fails.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Tests.Pictures;

namespace Glimmerix.Tests;

/// <summary>What a player sees from the first start to the lobby.</summary>
static class RoadPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Add("title", static language => GameRun.FirstStart(hasDownloads: false, language), static game =>
        {
            game.PlaceOf("Terms");
            AtRest(game, "title-terms");
            WebViewObject.Instead = null;
            game.HasBrowser = false;
            game.Touch("TermsPage");
            game.WaitForPopup<Popup>();
            AtRest(game, "title-no-browser");
            game.Touch("BtnOk");
            Agree(game);
            AtRest(game, "title-tutorial");
            game.Touch("Skip");
            game.WaitUntil(static () => AssetControl.Progress > 0.2f, "The tables");
            OnTheWay("title-tables");
            game.WaitForPopup<Popup>();
            AtRest(game, "title-download");
            game.Touch("BtnCancel");
            AtRest(game, "title-waiting");
            game.Touch("BtnDownload");
            game.Touch("BtnOk");
            // The state is checked as well because the tables used the same Progress. A value left
            // from them could otherwise pass 0.4 before the download has begun.
            game.WaitUntil(static () => AssetControl.State == AssetControl.STATE.Download && AssetControl.Progress > 0.4f, "The download");
            OnTheWay("title-loading");
            game.WaitUntil(() => game.CanTouch("BtnStart"), "The end of the download", 10 * GameRun.Patience);
        });
        Add("title-silent", static game =>
        {
            ExpectWarning("HTTP 503", "ERROR:");
            game.Server.Refuse("Platform.getTimestamp");
            game.RestartToLogos();
            game.WaitForPopup<Popup>();
        });
        Add("title-full", static game => StartInVain(
            game, new StorageFullException("/home/stella/.local/share/glimmerix-server/players.db cannot be used: the disk is full.")));
        Add("title-damaged", static game => StartInVain(
            game, new PlayersDamagedException("/home/stella/.local/share/glimmerix-server")));
        Add("title-storage", static language => GameRun.FirstStart(hasDownloads: false, language), static game =>
        {
            ExpectWarning(AssetPathControl.PATH_FOLDER_VIDEO);
            // The slash is trimmed so that the path names a file. While that file exists, no
            // folder can be created under the same name, which drives AssetControl into its Except
            // state.
            AtomicFile.Write(AssetPathControl.PATH_FOLDER_VIDEO.TrimEnd('/'), "A file stands where a folder should be."u8);
            game.GoOnUntil(static () => AssetControl.State == AssetControl.STATE.Except, GameRun.NewName);
            game.WaitForPopup<Popup>();
            // Removed again so that the folder can be created afterwards.
            File.Delete(AssetPathControl.PATH_FOLDER_VIDEO.TrimEnd('/'));
            Absences.Take();
        });
        Add("login-choice", static language => GameRun.FirstStart(language: language), ToTheChoice);
        Add("login-name", static language => GameRun.FirstStart(language: language), static game =>
        {
            ToTheChoice(game);
            game.Touch("Start");
            AtRest(game, "login-name-welcome");
            game.Touch("Pick a name");
            AtRest(game, "login-name-empty");
            game.Touch(game.WaitForPopup<InputPopup>().Input!);
            // Typing continues in the same field: "L" alone gives the picture of a name too short,
            // and "umivane" completes it to "Lumivane".
            game.Type("L");
            AtRest(game, "login-name-short");
            game.Type("umivane");
            game.Touch("Next");
        });
    }

    /// <summary>
    /// Replaces the Ready task with one that stays open while the game restarts, and fails it with
    /// the given reason a second later. The delay lets the game reach the point of waiting before
    /// the error arrives.
    /// </summary>
    static void StartInVain(GameRun game, Exception reason)
    {
        var start = new TaskCompletionSource();
        game.RestartToLogos(() => ServiceSettings.Ready = start.Task);
        game.Wait(1);
        start.SetException(reason);
        game.WaitForPopup<Popup>();
    }

    static void Agree(GameRun game)
    {
        game.Touch("Terms");
        game.Touch("Policy");
        game.Touch("BtnAgree");
    }

    static void ToTheChoice(GameRun game)
    {
        Agree(game);
        game.Touch("Skip");
        // The condition also acts: whenever the Download button is offered during the wait, it is
        // touched, and the wait goes on until BtnStart can be touched.
        game.WaitUntil(() =>
        {
            // Some content may still be missing on the device.
            if (game.CanTouch("Download"))
                game.Touch("Download");
            return game.CanTouch("BtnStart");
        }, "The title", 10 * GameRun.Patience);
        game.Touch("BtnStart");
    }
}
