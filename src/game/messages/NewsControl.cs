/*
 * Keeps a few settings for the news and answers without loading: GetNewsData reports OK before it
 * returns and leaves LastTime alone, and the display lists are empty, so the lobby gets no banners
 * from here.
 */
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

/// <summary>The news.</summary>
[Unbuilt]
public static class NewsControl
{
    // In seconds.
    public static int RefreshTime { get; set; } = 300;
    public static bool LobbyEventIcon { get; set; } = true;

    public static void Close() { }
    public sealed record Data(
        WWWFile.DownloadPath? ImagePath, int BannerLocate, bool IsMusicBanner, bool IsBannerPopup, Color TextColor, Term DisplayTerm,
        string Uri, string? ExtraUri, bool External, bool IsOpenPopupBannerURI, BANNER_AREA_TYPE BannerPosition,
        bool StartAtuse, bool EndAtuse, bool NewIconUse, bool PopularIconUse, bool DeadlineIconUse);
    public enum BANNER_AREA_TYPE { NOTICE, EVENT }
    /// <summary>
    /// Makes a new list at each read, so an added banner is gone at the next.
    /// </summary>
    public static List<Data> BannerDisplayList => [];
    public static List<Data> LobbyDisplayList => [];
    public static DateTime LastTime { get; set; }
    public static void UpdateDisplayList() { }
    public static void GetNewsData(Action<int> callback) => callback((int)ResponseCode.OK);
}
