using System.Globalization;
using Glimmerix.App;

namespace Glimmerix.Accounts;

/// <summary>Other settings that the device keeps: sound, and how lists are sorted.</summary>
public static partial class LoginControl
{
    const string
        BgmKey = "dftkmvoiusso", EffectKey = "zswwlkmjvhdf", GroupSortingKey = "rmfnqthxldr", MusicSortingKey = "abwlrthxlda",
        SortTypeKey = "fewafiawvafxawef", FavoriteSortKey = "zyvaxavarryz", FavoriteMusicKey = "faewaacaberryzef",
        FavoriteGroupKey = "aeeaacaberryzxez";

    public static bool IsPlayBgmSound
    {
        get => Preferences.GetBool(BgmKey, true);
        set => Preferences.SetBool(BgmKey, value);
    }

    public static bool IsPlayEffectSound
    {
        get => Preferences.GetBool(EffectKey, true);
        set => Preferences.SetBool(EffectKey, value);
    }

    public static void SetBgmSound() => BgmPlayer.IsBgmSound = IsPlayBgmSound;
    public static void SetEffectSound() => BgmPlayer.IsEffectSound = IsPlayEffectSound;

    public static int GroupSorting
    {
        get => Preferences.GetInt(GroupSortingKey, 200);
        set => Preferences.SetInt(GroupSortingKey, value);
    }

    public static int MusicSorting
    {
        get => Preferences.GetInt(MusicSortingKey);
        set => Preferences.SetInt(MusicSortingKey, value);
    }

    // The following values are kept for each player.

    public static int SortType
    {
        get => UserControl.Prefs.GetInt(SortTypeKey, 0);
        set => UserControl.Prefs.SetInt(SortTypeKey, value);
    }

    /// <summary>Whether favourite songs come first.</summary>
    public static bool IsFavoriteSort
    {
        get => UserControl.Prefs.GetBool(FavoriteSortKey);
        set => UserControl.Prefs.SetBool(FavoriteSortKey, value);
    }

    // Changed favourites that weren't sent to the server yet: true if added, false if removed. Each call reads a new map.

    public static Dictionary<int, bool> MusicFavoriteList
    {
        get => GetDeserializedString(FavoriteMusicKey);
        set => UserControl.Prefs.SetString(FavoriteMusicKey, GetSerializedString(value), forceSave: true);
    }

    public static Dictionary<int, bool> GroupFavoriteList
    {
        get => GetDeserializedString(FavoriteGroupKey);
        set => UserControl.Prefs.SetString(FavoriteGroupKey, GetSerializedString(value), forceSave: true);
    }

    /// <summary>Writes a map as "101,1,205,0".</summary>
    public static string GetSerializedString(Dictionary<int, bool>? map) =>
        string.Join(',', (map ?? []).Select(static pair => $"{pair.Key},{(pair.Value ? 1 : 0)}"));

    /// <summary>Reads a map in that form from the player's preferences. Parts that aren't pairs of numbers are left out.</summary>
    public static Dictionary<int, bool> GetDeserializedString(string key)
    {
        var map = new Dictionary<int, bool>();
        foreach (string[] pair in UserControl.Prefs.GetString(key, "").Split(',').Chunk(2))
            if (pair.Length == 2 && Read(pair[0], out int code) && Read(pair[1], out int on))
                map[code] = on == 1;

        return map;

        static bool Read(string text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);
    }
}
