using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>The pictures of the help scene's tabs, and of the help that a screen shows once. Their URLs are stored as texts.</summary>
public static class HelpControl
{
    public enum STATE
    {
        League, Music, Card, CardBook, Message, Store, Etc, Probability, StarLeague, StarMusic, LiveTheme, Store_LobbyBG, MusicBattle,
    }

    /// <summary>A set of pages. Its texts have consecutive codes; the first code without a text ends it.</summary>
    public sealed class Data(int firstCode, string folder)
    {
        public List<WWWFile.DownloadPath> KoreanPathList { get; } = Collect(firstCode, folder, Language.koKR);
        public List<WWWFile.DownloadPath> EnglishPathList { get; } = Collect(firstCode, folder, Language.enUS);

        /// <summary>The text of a button that leads to the chances of card packs; 0 for none. At present no set has one.</summary>
        public int ButtonLocaleCode { get; init; }

        public List<WWWFile.DownloadPath> In(Language language) => language == Language.koKR ? KoreanPathList : EnglishPathList;

        static List<WWWFile.DownloadPath> Collect(int code, string folder, Language language)
        {
            var paths = new List<WWWFile.DownloadPath>();
            for (; LocaleControl.Has(code) && LocaleControl.GetStringWantlang(code, (short)language) is { Length: > 0 } url; code++)
                paths.Add(AssetPathControl.ToImagePath(url, folder, $"{code}", $"{(short)language}"));

            paths.ForEach(AssetControl.AddDownloadPath);
            return paths;
        }
    }

    /// <summary>In the order of <see cref="HelpView.TabButtonTypes"/>.</summary>
    static readonly int[] tabs =
    [
        HELP_IMAGE_LEAGUE, HELP_IMAGE_MUSIC, HELP_IMAGE_CARD, HELP_IMAGE_CARD_BOOK, HELP_IMAGE_LIVE_THEME_BOOK, HELP_IMAGE_ETC,
        HELP_IMAGE_PROBABILITY,
    ];

    static readonly (STATE State, int Code)[] screens =
    [
        (STATE.League, HELP_FULL_IMAGE_LEAGUE), (STATE.Music, HELP_FULL_IMAGE_MUSIC), (STATE.Card, HELP_FULL_IMAGE_CARD),
        (STATE.CardBook, HELP_FULL_IMAGE_CARD_BOOK), (STATE.Message, HELP_FULL_IMAGE_MESSAGE), (STATE.Store, HELP_FULL_IMAGE_STORE),
        (STATE.StarLeague, HELP_FULL_IMAGE_STAR_LEAGUE), (STATE.StarMusic, HELP_FULL_IMAGE_STAR_MUSIC),
        (STATE.LiveTheme, HELP_FULL_IMAGE_LIVE_THEME_BOOK), (STATE.Store_LobbyBG, HELP_FULL_IMAGE_MESSAGE),
        (STATE.MusicBattle, HELP_FULL_IMAGE_MUSIC_BATTLE),
    ];

    static Dictionary<STATE, Data> fullImageMap = [];

    /// <summary>Whether there is any help. If not, screens hide their help buttons.</summary>
    public static bool IsEnableHelp { get; set; } = true;

    /// <summary>The sets of the help scene, by tab.</summary>
    public static List<Data> OrderList { get; private set; } = [];

    public static void Open()
    {
        OrderList = [.. tabs.Select(static code => new Data(code, AssetPathControl.PATH_FOLDER_IMAGE_HELP))];
        fullImageMap = screens.ToDictionary(
            static screen => screen.State, static screen => new Data(screen.Code, AssetPathControl.PATH_FOLDER_IMAGE_HELP_FULL));
    }

    public static void Close() => (OrderList, fullImageMap) = ([], []);

    public static List<WWWFile.DownloadPath>? FindImages(int index, Language language) => OrderList.ElementAtOrDefault(index)?.In(language);
    public static List<WWWFile.DownloadPath>? FindFullImages(STATE state, Language language) =>
        fullImageMap.GetValueOrDefault(state)?.In(language);

    public static string? FindButtonText(int index) =>
        OrderList.ElementAtOrDefault(index) is { ButtonLocaleCode: > 0 and var code } ? Say(code) : null;
}
