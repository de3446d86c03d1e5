/*
 * Builds DisplayList, the songs a player can choose from, out of the songs in Map.
 * UpdateDisplayList refills it with the visible songs, then SortDisplayList filters and sorts it
 * in place by the settings in LoginControl. SortAlphabetCache has to run before a sort by name,
 * because that sort only compares the places stored there. It also leaves hidden songs in the list
 * until UpdateDisplayList runs.
 */
using System.Globalization;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Music;

/// <summary>Which songs are offered, and in which order.</summary>
public static partial class MusicControl
{
    /// <summary>Subtracted from the sort value of favourites, so that they come first.</summary>
    internal const int FavoriteWeight = 10_000;

    public static List<Data> DisplayList { get; private set; } = [];

    /// <summary>Gives each song its place in the alphabet. The display list then has that order, with hidden songs.</summary>
    public static void SortAlphabetCache()
    {
        var alphabet = StringComparer.Create(CultureInfo.CurrentUICulture, ignoreCase: false);
        // Only songs offered at this moment get a new place; the others keep the value in their
        // row.
        DisplayList = [.. Offered().OrderBy(static song => song.MusicName, alphabet)];
        for (int i = 0; i < DisplayList.Count; i++)
            DisplayList[i].IndexAlphabet = (short)i;
    }

    public static void UpdateDisplayList()
    {
        // Starts from a full copy, because SortDisplayList only removes songs: those left out by
        // an earlier filter would otherwise stay away.
        DisplayList = [.. Listable];
        SortDisplayList();
    }

    /// <summary>The songs of an unfiltered list, in no particular order.</summary>
    public static IEnumerable<Data> Listable => Offered().Where(static song => !song.IsHidden);

    static IEnumerable<Data> Offered()
    {
        // As this is an iterator, the clock is read when a pass begins, and that one time decides
        // for all groups.
        DateTime now = TimeControl.CurrentTime;
        foreach (Data song in Map.Values.Where(static song => !song.IsMusicBattle))
        {
            if (GroupControl.Find(song.GroupCode) is not { } group)
                DebugX.LogWarning($"Song {song.Code} is of the unknown group {song.GroupCode}");
            else if (group.IsDisplayed(now))
                yield return song;
        }
    }

    /// <summary>Sorts and filters the songs as the player has chosen. With folders, they are sorted by age, and none is left out.</summary>
    public static void SortDisplayList()
    {
        var view = (SelectMusicControl.OPTION)LoginControl.SortType;
        // NEW_SONG has no case in Passes or Order, so with folders each song passes and Index
        // decides.
        MusicSortType sort = view == SelectMusicControl.OPTION.Group ? MusicSortType.NEW_SONG : (MusicSortType)LoginControl.MusicSorting;
        // Favourites are a filter only in the plain song list; in other views they merely move to
        // the front.
        bool favorites = LoginControl.IsFavoriteSort, favoritesOnly = favorites && view == SelectMusicControl.OPTION.Music;
        DisplayList.RemoveAll(song => (favoritesOnly && !song.IsFavorite) || !Passes(song, sort));
        DisplayList.Sort(Order(sort, favorites ? FavoriteWeight : 0));
    }

    /// <summary>
    /// Solo and group each exclude only the opposite type, so a song whose group is unknown or of a
    /// third type passes both.
    /// </summary>
    static bool Passes(Data song, MusicSortType filter) => filter switch
    {
        MusicSortType.FILTER_SOLO => song.Group?.GroupType != (short)GROUP_TYPE.GROUP,
        MusicSortType.FILTER_GROUP => song.Group?.GroupType != (short)GROUP_TYPE.SOLO,
        MusicSortType.FILTER_MY_OFTEN_PLAY => song.IndexMyOftenPlay != Data.None,
        MusicSortType.FILTER_BONUS => song.IsAnniversary,
        MusicSortType.FILTER_ACHIEVEMENT => song.IsAchievement,
        MusicSortType.FILTER_WITHOUT_ACHIEVEMENT => !song.IsAchievement,
        MusicSortType.FILTER_WORLD_OFTEN_PLAY => song.IndexWorldOftenPlay != Data.None,
        MusicSortType.FILTER_WORLD_FAVORITE_PLAY => song.IndexWorldFavorateCount != Data.None,
        _ => true,
    };

    /// <summary>
    /// List.Sort isn't stable, so ThenByIndex gives songs of equal release date or genre a fixed
    /// order.
    /// </summary>
    static Comparison<Data> Order(MusicSortType sort, int weight)
    {
        return sort switch
        {
            MusicSortType.DIFFICULTY_ASC => By(static song => song.IndexDifficulty),
            MusicSortType.DIFFICULTY_DESC => By(static song => -song.IndexDifficulty),
            MusicSortType.RELEASE_DATE => ThenByIndex((l, r) => CompareReleaseDate(l, r, weight)),
            MusicSortType.MUSIC_TYPE => ThenByIndex(By(static song => song.Genre)),
            MusicSortType.ALPHABET or MusicSortType.FILTER_ACHIEVEMENT or MusicSortType.FILTER_WITHOUT_ACHIEVEMENT =>
                By(static song => song.IndexAlphabet),
            MusicSortType.FILTER_SOLO or MusicSortType.FILTER_GROUP or MusicSortType.FILTER_BONUS =>
                (l, r) => CompareReleaseDate(l, r, weight),
            MusicSortType.FILTER_MY_OFTEN_PLAY => By(static song => -song.IndexMyOftenPlay),
            MusicSortType.FILTER_WORLD_OFTEN_PLAY => By(static song => -song.IndexWorldOftenPlay),
            MusicSortType.FILTER_WORLD_FAVORITE_PLAY => By(static song => -song.IndexWorldFavorateCount),
            _ => By(static song => song.Index),
        };

        // The weight outdoes the key while two keys differ by less than 10,000. A favourite with
        // key 300 against another song with key 5 gives 300 - 5 - 10,000 = -9,705 and comes first.
        // Math.Sign reduces the long to -1, 0 or 1, where a cast to int could change the sign.
        Comparison<Data> By(Func<Data, long> key) => (l, r) => Math.Sign(key(l) - key(r) + FavoriteFirst(l, r, weight));
        static Comparison<Data> ThenByIndex(Comparison<Data> first) =>
            (l, r) => first(l, r) is var order and not 0 ? order : l.Index - r.Index;
    }

    /// <summary>Later releases first.</summary>
    public static int CompareReleaseDate(Data l, Data r, int favoriteAddValue) =>
        FavoriteFirst(l, r, favoriteAddValue) + 2 * r.ReleaseDate.CompareTo(l.ReleaseDate);

    /// <summary>
    /// Negative if only l is a favourite, positive if only r is, and 0 if both or neither are or
    /// the weight is 0.
    /// </summary>
    static int FavoriteFirst(Data l, Data r, int weight) => (r.IsFavorite ? weight : 0) - (l.IsFavorite ? weight : 0);

    /// <summary>
    /// Asks the list as it is now filtered, so a song that exists but was filtered out gives false.
    /// </summary>
    public static bool IsDisplayMusic(int code) => DisplayList.Exists(song => song.Code == code);
}
