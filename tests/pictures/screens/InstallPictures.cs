/*
 * Registers the "install" scenario, which takes one artist pack from no network, over mobile data
 * and the download question, to a failed file and a completed second attempt. The steps share
 * Device.Network and one file entry of the pack, so each picture depends on the state left by the
 * step before it.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Content;
using Glimmerix.Engine;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>What players see while a feature downloads what it needs.</summary>
static class InstallPictures
{
    [ModuleInitializer]
    internal static void Register() => Pictures.Add("install", static game =>
    {
        game.OpenArtistPacks();
        Device.Network = NetworkReach.None;
        game.TouchArtistPack(1, "BtnEquip");
        Pictures.AtRest(game, "install-offline");
        Device.Network = NetworkReach.Mobile;
        game.Touch("BtnOk");
        Pictures.AtRest(game, "install-mobile");
        game.Touch("BtnOk");
        Pictures.AtRest(game, "install-question");
        Device.Network = NetworkReach.Local;

        WWWFile.DownloadPath line = Pass.ArtistPackDataControl.Find(1)!.Files[^1];
        string url = line.Url;
        // The last file of pack 1 gets a name that should not exist, so "a.ogg" becomes
        // "a-gone.ogg". The old address is kept in url and put back before the retry.
        line.SetUrl(url.Replace(".ogg", "-gone.ogg"), line.Version);
        game.Touch("BtnOk");
        game.WaitFor(LocaleCodes.FAILED_INSTALL_POP_TITLE);
        Assert.Contains("-gone.ogg", Assert.Single(Absences.Take()));
        Pictures.ExpectWarning("-gone.ogg");
        Pictures.AtRest(game, "install-failed");
        line.SetUrl(url, line.Version);
        game.Touch("BtnOk");
        game.WaitForPopup<DownloadConfirmPopup>();
        game.Touch("BtnOk");
        game.WaitForPopup<GaugePopup>();
        game.WaitUntil(() => game.CanTouch("BtnOk"), "The download's end");
    });
}
