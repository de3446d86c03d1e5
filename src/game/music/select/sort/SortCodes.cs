using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>
/// A single number says how the list is sorted or filtered. It is a <see cref="MusicSortType"/> or a <see cref="GroupSortType"/>. Its
/// hundreds are the family, a <see cref="SORT_TYPE"/>.
/// </summary>
static class SortCodes
{
    public const int FamilyWidth = 100;
    public const int MusicDefault = (int)MusicSortType.NEW_SONG, GroupDefault = (int)GroupSortType.ALPHABET;
    public const int WorldOftenPlay = (int)MusicSortType.FILTER_WORLD_OFTEN_PLAY;
    public const int WorldFavorite = (int)MusicSortType.FILTER_WORLD_FAVORITE_PLAY;

    /// <summary>The codes that have a button of their own, with its text.</summary>
    static readonly (int Code, int Text)[] menus =
    [
        ((int)GroupSortType.ALPHABET, LocaleCodes.ALBUM_SORTING_NAME),
        ((int)GroupSortType.GROUP_DEBUT_DATE, LocaleCodes.ALBUM_SORTING_RELEASE_DATE_NEW),
        ((int)GroupSortType.GROUP_DEBUT_DATE_OLD, LocaleCodes.ALBUM_SORTING_RELEASE_DATE_OLD),
        ((int)MusicSortType.NEW_SONG, LocaleCodes.MUSIC_SORTING_NEWLY_UPDATED),
        ((int)MusicSortType.DIFFICULTY_ASC, LocaleCodes.MUSIC_SORTING_DIFFICULTY_EASY),
        ((int)MusicSortType.DIFFICULTY_DESC, LocaleCodes.MUSIC_SORTING_DIFFICULTY_HARD),
        ((int)MusicSortType.MUSIC_TYPE, LocaleCodes.MUSIC_SORTING_GENRE),
        ((int)MusicSortType.ALPHABET, LocaleCodes.MUSIC_SORTING_SONG_NAME),
        ((int)MusicSortType.FILTER_MY_OFTEN_PLAY, LocaleCodes.MUSIC_FILTER_MOST_PLAYED_SONG),
        ((int)MusicSortType.FILTER_BONUS, LocaleCodes.INFO_MUSIC_FILTER_BONUS),
        (WorldOftenPlay, LocaleCodes.MUSIC_FILTER_POPULAR_THISWEEK),
        (WorldFavorite, LocaleCodes.MUSIC_FILTER_RANKING_SONG),
    ];

    public static IEnumerable<(int Code, string Label)> Menus => menus.Select(static menu => (menu.Code, Say(menu.Text)));

    public static SORT_TYPE FamilyOf(int code) => (SORT_TYPE)Math.Clamp(code / FamilyWidth, 0, (int)SORT_TYPE.GROUP_FILTER);
    public static bool IsGroupType(int code) => code >= GroupDefault;
    public static bool IsFilter(SORT_TYPE family) => family is SORT_TYPE.MUSIC_FILTER or SORT_TYPE.GROUP_FILTER;
    public static bool Exists(int code) => Enum.IsDefined((MusicSortType)code) || Enum.IsDefined((GroupSortType)code);

    /// <summary>Whether a list can't be limited to favourites. That goes for lists by counts, bonuses or records.</summary>
    public static bool IsNotUseFavoriteToggle(int code) =>
        code is >= (int)MusicSortType.FILTER_MY_OFTEN_PLAY and <= (int)MusicSortType.FILTER_WITHOUT_ACHIEVEMENT or WorldOftenPlay
            or WorldFavorite
            or (int)GroupSortType.FILTER_OFTEN_PLAY;

    public static string Name(int code) => Exists(code) ? Say(LocaleCodes.INFO_MUSIC_NEW_SONG + code) : "";

    /// <summary>The word before the name of the code: order, filter, or a list of all players.</summary>
    public static string Title(int code) =>
        code >= ((int)SORT_TYPE.GROUP_FILTER + 1) * FamilyWidth ? "" : Say(code switch
        {
            WorldFavorite => LocaleCodes.FAVORITE_CONDITION_HOT,
            WorldOftenPlay => LocaleCodes.FAVORITE_CONDITION_POPULER,
            _ => IsFilter(FamilyOf(code)) ? LocaleCodes.FAVORITE_CONDITION_FILTER : LocaleCodes.FAVORITE_CONDITION_SORT,
        });

    public static string Icon(int code) => code switch
    {
        (int)MusicSortType.NEW_SONG or (int)GroupSortType.GROUP_DEBUT_DATE => "Creation",
        (int)MusicSortType.DIFFICULTY_ASC => "SpeedometerSlow",
        (int)MusicSortType.DIFFICULTY_DESC => "Speedometer",
        (int)MusicSortType.MUSIC_TYPE => "GuitarElectric",
        (int)MusicSortType.FILTER_MY_OFTEN_PLAY => "Repeat",
        (int)MusicSortType.FILTER_BONUS => "i-gift",
        (int)GroupSortType.GROUP_DEBUT_DATE_OLD => "History",
        WorldOftenPlay => "Earth",
        WorldFavorite => "HeartMultipleOutline",
        _ => "SortAlphabeticalAscending",
    };
}
