using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Session;
using GroupItem = Glimmerix.Cards.InventoryControl.GroupItem;

namespace Glimmerix.Music;

/// <summary>Builds the rows of the song list: a row for each song, or folders. The open folder is followed by its songs.</summary>
public static class SelectMusicControl
{
    public enum OPTION { Music, Group }

    /// <summary>The group code of the last folder. It contains the songs that are locked at the chosen difficulty.</summary>
    public const int LOCKED_FOLDER_GROUP_CODE = int.MaxValue;

    const string REHEARSAL_CAUTION_DAYCHECK_KEY = "Close_AutoPopupRehearsal_Caution";

    /// <summary>A row: either a song or a folder.</summary>
    public readonly record struct Slot(MusicControl.Data? Music, FoldableData? Folder);

    /// <param name="GroupItem">Null for the folder of locked songs.</param>
    /// <param name="SubSlotCount">The number of its songs, also while it is closed.</param>
    public sealed record FoldableData(GroupItem? GroupItem, bool IsOpened, int SubSlotCount, int StarCurrent, int AllSuperPerfectStarCount)
    {
        public int GroupCode => GroupItem?.Group.Code ?? LOCKED_FOLDER_GROUP_CODE;
        public int StarMax => GameControl.MaxStars * SubSlotCount;
    }

    public static bool IsOpened { get; private set; }
    public static List<Slot> DisplayList { get; private set; } = [];

    /// <summary>The groups that the list's filter leaves, in its order. Those without a song to play have no row.</summary>
    public static List<GroupItem> Folders { get; private set; } = [];

    /// <param name="openFolder">The group whose folder is open. For a major group, any of its groups will do.</param>
    public static void Open(OPTION option, Difficult difficult, int? openFolder = null)
    {
        IsOpened = true;
        DisplayList = [];
        Folders = [];
        if (option == OPTION.Music)
            AddSongs(MusicControl.DisplayList);
        else if (option == OPTION.Group)
            AddFolders(difficult, openFolder);
    }

    public static void Close() => (IsOpened, DisplayList, Folders) = (false, [], []);

    public static int FindHeaderIndex(int groupCode) => DisplayList.FindIndex(slot => slot.Folder?.GroupCode == groupCode);
    public static int FindMusicIndex(int musicCode) => DisplayList.FindIndex(slot => slot.Music?.Code == musicCode);

    public static bool RehearsalCautionSameTodayCheck() => !IsOpened || UserControl.SameDayCheck(REHEARSAL_CAUTION_DAYCHECK_KEY);
    public static void RehearsalCautionTodayCheckSave() => UserControl.SaveDayCheck(REHEARSAL_CAUTION_DAYCHECK_KEY);

    static void AddSongs(IEnumerable<MusicControl.Data> songs) =>
        DisplayList.AddRange(songs.Select(static song => new Slot(song, Folder: null)));

    static void AddFolders(Difficult difficult, int? openFolder)
    {
        InventoryControl.UpdateDisplayGroupList(isForceSortAlphabet: false);
        Folders = InventoryControl.DisplayGroupList;
        Dictionary<int, int> folderOf = [];
        foreach (GroupItem entry in Folders)
        {
            foreach (GroupItem member in entry.Members())
                folderOf[member.Group.Code] = entry.Group.Code;
        }

        ILookup<int, MusicControl.Data> folders = MusicControl.DisplayList.ToLookup(song =>
            GameControl.IsCleared(song, difficult)
                ? folderOf.GetValueOrDefault(song.GroupCode, ChangeGroupAssist.NoGroup) : LOCKED_FOLDER_GROUP_CODE);
        foreach (GroupItem entry in Folders)
        {
            IEnumerable<MusicControl.Data> songs = folders[entry.Group.Code];
            Add(songs, new FoldableData(
                entry, openFolder is { } code && entry.Holds(code), songs.Count(),
                GameControl.ExtractStarCount(songs, record => GameControl.GetRecordStarCountByDifficult(record, difficult)),
                GameControl.GetAllSuperPerfectStarCount(songs, difficult)));
        }

        IEnumerable<MusicControl.Data> locked = folders[LOCKED_FOLDER_GROUP_CODE];
        Add(locked, new FoldableData(GroupItem: null, openFolder == LOCKED_FOLDER_GROUP_CODE, locked.Count(), 0, 0));

        // All other screens list every group, in the inventory's order.
        InventoryControl.UpdateDisplayGroupList(isForceSortAlphabet: true);

        static void Add(IEnumerable<MusicControl.Data> songs, FoldableData folder)
        {
            if (folder.SubSlotCount > 0)
                DisplayList.Add(new Slot(Music: null, folder));
            if (folder.IsOpened)
                AddSongs(songs);
        }
    }
}
