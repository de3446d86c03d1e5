using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Session;

/// <summary>Steps that every screen takes which leads to a play.</summary>
public static class PlayRoads
{
    /// <summary>Says that there are no headphones, and opens the store where they are sold.</summary>
    public static void OfferHeadphones() => ViewControl.OpenHeadphoneShortagePopup(OpenStore);

    /// <summary>The same for a play that takes more than one.</summary>
    public static void OfferHeadphones(string howMany)
    {
        var p = Notices.StoreBuyFailed.ToParams();
        p.message = howMany;
        ViewControl.OpenNoticePopup(p, static _ => OpenStore());
    }

    static void OpenStore() => StoreAssist.Open(StorePopup.TYPE.Headphone);

    /// <summary>The screen goes dark, and the selected song is loaded.</summary>
    public static void FadeToLoading(float seconds) => Fade.Out(Color.Black, seconds, static () =>
    {
        VideoControl.Instance?.Close();
        SceneControl.SceneInstance?.SetStateOpenScene(SceneControl.SCENE_TYPE.IngameLoading);
    });

    /// <summary>Offers an advert in place of a headphone.</summary>
    /// <param name="paid">Only when it was watched, and the server has taken note.</param>
    public static void OfferAdvert(Action paid) => ADAssist.Open(ADType.GamePlay, PopupCodes.AD_FREE_PLAY_CONFIRM_POPUP, hasWatched =>
    {
        if (!hasWatched)
            return;

        ADAssist.GetAdReward(ADType.GamePlay, _ =>
        {
            GameControl.SetADFreeGamePlay(true);
            TrackingControl.TrackEvent(TrackingControl.Economy, "Ads-earn", "hp", "hp", "hp_hp", 1);
            paid();
        });
    }, null);
}
