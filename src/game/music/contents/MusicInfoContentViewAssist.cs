using System.Collections;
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
            completeCallback?.Invoke();
            return;
        }

        var p = new MusicInfoContentViewPopup.Params
        {
            title = content.ContentName,
            btnOkText = LocaleControl.GetString(LocaleCodes.MUSIC_CONTENT_POPUP_OK),
            photoPath = content.Type == MusicContentInfo.Type.Picture ? content.ContentResource : null,
            onClickPlayVideo = OnPlayVideo,
            recycle = false,
        };
        if (content is { Type: MusicContentInfo.Type.Video, ContentResource.FilePath: { } file }
            && !MakePlayable(file, p.videoPath = file + ".mp4"))
            Complete();
        else
            ViewControl.OpenPopup("Custom/Popup_MusicInfo_ContentView", p, (_, _) => Complete());

        void Complete()
        {
            AssetControl.DeleteFileVideo(AssetControl.PATH_FOLDER_VIDEO_MUSICCONTENT);
            completeCallback?.Invoke();
        }
    }

    /// <summary>The installed file has its bytes reversed; a copy that can be played lives as long as the viewer.</summary>
    static bool MakePlayable(string installed, string playable)
    {
        if (File.Exists(playable))
            return true;

        try
        {
            byte[] video = File.ReadAllBytes(installed);
            Array.Reverse(video);
            AtomicFile.Write(playable, video);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The video can't be made playable: {e.Message}");
            return false;
        }
    }

    static void OnPlayVideo(MusicInfoContentViewPopup popup)
    {
        CoroutineTaskManager.RemoveTask(videoCheckTask);
        videoCheckTask = CoroutineTaskManager.AddTask(HoldMusicBack(popup));
    }

    /// <summary>The music makes way while the video plays, and then comes back step by step.</summary>
    static IEnumerator HoldMusicBack(MusicInfoContentViewPopup popup)
    {
        BgmPlayer.SetVolume(BgmPlayer.BgmSound_begin_volume);
        BroadcastTunnel<string, bool>.Notify(BroadcastKey.MusicContentPreviewBgm, false);
        while (popup is { IsDestroyed: false, IsVideoPlaying: true })
            yield return null;

        BgmPlayer.IsNotResumePlayBgm = false;
        if (!SystemControl.IsPaused)
            BgmPlayer.ResumeAll(false);

        for (float volume = BgmPlayer.BgmSound_begin_volume; volume <= BgmPlayer.BgmSound_volume; volume += BgmPlayer.BgmSound_add_volume)
        {
            BgmPlayer.SetVolume(volume);
            yield return null;
        }

        BroadcastTunnel<string, bool>.Notify(BroadcastKey.MusicContentPreviewBgm, true);
    }
}
