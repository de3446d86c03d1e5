using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Native;

namespace Glimmerix.LiveThemes;

/// <summary>A card's sound and its live photo, one at a time. The music makes way for whichever is heard.</summary>
public sealed partial class LiveThemeAssist
{
    const int NoSound = -1;
    const float Middle = 0.5f;

    int currentPlaySoundID = NoSound;

    /// <summary>Holds the music back, and then brings it up again.</summary>
    Routine? bgmCheckRoutine;

    bool IsSoundPlaying => currentPlaySoundID != NoSound;

    void OnSoundPlay()
    {
        if (IsSoundPlaying || liveThemePopup.IsVideoPlaying || SoundOf(currentliveThemeCard) is not { } sound)
            return;

        currentPlaySoundID = MiniAudioCS.OpenAndPlayOneshotStreaming(MakeFileUri.Rebuild(CopyOf(sound), true), 1, Middle, 0);
        liveThemePopup.DisableButtons();
        HoldMusicBack(() =>
        {
            // Like every spoken line it ends when the player turns away.
            if (!SystemControl.IsPaused && MiniAudioCS.GetState(currentPlaySoundID) == MiniAudio.MINA_STATE_PLAYING)
                return true;

            EndSound();
            return false;
        });
    }

    void OnVideoPlay()
    {
        if (IsSoundPlaying || liveThemePopup.IsVideoPlaying)
            return;

        Hush();
        liveThemePopup.VideoPlay();
        if (VideoOf(currentliveThemeCard) is not { IsVideoSound: true })
            return;

        HoldMusicBack(() => liveThemePopup.IsVideoPlaying);
    }

    void HoldMusicBack(Func<bool> isHeard)
    {
        CoroutineTaskManager.RemoveTask(bgmCheckRoutine);
        bgmCheckRoutine = CoroutineTaskManager.AddTask(StoredVideos.HoldMusicBack(isHeard));
    }

    /// <summary>Ends the sound, and gives the music its volume at once.</summary>
    void Hush()
    {
        if (bgmCheckRoutine == null)
            return;

        CoroutineTaskManager.RemoveTask(bgmCheckRoutine);
        bgmCheckRoutine = null;
        BgmPlayer.SetVolume(BgmPlayer.BgmSound_volume);
        if (IsSoundPlaying)
            EndSound();
    }

    void EndSound()
    {
        MiniAudioCS.Stop(currentPlaySoundID);
        currentPlaySoundID = NoSound;
        liveThemePopup.RefreshButton();
    }
}
