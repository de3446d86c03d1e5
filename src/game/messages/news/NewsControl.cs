using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

/// <summary>The banners that the server runs: for the lobby's carousel, and for the popup with all of them.</summary>
public static partial class NewsControl
{
    public enum NEWS_TYPE { EVENTPOPUP, LOBBY }

    /// <summary>The two areas of the popup.</summary>
    public enum BANNER_AREA_TYPE { NOTICE, EVENT }

    const double SecondsBetweenFetches = 60;

    /// <summary>Seconds for which the carousel shows a page.</summary>
    public static int RefreshTime { get; set; } = 300;

    /// <summary>Whether the lobby has its button for the popup.</summary>
    public static bool LobbyEventIcon { get; set; } = true;

    /// <summary>Of the last fetch. Setting it back allows the next one at once.</summary>
    public static DateTime LastTime { get; set; }

    public static bool IsOpened { get; private set; }
    public static Dictionary<long, Data> Map { get; private set; } = [];

    // What runs, in the player's language and in order, as of the last UpdateDisplayList.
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

    /// <summary>Leaves the lists alone, and after a failure everything.</summary>
    public static void GetNewsData(Action<int> callback)
    {
        if (!IsUpdate)
        {
            callback((int)ResponseCode.OK);
            return;
        }

        LoadingIndicator.Active();
        Promotion.getNewsData((handle, list) =>
        {
            LoadingIndicator.Complete();
            if (handle.isSucceed)
            {
                (IsOpened, LastTime, Map) = (true, TimeControl.CurrentTime, []);
                foreach (News news in (list ?? []).OfType<News>())
                    Map.TryAdd(news.ObjectID, new Data(news));
            }

            callback(handle.outcome);
        });
    }

    /// <summary>Korean players get the Korean news, and everybody else all the others.</summary>
    public static void UpdateDisplayList()
    {
        (bool isForeign, DateTime now) = (LocaleControl.LanguageBuiltInType != Language.koKR, TimeControl.CurrentTime);
        DisplayList = [.. Map.Values.Where(news => news.TargetLanguage == isForeign).OrderBy(static news => news.Index)
            .Where((news, position) => news.IsDisplayed(now) && Prepare(news, position))];
        LobbyDisplayList = DisplayList.FindAll(static news => news.BannerLocate == NEWS_TYPE.LOBBY);
        BannerDisplayList = DisplayList.FindAll(static news => news.BannerLocate != NEWS_TYPE.LOBBY);
    }

    /// <summary>Gives the picture to news that take it from elsewhere. Answers whether they can be shown.</summary>
    static bool Prepare(Data news, int position)
    {
        if (!Uri.TryCreate(news.Uri, UriKind.Absolute, out Uri? link))
        {
            Log.Warning($"The news {news.ObjectID} have no link: {news.Uri}");
            Log.Warning($"IDX:{position}");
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
