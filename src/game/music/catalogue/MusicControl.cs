using Glimmerix.Accounts;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>The songs, and which of them the player likes and plays.</summary>
public static partial class MusicControl
{
    public static bool IsOpened { get; private set; }
    public static Dictionary<short, Data> Map { get; private set; } = [];

    /// <summary>How many songs there are, without hidden ones and those for battles only.</summary>
    public static int MusicCount { get; private set; }

    /// <summary>For each song, the songs that are unlocked by clearing it.</summary>
    public static Dictionary<short, List<short>> PriorMusicList { get; private set; } = [];

    public static HashSet<short> FavoriteList { get; private set; } = [];

    /// <summary>How many of the favourites are in the catalogue.</summary>
    public static int FavoriteCount { get; private set; }
    public static Dictionary<short, int> PlayCount { get; private set; } = [];

    public static void Open()
    {
        ReadTable();
        foreach (Data song in Map.Values)
        {
            AssetControl.AddDownloadPath(song.AlbumImagePath);
            AssetControl.AddDownloadPath(song.SoundPreviewDownloadPath);
            if (!song.IsHidden && !song.IsMusicBattle)
                MusicCount++;
            if (song.PriorMusicCode == Data.None)
                continue;

            if (!PriorMusicList.TryGetValue(song.PriorMusicCode, out List<short>? waiting))
                PriorMusicList.Add(song.PriorMusicCode, waiting = []);
            waiting.Add(song.Code);
        }

        SortAlphabetCache();
    }

    /// <summary>Opens the catalogue with only the songs that are packed with the game.</summary>
    public static void SetBuiltIn()
    {
        BuiltInTable.Open<short, MusicData>(
            "tutorial_music_builtin", remarks: 3, ["code"], ["image", "sound", "previewSound", "seqEasy", "seqNormal", "seqHard"],
            static row => row.code);
        ReadTable();
    }

    static void ReadTable()
    {
        Close();
        IsOpened = true;
        Map = Storage<short, MusicData>.KeyValues.ToDictionary(static row => row.Key, static row => new Data(row.Value));
    }

    public static void Close()
    {
        IsOpened = false;
        Map = [];
        MusicCount = 0;
        PriorMusicList = [];
    }

    public static Data? GetData(int code) =>
        Missing.Row(code == (short)code ? Map.GetValueOrDefault((short)code) : null, typeof(MusicData), code);
    public static List<short> FindPriorMusicTarget(short musicCode) => PriorMusicList.GetValueOrDefault(musicCode) ?? [];

    /// <summary>Forgets the likes and play counts that the server has sent. Songs keep the old values until they are updated.</summary>
    public static void InitFavoriteLocalData()
    {
        foreach (Data song in Map.Values)
            song.IndexMyOftenPlay = song.IndexWorldOftenPlay = song.IndexWorldFavorateCount = Data.None;
        (FavoriteList, PlayCount) = ([], []);
    }

    public static void SetFavoriteList(IEnumerable<short>? codes)
    {
        FavoriteList = [.. codes ?? []];
        UpdateFavorite();
    }

    /// <param name="isUserSet">Whether the player has just chosen this, so that the server doesn't know it yet.</param>
    public static void AddFavoriteMusic(short code, bool isUserSet)
    {
        FavoriteList.Add(code);
        UpdateFavorite();
        if (isUserSet)
            SetFavoriteData(code, true);
    }

    public static void RemoveFavoriteMusic(short code)
    {
        FavoriteList.Remove(code);
        UpdateFavorite();
        SetFavoriteData(code, false);
    }

    public static void UpdateFavorite()
    {
        foreach (Data song in Map.Values)
            song.IsFavorite = FavoriteList.Contains(song.Code);
        FavoriteCount = FavoriteList.Count(Map.ContainsKey);
    }

    /// <summary>Keeps a change on the device until the server has been told.</summary>
    public static void SetFavoriteData(short code, bool isFavorite) =>
        LoginControl.MusicFavoriteList = new(LoginControl.MusicFavoriteList) { [code] = isFavorite };

    public static void SetMusicPlayCount(MusicCountInfo[]? list)
    {
        PlayCount = [];
        foreach (MusicCountInfo entry in list ?? [])
            SetPlayCount(entry.code, entry.count);
    }

    public static void SetPlayCount(short code, int count) => PlayCount[code] = count;

    public static void UpdatePlayCount()
    {
        foreach (Data song in Map.Values)
            song.PlayCount = PlayCount.GetValueOrDefault(song.Code);
    }

    public static void SetOftenPlayList(MusicCountInfo[]? list) => Count(list, static (song, count) => song.IndexMyOftenPlay = count);

    public static void SetWorldOftenPlayCountList(MusicCountInfo[]? list) =>
        Count(list, static (song, count) => song.IndexWorldOftenPlay = count);

    public static void SetWorldFavoriteCountList(MusicCountInfo[]? list) =>
        Count(list, static (song, count) => song.IndexWorldFavorateCount = count);

    static void Count(MusicCountInfo[]? list, Action<Data, int> set)
    {
        foreach (MusicCountInfo entry in list ?? [])
        {
            if (GetData(entry.code) is { } song)
                set(song, entry.count);
        }
    }
}
