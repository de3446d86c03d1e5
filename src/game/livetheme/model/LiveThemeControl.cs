/*
 * Holds in memory which live themes, cards, sounds and videos the player has, joined with the
 * game's data tables. GetList fetches the leader and the sound and video codes; Open then builds
 * the themes and cards from the tables and stored records, and Close empties them again. Open puts
 * the same object for an owned card into LiveThemeCardMap and into its theme's slot, so a change
 * made through one is seen through the other. The Add methods bring in new items while the book is
 * open, and Announce raises IsNew and notifies the listeners.
 */
using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>The player's live themes: the cards, sounds and videos that they own, and those that they use.</summary>
public static partial class LiveThemeControl
{
    const short None = -1;

    /// <summary>
    /// Card codes, widened to long, as they were owned at the last write. An owned card that is
    /// missing here gets its new mark in MarkUnseenCards.
    /// </summary>
    static readonly StoredList seenCards = new("live_theme_count", "live_theme_card_");

    /// <summary>Whether live themes are available in the game at all.</summary>
    public static bool IsLiveThemeOpen { get; set; } = true;
    /// <summary>
    /// True from Open until Close. AddLiveThemeCard ignores cards while it is false.
    /// </summary>
    public static bool IsOpened { get; private set; }

    /// <summary>Whether the player has got anything new since they last left the book.</summary>
    public static bool IsNew { get; private set; }
    public static Sign Sign => IsNew ? Sign.New : Sign.None;

    /// <summary>
    /// Themes by their codes. A theme whose table entry has no group is left out, so a lookup can
    /// give null for a theme that the table has.
    /// </summary>
    public static Dictionary<short, LiveThemeItem> LiveThemeMap { get; private set; } = [];

    /// <summary>The owned cards by their codes.</summary>
    public static Dictionary<short, ThemeCardItem> LiveThemeCardMap { get; private set; } = [];
    /// <summary>
    /// Codes of the owned sounds. GetList replaces the list, Own adds to it without duplicates and
    /// Close empties it.
    /// </summary>
    public static List<short> LiveThemeSoundList { get; private set; } = [];
    public static List<short> LiveThemeLivePhotoList { get; private set; } = [];

    // All themes, and those that pass the book's filter, both in the order of the book.
    public static List<LiveThemeItem> AllLiveThemeList { get; private set; } = [];
    public static List<LiveThemeItem> DisplayLiveThemeList { get; private set; } = [];

    // -1 means none.
    public static short SelectedLiveThemeCardCode { get; set; } = None;
    /// <summary>
    /// Set by GetList and by a successful SetLeader. DropItems leaves it alone, so Open keeps what
    /// GetList has fetched.
    /// </summary>
    public static short LiveThemeLeaderCode { get; private set; } = None;

    /// <summary>Fetches the data that <see cref="Open"/> needs.</summary>
    public static void GetList(Action<int> callback) => LiveTheme.getList((handle, leader, sounds, videos) =>
    {
        // After a failure the earlier values stay. The callback gets the outcome in both cases.
        if (handle.isSucceed)
        {
            LiveThemeLeaderCode = leader;
            LiveThemeSoundList = sounds;
            LiveThemeLivePhotoList = videos;
        }
        callback(handle.outcome);
    });

    public static void Open()
    {
        // Makes a repeated Open possible, because Add throws on a code that is already in a map.
        DropItems();
        (IsOpened, IsNew) = (true, false);
        foreach (LiveThemeCard record in Storage<short, LiveThemeCard>.Values)
        {
            if (LiveThemeCardDataControl.Find(record.cardID) is { } card)
                LiveThemeCardMap.Add(card.Code, new ThemeCardItem(card, record));
        }

        foreach (LiveThemeDataControl.Data theme in LiveThemeDataControl.Map.Values)
        {
            if (theme.Group is { } group)
                LiveThemeMap.Add(theme.Code, new LiveThemeItem(theme, group));
        }

        foreach (LiveThemeCardDataControl.Data card in LiveThemeCardDataControl.Map.Values)
        {
            // An owned card reuses its object from the map. Any other card gets an object without
            // a record, so that the theme can still show it.
            ThemeCardItem item = FindToThemeCardItem(card.Code) ?? new ThemeCardItem(card);
            // The artist decides the slot. A card gets none if its theme has no group or if its
            // artist has no place in that group.
            if (FindToLiveThemeItem(card.LiveThemeID) is { } theme && theme.Group.PlaceOf(card.ArtistID) is { } place)
                theme.ThemeCardItemList[place] = item;
        }

        AllLiveThemeList = [.. LiveThemeMap.Values.OrderBy(static item => item.LiveTheme.OrderIndex)];
        // With isAll set, the group number is ignored, so None is only a filler.
        UpdateDisplayLiveThemeList(isAll: true, None);
        // Has to come after the card map is filled, since it goes through the owned cards only.
        MarkUnseenCards();
        InventoryControl.SetLiveThemeData();
    }

    public static void Close()
    {
        DropItems();
        LiveThemeSoundList = [];
        LiveThemeLivePhotoList = [];
        LiveThemeLeaderCode = None;
    }

    /// <summary>
    /// Assigns new collections instead of clearing the old ones, so a caller that still holds an
    /// earlier list doesn't see it emptied.
    /// </summary>
    static void DropItems()
    {
        IsOpened = false;
        LiveThemeMap = [];
        LiveThemeCardMap = [];
        (AllLiveThemeList, DisplayLiveThemeList) = ([], []);
        SelectedLiveThemeCardCode = None;
    }

