/*
 * Opens the popup for one photo or video and tidies up after it. A video's stored file is first
 * made playable under a second name ending in .mp4, which the popup plays. Each press of play
 * comes back here, so that the background music can be held back. Both the end of the popup and a
 * failed preparation lead to one local function that deletes the video files and then tells the
 * caller.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>Shows a song's photo or video that is on the device.</summary>
public static class MusicInfoContentViewAssist
{
    static Routine? videoCheckTask;

    public static void Open(short contentCode, Action? completeCallback)
    {
        if (MusicContentsDataControl.Require(contentCode) is not { } content)
        {
            // Nothing has been prepared yet, so the caller is told directly, without deleting any
            // video files.
            completeCallback?.Invoke();
            return;
        }

        var p = new MusicInfoContentViewPopup.Params
        {
            title = content.ContentName,
            btnOkText = Say(LocaleCodes.MUSIC_CONTENT_POPUP_OK),
            photoPath = content.Type == MusicContentInfo.Type.Picture ? content.ContentResource : null,
            onClickPlayVideo = OnPlayVideo,
            recycle = false,
        };
        if (content is { Type: MusicContentInfo.Type.Video, ContentResource.FilePath: { } file })
        {
            p.videoPath = file + ".mp4";
            if (!StoredVideos.MakePlayable(file, p.videoPath))
            {
                Complete();
                return;
            }
        }

        ViewControl.OpenPopup<MusicInfoContentViewPopup>(p, (popup, _) =>
        {
            // After a failure the notice comes first, and the caller hears of the end only when
            // the notice is done.
            if (popup is { HasFailed: true })
                ViewControl.OpenNoticePopup(Notices.LoadFailed.ToParams(), _ => Complete());
            else
                Complete();
        });

        void Complete()
        {
            AssetControl.DeleteFileVideo(AssetControl.PATH_FOLDER_VIDEO_MUSICCONTENT);
            completeCallback?.Invoke();
        }
    }

    static void OnPlayVideo(MusicInfoContentViewPopup popup)
    {
        // A video can be started again in the same popup, so the earlier watch is removed before a
        // new one begins.
        CoroutineTaskManager.RemoveTask(videoCheckTask);
        videoCheckTask = CoroutineTaskManager.AddTask(StoredVideos.HoldMusicBack(
            () => popup is { IsDestroyed: false, IsVideoPlaying: true },
            static isBack => BroadcastTunnel<string, bool>.Notify(BroadcastKey.MusicContentPreviewBgm, isBack)));
    }
}
