using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>Explains the mission that unlocks a photo or video, with its progress and a button that leads to it.</summary>
public static class MusicInfoMissionDescAssist
{
    /// <param name="completeCallback">Called when the popup closes. Gets whether the player goes on to the mission.</param>
    public static void Open(short contentCode, Action<bool> completeCallback)
    {
        if (MusicContentsDataControl.Require(contentCode) is not { } content)
        {
            completeCallback(false);
            return;
        }

        int progress = MusicContentsMissionControl.Find(contentCode)?.info.progress ?? 0, target = Math.Max(0, content.MissionValue);
        bool uriOn = false;
        MusicInfoMissionDescPopup.Params p = MusicInfoAssist.Notice.Into(new MusicInfoMissionDescPopup.Params
        {
            messageList =
            [
                content.MissionDesc, $"{progress.ToSeparatedString()}/{target}",
                Say(LocaleCodes.MUSIC_CONTENT_POPUP_DESC_CONTENT_UNLOCK),
            ],
            gaugeValue = target > 0 ? (float)progress / target : 0,
            previewPath = content.PreviewImage,
            onShortCut = content.URI.Length == 0 ? null : popup =>
            {
                SoundFx.Play(AssetControl.SOUND_SELECT);
                uriOn = true;
                popup.Close();
                UriExecuteControl.OpenUri(content.URI, external: false);
            },
        });
        ViewControl.OpenPopup<MusicInfoMissionDescPopup>(p, (_, _) => completeCallback(uriOn));
    }
}
