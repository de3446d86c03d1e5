using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

/// <summary>The server's current banners: for the lobby's carousel, and for the popup that shows all of them.</summary>
public static partial class NewsControl
{
    public enum NEWS_TYPE { EVENTPOPUP, LOBBY }

    /// <summary>The two areas of the popup.</summary>
    public enum BANNER_AREA_TYPE { NOTICE, EVENT }

    const double SecondsBetweenFetches = 60;

    /// <summary>Seconds for which the carousel shows a page.</summary>
    public static int RefreshTime { get; set; } = 300;

    /// <summary>Whether the lobby shows the button that opens the popup.</summary>
    public static bool LobbyEventIcon { get; set; } = true;

    /// <summary>When the news were last loaded. Reset it to allow the next load at once.</summary>
    public static DateTime LastTime { get; set; }

    public static bool IsOpened { get; private set; }
    public static Dictionary<long, Data> Map { get; private set; } = [];

    // The current banners in the player's language, in order. UpdateDisplayList fills these lists.
    public static List<Data> DisplayList { get; private set; } = [];
    public static List<Data> LobbyDisplayList { get; private set; } = [];
    public static List<Data> BannerDisplayList { get; private set; } = [];

    public static bool IsUpdate => (TimeControl.CurrentTime - LastTime).TotalSeconds > SecondsBetweenFetches;

    public static void Close()
    {
        IsOpened = false;
        Map = [];
        DisplayList = [];
        LobbyDisplayList = [];
        BannerDisplayList = [];
        LastTime = default;
    }

    /// <summary>Loads the news into <see cref="Map"/>, without changing the lists. After a failure nothing changes.</summary>
    public static void GetNewsData(Action<int> callback)
    {
        if (!IsUpdate)
        {
            callback((int)ResponseCode.OK);
            return;
        }

        Promotion.getNewsData(LoadingIndicator.Until((Client.NetworkHandler handle, List<News>? list) =>
        {
            if (handle.isSucceed)
            {
                IsOpened = true;
                LastTime = TimeControl.CurrentTime;
                Map = [];
                foreach (News news in (list ?? []).OfType<News>())
                    Map.TryAdd(news.ObjectID, new Data(news));
            }

            callback(handle.outcome);
        }));
    }

    /// <summary>Fills the lists. Korean players get the Korean news, and all others get the rest.</summary>
    public static void UpdateDisplayList()
    {
        bool isForeign = LocaleControl.LanguageBuiltInType != Language.koKR;
        DateTime now = TimeControl.CurrentTime;
        DisplayList = [.. Map.Values.Where(news => news.TargetLanguage == isForeign).OrderBy(static news => news.Index)
            .Where((news, position) => news.IsDisplayed(now) && Prepare(news, position))];
        LobbyDisplayList = DisplayList.FindAll(static news => news.BannerLocate == NEWS_TYPE.LOBBY);
        BannerDisplayList = DisplayList.FindAll(static news => news.BannerLocate != NEWS_TYPE.LOBBY);
    }

    /// <summary>Loads picture and link of news that take them from elsewhere. Returns whether the news can be shown.</summary>
    static bool Prepare(Data news, int position)
    {
        if (!Uri.TryCreate(news.Uri, UriKind.Absolute, out Uri? link))
        {
            DebugX.LogWarning($"The news {news.ObjectID} have no link: {news.Uri}");
            DebugX.LogWarning($"IDX:{position}");
            return false;
        }

        if (link is { Scheme: "gx", Host: "leaguetip" } && LeagueControl.TipImageUrl is { Length: > 0 } tip)
            news.UseImage(tip, AssetPathControl.PATH_FOLDER_IMAGE_LEAGUE_TIP, (int)LeagueControl.LeagueClass);
        if (link is not { Scheme: "gx", Host: "extranews" })
            return true;
        if (ExtraNewsControl.GetExtraNews() is not { } extra)
            return false;

        if (!string.IsNullOrEmpty(extra.image))
            news.UseImage(extra.image, AssetPathControl.PATH_FOLDER_IMAGE_EXTRA_NEWS, extra.code);
        news.ExtraUri = string.IsNullOrEmpty(extra.uri) ? null : extra.uri;
        return true;
    }
}
