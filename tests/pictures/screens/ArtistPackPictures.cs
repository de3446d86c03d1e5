/*
 * Registers two roads through the artist packs when the module loads. The first looks at pack 1,
 * buys pack 2 and scrolls the shelf; the second equips pack 1 and follows its autograph through
 * the lobby, the song list and a whole song.
 */
using System.Runtime.CompilerServices;

namespace Glimmerix.Tests;

static class ArtistPackPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("artist-packs", static game =>
        {
            game.OpenArtistPacks();
            Pictures.OnTheWay("artist-packs-shelf");
            game.TouchArtistPack(1, "BtnDetail");
            Pictures.AtRest(game, "artist-packs-detail");
            game.Back();
            game.TouchArtistPack(2, "BtnBuy");
            Pictures.AtRest(game, "artist-packs-question");
            game.Touch("BtnOk");
            // The purchase takes time to finish, so the road waits for BtnUse instead of a fixed
            // delay.
            game.WaitUntil(() => game.CanTouch("BtnUse"), "The pack");
            Pictures.AtRest(game, "artist-packs-bought");
            game.Touch("BtnCancel");
            game.WaitForStore();
            game.Scroll("Packs", 9);
        });
        Pictures.Add("autograph", static game =>
        {
            game.OpenArtistPacks();
            game.TouchArtistPack(1, "BtnEquip");
            // Equipping asks for a download first, and the store must be back before the picture.
            game.AgreeToDownload();
            game.WaitForStore();
            Pictures.OnTheWay("autograph-in-use");
            game.Touch("BtnX");
            Pictures.AtRest(game, "autograph-lobby");
            game.OpenSongs();
            Pictures.AtRest(game, "autograph-songs");
            game.Touch("BtnStart");
            game.WaitForLoading();
            game.PlaySong();
            game.PassResult();
        });
    }
}
