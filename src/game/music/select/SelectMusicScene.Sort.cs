/*
 * Applies sort codes, filters and favourites to the list. The settings are kept in LoginControl,
 * and OnApplySort puts them into effect: it sorts the songs, rebuilds the rows and selects the
 * stored song again. If the list comes out empty, one filter is dropped and the whole pass runs
 * again. Code that leads to a certain song therefore stores its code before it calls OnApplySort.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Session;
using static Glimmerix.Storage.LocaleCodes;
using OPTION = Glimmerix.Music.SelectMusicControl.OPTION;

namespace Glimmerix.Music;

/// <summary>The order, the filters and the favourites of the list.</summary>
public partial class SelectMusicScene
{
    static readonly NoticeTexts sortTexts = new(STARLEAGUE_ICON, FAVORITE_SORT, 0, COMMON_OK, COMMON_CANCEL);

    /// <summary>The sort code in force. Songs and folders have one each.</summary>
    static int ActiveSort => Option == OPTION.Group ? LoginControl.GroupSorting : LoginControl.MusicSorting;

    static int DefaultSort => Option == OPTION.Group ? SortCodes.GroupDefault : SortCodes.MusicDefault;

    /// <param name="index">The new sort code. Null keeps the present one.</param>
    void OnApplySort(int? index)
    {
        if (index is { } code)
            KeepSort(code);

        // Some sort codes can't be combined with the favourites filter, so it is turned off before
        // the songs are filtered.
        if (SortCodes.IsNotUseFavoriteToggle(ActiveSort))
            LoginControl.IsFavoriteSort = false;

        // The songs have to be sorted before ShowRows builds rows from them.
        UpdateSongs();
        UpdateSortBar();
        ShowRows(FolderOf(GameControl.SelectedMusic));
        // SortEmptyListToDefault has then run this method again, and that inner pass has already
        // selected and animated. With favourites and a filter both on and no match, the first pass
        // drops the favourites, the second the filter, and the third accepts the list as it is.
        if (IsListEmpty && SortEmptyListToDefault())
            return;

        SelectMusic(GameControl.SelectedMusicCode, isTween: false);
        AnimateList();
    }

    /// <summary>Sorts and filters the songs. In another order, another song may be the next one to unlock.</summary>
    static void UpdateSongs()
    {
        MusicControl.UpdateDisplayList();
        GameControl.UnlockMission.Update();
    }

    /// <summary>
    /// With groups, a list without folders counts as empty even if it has rows.
    /// </summary>
    static bool IsListEmpty =>
        SelectMusicControl.DisplayList.Count == 0 || (Option == OPTION.Group && SelectMusicControl.Folders.Count == 0);

    /// <summary>
    /// The code itself decides where it is stored, not the option in force, so the sort code of the
    /// other kind is kept.
    /// </summary>
    static void KeepSort(int code)
    {
        if (SortCodes.IsGroupType(code))
            LoginControl.GroupSorting = code;
        else
            LoginControl.MusicSorting = code;
    }

    /// <summary>Removes one filter: first that for favourites, then the sort code. Returns false if there was none.</summary>
    bool SortEmptyListToDefault()
    {
        if (LoginControl.IsFavoriteSort)
        {
            Toast.Tell(FAVORITE_INVALID_FAVORITE);
            LoginControl.IsFavoriteSort = false;
        }
        else if (ActiveSort == DefaultSort)
        {
            // Nothing is left to remove. This ends the repeated passes through OnApplySort, even
            // if the list is still empty.
            return false;
        }
        else
        {
            // Has to come before KeepSort, since the message depends on the filter that is still
            // active.
            TellNoSuchSong();
            KeepSort(DefaultSort);
        }

        OnApplySort(null);
        return true;
    }

    static void TellNoSuchSong()
    {
        if (Option == OPTION.Group)
            return;

        Toast.Tell((MusicSortType)ActiveSort switch
        {
            MusicSortType.FILTER_BONUS => FAVORITE_TOAST_MESSAGE_FILTER_BONUS_NOT_FOUND,
            MusicSortType.FILTER_ACHIEVEMENT or MusicSortType.FILTER_WITHOUT_ACHIEVEMENT => FAVORITE_LOCAL_DATA_NOT_FOUND,
            _ => FAVORITE_DATA_NOT_FOUND,
        });
    }

    /// <summary>Removes all filters, so that the song to which the player is led is visible. An order can stay.</summary>
    void SortToDefault()
    {
        LoginControl.IsFavoriteSort = false;
        // Only filters are replaced, as a mere order can't hide a song.
        if (SortCodes.IsFilter(SortCodes.FamilyOf(ActiveSort)))
        {
            KeepSort(DefaultSort);
            Toast.Tell(FAVORITE_INVALID_SELECT);
        }

        // Runs even if nothing was removed, so that a search in the displayed songs is up to date
        // afterwards. The rows are left to the caller.
        UpdateSongs();
    }

    void OnFavoriteToggle()
    {
        sceneView.sortBar?.animHeart.Play();
        bool turnsOn = !LoginControl.IsFavoriteSort;
        // Turning the filter on is refused without any favourite, of groups or of songs depending
        // on the option, because the list would be empty. Turning it off needs no check.
        if (turnsOn && (Option == OPTION.Group ? InventoryControl.FavoriteCount : MusicControl.FavoriteCount) == 0)
        {
            Toast.Tell(FAVORITE_INVALID_FAVORITE);
            return;
        }

        LoginControl.IsFavoriteSort = turnsOn;
        PlayHeart(turnsOn);
        OnApplySort(null);
    }

    static void PlayHeart(bool isOn) => SoundFx.Play(isOn ? AssetControl.SOUND_HEART_ON : AssetControl.SOUND_CANCEL);

    /// <summary>
    /// The world lists hold songs, so they are offered neither with folders nor together with the
    /// favourites filter.
    /// </summary>
    static bool HasWorldLists => Option == OPTION.Music && !LoginControl.IsFavoriteSort;

    void UpdateSortBar()
    {
        if (sceneView.sortBar is not { } bar)
            return;

        bar.UpdateFavoriteToggle(isEnable: !SortCodes.IsNotUseFavoriteToggle(ActiveSort));
        bar.btnSelectGroup.Object.Active = Option == OPTION.Group;
        bar.UpdateDisableGroupButtons(!HasWorldLists);
        bar.ShowCondition(SortCodes.Title(ActiveSort), SortCodes.Name(ActiveSort));
    }

    void OnFavoriteSelect(SortBar.Entry entry)
    {
        bool isWorld = entry is SortBar.Entry.WorldFavorite or SortBar.Entry.WorldOftenPlay;
        // A refused world list leaves the sort panel open and the order unchanged.
        if (isWorld && !HasWorldLists)
        {
            SoundFx.Play(AssetControl.SOUND_CANCEL);
            return;
        }

        PlaySelect();
        if (!isWorld)
        {
            OpenSortPopup(entry == SortBar.Entry.Filter);
            return;
        }

        ChooseSort(entry == SortBar.Entry.WorldFavorite ? SortCodes.WorldFavorite : SortCodes.WorldOftenPlay);
        CloseSortPanel();
    }

    void CloseSortPanel() => sceneView.sortBar?.SetOpenFavoriteArrow(false);

    void OpenSortPopup(bool isFilter)
    {
        // Relies on the order of SORT_TYPE: the filter family has to follow directly after the
        // family of the default sort, for songs as well as for groups.
        SORT_TYPE family = SortCodes.FamilyOf(DefaultSort) + (isFilter ? 1 : 0);
        FavoriteMusicPopup.Params p = sortTexts.Into(new FavoriteMusicPopup.Params
        {
            tabNames = [Say(MUSIC_FILTER_TAP_ALBUM_TEXT), Say(MUSIC_FILTER_TAP_MUSIC_TEXT)],
            filterText = Say(MUSIC_FILTER_FILTER_TEXT),
            descText = Say(MUSIC_FILTER_DESC_TEXT),
            sortInfo = SortCodes.Menus,
            sortType = ActiveSort,
            sortPopupType = family,
            isSameType = SortCodes.FamilyOf(ActiveSort) == family,
            isClose = CloseSortPanel,
        });
        ViewControl.OpenPopup<FavoriteMusicPopup>(p, (_, result) =>
        {
            // The answer can come after the scene was closed. A cancelled or unchanged choice is
            // dropped too, so the list isn't rebuilt for nothing.
            if (!IsOpened || result is not FavoriteMusicPopup.Result { isOk: true, isChanged: true } choice)
                return;

            PlaySelect();
            ChooseSort(choice.sortType);
        });
    }

    /// <summary>Sets a sort code. It also decides whether the list shows songs or folders.</summary>
    internal void ChooseSort(int code)
    {
        // Set first, because OnApplySort reads the active sort through the option.
        Option = SortCodes.IsGroupType(code) ? OPTION.Group : OPTION.Music;
        OnApplySort(code);
    }

    void MarkSong(short musicCode, bool isFavorite)
    {
        if (isFavorite)
            MusicControl.AddFavoriteMusic(musicCode, isUserSet: true);
        else
            MusicControl.RemoveFavoriteMusic(musicCode);
        OnMarked(isFavorite);
    }

    /// <summary>
    /// Events other than FavoriteON remove the mark.
    /// </summary>
    void OnEventMusicFoldingView(SelectMusicFoldingView.EVENT what, int groupCode)
    {
        bool isFavorite = what == SelectMusicFoldingView.EVENT.FavoriteON;
        if (isFavorite)
            GroupControl.AddFavoriteGroup(groupCode, isUserSet: true);
        else
            GroupControl.RemoveFavoriteGroup(groupCode);
        OnMarked(isFavorite);
    }

    void OnMarked(bool isFavorite)
    {
        // A mark changes which rows are visible only while the favourites filter is on. If the
        // last favourite is removed, OnApplySort turns the filter off.
        if (LoginControl.IsFavoriteSort)
            OnApplySort(null);
        PlayHeart(isFavorite);
    }

    void OnSelectGroup()
    {
        PlaySelect();
        ChangeGroupAssist.Open(ChangeGroupAssist.NoGroup, (isOk, groupCode) =>
        {
            if (!IsOpened || !isOk)
                return;

            // A filter may have hidden the group. It has to go before FindFirstSong, which only
            // searches displayed songs.
            if (!SelectMusicControl.Folders.Exists(folder => folder.Holds(groupCode)))
                SortToDefault();
            GameControl.SelectedMusicCode = FindFirstSong(groupCode);
            // Builds the rows with the new song's folder open and scrolls to it.
            OnApplySort(null);
        }, isInteractable: true);
    }
}
