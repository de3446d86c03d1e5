/*
 * Looks up the background picture of the selected card and opens the popup from the preload's
 * callback, so that the picture is requested before the popup is built.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;

namespace Glimmerix.LiveThemes;

/// <summary>Shows the background of the card that is chosen in the book.</summary>
public static class LiveThemeBackgroundAssist
{
    public static void Open()
    {
        NoticeTexts header = Notices.Stock(PopupCodes.LIVE_THEME_BACKGROUND_PREVIEW_POPUP).OnlyHeader();
        // An unknown or missing selection gives a null path, not an early return.
        LiveThemeBackgroundPopup.Params p = header.Into(new LiveThemeBackgroundPopup.Params
        {
            backgroundPath = LiveThemeCardDataControl.Find(LiveThemeControl.SelectedLiveThemeCardCode)?.ArtistBgImage,
        });
        AssetControl.PreloadBusy([p.backgroundPath], () => ViewControl.OpenPopup<LiveThemeBackgroundPopup>(p));
    }
}
