/*
 * Fills the news banner and answers presses on its pages. OnUpdateNews puts the display list into
 * newsPages and gives the banner its images in the same order, so a page's index finds its news
 * again in OnNewsItem. The two must change together, or a press would open the wrong news.
 */
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Messages;
using Glimmerix.Platforms;

namespace Glimmerix.Lobby;

/// <summary>The news banner.</summary>
public sealed partial class LobbyScene
{
    /// <summary>The news that the banner's pages show and open.</summary>
    List<NewsControl.Data> newsPages = [];

    void OnUpdateNews()
    {
        NewsControl.UpdateDisplayList();
        newsPages = NewsControl.LobbyDisplayList;

        LobbyNewsView banner = sceneView.NewsView;
        // Empties the old highlight first, so that none is left over when no news qualifies below.
        banner.bannerParam.Dispose();
        // The last match wins: if pages 1 and 2 both qualify, 2 is taken. With no match the index
        // is -1.
        int highlighted = newsPages.FindLastIndex(static news => !news.IsMusicBanner && news.IsBannerPopup);
        if (highlighted >= 0)
        {
            banner.bannerParam.newsIndex = highlighted;
            banner.bannerParam.productPath = newsPages[highlighted].ImagePath;
            banner.bannerParam.pointColor = newsPages[highlighted].TextColor;
        }

        banner.Enabled = newsPages.Count > 0;
        banner.PageJumpComplete = static _ => SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST);
        banner.SetNews([.. newsPages.Select(static news => news.ImagePath)], NewsControl.RefreshTime);
    }

    void OnNewsItem(SceneObject? pressed)
    {
        if (IsLocked || pressed == null)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        // A page's object is named after its index in newsPages, so "2" opens the third news.
        NewsControl.Data news = newsPages[int.Parse(pressed.Name, CultureInfo.InvariantCulture)];
        // The term is checked at the press, because news can run out while the banner shows them.
        // ExtraUri, if there is one, goes before Uri.
        if (news.DisplayTerm.Contains(TimeControl.CurrentTime))
        {
            UriExecuteControl.OpenUri(
                string.IsNullOrEmpty(news.ExtraUri) ? news.Uri : news.ExtraUri, news.External, resultAction: null,
                UriExecuteControl.MakeWay(sceneView));
            return;
        }

        // The page's event has ended, so the news are fetched anew even if they came a moment ago.
        NewsControl.LastTime = NewsControl.LastTime.AddDays(-1);
        // The result is not looked at: the banner is rebuilt from what NewsControl holds, if the
        // scene is still open.
        NewsControl.GetNewsData(LoadingIndicator.Until(_ =>
        {
            if (IsOpened)
                OnUpdateNews();
        }));
    }
}
