using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Music;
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

    /// <summary>Says that there aren't enough headphones, and opens the store where they are sold.</summary>
    public static void OfferHeadphones() =>
        ViewControl.OpenHeadphoneShortagePopup(static () => StoreAssist.Open(StorePopup.TYPE.Headphone));

    /// <summary>Opens the list of songs for a retry. There the lost song stays chosen.</summary>
    /// <param name="then">Called when the list is ready, and has taken the headphones that members of the league have left.</param>
    public static void OpenListForRetry(Scene from, Action then, SceneControl.OnOpenChanging? changing = null)
    {
        ViewControl.IsEscapeResult = GameControl.IsRetry = true;
        from.SetStateOpenScene(
            SceneControl.SCENE_TYPE.SelectMusic, () => (SceneControl.SceneInstance as SelectMusicScene)?.WhenReady = then, changing);
    }

    /// <summary>Starts the lost song from that list, if a headphone or an advert can pay for it. Otherwise the store opens.</summary>
    public static void RetryFromList()
    {
        if (UserControl.Headphone > 0 || ADControl.IsEnabled(ADType.GamePlay))
            (SceneControl.SceneInstance as SelectMusicScene)?.OnAutoStart();
        else
            OfferHeadphones();
    }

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
    }, popup: null);
}