    public static LiveThemeItem? FindToLiveThemeItem(short code) => LiveThemeMap.GetValueOrDefault(code);

    /// <summary>Null if the player doesn't own the card.</summary>
    public static ThemeCardItem? FindToThemeCardItem(short code) => LiveThemeCardMap.GetValueOrDefault(code);

    /// <summary>Finds a card in its theme, whether the player owns it or not.</summary>
    public static ThemeCardItem? FindSlot(LiveThemeCardDataControl.Data? card) =>
        card == null ? null : FindToLiveThemeItem(card.LiveThemeID)?.Cards.FirstOrDefault(item => item.CardID == card.Code);

    public static bool CheckLiveThemeSound(short code) => LiveThemeSoundList.Contains(code);
    public static bool CheckLiveThemeLivePhoto(short code) => LiveThemeLivePhotoList.Contains(code);
    /// <summary>
    /// Passing -1 gives true while there is no leader.
    /// </summary>
    public static bool IsLiveThemeLeaderCode(short code) => code == LiveThemeLeaderCode;

    /// <summary>
    /// FindAll keeps the order of AllLiveThemeList and makes a new list, so the result needs no
    /// sorting and the full list stays whole.
    /// </summary>
    public static void UpdateDisplayLiveThemeList(bool isAll, int groupID) =>
        DisplayLiveThemeList = AllLiveThemeList.FindAll(item => isAll || item.LiveTheme.GroupID == groupID);

    /// <summary>The player's videos and sounds that still have to be downloaded.</summary>
    public static List<WWWFile.DownloadPath> GetNeedResourceList() =>
    [
        .. from code in LiveThemeLivePhotoList
           let video = LiveThemeGifDataControl.Find(code)
           where video is { IsExistVideoFile: false }
           select video.VideoDownloadPath,
        .. from code in LiveThemeSoundList
           let sound = LiveThemeSoundDataControl.Find(code)
           where sound is { IsExistSoundFile: false }
           select sound.SoundPreviewDownloadPath,
    ];

    // New cards, sounds and videos.

    public static void AddLiveThemeCard(ThemeCardItem carItem, long objectID)
    {
        // A card that is already owned stops here, so a duplicate changes neither the storage nor
        // the new marks.
        if (!IsOpened || !LiveThemeCardMap.TryAdd(carItem.CardID, carItem))
            return;

        carItem.isHave = true;
        carItem.isNew = true;
        carItem.Raw.objectID = objectID;
        // The record holds an ID where the item holds a state: ON becomes the ID of the card's
        // sound, anything else null. The video works the same way.
        carItem.Raw.soundState = carItem.soundState == LiveThemeItemState.ON ? carItem.LiveThemeCard.LiveThemeSoundID : null;
        carItem.Raw.videoState = carItem.videoState == LiveThemeItemState.ON ? carItem.LiveThemeCard.LiveThemeGifID : null;
        Storage<short, LiveThemeCard>.Add(carItem.CardID, carItem.Raw);
        MarkUnseenCards();
        Announce();
    }

    /// <summary>
    /// The slot is found even if the player doesn't own the card, so a sound can arrive before its
    /// card. While the book is closed there are no slots, and the code is not recorded.
    /// </summary>
    public static void AddLiveThemeSound(short code)
    {
        if (FindSlot(LiveThemeCardDataControl.FindAsSoundID(code)) is not { } card)
            return;

        card.soundState = LiveThemeItemState.ON;
        Own(LiveThemeSoundList, code);
    }

    public static void AddLiveThemeVideo(short code)
    {
        if (FindSlot(LiveThemeCardDataControl.FindAsVideoID(code)) is not { } card)
            return;

        card.videoState = LiveThemeItemState.ON;
        Own(LiveThemeLivePhotoList, code);
    }

    /// <summary>
    /// Only a code that wasn't owned yet is announced, so receiving the same sound or video twice
    /// raises no second sign.
    /// </summary>
    static void Own(List<short> owned, short code)
    {
        if (owned.Contains(code))
            return;

        owned.Add(code);
        Announce();
    }

    static void Announce()
    {
        IsNew = true;
        BroadcastTunnel<string, object[]>.Notify(BroadcastKey.LiveThemeBookCardGet);
    }

    // New marks.

    /// <summary>Called when the player has looked at the book.</summary>
    public static void HideNewMark()
    {
        // Without this the marks cleared below would come back at the next Open, for every card
        // that the stored list lacks.
        SaveSeenCards();
        foreach (ThemeCardItem card in LiveThemeCardMap.Values)
            card.isNew = false;
        IsNew = false;
    }

    static void MarkUnseenCards()
    {
        HashSet<long> seen = [.. seenCards.Read()];
        if (!seenCards.IsWritten)
            SaveSeenCards();

        // The mark is only ever added here, so a card that AddLiveThemeCard has just marked keeps
        // it. HideNewMark takes marks away.
        foreach (ThemeCardItem card in LiveThemeCardMap.Values)
            card.isNew |= !seen.Contains(card.CardID);
    }

    static void SaveSeenCards() => seenCards.Write(LiveThemeCardMap.Keys.Select(static code => (long)code));
}
