/*
 * Runs the popup of one song from opening to closing, with one instance per opening. Open finds
 * the song, has finished missions claimed and then opens the popup; OnLoaded subscribes to refresh
 * broadcasts, and OnClosed ends that and calls back. The slots are computed from the current data
 * each time they are shown, so ShowSlots is enough to make a change visible. A press goes by the
 * content's status to its mission, its unlocking or its viewer, which hide the popup while they
 * have the screen.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;
using Status = Glimmerix.Net.MusicContentInfo.Status;

namespace Glimmerix.Music;

/// <summary>
/// Shows a song's photos, and its videos where they can be played. A press on one shows its mission, unlocks it, or opens it.
/// </summary>
public sealed class MusicInfoAssist
{
    const int NoTab = -1;

    /// <summary>
    /// MusicInfoMissionDescAssist uses these texts too, so a change here shows in both places.
    /// </summary>
    internal static readonly NoticeTexts Notice = new(0, MUSIC_CONTENT_NOTICE_POPUP_TITLE, 0, MUSIC_CONTENT_POPUP_OK);

    readonly MusicControl.Data song;
    readonly Action<bool>? completeCallback;

    /// <summary>The tabs with photos and videos. After them comes the tab with the song's facts.</summary>
    readonly IReadOnlyList<MusicContentsTabDataControl.Data> tabList;
    MusicInfoPopup mPopup = null!;
    /// <summary>
    /// The index of the tab on show. A value of tabList.Count stands for the facts tab, and NoTab
    /// makes the next OnTabChanged redraw without a sound.
    /// </summary>
    int currentToggleIndex = NoTab;

    MusicInfoAssist(MusicControl.Data song, Action<bool>? callback) =>
        (this.song, completeCallback, tabList) = (song, callback, MusicContentsTabDataControl.Find(song.Code));

    /// <summary>Claims finished missions, then opens the popup, even if that has failed.</summary>
    public static void Open(short musicCode, Action<bool>? callback)
    {
        // An unknown song reports the same true as a closed popup, so the caller goes on either
        // way.
        if (MusicControl.GetData(musicCode) is not { } song)
        {
            callback?.Invoke(true);
            return;
        }

        // The timer for the next change only looks a day ahead, and the game may have been open for longer.
        MusicContentsDataControl.UpdateDisplayList();
        var assist = new MusicInfoAssist(song, callback);
        LoadingIndicator.Active();
        // After a successful claim the statuses are fetched again before the popup opens, so that
        // its slots can show what the claim changed.
        MusicContentsMissionControl.CheckActiveRewardMission(code =>
        {
            if (code.IsOk)
                UserControl.GetUserMusicContentsStatus(_ => assist.OpenPopup());
            else
                assist.OpenPopup();
        });
    }

    /// <summary>
    /// The query runs again at each use, so it follows changes in the data.
    /// </summary>
    IEnumerable<MusicContentsDataControl.Data> Contents => tabList.SelectMany(ContentsOf);

    static IEnumerable<MusicContentsDataControl.Data> ContentsOf(MusicContentsTabDataControl.Data tab) =>
        MusicContentsDataControl.FindList(tab.Code).Where(static content => content.CanBeShown);

    void OpenPopup()
    {
        // Tabs without content are passed as hidden and not left out. This keeps the popup's tab
        // indexes equal to those of tabList, with the facts tab right after them.
        var p = new MusicInfoPopup.Params
        {
            song = song,
            title = Say(MUSIC_CONTENT_POPUP_TITLE),
            btnOkText = Say(MUSIC_CONTENT_POPUP_OK),
            tabList =
            [
                .. tabList.Select(static tab => (tab.TabName, ContentsOf(tab).Any())),
                (LocalePopupControl.Find(PopupCodes.MUSIC_INFO_POPUP)?.Title ?? "", true),
            ],
            onTabChanged = OnTabChanged,
        };
        AssetControl.PreloadBusy(
            [song.AlbumImagePath, .. Contents.Select(static content => content.PreviewImage)],
            () => ViewControl.OpenPopup<MusicInfoPopup>(p, (_, _) => OnClosed(), OnLoaded));
    }

    void OnLoaded(MusicInfoPopup popup)
    {
        // The field has to be set first, because RefreshMusicContent unsubscribes and gives up if
        // it finds no open popup.
        mPopup = popup;
        BroadcastTunnel<string, object[]?>.Add(BroadcastKey.MusicContentRefresh, RefreshMusicContent);
        RefreshMusicContent(null);
        ShowCount();
    }

    void ShowCount() =>
        mPopup.collectCount.Text = $"{Contents.Count(static content => UserControl.IsHaveMusicContent(content.Code))}/{Contents.Count()}";

    void OnClosed()
    {
        BroadcastTunnel<string, object[]?>.Remove(BroadcastKey.MusicContentRefresh, RefreshMusicContent);
        completeCallback?.Invoke(true);
    }

    /// <summary>Updates the popup, and goes to the first tab with a photo or video. Tabs and count stay as when it opened.</summary>
    void RefreshMusicContent(object[]? _)
    {
        // If all popups were closed at once, this one's callback didn't run.
        if (mPopup is not { IsOpened: true, IsDestroyed: false })
        {
            BroadcastTunnel<string, object[]?>.Remove(BroadcastKey.MusicContentRefresh, RefreshMusicContent);
            return;
        }

        // Without this, OnTabChanged would return early when the first filled tab is already on
        // show.
        currentToggleIndex = NoTab;
        // The number of empty tabs at the start is the index of the first filled one: empty,
        // empty, filled gives 2. If no tab has content, it is tabList.Count, the facts tab.
        OnTabChanged(tabList.TakeWhile(static tab => !ContentsOf(tab).Any()).Count());
    }

    void OnTabChanged(int index)
    {
        if (index == currentToggleIndex)
            return;
        if (currentToggleIndex != NoTab)
            SoundFx.Play(AssetControl.SOUND_SELECT);

        mPopup.ChangeState(currentToggleIndex = index);
        ShowSlots();
    }

    void ShowSlots()
    {
        // The facts tab is past the end of tabList and has no slots.
        if (currentToggleIndex < tabList.Count)
            mPopup.RefreshScroller(ContentsOf(tabList[currentToggleIndex]).Select(Slot));

        MusicInfoContentsItemView.Params Slot(MusicContentsDataControl.Data content)
        {
            // Content without an info is drawn as locked. Receivable content has no lock but gets
            // the mark for new.
            Status status = UserControl.GetMusicContentInfo(content.Code)?.ContentStatus ?? Status.NotHave;
            return new(
                content.PreviewImage, content.ContentName, content.Type == MusicContentInfo.Type.Video, isNew: status == Status.Receivable,
                isLock: status == Status.NotHave, () => OnClickItemSlot(content.Code));
        }
    }

    void OnClickItemSlot(short contentCode)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // The status is read at the press and not kept from drawing, as it may have changed since.
        switch (UserControl.GetMusicContentInfo(contentCode))
        {
            case { ContentStatus: Status.NotHave }:
                TellMission(contentCode);
                break;
            case { ContentStatus: Status.Receivable } ready:
                Unlock(ready);
                break;
            case { ContentStatus: Status.Have }:
                View(contentCode);
                break;
        }
    }

    void TellMission(short contentCode)
    {
        mPopup.Hide();
        MusicInfoMissionDescAssist.Open(contentCode, isLeaving =>
        {
            // When the player goes on to the mission, this popup has to make way for good.
            // Otherwise it comes back as it was.
            if (isLeaving)
                mPopup.Close();
            else
                mPopup.Show();
        });
    }

    void Unlock(MusicContentInfo content) =>
        UserControl.UnlockUserMusicContents(content.contentsCode, content.type, LoadingIndicator.Until(code =>
        {
            // The answer may come after the popup is gone. After a failure the popup is still
            // visible, since it is hidden only below.
            if (!code.IsOk || !mPopup.IsAlive())
                return;

            mPopup.Hide();
            ViewControl.OpenNoticePopup(Notice.Saying(MUSIC_CONTENT_POPUP_DESC_CONTENT_UNLOCKED).ToParams(), _ =>
            {
                mPopup.Show();
                // ShowSlots redraws the tab on show, whereas RefreshMusicContent would move the
                // player to the first filled one.
                ShowSlots();
                ShowCount();
            });
        }));

    void View(short contentCode)
    {
        mPopup.Hide();
        // Each path ends in Show: directly if the content isn't installed, or else as the viewer's
        // callback.
        InstallMusicContentAssist.Open(contentCode, isInstalled =>
        {
            if (isInstalled)
                MusicInfoContentViewAssist.Open(contentCode, mPopup.Show);
            else
                mPopup.Show();
        });
    }
}
