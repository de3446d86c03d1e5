/*
 * Fetches the news, opens the banner popup and handles the clicks on its banners. Open waits for
 * the news and the pictures before it shows the popup. A click goes through OnNewsItem to Outdated
 * if the banner's time is over, or else to Follow. Both hide the popup while something else is in
 * front, and bring it back afterwards if it is still wanted.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>Shows the banners of events and notices, and follows their links.</summary>
public static class EventBannersAssist
{
    /// <param name="callback">When the popup has closed.</param>
    public static void Open(Action? callback) => FetchNews(code =>
    {
        if (code.IsOk)
            NewsControl.UpdateDisplayList();
        AssetControl.PreloadBusy(NewsControl.BannerDisplayList.Select(static news => news.ImagePath), () =>
            ViewControl.OpenPopup<EventBannersPopup>(new EventBannersPopup.Params
            {
                icon = Say(EVENT_BANNER_POPUP_ICON), title = Say(EVENT_BANNER_POPUP_TITLE),
                useBlind = true, onNewsItem = OnNewsItem,
            }, (_, _) => callback?.Invoke()));
    });

    /// <summary>Loads the banners. If that fails, the old ones are shown.</summary>
    static void FetchNews(Action<int> done) => NewsControl.GetNewsData(LoadingIndicator.Until(done));

    static void OnNewsItem(EventBannersPopup popup, NewsControl.Data news)
    {
        // A banner that ends at this very moment already counts as over.
        if (news.DisplayTerm.EndAt <= TimeControl.CurrentTime)
            Outdated(popup);
        else if (!news.IsOpenPopupBannerURI)
            Follow(popup, news);
    }

    static void Follow(EventBannersPopup popup, NewsControl.Data news)
    {
        popup.Hide();
        UriExecuteControl.OpenUri(news.ExtraUri ?? news.Uri, news.External, _ =>
        {
            // The popup returns only if the link has left the player in the lobby and PopupRoot
            // still wants the banners shown. Otherwise the hidden popup is closed.
            if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Lobby && PopupRoot.Instance is { IsShowEventBannerPopup: true })
                popup.ShowIfOpen();
            else
                popup.Live()?.Close();
        }, UriExecuteControl.MakeWay(popup));
    }

    static void Outdated(EventBannersPopup popup)
    {
        popup.Hide();
        ViewControl.OpenLocalePopup(PopupCodes.EVENT_BANNER_TIMEOUT_POPUP, _ =>
        {
            // This is long enough ago that the server is asked again.
            NewsControl.LastTime = TimeControl.CurrentTime.AddDays(-1);
            FetchNews(_ =>
            {
                // Unlike in Open, the list is updated even if the request failed. The refresh
                // comes before the popup is shown again, so the old banners don't reappear.
                NewsControl.UpdateDisplayList();
                popup.Live()?.Refresh();
                popup.ShowIfOpen();
            });
        });
    }
}
