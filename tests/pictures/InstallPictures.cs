/*
 * Registers one walk that asks for an artist pack under changing network states and pictures each
 * answer. The state is set before the touch that should meet it: none, then mobile, then local for
 * the download itself.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Engine;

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
        game.Touch("BtnOk");
        game.WaitForPopup<GaugePopup>();
        // BtnOk can be touched again only once the download is through.
        game.WaitUntil(() => game.CanTouch("BtnOk"), "The download's end");
    });
}
