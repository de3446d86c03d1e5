using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>Shows the background of the card that is chosen in the book.</summary>
public static class LiveThemeBackgroundAssist
{
    public static void Open()
    {
        LocalePopupControl.Data? texts = LocalePopupControl.Find(PopupCodes.LIVE_THEME_BACKGROUND_PREVIEW_POPUP);
        var p = new LiveThemeBackgroundPopup.Params
        {
            icon = texts?.Icon, title = texts?.Title,
            backgroundPath = LiveThemeCardDataControl.Find(LiveThemeControl.SelectedLiveThemeCardCode)?.ArtistBgImage,
        };
        AssetControl.PreloadBusy([p.backgroundPath], () => ViewControl.OpenPopup<LiveThemeBackgroundPopup>(p));
    }
}
