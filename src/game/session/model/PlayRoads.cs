using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Stores;

namespace Glimmerix.Session;

/// <summary>Steps that every screen takes which leads to a play.</summary>
public static class PlayRoads
{
    /// <summary>Says that there are no headphones, and opens the store where they are sold.</summary>
    public static void OfferHeadphones() => ViewControl.OpenHeadphoneShortagePopup(static () => StoreAssist.Open(StorePopup.TYPE.Headphone));

    /// <summary>The screen goes dark, and the selected song is loaded.</summary>
    public static void FadeToLoading(float seconds) => Fade.Out(Color.Black, seconds, static () =>
    {
        VideoControl.Instance?.Close();
        SceneControl.SceneInstance?.SetStateOpenScene(SceneControl.SCENE_TYPE.IngameLoading);
    });
}
