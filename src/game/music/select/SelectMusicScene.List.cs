/*
 * Drives the song list: it picks the song to open with, builds the rows, and turns clicks, arrow
 * keys and item buttons into a new choice. The choice lives in GameControl.SelectedMusicCode and
 * the rows in DisplayList, which ShowRows rebuilds for the current option, difficulty and open
 * folder. SelectMusic and DeselectMusic carry a choice on to the panels and slots. A row index
 * holds only until the next ShowRows, so it has to be looked up again after a rebuild.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.Music.SelectMusicControl;

namespace Glimmerix.Music;

/// <summary>The song list, and the song that is chosen in it.</summary>
public partial class SelectMusicScene
{
    const short NoSong = MusicControl.Data.None;

    /// <summary>
    /// Stored as a number in LoginControl. Setting it doesn't rebuild the rows, so ShowRows has to
    /// follow.
    /// </summary>
    static OPTION Option
    {
        get => (OPTION)LoginControl.SortType;
        set => LoginControl.SortType = (int)value;
    }

    /// <summary>
    /// Settles only which song is chosen. Apart from a retry, the rows aren't built here.
    /// </summary>
    public override void Refresh() => AutoSelectMusic();

    /// <summary>
    /// Chooses the song with which the scene opens: the one that a link names, or the next one to unlock. If there is none, or for a retry,
    /// the chosen one stays.
    /// </summary>
    void AutoSelectMusic()
    {
        GameControl.URI_MUSIC_TYPE link = GameControl.UriMusicType;
        // Cleared before the link is followed, so that a later Refresh doesn't follow it again.
        GameControl.UriMusicType = GameControl.URI_MUSIC_TYPE.None;
        if (link == GameControl.URI_MUSIC_TYPE.Group)
        {
            // Must come before SortToDefault, whose sort codes depend on the option.
            Option = OPTION.Group;
            SortToDefault();
            // Searches the displayed songs, so the filters have to be gone by now.
            GameControl.SelectedMusicCode = FindFirstSong(GameControl.UriCode);
        }
        else if (link == GameControl.URI_MUSIC_TYPE.Music)
        {
            SortToDefault();
            // A code without song data ends as NoSong.
            GameControl.SelectedMusicCode = MusicControl.GetData(GameControl.UriCode)?.Code ?? NoSong;
        }
        else if (GameControl.IsRetry)
        {
            // A filter may hide the song by now: its anniversary is over, or it was cleared and has left the folder of locked songs.
            ShowRows(FolderOf(GameControl.SelectedMusic));
            // Even with its folder open the song has no row, so a filter hides it. The search
            // needs the rows built just before.
            if (FindMusicIndex(GameControl.SelectedMusicCode) < 0)
                SortToDefault();
        }
        else if (GameControl.UnlockMission.GetMusicCode(GameControl.SelectedDifficult) is var mission
            && MusicControl.IsDisplayMusic(mission))
        {
            GameControl.SelectedMusicCode = mission;
        }

        GameControl.IsRetry = false;
    }

    /// <summary>Opens the first folder, or chooses the first song.</summary>
    void SelectFirstMusic()
    {
        // With folders, row 0 is a header, and opening it also chooses a song. An empty list
        // matches neither case and leaves the choice as it is.
        if (DisplayList is [{ Folder: { } folder }, ..])
            SelectFolder(folder, open: true);
        else if (DisplayList is [{ Music: { } song }, ..])
            SelectMusic(song.Code, isTween: false);
    }

    /// <summary>A group's first unlocked song. If all are locked, it is the group's first one.</summary>
    static short FindFirstSong(int groupCode) => MusicControl.DisplayList.Where(song => song.GroupCode == groupCode)
        .OrderBy(static song => GameControl.IsLocked(song, GameControl.SelectedDifficult)).FirstOrDefault()?.Code ?? NoSong;

    /// <summary>Builds all rows again.</summary>
    void ShowRows(int? openFolder)
    {
        // Has to run before SetSlot, which takes its row count from the list made here. A null
        // folder leaves the folders closed.
        SelectMusicControl.Open(Option, GameControl.SelectedDifficult, openFolder);
        sceneView.slotView.SetSlot(DisplayList.Count, GetSlotViewData, SelectMusicSlotView.EVENT.Slot);
    }

    /// <summary>
    /// A locked song sits in the shared locked folder instead of its group's, so the answer depends
    /// on the difficulty. A song of group 7 gives LOCKED_FOLDER_GROUP_CODE while it is locked and 7
    /// afterwards. Without a song, no folder is opened.
    /// </summary>
    static int? FolderOf(MusicControl.Data? song) =>
        song is null ? null : GameControl.IsLocked(song, GameControl.SelectedDifficult) ? LOCKED_FOLDER_GROUP_CODE : song.GroupCode;

    /// <summary>Builds all rows again, and scrolls to the chosen song.</summary>
    protected virtual void ReloadList()
    {
        // The folder is worked out anew, since another difficulty can move the song into or out of
        // the locked folder.
        ShowRows(FolderOf(GameControl.SelectedMusic));
        SelectMusic(GameControl.SelectedMusicCode, isTween: false);
    }

    protected void AnimateList()
    {
        if (!Setting.IsLowQuality)
            sceneView.DoSortAnimation();
    }

    /// <summary>
    /// Stores the code, makes sure the song has a row, and then updates the preview, panels and
    /// scroll position. NoSong, or a song that a filter hides, ends in DeselectMusic with the
    /// preview fading out.
    /// </summary>
    void SelectMusic(short musicCode, bool isTween)
    {
        GameControl.SelectedMusicCode = musicCode;
        // A song in a closed folder has no row until that folder is opened. FolderOf reads the
        // selected song, so the code has to be stored first.
        if (musicCode > NoSong && FindMusicIndex(musicCode) < 0)
            ShowRows(FolderOf(GameControl.SelectedMusic));

        // Looked up again, because ShowRows may have moved the rows.
        int index = FindMusicIndex(musicCode);
        if (index < 0)
        {
            preview.StopPreviewWithFadeOut(MusicPreviewAssist.FadeTime);
            DeselectMusic();
            return;
        }

        MusicControl.Data song = DisplayList[index].Music!;
        // A preview of the same song that is already playing goes on, so reloading the list
        // doesn't restart the music.
        preview.PlayPreview(song);
        ShowSong(song);
        sceneView.slotView.JumpToDataIndex(index, isTween);
        // Draws the cells again, so that the selection mark moves from the old song to the new
        // one.
        sceneView.slotView.Refresh();
    }

    /// <summary>
    /// Leaves the preview alone: SelectMusic fades it out, and closing a folder stops it, before
    /// they come here.
    /// </summary>
    void DeselectMusic()
    {
        GameControl.SelectedMusicCode = NoSong;
        ShowSong(null);
        sceneView.slotView.Refresh();
    }

    /// <summary>
    /// Null is allowed: the song view then asks the player to pick a song, and the deck is empty.
    /// </summary>
    void ShowSong(MusicControl.Data? song)
    {
        sceneView.songView.Refresh(song, WhyNoStart(song));
        ShowRecords(song);
        ShowDeck(song);
        SetDifficultToggle();
        SetButton(song);
    }

    /// <summary>Opens or closes a folder. Only one is open, and its first song is chosen, or from below its last one.</summary>
    void SelectFolder(FoldableData folder, bool open, bool fromBelow = false)
    {
        if (!open)
        {
            // The chosen song's row goes away with the folder, so the choice is dropped before the
            // rows are built, and the music stops at once instead of fading.
            GameControl.SelectedMusicCode = NoSong;
            preview.StopPreview();
        }

        ShowRows(open ? folder.GroupCode : null);
        // Searched only after the rebuild, since closing another folder further up moves this
        // header.
        int index = FindHeaderIndex(folder.GroupCode);
        sceneView.slotView.JumpToDataIndex(index, isTween: false);
        // The songs follow their header directly. With the header in row 4 and three songs, the
        // first is in row 5 and the last in row 7. If no song is found there, nothing stays
        // chosen.
        if (open && DisplayList.ElementAtOrDefault(index + (fromBelow ? folder.SubSlotCount : 1)).Music is { } song)
            SelectMusic(song.Code, isTween: true);
        else
            DeselectMusic();
    }

    /// <summary>
    /// A click on a folder toggles it. A click on the chosen song does nothing more, except in the
    /// weekly league, where it tells which song must be cleared first.
    /// </summary>
    void OnSelect(int index)
    {
        (MusicControl.Data? song, FoldableData? folder) = DisplayList.ElementAtOrDefault(index);

        // After a song was chosen with Tab and Enter, the arrow keys work in the list again.
        if (song != null)
            Pointer.Main.Select(sceneView.slotView.scroller.Object);

        // Played before the folder is toggled, as IsOpened must still tell the state before the
        // click.
        SoundFx.Play(folder is { IsOpened: true } ? AssetControl.SOUND_CANCEL : AssetControl.SOUND_SELECT);
        if (folder != null)
            SelectFolder(folder, !folder.IsOpened);
        else if (song != null && song.Code != GameControl.SelectedMusicCode)
            SelectMusic(song.Code, isTween: true);
        else if (song != null && GameControl.IsLeagueModeWeekly && !GameControl.IsPriorCleared(song))
            Tell(WhyNoStart(song));
    }

    /// <summary>Moves the choice with the arrow keys, from song to song and into the folders between them.</summary>
    protected virtual void OnStep(int step)
    {
        // Without a chosen song the step leads to row 0. The header of an open folder is skipped:
        // from its first song in row 5, a step up passes the header in row 4 and lands on row 3.
        // If that is a closed folder, it opens with its last song chosen, because 3 is less than
        // 5.
        int from = FindMusicIndex(GameControl.SelectedMusicCode), to = from < 0 ? 0 : from + step;
        if (DisplayList.ElementAtOrDefault(to).Folder is { IsOpened: true })
            to += step;

        (MusicControl.Data? song, FoldableData? folder) = DisplayList.ElementAtOrDefault(to);
        // Beyond either end of the list there is no row, so the choice stays and no sound is
        // played.
        if (song is null && folder is null)
            return;

        PlaySelect();
        if (song != null)
            SelectMusic(song.Code, isTween: true);
        else
            SelectFolder(folder!, open: true, fromBelow: to < from);
    }

    /// <summary>
    /// Only scrolls to the top; the chosen song stays chosen.
    /// </summary>
    void OnFirst()
    {
        PlaySelect();
        sceneView.slotView.JumpToDataIndex(0, isTween: false);
        AnimateList();
    }

    /// <summary>The text that names the song in which a star is needed first. It is empty if this one can be started.</summary>
    static string WhyNoStart(MusicControl.Data? song)
    {
        // An uncleared prior song is named first. Only if that one is cleared is the difficulty's
        // current song to unlock named, with the difficulty in brackets, as in "Title (NORMAL)".
        Difficult difficult = GameControl.SelectedDifficult;
        if (song is null)
            return Say(LocaleCodes.SELECT_MUSIC_PICK_A_SONG);
        if (GameControl.IsCanStart(song, difficult))
            return "";

        // For each difficulty, one song at a time can be unlocked.
        string? first = !GameControl.IsPriorCleared(song) ? song.PriorMusic?.MusicName
            : $"{MusicControl.GetData(GameControl.UnlockMission.GetMusicCode(difficult))?.MusicName} ({difficult})";
        return LocaleText.Fill(LocaleCodes.MUSIC_CONTENT_POPUP_DESC_MUSIC_UNLOCK, first);
    }

    void Tell(string reason)
    {
        var p = MusicInfoAssist.Notice.ToParams();
        p.message = reason;
        // Paired with Show in the popup's callback, which brings the scene back.
        sceneView.GiveWay();
        ViewControl.OpenNoticePopup(p, _ => sceneView.Show());
    }

    void OnEventItemView(SelectMusicItemView.EVENT what, short musicCode)
    {
        // Handled before PlaySelect, since marking a song plays its own heart sound.
        if (what is SelectMusicItemView.EVENT.FavoriteON or SelectMusicItemView.EVENT.FavoriteOFF)
        {
            MarkSong(musicCode, what == SelectMusicItemView.EVENT.FavoriteON);
            return;
        }

        PlaySelect();
        if (what == SelectMusicItemView.EVENT.GiveUpChallenge)
            AskToGiveUp();
        else if (what == SelectMusicItemView.EVENT.Anniversary)
            MusicAnniversaryAssist.Open(musicCode);
        else if (MusicContentsDataControl.IsContentsOn(musicCode))
            MusicInfoAssist.Open(musicCode, InfoClose);
        else
            MusicInfoOldAssist.Open(musicCode, InfoClose);

        void InfoClose(bool _) => WhileOpen(sceneView.slotView.Refresh)();
    }

    /// <summary>
    /// Called by the slot view for a row index. It reads the list as it is at that moment, and an
    /// index without a row gives an empty cell.
    /// </summary>
    SelectMusicSlotCellView.Param GetSlotViewData(int index) => DisplayList.ElementAtOrDefault(index) switch
    {
        { Music: { } song } => new(itemParams: GetMusicItemViewData(song)),
        { Folder: { } folder } => new(headerParams: GetFoldingOpenViewData(folder)),
        _ => default,
    };

    /// <summary>
    /// A folder without a GroupItem gets the name for locked songs, no emblem, no heart and a play
    /// count of 0.
    /// </summary>
    SelectMusicFoldingView.Param GetFoldingOpenViewData(FoldableData folder) => new()
    {
        isOpened = folder.IsOpened,
        emblemPath = folder.GroupItem?.GroupEmblemPath,
        groupCode = folder.GroupCode,
        groupName = folder.GroupItem?.CardGroupName ?? Say(LocaleCodes.SELECT_MUSIC_LOCKED_FOLDER),
        playListHeader = Say(LocaleCodes.SELECT_MUSIC_TEXT_PLAYLIST),
        playListCount = folder.SubSlotCount,
        difficult = (int)GameControl.SelectedDifficult,
        starCount = LocaleText.Fill(LocaleCodes.SELECT_MUSIC_TEXT_STAR_COUNT, folder.StarCurrent, folder.StarMax),
        allSuperPerfectStarCount = folder.AllSuperPerfectStarCount.ToCommaSeparatedStringI(),
        isFavorite = folder.GroupItem?.IsFavorite == true,
        playCount = folder.GroupItem?.PlayCount ?? 0,
        callbackEvent = OnEventMusicFoldingView,
    };

    SelectMusicItemView.Params GetMusicItemViewData(MusicControl.Data song)
    {
        Difficult difficult = GameControl.SelectedDifficult;
        bool isChallenge = GameControl.ChallengeMission.IsMision(song.Code, difficult), isPriorCleared = GameControl.IsPriorCleared(song);
        bool isContentsOn = MusicContentsDataControl.IsContentsOn(song.Code);
        // A challenge hides the anniversary mark. DefaultIfEmpty adds one false when a song has no
        // contents to show; without it, All would be true for the empty sequence and the song
        // would count as fully collected.
        return new SelectMusicItemView.Params
        {
            musicCode = song.Code,
            itemParams = ViewControl.GetAlbumItemViewData(song, shared: null),
            isSelected = song.Code == GameControl.SelectedMusicCode,
            isMission = isPriorCleared && GameControl.UnlockMission.IsMision(song, difficult),
            isChallenge = isChallenge,
            challengeCount = GameControl.ChallengeMission.TryCount,
            isLocked = !GameControl.IsUnlock(song) && !GameControl.IsCleared(song, difficult),
            isPriorCleared = isPriorCleared,
            isContentsOn = isContentsOn,
            isContentsAllCollect = isPriorCleared
                && MusicContentsDataControl.OfMusic(song.Code).Where(static content => content.CanBeShown)
                    .Select(static content => UserControl.IsHaveMusicContent(content.Code)).DefaultIfEmpty().All(static isOwned => isOwned),
            isAnniversary = !isChallenge && song.IsAnniversary,
            isFavorite = song.IsFavorite,
            playCount = song.PlayCount,
            callbackEvent = OnEventItemView,
        };
    }
}
