using Glimmerix.App;
using Glimmerix.Platforms;

namespace Glimmerix.Tests;

sealed partial class GameRun
{
    /// <summary>Says yes to the question before an advert, gives a date of birth if asked, and waits until the advert is on.</summary>
    public AdvertPopup ReachAdvert(bool isAsked = true)
    {
        if (isAsked)
        {
            Settle();
            Touch("BtnOk");
        }

        if (!VersionControl.IsDateOfBirth)
            GiveBirthday("20000615");
        AdvertPopup advert = WaitForPopup<AdvertPopup>();
        WaitUntil(() => advert.player.Position > 0, "The advert");
        return advert;
    }

    public void GiveBirthday(string date)
    {
        Touch("Birthday");
        Type(date);
        Touch("BtnOk");
    }

    /// <summary>Starts an advert and watches it to its end.</summary>
    public void WatchAdvert(bool isAsked = true)
    {
        AdvertPopup advert = ReachAdvert(isAsked);
        WaitUntil(() => advert.BtnOkEnable, "The advert's end");
        Touch("BtnOk");
    }
}
