using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Session;

/// <summary>Steps towards a play that several screens share.</summary>
public static class PlayRoads
{
    /// <summary>The list from which the selected play was chosen. The star league has its own.</summary>
    public static SceneControl.SCENE_TYPE SongList =>
        GameControl.IsGlimmerixLeague ? SceneControl.SCENE_TYPE.SelectMusicStar : SceneControl.SCENE_TYPE.SelectMusic;

    /// <summary>
    /// Says that there are no headphones, or how many a song of the star league takes, and opens the store where they are sold.
    /// </summary>
    public static void OfferHeadphones()
    {
        if (!GameControl.IsGlimmerixLeague)
        {
            ViewControl.OpenHeadphoneShortagePopup(OpenStore);
            return;
        }

        var p = Notices.StoreBuyFailed.ToParams();
        p.message = LocaleText.Fill(LocaleCodes.STARLEAGUE_HEADPHONES, GameControl.StarLeagueHeadphones);
        ViewControl.OpenNoticePopup(p, static _ => OpenStore());
    }

    static void OpenStore() => StoreAssist.Open(StorePopup.TYPE.Headphone);

    /// <summary>Fades the screen to black, and then loads the selected song.</summary>
    public static void FadeToLoading(float seconds) => Fade.Out(Color.Black, seconds, static () =>
    {
        VideoControl.Instance?.Close();
        SceneControl.SceneInstance?.SetStateOpenScene(SceneControl.SCENE_TYPE.IngameLoading);
    });

    /// <summary>Offers an advert in place of a headphone.</summary>
    /// <param name="paid">Called only if the player has watched the advert and the server has registered it.</param>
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
