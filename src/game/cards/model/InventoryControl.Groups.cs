using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Settings;

namespace Glimmerix.Cards;

/// <summary>The decks as group choosers list them, and the group that the player has chosen.</summary>
public static partial class InventoryControl
{
    const string SelectedGroupKey = "select_group_code";

    // Values of LoginControl.GroupSorting. Those from 300 on are filters, which also hide groups.
    const int ByAlphabet = 200, ByLatestDebut = 201, ByDebut = 202, SolosOnly = 300, GroupsOnly = 301, ByOftenPlayed = 302;

    /// <summary>The value of LoginControl.SortType for a song list with a folder for each group.</summary>
    const int ListsGroups = 1;

    /// <summary>The decks of all groups, including hidden ones.</summary>
    public static Dictionary<int, GroupItem> GroupMap { get; private set; } = [];

    /// <summary>The groups that are shown, in order. A major group is one entry.</summary>
    public static List<GroupItem> DisplayGroupList { get; private set; } = [];

    public static int FavoriteCount { get; set; }

    /// <summary>Builds all decks again from the cards. Screens must not keep old decks, since those are no longer updated.</summary>
    public static void OpenGroup()
    {
        if (!IsOpened)
            return;

        GroupMap = GroupControl.Map.Keys.ToDictionary(static code => code, static code => new GroupItem(code, CardMap, subItem: null));
        UpdateDisplayGroupList(isForceSortAlphabet: true);
    }

    public static GroupItem? FindToGroupItem(int groupCode) => GroupMap.GetValueOrDefault(groupCode);

    public static void SetLiveThemeData()
    {
        foreach (GroupItem deck in GroupMap.Values)
            deck.SetupLiveThemes();
    }

    /// <inheritdoc cref="SortDisplayGroupList"/>
    public static void UpdateDisplayGroupList(bool isForceSortAlphabet)
    {
        DateTime now = TimeControl.CurrentTime;
        Dictionary<int, GroupItem> majors = [];
        DisplayGroupList = [];
        foreach (GroupItem deck in GroupMap.Values.Where(deck => deck.IsDisplayed(now)))
        {
            int major = deck.Group.MajorGroupCode;
            if (major < 1)
                DisplayGroupList.Add(deck);
            else if (majors.TryGetValue(major, out GroupItem? entry))
                entry.SubGroupList!.Add(deck);
            else
                DisplayGroupList.Add(majors[major] = new GroupItem(deck.Group.Code, CardMap, deck));
        }

        SortDisplayGroupList(isForceSortAlphabet);
    }

    /// <param name="isForceSortAlphabet">Whether to list all groups in the inventory's order, without the song list's order and
    /// filters.</param>
    public static void SortDisplayGroupList(bool isForceSortAlphabet)
    {
        int code = !isForceSortAlphabet ? LoginControl.GroupSorting : Setting.InventorySort ? ByAlphabet : ByDebut;
        bool favoritesFirst = !isForceSortAlphabet && LoginControl.IsFavoriteSort;
        Sort(DisplayGroupList, Place);
        foreach (GroupItem entry in DisplayGroupList)
            Sort(entry.SubGroupList, isForceSortAlphabet ? Place : static group => group.Index);

        if (isForceSortAlphabet)
            return;

        bool favoritesOnly = favoritesFirst && LoginControl.SortType == ListsGroups;
        DisplayGroupList.RemoveAll(entry => favoritesOnly && !entry.IsFavorite || code switch
        {
            SolosOnly => !IsGroupType(entry, GROUP_TYPE.SOLO),
            GroupsOnly => !IsGroupType(entry, GROUP_TYPE.GROUP),
            ByOftenPlayed => entry.Group.OrderIndexMyOftenPlay == -1,
            _ => false,
        });

        int Place(GroupControl.Data group) => (favoritesFirst && group.IsFavorite ? -10000 : 0) + code switch
        {
            ByLatestDebut => -group.OrderIndexDebutDate,
            ByDebut => group.OrderIndexDebutDate,
            ByOftenPlayed => -group.OrderIndexMyOftenPlay,
            _ => group.OrderIndexAlphabet,
        };

        static void Sort(List<GroupItem>? decks, Func<GroupControl.Data, int> place) =>
            decks?.Sort((l, r) => (place(l.Group), l.Group.Code).CompareTo((place(r.Group), r.Group.Code)));
    }

    public static bool IsGroupType(GroupItem item, GROUP_TYPE type) => (int?)item.Group.GroupType == (int)type;

    /// <summary>The entry for a group, or for its major group.</summary>
    public static GroupItem? GetMajorGroupItem(int groupCode) =>
        DisplayGroupList.Find(entry => entry.Group.Code == groupCode || entry.FindSubGroupItem(groupCode) != null);

    /// <summary>This group if it is visible, otherwise the table's first group if that is, otherwise the first visible one.</summary>
    public static int CheckInventoryDisplayGroupCode(int groupCode)
    {
        if (!IsOpened)
            return 0;
        if (GetMajorGroupItem(groupCode) != null)
            return groupCode;

        int first = GroupControl.GetFirstGroupCode();
        return GetMajorGroupItem(first) == null && DisplayGroupList is [var shown, ..]
            ? (shown.SubGroupList?[0] ?? shown).Group.Code
            : first;
    }

    public static int SelectedGroupCode
    {
        get => CheckInventoryDisplayGroupCode(UserControl.Prefs.GetInt(SelectedGroupKey, 0)) is not 0 and var code
            ? code
            : GroupControl.GetFirstGroupCode();
        set
        {
            UserControl.Prefs.SetInt(SelectedGroupKey, value);
            if (GetMajorGroupItem(value) is { IsSubGroup: true } entry)
                SetSubGroupCode(entry.Group.Code, value);
        }
    }

    /// <summary>The group that was last chosen within a major group's entry; 0 when none was.</summary>
    public static int GetSubGroupCode(int groupCode) => UserControl.Prefs.GetInt($"{SelectedGroupKey}_{groupCode}", 0);
    public static void SetSubGroupCode(int groupCode, int subCode) => UserControl.Prefs.SetInt($"{SelectedGroupKey}_{groupCode}", subCode);

    /// <summary>The deck that an entry shows. For a major group, that is the one last chosen, or its first.</summary>
    public static GroupItem GetShownDeck(GroupItem entry) =>
        entry.FindSubGroupItem(GetSubGroupCode(entry.Group.Code)) ?? entry.SubGroupList?[0] ?? entry;

    /// <summary>The index of the chosen group in <see cref="DisplayGroupList"/>.</summary>
    public static int GetCurrentGroup(out int index, out int subIndex)
    {
        int code = SelectedGroupCode;
        GroupItem? entry = GetMajorGroupItem(code);
        subIndex = entry?.SubGroupList?.FindIndex(sub => sub.Group.Code == code) ?? 0;
        return index = entry == null ? 0 : DisplayGroupList.IndexOf(entry);
    }

    /// <param name="subIndex">-1 for the one last chosen.</param>
    public static void SetCurrentGroup(int index, int subIndex)
    {
        if (!IsOpened)
            return;

        GroupItem entry = DisplayGroupList[index];
        SelectedGroupCode = (subIndex == -1 ? GetShownDeck(entry) : entry.SubGroupList?[subIndex] ?? entry).Group.Code;
    }
}
