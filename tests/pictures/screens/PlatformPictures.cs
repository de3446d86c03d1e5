/*
 * Registers scenarios for adverts and web pages. The advert ones open an advert through ADAssist
 * and answer the birthday question on the way. The page ones switch to a real browser before
 * opening an address and finish when an expected colour appears on the page.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Engine;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

/// <summary>Adverts and web pages.</summary>
static class PlatformPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("advert-countdown", static game =>
        {
            ADAssist.Open(ADType.PremiumCardPack, 0, callback: null, popup: null);
            Pictures.AtRest(game, "advert-pack");
            game.Touch("BtnOk");
            Pictures.AtRest(game, "birthday");
            // The advert's OK button is enabled only at its end, so the wait on this popup must
            // come before the picture and the touch.
            AdvertPopup advert = game.ReachAdvert(isAsked: false);
            game.WaitUntil(() => advert.BtnOkEnable, "The advert's end");
            Pictures.AtRest(game, "advert");
            game.Touch("BtnOk");
            // The cool time is started before the free gift is offered, so the offer is made while
            // it runs.
            ADControl.GetData(ADType.Lobby)!.StartCoolTime();
            ADAssist.OfferFreeGift(ADType.Lobby, null);
            game.Settle();
        }, atRest: false);

        Pictures.Add("advert-consent", static game =>
        {
            // The country is set before the advert is opened, because the opening is where it has
            // to take effect.
            Device.Country = "FR";
            ADAssist.Open(ADType.CardRefresh, 0, callback: null, popup: null);
            game.GiveBirthday("20000615");
        });

        Pictures.Add("page-festival", static game =>
        {
            game.Touch("BtnEventBanner");
            game.Settle();
            // Builds the object name from the news item's position in the list: position 2 gives
            // "Banner2". The list must contain a festival address, as FindIndex gives -1 otherwise
            // and no such banner could be touched.
            string banner = $"Banner{NewsControl.BannerDisplayList.FindIndex(static news => news.Uri?.Contains("festival") == true)}";
            game.Scroll("Banner3", 10);
            game.Settle();
            game.UseRealBrowser();
            game.Touch(banner);
            game.WaitForColourOnPage(Palette.Marigold);
        });

        Pictures.Add("page-chances", static game =>
        {
            game.UseRealBrowser();
            UriExecuteControl.OpenUri(NetworkControl.ProbabilityUrl, external: false);
            game.WaitForColourOnPage(Palette.Paper);
        });
    }
}
