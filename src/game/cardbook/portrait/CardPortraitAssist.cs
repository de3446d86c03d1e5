/*
 * Chooses what the full-size card popup offers, opens it, and tidies up afterwards. Open fills the
 * popup's Params with a video, a large picture or neither, and passes Play or TellLocked as the
 * action for the play button. Each way out of Open ends in Complete, directly or through a popup's
 * callback.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.CardBooks;

/// <summary>Shows a card in full size. Its owner also sees its large picture or its video, which has to be downloaded before.</summary>
public static class CardPortraitAssist
{
    /// <summary>
    /// The task of the last playback, kept so that the next Play can remove it.
    /// </summary>
    static Routine? videoCheckTask;

    /// <param name="completeCallback">Called once, whatever happens.</param>
    public static void Open(CardControl.Data data, CardLargeView.Params cardParams, Action? completeCallback, bool isMe)
    {
        // The video and its preview have to be both on or both off. Otherwise a notice names the
        // missing one, and Complete waits until it is closed.
        if (data.ZoomUpVideoOn != data.ZoomUpVideoPreviewOn)
        {
            ViewControl.OpenLocalePopup(
                data.ZoomUpVideoOn ? PopupCodes.CARD_ZOOM_RESOURCE_ERROR_NEED_PREVIEW : PopupCodes.CARD_ZOOM_RESOURCE_ERROR_NEED_VIDEO,
                _ => Complete());
            return;
        }

        // A tier equal to the unlock value is enough to play the video.
        bool isLocked = cardParams.tier < data.ZoomUpCardVideoUnlock;
        var p = new CardPortraitPopup.Params
        {
            btnOkText = Say(CLIENT_SECURITY_OK), cardLargeParam = cardParams, recycle = false,
            message = isMe && isLocked && data.Theme is { IsSpecialType: true } ? LockText(data) : null,
        };
        if (isMe && data.ZoomUpCardVideoPath?.FilePath is { } file)
        {
            p.videoPath = file + ".mp4";
            p.secondImgPath = data.ZoomUpCardVideoPreviewPath;
            p.videoSoundOn = data.ZoomUpCardVideoSound;
            p.onClickPlayVideo = isLocked ? popup => TellLocked(popup, data) : Play;
            // The playable file has to exist before the popup opens, because the popup's OnBuild
            // opens it at once. If it can't be made, the card isn't shown at all.
            if (!StoredVideos.MakePlayable(file, p.videoPath))
            {
                Complete();
                return;
            }
        }
        else if (isMe && data.ZoomUpImageOn)
        {
            p.secondImgPath = data.ZoomUpCardImagePath;
            p.secondThemePath = data.Theme?.ZoomNameImagePath;
            p.secondArtistPath = data.Artist?.ArtistNameImageZoomPath;
            p.secondFramePath = data.ThemeType?.GetGradeImagePath(cardParams.tier, ThemeTypeControl.TYPE.Zoom);
        }

        ViewControl.OpenPopup<CardPortraitPopup>(p, (_, _) => Complete());

        void Complete()
        {
            AssetControl.DeleteFileVideo(AssetPathControl.PATH_FOLDER_VIDEO_CARD);
            completeCallback?.Invoke();
        }
    }

    /// <summary>
    /// A negative code means that the card has no text for the lock.
    /// </summary>
    static string? LockText(CardControl.Data card) => card.ZoomUpCardVideoDes < 0 ? null : Say(card.ZoomUpCardVideoDes);

    /// <summary>
    /// The portrait is only hidden behind the notice, and comes back when that closes, if it is
    /// still open.
    /// </summary>
    static void TellLocked(CardPortraitPopup popup, CardControl.Data card)
    {
        popup.Hide();
        ViewControl.OpenNoticePopup_Portrait(
            new NoticeTexts(0, UNKNOWN_NOTICE_TITLE, 0, UNKNOWN_NOTICE_BTN1).Into(new Popup.Params { message = LockText(card) }),
            _ => popup.ShowIfOpen());
    }

    static void Play(CardPortraitPopup popup)
    {
        // Playback starts first, because the task's condition reads IsVideoPlaying, which
        // PlayVideo sets. Removing the old task keeps a replay from leaving two.
        popup.PlayVideo();
        CoroutineTaskManager.RemoveTask(videoCheckTask);
        videoCheckTask =
            CoroutineTaskManager.AddTask(StoredVideos.HoldMusicBack(() => popup is { IsDestroyed: false, IsVideoPlaying: true }));
    }
}
