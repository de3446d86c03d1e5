using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Native;

namespace Glimmerix.LiveThemes;

/// <summary>Plays a card's sound or its live photo. Only one of them is heard at a time, and the music is quiet meanwhile.</summary>
public sealed partial class LiveThemeAssist
{
    const int NoSound = -1;
    const float Middle = 0.5f;

    int currentPlaySoundID = NoSound;

    /// <summary>Keeps the music quiet, and makes it louder again afterwards.</summary>
    Routine? bgmCheckRoutine;

    bool IsSoundPlaying => currentPlaySoundID != NoSound;

    void OnSoundPlay()
    {
        if (IsSoundPlaying || liveThemePopup.IsVideoPlaying || SoundOf(currentliveThemeCard) is not { } sound)
            return;

        currentPlaySoundID = MiniAudioCS.OpenAndPlayOneshotStreaming(MakeFileUri.Rebuild(CopyOf(sound), isRootSlash: true), 1, Middle, 0);
        liveThemePopup.DisableButtons();
        HoldMusicBack(() =>
        {
            // Like every spoken line, it ends when the game goes to the background.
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
