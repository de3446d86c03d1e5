/*
 * Follows one road through the offer of a card pack, the advert itself and the offer of a free
 * gift, with pictures on the way.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.Tests;

/// <summary>Adverts and web pages.</summary>
static class PlatformPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("advert-countdown", static game =>
        {
            ADAssist.Open(ADType.PremiumCardPack, 0, null, null);
            game.Settle();
            Pictures.OnTheWay("advert-pack");
            game.Touch("BtnOk");
            game.Settle();
            Pictures.OnTheWay("birthday");
            AdvertPopup advert = game.ReachAdvert(isAsked: false);
            // OK becomes enabled only when the advert is over, and the touch below needs it.
            game.WaitUntil(() => advert.BtnOkEnable, "The advert's end");
            game.Settle();
            Pictures.OnTheWay("advert");
            game.Touch("BtnOk");
            // Started before the offer opens, so that the offer meets a running cool time.
            ADControl.GetData(ADType.Lobby)!.StartCoolTime();
            ADAssist.OfferFreeGift(ADType.Lobby, null);
            game.Settle();
        }, atRest: false);
    }
}
