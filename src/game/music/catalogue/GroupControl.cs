using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>The groups, and which of them the player likes and plays.</summary>
public static partial class GroupControl
{
    public static bool IsOpened { get; private set; }

    /// <summary>Whether the emblems for the title and the busy overlay are up to date.</summary>
    public static bool IsDone { get; private set; }
    public static Dictionary<int, Data> Map { get; private set; } = [];
    public static HashSet<int> FavoriteList { get; private set; } = [];

    /// <summary>How many emblems there are. All groups of a major group share one.</summary>
    public static int GroupCount { get; private set; }

    /// <summary>Opens the table with the tutorial's group. <see cref="Find"/> doesn't know it yet.</summary>
    public static void SetBuiltIn() =>
        BuiltInTable.Open<int, GroupData>("tutorial_group_builtin", remarks: 2, ["code32", "localeName"], [], static row => row.code32);

    public static void Open()
    {
        Close();
        IsOpened = true;
        Map = Storage<int, GroupData>.KeyValues.ToDictionary(static row => row.Key, static row => new Data(row.Value));

        List<EmblemInfo> emblems = CollectEmblems();
        GroupCount = emblems.Count;
        string version = WWWFile.ReadVersion(WWWFile.MakeVersionPath(AssetPathControl.PATH_FILE_ASSET_GROUP)) ?? "";
        EmblemInfo.UpdateNewEmblems(new CancellableSignal(static () => !IsOpened), version, emblems, static () => IsDone = true);
    }

    /// <summary>Lists the emblems. A major group has one if its first group is visible.</summary>
    static List<EmblemInfo> CollectEmblems()
    {
        List<EmblemInfo> emblems = [];
        HashSet<short> majors = [];
        foreach (Data group in Map.Values)
        {
            bool isSingle = group.MajorGroupCode < 1;
            if (group.EmblemIndex is not { } index || !(isSingle || majors.Add(group.MajorGroupCode)) || !group.IsDisplayed())
                continue;

            if (isSingle)
                emblems.Add(new EmblemInfo(group.EmblemBuiltInResId, group.Code, index, group.EmblemImagePath.Url));
            else if (MajorGroupControl.Find(group.MajorGroupCode) is { } major)
                emblems.Add(new EmblemInfo(group.EmblemBuiltInResId, major.EmblemCode, index, major.EmblemImagePath.Url));
        }

        return emblems;
    }

    public static void Close() => (IsOpened, IsDone, Map) = (false, false, []);

    public static Data? Find(int code) => Missing.Row(Map.GetValueOrDefault(code), typeof(GroupData), code);
    public static int GetFirstGroupCode() => Map.Keys.FirstOrDefault();

    /// <summary>Sums the plays of each group's songs.</summary>
    public static void UpdatePlayCount()
    {
        foreach (Data group in Map.Values)
            group.PlayCount = 0;
        foreach (MusicControl.Data song in MusicControl.Map.Values.Where(static song => song.PlayCount > 0))
            AddGroupPlayCount(song.GroupCode, song.PlayCount);
    }

    public static void AddGroupPlayCount(int code, int count) => Find(code)?.PlayCount += count;

    public static void SetWorldOftenPlayCountList(GroupCountInfo[]? list)
    {
        foreach (GroupCountInfo entry in list ?? [])
            Find(entry.code)?.OrderIndexMyOftenPlay = entry.count;
    }

    /// <summary>Forgets the likes and play counts that the server has sent.</summary>
    public static void InitFavoriteLocalData()
    {
        foreach (Data group in Map.Values)
            group.OrderIndexMyOftenPlay = -1;
        FavoriteList = [];
    }

    public static void SetFavoriteList(IEnumerable<int>? codes)
    {
        FavoriteList = [.. codes ?? []];
        UpdateFavorite();
    }

    /// <param name="isUserSet">Whether the player has just chosen this, so that the server doesn't know it yet.</param>
    public static void AddFavoriteGroup(int code, bool isUserSet)
    {
        FavoriteList.Add(code);
        UpdateFavorite();
        if (isUserSet)
            SetFavoriteData(code, true);
    }

    public static void RemoveFavoriteGroup(int code)
    {
        FavoriteList.Remove(code);
        UpdateFavorite();
        SetFavoriteData(code, false);
    }

    public static void UpdateFavorite()
    {
        foreach (Data group in Map.Values)
            group.IsFavorite = FavoriteList.Contains(group.Code);
        InventoryControl.FavoriteCount = FavoriteList.Count(Map.ContainsKey);
    }

    /// <summary>Keeps a change on the device until the server has been told.</summary>
    public static void SetFavoriteData(int code, bool isFavorite) =>
        LoginControl.GroupFavoriteList = new(LoginControl.GroupFavoriteList) { [code] = isFavorite };
}
